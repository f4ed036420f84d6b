/*
 * Turns a typeface into a bitmap font: a picture of white letters and a text that gives each
 * letter's rectangle, offsets and advance, followed by the kerning. The constructor fixes sizes
 * and typefaces; Make then measures the letters, packs their ink boxes, and passes the same
 * letters and places to both Describe and Draw. Those arrays are matched by index, so neither may
 * be reordered after packing. A description fits only the page made in the same call.
 */
using System.Globalization;
using System.Text;
using Lockwork.Content.Pictures;
using Lockwork.Game.Foundation;
using SkiaSharp;

namespace Lockwork.Content.Fonts;

/// <summary>Renders one font at one density: a page with all its letters, and the description that tells where they lie.</summary>
public sealed class BitmapFontWriter
{
    private const float CapitalHeight = 0.727f, Slant = -0.18f;

    private readonly SKFont font;
    private readonly SKFont? others;
    private readonly KerningPairs kerning;
    private readonly string name;
    /// <summary>
    /// In pixels of the page, with the density already multiplied in. The baseline is rounded
    /// before that: size 18 in a line of 22 gives 17.54, so 18, and 36 at double density, where
    /// rounding last would give 35.
    /// </summary>
    private readonly int size, lineHeight, baseline;

    /// <summary>
    /// Ink is measured from the pen on the baseline, so Top is negative for what stands above it.
    /// Font is kept because letters of two typefaces share the page.
    /// </summary>
    private readonly record struct Letter(int Code, SKFont Font, SKRectI Ink, int Advance);

    /// <param name="eastern">Has the letters of <see cref="CharacterSet.Eastern"/>; null leaves them out.</param>
    public BitmapFontWriter(FontFace face, FontStyle style, int density, SKTypeface? eastern = null)
    {
        name = face.Name;
        size = face.Size * density;
        lineHeight = face.LineHeight * density;
        // Capitals stand in the middle of their line; the same line at either density.
        baseline = (int)MathF.Round((face.LineHeight + face.Size * CapitalHeight) / 2) * density;
        kerning = KerningPairs.Of(style);
        font = Sized(InterFamily.Face(style));
        font.SkewX = style == FontStyle.Italic ? Slant : 0;
        if (eastern == null) return;
        others = Sized(eastern);
        // It has but one weight.
        others.Embolden = style == FontStyle.SemiBold;

        // Without subpixel placing, glyphs sit on whole pixels, as the whole-numbered places and
        // advances expect.
        SKFont Sized(SKTypeface typeface) => new(typeface, size) { Hinting = SKFontHinting.Normal, Edging = SKFontEdging.Antialias, Subpixel = false };
    }

    public (string Description, byte[] Page) Make()
    {
        // Tallest first, so that letters of like height come to lie beside each other on a shelf.
        Letter[] letters = [.. MeasureAll().OrderByDescending(letter => letter.Ink.Height)];
        var places = new SKPointI[letters.Length];
        SKSizeI page = ShelfPacker.Fit([.. letters.Select(letter => letter.Ink.Size)], places);
        return (Describe(letters, places, page), Draw(letters, places, page));
    }

    /// <summary>
    /// The two sets share no code, the first ending at 0x2718 and the second starting at 0x2E80, so
    /// no letter is described twice.
    /// </summary>
    private IEnumerable<Letter> MeasureAll() =>
        others == null ? Measure(font, CharacterSet.All()) : Measure(font, CharacterSet.All()).Concat(Measure(others, CharacterSet.Eastern()));

    private IEnumerable<Letter> Measure(SKFont font, IEnumerable<int> codes)
    {
        var widths = new float[1];
        var bounds = new SKRect[1];
        foreach (int code in codes)
        {
            ushort glyph = font.GetGlyph(code);
            // Glyph 0 means that the typeface lacks the character; it is left out of the page and
            // of the count.
            if (glyph == 0) continue;
            font.GetGlyphWidths([glyph], widths, bounds);
            bool blank = code is ' ' or 0xA0;
            // At small sizes the typeface's own blank hardly parts two words.
            int advance = (int)MathF.Round(blank ? MathF.Ceiling(0.3f * size) : widths[0]);
            // Rounding outwards moves each edge to the next whole pixel away from the ink, so that
            // soft edges are not cut off.
            yield return new Letter(code, font, SKRectI.Ceiling(bounds[0], outwards: true), advance);
        }
    }

    private byte[] Draw(Letter[] letters, SKPointI[] places, SKSizeI page)
    {
        using var bitmap = new SKBitmap(page.Width, page.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(bitmap);
        using var white = new SKPaint { Color = SKColors.White, IsAntialias = true };
        canvas.Clear(SKColors.Transparent);
        for (int i = 0; i < letters.Length; i++)
        {
            // A blank has nothing to draw, but Describe still lists it for its advance.
            if (letters[i].Ink.Width == 0) continue;
            // Moves the pen so that the ink, not the pen, starts at the packed place: with ink at
            // left 1, top -12 and place (40, 8), the pen goes to (39, 20).
            SKPointI pen = places[i] - new SKSizeI(letters[i].Ink.Left, letters[i].Ink.Top);
            canvas.DrawText(char.ConvertFromUtf32(letters[i].Code), pen.X, pen.Y, SKTextAlign.Left, letters[i].Font, white);
        }
        return PagePicture.Encode(bitmap);
    }

    private string Describe(Letter[] letters, SKPointI[] places, SKSizeI page)
    {
        // Numbers must look the same whatever the culture of the machine.
        CultureInfo plain = CultureInfo.InvariantCulture;
        var text = new StringBuilder()
            .AppendLine(plain, $"info face=\"Inter\" size={size}")
            .AppendLine(plain, $"common lineHeight={lineHeight} base={baseline} scaleW={page.Width} scaleH={page.Height} pages=1")
            .AppendLine(plain, $"page id=0 file=\"{name}.png\"")
            .AppendLine(plain, $"chars count={letters.Length}");
        for (int i = 0; i < letters.Length; i++)
        {
            (int code, _, SKRectI ink, int advance) = letters[i];
            // The y offset counts from the top of the line: baseline 18 and ink top -12 give 6.
            text.AppendLine(plain, $"char id={code} x={places[i].X} y={places[i].Y} width={ink.Width} height={ink.Height} xoffset={ink.Left} yoffset={baseline + ink.Top} xadvance={advance} page=0 chnl=15");
        }
        foreach ((int first, int second, float amount) in kerning.Pairs)
        {
            // Amounts are parts of the letter size. At size 18, -0.03 becomes -0.54 and is written
            // as -1, while 0.02 becomes 0.36, rounds to nothing and is dropped.
            int pixels = (int)MathF.Round(amount * size);
            if (pixels != 0) text.AppendLine(plain, $"kerning first={first} second={second} amount={pixels}");
        }
        return text.ToString();
    }
}
