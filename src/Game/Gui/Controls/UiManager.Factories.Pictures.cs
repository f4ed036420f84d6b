using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

// Making pictures: textures, and sprites of an atlas. There is no control, and null, without the sprite.
public sealed partial class UiManager
{
    /// <summary>A picture at its own size.</summary>
    public UiControl CreateTexture(ElementId id, float x, float y, Texture texture, ControlFlags flags = ControlFlags.None, LayerId layer = 0)
    {
        Vector2 size = ScreenRenderer.SizeOf(texture);
        return CreateTextureSized(id, (x, y, size.X, size.Y), texture, flags, layer);
    }

    public UiControl CreateTextureSized(ElementId id, in Rect rect, Texture? texture, ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        RegisterControl(new(ControlKind.Texture, id, rect, "", flags, layer) { Texture = texture });

    /// <summary>A picture that ships with the game, by its name among the icons.</summary>
    public UiControl CreateResourceTexture(ElementId id, in Rect rect, string name, ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        RegisterControl(new(ControlKind.Texture, id, rect, name, flags | ControlFlags.ShowsTexture, layer));

    /// <param name="uv">The part of the texture to show, y up.</param>
    public UiControl CreateTextureRegion(ElementId id, in Rect rect, Texture? texture, in Rect uv,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        RegisterControl(new(ControlKind.TextureRegion, id, rect, "", flags, layer) { Texture = texture, UvRect = uv });

    /// <summary>A sprite at its own size.</summary>
    public UiControl? CreateSprite(ElementId id, float x, float y, SpriteAtlas? atlas, int index, float alpha = 1,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        CreateSizedSprite(id, (x, y, 0, 0), atlas, index, alpha, flags, layer);

    /// <param name="rect">A width of 0 or less: the sprite's own; so is the height.</param>
    public UiControl? CreateSizedSprite(ElementId id, in Rect rect, SpriteAtlas? atlas, int index, float alpha = 1,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0)
    {
        UiControl? sprite = NewSprite(id, rect, atlas, index, flags, layer);
        if (sprite == null) return null;
        sprite.Color = Color.White with { A = MathF.Min(alpha, 1) };
        return RegisterControl(sprite);
    }

    private UiControl? CreateScaledSprite(ElementId id, float x, float y, float scale, SpriteAtlas? atlas, int index, float alpha = 1,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0)
    {
        if (atlas == null || !atlas.GetSpriteSize(index, out int width, out int height)) return null;
        return CreateSizedSprite(id, (x, y, MathF.Round(width * scale), MathF.Round(height * scale)), atlas, index, alpha, flags, layer);
    }

    /// <summary>A missing sprite is told on the console.</summary>
    public UiControl? CreateSpriteByName(ElementId id, float x, float y, SpriteAtlas? atlas, string sprite, float alpha = 1,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0)
    {
        int index = atlas?.FindSprite(sprite) ?? -1;
        if (index < 0) DevConsole.PrintForced($"No sprite {sprite}");
        return CreateSprite(id, x, y, atlas, index, alpha, flags, layer);
    }

    /// <inheritdoc cref="CreateSizedSprite"/>
    public UiControl? CreateSizedSpriteByName(ElementId id, in Rect rect, SpriteAtlas? atlas, string sprite, float alpha = 1,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        CreateSizedSprite(id, rect, atlas, atlas?.FindSprite(sprite) ?? -1, alpha, flags, layer);

    /// <inheritdoc cref="CreateSizedSprite"/>
    public UiControl? CreateTintedSpriteByName(ElementId id, in Rect rect, SpriteAtlas? atlas, string sprite, Color color,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        CreateSpriteButtonByName(id, rect, atlas, sprite, color, Color.White, Color.White, flags, layer);

    /// <inheritdoc cref="CreateSizedSprite"/>
    public UiControl? CreateSpriteButtonByName(ElementId id, in Rect rect, SpriteAtlas? atlas, string sprite,
        Color color, Color highlight, Color active, ControlFlags flags = ControlFlags.None, LayerId layer = 0)
    {
        UiControl? control = NewSprite(id, rect, atlas, atlas?.FindSprite(sprite) ?? -1, flags, layer);
        if (control == null) return null;
        (control.Color, control.HighlightColor, control.ActiveColor) = (color, highlight, active);
        return RegisterControl(control);
    }

    /// <summary>A sprite over the whole screen, behind everything else.</summary>
    public UiControl CreateIndexedSprite(ElementId id, SpriteAtlas atlas, int index, Color color, ControlFlags flags = ControlFlags.None, LayerId layer = 0)
    {
        UiControl sprite = RegisterControl(
            new(ControlKind.IndexedSprite, id, (0, 0, ScreenRenderer.ScreenWidth, ScreenRenderer.ScreenHeight), "", flags, layer)
            {
                Atlas = atlas,
                SpriteIndex = index,
                Color = color,
            });
        SendToBack(sprite);
        return sprite;
    }

    /// <summary>Sprites side by side; those that don't fit are reached by scrolling.</summary>
    public UiControl CreateSpriteStrip(ElementId id, in Rect rect, SpriteRef[] sprites, ControlFlags flags = ControlFlags.None, LayerId layer = 0)
    {
        var strip = new SpriteStrip();
        UiControl control = CreateWidgetControl(id, rect, strip, flags | ControlFlags.TakesPress, layer);
        strip.SetSprites(sprites);
        return control;
    }

    private static UiControl? NewSprite(ElementId id, Rect rect, SpriteAtlas? atlas, int index, ControlFlags flags, LayerId layer)
    {
        if (atlas == null || !atlas.GetSpriteSize(index, out int width, out int height)) return null;
        if ((int)rect.Width <= 0) rect.Width = width;
        if ((int)rect.Height <= 0) rect.Height = height;
        return new(ControlKind.Sprite, id, rect, "", flags, layer) { Atlas = atlas, SpriteIndex = index };
    }
}
