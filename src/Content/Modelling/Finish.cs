namespace Lockwork.Content.Modelling;

/// <summary>What a surface is made of and how it was worked; <see cref="Paintwork"/> knows how each looks.</summary>
public enum Finish
{
    SatinSteel,
    DarkSteel,
    PolishedSteel,
    BlackSteel,
    SpringSteel,
    White,
    Walnut,
    Brass,
    Copper,
    Primer,
    Flash,
    Highlight,
}
