using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

public sealed partial class BoltRifle
{
    private static Solid ReceiverBody()
    {
        const Finish steel = Finish.DarkSteel, inner = Finish.Inside;
        Solid body = Shapes.Bar(steel, Outline.Rounded((-1.6, 3.05, 0.15), (1.6, 3.05, 0.15), (1.6, 5.3, 0.4), (1, 6.25, 0.3), (-1, 6.25, 0.3), (-1.6, 5.3, 0.4)), -4.9, 18);

        // The bolt's way, with room for its lugs above and below, and the barrel's seat.
        body -= (Shapes.Turned(inner, 28, (-6, 0.92), (13, 0.92)) + Shapes.Turned(inner, 28, (11.5, 1.16), (13.02, 1.16)) + Shapes.Turned(inner, 28, (13, 1.32), (19, 1.32))).Move(0, Bore);
        body -= Shapes.Box(inner, -6, Bore - 1.16, -0.4, 12, Bore + 1.16, 0.4);

        // Below, the magazine, the sear and the striker's foot reach in.
        body -= Shapes.Box(inner, 5.2, 2, -1.28, 12.98, Bore, 1.28) + Shapes.Box(inner, -6, 2, -0.3, -0.3, Bore, 0.3);

        // The port, and the way of the bolt's handle.
        body -= Shapes.Plate(steel, Outline.Rounded((4.8, 4.3, 0.3), (12.9, 4.3, 0.3), (12.9, 5.9, 0.3), (4.8, 5.9, 0.3)), 0.4, 3);
        body -= Shapes.Box(steel, -6, 4.55, 0.55, 1.5, 6.1, 3) + Shapes.Box(steel, 0.05, 3.35, 0.55, 1.5, 4.7, 3);
        return body;
    }

    private static Solid Barrel()
    {
        const Finish steel = Finish.BluedSteel, inner = Finish.Inside;
        Vector2[] rifling = [.. Outline.Circle(0, 0, 1, 12).Select((p, i) => p * (i % 2 == 0 ? 0.41f : 0.38f))];
        return (Shapes.Turned(steel, 30, (Breech + 0.03, 1.3), (21, 1.3), (27, 1), (Muzzle - 0.1, 0.82), (Muzzle, 0.74))
            - Shapes.Turned(inner, 20, (12, 0.61), (17, 0.6), (17.4, 0.44), (18.1, 0.4)) - Shapes.Bar(inner, rifling, 17.5, 80)
            - Shapes.Turned(steel, 20, (Muzzle - 0.08, 0.38), (Muzzle + 0.1, 0.5))).Move(0, Bore);
    }

    private void AddTriggerGroup()
    {
        const Finish black = Finish.BlackSteel;
        Part group = receiver.Add("trigger_group", new(0, 2.6f, 0), Shapes.Plate(black, Outline.Rounded((-2.6, 3.02, 0.1), (2.6, 3.02, 0.1), (2.6, 2.2, 0.15), (-2.6, 2.2, 0.15)), -0.6, 0.6)
            - Shapes.Box(Finish.Inside, -2.2, 2.4, -0.36, 2.3, 4, 0.36) - Shapes.Box(Finish.Inside, 0.1, 1, -0.34, 2.2, 3, 0.34), FineBevel);
        group.Add("trigger", TriggerPin, Trigger.Body, Bevel);
        group.Add("sear", new(1.9f, 2.7f, 0), Shapes.Plate(Finish.PolishedSteel, Outline.Rounded(
            (-1.02, 3.62, 0.03), (-0.72, 3.62, 0.03), (-0.6, 3, 0), (2, 2.96, 0.08), (2, 2.72, 0.08), (-1, 2.66, 0.08)), -0.2, 0.2), FineBevel);

        receiver.Add("safety", new(-3.4f, 4.9f, -1.6f), Shapes.Plate(black, Outline.Circle(-3.4, 4.9, 0.36, 16), -1.78, -1.56)
            + Shapes.Plate(black, Outline.Rounded((-3.6, 4.75, 0.1), (-2, 4.85, 0.14), (-2, 5.2, 0.14), (-3.6, 5.1, 0.1)), -1.92, -1.74), FineBevel);

        // The guard reaches forward around the magazine.
        receiver.Add("trigger_guard", new(2, 1, 0), Shapes.Plate(black, Outline.Rounded(
                (-3.4, 2.16, 0.1), (-2.6, -1.04, 0.5), (3.3, -1.04, 1.2), (4.7, 1.4, 0.5), (14.3, 1.5, 0.15), (14.3, 2.16, 0.1)), -0.62, 0.62, radius: 0.09)
            + Shapes.Plate(black, Outline.Rounded((4.4, 1.42, 0.1), (14.2, 1.5, 0.1), (14.2, 2.14, 0.1), (4.4, 2.14, 0.1)), -1.75, 1.75)
            - Shapes.Plate(black, Outline.Rounded((-0.7, 1.75, 0.2), (-1.75, -0.1, 0.6), (-0.9, -0.66, 0.4), (2.9, -0.66, 1), (4.2, 1.2, 0.5), (4.25, 1.75, 0.1)), -3, 3)
            - Shapes.Box(Finish.Inside, 5.15, 0, -1.32, 13.05, 4, 1.32) - Shapes.Box(Finish.Inside, -0.1, 1.5, -0.32, 2.2, 3, 0.32), FineBevel);
    }

    private void AddStock()
    {
        const Finish wood = Finish.LongWalnut, inner = Finish.Inside;

        // A flat-sided forend with the bed for the receiver, and the butt behind it.
        Solid forend = Shapes.Plate(wood, Outline.Rounded(
                (48, 4.3, 0.6), (-4.95, 4.3, 0.6), (-4.95, 2.18, 0.6), (14.3, 2.18, 0), (15.6, 1.45, 0.8), (46.5, 0.7, 0.7), (49.5, 2.6, 0.8)), -2.25, 2.25, radius: 0.5, steps: 3)
            - Shapes.Box(inner, -5, 2.96, -1.64, 18.3, 6, 1.64) - Shapes.Box(inner, -2.75, 0, -0.66, 4, 4, 0.66) - Shapes.Box(inner, 5.15, 0, -1.32, 13.05, 4, 1.32)
            - Shapes.Bar(inner, Outline.Rounded((-1.4, 3.25, 0.6), (1.4, 3.25, 0.6), (1.4, 6, 0), (-1.4, 6, 0)), 18, 52)
            // The bolt's handle comes down here.
            - Shapes.Box(wood, 0, 2.6, 1.5, 1.55, 6, 4);
        Solid field = Shapes.Box(wood, 20, 1.55, 2, 37.8, 3.55, 2.3) - Grooves.Cut(20.6, 1.8, 3.3, 21, floor: 2.1, scale: 2.1);
        (Solid whole, Solid pad) = Woodwork.Stock(Outline.Rounded(
                (-4.7, 2.95, 0), (-5.8, 3.3, 0.8), (-13.6, 3, 1.6), (-15.2, 3, 0), (-17.2, 6, 1.4), (-34.3, 5.2, 0), (-34.3, -6.6, 0), (-20.5, -1.4, 4), (-17, -1.3, 1.2),
                (-15.9, -4.2, 0.8), (-11.7, -5.4, 0.9), (-9.9, 0, 2.5), (-4.7, 1.9, 0)),
            x => x > -15 ? 1.65f : float.Lerp(1.65f, 2.15f, Math.Min(1, (-15 - x) / 12)), rows: 36);
        Solid butt = (whole - Shapes.Box(wood, CheekEnd, 3.2, -5, -14.6, 12, 5))
            .Drawn(Shapes.Plate(Finish.LongCheckered,
                Outline.Rounded((-11.8, -0.1, 0.4), (-12.6, -4.4, 0.3), (-15.2, -3.7, 0.3), (-15, -0.8, 1), (-14.4, 0.9, 0.4)), -5, 5), wood, Finish.LongCheckered);
        Solid swivels = Swivel(41, 0.75) + Swivel(-28.3, -4.35);

        Part stock = receiver.Add("stock", new(0, 2, 0), () => Mesh.From(Bevel, forend, field, field.Mirrored, butt, swivels));
        stock.OwnSkin = stock.Name;
        stock.Add("butt_pad", new(-35, -0.5f, 0), pad, FineBevel);

        // A rest for the cheek, as high as the scope asks for. It lies in the bolt's way out.
        Solid cheek = Shapes.Plate(wood, Outline.Rounded((-17.8, 5.6, 0.55), (-31.8, 5, 0.55), (-31.8, 6.8, 0.6), (-18.4, 7.1, 0.6)), -1.2, 1.2, radius: 0.45, steps: 3);
        stock.Add("cheek_rest", new(-22, 4, 0), () => Mesh.From(Bevel, cheek, whole & Shapes.Box(wood, CheekEnd + 0.04, 3.23, -5, -14.6, 12, 5)));

        static Solid Swivel(double x, double y) => Shapes.Plate(Finish.SatinSteel,
            Outline.Rounded((x - 0.7, y - 0.9, 0.3), (x + 0.7, y - 0.9, 0.3), (x + 0.7, y + 0.3, 0.2), (x - 0.7, y + 0.3, 0.2)), -0.25, 0.25)
            - Shapes.Plate(Finish.SatinSteel, Outline.Box(x - 0.42, y - 0.62, x + 0.42, y - 0.2, radius: 0.15), -1, 1);
    }
}
