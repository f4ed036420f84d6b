/*
 * Composes engraved ornaments from the scrolls, leaves and curves of Repeats. All calls the
 * methods once, when the class is first used, and each returns a finished Decal. The order of
 * shapes is the order of layers, so a Gap comes just before the Area or Line that it sets off from
 * what lies beneath. An outline that serves several shapes is kept in a string, so that they match
 * exactly.
 */
using Lockwork.Content.Pictures;
using static Lockwork.Content.Pictures.Outline;
using static Lockwork.Content.Pictures.Shape;

namespace Lockwork.Content.Decals;

/// <summary>What an engraver cuts into steel.</summary>
internal static class Scrolls
{
    public static readonly Decal[] All =
    [
        Corner(), Border(), Rosette(), Flourish(),
        new("frame",
            Line("M26 14H102M26 114H102M14 26V102M114 26V102", 4), Line("M30 23H98M30 105H98M23 30V98M105 30V98", 1.8f),
            Line(Repeats.Around("M26 14C26 22 22 26 14 26", 4), 4), Area(Repeats.Around(Circle(14, 14, 5), 4)), Area(Repeats.Around("M64 6 71 14 64 22 57 14z", 4))),
        new("ribbon",
            Area(Repeats.Pair("M24 52H6L16 70 6 88H34V76z")), Gap("M22 40H106V78H22z", 4), Area("M22 40C48 32 80 32 106 40V78C80 70 48 70 22 78z"),
            Gap("M30 45C52 39 76 39 98 45M30 69C52 63 76 63 98 69", 2.4f), Hole(Star(64, 54.5f, 8, 3.3f))),
        LeafScroll(),
        new("centre_piece",
            Area(Repeats.Around(Repeats.Pair(Repeats.Scroll(51, 27, 10, 0.35f, 1.3f, 5)), 4)),
            Area(Repeats.Around(Repeats.Leaf(64, 46, 0, 40, 11), 4)), Area(Repeats.Turned(Repeats.Around(Repeats.Leaf(64, 50, 0, 40, 13), 4), 45)),
            Gap(Circle(64, 64, 17), 4), Area(Circle(64, 64, 16)), Hole(Repeats.Around("M64 61C60 56 60 53 64 50 68 53 68 56 64 61z", 6))),
    ];

    private static Decal Corner()
    {
        string scroll = Repeats.Scroll(42, 42, 25, 0.12f, 1.6f, 9), leaves = "";
        // Along both arms the feet stand at 70, 83, 96 and 109, while the leaves shrink from 22 to
        // 11.8.
        for (int i = 0; i < 4; i++)
            leaves += Repeats.Leaf(70 + i * 13, 13, 0.36f + i * 0.01f, 22 - i * 3.4f, 9) + Repeats.Leaf(13, 70 + i * 13, 0.14f - i * 0.01f, 22 - i * 3.4f, 9);
        return new("corner", Line("M9 122V9H122", 5), Area(leaves), Gap(scroll, 4), Area(scroll), Line("M20 58C14 40 20 20 40 14", 5));
    }

    private static Decal Border()
    {
        var shapes = new List<Shape> { Area(Box(4, 32, 120, 4) + Box(4, 92, 120, 4)) };
        for (int i = 0; i < 3; i++)
        {
            // Centres at 24, 64 and 104 share the length of 120 evenly. The middle scroll turns
            // the other way and starts on the opposite side, and its leaves change places with it.
            // The two leaves of a scroll are half a turn apart around its centre.
            float x = 24 + i * 40;
            string scroll = Repeats.Scroll(x, 64, 17, i % 2 == 0 ? 0.5f : 0, 1.5f, 6.4f, clockwise: i % 2 == 0);
            string leaves = Repeats.Leaf(x + 13, i % 2 == 0 ? 52 : 76, i % 2 == 0 ? 0.12f : 0.38f, 16, 8) + Repeats.Leaf(x - 13, i % 2 == 0 ? 76 : 52, i % 2 == 0 ? 0.62f : 0.88f, 16, 8);
            shapes.AddRange([Area(leaves), Gap(scroll, 3), Area(scroll)]);
        }
        return new("border", [.. shapes]);
    }

    private static Decal Rosette()
    {
        var shapes = new List<Shape>();
        for (int phase = 0; phase < 3; phase++)
        {
            var points = new List<(float, float)>();
            for (int i = 0; i < 180; i++)
            {
                float turn = i / 180f;
                // The radius swings between 32 and 58. Eight whole waves make the end meet the
                // start, and each phase moves the line by a third of a wave. A line's gap cuts
                // those drawn before it, so the last one lies on top throughout.
                points.Add(OnCircle(64, 64, turn, 45 + 13 * MathF.Cos((8 * turn + phase / 3f) * MathF.Tau)));
            }
            shapes.AddRange([Gap(Repeats.Curve(points), 6), Line(Repeats.Curve(points), 3.4f)]);
        }
        return new("rosette", [.. shapes, Line(Circle(64, 64, 27), 2.4f), Area(Repeats.Around("M64 61C57 54 58 46 64 40 70 46 71 54 64 61z", 8))]);
    }

    private static Decal Flourish()
    {
        // Only the left scroll is computed; Pair adds its mirror image, which turns the other way.
        string scroll = Repeats.Pair(Repeats.Scroll(38, 56, 19, 0.25f, 1.5f, 7, clockwise: false));
        string stem = Repeats.Pair("M57 56C58 78 50 92 30 92 18 92 10 86 6 76 12 98 32 104 46 98 58 93 64 80 64 62z");
        return new("flourish", Area(stem), Gap(scroll, 3), Area(scroll), Area(Repeats.Leaf(64, 54, 0, 34, 13) + Repeats.Leaf(64, 76, 0.5f, 34, 12)), Area(Circle(64, 64, 5)));
    }

    /// <summary>Two scrolls that grow from one stem, up and down, with leaves on their backs.</summary>
    private static Decal LeafScroll()
    {
        // The scroll starts at the middle of the grid, 38 + 26 = 64, so its twin, turned by 180
        // degrees, joins it there. The leaves below use the same constants to follow the band;
        // change them here and not in one place alone.
        const float x = 38, y = 64, radius = 26, turns = 1.75f, start = 0.25f, end = 0.13f;
        string scroll = Repeats.Scroll(x, y, radius, start, turns, 9, clockwise: false, end), other = Repeats.Turned(scroll, 180);
        var shapes = new List<Shape>();
        // Each leaf hugs the stem like a wave, and turns away at its tip. The last to grow lies lowest.
        for (int i = 6; i >= 0; i--)
        {
            // Here from is a share of the scroll, but length is in turns, hence the division by
            // turns below. The first leaf has 0.04, 15 and 0.23, the last 0.55, 8.1 and 0.194.
            float from = 0.04f + i * 0.085f, high = 15 - i * 1.15f, length = 0.23f - i * 0.006f;
            var back = new List<(float, float)>();
            var belly = new List<(float, float)>();
            for (int step = 0; step <= 10; step++)
            {
                float way = step / 10f, turn = start - turns * from - length * way, r = radius * MathF.Pow(end, from + length * way / turns);
                // Back and belly both start on the middle of the band and end at the full height,
                // so they meet at foot and tip. Halfway along the first leaf the back is 10.6
                // above the band and the belly only 1.6.
                back.Add(OnCircle(x, y, turn, r + high * MathF.Sin(way * MathF.PI / 2)));
                belly.Add(OnCircle(x, y, turn, r + high * MathF.Pow(way, 3.2f)));
            }
            belly.Reverse();
            // The belly was reversed to run from the tip to the foot. Dropping its M and putting
            // an L there continues the outline of the back instead of starting a second one.
            string leaf = Repeats.Curve(back, closed: false) + "L" + Repeats.Curve(belly, closed: false)[1..] + "z", twin = Repeats.Turned(leaf, 180);
            shapes.AddRange([Gap(leaf + twin, 2.4f), Area(leaf), Area(twin)]);
        }
        // The scrolls come after the leaves and cover their feet, which start inside the band.
        shapes.AddRange([Gap(scroll + other, 3), Area(scroll), Area(other), Area(Circle(64, 64, 4.9f))]);
        string bud = Repeats.Leaf(62, 72, 0.56f, 29, 11, 5);
        foreach (string leaf in (string[])[bud, Repeats.Turned(bud, 180)]) shapes.AddRange([Gap(leaf, 3), Area(leaf)]);
        return new("leaf_scroll", [.. shapes]);
    }
}
