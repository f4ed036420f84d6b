/*
 * Cuts the sprites out of the finished pages and lays them out with their names, on three sheets
 * for each density: named sprites, grid cells and whole textures. Save turns each source into
 * Sprite records, AddRows breaks them into rows that fit the sheet, and AddRow queues the drawing,
 * which happens when the sheet is saved. It reads the files back from the output folder, so pages
 * and fonts must be there first.
 */
using Lockwork.Content.Pictures;
using Lockwork.Game.Foundation;
using SkiaSharp;

namespace Lockwork.Content.Sheets;

/// <summary>Every sprite as the game draws it, pixel for pixel, with its name.</summary>
public static class SpriteSheets
{
    private const int Gap = 10;

    private static readonly SpritePage[] pages = [SpritePage.Interface, SpritePage.Badges, SpritePage.Panels, SpritePage.Boot, SpritePage.SignIn, SpritePage.GuideArrows];

    private static readonly GridPage[] grids =
        [GridPage.DialogIcons, GridPage.Cards, GridPage.Tiles, GridPage.Backgrounds, GridPage.Strips, GridPage.Flags, GridPage.Groups, GridPage.Banners, GridPage.Categories];

    /// <summary>
    /// Unlike those in the two lists above, these are shown uncut, and one that is missing at a
    /// density is left out.
    /// </summary>
    private static readonly string[] whole =
    [
        .. Textures.Names, AssetNames.SmallIcons, AssetNames.LargeIcons, AssetNames.ColorPickerPage,
        AssetNames.SharedPage + "0", AssetNames.StatisticPrefix + "0", AssetNames.StatisticPrefix + "1", AssetNames.AchievementPage,
    ];

    /// <summary>
    /// Place is in pixels of the loaded page, so it is already multiplied by the density.
    /// </summary>
    private readonly record struct Sprite(string Name, SKImage Page, SKRect Place);

    public static void Save(string made, string sheets)
    {
        var label = new SampleText(Path.Combine(made, AssetNames.FontFolder, "tiny"));
        foreach (int density in new[] { 1, 2 })
        {
            string folder = Path.Combine(made, density == 2 ? AssetNames.DoublePrefix : ""), ending = density == 2 ? "_2x.png" : ".png";
            var sprites = new ContactSheet(1200);
            foreach (SpritePage page in pages) AddPage(sprites, page.Name, page.Sprites.Select(sprite => (sprite.Name, PageMaker.RectOf(sprite))));
            sprites.Save(Path.Combine(sheets, "sprites" + ending));

            var cells = new ContactSheet(1200);
            // The cell number is taken before unnamed cells are dropped. The other way round, each
            // cell after a gap would get the place of an earlier one.
            foreach (GridPage page in grids) AddPage(cells, page.Name, page.Cells.Select((name, cell) => (name, PageMaker.RectOf(page, cell))).Where(cell => cell.name.Length > 0));
            cells.Save(Path.Combine(sheets, "cells" + ending));

            // Some pages have no twin at double density.
            var textures = new ContactSheet(1200);
            AddRows(textures, label,
                from name in whole
                where File.Exists(FileOf(name))
                let page = SKImage.FromEncodedData(FileOf(name))!
                select new Sprite(Path.GetFileName(name), page, page.Info.Rect));
            textures.Save(Path.Combine(sheets, "textures" + ending));

            string FileOf(string name) => Path.Combine(folder, name + ".png");

            // Does not ask whether the file exists, so the pages in both lists are needed at
            // double density too.
            void AddPage(ContactSheet sheet, string name, IEnumerable<(string Name, SKRect Place)> places)
            {
                SKImage page = SKImage.FromEncodedData(FileOf(name))!;
                sheet.Add(label.LineHeight + 12, canvas => label.Draw(canvas, $"{name}  {page.Width} x {page.Height}", Gap, 8, Palette.Amber));
                // Places are told for single density, so a sprite at 10, 20 is cut at 20, 40 from
                // the double page.
                AddRows(sheet, label, places.Select(sprite => new Sprite(sprite.Name, page, SKRect.Create(
                    sprite.Place.Left * density, sprite.Place.Top * density, sprite.Place.Width * density, sprite.Place.Height * density))));
            }
        }
    }

    /// <summary>
    /// Needs at least one sprite, because the last row is added unconditionally and AddRow takes
    /// the maximum of its heights.
    /// </summary>
    private static void AddRows(ContactSheet sheet, SampleText label, IEnumerable<Sprite> sprites)
    {
        var row = new List<(Sprite Sprite, int X)>();
        int x = Gap;
        foreach (Sprite sprite in sprites)
        {
            // A name wider than its sprite sets the width, so that names do not run into each
            // other.
            int width = Math.Max((int)sprite.Place.Width, label.Measure(sprite.Name)) + Gap;
            // A sprite wider than the sheet still gets a row; without the count, an empty row
            // would be added before it.
            if (x + width > sheet.Width && row.Count > 0)
            {
                AddRow(sheet, label, row);
                // A new list, not a cleared one: the queued callback still reads the old list when
                // the sheet is saved.
                row = [];
                x = Gap;
            }
            row.Add((sprite, x));
            x += width;
        }
        AddRow(sheet, label, row);
    }

    private static void AddRow(ContactSheet sheet, SampleText label, List<(Sprite Sprite, int X)> row)
    {
        int height = (int)row.Max(place => place.Sprite.Place.Height);
        // Pictures begin at 4 and names at height + 5, below the highest picture, so the names of
        // a row stand on one line with 5 pixels left under them.
        sheet.Add(height + label.LineHeight + Gap, canvas =>
        {
            foreach (((string name, SKImage page, SKRect place), int x) in row)
            {
                canvas.DrawImage(page, place, SKRect.Create(x, 4, place.Width, place.Height), SKSamplingOptions.Default);
                label.Draw(canvas, name, x, height + 5, ContactSheet.Faint);
            }
        });
    }
}
