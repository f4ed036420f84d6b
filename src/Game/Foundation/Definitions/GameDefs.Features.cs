namespace Lockwork.Game.Foundation;

// What can be switched on a firearm.
public static partial class GameDefs
{
    private static FlagCaption[] features = CreateFeatures();

    /// <summary>In the order of <see cref="Words.Features"/>, which is also that of the slots of a model's description.</summary>
    public static ReadOnlySpan<FlagCaption> Features => features;

    /// <summary>The first feature with exactly this bit of the scene, or null.</summary>
    public static FlagCaption? FlagCaptionByMask(uint maskB) => Array.Find(features, feature => feature.MaskB == maskB);

    /// <summary>-1 when no feature has the name.</summary>
    public static int FeatureIndex(string name) => Array.IndexOf(Words.Features, name);

    /// <summary>The bit of a node's state that a word in capitals names; 0 when none has it.</summary>
    public static uint NodeFlagByWord(string word) => Array.Find(Words.NodeFlags, flag => flag.Word == word).Bit;

    private static FlagCaption[] CreateFeatures() =>
    [
        new(0x8, 0x100000, ElementId.Safety),
        new(0x20, 0x200000, ElementId.Sights),
        new(0x40, 0x20000, ElementId.Suppressor),
        new(0x80, 0x80000, ElementId.FireMode),
        new(0x4000, 0x400000, ElementId.Stock),
        new(0x20000, 0x400, ElementId.DustCover),
        new(0x10000, 0x1000000, ElementId.Bipod),
        new(0x8000, 0x800000, ElementId.CarryHandle),
        new(0x400000, 0x10000, ElementId.Compensator),
        new(0x1000000, 0x2000000, ElementId.Scope),
        new(0x4000000, 0x4000000, ElementId.Light),
        new(0x8000000, 0x8000000, ElementId.Barrel),
        new(0x10000000, 0x10000000, ElementId.Bayonet),
        // The selector's further places have no buttons: the button of the fire mode steps through them.
        new(0x20000000, 0x20000000, 0),
        new(0, 0, 0),
        new(0, 0, 0),
        new(0x40000000, 0x40000000, ElementId.TopCover),
        new(0, 0, 0),
        new(0, 0, 0),
        new(0x80000000, 0x80000000, ElementId.Grip),
        new(0x2000000, 0x80, ElementId.Laser),
        new(0x40000, 0x40, ElementId.Optic),
        new(0x1, 0x20, ElementId.Handguard),
        new(0x800000, 0x200, ElementId.Rail),
        new(0x80000, 0x800, ElementId.Decocker),
        new(0x2000, 0x100, ElementId.Sling),
        new(0x2, 0x8, ElementId.ManualCycling),
    ];
}
