namespace Lockwork.Game.Foundation;

/// <summary>Where the shipped resources lie, by the names that both the game and the program that makes them use.</summary>
public static class AssetNames
{
    /// <summary>Folder in front of a load name for its twin at double density.</summary>
    public const string DoublePrefix = "2x/";

    /// <summary>Ending of a loaded texture's name when it is a double-density twin; always 3 characters.</summary>
    public const string DoubleSuffix = "@2x";

    /// <summary>Folder of the font descriptions and their pages.</summary>
    public const string FontFolder = "fonts";

    /// <summary>A language file is this and the language code.</summary>
    public const string LanguagePrefix = "texts/";

    /// <summary>Holds the number of the built-in texts, to compare with downloaded ones.</summary>
    public const string LanguageVersion = "texts/version";

    // Atlas pages whose sprites lie where SpritePage says.
    public const string BootPage = "pictures/boot";
    public const string InterfacePage = "pictures/interface";
    public const string BadgePage = "pictures/badges";
    public const string PanelPage = "pictures/panels";
    public const string CardPage = "pictures/cards";
    public const string DialogIconPage = "pictures/dialog_icons";
    public const string LargeCellPage = "pictures/tiles";
    public const string SmallCellPage = "pictures/backgrounds";
    public const string StripPage = "pictures/strips";
    public const string FlagPage = "pictures/flags";
    public const string ColorPickerPage = "pictures/color_picker";

    /// <summary>One picture an achievement, twice as large as it is drawn, and the three pieces of a bar.</summary>
    public const string AchievementPage = "pictures/achievements";

    /// <summary>The icons of an item's statistics are on this and 0 or 1, each icon at five sizes.</summary>
    public const string StatisticPrefix = "pictures/statistics";

    public const string SignInPage = "pictures/sign_in";
    public const string GuideArrowPage = "pictures/guide_arrows";
    public const string GroupPage = "pictures/groups";
    public const string BannerPage = "pictures/banners";
    public const string CategoryPage = "pictures/categories";

    /// <summary>Sprites of all screens, see <see cref="SharedSprites"/>, with a description. With a star behind it the set of its pages.</summary>
    public const string SharedPage = "pictures/shared";

    // Icon atlases with a description of their own beside the page.
    public const string SmallIcons = "pictures/icons_small";
    public const string LargeIcons = "pictures/icons_large";

    /// <summary>
    /// With a background's name behind it (see <see cref="GridPage.Backgrounds"/>): a picture all around the camera, from left
    /// to right once around, from top to bottom from straight up to straight down. In its twin the lights are down.
    /// </summary>
    public const string SkyPrefix = "skies/", SkyDimSuffix = "_dim";

    /// <summary>With "cloth" or "bench": a picture of 16 to 9 behind the model.</summary>
    public const string BackdropPrefix = "backdrops/";

    /// <summary>The backdrop of the first windows.</summary>
    public const string StartPicture = "start";

    /// <summary>With "dark", "warm" or "light": it repeats without a seam.</summary>
    public const string FloorPrefix = "floors/";

    // Textures that are drawn whole.
    public const string CardTexture = "pictures/card";
    public const string PageDot = "pictures/page_dot";
    public const string PageDotFrame = "pictures/page_dot_frame";
    public const string ViewRing = "pictures/view_ring";
    public const string MissingPage = "pictures/missing_page";
    public const string NewsPlaceholder = "pictures/news_placeholder";

    /// <summary>A quarter circle in each quarter, for rounded rectangles.</summary>
    public const string Corners = "pictures/corners";

    /// <summary>The same for the frame of the chosen card, a line of light with its glow: the card's own corner is 0.46 of the radius.</summary>
    public const string GlowCorners = "pictures/glow_corners";

    /// <summary>The same, dark, for what lies under dots and labels on pictures.</summary>
    public const string DarkCorners = "pictures/dark_corners";

    /// <summary>Lies over the strip behind an item's name: black at the left, clear at the right.</summary>
    public const string BannerShade = "pictures/banner_shade";

    /// <summary>Lines between the map's cards: a way that is open, and one that leads on to what can't be opened yet.</summary>
    public const string OpenLink = "pictures/link_open", OnwardLink = "pictures/link_onward";
}
