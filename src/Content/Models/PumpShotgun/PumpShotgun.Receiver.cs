using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>What stands still around the bolt, with the springs of steel in its walls.</summary>
public sealed partial class PumpShotgun
{
    /// <summary>Half the width of the receiver, and of the hollow in it.</summary>
    private const float Side = 1.72f, Hollow = 1.3f;

    /// <summary>Where the shell stops are held, and how far they swing.</summary>
    private const float StopPivot = 6.6f, StopSwing = 1.6f;

    private static Solid ReceiverBody()
    {
        const Finish steel = Finish.DarkSteel, inner = Finish.Inside;
        Solid body = Shapes.Plate(steel, Outline.Rounded(
                (15, 2.5, 0.6), (15, 7.7, 0.2), (14, 8.2, 1), (-2.4, 8.2, 3.5), (-6.8, 6.85, 0.2), (-6.8, 2.05, 0.2), (4, 2.05, 1.5), (8, 2.5, 1.5)), -2, 2)
            & Shapes.Bar(steel, Outline.Rounded((-Side, 1, 0), (Side, 1, 0), (Side, 7, 0.9), (1.12, 8.17, 0.6), (-1.12, 8.17, 0.6), (-Side, 7, 0.9)), -8, 16)
            // Seen from above: round in front, and a little narrower where the stock begins.
            & Shapes.Deck(steel, Outline.Rounded((15, -Side, 0.55), (15, Side, 0.55), (-4.6, Side, 2), (-6.8, 1.6, 0), (-6.8, -1.6, 0), (-4.6, -Side, 2)), 0, 9);

        // Open below for the trigger group and the rounds, with holes for barrel and tube in front.
        body -= Shapes.Bar(inner, Outline.Corners((-Hollow, 1), (Hollow, 1), (Hollow, 7.05), (0.95, 7.75), (-0.95, 7.75), (-Hollow, 7.05)), -6.1, 11.9)
            & Shapes.Plate(inner, Outline.Corners((-6.1, 1), (11.9, 1), (11.9, 7.75), (-3.2, 7.75), (-6.1, 6.6)), -2, 2);
        body -= Shapes.Turned(inner, 28, (11, 1.38), (16, 1.38)).Move(0, Bore) + Shapes.Turned(inner, 28, (11, 1.28), (16, 1.28)).Move(0, Tube);
        // The forend's bars pass between the two. Behind them lie the shell stops.
        body -= Shapes.Box(inner, 11, 4.88, 0.66, 16, 5.36, 1.34).OnBothSides + Shapes.Box(inner, 6.2, 3.1, 1, 12.42, 5.36, 1.6).OnBothSides;

        // The port on the right, and the opening in the roof that the locking block stands in.
        body -= Shapes.Plate(steel, Outline.Rounded((4.4, 5.5, 0.4), (11.5, 5.5, 0.4), (11.5, 7.4, 0.4), (4.4, 7.4, 0.4)), 1, 3);
        body -= Shapes.Box(steel, 7.7, 7.5, -0.47, 9.45, 9, 0.47);

        // Room for the safety's ends, for the pins, and for the stock's bolt.
        body -= Shapes.Plate(steel, Outline.Rounded((-1.3, 1, 0), (-0.5, 1, 0), (-0.5, 2.82, 0.38), (-1.3, 2.82, 0.38)), -3, 3);
        body -= Across(inner, groupPinFront, 0.21, -3, 3) + Across(inner, groupPinRear, 0.21, -3, 3) + Shapes.Turned(inner, 12, (-8, 0.2), (-6, 0.2)).Move(0, StockBolt);

        // The roof is serrated, so that it doesn't shine into the eye.
        for (int i = -3; i <= 3; i++) body = body.Drawn(Shapes.Box(Finish.Groove, -3.4, 8, i * 0.22 - 0.045, 14, 9, i * 0.22 + 0.045), steel, Finish.Groove);
        // Each side is milled a little deeper, but for a rim and a rib that runs out towards the stock.
        Solid rib = Shapes.Plate(steel, Outline.Rounded((12.9, 3.62, 0.16), (12.9, 3.95, 0.16), (-2.6, 3.95, 0.1), (-3.4, 3.62, 0.05)), -3, 3);
        body -= (Shapes.Plate(steel, Outline.Rounded((13.6, 3.15, 0.4), (13.6, 6.75, 0.4), (-2.9, 6.75, 1.2), (-4.2, 5.6, 0.8), (-4.2, 3.15, 0.4)), Side - 0.09, 3) - rib).OnBothSides;
        return body.Drawn(new Engraving("LOCKWORK", 9.6, 5.4, 0.62, isLeft: true) + new Engraving("12 GAUGE", 9.6, 4.6, 0.36, isLeft: true), steel, Finish.SatinSteel)
            .Drawn(new Engraving("3-" + Number, -2.9, 4.6, 0.42), steel, Finish.SatinSteel);
    }

    /// <summary>In the walls: two strips of spring steel that hold the rounds in the tube by turns, and the leaf that the case meets.</summary>
    private void AddWalls()
    {
        const Finish steel = Finish.BluedSteel;
        // A nose before the tube; the forend's bars push on the tab above.
        Solid stop = Shapes.Plate(steel, Outline.Rounded((6.3, 3.35, 0.15), (12.32, 3.35, 0), (12.32, 4.15, 0), (11.1, 4.15, 0), (11.1, 5.22, 0), (10.6, 5.22, 0), (10.6, 4.15, 0), (6.3, 4.15, 0.15)), 1.34, 1.42)
            + Shapes.Box(steel, 12.1, 3.35, 1, 12.32, 4.15, 1.42) + Shapes.Box(steel, 10.6, 4.96, 1.18, 11.1, 5.22, 1.42);
        receiver.Add("shell_stop_right", new(StopPivot, 3.75f, 1.38f), stop, FineBevel);
        // At rest the left one is pushed into its wall.
        receiver.Add("shell_stop_left", new(StopPivot, 3.75f, -1.38f), stop.Mirrored.Move(-StopPivot, 0, 1.38).Turn(Vector3.UnitY, StopSwing).Move(StopPivot, 0, -1.38), FineBevel);
        receiver.Add("ejector", new(0.5f, 6.55f, -1.24f), Shapes.Plate(steel, Outline.Rounded((-2, 6.3, 0.15), (3, 6.4, 0), (3, 6.7, 0), (-2, 6.8, 0.15)), -1.29, -1.2)
            + Shapes.Box(steel, 2.6, 6.4, -1.29, 3, 6.7, -0.97), FineBevel);
    }
}
