/*
 * Draws the on-screen buttons and marks of a level as square PNGs and writes them to the output
 * folder. The table pairs each file name with a drawing function, which runs only when Write
 * passes it to Sheet.Png. Most entries share Button, which differs by sign, colour and size; the
 * mouse, the touch pad's corners and the sight have their own.
 */
using SkiaSharp;

namespace Lockwork.Content.Levels;

/// <summary>The buttons on the screen of a level: dark glass with white signs, and only FIRE in amber. The game ships with them.</summary>
internal static class RangeButtons
{
    private const string Folder = "mobile/";
    /// <summary>
    /// Corners and Cross use plain pixel numbers made for 256, such as 252 and the middle at 128,
    /// so they don't follow a change here.
    /// </summary>
    private const int Size = 256;

    /// <summary>
    /// The key is the file name and needn't match the sign: pause shows the help sign, pad_icon the
    /// hand.
    /// </summary>
    private static readonly Dictionary<string, Action<SKCanvas>> all = new()
    {
        ["fire_btn"] = canvas => Button(canvas, "fire", Sheet.Amber, 0.5f),
        ["zoom_btn"] = canvas => Button(canvas, "zoom", SKColors.White),
        ["breath_btn"] = canvas => Button(canvas, "breath", SKColors.White),
        ["menu_btn"] = canvas => Button(canvas, "menu", SKColors.White),
        ["mode_btn"] = canvas => Button(canvas, "mode", SKColors.White),
        ["reload_btn"] = canvas => Button(canvas, "reload", SKColors.White),
        ["pause"] = canvas => Button(canvas, "help", SKColors.White),
        ["pad_icon"] = canvas => Button(canvas, "hand", SKColors.White),
        ["mouse_left"] = canvas => Mouse(canvas, "mouse_left"),
        ["mouse_right"] = canvas => Mouse(canvas, "mouse_right"),
        ["touch_pad"] = Corners,
        ["sight"] = Cross,
    };

    public static void Write(OutputFolder folder)
    {
        foreach ((string name, Action<SKCanvas> draw) in all) folder.Write($"{Folder}{name}.png", Sheet.Png(Size, Size, draw));
    }

    /// <summary>The sign lies a little high: a key's name may stand below it.</summary>
    private static void Button(SKCanvas canvas, string sign, SKColor color, float part = 0.46f)
    {
        // Any colour but white brings the amber plate and the stronger frame with it.
        bool isStrong = color != SKColors.White;
        SKRect place = SKRect.Create(Size, Size);
        if (isStrong) Sheet.Plate(canvas, place, 38, new(58, 46, 14, 215), new(26, 20, 6, 225));
        else Sheet.Plate(canvas, place, 38, new(24, 27, 31, 190), new(8, 9, 11, 205));
        Sheet.Frame(canvas, place, 38, 6, isStrong ? Sheet.Amber.WithAlpha(170) : SKColors.White.WithAlpha(46));
        float size = Size * part;
        // The sign is centred, then moved up by 26 pixels. For FIRE the size is 128, so it starts
        // at 64 across and 38 down.
        Sign.Draw(canvas, sign, (Size - size) / 2, (Size - size) / 2 - 26, size, color);
    }

    /// <summary>With one of its buttons marked.</summary>
    private static void Mouse(SKCanvas canvas, string button)
    {
        Sign.Draw(canvas, "mouse", 0, 0, Size, SKColors.White.WithAlpha(190));
        // Drawn over the same full square as the mouse, and after it, so that the amber covers the
        // white.
        Sign.Draw(canvas, button, 0, 0, Size, Sheet.Amber);
    }

    private static void Corners(SKCanvas canvas)
    {
        using var line = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 1.5f, StrokeCap = SKStrokeCap.Round, Color = SKColors.White.WithAlpha(80) };
        // The last two numbers are the directions that lead inwards. From 252, 4 with -1 and 1,
        // the lines run to 238, 4 and to 252, 28.
        foreach (var (x, y, right, down) in ((int, int, int, int)[])[(4, 4, 1, 1), (252, 4, -1, 1), (4, 252, 1, -1), (252, 252, -1, -1)])
        {
            canvas.DrawLine(x, y, x + 14 * right, y, line);
            canvas.DrawLine(x, y, x, y + 24 * down, line);
        }
    }

    /// <summary>White with a dark rim, so that it shows on everything.</summary>
    private static void Cross(SKCanvas canvas)
    {
        // The wide dark pass has to come first, as the narrow white one is laid over it. Widths of
        // 34 and 17 leave a rim of 8.5 pixels on either side.
        foreach ((float width, SKColor color) in ((float, SKColor)[])[(34, new(0, 0, 0, 140)), (17, new(255, 255, 255, 235))])
        {
            using var line = new SKPaint { IsAntialias = true, Color = color, StrokeWidth = width, StrokeCap = SKStrokeCap.Round };
            canvas.DrawLine(128, 22, 128, 72, line);
            canvas.DrawLine(128, 184, 128, 234, line);
            canvas.DrawLine(22, 128, 72, 128, line);
            canvas.DrawLine(184, 128, 234, 128, line);
            // The paint fills by default, so this is a dot, with radius 18.5 in the dark pass and
            // 10 in the white: the same rim of 8.5.
            canvas.DrawCircle(128, 128, width / 2 + 1.5f, line);
        }
    }
}
