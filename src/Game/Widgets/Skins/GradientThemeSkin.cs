/*
 * Paints themed buttons: DrawButton lays the background, then the icon, then the caption in the
 * room that is left. Derived skins pass their colours to the constructor and may override
 * GetBrightness, which is asked anew at each drawing, so a skin can pulse without rebuilding its
 * gradients.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

/// <summary>A button with a gradient, a shadow and a fine frame. An icon may stand before its caption, which may have two lines.</summary>
public class GradientThemeSkin : ControlSkin
{
    private const int ShadowOffset = 3, IconMargin = 4;

    /// <summary>
    /// Ready sets for derived skins; each pair is top, then bottom.
    /// </summary>
    protected static readonly StateColors
        Red = new((0xEE101030, 0xEE050560), (0xEE151540, 0xFF050570), (0xFF101050, 0xFF2020A0)),
        Amber = new((0x8032C8FF, 0x80196480), (0xFF32C8FF, 0xFF196480), (0xFF000000, 0xFF000000));

    /// <summary>By <see cref="ControlState"/>.</summary>
    private readonly ColorGradient[] gradients;

    /// <summary>
    /// The order must follow ControlState, which serves as the index. The disabled gradient is the
    /// same grey for all themes.
    /// </summary>
    protected GradientThemeSkin(StateColors colors) => gradients =
    [
        new(colors.Normal.Top, colors.Normal.Bottom),
        new(colors.Highlighted.Top, colors.Highlighted.Bottom),
        new(colors.Pressed.Top, colors.Pressed.Bottom),
        new(0xEE505050, 0xEE202020),
    ];

    /// <summary>Packed colours at the top and at the bottom of a button.</summary>
    protected readonly record struct StateColors(
        (uint Top, uint Bottom) Normal, (uint Top, uint Bottom) Highlighted, (uint Top, uint Bottom) Pressed);

    /// <summary>Of everything but the shadow and the frame.</summary>
    protected virtual float GetBrightness() => 1;

    public void DrawBackground(ControlState state, UiControl control)
    {
        ref readonly Rect rect = ref control.Rect;
        if (!control.Has(ControlFlags.NoSkinShadow))
            Gui.FillRectXYWH(rect.X + ShadowOffset, rect.Y + ShadowOffset, rect.Width, rect.Height, control.WithControlAlpha(GameDefs.ShadowColor));
        // Brightness goes into the tint, so the gradient's own colours stay as they are.
        gradients[(int)state].DrawAlongHeight(rect, Brighten(control.GetColor(), GetBrightness()));
        Gui.DrawOutline(rect, 1, control.WithControlAlpha(Color.FromPacked(Gui.ButtonOutlineColor)));
    }

    public override void DrawButton(ControlState state, UiControl control)
    {
        DrawBackground(state, control);
        Rect area = control.Rect;
        // DrawIcon cuts its room off this local area, so the caption moves aside while the
        // control's rectangle stays. A negative index means no icon.
        if (control.Atlas is { } atlas && control.SpriteIndex >= 0) DrawIcon(control, atlas, ref area);

        Color color = Brighten(control.WithControlAlpha(Color.FromPacked(Gui.ButtonCaptionColor)), GetBrightness());
        // Comes on top of the brightness: 1.5 becomes 1.125.
        if (state == ControlState.Disabled) color = Brighten(color, 0.75f);
        if (TwoLines.Split(control.Text, out ReadOnlySpan<char> first, out ReadOnlySpan<char> second))
        {
            float half = area.Height / 2;
            Gui.DrawText(area with { Height = half }, first, color,
                ControlFlags.Bold | ControlFlags.Shadow | ControlFlags.Centre | ControlFlags.Bottom);
            // Starts 2 below the middle: in an area at 100, 40 high, the first line ends at 120
            // and this one begins at 122.
            Gui.DrawText(new(area.X, area.Y + half + 2, area.Width, half), second, color, ControlFlags.Shadow | ControlFlags.Centre);
        }
        else Gui.DrawTextBlockInRect(area, control.TextBlock, color, control.Flags | ControlFlags.Shadow);
    }

    private static void DrawIcon(UiControl control, SpriteAtlas atlas, ref Rect area)
    {
        atlas.GetSpriteSize(control.SpriteIndex, out int width, out int height);
        atlas.DrawSpriteAt((int)(area.X + IconMargin), (int)(area.Y + (area.Height - height) / 2), control.SpriteIndex,
            control.WithControlAlpha(Color.White));
        // An icon 16 wide turns X 10 and width 100 into 30 and 80, so the right edge stays.
        area.X += IconMargin + width;
        area.Width -= IconMargin + width;
    }

    /// <summary>
    /// Alpha is scaled along with the colour, and nothing is clamped here: a factor of 2 may give
    /// values above 1.
    /// </summary>
    private static Color Brighten(Color color, float by) => new(color.R * by, color.G * by, color.B * by, color.A * by);
}
