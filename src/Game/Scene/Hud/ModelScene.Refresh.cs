/*
 * Sets colour, text, visibility and enabled state of the controls over the model from the state of
 * the scene. RefreshHud is the way in: it always does the look buttons, then either those for
 * operating and painting or those for taking apart, and the checklist on request. Nothing is
 * remembered between calls except the line under the part counter, so each call works everything
 * out afresh. Paint and Enable turn a state into a colour.
 */
using System.Globalization;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Scene;

// Keeping the controls over the model in step with the scene.
public partial class ModelScene
{
    // What a button's colour says.
    private static readonly Color onColor = Palette.Green, activeColor = new(1, 0.92f, 0.016f), impossibleColor = Palette.Red, restingColor = Palette.White50,
        normalColor = Palette.White;

    /// <summary>Grows below the part counter.</summary>
    private UiControl? partsLine;

    /// <summary>Brings the controls up to date. Call it after whatever they show has changed.</summary>
    /// <param name="checklist">Also the list of what there is to try.</param>
    public void RefreshHud(bool checklist = false)
    {
        // With no screen on the stack or no controls in the layer there is nothing to update.
        if (StackDepth == 0 || UiManager.Instance.CountControlsOfLayer(LayerId.SceneHud) == 0) return;
        RefreshLookButtons();
        if (Activity is SceneActivity.Operate or SceneActivity.Paint) RefreshOperateButtons();
        else RefreshPartButtons();
        if (checklist && Activity == SceneActivity.Operate) RefreshChecklist();
    }

    private void RefreshLookButtons()
    {
        Paint(ElementId.AutoNext, AutoNext ? onColor : normalColor);
        Paint(ElementId.AutoSpin, HasViewFlag(ViewFlags.Spins) ? activeColor : normalColor);
        Paint(ElementId.ShowRemovable, HasViewFlag(ViewFlags.ShowsRemovable) ? activeColor : normalColor);
        Paint(ElementId.Xray, HasViewFlag(ViewFlags.Xray) ? onColor : normalColor);
        Paint(ElementId.PaintPreview, HasViewFlag(ViewFlags.PaintPreview) ? onColor : normalColor);
        Paint(ElementId.PaintVariants, UiManager.Instance.FindControl(ElementId.FirstPaintVariant) != null ? onColor : normalColor);
        // Open wins over changed: the second colour shows only while the menu is folded in, as a
        // hint that something inside it is switched on.
        Paint(ElementId.FoldOutMenu, IsHudFoldOutOpen() ? onColor : IsLookChanged() ? activeColor : normalColor);
        Paint(ElementId.CameraMenu, IsCameraMenuOpen() ? onColor : normalColor);
        RefreshSlowMotionButtons();
        RefreshBackdropButtons();
    }

    /// <summary>
    /// Parts on the inspect stack are enough by themselves, whatever the flags say.
    /// </summary>
    private bool IsLookChanged() => InspectStack.Count > 0 || HasViewFlag(ViewFlags.Xray | ViewFlags.ShowsRemovable | ViewFlags.GroupView
        | ViewFlags.Cutaway | ViewFlags.Inspect | ViewFlags.PaintPreview);

    private void RefreshSlowMotionButtons()
    {
        // Keeps only the bits for speed. An entry lights up when its flag equals this whole value,
        // not when it merely shares a bit with it.
        ViewFlags speed = ViewFlags & ViewFlags.SlowMotion;
        Paint(ElementId.SlowMotionMenu, IsSlowMotionMenuOpen() ? onColor : speed != 0 ? activeColor : normalColor);
        foreach ((ElementId element, _, ViewFlags flag) in speeds) Paint(element, speed == flag ? onColor : normalColor);
    }

    private void RefreshPartButtons()
    {
        UiManager gui = UiManager.Instance;
        ModelPart? part = GetCurrentPart();
        // A queued undo counts as movement, so the buttons for the current part stay hidden until
        // it is through.
        bool still = MovingParts.Count == 0 && !IsMessageQueued(MessageSubId.Undo), canMove = part != null && ModelPart.CanDetach(part.Object);
        bool hurries = gui.IsControlVisible(ElementId.StopPart);
        // In the timing drill the button shows even for a part that can't come off, so that a
        // wrong choice can be made; MoveCurrentPart then answers with a notice.
        gui.SetControlVisible(ElementId.MovePart, still && !hurries && (canMove || IsTimingDrill() && part != null));
        gui.SetControlVisible(ElementId.ClearSelection, still && !hurries && part != null);
        // Takes the place of the move button: a held part outside the drill gets this one, a free
        // part gets the other, and never both.
        gui.SetControlVisible(ElementId.LinkedPart, still && !hurries && part != null && !canMove && !IsTimingDrill());
        gui.SetControlText(ElementId.MovePart, gui.Translate(IsDisassemblyDirection() ? "button_take_off" : "button_put_on"));
        Paint(ElementId.MovePart, onColor);
        // Only the colour tells that there is nothing to undo; the button isn't disabled here.
        Paint(ElementId.Undo, MoveHistory.Count > 0 ? normalColor : restingColor);
        // The verdict on a stop covers the part's name until it is cleared. The colour below
        // follows the same order: amber for a name, green for a hit, red for a miss.
        gui.SetControlText(ElementId.PartName, verdict ?? part?.DisplayName ?? "");
        Paint(ElementId.PartName, verdict == null ? Palette.Amber : StoppedAtMark ? Palette.Green : Palette.Red);
        UpdatePartCounter();
    }

    private void RefreshOperateButtons()
    {
        Paint(ElementId.GroupView, HasViewFlag(ViewFlags.GroupView) ? onColor : normalColor);
        Paint(ElementId.Cutaway, HasViewFlag(ViewFlags.Cutaway) ? onColor : normalColor);
        bool blocked = HasViewFlag(ViewFlags.Xray | ViewFlags.GroupView);
        // Being blocked comes first, so the button is red even if inspecting is still switched on.
        Paint(ElementId.Inspect, blocked ? impossibleColor : HasViewFlag(ViewFlags.Inspect) ? onColor : normalColor);
        // Both buttons need something on the stack to work on, and are pale without it or while
        // inspecting is blocked.
        Color stacked = blocked || InspectStack.Count == 0 ? restingColor : normalColor;
        Paint(ElementId.InspectNothing, stacked);
        Paint(ElementId.InspectOneLess, stacked);
        UpdateXrayDepthCaption();
        RefreshFeatureButtons();

        Enable(ElementId.Trigger, CanFire());
        Enable(ElementId.Reload, CanReload());
        Enable(ElementId.UnloadRound, CanUnloadRound());
        Enable(ElementId.CockHammer, CanCycleChamber());
        // A cocked firearm can't have its cylinder spun, even when no action is going on.
        Enable(ElementId.SpinCylinder, !IsActionBlocked() && (OptionFlags & OptionFlags.Cocked) == 0);
        Enable(ElementId.CycleAction, MustCycleAction());
        // These two exclude each other: exactly one of them is possible at a time.
        Enable(ElementId.HoldStart, !HoldActive);
        Enable(ElementId.HoldEnd, HoldActive);
        UpdateRoundsLabel();
    }

    /// <summary>Says how deep the view goes.</summary>
    private void UpdateXrayDepthCaption()
    {
        if (UiManager.Instance.FindControl(ElementId.XrayDepth) is not { } button) return;
        bool on = HasViewFlag(ViewFlags.Xray);
        string caption = UiManager.Instance.Translate("button_xray");
        // A depth of 0 is shown as 1, so the caption never gives a number below 1 while X-ray is
        // on.
        button.SetText(on ? string.Create(CultureInfo.InvariantCulture, $"{caption} {Math.Max(1, XrayDepth)}") : caption);
        button.Color = on ? onColor : normalColor;
    }

    private void UpdatePartCounter()
    {
        UiManager gui = UiManager.Instance;
        if (gui.FindControl(ElementId.PartCounter) is not { } counter) return;
        int attached = PartsAttached.Get(), total = PartTotal.Get();
        counter.SetText(PartCounterText(attached));
        // The line grows with the share of parts taken off: with 15 of 20 attached and a counter
        // 200 wide it is 200 * 5 / 20 = 50. A total of zero gives no width, which avoids dividing
        // by it.
        partsLine?.Rect.Width = total == 0 ? 0 : counter.Rect.Width * (total - attached) / total;
    }

    /// <summary>
    /// The no-break spaces at both ends keep a margin around the text, as in "15 / 20" after the
    /// caption.
    /// </summary>
    private string PartCounterText(int attached) => string.Create(CultureInfo.InvariantCulture,
        $"\u00A0{UiManager.Instance.Translate("parts_attached")} {attached} / {PartTotal.Get()}\u00A0");

    private static void Paint(ElementId element, Color color) => UiManager.Instance.SetControlColor(element, color);

    /// <summary>What can't be done now is red.</summary>
    private static void Enable(ElementId element, bool possible) =>
        UiManager.Instance.SetControlEnabledColored(element, possible, normalColor, impossibleColor);
}
