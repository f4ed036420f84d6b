/*
 * Holds the table of languages, offers those that have texts in a list, and applies the one
 * chosen. CreateLanguageList fills the list for both the settings tab and the first-run dialog,
 * and keeps the control and its rows in languageList and listed. ApplyLanguage later reads the
 * selection from these two fields, so it does nothing before a list was created. If the letters
 * are at hand it announces the new texts at once through ResetAndRebuild; otherwise it marks the
 * change as waiting.
 */
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Screens;

// The languages that the game can speak.
public sealed partial class SettingsModule
{
    private const int ChooserWidth = 300;

    /// <summary>Each is called by its own name, whatever the game speaks. Only those with a file of texts can be chosen.</summary>
    private static readonly (LanguageInfo Info, string Flag)[] languages =
    [
        (new("English", "en", false), "gb"),
        (new("Русский", "ru", false), "ru"),
        (new("Deutsch", "de", false), "de"),
        (new("Français", "fr", false), "fr"),
        (new("Español", "es", false), "es"),
        (new("Italiano", "it", false), "it"),
        (new("Português", "pt", false), "pt"),
        (new("Português do Brasil", "pt", "br", false), "br"),
        (new("Polski", "pl", false), "pl"),
        (new("Čeština", "cs", false), "cz"),
        (new("Українська", "uk", false), "ua"),
        (new("Türkçe", "tr", false), "tr"),
        (new("Ελληνικά", "el", false), "gr"),
        (new("Nederlands", "nl", false), "nl"),
        (new("Svenska", "sv", false), "se"),
        (new("Magyar", "hu", false), "hu"),
        (new("日本語", "ja", false), "jp"),
        (new("中文", "zh", false), "cn"),
        (new("한국어", "ko", false), "kr"),
    ];

    private IconTextList? languageList;
    /// <summary>
    /// Row n of languageList shows listed[n]. CreateLanguageList replaces both together; changing
    /// just one would make ApplyLanguage take the wrong language.
    /// </summary>
    private (LanguageInfo Info, string Flag)[] listed = [];

    /// <summary>The system's, if the game speaks it.</summary>
    private static string SystemLanguageCode() =>
        Array.Find(languages, row => row.Info.Code == Host.Device.Language && HasTexts(row.Info)).Info?.ToString() ?? LanguageInfo.Default;

    /// <summary>The key of the language file for a language.</summary>
    public static string ResolveLanguageCode(string language) =>
        Array.Exists(languages, row => row.Info.ToString().Equals(language, StringComparison.OrdinalIgnoreCase) && HasTexts(row.Info))
            ? language : LanguageInfo.Default;

    /// <summary>The name of the flag that stands for a language.</summary>
    public static string FlagOf(string language) =>
        Array.Find(languages, row => row.Info.ToString().Equals(language, StringComparison.OrdinalIgnoreCase)).Flag ?? languages[0].Flag;

    /// <summary>Takes the language that was chosen from the list. True: wait, its letters must be fetched first.</summary>
    public static bool ApplyLanguage()
    {
        SettingsModule settings = Instance;
        // Leaves without a change when no list was made, when no row is selected (-1), or when the
        // row lies outside listed.
        if (settings.languageList is not { Selected: >= 0 and var row } || row >= settings.listed.Length) return false;
        LanguageInfo chosen = settings.listed[row].Info;
        if (chosen.ToString().Equals(UiLanguage.GetString(), StringComparison.OrdinalIgnoreCase)) return false;
        settings.changes |= SettingsChange.Language;
        // True from SetLanguage means that the letters are still to come. Only on false are the
        // texts announced right here.
        if (!UiManager.Instance.SetLanguage(chosen.Code, chosen.SecondCode, rebuild: false, flags: 1))
        {
            ResetAndRebuild(false);
            return false;
        }
        // Set on top of Language, so both flags stand while the letters are on their way.
        settings.changes |= SettingsChange.LanguageWaits;
        return true;
    }

    /// <summary>The language has changed.</summary>
    public static void ResetAndRebuild(bool rebuild)
    {
        // The cached density captions were translated when they were built; dropping them makes
        // the next use build them in the new language.
        densityChoices = null;
        AppController.Instance?.HandleMessage(MessageId.TextsChanged, MessageSubId.None, null, 0, null);
        if (rebuild) UiManager.CurrentModule?.RebuildScreens(reset: true);
    }

    /// <summary>The first dialog of all: which language the game speaks.</summary>
    public static void BuildLanguageChooser()
    {
        // When the frame isn't opened there is nothing to fill or close; otherwise
        // CloseDialogFrame must end it.
        if (!Gui.OpenDialogFrame(0, -1, "first_run_title", ["continue"], ControlFlags.FinishesDialog, LayerId.LanguageChooser, ChooserWidth)) return;
        const int picture = 85, rowHeight = 25, mostHeight = 260;
        // Centres the lower of picture and list against the other. Five languages give a height of
        // 131 and spare 23, so the picture moves down by 23; two give 56 and -14, so the list
        // moves down by 14. From eleven languages on the height stays at 260.
        int height = Math.Min(languages.Count(language => HasTexts(language.Info)) * rowHeight + 6, mostHeight), spare = (height - picture) / 2;
        Gui.CreateSprite(ElementId.Automatic, 0, Math.Max(0, spare), AppController.Instance!.IconGridAtlas, (int)DialogIcon.Guide, layer: LayerId.LanguageChooser);
        Instance.CreateLanguageList((90, Math.Max(0, -spare), 240, height), LayerId.LanguageChooser);
        Gui.CloseDialogFrame(green: 0);
    }

    internal void CreateLanguageList(in Engine.Graphics.Rect rect, LayerId layer)
    {
        SpriteAtlas flags = SpriteAtlas.Open(GridPage.Flags, lazy: false);
        // Names and flags are both drawn from this filtered array, which keeps them in the same
        // order as the rows.
        listed = [.. languages.Where(language => HasTexts(language.Info))];
        UiControl control = Gui.CreateIconTextList(ElementId.Automatic, rect, [.. listed.Select(language => language.Info.DisplayName)],
            [.. listed.Select(language => new AtlasSpriteIndex(flags, flags.FindSprite(language.Flag)))], ControlFlags.ListRows | ControlFlags.Large, layer);
        languageList = (IconTextList)control.Widget!;
        languageList.DrawBackground = false;
        // Preselects the current language. If it isn't among the rows, FindIndex gives -1.
        languageList.Select(Array.FindIndex(listed, language => language.Info.ToString().Equals(UiLanguage.GetString(), StringComparison.OrdinalIgnoreCase)));
    }

    private static bool HasTexts(LanguageInfo language)
    {
        // The resource name is in lower case, whatever the case of the language's code.
        string name = AssetNames.LanguagePrefix + language.ToString().ToLowerInvariant();
        // Texts may be built in or come with the language archive. Comparing with true makes a
        // missing controller or archive count as no texts.
        return Host.Resources.Has(name) || AppController.Instance?.LanguageArchive?.Has(name, AssetKind.Text) == true;
    }
}
