using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>
/// The bolt, drawn about its axis. What belongs to its head is drawn as it lies when the lugs can run back, level, and then
/// turned to where it rests.
/// </summary>
public sealed partial class BoltRifle
{
    /// <summary>How far the bolt turns, and how far its handle hangs down at rest.</summary>
    private const float Turn = 60, HandleDown = 30;

    /// <summary>Where the bolt ends behind, and the striker's spring inside: it leans on the shroud, and pushes in the hollow striker.</summary>
    private const float BoltRear = -1.15f, SpringRear = -3.42f, SpringFront = 10.1f;

    /// <summary>How far the ejector lies from the bolt's middle, to the left.</summary>
    private const float EjectorSide = 0.42f;

    private void AddBolt()
    {
        const Finish steel = Finish.SatinSteel, bright = Finish.PolishedSteel, inner = Finish.Inside;
        Part bolt = receiver.Add("bolt", new(6, Bore, 0), () => Mesh.From(FineBevel, BoltBody().Move(0, Bore), Handle().Move(0, Bore)));
        bolt.OwnSkin = bolt.Name;

        // A threaded neck goes into the bolt, open below for the striker's foot.
        Solid shroud = Shapes.Turned(Finish.DarkSteel, 24, (-3.95, 0.36), (-3.85, 0.52), (-3, 0.8), (BoltRear - 0.02, 0.84), (BoltRear, 0.61), (-0.32, 0.61))
            - Shapes.Turned(inner, 16, (SpringRear - 0.02, 0.46), (0, 0.46)) - Shapes.Box(inner, -1.8, -2, -0.26, 0, 0, 0.26);
        for (int i = 0; i < 4; i++) shroud = shroud.Drawn(Shapes.Turned(Finish.Groove, 10, (-1.05 + i * 0.18, 0.7), (-0.98 + i * 0.18, 0.7)), Finish.DarkSteel, Finish.Groove);
        for (int i = 0; i < 2; i++) shroud = shroud.Drawn(Shapes.Turned(Finish.Groove, 10, (-2.7 + i * 0.3, 2), (-2.6 + i * 0.3, 2)), Finish.DarkSteel, Finish.Groove);
        bolt.Add("bolt_shroud", new(-2, Bore, 0), shroud.Move(0, Bore), FineBevel);

        // Windows along the hollow striker show the spring at work.
        Solid striker = Shapes.Turned(bright, 16, (-2.35, 0.34), (10.5, 0.34), (10.8, 0.12), (13.9, 0.12), (14, 0.07), (14.28, 0.06), (14.32, 0.03))
            - Shapes.Turned(inner, 14, (-3, 0.26), (SpringFront + 0.02, 0.26));
        for (int i = 0; i < 3; i++) striker -= Shapes.Box(bright, -0.2 + i * 3.4, -0.15, -1, 2.5 + i * 3.4, 0.15, 1);
        striker -= CockingPin(inner, 1);
        Part needle = bolt.Add("striker", new(-1.4f, Bore, 0), striker.Move(0, Bore), FineBevel);
        bolt.AddSpring("striker_spring", new(SpringRear, Bore, 0), new(SpringFront, Bore, 0), 0.24f, 0.04f, 17, plain: true);

        // The sear holds it by its foot.
        Solid piece = (Shapes.Turned(steel, 18, (-2.35, 0.4), (-2.3, 0.43), (-0.8, 0.43), (-0.75, 0.4))
            + Shapes.Plate(steel, Outline.Corners((-1.5, 3.38 - Bore), (-1.12, 3.38 - Bore), (-1.05, 3.5 - Bore), (-1.05, -0.2), (-1.5, -0.2)), -0.22, 0.22)
            - Shapes.Turned(inner, 16, (-3, 0.345), (0, 0.345)) - CockingPin(inner, 1)).Move(0, Bore);
        needle.Add("cocking_piece", new(-1.5f, Bore, 0), piece, FineBevel);
        needle.Add("cocking_pin", new(-1.9f, Bore + 0.33f, 0), CockingPin(bright, 0.27).Move(0, Bore), FineBevel);

        AddBoltHead(bolt);

        // It lies in a groove of the striker, so that nothing slides off.
        static Solid CockingPin(Finish finish, double half) => Across(finish, new(-1.9f, 0.33f), 0.065, -half, half, 8);
    }

    /// <summary>From where the lugs lie level to where the bolt rests.</summary>
    private static Solid Locked(Solid head) => head.Turn(Vector3.UnitX, Turn);

    /// <summary>The same for a way.</summary>
    private static Vector3 Locked(double x, double y, double z) => Vector3.Transform(new Vector3((float)x, (float)y, (float)z), Matrix4x4.CreateRotationX(float.DegreesToRadians(Turn)));

    private void AddBoltHead(Part bolt)
    {
        const Finish bright = Finish.PolishedSteel;
        Vector3 middle = new(0, Bore, 0);
        // Its hook lies around the round's rim.
        bolt.Add("extractor", middle + Locked(14.2, 0, 0.85), Locked(Shapes.Deck(Finish.DarkSteel, Outline.Corners(
            (13.2, 0.7), (15, 0.7), (15.07, 0.64), (15.09, 0.53), (15.17, 0.53), (15.23, 0.64), (15.23, 0.84), (14.34, 0.86), (14.3, 1.08), (13.56, 1.08), (13.5, 0.86), (13.2, 0.86)), -0.19, 0.19)).Move(0, Bore), FineBevel);
        bolt.Add("ejector_pin", middle + Locked(EjectorStop, 0, -EjectorSide - 0.1), Locked(EjectorPin(bright, 0.72)).Move(0, Bore), FineBevel);
        bolt.Add("ejector", middle + Locked(14, 0, -EjectorSide), Locked(
            Shapes.Turned(bright, 10, (12.95, 0.1), (13.02, 0.11), (13.04, 0.05), (13.5, 0.05), (13.52, 0.11), (14.85, 0.11), (14.9, 0.08)).Move(0, 0, -EjectorSide)).Move(0, Bore), FineBevel);
        bolt.AddSpring("ejector_spring", middle + Locked(12.2, 0, -EjectorSide), middle + Locked(12.95, 0, -EjectorSide), 0.1f, 0.018f, 4, plain: true);
    }

    /// <summary>It keeps the ejector in: a waist leaves it so much way.</summary>
    private const float EjectorStop = 13.42f;

    private static Solid EjectorPin(Finish finish, double half) => Upright(finish, EjectorStop, 0.06, -half, half, -EjectorSide - 0.12, 8);

    private static Solid BoltBody()
    {
        const Finish steel = Finish.SatinSteel, bright = Finish.PolishedSteel, inner = Finish.Inside;
        Solid body = Shapes.Turned(steel, 28, (BoltRear, 0.82), (BoltRear + 0.06, 0.87), (15.18, 0.87), (15.25, 0.82));
        // Spiral flutes, so that it runs smoothly.
        body = body.Drawn(Flutes(), steel, Finish.Groove).Drawn(new Engraving(Number, 1.1, -0.1, 0.26, isLeft: true), steel, Finish.Groove);
        body += Locked(Shapes.Box(bright, 13.5, -0.34, 0.6, 14.35, 0.34, 1.12).OnBothSides);
        body -= Shapes.Turned(inner, 18, (-2, 0.45), (11.9, 0.45)) + Shapes.Turned(inner, 18, (-2, 0.63), (-0.3, 0.63)) + Shapes.Turned(inner, 10, (11, 0.15), (16, 0.15)) + Shapes.Turned(inner, 20, (Breech, 0.63), (16, 0.63));
        body -= Locked(Shapes.Box(inner, 13.15, -0.21, 0.67, 16, 0.21, 2) + Shapes.Box(inner, Breech + 0.05, -0.21, 0.45, 16, 0.21, 1) + Shapes.Turned(inner, 10, (12.15, 0.12), (16, 0.12)).Move(0, 0, -EjectorSide) + EjectorPin(inner, 1));
        return body - CockingCam();
    }

    /// <summary>
    /// The notch in the bolt's end that the striker's foot falls into. One flank is slanted: as the bolt turns, it pushes the
    /// foot back.
    /// </summary>
    private static Solid CockingCam()
    {
        const float deepest = -0.28f;
        var rings = new List<Vector3[]>();
        foreach (var (degrees, end) in ((float, float)[])[(-19, deepest), (19, deepest), (33, -0.5f), (47, -0.72f), (61, -0.94f), (76, BoltRear + 0.01f)])
        {
            Matrix4x4 turn = Matrix4x4.CreateRotationX(float.DegreesToRadians(degrees));
            rings.Add([.. new Vector3[] { new(-2, -0.4f, 0), new(end, -0.4f, 0), new(end, -1.3f, 0), new(-2, -1.3f, 0) }.Select(p => Vector3.Transform(p, turn))]);
        }
        return Shapes.Loft(Finish.Inside, rings);
    }

    /// <summary>Six bands that wind around the bolt's middle.</summary>
    private static Solid Flutes()
    {
        const int count = 6, steps = 30;
        const float from = 2.2f, to = 12.6f, half = 0.11f;
        return Enumerable.Range(0, count).Select(i => Shapes.Loft(Finish.Groove, [.. Enumerable.Range(0, steps + 1).Select(k =>
        {
            Matrix4x4 turn = Matrix4x4.CreateRotationX(MathF.Tau * ((float)i / count + 0.8f * k / steps));
            float x = float.Lerp(from, to, (float)k / steps);
            return (Vector3[])[.. new Vector3[] { new(x, 0.6f, half), new(x, 0.6f, -half), new(x, 1, -half), new(x, 1, half) }.Select(p => Vector3.Transform(p, turn))];
        })])).Aggregate((all, flute) => all + flute);
    }

    private static Solid Handle()
    {
        const Finish steel = Finish.SatinSteel;
        Solid knob = Shapes.Turned(steel, 20, (2.2, 0.42), (3.5, 0.3), (3.9, 0.48), (4.3, 0.84), (4.95, 0.95), (5.6, 0.74), (5.85, 0.35));
        for (int i = 0; i < 4; i++) knob = knob.Drawn(Shapes.Turned(Finish.Groove, 8, (4.42 + i * 0.26, 2), (4.5 + i * 0.26, 2)), steel, Finish.Groove);
        return (Shapes.Box(steel, 0.2, -0.36, 0.6, 1.3, 0.36, 2.3) + knob.Turn(Vector3.UnitY, -90).Move(0.75, 0)).Turn(Vector3.UnitX, HandleDown);
    }
}
