namespace Lockwork.Game.App;

// From the first frame to a signed-in player.
public partial class AppController
{
    public SessionState SessionState { get; private set; }

    /// <summary>Seconds until the platform's game services are tried.</summary>
    public float SignInDelay { get; private set; } = 1;

    /// <summary>In the order of the buttons that offer them.</summary>
    public SignInOption[] SignInOptions { get; private set; } = [];

    /// <summary>Null when it couldn't be had.</summary>
    public ArchiveIndex? ConfigArchive { get; private set; }

    public void SetSessionState(SessionState state)
    {
        DevConsole.LogPlain($"Session state {(int)SessionState} becomes {(int)state}");
        SessionState = state;
    }

    /// <summary>False when the platform has no game services.</summary>
    public bool TryPlatformSignIn() => false;

    public void ResumeStoredSignIn() { }

    /// <param name="method">A name of <see cref="SignInMethods"/>; anything else lets the player choose.</param>
    /// <param name="remember">The next start uses it too.</param>
    public void ChooseSignInMethod(string method, bool remember) { }

    /// <summary>As a guest: the one of the last time, or a new one.</summary>
    public void LoginOrRegister() { }

    /// <summary>Signs out, and leaves nothing of the session.</summary>
    /// <param name="forget">Also the way to sign in that is remembered.</param>
    public void ResetSession(ScreenId next, bool forget) { }
}
