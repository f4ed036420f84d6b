using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Paint;

/// <summary>
/// Paints on a texture in two steps: first triangles mark the pixels that they cover, then the marks are laid over the
/// texture in the zone's colour. The marks stay, so that another colour needs only the second step.
/// </summary>
public abstract class PixelCanvas : TriangleRasterizer
{
    /// <summary>Of 255: below this alpha nothing is painted.</summary>
    public const uint LeastAlpha = 3;

    private int left, right, bottom, top;

    protected PixelCanvas(Texture texture, Color color)
    {
        (Target, Color, Width, Height) = (texture, color, texture.Width, texture.Height);
        (left, right, bottom, top) = (Width, 0, Height, 0);
    }

    /// <summary>Replaced when the zone changes to another layer.</summary>
    public Texture Target { get; set; }

    /// <summary>The tint of all that was marked.</summary>
    public Color Color { get; set; }

    public int Width { get; }
    public int Height { get; }

    /// <summary>What it paints on: x, y, width, height from the bottom left.</summary>
    public (int X, int Y, int Width, int Height) Area => HasDirtyRect ? (left, bottom, right - left + 1, top - bottom + 1) : default;

    public bool HasDirtyRect => right >= left && top >= bottom;

    /// <summary>In texture coordinates.</summary>
    public void FillTriangleScaled(Vector2 a, Vector2 b, Vector2 c) => FillTriangle(ToPixels(a), ToPixels(b), ToPixels(c));

    public void FillTriangleScaled(Vector2 a, Vector2 b, Vector2 c, Vector3 valueA, Vector3 valueB, Vector3 valueC) =>
        FillTriangleVector(ToPixels(a), ToPixels(b), ToPixels(c), valueA, valueB, valueC);

    /// <summary>
    /// Lays the marks over what the texture shows. On bare ground it then holds the colour times its alpha, and the
    /// square of that alpha.
    /// </summary>
    public void ApplyToTexture() => Apply([this]);

    /// <summary>One after the other. Several cores each take some rows, and all that lies on them.</summary>
    public static void Apply(IEnumerable<PixelCanvas> inOrder)
    {
        const int rowsAtOnce = 32;
        IGrouping<Texture, PixelCanvas>[] sheets = [.. inOrder.Where(static canvas => canvas.HasDirtyRect).GroupBy(static canvas => canvas.Target)];
        // Made now, before several want them at once.
        foreach (IGrouping<Texture, PixelCanvas> sheet in sheets) _ = sheet.Key.Pixels;
        Parallel.ForEach(
            sheets.SelectMany(static sheet => Enumerable.Range(0, (sheet.Key.Height + rowsAtOnce - 1) / rowsAtOnce).Select(part => (Sheet: sheet, First: part * rowsAtOnce))),
            static work =>
            {
                foreach (PixelCanvas canvas in work.Sheet)
                    for (int y = Math.Max(canvas.bottom, work.First), end = Math.Min(canvas.top + 1, work.First + rowsAtOnce); y < end; y++)
                        canvas.LayRow(y, canvas.Target.Pixels.Slice(y * canvas.Width, canvas.Width));
            });
    }

    /// <summary>Lays its marks of one row on the texture's.</summary>
    protected abstract void LayRow(int y, Span<uint> pixels);

    protected void Lay(ReadOnlySpan<uint> marks, Span<uint> pixels)
    {
        // Mostly the same mark comes on the same ground many times in a row, and paint that covers hides any ground.
        bool covers = Color.A >= 1, plain = Color == Color.White;
        (uint Mark, uint Below, uint Paint) last = default;
        for (int i = 0; i < pixels.Length; i++)
        {
            uint mark = marks[i];
            if (mark >> 24 < LeastAlpha) continue;
            if (plain && mark >> 24 == 255)
            {
                pixels[i] = mark;
                continue;
            }
            if (mark != last.Mark || pixels[i] != last.Below && !(covers && mark == uint.MaxValue)) last = (mark, pixels[i], Lay(Color.FromPacked(mark), pixels[i]));
            pixels[i] = last.Paint;
        }
    }

    /// <summary>Something comes on this part of a row.</summary>
    protected void Note(int first, int last, int y) =>
        (left, right, bottom, top) = (Math.Min(left, first), Math.Max(right, last), Math.Min(bottom, y), Math.Max(top, y));

    /// <summary>Textures repeat: what leaves on one side comes in again on the other.</summary>
    protected (int X, int Y) Inside(int x, int y)
    {
        if ((uint)x >= (uint)Width) x = (x % Width + Width) % Width;
        if ((uint)y >= (uint)Height) y = (y % Height + Height) % Height;
        return (x, y);
    }

    protected override int MapColumn(int x) => x;

    protected override int MapRow(int y) => y;

    protected override bool AcceptTriangle(Vector2 a, Vector2 b, Vector2 c) => true;

    private uint Lay(Color mark, uint below)
    {
        Color paint = mark * Color;
        float alpha = paint.A, rest = 1 - alpha;
        if (alpha >= 1) return (paint with { A = 1 }).ToPacked();
        Color ground = Color.FromPacked(below);
        float cover = alpha * alpha + rest * ground.A;
        return new Color(paint.R * alpha + ground.R * rest, paint.G * alpha + ground.G * rest, paint.B * alpha + ground.B * rest, cover + ground.A * (1 - cover)).ToPacked();
    }

    /// <summary>Whole numbers are the middles of pixels.</summary>
    private Vector2 ToPixels(Vector2 uv) => uv * new Vector2(Width, Height) - new Vector2(0.5f);
}
