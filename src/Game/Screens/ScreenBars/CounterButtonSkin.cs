using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Screens;

/// <summary>Green while the player can have more tries at once; else grey, with the time that is left until then.</summary>
public sealed class CounterButtonSkin : ControlSkin
{
    private const string Separator = "  ";

    /// <summary>What stands behind the caption, at most.</summary>
    public const string WidestTime = Separator + "00:00:00";

    /// <summary>What the caption was made of, and the caption.</summary>
    private (string Text, int Seconds, string Caption) shown = ("", -1, "");

    public override void DrawButton(ControlState state, UiControl control)
    {
        double seconds = AppController.Instance?.Quiz.SecondsUntilRefill() ?? -1;
        if (seconds < 0)
        {
            Gui.GreenButtonSkin.DrawButton(state, control);
            return;
        }
        if (shown.Seconds != (int)seconds || shown.Text != control.Text)
            shown = (control.Text, (int)seconds, control.Text + Separator + Util.FormatDuration((int)seconds));
        Gui.GreyGradientSkin.DrawBackground(state, control);
        Gui.DrawText(control.Rect, shown.Caption, Color.FromPacked(Gui.ButtonCaptionColor), control.Flags | ControlFlags.Shadow);
    }
}
