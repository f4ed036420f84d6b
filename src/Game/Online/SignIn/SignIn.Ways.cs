using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Online;

// The ways to sign in, and the form for an account.
public sealed partial class SignIn
{
    private const int Confirm = 0, NewAccount = 1;

    /// <summary>In the order of the buttons that offer them.</summary>
    private SignInOption[] SignInOptions { get; set; } = [];

    /// <summary>What the player typed last as the account's name.</summary>
    public string SignInName { get; set; } = "";

    /// <summary>From the form to sign in, the way back leads to the choice.</summary>
    private bool SignInBack { get; set; }

    /// <summary>As at the last start; the first one shows the languages before anything else.</summary>
    internal void DecideHowToSignIn()
    {
        if (SignInMethods.FirstRunDone) ResumeStoredSignIn();
        else
        {
            SetSessionState(SessionState.FirstRunNotice);
            app.ShowScreen(ScreenId.FirstRun);
        }
    }

    private void LanguageChosen()
    {
        AppLog.RecordCheckpoint(13483);
        if (SessionState == SessionState.FirstRunNotice) SetSessionState(SessionState.ChooseSignIn);
        SignInMethods.FirstRunDone = true;
        // The letters of some languages have to be fetched: the end of that goes on.
        if (SettingsModule.ApplyLanguage()) app.ShowScreen(ScreenId.ResumeSignIn);
        else ResumeStoredSignIn();
        AppLog.RecordCheckpoint(13495);
    }

    /// <summary>After another language was chosen: signs in, unless its letters are still on their way.</summary>
    private void ResumeUnlessWaiting()
    {
        if (!UiManager.Instance.IsUiRequestPending) ResumeStoredSignIn();
    }

    private void ResumeStoredSignIn()
    {
        AppLog.LogInfo("Signing in as the last time");
        ChooseSignInMethod(SignInMethods.Stored, remember: false);
    }

    private void ShowSignInChoice(ScreenRow row)
    {
        UiManager.Instance.Dialog.TitlePainter = LanguageLabelPainter.Paint;
        OfferWays(row, [SignInOption.Guest, SignInOption.Account, SignInOption.GameService]);
    }

    /// <summary>A button with a picture for each way to sign in; one that is none has no picture.</summary>
    internal void OfferWays(ScreenRow row, SignInOption[] options)
    {
        SignInOptions = options;
        string size = GamePictures.LargePictures ? SignInSprites.LargeSuffix : "";
        string[] pictures = [.. options.Select(option => option == SignInOption.None ? "" : SignInMethods.NameOf(option) + size)];
        UiManager.Instance.ShowNamedImageDialog(row.Return, row.Escape, row.TitleKey, row.TextKey, app.IconGridAtlas, GridPage.DialogIcons.Cells[(int)row.Icon!],
            row.Buttons, app.Pictures.SignInAtlas, pictures, Color.White, red: row.Red, touchMargin: 4, extraHeight: GamePictures.LargePictures ? 6 : 2);
    }

    private void SignInChosen()
    {
        switch (app.PressedButton)
        {
            case AppController.LanguageCode: app.ShowScreen(ScreenId.FirstRun); break;
            case AppController.LeaveCode: app.PushScreen(ScreenId.ConfirmQuit); break;
            case var button when button < SignInOptions.Length:
                ChooseSignInMethod(SignInMethods.NameOf(SignInOptions[button]), remember: true);
                break;
        }
    }

    /// <summary>With nothing behind it.</summary>
    private void ShowSignInChoiceAnew()
    {
        app.ClearHistory();
        SetSessionState(SessionState.ChooseSignIn);
        app.ShowScreen(ScreenId.ChooseSignIn, force: true);
    }

    /// <param name="method">A name of <see cref="SignInMethods"/>; anything else lets the player choose.</param>
    /// <param name="remember">The next start uses it too.</param>
    private void ChooseSignInMethod(string method, bool remember)
    {
        if (remember) SignInMethods.Stored = method;
        switch (method)
        {
            case SignInMethods.Guest:
                StopCountdown();
                LoginOrRegister();
                break;
            case SignInMethods.Account:
                // The form counts as signing in under way, and leads back to the choice.
                SignInDelay = ForEver;
                if (!app.IsScreenInHistory(ScreenId.ChooseSignIn)) app.CurrentScreen = ScreenId.ChooseSignIn;
                app.PushScreen(ScreenId.SignInForm);
                break;
            case SignInMethods.GameService:
                StopCountdown();
                SignInWithGameService();
                break;
            default:
                SetSessionState(SessionState.ChooseSignIn);
                app.ShowScreen(ScreenId.ChooseSignIn, force: true);
                break;
        }
    }

    /// <summary>As the guest of the last time, or as a new one.</summary>
    public void LoginOrRegister()
    {
        if (!LoginWithStoredCredentials()) RequestGuest();
    }

    private void ShowSignInForm()
    {
        SignInBack = ScreenRenderer.IsHandheld || app.PeekScreen() == ScreenId.ChooseSignIn;
        UiManager.Instance.ShowSignInDialog(0, ScreenRenderer.IsHandheld ? 2 : -1, "sign_in_form_title",
            ["sign_in", "new_account", SignInBack ? "cancel" : "quit"]);
    }

    internal int SignInEntered(int button, TwoStringArg typed)
    {
        SignInName = typed.First;
        switch (button)
        {
            case Confirm:
                app.PopScreen();
                // Also when the player came here by signing out, or with a new account.
                SignInMethods.Stored = SignInMethods.Account;
                LoginWithAccount(typed.First, typed.Second);
                return 0;
            case NewAccount:
                app.PushScreen(ScreenId.AccountForm);
                return 1;
            default:
                // The next start offers all ways again.
                if (app.PeekScreen() == ScreenId.ChooseSignIn) SignInMethods.Stored = "";
                app.Back();
                return 0;
        }
    }

    /// <summary>After a refused login: the form with the name in it, and behind it the other ways to sign in.</summary>
    private void ShowSignInFormAgain()
    {
        UiManager.Instance.ForgetStoredPassword();
        while (app.History.Count > 0) app.PopScreen();
        app.CurrentScreen = ScreenId.ChooseSignIn;
        app.PushScreen(ScreenId.SignInForm);
    }

    /// <summary>Why the server refused a login, or a model that needs a newer game.</summary>
    private void RefusalRead()
    {
        if (ScreenSubMode is ScreenSubMode.Locked or ScreenSubMode.Closed)
        {
            Util.QuitApp();
            return;
        }
        if (SessionState == SessionState.SignedIn) app.Back();
        else ShowSignInFormAgain();
    }

    /// <summary>False when the platform has no game services.</summary>
    private bool TryPlatformSignIn()
    {
        DevConsole.LogPlain("Looking for game services");
        if (PlatformServices.Instance is not { } platform) return false;
        app.Server.OpenLocalStores(platform.Code, PlatformServices.PlayerId);
        if (platform.IsSignedIn())
        {
            LoginWithPlatformAccount();
            return true;
        }
        DevConsole.LogPlain("The game services want the player to sign in");
        SetSessionState(SessionState.PlatformSignIn);
        app.PushScreen(ScreenId.PlatformSignIn);
        return true;
    }

    private void StopCountdown()
    {
        SignInDelay = ForEver;
        SetSessionState(SessionState.WaitBeforeSignIn);
    }

    /// <summary>Without game services the player hears so, and the next start doesn't try them again.</summary>
    private void SignInWithGameService()
    {
        app.ShowScreen(ScreenId.PlatformSignInBanner);
        SocialPlatformServices.SignIn(success =>
        {
            if (success && TryPlatformSignIn()) return;
            SignInMethods.Stored = "";
            UiManager.Instance.CloseBanner();
            app.ShowScreen(ScreenId.PlatformMissing);
        });
    }
}
