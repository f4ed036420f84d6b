namespace Lockwork.Game.App;

// From the logo to the map: loading, languages, signing in.
public static partial class ScreenTable
{
    private static ScreenRow[] StartRows =>
    [
        Window(ScreenId.None, app => app.ShowLogo()),
        new(ScreenId.LoadingConfiguration, ShowLogoBanner),
        new(ScreenId.LoadingContent, ShowLogoBanner),
        Window(ScreenId.FirstRun, _ => SettingsModule.BuildLanguageChooser()),
        new(ScreenId.ChooseSignIn, (app, row, _) => app.ShowSignInChoice(row)) { Icon = DialogIcon.Key, Return = -1, Escape = -1 },
        Window(ScreenId.ResumeSignIn, app => app.ResumeUnlessWaiting()),
        Window(ScreenId.SignInForm, app => app.ShowSignInForm()),
        Banner(ScreenId.PlatformSignInBanner),
        Banner(ScreenId.LoginBanner),
        Banner(ScreenId.CreatingGuest),
        new(ScreenId.LoadingCatalogue, (_, row, texts) => Gui.ShowBanner(texts.First.Length > 0 ? texts.First : row.TextKey)),
    ];

    private static void ShowLogoBanner(AppController app, ScreenRow row, ScreenTexts texts)
    {
        app.ShowLogo();
        ShowBanner(app, row, texts);
    }
}
