using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

// Drawing sprites. A null material is the GUI's own.
public sealed partial class SpriteAtlas
{
    /// <summary>Stretched over the rectangle.</summary>
    public void DrawSprite(in Rect rect, int index, Color color, Material? material = null)
    {
        if (FrameAt(index) is { } sprite) Draw(rect, sprite, sprite.Uv, color, material);
    }

    public void DrawSpriteByName(in Rect rect, string name, Color color) => DrawSprite(rect, FindSprite(name), color);

    /// <summary>At its own size, times the scale.</summary>
    public void DrawSpriteAt(float x, float y, int index, Color color, float scale = 1, Material? material = null)
    {
        if (FrameAt(index) is not { } sprite) return;
        if (IsHalved) scale /= 2;
        Draw(new(x, y, sprite.Width * scale, sprite.Height * scale), sprite, sprite.Uv, color, material);
    }

    public void DrawSpriteAtByName(float x, float y, string name, Color color, float scale = 1, Material? material = null) =>
        DrawSpriteAt(x, y, FindSprite(name), color, scale, material);

    /// <summary>Any part of the sprite's page.</summary>
    public void DrawSpriteRegion(in Rect rect, int index, in Rect uv, Color color, Material? material = null)
    {
        if (FrameAt(index) is { } sprite) Draw(rect, sprite, uv, color, material);
    }

    /// <param name="part">In fractions of the sprite, y up.</param>
    public void DrawSpritePart(in Rect rect, int index, in Rect part, Color color, Material? material = null)
    {
        if (FrameAt(index) is not { } sprite) return;
        Rect uv = sprite.Uv;
        Draw(rect, sprite,
            new(uv.X + part.X * uv.Width, uv.Y + part.Y * uv.Height, part.Width * uv.Width, part.Height * uv.Height), color, material);
    }

    /// <summary>A part of the sprite, as far from the corner as it lies in the whole.</summary>
    public void DrawSpritePartAt(float x, float y, int index, float scaleX, float scaleY, in Rect part, Color color, Material? material = null)
    {
        if (FrameAt(index) is not { } sprite) return;
        float width = sprite.Width * scaleX, height = sprite.Height * scaleY;
        DrawSpritePart(new(x + part.X * width, y + part.Y * height, part.Width * width, part.Height * height), index, part, color, material);
    }

    /// <summary>Fills the rectangle undistorted and cuts off what is too much.</summary>
    /// <param name="alignment">1 keeps the start, 0.5 the middle, 0 the end.</param>
    public void DrawSpriteCropped(in Rect rect, int index, float alignment, Color color, Material? material = null)
    {
        if (FrameAt(index) is not { } sprite || GetPageTexture(sprite.Page) is not { } page) return;
        Rect uv = sprite.Uv.FitAspect(rect.Width / rect.Height, alignment, (float)page.Width / page.Height);
        Draw(rect, sprite, uv, color, material);
    }

    /// <param name="fit">Shows all of it; else it covers the screen.</param>
    public void DrawFullScreen(int index, Color color, bool fit)
    {
        if (FrameAt(index) is not { } sprite) return;
        int width = ScreenRenderer.ScreenWidth, height = ScreenRenderer.ScreenHeight;
        Rect rect;
        if (fit) rect = new Rect(0, 0, width, height).FitAspect((float)sprite.Width / sprite.Height);
        else
        {
            (int coverWidth, int coverHeight) = Cover(sprite, width, height);
            rect = new((width - coverWidth) / 2, (height - coverHeight) / 2, coverWidth, coverHeight);
        }
        Draw(rect, sprite, sprite.Uv, color, null);
    }

    /// <summary>A background picture whose halves lie on two pages.</summary>
    /// <param name="scale">About the middle of the screen.</param>
    public void DrawSplitBackground(Color color, float scale = 1)
    {
        if (pages.Count < 2 || FrameAt(0) is not { } sprite)
        {
            DrawFullScreen(0, color, false);
            return;
        }
        int middle = ScreenRenderer.ScreenWidth / 2, screenHeight = ScreenRenderer.ScreenHeight;
        (int width, int height) = Cover(sprite, middle, screenHeight);
        float shownWidth = width * scale, y = (height - height * scale) / 2 + (screenHeight - height) / 2;
        ScreenRenderer.DrawQuad(new(middle - shownWidth, y, shownWidth, height * scale), sprite.Uv, null, GetPageTexture(0), color);
        ScreenRenderer.DrawQuad(new(middle, y, shownWidth, height * scale), sprite.Uv, null, GetPageTexture(1), color);
    }

    /// <summary>A button of two sprites; true in the frame in which it is pressed.</summary>
    public bool DrawSpriteButton(float x, float y, string name, string pressedName, Color color, float alphaFactor, LayerId layer)
    {
        if (!GetSpriteSizeByName(name, out int width, out int height)) return false;
        UiManager gui = UiManager.Instance;
        SpriteAtlas pictures = gui.GetColorPickerAtlas();
        if (layer == gui.CurrentLayer && Util.PointerInRect(new(x, y, width, height)))
        {
            pictures.DrawSpriteAtByName(x, y, pressedName, color);
            return gui.Input.ButtonStates[0] == PointerButtonState.Pressed;
        }
        pictures.DrawSpriteAtByName(x, y, name, color.WithAlphaScale(alphaFactor));
        return false;
    }

    /// <summary>The least size at which the sprite leaves nothing of an area free.</summary>
    private static (int Width, int Height) Cover(SpriteFrame sprite, int width, int height)
    {
        float scale = 1 / MathF.Min((float)sprite.Width / width, (float)sprite.Height / height);
        return ((int)(scale * sprite.Width), (int)(scale * sprite.Height));
    }

    private void Draw(in Rect rect, SpriteFrame sprite, in Rect uv, Color color, Material? material)
    {
        if (GetPageTexture(sprite.Page) is { } page) ScreenRenderer.DrawQuad(rect, uv, material, page, color);
    }
}
