namespace Lockwork.Game.Foundation;

/// <summary>Something a player can achieve once.</summary>
public enum AchievementKind
{
    /// <summary>Nothing is achieved.</summary>
    None = 44,
}
