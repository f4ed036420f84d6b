namespace Lockwork.Game.Screens;

/// <summary>Why the server refused a login.</summary>
public enum ScreenSubMode
{
    None = 0,
    AccountUnconfirmed = 1,
    WrongPassword = 2,
    VersionTooOld = 3,
    Refused4 = 4,
    Refused5 = 5,
    Refused6 = 6,
    Failed = 7,
    Locked = 8,
    Closed = 9,
}
