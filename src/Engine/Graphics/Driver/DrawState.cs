namespace Lockwork.Engine.Graphics.Driver;

/// <summary>How new colours meet those already there.</summary>
internal enum Blend
{
    None,

    /// <summary>Covers as much as its alpha says.</summary>
    Over,

    /// <summary>Shines on top.</summary>
    Add,
}

internal enum DepthUse
{
    None,
    Test,
    TestAndWrite,

    /// <summary>Behind all that wrote its depth, wherever it is.</summary>
    Behind,

    /// <summary>Only where something else stands before it.</summary>
    Covered,
}

/// <param name="Culls">Leaves out triangles seen from behind.</param>
internal readonly record struct DrawState(Blend Blend, DepthUse Depth, bool Culls = false);

/// <summary>What the vertices of a batch need. Software draws much faster without the rest.</summary>
/// <param name="Textures">A power of 2, or 0 for plain colours.</param>
/// <param name="Grey">Some lose their colour.</param>
/// <param name="Deep">They are seen in perspective.</param>
internal readonly record struct BatchLook(int Textures, bool Grey, bool Deep);
