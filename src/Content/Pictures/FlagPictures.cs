/*
 * Keeps a small vector drawing for each country code and paints it into whatever rectangle the
 * caller gives. The drawings are lists of shapes on a grid of 48 by 32, made by helpers for the
 * common layouts (bands, columns, two halves, crosses) with emblems added on top. The helpers let
 * shapes run past the flag's edge, and Draw clips them, so the shapes are not meant to be painted
 * without it. DrawInCell goes through Draw with a smaller rectangle. IconAtlases takes its names
 * from Codes, so the order of the table also decides the cells there.
 */
using SkiaSharp;
using static Lockwork.Content.Pictures.Outline;
using static Lockwork.Content.Pictures.Shape;

namespace Lockwork.Content.Pictures;

/// <summary>Flags by country code, all 3 to 2, simplified so that they read at 12 pixels' height.</summary>
public static class FlagPictures
{
    /// <summary>
    /// The grid on which the flags' coordinates are written. Many entries hold 48 and 32 as plain
    /// numbers, so changing these two alone would not resize the flags.
    /// </summary>
    private const float Width = 48, Height = 32;

    /// <summary>
    /// Written as alpha, red, green, blue. Static fields are initialised from top to bottom, so
    /// these must stay above ByCode: below it, the table would be built from colours that are still
    /// zero, which is transparent.
    /// </summary>
    private static readonly SKColor
        White = new(0xFFF4F4F4), Black = new(0xFF1A1A1A), Red = new(0xFFD8232A), Crimson = new(0xFFB5122B), Blue = new(0xFF1F4FA3), Navy = new(0xFF16295C),
        Sky = new(0xFF4FA3DC), Green = new(0xFF14854A), Yellow = new(0xFFFFCE1F), Orange = new(0xFFF58220);

    /// <summary>
    /// Shapes are painted in the order listed, later ones over earlier ones. The crescent of "tr"
    /// depends on it: a white disc from x = 9 to 25, then a red one from 12.8 to 25.6, which leaves
    /// 3.8 of white on the left and none on the right. A code entered twice would silently keep its
    /// last entry.
    /// </summary>
    private static readonly Dictionary<string, Shape[]> ByCode = new()
    {
        ["ar"] = [.. Rows(Sky, White, Sky), Area(Circle(24, 16, 3.4f), Yellow)],
        ["at"] = Rows(Red, White, Red),
        ["au"] = [.. Rows(Navy), .. UnionCanton, Area(Stars((12, 24.5f, 3), (36, 7, 1.7f), (31, 14, 1.7f), (41, 13, 1.7f), (36, 25, 1.7f)), White)],
        ["be"] = Columns(Black, Yellow, Red),
        ["bg"] = Rows(White, Green, Red),
        ["br"] = [.. Rows(Green), Area("M24 4 44 16 24 28 4 16z", Yellow), Area(Circle(24, 16, 6), Blue)],
        ["by"] = [.. Split(Red, Green, 21), Area(Box(0, 0, 5, 32), White)],
        ["ca"] = [.. Rows(White), Area(Box(0, 0, 12, 32) + Box(36, 0, 12, 32), Red), Area("M24 6 26 10 29 9 28 15 32 13 31 17 33 18 27 22 24.6 22V27H23.4V22L21 22 15 18 17 17 16 13 20 15 19 9 22 10z", Red)],
        ["ch"] = [.. Rows(Red), Area(Box(21, 7, 6, 18) + "M15 13H33V19H15z", White)],
        ["cn"] = [.. Rows(Red), Area(Stars((9, 9, 5), (18, 4, 1.8f), (21, 8, 1.8f), (21, 13, 1.8f), (18, 17, 1.8f)), Yellow)],
        ["cz"] = [.. Split(White, Red, 16), Area("M0 0 22 16 0 32z", Blue)],
        ["de"] = Rows(Black, Red, Yellow),
        ["dk"] = Nordic(Red, White),
        ["es"] = [.. Rows(Red), Area(Box(0, 8, 48, 16), Yellow), Area(Box(11, 12, 6, 8, 1), Crimson)],
        ["fi"] = Nordic(White, Blue),
        ["fr"] = Columns(Blue, White, Red),
        ["gb"] = [.. Rows(Navy), .. Union(48, 32)],
        ["gr"] = [.. Rows(Blue, White, Blue, White, Blue, White, Blue, White, Blue), Area(Box(0, 0, 18, 17.8f), Blue), Area(Box(7.2f, 0, 3.6f, 17.8f) + "M0 7.1H18V10.7H0z", White)],
        ["hr"] = [.. Rows(Red, White, Blue), Area(Box(19, 8, 10, 13, 2), Red), Area(Box(21, 10, 3, 3) + Box(25, 13, 3, 3) + Box(21, 16, 3, 3), White)],
        ["hu"] = Rows(Red, White, Green),
        ["id"] = Split(Red, White, 16),
        ["ie"] = Columns(Green, White, Orange),
        ["il"] = [.. Rows(White), Area(Box(0, 3, 48, 4.5f) + Box(0, 24.5f, 48, 4.5f), Blue), Line(Polygon(24, 16, 5.4f, 3) + "M24 21.4 19.3 13.3H28.7z", 1.3f, Blue)],
        ["in"] = [.. Rows(Orange, White, Green), Line(Circle(24, 16, 3.8f), 1.3f, Navy)],
        ["it"] = Columns(Green, White, Red),
        ["jp"] = [.. Rows(White), Area(Circle(24, 16, 9.5f), Red)],
        ["kr"] = [.. Rows(White), Area(Circle(24, 16, 8), Red), Area("M16 16a4 4 0 0 0 8 0 4 4 0 0 1 8 0 8 8 0 0 1-16 0z", Blue), Line("M6 8 10 4M38 28 42 24M38 4 42 8M6 24 10 28", 3, Black)],
        ["mx"] = [.. Columns(Green, White, Red), Area(Circle(24, 16, 3.6f), new(0xFF8A5A2B))],
        ["nl"] = Rows(Red, White, Blue),
        ["no"] = [.. Nordic(Red, White), Area(Box(15.5f, 0, 3, 32) + "M0 14.5H48V17.5H0z", Navy)],
        ["pl"] = Split(White, Red, 16),
        ["pt"] = [.. Rows(Red), Area(Box(0, 0, 19, 32), Green), Area(Circle(19, 16, 6), Yellow), Area(Box(16.5f, 12.5f, 5, 7, 1.5f), Red)],
        ["ro"] = Columns(Blue, Yellow, Red),
        ["rs"] = [.. Rows(Red, Blue, White), Area(Box(13, 9, 8, 11, 2), White), Area(Box(14.5f, 10.5f, 5, 8, 1.5f), Red)],
        ["ru"] = Rows(White, Blue, Red),
        ["se"] = Nordic(Blue, Yellow),
        ["sg"] = [.. Split(Red, White, 16), Area(Circle(11, 8, 5.5f), White), Area(Circle(13.5f, 8, 5), Red), Area(Stars((16.5f, 8, 2.4f)), White)],
        ["sk"] = [.. Rows(White, Blue, Red), Area(Box(9, 8, 12, 15, 3), White), Area(Box(10.5f, 9.5f, 9, 12, 2.5f), Red), Line("M15 11V19M12.5 14H17.5", 1.6f, White)],
        ["su"] = [.. Rows(Red), Area(Stars((9, 6.5f, 3.4f)), Yellow), Line("M5.5 18.5 11 13M8.5 11.5Q14 14 11.5 19 8 21 5 17.5", 1.5f, Yellow)],
        ["th"] = [.. Rows(Red), Area(Box(0, 5.3f, 48, 21.4f), White), Area(Box(0, 10.6f, 48, 10.8f), Navy)],
        ["tr"] = [.. Rows(Red), Area(Circle(17, 16, 8), White), Area(Circle(19.2f, 16, 6.4f), Red), Area(Stars((28, 16, 4)), White)],
        ["tw"] = [.. Rows(Red), Area(Box(0, 0, 24, 16), Navy), Area(Circle(12, 8, 4.6f), White)],
        ["ua"] = Split(Blue, Yellow, 16),
        ["us"] = [.. Rows(Red, White, Red, White, Red, White, Red), Area(Box(0, 0, 21, 18.3f), Navy), Area(string.Concat(
            from row in Enumerable.Range(0, 3) from column in Enumerable.Range(0, 4) select Circle(3.4f + 4.8f * column, 3.6f + 5.6f * row, 1.1f)), White)],
        ["vn"] = [.. Rows(Red), Area(Stars((24, 16, 8)), Yellow)],
        ["za"] = [.. Split(Red, Blue, 16), Line("M-4-2 18 16 -4 34M18 16H52", 12, White), Line("M-4-2 18 16 -4 34M18 16H52", 7.5f, Green), Area("M0 6 12 16 0 26z", Black)],
    };

    /// <summary>
    /// IconAtlases puts these before its own marks and numbers the cells in that order, so one more
    /// flag moves the marks on by one cell.
    /// </summary>
    public static IEnumerable<string> Codes => ByCode.Keys;

    /// <summary>Fills the rectangle. A thin dark edge keeps white flags apart from what is behind them.</summary>
    public static void Draw(SKCanvas canvas, string code, SKRect target)
    {
        canvas.Save();
        // Clips while the canvas still has the caller's coordinates, in which target is given.
        // After the next two calls the same rectangle would be moved and scaled as well.
        canvas.ClipRect(target);
        canvas.Translate(target.Left, target.Top);
        // The two axes scale on their own. The atlas's 25 by 16 gives 0.52 across and 0.5 down,
        // and a target far from 3 to 2 stretches the flag.
        canvas.Scale(target.Width / Width, target.Height / Height);
        // A code that is not in the table throws KeyNotFoundException here, before any shape is
        // drawn.
        foreach (Shape shape in ByCode[code]) shape.Draw(canvas);
        // Black at half strength, drawn last to lie over the whole flag. The line is centred on
        // the border and the clip cuts off its outer half, so 1 of its 2 units remains.
        Line(Box(0, 0, Width, Height), 2, new(0x80000000)).Draw(canvas);
        canvas.Restore();
    }

    /// <summary>With a free line around it, in the cells of the list of languages.</summary>
    public static void DrawInCell(SKCanvas canvas, string code, SKRect cell) =>
        Draw(canvas, code, SKRect.Create(cell.Left + 1, cell.Top + 2, cell.Width - 2, cell.Height - 5));

    /// <summary>
    /// Each band is as tall as the whole flag and the next one covers its surplus, so no seam opens
    /// between neighbours. Three colours start at 0, 10.67 and 21.33; a single one fills the flag.
    /// </summary>
    private static Shape[] Rows(params SKColor[] colors) =>
        [.. colors.Select((color, row) => Area(Box(0, Height / colors.Length * row, Width, Height), color))];

    /// <summary>
    /// Works like Rows, turned sideways: three colours start at 0, 16 and 32, and the last runs on
    /// to 80 until the clip.
    /// </summary>
    private static Shape[] Columns(params SKColor[] colors) =>
        [.. colors.Select((color, column) => Area(Box(Width / colors.Length * column, 0, Width, Height), color))];

    /// <summary>
    /// The height is where the lower colour begins, measured from the top: 16 halves the flag, 21
    /// leaves the lower colour 11.
    /// </summary>
    private static Shape[] Split(SKColor above, SKColor below, float height) =>
        [Area(Box(0, 0, Width, Height), above), Area(Box(0, height, Width, Height), below)];

    /// <summary>
    /// The bars are centred on x = 17 and y = 16. "no" lays bars 3 wide over these 6, on the same
    /// centre, so 1.5 of the cross shows on either side; moving one means moving the other.
    /// </summary>
    private static Shape[] Nordic(SKColor field, SKColor cross) =>
        [Area(Box(0, 0, Width, Height), field), Area(Box(14, 0, 6, Height), cross), Area(Box(0, 13, Width, 6), cross)];

    /// <summary>
    /// A property, so it is worked out when ByCode asks for it and may stand below the table.
    /// </summary>
    private static Shape[] UnionCanton => [Inset(new Picture(24, 16, Union(24, 16)), 0, 0, 24, 16)];

    private static Shape[] Union(float width, float height)
    {
        // Line widths are meant for a height of 32. At 16 the unit is 0.5, and the cross's 10 and
        // 6 become 5 and 3.
        float unit = height / 32;
        // Invariant formatting writes a decimal point under any culture. A decimal comma would
        // separate two numbers in path data.
        string diagonals = FormattableString.Invariant($"M0 0 {width} {height}M{width} 0 0 {height}");
        string cross = FormattableString.Invariant($"M{width / 2} 0V{height}M0 {height / 2}H{width}");
        // White goes under red, and the diagonals under the upright cross.
        return [Line(diagonals, 6 * unit, White), Line(diagonals, 2 * unit, Red), Line(cross, 10 * unit, White), Line(cross, 6 * unit, Red)];
    }

    /// <summary>
    /// Joins the stars into one path, so that a single Area paints them in one colour. The inner
    /// radius follows the outer: 5 gives 2.1.
    /// </summary>
    private static string Stars(params (float X, float Y, float Radius)[] stars) =>
        string.Concat(stars.Select(star => Star(star.X, star.Y, star.Radius, star.Radius * 0.42f)));
}
