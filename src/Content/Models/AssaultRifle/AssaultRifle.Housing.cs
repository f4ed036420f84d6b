using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>The lower half: magazine well, trigger guard and grip, with the whole lock in it.</summary>
public sealed partial class AssaultRifle
{
    private const float HousingSide = 1.5f;

    private static readonly Vector3 frontPin = new(13.1f, 3.5f, 0), rearPin = new(-11.5f, 3.72f, 0), catchPin = new(5.2f, 1.35f, 0);

    /// <summary>The screw through both sides of the grip.</summary>
    private static readonly Vector2 gripScrew = new(-5.75f, -2.7f);

    private void AddHousing()
    {
        Part housing = receiver.Add("trigger_housing", new(0, 3, 0), HousingBody(), Bevel);
        housing.OwnSkin = housing.Name;
        AddLock(housing);

        GripPanel panel = LongGrip.Panel;
        housing.Add("grip_right", new(-5.5f, -2.7f, 0.9f), panel.Body, FineBevel);
        housing.Add("grip_left", new(-5.5f, -2.7f, -0.9f), panel.Body.Mirrored, FineBevel);
        housing.Add("grip_screw", new(gripScrew, 0.9f), ScrewHead(gripScrew.X, gripScrew.Y, 0.8, 1.32)
            + Shapes.Plate(Finish.SatinSteel, Outline.Circle(gripScrew.X, gripScrew.Y, 0.17, 12), -1.25, 1), FineBevel);

        // A paddle before the guard; its tooth stands in the magazine's back.
        Solid paddle = Shapes.Plate(Finish.BlackSteel, Outline.Rounded(
                (5.16, 2.55, 0.05), (5.92, 2.52, 0.03), (5.92, 2.2, 0.03), (5.56, 2.1, 0), (5.5, 0.2, 0.3), (5.72, -1.15, 0.15), (5.4, -1.4, 0.12), (4.98, -0.2, 0.2),
                (4.98, 1.6, 0.05), (5.16, 1.7, 0)), -0.38, 0.38)
            // Hooked over its pin from the front.
            - Shapes.Box(Finish.Inside, 4.8, catchPin.Y - 0.13, -1, catchPin.X + 0.13, catchPin.Y + 0.13, 1);
        for (int i = 0; i < 4; i++) paddle -= Shapes.Box(Finish.Groove, 4, -1.05 + i * 0.22, -1, 5.17 + i * -0.03, -0.96 + i * 0.22, 1);
        housing.Add("magazine_catch", catchPin, paddle, FineBevel);
        housing.AddSpring("catch_spring", new(4.74f, 2.1f, 0), new(5.15f, 2.1f, 0), 0.12f, 0.02f, 4, plain: true);

        foreach (var (name, place) in ((string, Vector3)[])[("housing_pin_front", frontPin), ("housing_pin_rear", rearPin)])
            receiver.Add(name, place, Pin(place, 0.2, HousingSide + 0.06) + PinHead(place, HousingSide), FineBevel);
    }

    /// <summary>On the right side. Flat, so that it needs few triangles.</summary>
    private static Solid ScrewHead(double x, double y, double from, double top) => Shapes.Plate(Finish.SatinSteel, Outline.Circle(x, y, 0.33, 14), from, top)
        - Shapes.Box(Finish.Groove, x - 1, y - 0.05, top - 0.07, x + 1, y + 0.05, top + 1);

    /// <summary>On the left, with a dimple for the drift.</summary>
    private static Solid PinHead(Vector3 place, double side) => Shapes.Plate(Finish.PolishedSteel, Outline.Circle(place.X, place.Y, 0.3, 14), -side - 0.2, -side - 0.02)
        .Drawn(Shapes.Plate(Finish.Groove, Outline.Circle(place.X, place.Y, 0.1, 10), -9, 0), Finish.PolishedSteel, Finish.Groove);

    private static Solid HousingBody()
    {
        const Finish steel = Finish.DarkSteel, inner = Finish.Inside;
        Solid body = Shapes.Plate(steel, Outline.Rounded(
                (-13, 4.195, 0.1), (-13, 3.2, 0.5), (-9, 2, 0.5), (4.6, 2, 0.2), (4.8, -0.2, 0.25), (12.6, 0.6, 0.4), (14.4, 2.9, 0.6), (14.4, 4.195, 0.1)), -HousingSide, HousingSide, radius: 0.09, steps: 1)
            // The well ends in a wider lip that leads the magazine in.
            + Shapes.Plate(steel, Outline.Rounded((4.72, 0.25, 0.1), (4.78, -0.32, 0.15), (12.75, 0.5, 0.2), (12.9, 1.05, 0.1)), -HousingSide - 0.14, HousingSide + 0.14, radius: 0.07, steps: 1)
            + LongGrip.Core(steel)
            + (Shapes.Plate(steel, Outline.Rounded((-3.4, 2.3, 0), (-2.9, 0, 0), (-2.3, -1.04, 0.4), (3.3, -1.04, 1.2), (4.9, 0.6, 0.6), (5.1, 2.3, 0)), -0.55, 0.55, radius: 0.12, steps: 1)
                - Shapes.Plate(steel, Outline.Rounded((-0.7, 1.95, 0.2), (-1.75, -0.1, 0.6), (-0.9, -0.66, 0.4), (2.9, -0.66, 1), (4.3, 1, 0.6), (4.35, 1.95, 0.1)), -2, 2));
        // Ribs where a hand holds the well.
        for (int i = 0; i < 5; i++) body += Shapes.Box(steel, 6.2 + i * 1.2, 1.3, HousingSide - 0.1, 6.5 + i * 1.2, 3.15, HousingSide + 0.09).OnBothSides;

        // The magazine's well, and the hollow for the lock.
        body -= Shapes.Plate(inner, Outline.Corners((5.55, 9), (5.5, 3), (5.7, -3), (12.4, -3), (12.05, 3), (12.1, 9)), -1.13, 1.13);
        body -= Shapes.Box(inner, -8, 2.5, -0.9, 4.95, 5, 0.9) + Shapes.Box(inner, -0.85, 2.22, -0.9, 4.95, 3, 0.9);
        body -= Shapes.Box(inner, 0.1, 1.6, -0.34, 2.1, 3, 0.34);
        // A ridge on both sides reaches into the receiver, and closes the gap.
        body += Shapes.Box(steel, -10.7, 4, 1.13, 11.9, 4.37, 1.23).OnBothSides;
        // The catch comes in from the well.
        body -= Shapes.Box(inner, 4.9, -3, -0.42, 5.8, 2.62, 0.42) + Shapes.Turned(inner, 10, (4.72, 0.14), (5, 0.14)).Move(0, 2.1);
        body += Pin(catchPin, 0.12, HousingSide + 0.03);

        // Lugs of the receiver reach in here, for the cross pins.
        body -= Shapes.Box(inner, 12.65, 2.9, -0.72, 13.6, 5, 0.72) + Shapes.Box(inner, -14, 3.22, -0.72, -10.9, 5, 0.72);
        body -= Pin(frontPin, 0.21, 2) + Pin(rearPin, 0.21, 2) + Pin(hammerPin, 0.14, 2) + Pin(TriggerPin, 0.13, 2) + Pin(autoPin, 0.1, 2) + Pin(selectorPin, Drum + 0.01, 2);
        body -= Shapes.Plate(inner, Outline.Circle(gripScrew.X, gripScrew.Y, 0.18, 12), -2, 2);
        return body.Drawn(ModeMarks(), steel, Finish.White);
    }

    /// <summary>What the selector's lever points to: one stroke, three, and many; on the right a dot for safe.</summary>
    private static Solid ModeMarks()
    {
        Solid marks = Shapes.Plate(Finish.White, [.. Outline.Circle(0, 0, 0.11, 12).Select(p => p + OnDrum(200, 1.55))], 1, 2);
        foreach (var (degrees, strokes, width) in ((float, int, double)[])[(215, 1, 0.07), (185, 3, 0.07), (156, 4, 0.045)])
            for (int i = 0; i < strokes; i++)
                marks += Shapes.Box(Finish.White, 1.46, (i - (strokes - 1) / 2.0) * width * 2 - width / 2, -2, 1.7, (i - (strokes - 1) / 2.0) * width * 2 + width / 2, -1)
                    .Turn(Vector3.UnitZ, degrees).Move(selectorPin.X, selectorPin.Y);
        return marks;
    }
}
