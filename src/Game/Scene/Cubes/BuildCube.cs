using System.Numerics;

namespace Lockwork.Game.Scene;

/// <summary>One block, one unit wide, on a grid of whole numbers.</summary>
public sealed class BuildCube : Component
{
    private const float OnFace = 0.001f;

    public (int X, int Y, int Z) Cell { get; private set; }

    /// <summary>Of the construction, in which it was placed.</summary>
    public int Step { get; private set; }

    public void Init((int X, int Y, int Z) cell, int step)
    {
        (Cell, Step) = (cell, step);
        Transform.Position = new(cell.X, cell.Y, cell.Z);
    }

    /// <summary>The side that a point lies on; none where it lies on no side.</summary>
    public (int X, int Y, int Z) FaceNormal(Vector3 point)
    {
        Vector3 way = 2 * (point - Transform.Position);
        if (IsSide(way.X)) return (MathF.Sign(way.X), 0, 0);
        if (IsSide(way.Y)) return (0, MathF.Sign(way.Y), 0);
        return IsSide(way.Z) ? (0, 0, MathF.Sign(way.Z)) : default;

        static bool IsSide(float way) => MathF.Abs(MathF.Abs(way) - 1) < OnFace;
    }
}
