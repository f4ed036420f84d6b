/*
 * Holds painters of camouflage patterns, each under its name. A painter gets a Tile, covers it
 * with one ground colour and then puts shapes on it in rounds of other colours. The colours are
 * opaque, so a later round hides parts of the earlier ones, and the order of the rounds is part of
 * the pattern. The simpler patterns scatter shapes or call Splinters; the others have a method of
 * their own. Places, sizes and turns vary by t.Next, which gives a number between two bounds.
 */
using Lockwork.Content.Pictures;

namespace Lockwork.Content.Decals;

/// <summary>Few large shapes, then small ones; the darkest come last and are the thinnest. Muted: light makes colours stronger.</summary>
internal static class Camouflage
{
    /// <summary>
    /// Only the painters are stored here; none runs until it is called with a tile.
    /// </summary>
    public static readonly (string, Action<Tile>)[] All =
    [
        ("woodland", t =>
        {
            t.Ground(0xFF6B6F49);
            t.Scatter(0xFF97895F, 7, 150, 62, 1.5f, 0.42f);
            t.Scatter(0xFF4F3D2A, 9, 130, 50, 1.7f, 0.5f);
            t.Scatter(0xFF22261D, 10, 120, 27, 2.5f, 0.55f, 0.7f);
            // The colour of the first round comes back in small specks, on top of the darkest
            // shapes.
            t.Scatter(0xFF97895F, 10, 100, 11, 1.8f, 0.4f);
        }),
        ("desert", t =>
        {
            t.Ground(0xFFC4AC82);
            t.Scatter(0xFFAD8F63, 8, 145, 58, 1.9f, 0.4f, 0.2f);
            t.Scatter(0xFFDCCBA6, 8, 140, 34, 2.4f, 0.45f, 0.2f);
            t.Scatter(0xFF86694A, 9, 125, 15, 3.2f, 0.5f, 0.3f);
            t.Scatter(0xFF6A6A52, 8, 110, 7, 2.6f, 0.4f);
        }),
        ("snow", t =>
        {
            t.Ground(0xFFE6E9EA);
            t.Scatter(0xFFC3CACE, 8, 140, 50, 1.8f, 0.5f);
            t.Scatter(0xFF7D878E, 10, 115, 20, 2.9f, 0.6f, 0.5f);
            t.Scatter(0xFF3F474D, 14, 80, 7, 3, 0.5f, 0.5f);
        }),
        ("city", t =>
        {
            t.Ground(0xFF8A9096);
            Splinters(t, 0xFF5E656C, 11, 120, 84);
            Splinters(t, 0xFFB9BEC2, 9, 130, 58);
            Splinters(t, 0xFF2B3035, 12, 110, 50);
        }),
        ("night", t =>
        {
            t.Ground(0xFF23292F);
            t.Scatter(0xFF333D47, 8, 140, 56, 1.7f);
            t.Scatter(0xFF14181C, 9, 130, 42, 2, 0.5f);
            t.Scatter(0xFF4A5763, 10, 110, 12, 2.8f, 0.5f, 0.6f);
        }),
        ("reed", Reed), ("pixels", Pixels), ("tiger_stripes", Tiger), ("brush_strokes", Brush), ("leaves", Leaves),
    ];

    /// <summary>Shapes with straight edges, as shadows between houses.</summary>
    private static void Splinters(Tile t, uint color, int count, float apart, float size)
    {
        foreach ((float x, float y) in t.Places(count, apart))
        {
            float turn = t.Next(0, 1);
            string shape = "M";
            // Five corners a fifth of a turn apart, each shifted by at most 0.05, keep at least
            // 0.1 between neighbours, so the outline can't cross itself.
            for (int i = 0; i < 5; i++)
            {
                (float px, float py) = Outline.OnCircle(0, 0, turn + i / 5f + t.Next(-0.05f, 0.05f), size * t.Next(0.55f, 1.1f));
                // Wider than high: with size 84 a corner reaches at most 84 * 1.1 * 1.5 = 138.6
                // sideways, but 73.9 up or down. Pairs that follow the first one after M count as
                // lines.
                shape += Repeats.Text($"{x + px * 1.5f} {y + py * 0.8f} ");
            }
            t.Put(shape + "z", color);
        }
    }

    /// <summary>
    /// The later rounds have narrower blades, so the wide ones stay visible between them. A lean of
    /// 0.035 of a turn is 12.6 degrees to either side.
    /// </summary>
    private static void Reed(Tile t)
    {
        t.Ground(0xFF8F8655);
        (uint Color, int Count, float Width, float Length)[] rounds = [(0xFF6B6A3F, 60, 17, 210), (0xFFB5A772, 70, 11, 190), (0xFF4A4A2E, 60, 8, 170), (0xFFD0C491, 40, 5, 130), (0xFF2C2E1F, 34, 5, 150)];
        // Blades lie along u, so that they run with a barrel.
        foreach ((uint color, int count, float width, float length) in rounds)
            for (int i = 0; i < count; i++)
                t.Put(Repeats.Leaf(t.Next(0, Tile.Side), t.Next(0, Tile.Side), 0.25f + t.Next(-0.035f, 0.035f), length * t.Next(0.6f, 1), width, t.Next(-6, 6)), color);
    }

    private static void Pixels(Tile t)
    {
        const int cells = 32, cell = Tile.Side / cells;
        uint[] colors = [0xFF747D85, 0xFF4D555C, 0xFFA0A8AE, 0xFF262B2F];
        // An index into colors for each cell; 0, with which it starts, means ground.
        var map = new int[cells, cells];
        (int Color, int Count, float Apart, float Radius)[] rounds = [(1, 7, 150, 5.2f), (2, 8, 140, 4), (3, 9, 120, 3.1f), (1, 8, 90, 1.4f), (2, 10, 90, 1.1f)];
        // The loops have to reach past the largest spot: radius 5.2 and 0.9 of fraying make 6.1
        // rows and, times the root of 2.9, 10.4 columns, within the 9 and 14 tried. A cell beyond
        // an edge comes in at the opposite one: column 3 - 10 becomes (-7 + 32) % 32 = 25, so the
        // pattern joins when the tile is repeated.
        foreach ((int color, int count, float apart, float radius) in rounds)
        foreach ((float left, float top) in t.Places(count, apart))
        for (int y = -9; y <= 9; y++)
        for (int x = -14; x <= 14; x++)
        {
            // Frayed at its edge.
            if (MathF.Sqrt(x * x / 2.9f + y * y) + t.Next(-0.9f, 0.9f) < radius)
                map[((int)left / cell + x + cells) % cells, ((int)top / cell + y + cells) % cells] = color;
        }
        t.Ground(colors[0]);
        for (int y = 0; y < cells; y++)
        for (int x = 0; x < cells; x++)
            if (map[x, y] > 0) t.Put(t.Box(x * cell, y * cell, cell, cell), colors[map[x, y]]);
    }

    private static void Tiger(Tile t)
    {
        t.Ground(0xFF8A8458);
        Band(0xFF5C6440, 7, 30, 15, 300, 460);
        Band(0xFF4B3826, 8, 20, 11, 190, 330);
        Band(0xFF1D1F19, 11, 21, 9, 210, 400);

        void Band(uint color, int rows, float thick, float wave, float shortest, float longest)
        {
            for (int i = 0; i < rows; i++)
            {
                // Each stripe starts from the middle part of its own row, from 0.2 to 0.8 of it,
                // which spreads the stripes over the tile.
                float y = (i + t.Next(0.2f, 0.8f)) * Tile.Side / rows, x = t.Next(0, Tile.Side), length = t.Next(shortest, longest), phase = t.Next(0, 6);
                var above = new List<(float, float)>();
                var below = new List<(float, float)>();
                for (int step = 0; step <= 12; step++)
                {
                    // The stripe tapers to a thickness of 1 at both ends, where the sine is 0. As
                    // a float, the sine of MathF.PI comes out just below 0, and its power of 0.7
                    // would be NaN, so the Max is needed.
                    float way = step / 12f, half = thick * MathF.Pow(MathF.Max(0, MathF.Sin(way * MathF.PI)), 0.7f) * t.Next(0.35f, 1) / 2 + 0.5f;
                    float middle = y + wave * MathF.Sin(way * 7 + phase);
                    above.Add((x + way * length, middle - half));
                    below.Add((x + way * length + t.Next(-6, 6), middle + half));
                }
                // The outline runs along the upper edge and back along the lower one; without the
                // reversal it would cross itself.
                below.Reverse();
                t.Put(Repeats.Curve([.. above, .. below]), color);
            }
        }
    }

    private static void Brush(Tile t)
    {
        t.Ground(0xFF7C7A50);
        foreach ((uint color, int count) in ((uint, int)[])[(0xFF4E5A38, 9), (0xFF6A4A2F, 8), (0xFF20231B, 8)])
            foreach ((float x, float y) in t.Places(count, 120))
            {
                // The bristles part towards the end.
                float lean = t.Next(-0.25f, 0.25f), length = t.Next(130, 220);
                // Thirteen strokes lie 5 apart and are 4 to 7.5 wide, so some overlap and others
                // leave a slit. Each ends at its own 0.6 to 1.05 of the length, which makes the
                // end ragged.
                for (int bristle = -6; bristle <= 6; bristle++)
                {
                    float top = y + bristle * 5, from = x + t.Next(-14, 14), to = x + length * t.Next(0.6f, 1.05f);
                    t.Stroke(Repeats.Text($"M{from} {top}Q{(from + to) / 2} {top - 18 + lean * 60} {to} {top + lean * length}"), color, t.Next(4, 7.5f));
                }
            }
    }

    private static void Leaves(Tile t)
    {
        t.Ground(0xFF3E4630);
        foreach ((uint color, uint vein, int count, float size) in ((uint, uint, int, float)[])
                 [(0xFF5A6540, 0xFF48523A, 26, 96), (0xFF7E8352, 0xFF666B44, 22, 82), (0xFF8A6B42, 0xFF6F5433, 14, 70), (0xFF23291D, 0xFF31382A, 14, 62), (0xFFA6A071, 0xFF86815A, 10, 52)])
            foreach ((float x, float y) in t.Places(count, 70))
            {
                float turn = t.Next(0, 1);
                t.Put(Repeats.Leaf(x, y, turn, size, size * 0.42f, t.Next(-4, 4)), color);
                (float tipX, float tipY) = Outline.OnCircle(x, y, turn, size * 0.86f);
                // The vein stops at 0.86 of the leaf's size, short of the tip. It is drawn right
                // after its own leaf, so that later leaves cover both.
                t.Stroke(Repeats.Text($"M{x} {y}L{tipX} {tipY}"), vein, 2);
            }
    }
}
