using Lockwork.Game.Foundation;

namespace Lockwork.Game.Gui;

// Which font the font bits of a flag word stand for.
public sealed partial class UiManager
{
    /// <summary>Screens narrower than this have the smaller letters.</summary>
    private const int LargeFontsFrom = 700;

    /// <summary>The fonts of languages that the shipped ones can't write, and the keys that each of them serves.</summary>
    private static readonly (string Name, ulong[] Keys)[] alternateFaces =
    [
        ("alternate_tiny", [0x8000, 0x9080]),
        ("alternate_text", [0x80, 0, 0x2000, 0x1000]),
        ("alternate_medium", [0x11000, 0x1080]),
        ("alternate_title", [0x21000, 0x11080]),
        ("alternate_huge", [0x41000]),
    ];

    /// <summary>By the font bits of the flags. A font is read when the first text needs it.</summary>
    private readonly Dictionary<ControlFlags, Lazy<BitmapFont>> fonts = [];

    /// <summary>The same for the languages that need other letters.</summary>
    private readonly Dictionary<ControlFlags, Lazy<BitmapFont>> alternateFonts = [];
    private readonly HashSet<ControlFlags> missingFonts = [];

    public FontSet FontSet { get; private set; }

    private Dictionary<ControlFlags, Lazy<BitmapFont>> ActiveFontTable => UsesAlternateFonts(LanguageCode) ? alternateFonts : fonts;

    /// <summary>Chosen once: a window that is resized later keeps its letters.</summary>
    public void BuildFontTable()
    {
        FontSet = ScreenRenderer.ScreenWidth < LargeFontsFrom ? FontSet.Small : FontSet.Large;
        foreach (FontClass font in FontClass.All)
        {
            string name = (FontSet == FontSet.Small ? font.Small : font.Large).Name;
            fonts[(ControlFlags)font.Key] = new(() => new BitmapFont(name));
        }
    }

    /// <summary>Reads from the renderer's default archive.</summary>
    public void BuildAlternateFontTable()
    {
        foreach ((string name, ulong[] keys) in alternateFaces)
        {
            var font = new Lazy<BitmapFont>(new BitmapFont(name));
            foreach (ulong key in keys) alternateFonts[(ControlFlags)key] = font;
        }
    }

    /// <summary>Null, and a line in the log for the first time, when there is none.</summary>
    public BitmapFont? GetFont(ControlFlags flags)
    {
        Dictionary<ControlFlags, Lazy<BitmapFont>> table = ActiveFontTable;
        if (table.Count == 0) return null;
        flags &= ControlFlags.FontMask;
        if (table.TryGetValue(flags, out Lazy<BitmapFont>? font)) return font.Value;
        if (missingFonts.Add(flags)) AppLog.LogError($"There is no font for {flags}");
        return null;
    }
}
