using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Online;

/// <summary>A flag at the end of a dialog's title, which leads to the languages.</summary>
internal static class LanguageLabelPainter
{
    private const int Inset = 34, Height = 22;

    public static void Paint(Rect title, LayerId layer)
    {
        UiManager gui = UiManager.Instance;
        gui.CreateSpriteByName(ElementId.SignInLanguage, title.Right - Inset, title.Y + (title.Height - Height) / 2, SettingsModule.FlagAtlas,
            SettingsModule.FlagOf(gui.LanguageCode), flags: ControlFlags.Highlightable, layer: layer);
    }
}
