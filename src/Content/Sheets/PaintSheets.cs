/*
 * Shows the decals and patterns by group on one contact sheet, in rows of ten. Save draws the
 * pictures at once, but Add only queues callbacks, which paint when the page is saved at the end.
 * The labels use the finished tiny font, so the fonts must be made before.
 */
using Lockwork.Content.Decals;
using Lockwork.Game.Foundation;
using SkiaSharp;

namespace Lockwork.Content.Sheets;

/// <summary>Every decal and pattern, large enough to judge and as small as the game's lists show it.</summary>
internal static class PaintSheets
{
    /// <summary>
    /// A row's 34 extra pixels hold the name and the small copy, which ends at 174 of 184.
    /// </summary>
    private const int Large = 150, Small = 40, Columns = 10, Gap = 10, Row = Large + 34;

    private static readonly SKColor honey = new(0xFFFFC040);

    public static void Save(string made, string sheets)
    {
        var label = new SampleText(Path.Combine(made, AssetNames.FontFolder, "tiny"));
        var page = new ContactSheet(Columns * (Large + Gap) + Gap);
        // Decals are drawn at twice the size shown, 300 for 150, and scaled down when painted.
        foreach ((string group, Decal[] decals) in DecalGroups.All) Add(group, [.. decals.Select(decal => (decal.Name, decal.Draw(Large * 2)))], tint: true);
        foreach ((string group, (string Name, Action<Tile> Draw)[] patterns) in Patterns.All)
            Add(group, [.. patterns.Select(pattern => (pattern.Name, Patterns.Draw(pattern.Name, pattern.Draw)))], tint: false);
        page.Save(Path.Combine(sheets, "paint.png"));

        void Add(string group, (string Name, SKBitmap Picture)[] pictures, bool tint)
        {
            page.Add(label.LineHeight + 8, canvas => label.Draw(canvas, group, Gap, 6, Pictures.Palette.Amber));
            foreach ((string Name, SKBitmap Picture)[] row in pictures.Chunk(Columns))
                page.Add(Row, canvas =>
                {
                    // The callback runs only in page.Save, so the bitmaps must stay undisposed
                    // until then.
                    for (int i = 0; i < row.Length; i++)
                    {
                        float x = Gap + i * (Large + Gap);
                        Draw(canvas, row[i].Picture, SKRect.Create(x, 4, Large, Large), null);
                        // The small copy ends at the right edge of the large one and hangs half
                        // below it, from 134 to 174.
                        if (tint) Draw(canvas, row[i].Picture, SKRect.Create(x + Large - Small, 4 + Large - Small / 2, Small, Small), honey);
                        label.Draw(canvas, row[i].Name, (int)x, Large + 8, ContactSheet.Ink);
                    }
                });
        }
    }

    private static void Draw(SKCanvas canvas, SKBitmap picture, SKRect place, SKColor? color)
    {
        using var paint = new SKPaint();
        // SrcIn keeps only the picture's opacity and fills it with the one colour. Without a
        // colour the picture keeps its own.
        if (color is { } one) paint.ColorFilter = SKColorFilter.CreateBlendMode(one, SKBlendMode.SrcIn);
        using SKImage image = SKImage.FromBitmap(picture);
        canvas.DrawImage(image, place, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), paint);
    }
}
