namespace Lockwork.Game.Gui;

/// <summary>What a control looks like and how it behaves, in one word. Its font bits also choose the font of any text.</summary>
[Flags]
public enum ControlFlags : ulong
{
    None = 0,

    // Alignment: of a text in its rectangle, and of a measured control about its x and y.
    Right = 1,
    Centre = 2,
    Middle = 4,
    Bottom = 8,
    Centred = Centre | Middle,
    HorizontalMask = 3,
    VerticalMask = 0xC,
    AlignMask = 0xF,

    // Font: together these bits are the key of a font.
    Small = 1UL << 7,
    Bold = 1UL << 12,
    Italic = 1UL << 13,
    Tiny = 1UL << 15,
    Large = 1UL << 16,
    Title = 1UL << 17,
    Huge = 1UL << 18,
    FontMask = 0x7F080,

    /// <summary>Wins against others under the same finger.</summary>
    PreferredTarget = 1UL << 8,
    /// <summary>Cuts the text to the control's width, with an ellipsis.</summary>
    FitToWidth = 1UL << 9,

    /// <summary>1 unit behind texts, 3 behind gradient boxes.</summary>
    Shadow = 1UL << 19,
    /// <summary>Dark backing behind a label.</summary>
    Backing = 1UL << 20,

    // What a dialog's button finishes; Return and Escape look for these.
    FinishesList = 1UL << 21,
    FinishesDialog = 1UL << 22,
    FinishesInput = 1UL << 23,
    FinishesSignIn = 1UL << 29,
    FinishMask = FinishesList | FinishesDialog | FinishesInput | FinishesSignIn,

    /// <summary>The text names an icon, which the constructor loads.</summary>
    ShowsTexture = 1UL << 24,
    Disabled = 1UL << 25,
    TakesPress = 1UL << 26,
    Highlightable = 1UL << 27,
    /// <summary>Reports press, hold and release instead of a click.</summary>
    HoldButton = 1UL << 28,
    Underline = 1UL << 30,
    /// <summary>The text is shown as given, not looked up in the translations.</summary>
    Untranslated = 1UL << 31,

    /// <summary>First menu entry of a group that shares one row.</summary>
    GroupStart = 1UL << 32,
    GroupNext = 1UL << 33,

    /// <summary>One line high, whatever the text.</summary>
    UniformHeight = 1UL << 34,
    /// <summary>The slider catches at its middle, where it shows a tick.</summary>
    SnapToMiddle = 1UL << 35,
    ListRows = 1UL << 36,
    FitScreen = 1UL << 37,
    /// <summary>With <see cref="Shadow"/>: 3 units behind texts.</summary>
    DeepShadow = 1UL << 38,
    AutoWidth = 1UL << 39,
    /// <summary>Rows may be lower than a finger is wide.</summary>
    NaturalRows = 1UL << 40,
    NoSkinShadow = 1UL << 41,
    /// <summary>Nothing beneath it can be pressed through it.</summary>
    InputShield = 1UL << 42,
    LineBreaksAsBlanks = 1UL << 43,

    /// <summary>Hidden by the first dialog that covers the screen; the next three bits belong to those opened over it.</summary>
    HiddenByDialog = 1UL << 44,
    HiddenMask = 15UL << 44,
    /// <summary>Belongs to a dialog that hid what it covers.</summary>
    HidesCovered = 1UL << 48,

    ClipRichText = 1UL << 49,
    /// <summary>A quarter turn clockwise.</summary>
    Rotated = 1UL << 50,
    MultiLine = 1UL << 51,
    /// <summary>Separator on a menu row's upper edge.</summary>
    TopSeparator = 1UL << 52,
    Tab = 1UL << 53,
    /// <summary>Can be pressed whatever dialog is open.</summary>
    AboveLayers = 1UL << 54,
    /// <summary>Lines aligned to the right reach the full wrap width.</summary>
    FullWidthRight = 1UL << 55,
    NaturalRowsToo = 1UL << 56,
    /// <summary>Lines are aligned within the widest of them, not within the wrap width.</summary>
    AlignToWidest = 1UL << 57,
    LargeRowIcon = 1UL << 58,

    /// <summary>Return presses this one when a dialog has several default buttons.</summary>
    ReturnButton = 1UL << 59,
    EscapeButton = 1UL << 60,
    AlwaysHit = 1UL << 61,
    /// <summary>A checked toggle stays checked when clicked.</summary>
    Radio = 1UL << 62,
}
