using System.Globalization;
using System.Text;
using Lockwork.Content.Pictures;
using Lockwork.Game.Foundation;
using SkiaSharp;

namespace Lockwork.Content.Archives;

/// <summary>The items' texts, the map, and every picture that shows an item outside its model.</summary>
public static class CatalogueArchive
{
    /// <summary>Item, column and row, then the items that a line leads to; y grows downwards.</summary>
    private static readonly string[] map =
    [
        "6 0 0 1,2,4,7", "1 -1.25 0", "2 1.25 0", "4 0 -1 3", "3 -1.25 -1", "7 0 1 5,8", "5 1.25 1", "8 -1.25 1",
    ];

    public static ArchiveFile Fill(CatalogueItem[] items)
    {
        var archive = new ArchiveFile(ArchiveNames.CatalogueFolder);
        foreach (CatalogueItem item in items)
        {
            archive.Add($"{CatalogueNames.InfoPrefix}{item.Key}.txt", item.Text);
            archive.Add($"{CatalogueNames.ThumbnailPrefix}{item.Key}.png", Draw(512, 512, canvas => Pistol.Whole.Draw(canvas, new(194, 86, 482, 294))));
            string page = CatalogueNames.PagePrefix + item.Key;
            archive.Add($"{page}{CatalogueNames.MainSuffix}.png", Draw(1024, 512, canvas => DrawPage(canvas, SKRect.Create(1024, 512), Pistol.Whole)));
            archive.Add($"{page}{CatalogueNames.SecondSuffix}.png", Draw(1024, 512, canvas => DrawPage(canvas, SKRect.Create(1024, 512), Pistol.Apart)));
        }
        archive.Add(CatalogueNames.Map + ".txt", string.Join('\n', map.Where(line => items.Any(item => line.StartsWith($"{item.Id} ", StringComparison.Ordinal)))));
        AddAtlas(archive, CatalogueNames.Newest, items, 256, 128);
        AddAtlas(archive, CatalogueNames.Items, items, 1024, 512, page: 1024);
        AddAtlas(archive, CatalogueNames.Icons, items, 64, 16, CatalogueNames.IconSuffix);
        AddAtlas(archive, CatalogueNames.Small, items, 128, 64);
        AddAtlas(archive, CatalogueNames.Header, items, 400, 34);
        return archive;
    }

    public static ArchiveFile FillAtlas(CatalogueItem[] items)
    {
        var archive = new ArchiveFile(ArchiveNames.AtlasFolder);
        AddAtlas(archive, CatalogueNames.Items, items, 1024, 512, page: 1024);
        return archive;
    }

    private static void AddAtlas(ArchiveFile archive, string name, CatalogueItem[] items, int width, int height, string suffix = "", int page = 512)
    {
        name = name.TrimEnd('*');
        int columns = page / width, perPage = columns * (page / height);
        var text = new StringBuilder();
        for (int first = 0; first < items.Length; first += perPage)
        {
            int number = first / perPage, from = first;
            archive.Add($"{name}{number}.png", Draw(page, page, canvas =>
            {
                for (int i = from; i < Math.Min(from + perPage, items.Length); i++)
                {
                    (int row, int column) = Math.DivRem(i - from, columns);
                    SKRect place = SKRect.Create(column * width, row * height, width, height);
                    if (width == 1024) DrawPage(canvas, place, Pistol.Whole);
                    else Pistol.Whole.Draw(canvas, place);
                    text.Append(CultureInfo.InvariantCulture,
                        $"{items[i].Key}{suffix}.png {name}{number}.png {number} 2D {place.Left / page} {place.Top / page} 0 {place.Width / page} {place.Height / page}\n");
                }
            }));
        }
        archive.Add(name + ".txt", text.ToString());
    }

    private static void DrawPage(SKCanvas canvas, SKRect place, Picture picture)
    {
        using var wall = new SKPaint { Color = new SKColor(0xFF252A30) };
        canvas.DrawRect(place, wall);
        picture.Draw(canvas, SKRect.Create(place.Left + 262, place.Top + 76, 500, 350));
    }

    private static byte[] Draw(int width, int height, Action<SKCanvas> draw)
    {
        using var bitmap = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        draw(canvas);
        return PagePicture.Encode(bitmap);
    }
}
