using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>What runs back and forth: piston and carrier of one piece, the bolt on its post, and the spring behind them.</summary>
public sealed partial class MachineGun
{
    /// <summary>Axis of the buffer, its end deep in the stock, and its head, which the carrier's back meets just behind the sear.</summary>
    private const float BufferY = 5.35f, BufferEnd = -20.6f, BufferFace = CarrierBack - Held;

    private const float CarrierBack = -1.2f;

    /// <summary>The post that swings the feed lever, with the carrier in front.</summary>
    private const float RollerX = 2.7f;

    /// <summary>Where the extractor lies in the bolt, on its right side, and its pin.</summary>
    private const float ClawSide = 0.79f, ClawPin = 13;

    /// <summary>In the bolt's face, across from the extractor.</summary>
    private static readonly Vector3 ejectorBed = new(0, 0.24f, -0.4f);

    private void AddCarrier()
    {
        const Finish steel = Finish.SatinSteel, bright = Finish.PolishedSteel, inner = Finish.Inside;

        // The coil comes out on its rod, which has a joint, so that it can be drawn out past the stock's plate.
        Vector3 seat = new(-14, SpringY, 0);
        Part spring = receiver.Add("recoil_spring", seat, (Shapes.Turned(steel, 14, (-14.27, 0.5), (-14.02, 0.5)) - Shapes.Turned(inner, 10, (-15, 0.2), (-13, 0.2))).Move(0, SpringY), FineBevel);
        spring.AddSpring("recoil_coil", seat, seat + new Vector3(RecoilSpring, 0, 0), 0.33f, 0.045f, 17, plain: true);
        Solid rod = Shapes.Turned(bright, 10, (-14.28, 0.18), (-11.2, 0.18)) + Shapes.Turned(bright, 10, (-10.6, 0.18), (-7.4, 0.18), (-7.3, 0.1))
            + Shapes.Box(bright, -11.3, -0.16, -0.06, -10.5, 0.16, 0.06) + Pin(new(-10.9f, 0, 0), 0.1, 0.16);
        spring.Add("spring_rod", new(-11, SpringY, 0), rod.Move(0, SpringY), FineBevel);

        Part carrier = receiver.Add("piston", new(10, Piston, 0), () => Mesh.From(FineBevel, CarrierBody(), Rod()));
        Part bolt = carrier.Add("bolt", new(10, Bore, 0), Bolt().Move(0, Bore), FineBevel);
        // Its two collars stand before and behind the carrier's post.
        bolt.Add("firing_pin", new(10, Bore, 0), Shapes.Turned(bright, 10,
            (6.6, 0.24), (6.98, 0.24), (7, 0.1), (8.49, 0.1), (8.5, 0.25), (8.9, 0.25), (9, 0.1), (14, 0.1), (14.24, 0.05)).Move(0, Bore), FineBevel);
        AddClaw(bolt);

        // It draws the carrier back by a lug and returns alone. Its inner end lies between carrier and wall.
        Solid grip = Shapes.Turned(Finish.Knurled, 16, (2, 0.45), (2.1, 0.6), (3, 0.66), (3.2, 0.5)).Drawn(Shapes.Turned(steel, 12, (3.1, 0.4), (4, 0.4)), Finish.Knurled, steel);
        receiver.Add("charging_handle", new(10, 3.7f, 1.6f), Shapes.Box(steel, 9.7, 3.45, 0.95, 11, 3.95, 1.24) + Shapes.Box(steel, 9.72, 3.54, 1.1, 10.28, 3.86, 2.1)
            + grip.Turn(Vector3.UnitY, -90).Move(10, 3.7), FineBevel);
    }

    /// <summary>
    /// Hollow behind for its spring, with a notch below for the sear and a lug on the right for the handle. One post reaches
    /// into the bolt; behind it stands a high one with a roller, and the back that meets the buffer.
    /// </summary>
    private static Solid CarrierBody()
    {
        const Finish steel = Finish.SatinSteel, inner = Finish.Inside;
        Solid body = Shapes.Plate(steel, Outline.Rounded(
                (CarrierBack, 3.06, 0), (CarrierBack + 0.1, 3, 0), (2.25, 3, 0), (2.25, 3.36, 0), (3.5, 3.36, 0), (3.8, 3, 0), (14.5, 3, 0), (14.5, 4.33, 0), (CarrierBack, 4.33, 0)), -0.9, 0.9)
            + Shapes.Plate(steel, Outline.Rounded((7.1, 4.2, 0), (8.45, 4.2, 0), (8.45, 5.77, 0), (7.55, 5.77, 0)), -0.3, 0.3)
            + Shapes.Plate(steel, Outline.Rounded((CarrierBack, 4.2, 0), (4.2, 4.2, 0), (3.2, 4.75, 0.4), (0.4, 4.9, 0.5), (-0.4, 6.2, 0.3), (CarrierBack, 6.2, 0)), -0.55, 0.55)
            + Shapes.Plate(steel, Outline.Rounded((2.1, 4.4, 0), (3.2, 4.4, 0), (2.9, 5.4, 0.5), (2.88, 7.52, 0), (2.52, 7.52, 0), (2.45, 5.4, 0.5)), -0.17, 0.17)
            + Shapes.Deck(Finish.PolishedSteel, Outline.Circle(RollerX, 0, 0.25, 14), 7.5, 7.84)
            + Shapes.Box(steel, 8.7, 3.5, 0.8, 9.67, 3.9, 1.2)
            - Shapes.Turned(inner, 16, (-2, 0.37), (4.75, 0.37)).Move(0, SpringY);
        // Cuts that carry dirt out of the way.
        for (int i = 0; i < 6; i++) body = body.Drawn(Shapes.Box(Finish.Groove, 9.9 + i * 0.7, 3.2, -2, 10.1 + i * 0.7, 4.15, 2), steel, Finish.Groove);
        return body;
    }

    /// <summary>With rings around its head, that keep the gas before it.</summary>
    private static Solid Rod() => Shapes.Turned(Finish.SatinSteel, 16, (14.4, 0.4), (14.8, 0.33), (42.6, 0.33), (42.7, 0.43), (45, 0.43), (45.1, 0.36))
        .Drawn(Enumerable.Range(0, 3).Select(i => Shapes.Box(Finish.Groove, 43.6 + i * 0.4, -1, -1, 43.75 + i * 0.4, 1, 1)).Aggregate((all, one) => all + one), Finish.SatinSteel, Finish.Groove)
        .Move(0, Piston);

    /// <summary>Drawn shut, about its axis. Its lugs then stand behind those of the barrel; the post has come to the end of a bent slot.</summary>
    private static Solid Bolt()
    {
        const Finish steel = Finish.SatinSteel, bright = Finish.PolishedSteel, inner = Finish.Inside;
        Solid bolt = Shapes.Turned(steel, 24, (5, 0.85), (5.1, 0.94), (14.3, 0.94), (14.38, 0.88))
            + (Shapes.Box(bright, 13.96, -0.28, 0.7, 14.36, 0.28, 1.24).OnBothSides + Shapes.Box(bright, 11.9, 0.6, -0.24, 13, 1.48, 0.24)).Turn(Vector3.UnitX, -Turn);
        // Rings from the lathe, and the number of its receiver.
        for (int i = 0; i < 3; i++) bolt = bolt.Drawn(Shapes.Box(Finish.Groove, 5.5 + i * 0.25, -2, -2, 5.56 + i * 0.25, 2, 2), steel, Finish.Groove);
        bolt = bolt.Drawn(new Engraving("0845", 9.6, 0, 0.27), steel, Finish.Groove);
        return bolt - (Shapes.Turned(inner, 12, (4, 0.13), (15, 0.13)) + Shapes.Turned(inner, 14, (4, 0.27), (9.1, 0.27)) + Shapes.Turned(inner, 18, (14.2, 0.64), (15, 0.64)))
            - (Slot(7, 8.75, 0) + Slot(6.5, 8.2, 15) + Slot(6, 7.6, 30) + Slot(5.4, 7, 45))
            // Beds of extractor and ejector, with pin and springs.
            - Shapes.Box(inner, 12.1, -0.2, 0.66, 15, 0.2, 2) - Shapes.Deck(inner, Outline.Circle(ClawPin, ClawSide, 0.07, 10), -1, 1)
            - Shapes.Turned(inner, 10, (0.28, 0.11), (1, 0.11)).Turn(Vector3.UnitY, -90).Move(12.5, 0) - Shapes.Turned(inner, 10, (12.35, 0.11), (15, 0.11)).Move(0, ejectorBed.Y, ejectorBed.Z);

        static Solid Slot(double from, double to, float angle) => Shapes.Box(inner, from, -1.5, -0.36, to, -0.08, 0.36).Turn(Vector3.UnitX, -angle);
    }

    /// <summary>The extractor draws the case by its rim; the ejector, a plunger with its coil, tips it out.</summary>
    private static void AddClaw(Part bolt)
    {
        const Finish bright = Finish.PolishedSteel;
        bolt.Add("extractor_pin", new(ClawPin, Bore, ClawSide), Upright(bright, 0.07, 0.5), FineBevel);
        bolt.Add("extractor", new(ClawPin, Bore, ClawSide), Shapes.Deck(Finish.DarkSteel, Outline.Corners(
                (12.2, 0.68), (14.2, 0.7), (14.34, 0.65), (14.38, 0.55), (14.47, 0.55), (14.5, 0.72), (14.3, 0.9), (13.5, 0.93), (13.3, 0.86), (12.2, 0.84)), -0.18, 0.18).Move(0, Bore)
            - Upright(Finish.Inside, 0.07, 1), FineBevel);
        bolt.AddSpring("extractor_spring", new(12.5f, Bore, 0.3f), new(12.5f, Bore, 0.68f), 0.1f, 0.018f, 4, plain: true);
        Vector3 place = ejectorBed + new Vector3(0, Bore, 0);
        bolt.Add("ejector", place with { X = 13.6f }, () =>
        {
            Mesh mesh = Mesh.From(Shapes.Turned(bright, 10, (13.1, 0.06), (13.2, 0.1), (14.12, 0.1), (14.18, 0.07)).Move(0, place.Y, place.Z), FineBevel);
            mesh.Add(Shapes.Wire(Finish.SpringSteel, [.. Shapes.Helix(12.4f, 13.2f, 0.08f, 0.018f, 4, 7).Select(p => p + place)], 0.018f, 3));
            return mesh;
        });

        static Solid Upright(Finish finish, double radius, double half) => Shapes.Deck(finish, Outline.Circle(ClawPin, ClawSide, radius, 10), Bore - half, Bore + half);
    }
}
