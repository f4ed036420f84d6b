/*
 * Builds bands, arrows, bars and a splash of paint as decals. Slanted bars are first drawn past
 * the edges and then cut to a box with Repeats.Common, which gives straight ends.
 */
using System.Text;
using static Lockwork.Content.Pictures.Outline;
using static Lockwork.Content.Pictures.Shape;

namespace Lockwork.Content.Decals;

internal static class Stripes
{
    public static readonly Decal[] All =
    [
        new("racing_stripe", Area(Box(4, 48, 120, 32) + Box(4, 34, 120, 7) + Box(4, 87, 120, 7))),
        new("twin_stripe", Area(Box(4, 36, 120, 22) + Box(4, 70, 120, 22))),
        new("chevrons", Area(string.Concat(Enumerable.Range(0, 4).Select(i => Repeats.Shifted("M6 24H22L46 64 22 104H6L30 64z", i * 25, 0))))),
        HazardBand(),
        new("arrow", Area("M4 48H70V22L124 64 70 106V80H4L20 64z")),
        new("bracket", Area(Repeats.Pair("M40 10V24H26V104H40V118H10V10z")), Area(Box(34, 58, 60, 12))),
        FadingBars(), Splash(),
    ];

    private static Decal HazardBand()
    {
        var bars = new StringBuilder();
        // Bars are 12 wide, 24 apart and lean 24 to the right. The one at -1 has its foot from -20
        // to -8, outside the box, but its top from 4 to 16 fills the upper left corner.
        for (int i = -1; i < 6; i++) bars.Append(Repeats.Text($"M{4 + i * 24} 84H{16 + i * 24}L{40 + i * 24} 44H{28 + i * 24}z"));
        return new("hazard_band", Area(Repeats.Common(bars.ToString(), Box(4, 44, 120, 40))), Area(Box(4, 34, 120, 5) + Box(4, 89, 120, 5)));
    }

    private static Decal FadingBars()
    {
        var bars = new StringBuilder();
        float x = 4;
        // The step uses the old width, before it shrinks: x goes 4, 28, 48.4. The last bars pass
        // 124 and are cut away by the box.
        for (float width = 18; width > 1.5f; x += width + 6, width *= 0.8f) bars.Append(Repeats.Text($"M{x + 14} 24H{x + 14 + width}L{x + width} 104H{x}z"));
        return new("fading_bars", Area(Repeats.Common(bars.ToString(), Box(4, 24, 120, 80))));
    }

    private static Decal Splash()
    {
        // Even entries are drops and odd ones the dents between them, so the count must stay even
        // for the outline to close well. The first drop reaches 50 in the middle and 46 at its
        // sides.
        float[] reach = [1, 0.52f, 0.84f, 0.48f, 0.95f, 0.5f, 0.7f, 0.46f, 1.02f, 0.54f, 0.78f, 0.5f, 0.98f, 0.46f, 0.74f, 0.52f, 0.9f, 0.5f];
        var points = new List<(float, float)>();
        for (int i = 0; i < reach.Length; i++)
        {
            float turn = (float)i / reach.Length;
            // A drop is round at its end, and its neck is thin.
            if (i % 2 == 1) points.Add(OnCircle(64, 64, turn, 50 * reach[i]));
            else foreach (float side in (float[])[-0.009f, 0, 0.009f]) points.Add(OnCircle(64, 64, turn + side * 1.6f, 50 * reach[i] - (side == 0 ? 0 : 4)));
        }
        return new("splash", Area(Repeats.Curve(points)), Area(Circle(20, 22, 6) + Circle(108, 28, 4.5f) + Circle(106, 110, 6.5f) + Circle(30, 112, 3.6f) + Circle(116, 70, 3)));
    }
}
