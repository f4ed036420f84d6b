using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Lockwork.Content.Modelling;

/// <summary>Finds what a ray meets among many triangles. It asks eight boxes or eight triangles at once.</summary>
public sealed class RayTree
{
    private const int Wide = 8;

    private readonly (Vector3 A, Vector3 B, Vector3 C)[] triangles;
    private readonly Vector3[] middles;
    private readonly int[] order;
    private readonly List<Boxes> boxes = [];
    private readonly List<Leaf> leaves = [];
    private readonly Boxes[] allBoxes;
    private readonly Leaf[] allLeaves;

    public RayTree((Vector3 A, Vector3 B, Vector3 C)[] triangles)
    {
        this.triangles = triangles;
        middles = [.. triangles.Select(t => (t.A + t.B + t.C) / 3)];
        order = [.. Enumerable.Range(0, triangles.Length)];
        Divide(0, triangles.Length);
        (allBoxes, allLeaves) = ([.. boxes], [.. leaves]);
    }

    public bool IsBlocked(Vector3 from, Vector3 way, float far) => Trace(from, way, ref far, anyWill: true, out _, out _) >= 0;

    /// <summary>How far a ray gets, at most to there.</summary>
    public float Free(Vector3 from, Vector3 way, float far)
    {
        Trace(from, way, ref far, anyWill: false, out _, out _);
        return far;
    }

    /// <summary>The nearest triangle, or -1.</summary>
    /// <param name="far">How far to look, then how far away it is.</param>
    /// <param name="second">How much that corner counts at the point; so for the third.</param>
    public int Hit(Vector3 from, Vector3 way, ref float far, out float second, out float third) => Trace(from, way, ref far, anyWill: false, out second, out third);

    /// <summary>Puts triangles that lie together into up to eight boxes, and divides those that hold too many.</summary>
    private int Divide(int first, int count)
    {
        var parts = new List<(int First, int Count)> { (first, count) };
        while (parts.Count < Wide)
        {
            int largest = 0;
            for (int i = 1; i < parts.Count; i++) if (parts[i].Count > parts[largest].Count) largest = i;
            (int start, int all) = parts[largest];
            if (all <= Wide) break;
            int left = Split(start, all);
            parts[largest] = (start, left);
            parts.Add((start + left, all - left));
        }
        int index = boxes.Count;
        boxes.Add(default);
        Span<Vector3> low = stackalloc Vector3[Wide], high = stackalloc Vector3[Wide];
        Span<int> inside = stackalloc int[Wide];
        // Places without a box lie at infinity, where no ray gets.
        low.Fill(new(float.PositiveInfinity));
        high.Fill(new(float.PositiveInfinity));
        inside.Clear();
        for (int i = 0; i < parts.Count; i++)
        {
            high[i] = new(float.NegativeInfinity);
            foreach (int t in order.AsSpan(parts[i].First, parts[i].Count))
            {
                (Vector3 a, Vector3 b, Vector3 c) = triangles[t];
                low[i] = Vector3.Min(low[i], Vector3.Min(a, Vector3.Min(b, c)));
                high[i] = Vector3.Max(high[i], Vector3.Max(a, Vector3.Max(b, c)));
            }
            inside[i] = parts[i].Count > Wide ? Divide(parts[i].First, parts[i].Count) : ~leaves.Count;
            if (inside[i] < 0) leaves.Add(LeafOf(order.AsSpan(parts[i].First, parts[i].Count)));
        }
        boxes[index] = new Boxes(Eight.Of(low), Eight.Of(high), Vector256.Create<int>(inside));
        return index;
    }

    /// <summary>Sorts them by the side of the middle on which they lie.</summary>
    /// <returns>How many lie on the first.</returns>
    private int Split(int first, int count)
    {
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (int t in order.AsSpan(first, count)) (low, high) = (Vector3.Min(low, middles[t]), Vector3.Max(high, middles[t]));
        Vector3 size = high - low;
        int axis = size.X > size.Y ? size.X > size.Z ? 0 : 2 : size.Y > size.Z ? 1 : 2, left = 0;
        float cut = (low[axis] + high[axis]) / 2;
        Span<int> all = order.AsSpan(first, count);
        for (int i = 0; i < count; i++)
        {
            if (middles[all[i]][axis] >= cut) continue;
            (all[i], all[left]) = (all[left], all[i]);
            left++;
        }
        return left == 0 || left == count ? count / 2 : left;
    }

    private Leaf LeafOf(ReadOnlySpan<int> some)
    {
        // Without a size, the free places of a leaf are never met.
        Span<Vector3> start = stackalloc Vector3[Wide], toSecond = stackalloc Vector3[Wide], toThird = stackalloc Vector3[Wide];
        Span<int> numbers = stackalloc int[Wide];
        start.Clear();
        toSecond.Clear();
        toThird.Clear();
        some.CopyTo(numbers);
        for (int i = 0; i < some.Length; i++)
        {
            (Vector3 a, Vector3 b, Vector3 c) = triangles[some[i]];
            (start[i], toSecond[i], toThird[i]) = (a, b - a, c - a);
        }
        return new Leaf(Eight.Of(start), Eight.Of(toSecond), Eight.Of(toThird), Vector256.Create<int>(numbers));
    }

    [SkipLocalsInit]
    private int Trace(Vector3 from, Vector3 way, ref float far, bool anyWill, out float second, out float third)
    {
        (second, third) = (0, 0);
        Span<(int Inside, float Enter)> open = stackalloc (int, float)[256];
        int waiting = 1, nearest = -1;
        open[0] = (0, 0);
        Eight start = Eight.All(from), ray = Eight.All(way), inverse = Eight.All(new(Inverse(way.X), Inverse(way.Y), Inverse(way.Z)));
        while (waiting > 0)
        {
            (int inside, float entered) = open[--waiting];
            if (entered > far) continue;
            if (inside >= 0)
            {
                ref readonly Boxes box = ref allBoxes[inside];
                Eight a = (box.Low - start) * inverse, b = (box.High - start) * inverse;
                Vector256<float> enter = Vector256.MaxNative(Vector256.MaxNative(Vector256.MinNative(a.X, b.X), Vector256.MinNative(a.Y, b.Y)), Vector256.MaxNative(Vector256.MinNative(a.Z, b.Z), Vector256<float>.Zero));
                Vector256<float> leave = Vector256.MinNative(Vector256.MinNative(Vector256.MaxNative(a.X, b.X), Vector256.MaxNative(a.Y, b.Y)), Vector256.MinNative(Vector256.MaxNative(a.Z, b.Z), Vector256.Create(far)));
                int first = waiting;
                for (uint met = Vector256.LessThanOrEqual(enter, leave).ExtractMostSignificantBits(); met != 0; met &= met - 1)
                {
                    int i = BitOperations.TrailingZeroCount(met), at = waiting++;
                    float near = enter.GetElement(i);
                    // The nearest comes last, and is asked first.
                    for (; at > first && open[at - 1].Enter < near; at--) open[at] = open[at - 1];
                    open[at] = (box.Inside.GetElement(i), near);
                }
                continue;
            }

            ref readonly Leaf leaf = ref allLeaves[~inside];
            Eight p = Eight.Cross(ray, leaf.ToThird), s = start - leaf.Start, q = Eight.Cross(s, leaf.ToSecond);
            Vector256<float> size = Eight.Dot(leaf.ToSecond, p), u = Eight.Dot(s, p) / size, v = Eight.Dot(ray, q) / size, distance = Eight.Dot(leaf.ToThird, q) / size;
            Vector256<float> hits = Vector256.GreaterThan(Vector256.Abs(size), Vector256.Create(1e-12f))
                & Vector256.GreaterThanOrEqual(u, Vector256<float>.Zero) & Vector256.GreaterThanOrEqual(v, Vector256<float>.Zero) & Vector256.LessThanOrEqual(u + v, Vector256<float>.One)
                & Vector256.GreaterThan(distance, Vector256.Create(1e-4f)) & Vector256.LessThan(distance, Vector256.Create(far));
            for (uint met = hits.ExtractMostSignificantBits(); met != 0; met &= met - 1)
            {
                int i = BitOperations.TrailingZeroCount(met);
                if (distance.GetElement(i) >= far) continue;
                (far, nearest, second, third) = (distance.GetElement(i), leaf.Triangles.GetElement(i), u.GetElement(i), v.GetElement(i));
                if (anyWill) return nearest;
            }
        }
        return nearest;

        static float Inverse(float x) => 1 / (x == 0 ? 1e-9f : x);
    }

    /// <param name="Inside">The number of further boxes; the complement of a leaf's.</param>
    private readonly record struct Boxes(Eight Low, Eight High, Vector256<int> Inside);

    private readonly record struct Leaf(Eight Start, Eight ToSecond, Eight ToThird, Vector256<int> Triangles);

    /// <summary>Eight places or directions.</summary>
    private readonly record struct Eight(Vector256<float> X, Vector256<float> Y, Vector256<float> Z)
    {
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public static Eight All(Vector3 one) => new(Vector256.Create(one.X), Vector256.Create(one.Y), Vector256.Create(one.Z));

        public static Eight Of(ReadOnlySpan<Vector3> eight)
        {
            Span<float> x = stackalloc float[Wide], y = stackalloc float[Wide], z = stackalloc float[Wide];
            for (int i = 0; i < Wide; i++) (x[i], y[i], z[i]) = (eight[i].X, eight[i].Y, eight[i].Z);
            return new(Vector256.Create<float>(x), Vector256.Create<float>(y), Vector256.Create<float>(z));
        }

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public static Eight operator -(in Eight a, in Eight b) => new(a.X - b.X, a.Y - b.Y, a.Z - b.Z);

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public static Eight operator *(in Eight a, in Eight b) => new(a.X * b.X, a.Y * b.Y, a.Z * b.Z);

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public static Vector256<float> Dot(in Eight a, in Eight b) => a.X * b.X + a.Y * b.Y + a.Z * b.Z;

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public static Eight Cross(in Eight a, in Eight b) => new(a.Y * b.Z - a.Z * b.Y, a.Z * b.X - a.X * b.Z, a.X * b.Y - a.Y * b.X);
    }
}
