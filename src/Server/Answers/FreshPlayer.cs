namespace Lockwork.Server;

/// <summary>What a player begins with.</summary>
/// <param name="HasEverything">All items are open, and all views of them; else the game leads him to his first purchase.</param>
internal sealed record FreshPlayer(bool HasEverything)
{
    /// <summary>The map's home.</summary>
    public const int CurrentItem = 6;

    /// <summary>Behind the last step.</summary>
    public const int TutorialEnd = 16;

    /// <summary>The statistic that opens all views of an item.</summary>
    public const uint AllViews = 1 << 14;

    public static readonly FreshPlayer Usual = new(HasEverything: false);

    public int Tutorial => HasEverything ? TutorialEnd : 0;

    public string Letters => HasEverything ? PlayerLetter.Welcomed : PlayerLetter.Welcomed + PlayerLetter.Collector;
}
