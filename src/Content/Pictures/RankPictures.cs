/*
 * Builds rank emblems from one table of chevron and star counts. Marks turns a rank into shapes on
 * a 20 by 20 grid; Sign uses them directly, and Medal insets the same marks into a shaded disc, so
 * a change to Marks shows in both. The plates are separate pictures that don't depend on a rank.
 */
using static Lockwork.Content.Pictures.Outline;
using static Lockwork.Content.Pictures.Palette;
using static Lockwork.Content.Pictures.Shape;

namespace Lockwork.Content.Pictures;

/// <summary>The ten ranks: chevrons first, then stars, at last the crown. A small white sign and a medal for each.</summary>
public static class RankPictures
{
    /// <summary>
    /// Indexed by rank. The first and last entries are empty because Marks draws a dash and a crown
    /// for them instead.
    /// </summary>
    private static readonly (int Chevrons, int Stars)[] marks = [(0, 0), (1, 0), (2, 0), (3, 0), (0, 1), (1, 1), (2, 1), (0, 2), (0, 3), (0, 0)];

    /// <summary>
    /// Has to equal the length of marks: loops over the ranks run up to it, and Marks gives the
    /// crown to Count - 1.
    /// </summary>
    public const int Count = 10;

    public static Picture Sign(int rank) => new(20, 20, [.. Marks(rank, White)]);

    /// <summary>
    /// The change from steel to amber at rank 4 falls together with the first star in marks.
    /// </summary>
    public static Picture Medal(int rank) => new(64, 64,
        Shaded(Circle(32, 32, 30), 2, rank < 4 ? Pale : Amber, 62, rank < 4 ? DarkSteel : DeepAmber),
        Shaded(Circle(32, 32, 25.5f), 6, Gunmetal, 58, Night),
        Inset(new Picture(20, 20, [.. Marks(rank, rank < 4 ? Pale : Amber)]), 15, 14.5f, 34, 34));

    /// <summary>Tinted by the game; the higher one has a wreath.</summary>
    public static readonly Picture
        Plate = new(96, 96, Area(Gear(48, 48, 44, 40, 24), White.WithAlpha(70)), Line(Circle(48, 48, 37), 1.5f, White.WithAlpha(150))),
        PlateHigh = new(96, 96,
            Area(Gear(48, 48, 44, 40, 24), White.WithAlpha(70)), Line(Circle(48, 48, 37), 1.5f, White.WithAlpha(150)),
            Area(string.Concat(Enumerable.Range(0, 9).SelectMany(leaf => new[] { Leaf(0.56f + 0.042f * leaf), Leaf(0.44f - 0.042f * leaf) }))));

    private static IEnumerable<Shape> Marks(int rank, SkiaSharp.SKColor color)
    {
        (int chevrons, int stars) = marks[rank];
        if (rank == 0) yield return Line("M5 10H15", 2.6f, color);
        if (rank == Count - 1) yield return Area("M2.5 5.5 6.4 9.4 10 3 13.6 9.4 17.5 5.5 16 14H4zM4 15.6H16V17.6H4z", color);
        // Chevrons and a single star are stacked and centred on y = 10. One of each is 8 + 4.4 =
        // 12.4 high, so top is 3.8 and the star's middle 7.8.
        float height = (stars > 0 ? 8 : 0) + 4.4f * chevrons, top = 10 - height / 2;
        // A star standing alone is larger. It reaches 8 up but only about 6.5 down, so a middle at
        // 10.6 looks centred.
        if (stars == 1) yield return Area(Star(10, chevrons == 0 ? 10.6f : top + 4, chevrons == 0 ? 8 : 5, chevrons == 0 ? 3.6f : 2.2f), color);
        if (stars == 2) yield return Area(Star(5.4f, 10.5f, 4.9f, 2.1f) + Star(14.6f, 10.5f, 4.9f, 2.1f), color);
        if (stars == 3) yield return Area(Star(10, 6.2f, 4.9f, 2.1f) + Star(5, 14.4f, 4.9f, 2.1f) + Star(15, 14.4f, 4.9f, 2.1f), color);
        // Moves the chevrons below the star; with one of each, top goes from 3.8 to 12.8 and the
        // chevron's tip lies at 13.4.
        if (stars == 1) top += 9;
        // Invariant formatting keeps the decimal point, since a decimal comma would split one
        // coordinate into two.
        for (int i = 0; i < chevrons; i++)
            yield return Line(FormattableString.Invariant($"M4.5 {top + 3.6f + 4.4f * i} 10 {top + 0.6f + 4.4f * i} 15.5 {top + 3.6f + 4.4f * i}"), 2.2f, color);
    }

    /// <summary>
    /// PlateHigh runs two rows of nine up from the bottom, at turn 0.5: one from 0.56 to 0.896, its
    /// mirror from 0.44 to 0.104, which leaves the top open.
    /// </summary>
    private static string Leaf(float turn)
    {
        (float x, float y) = OnCircle(48, 48, turn, 42);
        return Circle(x, y, 3.2f);
    }
}
