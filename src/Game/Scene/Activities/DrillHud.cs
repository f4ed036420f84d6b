/*
 * Builds and refreshes the top row of timed activities and the line under it. BuildDrillHud makes
 * the controls that suit the current activity, then calls both updates, which look their labels up
 * by ElementId and so need them to exist. UpdateDrillHud sets the clock and, in the speed drill,
 * also stores the highest number of moving parts in scene.Run. UpdateDrillResultLabel counts the
 * timed parts anew on each call and keeps no tally of its own.
 */
using System.Globalization;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Scene;

/// <summary>The clock of timed activities, what was hit, and the signs of a clean and a calm run.</summary>
public class DrillHud(ModelScene scene)
{
    private const float BadgeFlash = 0.25f;

    private StopwatchWidget? stopwatch;

    /// <summary>What the note of the speed drill says; -1 for nothing yet.</summary>
    private int notedMoving = -1, notedMost;

    internal void BuildDrillHud()
    {
        UiManager gui = UiManager.Instance;
        // Comes first, because its width places the badges and sizes the lines below.
        float width = BuildClock();
        SpriteAtlas? shared = AppController.Instance?.SharedAtlas, own = AppController.Instance?.InterfaceAtlas;
        float x = width + 2;
        if (scene.Activity is SceneActivity.TimingDrill or SceneActivity.TimedStripAndAssemble)
        {
            gui.CreateSpriteByName(ElementId.CalmRunBadge, x, 0, shared, SharedSprites.CalmRun, flags: ControlFlags.Highlightable, layer: LayerId.SceneHud);
            // With both badges and a clock 200 wide, they stand at 202 and 224; a lone one stands
            // at 202.
            x += 22;
        }
        if (scene.Activity is SceneActivity.SpeedDrill or SceneActivity.TimedStripAndAssemble)
            gui.CreateSpriteByName(ElementId.CleanRunBadge, x, 0, own, SpriteNames.NoMisses, flags: ControlFlags.Highlightable, layer: LayerId.SceneHud);
        ColorBadges();
        var below = new Rect(0, SceneHud.LabelHeight, width, SceneHud.LabelHeight);
        // No count is -1, so the next update fills the new, empty label even if the numbers are
        // unchanged.
        notedMoving = -1;
        if (scene.IsSpeedDrill()) gui.CreateLabel(ElementId.SpeedDrillNote, below, "", Palette.White, SceneHud.LabelLook, LayerId.SceneHud);
        if (scene.IsTimingDrill()) gui.CreateLabel(ElementId.DrillResult, below, "", Palette.Amber, SceneHud.LabelLook, LayerId.SceneHud);
        scene.TimingDrill.BuildDrillGauge();
        UpdateDrillHud();
        UpdateDrillResultLabel();
    }

    /// <summary>Gives its width. A narrow window has no room for more than the time.</summary>
    private float BuildClock()
    {
        const ControlFlags look = SceneHud.LabelLook & ~ControlFlags.Centred;
        UiManager gui = UiManager.Instance;
        string direction = gui.Translate(scene.Moves.IsDisassemblyDirection() ? "taking_apart" : "putting_together"), gap = "\u00A0\u00A0";
        string caption = ScreenRenderer.ScreenWidth < 640 ? gap : $"{gap}{gui.Translate(scene.Windows.GetActivityTitleKey())} \u2013 {direction} \u2013{gap}";
        float start = gui.MeasureText(look, caption).X;
        // Has no backing of its own, as it lies on the label, which spans caption, time and gap.
        stopwatch = new StopwatchWidget(look & ~ControlFlags.Backing | ControlFlags.Centre);
        float width = MathF.Ceiling(start + stopwatch.Width + gui.MeasureText(look, gap).X);
        gui.CreateLabel(ElementId.DrillClock, (0, 0, width, SceneHud.LabelHeight), caption, Palette.White90, look, LayerId.SceneHud);
        gui.CreateWidgetControl(ElementId.Automatic, (start, 0, stopwatch.Width, SceneHud.LabelHeight), stopwatch, layer: LayerId.SceneHud).Color = Palette.White90;
        return width;
    }

    /// <summary>Each frame while time counts.</summary>
    internal void UpdateDrillHud()
    {
        stopwatch?.Seconds = (scene.Moves.IsDisassemblyDirection() ? scene.Run.DisassemblyTime : scene.Run.AssemblyTime).Get();
        if (!scene.IsSpeedDrill()) return;
        int moving = scene.Moves.MovingParts.Count, most = scene.Run.MostMovingAtOnce.Get();
        if (moving > most) scene.Run.MostMovingAtOnce.Set(most = moving);
        UiManager gui = UiManager.Instance;
        // The numbers are noted only once the label is found, so a missing label leaves them to be
        // written later.
        if (moving == notedMoving && most == notedMost || gui.FindControl(ElementId.SpeedDrillNote) is not { } note) return;
        (notedMoving, notedMost) = (moving, most);
        note.SetText(string.Create(CultureInfo.InvariantCulture, $"{gui.Translate("at_once")} {moving} \u2013 {gui.Translate("at_most")} {most}"));
        // Three at once turn it amber, and it stays so when fewer move, since the maximum counts.
        note.Color = most > 2 ? Palette.Amber : Palette.White;
    }

    /// <summary>How many of the parts that were stopped, or could have been, were hits.</summary>
    internal void UpdateDrillResultLabel()
    {
        UiManager gui = UiManager.Instance;
        if (!scene.IsTimingDrill() || gui.FindControl(ElementId.DrillResult) is not { } label) return;
        int timed = 0, done = 0;
        bool takesApart = scene.Moves.IsDisassemblyDirection();
        foreach (ModelPart part in scene.Parts)
        {
            if (part.IsLeftInFieldStrip || !TimingDrill.IsTimedPart(part)) continue;
            timed++;
            // Done means moved when taking apart, and back in place when assembling.
            if (part.IsMoved == takesApart) done++;
        }
        // While assembling, the chances of the takedown count in full too: with 10 timed parts and
        // 4 back in place, done is 14, and 7 hits give 50%.
        if (!takesApart) done += timed;
        int hits = scene.Run.DrillHits.Get();
        label.SetVisible(done > 0);
        // The empty text also avoids dividing by a done of 0. Halves round to the even number: 1
        // hit of 8 is 12.5 and shows 12%.
        label.SetText(done == 0 ? "" : string.Create(CultureInfo.InvariantCulture,
            $"{gui.Translate("hits")} {MathF.Round(hits * 100f / done)}% \u2013 {hits} {gui.Translate("of")} {done}"));
    }

    private void ColorBadges()
    {
        // Taken from the run, so a screen built in the middle of it shows lost badges in red.
        SceneHud.Paint(ElementId.CleanRunBadge, scene.Run.IsCleanRun() ? Palette.White : Palette.Red);
        SceneHud.Paint(ElementId.CalmRunBadge, scene.Run.IsBelowTapWarning() ? Palette.White : Palette.Red);
    }

    /// <summary>A run has just lost one of its signs.</summary>
    internal static void FlashBadge(ElementId badge)
    {
        UiManager gui = UiManager.Instance;
        gui.SetControlColor(badge, Palette.Red);
        gui.AnimateLayerMoveFrom((uint)badge, 0, 4, BadgeFlash, TweenFlags.EaseInOut | TweenFlags.Reverse | TweenFlags.Relative);
    }
}
