namespace Lockwork.Game.Scene;

/// <summary>How the open model is shown.</summary>
[Flags]
public enum ViewFlags : uint
{
    None = 0,

    // Each slows the scene down further.
    SlowMotion4 = 0x1,
    SlowMotion10 = 0x4,
    SlowMotion50 = 0x8,

    Xray = 0x2,
    Spins = 0x10,

    /// <summary>Taps, and the next step of a challenge, have to wait.</summary>
    Blocked = 0x200,

    /// <summary>Tapped parts become see-through.</summary>
    Inspect = 0x1000,

    /// <summary>Every part has a plain colour of its own.</summary>
    PaintPreview = 0x2000,
}
