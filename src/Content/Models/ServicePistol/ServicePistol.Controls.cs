/*
 * Builds the light on the rail, the safety, the slide stop and the magazine catch, and adds each
 * to the frame under a name with a pivot. The frame must exist before AddControls runs, and the
 * motion code looks parts up by those names. Shapes are drawn where they sit in the frame, with
 * the left side at negative z. LockworkRoom bores the frame at the same pins, so moving a pin
 * moves part and bore together.
 */
using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

public sealed partial class ServicePistol
{
    /// <summary>
    /// Both levers pivot here and get the same tilt keys, so they turn as one.
    /// </summary>
    private static readonly Vector3 safetyPin = new(-7, 2.68f, 0);

    private void AddControls()
    {
        const Finish steel = Finish.BlackSteel;
        // On the rail below the barrel.
        Solid lamp = Shapes.Plate(steel, Outline.Rounded((5.6, 0.2, 0.4), (8.4, 0.2, 0.3), (8.4, 1.67, 0.15), (5.6, 1.67, 0.15)), -0.95, 0.95, radius: 0.12)
            - Shapes.Box(Finish.Inside, 5, 1.62, -0.8, 9, 2, 0.8);
        Solid head = Shapes.Turned(steel, 24, (8.2, 0.72), (8.9, 0.86), (9.7, 0.86), (9.8, 0.78)) - Shapes.Turned(Finish.PolishedSteel, 20, (9.3, 0.45), (10, 0.74));
        // The glass's rim sinks into the reflector's wall, which is only about 0.53 to 0.57 wide
        // there.
        frame.Add("light", new(7, 1, 0), () => Mesh.From(FineBevel, lamp, head.Move(0, 0.78), Shapes.Turned(Finish.Glass, 20, (9.5, 0.6), (9.6, 0.6)).Move(0, 0.78)));

        // One lever for each thumb: the left one is of one piece with the shaft, which has a finger over the sear.
        Solid shaft = Shapes.Plate(steel, Outline.Circle(safetyPin.X, safetyPin.Y, 0.16, 12), -Levers - 0.05, Levers + 0.1)
            + Shapes.Plate(Finish.SatinSteel, Outline.Rounded((-7.3, 2.52, 0.05), (-6.45, 2.54, 0.05), (-6.45, 2.74, 0.05), (-7.3, 2.72, 0.05)), -0.24, 0.24);
        frame.Add("safety", safetyPin, SafetyLever().Mirrored + shaft, Bevel);
        // The hole has the radius of the shaft, which ends 0.07 short of this lever's outer face.
        frame.Add("safety_lever", safetyPin, SafetyLever() - Shapes.Plate(steel, Outline.Circle(safetyPin.X, safetyPin.Y, 0.16, 12), 0, 3), Bevel);

        // Its shaft holds the barrel's foot; the lever keeps the slide open.
        Solid stop = Shapes.Plate(steel, Outline.Rounded(
                (0.22, 2.66, 0.28), (0.22, 3.22, 0.2), (-0.9, 3.1, 0), (-2.7, 2.98, 0), (-2.76, 3.17, 0), (-3.4, 3.17, 0.05), (-3.4, 2.74, 0.1), (-1.9, 2.78, 0.3), (-0.8, 2.66, 0.3)), -Levers - 0.17, -Side - 0.01)
            + Pin(stopPin, 0.11, Side + 0.03)
            + Shapes.Plate(Finish.SatinSteel, Outline.Circle(stopPin.X, stopPin.Y, 0.13, 12), -Levers - 0.2, -Side);
        for (int i = 0; i < 4; i++) stop -= Shapes.Box(Finish.Groove, -3.25 + i * 0.3, 2, -3, -3.13 + i * 0.3, 4, -Levers - 0.1);
        // HoldSlide tilts it by -5 degrees, which lifts the rear end, 3.15 behind the pin, by
        // about 0.27.
        frame.Add("slide_stop", stopPin, stop, FineBevel);

        // The catch goes through the frame; its tooth stands in a notch of the magazine.
        Solid button = Shapes.Plate(steel, CatchButton(0), -Side - 0.2, -Side + 0.04)
            + Shapes.Plate(steel, Outline.Circle(catchPin.X, catchPin.Y, 0.2, 14), -Side - 0.1, 0.69) + Shapes.Box(steel, -2.2, 1.86, 0.5, catchPin.X, 2.04, 0.65);
        for (int i = 0; i < 3; i++) button -= Shapes.Box(Finish.Groove, -2.15 + i * 0.3, 1, -3, -2.04 + i * 0.3, 3, -Side - 0.13);
        frame.Add("magazine_catch", catchPin, button, FineBevel);
        // It fills the gap from the catch's shaft at 0.69 to the nut at 0.98. PressCatch repeats
        // that length as 0.29, so change both together.
        frame.AddSpring("catch_spring", catchPin with { Z = 0.98f }, catchPin with { Z = 0.69f }, 0.15f, 0.022f, 4);
        frame.Add("catch_nut", catchPin with { Z = 1.1f }, Screws.Slotted(catchPin.X, catchPin.Y, 0.98, Side + 0.04, 0.2), FineBevel);
    }

    /// <summary>
    /// The button takes it with margin 0, its recess in LockworkRoom with -0.03.
    /// </summary>
    private static Vector2[] CatchButton(float margin) => Outline.Rounded(margin, (-2.36, 1.72, 0.2), (-1.2, 1.66, 0.26), (-1.2, 2.24, 0.26), (-2.36, 2.14, 0.16));

    /// <summary>The right one, with a shelf for the thumb.</summary>
    private static Solid SafetyLever() => Shapes.Plate(Finish.BlackSteel, Outline.Rounded(
            (-7.35, 2.2, 0.3), (-6.3, 2.5, 0.4), (-4.75, 2.45, 0.1), (-4.7, 2.75, 0.1), (-6.3, 3, 0.5), (-7.35, 3.15, 0.3)), Levers, Levers + 0.17)
        + Shapes.Plate(Finish.BlackSteel, Outline.Corners((-5.9, 2.55), (-4.85, 2.52), (-4.85, 2.72), (-5.9, 2.8)), Levers + 0.1, Levers + 0.42);
}
