namespace Lockwork.Game.Foundation;

/// <summary>A use of the program that is counted for the statistics.</summary>
public enum UsageStatId
{
}
