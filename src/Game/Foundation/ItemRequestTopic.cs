namespace Lockwork.Game.Foundation;

/// <summary>What an item's leaderboard ranks.</summary>
public enum ItemRequestTopic
{
}
