using Lockwork.Content.Pictures;
using Lockwork.Game.Foundation;
using SkiaSharp;

namespace Lockwork.Content.Sheets;

/// <summary>Every sprite as the game draws it, pixel for pixel, with its name.</summary>
public static class SpriteSheets
{
    private const int Gap = 10;

    public static void Save(string made, string sheets)
    {
        var label = new SampleText(Path.Combine(made, AssetNames.FontFolder, "tiny"));
        foreach (int density in new[] { 1, 2 })
        {
            SpritePage[] pages = [SpritePage.Interface, SpritePage.Boot];
            var sheet = new ContactSheet(1200);
            foreach (SpritePage page in pages) AddPage(sheet, label, made, page, density);
            sheet.Save(Path.Combine(sheets, density == 2 ? "sprites_2x.png" : "sprites.png"));
        }
    }

    private static void AddPage(ContactSheet sheet, SampleText label, string made, SpritePage page, int density)
    {
        SKImage image = SKImage.FromEncodedData(Path.Combine(made, density == 2 ? AssetNames.DoublePrefix : "", page.Name + ".png"))!;
        sheet.Add(label.LineHeight + 8, canvas => label.Draw(canvas, $"{page.Name}  {image.Width} x {image.Height}", Gap, 8, Palette.Amber));

        int x = Gap, height = 0;
        var row = new List<(SpritePlace Sprite, SKRect Source, int X)>();
        foreach (SpritePlace sprite in page.Sprites)
        {
            SKRect source = PageMaker.RectOf(sprite);
            source = SKRect.Create(source.Left * density, source.Top * density, source.Width * density, source.Height * density);
            int cell = Math.Max((int)source.Width, label.Measure(sprite.Name)) + Gap;
            if (x + cell > sheet.Width)
            {
                Flush();
                x = Gap;
            }
            row.Add((sprite, source, x));
            height = Math.Max(height, (int)source.Height);
            x += cell;
        }
        Flush();

        void Flush()
        {
            var (sprites, tallest) = (row.ToArray(), height);
            (row, height) = ([], 0);
            sheet.Add(tallest + label.LineHeight + Gap, canvas =>
            {
                foreach (var (sprite, source, left) in sprites)
                {
                    canvas.DrawImage(image, source, SKRect.Create(left, 4, source.Width, source.Height), SKSamplingOptions.Default);
                    label.Draw(canvas, sprite.Name, left, tallest + 4, ContactSheet.Faint);
                }
            });
        }
    }
}
