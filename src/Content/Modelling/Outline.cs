using System.Numerics;

namespace Lockwork.Content.Modelling;

/// <summary>Closed flat shapes, counter-clockwise, to be drawn out into bodies.</summary>
public static class Outline
{
    /// <summary>A polygon whose corners (x, y) are rounded by a radius each; 0 keeps a corner sharp.</summary>
    public static Vector2[] Rounded(params (double X, double Y, double Radius)[] exact)
    {
        (float X, float Y, float Radius)[] corners = [.. exact.Select(corner => ((float)corner.X, (float)corner.Y, (float)corner.Radius))];
        var points = new List<Vector2>();
        for (int i = 0; i < corners.Length; i++)
        {
            var (x, y, radius) = corners[i];
            var corner = new Vector2(x, y);
            if (radius <= 0)
            {
                points.Add(corner);
                continue;
            }
            Vector2 before = Towards(corner, corners[(i + corners.Length - 1) % corners.Length]);
            Vector2 after = Towards(corner, corners[(i + 1) % corners.Length]);
            float half = MathF.Acos(Math.Clamp(Vector2.Dot(before, after), -1, 1)) / 2;
            float reach = Reach(corners, i);
            if (reach > Room(i, -1) || reach > Room(i, 1)) throw new ArgumentException($"No room for a radius of {radius} at ({x}, {y}).");
            Vector2 centre = corner + Vector2.Normalize(before + after) * (radius / MathF.Sin(half));
            Vector2 from = corner + before * reach - centre, to = corner + after * reach - centre;
            float start = MathF.Atan2(from.Y, from.X);
            float sweep = MathF.IEEERemainder(MathF.Atan2(to.Y, to.X) - start, MathF.Tau);
            int steps = Math.Max(1, (int)MathF.Ceiling(MathF.Abs(sweep) / (radius > 0.6f ? 0.21f : 0.35f)));
            for (int k = 0; k <= steps; k++)
            {
                float angle = start + sweep * k / steps;
                points.Add(centre + radius * new Vector2(MathF.Cos(angle), MathF.Sin(angle)));
            }
        }
        return CounterClockwise(points);

        // A side's length, shared with the rounding at its other end.
        float Room(int i, int step)
        {
            int j = (i + step + corners.Length) % corners.Length;
            float length = Vector2.Distance(new(corners[i].X, corners[i].Y), new(corners[j].X, corners[j].Y));
            return length - Reach(corners, j) + 1e-4f;
        }
    }

    /// <summary>The same drawn in by a margin on all sides.</summary>
    public static Vector2[] Rounded(float margin, params (double X, double Y, double Radius)[] corners)
    {
        if (margin == 0) return Rounded(corners);
        Vector2[] all = Corners([.. corners.Select(corner => (corner.X, corner.Y))]);
        bool clockwise = Area(all) < 0;
        Vector2[] moved = Inset(clockwise ? [.. all.Reverse()] : all, margin);
        if (clockwise) Array.Reverse(moved);
        return Rounded([.. moved.Select((corner, i) => ((double)corner.X, (double)corner.Y, corners[i].Radius * 0.6))]);
    }

    /// <summary>How much of the sides beside a corner its rounding takes.</summary>
    private static float Reach((float X, float Y, float Radius)[] corners, int i)
    {
        var corner = new Vector2(corners[i].X, corners[i].Y);
        Vector2 before = Towards(corner, corners[(i + corners.Length - 1) % corners.Length]);
        Vector2 after = Towards(corner, corners[(i + 1) % corners.Length]);
        return corners[i].Radius / MathF.Tan(MathF.Acos(Math.Clamp(Vector2.Dot(before, after), -1, 1)) / 2);
    }

    public static Vector2[] Box(double x0, double y0, double x1, double y1, double radius = 0) =>
        Rounded((x0, y0, radius), (x1, y0, radius), (x1, y1, radius), (x0, y1, radius));

    /// <summary>Corners as they are, to be mixed with curves.</summary>
    public static Vector2[] Corners(params (double X, double Y)[] corners) => [.. corners.Select(corner => new Vector2((float)corner.X, (float)corner.Y))];

    public static Vector2[] Circle(double x, double y, double radius, int sides = 20) =>
        [.. Enumerable.Range(0, sides).Select(i => (i + 0.5f) * MathF.Tau / sides)
            .Select(a => new Vector2((float)(x + radius * MathF.Cos(a)), (float)(y + radius * MathF.Sin(a))))];

    /// <summary>A smooth line through the points.</summary>
    public static Vector2[] Curve(int steps, params (double X, double Y)[] through) => Curve(steps, Corners(through));

    public static Vector2[] Curve(int steps, Vector2[] through)
    {
        var points = new List<Vector2>();
        for (int i = 0; i + 1 < through.Length; i++)
        {
            Vector2 a = through[Math.Max(i - 1, 0)], b = through[i], c = through[i + 1], d = through[Math.Min(i + 2, through.Length - 1)];
            for (int k = 0; k < steps; k++)
            {
                float t = (float)k / steps;
                points.Add(0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * (t * t) + (3 * b - a - 3 * c + d) * (t * t * t)));
            }
        }
        points.Add(through[^1]);
        return [.. points];
    }

    /// <summary>The outline moved inwards by a distance, corner by corner.</summary>
    public static Vector2[] Inset(Vector2[] outline, float distance)
    {
        var result = new Vector2[outline.Length];
        for (int i = 0; i < outline.Length; i++)
        {
            Vector2 a = Vector2.Normalize(outline[i] - outline[(i + outline.Length - 1) % outline.Length]);
            Vector2 b = Vector2.Normalize(outline[(i + 1) % outline.Length] - outline[i]);
            Vector2 inwards = new Vector2(-a.Y - b.Y, a.X + b.X);
            result[i] = outline[i] + inwards * (distance / Math.Max(0.2f, 1 + Vector2.Dot(a, b)));
        }
        return FindCrossing(result) is Vector2 place ? throw new ArgumentException($"No room to move the outline in by {distance} near {place}.") : result;
    }

    private static Vector2? FindCrossing(Vector2[] outline)
    {
        for (int i = 0; i < outline.Length; i++)
            for (int j = i + 2; j < outline.Length; j++)
            {
                Vector2 a = outline[i], b = outline[i + 1], c = outline[j], d = outline[(j + 1) % outline.Length];
                if (a != d && Side(a, b, c) != Side(a, b, d) && Side(c, d, a) != Side(c, d, b)) return a;
            }
        return null;

        static bool Side(Vector2 a, Vector2 b, Vector2 p) => (b.X - a.X) * (p.Y - a.Y) > (b.Y - a.Y) * (p.X - a.X);
    }

    public static float Area(IReadOnlyList<Vector2> outline)
    {
        float twice = 0;
        for (int i = 0; i < outline.Count; i++)
        {
            Vector2 a = outline[i], b = outline[(i + 1) % outline.Count];
            twice += a.X * b.Y - a.Y * b.X;
        }
        return twice / 2;
    }

    private static Vector2[] CounterClockwise(List<Vector2> points)
    {
        for (int i = points.Count - 1; i >= 0; i--)
            if (Vector2.DistanceSquared(points[i], points[(i + 1) % points.Count]) < 1e-8f) points.RemoveAt(i);
        if (Area(points) < 0) points.Reverse();
        return [.. points];
    }

    private static Vector2 Towards(Vector2 from, (float X, float Y, float Radius) to) =>
        Vector2.Normalize(new Vector2(to.X, to.Y) - from);
}
