namespace Lockwork.Game.Foundation;

/// <summary>What the game and its shooting range leave each other in the plain settings.</summary>
public static class RangeKeys
{
    /// <summary>1 once the level has ended.</summary>
    public const string Ended = "unload_shooting_range";

    /// <summary>The exercises that were done, between commas.</summary>
    public const string Results = "shooting_range_achievements";
    public const string Score = "score";

    /// <summary>The touch pad's tuning, in the order in which the server numbers it.</summary>
    public static readonly string[] TouchPad = ["tp_min_velocity", "tp_accel_horiz", "tp_accel_factor", "tp_slow_delay"];
}
