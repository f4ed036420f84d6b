namespace Lockwork.Game.ShootingRange;

/// <summary>How far an exercise is with its targets.</summary>
public enum SetState
{
    Waiting = 0,

    /// <summary>The next target comes when its time has come, or when the weapon is loaded again.</summary>
    Between = 1,

    Going = 2,
    Up = 3,

    /// <summary>A target has had its last hit.</summary>
    Fallen = 4,

    /// <summary>It goes on at once, or only the clock runs.</summary>
    GoesOn = 10,

    /// <summary>The bonus is being counted into the score, a point at a time.</summary>
    CountingBonus = 11,
}
