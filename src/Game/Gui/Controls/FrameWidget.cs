using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

/// <summary>A line between things, as buttons have it.</summary>
public sealed class FrameWidget : UiWidget
{
    public override void Draw()
    {
        ref readonly Rect rect = ref OwnerControl.Rect;
        BadgeButtonSkin.DrawSeparator(rect.X, rect.Y, rect.Width, 1);
    }
}
