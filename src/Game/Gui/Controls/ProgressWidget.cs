using System.Globalization;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

/// <summary>How far the player has come in comparing two firearms, and what the last answer was.</summary>
public sealed class ProgressWidget : UiWidget
{
    private static readonly Color wrong = new(1, 0.2f, 0.2f), gained = new(0.2f, 1, 0.2f);

    private int percent = -1;
    private string caption = "";

    public override void Draw()
    {
        if (ModelScene.Instance?.Comparison is not { OrderCount: > 0 } round) return;
        ref readonly Rect rect = ref OwnerControl.Rect;
        Gui.FillRect(rect, Palette.Black50);
        Gui.DrawOutline(rect, 1, Palette.White20);

        float done = 1 - (float)round.PartsLeft / round.OrderCount;
        Rect bar = rect.InflateBy(-8).ScaleRectWidth(done);
        Gui.FillRect(bar, Palette.Green50);
        Gui.DrawOutline(bar, 1, Palette.White20);
        Gui.DrawText(rect, CaptionOf(done), Palette.White, ControlFlags.Shadow | ControlFlags.Centred);

        round.WrongTimer = DrawVerdict("comparison_wrong", wrong, round.WrongTimer);
        round.LifeGainedTimer = DrawVerdict("comparison_life_gained", gained, round.LifeGainedTimer);
    }

    private string CaptionOf(float done)
    {
        int now = (int)MathF.Round(done * 100);
        if (now != percent) caption = string.Create(CultureInfo.InvariantCulture, $"{percent = now}%");
        return caption;
    }

    /// <summary>Fades over the upper half of the screen. Returns the seconds left.</summary>
    private static float DrawVerdict(string key, Color color, float seconds)
    {
        const ControlFlags look = ControlFlags.Huge | ControlFlags.Bold | ControlFlags.Centred;
        if (seconds <= 0) return seconds;
        Gui.DrawTextBlockInRect(new(0, 0, ScreenRenderer.ScreenWidth, ScreenRenderer.ScreenHeight / 2), Gui.GetCachedTextBlock(key, look),
            color with { A = seconds / 2 }, look);
        return seconds - Util.ClockDelta();
    }
}
