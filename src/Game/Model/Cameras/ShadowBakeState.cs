namespace Lockwork.Game.Model;

/// <summary>How far the shadow on the floor has come.</summary>
public enum ShadowBakeState
{
    Off = 0,
    Requested = 1,

    /// <summary>The player was told that it takes a moment.</summary>
    Baking = 2,

    Ready = 3,
}
