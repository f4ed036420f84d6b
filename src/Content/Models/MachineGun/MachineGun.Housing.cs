using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>The trigger, and the sear that holds the whole carrier.</summary>
public sealed partial class MachineGun
{
    private const float HousingSide = 1.45f;

    /// <summary>Half the waist of the safety's bolt, and how far the bolt is pushed.</summary>
    private const float Waist = 0.25f, SafetyWay = 0.5f;

    /// <summary>Where the sear's spring stands, and its length.</summary>
    private const float SearSpringX = -6.5f, SearSpring = 1.04f;

    private static readonly Vector3 searPin = new(-3.6f, 2.35f, 0), safetyBolt = new(-5.2f, 1.93f, 0);

    private void AddHousing()
    {
        const Finish bright = Finish.PolishedSteel, satin = Finish.SatinSteel;
        receiver.Add("housing_pin", housingPin, Pin(housingPin, 0.17, HousingSide + 0.02)
            + Shapes.Plate(bright, Outline.Circle(housingPin.X, housingPin.Y, 0.27, 14), HousingSide + 0.01, HousingSide + 0.2), FineBevel);
        Part housing = receiver.Add("trigger_housing", new(0, 2, 0), HousingBody(), Bevel);
        housing.OwnSkin = housing.Name;
        LongGrip.Panel.AddTo(housing);

        // The trigger's heel lifts the sear's front end, and so its noses sink.
        housing.Add("trigger_pin", TriggerPin, Pin(TriggerPin, 0.13, HousingSide + 0.05), FineBevel);
        Solid heel = Shapes.Plate(satin, Outline.Rounded((0, 2.14, 0.08), (1, 2.14, 0), (1, 2.4, 0), (0, 2.4, 0.08)), -0.2, 0.2);
        housing.Add("trigger", TriggerPin, Trigger.Body + heel - Pin(TriggerPin, 0.14, 2), Bevel);
        housing.Add("sear_pin", searPin, Pin(searPin, 0.13, HousingSide + 0.05), FineBevel);
        Solid nose = Shapes.Plate(bright, Outline.Rounded((-9.45, 2.32, 0), (-9.45, 3.3, 0.04), (-9, 3.3, 0.04), (-8.75, 2.7, 0), (-8.6, 2.32, 0)), -0.6, 0.6)
            - Shapes.Box(bright, -10, 2.75, -0.2, -8, 4, 0.2);
        Solid beam = Shapes.Plate(satin, Outline.Rounded((0.4, 2.68, 0.08), (0.4, 2.45, 0.08), (-0.5, 2.45, 0.08), (-3.6, 2.1, 0.2), (-9.2, 2.3, 0.1), (-9.2, 2.66, 0), (-3.6, 2.6, 0.2)), -0.22, 0.22);
        housing.Add("sear", searPin, nose + beam - Pin(searPin, 0.14, 2), FineBevel);
        housing.AddSpring("sear_spring", new(SearSpringX, 2.18f - SearSpring, 0), new(SearSpringX, 2.18f, 0), 0.17f, 0.025f, 6, plain: true);

        // The sear can sink into the waist of this bolt; pushed to the right, its thick part is in the way.
        Solid safety = Shapes.Turned(satin, 12, (-1.8, 0.16), (-1.74, 0.2), (-Waist, 0.2), (-Waist, 0.08), (Waist, 0.08), (Waist, 0.2), (1.5, 0.2), (1.56, 0.16))
            .Drawn(Shapes.Box(Finish.White, -1.62, -1, -1, -1.5, 1, 1), satin, Finish.White);
        housing.Add("safety", safetyBolt, safety.Turn(Vector3.UnitY, -90).Move(safetyBolt.X, safetyBolt.Y), FineBevel);
    }

    private static Solid HousingBody()
    {
        const Finish steel = Finish.BlackSteel, inner = Finish.Inside;
        Solid body = Shapes.Plate(steel, Outline.Corners((-9.9, 2.92), (-9.9, 2.2), (-9.2, 1.5), (4.9, 1.5), (5.42, 2.05), (5.42, 2.92)), -HousingSide, HousingSide, radius: 0.09, steps: 1)
            + LongGrip.Core(steel)
            + (Shapes.Plate(steel, Outline.Rounded((-3.4, 2.2, 0), (-2.9, 0, 0), (-2.3, -1.04, 0.4), (3.3, -1.04, 1.2), (4.9, 0.9, 0.6), (5.2, 2.2, 0)), -0.55, 0.55, radius: 0.12, steps: 1)
                - Shapes.Plate(steel, Outline.Rounded((-0.7, 1.72, 0.2), (-1.75, -0.1, 0.6), (-0.9, -0.66, 0.4), (2.9, -0.66, 1), (4.4, 1, 0.6), (4.5, 1.72, 0.1)), -2, 2));
        // The hollow for the sear, the trigger's slot, and room for the receiver's lug.
        body -= Shapes.Box(inner, -9.7, 1.95, -0.68, 2.6, 4, 0.68) + Shapes.Box(inner, -0.4, 1, -0.34, 2.2, 3, 0.34) + Shapes.Box(inner, 3.6, 1.95, -0.5, 6, 4, 0.5)
            + Shapes.Deck(inner, Outline.Circle(SearSpringX, 0, 0.2, 10), 2.15 - SearSpring, 3);
        body -= Pin(TriggerPin, 0.14, 2) + Pin(searPin, 0.14, 2) + Pin(housingPin, 0.18, 2) + Pin(safetyBolt, 0.21, 2);
        return body.Drawn(new Engraving("S", -4.7, 1.7, 0.4), steel, Finish.White).Drawn(new Engraving("F", -4.7, 1.7, 0.4, isLeft: true), steel, Finish.White);
    }
}
