namespace Lockwork.Game.Scene;

/// <summary>How what feeds the rounds moves after a shot.</summary>
public enum ActionCycleKind
{
    /// <summary>Full when no rounds are left.</summary>
    ByState = 0,

    /// <summary>All the way, as for a new magazine.</summary>
    Full = 1,

    /// <summary>On by one round.</summary>
    Partial = 2,
}
