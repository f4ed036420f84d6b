/*
 * Draws a bar button as an icon, centred in the height of the control, with the caption in what is
 * left to its right. One colour, chosen from the state and the pointer, serves both. The skin
 * keeps nothing about a control, so a single instance can draw them all.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Screens;

/// <summary>Buttons of the bars along the edges: an icon, and its caption where there is room.</summary>
public sealed class BarButtonSkin : ControlSkin
{
    public const int IconSize = 20, Gap = 4;
    public const ControlFlags TextFlags = ControlFlags.Shadow | ControlFlags.Middle;

    /// <summary>One serves all.</summary>
    public static readonly BarButtonSkin Instance = new();

    private BarButtonSkin() { }

    public override void DrawButton(ControlState state, UiControl control)
    {
        ref readonly Rect rect = ref control.Rect;
        bool lit = state != ControlState.Pressed && control.IsUnderPointer();
        Color color = control.WithControlAlpha(state switch
        {
            ControlState.Pressed => Palette.Amber,
            ControlState.Disabled => Palette.White25,
            _ => lit ? Palette.White : Palette.White75,
        });
        // The cast puts the top edge on a whole number: 29 high from 0 gives 4.5, which becomes 4.
        control.Atlas?.DrawSprite(new(rect.X, (int)(rect.Y + (rect.Height - IconSize) / 2), IconSize, IconSize), control.SpriteIndex, color);
        if (control.Text.Length > 0)
            Gui.DrawTextBlockInRect(rect with { X = rect.X + IconSize + Gap, Width = rect.Width - IconSize - Gap }, control.TextBlock, color, TextFlags);
    }
}
