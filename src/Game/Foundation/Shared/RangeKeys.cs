namespace Lockwork.Game.Foundation;

/// <summary>What the game and its shooting range leave each other in the plain settings.</summary>
public static class RangeKeys
{
    /// <summary>1 once the level has ended.</summary>
    public const string Ended = "unload_shooting_range";

    /// <summary>The exercises that were done, between commas.</summary>
    public const string Results = "shooting_range_achievements";
    public const string Score = "score";

    /// <summary>The game's language.</summary>
    public const string Language = "lang";

    /// <summary>The game's version. Without it the volumes don't count.</summary>
    public const string Version = "shooting_version";

    /// <summary>0 to 1.</summary>
    public const string Music = "shooting_music", Sound = "shooting_sound";

    /// <summary>How much a finger turns the view, and how much while aiming.</summary>
    public const string Sensitivity = "mouseSens _shooting_range", AimedSensitivity = "mouseSens2 _shooting_range";

    /// <summary>The touch pad's tuning, in the order in which the server numbers it.</summary>
    public static readonly string[] TouchPad = ["tp_min_velocity", "tp_accel_horiz", "tp_accel_factor", "tp_slow_delay"];
}
