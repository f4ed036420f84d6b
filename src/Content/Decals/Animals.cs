/*
 * Draws animals as decals on a grid of 128, with x = 64 as the middle. The shapes of a decal are
 * painted in the order given: Area and Line add white, Hole and Gap take it away, so a later shape
 * covers or cuts the earlier ones. Where an animal is symmetrical, one side is given and Repeats
 * mirrors it. The methods build the decals that need named paths or a loop, and All calls them
 * when the class is initialised.
 */
using Lockwork.Content.Pictures;
using static Lockwork.Content.Pictures.Outline;
using static Lockwork.Content.Pictures.Shape;

namespace Lockwork.Content.Decals;

internal static class Animals
{
    /// <summary>
    /// Lists know a decal by its place, so an animal put in before Owl() would move that one from 8
    /// to 9.
    /// </summary>
    public static readonly Decal[] All =
    [
        Wolf(), Eagle(),
        new("bear",
            Area(Circle(30, 30, 18) + Circle(98, 30, 18)), Hole(Circle(29, 29, 8) + Circle(99, 29, 8)),
            Area(Repeats.Both("M64 16C38 16 16 36 14 66 12 96 38 120 64 121z")),
            Hole(Repeats.Pair("M36 58C40 52 48 53 51 59 47 64 40 64 36 58z")),
            Gap("M64 74C46 74 37 88 40 101 43 112 54 115 64 115 74 115 85 112 88 101 91 88 82 74 64 74z", 3),
            Hole("M52 80C58 77 70 77 76 80 76 88 69 92 64 93 59 92 52 88 52 80z"),
            Gap("M64 92V100M48 101C53 107 60 107 64 100 68 107 75 107 80 101", 3)),
        new("fox",
            Area(Repeats.Both("M64 36 48 32 20 5 14 44 4 74 30 82 42 102 56 118 64 123z")),
            Hole(Repeats.Pair("M24 19 22 42 40 35z")), Hole(Repeats.Pair("M31 60 51 67 49 74 38 70z")),
            Gap(Repeats.Pair("M10 74C26 70 44 78 55 104"), 3), Hole(Repeats.Both("M56 106H64V117L60 114z"))),
        new("raven",
            Area("M122 36 99 29C94 16 78 11 67 20 57 29 54 42 43 55L5 94 31 90 15 110 43 99C57 104 75 100 85 87 95 74 95 58 95 46L102 41z"),
            Hole(Circle(84, 28, 3.4f)), Gap("M64 44C58 64 48 78 26 95M84 62C78 76 64 84 46 86", 3),
            Line("M63 100V120M63 120H75M78 95V120M78 120H90", 4)),
        Stag(),
        new("snake",
            Line("M18 112C40 124 108 122 108 100 108 80 26 92 26 68 26 46 98 62 98 36", 14),
            Gap("M30 115C52 121 104 118 104 100 104 84 22 92 26 66 30 50 98 64 98 44", 2.6f),
            Area("M98 6C110 8 114 24 109 36 106 44 90 44 87 36 82 24 86 8 98 6z"), Hole(Circle(92.5f, 22, 2.6f) + Circle(103.5f, 22, 2.6f))),
        new("shark",
            Area("M4 70C22 52 44 44 60 43L76 12C80 26 83 36 92 46 100 48 106 51 110 54L124 30 119 62 124 92 107 70C92 80 76 84 62 85L46 110 44 84C26 83 12 78 4 70z"),
            Hole(Circle(25, 62, 3)), Gap("M44 56V74M51 54V76M58 54V76", 2.8f), Gap("M9 74C18 70 24 72 32 76", 2.8f)),
        Owl(), Boar(),
    ];

    /// <summary>
    /// Paths that don't pass through Repeats are mirrored by hand: their x values add up to 128, as
    /// 55 and 73 do, so both sides have to change together.
    /// </summary>
    private static Decal Wolf()
    {
        // The half starts and ends at x = 64, so that it meets its mirror image without a slit.
        const string head = "M64 40 54 36 30 5 22 46 8 70 19 71 12 87 26 88 24 101 42 104 50 116 58 123H64z";
        return new("wolf",
            Area(Repeats.Both(head)),
            Hole(Repeats.Pair("M32 20 30 43 44 37z")),
            Hole(Repeats.Pair("M31 66 53 74 50 81 39 77z")),
            Hole(Repeats.Both("M53 102H64V115L58 111z")),
            Gap("M64 40V62M55 83 48 98M73 83 80 98M64 115V124", 2.6f),
            Gap("M20 72 36 90M108 72 92 90", 2.6f));
    }

    private static Decal Eagle()
    {
        float[] lengths = [44, 53, 58, 57, 53, 46, 37];
        var shapes = new List<Shape>();
        // Counting down paints the top feather, i = 0, over the others. From i = 0 to 6 the root
        // sinks from y = 46 to 60.4 and the turn goes from 0.905 to 0.623 of a circle, which fans
        // out the wing.
        for (int i = lengths.Length - 1; i >= 0; i--)
        {
            string feather = Repeats.Leaf(57, 46 + i * 2.4f, 0.905f - i * 0.047f, lengths[i], 15, -2);
            // The gap comes before its feather: it clears a rim in those below, and the fill then
            // covers its inner half, so that about 1.5 of the 3 stays clear.
            shapes.AddRange([Gap(Repeats.Pair(feather), 3), Area(feather), Area(Repeats.Flipped(feather))]);
        }
        string tail = Repeats.Leaf(64, 82, 0.5f, 40, 13) + Repeats.Pair(Repeats.Leaf(62, 82, 0.57f, 37, 12));
        const string body = "M64 30C80 36 82 72 64 96 46 72 48 36 64 30z", head = "M54 34C50 18 62 8 73 12 82 14 88 22 86 32 81 27 76 27 72 29 73 34 72 38 70 42z";
        // Eye and breast marks are cut last, or the fills of head and body would close them again.
        return new("eagle", [.. shapes, Area(tail), Gap(body, 4), Area(body), Gap(head, 3.4f), Area(head), Hole(Circle(69, 20, 2.4f)),
            Gap("M57 54 64 60 71 54M56 66 64 72 72 66M58 78 64 83 70 78", 2.4f)]);
    }

    private static Decal Stag()
    {
        // Antlers grow thinner to their tips.
        const string beam = "M58 64C50 56 38 54 30 44 22 34 22 22 27 8 27 22 31 32 38 39 46 46 58 50 62 60z";
        const string tines = "M26 36C18 34 11 28 8 18 15 25 21 28 27 29zM34 46C24 48 15 45 9 38 18 41 26 41 32 39zM38 42C36 32 38 22 44 13 43 23 43 32 47 46zM49 49C48 42 50 34 55 28 54 36 54 43 57 52z";
        // The head is filled over the roots of the antlers, so that they grow together into one
        // silhouette.
        return new("stag",
            Area(Repeats.Both(beam)), Area(tines), Area(Repeats.Flipped(tines)),
            Area(Repeats.Both("M64 60 54 62 47 69 29 65C31 75 38 81 47 81L52 98 56 116 60 123H64z")),
            Hole(Repeats.Pair("M49 81 58 85 56 90 51 87z")),
            Hole(Repeats.Both("M58 111H64V119L60 117z")),
            Gap("M35 69 46 75M93 69 82 75", 2.4f), Gap("M64 66V80", 2.4f));
    }

    private static Decal Owl()
    {
        const string beak = "M64 50 56 60 64 76 72 60z";
        // Each eye is three discs on one centre: a hole of 15, a fill of 9.5 and a hole of 4 leave
        // a clear ring 5.5 wide, a white one and a clear pupil. In another order the largest hole
        // would wipe out the rest.
        return new("owl",
            Area(Repeats.Both("M64 20C50 20 38 14 22 5 26 20 18 34 18 54 18 94 36 118 64 123z")),
            Hole(Circle(43, 47, 15) + Circle(85, 47, 15)), Area(Circle(43, 47, 9.5f) + Circle(85, 47, 9.5f)), Hole(Circle(43, 47, 4) + Circle(85, 47, 4)),
            Gap(beak, 5), Area(beak),
            Gap("M46 84Q52 92 58 84M70 84Q76 92 82 84M58 92Q64 100 70 92M46 100Q52 108 58 100M70 100Q76 108 82 100M58 108Q64 116 70 108", 2.8f),
            Gap(Repeats.Pair("M20 62C32 76 36 94 34 112"), 3));
    }

    private static Decal Boar()
    {
        // Drawn last, after a gap of 4 that keeps about 2 clear around it; without that, the white
        // tusk would run into the white snout.
        const string tusk = "M41 104C24 104 15 91 18 74 25 85 33 90 45 92z";
        return new("boar",
            Area(Repeats.Pair("M42 32 12 6 14 46 28 50z")), Hole(Repeats.Pair("M33 31 20 19 21 38z")),
            Area(Repeats.Both("M64 12 54 24 44 22 36 36 22 48 24 70 38 88 42 114 54 122H64z")),
            Hole(Repeats.Pair("M33 57 52 65 49 71 38 67z")),
            Gap(Repeats.Pair("M50 30 56 48M58 24 62 44M44 78 48 92"), 2.6f),
            Gap("M46 104C46 92 54 88 64 88 74 88 82 92 82 104 82 112 74 116 64 116 54 116 46 112 46 104z", 3),
            Hole(Circle(57, 102, 4) + Circle(71, 102, 4)),
            Gap(Repeats.Pair(tusk), 4), Area(Repeats.Pair(tusk)));
    }
}
