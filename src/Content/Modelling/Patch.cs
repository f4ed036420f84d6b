using System.Numerics;

namespace Lockwork.Content.Modelling;

/// <summary>A patch of a mesh laid flat, and where it lies in the picture.</summary>
public sealed class Patch
{
    public readonly Mesh Mesh;
    public readonly int[] Triangles;

    /// <summary>The patch's corners on paper, three for each triangle, from its lower left.</summary>
    public readonly Vector2[] Flat;

    public readonly Vector2 Size;

    /// <summary>Lower left in the picture, in pixels.</summary>
    public Vector2 Corner;

    public Patch(Mesh mesh, Plane2D plane, int[] triangles)
    {
        (Mesh, Triangles) = (mesh, triangles);
        Flat = Place(mesh, plane, triangles);
        Size = Flat.Aggregate(Vector2.Max);
    }

    private static Vector2[] Place(Mesh mesh, Plane2D plane, int[] triangles)
    {
        Vector2[] flat = [.. triangles.SelectMany(t => new[] { t * 3, t * 3 + 1, t * 3 + 2 }).Select(c => plane.Flatten(mesh.Corners[c].Position))];
        Vector2 longest = Vector2.UnitX;
        for (int i = 0; i < flat.Length; i++)
        {
            Vector2 side = flat[i % 3 == 2 ? i - 2 : i + 1] - flat[i];
            if (side.LengthSquared() > longest.LengthSquared()) longest = side;
        }

        // As it is, or turned along its longest side, whichever takes less room. Lying patches stack better than standing ones.
        Vector2[] upright = Turn(Vector2.UnitX), turned = Turn(Vector2.Normalize(longest));
        flat = Room(turned) < Room(upright) * 0.95f ? turned : upright;
        Vector2 size = flat.Aggregate(Vector2.Max);
        float scale = mesh.Surfaces[triangles[0]].Finish == Finish.Inside ? 0.5f : 1;
        return [.. flat.Select(p => scale * (size.Y > size.X ? new Vector2(p.Y, size.X - p.X) : p))];

        Vector2[] Turn(Vector2 right)
        {
            Vector2[] all = [.. flat.Select(p => new Vector2(Vector2.Dot(p, right), right.X * p.Y - right.Y * p.X))];
            Vector2 low = all.Aggregate(Vector2.Min);
            return [.. all.Select(p => p - low)];
        }

        static float Room(Vector2[] flat) => flat.Aggregate(Vector2.Max) is var size ? size.X * size.Y : 0;
    }
}
