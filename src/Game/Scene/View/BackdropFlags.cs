namespace Lockwork.Game.Scene;

/// <summary>How the model stands before the picture of a live camera.</summary>
[Flags]
public enum BackdropFlags : uint
{
    None = 0,

    /// <summary>Hardly any buttons: the picture counts.</summary>
    Bare = 0x1,

    // The model lies on one of its sides.
    TurnedLeft = 0x2,
    TurnedRight = 0x4,

    /// <summary>The player looks over the firearm, and a tap anywhere fires.</summary>
    Aims = 0x8,
    NoShadow = 0x10,
    AimsBare = Bare | Aims,
}
