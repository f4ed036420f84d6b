namespace Lockwork.Game.Foundation;

// What can be switched on a firearm.
public static partial class GameDefs
{
    /// <summary>In the order of <see cref="Words.Features"/>. 0 for the selector's further places: the button of the fire mode steps through them.</summary>
    private static readonly ElementId[] featureButtons =
    [
        ElementId.Safety, ElementId.Sights, ElementId.Suppressor, ElementId.FireMode, ElementId.Stock, ElementId.DustCover, ElementId.Bipod, ElementId.CarryHandle,
        ElementId.Compensator, ElementId.Scope, ElementId.Light, ElementId.Barrel, ElementId.Bayonet, 0, 0, 0,
        ElementId.TopCover, 0, 0, ElementId.Grip, ElementId.Laser, ElementId.Optic, ElementId.Handguard,
        ElementId.Rail, ElementId.Decocker, ElementId.Sling, ElementId.ManualCycling,
    ];

    private static FlagCaption[] features = CreateFeatures();

    /// <summary>In the order of <see cref="Words.Features"/>, which is also that of the slots of a model's description.</summary>
    public static ReadOnlySpan<FlagCaption> Features => features;

    /// <summary>The first feature with exactly this bit of the scene, or null.</summary>
    public static FlagCaption? FlagCaptionByMask(uint maskB) => Array.Find(features, feature => feature.MaskB == maskB);

    /// <summary>-1 when no feature has the name.</summary>
    public static int FeatureIndex(string name) => Array.IndexOf(Words.Features, name);

    /// <summary>The bit of a node's state that a word in capitals names; 0 when none has it.</summary>
    public static uint NodeFlagByWord(string word) => Array.Find(Words.NodeFlags, flag => flag.Word == word).Bit;

    private static FlagCaption[] CreateFeatures() => [.. featureButtons.Select((button, i) => new FlagCaption(Words.FeatureBits[i].Has, Words.FeatureBits[i].IsOn, button))];
}
