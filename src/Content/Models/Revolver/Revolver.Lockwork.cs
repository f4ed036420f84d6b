using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>
/// What lies between the finger and the firing pin. The trigger's arm lifts the hammer by the dog in its front, and slips
/// off it at the end of its way; on the way back the dog folds.
/// </summary>
public sealed partial class Revolver
{
    /// <summary>The arm's end, and how far it reaches in under the dog.</summary>
    private static readonly Vector3 armEnd = new(-1.764f, 2.224f, 0);

    /// <summary>As seen from the hammer's pin: the dog's hinge, and the eye of the strut.</summary>
    private static readonly Vector3 dogHinge = new(0.55f, -0.1f, 0), strutEye = new(-0.8f, 0.25f, 0);

    /// <summary>Where the hand hangs on the trigger's arm.</summary>
    private static readonly Vector3 handPin = new(-0.72f, 2.06f, 0);

    /// <summary>The mainspring's foot in the grip, and how far from the hammer the strut's collar presses it.</summary>
    private static readonly Vector3 springFoot = new(-5.75f, -2.4f, 0);
    private const float ToCollar = 1.15f;

    /// <summary>The rebound spring lies between the bottom of its bore and a post of the frame.</summary>
    private const float ReboundBore = -2.45f, ReboundPost = -3.8f, ReboundHeight = 1.5f;

    private void AddLockwork()
    {
        const Finish steel = Finish.PolishedSteel;
        Part hammer = frame.Add("hammer", hammerPin, Hammer().Move(hammerPin.X, hammerPin.Y), Bevel);
        Vector3 dog = hammerPin + dogHinge;
        hammer.Add("hammer_dog", dog, Dog().Move(hammerPin.X, hammerPin.Y), FineBevel);
        hammer.Add("dog_pin", dog, Pin(steel, dog, 0.075, -0.29, 0.29, 10), FineBevel);
        hammer.AddSpring("dog_spring", hammerPin + new Vector3(-0.02f, -0.33f, 0), hammerPin + new Vector3(0.34f, -0.33f, 0), 0.08f, 0.018f, 4, plain: true);

        Vector3 eye = hammerPin + strutEye;
        frame.Add("hammer_strut", eye, Strut(eye), FineBevel);
        frame.AddSpring("mainspring", springFoot, Collar(eye), 0.29f, 0.055f, 13);

        Part trigger = frame.Add("trigger", triggerPin, TriggerBody(), Bevel);
        trigger.Add("hand", handPin, Shapes.Plate(steel, Outline.Rounded(
                (-0.54, 1.9, 0.14), (-0.92, 1.9, 0.14), (-1.03, 2.4, 0.2), (-1.03, 4.62, 0.04), (-0.52, 4.62, 0.03), (-0.52, 4.48, 0.02), (-0.73, 4.36, 0.05), (-0.73, 2.7, 0.2), (-0.54, 2.3, 0.1)), -0.43, -0.33)
            + Pin(steel, handPin, 0.07, -0.4, -0.14, 10), FineBevel);
        trigger.Add("hand_spring", handPin with { Z = -0.27f }, () => Shapes.Wire(Finish.SpringSteel, HairSpring(), 0.018f, 3));

        frame.Add("cylinder_stop", stopPin, CylinderStop(), FineBevel);
        frame.AddSpring("stop_spring", new(2.3f, 1.74f, 0), new(2.3f, 2.46f, 0), 0.13f, 0.022f, 5, plain: true);
        frame.Add("rebound_slide", new(-2.6f, ReboundHeight, 0), ReboundSlide(), FineBevel)
            .AddSpring("rebound_spring", new(ReboundBore, ReboundHeight, 0), new(ReboundPost, ReboundHeight, 0), 0.15f, 0.026f, 9);
        frame.Add("hammer_block", new(-2.3f, 3.8f, 0.34f), HammerBlock(), FineBevel);
    }

    /// <summary>Drawn about its pin, as it rests.</summary>
    private static Solid Hammer()
    {
        const Finish steel = Finish.SatinSteel;
        Solid hammer = Shapes.Plate(steel, Outline.Rounded(
                (0.3, -0.95, 0.12), (0.38, -0.5, 0.1), (0.84, -0.34, 0.2), (0.86, 0.2, 0.25), (0.42, 0.75, 0.3), (0.2, 1.5, 0.4), (0.2, 2.95, 0), (0.43, 3.12, 0), (0.43, 3.5, 0.12),
                (0.05, 4, 0.35), (-1.1, 4.1, 0.5), (-2.05, 4.5, 0.08), (-2.2, 4.25, 0.08), (-1.15, 3.55, 0.5), (-0.56, 2.75, 0.5), (-0.52, 1.5, 0.5), (-1.06, 0.6, 0.25), (-1.06, 0.02, 0.25),
                (-0.5, -0.4, 0.2), (-0.15, -0.6, 0.1), (-0.15, -0.95, 0.1)), -0.25, 0.25)
            - Pin(steel, Vector3.Zero, 0.16, -1, 1, 14) - Pin(steel, strutEye, 0.08, -1, 1, 10) - Pin(steel, dogHinge, 0.075, -1, 1, 10)
            // The slot that the dog folds into.
            - Shapes.Plate(Finish.Inside, Outline.Corners((-0.05, -0.46), (2, -2), (2, 0.5), (0.6, 0.22), (0.26, 0.05), (0.2, -0.22), (-0.05, -0.22)), -0.11, 0.11)
            // Lighter here, and seen from afar.
            - Shapes.Plate(steel, Outline.Circle(-0.17, 3.3, 0.2, 16), -1, 1);
        // Checkered where the thumb draws it back.
        return hammer.Drawn(Shapes.Plate(steel, Outline.Corners((-1.1, 4.02), (-0.9, 4.3), (-2.2, 4.8), (-2.22, 4.4)), -1, 1), steel, Finish.Knurled);
    }

    /// <summary>Hinged in the hammer's front. Its lower side looks at the hammer's pin.</summary>
    private static Solid Dog() => Shapes.Plate(Finish.PolishedSteel, Outline.Rounded(
            (0.7, -0.404, 0.03), (1.264, -0.73, 0.02), (1.34, -0.6, 0.03), (0.84, -0.05, 0.15), (0.6, 0.1, 0.12), (0.36, 0, 0.1), (0.36, -0.38, 0.05)), -0.09, 0.09)
        - Pin(Finish.Inside, dogHinge, 0.075, -1, 1, 10);

    private static Vector3 Collar(Vector3 eye) => eye + Vector3.Normalize(springFoot - eye) * ToCollar;

    /// <summary>A fork around the hammer, a collar on the mainspring, and a rod that guides it.</summary>
    private static Solid Strut(Vector3 eye)
    {
        const Finish steel = Finish.PolishedSteel;
        Solid strut = Shapes.Plate(steel, Outline.Rounded((-0.17, -0.17, 0.12), (0.95, -0.15, 0), (0.95, 0.15, 0), (-0.17, 0.17, 0.12)), -0.36, 0.36)
            - Shapes.Box(steel, -1, -1, -0.275, 0.78, 1, 0.275)
            + Pin(steel, Vector3.Zero, 0.08, -0.4, 0.4, 10)
            + Shapes.Turned(steel, 14, (0.85, 0.14), (ToCollar - 0.14, 0.14), (ToCollar - 0.13, 0.31), (ToCollar, 0.31), (ToCollar + 0.01, 0.17), (ToCollar + 0.75, 0.17), (ToCollar + 0.85, 0.1));
        Vector3 way = springFoot - eye;
        return strut.Turn(Vector3.UnitZ, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X))).Move(eye.X, eye.Y);
    }

    /// <summary>Behind it the arm that lifts the hammer, before it a nose beside the cylinder stop's tail.</summary>
    private static Solid TriggerBody()
    {
        const Finish steel = Finish.SatinSteel;
        Solid body = Trigger.Body.Drawn(Shapes.Box(steel, 0.95, -0.1, -0.2, 3, 1.5, 0.2), steel, Finish.Knurled);
        return body
            + Shapes.Plate(steel, Outline.Rounded((1.2, 2.86, 0), (0.45, 2.5, 0.4), (-0.5, 2.13, 0.6), (armEnd.X, armEnd.Y, 0.03), (-1.745, 1.95, 0.05), (-0.4, 1.93, 0.3), (0.5, 2, 0.1), (1.2, 1.9, 0)), -0.19, 0.19)
            + Shapes.Plate(steel, Outline.Rounded((1.2, 2.5, 0), (1.65, 2.72, 0.1), (1.94, 2.74, 0.04), (1.94, 2.9, 0.05), (1.2, 2.9, 0)), 0.13, 0.3)
            - Pin(steel, triggerPin, 0.14, -1, 1, 14);
    }

    /// <summary>Two turns around the hand's pin; one end stands on the arm, the other pushes the hand to the cylinder.</summary>
    private static Vector3[] HairSpring()
    {
        const int steps = 9, turns = 2;
        return
        [
            new(-1.25f, 1.99f, -0.25f),
            .. Enumerable.Range(0, steps * turns + 3).Select(i => (Angle: -MathF.PI / 2 + MathF.Tau * i / steps, Z: -0.25f - 0.05f * i / (steps * turns)))
                .Select(at => new Vector3(handPin.X + 0.11f * MathF.Cos(at.Angle), handPin.Y + 0.11f * MathF.Sin(at.Angle), at.Z)),
            new(-0.68f, 2.9f, -0.3f),
        ];
    }

    /// <summary>Stands in a notch of the cylinder, but for a moment.</summary>
    private static Solid CylinderStop() => Shapes.Plate(Finish.PolishedSteel, Outline.Rounded(
            (1.74, 2.48, 0.05), (2.7, 2.42, 0.1), (3.16, 2.42, 0.14), (3.16, 2.84, 0.14), (2.44, 2.86, 0.05), (2.42, 3.5, 0.04), (2.06, 3.5, 0.04), (2.04, 2.76, 0.05), (1.74, 2.7, 0.03)), -0.11, 0.11)
        - Pin(Finish.Inside, stopPin, 0.09, -1, 1, 10);

    /// <summary>Its hump pushes the hammer off the firing pin, its rod the trigger forward; a stud on its side lifts the hammer block.</summary>
    private static Solid ReboundSlide()
    {
        const Finish steel = Finish.SatinSteel;
        return Shapes.Plate(steel, Outline.Rounded((-3.36, 1.16, 0.08), (-2.05, 1.16, 0.08), (-2.05, 1.64, 0), (0.53, 1.64, 0.04), (0.53, 1.84, 0.04), (-2, 1.84, 0), (-2.08, 2, 0.06), (-3.1, 2, 0), (-3.12, 2.4, 0.04), (-3.3, 2.4, 0.08), (-3.36, 1.95, 0)), -0.23, 0.23)
            - Shapes.Box(steel, -1.95, 1, 0.12, 2, 3, 1).OnBothSides
            - Shapes.Turned(Finish.Inside, 14, (-5, 0.17), (ReboundBore, 0.17)).Move(0, ReboundHeight)
            + Pin(Finish.PolishedSteel, new(-2.3f, ReboundHeight, 0), 0.08, 0.2, 0.42, 10);
    }

    /// <summary>A thin bar beside the hammer. Its upper end stands before the hammer's nose, and the rebound slide draws it away by a slanted slot.</summary>
    private static Solid HammerBlock()
    {
        const Finish steel = Finish.PolishedSteel;
        Vector2[] slot = [.. Enumerable.Range(0, 5).Select(i => i * ReboundWay(FullPull) / 4).Select(back => new Vector2((float)(-2.3 - back), (float)(ReboundHeight + BlockDrop(back))))];
        Solid block = Shapes.Plate(steel, Outline.Rounded((-2.2, 1.28, 0.1), (-2.12, 2.2, 0.2), (-2.12, 6.6, 0.04), (-2.36, 6.6, 0.04), (-2.36, 2.6, 0.2), (-2.9, 2.3, 0.12), (-2.9, 1.8, 0.12), (-2.45, 1.28, 0.1)), 0.29, 0.37)
            + Shapes.Box(steel, -2.36, 6.16, -0.14, -2.27, 6.6, 0.33);
        for (int i = 0; i < slot.Length - 1; i++)
        {
            Vector2 side = Vector2.Normalize(new(slot[i + 1].Y - slot[i].Y, slot[i].X - slot[i + 1].X)) * 0.095f;
            block -= Shapes.Plate(Finish.Inside, [slot[i] + side, slot[i + 1] + side, slot[i + 1] - side, slot[i] - side], 0, 1);
        }
        return block - Pin(Finish.Inside, new(slot[0], 0), 0.095, 0, 1, 10) - Pin(Finish.Inside, new(slot[^1], 0), 0.095, 0, 1, 10);
    }

    /// <summary>The bolt stands in the extractor's middle and so holds the crane; the thumb draws it back.</summary>
    private void AddLatch()
    {
        const Finish steel = Finish.BluedSteel;
        Vector3 nut = new(-1.28f, Axis, 0);
        frame.Add("latch_nut", nut with { Z = -Side - 0.2f }, Screw(nut, 0.16, Side + 0.17, Side + 0.26, 0.09, 0.17).Mirrored, FineBevel);
        Solid thumb = Shapes.Plate(steel, Outline.Rounded((-2.85, 4.62, 0.16), (-1.06, 4.95, 0.1), (-1.06, 5.5, 0.1), (-2.1, 5.5, 0.4), (-2.85, 5.2, 0.16)), Side + 0.005, Side + 0.3, radius: 0.05)
            - Shapes.Box(steel, -1.64, 4, Side + 0.16, 0, 6, 2)
            - Pin(steel, nut, 0.1, 0, 3, 10);
        frame.Add("latch", new(-2, 5.1f, -Side - 0.15f), thumb.Drawn(Shapes.Plate(steel, Outline.Rounded((-2.72, 4.76, 0.05), (-1.75, 4.94, 0.05), (-1.75, 5.4, 0.05), (-2.72, 5.1, 0.05)), Side + 0.2, 2), steel, Finish.Knurled).Mirrored, FineBevel);
        frame.Add("bolt", new(-1.1f, Axis, 0), Shapes.Turned(Finish.PolishedSteel, 14, (BoltRear, 0.17), (-1, 0.17), (-0.98, 0.11), (-0.52, 0.11), (-0.47, 0.07)).Move(0, Axis), FineBevel);
        frame.AddSpring("bolt_spring", new(BoltSeat, Axis, 0), new(BoltRear, Axis, 0), 0.14f, 0.02f, 5, plain: true);
    }

    private const float BoltSeat = -1.9f, BoltRear = -1.46f, BoltWay = 0.2f;

    /// <summary>A cap in the recoil plate's back keeps the pin in; its spring lies around it.</summary>
    private void AddFiringPin()
    {
        const Finish steel = Finish.PolishedSteel;
        frame.Add("pin_cap", new(-1.8f, Bore, 0), (Shapes.Turned(steel, 18, (-2.03, 0.3), (-2, 0.34), (-1.62, 0.34)) - Shapes.Turned(Finish.Inside, 12, (-3, 0.1), (0, 0.1))
            - Shapes.Box(Finish.Groove, -3, -0.045, -1, -1.95, 0.045, 1)).Move(0, Bore), FineBevel);
        frame.Add("firing_pin", new(-1.5f, Bore, 0), Shapes.Turned(steel, 12, (-2.18, 0.07), (-2.15, 0.09), (-1.58, 0.09), (-1.57, 0.17), (PinCollar, 0.17), (PinCollar + 0.01, 0.07), (-0.8, 0.07), (-0.74, 0.04)).Move(0, Bore), FineBevel)
            .AddSpring("firing_pin_spring", new(PinCollar, Bore, 0), new(PinSeat, Bore, 0), 0.14f, 0.02f, 5, plain: true);
    }

    private const float PinCollar = -1.44f, PinSeat = -0.96f, PinWay = 0.13f;
}
