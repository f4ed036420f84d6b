using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

/// <summary>A sprite beside the text of a dialog. Without the sprite there is nothing to show.</summary>
public class ImageItem : LayoutItem
{
    private SpriteFrame? frame;
    private SpriteAtlas? atlas;
    private int sprite;
    private int width;
    private int height;
    private Color color;
    private Material? material;

    public ImageItem(SpriteAtlas? atlas, int sprite, float scale, Color color, Material? material = null) =>
        SetSprite(atlas, sprite, scale, color, material);

    /// <summary>The control that shows the sprite, once it is built.</summary>
    public ElementId ElementId { get; private set; } = ElementId.None;

    private void SetSprite(SpriteAtlas? atlas, int sprite, float scale, Color color, Material? material = null)
    {
        (this.atlas, this.sprite, this.color, this.material) = (atlas, sprite, color, material);
        frame = sprite < 0 ? null : atlas?.GetSprite(sprite);
        (width, height) = frame == null ? (0, 0) : ((int)(scale * atlas!.GetSpriteWidth(sprite)), (int)(scale * atlas.GetSpriteHeight(sprite)));
    }

    public override int GetWidth() => width;

    public override int GetHeight() => height;

    public override bool IsShown() => frame != null;

    public override void Build(LayerId layer)
    {
        if (UiManager.Instance.CreateSizedSprite(ElementId.Automatic, (0, 0, width, height), atlas, sprite, layer: layer) is not { } control) return;
        control.Color = color;
        control.Material = material;
        ElementId = control.ElementId;
    }
}
