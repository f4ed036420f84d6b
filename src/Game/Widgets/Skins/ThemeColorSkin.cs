/*
 * Fills the button with the colour its state picks and writes the caption over it, both multiplied
 * by the control's own colour, so that its tint and alpha reach both.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

/// <summary>A plain button, tinted in the control's own colour.</summary>
public sealed class ThemeColorSkin : ControlSkin
{
    /// <summary>By <see cref="ControlState"/>.</summary>
    private static readonly Color[] fillColors = [Palette.White15, Palette.White25, Palette.White50, Palette.Black50];

    public override void DrawButton(ControlState state, UiControl control)
    {
        Color color = control.GetColor(), textColor = state == ControlState.Normal ? Palette.White90 : Palette.White;
        // The state itself is the index, so a new state needs an entry here.
        Gui.FillRect(control.Rect, fillColors[(int)state] * color);
        Gui.DrawTextBlockInRect(control.Rect, control.TextBlock, textColor * color, control.Flags);
    }
}
