using Lockwork.Content.Fonts;
using SkiaSharp;

namespace Lockwork.Content.Levels;

/// <summary>The pictures of a level's menu and of the figures above an exercise.</summary>
internal static class MenuSheets
{
    private static readonly SKColor glass = new(16, 18, 22, 205), edge = new(104, 114, 126), dim = new(40, 45, 52);

    public static readonly Dictionary<string, Func<byte[]>> All = new()
    {
        ["menu_row"] = () => Sheet.Png(1024, 1024, Row),
        ["menu_best"] = () => Sheet.Png(512, 512, Best),
        ["menu_veil"] = () => Sheet.Png(8, 8, canvas => canvas.Clear(glass)),
        // Thinnest where the boards are.
        ["menu_backdrop"] = () => Sheet.Png(512, 16, canvas => Sheet.Across(canvas, SKRect.Create(512, 16), new(8, 10, 13, 150), new(8, 10, 13, 120), new(8, 10, 13, 20), new(8, 10, 13, 60))),
        ["menu_bar"] = () => Sheet.Png(16, 64, canvas => Sheet.Plate(canvas, SKRect.Create(16, 64), 0, new(12, 14, 17, 225), new(4, 5, 6, 225))),
        ["menu_medal"] = () => Sheet.Png(128, 128, canvas => Sign.Draw(canvas, "medal", 4, 4, 120, Sheet.Amber)),
        // As the buttons of the game's windows.
        ["menu_start"] = () => Start(new(16, 16, 16), new(60, 60, 60), 40),
        ["menu_start_hover"] = () => Start(new(40, 40, 40), new(92, 92, 92), 80),
        ["menu_exit"] = () => Sheet.Png(184, 184, canvas =>
        {
            Sheet.Plate(canvas, SKRect.Create(8, 8, 168, 168), 24, SKColors.White.WithAlpha(26));
            Sign.Draw(canvas, "exit", 42, 42, 100, SKColors.White);
        }),
        ["slider_track"] = () => Sheet.Png(744, 96, canvas =>
        {
            Sheet.Plate(canvas, SKRect.Create(0, 32, 744, 32), 16, new SKColor(0, 0, 0, 150));
            Sheet.Frame(canvas, SKRect.Create(0, 32, 744, 32), 16, 3, SKColors.White.WithAlpha(60));
        }),
        ["slider_thumb"] = () => Sheet.Png(96, 96, canvas =>
        {
            Sheet.Disc(canvas, 48, 51, 43, new(0, 0, 0, 110));
            Sheet.Plate(canvas, SKRect.Create(7, 6, 82, 82), 41, new(250, 250, 250), new(176, 182, 190));
        }),
        ["figures_top"] = () => Strips((0.695f, "", true), (0.046f, "target", false), (0.375f, "round", false)),
        ["figures_low"] = () => Strips((0, "rounds", false), (0.326f, "clock", false)),
        ["mode_semi"] = () => Mode("semi"),
        ["mode_auto"] = () => Mode("auto"),
    };

    private static byte[] Mode(string sign) => Sheet.Png(128, 128, canvas =>
    {
        Sheet.Plate(canvas, SKRect.Create(128, 128), 16, new(20, 23, 27, 200), new(6, 7, 9, 170));
        Sign.Draw(canvas, sign, 34, 34, 60, SKColors.White);
    });

    private static byte[] Start(SKColor top, SKColor bottom, byte line) => Sheet.Png(276, 120, canvas =>
    {
        Sheet.Plate(canvas, SKRect.Create(276, 120), 0, top, bottom);
        Sheet.Frame(canvas, SKRect.Create(276, 120), 0, 3, SKColors.White.WithAlpha(line));
    });

    /// <summary>Three strips on one sheet; each begins at a part of its height, counted from below.</summary>
    private static byte[] Strips(params (float From, string Sign, bool IsAmber)[] strips) => Sheet.Png(512, 512, canvas =>
    {
        // Pixels of the sheet for one unit of the screen.
        const float unit = 3.2f, height = 0.3f * 512;
        foreach ((float from, string sign, bool isAmber) in strips)
        {
            float y = (1 - from) * 512 - height;
            SKRect place = SKRect.Create(6, y + 6 * unit, 500, height - 12 * unit);
            Sheet.Plate(canvas, place, 5 * unit, new(20, 23, 27, 200), new(6, 7, 9, 170));
            Sheet.Frame(canvas, place, 5 * unit, 0.8f * unit, SKColors.White.WithAlpha(36));
            if (isAmber) Sheet.Plate(canvas, SKRect.Create(60 * unit, y + height - 7.6f * unit, 40 * unit, 1.8f * unit), unit, Sheet.Amber);
            if (sign != "") Sign.Draw(canvas, sign, 12 * unit, y + height / 2 - 10 * unit, 20 * unit, SKColors.White.WithAlpha(190));
        }
    });

    /// <summary>
    /// The left end above and the right end below. Three pieces of them overlap, so that anything tinted would show twice:
    /// there are only two lines, and the place of the medal. What makes the row dark lies under them.
    /// </summary>
    private static void Row(SKCanvas canvas)
    {
        const float unit = 4, height = 98 * unit, left = (1 - 0.6091f - 0.382f) * 1024, right = (1 - 0.007f - 0.382f) * 1024;
        Lines(left, 3, 1024);
        Sheet.Plate(canvas, SKRect.Create(3, left, 10, height - 5), 0, new SKColor(150, 160, 172));
        // The medal that can be earned; the amber one comes to lie on it.
        Sign.Draw(canvas, "medal", 52 * unit - 60, left + 47 * unit - 60, 120, SKColors.White.WithAlpha(56));
        Lines(right, 0, 1021);

        void Lines(float y, float from, float to)
        {
            Sheet.Plate(canvas, new SKRect(from, y, to, y + 3.4f), 0, edge);
            Sheet.Plate(canvas, new SKRect(from, y + height - 8, to, y + height - 4.6f), 0, dim);
        }
    }

    /// <summary>The places of the best runs, and what each ring counts.</summary>
    private static void Best(SKCanvas canvas)
    {
        Sheet.Plate(canvas, SKRect.Create(512, 512), 0, new(16, 18, 22, 205), new(16, 18, 22, 178));
        foreach ((string number, float x, float y) in ((string, float, float)[])[("1", 56, 35), ("2", 294, 35), ("3", 56, 79), ("4", 294, 79)])
        {
            Sheet.Plate(canvas, SKRect.Create(x - 17, y - 17, 34, 34), 6, Sheet.Amber.WithAlpha(60));
            Write(number, x, y + 9.5f, 26, Sheet.Amber);
        }
        Sheet.Plate(canvas, SKRect.Create(24, 166, 464, 2), 0, SKColors.White.WithAlpha(26));
        const float middle = 256, low = 340;
        Sheet.Disc(canvas, middle, low, 133, SKColors.White.WithAlpha(20));
        Sheet.Disc(canvas, middle, low, 95, new(58, 66, 76));
        Sheet.Disc(canvas, middle, low, 57, new(214, 154, 30));
        Sheet.Disc(canvas, middle, low, 133, SKColors.White.WithAlpha(110), line: 3);
        Write("10", middle, low + 14, 40, new(34, 26, 8));
        Write("8", middle, low - 67, 26, SKColors.White);
        Write("5", middle, low - 105, 26, SKColors.White);

        void Write(string text, float x, float y, float size, SKColor color)
        {
            using var font = new SKFont(InterFamily.SemiBold, size);
            using var ink = new SKPaint { IsAntialias = true, Color = color };
            canvas.DrawText(text, x, y, SKTextAlign.Center, font, ink);
        }
    }
}
