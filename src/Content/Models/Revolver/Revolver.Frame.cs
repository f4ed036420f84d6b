using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

public sealed partial class Revolver
{
    private const float ShortBarrel = 14.1f, LongBarrel = 19.1f;

    /// <summary>On all that was cut from one piece.</summary>
    private const string Number = "00038";

    /// <summary>Where the cylinder's rear lies on the frame, and the frame's front end.</summary>
    private const float Shield = -0.66f, Front = 5.42f;

    /// <summary>One piece of steel at first: frame, side plate and the crane's arm are cut from it, so that they close without a step.</summary>
    private static Solid Forging()
    {
        const Finish steel = Finish.BluedSteel, inner = Finish.Inside;

        // Along the top, down behind it, over the hump, through the grip, around the guard's back, and up the front.
        Solid body = Shapes.Plate(steel,
        [
            .. Outline.Corners((Front, 7.88), (-1.5, 7.88)),
            .. Outline.Curve(2, (-1.75, 7.8), (-1.95, 7.6), (-2, 7.3)),
            .. Outline.Curve(3, (-2, 6.05), (-2.2, 5.68), (-2.75, 5.5), (-3.6, 5.3), (-4.5, 4.85), (-5.25, 4.1), (-5.85, 3.1), (-6.28, 2), (-6.64, 0.95)),
            .. Outline.Corners((-3.3, 0.35)),
            .. Outline.Curve(3, (-2.6, 0.22), (-2, 0.5), (-1.65, 1.05), (-1.2, 1.42), (-0.6, 1.5)),
            .. Outline.Corners((4.5, 1.5)),
            .. Outline.Curve(3, (4.68, 1.6), (4.96, 2.2), (5.22, 3), (5.37, 3.8), (Front, 4.6)),
        ], -Side, Side, radius: 0.12);

        // The strap over the cylinder gets narrower to the top.
        body -= Shapes.Bar(steel, Outline.Corners((0.42, 8), (0.8, 7.45), (0.8, 8)), -3, 6).OnBothSides;

        // Shields behind the cylinder keep the rounds in; a collar holds the barrel.
        body += Shapes.Turned(steel, 36, (-1.02, 1), (-1, 1.3), (-0.92, 1.66), (Shield, 1.76)).Move(0, Axis) - Shapes.Box(steel, -3, Axis + 1.2, -2, 0, 9, 2) - Shapes.Box(steel, -3, 2, -2, 0, 3.85, 2);
        body += Shapes.Turned(steel, 28, (3.72, 0.94), (3.8, 1), (Front - 0.06, 1), (Front, 0.94)).Move(0, Bore);

        // The window for the cylinder, and what the barrel is screwed into.
        return body - Shapes.Box(inner, Shield, 3.3, -3, 3.72, 7.2, 3) - Shapes.Turned(inner, 20, (3.6, 0.76), (6, 0.76)).Move(0, Bore);
    }

    private static Solid FrameBody()
    {
        const Finish inner = Finish.Inside;
        Solid frame = Forging() + TriggerGuard() + GripLoop();

        frame -= CraneRoom(inner, 0) + PlateRoom(inner, 0) + LockRoom() + Shapes.Turned(inner, 14, (2.64, 0.16), (3.8, 0.16)).Move(0, hinge.Y, hinge.Z);

        // What trigger, hammer and cylinder stop turn about, riveted in from the left.
        frame += Pin(Finish.SatinSteel, triggerPin, 0.14, -Side - 0.02, 0.44) + Pin(Finish.SatinSteel, hammerPin, 0.16, -Side - 0.02, 0.44) + Pin(Finish.SatinSteel, stopPin, 0.09, -Side - 0.02, 0.3, 10);

        // Fine grooves along the top take the shine off the line between the sights.
        for (int i = 0; i < 5; i++) frame -= Shapes.Box(Finish.Groove, 1.75, 7.84, -0.34 + i * 0.15, 6, 9, -0.26 + i * 0.15);

        // The bed of the rear sight with the hole for its screw.
        frame -= Shapes.Box(inner, -1.62, 7.8, -0.3, 1.5, 9, 0.3) + Shapes.Deck(inner, Outline.Circle(1.05, 0, 0.1, 10), 7.4, 9);

        // Hammer and trigger have rubbed the wall bright beside their pins.
        frame = frame.Drawn(Pin(inner, hammerPin, 0.36, -0.5, -0.4, 20) + Pin(inner, triggerPin, 0.32, -0.5, -0.4, 20), inner, Finish.SatinSteel);

        // One sees the number when the cylinder is out, and when the grips are off.
        return frame.Drawn(new Engraving(Number, 5.2, 4.3, 0.28, isLeft: true).Move(0, 0, 0.2), inner, Finish.SatinSteel)
            .Drawn(new Engraving(Number, -5.35, -4.1, 0.28, isLeft: true), Finish.BluedSteel, Finish.SatinSteel);
    }

    /// <summary>A bow that grows out of the frame before the trigger, and ends in the grip.</summary>
    private static Solid TriggerGuard() => Shapes.Plate(Finish.BluedSteel,
        [
            .. Outline.Corners((4.4, 2.2), (-3.2, 1.6)),
            .. Outline.Curve(3, (-3.3, 0.3), (-2.5, -0.22), (-1.35, -0.78), (0.2, -1.04), (1.9, -1), (3.2, -0.6), (4.15, 0.2), (4.7, 1.2), (4.95, 2)),
        ], -0.42, 0.42, radius: 0.12)
        - Shapes.Plate(Finish.BluedSteel,
        [
            .. Outline.Corners((4, 1.9), (-0.6, 1.9)),
            .. Outline.Curve(3, (-0.75, 1.5), (-1.25, 1.32), (-1.52, 0.75), (-1.35, 0.1), (-0.75, -0.4), (0.3, -0.66), (1.8, -0.62), (2.9, -0.28), (3.65, 0.4), (4, 1.3)),
        ], -2, 2);

    /// <summary>What the grips lie on: two straps around the mainspring.</summary>
    private static Solid GripLoop() => GripCore(Finish.BluedSteel, 0)
        - Shapes.Plate(Finish.Inside, Outline.Rounded((-3.6, 1.2, 0), (-4.1, -0.4, 0.3), (-4.68, -2.28, 0.15), (-6.95, -2.62, 0.15), (-6.3, -0.4, 1), (-5.85, 1.2, 0)), -2, 2)
        - Pin(Finish.Inside, new(gripScrew, 0), 0.12, -2, 2);

    private static Solid GripCore(Finish finish, float margin) => Shapes.Plate(finish, Outline.Rounded(-margin,
        (-3.15, 1.8, 0), (-3.65, -0.5, 0.4), (-4.95, -4.75, 0.25), (-7.75, -4, 0.25), (-7.05, -1.8, 1.5), (-6.3, 0.6, 0.4), (-6.1, 1.8, 0)), -0.45 - margin, 0.45 + margin);

    /// <summary>The right wall over the lockwork. It goes up to the window, and behind that over the hammer's side.</summary>
    private static Solid PlateRoom(Finish finish, float margin) => Shapes.Plate(finish, Outline.Inset(
    [
        .. Outline.Corners((3.66, -1), (3.66, 3.5), (Shield + 0.2f, 3.5), (Shield + 0.2f, 5.44), (-1.8, 5.44), (-1.9, 5.55), (-1.9, 6.4), (-4.3, 6.4), (-4.6, 4.9)),
        .. Outline.Curve(2, (-5.1, 4), (-5.35, 3), (-5.35, 1.9), (-5.1, 0.9)),
        .. Outline.Corners((-4.8, -1)),
    ], margin), Right + margin * 0.5f, 3);

    private void AddPlate()
    {
        const Finish steel = Finish.BluedSteel;
        Solid plate = (Forging() & PlateRoom(steel, 0.012f))
            // It is thicker beside the hammer, and closes the bed of the latch's bolt.
            + (Forging() & Shapes.Plate(steel, Outline.Corners((-2.45, 4.5), (-2.45, 7), (-4.1, 7), (-4.5, 4.5)), 0.32, Right + 0.1f))
            + Shapes.Box(steel, -1.85, 5.12, 0.22, Shield - 0.02f, 5.4, Right + 0.1f);
        foreach (var (place, radius) in ((Vector3, double)[])[(craneScrew, 0.21), (frontScrew, 0.21), (rearScrew, 0.24)])
            plate -= Pin(Finish.Inside, place, 0.12, 0, 3) + Pin(Finish.Inside, place, radius, Side - 0.1, 3, 16);
        frame.Add("side_plate", new(-1.5f, 3.2f, Side), plate.Drawn(Emblem() + new Engraving(Number, 2.2, 2.1, 0.34, isLeft: true).Move(0, 0, Right + 0.1), steel, Finish.SatinSteel), FineBevel);
        frame.Add("crane_screw", craneScrew with { Z = Side }, Screw(craneScrew, 0.2, -0.14, 0.03), FineBevel);
        frame.Add("plate_screw_front", frontScrew with { Z = Side }, Screw(frontScrew, 0.2, 0.1, 0.03), FineBevel);
        // The grip lies against this one: its head is flat and wide.
        frame.Add("plate_screw_rear", rearScrew with { Z = Side }, Screw(rearScrew, 0.23, 0.1, 0), FineBevel);
    }

    private static readonly Vector3 craneScrew = new(3.36f, 2.62f, 0), frontScrew = new(-1.42f, 4.55f, 0), rearScrew = new(-4.98f, 3.3f, 0);

    private static Solid Screw(Vector3 place, double head, double tip, double proud) => Screw(place, head, Side - 0.1, Side + proud, 0.11, tip);

    /// <summary>Its head on the right, its tip inside.</summary>
    private static Solid Screw(Vector3 place, double head, double from, double top, double shank, double tip) => Pin(Finish.SatinSteel, place, head, from, top, 14)
        - Shapes.Box(Finish.Groove, place.X - 1, place.Y - 0.04, top - 0.06, place.X + 1, place.Y + 0.04, top + 1)
        + Pin(Finish.SatinSteel, place, shank, tip, from + 0.02, 8);

    /// <summary>Our mark: a keyhole in a ring.</summary>
    private static Solid Emblem()
    {
        Vector2 place = new(-3.55f, 3.9f);
        return Shapes.Plate(Finish.SatinSteel, Outline.Circle(place.X, place.Y, 0.46, 28), 0.6, 1) - Shapes.Plate(Finish.SatinSteel, Outline.Circle(place.X, place.Y, 0.4, 28), 0, 2)
            + Shapes.Plate(Finish.SatinSteel, Outline.Circle(place.X, place.Y + 0.1, 0.12, 16), 0.6, 1)
            + Shapes.Plate(Finish.SatinSteel, Outline.Corners((place.X - 0.12, place.Y - 0.26), (place.X + 0.12, place.Y - 0.26), (place.X + 0.04, place.Y + 0.1), (place.X - 0.04, place.Y + 0.1)), 0.6, 1);
    }

    /// <summary>Rooms and bores for the lockwork. They are open to the right, where the plate lies.</summary>
    private static Solid LockRoom()
    {
        const Finish inner = Finish.Inside;

        // Trigger, hammer, rebound slide, and the mainspring on its way down the grip.
        Solid room = Shapes.Plate(inner, Outline.Corners(
            (2.12, 1.6), (2.12, 3.12), (0.3, 3.14), (-0.7, 3.18), (-1.12, 3.5), (-1.2, 3.98), (-2, 4.15), (-2.1, 4.4), (-4.5, 4.2), (-4.75, 3),
            (-5.1, 1.9), (-5.4, 0.9), (-4.05, 0.9), (-3.95, 1.1), (-1.95, 1.1), (-1.8, 1.6)), Left, 2);
        // What the rebound spring leans on.
        room -= Shapes.Box(inner, ReboundPost - 0.1f, 0.5, -1, ReboundPost, 1.66, 0.4);
        // The way of the trigger through the floor, and the hammer's slot in the hump.
        room += Shapes.Box(inner, -0.45, 1, -0.34, 1.9, 2, 2);
        room += Shapes.Plate(inner, Outline.Corners((-2, 3), (-2, 9), (-9, 9), (-9, 4.4), (-5.3, 3.6), (-4.85, 2.6)), -0.3, 0.32)
            + Shapes.Plate(inner, Outline.Corners((-2, 4), (-2, 7), (-4.2, 7), (-4.85, 3.8), (-4.75, 3)), 0, 2);

        // The cylinder stop looks through the window's floor; its spring stands below it.
        room += Shapes.Box(inner, 1.7, 1.72, -0.14, 3.22, 3, 2) + Shapes.Box(inner, 1.9, 2.9, -0.14, 2.52, 3.6, 2);

        // The hand has a pocket at the left to fold back into, and reaches through a slit behind the cylinder.
        room += Shapes.Plate(inner, Outline.Corners((-0.1, 2), (-0.1, 3), (Shield + 0.02f, 3.1), (Shield + 0.02f, 5.66), (-1.25, 5.5), (-2.1, 4.9), (-2.85, 3.6), (-3.1, 2)), -0.47, -0.3)
            + Shapes.Box(inner, -0.9, 4.5, -0.47, 0, 5.66, -0.3);

        // The hammer block slides between hammer and frame, and down behind the guard.
        room += Shapes.Box(inner, -2.85, 0.72, 0.27, -1.95, 3, 2);

        // The bolt of the latch in its bed, with the slit for the thumb piece; the firing pin and its cap.
        room += Shapes.Turned(inner, 12, (-1.9, 0.19), (-0.95, 0.19)).Move(0, Axis) + Shapes.Box(inner, -1.9, Axis - 0.19, 0, -0.95, Axis + 0.19, 2)
            + Shapes.Turned(inner, 12, (-1, 0.13), (0, 0.13)).Move(0, Axis) + Shapes.Box(inner, -1, Axis - 0.13, 0, 0, Axis + 0.13, 2)
            + Shapes.Box(inner, -1.78, Axis - 0.12, -2, -1.24, Axis + 0.12, 0);
        return room + Shapes.Turned(inner, 16, (-3, 0.36), (-1.6, 0.36), (-1.58, 0.2), (-0.95, 0.2), (-0.93, 0.08), (0, 0.08)).Move(0, Bore);
    }

    /// <summary>Two barrels of different length; one is on.</summary>
    private void AddBarrels()
    {
        frame.Add("barrel", new(5.4f, Bore, 0), Barrel(ShortBarrel), Bevel);
        frame.Add("barrel_1", new(5.4f, Bore, 0), Barrel(LongBarrel), Bevel);
    }

    /// <summary>With a grooved rib on top, and below it a sleeve that the extractor's rod swings into.</summary>
    private static Solid Barrel(float end)
    {
        const Finish steel = Finish.BluedSteel, inner = Finish.Inside;
        Solid tube = (Shapes.Turned(steel, 28, (3.76, 0.7), (5.6, 0.7)) + Shapes.Turned(steel, 32, (5.44, 0.9), (end - 0.4, 0.86), (end - 0.36, 0.9), (end - 0.06, 0.9), (end, 0.84))).Move(0, Bore);
        Solid sleeve = Shapes.Plate(steel,
        [
            .. Outline.Corners((end - 0.6, 6.6), (5.44, 6.6), (5.44, 4.55)),
            .. Outline.Curve(3, (11, 4.55), (11.5, 4.68), (11.75, 5.05), (12.1, 5.4), (13, 5.62)),
            .. Outline.Corners((end - 0.6, 5.72)),
        ], -0.55, 0.55, radius: 0.2, steps: 3);
        Solid rib = Shapes.Plate(steel, Outline.Rounded((5.44, 6.8, 0), (end - 0.12, 6.8, 0), (end - 0.12, 7.75, 0.12), (5.44, 7.75, 0)), -0.34, 0.34);
        for (int i = 0; i < 4; i++) rib -= Shapes.Box(Finish.Groove, 5, 7.71, -0.265 + i * 0.15, end - 2.45, 9, -0.185 + i * 0.15);

        Vector2[] rifling = [.. Outline.Circle(0, 0, 1, 24).Select((p, i) => p * (i / 2 % 2 == 0 ? 0.43f : 0.4f))];
        Solid hollow = (Shapes.Bar(inner, rifling, 3, 30) + Shapes.Turned(inner, 20, (3, 0.52), (4.2, 0.44)) + Shapes.Turned(steel, 24, (end - 0.08, 0.4), (end + 0.1, 0.54))).Move(0, Bore)
            + Shapes.Turned(inner, 18, (5, 0.3), (10.3, 0.3), (10.4, 0.24)).Move(0, Axis) + Shapes.Box(inner, 5, Axis - 0.34, -2, 10.35, Axis + 0.3, 0.03);

        // A ramp with steps against the light, pinned to the rib.
        Solid sight = Shapes.Plate(Finish.BlackSteel, Outline.Rounded((end - 2.4, 7.7, 0), (end - 0.3, 7.7, 0), (end - 0.42, 8.55, 0.08), (end - 0.85, 8.6, 0.04)), -0.15, 0.15);
        for (int i = 0; i < 5; i++) sight -= Shapes.Box(Finish.Groove, end - 2 + i * 0.22, 7.98 + i * 0.125, -1, end - 1.93 + i * 0.22, 9, 1);
        return (tube + sleeve + rib - hollow).Drawn(new Engraving("LOCKWORK", 6.1, 6.25, 0.34), steel, Finish.SatinSteel).Drawn(new Engraving("38 SPECIAL", 10.6, 6.25, 0.34, isLeft: true), steel, Finish.SatinSteel)
            // Shots have coloured it where it leaves the frame.
            .Drawn(Shapes.Box(steel, 5, 0, -2, Paintwork.HeatLength * 2, 9, 2), steel, Finish.HeatedSteel)
            + sight + Pin(Finish.SatinSteel, new(end - 1.1f, 7.87f, 0), 0.06, -0.17, 0.17, 8);
    }

    /// <summary>A leaf with a white outline, on a spring plate that one screw holds.</summary>
    private void AddSight()
    {
        Solid sight = Shapes.Plate(Finish.BlackSteel, Outline.Rounded((-1.6, 7.82, 0), (1.48, 7.82, 0.05), (1.48, 7.98, 0.05), (-0.2, 8.04, 0), (-1.05, 8.2, 0.1), (-1.6, 8.2, 0)), -0.28, 0.28)
            + Shapes.Plate(Finish.BlackSteel, Outline.Rounded((-1.64, 7.93, 0), (-1.2, 7.93, 0), (-1.3, 8.56, 0.05), (-1.64, 8.56, 0)), -0.46, 0.46)
            - Shapes.Box(Finish.BlackSteel, -3, 8.26, -0.13, 2, 9, 0.13) - Shapes.Deck(Finish.Inside, Outline.Circle(1.05, 0, 0.17, 14), 7.9, 9) - Shapes.Deck(Finish.Inside, Outline.Circle(1.05, 0, 0.1, 10), 7, 9);
        frame.Add("rear_sight", new(-0.2f, 8, 0), sight.Painted(Shapes.Box(Finish.White, -1.7, 8.18, -0.21, -1.62, 8.5, 0.21), Finish.White)
            + Pin(Finish.SatinSteel, new(-1.42f, 8.12f, 0), 0.1, 0.4, 0.49, 10), FineBevel);
        frame.Add("sight_screw", new(1.05f, 7.95f, 0), Screw(Vector3.Zero, 0.16, -0.06, 0.02, 0.09, -0.5).Turn(Vector3.UnitX, -90).Move(1.05, 7.98), FineBevel);
    }
}
