namespace Lockwork.Game.Screens;

/// <summary>Which language the game speaks.</summary>
internal sealed class LanguagePage : SettingsPage
{
    public override void Build(int width, int height) => SettingsModule.Instance.CreateLanguageList((Left, 0, width - Left, height), Layer);

    /// <summary>The module notes the change itself.</summary>
    public override SettingsChange Apply()
    {
        SettingsModule.ApplyLanguage();
        return SettingsChange.None;
    }
}
