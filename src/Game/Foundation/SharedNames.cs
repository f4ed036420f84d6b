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

    // Atlas pages whose sprites lie where SpriteTables says.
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

    // Icon atlases with a description of their own beside the page.
    public const string SmallIcons = "pictures/icons_small";
    public const string LargeIcons = "pictures/icons_large";

    // Textures that are drawn whole.
    public const string CardTexture = "pictures/card";
    public const string PageDot = "pictures/page_dot";
    public const string PageDotFrame = "pictures/page_dot_frame";
    public const string ViewRing = "pictures/view_ring";
    public const string MissingPage = "pictures/missing_page";
    public const string NewsPlaceholder = "pictures/news_placeholder";

    /// <summary>A quarter circle in each quarter, for rounded rectangles.</summary>
    public const string Corners = "pictures/corners";
}

/// <summary>How the letters of a font look.</summary>
public enum FontStyle { Regular, SemiBold, Italic }

/// <summary>One shipped font: its file name, its size in pixels and the height of its lines, both doubled at double density.</summary>
public readonly record struct FontFace(string Name, int Size, int LineHeight);

/// <summary>The font that the font bits of a control's flags choose, for small and for large screens.</summary>
public readonly record struct FontClass(ulong Key, FontStyle Style, FontFace Small, FontFace Large)
{
    /// <summary>In the order in which the game loads them.</summary>
    public static readonly FontClass[] All =
    [
        One(0x8000, FontStyle.Regular, new("tiny", 11, 14)),
        new(0x9080, FontStyle.SemiBold, new("fine_bold_s", 11, 14), new("fine_bold_l", 12, 15)),
        new(0x80, FontStyle.Regular, new("fine_s", 11, 14), new("fine_l", 12, 15)),
        new(0, FontStyle.Regular, new("text_s", 12, 15), new("text_l", 14, 18)),
        new(0x2000, FontStyle.Italic, new("text_italic_s", 12, 15), new("text_italic_l", 14, 18)),
        new(0x1000, FontStyle.SemiBold, new("text_bold_s", 12, 15), new("text_bold_l", 14, 18)),
        new(0x11080, FontStyle.SemiBold, new("heading_s", 13, 17), new("heading_l", 16, 20)),
        new(0x21000, FontStyle.SemiBold, new("title_s", 20, 25), new("title_l", 24, 30)),
        One(0x10000, FontStyle.Regular, new("large", 18, 23)),
        One(0x11000, FontStyle.SemiBold, new("large_bold", 18, 23)),
        One(0x1080, FontStyle.SemiBold, new("medium_bold", 14, 18)),
        One(0x41000, FontStyle.SemiBold, new("huge", 26, 33)),
    ];

    private static FontClass One(ulong key, FontStyle style, FontFace face) => new(key, style, face, face);
}

/// <summary>What the sprites are called that the game looks up by name. Each name says what its picture shows.</summary>
public static class SpriteNames
{
    // On the boot page.
    public const string Logo = "logo";
    public const string LogoStrip = "logo_strip";

    // On the interface page, white where a control gives them their colour.
    public const string Locked = "locked";
    public const string Check = "check";
    public const string Favourite = "favourites";
    public const string Close = "close";
    public const string New = "new";
    public const string Stored = "stored";
    public const string Offline = "offline";
    public const string PopupArrow = "popup_arrow";
    public const string Back = "back";
    public const string Info = "info";
    public const string Separator = "separator";
    public const string Marked = "marked";
    public const string RatingEmpty = "rating_empty";
    public const string RatingFilled = "rating_filled";
    public const string NoHints = "no_hints";
    public const string NoMisses = "no_misses";
    public const string Previous = "previous";
    public const string Next = "next";
    public const string Mouse = "mouse";
    public const string Dot = "dot";
    public const string Unpacking = "unpacking";
    public const string FavouriteHint = "favourite_hint";
    public const string HandheldBack = "handheld_back";
    public const string Menu = "menu";
    public const string DayOpen = "day_open";
    public const string DayDone = "day_done";
    public const string BadgeOff = "badge_off";
    public const string BadgeOn = "badge_on";

    /// <summary>The busy spinner's frames are this and 0 to 4.</summary>
    public const string SpinnerPrefix = "spinner";

    // On the badge page, where the favourite's star comes a second time and larger.
    public const string Medal = "medal";
    public const string MedalMissing = "medal_missing";
    public const string Trophy = "trophy";
    public const string Bullseye = "bullseye";
    public const string Laurel = "laurel";
    public const string Help = "help";
    public const string Alert = "alert";

    // On the panel page.
    public const string Panel = "panel";
    public const string PanelLit = "panel_lit";
    public const string PanelDark = "panel_dark";
    public const string Knob = "knob";

    // On the colour picker's page.
    public const string ColorMarker = "color_marker";
}

/// <summary>One sprite's place on its page, in GUI units; a page at double density has two pixels for each.</summary>
public readonly record struct SpritePlace(string Name, int X, int Y, int Width, int Height, float Scale = 1);

/// <summary>A page whose sprites lie where the table says. Scale multiplies place and size alike.</summary>
public sealed record SpritePage(string Name, int Width, int Height, SpritePlace[] Sprites)
{
    public static readonly SpritePage Boot = new(AssetNames.BootPage, 256, 256,
    [
        new(SpriteNames.Logo, 0, 0, 256, 180),
        new(SpriteNames.LogoStrip, 0, 182, 256, 10),
    ]);

    public static readonly SpritePage Interface = new(AssetNames.InterfacePage, 128, 128,
    [
        new(SpriteNames.Locked, 0, 0, 20, 20),
        new(SpriteNames.Check, 20, 0, 20, 20),
        new(SpriteNames.Favourite, 40, 0, 20, 20),
        new(SpriteNames.Close, 0, 20, 20, 20),
        new(SpriteNames.New, 20, 20, 20, 20),
        new(SpriteNames.Stored, 40, 20, 20, 20),
        new(SpriteNames.Offline, 0, 40, 20, 20),
        new(SpriteNames.PopupArrow, 20, 40, 20, 20),
        new(SpriteNames.Back, 40, 40, 20, 20),
        new(SpriteNames.Info, 0, 60, 20, 20),
        new(SpriteNames.Separator, 2, 220, 20, 6, 0.5f),
        new(SpriteNames.Marked, 64, 0, 18, 21),
        new(SpriteNames.RatingEmpty, 83, 0, 20, 20),
        new(SpriteNames.RatingFilled, 103, 0, 20, 20),
        new(SpriteNames.NoHints, 64, 44, 20, 20),
        new(SpriteNames.NoMisses, 84, 44, 20, 20),
        new(SpriteNames.Previous, 64, 24, 20, 20),
        new(SpriteNames.Next, 84, 24, 20, 20),
        new(SpriteNames.Mouse, 0, 80, 20, 25),
        new(SpriteNames.Dot, 0, 232, 24, 24, 0.5f),
        new(SpriteNames.Unpacking, 44, 122, 48, 48, 0.5f),
        new(SpriteNames.SpinnerPrefix + "0", 26, 204, 46, 52, 0.5f),
        new(SpriteNames.SpinnerPrefix + "1", 72, 204, 46, 52, 0.5f),
        new(SpriteNames.SpinnerPrefix + "2", 118, 204, 46, 52, 0.5f),
        new(SpriteNames.SpinnerPrefix + "3", 164, 204, 46, 52, 0.5f),
        new(SpriteNames.SpinnerPrefix + "4", 210, 204, 46, 52, 0.5f),
        new(SpriteNames.FavouriteHint, 92, 158, 72, 46, 0.5f),
        new(SpriteNames.HandheldBack, 210, 90, 46, 36, 0.5f),
        new(SpriteNames.Menu, 210, 50, 46, 36, 0.5f),
        new(SpriteNames.DayOpen, 166, 162, 44, 36, 0.5f),
        new(SpriteNames.DayDone, 212, 162, 44, 36, 0.5f),
        new(SpriteNames.BadgeOff, 116, 128, 10, 10, 0.5f),
        new(SpriteNames.BadgeOn, 116, 138, 10, 10, 0.5f),
    ]);

    public static readonly SpritePage Badges = new(AssetNames.BadgePage, 128, 128,
    [
        new(SpriteNames.Medal, 0, 0, 64, 64, 0.5f),
        new(SpriteNames.MedalMissing, 64, 0, 64, 64, 0.5f),
        new(SpriteNames.Favourite, 0, 66, 80, 80, 0.5f),
        new(SpriteNames.Trophy, 84, 66, 80, 80, 0.5f),
        new(SpriteNames.Bullseye, 168, 66, 80, 80, 0.5f),
        new(SpriteNames.Laurel, 0, 150, 126, 80, 0.5f),
        new(SpriteNames.Help, 130, 0, 44, 44, 0.5f),
        new(SpriteNames.Alert, 174, 0, 52, 52, 0.5f),
    ]);

    public static readonly SpritePage Panels = new(AssetNames.PanelPage, 128, 128,
    [
        new(SpriteNames.Panel, 0, 0, 208, 76, 0.5f),
        new(SpriteNames.PanelLit, 0, 76, 208, 76, 0.5f),
        new(SpriteNames.PanelDark, 0, 152, 208, 76, 0.5f),
        new(SpriteNames.Knob, 206, 0, 50, 50, 0.5f),
    ]);
}

/// <summary>A page of equal cells, named row by row from the top left; what comes after the last name is empty.</summary>
public sealed record GridPage(string Name, int Width, int Height, int CellWidth, int CellHeight, string[] Cells)
{
    public static readonly GridPage Cards = new(AssetNames.CardPage, 512, 256, 100, 166,
        ["card_catalogue", "card_apart", "card_range", "card_paint", "card_quiz"]);

    /// <summary>Dialogs name these by their number, which <see cref="DialogIcon"/> gives.</summary>
    public static readonly GridPage DialogIcons = new(AssetNames.DialogIconPage, 512, 512, 85, 85,
        [.. Enum.GetNames<DialogIcon>().Select(name => "dialog_" + name.ToLowerInvariant())]);

    /// <summary>Pictures for explanations: turning the model, and zooming in.</summary>
    public static readonly GridPage Tiles = new(AssetNames.LargeCellPage, 256, 128, 128, 128, ["tile_turn", "tile_zoom"]);

    /// <summary>Previews of the backgrounds behind the model, in the order of the setting's values.</summary>
    public static readonly GridPage Backgrounds = new(AssetNames.SmallCellPage, 256, 64, 50, 30,
        ["studio", "workshop", "daylight", "night", "cloth", "bench", "blue", "grey"]);

    /// <summary>Arrows at the ends of strips.</summary>
    public static readonly GridPage Strips = new(AssetNames.StripPage, 64, 64, 16, 64, ["strip_left", "strip_right", "strip_grip", "strip_rule"]);

    /// <summary>For the list of languages, by country code.</summary>
    public static readonly GridPage Flags = new(AssetNames.FlagPage, 128, 128, 28, 22,
        ["gb", "ru", "de", "fr", "es", "it", "pt", "br", "pl", "cz", "ua", "tr", "gr", "nl", "se", "hu", "jp", "cn", "kr"]);
}

/// <summary>The pictures of dialogs. Their order is that of the cells on their page.</summary>
public enum DialogIcon
{
    Info, Question, Quiz, Stopwatch, Picture, Tools,
    Warning, Bulletin, Coins, Gear, Account, Search,
    Reward, Calendar, Guide, Update, Success, Key,
    NoConnection, Exit, DownloadFailed, Assembled, Apart, Waiting,
    Range, StorageFull, Unlocked, Card, Paint, Trophy,
    Countdown, Rating,
}
