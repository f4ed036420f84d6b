/*
 * Paints a translucent button over its shadow, then caption and outline. Derived skins change the
 * caption by overriding TextColor, which is read at each drawing.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

/// <summary>A button of milky glass with a shadow.</summary>
public class ShadowGradientSkin : ControlSkin
{
    private const int ShadowOffset = 3;

    /// <summary>
    /// Normal, Highlighted and Pressed; Disabled has no entry and must be replaced before indexing.
    /// </summary>
    private readonly ColorGradient[] gradients = [new(0x40FFFFFF, 0x40808080), new(0x64FFFFFF, 0x64808080), new(0x8CFFFFFF, 0x8C808080)];

    protected virtual Color TextColor => Color.FromPacked(Gui.ButtonCaptionColor);

    public override void DrawButton(ControlState state, UiControl control)
    {
        ref readonly Rect rect = ref control.Rect;
        Color color = control.GetColor();
        float alpha = color.A;
        // Disabled borrows the normal gradient at half alpha: 0.8 becomes 0.4 for shadow, caption
        // and outline.
        if (state == ControlState.Disabled) (state, alpha) = (ControlState.Normal, alpha / 2);

        Gui.FillRectXYWH(rect.X + ShadowOffset, rect.Y + ShadowOffset, rect.Width, rect.Height, GameDefs.ShadowColor.WithAlphaScale(alpha));
        gradients[(int)state].DrawAlongHeight(rect, color with { A = color.A * alpha });
        Gui.DrawTextBlockInRect(rect, control.TextBlock, TextColor.WithAlphaScale(alpha), control.Flags | ControlFlags.Shadow);
        Gui.DrawOutline(rect, 1, Color.FromPacked(Gui.ButtonOutlineColor).WithAlphaScale(alpha));
    }
}

/// <summary>The same with a caption in the accent colour.</summary>
public sealed class AccentShadowGradientSkin : ShadowGradientSkin
{
    /// <summary>
    /// The base class still applies the alpha, so this caption fades when disabled too.
    /// </summary>
    protected override Color TextColor => GameDefs.AccentColor;
}
