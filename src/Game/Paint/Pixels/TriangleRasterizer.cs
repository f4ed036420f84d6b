using System.Numerics;

namespace Lockwork.Game.Paint;

/// <summary>
/// Walks the pixels that a triangle covers, row by row, and hands each to whoever derives from this: where pixels go,
/// and which triangles count at all, is decided there. What the corners carry is mixed on the way.
/// </summary>
public abstract class TriangleRasterizer
{
    private enum Carries { Nothing, Number, NumberUntilStopped, Vector }

    /// <summary>One of the two sides between which a row is filled, from its upper to its lower end.</summary>
    private readonly record struct Edge(Vector2 From, Vector2 To, Vector3 FromValue, Vector3 ToValue)
    {
        public void Cross(int row, out float x, out Vector3 value)
        {
            float way = From.Y == To.Y ? 1 : Math.Clamp((row - From.Y) / (To.Y - From.Y), 0, 1);
            x = From.X + (To.X - From.X) * way;
            value = FromValue + (ToValue - FromValue) * way;
        }
    }

    public void FillTriangle(Vector2 a, Vector2 b, Vector2 c) => Fill(a, b, c, default, default, default, Carries.Nothing);

    public void FillTriangleFloat(Vector2 a, Vector2 b, Vector2 c, float valueA, float valueB, float valueC) =>
        Fill(a, b, c, new(valueA), new(valueB), new(valueC), Carries.Number);

    /// <summary>Ends at the first pixel that answers true, and says whether there was one.</summary>
    public bool FillTriangleUntil(Vector2 a, Vector2 b, Vector2 c, float valueA, float valueB, float valueC) =>
        Fill(a, b, c, new(valueA), new(valueB), new(valueC), Carries.NumberUntilStopped);

    public void FillTriangleVector(Vector2 a, Vector2 b, Vector2 c, Vector3 valueA, Vector3 valueB, Vector3 valueC) =>
        Fill(a, b, c, valueA, valueB, valueC, Carries.Vector);

    /// <summary>Where a column lies that a row begins or ends at; a bounded target keeps it within.</summary>
    protected abstract int MapColumn(int x);

    protected abstract int MapRow(int y);

    protected abstract bool AcceptTriangle(Vector2 a, Vector2 b, Vector2 c);

    protected virtual void Plot(int x, int y) { }

    /// <summary>All pixels from the first to the last one. Who can do that faster than one by one does it here.</summary>
    protected virtual void PlotRow(int first, int last, int y)
    {
        for (int x = first; x <= last; x++) Plot(x, y);
    }

    protected virtual void PlotFloat(int x, int y, float value) { }

    /// <summary>True ends the triangle.</summary>
    protected virtual bool PlotFloatUntil(int x, int y, float value) => false;

    protected virtual void PlotVector(int x, int y, Vector3 value) { }

    private bool Fill(Vector2 a, Vector2 b, Vector2 c, Vector3 valueA, Vector3 valueB, Vector3 valueC, Carries carries)
    {
        if (!AcceptTriangle(a, b, c)) return false;
        if (a.Y > b.Y) (a, b, valueA, valueB) = (b, a, valueB, valueA);
        if (b.Y > c.Y) (b, c, valueB, valueC) = (c, b, valueC, valueB);
        if (b.Y < a.Y) (a, b, valueA, valueB) = (b, a, valueB, valueA);

        // The long side faces two short ones.
        bool shortIsRight = a.X * (c.Y - a.Y) - a.Y * (c.X - a.X) < b.X * (c.Y - a.Y) - b.Y * (c.X - a.X);
        Edge whole = new(a, c, valueA, valueC), upper = new(a, b, valueA, valueB), lower = new(b, c, valueB, valueC);
        int last = MapRow(Nearest(c.Y));
        for (int row = MapRow(Nearest(a.Y)); row <= last; row++)
        {
            Edge side = b.Y > row ? upper : lower;
            if (shortIsRight ? FillRow(row, whole, side, carries) : FillRow(row, side, whole, carries)) return true;
        }
        return false;
    }

    private bool FillRow(int row, in Edge left, in Edge right, Carries carries)
    {
        left.Cross(row, out float from, out Vector3 fromValue);
        right.Cross(row, out float to, out Vector3 toValue);
        int first = (int)from, last = (int)to;
        // From the true crossings: with whole pixels, what is painted in two pieces wouldn't meet.
        float width = to - from, step = width < 1e-6f ? 0 : 1 / width;
        Vector3 way = toValue - fromValue;
        // Only what lies within: a row may end beside a bounded target, or far beyond it.
        (first, last) = (Math.Max(first, MapColumn(first)), Math.Min(last, MapColumn(last)));
        if (carries == Carries.NumberUntilStopped)
        {
            for (int x = first; x <= last; x++)
                if (PlotFloatUntil(x, row, fromValue.X + way.X * At(x))) return true;
        }
        else if (carries == Carries.Nothing)
        {
            if (first <= last) PlotRow(first, last, row);
        }
        else if (carries == Carries.Number)
            for (int x = first; x <= last; x++) PlotFloat(x, row, fromValue.X + way.X * At(x));
        else
            for (int x = first; x <= last; x++) PlotVector(x, row, fromValue + way * At(x));
        return false;

        float At(int x) => Math.Clamp((x - from) * step, 0, 1);
    }

    private static int Nearest(float y) => (int)Math.Round((double)y, MidpointRounding.ToEven);
}
