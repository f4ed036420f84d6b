using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>What lies between the finger and the firing pin. Who holds the hammer is a matter of the selector.</summary>
public sealed partial class AssaultRifle
{
    private static readonly Vector3 hammerPin = new(3.45f, 3.5f, 0), autoPin = new(4.55f, 2.45f, 0), selectorPin = new(-0.55f, 3.3f, 0);

    /// <summary>How far the hammer lies back when the trigger holds it, which is how it rests, and when one of the others does.</summary>
    private const float Cocked = 78, Caught = 90;

    /// <summary>The end of the firing pin that the hammer strikes.</summary>
    private const float PinTail = 4.36f;

    /// <summary>Radius of the selector's drum.</summary>
    private const double Drum = 0.4;

    private void AddLock(Part housing)
    {
        const Finish steel = Finish.SatinSteel, bright = Finish.PolishedSteel;
        housing.Add("hammer", hammerPin, Hammer().Turn(Vector3.UnitZ, Cocked).Move(hammerPin.X, hammerPin.Y), Bevel);
        housing.Add("hammer_pin", hammerPin, Pin(hammerPin, 0.14), FineBevel);
        AddHammerSpring(housing);
        // Counts the shots of a burst.
        Solid ratchet = Shapes.Plate(bright, [.. Outline.Circle(0, 0, 1, 18).Select((p, i) => p * (i % 3 == 0 ? 0.44f : i % 3 == 1 ? 0.36f : 0.3f))], 0.4, 0.52);
        housing.Add("burst_ratchet", hammerPin, ratchet.Move(hammerPin.X, hammerPin.Y) - Pin(hammerPin, 0.15), FineBevel);

        Part trigger = housing.Add("trigger", TriggerPin, TriggerBody(), Bevel);
        housing.Add("trigger_pin", TriggerPin, Pin(TriggerPin, 0.13), FineBevel);
        housing.AddSpring("trigger_spring", new(2.4f, 2.23f, 0), new(2.4f, 2.64f, 0), 0.15f, 0.022f, 5, plain: true);
        trigger.Add("disconnector", TriggerPin, Shapes.Plate(bright, Outline.Corners(
                (1.42, 2.42), (1.4, 2.8), (0.9, 2.95), (0.55, 3.2), (0.517, 3.51), (0.81, 3.57), (0.76, 3.81), (0.45, 3.9), (0.2, 3.7), (0.12, 3.1),
                (0, 2.92), (-0.7, 2.86), (-0.7, 2.72), (0.5, 2.68), (0.95, 2.3), (1.25, 2.26)), -0.14, 0.04)
            - Pin(TriggerPin, 0.14), FineBevel);
        trigger.AddSpring("disconnector_spring", new(-0.1f, 2.37f, -0.05f), new(-0.1f, 2.7f, -0.05f), 0.09f, 0.018f, 4, plain: true);

        // Before the hammer: its step holds the hammer, its top is pushed by the carrier.
        housing.Add("auto_sear", autoPin, Shapes.Plate(bright, Outline.Corners(
                (4.34, 2.3), (4.76, 2.3), (4.8, 2.6), (4.74, 3.4), (4.74, 3.9), (4.56, 3.9), (4.56, 3.5), (4.44, 3.38), (4.3, 3.38), (4.3, 3.16), (4.42, 3.05)), -0.22, 0.86)
            + Shapes.Plate(bright, Outline.Rounded((4.5, 3.5, 0), (4.74, 3.5, 0), (4.74, 4.72, 0.08), (4.5, 4.72, 0.08)), 0.62, 0.86)
            - Pin(autoPin, 0.11), FineBevel);
        housing.Add("auto_sear_pin", autoPin, Pin(autoPin, 0.1), FineBevel);

        // Two halves of one drum, each with its lever. A cut in the left one lets the disconnector work, one in the right the trigger.
        housing.Add("selector", selectorPin, Half(0.03) + SelectorLever(215, 1.35) - Cut(-0.3, 0.06), FineBevel);
        housing.Add("safety", selectorPin, Half(-0.05).Mirrored + SelectorLever(160, 1.2).Mirrored - Cut(0, 0.36), FineBevel);

        Solid Half(double inside) => Shapes.Plate(steel, Outline.Circle(selectorPin.X, selectorPin.Y, Drum, 14), -HousingSide - 0.05, inside);
        Solid Cut(double from, double to) => Shapes.Plate(bright, [.. new[] { (0.05, -102.0), (0.7, -140), (0.8, -102), (0.7, -65) }.Select(p => OnDrum(p.Item2, p.Item1))], from, to);
    }

    /// <summary>A place around the selector's pin.</summary>
    private static Vector2 OnDrum(double degrees, double radius)
    {
        (double sine, double cosine) = Math.SinCos(double.DegreesToRadians(degrees));
        return new((float)(selectorPin.X + radius * cosine), (float)(selectorPin.Y + radius * sine));
    }

    /// <summary>On the left side, pointing somewhere, with a ribbed end for the thumb.</summary>
    private static Solid SelectorLever(float degrees, double length)
    {
        Solid lever = Shapes.Plate(Finish.SatinSteel, Outline.Circle(0, 0, 0.5, 16), -HousingSide - 0.2, -HousingSide - 0.02)
            + Shapes.Plate(Finish.SatinSteel, Outline.Rounded((0, -0.24, 0), (length, -0.16, 0.13), (length, 0.16, 0.13), (0, 0.24, 0)), -HousingSide - 0.16, -HousingSide - 0.04)
            + Shapes.Plate(Finish.SatinSteel, Outline.Rounded((length - 0.55, -0.14, 0.04), (length - 0.03, -0.13, 0.1), (length - 0.03, 0.13, 0.1), (length - 0.55, 0.14, 0.04)), -HousingSide - 0.4, -HousingSide - 0.1);
        for (int i = 0; i < 3; i++) lever = lever.Drawn(Shapes.Box(Finish.Groove, length - 0.46 + i * 0.15, -1, -3, length - 0.39 + i * 0.15, 1, -HousingSide - 0.34), Finish.SatinSteel, Finish.Groove);
        return lever.Turn(Vector3.UnitZ, degrees).Move(selectorPin.X, selectorPin.Y);
    }

    /// <summary>Through the housing from side to side.</summary>
    private static Solid Pin(Vector3 place, double radius, double side = HousingSide + 0.04) =>
        Shapes.Plate(Finish.PolishedSteel, Outline.Circle(place.X, place.Y, radius, 12), -side, side);

    /// <summary>
    /// Drawn upright over its pin. Behind its foot the trigger's nose stands; the lip at its top is for the disconnector, the
    /// spur at its lower end for the auto sear.
    /// </summary>
    private static Solid Hammer() => Shapes.Plate(Finish.SatinSteel, Outline.Rounded(
            (-0.1, -0.8, 0), (0.15, -0.8, 0.05), (0.25, -0.45, 0), (0.5, 0, 0.25), (0.42, 0.6, 0), (0.42, 1.3, 0.1), (0.9, 1.5, 0.1), (0.9, 2.35, 0.1),
            (0.1, 2.35, 0), (0.1, 2.65, 0.04), (-0.1, 2.65, 0.04), (-0.1, 2.35, 0), (-0.45, 2.2, 0.1), (-0.42, 0.9, 0), (-0.52, 0.5, 0), (-0.93, 0.42, 0.03), (-0.83, -0.02, 0),
            (-0.45, -0.25, 0.1), (-0.25, -0.45, 0)), -0.36, 0.36)
        - Shapes.Plate(Finish.SatinSteel, Outline.Circle(-0.02, 1.5, 0.2, 10), -1, 1)
        - Pin(Vector3.Zero, 0.15);

    /// <summary>The trigger with a nose before its pin, that the hammer leans on, and a tail behind it, for safety and disconnector.</summary>
    private static Solid TriggerBody() => Trigger.Body
        + Shapes.Plate(Finish.SatinSteel, Outline.Corners((0.9, 2.4), (2, 2.56), (2.83, 2.72), (2.83, 2.98), (1.6, 2.95), (0.9, 2.9)), -0.26, 0.26)
        + Shapes.Plate(Finish.SatinSteel, Outline.Corners((1, 2.26), (1, 2.36), (-0.4, 2.36), (-0.4, 2.26)), -0.28, 0.28)
        + Shapes.Plate(Finish.SatinSteel, Outline.Corners((1, 2.26), (1, 2.85), (-0.68, 2.84), (-0.68, 2.66), (-0.3, 2.26)), 0.1, 0.28)
        // Open above for the disconnector.
        - Shapes.Plate(Finish.Inside, Outline.Corners((-2, 2.37), (0.6, 2.37), (0.9, 2.1), (1.5, 2.1), (1.6, 4), (-2, 4)), -0.17, 0.07)
        - Pin(TriggerPin, 0.14);

    /// <summary>A coil on each side of the hammer: a loop between them lies on its back, two legs stand on the trigger's pin.</summary>
    private void AddHammerSpring(Part housing)
    {
        const float wire = 0.045f, radius = 0.3f, outer = 0.84f, inside = 0.58f;
        const int turns = 3, steps = 8;
        var loop = new List<Vector3>();
        foreach (int side in (int[])[-1, 1])
        {
            // From the leg's end of the coil to the loop; on the right the other way round.
            IEnumerable<Vector3> coil = Enumerable.Range(0, turns * steps + 1).Select(i => (Angle: -MathF.PI / 2 - MathF.Tau * i / steps, Out: float.Lerp(outer, inside, (float)i / (turns * steps))))
                .Select(p => new Vector3(radius * MathF.Cos(p.Angle), radius * MathF.Sin(p.Angle), side * p.Out)).Append(Back(side * 0.5f));
            loop.AddRange(side < 0 ? coil : coil.Reverse());
        }
        Part spring = housing.Add("hammer_spring", hammerPin, () => Shapes.Wire(Finish.SpringSteel, [.. loop.Select(p => hammerPin + p)], wire, 3));
        spring.Add("hammer_spring_legs", hammerPin, () =>
        {
            var legs = new Mesh();
            foreach (int side in (int[])[-1, 1])
                legs.Add(Shapes.Wire(Finish.SpringSteel, [hammerPin + new Vector3(0, -radius, side * outer), new(1.1f, TriggerPin.Y + 0.13f + wire, side * outer)], wire));
            return legs;
        });

        // Behind the hammer's shank, as it rests.
        static Vector3 Back(float z) => Vector3.Transform(new Vector3(-0.43f - wire, 1.5f, z), Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(Cocked)));
    }
}
