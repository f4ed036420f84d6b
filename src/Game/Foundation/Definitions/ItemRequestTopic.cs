namespace Lockwork.Game.Foundation;

/// <summary>Which runs an item's leaderboard ranks, by their date or by who made them.</summary>
public enum ItemRequestTopic
{
    AllTime = 0,
    Month = 1,
    Week = 2,
    /// <summary>Its rows tell how long ago a run was, not its date.</summary>
    Today = 3,
    Own = 4,
    Friends = 5,
}
