/*
 * Keeps a table of named signs as SVG path data and paints one of them onto a caller's canvas in
 * any size and colour. Draw looks the name up, maps the grid of 20 onto the wanted square, then
 * strokes the one path and fills the other. A new sign needs only a new entry, drawn on the same
 * grid.
 */
using SkiaSharp;

namespace Lockwork.Content.Levels;

/// <summary>Signs of the range on a grid of 20, in lines of 2 with round ends.</summary>
internal static class Sign
{
    /// <summary>
    /// The tail of a path, all in relative steps, so an entry must put its starting point before
    /// it. From 7, 18.5 it goes up to 9.5, curves to the tip at 10, 1.5, comes down at x 13 and
    /// closes: 6 wide and 17 high.
    /// </summary>
    private const string Cartridge = "v-9q0-5 3-8q3 3 3 8v9z";

    /// <summary>Lines, and what is filled, as vector paths.</summary>
    private static readonly Dictionary<string, (string Lines, string Areas)> all = new()
    {
        ["target"] = ("M2 10a8 8 0 1 0 16 0a8 8 0 1 0-16 0", "M6.4 10a3.6 3.6 0 1 0 7.2 0a3.6 3.6 0 1 0-7.2 0"),
        ["round"] = ("", "M7 18.5" + Cartridge),
        ["rounds"] = ("", "M.8 18v-8.5q0-4.5 2.2-7.5q2.2 3 2.2 7.5v8.5zM7.8 18v-8.5q0-4.5 2.2-7.5q2.2 3 2.2 7.5v8.5zM14.8 18v-8.5q0-4.5 2.2-7.5q2.2 3 2.2 7.5v8.5z"),
        ["clock"] = ("M2.5 11a7.5 7.5 0 1 0 15 0a7.5 7.5 0 1 0-15 0M10 11V6.8M10 11l2.8 1.6M8 1h4", ""),
        ["menu"] = ("M3 5H17M3 10H17M3 15H17", ""),
        ["help"] = ("M6.3 7a3.8 3.8 0 1 1 5.6 3.3q-1.9 1-1.9 3", "M8.7 16.6a1.3 1.3 0 1 0 2.6 0a1.3 1.3 0 1 0-2.6 0"),
        ["reload"] = ("M4 8.5l5 1.6v8.4l-5-1.6zM14.5 17v-12M11 8l3.5-3.8l3.5 3.8", ""),
        ["breath"] = ("M2 7h9a2.6 2.6 0 1 0-2.6-2.6M2 11h13.5a2.4 2.4 0 1 0-2.4-2.4M2 15h7.5a2.1 2.1 0 1 1-2.1 2.1", ""),
        ["zoom"] = ("", "M2 6h5v6h6v-6h5v11h-16zM8.8 10v-7h2.4v7z"),
        ["fire"] = ("", "M10 .6L11.7 6.4 16.6 3.4 13.9 8.4 19.4 10 13.9 11.6 16.6 16.6 11.7 13.6 10 19.4 8.3 13.6 3.4 16.6 6.1 11.6 .6 10 6.1 8.4 3.4 3.4 8.3 6.4Z"),
        ["exit"] = ("M8 3h-5v14h5M8 10h10M14.5 6.3l3.7 3.7l-3.7 3.7", ""),
        ["medal"] = ("M6 1l4 6l4-6M4.6 13a5.4 5.4 0 1 0 10.8 0a5.4 5.4 0 1 0-10.8 0", "M7.8 13a2.2 2.2 0 1 0 4.4 0a2.2 2.2 0 1 0-4.4 0"),
        ["mode"] = ("M3 5H17M3 15H17M7 2v6M13 12v6", ""),
        ["semi"] = ("", "M7 18.5" + Cartridge),
        ["auto"] = ("", "M.8 18v-8.5q0-4.5 2.2-7.5q2.2 3 2.2 7.5v8.5zM7.8 18v-8.5q0-4.5 2.2-7.5q2.2 3 2.2 7.5v8.5zM14.8 18v-8.5q0-4.5 2.2-7.5q2.2 3 2.2 7.5v8.5z"),
        ["mouse"] = ("M4 8a6 6 0 0 1 12 0v4.5a6 6 0 0 1-12 0zM4 9h12M10 2v7", ""),
        ["mouse_left"] = ("", "M5 8a5 5 0 0 1 4-4.9v4.9z"),
        ["mouse_right"] = ("", "M15 8a5 5 0 0 0-4-4.9v4.9z"),
        ["hand"] = ("M6 11V4.5a1.5 1.5 0 0 1 3 0V9M9 9V3a1.5 1.5 0 0 1 3 0V9M12 9V4.5a1.5 1.5 0 0 1 3 0V13q0 5.5-5 5.5q-3.5 0-5-3L2.6 11.6a1.4 1.4 0 0 1 2.4-1.3L6 12", ""),
    };

    /// <summary>
    /// The point is the top left corner of the sign, and a name that is not in the table throws.
    /// </summary>
    public static void Draw(SKCanvas canvas, string name, float x, float y, float size, SKColor color)
    {
        (string lines, string areas) = all[name];
        canvas.Save();
        canvas.Translate(x, y);
        // After the move, so that x and y stay in the caller's units. The strokes grow too: at
        // size 40 the scale is 2 and a line of 2 becomes 4 wide.
        canvas.Scale(size / 20);
        using var line = new SKPaint { IsAntialias = true, Color = color, Style = SKPaintStyle.Stroke, StrokeWidth = 2, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };
        using var area = new SKPaint { IsAntialias = true, Color = color };
        if (lines != "")
        {
            using SKPath path = SKPath.ParseSvgPathData(lines);
            canvas.DrawPath(path, line);
        }
        if (areas != "")
        {
            using SKPath path = SKPath.ParseSvgPathData(areas);
            canvas.DrawPath(path, area);
        }
        // Takes back the move and the scale, which would otherwise bend all that the caller draws
        // next.
        canvas.Restore();
    }
}
