namespace Lockwork.Game.ShootingRange;

/// <summary>What a target was told, or what it does.</summary>
public enum TargetState
{
    Idle = 0,
    Hit = 1,
    ComeUp = 2,

    /// <summary>It is up, and counts its hits.</summary>
    Counting = 3,
}
