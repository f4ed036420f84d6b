using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>The lower half: magazine well, grip, and what lies between the finger and the bolt.</summary>
public sealed partial class SubmachineGun
{
    private const float HousingSide = 1.46f;

    /// <summary>How far the sear must turn out of the bolt's way.</summary>
    private const double SearDown = 8.7;

    /// <summary>Where the sear's spring stands, its length, and that of the trigger's.</summary>
    private const float SearSpringX = -4.25f, SearSpring = 1.16f, TriggerSpring = 0.42f;

    private static readonly Vector3 searPin = new(-1.2f, 2.95f, 0), safetyShaft = new(-3.2f, 2.48f, 0), catchPin = new(5.45f, 0.65f, 0);

    private void AddHousing()
    {
        const Finish bright = Finish.PolishedSteel, satin = Finish.SatinSteel;
        Part housing = receiver.Add("trigger_housing", new(0, 3, 0), HousingBody(), Bevel);
        housing.OwnSkin = housing.Name;
        LongGrip.Panel.AddTo(housing, looseScrews: true);
        AddHousingPin();

        // The trigger's heel lifts the sear's front end, and so its nose sinks.
        housing.Add("trigger_pin", TriggerPin, Pin(TriggerPin, 0.13, HousingSide + 0.05), FineBevel);
        housing.Add("trigger", TriggerPin, Trigger.Body + Shapes.Plate(satin, Outline.Corners((0, 2.6), (1, 2.45), (2.55, 2.51), (2.55, 2.72), (1.6, 2.9), (0, 2.88)), -0.2, 0.2) - Pin(TriggerPin, 0.14, 2), Bevel);
        housing.AddSpring("trigger_spring", new(2.35f, 2.5f - TriggerSpring, 0), new(2.35f, 2.5f, 0), 0.15f, 0.022f, 5, plain: true);

        housing.Add("sear_pin", searPin, Pin(searPin, 0.13, HousingSide + 0.05), FineBevel);
        Solid nose = Shapes.Plate(bright, Outline.Corners((-4.82, 2.95), (-4.3, 2.92), (-4.2, 3.35), (-4.35, 4.35), (-4.82, 4.35)), -0.22, 0.22);
        Solid beam = Shapes.Plate(satin, Outline.Rounded((0.6, 3.25, 0.1), (0.6, 2.93, 0.1), (-0.4, 2.93, 0.1), (-1.2, 2.65, 0.2), (-4.6, 2.95, 0), (-4.6, 3.3, 0), (-1.2, 3.25, 0.2)), -0.2, 0.2);
        housing.Add("sear", searPin, nose + beam - Pin(searPin, 0.14, 2), FineBevel);
        housing.AddSpring("sear_spring", new(SearSpringX, 2.9f - SearSpring, 0), new(SearSpringX, 2.9f, 0), 0.18f, 0.026f, 7, plain: true);

        // Half of its shaft is cut away below the sear. Turned round, the other half is in the way.
        Solid lever = Shapes.Plate(satin, Outline.Circle(0, 0, 0.42, 16), -HousingSide - 0.2, -HousingSide - 0.01)
            + Shapes.Plate(satin, Outline.Rounded((0, -0.22, 0), (1.1, -0.17, 0.12), (1.1, 0.17, 0.12), (0, 0.22, 0)), -HousingSide - 0.17, -HousingSide - 0.03)
            + Shapes.Plate(satin, Outline.Rounded((0.6, -0.16, 0.04), (1.07, -0.14, 0.1), (1.07, 0.14, 0.1), (0.6, 0.16, 0.04)), -HousingSide - 0.42, -HousingSide - 0.1);
        for (int i = 0; i < 3; i++) lever = lever.Drawn(Shapes.Box(Finish.Groove, 0.68 + i * 0.13, -1, -3, 0.74 + i * 0.13, 1, -HousingSide - 0.36), satin, Finish.Groove);
        Solid shaft = Shapes.Plate(bright, Outline.Circle(0, 0, 0.3, 14), -HousingSide - 0.1, HousingSide + 0.05) - Shapes.Box(bright, -1, -0.05, -0.34, 1, 1, 0.34);
        housing.Add("safety", safetyShaft, (lever + shaft).Move(safetyShaft.X, safetyShaft.Y), FineBevel);
        AddMagazineCatch(housing);
    }

    /// <summary>A ring on its right end helps to draw it out.</summary>
    private void AddHousingPin() => receiver.Add("housing_pin", housingPin, () =>
    {
        Mesh mesh = Mesh.From(FineBevel, Pin(housingPin, 0.17, HousingSide + 0.06)
            + Shapes.Plate(Finish.PolishedSteel, Outline.Circle(housingPin.X, housingPin.Y, 0.26, 14), HousingSide + 0.02, HousingSide + 0.3));
        const int steps = 14;
        const float radius = 0.42f;
        mesh.Add(Shapes.Wire(Finish.SpringSteel, [.. Enumerable.Range(0, steps + 1).Select(i => MathF.Tau * i / steps)
            .Select(angle => housingPin + new Vector3(radius * MathF.Sin(angle), radius * MathF.Cos(angle) - radius + 0.05f, HousingSide + 0.2f))], 0.05f, 5));
        return mesh;
    });

    /// <summary>A flat lever behind the well: its tooth stands in the magazine's back, and a coil pushes it there.</summary>
    private static void AddMagazineCatch(Part housing) => housing.Add("magazine_catch", catchPin, () =>
    {
        Solid lever = Shapes.Plate(Finish.BlackSteel, Outline.Rounded(
                (5.3, 2.6, 0.05), (6.06, 2.56, 0.03), (6.06, 2.26, 0.03), (5.76, 2.14, 0), (5.74, 0.3, 0.1), (5.7, -0.75, 0.15), (5.36, -1.25, 0.14), (5.06, -0.9, 0.1), (5.2, 0, 0.2), (5.2, 1.8, 0.1), (5.3, 1.9, 0)), -0.38, 0.38)
            // Hooked over its pin from the front.
            - Shapes.Box(Finish.Inside, 4.8, catchPin.Y - 0.13, -1, catchPin.X + 0.13, catchPin.Y + 0.13, 1);
        for (int i = 0; i < 4; i++) lever = lever.Drawn(Shapes.Box(Finish.Groove, 4.9, -0.95 + i * 0.2, -1, 5.25, -0.87 + i * 0.2, 1), Finish.BlackSteel, Finish.Groove);
        Mesh mesh = Mesh.From(lever, FineBevel);
        mesh.Add(Shapes.Wire(Finish.SpringSteel, [.. Shapes.Helix(4.86f, 5.3f, 0.13f, 0.02f, 4, 8).Select(p => p + new Vector3(0, 2.25f, 0))], 0.02f, 3));
        return mesh;
    });

    private static Solid HousingBody()
    {
        const Finish steel = Finish.DarkSteel, inner = Finish.Inside;
        Solid body = Shapes.Plate(steel, Outline.Rounded(
                (-9.8, 3.42, 0.1), (-9.8, 2.6, 0.5), (-8, 2, 0.4), (4.9, 2, 0), (5.6, 2, 0), (5.6, 3.42, 0)), -HousingSide, HousingSide, radius: 0.09, steps: 1)
            // The well is a box of its own, with a lip below that leads the magazine in.
            + Shapes.Plate(steel, Outline.Rounded((5.15, 3.4, 0), (5.35, -0.6, 0.2), (9.95, -0.15, 0.2), (9.9, 3.4, 0.1)), -HousingSide - 0.08, HousingSide + 0.08, radius: 0.09, steps: 1)
            + Shapes.Plate(steel, Outline.Rounded((5.22, 0, 0.1), (5.27, -0.73, 0.14), (10.08, -0.27, 0.16), (10.04, 0.42, 0.1)), -HousingSide - 0.2, HousingSide + 0.2, radius: 0.07, steps: 1)
            // Its front edge lies on the receiver's hook.
            + Shapes.Box(steel, 9.8, 3.06, -0.75, 10.42, 3.37, 0.75)
            + LongGrip.Core(steel)
            + (Shapes.Plate(steel, Outline.Rounded((-3.4, 2.3, 0), (-2.9, 0, 0), (-2.3, -1.04, 0.4), (3.3, -1.04, 1.2), (4.9, 0.4, 0.6), (5.6, 2.3, 0)), -0.55, 0.55, radius: 0.12, steps: 1)
                - Shapes.Plate(steel, Outline.Rounded((-0.7, 1.95, 0.2), (-1.75, -0.1, 0.6), (-0.9, -0.66, 0.4), (2.9, -0.66, 1), (4.4, 1, 0.6), (4.5, 1.95, 0.1)), -2, 2));

        // The magazine's well, the hollow for trigger and sear, and the beds of their springs.
        body -= Shapes.Plate(inner, Outline.Corners((5.8, 9), (5.82, -3), (9.7, -3), (9.45, 4), (9.45, 9)), -1.16, 1.16);
        body -= Shapes.Box(inner, -6, 2.3, -0.5, 2.75, 5, 0.5) + Shapes.Box(inner, -0.4, 1.6, -0.34, 2.1, 3, 0.34) + Shapes.Box(inner, 1.9, 2.12, -0.34, 2.75, 3, 0.34) + Shapes.Box(inner, -9.65, 2.45, -0.66, -8.1, 5, 0.66);
        body -= Shapes.Deck(inner, Outline.Circle(SearSpringX, 0, 0.21, 10), 2.86 - SearSpring, 3) + Shapes.Deck(inner, Outline.Circle(2.35, 0, 0.18, 10), 2.48 - TriggerSpring, 3);
        // The catch comes in from the well, and hangs on a pin that stays.
        body -= Shapes.Box(inner, 5, -3, -0.42, 6, 2.7, 0.42) + Shapes.Turned(inner, 10, (4.83, 0.16), (5.2, 0.16)).Move(0, 2.25);
        body += Pin(catchPin, 0.12, HousingSide + 0.11);
        body -= Pin(housingPin, 0.18, 2) + Pin(TriggerPin, 0.14, 2) + Pin(searPin, 0.14, 2) + Pin(safetyShaft, 0.31, 2) + Pin(new(-5.75f, -2.7f, 0), 0.17, 2);
        foreach (int side in (int[])[1, -1])
        {
            body = Welded(body, side, 5.15, 2, 3.35);
            for (int i = 0; i < 3; i++) body = body.Drawn(Shapes.Box(Finish.Groove, 6.4 + i * 1.1, 0.75, side, 6.55 + i * 1.1, 3, side * 3), steel, Finish.Groove);
        }
        return body.Drawn(new Engraving("F", -1.5, 2.15, 0.38, isLeft: true), steel, Finish.White).Drawn(new Engraving("S", -4.62, 2.15, 0.38, isLeft: true), steel, Finish.White);
    }

    /// <summary>An upright seam on one side, scale by scale.</summary>
    private static Solid Welded(Solid body, int side, double x, double from, double to)
    {
        double low = Math.Min(side, side * 3), high = Math.Max(side, side * 3);
        for (double y = from; y < to; y += 0.13)
            body = body.Drawn(Shapes.Plate(Finish.SatinSteel, Outline.Circle(x, y, 0.13, 14), low, high) - Shapes.Plate(Finish.SatinSteel, Outline.Circle(x, y + 0.05, 0.13, 14), low, high), Finish.DarkSteel, Finish.SatinSteel);
        return body;
    }

    /// <summary>Through a part from side to side.</summary>
    private static Solid Pin(Vector3 place, double radius, double side) => Shapes.Plate(Finish.PolishedSteel, Outline.Circle(place.X, place.Y, radius, 12), -side, side);
}
