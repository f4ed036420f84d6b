using Lockwork.Engine.Platform;

namespace Lockwork.Game.Online;

/// <summary>The way from the start to the map, and out again.</summary>
public sealed partial class SignIn(AppController app)
{
    /// <summary>While a chosen way to sign in is tried, nothing else is.</summary>
    private const float ForEver = 99999;

    public SessionState SessionState { get; private set; }

    /// <summary>Seconds until the platform's game services are tried.</summary>
    private float SignInDelay { get; set; } = 1;

    public void SetSessionState(SessionState state)
    {
        DevConsole.LogPlain($"Session state {(int)SessionState} becomes {(int)state}");
        SessionState = state;
    }

    /// <summary>False ends the frame's step.</summary>
    internal bool Step()
    {
        switch (SessionState)
        {
            case SessionState.Start:
                // A game without a server stays at its logo.
                if (ServerLink.Instance?.Access == null) return false;
                SetSessionState(SessionState.LoadingConfig);
                StartConfigDownload();
                return false;
            case SessionState.LoadingConfig:
                return false;
            case SessionState.ConfigLoaded:
                SetSessionState(SessionState.WaitBeforeSignIn);
                CompleteBoot();
                AppLog.RecordCheckpoint(2735);
                return true;
            case SessionState.WaitBeforeSignIn when app.CurrentScreen is not (ScreenId.FatalError or ScreenId.ErrorAndQuit):
                CountDownToSignIn();
                return true;
            default:
                return true;
        }
    }

    private void CountDownToSignIn()
    {
        SignInDelay -= Host.Clock.FrameTime;
        if (SignInDelay > 0) return;
        UiManager.Instance.CloseBanner();
        if (TryPlatformSignIn()) return;
        DevConsole.LogPlain("There are no game services to sign in with");
        SetSessionState(SessionState.SignedIn);
        app.ShowScreen(ScreenId.SignInForm);
    }

    /// <summary>Why the login was refused.</summary>
    public ScreenSubMode ScreenSubMode { get; set; }

    /// <summary>The newest version that there is; empty while nobody knows.</summary>
    public string NewestVersion { get; set; } = "";

    /// <summary>The account that waits to be confirmed.</summary>
    private string PendingAccountText { get; set; } = "";
}
