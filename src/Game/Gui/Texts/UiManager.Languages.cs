using Lockwork.Engine.Platform;

namespace Lockwork.Game.Gui;

// The texts of the current language, by their keys. A text may name others: @@ok stands for what the key "ok" says.
public sealed partial class UiManager
{
    private const string ReferenceMarker = "@@";

    /// <summary>Begins a text that is no key. No keyboard types it.</summary>
    private const char FinishedMark = '\u0001';

    /// <summary>In one text, those of the named texts included. More of them can only be a circle.</summary>
    private const int MostReferences = 50;

    // Endings of keys whose texts win over the plain ones: for mouse and keys, and for screens with less room.
    private const string DesktopVariant = ".desktop", SmallVariant = ".small", MediumVariant = ".medium";
    private const int MediumFrom = 500, LargeFrom = 1200;

    private Dictionary<string, string> strings = [];

    /// <summary>False for downloaded texts.</summary>
    private bool stringsShipped = true;

    public string LanguageCode
    {
        get;
        private set
        {
            field = value;
            activeFonts = UsesAlternateFonts(value) ? alternateFonts : fonts;
        }
    } = "";

    /// <summary>To return to once its letters are there.</summary>
    public string PreviousLanguage { get; private set; } = "";

    /// <summary>Of the texts that ship with the game; downloaded ones count when they are newer.</summary>
    public int LanguageVersion { get; private set; }

    /// <summary>Looks for a shorter text on small screens first.</summary>
    public bool UseWidthVariants { get; set; } = true;

    private void LoadLanguage()
    {
        LanguageCode = SettingsModule.UiLanguage.GetString();
        if (UsesAlternateFonts(LanguageCode) && AlternateFontArchive == null)
        {
            PreviousLanguage = LanguageCode;
            LanguageCode = LanguageInfo.Default;
            SettingsModule.UiLanguage.SetFromText(LanguageCode, store: true);
        }
        if (Host.Resources.Text(AssetNames.LanguageVersion) is { } version) LanguageVersion = Util.ParseInt(version);
        if (Host.Resources.Text(FileOf(LanguageCode)) is { } file) ParseLanguageFile(file);
        else SetLanguage(LanguageInfo.Default, rebuild: false);
    }

    /// <summary>True when the language's letters must be downloaded first.</summary>
    public bool SetLanguage(string code, string secondCode = "", bool rebuild = true, uint flags = 0)
    {
        if (UsesAlternateFonts(code) && AlternateFontArchive == null) return SendUiRequest(code, secondCode, rebuild, flags);
        string language = LanguageInfo.Key(code, secondCode).ToLowerInvariant();
        if (language == SettingsModule.UiLanguage.GetString()) return false;
        string name = FileOf(language);
        if (LoadLanguageAsset(name, out bool shipped) is not { } file)
        {
            DevConsole.Log("There is no language file " + name);
            return false;
        }
        ParseLanguageFile(file);
        stringsShipped = shipped;
        LanguageCode = language;
        SettingsModule.UiLanguage.SetFromText(language, store: true);
        if (rebuild) CurrentModule?.RebuildScreens(reset: true);
        return false;
    }

    /// <inheritdoc cref="SetLanguage"/>
    public bool RestorePreviousLanguage()
    {
        bool waits = PreviousLanguage.Length > 0 && SetLanguage(PreviousLanguage, rebuild: false);
        PreviousLanguage = "";
        return waits;
    }

    /// <summary>
    /// Makes a text that is translated and filled in already fit for the place of a key, in dialogs, pop-ups, menus and controls:
    /// it is shown as it is. The text of a dialog is marked up; names in it go through <see cref="EscapeRichText"/> before.
    /// </summary>
    public static string Finished(string text) => text.Length == 0 ? "" : FinishedMark + text;

    /// <summary>A key without a text becomes a caption itself.</summary>
    public string Translate(string key, bool forceCaption = false)
    {
        if (key is [FinishedMark, ..]) return key[1..];
        if (UseWidthVariants && ScreenRenderer.ScreenWidth < LargeFrom
            && Find(key + (ScreenRenderer.ScreenWidth < MediumFrom ? SmallVariant : MediumVariant)) is { } shorter) return shorter;
        string text = LookupString(key, forceCaption, out bool found);
        if (!found && text != key) AppLog.LogError($"No text for {key}");
        return WithReferences(text);
    }

    public string LookupString(string? key, bool forceCaption, out bool found)
    {
        AppLog.RecordCheckpoint(970);
        found = false;
        if (key == null)
        {
            AppLog.LogError("A text without a key");
            return "?";
        }
        if (key.Length == 0) return "";
        string? text = Find(key);
        found = text != null;
        AppLog.RecordCheckpoint(996);
        return text ?? Util.Titleize(key, forceCaption)!;
    }

    /// <summary>Whether the key's text came with the game: then its links may run console commands.</summary>
    public bool IsShippedText(string key) => stringsShipped && Find(key) != null;

    /// <summary>From here on these are the texts.</summary>
    public void ParseLanguageFile(string file)
    {
        strings = LanguageFile.Read(file);
        textBlockCache.Clear();
    }

    private static string FileOf(string language) => AssetNames.LanguagePrefix + SettingsModule.ResolveLanguageCode(language);

    /// <summary>A downloaded file, where it is newer than the one that ships.</summary>
    private string? LoadLanguageAsset(string name, out bool shipped)
    {
        string? newer = AppController.Instance is { LanguageArchive: { } archive } controller && LanguageVersion < controller.LanguageVersion
            ? archive.LoadTextAsset(name) : null;
        shipped = newer == null;
        return newer ?? Host.Resources.Text(name);
    }

    private string? Find(string key) => strings.GetValueOrDefault(key + DesktopVariant) ?? strings.GetValueOrDefault(key);

    private string WithReferences(string text)
    {
        for (int i = 0; i < MostReferences; i++)
        {
            int marker = text.IndexOf(ReferenceMarker, StringComparison.Ordinal);
            if (marker < 0) break;
            int start = marker + ReferenceMarker.Length, length = text.AsSpan(start).IndexOfAny(" \t\n<");
            int end = length < 0 ? text.Length : start + length;
            string name = text[start..end];
            text = text[..marker] + (Find(name) ?? Find(ReferenceMarker + name) ?? name) + text[end..];
        }
        return text;
    }
}
