namespace Lockwork.Game.ShootingRange;

/// <summary>Where a visit to the range is.</summary>
public enum RangeState
{
    Menu = 0,
    Running = 1,

    /// <summary>An exercise is about to begin, or has ended a moment ago.</summary>
    Changing = 10,
}
