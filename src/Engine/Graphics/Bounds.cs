using System.Numerics;

namespace Lockwork.Engine.Graphics;

/// <summary>A box along the axes, by its centre and half its size.</summary>
public record struct Bounds(Vector3 Centre, Vector3 Extents)
{
    public readonly Vector3 Min => Centre - Extents;
    public readonly Vector3 Max => Centre + Extents;
    public readonly Vector3 Size => Extents * 2;

    public static Bounds FromMinMax(Vector3 min, Vector3 max) => new((min + max) / 2, (max - min) / 2);

    /// <summary>The box along the axes that holds this one after the matrix moved it.</summary>
    public readonly Bounds Transform(in Matrix4x4 m) => new(
        Vector3.Transform(Centre, m),
        Vector3.Abs(new Vector3(m.M11, m.M12, m.M13)) * Extents.X
        + Vector3.Abs(new Vector3(m.M21, m.M22, m.M23)) * Extents.Y
        + Vector3.Abs(new Vector3(m.M31, m.M32, m.M33)) * Extents.Z);
}
