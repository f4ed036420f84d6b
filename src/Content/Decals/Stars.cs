/*
 * Builds star-like decals, from plain stars to a snowflake and a gear, mostly by repeating one
 * part around the middle of the grid. Later shapes act on earlier ones, so a Hole or Gap must
 * follow what it cuts.
 */
using static Lockwork.Content.Pictures.Outline;
using static Lockwork.Content.Pictures.Shape;

namespace Lockwork.Content.Decals;

internal static class Stars
{
    public static readonly Decal[] All =
    [
        new("star", Area(Star(64, 69, 62, 24.5f))),
        new("ringed_star", Line(Circle(64, 64, 55), 8), Area(Star(64, 67, 45, 18))),
        CompassRose(),
        new("sun", Area(Circle(64, 64, 25)), Area(Repeats.Around("M64 4 71 32H57z", 8) + Repeats.Turned(Repeats.Around("M64 14 69 33H59z", 8), 22.5f))),
        new("crescent", Area(Circle(62, 64, 56)), Hole(Circle(84, 52, 47)), Area(Star(92, 52, 20, 8))),
        new("snowflake",
            Line(Repeats.Around("M64 64V8M64 24 53 13M64 24 75 13M64 40 48 26M64 40 80 26", 6), 5.4f),
            Gap(Circle(64, 64, 12), 9), Line(Circle(64, 64, 12), 4.4f), Hole(Circle(64, 64, 9.5f)), Area(Polygon(64, 64, 5, 6))),
        new("gear", Area(Gear(64, 64, 58, 45, 12)), Gap(Circle(64, 64, 33), 3), Hole(Circle(64, 64, 17)), Hole(Repeats.Around(Circle(64, 39, 3.4f), 6))),
        new("spark",
            Area("M56 12C58 56 68 68 108 72 68 76 58 84 56 124 54 84 44 76 4 72 44 68 54 56 56 12z"),
            Area("M104 6C105 22 108 25 122 27 108 29 105 32 104 48 103 32 100 29 86 27 100 25 103 22 104 6z")),
    ];

    private static Decal CompassRose()
    {
        const string bright = "M64 64V5L75 53z", dark = "M64 64V5L53 53z", small = "M64 64V27L70.5 57z", smallDark = "M64 64V27L57.5 57z";
        // Each point is split lengthwise into a filled half and an empty one. The empty half is
        // cut out with Hole and then outlined with Line, which would vanish in the opposite order.
        // The short points come before the long ones, whose gap trims them.
        string shade = Repeats.Turned(Repeats.Around(smallDark, 4), 45), shades = Repeats.Around(dark, 4);
        return new("compass_rose",
            Line(Circle(64, 64, 43), 3.4f), Line(Circle(64, 64, 36), 1.6f),
            Gap(Repeats.Turned(Repeats.Around(small + smallDark, 4), 45), 4),
            Area(Repeats.Turned(Repeats.Around(small, 4), 45)), Hole(shade), Line(shade, 1.8f),
            Gap(Repeats.Around(bright + dark, 4), 5),
            Area(Repeats.Around(bright, 4)), Hole(shades), Line(shades, 2.4f));
    }
}
