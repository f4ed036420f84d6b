/*
 * Holds the canvas, the random numbers and the drawing tools for one seamless picture. A caller
 * lays the Ground, draws with Stroke, Dome or Scatter and then reads Bitmap. All shapes end in Put
 * with a paint, which repeats them across the edges. One generator feeds every random choice, so
 * an added or moved call to Next, Island or Places changes all that follows.
 */
using Lockwork.Content.Pictures;
using SkiaSharp;

namespace Lockwork.Content.Decals;

/// <summary>A pattern while it is drawn. What crosses an edge comes in again at the other.</summary>
internal sealed class Tile
{
    public const int Side = 512;

    private readonly SKCanvas canvas;
    private readonly Random random;

    /// <param name="seed">The same one gives the same picture.</param>
    public Tile(int seed)
    {
        canvas = new SKCanvas(Bitmap);
        random = new Random(seed);
    }

    public SKBitmap Bitmap { get; } = new(new SKImageInfo(Side, Side, SKColorType.Rgba8888, SKAlphaType.Premul));

    public float Next(float from, float to) => from + (to - from) * random.NextSingle();

    /// <summary>
    /// Replaces every pixel, so it must come before any shape.
    /// </summary>
    public void Ground(uint color) => canvas.Clear(new SKColor(color));

    public void Put(string data, SKPaint paint)
    {
        using SKPath path = SKPath.ParseSvgPathData(data)!;
        SKRect box = path.Bounds;
        // Room for a line's width.
        box.Inflate(24, 24);
        // Copies go one tile each way, so a shape must stay between -512 and 1024 to wrap fully. A
        // box from 500 to 530 is drawn in place and again from -12 to 18; the copy to the right is
        // skipped.
        for (int y = -1; y <= 1; y++)
        for (int x = -1; x <= 1; x++)
        {
            if (box.Right + x * Side < 0 || box.Left + x * Side > Side || box.Bottom + y * Side < 0 || box.Top + y * Side > Side) continue;
            canvas.Save();
            // Moving the canvas and not the path carries the paint's gradient along, so a copy is
            // shaded like its first.
            canvas.Translate(x * Side, y * Side);
            canvas.DrawPath(path, paint);
            canvas.Restore();
        }
    }

    public void Put(string data, uint color)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = new SKColor(color) };
        Put(data, paint);
    }

    public void Stroke(string data, uint color, float width)
    {
        using var paint = new SKPaint
        {
            IsAntialias = true, Color = new SKColor(color), Style = SKPaintStyle.Stroke, StrokeWidth = width, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round,
        };
        Put(data, paint);
    }

    /// <summary>A disc that is lit from one side.</summary>
    public void Dome(string data, float x, float y, float radius, uint light, uint middle, uint dark)
    {
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateRadialGradient(new(x, y), radius, [new(light), new(middle), new(dark)], [0, 0.42f, 1], SKShaderTileMode.Clamp),
        };
        Put(data, paint);
    }

    /// <summary>An uneven island with a soft outline, longer than high.</summary>
    public string Island(float x, float y, float radius, float stretch, float rough = 0.42f, float tilt = 0.3f)
    {
        // These are drawn once per island, before the loop, as the whole outline shares them.
        float lean = Next(-tilt, tilt), two = Next(0, 6.3f), three = Next(0, 6.3f), five = Next(0, 6.3f);
        (float sin, float cos) = MathF.SinCos(lean);
        var points = new List<(float, float)>();
        for (int i = 0; i < 26; i++)
        {
            float a = i / 26f * MathF.Tau;
            // Waves of 2, 3 and 5 whole periods close the outline. They add up to at most 1.54, so
            // rough must stay below about 0.64 to keep the radius above zero.
            float r = radius * (1 + rough * (0.5f * MathF.Sin(2 * a + two) + 0.62f * MathF.Sin(3 * a + three) + 0.42f * MathF.Sin(5 * a + five)));
            float across = MathF.Cos(a) * r * stretch, up = MathF.Sin(a) * r;
            points.Add((x + across * cos - up * sin, y + across * sin + up * cos));
        }
        return Repeats.Curve(points);
    }

    /// <summary>Places that keep their distance, across the edges too.</summary>
    public List<(float X, float Y)> Places(int count, float apart)
    {
        var places = new List<(float X, float Y)>();
        // Stops after 4000 tries, so a crowded tile may get fewer places than count.
        for (int tries = 0; places.Count < count && tries < 4000; tries++)
        {
            (float X, float Y) place = (Next(0, Side), Next(0, Side));
            if (places.All(other => Distance(place.X - other.X, place.Y - other.Y) > apart)) places.Add(place);
        }
        return places;

        // Measures the shorter way round the tile: a difference of 500 counts as 12.
        static float Distance(float x, float y)
        {
            (x, y) = (MathF.Abs(x), MathF.Abs(y));
            (x, y) = (MathF.Min(x, Side - x), MathF.Min(y, Side - y));
            return MathF.Sqrt(x * x + y * y);
        }
    }

    /// <summary>Islands of one colour all over the tile.</summary>
    public void Scatter(uint color, int count, float apart, float radius, float stretch, float rough = 0.45f, float tilt = 0.3f)
    {
        foreach ((float x, float y) in Places(count, apart)) Put(Island(x, y, radius, stretch, rough, tilt), color);
    }

    public string Box(float x, float y, float width, float height) => Outline.Box(x, y, width, height);
}
