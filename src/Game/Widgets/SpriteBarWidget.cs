using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

/// <summary>A picture at the end of a page's header, with a caption on it.</summary>
public sealed class SpriteBarWidget(SpriteAtlas atlas, int sprite, string caption) : UiWidget
{
    /// <summary>Which part of a picture shows that is too large: 0 is the right or lower end, 1 the left or upper one.</summary>
    private const float Crop = 0.6f;

    private TextBlock? block;

    public override void OnRegistered() => block = Gui.CreateTextBlock(caption, ControlFlags.Bold, (int)OwnerControl.Rect.Width - 16);

    public override void Draw()
    {
        atlas.DrawSpriteCropped(OwnerControl.Rect, sprite, Crop, OwnerControl.WithControlAlpha(Color.White));
        Rect room = OwnerControl.Rect with { Width = OwnerControl.Rect.Width - 8, Height = OwnerControl.Rect.Height - 3 };
        Gui.DrawTextBlockInRect(room, block, OwnerControl.WithControlAlpha(OwnerControl.IsUnderPointer() ? Palette.White90 : Palette.White80),
            ControlFlags.Right | ControlFlags.Bottom | ControlFlags.Shadow);
    }
}
