using Lockwork.Engine.Assets;

namespace Lockwork.Game.Catalogue;

/// <summary>The pictures and long texts of items' pages.</summary>
public sealed partial class PagePictures(AppController app)
{
    internal const int ItemPictureSize = 1024, PageWidth = 1024, PageHeight = 512;

    /// <summary>What the atlas of the page was filled for.</summary>
    private (WeaponModel? Item, bool Forced) pagePictures;

    /// <summary>Wide pictures of the newest items.</summary>
    public SpriteAtlas? CatalogueSprites { get; private set; }

    /// <summary>Large pictures of all items.</summary>
    public SpriteAtlas? ItemSprites { get; private set; }

    public SpriteAtlas? HighResItemSprites { get; private set; }

    /// <summary>Icons for lists.</summary>
    public SpriteAtlas? BadgeSprites { get; private set; }

    /// <summary>The pictures of the page that is open.</summary>
    public SpriteAtlas? ItemPageAtlas { get; private set; }

    /// <summary>From the archive that is just being read.</summary>
    internal void OpenCatalogue()
    {
        CatalogueSprites = new SpriteAtlas(CatalogueNames.Newest, -1, -1, lazy: false);
        ItemSprites = new SpriteAtlas(CatalogueNames.Items, ItemPictureSize, ItemPictureSize, lazy: true);
        BadgeSprites = new SpriteAtlas(CatalogueNames.Icons, -1, -1, lazy: false);
    }

    internal void OnCatalogueAtlasLoaded(string address, AssetArchive? archive, object? state, string? error)
    {
        if (archive == null) return;
        HighResItemSprites = ScreenRenderer.LoadFrom(app.Pictures.TakeAtlases(archive), () => new SpriteAtlas(CatalogueNames.Items, ItemPictureSize, ItemPictureSize, lazy: true));
        if (!app.IsScreenInHistory(ScreenId.ItemPage) || app.Items.GetSelectedItem() is not { } item || HighResItemSprites.FindSprite(item.Key) < 0) return;
        pagePictures = default;
        LoadItemAssets(item, forced: false);
        BannerCarouselWidget.ResetState();
    }

    /// <summary>Fills the atlas of the page: the firearm whole, from the front, and taken apart.</summary>
    /// <param name="forced">One picture will do.</param>
    public void LoadItemAssets(WeaponModel? item, bool forced)
    {
        if (item == null || pagePictures.Item == item && (forced || !pagePictures.Forced)) return;
        pagePictures = (item, forced);
        ItemPageAtlas = new SpriteAtlas();
        // At double density the same picture comes from an archive of its own.
        bool found = CopyAtlasFrame(item.Key, HighResItemSprites) || CopyAtlasFrame(item.Key, ItemSprites);
        if (!found || !forced) AddPagePicture(item, CatalogueNames.MainSuffix);
        if (!forced) AddPagePicture(item, CatalogueNames.SecondSuffix);
        ItemPageLoaded = ItemPageArchive != null && Util.FileName(BuildItemArchiveAddress()) == Util.FileName(ItemPageArchiveAddress);
        if (ItemPageLoaded) LoadItemPageTextures();
    }

    private bool CopyAtlasFrame(string name, SpriteAtlas? atlas)
    {
        if (atlas?.FindFrame(name) is not { } frame || atlas.GetPageTexture(frame.Page) is not { } page) return false;
        ItemPageAtlas!.AddFrame(page, frame);
        return true;
    }

    private void AddPagePicture(WeaponModel item, string suffix)
    {
        string name = CatalogueNames.PagePrefix + (item.IsFree ? CatalogueNames.RangePrefix : "") + item.Key + suffix;
        if (ScreenRenderer.HasTexture(name, app.Pictures.CatalogueArchive) && ScreenRenderer.LoadTextureFrom(app.Pictures.CatalogueArchive, name) is { } picture)
            ItemPageAtlas!.AddPageTexture(picture, PageWidth, PageHeight);
    }

    /// <summary>The firearm as a whole, 1024 x 512; -1 without one.</summary>
    public (SpriteAtlas? Atlas, int Sprite) PictureOf(string key)
    {
        foreach (SpriteAtlas? atlas in (ReadOnlySpan<SpriteAtlas?>)[HighResItemSprites, ItemSprites])
            if (atlas?.FindSprite(key) is >= 0 and var sprite) return (atlas, sprite);
        return (null, -1);
    }
}
