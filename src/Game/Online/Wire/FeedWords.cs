namespace Lockwork.Game.Online.Wire;

/// <summary>Keys of an entry in the list of what players have done lately.</summary>
public static class FeedWords
{
    public const string Type = "type";
    /// <summary>Types of entries; any other is a plain one.</summary>
    public const string Run = "run", Quiet = "quiet";

    /// <summary>Unix seconds.</summary>
    public const string Order = "order";
    public const string Item = "item", Count = "count", Seconds = "seconds", Status = "status", Key = "key", Picture = "picture";
    /// <summary>A status: the game did it all, and the player looked on.</summary>
    public const string Watched = "16";

    /// <summary>The activity's number.</summary>
    public const string Mode = "mode";
    /// <summary>The player's name.</summary>
    public const string Text = "text";

    // These may be missing.
    public const string Link = "link", Hints = "hints", Misses = "misses", Taps = "taps";
}
