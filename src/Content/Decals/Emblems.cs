/*
 * Draws emblems as decals on the grid of 128, from fills, lines and cuts that are painted in the
 * order given. Where one part lies over another, a Gap along its outline comes first and the fill
 * after it, so that a clear rim parts white from white. Simple emblems stand in All itself; the
 * methods build those with computed or reused paths.
 */
using Lockwork.Content.Pictures;
using SkiaSharp;
using static Lockwork.Content.Pictures.Outline;
using static Lockwork.Content.Pictures.Shape;

namespace Lockwork.Content.Decals;

internal static class Emblems
{
    public static readonly Decal[] All =
    [
        Shield(), Wings(),
        new("crown",
            Area("M16 92 9 38 38 62 64 20 90 62 119 38 112 92z"), Area(Box(16, 98, 96, 18, 2)),
            Gap(Circle(12, 32, 8) + Circle(64, 15, 9) + Circle(116, 32, 8), 3), Area(Circle(12, 32, 7.5f) + Circle(64, 14, 9) + Circle(116, 32, 7.5f)),
            Hole(Circle(64, 107, 4.5f) + Circle(38, 107, 3.5f) + Circle(90, 107, 3.5f) + "M64 52 72 68 64 84 56 68z")),
        new("anchor",
            Line(Circle(64, 19, 10), 7), Line("M64 30V112M40 44H88", 10), Line("M21 78C25 102 44 112 64 113 84 112 103 102 107 78", 10),
            Area(Repeats.Pair("M18 60 6 88 38 82z"))),
        Laurel(), Arrows(),
        new("key",
            Line(Repeats.Turned(Circle(64, 28, 17), 35), 9), Line(Repeats.Turned("M64 46V120", 35), 9),
            Line(Repeats.Turned("M64 96H84M64 114H80", 35), 9)),
        new("flame",
            Area("M66 5C70 32 102 46 102 82 102 108 85 123 64 123 43 123 26 108 26 84 26 64 39 57 41 40 50 45 55 53 55 61 64 46 69 28 66 5z"),
            Hole("M64 115C51 115 44 105 46 94 48 83 57 79 61 66 71 74 84 84 83 98 82 109 75 115 64 115z")),
        new("lightning", Area("M80 4 27 74H57L46 124 101 50H69z")),
        new("horseshoe",
            Area("M22 12 44 10 43 24C26 58 36 98 64 100 92 98 102 58 85 24L84 10 106 12C124 62 108 120 64 122 20 120 4 62 22 12z"),
            Hole(Repeats.Pair("M27 38 33 40 31 49 25 47zM24 64 31 64 32 73 25 74zM34 92 40 88 46 95 41 100z"))),
    ];

    private static Decal Shield()
    {
        const string half = "M64 6C50 14 36 18 18 18V60C18 92 40 112 64 122z";
        // The inner line is the outline shrunk to 0.84 around (64, 62): its top moves from y = 6
        // to about 15, its side from x = 18 to 25.4.
        string whole = Repeats.Both(half), line = Repeats.Moved(whole, SKMatrix.CreateScale(0.84f, 0.84f, 64, 62));
        return new("shield", Area(whole), Gap(line, 3), Hole("M34 78 64 50 94 78V92L64 64 34 92z"));
    }

    private static Decal Wings()
    {
        var shapes = new List<Shape>();
        // The longest feather lies lowest.
        for (int row = 0; row < 2; row++)
        for (int i = row == 0 ? 7 : 5; i >= 0; i--)
        {
            // Row 0 has eight long feathers, row 1 six short ones painted over them. Since i
            // counts down, the longest of a row comes last, over its neighbours: in row 0, i = 7
            // is 46 - 25.9 = 20.1 long and i = 0 is 46.
            float length = row == 0 ? 46 - i * 3.7f : 27 - i * 2.1f, width = row == 0 ? 9.5f : 9, x = 50 - i * 0.5f, y = 46 + i * 4.4f - row * 1.5f;
            string feather = Repeats.Turned(Repeats.Text(
                $"M{x} {y - width / 2}H{x - length + 9}Q{x - length} {y - width / 2} {x - length - 1} {y + width / 2 + 1}Q{x - length + 14} {y + width / 2 + 1} {x} {y + width / 2}z"),
                24 - i * 9, 52, y);
            shapes.AddRange([Gap(Repeats.Pair(feather), 3), Area(feather), Area(Repeats.Flipped(feather))]);
        }
        string shield = Repeats.Both("M64 30 46 35V62C46 80 54 90 64 97z");
        return new("wings", [.. shapes, Gap(shield, 7), Area(shield), Hole(Star(64, 61, 13, 5.4f))]);
    }

    private static Decal Laurel()
    {
        var leaves = new System.Text.StringBuilder();
        for (int i = 0; i < 8; i++)
        {
            // The pairs of leaves sit along the circle from 0.545 to 0.909 of a turn, within the
            // stem's 0.51 to 0.93. Along the circle would be turn + 0.25, so of each pair the leaf
            // at 0.16 leans outwards and the one at 0.36 inwards.
            float turn = 0.545f + i * 0.052f, length = 25 - i * 0.9f;
            (float x, float y) = OnCircle(64, 62, turn, 45);
            leaves.Append(Repeats.Leaf(x, y, turn + 0.16f, length, 11)).Append(Repeats.Leaf(x, y, turn + 0.36f, length * 0.86f, 10));
        }
        string branch = leaves.ToString(), stem = Arc(64, 62, 45, 0.51f, 0.93f);
        // The stem is cut 5 wide and drawn 2.6 wide, which leaves 1.2 clear on either side.
        return new("laurel", Area(Repeats.Pair(branch)), Gap(Repeats.Pair(stem), 5), Line(Repeats.Pair(stem), 2.6f));
    }

    private static Decal Arrows()
    {
        const string arrow = "M64 4 73 24 66.5 21V96L76 105V122L64 111 52 122V105L61.5 96V21L55 24z", feathers = "M61 103 50 113M67 103 78 113";
        string one = Repeats.Turned(arrow, 45), other = Repeats.Turned(arrow, -45);
        // The second arrow parts the first where they cross, then the disc covers the crossing.
        // The feather lines are cut after both arrows, or the second fill would close its own.
        return new("crossed_arrows", Area(one), Gap(other, 5), Area(other),
            Gap(Repeats.Turned(feathers, 45) + Repeats.Turned(feathers, -45), 2),
            Gap(Circle(64, 64, 11), 5), Area(Circle(64, 64, 11)), Hole(Circle(64, 64, 5)));
    }
}
