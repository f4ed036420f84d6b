/*
 * Reads a font's page and text description and writes with them, to show the font as it was made.
 * The constructor fills the letter and kerning tables, Draw copies letters by them, and Measure
 * runs Draw to get the same width.
 */
using System.Globalization;
using SkiaSharp;

namespace Lockwork.Content.Sheets;

/// <summary>Writes with a font as it was made: its letters copied from the page, pixel for pixel, at the places that its description tells.</summary>
public sealed class SampleText
{
    private readonly SKImage page;
    /// <summary>
    /// By character code, the values of a char line: code, x, y, width and height on the page, x
    /// and y offset, advance.
    /// </summary>
    private readonly Dictionary<int, int[]> letters = [];
    private readonly Dictionary<(int, int), int> kerning = [];

    public int LineHeight { get; }

    public SampleText(string pathWithoutEnding)
    {
        page = SKImage.FromEncodedData(pathWithoutEnding + ".png")!;
        foreach (string line in File.ReadLines(pathWithoutEnding + ".txt"))
        {
            if (line.StartsWith("common ")) LineHeight = Values(line)[0];
            if (line.StartsWith("char ")) letters[Values(line)[0]] = Values(line);
            if (line.StartsWith("kerning ") && Values(line) is [var first, var second, var amount]) kerning[(first, second)] = amount;
        }
    }

    /// <summary>
    /// Takes the top left of the line and returns where the next letter would begin.
    /// </summary>
    public int Draw(SKCanvas canvas, string text, int x, int y, SKColor color)
    {
        using var tint = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(color, SKBlendMode.Modulate) };
        int previous = 0;
        foreach (char code in text)
        {
            // A skipped letter takes no room and does not become the previous one, so its
            // neighbours are kerned as a pair.
            if (!letters.TryGetValue(code, out int[]? letter)) continue;
            x += kerning.GetValueOrDefault((previous, code));
            canvas.DrawImage(page,
                SKRect.Create(letter[1], letter[2], letter[3], letter[4]),
                SKRect.Create(x + letter[5], y + letter[6], letter[3], letter[4]), SKSamplingOptions.Default, tint);
            x += letter[7];
            previous = code;
        }
        return x;
    }

    public int Measure(string text)
    {
        using var nowhere = new SKCanvas(new SKBitmap(1, 1));
        return Draw(nowhere, text, 0, 0, SKColors.White);
    }

    /// <summary>
    /// Splitting "char id=65 x=3" gives char, id, 65, x, 3; without the first two, each second
    /// piece is a value: 65, 3. The pieces must be parted by single spaces, and the values must be
    /// whole numbers.
    /// </summary>
    private static int[] Values(string line) =>
        [.. line.Split(' ', '=').Skip(2).Where((_, place) => place % 2 == 0).Select(value => int.Parse(value, CultureInfo.InvariantCulture))];
}
