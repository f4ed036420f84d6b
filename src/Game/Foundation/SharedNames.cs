using Lockwork.Engine.Graphics;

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
