using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

public sealed partial class ServicePistol
{
    private static Solid FrameBody()
    {
        const Finish steel = Finish.DarkSteel, inner = Finish.Inside;

        // Along the rails, around the tang, down the back of the grip, up its front, and on to the muzzle.
        Solid frame = Shapes.Plate(steel,
        [
            .. Outline.Corners((8.7, Rail - 0.02), (-8.75, Rail - 0.02)),
            .. Outline.Curve(3, (-8.85, 2.95), (-9.35, 2.62), (-9.7, 2.54)),
            .. Outline.Corners((-10.15, 2.48), (-10.2, 1.84)),
            .. Outline.Curve(4, (-9.6, 1.68), (-8.65, 1.2), (-8.0, 0.35), (-7.95, -0.7)),
            .. Outline.Curve(2, (-8.35, -2.2), (-8.85, -4.1), (-9.4, -6.15)),
            .. Outline.Corners((-4.5, -7.55)),
            .. Outline.Curve(2, (-3.75, -5.2), (-2.95, -2.9), (-2.3, -0.9)),
            .. Outline.Curve(3, (-1.9, 0.5), (-1.55, 1.4), (-0.8, 1.93)),
            .. Outline.Corners((4.9, 1.95), (5.3, 1.7), (8.4, 1.7)),
        ], -Side, Side, radius: 0.17);

        // The tang gets narrower towards its tip.
        frame -= Shapes.Deck(steel,
        [
            .. Outline.Corners((-8.9, Side)),
            .. Outline.Curve(3, (-9.32, 1.1), (-9.82, 0.88), (-10.1, 0.55)),
            .. Outline.Corners((-10.4, 0), (-11, 0), (-11, 2), (-8.9, 2)),
        ], 0, 4).OnBothSides;

        frame += TriggerGuard();

        // The rails that the slide runs on.
        frame += Shapes.Box(steel, -7.9, Rail - 0.3, 0.84, 1.9, Rail + 0.26, 1).OnBothSides;

        // The magazine's well, the hammer's slot, the trigger's opening, and the trough under the recoil spring.
        frame -= Shapes.Box(inner, -1.68, -12, -0.72, 1.68, 2, 0.72).Transform(InGrip);
        frame -= Shapes.Plate(inner, Outline.Corners((-6.1, 4), (-12, 4), (-12, 2.32), (-8.6, 1.9), (-7.6, 1.6), (-6.1, 1.6)), -0.37, 0.37);
        frame -= Shapes.Box(inner, -0.1, 1.2, -0.34, 2.3, 4, 0.34);
        frame -= Shapes.Box(inner, -0.9, 2.7, -0.6, 8.2, 4, 0.6);

        // The barrel's foot drops behind the trigger, and leaves through the front.
        frame -= Shapes.Box(inner, -1.26, 2.5, -0.45, 0.25, 4, 0.45) + Shapes.Box(inner, 8, 2.86, -0.45, 9, 4, 0.45);

        frame -= LockworkRoom();

        // Windows in the grip show the magazine when the panels are off; the bridge between them holds their screws.
        frame -= Shapes.Plate(inner, Outline.Box(-1.1, -4.6, 1.1, -2.9, radius: 0.3), -2, 2).Transform(InGrip);
        frame -= Shapes.Plate(inner, Outline.Box(-1.1, -9.6, 1.1, -6.9, radius: 0.3), -2, 2).Transform(InGrip);

        // The accessory rail under the muzzle: three slots across, one along each side.
        for (int i = 0; i < 3; i++) frame -= Shapes.Box(steel, 5.75 + i * 0.9, 1.5, -2, 6.15 + i * 0.9, 1.93, 2);
        frame -= Shapes.Bar(steel, Outline.Corners((0.93, 2.15), (1.4, 2.15), (1.4, 2.64), (0.93, 2.5)), 5.4, 9).OnBothSides;

        // Hollows for the tip of the finger and for the thumb, a line below the slide, and a bright plate for the number.
        frame -= (Shapes.Turned(steel, 48, (-3, 5), (1.9, 5)).Turn(Vector3.UnitZ, 90).Move(-0.3, 0, Side + 4.86) & Shapes.Box(steel, -3, 0.3, 0, 3, 2.42, 3)).OnBothSides;
        frame -= Shapes.Box(Finish.Groove, 2.2, 3.02, Side - 0.035, 8.9, 3.08, 2).OnBothSides;
        frame -= Shapes.Plate(Finish.SatinSteel, Outline.Box(2.5, 2.12, 4.9, 2.62, radius: 0.1), -2, -Side + 0.03);

        // Fine checkering where palm and fingers press.
        Solid front = Shapes.Box(steel, 0.8, -9.8, -0.72, 4, -5.2, 0.72), back = Shapes.Box(steel, -4.5, -8.6, -0.72, -2.2, -3.6, 0.72);
        return frame.Drawn((front + back).Transform(InGrip), steel, Finish.Knurled)
            .Drawn(new Engraving("2-61845", 4.74, 2.22, 0.3, isLeft: true), Finish.SatinSteel, Finish.Groove);
    }

    /// <summary>A bow that flows into the front of the grip.</summary>
    private static Solid TriggerGuard()
    {
        Solid outside = Shapes.Plate(Finish.DarkSteel,
        [
            .. Outline.Corners((-3, 2.4)),
            .. Outline.Curve(3, (-3, -0.9), (0.2, -1.04), (2.3, -1.04), (3.9, -0.74), (4.75, 0.1), (5.05, 1.2), (5.15, 2.4)),
        ], -0.56, 0.56, radius: 0.13);
        return outside - Shapes.Plate(Finish.DarkSteel, Outline.Curve(3,
            (-0.7, 2.2), (-1.4, 1.3), (-1.75, 0.5), (-1.45, -0.25), (-0.3, -0.62), (2.1, -0.66), (3.45, -0.42), (4.25, 0.25), (4.55, 1.2), (4.55, 2.2)), -2, 2);
    }

    /// <summary>Bores and slots for trigger, hammer, sear and all that belongs to them.</summary>
    private static Solid LockworkRoom()
    {
        const Finish inner = Finish.Inside;
        Solid room = Pin(TriggerPin, 0.13, 2) + Pin(searPin, 0.12, 2) + Pin(hammerPin, 0.14, 2) + Pin(stopPin, 0.11, 2) + Pin(safetyPin, 0.16, 2) + Pin(InBore(-10.3f), 0.11, 2)
            + Shapes.Plate(inner, Outline.Circle(GripScrew.X, GripScrew.Y, 0.15, 12), 0.85, 2).OnBothSides;

        // The trigger's bar lies in a groove of the right side, and takes the sear by a hook.
        room += Shapes.Plate(inner, Outline.Corners((1.55, 2.6), (1.55, 2.98), (-1.5, 2.98), (-2.1, 2.6), (-6.62, 2.38), (-6.62, 1.52), (-2, 1.95), (-1.35, 2.56)), 0.86, 2)
            + Shapes.Box(inner, -6.7, 1.5, -0.1, -6.1, 2.2, 1) + Shapes.Box(inner, 1, 2.6, 0.3, 1.45, 2.98, 1);
        room += Shapes.Box(inner, -6.2, 1.75, 0.46, -5.7, 4, 0.78) + Shapes.Box(inner, -6.2, 2, 0.7, -5.7, 2.6, 1.1);
        room += Shapes.Box(inner, -6.3, 2.7, -0.48, -5.3, 4, -0.28);

        // The safety's finger passes in from the left, under its lever.
        room += Shapes.Box(inner, -7.34, 2.49, -2, -6.42, 2.77, 0);

        // The hammer's strut reaches down to the mainspring behind the magazine.
        room += Shapes.Plate(inner, Outline.Circle(hammerPin.X, hammerPin.Y, 0.84, 24), -0.37, 0.37);
        room += Shapes.Plate(inner, Outline.Corners((-8.75, 2.2), (-8.22, 1), (-7.9, 0.35), (-7.62, -0.4), (-7.75, -1.7), (-7.1, -1.7), (-6.95, -0.6), (-7.4, 1), (-7.6, 2.2)), -0.28, 0.28);
        room += Shapes.Turned(inner, 16, (-12, 0.3), (SpringHead + 0.3, 0.3)).Turn(Vector3.UnitZ, 90).Move(SpringBore, 0).Transform(InGrip);

        // Behind the trigger's top and under the sear's nose stand springs.
        room += Shapes.Turned(inner, 10, (2, 0.16), (2.65, 0.16)).Move(0, 2.73) + Shapes.Turned(inner, 10, (1.1, 0.16), (1.8, 0.16)).Turn(Vector3.UnitZ, 90).Move(-7.15, 0);

        // The magazine's catch, its tooth and its spring.
        room += Shapes.Plate(inner, CatchButton(-0.03f), -2, -Side + 0.25);
        return room + Shapes.Plate(inner, Outline.Circle(catchPin.X, catchPin.Y, 0.21, 16), -2, 2) + Shapes.Box(inner, -2.32, 1.83, -2, catchPin.X, 2.07, 0.9);
    }
}
