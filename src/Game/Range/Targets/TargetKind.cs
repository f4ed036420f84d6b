namespace Lockwork.Game.ShootingRange;

/// <summary>What a target does when it is told to come up, and when it is hit. Level files have the numbers.</summary>
public enum TargetKind
{
    /// <summary>Stands from the beginning, and falls when it has had all its hits.</summary>
    Standing = 0,

    /// <summary>The same, but falls at the first hit.</summary>
    StandingOnce = 1,

    Falling = 2,

    /// <summary>Stays up for its time, however often it is hit.</summary>
    Staying = 3,
    StayingOnRail = 4,

    /// <summary>Comes up with all others.</summary>
    FallingTogether = 5,

    /// <summary>Falls when it is hit, and when its time is over.</summary>
    FallingInTime = 6,

    /// <summary>Falls when it has had all its hits, and can come up again.</summary>
    Counting = 7,
    CountingOnWay = 8,
    StayingOnWay = 9,

    // From here on without clips.
    Bottle = 50,
    Can = 51,
    DiscLauncher = 52,
    StraightLauncher = 53,
    RunnerGate = 54,
    SafeRunnerGate = 55,

    /// <summary>Its runner is taken away after a while.</summary>
    TimedRunnerGate = 56,
}
