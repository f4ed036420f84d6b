/*
 * Turns presses of HUD buttons, and of keys or model parts that stand for them, into actions of
 * the scene. HandleControl admits a press only if its control is there and enabled, while
 * PressFromModel skips that check; both end in Press. Press asks IsHeardNow whether the moment
 * allows it, closes an open variant popup, offers the element to one handler after another until
 * one returns true, and then refreshes the HUD. A handler must therefore return true for what it
 * has dealt with, even if nothing visible happened.
 */
namespace Lockwork.Game.Scene;

// Buttons over the model, and keys that stand for them.
public partial class SceneHud
{
    /// <summary>Works without its control on the screen: something else stands for it, such as the trigger itself.</summary>
    public void PressFromModel(ElementId element, ActivationKind kind) => Press(element, kind);

    public void HandleControl(ElementId element, ActivationKind kind)
    {
        // Before a picture that counts there is no menu: its keys lead back to the buttons.
        if (element == ElementId.MenuButton && scene.Backdrop.IsBare) Press(ElementId.CameraBackdrop, kind);
        else if (UiManager.Instance.FindControl(element) is { } control && control.IsEnabled()) Press(element, kind);
    }

    /// <summary>
    /// The statistic is queued before the check, so a click that is then ignored is counted too.
    /// </summary>
    private void Press(ElementId element, ActivationKind kind)
    {
        if (kind == ActivationKind.Clicked) Util.QueueControlStat(element);
        if (!IsHeardNow(element, kind)) return;
        // The slot is read before the popup closes, because the operation handler still needs to
        // know which one was open.
        int openSlot = scene.Features.VariantPopupSlot;
        if (openSlot >= 0) scene.Features.CloseVariantPopup();
        // The first handler that returns true ends the chain, so an element claimed by two of them
        // goes to the earlier one. The paint screen gets only what all of them refused.
        bool known = HandlePartControl(element) || scene.Looks.HandleLookControl(element) || scene.Operation.HandleControl(element, kind, openSlot)
            || HandleMenuControl(element) || scene.Backdrop.HandleControl(element)
            || HandleComparisonControl(element) || CubeBuilder.Instance?.HandleControl(element) == true || scene.Studio.HandleControl(element);
        if (!known) scene.PaintScreen?.OnWorkshopControl(element, kind);
        RefreshHud(checklist: false);
    }

    /// <summary>A press comes before its click: only a few controls act at once.</summary>
    private bool IsHeardNow(ElementId element, ActivationKind kind)
    {
        if (kind != ActivationKind.Clicked)
        {
            // Pressing the move button never moves a part: that waits for the click. While parts
            // are moving, the press tries to stop them at the right moment, and it is noted as a
            // tap if CheckTimingStop returns false.
            if (element == ElementId.MovePart && kind == ActivationKind.Pressed)
            {
                if (scene.Moves.MovingParts.Count > 0 && !scene.Moves.CheckTimingStop()) scene.Run.NoteTapWhileMoving();
                return false;
            }
            // These two act as soon as they are pressed, and this path does not look at moving
            // parts or at a blocked view.
            return kind == ActivationKind.Pressed && element is (ElementId.Trigger or ElementId.StopPart);
        }
        bool worksWhileMoving = IsLookControl(element);
        // While parts move, a click passes only for look controls and the few listed here; the
        // move button joins them in a speed drill alone.
        bool stands = scene.Moves.MovingParts.Count == 0 || worksWhileMoving
            || element is ElementId.StopPart or ElementId.CameraFollow or ElementId.FastMotion or ElementId.FocusView or ElementId.FoldOutMenu
            || element == ElementId.MovePart && scene.IsSpeedDrill();
        // While the scene waits, look controls still work, except the menu button. Xray during a
        // move gives stands true and worksWhileMoving true, so it is heard; MenuButton gives the
        // same two values but is refused as long as waits is true.
        bool waits = scene.HasViewFlag(ViewFlags.Blocked) || ModelScene.IsMessageQueued(MessageSubId.ActivityStart);
        return stands && !(waits && (element == ElementId.MenuButton || !worksWhileMoving));
    }

    /// <summary>These change only how the model is looked at.</summary>
    private static bool IsLookControl(ElementId element) => element is ElementId.Xray or ElementId.XrayDepth or ElementId.MenuButton or ElementId.AutoSpin
        or (>= ElementId.FirstPaintVariant and <= ElementId.LastPaintVariant);

    /// <summary>Taking apart and putting together.</summary>
    private bool HandlePartControl(ElementId element)
    {
        // An undo that is on its way needs its part to stay the current one.
        if (element is ElementId.Hint or ElementId.ClearSelection or ElementId.LinkedPart or ElementId.MovePart && ModelScene.IsMessageQueued(MessageSubId.Undo)) return true;
        UiManager gui = UiManager.Instance;
        switch (element)
        {
            case ElementId.Hint:
                gui.Sounds.PlayClickSound();
                scene.Selection.GiveHint(ask: true, focus: true);
                return true;
            case ElementId.ShowRemovable:
                gui.Sounds.PlayClickSound();
                // The exclusive or flips the flag, and the outlines are refreshed afterwards so
                // that they follow the new state.
                scene.ViewFlags ^= ViewFlags.ShowsRemovable;
                scene.Selection.RefreshOutlines();
                return true;
            case ElementId.Undo:
                gui.Sounds.PlayClickSound();
                scene.Moves.Undo();
                return true;
            case ElementId.ClearSelection:
                gui.Sounds.PlayClickSound();
                scene.Selection.ClearSelection();
                return true;
            case ElementId.LinkedPart:
                gui.Sounds.PlayClickSound();
                scene.Selection.SelectLinkedPart();
                return true;
            case ElementId.AutoNext:
                gui.Sounds.PlayClickSound();
                scene.Moves.SetAutoNext(!scene.Moves.AutoNext);
                return true;
            case ElementId.MovePart:
                MoveCurrentPart();
                return true;
            case ElementId.StopPart:
                // The stop is checked only if something still moves, but the button is hidden
                // either way.
                if (scene.Moves.MovingParts.Count > 0) scene.Moves.CheckTimingStop();
                gui.SetControlVisible(ElementId.StopPart, false);
                return true;
            case ElementId.CameraFollow:
                ToggleSetting(element, SettingsModule.SceneToggleA, "toast_camera_follow_on", "toast_camera_follow_off");
                // The setting has already been flipped here, so the view is focused only when
                // following was just turned on.
                if (SettingsModule.SceneToggleA.GetBool()) scene.Camera.FocusView();
                return true;
            case ElementId.FastMotion:
                ToggleSetting(element, SettingsModule.SceneToggleB, "toast_fast_motion_on", "toast_fast_motion_off");
                return true;
            default:
                return false;
        }
    }

    private void MoveCurrentPart()
    {
        // With no current part there is not even a click sound. A part that cannot come off gives
        // the sound alone, except in a timing drill, where it is logged and a notice is shown.
        if (scene.Selection.CurrentPartObject is not { } thing) return;
        UiManager.Instance.Sounds.PlayClickSound();
        if (ModelPart.CanDetach(thing)) scene.Moves.ActOnCurrentPart();
        else if (scene.IsTimingDrill())
        {
            scene.Run.LogActivityEvent("wrong part");
            scene.PushScreen();
            scene.Windows.ShowScreen(SceneScreen.WrongPartNotice);
        }
    }

    private static void ToggleSetting(ElementId element, ConsoleVariable setting, string onText, string offText)
    {
        // The new value is worked out once and used for the stored setting, the lamp and the
        // toast, so the three agree.
        bool on = !setting.GetBool();
        setting.SetFromText(on ? ConsoleVariable.On : ConsoleVariable.Off, store: true);
        SetControlBadge(element, on);
        ShowToast(on ? onText : offText);
    }

    /// <summary>A few words at the top, in place of those before.</summary>
    internal static void ShowToast(string key, LayerId id = LayerId.GestureHint) => UiManager.Instance.ShowToast(UiManager.Instance.Translate(key),
        HorizontalAnchor.Centre, -1, 30, ScreenRenderer.ScreenWidth / 2, ControlFlags.Shadow, 5, id, 20, 10, ToastMode.Replace);

    /// <summary>Menus, and what explains the signs of a run.</summary>
    private bool HandleMenuControl(ElementId element)
    {
        // When no speed matches, Array.Find returns a default value, which the test for a nonzero
        // Element turns away; the switch below then takes the element.
        if (Array.Find(speeds, speed => speed.Element == element) is { Element: not 0 } chosen)
        {
            scene.Looks.SetSlowMotion(chosen.Flag);
            ToggleSlowMotionMenu();
            return true;
        }
        switch (element)
        {
            case ElementId.MenuButton:
                if (!scene.Rests) UiManager.Instance.Sounds.PlayClickSound();
                scene.Windows.OpenStartMenu();
                return true;
            case ElementId.SlowMotionMenu:
                UiManager.Instance.Sounds.PlayClickSound();
                ToggleSlowMotionMenu();
                return true;
            case ElementId.CameraMenu:
                UiManager.Instance.Sounds.PlayClickSound();
                ToggleCameraMenu();
                return true;
            case ElementId.FoldOutMenu:
                UiManager.Instance.Sounds.PlayClickSound();
                ToggleFoldOutMenu();
                return true;
            case ElementId.PaintVariants:
                UiManager.Instance.Sounds.PlayClickSound();
                TogglePaintVariants();
                return true;
            case >= ElementId.FirstPaintVariant and <= ElementId.LastPaintVariant:
                UiManager.Instance.Sounds.PlayClickSound();
                // The distance from the first variant is the index: the first gives 0, the third
                // gives 2. This needs the ids in the range to stay in one unbroken row.
                PickPaintVariant(element - ElementId.FirstPaintVariant);
                return true;
            case ElementId.CleanRunBadge or ElementId.CalmRunBadge or ElementId.Checklist or ElementId.ChooserInformation:
                scene.PushScreen();
                // The result of ShowScreen is passed on, so if it is false, Press goes on to the
                // next handlers.
                return scene.Windows.ShowScreen(element switch
                {
                    ElementId.CleanRunBadge => SceneScreen.CleanRunExplained,
                    ElementId.CalmRunBadge => SceneScreen.CalmRunExplained,
                    ElementId.Checklist => SceneScreen.Checklist,
                    _ => SceneScreen.ChooserInformation,
                });
            case ElementId.Share:
                PlatformServices.Instance?.StartAction(ElementId.Share, 0);
                return true;
            case ElementId.ShareScreenshot:
                scene.Looks.TakePicture();
                return true;
            default:
                return false;
        }
    }
}
