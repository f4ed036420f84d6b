using System.Numerics;

namespace Lockwork.Content.Studio;

/// <summary>Which triangle each sample of a picture sees, and how near it is.</summary>
internal sealed class Film
{
    /// <summary>Rows that one core fills at a time.</summary>
    private const int Band = 32;

    public readonly int Width, Height;

    /// <summary>-1 where nothing is.</summary>
    public readonly int[] Triangles;
    public readonly float[] Near;

    private readonly Vector3[] seen;

    /// <param name="seen">The scene's corners, three a triangle: left, top, and how near, above 0.</param>
    public Film(int width, int height, Vector3[] seen)
    {
        (Width, Height, this.seen) = (width, height, seen);
        Triangles = new int[Width * Height];
        Array.Fill(Triangles, -1);
        Near = new float[Width * Height];
        var byBand = new List<int>[(Height + Band - 1) / Band];
        for (int band = 0; band < byBand.Length; band++) byBand[band] = [];
        for (int t = 0; t * 3 < seen.Length; t++)
        {
            Vector3 a = seen[t * 3], b = seen[t * 3 + 1], c = seen[t * 3 + 2];
            // What looks away is hidden by what looks here.
            if (Area(a, b, c) >= 0) continue;
            int first = Math.Max(0, (int)Math.Min(a.Y, Math.Min(b.Y, c.Y))), last = Math.Min(Height - 1, (int)Math.Max(a.Y, Math.Max(b.Y, c.Y)));
            for (int band = first / Band; band <= last / Band && first <= last; band++) byBand[band].Add(t);
        }
        Parallel.For(0, byBand.Length, band =>
        {
            foreach (int triangle in byBand[band]) Fill(triangle, band * Band, Math.Min(Height, (band + 1) * Band));
        });
    }

    /// <summary>How much of each corner a spot of a triangle takes.</summary>
    public Vector3 Shares(int triangle, float x, float y)
    {
        Vector3 a = seen[triangle * 3], b = seen[triangle * 3 + 1], c = seen[triangle * 3 + 2], p = new(x, y, 0);
        // A near corner counts for more than its part of the screen.
        var shares = new Vector3(Area(b, c, p) * a.Z, Area(c, a, p) * b.Z, Area(a, b, p) * c.Z);
        return shares / (shares.X + shares.Y + shares.Z);
    }

    private static float Area(Vector3 a, Vector3 b, Vector3 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);

    private void Fill(int triangle, int top, int bottom)
    {
        Vector3 a = seen[triangle * 3], b = seen[triangle * 3 + 1], c = seen[triangle * 3 + 2];
        float area = Area(a, b, c);
        int left = Math.Max(0, (int)Math.Min(a.X, Math.Min(b.X, c.X))), right = Math.Min(Width - 1, (int)Math.Max(a.X, Math.Max(b.X, c.X)));
        top = Math.Max(top, (int)Math.Min(a.Y, Math.Min(b.Y, c.Y)));
        bottom = Math.Min(bottom, (int)Math.Max(a.Y, Math.Max(b.Y, c.Y)) + 1);
        float stepA = (b.Y - c.Y) / area, stepB = (c.Y - a.Y) / area;
        for (int y = top; y < bottom; y++)
        {
            var p = new Vector3(left + 0.5f, y + 0.5f, 0);
            float startA = Area(b, c, p) / area, startB = Area(c, a, p) / area, from = 0, to = right - left;
            Cut(startA, stepA, ref from, ref to);
            Cut(startB, stepB, ref from, ref to);
            Cut(1 - startA - startB, -stepA - stepB, ref from, ref to);
            // A little more than the row crosses: rounding decides at the edges.
            int last = Math.Min(right - left, (int)to + 1);
            for (int i = Math.Max(0, (int)from - 1), at = y * Width + left + i; i <= last; i++, at++)
            {
                float shareA = startA + stepA * i, shareB = startB + stepB * i, shareC = 1 - shareA - shareB;
                if (shareA < 0 || shareB < 0 || shareC < 0) continue;
                float near = shareA * a.Z + shareB * b.Z + shareC * c.Z;
                if (near <= Near[at]) continue;
                (Near[at], Triangles[at]) = (near, triangle);
            }
        }
    }

    /// <summary>Leaves of a row what lies on the inner side of an edge, where the share isn't below 0.</summary>
    private static void Cut(float start, float step, ref float from, ref float to)
    {
        if (step > 0) from = Math.Max(from, -start / step);
        else if (step < 0) to = Math.Min(to, -start / step);
        else if (start < 0) to = -2;
    }
}
