using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

public sealed partial class PocketPistol
{
    /// <summary>Where the barrel ends, and where the slide's face closes it.</summary>
    private const float Muzzle = 7.5f, Breech = -1.25f;

    private static Solid FrameBody()
    {
        const Finish steel = Finish.DarkSteel, inner = Finish.Inside;

        // Along the rails, around the tang, down the back of the grip, up its front, and on to the muzzle.
        Solid frame = Shapes.Plate(steel,
        [
            .. Outline.Corners((6.98, Rail + 0.2), (-7.2, Rail + 0.2)),
            .. Outline.Curve(3, (-7.5, 2.93), (-7.9, 2.68), (-8.05, 2.3)),
            .. Outline.Curve(3, (-7.75, 2.02), (-7.1, 1.4), (-6.75, 0.5), (-6.68, -0.5)),
            .. Outline.Curve(2, (-6.85, -1.6), (-7.1, -2.7), (-7.42, -3.83)),
            .. Outline.Corners((-3.42, -4.98)),
            .. Outline.Curve(2, (-2.95, -3.4), (-2.4, -1.6), (-1.95, 0)),
            .. Outline.Curve(3, (-1.75, 0.8), (-1.5, 1.35), (-1, 1.75)),
            .. Outline.Corners((4.4, 1.75)),
            .. Outline.Curve(3, (5, 1.82), (5.8, 2.02), (6.5, 2.4), (6.88, 2.8)),
        ], -Side, Side, radius: 0.13);

        // Flat below the slide.
        frame -= Shapes.Box(steel, -9, Rail - 0.02, -2, 9, 9, 2);

        // Fine checkering where palm and fingers press.
        frame = frame.Drawn((Shapes.Box(steel, 0.6, -7.2, -0.6, 2.2, -3.4, 0.6) + Shapes.Box(steel, -4, -4.9, -0.6, -1.6, -1.6, 0.6)).Transform(InGrip), steel, Finish.Knurled);
        frame += TriggerGuard();

        // The rails that the slide runs on, broken where the magazine comes up.
        frame += (Shapes.Box(steel, -7, Rail - 0.3, 0.76, -4.9, Rail + 0.22, 0.9) + Shapes.Box(steel, 0.6, Rail - 0.3, 0.76, 1.7, Rail + 0.22, 0.9)).OnBothSides;
        frame -= Shapes.Box(inner, -1.45, -12, -0.62, 1.45, 2, 0.62).Transform(InGrip);
        frame -= LockworkRoom();

        // Windows in the grip show the magazine when the panels are off; the bridge between them holds their screws.
        frame -= (Shapes.Plate(inner, Outline.Box(-0.95, -3.7, 0.95, -2.1, radius: 0.25), -2, 2) + Shapes.Plate(inner, Outline.Box(-0.95, -6.9, 0.95, -5.2, radius: 0.25), -2, 2)).Transform(InGrip);

        // Words and numbers; some are found only under the lever and the panels.
        frame = frame.Drawn(new Engraving("SAFE", 5.42, 2.45, 0.23, isLeft: true), steel, Finish.White)
            .Drawn(new Engraving("P 1926-07", 2.35, 2.03, 0.3), steel, Finish.SatinSteel)
            .Drawn(new Engraving("07", -3.35, -1.5, 0.42, isLeft: true), steel, Finish.SatinSteel);
        return frame + Ejector() + LanyardLoop();
    }

    private static Solid TriggerGuard() => Shapes.Plate(Finish.DarkSteel,
        [
            .. Outline.Corners((-2.1, 2.2)),
            .. Outline.Curve(3, (-2.1, -0.1), (-1.5, -0.78), (-0.2, -0.98), (1.8, -0.98), (3.1, -0.6), (3.95, 0.3), (4.3, 1.3), (4.5, 2.2)),
        ], -0.5, 0.5, radius: 0.13)
        - Shapes.Plate(Finish.DarkSteel, Outline.Curve(3,
            (-0.5, 1.95), (-1.15, 0.9), (-1.4, 0.2), (-1.1, -0.35), (-0.2, -0.62), (1.7, -0.62), (2.8, -0.28), (3.5, 0.5), (3.8, 1.3), (3.88, 1.95)), -2, 2);

    /// <summary>Stands beside the magazine, in a groove of the slide. The case's rim runs against it.</summary>
    private static Solid Ejector() => Shapes.Plate(Finish.PolishedSteel, Outline.Corners(
        (-6.1, 2.7), (-5.5, 2.7), (-5.2, 3.75), (-2.85, 3.98), (-2.85, 4.24), (-5.7, 4.24), (-6.1, 3.9)), -0.46, -0.3);

    /// <summary>On the left of the heel.</summary>
    private static Solid LanyardLoop()
    {
        Vector3 place = Vector3.Transform(new Vector3(-2.38f, -7.05f, 0), InGrip);
        return Shapes.Plate(Finish.SatinSteel, Outline.Circle(place.X, place.Y, 0.4, 18), -0.72, -0.56) - Shapes.Plate(Finish.SatinSteel, Outline.Circle(place.X, place.Y, 0.25, 16), -2, -0.3);
    }

    /// <summary>It never moves. The slide's spring leans on its thick end.</summary>
    private static Solid Barrel()
    {
        const Finish steel = Finish.BluedSteel;
        Solid tube = Shapes.Turned(steel, 28, (0.4, 0.58), (7.08, 0.58), (7.14, 0.5), (Muzzle - 0.06, 0.5), (Muzzle, 0.45));
        // Flutes run out at the step before the muzzle.
        for (int i = 0; i < 8; i++) tube -= Shapes.Turned(Finish.Groove, 8, (5.5, 0.02), (5.9, 0.11), (8, 0.11)).Move(0, 0.6).Turn(Vector3.UnitX, i * 45 + 22.5f);
        Solid barrel = tube.Move(0, Bore)
            + Shapes.Bar(steel, Outline.Rounded((-0.62, 3, 0), (0.62, 3, 0), (0.62, 4.97, 0.3), (-0.62, 4.97, 0.3)), Breech + 0.05, 0.6)
            // The ramp, and a cut for the extractor's claw.
            - Shapes.Plate(Finish.Inside, Outline.Corners((-2, 2), (-2, 3.9), (Breech + 0.3, 3.9), (-0.55, 3), (-0.55, 2)), -0.45, 0.45)
            - Shapes.Box(Finish.Inside, -1.4, 4.1, 0.36, -0.76, 4.5, 1);
        Vector2[] rifling = [.. Outline.Circle(0, 0, 1, 24).Select((p, i) => p * (i / 2 % 2 == 0 ? 0.4f : 0.37f))];
        barrel -= (Shapes.Bar(Finish.Inside, rifling, 0, 9) + Shapes.Turned(Finish.Inside, 20, (-3, 0.44), (0.55, 0.43))
            + Shapes.Turned(steel, 24, (Muzzle - 0.07, 0.37), (Muzzle + 0.1, 0.45))).Move(0, Bore);
        // Shots have heated it before the chamber, where only the spring lies.
        return barrel.Drawn(Shapes.Box(steel, 0.62, 0, -3, Paintwork.HeatLength - 0.02, 9, 3), steel, Finish.HeatedSteel)
            .Drawn(new Engraving("07", -0.5, 4.3, 0.28), steel, Finish.SatinSteel);
    }
}
