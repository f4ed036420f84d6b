/*
 * Draws signs such as a ruler, a target and a fingerprint as decals on the grid of 128, painting
 * fills, lines and cuts in the order given. Ruler and Fingerprint compute their repeated lines in
 * loops; the others are plain paths in All.
 */
using System.Text;
using Lockwork.Content.Pictures;
using static Lockwork.Content.Pictures.Outline;
using static Lockwork.Content.Pictures.Shape;

namespace Lockwork.Content.Decals;

internal static class Marks
{
    public static readonly Decal[] All =
    [
        new("crosshair", Line(Circle(64, 64, 42), 6), Area(Repeats.Around("M60 4H68V48L64 54 60 48z", 4)), Area(Circle(64, 64, 3.6f))),
        Ruler(),
        new("tally", Line("M22 18V110M46 16V112M70 18V110M94 16V112", 8), Gap("M8 92 118 36", 15), Line("M8 92 118 36", 8)),
        new("inspection_stamp", Line(Circle(64, 64, 56), 6), Line(Circle(64, 64, 44), 2.6f), Line("M40 66 58 84 90 46", 11), Area(Repeats.Turned(Repeats.Around(Circle(64, 14, 2.2f), 16), 11.25f))),
        new("warning_triangle", Area("M64 8C68 8 71 10 73 14L121 102C125 110 121 117 112 117H16C7 117 3 110 7 102L55 14C57 10 60 8 64 8z"), Hole("M57 40H71L68 80H60z" + Circle(64, 96, 7))),
        new("hand",
            Line("M46 66V26M62 60V14M78 62V20M93 70V36", 12), Line("M30 88 18 68", 12), Area("M40 62H99V84C99 106 88 122 70 122 52 122 42 114 34 100L24 86 36 80z"),
            Gap("M54 62V70M70 60V68M86 62V70M52 92C62 84 76 84 88 88", 2.8f)),
        Fingerprint(),
        new("target", Line(Circle(64, 64, 54), 10), Line(Circle(64, 64, 33), 10), Area(Circle(64, 64, 14))),
    ];

    private static Decal Ruler()
    {
        var marks = new StringBuilder();
        // Marks stand 6 apart, from x = 10 to 118. The test for 10 has to come before that for 5,
        // since 10 passes both: i = 10 gets a mark 28 long, 5 and 15 get 21, the rest 12.
        for (int i = 1; i < 20; i++) marks.Append(Repeats.Text($"M{4 + i * 6} 46V{(i % 10 == 0 ? 74 : i % 5 == 0 ? 67 : 58)}"));
        return new("ruler", Area(Box(4, 44, 120, 40, 3)), Gap(marks.ToString(), 2.2f));
    }

    private static Decal Fingerprint()
    {
        var shapes = new List<Shape>();
        // Loops around a core, each open at another place.
        (float From, float To)[] open = [(0.30f, 0.52f), (0.55f, 0.68f), (0.36f, 0.47f), (0.60f, 0.70f), (0.30f, 0.38f), (0.56f, 0.63f), (0.40f, 0.46f)];
        for (int i = 0; i < open.Length; i++)
        {
            // Loops lie 6.7 apart sideways and are drawn 4 wide, which leaves 2.7 clear between
            // them.
            float across = 7 + i * 6.7f, up = 10 + i * 7.7f;
            var points = new List<(float, float)>();
            for (int step = 0; step <= 60; step++)
            {
                (float sin, float cos) = MathF.SinCos((open[i].To + (1 - (open[i].To - open[i].From)) * step / 60f) * MathF.Tau);
                // The lower half is flattened to 0.92; the halves still meet, as cos is 0 there.
                // Outer loops slant more: the last is shifted by 3.5 to the right at its top and
                // to the left at its bottom, the first not at all.
                points.Add((64 + across * sin + 3.5f * cos * i / 6, 66 - up * cos * (cos > 0 ? 1 : 0.92f)));
            }
            shapes.Add(Line(Repeats.Curve(points, closed: false), 4));
        }
        return new("fingerprint", [.. shapes, Line("M64 63V71", 4)]);
    }
}
