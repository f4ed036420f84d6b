namespace Lockwork.Game.Foundation;

/// <summary>How well the runs of an item's leaderboard were made.</summary>
public enum ItemRequestChoice
{
    All = 0,
    /// <summary>No hint was used and no part was tapped that couldn't move.</summary>
    Clean = 1,
    /// <summary>Few taps were made while parts moved.</summary>
    Calm = 2,
}
