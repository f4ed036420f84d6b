using System.Numerics;

namespace Lockwork.Game.Paint;

/// <summary>Which point of a decal's picture lies at a point of its rectangle. The editor's preview and the paint both ask here.</summary>
/// <param name="Flip">1 mirrors it from left to right, 2 from top to bottom.</param>
/// <param name="Degrees">Turns the picture within its rectangle.</param>
public readonly record struct DecalPlacement(int Flip, float Degrees)
{
    /// <param name="u">0 at the left edge, 1 at the right one.</param>
    /// <param name="v">0 at the lower edge.</param>
    public Vector2 Map(float u, float v)
    {
        (float across, float up) = (u - 0.5f, v - 0.5f);
        if ((Flip & 1) != 0) across = -across;
        if ((Flip & 2) != 0) up = -up;
        // Every pixel of a decal comes here.
        (float sin, float cos) = Degrees == 0 ? (0, 1) : MathF.SinCos(Degrees * MathF.PI / 180);
        return new(cos * across - sin * up + 0.5f, sin * across + cos * up + 0.5f);
    }
}
