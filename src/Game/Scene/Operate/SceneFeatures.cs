namespace Lockwork.Game.Scene;

/// <summary>What is switched on at the open firearm. Further bits are those of <c>GameDefs.Features</c>.</summary>
[Flags]
public enum SceneFeatures : uint
{
    None = 0,

    /// <summary>The camera follows the parts, as it is set.</summary>
    CameraFollow = 0x2,

    ManualCycling = 0x8,
    Optic = 0x40,
    DustCover = 0x400,
    Compensator = 0x10000,
    Suppressor = 0x20000,

    /// <summary>Another variant was chosen, and its parts aren't posed yet.</summary>
    VariantChanged = 0x40000,
    Automatic = 0x80000,
    Safety = 0x100000,
    Stock = 0x400000,
    Barrel = 0x8000000,
    Burst = 0x20000000,

    /// <summary>The trigger keeps firing.</summary>
    FiresOn = Automatic | Burst,
    TopCover = 0x40000000,
}
