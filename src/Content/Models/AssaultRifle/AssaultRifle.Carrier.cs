using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>What runs back and forth in the receiver.</summary>
public sealed partial class AssaultRifle
{
    /// <summary>Length of the recoil spring in the carrier's hollow back.</summary>
    private const float RecoilSpring = 19.4f;

    /// <summary>The wall of the carrier's slot that presses the hammer down, and the shoulder that trips the auto sear.</summary>
    private const float HammerWall = 4.5f, SearShoulder = 4.45f;

    /// <summary>Where the extractor lies in the bolt, on its right side.</summary>
    private const float ClawSide = 0.64f;

    private void AddCarrier()
    {
        const Finish steel = Finish.SatinSteel, bright = Finish.PolishedSteel, inner = Finish.Inside;

        // The plate that closes the receiver holds rod and spring. Grooves help to draw it out.
        Solid plate = Shapes.Plate(Finish.DarkSteel, Outline.Rounded((-12.02, 4.22, 0.1), (-13, 4.22, 0.15), (-13, 7.5, 0.5), (-12.02, 7.95, 0.1)), -Side, Side, radius: 0.08)
            + Shapes.Box(Finish.DarkSteel, -12.1, 4.6, -Hollow + 0.05, -11.4, 7.5, Hollow - 0.05);
        for (int i = 0; i < 5; i++) plate = plate.Drawn(Shapes.Box(Finish.Groove, -12.85, 4.9 + i * 0.4, -3, -12.2, 5.05 + i * 0.4, 3), Finish.DarkSteel, Finish.Groove);
        receiver.Add("end_plate", new(-12.5f, 6, 0), () => Mesh.From(Bevel, plate, Shapes.Turned(bright, 12, (-12, 0.17), (-1.3, 0.17), (-1.2, 0.1)).Move(0, SpringY)))
            .AddSpring("recoil_coil", new(-11.7f, SpringY, 0), new(-11.7f + RecoilSpring, SpringY, 0), 0.38f, 0.05f, 18, plain: true);

        Part carrier = receiver.Add("bolt_carrier", new(6, 6, 0), CarrierBody(), Bevel);
        carrier.Add("charging_handle", new(11.5f, 6.65f, -2), Shapes.Box(steel, 11.1, 6.38, -2.1, 11.9, 6.92, -1.15)
            + Shapes.Turned(Finish.Knurled, 14, (-0.2, 0.4), (0, 0.7), (0.9, 0.72), (1.1, 0.55)).Turn(Vector3.UnitY, 90).Move(11.5, 6.65, -2)
            - Shapes.Turned(bright, 12, (1, 0.36), (2, 0.36)).Turn(Vector3.UnitY, 90).Move(11.5, 6.65, -2), FineBevel);
        carrier.Add("firing_pin", new(8, Bore, 0), Shapes.Turned(bright, 10,
            (PinTail, 0.1), (4.4, 0.14), (4.7, 0.14), (4.74, 0.11), (12.2, 0.11), (12.3, 0.07), (12.82, 0.05)).Move(0, Bore), FineBevel);

        // Its square head runs in the carrier's slot; the firing pin goes through it, and keeps it in.
        carrier.Add("cam_pin", new(CamPin, Bore, 0), (Shapes.Plate(steel, Outline.Circle(CamPin, 0, 0.2, 14), -1, 0.55) + Shapes.Box(steel, CamPin - 0.2, -0.2, -1.2, CamPin + 0.2, 0.2, -0.8)
            - Shapes.Turned(inner, 10, (CamPin - 1, 0.13), (CamPin + 1, 0.13))).Move(0, Bore), FineBevel);

        Part bolt = carrier.Add("bolt", new(10, Bore, 0), Bolt().Move(0, Bore), FineBevel);
        bolt.Add("extractor", new(11.6f, Bore, ClawSide), Shapes.Deck(Finish.DarkSteel, Outline.Corners(
                (10.65, 0.54), (12.9, 0.54), (13.16, 0.5), (13.18, 0.43), (13.27, 0.43), (13.3, 0.6), (13.1, 0.78), (12.3, 0.8), (12.1, 0.72), (10.65, 0.7)), -0.16, 0.16).Move(0, Bore)
            - Upright(inner, 0.07, 1), FineBevel);
        bolt.Add("extractor_pin", new(11.6f, Bore, ClawSide), Upright(bright, 0.07, 0.35), FineBevel);
        bolt.AddSpring("extractor_spring", new(10.9f, Bore, 0.2f), new(10.9f, Bore, 0.54f), 0.1f, 0.018f, 4, plain: true);

        // A plunger in the bolt's face with its coil behind it.
        Vector3 place = new(0, Bore - 0.22f, -0.42f);
        bolt.Add("ejector", place with { X = 12.4f }, () =>
        {
            Mesh mesh = Mesh.From(Shapes.Turned(bright, 10, (11.9, 0.06), (12, 0.1), (12.9, 0.1), (12.94, 0.07)).Move(0, place.Y, place.Z), FineBevel);
            mesh.Add(Shapes.Wire(Finish.SpringSteel, [.. Shapes.Helix(11.2f, 12, 0.08f, 0.018f, 5, 7).Select(p => p + place)], 0.018f, 3));
            return mesh;
        });

        Solid Upright(Finish finish, double radius, double half) => Shapes.Deck(finish, Outline.Circle(11.6, ClawSide, radius, 10), Bore - half, Bore + half);
    }

    private static Solid CarrierBody()
    {
        const Finish steel = Finish.SatinSteel, inner = Finish.Inside;
        Solid body = Shapes.Bar(steel, Outline.Rounded((-1.15, 4.42, 0.12), (1.15, 4.42, 0.12), (1.15, 7.55, 0.35), (-1.15, 7.55, 0.35)), 0.5, 13)
            - Shapes.Box(inner, 12, 3, -2, 14, 6.62, 2)
            // For the hammer, and a groove for the auto sear beside it.
            - Shapes.Box(inner, 0, 3, -0.55, HammerWall, 6.28, 0.55)
            - Shapes.Box(inner, SearShoulder, 3, 0.58, 14, 4.8, 0.92)
            - Shapes.Turned(inner, 20, (-1, 0.44), (7.9, 0.44)).Move(0, SpringY)
            - (Shapes.Turned(inner, 14, (4, 0.15), (9, 0.15)) + Shapes.Turned(inner, 24, (7.7, 0.79), (13, 0.79))).Move(0, Bore)
            // The slanted slot that turns the bolt.
            - Shapes.Plate(inner, Outline.Rounded((9.58, 5.15, 0.1), (10.02, 5.15, 0.1), (11.12, 5.82, 0.1), (11.12, 6.25, 0.1), (10.68, 6.25, 0.1), (9.58, 5.62, 0.1)), -2, -0.6);
        // Open on the right, so the bolt shows in the port.
        body -= Shapes.Plate(inner, Outline.Box(9.4, 4.75, 14, 6.1, radius: 0.25), 0.5, 2);
        // Flat runners along both sides, and grooves that carry dirt out of the way.
        body -= Shapes.Plate(steel, Outline.Corners((-1, 4.9), (7.2, 4.9), (7.4, 5.1), (7.4, 6.7), (7.2, 6.9), (-1, 6.9)), 1.07, 2).OnBothSides;
        for (int i = 0; i < 4; i++) body = body.Drawn(Shapes.Box(Finish.Groove, 0.9 + i * 0.45, 5.1, -2, 1.12 + i * 0.45, 6.7, 2), steel, Finish.Groove);
        return body;
    }

    /// <summary>Drawn about its axis. Six lugs around its head stand behind others in the barrel.</summary>
    private static Solid Bolt()
    {
        const Finish bright = Finish.PolishedSteel, inner = Finish.Inside;
        Solid bolt = Shapes.Turned(bright, 18, (8.1, 0.66), (8.2, 0.74), (12.1, 0.74)) + Shapes.Turned(bright, 18, (12.1, 1), (12.95, 1))
            - Shapes.Turned(inner, 14, (8, 0.14), (13, 0.14));
        for (int i = 0; i < 6; i++) bolt -= Shapes.Box(bright, 12, 0.76, -0.2, 13, 2, 0.2).Turn(Vector3.UnitX, 30 + i * 60);
        return bolt
            - Shapes.Plate(inner, Outline.Circle(CamPin, 0, 0.21, 14), -2, 0.6)
            // Beds of extractor and ejector, with pin and springs.
            - Shapes.Box(inner, 10.6, -0.18, 0.53, 14, 0.18, 2) - Shapes.Deck(inner, Outline.Circle(11.6, ClawSide, 0.07, 10), -1, 1)
            - Shapes.Turned(inner, 10, (0.18, 0.11), (1, 0.11)).Turn(Vector3.UnitY, -90).Move(10.9, 0)
            - Shapes.Turned(inner, 10, (11.1, 0.11), (14, 0.11)).Move(0, -0.22, -0.42);
    }
}
