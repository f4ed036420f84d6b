/*
 * Builds the forend with its bars and nut, and the stock with its bolt, pad and screws, with a
 * pistol grip as the other choice for the stock's place. Each hole is cut a little wider or deeper
 * than what goes into it, so the two sizes have to change together. Parts hang on the one that
 * carries them: a key on the forend also moves the bars, and one on the stock its pad and screws.
 */
using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>What the hands hold: the forend with its bars, and the stock or a grip.</summary>
public sealed partial class PumpShotgun
{
    /// <summary>Height of the long bolt through the stock.</summary>
    private const float StockBolt = 3.9f;

    private static readonly (string Name, float Y)[] padScrews = [("pad_screw_top", 2.5f), ("pad_screw_bottom", -4.3f)];

    private void AddForend()
    {
        const Finish wood = Finish.LongWalnut, steel = Finish.SatinSteel, inner = Finish.Inside;
        // The flat cut at 4.93 leaves 0.02 below the bars, whose underside is at 4.95. Near their
        // front ends they reach down to 4.65, and the two pockets make room for that.
        Solid body = Grip() - Shapes.Box(wood, 20, 4.93, -3, 45, 6, 3)
            - Shapes.Turned(inner, 24, (20, 1.42), (45, 1.42)).Move(0, Tube) - Shapes.Box(inner, 23, 4.4, 0.92, 26.5, 5.6, 1.3).OnBothSides;
        Part forend = receiver.Add("forend", new(32, Tube, 0), body, Bevel);
        forend.OwnSkin = forend.Name;

        // A tube in the wood carries the bars, and a nut with two slots holds the wood on it.
        Part bars = forend.Add("action_bars", new(32, Tube, 0), (Shapes.Turned(steel, 24, (24.8, 1.4), (41, 1.4)) - Shapes.Turned(inner, 24, (20, 1.285), (45, 1.285))).Move(0, Tube), FineBevel);
        // Their notches take the bolt's slide along. A rib on each pushes a shell stop into its wall: on the left at rest, on the right at the end of the way.
        Solid bar = Shapes.Plate(steel, Outline.Corners((8.2, 4.95), (9, 4.95), (9, 5.14), (9.4, 5.14), (9.4, 4.95), (24.9, 4.95), (24.9, 4.65), (26.2, 4.65), (26.2, 5.25), (8.2, 5.25)), 1, 1.12);
        // The stop's tab ends at 11.1 and this rib starts at 19.5, so they meet when the forend is
        // back by 8.4, which is where the stops curve in the animation begins to rise.
        bars.Add("bar_right", new(25.5f, 5.1f, 1.06f), bar + Shapes.Box(steel, 19.5, 5, 1.1, 21.6, 5.2, 1.29), FineBevel);
        // Built on the right and then mirrored. This rib covers the tab at rest and slides off it
        // between 8.1 and 8.6.
        bars.Add("bar_left", new(25.5f, 5.1f, -1.06f), (bar + Shapes.Box(steel, 10.4, 5, 1.1, 19.2, 5.2, 1.29)).Mirrored, FineBevel);
        // One box right through the nut cuts both slots.
        forend.Add("forend_nut", new(40.7f, Tube, 0), (Shapes.Turned(Finish.DarkSteel, 24, (40.25, 1.6), (40.9, 1.6), (41.05, 1.52)) - Shapes.Turned(inner, 24, (40, 1.41), (42, 1.41))
            - Shapes.Box(Finish.Groove, 40.75, -0.14, -3, 42, 0.14, 3)).Move(0, Tube), FineBevel);
    }

    /// <summary>Round wood with a groove around it for each finger, and more.</summary>
    private static Solid Grip()
    {
        const int sides = 18, grooves = 11;
        // Rings have to follow each other along x. The eleventh groove starts at 37.9 and ends at
        // 38.3, before the closing ring at 39.5; a thirteenth would run past it.
        const float from = 26.7f, step = 1.12f;
        (float X, float Size)[] profile =
        [
            (24.3f, 0.8f), (24.5f, 0.9f), (25.2f, 0.98f), .. Enumerable.Range(0, grooves).Select(i => from + i * step).SelectMany(x => new[] { (x, 1f), (x + 0.1f, 0.94f), (x + 0.3f, 0.94f), (x + 0.4f, 1f) }),
            (39.5f, 0.98f), (40, 0.92f), (40.2f, 0.84f),
        ];
        // Each ring is an oval of 18 points. The half step puts a flat side on top instead of a
        // corner.
        Solid wood = Shapes.Loft(Finish.LongWalnut, [.. profile.Select(ring => Enumerable.Range(0, sides).Select(i => MathF.Tau * (i + 0.5f) / sides)
            .Select(angle => new Vector3(ring.X, 3.55f + 1.85f * ring.Size * MathF.Cos(angle), -2.05f * ring.Size * MathF.Sin(angle))).ToArray())], roundCosine: 0.4f);
        // Colours the floors only, from 0.1 to 0.3 after each start, where the profile has its
        // 0.94 rings.
        for (int i = 0; i < grooves; i++) wood = wood.Drawn(Shapes.Box(Finish.Groove, from + 0.1 + i * step, 0, -3, from + 0.3 + i * step, 7, 3), Finish.LongWalnut, Finish.Groove);
        return wood;
    }

    /// <summary>
    /// The width given to Woodwork.Stock stays 1.62 as far back as -16 and then grows to 2.1 at
    /// -32; at -24 it is 1.86.
    /// </summary>
    private void AddStock()
    {
        const Finish steel = Finish.SatinSteel, inner = Finish.Inside;
        (Solid body, Solid pad) = Woodwork.Stock(Outline.Rounded((-6.85, 6.75, 0), (-10.4, 5.7, 3), (-15, 6.3, 2), (-34.3, 5.4, 0), (-34.3, -6.4, 0), (-20, -0.3, 5), (-16.6, -2.6, 1.1), (-13.9, -3.1, 0.9), (-10.6, 1.3, 3),
            (-6.85, 2.1, 0)), x => x > -16 ? 1.62f : float.Lerp(1.62f, 2.1f, Math.Min(1, (-16 - x) / 16)));
        // The order matters: the inner field is drawn first, and the second pass finds walnut only
        // in the rim around it, 0.12 wide, which becomes the groove.
        body = body.Drawn(Checkering(0.12f), Finish.LongWalnut, Finish.LongCheckered).Drawn(Checkering(0), Finish.LongWalnut, Finish.Groove);
        // A narrow hole for the shank, and a wide one from behind whose shoulder at -33.1 stops
        // the bolt's head.
        body -= Level(inner, StockBolt, 0.2, -40, 0) + Level(inner, StockBolt, 0.5, -40, -33.1);
        // The lambda reads body when it runs, not now. The screw holes cut in the loop below are
        // in the mesh only if it is built after that loop.
        Part stock = receiver.Add("stock", new(-15, 3, 0), () =>
        {
            Mesh mesh = Mesh.From(body, Bevel);
            mesh.Add(Swivel(-27, -2.75f));
            return mesh;
        });
        stock.OwnSkin = stock.Name;
        stock.Add("stock_bolt", new(-33.5f, StockBolt, 0), Level(steel, StockBolt, 0.42, -33.8, -33.15) + Level(steel, StockBolt, 0.17, -33.5, -6.2) - Shapes.Box(Finish.Groove, -35, StockBolt - 0.07, -1, -33.6, StockBolt + 0.07, 1), FineBevel);

        foreach (var (name, y) in padScrews)
        {
            // The pad leans; its screws are level.
            double back = -35.72 - 0.068 * (5.4 - y);
            // For the top screw back is about -35.92, for the bottom one -36.38. The pocket is 0.5
            // deep, and the head sits in it from 0.25 to 0.49, below the rubber's surface.
            pad -= Level(Finish.Groove, y, 0.3, -40, back + 0.5) + Level(Finish.Rubber, y, 0.17, -40, -30);
            // Ends 0.1 beyond the screw's tip at -33.
            body -= Level(inner, y, 0.16, -40, -32.9);
            stock.Add(name, new((float)back, y, 0), Level(steel, y, 0.28, back + 0.25, back + 0.49) + Level(steel, y, 0.15, back + 0.4, -33) - Shapes.Box(Finish.Groove, -40, y - 0.045, -1, back + 0.32, y + 0.045, 1), FineBevel);
        }
        // Added after the loop, so that the pad handed over has its screw holes.
        stock.Add("butt_pad", new(-35, 0, 0), pad, FineBevel);

        // In its place, a grip like a pistol's.
        var panel = new GripPanel(margin => Outline.Rounded(margin, (-2.35, 1.4, 0.2), (-2.7, -0.9, 0.8), (-4.6, -7.1, 0.4), (-8.75, -5.95, 0.5), (-7.75, -1.3, 1.5), (-7.7, 1.4, 0.2)),
            new(-5.75f, -2.7f), side: 0.01f, Lean, thickness: 1.6f, edge: 0.5f);
        receiver.Add("pistol_grip", new(-7.5f, 4, 0), () =>
        {
            Mesh grip = Mesh.From(FineBevel, panel.Body.Move(-1.2, 0.9), panel.Body.Mirrored.Move(-1.2, 0.9), panel.Screw.Move(-1.2, 0.9), panel.Screw.Mirrored.Move(-1.2, 0.9));
            grip.Add(Mesh.From(Shapes.Plate(Finish.BlackSteel, Outline.Rounded((-9.2, 1.9, 0.3), (-6.85, 1.9, 0), (-6.85, 6.9, 0), (-8.2, 5.8, 0.5)), -1.4, 1.4, radius: 0.2), Bevel));
            return grip;
        });

        static Solid Checkering(float margin) => Shapes.Plate(Finish.LongCheckered, Outline.Rounded(margin, (-11, 2.4, 0.4), (-14.1, -2.2, 0.6), (-16.2, -1.8, 0.5), (-17.6, 0.4, 0.8), (-14.6, 3.1, 0.8)), -5, 5);

        // A round bar along x at height y, used for holes as well as for bolts and screws.
        static Solid Level(Finish finish, double y, double radius, double from, double to) => Shapes.Turned(finish, 14, (from, radius), (to, radius)).Move(0, y);
    }
}
