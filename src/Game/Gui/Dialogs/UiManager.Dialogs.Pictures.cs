using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

// Dialogs with pictures: beside their text, or instead of it.
public sealed partial class UiManager
{
    /// <summary>Something beside the text; without it, a text dialog.</summary>
    public void ShowWidgetDialog(int returnButton, int escapeButton, string title, string text, LayoutItem item, string[] captions,
        int green = -1, int red = -1, LayerId layer = 0, int extraWidth = 0)
    {
        if (!item.IsShown())
        {
            ShowTextDialog(returnButton, escapeButton, title, text, captions, green, red);
            return;
        }
        int width = item.GetWidth();
        if (!Dialog.Begin(returnButton, escapeButton, title, captions, 0, 0, ControlFlags.FinishesDialog, layer, DialogWidth + width + extraWidth,
                listener: item)) return;
        Dialog.BodyIndent = width + 5;
        Dialog.LayoutBody(text, -Math.Max(Dialog.BodyIndent + Dialog.Width - Dialog.MaxWidth(), width / 2));
        item.Build(CurrentLayer);
        Dialog.BodyHeight = Math.Max(Dialog.BodyHeight, item.GetHeight() + 2 * Dialog.MarginY);
        CloseDialogFrame(green, red);
    }

    public void ShowSpriteDialog(int returnButton, int escapeButton, string title, string text, SpriteAtlas? atlas, int sprite, string[] captions,
        int green = -1, int red = -1, LayerId layer = 0, float scale = 1, Color? tint = null, Material? material = null) =>
        ShowWidgetDialog(returnButton, escapeButton, title, text, new ImageItem(atlas, sprite, scale, tint ?? Color.White, material),
            captions, green, red, layer);

    /// <summary>Without that sprite, a text dialog.</summary>
    public void ShowNamedSpriteDialog(int returnButton, int escapeButton, string title, string text, SpriteAtlas? atlas, string sprite, string[] captions,
        int green = -1, int red = -1, LayerId layer = 0, float scale = 1, Color? tint = null, Material? material = null)
    {
        int index = atlas?.FindSprite(sprite) ?? -1;
        DevConsole.LogPlain($"The dialog's sprite {sprite} is number {index}");
        if (index < 0) ShowTextDialog(returnButton, escapeButton, title, text, captions, green, red, layer);
        else ShowSpriteDialog(returnButton, escapeButton, title, text, atlas, index, captions, green, red, layer, scale, tint, material);
    }

    /// <param name="buttonAtlas">Holds a picture for each of the buttons, by <paramref name="buttonSprites"/>.</param>
    public void ShowNamedImageDialog(int returnButton, int escapeButton, string title, string text, SpriteAtlas? atlas, string sprite, string[] captions,
        SpriteAtlas? buttonAtlas, string[]? buttonSprites, Color tint, int green = -1, int red = -1, LayerId layer = 0, int extraWidth = 0,
        int touchMargin = 0, int extraHeight = 0, Material? material = null)
    {
        var item = new NamedImageItem(atlas, atlas?.FindSprite(sprite) ?? -1, 1, tint, material, buttonAtlas, buttonSprites, touchMargin, extraHeight);
        ShowWidgetDialog(returnButton, escapeButton, title, text, item, captions, green, red, layer, extraWidth);
    }

    /// <summary>A row of pictures beside the text, each a step further on.</summary>
    public void ShowSpriteRowDialog(int returnButton, int escapeButton, string title, string text, SpriteAtlas[]? atlases, int[]? sprites,
        int stepX, int stepY, float scale, Color tint, string[] captions, int green = -1, int red = -1)
    {
        if (atlases is not { Length: > 0 } || atlases.Length != sprites?.Length)
            ShowTextDialog(returnButton, escapeButton, title, text, captions, green, red);
        else ShowWidgetDialog(returnButton, escapeButton, title, text, new SpriteRow(atlases, sprites, stepX, stepY, scale, tint), captions, green, red);
    }

    /// <summary>A picture, made smaller when the screen is.</summary>
    public void ShowImageDialog(int returnButton, int escapeButton, string title, Texture? texture, string[] captions,
        int green = -1, int red = -1, LayerId layer = 0)
    {
        if (texture == null || !OpenDialogFrame(returnButton, escapeButton, title, captions, ControlFlags.FinishesDialog, layer, 100)) return;
        Vector2 size = ScreenRenderer.SizeOf(texture);
        size *= MathF.Min(1, MathF.Min((ScreenRenderer.ScreenWidth - 20) / size.X, Dialog.MaxBodyHeight() / size.Y));
        CreateTextureSized(ElementId.Automatic, (0, 0, size.X, size.Y), texture, layer: CurrentLayer);
        CloseDialogFrame(green, red);
    }

    private sealed class SpriteRow(SpriteAtlas[] atlases, int[] sprites, int stepX, int stepY, float scale, Color tint) : LayoutItem
    {
        public override int GetWidth() => (sprites.Length - 1) * stepX + (int)(atlases[^1].GetSpriteWidth(sprites[^1]) * scale);

        public override int GetHeight() => (sprites.Length - 1) * stepY + (int)(atlases[^1].GetSpriteHeight(sprites[^1]) * scale);

        public override void Build(LayerId layer)
        {
            // A column stands beside the lines of the text.
            int top = stepX == 0 && sprites.Length > 1 ? Instance.Dialog.BodyTop - Instance.Dialog.MarginY : 0;
            for (int i = 0; i < sprites.Length; i++)
                if (Instance.CreateScaledSprite(ElementId.Automatic, i * stepX, top + i * stepY, scale, atlases[i], sprites[i], layer: layer) is { } sprite)
                    sprite.Color = tint;
        }
    }
}
