namespace Lockwork.Game.App;

/// <summary>How far the player has come from the first picture to being signed in.</summary>
public enum SessionState
{
    Start = 0,
    LoadingConfig = 2,
    ConfigLoaded = 3,

    /// <summary>Also while a chosen way to sign in is tried: then the wait has no end.</summary>
    WaitBeforeSignIn = 4,
    SignedIn = 5,

    /// <summary>The platform's game services want the player to sign in first.</summary>
    PlatformSignIn = 6,
    AccountLogin = 7,
    PlatformLogin = 8,
    ChooseSignIn = 9,
    FirstRunNotice = 10,
    SignedOut = 11,
}
