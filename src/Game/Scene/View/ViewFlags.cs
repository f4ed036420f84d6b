namespace Lockwork.Game.Scene;

/// <summary>How the open model is shown, and what taps do to it.</summary>
[Flags]
public enum ViewFlags : uint
{
    None = 0,

    // Each slows the scene down further.
    SlowMotion4 = 0x1,
    SlowMotion10 = 0x4,
    SlowMotion50 = 0x8,
    SlowMotion = SlowMotion4 | SlowMotion10 | SlowMotion50,

    Xray = 0x2,
    Spins = 0x10,

    /// <summary>Parts that can move now are outlined.</summary>
    ShowsRemovable = 0x20,

    /// <summary>What answers a tap is marked, and taps work it even while the player looks inside.</summary>
    GroupView = 0x40,

    /// <summary>Whenever a part has arrived, the next one is pointed out.</summary>
    GuidesOn = 0x80,

    /// <summary>Nodes that have one show their other form, cut open.</summary>
    Cutaway = 0x100,

    /// <summary>Taps, and the next step of a challenge, have to wait.</summary>
    Blocked = 0x200,

    /// <summary>A shot was fired, and the next one needs the action to be cycled by hand.</summary>
    MustCycle = 0x400,

    /// <summary>The firearm is being cocked; the shot follows.</summary>
    Cocking = 0x800,

    /// <summary>Tapped parts become see-through.</summary>
    Inspect = 0x1000,

    /// <summary>Every part has a plain colour of its own.</summary>
    PaintPreview = 0x2000,
}
