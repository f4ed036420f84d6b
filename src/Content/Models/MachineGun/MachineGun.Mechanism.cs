using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

public sealed partial class MachineGun
{
    private void AddCarrier()
    {
        const Finish steel = Finish.SatinSteel, inner = Finish.Inside;
        receiver.AddSpring("recoil_spring", new(-14, SpringY, 0), new(-14 + RecoilSpring, SpringY, 0), 0.33f, 0.045f, 26);

        // One piece with the piston: hollow behind for its spring, a notch below for the sear, a post above for the bolt.
        Solid body = Shapes.Plate(steel, Outline.Rounded(
                (-1.2, 3, 0.1), (2.2, 3, 0.05), (2.25, 3.4, 0), (3.5, 3.4, 0), (3.8, 3, 0.05), (14.5, 3, 0.1), (14.5, 4.33, 0.1), (8.45, 4.33, 0), (8.35, 5.25, 0.1), (7.45, 5.25, 0.1),
                (7.1, 4.33, 0), (-1.2, 4.33, 0.1)), -0.3, 0.3)
            + Shapes.Box(steel, -1.2, 3, 0.25, 14.5, 4.33, 0.9).OnBothSides - Shapes.Box(inner, 2.22, 2, -0.3, 3.6, 3.4, 0.3) - Shapes.Turned(inner, 16, (-2, 0.37), (4.75, 0.37)).Move(0, SpringY);
        Solid rod = Shapes.Turned(steel, 20, (14.4, 0.4), (44.8, 0.4), (45, 0.3)).Move(0, Piston);
        Part carrier = receiver.Add("piston", new(10, Piston, 0), () => Mesh.From(FineBevel, body, rod));

        // Drawn shut. Its lugs then stand behind those of the barrel; the post has come to the end of a bent slot.
        Solid bolt = Shapes.Turned(steel, 28, (5, 0.85), (5.1, 0.94), (14.3, 0.94), (14.38, 0.88))
            + (Shapes.Box(Finish.PolishedSteel, 13.96, -0.28, 0.7, 14.36, 0.28, 1.24).OnBothSides + Shapes.Box(Finish.PolishedSteel, 11.9, 0.6, -0.24, 13, 1.5, 0.24)).Turn(Vector3.UnitX, -Turn);
        bolt -= Shapes.Turned(inner, 12, (4, 0.13), (15, 0.13)) + Shapes.Turned(inner, 18, (14.2, 0.64), (15, 0.64)) + Slot(7.2, 8.75, 0) + Slot(6.6, 8.2, 15) + Slot(6, 7.6, 30) + Slot(5.5, 7, 45);
        Part body2 = carrier.Add("bolt", new(10, Bore, 0), bolt.Move(0, Bore), FineBevel);
        body2.Add("firing_pin", new(10, Bore, 0), Shapes.Turned(Finish.PolishedSteel, 10, (8.5, 0.1), (14, 0.1), (14.2, 0.06)).Move(0, Bore), FineBevel);

        // It draws the carrier back and returns alone.
        receiver.Add("charging_handle", new(10, 3.7f, 1.6f), Shapes.Box(steel, 9.7, 3.53, 0.95, 10.3, 3.87, 2.1)
            + Shapes.Turned(steel, 20, (2, 0.45), (2.1, 0.6), (3, 0.66), (3.2, 0.5)).Turn(Vector3.UnitY, -90).Move(10, 3.7), FineBevel);

        static Solid Slot(double from, double to, float angle) => Shapes.Box(inner, from, -1.5, -0.36, to, -0.4, 0.36).Turn(Vector3.UnitX, -angle);
    }

    private void AddCover()
    {
        const Finish steel = Finish.SatinSteel;
        Solid body = Shapes.Plate(steel, Outline.Rounded((14.8, 7.6, 0.15), (14.8, 8.9, 0.6), (12.6, 10.1, 0.6), (-3.2, 10.1, 0.8), (-5, 9, 0.5), (-5, 7.6, 0.15)), -1.75, 1.75, radius: 0.1)
            - Shapes.Plate(Finish.Inside, Outline.Corners((13.4, 7), (13.4, 8.7), (12.2, 9.6), (-2.8, 9.6), (-4.2, 8.7), (-4.2, 7)), -1.42, 1.42)
            // The belt comes in on the left; links leave on the right.
            - Shapes.Box(steel, 3, 7, -3, 13, 8.75, -1) - Shapes.Box(steel, 4.6, 7, 1, 7.2, 8.7, 3);
        Solid latch = Shapes.Box(steel, -4.1, 8, 1.6, -1.6, 9.1, 1.9) - Grooves.Cut(-3.9, 8.1, 9, 3, floor: 1.78, scale: 1.7);
        Part cover = receiver.Add("top_cover", coverHinge, () => Mesh.From(Bevel, body, latch.OnBothSides));

        // A roller swings it, and its pawl draws the belt on.
        Solid lever = Shapes.Deck(Finish.PolishedSteel, Outline.Rounded((-3.4, -0.25, 0.2), (3.5, -0.4, 0.6), (8.6, -0.25, 0.2), (8.6, 0.25, 0.2), (3.5, 0.4, 0.6), (-3.4, 0.25, 0.2)), 8.98, 9.24)
            + Shapes.Plate(Finish.PolishedSteel, Outline.Rounded((7, 9.1, 0), (8.3, 9.1, 0), (8.1, 8.62, 0.1), (7.3, 8.62, 0.1)), -0.22, 0.22)
            + Shapes.Deck(Finish.SatinSteel, Outline.Circle(feedPin.X, 0, 0.2, 12), 8.9, 9.5);
        cover.Add("feed_lever", feedPin, lever.Move(-feedPin.X, 0).Turn(Vector3.UnitY, Swing / 2).Move(feedPin.X, 0), FineBevel);
    }
}
