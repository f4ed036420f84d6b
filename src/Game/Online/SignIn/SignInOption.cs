namespace Lockwork.Game.Online;

/// <summary>The ways to sign in. Their words are stored, and name their pictures.</summary>
public enum SignInOption
{
    None = 0,

    /// <summary>Nobody needs to know its name or password: the game keeps them.</summary>
    Guest = 1,
    Account = 2,
    GameService = 5,
}
