/*
 * Paints a button with one of two gradients handed to the constructor, tinted by state, and then
 * its caption in one or two lines. The gradients hold no state colours: the stateColors table,
 * indexed by ControlState, makes the difference.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

/// <summary>A bright button with a second frame around it, for what the player should do next.</summary>
/// <param name="usual">Behind most buttons.</param>
/// <param name="news">Behind the two that act on news.</param>
public sealed class HighlightButtonSkin(ColorGradient usual, ColorGradient news) : ControlSkin
{
    /// <summary>By <see cref="ControlState"/>.</summary>
    private static readonly Color[] stateColors = [Palette.White60, Palette.White80, Palette.White, Palette.Black50];

    public override void DrawButton(ControlState state, UiControl control)
    {
        ref readonly Rect rect = ref control.Rect;
        Color color = control.WithControlAlpha(stateColors[(int)state]);
        bool isNews = control.ElementId is ElementId.ShareNewsPicture or ElementId.OpenAnnouncedItem;
        (isNews ? news : usual).DrawAlongHeight(rect, color);
        // Lies 4 units outside the control, so the layout around it needs that much room.
        Gui.DrawOutline(rect.InflateBy(4), 1, color.WithAlphaScale(0.5f));

        Color textColor = control.WithControlAlpha(state == ControlState.Normal ? Palette.White90 : Palette.White);
        if (TwoLines.Split(control.Text, out ReadOnlySpan<char> first, out ReadOnlySpan<char> second))
        {
            float half = rect.Height / 2;
            Gui.DrawText(rect with { Height = half }, first, textColor,
                ControlFlags.Bold | ControlFlags.Shadow | ControlFlags.Centre | ControlFlags.Bottom);
            Gui.DrawText(new(rect.X, rect.Y + half, rect.Width, half), second, textColor,
                ControlFlags.Tiny | ControlFlags.Shadow | ControlFlags.Centred);
            // Two lines are drawn straight from the spans, so the control's text block is left
            // untouched on this path.
            return;
        }
        // The caption's style is fixed here; the control's own flags play no part.
        Gui.UpdateTextBlock(ref control.TextBlock, control.Text, ControlFlags.Bold);
        Gui.DrawTextBlockInRect(rect, control.TextBlock, textColor, ControlFlags.Bold | ControlFlags.Shadow | ControlFlags.Centred);
    }
}
