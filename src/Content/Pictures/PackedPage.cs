using System.Globalization;
using System.Text;
using Lockwork.Game.Foundation;
using SkiaSharp;

namespace Lockwork.Content.Pictures;

/// <summary>One sprite that finds its own place. It is drawn in GUI units, whatever the density.</summary>
public readonly record struct PackedSprite(string Name, int Width, int Height, Action<SKCanvas, SKRect> Draw);

/// <summary>Sprites on one page, as small as it can be, and the text beside it that tells the game where each lies.</summary>
public static class PackedPage
{
    /// <param name="name">Without the page's number, which is 0.</param>
    public static IEnumerable<Action> Jobs(OutputFolder folder, string name, IEnumerable<PackedSprite> sprites)
    {
        PackedSprite[] all = [.. sprites.OrderByDescending(sprite => sprite.Height).ThenBy(sprite => sprite.Name, StringComparer.Ordinal)];
        var places = new SKPointI[all.Length];
        SKSizeI page = ShelfPacker.Fit([.. all.Select(sprite => new SKSizeI(sprite.Width, sprite.Height))], places);
        return
        [
            .. PageMaker.Both(folder, name + "0", page.Width, page.Height, canvas =>
            {
                for (int i = 0; i < all.Length; i++) all[i].Draw(canvas, PlaceOf(i));
            }),
            () => folder.Write(name + ".txt", Describe(name + "0", page, all.Select((sprite, i) => (sprite.Name, PlaceOf(i))))),
        ];

        SKRect PlaceOf(int i) => SKRect.Create(places[i].X, places[i].Y, all[i].Width, all[i].Height);
    }

    /// <summary>Places are parts of the page, so that one description serves both densities.</summary>
    public static string Describe(string page, SKSizeI size, IEnumerable<(string Name, SKRect Place)> sprites, int number = 0)
    {
        string file = Path.GetFileName(page) + ".png";
        var text = new StringBuilder("# picture, page, page number, page type, left, top, depth, width, height\n");
        foreach ((string name, SKRect place) in sprites)
            text.Append(CultureInfo.InvariantCulture,
                $"{name}.png {file} {number} 2D {place.Left / size.Width} {place.Top / size.Height} 0 {place.Width / size.Width} {place.Height / size.Height}\n");
        return text.ToString();
    }
}
