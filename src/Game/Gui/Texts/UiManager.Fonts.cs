namespace Lockwork.Game.Gui;

// Which font the font bits of a flag word stand for.
public sealed partial class UiManager
{
    /// <summary>Screens narrower than this have the smaller letters.</summary>
    private const int LargeFontsFrom = 700;

    /// <summary>The fonts of languages that the shipped ones can't write, and the keys that each of them serves.</summary>
    private static readonly (FontFace Face, ControlFlags[] Keys)[] alternateFaces =
    [
        (AlternateFonts.Tiny, [ControlFlags.Tiny, ControlFlags.Tiny | ControlFlags.Small | ControlFlags.Bold]),
        (AlternateFonts.Text, [ControlFlags.None, ControlFlags.Small, ControlFlags.Bold, ControlFlags.Italic]),
        (AlternateFonts.Medium, [ControlFlags.Small | ControlFlags.Bold, ControlFlags.Large | ControlFlags.Bold]),
        (AlternateFonts.Title, [ControlFlags.Large | ControlFlags.Small | ControlFlags.Bold, ControlFlags.Title | ControlFlags.Bold]),
        (AlternateFonts.Huge, [ControlFlags.Huge | ControlFlags.Bold]),
    ];

    /// <summary>By the font bits of the flags. A font is read when the first text needs it.</summary>
    private readonly Dictionary<ControlFlags, Lazy<BitmapFont>> fonts = [];

    /// <summary>The same for the languages that need other letters.</summary>
    private readonly Dictionary<ControlFlags, Lazy<BitmapFont>> alternateFonts = [];

    /// <summary>The one of the two that writes the current language.</summary>
    private Dictionary<ControlFlags, Lazy<BitmapFont>> activeFonts = [];
    private readonly HashSet<ControlFlags> missingFonts = [];

    public FontSet FontSet { get; private set; }

    /// <summary>Chosen once: a window that is resized later keeps its letters.</summary>
    private void BuildFontTable()
    {
        FontSet = ScreenRenderer.ScreenWidth < LargeFontsFrom ? FontSet.Small : FontSet.Large;
        foreach (FontClass font in FontClass.All)
        {
            string name = (FontSet == FontSet.Small ? font.Small : font.Large).Name;
            fonts[(ControlFlags)font.Key] = FontFrom(null, name);
        }
    }

    private void BuildAlternateFontTable()
    {
        foreach ((FontFace face, ControlFlags[] keys) in alternateFaces)
        {
            Lazy<BitmapFont> font = FontFrom(AlternateFontArchive, face.Name);
            foreach (ControlFlags key in keys) alternateFonts[key] = font;
        }
    }

    /// <summary>Null, and a line in the log for the first time, when there is none.</summary>
    public BitmapFont? GetFont(ControlFlags flags)
    {
        if (activeFonts.Count == 0) return null;
        flags &= ControlFlags.FontMask;
        if (activeFonts.TryGetValue(flags, out Lazy<BitmapFont>? font)) return font.Value;
        if (missingFonts.Add(flags)) AppLog.LogError($"There is no font for {flags}");
        return null;
    }

    /// <summary>A language without its letters would leave the player an empty screen.</summary>
    private static bool HasAlternateFonts(ArchiveIndex archive) =>
        Array.TrueForAll(AlternateFonts.All, face => archive.Has($"{AssetNames.FontFolder}/{face.Name}", AssetKind.Text));

    /// <summary>The first text that needs it may be one that an archive is just being read for.</summary>
    private static Lazy<BitmapFont> FontFrom(ArchiveIndex? archive, string name) =>
        new(() => ScreenRenderer.LoadFrom(archive, () => new BitmapFont(name)));
}
