namespace Lockwork.Server;

/// <summary>What a player begins with.</summary>
/// <param name="HasEverything">All items are open, and all views of them, and nobody greets him on his first day; else the game leads him to his first purchase.</param>
internal sealed record FreshPlayer(bool HasEverything)
{
    /// <summary>Opens all views of an item.</summary>
    public const uint AllViews = 1 << Statistic.Unlocked;

    public static readonly FreshPlayer Usual = new(HasEverything: false);

    public int Tutorial => HasEverything ? Beginning.TutorialSteps : 0;

    public string Letters => HasEverything ? PlayerLetter.Welcomed : PlayerLetter.Welcomed + PlayerLetter.Collector;
}
