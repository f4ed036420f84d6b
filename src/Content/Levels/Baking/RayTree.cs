/*
 * Answers ray queries against a fixed set of triangles through a tree of axis-aligned boxes. The
 * constructor stores each triangle as one corner and two edges, then Split sorts triangle numbers
 * until each leaf owns one unbroken run of them. IsBlocked and Hit both go through Trace, which
 * walks the boxes from the root. Nothing is written once the constructor is done, so many threads
 * may trace at once.
 */
using System.Numerics;

namespace Lockwork.Content.Levels;

/// <summary>Finds what a ray meets among many triangles.</summary>
internal sealed class RayTree
{
    private const int MostInLeaf = 4;

    private readonly Box[] boxes;
    /// <summary>
    /// Triangle numbers in leaf order. Only this list is shuffled, so the numbers handed back still
    /// index the caller's array.
    /// </summary>
    private readonly int[] order;
    private readonly Vector3[] start, toSecond, toThird;
    /// <summary>
    /// Box 0 is the root, so the first free one is 1.
    /// </summary>
    private int used = 1;

    public RayTree((Vector3 A, Vector3 B, Vector3 C)[] triangles)
    {
        start = [.. triangles.Select(t => t.A)];
        toSecond = [.. triangles.Select(t => t.B - t.A)];
        toThird = [.. triangles.Select(t => t.C - t.A)];
        order = [.. Enumerable.Range(0, triangles.Length)];
        // Both halves of a split hold at least one triangle, so n triangles need at most 2n - 1
        // boxes.
        boxes = new Box[triangles.Length * 2 + 2];
        Split(0, 0, triangles.Length, [.. triangles.Select(t => (t.A + t.B + t.C) / 3)]);
    }

    /// <summary>
    /// Distances count in lengths of the direction: far is metres only if way has length 1.
    /// </summary>
    public bool IsBlocked(Vector3 from, Vector3 way, float far) => Trace(from, way, far, anyWill: true, out _, out _) >= 0;

    /// <summary>The nearest triangle, or -1.</summary>
    /// <param name="second">How much that corner counts at the point; so for the third.</param>
    public int Hit(Vector3 from, Vector3 way, out float second, out float third) => Trace(from, way, 1e9f, anyWill: false, out second, out third);

    private void Split(int box, int first, int count, Vector3[] middles)
    {
        Vector3 low = new(1e9f), high = new(-1e9f), lowMiddle = low, highMiddle = high;
        foreach (int t in order.AsSpan(first, count))
        {
            Vector3 a = start[t], b = a + toSecond[t], c = a + toThird[t];
            low = Vector3.Min(low, Vector3.Min(a, Vector3.Min(b, c)));
            high = Vector3.Max(high, Vector3.Max(a, Vector3.Max(b, c)));
            lowMiddle = Vector3.Min(lowMiddle, middles[t]);
            highMiddle = Vector3.Max(highMiddle, middles[t]);
        }
        boxes[box] = new Box(low, high, first, count);
        if (count <= MostInLeaf) return;

        Vector3 size = highMiddle - lowMiddle;
        // Cuts across the axis on which the centres spread widest.
        int axis = size.X > size.Y ? size.X > size.Z ? 0 : 2 : size.Y > size.Z ? 1 : 2;
        float cut = (lowMiddle[axis] + highMiddle[axis]) / 2;
        int middle = first;
        for (int i = first; i < first + count; i++)
        {
            if (middles[order[i]][axis] >= cut) continue;
            (order[i], order[middle]) = (order[middle], order[i]);
            middle++;
        }
        // Centres that coincide all land on one side. Halving the run by number instead, 6 into 3
        // and 3, keeps the recursion finite.
        if (middle == first || middle == first + count) middle = first + count / 2;
        // Both children are reserved before recursing, because the recursion moves the counter and
        // Trace expects the second right after the first.
        int children = used;
        used += 2;
        boxes[box] = new Box(low, high, children, 0);
        Split(children, first, middle - first, middles);
        Split(children + 1, middle, first + count - middle, middles);
    }

    private int Trace(Vector3 from, Vector3 way, float far, bool anyWill, out float second, out float third)
    {
        (second, third) = (0, 0);
        // An inner box takes one entry off and puts two on, so the pile grows by one a level: room
        // for 63 levels below the root.
        Span<int> open = stackalloc int[64];
        int waiting = 1, nearest = -1;
        open[0] = 0;
        var inverse = new Vector3(Inverse(way.X), Inverse(way.Y), Inverse(way.Z));
        while (waiting > 0)
        {
            ref Box box = ref boxes[open[--waiting]];
            if (!box.Meets(from, inverse, far)) continue;
            if (box.Count == 0)
            {
                open[waiting++] = box.First;
                open[waiting++] = box.First + 1;
                continue;
            }
            foreach (int t in order.AsSpan(box.First, box.Count))
            {
                Vector3 p = Vector3.Cross(way, toThird[t]), s = from - start[t];
                // Near zero, the ray runs along the triangle's plane. The sign is not asked, so
                // both faces stop a ray.
                float determinant = Vector3.Dot(toSecond[t], p);
                if (MathF.Abs(determinant) < 1e-12f) continue;
                float b = Vector3.Dot(s, p) / determinant;
                if (b is < 0 or > 1) continue;
                Vector3 q = Vector3.Cross(s, toSecond[t]);
                float c = Vector3.Dot(way, q) / determinant, distance = Vector3.Dot(toThird[t], q) / determinant;
                // The lower limit lets a ray leave the surface it starts on. Each hit shortens
                // far, which also rules out boxes beyond it.
                if (c < 0 || b + c > 1 || distance <= 1e-4f || distance >= far) continue;
                (far, nearest, second, third) = (distance, t, b, c);
                if (anyWill) return t;
            }
        }
        return nearest;

        // An infinite inverse times a zero distance would give NaN in Meets; 1e9 stays finite.
        static float Inverse(float x) => 1 / (x == 0 ? 1e-9f : x);
    }

    /// <param name="First">Its first triangle, or the first of its two boxes when it has none.</param>
    private readonly record struct Box(Vector3 Low, Vector3 High, int First, int Count)
    {
        public bool Meets(Vector3 from, Vector3 inverse, float far)
        {
            // Sorting both crossings per axis handles rays that run backwards. A box from x = 2 to
            // 4, seen from 0 along -x, gives -2 and -4: it is left before 0, so it is missed.
            Vector3 a = (Low - from) * inverse, b = (High - from) * inverse, enter = Vector3.Min(a, b), leave = Vector3.Max(a, b);
            return MathF.Max(MathF.Max(enter.X, enter.Y), MathF.Max(enter.Z, 0)) <= MathF.Min(MathF.Min(leave.X, leave.Y), MathF.Min(leave.Z, far));
        }
    }
}
