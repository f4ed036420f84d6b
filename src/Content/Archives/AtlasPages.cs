using System.Text;
using Lockwork.Content.Pictures;
using Lockwork.Game.Foundation;
using SkiaSharp;

namespace Lockwork.Content.Archives;

/// <summary>Lays pictures of one size on as many pages as they need, with the description that finds them again.</summary>
internal static class AtlasPages
{
    /// <summary>Largest side of a page, in GUI units.</summary>
    private const int Largest = 1024;

    /// <param name="name">With a star where the page's number stands.</param>
    /// <param name="addPage">Puts a page, drawn at double density, into the archive.</param>
    /// <param name="sprites">Drawn at double density.</param>
    /// <param name="whole">Pages are always of the largest size, and nothing lies between the pictures.</param>
    public static void AddAtlas(this ArchiveFile archive, string name, Action<string, SKBitmap> addPage, IReadOnlyList<(string Name, SKBitmap Picture)> sprites, bool whole = false)
    {
        SKSizeI size = new(sprites[0].Picture.Width / 2, sprites[0].Picture.Height / 2);
        int gap = whole ? 0 : 1, columns = (Largest - gap) / (size.Width + gap), rows = (Largest - gap) / (size.Height + gap);
        var text = new StringBuilder();
        int number = 0;
        foreach ((string Name, SKBitmap Picture)[] page in sprites.Chunk(columns * rows))
        {
            SKSizeI pageSize = whole ? new(Largest, Largest) : SmallestPage(page.Length, size, gap);
            int across = (pageSize.Width - gap) / (size.Width + gap);
            string file = name.Replace("*", $"{number++}");
            using var bitmap = new SKBitmap(new SKImageInfo(pageSize.Width * 2, pageSize.Height * 2, SKColorType.Rgba8888, SKAlphaType.Premul));
            using var canvas = new SKCanvas(bitmap);
            canvas.Clear(whole ? SKColors.Black : SKColors.Transparent);
            var places = new List<(string, SKRect)>();
            for (int i = 0; i < page.Length; i++)
            {
                (int row, int column) = Math.DivRem(i, across);
                var place = SKRect.Create(gap + column * (size.Width + gap), gap + row * (size.Height + gap), size.Width, size.Height);
                canvas.DrawBitmap(page[i].Picture, place.Left * 2, place.Top * 2, SKSamplingOptions.Default);
                places.Add((page[i].Name, place));
            }
            addPage(file, bitmap);
            text.Append(PackedPage.Describe(file, pageSize, places, number - 1));
        }
        archive.Add(name.Replace("*", "") + ".txt", text.ToString());
    }

    private static SKSizeI SmallestPage(int count, SKSizeI size, int gap)
    {
        for (var page = new SKSizeI(128, 64); ; page = page.Width > page.Height ? new(page.Width, page.Width) : new(page.Width * 2, page.Height))
            if ((page.Width - gap) / (size.Width + gap) * ((page.Height - gap) / (size.Height + gap)) >= count) return page;
    }
}
