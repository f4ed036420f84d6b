namespace Lockwork.Game.Foundation;

/// <summary>Pictures of the ways to sign in, which are called like the ways themselves, and of rewards.</summary>
public static class SignInSprites
{
    public const string Guest = "guest";
    public const string Account = "account";
    public const string GameService = "game_service";

    /// <summary>Behind a way's name, and behind a reward's kind, for the picture of 80 x 80.</summary>
    public const string LargeSuffix = "_large";

    /// <summary>Beside the name of a player who has no account.</summary>
    public const string GuestMark = "guest_mark";

    /// <summary>80 x 80: a way to sign in that isn't there.</summary>
    public const string Unavailable = "unavailable";

    // Kinds of rewards.
    public const string Points = "points";
    public const string Tokens = "tokens";
    public const string Firearm = "firearm";
}
