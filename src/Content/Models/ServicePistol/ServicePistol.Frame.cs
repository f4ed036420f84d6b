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

        // The trigger's bar runs beside the magazine.
        frame -= Shapes.Plate(inner, Outline.Corners((1.6, 2.5), (1.6, 4), (-1.5, 4), (-6.2, 2.7), (-6.8, 2.4), (-6.8, 1.6), (-2, 1.95), (-1.2, 2.5)), 0.6, 0.95);

        // Windows in the grip show the magazine when the panels are off; the bridge between them holds their screws.
        frame -= Shapes.Plate(inner, Outline.Box(-1.1, -4.6, 1.1, -2.9, radius: 0.3), -2, 2).Transform(InGrip);
        frame -= Shapes.Plate(inner, Outline.Box(-1.1, -9.6, 1.1, -6.9, radius: 0.3), -2, 2).Transform(InGrip);

        // The accessory rail under the muzzle: three slots across, one along each side.
        for (int i = 0; i < 3; i++) frame -= Shapes.Box(steel, 5.75 + i * 0.9, 1.5, -2, 6.15 + i * 0.9, 1.93, 2);
        frame -= Shapes.Bar(steel, Outline.Corners((0.93, 2.15), (1.4, 2.15), (1.4, 2.64), (0.93, 2.5)), 5.4, 9).OnBothSides;

        // Fine checkering where palm and fingers press.
        Solid front = Shapes.Box(steel, 0.8, -9.8, -0.72, 4, -5.2, 0.72), back = Shapes.Box(steel, -4.5, -8.6, -0.72, -2.2, -3.6, 0.72);
        return frame.Drawn((front + back).Transform(InGrip), steel, Finish.Knurled) + FrameFittings();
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

    /// <summary>Pins and levers that never move: the slide stop, the magazine catch, the heads of three pins.</summary>
    private static Solid FrameFittings()
    {
        const Finish steel = Finish.BlackSteel, pin = Finish.SatinSteel;
        Solid stop = Shapes.Plate(steel, Outline.Rounded(
            (2.3, 2.4, 0.26), (2.3, 3, 0.26), (-1.6, 3.1, 0), (-3.4, 3.1, 0.1), (-3.4, 2.7, 0.1), (-1.8, 2.72, 0.2), (0.8, 2.55, 0.3)), -Levers - 0.17, -1);
        for (int i = 0; i < 3; i++) stop += Shapes.Box(steel, -3.3 + i * 0.42, 2.82, -Levers - 0.4, -3.04 + i * 0.42, 3.06, -Levers);

        return stop
            + Shapes.Plate(steel, Outline.Circle(-0.75, 2.25, 0.24, 16), -Side - 0.16, Side + 0.06)
            + Shapes.Plate(pin, Outline.Circle(TriggerPin.X + 0.6, TriggerPin.Y + 0.15, 0.13, 10), -Levers - 0.2, -1)
            + Screws.Pin(TriggerPin.X + 0.6, TriggerPin.Y + 0.15, Side)
            + Screws.Pin(-6.3, 1.75, Side).OnBothSides
            + Screws.Pin(hammerPin.X, hammerPin.Y, Side).OnBothSides;
    }
}
