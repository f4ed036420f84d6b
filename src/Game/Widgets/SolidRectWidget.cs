namespace Lockwork.Game.Widgets;

/// <summary>Shows nothing but its control's colour.</summary>
public sealed class SolidRectWidget : UiWidget
{
    public override void Draw() => Gui.FillRect(OwnerControl.Rect, OwnerControl.GetColor());
}
