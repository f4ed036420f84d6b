/*
 * Paints a button from back to front as shadow, gradient, caption and outline, each faded with the
 * control's own alpha. The state is used as an index into the gradients, so their order must
 * follow ControlState.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

/// <summary>Buttons over the 3D view.</summary>
public sealed class GradientButtonSkin : ControlSkin
{
    /// <summary>By <see cref="ControlState"/>.</summary>
    private readonly ColorGradient[] gradients =
        [new(0x64A0A0A0, 0x64505050), new(0x78C8C8C8, 0x78646464), new(0x8CF0F0F0, 0x8C787878), new(0x200000C8, 0x20000064)];

    /// <summary>Packed.</summary>
    public uint TextColor { get; set; } = 0xFF80FFFF;

    public override void DrawButton(ControlState state, UiControl control)
    {
        ref readonly Rect rect = ref control.Rect;
        bool disabled = state == ControlState.Disabled;
        Color shadow = disabled ? Palette.Black10 : GameDefs.ShadowColor;
        Gui.FillRectXYWH(rect.X + 1, rect.Y + 1, rect.Width, rect.Height, control.WithControlAlpha(shadow));
        gradients[(int)state].DrawAlongHeight(rect, control.GetColor());

        // Brought up to date before it is drawn, for the present text and width; passed by
        // reference, so the control keeps the block.
        Gui.UpdateTextBlock(ref control.TextBlock, control.Text, control.Flags, (int)rect.Width);
        Color color = control.WithControlAlpha(Color.FromPacked(TextColor));
        // A disabled caption keeps a quarter of its alpha.
        Gui.DrawTextBlockInRect(rect, control.TextBlock, disabled ? color.WithAlphaScale(0.25f) : color, control.Flags | ControlFlags.Shadow);
        Gui.DrawOutline(rect, 1, control.WithControlAlpha(Color.FromPacked(Gui.ButtonOutlineColor)));
    }
}
