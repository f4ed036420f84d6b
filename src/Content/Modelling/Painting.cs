using System.Collections.Concurrent;
using System.Numerics;
using SkiaSharp;

namespace Lockwork.Content.Modelling;

/// <summary>Paints the picture that an unwrapping laid out: every pixel asks its finish how it looks at that spot of the part.</summary>
public static class Painting
{
    /// <summary>Shade changes slowly: it is worked out once for a square of this size, in centimetres, with so many rays. Few look into hollows.</summary>
    private const float ShadeSquare = 0.12f;

    /// <inheritdoc cref="ShadeSquare"/>
    private const int ShadeRays = 24, InnerRays = 12;

    /// <summary>The colours, and a grey picture of the relief that paint leaves.</summary>
    public static (byte[] Colours, byte[] Relief) Paint(Unwrapping layout)
    {
        uint[] pixels = new uint[layout.Size * layout.Size], relief = new uint[pixels.Length];
        Dictionary<Mesh, Shade> shades = layout.Patches.Select(patch => patch.Mesh).Distinct().AsParallel().ToDictionary(mesh => mesh, mesh => new Shade(mesh));
        // One by one and the largest first, so that no core is left with a large patch at the end.
        OrderablePartitioner<Patch> order = Partitioner.Create(layout.Patches.OrderByDescending(patch => patch.Size.X * patch.Size.Y), EnumerablePartitionerOptions.NoBuffering);
        Parallel.ForEach(order, patch => PaintPatch(layout, patch, shades[patch.Mesh], pixels, relief));
        Spread(pixels, layout.Size);
        return (Encode(pixels, layout.Size, layout.Size), EncodeGrey(Halve(Spread(relief, layout.Size), layout.Size), layout.Size / 2));
    }

    /// <summary>A JPEG: at this quality grain and edges stay clean.</summary>
    public static unsafe byte[] Encode(uint[] pixels, int width, int height)
    {
        fixed (uint* start = pixels)
        {
            using var pixmap = new SKPixmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque), (nint)start);
            using SKData data = pixmap.Encode(SKEncodedImageFormat.Jpeg, 92)!;
            return data.ToArray();
        }
    }

    private static unsafe byte[] EncodeGrey(uint[] pixels, int size)
    {
        byte[] grey = [.. pixels.Select(pixel => (byte)pixel)];
        fixed (byte* start = grey)
        {
            using var pixmap = new SKPixmap(new SKImageInfo(size, size, SKColorType.Gray8, SKAlphaType.Opaque), (nint)start);
            using SKData data = pixmap.Encode(SKEncodedImageFormat.Jpeg, 85)!;
            return data.ToArray();
        }
    }

    /// <summary>
    /// Gives the free room between the patches the colours around it, from small copies of the picture,
    /// so that no seam shows when it is drawn small.
    /// </summary>
    private static uint[] Spread(uint[] pixels, int size)
    {
        if (size == 1) return pixels;
        uint[] small = Spread(Halve(pixels, size), size / 2);
        Parallel.For(0, size, y =>
        {
            for (int x = 0; x < size; x++)
                if (pixels[y * size + x] == 0) pixels[y * size + x] = small[y / 2 * (size / 2) + x / 2];
        });
        return pixels;
    }

    private static uint[] Halve(uint[] pixels, int size)
    {
        int half = size / 2;
        var small = new uint[half * half];
        Parallel.For(0, half, y =>
        {
            for (int x = 0; x < half; x++)
            {
                int at = y * 2 * size + x * 2;
                small[y * half + x] = Average(pixels[at], pixels[at + 1], pixels[at + size], pixels[at + size + 1]);
            }
        });
        return small;
    }

    /// <summary>Of the pixels that are painted; 0 when none is.</summary>
    private static uint Average(params ReadOnlySpan<uint> pixels)
    {
        uint red = 0, green = 0, blue = 0, count = 0;
        foreach (uint pixel in pixels)
        {
            if (pixel == 0) continue;
            (red, green, blue, count) = (red + (pixel & 0xFF), green + (pixel >> 8 & 0xFF), blue + (pixel >> 16 & 0xFF), count + 1);
        }
        return count == 0 ? 0 : 0xFF000000 | blue / count << 16 | green / count << 8 | red / count;
    }

    private static void PaintPatch(Unwrapping layout, Patch patch, Shade shade, uint[] pixels, uint[] relief)
    {
        int margin = layout.Margin;
        int width = (int)MathF.Ceiling(patch.Size.X * layout.Scale) + margin * 2, height = (int)MathF.Ceiling(patch.Size.Y * layout.Scale) + margin * 2;
        var spots = new Spot[width * height];
        for (int t = 0; t < patch.Triangles.Length; t++) Lay(layout, patch, t, spots, width, height, margin);
        int step = Math.Max(4, (int)(ShadeSquare * layout.Scale));
        float[] open = Shadow(shade, spots, width, height, step, out int columns);

        // Red, green and blue, then what paint leaves of them.
        var colours = new Vector4[spots.Length];
        for (int i = 0; i < spots.Length; i++)
        {
            if (!spots[i].Set) continue;
            float openness = Blend(open, columns, (float)(i % width) / step, (float)(i / width) / step);
            spots[i].Surface = patch.Mesh.SurfaceAt(spots[i].Surface, spots[i].Position);
            Vector3 colour = Paintwork.Colour(spots[i].Surface, spots[i].Position, spots[i].Normal, openness);
            colours[i] = Vector4.Clamp(new Vector4(colour, Paintwork.Relief(spots[i].Surface, spots[i].Position, openness)), Vector4.Zero, Vector4.One);
        }

        int left = (int)patch.Corner.X - margin, top = (int)patch.Corner.Y - margin;
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++)
            {
                if (!spots[y * width + x].Set) continue;
                Vector4 colour = Smooth(spots, colours, width, height, x, y) * 255;
                int place = (top + y) * layout.Size + left + x;
                pixels[place] = 0xFF000000 | (uint)colour.Z << 16 | (uint)colour.Y << 8 | (uint)colour.X;
                relief[place] = 0xFF000000 | (uint)colour.W * 0x010101;
            }
    }

    /// <summary>A pixel's colour, mixed with its neighbours' where two surfaces meet, so that narrow bevels make even lines.</summary>
    private static Vector4 Smooth(Spot[] spots, Vector4[] colours, int width, int height, int x, int y)
    {
        int own = y * width + x;
        Vector4 sum = colours[own] * 2;
        float weight = 2;
        bool border = false;
        Add(x > 0, own - 1);
        Add(x < width - 1, own + 1);
        Add(y > 0, own - width);
        Add(y < height - 1, own + width);
        return border ? sum / weight : colours[own];

        void Add(bool exists, int other)
        {
            if (!exists || !spots[other].Set) return;
            border |= spots[other].Surface != spots[own].Surface;
            sum += colours[other];
            weight++;
        }
    }

    private struct Spot
    {
        public Vector3 Position, Normal;
        public Surface Surface;
        public bool Set;

        /// <summary>How far the pixel's middle lies outside its triangle; the nearest triangle wins.</summary>
        public float Outside;
    }

    /// <summary>Marks the pixels of one triangle, and those just beside it.</summary>
    private static void Lay(Unwrapping layout, Patch patch, int triangle, Spot[] spots, int width, int height, int margin)
    {
        Vector2 a = Pixel(0), b = Pixel(1), c = Pixel(2);
        float area = (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
        if (MathF.Abs(area) < 1e-5f) return;
        MeshCorner p = Corner(0), q = Corner(1), r = Corner(2);
        Side ab = new(a, b, area), bc = new(b, c, area), ca = new(c, a, area);
        Vector2 low = Vector2.Min(a, Vector2.Min(b, c)), high = Vector2.Max(a, Vector2.Max(b, c));
        for (int y = Math.Max(0, (int)(low.Y - margin)); y <= Math.Min(height - 1, (int)(high.Y + margin)); y++)
            for (int x = Math.Max(0, (int)(low.X - margin)); x <= Math.Min(width - 1, (int)(high.X + margin)); x++)
            {
                var at = new Vector2(x + 0.5f, y + 0.5f);
                float outside = Math.Max(0, Math.Max(ab.Height(at), Math.Max(bc.Height(at), ca.Height(at))));
                ref Spot spot = ref spots[y * width + x];
                if (outside > margin || spot.Set && spot.Outside <= outside) continue;
                float u = ((b.X - at.X) * (c.Y - at.Y) - (b.Y - at.Y) * (c.X - at.X)) / area;
                float v = ((c.X - at.X) * (a.Y - at.Y) - (c.Y - at.Y) * (a.X - at.X)) / area;
                (u, v) = (Math.Clamp(u, 0, 1), Math.Clamp(v, 0, 1));
                float w = Math.Max(0, 1 - u - v), sum = u + v + w;
                spot = new Spot
                {
                    Position = (p.Position * u + q.Position * v + r.Position * w) / sum,
                    Normal = Vector3.Normalize(p.Normal * u + q.Normal * v + r.Normal * w),
                    Surface = patch.Mesh.Surfaces[patch.Triangles[triangle]],
                    Set = true,
                    Outside = outside,
                };
            }

        Vector2 Pixel(int corner) => patch.Flat[triangle * 3 + corner] * layout.Scale + new Vector2(margin);
        MeshCorner Corner(int corner) => patch.Mesh.Corners[patch.Triangles[triangle] * 3 + corner];
    }

    /// <summary>One side of a triangle, and how far outside it something lies.</summary>
    private readonly struct Side
    {
        private readonly Vector2 from, outwards;

        public Side(Vector2 from, Vector2 to, float area)
        {
            Vector2 side = to - from;
            this.from = from;
            outwards = new Vector2(side.Y, -side.X) * (MathF.Sign(area) / (side.Length() + 1e-9f));
        }

        public float Height(Vector2 p) => Vector2.Dot(p - from, outwards);
    }

    /// <summary>Openness on a coarse grid over the patch.</summary>
    private static float[] Shadow(Shade shade, Spot[] spots, int width, int height, int step, out int columns)
    {
        columns = width / step + 2;
        int rows = height / step + 2;
        var open = new float[columns * rows];
        Array.Fill(open, -1);
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++)
                if (Nearest(spots, width, height, column * step, row * step, step) is Spot spot)
                    open[row * columns + column] = shade.Openness(spot.Position, spot.Normal, spot.Surface.Finish == Finish.Inside ? InnerRays : ShadeRays);
        return open;
    }

    private static Spot? Nearest(Spot[] spots, int width, int height, int x, int y, int step)
    {
        int best = int.MaxValue;
        Spot? found = null;
        for (int j = Math.Max(0, y - step + 1); j < Math.Min(height, y + step); j++)
            for (int i = Math.Max(0, x - step + 1); i < Math.Min(width, x + step); i++)
            {
                int distance = (i - x) * (i - x) + (j - y) * (j - y);
                if (distance >= best || !spots[j * width + i].Set) continue;
                best = distance;
                found = spots[j * width + i];
            }
        return found;
    }

    /// <summary>The value between four grid points, of those that have one.</summary>
    private static float Blend(float[] grid, int columns, float x, float y)
    {
        int column = (int)x, row = (int)y;
        float sum = 0, weights = 0;
        for (int j = 0; j < 2; j++)
            for (int i = 0; i < 2; i++)
            {
                float value = grid[(row + j) * columns + column + i];
                float weight = MathF.Abs(1 - i - (x - column)) * MathF.Abs(1 - j - (y - row)) + 1e-5f;
                if (value < 0) continue;
                sum += value * weight;
                weights += weight;
            }
        return weights > 0 ? sum / weights : 1;
    }
}
