/*
 * Builds plant decals from path data on the grid of 128 that Repeats uses. Simple plants are
 * written out in All, and the others come from methods that All calls once, when the class is
 * first used. Shapes are listed from the bottom layer to the top: a Gap along an outline clears a
 * rim before the Area of the same outline is laid down.
 */
using System.Text;
using static Lockwork.Content.Pictures.Outline;
using static Lockwork.Content.Pictures.Shape;

namespace Lockwork.Content.Decals;

internal static class Plants
{
    public static readonly Decal[] All =
    [
        OakLeaf(), Fern(), Rose(),
        new("clover",
            Area(Repeats.Around("M64 58C56 46 34 44 36 24 38 8 58 4 64 20 70 4 90 8 92 24 94 44 72 46 64 58z", 3, y: 60)),
            Gap(Repeats.Around("M64 60V26", 3, y: 60), 2.8f), Line("M64 62C66 84 74 104 88 120", 6)),
        new("pine",
            Area(Repeats.Both("M64 4 46 32 54 31 36 58 46 56 24 84 37 82 12 108 58 106V124H64z")),
            Gap("M64 30V44M64 56V72M64 82V100M54 48 49 55M74 48 79 55M48 74 42 82M80 74 86 82", 2.6f)),
        Thistle(),
        new("acorn",
            Area(Repeats.Turned("M32 54H96C98 88 80 106 66 112L64 122 62 112C48 106 30 88 32 54z", 20)),
            Area(Repeats.Turned("M26 48C26 26 44 18 60 18L58 5H69L68 18C84 18 102 26 102 48z", 20)),
            Gap(Repeats.Turned("M40 24 60 47M58 19 80 47M78 20 96 42M88 24 68 47M70 19 48 47M50 20 32 42", 20), 2.4f),
            Gap(Repeats.Turned("M44 62C44 78 50 90 58 98", 20), 3)),
        new("ivy",
            Area(Repeats.Both("M64 6C58 18 56 28 48 36 38 32 22 34 8 30 14 42 18 54 28 62 22 74 20 86 24 100 36 96 48 90 58 92L60 122H64z")),
            Gap("M64 20V96M64 90 40 76 32 86M64 74 40 54 20 40M64 90 88 76 96 86M64 74 88 54 108 40", 2.8f)),
    ];

    private static Decal OakLeaf()
    {
        // This half must reach the middle line at x = 64, or Both leaves a slit between the
        // halves. The veins use Pair instead, since a union keeps areas and would lose open lines.
        // Leaf and veins are turned by the same 24 degrees to stay together.
        const string half = "M64 5C55 5 49 12 52 20 54 26 51 28 46 26 36 23 29 32 34 42 37 48 34 50 29 49 17 47 12 58 19 68 24 74 31 73 30 77 22 79 22 91 33 96 44 101 56 96 62 104V122H64z";
        return new("oak_leaf", Area(Repeats.Turned(Repeats.Both(half), 24)),
            Gap(Repeats.Turned(Repeats.Pair("M64 14V104M64 36 50 24M64 58 35 38M64 80 26 60M64 96 36 85"), 24), 2.6f));
    }

    private static Decal Fern()
    {
        var leaves = new StringBuilder(Repeats.Leaf(64, 24, 0, 18, 7));
        for (int i = 0; i < 11; i++)
        {
            // Leaves grow from 18.7 at the top to about 52 at i = 8, then shrink slightly to about
            // 50 at the foot.
            float y = 24 + i * 8, length = 12 + 40 * MathF.Sin((i + 1) / 11.5f * MathF.PI * 0.62f);
            leaves.Append(Repeats.Pair(Repeats.Leaf(64, y, 0.83f, length, 8.4f, 1.5f)));
        }
        // The gap of 5 under a stem of 2.8 leaves 1.1 clear on both sides.
        return new("fern", Area(leaves.ToString()), Gap("M64 20V112", 5), Line("M64 20V122", 2.8f));
    }

    private static Decal Rose()
    {
        const string sepal = "M64 64 56 16C58 10 61 6 64 4 67 6 70 10 72 16z";
        const string petal = "M64 66C44 56 36 34 46 21 52 14 60 15 64 21 68 15 76 14 82 21 92 34 84 56 64 66z";
        const string inner = "M64 65C53 58 50 47 55 41 59 37 62 38 64 41 66 38 69 37 73 41 78 47 75 58 64 65z";
        // Five petals stand 72 degrees apart, so a turn of 36 puts the inner ones, like the
        // sepals, between the outer ones. The gaps that part neighbours are turned the opposite
        // way round: 36 for the outer ring, none for the inner.
        string petals = Repeats.Around(petal, 5), inners = Repeats.Turned(Repeats.Around(inner, 5), 36);
        return new("rose",
            Area(Repeats.Turned(Repeats.Around(sepal, 5), 36)),
            Gap(petals, 5), Area(petals), Gap(Repeats.Turned(Repeats.Around("M64 64V17", 5), 36), 3.4f),
            Gap(inners, 6), Area(inners), Gap(Repeats.Around("M64 64V40", 5), 2.6f),
            Gap(Circle(64, 64, 9), 5), Area(Circle(64, 64, 8.5f)), Hole(Repeats.Around(Circle(64, 59.5f, 1.4f), 5)));
    }

    private static Decal Thistle()
    {
        var tuft = new StringBuilder();
        // Nine leaves fan out from feet 3 apart, 40 long in the middle and 31.2 at the sides. The
        // bulb is drawn later and covers their feet.
        for (int i = -4; i <= 4; i++) tuft.Append(Repeats.Leaf(64 + i * 3, 46, i * 0.026f, 40 - Math.Abs(i) * 2.2f, 7));
        const string bulb = "M42 46H86C96 62 84 80 64 80 44 80 32 62 42 46z";
        return new("thistle", Area(tuft.ToString()), Gap(bulb, 5), Area(bulb),
            Gap("M44 50 70 80M58 46 82 72M84 50 58 80M70 46 46 72", 2.6f),
            Line("M64 80V122", 5), Area(Repeats.Pair("M62 116C44 114 30 104 26 84L36 92 34 76 46 90 48 80C54 92 60 104 62 116z")));
    }
}
