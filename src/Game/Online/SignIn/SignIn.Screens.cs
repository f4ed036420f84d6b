/*
 * Describes the screens from the logo to the map as tables: how each is built, what its buttons
 * lead to and who takes the server's answers. A refused login has a second table, Refusals, from
 * which ShowRefusal picks a row by ScreenSubMode; RefuseLogin and RefuseOffline set that value and
 * the error texts before they show the screen. A pressed button is then looked up in Dialogs under
 * the same ScreenId. Requests that the steps or handlers send come back through Answers.
 */
using static Lockwork.Game.Screens.AnswerRow;
using static Lockwork.Game.Screens.DialogRow;
using static Lockwork.Game.Screens.ScreenRow;
using static Lockwork.Game.Screens.Way;

namespace Lockwork.Game.Online;

// The windows from the logo to the map, what their buttons do, and what the server answers.
public sealed partial class SignIn
{
    /// <summary>
    /// The position of a text in Buttons is the number that Dialogs uses, so whoever reorders one
    /// has to change the other. Return, Escape, Green and Red are such numbers too: in
    /// TermsDeclined button 0 signs out and is red, while Return picks 1, to read the terms again.
    /// Values are functions, so NewestVersion is read when the dialog is built and not when the
    /// table is made.
    /// </summary>
    internal ScreenRow[] Screens =>
    [
        Window(ScreenId.None, ShowLogo),
        Banner(ScreenId.LoadingConfiguration, over: ShowLogo),
        Banner(ScreenId.LoadingContent, over: ShowLogo),
        Window(ScreenId.FirstRun, SettingsModule.BuildLanguageChooser),
        Dialog(ScreenId.ChooseSignIn, ShowSignInChoice) with { Icon = DialogIcon.Key, Return = -1, Escape = -1, Buttons = ["sign_in_guest", "sign_in_account", "sign_in_game_service"] },
        Window(ScreenId.ResumeSignIn, ResumeUnlessWaiting),
        Window(ScreenId.SignInForm, ShowSignInForm),
        Window(ScreenId.PlatformSignIn, () => PlatformServices.Instance?.BuildSignInScreen()),
        Banner(ScreenId.PlatformSignInBanner),
        Banner(ScreenId.LoginBanner),
        Banner(ScreenId.CreatingGuest),
        new(ScreenId.LoadingCatalogue, (_, row, texts) => ShowCatalogueComing(row, texts.First)) { Words = ScreenWords.Text },

        new(ScreenId.LoginRefused, (_, _, texts) => ShowRefusal(texts)) { Words = ScreenWords.Title },
        Dialog(ScreenId.SignInNeeded),
        Dialog(ScreenId.SessionEnded, DialogIcon.Warning) with { Buttons = ["continue"], Red = 0 },
        Dialog(ScreenId.SignedInElsewhere, DialogIcon.Warning) with { Buttons = ["continue"], Red = 0 },
        Dialog(ScreenId.StoredLoginFailed, DialogIcon.Warning),
        WithoutPlatform(ScreenId.PlatformMissing),
        WithoutPlatform(ScreenId.PlatformUnavailable) with { TitleOf = ScreenId.PlatformMissing },

        Warning(ScreenId.ConfirmSignOut, DialogIcon.Exit, "sign_out"),
        Dialog(ScreenId.ConfirmQuit, DialogIcon.Exit) with { Buttons = ["quit", "cancel"], Escape = 1, Green = 1, Red = 0 },
        Warning(ScreenId.RestartNeeded, DialogIcon.Warning, "quit"),
        Window(ScreenId.Terms, () => ShowTextPage("terms_title", "terms_text", "terms_footer")),
        Window(ScreenId.TermsOfData, () => ShowTextPage("topic_privacy", "privacy_text", "terms_of_data_footer")),
        Dialog(ScreenId.TermsDeclined, DialogIcon.Warning) with { Buttons = ["sign_out", "terms_read_again"], Return = 1, Green = 1, Red = 0 },
        Notice(ScreenId.UpdateAvailable, DialogIcon.Update) with { Values = () => [NewestVersion] },
        Question(ScreenId.ScreenDensityHint, DialogIcon.Gear, "open_settings"),
    ];

    /// <summary>The refused login, by what the server said: each reason has a text of its own under one title.</summary>
    internal Dictionary<ScreenSubMode, ScreenRow> Refusals => field ??= new()
    {
        [ScreenSubMode.AccountUnconfirmed] = Refusal(() => [PendingAccountText]) with { Red = 0 },
        [ScreenSubMode.SeePage] = Refusal(),
        [ScreenSubMode.VersionTooOld] = Refusal(() => [AppControllerBase.AppVersion, NewestVersion]) with { Green = 0 },
        [ScreenSubMode.Refused4] = Refusal(),
        [ScreenSubMode.TooManyTries] = Refusal(),
        [ScreenSubMode.WrongNameOrPassword] = Refusal() with { Icon = DialogIcon.Account },
        [ScreenSubMode.Failed] = Refusal(() => [LoginErrorCode, LoginErrorText]) with { Green = 0 },
        [ScreenSubMode.Explained] = Refusal(() => [LoginErrorText]),
        [ScreenSubMode.Locked] = Refusal() with { Buttons = ["quit"], Red = 0 },
        [ScreenSubMode.Closed] = Refusal(() => [LoginErrorText]) with { Buttons = ["quit"], Red = 0 },
    };

    /// <summary>
    /// Takes a function because Refusals is made once and then kept, while the error code and texts
    /// change with each refusal: they have to be read when the dialog is built. Null is for a text
    /// without values.
    /// </summary>
    private static ScreenRow Refusal(Func<object?[]>? values = null) => Dialog(ScreenId.LoginRefused, DialogIcon.Warning) with { Values = values };

    /// <param name="title">Empty when it lies here already; on a slow line it takes minutes.</param>
    private static void ShowCatalogueComing(ScreenRow row, string title)
    {
        UiManager gui = UiManager.Instance;
        // No title means there is no progress to show, so a plain banner with the row's own text
        // is enough.
        if (title.Length == 0)
        {
            gui.ShowBanner(row.TextKey);
            return;
        }
        // A banner from the login or from an earlier call may still be up; it makes room for the
        // popup.
        gui.CloseBanner();
        gui.ShowProgressPopup(title, "");
    }

    private void ShowRefusal(ScreenTexts texts)
    {
        // The name of the sub-mode becomes the ending of the text's key, so renaming a member of
        // the enum changes which text is looked up. The copy made by "with" leaves the kept row as
        // it is. ScreenSubMode.None has no row, and then nothing is built; a new reason needs an
        // entry in Refusals and a text.
        if (Refusals.TryGetValue(ScreenSubMode, out ScreenRow? row)) row.Build(app, row with { TextEnding = ScreenSubMode.ToString() }, texts);
    }

    /// <summary>No game services are to be had; Return and Escape lead back.</summary>
    internal static ScreenRow WithoutPlatform(ScreenId screen) => new(screen, static (app, row, texts) =>
        UiManager.Instance.ShowNamedSpriteDialog(row.Return, row.Escape, row.TitleKey, row.TextFor(texts), app.Pictures.SignInAtlas, SignInSprites.Unavailable, row.Buttons));

    /// <summary>
    /// Where a row signs out, it counts the event and flushes the statistics first, while the
    /// session still stands; SignOut comes last because it resets that. PlatformSignIn hands the
    /// button on to the platform's services and does nothing when there are none. The two screens
    /// about a missing platform go back to the sign-in choice whichever button was pressed.
    /// </summary>
    internal DialogRow[] Dialogs =>
    [
        Always(ScreenId.FirstRun, Do(LanguageChosen)),
        Always(ScreenId.ChooseSignIn, Do(SignInChosen)),
        Always(ScreenId.LoginRefused, Do(RefusalRead)),
        Always(ScreenId.StoredLoginFailed, Do(ShowSignInChoiceAnew)),
        Always(ScreenId.PlatformMissing, Way.Show(ScreenId.ChooseSignIn)),
        Always(ScreenId.PlatformUnavailable, Way.Show(ScreenId.ChooseSignIn)),
        Always(ScreenId.PlatformSignIn, Do(app => PlatformServices.Instance?.OnSignInDialogResult(app.PressedButton))),
        Always(ScreenId.SessionEnded, SignOut(ScreenId.ChooseSignIn)),
        Always(ScreenId.SignedInElsewhere, SignOut(ScreenId.ChooseSignIn)),
        new(ScreenId.ConfirmSignOut, (0, [Way.Back, Count(UsageStatId.SignedOut), Do(_ => Util.FlushStats()), SignOut(ScreenId.ChooseSignIn)])),
        new(ScreenId.ConfirmQuit, (0, [Quit, Way.Back])),
        new(ScreenId.RestartNeeded, (0, [Quit, Way.Back])),
        new(ScreenId.ScreenDensityHint, (0, [Way.Back, Way.Push(ScreenId.Settings)])),
        new(ScreenId.Terms, (0, [Way.Back, Way.Push(ScreenId.TermsDeclined)]), (1, [Way.Back, Way.Push(ScreenId.TermsOfData)])),
        new(ScreenId.TermsOfData, (0, [Way.Back, Way.Push(ScreenId.TermsDeclined)]), (1, [Way.Back, Ask(ServerRequestKind.TermsAccepted)])),
        new(ScreenId.TermsDeclined,
            (0, [Way.Back, Count(UsageStatId.TermsDeclined), Do(_ => Util.FlushStats()), SignOut(ScreenId.ChooseSignIn)]),
            (1, [Way.Back, Way.Push(ScreenId.Terms)])),
    ];

    /// <summary>
    /// The lambda matters: without it, merely reading the table would reset the session. Each
    /// sign-out made here passes forget: true, and only the screen that follows differs.
    /// </summary>
    internal Way SignOut(ScreenId next) => Way.Do(() => ResetSession(next, forget: true));

    /// <summary>
    /// A new guest passes through two of these rows. The answer to NewGuest brings a name and a
    /// hash, which are stored and sent at once as a StoredLogin, and the answer to that begins the
    /// session. ApplyLoginResponse looks at the request's kind because a refused stored login may
    /// be tried again without a word, while the others show the reason.
    /// </summary>
    internal AnswerRow[] Answers =>
    [
        On(ServerRequestKind.AccountLogin, ApplyLoginResponse),
        On(ServerRequestKind.GameServicesLogin, ApplyLoginResponse),
        On(ServerRequestKind.StoredLogin, ApplyLoginResponse),
        On(ServerRequestKind.NewGuest, ApplyAccountResponse),
    ];
}
