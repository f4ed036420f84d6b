/*
 * Draws the game's sign in three forms: the mark with the name written under it, a thin fading
 * strip, and the mark on a tile for the icon. Draw chooses between the first two by sprite name,
 * while Icon makes its own page. The name is drawn as text by WriteName and is no part of the
 * Emblem picture.
 */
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
    /// <summary>A pistol whose slide is on its way off, in the two colours of all signs.</summary>
    private static readonly Picture Mark = new(204, 176,
        Area("M8 14Q8 9 13 9H166Q171 9 174 13L181 24V36H8z" + "M14 10 16 4H22L24 10z" + "M160 10V3H164L170 10z", Amber), Gap("M134 15 130 32M141 15 137 32M148 15 144 32M155 15 151 32M162 15 158 32", 2.6f),
        Line("M72 80V96Q72 110 86 110H110Q124 110 126 98", 6, White), Line("M101 84C104 92 102 99 95 103", 5.5f, White),
        Area("M14 50H182Q192 51 196 62Q184 61 184 76C186 96 193 132 198 152Q200 160 192 161L154 165Q147 166 146 160L131 104Q128 87 116 86H14V72H8V56H14z", White));

    /// <summary>
    /// 124 by 107 keeps the proportions of the mark's 204 by 176, and 66 on either side centres it
    /// in 256. Mark has to be declared above the pictures that use it.
    /// </summary>
    private static readonly Picture Emblem = new(256, 180, Inset(Mark, 66, 20, 124, 107));

    private static readonly Picture Strip = new(256, 10, Fading(Box(0, 4, 256, 2), 0, 256, Amber));

    private static readonly Picture Tile = new(128, 128,
        Area(Box(4, 4, 120, 120, 22), new SKColor(0xFF33383F)), Inset(Mark, 14, 20, 100, 86));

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
        // The 168 and the size of the letters are fixed and do not follow the size of the place,
        // so they suit one of 256 by 180, like the emblem.
        WriteName(canvas, place.MidX, place.Top + 168);
    }

    /// <summary>Letter by letter, since no text drawing spaces them out.</summary>
    private static void WriteName(SKCanvas canvas, float middle, float baseline)
    {
        const string name = "LOCKWORK";
        const float spacing = 5;
        using var font = new SKFont(InterFamily.SemiBold, 30) { Subpixel = true };
        using var white = new SKPaint { Color = White, IsAntialias = true };
        // Eight letters have seven gaps, 35 in all. Counting an eighth after the last letter would
        // push the name 2.5 to the left.
        float x = middle - (font.MeasureText(name) + spacing * (name.Length - 1)) / 2;
        foreach (char letter in name)
        {
            canvas.DrawText(letter.ToString(), x, baseline, SKTextAlign.Left, font, white);
            x += font.MeasureText(letter.ToString()) + spacing;
        }
    }
}
