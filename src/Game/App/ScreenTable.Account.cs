/*
 * Describes the dialogs and windows around an account as rows, which the initializer of rows
 * gathers from AccountRows into one dictionary keyed by ScreenId. A refused login takes one step
 * more: its row calls ShowRefusal, which picks a second row from refusals by
 * app.SignIn.ScreenSubMode and hands a copy of it to ShowDialog. Those second rows share
 * ScreenId.LoginRefused, so they need a dictionary of their own, as ToDictionary throws on a
 * repeated key. The sub mode has to be set before LoginRefused is shown.
 */
namespace Lockwork.Game.App;

// Signing in and out, accounts, and the terms.
public static partial class ScreenTable
{
    /// <summary>
    /// Return, Escape, Green and Red are positions in Buttons, counted from zero. In TermsDeclined,
    /// 1 is terms_read_again for Return and Green, and Red 0 is sign_out, so reordering the buttons
    /// means changing these numbers too. Values are functions, so app.Profile.AccountName is read
    /// when one is called, not when the table is built. PlatformSignIn builds nothing while
    /// PlatformServices.Instance is null.
    /// </summary>
    private static ScreenRow[] AccountRows =>
    [
        new(ScreenId.LoginRefused, (app, _, texts) => ShowRefusal(app, texts)) { Words = ScreenWords.Title },
        Dialog(ScreenId.SignInNeeded),
        Dialog(ScreenId.SessionEnded, DialogIcon.Warning) with { Buttons = ["continue"], Red = 0 },
        Dialog(ScreenId.SignedInElsewhere, DialogIcon.Warning) with { Buttons = ["continue"], Red = 0 },
        Dialog(ScreenId.StoredLoginFailed, DialogIcon.Warning),
        Window(ScreenId.PlatformSignIn, _ => PlatformServices.Instance?.BuildSignInScreen()),
        WithoutPlatform(ScreenId.PlatformMissing),
        WithoutPlatform(ScreenId.PlatformUnavailable) with { TitleOf = ScreenId.PlatformMissing },

        Window(ScreenId.AccountForm, app => app.Account.BuildAccountForm()),
        Dialog(ScreenId.AccountFormIncomplete, DialogIcon.Warning),
        Dialog(ScreenId.PasswordsDiffer, DialogIcon.Warning) with { TitleOf = ScreenId.AccountFormIncomplete },
        Dialog(ScreenId.AccountCreated, DialogIcon.Account) with { Values = app => [app.Account.AccountFieldB] },
        Dialog(ScreenId.AccountRefused, DialogIcon.Warning) with { Values = app => [app.LastAnswerText] },

        Window(ScreenId.LinkAccount, _ => MainDialogs.ShowLoginForm()),
        Notice(ScreenId.LinkFormIncomplete, DialogIcon.Warning),
        Notice(ScreenId.AccountLinked, DialogIcon.Success),
        Window(ScreenId.AccountChoice, _ => MainDialogs.ShowThreeChoiceNotice()),
        Window(ScreenId.ConfirmLeaveAccount, _ => MainDialogs.ShowAccountNotice()),
        Dialog(ScreenId.AccountUnconfirmed, DialogIcon.Account) with { Buttons = ["ok", "check_again"], Return = 1, Green = 1, Values = app => [app.Profile.AccountName] },

        Warning(ScreenId.ConfirmSignOut, DialogIcon.Exit, "sign_out"),
        Warning(ScreenId.RestartNeeded, DialogIcon.Warning, "quit"),
        Question(ScreenId.ScreenDensityHint, DialogIcon.Gear, "open_settings"),
        Notice(ScreenId.UpdateAvailable, DialogIcon.Update) with { Values = app => [app.NewestVersion] },
        Window(ScreenId.Terms, _ => MainDialogs.ShowTextPage("terms_title", "terms_text", "terms_footer")),
        Window(ScreenId.TermsAgain, _ => MainDialogs.ShowTextPage("terms_title", "terms_text", "terms_again_footer")),
        Dialog(ScreenId.TermsDeclined, DialogIcon.Warning) with { Buttons = ["sign_out", "terms_read_again"], Return = 1, Green = 1, Red = 0 },
    ];

    /// <summary>The refused login, by what the server said: each reason has a text of its own under one title.</summary>
    private static readonly Dictionary<ScreenSubMode, ScreenRow> refusals = new()
    {
        [ScreenSubMode.AccountUnconfirmed] = Refusal(app => [app.PendingAccountText]) with { Red = 0 },
        [ScreenSubMode.SeePage] = Refusal() with { Buttons = ["ok", "open_page"], Return = 1, Red = 1 },
        [ScreenSubMode.VersionTooOld] = Refusal(app => [AppControllerBase.AppVersion, app.NewestVersion]) with { Buttons = ["update_game"], Green = 0 },
        [ScreenSubMode.Refused4] = Refusal(),
        [ScreenSubMode.TooManyTries] = Refusal(),
        [ScreenSubMode.WrongNameOrPassword] = Refusal() with { Icon = DialogIcon.Account },
        [ScreenSubMode.Failed] = Refusal(app => [app.SignIn.LoginErrorCode, app.SignIn.LoginErrorText]) with { Green = 0 },
        [ScreenSubMode.Explained] = Refusal(app => [app.SignIn.LoginErrorText]),
        [ScreenSubMode.Locked] = Refusal() with { Buttons = ["quit"], Red = 0 },
        [ScreenSubMode.Closed] = Refusal(app => [app.SignIn.LoginErrorText]) with { Buttons = ["quit"], Red = 0 },
    };

    /// <summary>
    /// The refusal rows are not in All, which lists the main dictionary alone, so code that goes
    /// through all rows has to visit both.
    /// </summary>
    public static IReadOnlyDictionary<ScreenSubMode, ScreenRow> Refusals => refusals;

    /// <summary>
    /// Starts each reason with the warning icon, which an entry may replace through with, as
    /// WrongNameOrPassword does. Without values the row's Values stay null.
    /// </summary>
    private static ScreenRow Refusal(Func<AppController, object?[]>? values = null) =>
        Dialog(ScreenId.LoginRefused, DialogIcon.Warning) with { Values = values };

    /// <summary>
    /// The row that the table holds for LoginRefused is not passed in, so the icon, buttons and
    /// values of a refusal are changed in refusals.
    /// </summary>
    private static void ShowRefusal(AppController app, ScreenTexts texts)
    {
        // TooManyTries, for instance, gives the text ending "TooManyTries", so renaming a member
        // of the enum changes the ending too. A sub mode without an entry shows no dialog.
        if (refusals.TryGetValue(app.SignIn.ScreenSubMode, out ScreenRow? row)) ShowDialog(app, row with { TextEnding = app.SignIn.ScreenSubMode.ToString() }, texts);
    }

    /// <summary>No game services are to be had; Return and Escape lead back.</summary>
    private static ScreenRow WithoutPlatform(ScreenId screen) => new(screen, static (app, row, texts) =>
        Gui.ShowNamedSpriteDialog(row.Return, row.Escape, row.TitleKey, row.TextFor(app, texts), app.Pictures.SignInAtlas, SignInSprites.Unavailable, row.Buttons));
}
