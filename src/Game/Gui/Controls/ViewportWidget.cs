namespace Lockwork.Game.Gui;

/// <summary>Lends its place on the screen to the open model's scene.</summary>
public sealed class ViewportWidget : UiWidget
{
    public override void Draw() => ModelScene.Instance?.TimingDrill.DrawViewport(
        (int)OwnerControl.Rect.X, (int)OwnerControl.Rect.Y, (int)OwnerControl.Rect.Width, (int)OwnerControl.Rect.Height);
}
