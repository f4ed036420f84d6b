/*
 * Decides whether a press or click counts at this moment, and passes it to the handler that knows
 * the element. HandleControl demands a control that is present and enabled, PressFromModel does
 * not, and both lead to Press. Press asks IsHeardNow and then tries the handlers in turn until one
 * returns true, which means that the element is claimed, not that something happened. What none of
 * them claims goes to the paint screen, if there is one. HandlePartControl and HandleMenuControl
 * are two links of that chain, and the controls are refreshed at its end.
 */
namespace Lockwork.Game.Scene;

// Buttons over the model, and keys that stand for them.
public partial class ModelScene
{
    /// <summary>Works without its control on the screen: something else stands for it, such as the trigger itself.</summary>
    public void PressFromModel(ElementId element, ActivationKind kind) => Press(element, kind, flag: false);

    public void HandleControl(ElementId element, ActivationKind kind, bool flag = false)
    {
        if (UiManager.Instance.FindControl(element) is { } control && control.IsEnabled()) Press(element, kind, flag);
    }

    private void Press(ElementId element, ActivationKind kind, bool flag)
    {
        // Clicks are counted before the test below, so those that are then ignored count too.
        if (kind == ActivationKind.Clicked) Util.QueueControlStat(element);
        if (!IsHeardNow(element, kind)) return;
        // Read before the popup closes, because HandleOperateControl still needs to know which
        // slot was open. A negative slot means that there was no popup.
        int openSlot = VariantPopupSlot;
        if (openSlot >= 0) CloseVariantPopup();
        // The first handler to return true ends the chain, so an element known to two of them goes
        // to the earlier one. Without a builder the comparison with true gives false, and the
        // search goes on.
        bool known = HandlePartControl(element) || HandleLookControl(element) || HandleOperateControl(element, kind, openSlot)
            || HandleMenuControl(element) || HandleBackdropControl(element)
            || HandleComparisonControl(element) || CubeBuilder.Instance?.HandleControl(element) == true || HandleDeveloperControl(element);
        if (!known) PaintScreen?.OnWorkshopControl(element, kind, flag);
        RefreshHud(checklist: false);
    }

    /// <summary>A press comes before its click: only a few controls act at once.</summary>
    private bool IsHeardNow(ElementId element, ActivationKind kind)
    {
        if (kind != ActivationKind.Clicked)
        {
            if (element == ElementId.MovePart && kind == ActivationKind.Pressed)
            {
                // Pressing the move button while parts move is an attempt to stop one; if it
                // doesn't count as a stop, it is noted as a tap. The work is done here, hence
                // false: Press must not treat it as a wish to move the part.
                if (MovingParts.Count > 0 && !CheckTimingStop()) NoteTapWhileMoving();
                return false;
            }
            // The trigger and the stop button can't wait for the click, since the moment of the
            // press matters; other elements are heard only when clicked.
            return kind == ActivationKind.Pressed && element is (ElementId.Trigger or ElementId.StopPart);
        }
        bool worksWhileMoving = IsLookControl(element);
        // While parts move, only look controls and the ones named here get through. The move
        // button is among them just in the speed drill.
        bool stands = MovingParts.Count == 0 || worksWhileMoving
            || element is ElementId.StopPart or ElementId.CameraFollow or ElementId.FastMotion or ElementId.FocusView or ElementId.FoldOutMenu
            || element == ElementId.MovePart && IsSpeedDrill();
        bool waits = HasViewFlag(ViewFlags.Blocked) || IsMessageQueued(MessageSubId.ActivityStart);
        // While the view is blocked or an activity is about to start, look controls still work,
        // except the menu button. It has to be named because it is a look control itself: X-ray is
        // heard then, the menu and an undo are not.
        return stands && !(waits && (element == ElementId.MenuButton || !worksWhileMoving));
    }

    /// <summary>These change only how the model is looked at.</summary>
    private static bool IsLookControl(ElementId element) => element is ElementId.Xray or ElementId.XrayDepth or ElementId.MenuButton or ElementId.AutoSpin
        or (>= ElementId.FirstPaintVariant and <= ElementId.LastPaintVariant);

    /// <summary>Taking apart and putting together.</summary>
    private bool HandlePartControl(ElementId element)
    {
        // An undo that is on its way needs its part to stay the current one.
        if (element is ElementId.Hint or ElementId.ClearSelection or ElementId.LinkedPart or ElementId.MovePart && IsMessageQueued(MessageSubId.Undo)) return true;
        UiManager gui = UiManager.Instance;
        switch (element)
        {
            case ElementId.Hint:
                gui.PlayClickSound();
                GiveHint(ask: true, focus: true);
                return true;
            case ElementId.ShowRemovable:
                gui.PlayClickSound();
                ViewFlags ^= ViewFlags.ShowsRemovable;
                RefreshOutlines();
                return true;
            case ElementId.Undo:
                gui.PlayClickSound();
                Undo();
                return true;
            case ElementId.ClearSelection:
                gui.PlayClickSound();
                ClearSelection();
                return true;
            case ElementId.LinkedPart:
                gui.PlayClickSound();
                SelectLinkedPart();
                return true;
            case ElementId.AutoNext:
                gui.PlayClickSound();
                SetAutoNext(!AutoNext);
                return true;
            case ElementId.MovePart:
                MoveCurrentPart();
                return true;
            case ElementId.StopPart:
                if (MovingParts.Count > 0) CheckTimingStop();
                // Hidden even if the stop didn't count. RefreshPartButtons takes a visible stop
                // button as a sign to keep the move, clear and linked part buttons away.
                gui.SetControlVisible(ElementId.StopPart, false);
                return true;
            case ElementId.CameraFollow:
                ToggleSetting(element, SettingsModule.SceneToggleA, "toast_camera_follow_on", "toast_camera_follow_off");
                // The setting was just flipped, so this is its new value: the view is focused on
                // turning it on, not on turning it off.
                if (SettingsModule.SceneToggleA.GetBool()) FocusView();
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
        if (CurrentPartObject is not { } thing) return;
        UiManager.Instance.PlayClickSound();
        // A part that can't come off brings up the notice only in the timing drill, where
        // RefreshPartButtons offers the move button for any chosen part. Elsewhere there is just
        // the click sound.
        if (ModelPart.CanDetach(thing)) ActOnCurrentPart(rememberPointer: false);
        else if (IsTimingDrill())
        {
            LogActivityEvent("wrong part");
            PushScreen();
            ShowScreen(SceneScreen.WrongPartNotice);
        }
    }

    private void SetAutoNext(bool on)
    {
        AutoNext = on;
        // Only switching it on is announced.
        if (on) ShowToast("toast_auto_next");
    }

    private static void ToggleSetting(ElementId element, ConsoleVariable setting, string onText, string offText)
    {
        // Worked out once, before the setting is written, so that the stored value, the badge and
        // the toast agree.
        bool on = !setting.GetBool();
        setting.SetFromText(on ? ConsoleVariable.On : ConsoleVariable.Off, store: true);
        SetControlBadge(element, on);
        ShowToast(on ? onText : offText);
    }

    /// <summary>A few words at the top, in place of those before.</summary>
    private static void ShowToast(string key, LayerId id = LayerId.GestureHint) => UiManager.Instance.ShowToast(UiManager.Instance.Translate(key),
        HorizontalAnchor.Centre, -1, 30, ScreenRenderer.ScreenWidth / 2, ControlFlags.Shadow, 5, id, 20, 10, ToastMode.Replace);

    /// <summary>Menus, and what explains the signs of a run.</summary>
    private bool HandleMenuControl(ElementId element)
    {
        switch (element)
        {
            case ElementId.MenuButton:
                // The menu opens in a paused scene as well, only without the sound.
                if (!IsPaused()) UiManager.Instance.PlayClickSound();
                OpenStartMenu();
                return true;
            case ElementId.SlowMotionMenu:
                UiManager.Instance.PlayClickSound();
                ToggleSlowMotionMenu();
                return true;
            case ElementId.CameraMenu:
                UiManager.Instance.PlayClickSound();
                ToggleCameraMenu();
                return true;
            case ElementId.FoldOutMenu:
                UiManager.Instance.PlayClickSound();
                ToggleFoldOutMenu();
                return true;
            case ElementId.CleanRunBadge or ElementId.CalmRunBadge or ElementId.Checklist or ElementId.ChooserInformation:
                PushScreen();
                // The result of ShowScreen is passed on: if it is false, Press goes on to ask the
                // handlers that follow.
                return ShowScreen(element switch
                {
                    ElementId.CleanRunBadge => SceneScreen.CleanRunExplained,
                    ElementId.CalmRunBadge => SceneScreen.CalmRunExplained,
                    ElementId.Checklist => SceneScreen.Checklist,
                    _ => SceneScreen.ChooserInformation,
                });
            case ElementId.Share:
                // Without platform services nothing is shared, yet the element is claimed.
                PlatformServices.Instance?.StartAction(ElementId.Share, 0);
                return true;
            case ElementId.ShareScreenshot:
                TakePicture();
                return true;
            default:
                return false;
        }
    }
}
