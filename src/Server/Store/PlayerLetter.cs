namespace Lockwork.Server;

/// <summary>Letters of a player that switch what the game does.</summary>
internal static class PlayerLetter
{
    /// <summary>The account was made by the server and has no name of its own.</summary>
    public const string Guest = "G";

    /// <summary>Has read the first notice.</summary>
    public const string Welcomed = "0";

    /// <summary>What is not owned has a price, and can only be tried.</summary>
    public const string Collector = "a";

    /// <summary>Signs in with a name and a password of his own, and needn't confirm them.</summary>
    public const string Account = "Ss";

    /// <summary>Sees what is hidden.</summary>
    public const string Tester = "T";
}
