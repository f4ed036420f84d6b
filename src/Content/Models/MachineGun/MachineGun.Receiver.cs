using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

public sealed partial class MachineGun
{
    private static Solid ReceiverBody()
    {
        const Finish steel = Finish.DarkSteel, inner = Finish.Inside;
        Solid body = Shapes.Plate(steel, Outline.Rounded((16.4, 2.45, 0.3), (16.4, 7.55, 0.2), (-14.9, 7.55, 0.2), (-14.9, 2.45, 0.2)), -1.75, 1.75, radius: 0.09);

        // Open at the back; the barrel comes in from the front, above the piston's hole.
        body -= Shapes.Box(inner, -16, 2.92, -1.3, 13.5, 7, 1.3) + Shapes.Turned(inner, 28, (13, 1.53), (17, 1.53)).Move(0, Bore) + Shapes.Box(inner, 13, 2.98, -0.95, 17, 4.7, 0.95);
        // Room for the bolt's horn, which turns aside.
        body -= Shapes.Turned(inner, 24, (11.6, 1.66), (13.4, 1.66)).Move(0, Bore);
        // Rounds sink in through the top; the belt comes over the left side.
        body -= Shapes.Box(inner, -3, 6, -0.68, 13.45, 8, 0.68) + Shapes.Box(steel, 3, 6.8, -3, 13, 8, -0.6);
        body -= Shapes.Box(inner, -9.8, 2, -0.32, 2.4, 3.5, 0.32);

        // On the right the port, and below it the slot of the handle.
        body -= Shapes.Plate(steel, Outline.Box(3.4, 4.9, 11.4, 6.9, radius: 0.3), 1, 3) + Shapes.Plate(steel, Outline.Box(-2.4, 3.5, 10.6, 3.9, radius: 0.19), 1, 3);
        Solid sight = Shapes.Plate(Finish.BlackSteel, Outline.Rounded((-9, 7.4, 0), (-5.6, 7.4, 0), (-6, 10.6, 0.2), (-7.6, 10.6, 0.2)), -0.7, 0.7)
            - Shapes.Box(Finish.BlackSteel, -10, 10, -0.15, -5, 12, 0.15);
        return body + sight + (Screws.Pin(-13.4, 3.4, 1.75, 0.25) + Screws.Pin(-8.8, 5.2, 1.75, 0.2) + Screws.Pin(14.7, 6.9, 1.75, 0.3)).OnBothSides;
    }

    /// <summary>Around the piston, with a saddle on which the barrel lies.</summary>
    private static Solid GasTube() =>
        (Shapes.Turned(Finish.DarkSteel, 24, (16.35, 0.64), (47, 0.64)) - Shapes.Turned(Finish.Inside, 18, (15, 0.46), (46, 0.46))).Move(0, Piston)
        + (Shapes.Plate(Finish.DarkSteel, Outline.Rounded((42.6, 2.75, 0.3), (46.2, 2.75, 0.3), (46.2, 5.4, 0.15), (42.6, 5.4, 0.15)), -1.25, 1.25, radius: 0.1)
            - Shapes.Turned(Finish.Inside, 18, (40, 0.46), (48, 0.46)).Move(0, Piston) - Shapes.Turned(Finish.DarkSteel, 24, (40, 1.12), (48, 1.12)).Move(0, Bore));

    /// <summary>Walnut below the barrel, for the hand.</summary>
    private static Solid Forend()
    {
        Solid wood = Shapes.Plate(Finish.LongWalnut, Outline.Rounded((17.5, 2, 0.7), (40, 2, 0.7), (40, 4.6, 0.55), (17.5, 4.6, 0.55)), -1.75, 1.75, radius: 0.5, steps: 3)
            - Shapes.Turned(Finish.Inside, 20, (15, 0.67), (44, 0.67)).Move(0, Piston) - Shapes.Turned(Finish.Inside, 24, (15, 1.5), (44, 1.5)).Move(0, Bore);
        Solid field = Shapes.Box(Finish.LongWalnut, 19, 2.35, 1.5, 38.6, 4.15, 1.8) - Grooves.Cut(19.6, 2.55, 3.95, 23, floor: 1.62, scale: 2.1);
        return wood + field.OnBothSides;
    }

    private void AddStock()
    {
        (Solid wood, Solid pad) = Woodwork.Stock(Outline.Rounded(
            (-15.3, 7.2, 0), (-20, 6.9, 2), (-36.1, 7.6, 0), (-36.1, -4.6, 0), (-31, -3.7, 1), (-22, 1.8, 5), (-15.3, 2.6, 0)), x => float.Lerp(1.55f, 1.95f, Math.Min(1, (-15 - x) / 18)));
        // A plate closes the receiver, and holds the rod of the recoil spring.
        Solid plate = Shapes.Plate(Finish.DarkSteel, Outline.Rounded((-14.93, 2.5, 0.2), (-14.93, 7.5, 0.2), (-15.35, 7.5, 0.2), (-15.35, 2.5, 0.2)), -1.7, 1.7)
            + Shapes.Box(Finish.DarkSteel, -15, 3, -1.2, -14.3, 6.9, 1.2);
        Part stock = receiver.Add("stock", new(-20, 5, 0), () => Mesh.From(Bevel, wood, plate, Shapes.Turned(Finish.PolishedSteel, 12, (-14.5, 0.17), (-7.4, 0.17), (-7.3, 0.1)).Move(0, SpringY)));
        stock.OwnSkin = stock.Name;
        stock.Add("butt_pad", new(-37, 1, 0), pad, FineBevel);
    }

    private void AddHousing()
    {
        const Finish steel = Finish.BlackSteel, inner = Finish.Inside, satin = Finish.SatinSteel;
        Solid body = Shapes.Plate(steel, Outline.Rounded((-9.8, 2.42, 0.1), (-9.2, 1.7, 0.3), (5.2, 1.7, 0.2), (5.4, 2.42, 0.1)), -1.4, 1.4, radius: 0.09)
            + LongGrip.Core(steel)
            + (Shapes.Plate(steel, Outline.Rounded((-3.4, 2.2, 0), (-2.9, 0, 0), (-2.3, -1.04, 0.4), (3.3, -1.04, 1.2), (4.9, 0.9, 0.6), (5.2, 2.2, 0)), -0.55, 0.55, radius: 0.12)
                - Shapes.Plate(steel, Outline.Rounded((-0.7, 1.72, 0.2), (-1.75, -0.1, 0.6), (-0.9, -0.66, 0.4), (2.9, -0.66, 1), (4.4, 1, 0.6), (4.5, 1.72, 0.1)), -2, 2));
        body -= Shapes.Box(inner, -9.7, 1.95, -0.5, 2.6, 4, 0.5) + Shapes.Box(inner, -0.4, 1, -0.34, 2.2, 3, 0.34);
        Part housing = receiver.Add("trigger_housing", new(0, 2, 0), () => Mesh.From(Bevel, body, (Screws.Pin(4.4, 2.05, 1.4, 0.16) + Screws.Pin(-8.8, 2.05, 1.4, 0.16)).OnBothSides));
        housing.OwnSkin = housing.Name;
        LongGrip.Panel.AddTo(housing);

        // The trigger's heel lifts the sear's front end, and so its nose sinks.
        housing.Add("trigger", TriggerPin, () => Mesh.From(Bevel, Trigger.Body, Shapes.Plate(satin, Outline.Rounded((0, 2.14, 0.08), (1, 2.14, 0), (1, 2.4, 0), (0, 2.4, 0.08)), -0.2, 0.2)));
        housing.Add("sear", searPin, Shapes.Plate(Finish.PolishedSteel, Outline.Rounded(
            (0.4, 2.68, 0.08), (0.4, 2.45, 0.08), (-0.5, 2.45, 0.08), (-3.6, 2.1, 0.2), (-9.4, 2.3, 0.1), (-9.45, 3.3, 0.04), (-9, 3.3, 0.04), (-8.9, 2.65, 0.1),
            (-3.6, 2.6, 0.2)), -0.22, 0.22), FineBevel);
        housing.Add("safety", leverPin, Shapes.Plate(satin, Outline.Circle(leverPin.X, leverPin.Y, 0.32, 16), -1.6, -1.38)
            + Shapes.Plate(satin, Outline.Rounded((-5.35, 1.9, 0.1), (-3.4, 1.95, 0.12), (-3.4, 2.22, 0.12), (-5.3, 2.25, 0.1)), -1.74, -1.58), FineBevel);
    }
}
