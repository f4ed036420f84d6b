using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>Stocks: an outline seen from the side, rounded all about, with a rubber pad at its end.</summary>
public static class Woodwork
{
    private const int Sides = 20;

    /// <summary>How far the pad leans: so much further back at the toe, for each centimetre down.</summary>
    private const float PadLean = 0.068f;

    /// <param name="outline">Its butt end is upright; it is made to lean.</param>
    /// <param name="width">Half the thickness at a place along the barrel.</param>
    public static (Solid Stock, Solid Pad) Stock(Vector2[] outline, Func<float, float> width, int rows = 30)
    {
        float end = outline.Min(p => p.X), start = outline.Max(p => p.X);
        var rings = new List<Vector3[]>();
        float last = float.MinValue;
        // A row at each corner, and others between them.
        foreach (float x in outline.Select(p => p.X).Concat(Enumerable.Range(0, rows + 1).Select(i => float.Lerp(end, start, (float)i / rows))).Order())
        {
            if (x - last < (start - end) / rows * 0.45f && x < start) continue;
            last = x;
            rings.Add(Ring(Math.Clamp(x, end + 0.01f, start - 0.01f)));
        }

        Vector3[] butt = rings[0];
        Vector3 middle = butt.Aggregate((a, b) => a + b) / Sides;
        Vector3[] Behind(float way, float inset) => [.. butt.Select(p => p + Vector3.Normalize(middle - p) * inset - new Vector3(way, 0, 0))];
        return (Shapes.Loft(Finish.LongWalnut, rings, roundCosine: 0.4f),
            Shapes.Loft(Finish.Rubber, [Behind(1.42f, 0.3f), Behind(1.25f, 0.08f), Behind(0.95f, 0), Behind(0.03f, 0)], roundCosine: 0.4f));

        Vector3[] Ring(float x)
        {
            var (low, high) = Span(outline, x);
            float lean = Math.Clamp((end + 16 - x) / 14, 0, 1) * PadLean;
            return [.. Enumerable.Range(0, Sides).Select(i => MathF.Tau * (i + 0.5f) / Sides).Select(angle =>
            {
                float y = (low + high) / 2 + (high - low) / 2 * Bulge(MathF.Cos(angle));
                return new Vector3(x - lean * (high - y), y, -width(x) * Bulge(MathF.Sin(angle)));
            })];
        }

        // A little flatter at the sides than an oval.
        static float Bulge(float part) => MathF.Sign(part) * MathF.Pow(MathF.Abs(part), 0.77f);
    }

    private static (float Low, float High) Span(Vector2[] outline, float x)
    {
        float low = float.MaxValue, high = float.MinValue;
        for (int i = 0; i < outline.Length; i++)
        {
            Vector2 a = outline[i], b = outline[(i + 1) % outline.Length];
            if (a.X > x == b.X > x) continue;
            float y = a.Y + (b.Y - a.Y) * (x - a.X) / (b.X - a.X);
            (low, high) = (Math.Min(low, y), Math.Max(high, y));
        }
        return (low, high);
    }
}
