using System.Numerics;

namespace Lockwork.Content.Modelling;

/// <summary>Tells how much open sky a spot of a part sees, for the soft darkness in grooves and hollows.</summary>
public sealed class Shade(Mesh mesh)
{
    /// <summary>Walls further away than this, in centimetres, throw no shade.</summary>
    private const float Reach = 1f;

    private readonly RayTree walls = new([.. Enumerable.Range(0, mesh.Triangles).Select(t => (mesh.Corners[t * 3].Position, mesh.Corners[t * 3 + 1].Position, mesh.Corners[t * 3 + 2].Position))]);

    /// <summary>The share of the sky over a spot that is free, from 0 to 1.</summary>
    public float Openness(Vector3 point, Vector3 normal, int rays)
    {
        Vector3 side = Vector3.Normalize(Vector3.Cross(normal, MathF.Abs(normal.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX));
        Vector3 up = Vector3.Cross(normal, side);
        float free = 0;
        for (int i = 0; i < rays; i++)
        {
            // Evenly spread over the half sphere, more of them straight up.
            float radius = MathF.Sqrt((i + 0.5f) / rays), angle = i * 2.399963f;
            Vector3 way = side * (radius * MathF.Cos(angle)) + up * (radius * MathF.Sin(angle)) + normal * MathF.Sqrt(1 - radius * radius);
            free += walls.Free(point + normal * 0.01f, way, Reach) / Reach;
        }
        return free / rays;
    }
}
