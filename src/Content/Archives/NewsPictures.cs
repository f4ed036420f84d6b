/*
 * Writes small JPEGs straight into the output folder, not into an archive. Save makes the canvas,
 * lets a function draw on it and stores the result at once; Draw fills the canvas with a part of a
 * larger picture.
 */
using Lockwork.Content.Pictures;
using Lockwork.Game.Foundation;
using SkiaSharp;

namespace Lockwork.Content.Archives;

/// <summary>Pictures beside news and plans, 256 x 128: each firearm close by, and one for each thing that is planned.</summary>
internal static class NewsPictures
{
    public static void Write(OutputFolder folder, string path, CatalogueItem[] items)
    {
        foreach (CatalogueItem item in items) Save(item.Key, canvas => Draw(canvas, item.Pictures.Near, new(0, 0, 512, 256)));
        // Throws without the service pistol: no other firearm takes its place here.
        CatalogueItem first = items.First(item => item.Key == ModelNames.ServicePistol);
        // The part is in the source's pixels and twice as wide as high, like the result, so
        // nothing is stretched: 1860 - 260 = 1600 by 890 - 90 = 800.
        Save("plan_together", canvas => Draw(canvas, first.Pictures.Apart, new(260, 90, 1860, 890)));
        Save("plan_films", canvas => Draw(canvas, first.Pictures.Inside, new(430, 90, 1630, 690)));
        using SKBitmap sky = SKBitmap.Decode(folder.Read($"{AssetNames.SkyPrefix}daylight.jpg"));
        Save("plan_outdoors", canvas =>
        {
            Draw(canvas, sky, new(300, 525, 640, 695));
            // Each board is smaller, higher and further right than the last: sides of 62, 48 and
            // 34 at x = 30, 104 and 178. The first reaches from y = 84 to 146, so the lower edge
            // at 128 cuts it off.
            for (int board = 0; board < 3; board++)
                targets[board].Draw(canvas, SKRect.Create(30 + 74 * board, 84 - 22 * board, 62 - 14 * board, 62 - 14 * board));
        });

        void Save(string name, Action<SKCanvas> draw)
        {
            using var bitmap = new SKBitmap(new SKImageInfo(256, 128, SKColorType.Rgba8888, SKAlphaType.Opaque));
            using var canvas = new SKCanvas(bitmap);
            draw(canvas);
            using SKData data = bitmap.Encode(SKEncodedImageFormat.Jpeg, 90);
            folder.Write($"{path}{name}.jpg", data.ToArray());
        }
    }

    /// <summary>One behind the other, and the farther the paler.</summary>
    private static readonly Picture[] targets = [.. new byte[] { 255, 225, 190 }.Select(strength => new Picture(20, 20,
        Shape.Area(Outline.Circle(10, 10, 10), Palette.White.WithAlpha(strength)), Shape.Area(Outline.Circle(10, 10, 7), Palette.Night.WithAlpha(strength)),
        Shape.Area(Outline.Circle(10, 10, 4.4f), Palette.White.WithAlpha(strength)), Shape.Area(Outline.Circle(10, 10, 2), Palette.Amber.WithAlpha(strength))))];

    /// <summary>
    /// Mipmaps matter because a part may shrink more than sixfold, from 1600 to 256: linear
    /// filtering alone would skip pixels.
    /// </summary>
    private static void Draw(SKCanvas canvas, SKBitmap picture, SKRect part) =>
        canvas.DrawBitmap(picture, part, new SKRect(0, 0, 256, 128), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
}
