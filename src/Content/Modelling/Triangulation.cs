/*
 * Turns loops of points into triangles in two stages: holes are spliced into the outer rings
 * around them, then ears are cut off the joined rings. All rings are lists of numbers into one
 * shared list of points, so joining and cutting leave the points themselves alone. Bridge changes
 * a ring in place, and all holes must be joined before the first ring is clipped. Visibility and
 * ear tests rest on the sign of Cross, which is why the direction of the loops matters.
 */
using System.Numerics;

namespace Lockwork.Content.Modelling;

/// <summary>Fills flat shapes with triangles.</summary>
public static class Triangulation
{
    /// <summary>
    /// Triangles over a shape with holes. Outer loops run counter-clockwise, holes clockwise.
    /// The numbers count the points of all loops one after the other.
    /// </summary>
    public static List<(int A, int B, int C)> Fill(IReadOnlyList<Vector2[]> loops)
    {
        var points = new List<Vector2>();
        var outer = new List<List<int>>();
        var holes = new List<List<int>>();
        foreach (Vector2[] loop in loops)
        {
            // Taken before the points are added, so that numbering goes on where the last loop
            // ended: after a loop of 4 points the next starts at 4.
            List<int> numbers = [.. Enumerable.Range(points.Count, loop.Length)];
            points.AddRange(loop);
            (Outline.Area(loop) >= 0 ? outer : holes).Add(numbers);
        }

        // The hole that reaches furthest right is joined first, so that no bridge crosses one still open.
        foreach (List<int> hole in holes.OrderByDescending(hole => hole.Max(i => points[i].X)))
        {
            // Of several rings around the hole the smallest owns it, as with an island inside a
            // larger ring. Without an owner the hole is passed over.
            List<int>? owner = outer.Where(loop => Holds(points, loop, points[hole[0]]))
                .MinBy(loop => Outline.Area([.. loop.Select(i => points[i])]));
            if (owner != null) Bridge(points, owner, hole);
        }

        var triangles = new List<(int, int, int)>();
        foreach (List<int> loop in outer) Clip(points, loop, triangles);
        return triangles;
    }

    private static bool Holds(List<Vector2> points, List<int> loop, Vector2 p)
    {
        // Counts the sides to the right of p; an odd count means inside. A corner level with p
        // counts as below, so level sides drop out before the division by their height. A bridge
        // is met twice and cancels out.
        bool inside = false;
        for (int i = 0; i < loop.Count; i++)
        {
            Vector2 a = points[loop[i]], b = points[loop[(i + 1) % loop.Count]];
            if (a.Y > p.Y != b.Y > p.Y && p.X < (b.X - a.X) * (p.Y - a.Y) / (b.Y - a.Y) + a.X) inside = !inside;
        }
        return inside;
    }

    /// <summary>Cuts the ring open towards the hole, along the shortest line that crosses neither.</summary>
    private static void Bridge(List<Vector2> points, List<int> loop, List<int> hole)
    {
        int start = 0;
        for (int i = 1; i < hole.Count; i++)
            if (points[hole[i]].X > points[hole[start]].X) start = i;
        Vector2 from = points[hole[start]];

        int best = -1;
        foreach (int i in Enumerable.Range(0, loop.Count).OrderBy(i => Vector2.DistanceSquared(points[loop[i]], from)))
        {
            if (!IsVisible(points, loop, i, from) || Crosses(points, hole, from, points[loop[i]])) continue;
            best = i;
            break;
        }
        if (best < 0) return;
        // Goes to the hole, once around it and back, so both ends of the bridge appear twice. With
        // ring 0 1 2 3, hole 4 5 6 7, start 1 and best 2, the ring becomes 0 1 2 5 6 7 4 5 2 3.
        List<int> inserted = [.. hole.Skip(start), .. hole.Take(start + 1), loop[best]];
        loop.InsertRange(best + 1, inserted);
    }

    private static bool IsVisible(List<Vector2> points, List<int> loop, int corner, Vector2 from)
    {
        Vector2 to = points[loop[corner]];
        Vector2 before = points[loop[(corner + loop.Count - 1) % loop.Count]], after = points[loop[(corner + 1) % loop.Count]];
        // At a convex corner the point must lie left of both sides, at a reflex one left of
        // either. This also tells apart the two places a bridged point has in the ring.
        bool inCorner = Cross(before, to, after) >= 0
            ? Cross(before, to, from) > 0 && Cross(to, after, from) > 0
            : Cross(before, to, from) > 0 || Cross(to, after, from) > 0;
        return inCorner && !Crosses(points, loop, from, to);
    }

    private static bool Crosses(List<Vector2> points, List<int> loop, Vector2 a, Vector2 b)
    {
        for (int i = 0; i < loop.Count; i++)
        {
            Vector2 c = points[loop[i]], d = points[loop[(i + 1) % loop.Count]];
            // Sides that share an end with the line only touch it. Positions are compared, not
            // numbers, so the doubled points of a bridge are covered too.
            if (c == a || c == b || d == a || d == b) continue;
            if (Cross(a, b, c) > 0 != Cross(a, b, d) > 0 && Cross(c, d, a) > 0 != Cross(c, d, b) > 0) return true;
        }
        return false;
    }

    /// <summary>Cuts off ears, the best shaped first, so that few slivers remain.</summary>
    private static void Clip(List<Vector2> points, List<int> loop, List<(int, int, int)> triangles)
    {
        var left = new List<int>(loop);
        while (left.Count > 3)
        {
            int best = -1;
            float bestShape = float.MinValue;
            for (int i = 0; i < left.Count; i++)
            {
                float shape = EarShape(points, left, i);
                if (shape <= bestShape) continue;
                bestShape = shape;
                best = i;
            }
            // Blocked corners score float.MinValue and can't be chosen; if all are blocked,
            // cutting ends here.
            if (best < 0) return;
            Add(best);
            left.RemoveAt(best);
        }
        if (left.Count == 3) Add(1);

        void Add(int i)
        {
            int a = left[(i + left.Count - 1) % left.Count], b = left[i], c = left[(i + 1) % left.Count];
            // A flat corner still leaves the ring, but gives no triangle.
            if (Cross(points[a], points[b], points[c]) > 1e-8f) triangles.Add((a, b, c));
        }
    }

    private static float EarShape(List<Vector2> points, List<int> left, int i)
    {
        Vector2 a = points[left[(i + left.Count - 1) % left.Count]], b = points[left[i]], c = points[left[(i + 1) % left.Count]];
        float area = Cross(a, b, c);
        if (area < -1e-7f) return float.MinValue;
        foreach (int other in left)
        {
            Vector2 p = points[other];
            if (p == a || p == b || p == c) continue;
            // A point inside or on the border blocks an ear. A flat corner gets -1 instead, so it
            // can still go when nothing better is left.
            if (Cross(a, b, p) >= -1e-7f && Cross(b, c, p) >= -1e-7f && Cross(c, a, p) >= -1e-7f) return area < 1e-7f ? -1 : float.MinValue;
        }
        float longest = Math.Max(Vector2.DistanceSquared(a, b), Math.Max(Vector2.DistanceSquared(b, c), Vector2.DistanceSquared(c, a)));
        // Twice the area over the longest side squared: legs of 1 and 1 give 1 / 2 = 0.5, legs of
        // 10 and 0.1 only about 0.01.
        return area / (longest + 1e-12f);
    }

    /// <summary>
    /// Twice the signed area of the triangle: positive when c lies left of the way from a to b.
    /// </summary>
    private static float Cross(Vector2 a, Vector2 b, Vector2 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
}
