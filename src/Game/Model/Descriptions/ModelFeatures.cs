namespace Lockwork.Game.Model;

/// <summary>What a firearm has and can do. Further bits are those of <c>GameDefs.Features</c>.</summary>
[Flags]
public enum ModelFeatures : uint
{
    None = 0,
    HasVariants = 0x10,

    // How many, where there are variants: the first of these that is set counts.
    TwoVariants = 0x100,
    ThreeVariants = 0x200,
    FourVariants = 0x400,
    FiveVariants = 0x200000,

    /// <summary>A cylinder turns from chamber to chamber; no rounds are used up.</summary>
    CyclesChambers = 0x100000,

    /// <summary>Each pull of the trigger fires a burst.</summary>
    FiresBursts = 0x20000000,
}

/// <summary>More of the same.</summary>
[Flags]
public enum ModelFeatures2 : uint
{
    None = 0,

    /// <summary>Has something that moves as long as it is held: actions that begin, go on and end it.</summary>
    HasHoldActions = 0x100,

    /// <summary>Parts that the rows give no caption have none.</summary>
    LeavesPartsUnnamed = 0x800,

    /// <summary>The player needn't try the modes of fire.</summary>
    FireModeKnown = 0x1000,

    /// <summary>Is cycled by hand from the start.</summary>
    StartsManual = 0x2000,
}
