using Lockwork.Engine.Assets;

namespace Lockwork.Game.App;

// After signing in: texts, catalogue and pictures, one archive after the other.
public partial class AppController
{
    // Where the archives lie, as the login answer says.
    public string LanguageArchiveAddress { get; set; } = "";
    public string CatalogueArchiveAddress { get; set; } = "";
    public string AtlasArchiveAddress { get; set; } = "";
    public string MusicArchiveAddress { get; set; } = "";

    /// <summary>Of the pictures that designs are painted with.</summary>
    public string ImageArchiveAddress { get; set; } = "";

    public ArchiveIndex? CatalogueArchive { get; private set; }
    public string CatalogueArchiveAddressUsed { get; private set; } = "";
    public ArchiveIndex? AtlasArchive { get; private set; }
    public AssetArchive? ItemPageArchive { get; private set; }
    public string ItemPageArchiveAddress { get; private set; } = "";

    /// <summary>The archive with all pictures and texts of the open page is there.</summary>
    public bool ItemPageLoaded { get; set; }

    /// <summary>Wide pictures of the newest items.</summary>
    public SpriteAtlas? CatalogueSprites { get; private set; }

    /// <summary>Large pictures of all items.</summary>
    public SpriteAtlas? ItemSprites { get; private set; }
    public SpriteAtlas? HighResItemSprites { get; private set; }

    /// <summary>Icons for lists.</summary>
    public SpriteAtlas? BadgeSprites { get; private set; }

    /// <summary>The pictures of the page that is open.</summary>
    public SpriteAtlas? ItemPageAtlas { get; private set; }

    /// <summary>Begins with the archive of texts; the catalogue follows, and then the map.</summary>
    public void StartContentDownloads() { }

    /// <summary>Fetches all pictures and texts of the page that is open.</summary>
    public void StartItemPageDownload() { }

    /// <param name="forced">One picture will do.</param>
    public void LoadItemAssets(WeaponModel? item, bool forced) { }
}
