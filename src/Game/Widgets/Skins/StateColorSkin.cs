using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

/// <summary>
/// A button that is one colour, with a frame and a caption. Each has a colour for every state but the disabled one:
/// that is the normal one, faded.
/// </summary>
public class StateColorSkin : ControlSkin
{
    private Color[] fillColors;
    private Color[] frameColors;
    private Color[] textColors;

    public StateColorSkin() : this(
        [Palette.White25, Palette.White50, Palette.White75],
        [Palette.White10, Palette.White10, Palette.White10],
        [Palette.White50, Palette.White75, Palette.White]) { }

    /// <summary>Three colours each, in the order of <see cref="ControlState"/>.</summary>
    public StateColorSkin(Color[] fill, Color[] frame, Color[] text) => (fillColors, frameColors, textColors) = (fill, frame, text);

    /// <inheritdoc cref="StateColorSkin(Color[], Color[], Color[])"/>
    public void SetColors(Color[] fill, Color[] frame, Color[] text) => (fillColors, frameColors, textColors) = (fill, frame, text);

    public override void DrawButton(ControlState state, UiControl control)
    {
        float alpha = control.GetColor().A;
        if (state == ControlState.Disabled) (state, alpha) = (ControlState.Normal, alpha / 2);
        Gui.FillRect(control.Rect, fillColors[(int)state].WithAlphaScale(alpha));
        Gui.DrawOutline(control.Rect, 1, frameColors[(int)state].WithAlphaScale(alpha));
        Gui.DrawTextBlockInRect(control.Rect, control.TextBlock, textColors[(int)state].WithAlphaScale(alpha), control.Flags);
    }
}
