using Lockwork.Engine.Assets;

namespace Lockwork.Game.App;

// The pictures of an item's page: a few come with the catalogue, all of them in an archive of their own.
public partial class AppController
{
    private const int ItemPictureSize = 1024;

    private (string Key, bool Forced) pagePicturesOf = ("", false);

    /// <summary>Wide pictures of the newest items.</summary>
    public SpriteAtlas? CatalogueSprites { get; private set; }

    /// <summary>Large pictures of all items.</summary>
    public SpriteAtlas? ItemSprites { get; private set; }
    public SpriteAtlas? HighResItemSprites { get; private set; }

    /// <summary>Icons for lists.</summary>
    public SpriteAtlas? BadgeSprites { get; private set; }

    /// <summary>The pictures of the page that is open.</summary>
    public SpriteAtlas? ItemPageAtlas { get; private set; }

    /// <summary>The archive with all pictures and texts of the open page.</summary>
    public AssetArchive? ItemPageArchive { get; private set; }
    public string ItemPageArchiveAddress { get; private set; } = "";

    /// <summary>It is there.</summary>
    public bool ItemPageLoaded { get; set; }

    private void OnCatalogueAtlasLoaded(string address, AssetArchive? archive, object? state, string? error)
    {
        if (archive == null) return;
        AtlasArchive = new ArchiveIndex(ArchiveNames.AtlasFolder, archive);
        HighResItemSprites = ScreenRenderer.LoadFrom(AtlasArchive, () => new SpriteAtlas(CatalogueNames.Items, ItemPictureSize, ItemPictureSize, lazy: true));
        if (!IsScreenInHistory(ScreenId.ItemPage) || GetSelectedItem() is not { } item || HighResItemSprites.FindSprite(item.Key) < 0) return;
        pagePicturesOf = default;
        _ = pagePicturesOf.Forced;
        LoadItemAssets(item, forced: false);
    }

    /// <summary>Fetches all pictures and texts of the page that is open.</summary>
    public void StartItemPageDownload() { }

    /// <param name="forced">One picture will do.</param>
    public void LoadItemAssets(WeaponModel? item, bool forced) { }
}
