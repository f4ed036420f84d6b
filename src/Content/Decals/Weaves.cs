/*
 * Paints grey patterns on square tiles, each held in a table as a name with the action that draws
 * it. An action covers the tile with a ground, then lays shapes over it, and later shapes hide
 * earlier ones, so the order of drawing is part of the figure. Regular patterns hand a callback to
 * Grid, which works out the centre and size of each cell; waves, contour lines and stripes run
 * loops of their own.
 */
using Lockwork.Content.Pictures;

namespace Lockwork.Content.Decals;

/// <summary>Plain figures, row by row. In greys, so that the player's colour decides.</summary>
internal static class Weaves
{
    private const int Side = Tile.Side;
    private const uint Dark = 0xFF3A4147, Pale = 0xFFE8ECEF, Middle = 0xFFA4ADB5;

    public static readonly (string, Action<Tile>)[] All =
    [
        ("hexagons", t =>
        {
            // 8 columns and 10 rows: a little lower than regular ones, so that they fit.
            t.Ground(Dark);
            // Shoulders lie 0.3 of a row from the centre and points 0.6, so the points of one row
            // reach between the shoulders of the next. The half width of 0.45 leaves a tenth of a
            // column as the dark joint.
            Grid(8, 10, (x, y, width, height, _) => t.Put(
                Repeats.Text($"M{x - width * 0.45f} {y - height * 0.3f}L{x} {y - height * 0.6f} {x + width * 0.45f} {y - height * 0.3f}V{y + height * 0.3f}L{x} {y + height * 0.6f} {x - width * 0.45f} {y + height * 0.3f}z"), Pale));
        }),
        ("dots", t =>
        {
            t.Ground(Dark);
            Grid(8, 16, (x, y, width, _, _) => t.Put(Outline.Circle(x, y, width * 0.26f), Pale));
        }),
        ("checks", t =>
        {
            t.Ground(Dark);
            // A box is half a column wide and a full row high. The half-column shift of odd rows
            // puts their boxes under the gaps of the even ones, which makes the chequerboard.
            Grid(8, 16, (x, y, width, height, _) => t.Put(t.Box(x - width / 4, y - height / 2, width / 2, height), Pale));
        }),
        ("waves", Waves),
        ("scales", t =>
        {
            t.Ground(Dark);
            // From below up, each row lies over the next.
            Grid(8, 16, (x, y, width, height, row) =>
            {
                // With 8 columns and 16 rows this radius equals the row height, so a scale hides
                // the upper half of those in the row below it.
                float r = width * 0.5f;
                t.Dome(Outline.Circle(x, y, r), x, y + r * 0.3f, r * 1.1f, Pale, Middle, Dark);
            }, upwards: true);
        }),
        ("triangles", t =>
        {
            t.Ground(Dark);
            // The cast drops the half column of odd rows and leaves the column number: row 2,
            // column 1 gives 3, which divides by three and takes the middle grey.
            Grid(8, 8, (x, y, width, height, row) => t.Put(
                Repeats.Text($"M{x - width * 0.44f} {y + height * 0.42f}H{x + width * 0.44f}L{x} {y - height * 0.42f}z"), (row + (int)(x / width)) % 3 == 0 ? Middle : Pale));
        }),
        ("contour_lines", Contours),
        ("stripes", t =>
        {
            t.Ground(Dark);
            for (int i = 0; i < 8; i++)
            {
                float x = i * Side / 8f;
                // The lower edge is shifted by exactly one side against the upper one, so a stripe
                // leaves at the bottom where it would enter again at the top of a repeated tile.
                t.Put(Repeats.Text($"M{x} 0H{x + 32}L{x + 32 + Side} {Side}H{x + Side}z"), Pale);
            }
        }),
    ];

    /// <summary>Every second row stands half a column further. Rows must be even for the tile to fit.</summary>
    private static void Grid(int columns, int rows, Action<float, float, float, float, int> draw, bool upwards = false)
    {
        float width = (float)Side / columns, height = (float)Side / rows;
        for (int i = 0; i < rows; i++)
        for (int column = 0; column < columns; column++)
        {
            // Only the order turns round, not the places: of 16 rows, upwards starts with row 15,
            // which is still shifted as an odd row.
            int row = upwards ? rows - 1 - i : i;
            draw((column + (row & 1) * 0.5f) * width, (row + 0.5f) * height, width, height, row);
        }
    }

    /// <summary>
    /// Each circle is seven discs from the largest to the smallest, so that only rings remain. The
    /// outer radius, half a column, equals the row height, and each row covers the lower half of
    /// the one before. Row -1 counts as odd here too, since -1 &amp; 1 is 1.
    /// </summary>
    private static void Waves(Tile t)
    {
        const int columns = 4, rows = 8;
        const float width = (float)Side / columns, height = (float)Side / rows;
        (float Radius, uint Color)[] rings = [(0.5f, Pale), (0.445f, Dark), (0.36f, 0xFFB9C1C8), (0.305f, Dark), (0.22f, 0xFF8C969F), (0.165f, Dark), (0.08f, 0xFF8C969F)];
        t.Ground(Dark);
        // One row more at each end: the first must lie under the last.
        for (int row = -1; row <= rows + 1; row++)
        for (int column = 0; column < columns; column++)
        foreach ((float radius, uint color) in rings)
            t.Put(Outline.Circle((column + (row & 1) * 0.5f + 0.5f) * width, (row + 1) * height, radius * width), color);
    }

    /// <summary>As on a map of hills.</summary>
    private static void Contours(Tile t)
    {
        t.Ground(Dark);
        var hills = t.Places(7, 150);
        foreach ((float x, float y) in hills)
        {
            // All rings of a hill share these two phases, so they are scaled copies of one outline
            // and cannot cross.
            float first = t.Next(0, 6), second = t.Next(0, 6);
            for (int ring = 7; ring >= 1; ring--)
            {
                var points = new List<(float, float)>();
                for (int i = 0; i < 30; i++)
                {
                    // The two sines move the radius by at most 28 percent: ring 7, at 98, stays
                    // between about 71 and 125 before the stretch in x.
                    float a = i / 30f * MathF.Tau, r = ring * 14 * (1 + 0.18f * MathF.Sin(2 * a + first) + 0.1f * MathF.Sin(3 * a + second));
                    points.Add((x + r * MathF.Cos(a) * 1.25f, y + r * MathF.Sin(a)));
                }
                string line = Repeats.Curve(points);
                // The outermost ring comes first and is filled, which hides the lines of earlier
                // hills beneath this one.
                if (ring == 7) t.Put(line, Dark);
                // Rings 7, 4 and 1 get the heavy pale line.
                t.Stroke(line, ring % 3 == 1 ? Pale : Middle, ring % 3 == 1 ? 3.4f : 1.8f);
            }
        }
    }
}
