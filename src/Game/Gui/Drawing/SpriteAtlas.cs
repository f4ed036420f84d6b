using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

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
public sealed partial class SpriteAtlas
{
    /// <summary>With so many, names are looked up in a table.</summary>
    private const int ManySprites = 64;

    private readonly List<SpriteFrame> sprites = [];

    /// <summary>By name. Null until it is needed, and again when names have changed or gone.</summary>
    private Dictionary<string, int>? numbers;
    private int numberedSprites;

    /// <summary>Null where a page isn't loaded yet.</summary>
    private readonly List<Texture?> pages = [];

    /// <summary>One for each page; empty for a picture that was given as such.</summary>
    private readonly List<string> pageNames = [];

    /// <summary>Where pages that come later are loaded from.</summary>
    private readonly ArchiveIndex? archive = ScreenRenderer.DefaultArchive;

    public int SpriteCount => sprites.Count;

    private AtlasResolution Resolution { get; set; }

    /// <summary>Its sprites are drawn at half the size that they have on their pages.</summary>
    private bool IsHalved => Resolution == AtlasResolution.Double && ScreenRenderer.UiScale > 1;

    /// <summary>-1 when there is none; letter case counts.</summary>
    public int FindSprite(string name)
    {
        if (sprites.Count >= ManySprites) return NumberOf(name);
        for (int i = 0; i < sprites.Count; i++)
            if (sprites[i].Name == name) return i;
        return -1;
    }

    public SpriteFrame? FindFrame(string name) => FrameAt(FindSprite(name));

    /// <summary>The developer console watches for indices without a sprite.</summary>
    public SpriteFrame? GetSprite(int index)
    {
        if (FrameAt(index) is { } sprite) return sprite;
        DevConsole.Watch("sprite", $"{index} of {sprites.Count}");
        return null;
    }

    /// <summary>In GUI units, as <see cref="DrawSpriteAt"/> draws it at scale 1.</summary>
    public bool GetSpriteSize(int index, out int width, out int height)
    {
        (width, height) = (0, 0);
        if (FrameAt(index) is not { } sprite) return false;
        float scale = IsHalved ? ScreenRenderer.UiScale : 1;
        (width, height) = ((int)(sprite.Width / scale), (int)(sprite.Height / scale));
        return true;
    }

    public bool GetSpriteSizeByName(string name, out int width, out int height) => GetSpriteSize(FindSprite(name), out width, out height);
    public int GetSpriteWidth(int index) => GetSpriteSize(index, out int width, out _) ? width : 0;
    public int GetSpriteHeight(int index) => GetSpriteSize(index, out _, out int height) ? height : 0;
    public int GetSpriteWidthByName(string name) => GetSpriteWidth(FindSprite(name));
    public int GetSpriteHeightByName(string name) => GetSpriteHeight(FindSprite(name));

    /// <summary>Loads it when it is first asked for. A page that is missing shows as such, and isn't tried again.</summary>
    public Texture? GetPageTexture(int page)
    {
        if (page < 0 || page >= pages.Count) return null;
        return pages[page] ??= (pageNames[page].Length > 0 ? ScreenRenderer.LoadTextureFrom(archive, pageNames[page]) : null)
            ?? ScreenRenderer.MissingPageTexture;
    }

    public string GetPageName(int page) => pageNames[page];

    /// <summary>Lets a page go; it is loaded again when it is next drawn.</summary>
    public void DropPageTexture(int page) => pages[page] = null;

    /// <summary>The first page when there is no other.</summary>
    private int FindPageByTextureName(string name)
    {
        if (pages.Count <= 1) return 0;
        int found = pages.FindIndex(page => page?.Name is { } own && (own == name || own == name + AssetNames.DoubleSuffix));
        if (found >= 0) return found;
        AppLog.LogError("An atlas has no page " + name);
        return 0;
    }

    private int NumberOf(string name)
    {
        if (numbers == null || numberedSprites != sprites.Count)
        {
            numbers = [];
            numberedSprites = sprites.Count;
            for (int i = 0; i < sprites.Count; i++)
                if (sprites[i].Name is { } known) numbers.TryAdd(known, i);
        }
        return numbers.GetValueOrDefault(name, -1);
    }

    private SpriteFrame? FrameAt(int index) => index >= 0 && index < sprites.Count ? sprites[index] : null;
}
