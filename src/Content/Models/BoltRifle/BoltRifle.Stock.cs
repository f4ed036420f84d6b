using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

public sealed partial class BoltRifle
{
    /// <summary>The screws through the butt pad, with their heights.</summary>
    private static readonly (string Name, float Y)[] padScrews = [("pad_screw_top", 2.9f), ("pad_screw_bottom", -3.9f)];

    /// <summary>Where the cheek rest stands on the butt.</summary>
    private static readonly float[] posts = [-23.6f, -29];

    /// <summary>Of the stock, from the butt to the forend's tip.</summary>
    private static readonly Way halfWidth = new((-27, 2.15), (-15, 1.65), (-9, 1.65), (1, 2.3), (44, 2.2), (49.7, 1.6));

    private void AddStock()
    {
        const Finish wood = Finish.LongWalnut, inner = Finish.Inside, bright = Finish.PolishedSteel;
        (Solid body, Solid pad) = Woodwork.Stock(Outline.Rounded(
            (48.6, 4.4, 0.6), (1.9, 4.5, 0.8), (-1.8, 3.45, 1), (-6, 3.25, 0), (-13.6, 3, 1.6), (-18.4, 3, 0.8), (-20.5, 5.15, 1), (-34.3, 4.9, 0), (-34.3, -6.6, 0), (-20.5, -1.4, 4), (-17, -1.3, 1.2),
            (-15.9, -4.2, 0.8), (-11.7, -5.4, 0.9), (-9.9, 0, 2.5), (-4.7, 1.8, 1), (4, 1.4, 0), (19, 1.3, 0), (46.5, 0.7, 0.7), (49.7, 2.6, 0.6)),
            x => (float)halfWidth.At(x), rows: 24);

        // The bed for the receiver, of steel before the magazine; for barrel and recoil lug, trigger group and safety, magazine and guard.
        body -= Shapes.Deck(wood, Plan(0.06), 2.96, 6) + Shapes.Box(bright, 13.3, 2.94, -1.67, 17.8, 6, 1.67) + Shapes.Box(wood, 17.7, 2.15, -1.67, 18.56, 6, 1.67)
            + Shapes.Bar(wood, Outline.Rounded((-1.4, 3.2, 0.6), (1.4, 3.2, 0.6), (1.4, 6, 0), (-1.4, 6, 0)), 18, 52)
            + Shapes.Box(wood, -3.7, 0, -0.66, 4.1, 4, 0.66) + Shapes.Box(wood, -3.5, 2.3, -1.34, -1.2, 4, 0) + Shapes.Box(wood, 5.15, 0, -1.32, 13.05, 4, 1.32)
            + Shapes.Box(wood, -4.8, 0, -0.66, 4.6, 2.17, 0.66) + Shapes.Box(wood, 4.35, 0, -1.79, 17.42, 2.17, 1.79)
            // The bolt's handle comes down here.
            + Shapes.Box(wood, 0, 2.6, 1.5, 1.55, 6, 4);
        foreach (float x in (float[])[GuardScrewRear, GuardScrewFront]) body -= Upright(inner, x, 0.46, 1, 3.2, sides: 14);
        // Grooves for the hand that holds the forend, and checkering in a border for the other one.
        body -= Grooves.Cut(24, 1.75, 3.5, 16, floor: 2.08, scale: 2.1).OnBothSides;
        body = body.Drawn(Checkering(0.16f), wood, Finish.LongCheckered).Drawn(Checkering(0) - Checkering(0.09f), wood, Finish.Groove);
        foreach (float x in posts) body -= Upright(inner, x, 0.31, 2.8, 7, sides: 14);

        Part stock = receiver.Add("stock", new(0, 2, 0), () => Mesh.From(Bevel, body, Pillar(GuardScrewRear), Pillar(GuardScrewFront), Swivel(41, 0.75), Swivel(-28.3, -4.35)));
        stock.OwnSkin = stock.Name;

        foreach (var (name, y) in padScrews)
        {
            // The pad leans; its screws are level.
            double back = -35.72 - 0.068 * (4.9 - y);
            pad -= Level(Finish.Groove, y, 0.3, -40, back + 0.5) + Level(Finish.Rubber, y, 0.17, -40, -30);
            body -= Level(inner, y, 0.16, -40, -32.9);
            stock.Add(name, new((float)back, y, 0), Level(Finish.SatinSteel, y, 0.28, back + 0.25, back + 0.49) + Level(Finish.SatinSteel, y, 0.15, back + 0.4, -33) - Shapes.Box(Finish.Groove, -40, y - 0.045, -1, back + 0.32, y + 0.045, 1), FineBevel);
        }
        stock.Add("butt_pad", new(-35, -0.5f, 0), pad, FineBevel);

        // A rest for the cheek, as high as the scope asks for. Its posts have marks.
        Solid rest = Shapes.Plate(wood, Outline.Rounded((-20.6, 5.6, 0.5), (-32, 5.35, 0.5), (-32, 6.8, 0.6), (-21.3, 7.05, 0.6)), -1.25, 1.25, radius: 0.45, steps: 2);
        stock.Add("cheek_rest", new(-22, 4, 0), () => Mesh.From(Bevel, rest, Post(posts[0]), Post(posts[1])));

        // The guard's screws draw steel against steel.
        static Solid Pillar(float x) => Upright(bright, x, 0.455, 2.18, 3.04, sides: 14) - Upright(inner, x, 0.22, 1, 4, sides: 10);

        static Solid Checkering(float margin) => Shapes.Plate(Finish.LongCheckered,
            Outline.Rounded(margin, (-11.6, 0.7, 0.5), (-12.7, -4.6, 0.5), (-15.4, -3.8, 0.5), (-16.3, -1.2, 0.6), (-15.6, 1.3, 0.6), (-13.2, 1.6, 0.6)), -5, 5);

        static Solid Level(Finish finish, double y, double radius, double from, double to) => Shapes.Turned(finish, 14, (from, radius), (to, radius)).Move(0, y);

        static Solid Post(float x)
        {
            Solid post = Upright(Finish.SatinSteel, x, 0.3, 3.2, 5.6, sides: 14);
            for (int i = 0; i < 8; i++) post = post.Drawn(Shapes.Box(Finish.Groove, x - 1, 3.5 + i * 0.25, -1, x + 1, 3.55 + i * 0.25, 1), Finish.SatinSteel, Finish.Groove);
            return post;
        }

        static Solid Swivel(double x, double y) => Shapes.Plate(Finish.SatinSteel,
            Outline.Rounded((x - 0.7, y - 0.9, 0.3), (x + 0.7, y - 0.9, 0.3), (x + 0.7, y + 0.3, 0.2), (x - 0.7, y + 0.3, 0.2)), -0.25, 0.25)
            - Shapes.Plate(Finish.SatinSteel, Outline.Box(x - 0.42, y - 0.62, x + 0.42, y - 0.2, radius: 0.15), -1, 1);
    }
}
