/*
 * Brings the colours, captions and visibility of the scene's buttons into line with the state of
 * the scene. RefreshHud is the common way in: it does the buttons for the look of the model, then
 * either those for operating and painting or those for the selected part. ShowFastForwardButton
 * changes the visibility of one button and then runs the same refresh, because RefreshPartButtons
 * reads that visibility to decide what else may show. Little is stored here; the scene and the
 * controls themselves are asked anew.
 */
using System.Globalization;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Scene;

// Keeping the controls over the model in step with the scene.
public partial class SceneHud
{
    // What a button's colour says.
    internal static readonly Color OnColor = Palette.Green, ActiveColor = new(1, 0.92f, 0.016f), ImpossibleColor = Palette.Red, RestingColor = Palette.White50,
        NormalColor = Palette.White;

    /// <summary>Grows below the part counter.</summary>
    private UiControl? partsLine;

    /// <summary>Brings the controls up to date. Call it after whatever they show has changed.</summary>
    /// <param name="checklist">Also the list of what there is to try.</param>
    public void RefreshHud(bool checklist = false)
    {
        if (scene.StackDepth == 0 || UiManager.Instance.CountControlsOfLayer(LayerId.SceneHud) == 0) return;
        RefreshLookButtons();
        if (scene.Activity is SceneActivity.Operate or SceneActivity.Paint) RefreshOperateButtons();
        else RefreshPartButtons();
        if (checklist && scene.Activity == SceneActivity.Operate) scene.Checklist.RefreshChecklist();
    }

    private void RefreshLookButtons()
    {
        Paint(ElementId.AutoNext, scene.Moves.AutoNext ? OnColor : NormalColor);
        Paint(ElementId.AutoSpin, scene.HasViewFlag(ViewFlags.Spins) ? ActiveColor : NormalColor);
        Paint(ElementId.ShowRemovable, scene.HasViewFlag(ViewFlags.ShowsRemovable) ? ActiveColor : NormalColor);
        Paint(ElementId.Xray, scene.HasViewFlag(ViewFlags.Xray) ? OnColor : NormalColor);
        Paint(ElementId.PaintPreview, scene.HasViewFlag(ViewFlags.PaintPreview) ? OnColor : NormalColor);
        Paint(ElementId.PaintVariants, UiManager.Instance.FindControl(ElementId.FirstPaintVariant) != null ? OnColor : NormalColor);
        Paint(ElementId.FoldOutMenu, IsHudFoldOutOpen() ? OnColor : IsLookChanged() ? ActiveColor : NormalColor);
        Paint(ElementId.CameraMenu, IsCameraMenuOpen() ? OnColor : NormalColor);
        RefreshSlowMotionButtons();
        scene.Backdrop.RefreshButtons();
    }

    private bool IsLookChanged() => scene.Looks.InspectStack.Count > 0 || scene.HasViewFlag(ViewFlags.Xray | ViewFlags.ShowsRemovable | ViewFlags.GroupView
        | ViewFlags.Cutaway | ViewFlags.Inspect | ViewFlags.PaintPreview);

    private void RefreshSlowMotionButtons()
    {
        // The mask leaves only the slow motion bits. At full speed that is 0, which equals the
        // None in the first row of speeds, so the full speed button lights up without a case of
        // its own.
        ViewFlags speed = scene.ViewFlags & ViewFlags.SlowMotion;
        Paint(ElementId.SlowMotionMenu, IsSlowMotionMenuOpen() ? OnColor : speed != 0 ? ActiveColor : NormalColor);
        foreach ((ElementId element, _, ViewFlags flag) in speeds) Paint(element, speed == flag ? OnColor : NormalColor);
    }

    private void RefreshPartButtons()
    {
        UiManager gui = UiManager.Instance;
        ModelPart? part = scene.Selection.GetCurrentPart();
        bool still = scene.Moves.MovingParts.Count == 0 && !ModelScene.IsMessageQueued(MessageSubId.Undo), canMove = part != null && ModelPart.CanDetach(part.Object);
        // StopPart takes the place of the selection buttons, which stay hidden while it shows. Its
        // visibility must be set before this method runs, as ShowFastForwardButton does.
        bool hurries = gui.IsControlVisible(ElementId.StopPart);
        // In a timing drill a selected part gets the button even if it can't be detached now;
        // otherwise only one that can be detached does.
        gui.SetControlVisible(ElementId.MovePart, still && !hurries && (canMove || scene.IsTimingDrill() && part != null));
        gui.SetControlVisible(ElementId.ClearSelection, still && !hurries && part != null);
        // For a selected part that can't come off because others hold it. The name below reads
        // this visibility back, so it has to be set first.
        gui.SetControlVisible(ElementId.LinkedPart, still && !hurries && part != null && !canMove && !scene.IsTimingDrill() && scene.Selection.HoldersOf(part).Count > 0);
        gui.SetControlText(ElementId.MovePart, gui.Translate(scene.Moves.IsDisassemblyDirection() ? "button_take_off" : "button_put_on"));
        Paint(ElementId.MovePart, OnColor);
        Paint(ElementId.Undo, scene.Moves.MoveHistory.Count > 0 ? NormalColor : RestingColor);
        string name = part == null ? "" : gui.IsControlVisible(ElementId.LinkedPart) ? WithHolders(part) : part.DisplayName;
        // Whoever is led the first time, and clicks something else, is told the way back.
        if (part != null && still && !canMove && scene.HasViewFlag(ViewFlags.GuidesOn)) name += $" \u2013 {gui.Translate("not_next")}";
        gui.SetControlText(ElementId.PartName, scene.TimingDrill.Verdict ?? name);
        Paint(ElementId.PartName, scene.TimingDrill.Verdict == null ? Palette.Amber : scene.TimingDrill.StoppedAtMark ? Palette.Green : Palette.Red);
        UpdatePartCounter();
    }

    /// <summary>All that hold the part, or have to go on before it, or as many as there is room for between the buttons.</summary>
    private string WithHolders(ModelPart part)
    {
        UiManager gui = UiManager.Instance;
        string[] holders = [.. scene.Selection.HoldersOf(part).Select(holder => holder.DisplayName).Distinct()];
        string word = scene.Moves.IsDisassemblyDirection() ? "held_by" : "waits_for";
        // Twice the way from the middle of the screen to the left edge of the button, which is the
        // room of a text centred on the screen: 1000 wide with the button at 700 leaves 400. The
        // button must exist; the caller asks first whether it is visible.
        float room = 2 * (gui.FindControl(ElementId.LinkedPart)!.Rect.X - ScreenRenderer.ScreenWidth / 2f);
        // Starts with all names and drops one from the end each round. A, B and C give "A, B, C",
        // then "A, B + 1", then "A + 2", and that last one is taken even if it is too wide.
        for (int shown = holders.Length; shown > 0; shown--)
        {
            string more = shown < holders.Length ? $" + {Util.FormatInt(holders.Length - shown)}" : "";
            string text = $"{part.DisplayName} \u2013 {gui.Translate(word)} {string.Join(", ", holders[..shown])}{more}";
            if (shown == 1 || gui.MeasureText(BottomLook, text).X < room) return text;
        }
        return part.DisplayName;
    }

    private void RefreshOperateButtons()
    {
        Paint(ElementId.GroupView, scene.HasViewFlag(ViewFlags.GroupView) ? OnColor : NormalColor);
        Paint(ElementId.Cutaway, scene.HasViewFlag(ViewFlags.Cutaway) ? OnColor : NormalColor);
        // X-ray and group view rule out inspecting. The button is then red even while the inspect
        // flag is set, and the two buttons for the stack rest, whatever the stack holds.
        bool blocked = scene.HasViewFlag(ViewFlags.Xray | ViewFlags.GroupView);
        Paint(ElementId.Inspect, blocked ? ImpossibleColor : scene.HasViewFlag(ViewFlags.Inspect) ? OnColor : NormalColor);
        Color stacked = blocked || scene.Looks.InspectStack.Count == 0 ? RestingColor : NormalColor;
        Paint(ElementId.InspectNothing, stacked);
        Paint(ElementId.InspectOneLess, stacked);
        UpdateXrayDepthCaption();
        scene.Features.RefreshButtons();

        Enable(ElementId.Trigger, scene.Operation.CanFire());
        Enable(ElementId.Reload, scene.Operation.CanReload());
        Enable(ElementId.UnloadRound, scene.Operation.CanUnloadRound());
        Enable(ElementId.CockHammer, scene.Operation.CanCycleChamber());
        Enable(ElementId.SpinCylinder, !scene.Operation.IsActionBlocked() && (scene.Operation.OptionFlags & OptionFlags.Cocked) == 0);
        Enable(ElementId.CycleAction, scene.Operation.MustCycleAction());
        Enable(ElementId.HoldStart, !scene.Operation.HoldActive);
        Enable(ElementId.HoldEnd, scene.Operation.HoldActive);
        scene.Operation.UpdateRoundsLabel();
    }

    /// <summary>Says how deep the view goes. Before a live picture nothing is seen through.</summary>
    private void UpdateXrayDepthCaption()
    {
        if (UiManager.Instance.FindControl(ElementId.XrayDepth) is not { } button) return;
        bool on = scene.HasViewFlag(ViewFlags.Xray);
        string caption = UiManager.Instance.Translate("button_xray");
        // The number stands only while the x-ray is on, and a depth of 0 also reads 1.
        button.SetText(on ? string.Create(CultureInfo.InvariantCulture, $"{caption} {Math.Max(1, scene.Looks.XrayDepth)}") : caption);
        UiManager.Instance.SetControlEnabledColored(button.ElementId, !CameraBackdrop.IsLiveCameraPlaying, on ? OnColor : NormalColor, RestingColor);
    }

    internal void UpdatePartCounter()
    {
        UiManager gui = UiManager.Instance;
        if (gui.FindControl(ElementId.PartCounter) is not { } counter) return;
        int attached = scene.Run.PartsAttached.Get(), total = scene.Run.PartTotal.Get();
        counter.SetText(PartCounterText(attached));
        // The width is the share of parts still off: with 30 of 40 attached, under a counter 200
        // wide, it is 200 * 10 / 40 = 50, and it reaches 0 when all are on. A total of 0 is caught
        // first, as dividing by it would give no usable width.
        partsLine?.Rect.Width = total == 0 ? 0 : counter.Rect.Width * (total - attached) / total;
    }

    private string PartCounterText(int attached) => string.Create(CultureInfo.InvariantCulture,
        $"\u00A0{UiManager.Instance.Translate("parts_attached")} {attached} / {scene.Run.PartTotal.Get()}\u00A0");

    internal static void Paint(ElementId element, Color color) => UiManager.Instance.SetControlColor(element, color);

    /// <summary>What can't be done now is red.</summary>
    private static void Enable(ElementId element, bool possible) =>
        UiManager.Instance.SetControlEnabledColored(element, possible, NormalColor, ImpossibleColor);

    /// <summary>Stands over the two buttons that rest while a part moves, and stops or hurries it.</summary>
    internal void ShowFastForwardButton(bool show)
    {
        UiManager gui = UiManager.Instance;
        if (scene.Activity is SceneActivity.SpeedDrill or SceneActivity.Challenge || gui.FindControl(ElementId.ClearSelection) is not { } low
            || gui.FindControl(ElementId.MovePart) is not { } high) return;
        bool stops = scene.Activity == SceneActivity.TimingDrill;
        if (stops) show = show && scene.TimingDrill.GetTimedPart() != null;
        // Made when it is first needed and from then on only shown or hidden, as long as the
        // control exists.
        if (show && gui.FindControl(ElementId.StopPart) == null)
        {
            string caption = stops ? "button_stop" : "button_faster";
            ControlFlags look = ButtonLook | ControlFlags.Large | (stops ? ControlFlags.HoldButton : 0);
            // As wide as MovePart, or wider for a long caption. The right edges stay level, so it
            // grows to the left: with MovePart 120 wide and ending at 900, a text of 130 gives a
            // width of 154 and a left edge at 746. In height it covers both buttons and the gap
            // between them.
            float width = MathF.Max(high.Rect.Width, gui.MeasureText(look, gui.Translate(caption)).X + 24);
            UiControl button = gui.CreateButton(ElementId.StopPart,
                (high.Rect.Right - width, high.Rect.Y, width, low.Rect.Bottom - high.Rect.Y), caption, look, LayerId.SceneHud);
            button.Color = stops ? new(1, 0.75f, 0.75f) : new(0.75f, 0.75f, 1);
        }
        gui.SetControlVisible(ElementId.StopPart, show);
        RefreshHud();
    }
}
