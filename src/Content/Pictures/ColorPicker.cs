using Lockwork.Game.Foundation;
using SkiaSharp;
using static Lockwork.Content.Pictures.Outline;
using static Lockwork.Content.Pictures.Palette;
using static Lockwork.Content.Pictures.Shape;

namespace Lockwork.Content.Pictures;

/// <summary>The pad from which a colour is picked. The game reads its pixels by number, so it has no twin at double density.</summary>
public static class ColorPicker
{
    private const int Page = 512, Height = 320, Hues = 320, GreysFrom = 325, Width = 337;

    public static void Write(OutputFolder folder)
    {
        using var bitmap = new SKBitmap(Page, Page, SKColorType.Rgba8888, SKAlphaType.Premul);
        bitmap.Erase(SKColors.Transparent);
        for (int y = 0; y < Height; y++)
        for (int x = 0; x < Width; x++)
        {
            if (x < Hues) bitmap.SetPixel(x, y, Spectrum(x, y));
            else if (x >= GreysFrom) bitmap.SetPixel(x, y, SKColor.FromHsv(0, 0, 100 - 100f * y / (Height - 1)));
        }

        // The game lays the marker's (9, 9) over the picked point.
        using var canvas = new SKCanvas(bitmap);
        new Picture(14, 14, Line(Circle(9, 9, 3.4f), 3, Night), Line(Circle(9, 9, 3.4f), 1.4f)).Draw(canvas, SKRect.Create(0, Height, 14, 14));
        folder.Write(AssetNames.ColorPickerPage + ".png", PagePicture.Encode(bitmap));
    }

    /// <summary>All hues side by side: pure in the middle, white at the top, black at the bottom.</summary>
    private static SKColor Spectrum(int x, int y)
    {
        float depth = 2f * y / (Height - 1);
        return SKColor.FromHsv(360f * x / Hues, 100 * Math.Min(1, depth), 100 * Math.Min(1, 2 - depth));
    }
}
