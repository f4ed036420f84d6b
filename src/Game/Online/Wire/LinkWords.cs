namespace Lockwork.Game.Online.Wire;

/// <summary>Where links inside the game lead: a word, and for some what they mean, behind a colon.</summary>
public static class LinkWords
{
    public const char Separator = ':';

    /// <summary>The long texts of the item's page.</summary>
    public const string Panels = "panels";

    /// <summary>An item's page, by the item's key.</summary>
    public const string Open = "open";

    /// <summary>The best runs with the selected item.</summary>
    public const string Leaderboard = "leaderboard";

    /// <summary>The best runs of today, of one of these kinds.</summary>
    public const string Best = "best", BestOfAll = "all", BestClean = "clean", BestCalm = "calm";
}
