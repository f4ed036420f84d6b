/*
 * Draws a fixed set of letters once into a texture and remembers where each one lies, so that text
 * can be drawn as rectangles cut from it. The constructor first lays the letters out in rows,
 * which settles the height, and only then draws them all at once. The indexer and Measure read the
 * places found there. GuiPass keeps a sheet for each size and weight, and disposes of them when
 * the display's size changes.
 */
using System.Runtime.InteropServices;
using Lockwork.Engine.Platform;
using SkiaSharp;

namespace Lockwork.Engine.Graphics;

/// <summary>The letters of one size on one texture, for texts of any size that the GUI's own fonts lack.</summary>
internal sealed class LetterSheet : IDisposable
{
    private const int Width = 1024, Gap = 2;
    /// <summary>
    /// Must be among the letters, as the indexer looks it up without a check.
    /// </summary>
    private const char Unknown = '?';

    /// <summary>Latin and Cyrillic, as the game speaks.</summary>
    private static readonly string letters =
        string.Concat(Enumerable.Range(' ', '~' - ' ' + 1).Select(c => (char)c)) + "ЁёІіЇїЄєҐґ°–—«»…" + string.Concat(Enumerable.Range('А', 64).Select(c => (char)c));

    private readonly Dictionary<char, Letter> places = [];

    public LetterSheet(SKTypeface face, int size)
    {
        using var font = new SKFont(face, size) { Subpixel = true, Edging = SKFontEdging.Antialias, Hinting = SKFontHinting.None };
        SKFontMetrics metrics = font.Metrics;
        // Skia gives the ascent as a negative number, up from the baseline; above is the way from
        // a row's top down to its baseline.
        int above = (int)MathF.Ceiling(-metrics.Ascent), rowHeight = above + (int)MathF.Ceiling(metrics.Descent) + Gap;
        int x = Gap, row = 0;
        float[] advances = font.GetGlyphWidths(letters);
        for (int i = 0; i < letters.Length; i++)
        {
            (char letter, float advance) = (letters[i], advances[i]);
            // Room for the gap on both sides: an advance of 9.3 takes 10 + 4 = 14 pixels.
            int wide = (int)MathF.Ceiling(advance) + 2 * Gap;
            if (x + wide > Width) (x, row) = (Gap, row + 1);
            places.TryAdd(letter, new Letter(x, row * rowHeight, wide, advance));
            x += wide;
        }
        Height = rowHeight;
        // Size 20 gives 24.2, rounded to 24, so that lines lie whole pixels apart.
        LineHeight = MathF.Round(size * 1.21f);
        // Row is the number of the last row, counted from 0, hence one more. Draw reads the
        // places, so they must all be there by now.
        Texture = Draw(font, above, (row + 1) * rowHeight);
    }

    public Texture Texture { get; }

    /// <summary>Of each letter's place on the sheet, in pixels.</summary>
    public int Height { get; }

    /// <summary>From one line of text to the next.</summary>
    public float LineHeight { get; }

    public Letter this[char letter] => places.TryGetValue(letter, out Letter found) ? found : places[Unknown];

    /// <summary>
    /// Before the style's width is applied; the caller multiplies by it. A letter that is not on
    /// the sheet counts as wide as the question mark drawn for it.
    /// </summary>
    public float Measure(ReadOnlySpan<char> line)
    {
        float width = 0;
        foreach (char letter in line) width += this[letter].Advance;
        return width;
    }

    public void Dispose() => Texture.Dispose();

    private Texture Draw(SKFont font, int above, int height)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(Width, height, SKColorType.Alpha8));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear(SKColors.Transparent);
            using var ink = new SKPaint { Color = SKColors.White, IsAntialias = true };
            using var all = new SKTextBlobBuilder();
            SKPositionedRunBuffer run = all.AllocatePositionedRun(font, places.Count);
            // Keys and values of an unchanged dictionary come in the same order, so each glyph
            // meets its own position below.
            font.GetGlyphs([.. places.Keys], run.Glyphs);
            int i = 0;
            foreach (Letter place in places.Values) run.Positions[i++] = new(place.X + Gap, place.Y + above);
            using SKTextBlob text = all.Build()!;
            canvas.DrawText(text, 0, 0, ink);
        }
        var texture = new Texture(Width, height) { Name = "letters" };
        ReadOnlySpan<byte> inks = bitmap.GetPixelSpan();
        Span<uint> pixels = texture.Pixels;
        // Rows of the bitmap may be padded, so steps go by this and not by Width.
        int rowBytes = bitmap.RowBytes;
        for (int y = 0; y < height; y++)
        {
            ReadOnlySpan<byte> from = inks.Slice(y * rowBytes, Width);
            // The bitmap begins with its top row, the texture with its bottom one: row 0 goes to
            // height - 1.
            Span<uint> to = pixels.Slice((height - 1 - y) * Width, Width);
            // Coverage becomes alpha over white, 128 giving 0x80FFFFFF, so that the tint alone
            // decides the colour. Empty pixels are white too, or filtering would darken the edges.
            for (int x = 0; x < to.Length; x++) to[x] = (uint)from[x] << 24 | 0xFFFFFF;
        }
        texture.Apply(keepReadable: false);
        return texture;
    }

    /// <param name="X">On the sheet, from its top left.</param>
    /// <param name="Advance">To where the next letter begins.</param>
    [StructLayout(LayoutKind.Auto)]
    public readonly record struct Letter(int X, int Y, int Width, float Advance)
    {
        /// <summary>How far its picture begins before the place where it is written.</summary>
        public const int Before = Gap;
    }
}
