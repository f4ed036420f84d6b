using System.Numerics;

namespace Lockwork.Content.Modelling;

/// <summary>
/// Splits triangles where a neighbour's corner lies in the middle of their side. Such a corner leaves no gap on paper,
/// but on the screen single pixels would flicker along that side.
/// </summary>
public static class Stitching
{
    private const float OnSide = 1.2e-4f;

    public static Mesh Apply(Mesh mesh)
    {
        var sides = new HashSet<(Vector3, Vector3)>();
        for (int i = 0; i < mesh.Corners.Count; i++) sides.Add((At(i), At(Next(i))));
        Vector3[] loose = [.. Enumerable.Range(0, mesh.Corners.Count).Where(i => !sides.Contains((At(Next(i)), At(i))))
            .SelectMany(i => new[] { At(i), At(Next(i)) }).Distinct()];

        var result = new Mesh();
        result.Lines.AddRange(mesh.Lines);
        for (int t = 0; t < mesh.Triangles; t++)
            Add(mesh.Corners[t * 3], mesh.Corners[t * 3 + 1], mesh.Corners[t * 3 + 2], mesh.Surfaces[t], unsplit: 3);
        return result;

        Vector3 At(int corner) => mesh.Corners[corner].Position;
        static int Next(int corner) => corner % 3 == 2 ? corner - 2 : corner + 1;

        // Looks at the side from a to b, then at the other two.
        void Add(MeshCorner a, MeshCorner b, MeshCorner c, Surface surface, int unsplit)
        {
            if (unsplit == 0)
            {
                result.Add(a, b, c, surface.Finish, surface.Worn);
                return;
            }
            if (!sides.Contains((b.Position, a.Position)) && FindBetween(loose, a.Position, b.Position) is Vector3 point)
            {
                float share = Vector3.Distance(a.Position, point) / Vector3.Distance(a.Position, b.Position);
                var middle = new MeshCorner(point, Vector3.Normalize(Vector3.Lerp(a.Normal, b.Normal, share)));
                Add(a, middle, c, surface, unsplit);
                Add(middle, b, c, surface, unsplit);
                return;
            }
            Add(b, c, a, surface, unsplit - 1);
        }
    }

    /// <summary>One of the points that lies on the line from a to b, if any.</summary>
    private static Vector3? FindBetween(Vector3[] points, Vector3 a, Vector3 b)
    {
        float length = Vector3.Distance(a, b);
        Vector3 way = (b - a) / length;
        foreach (Vector3 point in points)
        {
            float along = Vector3.Dot(point - a, way);
            if (along > OnSide && along < length - OnSide && Vector3.Distance(a + way * along, point) < OnSide) return point;
        }
        return null;
    }
}
