namespace Lockwork.Game.Online;

// The ways to sign in. What the server answers then is read elsewhere.
public sealed partial class SignIn
{
    /// <summary>In the order of the buttons that offer them.</summary>
    public SignInOption[] SignInOptions { get; private set; } = [];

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

    private void ResumeStoredSignIn()
    {
        AppLog.LogInfo("Signing in as the last time");
        ChooseSignInMethod(SignInMethods.Stored, remember: false);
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
