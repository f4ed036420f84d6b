/*
 * Builds and refreshes the on-screen display of timed activities. BuildDrillHud creates the clock,
 * badges and note, then calls UpdateDrillHud once so that they are filled and placed at once. The
 * methods that refresh text look their control up by id each time and return quietly if it isn't
 * there, so they can run on screens without it. Between calls only clockWidth is remembered here;
 * counts and times come from the run's counters.
 */
using System.Globalization;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Scene;

// The clock of timed activities, what was hit, and the signs of a clean and a calm run.
public partial class ModelScene
{
    private const float BadgeFlash = 0.25f;

    /// <summary>As wide as the clock ever was, so that it doesn't tremble.</summary>
    private int clockWidth;

    /// <summary>Counts only once the limit is reached.</summary>
    public int GetHastyTaps() => TapsWhileMoving.Get() >= GameDefs.TapWarningLimit ? TapsWhileMoving.Get() : 0;

    private void BuildDrillHud()
    {
        UiManager gui = UiManager.Instance;
        // The new clock label starts 10 wide, and UpdateDrillHud only widens it when the text
        // exceeds clockWidth. A width kept from an earlier build would leave the new label too
        // narrow.
        clockWidth = 0;
        gui.CreateLabel(ElementId.DrillClock, (0, 0, 10, LabelHeight), "", Palette.White90, LabelLook, LayerId.SceneHud);
        SpriteAtlas? shared = AppController.Instance?.SharedAtlas, own = AppController.Instance?.InterfaceAtlas;
        // Which signs appear depends on the activity: the speed drill has only the clean one, the
        // timing drill only the calm one, and the timed strip and assemble has both.
        if (Activity is SceneActivity.SpeedDrill or SceneActivity.TimedStripAndAssemble)
            gui.CreateSpriteByName(ElementId.CleanRunBadge, 0, 0, own, SpriteNames.NoMisses, flags: ControlFlags.Highlightable, layer: LayerId.SceneHud);
        if (Activity is SceneActivity.TimingDrill or SceneActivity.TimedStripAndAssemble)
            gui.CreateSpriteByName(ElementId.CalmRunBadge, 0, 0, shared, SharedSprites.CalmRun, flags: ControlFlags.Highlightable, layer: LayerId.SceneHud);
        ColorBadges();
        if (IsSpeedDrill()) gui.CreateLabel(ElementId.SpeedDrillNote, (0, LabelHeight, 10, LabelHeight), "", Palette.White, LabelLook, LayerId.SceneHud);
        BuildDrillGauge();
        UpdateDrillHud();
    }

    /// <summary>Each frame while time counts.</summary>
    private void UpdateDrillHud()
    {
        UiManager gui = UiManager.Instance;
        if (gui.FindControl(ElementId.DrillClock) is not { } clock) return;
        bool takesApart = IsDisassemblyDirection();
        string time = Util.FormatDuration((takesApart ? DisassemblyTime : AssemblyTime).Get(), hundredths: true);
        // On screens narrower than 640 only the time is shown, without the activity's title and
        // direction.
        string caption = ScreenRenderer.ScreenWidth < 640 ? time
            : $"{gui.Translate(GetActivityTitleKey())} \u2013 {gui.Translate(takesApart ? "taking_apart" : "putting_together")} \u2013 {time}";
        clock.SetText($"\u00A0{caption}\u00A0");
        int width = (int)gui.MeasureText(LabelLook, clock.Text).X;
        // Grows in steps with 4 to spare: a text measuring 100 sets the width to 104, and the
        // label then stays put until a text measures more than 104.
        if (width > clockWidth) clock.Rect.Width = clockWidth = width + 4;
        PlaceBadge(ElementId.CalmRunBadge, clockWidth + 2);
        // The clean badge stands right after the clock if there is no calm badge, and otherwise 24
        // along, to leave room for it.
        PlaceBadge(ElementId.CleanRunBadge, clockWidth + (gui.FindControl(ElementId.CalmRunBadge) == null ? 2 : 24));
        if (!IsSpeedDrill()) return;
        // Keeps the peak of the run. It is sampled here, once per update, and only in the speed
        // drill because of the return above.
        if (MovingParts.Count > MostMovingAtOnce.Get()) MostMovingAtOnce.Set(MovingParts.Count);
        if (gui.FindControl(ElementId.SpeedDrillNote) is not { } note) return;
        note.SetText(string.Create(CultureInfo.InvariantCulture,
            $"\u00A0{gui.Translate("at_once")} {MovingParts.Count} \u2013 {gui.Translate("at_most")} {MostMovingAtOnce.Get()}\u00A0"));
        note.Rect.Width = clockWidth;
        note.Color = MostMovingAtOnce.Get() > 2 ? Palette.Amber : Palette.White;

        void PlaceBadge(ElementId badge, float x)
        {
            // A badge whose move animation is still running is skipped, so that this placement
            // doesn't disturb the flash. It is put in place on the first update after the
            // animation is done.
            if (gui.FindControl(badge) is { MoveTween: null or { State.Done: true } } sprite) sprite.Rect.X = x;
        }
    }

    /// <summary>How many of the parts that were stopped, or could have been, were hits.</summary>
    private void UpdateDrillResultLabel()
    {
        UiManager gui = UiManager.Instance;
        if (!IsTimingDrill() || gui.FindControl(ElementId.DrillResult) is not { } label) return;
        int timed = 0, done = 0;
        bool takesApart = IsDisassemblyDirection();
        foreach (ModelPart part in Parts)
        {
            if (!IsTimedPart(part)) continue;
            timed++;
            if (part.IsMoved == takesApart) done++;
        }
        // Putting together comes after taking apart, so all timed parts have already had one stop
        // by then. With 8 timed parts and 3 of them back on, done is 3 + 8 = 11, and 9 hits give
        // 82%.
        if (!takesApart) done += timed;
        int hits = DrillHits.Get();
        // Nothing done yet gives an empty text, which also keeps the division from having a zero
        // divisor.
        label.SetText(done == 0 ? "" : string.Create(CultureInfo.InvariantCulture,
            $"{gui.Translate("hits")} {MathF.Round(hits * 100f / done)}% \u2013 {hits} {gui.Translate("of")} {done}"));
    }

    private void ShowFastForwardButton(bool show)
    {
        UiManager gui = UiManager.Instance;
        if (Activity is SceneActivity.SpeedDrill or SceneActivity.Challenge || gui.FindControl(ElementId.ClearSelection) is not { } low
            || gui.FindControl(ElementId.MovePart) is not { } high) return;
        bool stops = Activity == SceneActivity.TimingDrill;
        // In the timing drill the button is offered only while there is a timed part to stop.
        if (stops) show = show && GetTimedPart() != null;
        // Created on first need; later calls only switch its visibility.
        if (show && gui.FindControl(ElementId.StopPart) == null)
        {
            string caption = stops ? "button_stop" : "button_faster";
            ControlFlags look = ButtonLook | ControlFlags.Large | (stops ? ControlFlags.HoldButton : 0);
            float width = MathF.Max(high.Rect.Width, gui.MeasureText(look, gui.Translate(caption)).X + 24);
            // Covers the height from the top of the move button to the bottom of the clear button.
            // The right edge is aligned with the move button, so a longer caption widens it to the
            // left.
            UiControl button = gui.CreateButton(ElementId.StopPart,
                (high.Rect.Right - width, high.Rect.Y, width, low.Rect.Bottom - high.Rect.Y), caption, look, LayerId.SceneHud);
            button.Color = stops ? new(1, 0.75f, 0.75f) : new(0.75f, 0.75f, 1);
        }
        gui.SetControlVisible(ElementId.StopPart, show);
        RefreshHud();
    }

    /// <summary>Says in words what the colours say, for whoever can't tell red from green.</summary>
    private void ShowVerdict(ModelPart part)
    {
        UiManager gui = UiManager.Instance;
        if (gui.FindControl(ElementId.PartName) is not { } line) return;
        line.SetText($"{gui.Translate(StoppedAtMark ? "verdict_hit" : "verdict_miss")} \u2013 {part.DisplayName}");
        line.Color = StoppedAtMark ? Palette.Green : Palette.Red;
    }

    private void ColorBadges()
    {
        // Works the colours out from the counters, so a rebuilt display shows a lost sign in red
        // again without remembering the flash.
        Paint(ElementId.CleanRunBadge, IsCleanRun() ? Palette.White : Palette.Red);
        Paint(ElementId.CalmRunBadge, IsBelowTapWarning() ? Palette.White : Palette.Red);
    }

    /// <summary>A run has just lost one of its signs.</summary>
    private static void FlashBadge(ElementId badge)
    {
        UiManager gui = UiManager.Instance;
        gui.SetControlColor(badge, Palette.Red);
        gui.AnimateLayerMoveFrom((uint)badge, 0, 4, BadgeFlash, TweenFlags.EaseInOut | TweenFlags.Reverse | TweenFlags.Relative);
    }
}
