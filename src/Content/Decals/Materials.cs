/*
 * Paints material textures on a Tile with strokes, soft islands and regular cells. Patterns.Draw
 * makes the Tile, hands it to a delegate from All and takes its bitmap, so the methods keep
 * nothing between calls. Each method covers the tile with Ground first and then adds layers, where
 * later shapes hide earlier ones. The Tile repeats what crosses an edge; the methods do their part
 * with whole waves or with cell counts that divide the tile evenly. Random numbers come from the
 * Tile too, so the order of the calls is part of the picture.
 */
using Lockwork.Content.Pictures;
using SkiaSharp;

namespace Lockwork.Content.Decals;

/// <summary>What a part may seem to be made of. Grain runs along u, and its waves fit the tile.</summary>
internal static class Materials
{
    private const int Side = Tile.Side;

    /// <summary>
    /// The name also seeds the tile in Patterns.Draw: walnut gives 6 * 31 + 119 = 305. A renamed
    /// entry therefore gets another picture.
    /// </summary>
    public static readonly (string, Action<Tile>)[] All =
    [
        ("walnut", t => Wood(t, 0xFF7B4D2E, 0x60311A0E, 0x50A56D42, 0x90341C10, 0x553C2214)),
        ("birch", t => Wood(t, 0xFFD9BE93, 0x40B08A58, 0x50F0DDBB, 0x509A7446, 0x38A98558)),
        ("carbon_weave", Carbon), ("brushed_steel", Brushed), ("hammered_brass", Hammered), ("leather", Leather),
        ("marble", Marble), ("granite", Granite), ("snake_skin", SnakeSkin), ("knurling", Knurling),
    ];

    private static void Wood(Tile t, uint ground, uint dark, uint light, uint line, uint faint)
    {
        t.Ground(ground);
        // One set of phases serves all lines of the tile, so neighbours sway nearly alike instead
        // of tangling.
        float[] phases = [t.Next(0, 6), t.Next(0, 6), t.Next(0, 6)];
        // One line falls in each of 15 equal bands, which spreads them without large bare patches.
        for (int i = 0; i < 15; i++) t.Stroke(Grain((i + t.Next(0.1f, 0.9f)) * Side / 15, -32, Side + 32), i % 3 == 0 ? dark : light, t.Next(8, 26));
        for (int i = 0; i < 46; i++) t.Stroke(Grain((i + t.Next(0, 1)) * Side / 46, -32, Side + 32), i % 4 == 0 ? line : faint, t.Next(1, 3.6f));
        for (int i = 0; i < 170; i++)
        {
            // A whole x keeps the steps of 16 in Grain exact. As the length is at least 32, a
            // stroke gets three points or more.
            float x = MathF.Round(t.Next(0, Side));
            t.Stroke(Grain(t.Next(0, Side), x, x + t.Next(32, 90)), i % 3 == 0 ? light : line, t.Next(0.8f, 1.9f));
        }

        string Grain(float y, float from, float to)
        {
            var points = new List<(float, float)>();
            for (float x = from; x <= to; x += 16) points.Add((x, y + Sway(x, y)));
            return Repeats.Curve(points, closed: false);
        }

        // The waves have 1, 2 and 3 whole periods along x and one along y, so the value is the
        // same 512 further on and lines meet at the edges. A line strays at most 9 + 4 + 1.5 =
        // 14.5 from its y.
        float Sway(float x, float y) => 9 * MathF.Sin(x / Side * MathF.Tau + phases[0] + 2 * MathF.Sin(y / Side * MathF.Tau))
            + 4 * MathF.Sin(2 * x / Side * MathF.Tau + phases[1] + y / Side * MathF.Tau) + 1.5f * MathF.Sin(3 * x / Side * MathF.Tau + phases[2]);
    }

    private static void Carbon(Tile t)
    {
        const int cells = 16, cell = Side / cells;
        t.Ground(0xFF0E1012);
        for (int y = 0; y < cells; y++)
        for (int x = 0; x < cells; x++)
        {
            // Each band passes over two others, and shines where it is highest.
            int step = (x + y) & 3;
            bool across = step < 2;
            // Both cells of a band share one gradient, which starts at the first of them. With x =
            // 5 and y = 0 the step is 1, so it runs from 128 to 192 and is brightest at 160, where
            // the two cells meet.
            float from = across ? (x - step) * cell : (y - (step - 2)) * cell;
            using var paint = new SKPaint
            {
                Shader = SKShader.CreateLinearGradient(across ? new(from, 0) : new(0, from), across ? new(from + 2 * cell, 0) : new(0, from + 2 * cell),
                    across ? [new(0xFF1A1D20), new(0xFF5A626A), new(0xFF1A1D20)] : [new(0xFF121416), new(0xFF343A40), new(0xFF121416)], [0, 0.5f, 1], SKShaderTileMode.Clamp),
            };
            t.Put(t.Box(x * cell, y * cell, cell, cell), paint);
            for (int i = 1; i < 4; i++)
                t.Put(across ? t.Box(x * cell, y * cell + i * cell / 4f, cell, 1) : t.Box(x * cell + i * cell / 4f, y * cell, 1, cell), 0x38000000);
            // A darker line along one long side parts the band from its neighbour.
            t.Put(across ? t.Box(x * cell, y * cell, cell, 1.6f) : t.Box(x * cell, y * cell, 1.6f, cell), 0x90000000);
        }
    }

    private static void Brushed(Tile t)
    {
        t.Ground(0xFF9AA0A6);
        for (int i = 0; i < 900; i++)
        {
            float x = t.Next(0, Side), y = t.Next(0, Side);
            t.Stroke(Repeats.Text($"M{x} {y}H{x + t.Next(60, 420)}"), i % 2 == 0 ? 0x30FFFFFFu : 0x38404850u, t.Next(0.6f, 1.8f));
        }
    }

    private static void Hammered(Tile t)
    {
        t.Ground(0xFFB58738);
        // Centres may be as near as 27 while radii start at 24, so dents overlap and the later one
        // cuts into the earlier.
        foreach ((float x, float y) in t.Places(170, 27))
        {
            float r = t.Next(24, 33);
            // The light spot lies low and to the right, which reads as a hollow. Leather puts it
            // high and to the left, which reads as a bump.
            t.Dome(t.Island(x, y, r, 1, 0.07f), x + r * 0.42f, y + r * 0.5f, r * 1.7f, 0xFFE6C377, 0xFFC99B49, 0xFF9C7130);
        }
    }

    private static void Leather(Tile t)
    {
        t.Ground(0xFF3A2216);
        foreach ((float x, float y) in t.Places(620, 15))
        {
            float r = t.Next(9.5f, 12.5f);
            t.Dome(t.Island(x, y, r, 1.12f, 0.22f, 3), x - r * 0.3f, y - r * 0.4f, r * 1.5f, 0xFF8F5E3F, 0xFF75482E, 0xFF4F2E1D);
        }
    }

    private static void Marble(Tile t)
    {
        t.Ground(0xFFE4E2DD);
        t.Scatter(0x30A9AAA8, 12, 100, 70, 1.8f, 0.5f, 1);
        t.Scatter(0x60FFFFFF, 12, 100, 44, 2, 0.5f, 1);
        for (int i = 0; i < 26; i++)
        {
            float x = t.Next(0, Side), y = t.Next(0, Side), turn = t.Next(0.1f, 0.2f);
            var points = new List<(float, float)> { (x, y) };
            for (int step = 0; step < 9; step++)
            {
                (x, y) = Outline.OnCircle(x, y, turn + t.Next(-0.09f, 0.09f), t.Next(18, 40));
                points.Add((x, y));
            }
            string vein = Repeats.Curve(points, closed: false);
            // The wide, faint stroke goes under the thin one on every third vein, and follows the
            // same curve.
            if (i % 3 == 0) t.Stroke(vein, 0x30707478, t.Next(7, 13));
            t.Stroke(vein, 0x905E6367, t.Next(0.8f, 2.6f));
        }
    }

    private static void Granite(Tile t)
    {
        t.Ground(0xFF7D7F82);
        uint[] grains = [0xFF5A5C60, 0xFFA9ABAD, 0xFF35373A, 0xFF8E8A86, 0xFFC9C9C8];
        for (int i = 0; i < 2600; i++) t.Put(t.Island(t.Next(0, Side), t.Next(0, Side), t.Next(2.2f, 6.5f), 1.3f, 0.5f, 3), grains[i % grains.Length]);
    }

    private static void SnakeSkin(Tile t)
    {
        const int columns = 16, rows = 32;
        // A full diamond of half the width and the whole height would leave no gaps between the
        // rows. The factors 0.47 and 0.92 below let the ground show as a seam. The number of rows
        // must stay even, or the half shift of odd rows breaks at the edge.
        const float width = (float)Side / columns, height = (float)Side / rows;
        t.Ground(0xFF2A261C);
        for (int row = 0; row < rows; row++)
        for (int column = 0; column < columns; column++)
        {
            float x = (column + (row & 1) * 0.5f) * width, y = row * height;
            // Dark diamonds, eight scales long, with a pale seam.
            float u = MathF.Abs(((x / Side * 4 + 0.5f) % 1) - 0.5f) * 2, v = MathF.Abs(((y / Side * 2 + 0.5f) % 1) - 0.5f) * 2, place = u + v;
            (uint light, uint middle, uint dark) = place < 0.72f ? (0xFF6E5B3Cu, 0xFF4E3F29u, 0xFF2C2417u) : place < 0.95f ? (0xFFE3D6B0u, 0xFFC9B88Bu, 0xFF8C7C58u) : (0xFFA8976Cu, 0xFF8E7C54u, 0xFF5F5237u);
            // The tone comes from place, which is 0 in the middle of a dark diamond. At x = 48, y
            // = 16, u is 0.75 and v is 0.125; their sum of 0.875 falls in the pale seam.
            string scale = Repeats.Text($"M{x - width * 0.47f} {y}L{x} {y - height * 0.92f} {x + width * 0.47f} {y} {x} {y + height * 0.92f}z");
            t.Dome(scale, x - 5, y - 4, width * 0.6f, light, middle, dark);
        }
    }

    private static void Knurling(Tile t)
    {
        const int cells = 16;
        const float cell = (float)Side / cells;
        t.Ground(0xFF26292C);
        for (int row = 0; row < 2 * cells; row++)
        for (int column = 0; column < cells; column++)
        {
            // Each pyramid has four faces; light comes from above.
            float x = (column + (row & 1) * 0.5f) * cell, y = row * cell / 2, r = cell * 0.46f;
            (float X, float Y)[] corners = [(x - r, y), (x, y - r), (x + r, y), (x, y + r)];
            // In the order of the corners: upper left, upper right, lower right, lower left. The
            // modulo below joins the last face to the first corner.
            uint[] faces = [0xFFA2A9AF, 0xFF8A9197, 0xFF43494E, 0xFF5B6268];
            for (int i = 0; i < 4; i++)
                t.Put(Repeats.Text($"M{x} {y}L{corners[i].X} {corners[i].Y} {corners[(i + 1) % 4].X} {corners[(i + 1) % 4].Y}z"), faces[i]);
        }
    }
}
