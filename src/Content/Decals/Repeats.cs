using System.Globalization;
using System.Text;
using Lockwork.Content.Pictures;
using SkiaSharp;

namespace Lockwork.Content.Decals;

/// <summary>Outlines that are made from a part of themselves, on a grid of 128: mirrored, turned, rolled up.</summary>
internal static class Repeats
{
    public const float Side = 128, Middle = Side / 2;

    public static string Moved(string data, SKMatrix by)
    {
        using SKPath path = Parse(data);
        path.Transform(by);
        return path.ToSvgPathData();
    }

    public static string Flipped(string data) => Moved(data, SKMatrix.CreateScale(-1, 1, Middle, 0));

    /// <summary>An area beside its mirror image.</summary>
    public static string Pair(string data) => data + Flipped(data);

    /// <summary>The left half and its mirror image, as one area.</summary>
    public static string Both(string half)
    {
        using SKPath left = Parse(half), right = Parse(Flipped(half));
        return left.Op(right, SKPathOp.Union).ToSvgPathData();
    }

    public static string Around(string data, int times, float x = Middle, float y = Middle) =>
        string.Concat(Enumerable.Range(0, times).Select(i => Turned(data, 360f * i / times, x, y)));

    public static string Turned(string data, float degrees, float x = Middle, float y = Middle) => Moved(data, SKMatrix.CreateRotationDegrees(degrees, x, y));

    public static string Shifted(string data, float x, float y) => Moved(data, SKMatrix.CreateTranslation(x, y));

    /// <summary>What two areas have in common.</summary>
    public static string Common(string one, string other)
    {
        using SKPath a = Parse(one), b = Parse(other);
        return a.Op(b, SKPathOp.Intersect).ToSvgPathData();
    }

    /// <summary>A soft line through all points.</summary>
    public static string Curve(IReadOnlyList<(float X, float Y)> points, bool closed = true)
    {
        int count = points.Count;
        var text = new StringBuilder(Text($"M{points[0].X} {points[0].Y}"));
        for (int i = 0; i < (closed ? count : count - 1); i++)
        {
            // Each point's tangent is that from one neighbour to the other.
            (float X, float Y) a = At(i - 1), b = At(i), c = At(i + 1), d = At(i + 2);
            text.Append(Text($"C{b.X + (c.X - a.X) / 6} {b.Y + (c.Y - a.Y) / 6} {c.X - (d.X - b.X) / 6} {c.Y - (d.Y - b.Y) / 6} {c.X} {c.Y}"));
        }
        return closed ? text.Append('z').ToString() : text.ToString();

        (float X, float Y) At(int i) => closed ? points[(i + count) % count] : points[Math.Clamp(i, 0, count - 1)];
    }

    /// <summary>An engraver's scroll: a band that rolls up around a point and grows thinner on its way.</summary>
    /// <param name="end">What is left of the radius at the end.</param>
    public static string Scroll(float x, float y, float radius, float startTurn, float turns, float width, bool clockwise = true, float end = 0.13f)
    {
        var outer = new List<(float, float)>();
        var inner = new List<(float, float)>();
        int steps = (int)(turns * 22);
        for (int i = 0; i <= steps; i++)
        {
            float way = (float)i / steps, r = radius * MathF.Pow(end, way), turn = startTurn + (clockwise ? 1 : -1) * turns * way;
            float half = width * (1 - 0.62f * way) / 2;
            outer.Add(Outline.OnCircle(x, y, turn, r + half));
            inner.Add(Outline.OnCircle(x, y, turn, Math.Max(0.2f, r - half)));
        }
        inner.Reverse();
        return Curve([.. outer, .. inner]) + Outline.Circle(x, y, width * 0.5f);
    }

    /// <summary>A leaf from its foot to its tip, bent to one side.</summary>
    public static string Leaf(float x, float y, float turn, float length, float width, float bend = 0)
    {
        (float tipX, float tipY) = Outline.OnCircle(x, y, turn, length);
        (float sideX, float sideY) = Outline.OnCircle(0, 0, turn + 0.25f, 1);
        (float midX, float midY) = Outline.OnCircle(x, y, turn, length * 0.42f);
        float left = (width * 0.5f + bend) * 1.7f, right = (-width * 0.5f + bend) * 1.7f;
        return Text($"M{x} {y}Q{midX + sideX * left} {midY + sideY * left} {tipX} {tipY}Q{midX + sideX * right} {midY + sideY * right} {x} {y}z");
    }

    public static string Text(FormattableString data) => data.ToString(CultureInfo.InvariantCulture);

    private static SKPath Parse(string data) => SKPath.ParseSvgPathData(data) ?? throw new FormatException($"No path: {data}");
}
