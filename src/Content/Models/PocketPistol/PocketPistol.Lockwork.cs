using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>What lies between the finger and the striker, the safety's lever, and the catch at the heel.</summary>
public sealed partial class PocketPistol
{
    private static readonly Vector3 leverPin = new(3.8f, 2.6f, 0), searPin = new(-5.75f, 2.05f, 0), heelPin = Vector3.Transform(new Vector3(-1.95f, -6.1f, 0), InGrip);

    /// <summary>Where the trigger's spring begins, where it presses on the bar, and its height.</summary>
    private const float TriggerSpringFoot = 2.64f, TriggerSpringHead = 1.8f, TriggerSpringHeight = 2.73f;

    /// <summary>Ends of the coil under the sear.</summary>
    private const float SearSpringFoot = 1.38f, SearSpringHead = 1.88f;

    private void AddLockwork()
    {
        frame.Add("safety", leverPin, Lever(), FineBevel);
        frame.Add("trigger", TriggerPin, GroovedTrigger() - Pin(TriggerPin, 0.13, 1), Bevel);
        frame.Add("trigger_pin", TriggerPin, Pin(TriggerPin, 0.13, Side + 0.04), FineBevel);
        frame.AddSpring("trigger_spring", new(TriggerSpringFoot, TriggerSpringHeight, 0), new(TriggerSpringHead, TriggerSpringHeight, 0), 0.13f, 0.022f, 7);
        frame.Add("trigger_bar", TriggerPin, TriggerBar(), FineBevel);
        frame.Add("sear", searPin, Sear() - Pin(searPin, 0.12, 1), FineBevel);
        frame.Add("sear_pin", searPin, Pin(searPin, 0.12, Side + 0.04), FineBevel);
        frame.AddSpring("sear_spring", new(-5.28f, SearSpringFoot, 0), new(-5.28f, SearSpringHead, 0), 0.12f, 0.022f, 6);
        frame.Add("heel_catch", heelPin, HeelCatch() - Pin(heelPin, 0.1, 1), FineBevel);
        frame.Add("catch_pin", heelPin, Pin(heelPin, 0.1, Side + 0.04), FineBevel);
    }

    /// <summary>Lines down its front keep the finger in the middle.</summary>
    private static Solid GroovedTrigger()
    {
        Solid trigger = Trigger.Body;
        for (int i = -1; i <= 1; i++) trigger = trigger.Drawn(Shapes.Box(Finish.Groove, 0.9, 0.05, i * 0.12 - 0.025, 2, 1.75, i * 0.12 + 0.025), Finish.SatinSteel, Finish.Groove);
        return trigger;
    }

    /// <summary>Turned up, its shaft stands before the trigger's bar: only the flat lets it pass. Turned down, it sets the slide free.</summary>
    private static Solid Lever()
    {
        const Finish steel = Finish.BlackSteel;
        Solid lever = Shapes.Plate(steel, Outline.Rounded((3.3, 2.55, 0.34), (3.9, 2.95, 0.3), (5.7, 2.75, 0.15), (5.7, 2.4, 0.15), (3.9, 2.25, 0.3)), -SlideSide - 0.2, -SlideSide - 0.03)
            + Shapes.Plate(steel, Outline.Corners((4.75, 2.46), (5.6, 2.48), (5.6, 2.68), (4.75, 2.74)), -SlideSide - 0.4, -SlideSide - 0.1);
        for (int i = 0; i < 3; i++) lever -= Shapes.Box(Finish.Groove, 4.9 + i * 0.24, 2, -3, 5 + i * 0.24, 4, -SlideSide - 0.34);
        return lever
            + Shapes.Plate(Finish.PolishedSteel, Outline.Circle(leverPin.X, leverPin.Y, 0.17, 14), -SlideSide - 0.23, 0.76)
            - Shapes.Box(Finish.PolishedSteel, 3, 2, 0.54, leverPin.X - 0.09, 3, 1);
    }

    /// <summary>
    /// Between the trigger's top and its spring, back along the right side of the magazine to the sear. The slide presses its
    /// hump down, and its hook slips off.
    /// </summary>
    private static Solid TriggerBar()
    {
        const Finish steel = Finish.PolishedSteel;
        return Shapes.Plate(steel, Outline.Rounded(
                (3.62, 2.48, 0.05), (3.62, 2.72, 0.05), (1.9, 2.95, 0.2), (-4.85, 2.95, 0.1), (-5, 3.28, 0.08), (-5.42, 3.28, 0.08), (-5.55, 2.9, 0.1), (-6.33, 2.8, 0.1), (-6.33, 2.3, 0),
                (-6.17, 2.3, 0), (-6.1, 2.55, 0), (-4.9, 2.62, 0.2), (1.7, 2.72, 0.1), (2, 2.48, 0.1)), 0.63, 0.73)
            + Shapes.Box(steel, -6.33, 2.3, -0.1, -6.17, 2.5, 0.7)
            + Shapes.Box(steel, 1.66, 2.6, -0.12, 1.8, 2.88, 0.7)
            + Shapes.Box(steel, -5.4, 3.14, 0.48, -5.03, 3.28, 0.7);
    }

    /// <summary>Two arms: the nose stands before the striker's lug, the bar's hook draws the tooth behind.</summary>
    private static Solid Sear() => Shapes.Plate(Finish.PolishedSteel, Outline.Rounded(
        (-4.74, 3.55, 0.03), (-4.92, 3.55, 0.03), (-5.3, 2.75, 0.1), (-5.6, 2.5, 0.1), (-6.15, 2.5, 0.03), (-6.15, 2.3, 0.03), (-5.98, 2.24, 0), (-5.98, 1.85, 0.1),
        (-5.4, 1.85, 0.05), (-5.1, 1.95, 0.05), (-5, 2.4, 0.1), (-4.78, 3.15, 0)), -0.14, 0.14);

    /// <summary>Of spring steel: its thin upper end leans on the frame, its hook carries the magazine.</summary>
    private static Solid HeelCatch()
    {
        const Finish steel = Finish.SatinSteel;
        Solid lever = Shapes.Plate(steel, Outline.Rounded(
            (-1.98, -4.7, 0.03), (-2.06, -4.7, 0.03), (-2.14, -5.9, 0.1), (-2.12, -7.7, 0.3), (-2.46, -7.95, 0.12), (-2.4, -8.58, 0.16),
            (-1.44, -8.58, 0.04), (-1.44, -8.36, 0.02), (-1.64, -8.36, 0), (-1.64, -7, 0.1), (-1.74, -5.9, 0.2)), -0.26, 0.26);
        for (int i = 0; i < 3; i++) lever -= Shapes.Box(Finish.Groove, -3, -8.38 + i * 0.14, -1, -2.4, -8.32 + i * 0.14, 1);
        return lever.Transform(InGrip);
    }

    /// <summary>What the frame is hollowed out for.</summary>
    private static Solid LockworkRoom()
    {
        const Finish inner = Finish.Inside;
        Solid room = Pin(TriggerPin, 0.13, 2) + Pin(searPin, 0.12, 2) + Pin(heelPin, 0.1, 2)
            + Shapes.Plate(inner, Outline.Circle(gripScrew.X, gripScrew.Y, 0.15, 12), -2, 2)
            + Shapes.Plate(inner, Outline.Circle(leverPin.X, leverPin.Y, 0.18, 14), -2, 0.78);
        // Trigger with its spring, and sear; both open to the top.
        room += Shapes.Box(inner, 0.1, 1.2, -0.34, 2.2, 4, 0.34) + Shapes.Box(inner, 2, 2.58, -0.16, 2.66, 4, 0.16);
        room += Shapes.Plate(inner, Outline.Corners((-4.4, 4), (-4.7, 1.36), (-6.5, 1.36), (-6.5, 4)), -0.28, 0.28);

        // The bar's channel, with a window through which one sees it below the slide.
        room += Shapes.Plate(inner, Outline.Corners((3.66, 4), (-6.5, 4), (-6.5, 1.95), (-5.95, 1.95), (-5.7, 2.26), (-4.9, 2.3), (-1.5, 2.5), (1.8, 2.44), (3.66, 2.44)), 0.58, 0.76)
            + Shapes.Box(inner, -6.5, 1.95, 0, -5.95, 4, 0.7) + Shapes.Box(inner, 1.6, 2.5, 0, 2.05, 4, 0.7);
        room += Shapes.Plate(inner, Outline.Rounded((-4.4, 2.48, 0.15), (0.35, 2.48, 0.15), (0.35, 4, 0), (-4.4, 4, 0)), 0.7, 2);

        // The catch lies in the back of the grip, open below.
        return room + (Shapes.Box(inner, -2.08, -9, -0.3, -1.4, -4.6, 0.3) + Shapes.Box(inner, -4, -9, -0.3, -1.4, -5.6, 0.3)).Transform(InGrip);
    }
}
