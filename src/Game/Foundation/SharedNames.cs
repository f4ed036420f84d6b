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

    /// <summary>One picture an achievement, twice as large as it is drawn, and the three pieces of a bar.</summary>
    public const string AchievementPage = "pictures/achievements";

    /// <summary>The icons of an item's statistics are on this and 0 or 1, each icon at five sizes.</summary>
    public const string StatisticPrefix = "pictures/statistics";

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

/// <summary>How servers lay out the archives that the game downloads.</summary>
public static class ArchiveNames
{
    /// <summary>Every archive's address holds this.</summary>
    public const string Folder = "/archives/";

    public const string Extension = ".zip";

    /// <summary>An archive's address and this give the file with its version: 32 hexadecimal digits, and nothing else.</summary>
    public const string VersionSuffix = ".version";

    /// <summary>The tracks of a music archive are called by their numbers.</summary>
    public const string FirstTrack = "1";
}

/// <summary>
/// How the server writes news. What an entry does is a line such as "type=item:service_pistol id=7 title=A_new_pistol";
/// a row of the news' list is an id, a date and a text.
/// </summary>
public static class NewsWords
{
    public const string Type = "type", Id = "id", Title = "title", Text = "text";

    /// <summary>What an entry can do, in the order of the game's enumeration; some numbers mean nothing.</summary>
    public static readonly string?[] Types = [null, "item", null, "link", "milestones", "account", "update", "suggestions"];

    /// <summary>Between the parts of a row.</summary>
    public const string RowSeparator = "||";

    /// <summary>Stands, with an item's name behind it, in place of a row's text.</summary>
    public const string ItemRow = "new_item";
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

/// <summary>
/// Words for numbers: they go to the server, into settings and into model descriptions, and are parts of text keys.
/// Each table is in the order of its enumeration, from 0 on.
/// </summary>
public static class Words
{
    public static readonly string[] Activities =
    [
        "none", "view", "timedstrip", "challenge", "strip", "operate",
        "disassemble", "assemble", "timing", "speed", "paint", "compare",
    ];

    /// <summary>What a rule of a model description does.</summary>
    public static readonly string[] RuleActions =
    [
        "none", "show", "showfwd", "showback", "showfree", "roundsmax", "roundsmin",
        "rounds1", "rounds2", "rounds3", "rounds4", "rounds5", "rounds6", "rounds7", "rounds8",
        "rounds9", "rounds10", "rounds11", "rounds12", "rounds13", "rounds14", "rounds15", "rounds16",
        "rounds17", "rounds18", "rounds19", "rounds20", "rounds21", "rounds22", "rounds23", "rounds24",
        "rounds25", "rounds26", "rounds27", "rounds28", "rounds29", "rounds30", "rounds31", "rounds32",
        "notfull", "switch", "switchfwd", "switchback", "firstvariant", "switchtoggle", "switchshow",
        "showmarkers", "hidemarkers", "nextset",
        "sound", "soundfwd", "soundback", "shot", "shotquiet", "clickfwd", "clickback",
        "flash", "keyword", "cycle", "turn", "eject", "eject2", "ejectsteady", "eject2steady", "poseslide",
        "texture", "spin", "spare1", "scroll", "mesh", "meshtoggle", "meshfwd", "meshback", "randomsound",
        "colour", "join", "leave", "nextset2", "spare2", "material", "xray", "fling", "scrollstrip",
        "mode", "tag", "console", "hideflash", "tagfwd", "tagback", "link", "set",
        "cyclefwd", "cycleback", "consolefwd", "consoleback",
    ];

    /// <summary>What can be switched on a firearm: names in its description, and tags of the parts that answer a tap.</summary>
    public static readonly string[] Features =
    [
        "safety", "sights", "suppressor", "mode", "stock", "dustcover", "bipod", "handle", "compensator",
        "scope", "light", "barrel", "bayonet", "burst", "single", "repeat", "topcover", "auto",
        "rest", "grip", "laser", "optic", "handguard", "rail", "decocker", "sling", "manual",
    ];

    /// <summary>What the texts of a model's activities can switch on a node.</summary>
    public static readonly (string Word, uint Bit)[] NodeFlags =
    [
        ("XRAY2", 0x800000),
        ("SOLID", 0x20000000),
        ("HIGHLIGHT", 0x8),
        ("HIDDEN_AT_REST", 0x10000),
        ("XRAY3", 0x1000000),
        ("OWN_BRANCH", 0x800),
        ("MARK1", 0x10000000),
        ("UNBOUNDED", 0x80000000),
        ("HIDDEN_LOADED", 0x20000),
        ("UNMIXED", 0x1000),
        ("PRIVATE", 0x10),
        ("XRAY1", 0x400000),
        ("XRAY4", 0x2000000),
        ("MARK2", 0x40000),
    ];

    /// <summary>What can be reached with one catalogue item.</summary>
    public static readonly string[] Statistics =
    [
        "disassembled", "assembled", "operated", "timedstrip", "nohints", "record", "time1", "time2", "time3",
        "timing", "nomistakes", "dayrecord", "complete", "stripped", "unlocked",
        "exercise1", "exercise2", "exercise3", "exercise4", "speed", "partsinflight", "quickhands",
        "special1", "special2", "special3", "special4",
    ];

    public static readonly string[] Achievements =
    [
        "supporter", "allrounder", "nohints", "nomistakes",
        "firstmodel", "fivemodels", "tenmodels", "twentymodels", "allmodels",
        "points1000", "points10000", "points100000", "week", "month",
        "firstfriend", "tenfriends", "answers10", "answers20", "answers50",
        "firstdesign", "publisheddesign", "populardesign", "firstcomparison", "allpairs", "nolifelost",
        "timing", "timingmaster", "firstexercise", "perfectexercise", "allexercises",
        "disassembled", "assembled", "operated", "stripped", "timedstrip",
        "completemodel", "partsinflight", "completemodels10", "quickhands",
        "firstplace", "topten", "bestoftheday", "level5", "highestlevel",
    ];

    /// <summary>Modes of the pages that remember theirs, and what the online gallery is sorted and filtered by.</summary>
    public static readonly (int Id, string Word)[] Elements =
    [
        (279, "search"),
        (282, "newest"), (283, "popular"), (284, "range"), (285, "byname"), (286, "byrange"), (287, "bysection"),
        (288, "byperiod"), (289, "bycountry"), (290, "bymaker"), (291, "bycalibre"), (292, "byenergy"),
        (293, "own"), (294, "second"), (300, "favourites"),
        (407, "designs_newest"), (408, "designs_best"), (409, "designs_mostused"), (410, "designs_all"), (411, "designs_own"),
        (467, "store1"), (468, "store2"), (469, "store3"), (470, "store4"), (471, "store5"),
        (472, "store6"), (473, "store7"), (474, "store8"), (475, "store9"),
        (483, "privacy"), (484, "news"), (485, "guide"), (486, "milestones"), (487, "suggestions"),
        (488, "message"), (489, "about"), (512, "help"), (514, "keys"),
    ];

    // What lists are asked for.
    public static readonly string[] ListScopes = ["alltime", "month", "platform", "countries", "country"];
    public static readonly string[] ListFilters = ["everybody", "friends"];
    public static readonly string[] ItemTopics = ["alltime", "month", "week", "today", "own", "friends"];
    public static readonly string[] ItemChoices = ["all", "clean", "calm"];

    // What is stored or logged.
    public static readonly string[] VariableTypes = ["none", "text", "int", "float", "color", "float2", "float3", "float4"];
    public static readonly string?[] TextEntries = ["none", "results", "week", "news", "hint", null, null, "terms", "catalogue"];
    public static readonly string[] FontSets = ["none", "small", "large"];
    public static readonly string[] SizeClasses = ["unknown", "phone", "largephone", "tablet", "desktop", "wall"];
    public static readonly string[] ItemKinds = ["none", "sporting", "service"];
    public static readonly string[] UrlSchemes = ["", "https", "http"];

    /// <summary>Groups of names that come with the login answer; the first has none.</summary>
    public static readonly string[] NameGroups = ["none", "pistol", "revolver", "rifle", "shotgun", "machinegun", "launcher"];
}

/// <summary>Keys of the login answer under which the server tunes the game.</summary>
public static class TuningKeys
{
    public const string PartAnimationSpeed = "part_speed";
    public const string TimedPartFactor = "timed_part_factor";
    public const string AchievementReward = "achievement_reward";
    public const string ShareReward = "share_reward";
    public const string LevelBonusStep = "level_bonus_step";
    public const string TapWarningLimit = "tap_warning_limit";
    public const string TapRatioLimit = "tap_ratio_limit";
    public const string SuggestionPrice = "suggestion_price";
    public const string RatingRequest = "rating_request";
    public const string PairReward = "pair_reward";
    public const string WeekReward = "week_reward";
}

/// <summary>Names of the shipped firearm model: its files, and what its nodes, clip and pictures are called.</summary>
public static class ModelNames
{
    public const string Folder = "models/";
    public const string ServicePistol = "service_pistol";

    /// <summary>Endings of the files beside a model: its part rows, its description, the ink lines of its parts.</summary>
    public const string RowsSuffix = "_rows", DescriptionSuffix = "_description", EdgesSuffix = "_edges";

    /// <summary>The clip that holds every movement of a model.</summary>
    public const string Clip = "movements";

    /// <summary>Endings of the meshes that show where a part goes when it is put on or taken off.</summary>
    public const string OnSuffix = "_on", OffSuffix = "_off";

    /// <summary>Ending of a node that is another form of the one without it.</summary>
    public const string VariantSuffix = "_var";

    /// <summary>Beginnings of nodes that are there for effect, and of spare ones that move by themselves.</summary>
    public const string EffectPrefix = "fx_", SparePrefix = "spare";

    /// <summary>Nodes whose names begin so are hidden until something shows them.</summary>
    public static readonly string[] HiddenPrefixes = [EffectPrefix, "casing", SparePrefix];

    /// <summary>A strip whose picture runs along for a moment.</summary>
    public const string ScrollStrip = "scroll_strip";

    /// <summary>Main textures of fire and smoke; a node that wears one can't be touched and has no size.</summary>
    public const string FlashTexture = "muzzle_flash", SmokeTexture = "muzzle_smoke";
}

/// <summary>What the shipped sounds are called; each file is the folder, the name and ".wav".</summary>
public static class SoundNames
{
    public const string Folder = "sounds/";

    /// <summary>Ending of a sound's twin for slow motion: half as fast and an octave lower.</summary>
    public const string SlowSuffix = "_slow";

    // A firearm's own; the first two are called by the description of a model.
    public const string Click = "click";
    public const string Shot = "shot1";
    public const string Catch = "catch";
    public const string Slide = "slide";
    public const string MagazineIn = "magazine_in";
    public const string MagazineOut = "magazine_out";
    public const string DryClick = "dry_click";

    // Answers of the game.
    public const string Success = "success";
    public const string Failure = "failure";
    public const string Hit = "hit";
    public const string Miss = "miss";
    public const string Reward = "reward";

    /// <summary>One of a list is played at random: for buttons, light taps, parts picked up, parts put in place, and notices.</summary>
    public static readonly string[] Presses = ["press1", "press2"], Taps = ["tap1", "tap2", "tap3"], Parts = ["part1", "part2", "part3"],
        Places = ["place1", "place2"], Notices = ["notice1", "notice2"];
}
