namespace Lockwork.Server;

/// <summary>What a player begins with.</summary>
internal static class FreshPlayer
{
    /// <summary>The map's home.</summary>
    public const int CurrentItem = 6;

    /// <summary>All items are open, and all views of them, until the game leads new players to their first purchase.</summary>
    public static readonly bool HasEverything = true;

    /// <summary>Behind the last step.</summary>
    public const int TutorialEnd = 16;

    public static readonly int Tutorial = HasEverything ? TutorialEnd : 0;
    public static readonly string Letters = HasEverything ? PlayerLetter.Welcomed : PlayerLetter.Welcomed + PlayerLetter.Collector;

    /// <summary>The statistic that opens all views of an item.</summary>
    public const uint AllViews = 1 << 14;
}
