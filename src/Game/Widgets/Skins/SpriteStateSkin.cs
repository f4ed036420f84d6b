namespace Lockwork.Game.Widgets;

/// <summary>A button that is a picture: one sprite for each of its states, -1 for the usual one.</summary>
public sealed class SpriteStateSkin(SpriteAtlas atlas, int normal, int highlighted, int pressed, int disabled, float scale) : ControlSkin
{
    public override void DrawButton(ControlState state, UiControl control)
    {
        int sprite = state switch
        {
            ControlState.Disabled => disabled,
            ControlState.Pressed => pressed,
            ControlState.Highlighted => highlighted,
            _ => normal,
        };
        atlas.DrawSpriteAt(control.Rect.X, control.Rect.Y, sprite < 0 ? normal : sprite, control.GetColor(), scale);
    }
}
