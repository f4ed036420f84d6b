using Lockwork.Content.Fonts;
using Lockwork.Game.Foundation;
using SkiaSharp;
using static Lockwork.Content.Pictures.Outline;
using static Lockwork.Content.Pictures.Palette;
using static Lockwork.Content.Pictures.Shape;

namespace Lockwork.Content.Pictures;

/// <summary>The game's sign: shown while it starts, and laid over pictures that players take.</summary>
public static class BootPictures
{
    private static readonly Picture Emblem = new(256, 180, Inset(Pistol.Apart, 58, 4, 140, 130));

    private static readonly Picture Strip = new(256, 10, Fading(Box(0, 4, 256, 2), 0, 256, Amber));

    private static readonly Picture Tile = new(128, 128,
        Area(Box(4, 4, 120, 120, 22), new SKColor(0xFF33383F)), Inset(Pistol.Apart, 14, 14, 100, 100));

    /// <summary>What the desktop shows for the game.</summary>
    public static Action Icon(OutputFolder folder) => PageMaker.Once(folder, "icon", 128, 128, canvas => Tile.Draw(canvas, SKRect.Create(128, 128)));

    public static void Draw(SKCanvas canvas, string name, SKRect place)
    {
        if (name == SpriteNames.LogoStrip)
        {
            Strip.Draw(canvas, place);
            return;
        }
        Emblem.Draw(canvas, place);
        WriteName(canvas, place.MidX, place.Top + 168);
    }

    /// <summary>Letter by letter, since no text drawing spaces them out.</summary>
    private static void WriteName(SKCanvas canvas, float middle, float baseline)
    {
        const string name = "LOCKWORK";
        const float spacing = 5;
        using var font = new SKFont(InterFamily.SemiBold, 30) { Subpixel = true };
        using var white = new SKPaint { Color = White, IsAntialias = true };
        float x = middle - (font.MeasureText(name) + spacing * (name.Length - 1)) / 2;
        foreach (char letter in name)
        {
            canvas.DrawText(letter.ToString(), x, baseline, SKTextAlign.Left, font, white);
            x += font.MeasureText(letter.ToString()) + spacing;
        }
    }
}
