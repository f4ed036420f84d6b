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
        DrawVotes(canvas);
        folder.Write(AssetNames.ColorPickerPage + ".png", PagePicture.Encode(bitmap));
    }

    /// <summary>Buttons of the paint gallery, in what the pad leaves free: for, against and report; on the right as they look once given.</summary>
    private static void DrawVotes(SKCanvas canvas)
    {
        const string thumb = "M9 17V8.6L12.6 2C14.6 2 15.2 3.6 14.8 5.2L14 8H18.4C19.8 8 20.4 9.2 20 10.4L18.2 15.8C17.9 16.6 17.3 17 16.5 17zM4 8.6H7.2V17H4z";
        (string Icon, SKColor Given)[] rows = [(thumb, Green), (thumb, Red), ("M6 18V3M6 3H18L15 7.5 18 12H6z", Amber)];
        for (int row = 0; row < rows.Length; row++)
        for (int given = 0; given < 2; given++)
        {
            SKColor ink = given == 1 ? rows[row].Given : White;
            Shape icon = row == 2 ? Line(rows[row].Icon, 1.8f, ink) : Area(rows[row].Icon, ink);
            var plate = SKRect.Create(340 + given * 66, row * 40, 66, 40);
            new Picture(66, 40, Area(Box(1, 1, 64, 38, 4), Night.WithAlpha(200)), Line(Box(1.5f, 1.5f, 63, 37, 4), 1, ink.WithAlpha(110))).Draw(canvas, plate);
            canvas.Save();
            // The second thumb points down.
            if (row == 1) canvas.Scale(1, -1, plate.MidX, plate.MidY);
            new Picture(24, 20, icon).Draw(canvas, SKRect.Create(plate.Left + 18, plate.Top + 7, 30, 26));
            canvas.Restore();
        }
    }

    /// <summary>All hues side by side: pure in the middle, white at the top, black at the bottom.</summary>
    private static SKColor Spectrum(int x, int y)
    {
        float depth = 2f * y / (Height - 1);
        return SKColor.FromHsv(360f * x / Hues, 100 * Math.Min(1, depth), 100 * Math.Min(1, 2 - depth));
    }
}
