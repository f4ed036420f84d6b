using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>What runs in the receiver, and what stops it there.</summary>
public sealed partial class SubmachineGun
{
    /// <summary>The spring stands on the end cap, and reaches into the bolt's hollow back.</summary>
    private const float SpringFoot = -10.6f, RecoilSpring = 12.75f;

    /// <summary>Where the extractor lies in the bolt, on its right side, and its pin.</summary>
    private const float ClawSide = 1.14f, ClawPin = 8.5f;

    private void AddBolt()
    {
        const Finish bright = Finish.PolishedSteel;
        receiver.AddSpring("recoil_spring", new(SpringFoot, Bore, 0), new(SpringFoot + RecoilSpring, Bore, 0), 0.72f, 0.075f, 14);

        Part bolt = receiver.Add("bolt", new(5, Bore, 0), BoltBody().Move(0, Bore), FineBevel);
        Solid knob = Shapes.Turned(Finish.SatinSteel, 20, (0.6, 0.17), (2.05, 0.17), (2.1, 0.5), (2.3, 0.62), (2.8, 0.62), (3, 0.5));
        bolt.Add("bolt_handle", new(7.5f, 6.25f, -2), knob.Drawn(Shapes.Turned(Finish.Knurled, 20, (2.3, 1), (2.8, 1)), Finish.SatinSteel, Finish.Knurled)
            .Turn(Vector3.UnitY, 90).Move(7.5, 6.25), FineBevel);

        bolt.Add("extractor", new(ClawPin, Bore, ClawSide), Shapes.Deck(Finish.DarkSteel, Outline.Corners(
                (7.55, 0.96), (9.3, 0.96), (9.4, 0.54), (9.8, 0.54), (9.81, 0.45), (9.92, 0.45), (9.95, 0.62), (9.6, 0.72), (9.56, 1.2), (9.4, 1.33), (7.55, 1.33)), -0.19, 0.19).Move(0, Bore)
            - ClawPinBody(0.09), FineBevel);
        bolt.Add("extractor_pin", new(ClawPin, Bore, ClawSide), ClawPinBody(0.08), FineBevel);
        bolt.AddSpring("extractor_spring", new(7.8f, Bore, 0.45f), new(7.8f, Bore, 0.95f), 0.14f, 0.022f, 5, plain: true);

        // A blade on the floor beside the bolt. The case runs against it, and tips out.
        receiver.Add("ejector", new(4.8f, 4.2f, -0.35f), Shapes.Plate(bright, Outline.Rounded(
            (4.45, 3.48, 0), (5.2, 3.48, 0), (5.2, 3.9, 0), (5.26, 5.15, 0.04), (5.02, 5.15, 0.04), (4.62, 4.1, 0.1), (4.45, 3.9, 0)), -0.45, -0.25), FineBevel);
    }

    private static Solid ClawPinBody(double radius) => Shapes.Deck(Finish.PolishedSteel, Outline.Circle(ClawPin, ClawSide, radius, 10), Bore - 0.82, Bore + 0.82);

    /// <summary>Hollow at the back for its spring, with a notch below for the sear. The pin in its face doesn't move.</summary>
    private static Solid BoltBody()
    {
        const Finish steel = Finish.SatinSteel, inner = Finish.Inside;
        Solid body = Shapes.Turned(steel, 30, (1.4, 1.32), (1.5, 1.41), (Breech - 0.1, 1.41), (Breech, 1.32)) + Shapes.Turned(Finish.PolishedSteel, 10, (Breech - 0.2, 0.1), (Breech + 0.08, 0.06));
        body -= Shapes.Turned(inner, 20, (1, 0.78), (2.2, 0.78)) + Shapes.Plate(inner, Outline.Corners((2.95, -2), (4.6, -2), (4.3, -0.75), (2.95, -0.75)), -3, 3);
        body -= Shapes.Turned(inner, 12, (0, 0.2), (1.6, 0.2)).Turn(Vector3.UnitY, 90).Move(7.5, 0.95);
        // It passes the ejector, and has a bed for the extractor with its pin and coil.
        body -= Shapes.Box(inner, 4.3, -2, -0.52, 10, -0.08, -0.19) + Shapes.Box(inner, 7.5, -0.2, 0.94, 10, 0.2, 2) + Shapes.Box(inner, 9.25, -0.2, 0.45, 10, 0.2, 2)
            + Shapes.Turned(inner, 10, (0.42, 0.17), (1.2, 0.17)).Turn(Vector3.UnitY, -90).Move(7.8, 0) + ClawPinBody(0.09).Move(0, -Bore);
        // Grooves keep oil and take up dirt.
        foreach (double x in (double[])[2, 2.35, 5.1, 5.45]) body = body.Drawn(Shapes.Box(Finish.Groove, x, -2, -2, x + 0.1, 2, 2), steel, Finish.Groove);
        return body.Drawn(new Engraving("8174", 5.75, 0.45, 0.36), steel, Finish.Groove);
    }

    /// <summary>It keeps the spring straight, and its head of fibre stops the bolt.</summary>
    private static Solid GuideRod() => (Shapes.Turned(Finish.PolishedSteel, 14, (-11.3, 0.38), (-6.5, 0.38))
        + Shapes.Turned(Finish.RedPaper, 14, (-6.5, 0.5), (-5.9, 0.5), (-5.83, 0.42))).Move(0, Bore);
}
