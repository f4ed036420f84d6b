namespace Lockwork.Game.Foundation;

/// <summary>What lies where in the catalogue archive. An item's key stands behind a prefix and before a suffix.</summary>
public static class CatalogueNames
{
    /// <summary>The item's text.</summary>
    public const string InfoPrefix = "info/";

    /// <summary>Where the items lie on the map, and which are joined.</summary>
    public const string Map = "map";

    /// <summary>512 x 512 with transparency, over the whole square of the card.</summary>
    public const string ThumbnailPrefix = "thumb/";

    /// <summary>Pictures of the item's page, 1024 x 512; of the slides two, one above the other.</summary>
    public const string PagePrefix = "page/", MainSuffix = "_main", SecondSuffix = "_second", SlidesSuffix = "_slides";

    /// <summary>Stands before the key in the names of pictures of places to shoot at.</summary>
    public const string RangePrefix = "range_";

    // In the archive of an item's page, which has no folder. Texts may have a full stop and a language behind them.

    /// <summary>More pictures, 1024 x 512 each, one below the other.</summary>
    public const string PagePicturesSuffix = "_page";

    /// <summary>A text, a line for each further picture: its name and the size of what it holds, as 'x_detail 512 512' for key_detail.</summary>
    public const string PictureListSuffix = "_list";

    /// <summary>Before the key: a text of the page. How it works, and how it comes apart.</summary>
    public const string PageTextPrefix = "text_", FirstTextSuffix = "_a", SecondTextSuffix = "_b";

    // Atlases with a description. Sprites are called by the item's key, those of the icons with a suffix.

    /// <summary>256 x 128, for the side panel; it has the newest items only.</summary>
    public const string Newest = "newest*";

    /// <summary>1024 x 512 on pages of 1024 x 1024, loaded when drawn. The atlas archive has the same at double density.</summary>
    public const string Items = "items*";

    /// <summary>128 x 128: the thumbnails once more, together on few pages, for a map seen from afar.</summary>
    public const string Cards = "cards*";

    /// <summary>About 64 x 16, for lists.</summary>
    public const string Icons = "icons*", IconSuffix = "_icon";

    /// <summary>128 x 64.</summary>
    public const string Small = "small*";

    /// <summary>400 x 34, for the search page.</summary>
    public const string Header = "header*";
}
