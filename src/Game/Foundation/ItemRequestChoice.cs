namespace Lockwork.Game.Foundation;

/// <summary>Which of an item's drills the leaderboard ranks.</summary>
public enum ItemRequestChoice
{
}
