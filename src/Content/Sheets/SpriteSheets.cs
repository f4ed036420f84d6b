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
        SpritePage[] pages = [SpritePage.Interface, SpritePage.Badges, SpritePage.Panels, SpritePage.Boot];
        GridPage[] grids = [GridPage.DialogIcons, GridPage.Cards, GridPage.Tiles, GridPage.Backgrounds, GridPage.Strips, GridPage.Flags];
        foreach (int density in new[] { 1, 2 })
        {
            string folder = Path.Combine(made, density == 2 ? AssetNames.DoublePrefix : ""), ending = density == 2 ? "_2x.png" : ".png";
            var sprites = new ContactSheet(1200);
            foreach (SpritePage page in pages)
                AddPage(sprites, label, folder, page.Name, density, page.Sprites.Select(sprite => (sprite.Name, PageMaker.RectOf(sprite))));
            sprites.Save(Path.Combine(sheets, "sprites" + ending));

            var cells = new ContactSheet(1200);
            foreach (GridPage page in grids)
                AddPage(cells, label, folder, page.Name, density, page.Cells.Select((name, cell) => (name, PageMaker.RectOf(page, cell))));
            cells.Save(Path.Combine(sheets, "cells" + ending));

            var whole = new ContactSheet(1200);
            foreach (string name in Textures.Names.Concat([AssetNames.SmallIcons, AssetNames.LargeIcons, AssetNames.ColorPickerPage, AssetNames.AchievementPage, AssetNames.StatisticPrefix + "0", AssetNames.StatisticPrefix + "1"]))
                AddPage(whole, label, folder, name, 1, null);
            whole.Save(Path.Combine(sheets, "textures" + ending));
        }
    }

    private static void AddPage(
        ContactSheet sheet, SampleText label, string folder, string name, int density, IEnumerable<(string Name, SKRect Place)>? sprites)
    {
        string file = Path.Combine(folder, name + ".png");
        if (!File.Exists(file)) return;
        SKImage page = SKImage.FromEncodedData(file)!;
        sheet.Add(label.LineHeight + 12, canvas => label.Draw(canvas, $"{name}  {page.Width} x {page.Height}", Gap, 8, Palette.Amber));

        var row = new List<(string Name, SKRect Source, int X)>();
        int x = Gap;
        foreach ((string sprite, SKRect place) in sprites ?? [("", page.Info.Rect)])
        {
            SKRect source = SKRect.Create(place.Left * density, place.Top * density, place.Width * density, place.Height * density);
            int width = Math.Max((int)source.Width, label.Measure(sprite)) + Gap;
            if (x + width > sheet.Width)
            {
                AddRow(sheet, label, page, row);
                row = [];
                x = Gap;
            }
            row.Add((sprite, source, x));
            x += width;
        }
        AddRow(sheet, label, page, row);
    }

    private static void AddRow(ContactSheet sheet, SampleText label, SKImage page, List<(string Name, SKRect Source, int X)> row)
    {
        int height = (int)row.Max(sprite => sprite.Source.Height);
        sheet.Add(height + label.LineHeight + Gap, canvas =>
        {
            foreach ((string name, SKRect source, int x) in row)
            {
                canvas.DrawImage(page, source, SKRect.Create(x, 4, source.Width, source.Height), SKSamplingOptions.Default);
                label.Draw(canvas, name, x, height + 5, ContactSheet.Faint);
            }
        });
    }
}
