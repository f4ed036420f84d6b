namespace Lockwork.Game.Online;

/// <summary>Why the server refused a login.</summary>
public enum ScreenSubMode
{
    None = 0,
    /// <summary>The account waits to be confirmed.</summary>
    AccountUnconfirmed = 1,
    /// <summary>A page of the server says more.</summary>
    SeePage = 2,
    VersionTooOld = 3,
    Refused4 = 4,
    TooManyTries = 5,
    WrongNameOrPassword = 6,
    Failed = 7,
    Locked = 8,
    Closed = 9,
    /// <summary>The server says itself why.</summary>
    Explained = 10,
}
