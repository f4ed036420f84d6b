namespace Lockwork.Game.ShootingRange;

/// <summary>In which order an exercise has its targets come up. Level files have the numbers.</summary>
public enum SetKind
{
    /// <summary>They come up by themselves, or stand from the beginning.</summary>
    None = 0,

    OneByOne = 3,
    AllAtOnce = 5,
    GroupsOfFive = 6,

    /// <summary>The next one when the last has had all its hits.</summary>
    UntilUsedUp = 7,

    SlowlyOneByOne = 8,
    Single = 9,
    Pair = 10,
    Runners = 11,
    RareRunners = 12,
}
