namespace Lockwork.Content.Modelling;

/// <summary>What a surface is made of and how it was worked; <see cref="Paintwork"/> knows how each looks.</summary>
public enum Finish
{
    SatinSteel,

    /// <summary>Milled hollows that are rarely seen; they get less room in the picture.</summary>
    Inside,

    DarkSteel,
    Knurled,
    PolishedSteel,
    BlackSteel,
    SpringSteel,
    White,
    Walnut,
    Checkered,
    Brass,
    Copper,
    Primer,
    Flash,
    Highlight,
}
