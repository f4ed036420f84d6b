namespace Lockwork.Game.Scene;

/// <summary>A plate that looks like the scene's buttons, and does nothing.</summary>
public sealed class SceneButtonWidget(GradientButtonSkin skin) : UiWidget
{
    public override void Draw() => skin.DrawButton(ControlState.Normal, OwnerControl);
}
