using System.Numerics;

namespace Lockwork.Content.Modelling;

/// <summary>Tells how much open sky a spot of a part sees, for the soft darkness in grooves and hollows.</summary>
public sealed class Shade
{
    /// <summary>Walls further away than this, in centimetres, throw no shade.</summary>
    private const float Reach = 1f;
    private const int LeafSize = 4;

    private readonly record struct Box(Vector3 Min, Vector3 Max, int First, int Count, int Right);

    private readonly Vector3[] corners;
    private readonly List<Box> boxes = [];

    public Shade(Mesh mesh)
    {
        int[] order = [.. Enumerable.Range(0, mesh.Triangles)];
        Vector3[] middles = [.. order.Select(t => (Corner(t, 0) + Corner(t, 1) + Corner(t, 2)) / 3)];
        Build(0, order.Length);
        corners = [.. order.SelectMany(t => new[] { Corner(t, 0), Corner(t, 1), Corner(t, 2) })];

        Vector3 Corner(int triangle, int i) => mesh.Corners[triangle * 3 + i].Position;

        void Build(int first, int count)
        {
            Vector3 min = new(float.MaxValue), max = new(float.MinValue);
            foreach (int t in order.AsSpan(first, count))
                for (int i = 0; i < 3; i++)
                {
                    min = Vector3.Min(min, Corner(t, i));
                    max = Vector3.Max(max, Corner(t, i));
                }
            int index = boxes.Count;
            boxes.Add(new Box(min, max, first, count, -1));
            if (count <= LeafSize) return;
            Vector3 size = max - min;
            int axis = size.X > size.Y && size.X > size.Z ? 0 : size.Y > size.Z ? 1 : 2;
            Array.Sort(order, first, count, Comparer<int>.Create((a, b) => middles[a][axis].CompareTo(middles[b][axis])));
            Build(first, count / 2);
            boxes[index] = new Box(min, max, first, 0, boxes.Count);
            Build(first + count / 2, count - count / 2);
        }
    }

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
            free += Free(point + normal * 0.01f, way);
        }
        return free / rays;
    }

    /// <summary>How far a ray gets before it meets a wall, as a share of the reach.</summary>
    private float Free(Vector3 from, Vector3 way)
    {
        float nearest = Reach;
        Vector3 inverse = Vector3.One / way;
        Span<int> stack = stackalloc int[48];
        int depth = 0;
        stack[depth++] = 0;
        while (depth > 0)
        {
            int index = stack[--depth];
            Box box = boxes[index];
            Vector3 a = (box.Min - from) * inverse, b = (box.Max - from) * inverse;
            Vector3 near = Vector3.Min(a, b), far = Vector3.Max(a, b);
            float enter = Math.Max(near.X, Math.Max(near.Y, near.Z)), leave = Math.Min(far.X, Math.Min(far.Y, far.Z));
            if (leave < 0 || enter > leave || enter > nearest) continue;
            if (box.Right >= 0)
            {
                stack[depth++] = index + 1;
                stack[depth++] = box.Right;
                continue;
            }
            for (int t = box.First; t < box.First + box.Count; t++)
            {
                float hit = Hit(from, way, corners[t * 3], corners[t * 3 + 1], corners[t * 3 + 2]);
                if (hit < nearest) nearest = hit;
            }
        }
        return nearest / Reach;
    }

    private static float Hit(Vector3 from, Vector3 way, Vector3 a, Vector3 b, Vector3 c)
    {
        Vector3 ab = b - a, ac = c - a, cross = Vector3.Cross(way, ac);
        float size = Vector3.Dot(ab, cross);
        if (MathF.Abs(size) < 1e-9f) return float.MaxValue;
        Vector3 to = from - a;
        float u = Vector3.Dot(to, cross) / size;
        if (u < 0 || u > 1) return float.MaxValue;
        Vector3 other = Vector3.Cross(to, ab);
        float v = Vector3.Dot(way, other) / size;
        if (v < 0 || u + v > 1) return float.MaxValue;
        float distance = Vector3.Dot(ac, other) / size;
        return distance > 1e-4f ? distance : float.MaxValue;
    }
}
