using System.Numerics;

namespace Lockwork.Content.Studio;

/// <summary>The soft darkness in corners and under whatever lies close above, read from how near everything is.</summary>
internal sealed class Hollows
{
    /// <summary>How far a wall darkens what lies beside it, in centimetres: close by, and widely.</summary>
    private static readonly float[] reaches = [0.35f, 1.5f];

    private const int Taps = 14, Turns = 16;

    private readonly Film film;
    private readonly View view;
    private readonly int step, width, height;
    private readonly Vector3[] places;
    private readonly float[] open;

    /// <summary>Where a sample looks around itself, for each reach and each turn: neighbours are turned against each other.</summary>
    private readonly (int X, int Y)[] taps;

    /// <param name="step">Samples to each side that share one value.</param>
    public Hollows(Film film, View view, int step)
    {
        (this.film, this.view, this.step) = (film, view, step);
        (width, height) = (film.Width / step, film.Height / step);
        taps = [.. from turn in Enumerable.Range(0, Turns) from reach in reaches from i in Enumerable.Range(0, Taps) select Tap(turn, reach, i)];
        places = new Vector3[width * height];
        Parallel.For(0, height, y =>
        {
            for (int x = 0; x < width; x++) places[y * width + x] = PlaceAt(x, y);
        });
        var rough = new float[width * height];
        Parallel.For(0, height, y =>
        {
            for (int x = 0; x < width; x++) rough[y * width + x] = Openness(x, y);
        });
        open = new float[width * height];
        Parallel.For(0, height, y =>
        {
            for (int x = 0; x < width; x++) open[y * width + x] = Smooth(rough, x, y);
        });
    }

    /// <summary>How much of the room before it a sample sees, from 0 to 1.</summary>
    public float At(int x, int y) => open[y / step * width + x / step];

    private (int, int) Tap(int turn, float reach, int i)
    {
        float radius = MathF.Sqrt((i + 0.5f) / Taps) * (reach * view.Scale / step), angle = turn * (MathF.Tau / Turns) + i * 2.399963f;
        return ((int)MathF.Round(MathF.Cos(angle) * radius), (int)MathF.Round(MathF.Sin(angle) * radius));
    }

    private Vector3 PlaceAt(int x, int y)
    {
        int fineX = x * step + step / 2, fineY = y * step + step / 2;
        float near = film.Near[fineY * film.Width + fineX];
        return near > 0 ? view.PlaceAt(fineX + 0.5f, fineY + 0.5f, near) : new(0, 0, float.NegativeInfinity);
    }

    private bool IsEmpty(int at) => float.IsNegativeInfinity(places[at].Z);

    private float Openness(int x, int y)
    {
        int at = y * width + x;
        if (IsEmpty(at)) return 1;
        Vector3 place = places[at], normal = NormalAt(x, y);
        float open = 1;
        ReadOnlySpan<(int X, int Y)> around = taps.AsSpan((x * 5 + y * 3 & Turns - 1) * reaches.Length * Taps, reaches.Length * Taps);
        for (int r = 0; r < reaches.Length; r++)
        {
            float reach = reaches[r], closed = 0;
            foreach ((int right, int down) in around.Slice(r * Taps, Taps))
            {
                int tapX = x + right, tapY = y + down;
                if (tapX < 0 || tapY < 0 || tapX >= width || tapY >= height || IsEmpty(tapY * width + tapX)) continue;
                Vector3 way = places[tapY * width + tapX] - place;
                float length = way.Length();
                // What stands far before it throws no darkness.
                if (length < 1e-3f || length > reach * 2) continue;
                closed += Math.Max(0, Vector3.Dot(way, normal) / length - 0.12f) * (1 - length / (reach * 2));
            }
            open *= 1 - Math.Min(0.75f, closed / Taps * 2.2f);
        }
        return open;
    }

    /// <summary>From the neighbours, on the side that lies nearer in depth: so edges keep their own.</summary>
    private Vector3 NormalAt(int x, int y)
    {
        Vector3 right = Slope(x, y, 1, 0), down = Slope(x, y, 0, 1), normal = Vector3.Cross(down, right);
        return normal.LengthSquared() > 0 ? Vector3.Normalize(normal) : Vector3.UnitZ;
    }

    private Vector3 Slope(int x, int y, int stepX, int stepY)
    {
        Vector3 place = places[y * width + x];
        Vector3 on = x + stepX < width && y + stepY < height ? places[(y + stepY) * width + x + stepX] - place : new(float.NegativeInfinity);
        Vector3 back = x >= stepX && y >= stepY ? place - places[(y - stepY) * width + x - stepX] : new(float.NegativeInfinity);
        Vector3 best = MathF.Abs(on.Z) < MathF.Abs(back.Z) ? on : back;
        return float.IsFinite(best.Z) ? best : new Vector3(stepX, -stepY, 0);
    }

    /// <summary>The mean of what lies around at the same depth.</summary>
    private float Smooth(float[] rough, int x, int y)
    {
        int at = y * width + x;
        if (IsEmpty(at)) return 1;
        float sum = 0, count = 0;
        for (int tapY = Math.Max(0, y - 2); tapY <= Math.Min(height - 1, y + 2); tapY++)
        for (int tapX = Math.Max(0, x - 2); tapX <= Math.Min(width - 1, x + 2); tapX++)
        {
            int tap = tapY * width + tapX;
            if (IsEmpty(tap) || MathF.Abs(places[tap].Z - places[at].Z) > 0.15f) continue;
            sum += rough[tap];
            count++;
        }
        return sum / count;
    }
}
