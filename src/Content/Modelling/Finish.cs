namespace Lockwork.Content.Modelling;

/// <summary>What a surface is made of and how it was worked; <see cref="Paintwork"/> knows how each looks.</summary>
public enum Finish
{
    SatinSteel,

    /// <summary>Milled hollows that are rarely seen; they get less room in the picture.</summary>
    Inside,

    DarkSteel,

    /// <summary>Barrels that stand still: brushed, a little blue.</summary>
    BluedSteel,

    /// <summary>Blued steel that shots have heated: straw and purple, which fade towards the muzzle, once every <see cref="Paintwork.HeatLength"/>.</summary>
    HeatedSteel,

    Knurled,
    PolishedSteel,
    BlackSteel,

    /// <summary>The floor of grooves, vents and slots, which stays dark under paint.</summary>
    Groove,

    SpringSteel,
    White,

    /// <summary>Where a part was cut open to show what works inside.</summary>
    CutFace,

    Rubber,
    Glass,
    Leather,

    /// <summary>Of stocks and forends: its grain runs along the barrel.</summary>
    LongWalnut,

    LongCheckered,
    Walnut,
    Checkered,

    /// <summary>The hull of a shotgun's round.</summary>
    RedPaper,

    Brass,
    Copper,
    Primer,
    Flash,
    Highlight,

    /// <summary>One looks through it.</summary>
    ClearGlass,
}
