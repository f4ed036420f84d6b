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
        Solid frame = Shapes.Plate(steel, Outline.Rounded(
            (6.95, 3, 0.1), (-7.3, 3, 0.1), (-8, 2.55, 0.3), (-7.2, 1.6, 0.9), (-6.6, 0.4, 1.2), (-7.4, -3.85, 0.25), (-3.4, -5, 0.2),
            (-1.65, 0.6, 0.5), (-1.2, 1.75, 0.25), (4.35, 1.75, 0.3), (6, 1.9, 0.3)), -Side, Side, radius: 0.09);

        // Fine checkering where palm and fingers press.
        frame = frame.Drawn((Shapes.Box(steel, 0.6, -7.2, -0.6, 2.2, -4.4, 0.6) + Shapes.Box(steel, -4, -6.6, -0.6, -1.6, -2.4, 0.6)).Transform(magazine.InGrip), steel, Finish.Knurled);

        frame += Shapes.Plate(steel, Outline.Rounded(
                (-1.9, 2.2, 0), (-1.9, 0, 0), (-1.2, -0.98, 0.35), (2.6, -0.98, 1), (4.4, 1.9, 0.3), (4.4, 2.2, 0)), -0.5, 0.5, radius: 0.12)
            - Shapes.Plate(steel, Outline.Rounded((-0.5, 1.65, 0.3), (-1.15, -0.1, 0.35), (-0.7, -0.6, 0.32), (2.35, -0.6, 0.9), (3.75, 1.65, 0.5)), -2, 2);

        // The rails that the slide runs on, broken where the magazine comes up.
        frame += (Shapes.Box(steel, -7, Rail - 0.3, 0.72, -4.9, Rail + 0.22, 0.86) + Shapes.Box(steel, 0.7, Rail - 0.3, 0.72, 1.5, Rail + 0.22, 0.86)).OnBothSides;

        // The magazine's well, and room for the trigger, the sear and the bar between them.
        frame -= Shapes.Box(inner, -1.45, -12, -0.62, 1.45, 2, 0.62).Transform(magazine.InGrip);
        frame -= Shapes.Box(inner, 0.1, 1.2, -0.34, 2.2, 4, 0.34);
        frame -= Shapes.Plate(inner, Outline.Corners((-4.4, 4), (-4.7, 1.6), (-6.5, 1.6), (-6.3, 4)), -0.3, 0.3);
        frame -= Shapes.Plate(inner, Outline.Corners((1.7, 2.5), (1.7, 4), (-1.8, 4), (-6.6, 3.4), (-6.6, 2.15), (-1.8, 2.5)), 0.5, 0.78);

        return frame
            + Screws.Pin(searPin.X, searPin.Y, Side).OnBothSides
            + Screws.Pin(TriggerPin.X, TriggerPin.Y, Side).OnBothSides
            + Shapes.Plate(Finish.BlackSteel, Outline.Circle(-1.35, 2.35, 0.2, 14), -Side - 0.12, Side + 0.03);
    }

    /// <summary>It never moves. The slide's spring leans on its thick end.</summary>
    private static Solid Barrel()
    {
        Solid barrel = Shapes.Turned(Finish.BluedSteel, 28, (0.4, 0.58), (Muzzle - 0.1, 0.58), (Muzzle, 0.5)).Move(0, Bore)
            + Shapes.Bar(Finish.BluedSteel, Outline.Rounded((-0.62, 3, 0), (0.62, 3, 0), (0.62, 4.97, 0.3), (-0.62, 4.97, 0.3)), Breech + 0.05, 0.6)
            - Shapes.Plate(Finish.Inside, Outline.Corners((-2, 2), (-2, 3.9), (Breech + 0.3, 3.9), (-0.55, 3), (-0.55, 2)), -0.45, 0.45);
        Vector2[] rifling = [.. Outline.Circle(0, 0, 1, 24).Select((p, i) => p * (i / 2 % 2 == 0 ? 0.4f : 0.37f))];
        return barrel - (Shapes.Bar(Finish.Inside, rifling, 0, 9) + Shapes.Turned(Finish.Inside, 20, (-3, 0.44), (0.55, 0.43))
            + Shapes.Turned(Finish.BluedSteel, 24, (Muzzle - 0.07, 0.37), (Muzzle + 0.1, 0.48))).Move(0, Bore);
    }

    /// <summary>Turned up it blocks the trigger, turned down it sets the slide free.</summary>
    private static Solid Lever() => Shapes.Plate(Finish.BlackSteel, Outline.Rounded(
            (3.3, 2.55, 0.34), (3.9, 2.95, 0.3), (5.7, 2.75, 0.15), (5.7, 2.4, 0.15), (3.9, 2.25, 0.3)), -SlideSide - 0.2, -SlideSide - 0.03)
        + Shapes.Plate(Finish.BlackSteel, Outline.Corners((4.9, 2.5), (5.6, 2.48), (5.6, 2.68), (4.9, 2.72)), -SlideSide - 0.38, -SlideSide - 0.1)
        + Shapes.Plate(Finish.BlackSteel, Outline.Circle(leverPin.X, leverPin.Y, 0.15, 12), -SlideSide - 0.1, -Side + 0.1);

    /// <summary>From the trigger's top past the magazine to the sear.</summary>
    private static Solid TriggerBar() => Shapes.Plate(Finish.PolishedSteel, Outline.Rounded(
            (1.35, 2.62, 0.1), (1.35, 2.92, 0.1), (-6.3, 2.92, 0.1), (-6.3, 2.35, 0.1), (-6.1, 2.35, 0), (-6.1, 2.62, 0)), 0.63, 0.73)
        + Shapes.Plate(Finish.PolishedSteel, Outline.Circle(1.15, 2.77, 0.1, 10), 0.31, 0.7)
        + Shapes.Box(Finish.PolishedSteel, -6.3, 2.4, 0.05, -6.12, 2.75, 0.7);

    /// <summary>Its nose stands before the striker's lug.</summary>
    private static Solid Sear() => Shapes.Plate(Finish.PolishedSteel, Outline.Rounded(
        (-4.74, 3.55, 0.03), (-4.92, 3.55, 0.03), (-5.25, 2.75, 0), (-6.05, 2.7, 0.1), (-6.05, 2, 0.15), (-5.4, 2, 0.15), (-5, 2.4, 0)), -0.13, 0.13);
}
