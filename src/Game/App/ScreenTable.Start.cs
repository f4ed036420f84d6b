/*
 * Covers the way from the logo to the loaded catalogue, including the choice of language and of
 * how to sign in. The two earliest banners replace Build with ShowLogoBanner.
 */
namespace Lockwork.Game.App;

// From the logo to the map: loading, languages, signing in.
public static partial class ScreenTable
{
    /// <summary>
    /// LoadingCatalogue shows the text it is given, and its own TextKey when that text is empty.
    /// ChooseSignIn sets Return and Escape to -1, so neither key stands for one of the three ways.
    /// </summary>
    private static ScreenRow[] StartRows =>
    [
        Window(ScreenId.None, app => app.SignIn.ShowLogo()),
        Banner(ScreenId.LoadingConfiguration) with { Build = ShowLogoBanner },
        Banner(ScreenId.LoadingContent) with { Build = ShowLogoBanner },
        Window(ScreenId.FirstRun, _ => SettingsModule.BuildLanguageChooser()),
        new(ScreenId.ChooseSignIn, (app, row, _) => app.SignIn.ShowSignInChoice(row)) { Icon = DialogIcon.Key, Return = -1, Escape = -1, Buttons = ["sign_in_guest", "sign_in_account", "sign_in_game_service"] },
        Window(ScreenId.ResumeSignIn, app => app.SignIn.ResumeUnlessWaiting()),
        Window(ScreenId.SignInForm, app => app.SignIn.ShowSignInForm()),
        Banner(ScreenId.PlatformSignInBanner),
        Banner(ScreenId.LoginBanner),
        Banner(ScreenId.CreatingGuest),
        Banner(ScreenId.LoadingCatalogue) with { TextIsArgument = true },
    ];

    private static void ShowLogoBanner(AppController app, ScreenRow row, ScreenTexts texts)
    {
        // Neither row that comes here sets BrightOver, so ShowBanner asks for an overlay each
        // time.
        app.SignIn.ShowLogo();
        ShowBanner(app, row, texts);
    }
}
