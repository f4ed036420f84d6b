using Lockwork.Engine.Graphics;

namespace Lockwork.Game.App;

/// <summary>A flag at the end of a dialog's title, which leads to the languages.</summary>
internal static class LanguageLabelPainter
{
    private const int Inset = 34, Height = 22;

    /// <summary>Languages whose flag has another name than they.</summary>
    private static readonly Dictionary<string, string> flags = new() { ["en"] = "gb", ["uk"] = "ua" };

    public static void Paint(Rect title, LayerId layer)
    {
        UiManager gui = UiManager.Instance;
        string language = gui.LanguageCode.Split('-', '_')[0];
        gui.CreateSpriteByName(ElementId.SignInLanguage, title.Right - Inset, title.Y + (title.Height - Height) / 2, SettingsModule.FlagAtlas,
            flags.GetValueOrDefault(language, language), flags: ControlFlags.Highlightable, layer: layer);
    }
}
