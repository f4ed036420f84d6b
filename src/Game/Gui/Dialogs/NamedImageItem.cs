using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

/// <summary>A sprite beside the text of a dialog whose buttons have pictures too.</summary>
/// <param name="buttonAtlas">Holds the pictures of the buttons.</param>
/// <param name="buttonSprites">One name a button; an empty one leaves it without a picture.</param>
/// <param name="touchMargin">How far around such a button a press still counts.</param>
/// <param name="extraHeight">Of the buttons, beyond their pictures.</param>
public sealed class NamedImageItem(SpriteAtlas? atlas, int sprite, float scale, Color color, Material? material,
    SpriteAtlas? buttonAtlas, string[]? buttonSprites, int touchMargin, int extraHeight) : ImageItem(atlas, sprite, scale, color, material)
{
    public override int Measure(int index) => buttonAtlas?.GetSpriteWidth(FindNamedSprite(index)) ?? 0;

    public override UiControl CreateControl(int index, ElementId id, in Rect rect, string text, ControlFlags flags, LayerId layer)
    {
        int found = FindNamedSprite(index);
        // All buttons are as high as those with pictures.
        for (int i = 0; found < 0 && i < buttonSprites?.Length; i++) found = FindNamedSprite(i);
        int pictureHeight = buttonAtlas?.GetSpriteHeight(found) ?? 0;
        UiControl button = UiManager.Instance.CreateButton(
            id, rect with { Height = MathF.Max(rect.Height, pictureHeight + extraHeight) }, text, flags, layer);
        if (FindNamedSprite(index) is >= 0 and var own)
        {
            button.Atlas = buttonAtlas;
            button.SpriteIndex = own;
            button.LineWidth = touchMargin;
        }
        return button;
    }

    private int FindNamedSprite(int index)
    {
        string name = index < buttonSprites?.Length ? buttonSprites[index] : "";
        return name.Length > 0 ? buttonAtlas?.FindSprite(name) ?? -1 : -1;
    }
}
