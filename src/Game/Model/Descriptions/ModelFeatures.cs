namespace Lockwork.Game.Model;

/// <summary>What a firearm has and can do. Further bits are those of <c>GameDefs.Features</c>.</summary>
[Flags]
public enum ModelFeatures : uint
{
    None = 0,

    /// <summary>Can be reloaded while rounds are left.</summary>
    TopsUp = 0x4,
    HasVariants = 0x10,

    /// <summary>Has an automatic mode.</summary>
    HasFireMode = 0x80,

    // How many, where there are variants: the first of these that is set counts.
    TwoVariants = 0x100,
    ThreeVariants = 0x200,
    FourVariants = 0x400,
    FiveVariants = 0x200000,

    /// <summary>No cycle follows a shot; it is part of the shot itself.</summary>
    NoCycle = 0x800,

    /// <summary>Fires as long as the trigger is held, and never reloads.</summary>
    RepeatsShots = 0x1000,

    /// <summary>A cylinder turns from chamber to chamber; no rounds are used up.</summary>
    CyclesChambers = 0x100000,

    /// <summary>Has a mode in which each pull of the trigger fires a burst.</summary>
    FiresBursts = 0x20000000,
}

/// <summary>More of the same.</summary>
[Flags]
public enum ModelFeatures2 : uint
{
    None = 0,
    CylinderTurnsBack = 0x1,

    /// <summary>Rules without a key follow only what has none either.</summary>
    StrictRuleKeys = 0x2,
    FiresOnlyCocked = 0x4,

    /// <summary>Rounds come out by hand only while it is cycled by hand.</summary>
    UnloadsOnlyManually = 0x8,

    /// <summary>Has no other mode: it is cocked before the shot, and the trigger stays held.</summary>
    AlwaysAutomatic = 0x10,

    // Buttons that it doesn't have.
    NoManualButton = 0x20,
    NoSpinButton = 0x40,
    NoCockButton = 0x200,

    /// <summary>Has something that moves as long as it is held: actions that begin, go on and end it.</summary>
    HasHoldActions = 0x100,

    /// <summary>Parts that the rows give no caption have none.</summary>
    LeavesPartsUnnamed = 0x800,

    /// <summary>The player needn't try the modes of fire.</summary>
    FireModeKnown = 0x1000,

    /// <summary>Is cycled by hand from the start.</summary>
    StartsManual = 0x2000,

    /// <summary>Is operated with all keys, whatever its actions.</summary>
    HasAllKeys = 0x8000,
}
