/*
 * Ties the buttons of the sign-in, terms and quit dialogs to what they do, and holds the handlers
 * for choices that need more than a fixed list of steps. A row made with Always runs the same
 * steps whichever button was pressed, so its handler reads the button itself if it matters, as
 * SignInChosen does. The other rows list steps for each button number. Handlers move the session
 * on through SetSessionState and the screens through app.
 */
using static Lockwork.Game.Screens.DialogRow;
using static Lockwork.Game.Screens.Way;

namespace Lockwork.Game.Online;

// From the first notice to the map, and out of the game again.
public sealed partial class SignIn
{
    /// <summary>
    /// The order of steps in a row counts. Back takes the dialog away before the next one is
    /// pushed, so button 1 of Terms puts TermsOfData in its place and not on top of it. Declining
    /// either page leads to TermsDeclined, whose button 1 opens Terms again; only button 1 of
    /// TermsOfData sends TermsAccepted.
    /// </summary>
    internal DialogRow[] Dialogs =>
    [
        Always(ScreenId.FirstRun, Do(LanguageChosen)),
        Always(ScreenId.ChooseSignIn, Do(SignInChosen)),
        Always(ScreenId.LoginRefused, Do(RefusalRead)),
        Always(ScreenId.StoredLoginFailed, Do(ShowSignInChoiceAnew)),
        Always(ScreenId.PlatformMissing, Way.Show(ScreenId.ChooseSignIn)),
        Always(ScreenId.PlatformUnavailable, Way.Show(ScreenId.ChooseSignIn)),
        Always(ScreenId.PlatformSignIn, Do(app => PlatformServices.Instance?.OnSignInDialogResult(app.pressedButton))),
        Always(ScreenId.SessionEnded, SignOut(ScreenId.ChooseSignIn)),
        Always(ScreenId.SignedInElsewhere, SignOut(ScreenId.ChooseSignIn)),
        new(ScreenId.ConfirmSignOut, (0, [Way.Back, Count(UsageStatId.SignedOut), Do(_ => Util.FlushStats()), SignOut(ScreenId.ChooseSignIn)])),
        new(ScreenId.ConfirmQuit, (0, [Quit, Way.Back])),
        new(ScreenId.RestartNeeded, (0, [Quit, Way.Back])),
        new(ScreenId.OfflineExplained, (1, [Way.Back, Quit])),
        new(ScreenId.OfflineWithoutLogin, (1, [Way.Back, Quit])),
        new(ScreenId.ItemCountdown, (1, [Way.Back, Quit])),
        new(ScreenId.ScreenDensityHint, (0, [Way.Back, Way.Push(ScreenId.Settings)])),
        new(ScreenId.Terms, (0, [Way.Back, Way.Push(ScreenId.TermsDeclined)]), (1, [Way.Back, Way.Push(ScreenId.TermsOfData)])),
        new(ScreenId.TermsOfData, (0, [Way.Back, Way.Push(ScreenId.TermsDeclined)]), (1, [Way.Back, Ask(ServerRequestKind.TermsAccepted)])),
        new(ScreenId.TermsDeclined,
            (0, [Way.Back, Count(UsageStatId.TermsDeclined), Do(_ => Util.FlushStats()), SignOut(ScreenId.ChooseSignIn)]),
            (1, [Way.Back, Way.Push(ScreenId.Terms)])),
        Always(ScreenId.AccountCreated, Way.Back, SignOut(ScreenId.SignInForm)),
    ];

    /// <summary>
    /// Gives a step for a row, not an immediate sign-out: next is kept until the step runs.
    /// </summary>
    internal Way SignOut(ScreenId next) => Way.Do(() => ResetSession(next, forget: true));

    private void LanguageChosen()
    {
        AppLog.RecordCheckpoint(13483);
        // Only the first run moves the state on. Opened from the sign-in choice by LanguageCode,
        // the same screen leaves the state alone.
        if (SessionState == SessionState.FirstRunNotice) SetSessionState(SessionState.ChooseSignIn);
        SignInMethods.FirstRunDone = true;
        // The letters of some languages have to be fetched: the end of that goes on.
        if (SettingsModule.ApplyLanguage()) app.ShowScreen(ScreenId.ResumeSignIn);
        else ResumeStoredSignIn();
        AppLog.RecordCheckpoint(13495);
    }

    private void SignInChosen()
    {
        switch (app.pressedButton)
        {
            case AppController.LanguageCode: app.ShowScreen(ScreenId.FirstRun); break;
            case AppController.LeaveCode: app.PushScreen(ScreenId.ConfirmQuit); break;
            // The two codes are tested above, as this case checks only the upper bound. With three
            // options, buttons 0 to 2 pick one by its index, and 3 does nothing unless it is one
            // of the codes.
            case var button when button < SignInOptions.Length:
                ChooseSignInMethod(SignInMethods.NameOf(SignInOptions[button]), remember: true);
                break;
        }
    }

    /// <summary>Why the server refused a login, or a model that needs a newer game.</summary>
    private void RefusalRead()
    {
        if (app.SignIn.ScreenSubMode is ScreenSubMode.Locked or ScreenSubMode.Closed)
        {
            Util.QuitApp();
            return;
        }
        // Somebody who is signed in was refused a model, not a login, and keeps the session.
        // Anyone else gets the form again, without the stored password.
        if (SessionState == SessionState.SignedIn) app.Back();
        else ShowSignInFormAgain();
    }

    /// <summary>With nothing behind it.</summary>
    private void ShowSignInChoiceAnew()
    {
        app.ClearHistory();
        SetSessionState(SessionState.ChooseSignIn);
        app.ShowScreen(ScreenId.ChooseSignIn, force: true);
    }
}
