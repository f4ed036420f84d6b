namespace Lockwork.Game.Scene;

/// <summary>States of the open firearm that have no button of their own.</summary>
[Flags]
public enum OptionFlags : uint
{
    None = 0,
    CylinderSpins = 0x2,

    /// <summary>The hammer is cocked, and the cylinder has turned.</summary>
    Cocked = 0x4,

    /// <summary>Parts that can move are outlined by their edges alone.</summary>
    PartLabels = 0x8,
    RoundTakenOut = 0x10,
}
