namespace Lockwork.Game.Paint;

/// <summary>How a zone changes the surface below it. Stored by number.</summary>
public enum PaintLayer
{
    /// <summary>Covers it, matt like a good coating.</summary>
    Paint = 0,
    /// <summary>Tints it: steel stays steel, walnut keeps its grain.</summary>
    Stain = 1,
    /// <summary>Is cut into it, and shines.</summary>
    Engraving = 2,
}

/// <summary>What a zone is. Zones are painted in the order of these numbers.</summary>
public enum ZoneKind
{
    None = 0,
    Colour = 1,
    Pattern = 2,
    Decal = 3,
}
