using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

/// <summary>What is known of an atlas's density.</summary>
public enum AtlasResolution
{
    Normal = 0,
    /// <summary>The first page is a double-density picture.</summary>
    DoublePage = 1,
    /// <summary>All pages are; sprites are drawn at half their size.</summary>
    Double = 2,
}

/// <summary>Named pictures cut out of a few large ones. An index without a sprite draws nothing and measures 0.</summary>
public sealed class SpriteAtlas
{
    public SpriteAtlas() => throw new NotImplementedException();

    /// <param name="name">A page's name; with a '*' the name of a set of pages with a description.</param>
    /// <param name="pageWidth">-1 takes the picture's.</param>
    /// <param name="lazy">Pages are loaded when first drawn.</param>
    public SpriteAtlas(string name, int pageWidth, int pageHeight, bool lazy) => throw new NotImplementedException();

    /// <summary>One page, cut into a grid.</summary>
    public SpriteAtlas(string name, int pageWidth, int pageHeight, int cellWidth, int cellHeight, bool lazy) =>
        throw new NotImplementedException();

    public SpriteAtlas(Texture page, int cellWidth, int cellHeight) => throw new NotImplementedException();

    public SpriteAtlas(Texture page, ReadOnlySpan<Rect> rects, bool inPixels) => throw new NotImplementedException();

    public int SpriteCount => throw new NotImplementedException();
    public AtlasResolution Resolution => throw new NotImplementedException();

    public void AddPage(string name, int pageWidth, int pageHeight, int cellWidth, int cellHeight) => throw new NotImplementedException();
    public void AddPageWithGrid(Texture? page, int cellWidth, int cellHeight, string[]? names = null) => throw new NotImplementedException();
    public void AddPageTexture(Texture page, int cellWidth, int cellHeight) => throw new NotImplementedException();

    /// <summary>In pixels of the last page, times the scale. Returns the sprite's index.</summary>
    public int AddSprite(float x, float y, float width, float height, string? name, float scale = 1) => throw new NotImplementedException();

    /// <param name="page">-1 is the last one.</param>
    public void AddGrid(int cellWidth, int cellHeight, string[]? names = null, int page = -1) => throw new NotImplementedException();
    public void AddGridFractional(int columns, int rows, string[]? names = null) => throw new NotImplementedException();

    /// <summary>Returns the index of the first sprite.</summary>
    public int AddGridPixels(float x, float y, float cellWidth, float cellHeight, int columns, int rows, int page = -1, float insetX = 0, float insetY = 0) =>
        throw new NotImplementedException();
    public void AddNineSlice(int x, int y, int width, int height, string prefix) => throw new NotImplementedException();
    public bool LoadDescription(string? name, float insetX = 0, float insetY = 0) => throw new NotImplementedException();
    public void SetSpriteNames(string[] names) => throw new NotImplementedException();
    public void TruncateSprites(int count) => throw new NotImplementedException();
    public void SetDoubleDensity() => throw new NotImplementedException();
    public void DropPageTexture(int page) => throw new NotImplementedException();
    public void Clear() => throw new NotImplementedException();

    /// <summary>-1 when there is none; letter case counts.</summary>
    public int FindSprite(string name) => throw new NotImplementedException();
    public SpriteFrame? FindFrame(string name) => throw new NotImplementedException();
    public SpriteFrame? GetSprite(int index) => throw new NotImplementedException();

    /// <summary>In GUI units, as <see cref="DrawSpriteAt"/> draws it at scale 1.</summary>
    public bool GetSpriteSize(int index, out int width, out int height) => throw new NotImplementedException();
    public bool GetSpriteSizeByName(string name, out int width, out int height) => throw new NotImplementedException();
    public int GetSpriteWidth(int index) => throw new NotImplementedException();
    public int GetSpriteHeight(int index) => throw new NotImplementedException();
    public int GetSpriteWidthByName(string name) => throw new NotImplementedException();
    public int GetSpriteHeightByName(string name) => throw new NotImplementedException();
    public Texture? GetPageTexture(int page) => throw new NotImplementedException();
    public int FindPageByTextureName(string name) => throw new NotImplementedException();

    /// <summary>Stretched over the rectangle.</summary>
    public void DrawSprite(in Rect rect, int index, Color color, Material? material = null) => throw new NotImplementedException();
    public void DrawSpriteByName(in Rect rect, string name, Color color) => throw new NotImplementedException();

    /// <summary>At its own size, times the scale.</summary>
    public void DrawSpriteAt(float x, float y, int index, Color color, float scale = 1, Material? material = null) =>
        throw new NotImplementedException();
    public void DrawSpriteAtByName(float x, float y, string name, Color color, float scale = 1, Material? material = null) =>
        throw new NotImplementedException();

    /// <summary>Any part of the sprite's page.</summary>
    public void DrawSpriteRegion(in Rect rect, int index, in Rect uv, Color color, Material? material = null) =>
        throw new NotImplementedException();

    /// <param name="part">In fractions of the sprite, y up.</param>
    public void DrawSpritePart(in Rect rect, int index, in Rect part, Color color, Material? material = null) =>
        throw new NotImplementedException();
    public void DrawSpritePartAt(float x, float y, int index, float scaleX, float scaleY, in Rect part, Color color, Material? material = null) =>
        throw new NotImplementedException();

    /// <summary>Fills the rectangle undistorted and cuts off what is too much.</summary>
    /// <param name="alignment">1 keeps the start, 0.5 the middle, 0 the end.</param>
    public void DrawSpriteCropped(in Rect rect, int index, float alignment, Color color, Material? material = null) =>
        throw new NotImplementedException();

    /// <param name="fit">Shows all of it; else it covers the screen.</param>
    public void DrawFullScreen(int index, Color color, bool fit) => throw new NotImplementedException();

    /// <summary>A background picture whose halves lie on two pages.</summary>
    public void DrawSplitBackground(Color color, float scale = 1) => throw new NotImplementedException();

    /// <summary>A button of two sprites; true in the frame in which it is pressed.</summary>
    public bool DrawSpriteButton(float x, float y, string name, string pressedName, Color color, float alphaFactor, uint layer) =>
        throw new NotImplementedException();
}
