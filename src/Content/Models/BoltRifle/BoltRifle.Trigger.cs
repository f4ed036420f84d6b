/*
 * Builds the trigger group and the guard as solids and hangs them on the receiver. Outlines are
 * written in the assembled firearm's coordinates, so shapes that meet, such as sear and trigger
 * edge or screw and bore, fit only while their numbers agree. The constructor has to set receiver
 * before either method runs, and calls Animate after both. What works between the side plates is a
 * child of the group and goes where it goes; the group's pins and the guard's screws are children
 * of the receiver and move on their own.
 */
using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>
/// What lies between the finger and the striker. The striker's foot presses the sear down, an edge of the trigger holds it up;
/// pulled, the edge moves from under it.
/// </summary>
public sealed partial class BoltRifle
{
    /// <summary>
    /// Holes, pins and pivots follow these places, but the outlines of the sear and of the safety's
    /// lever don't: move one, and the outline needs the same shift.
    /// </summary>
    private static readonly Vector3 searPin = new(2.75f, 2.85f, 0), safetyPin = new(-1.75f, 2.74f, 0);

    private void AddTriggerGroup()
    {
        const Finish black = Finish.BlackSteel, steel = Finish.SatinSteel, bright = Finish.PolishedSteel, inner = Finish.Inside;

        // Two side plates, kept apart by blocks, with ears that reach into the receiver.
        Solid plates = Shapes.Plate(black, Outline.Rounded((-3.52, 2.3, 0.15), (3.93, 2.3, 0.15), (3.93, 3.46, 0), (3.22, 3.46, 0), (3.22, 3, 0), (-2.82, 3, 0), (-2.82, 3.4, 0), (-3.52, 3.4, 0)), -0.6, 0.6)
            - Shapes.Box(inner, -5, 1, -0.36, 5, 5, 0.36)
            + Shapes.Box(black, 3.3, 2.36, -0.4, 3.85, 2.95, 0.4) + Shapes.Box(black, -3.42, 2.36, -0.4, -2.9, 2.95, 0.4) + Shapes.Box(black, -1.15, 2.32, -0.4, -0.6, 2.52, 0.4)
            - Shapes.Plate(black, Outline.Box(-0.42, 2.58, 0.72, 2.88), -1, 1)
            - Across(inner, groupPinRear, 0.11, -1, 1) - Across(inner, groupPinFront, 0.11, -1, 1) - Across(inner, At(TriggerPin), 0.13, -1, 1) - Across(inner, At(searPin), 0.1, -1, 1)
            - Across(inner, At(safetyPin), 0.35, -1, 0, 16);
        // The blocks reach to 0.4 at each side and the walls begin at 0.36, which joins the
        // plates. They are added after the hollow is cut, or it would take them away.
        Part group = receiver.Add("trigger_group", new(0, 2.6f, 0), plates, FineBevel);
        receiver.Add("group_pin_rear", new(groupPinRear, 0), Across(bright, groupPinRear, 0.1, -1.03, 1.36), FineBevel);
        receiver.Add("group_pin_front", new(groupPinFront, 0), Across(bright, groupPinFront, 0.1, -1.63, 1.63), FineBevel);

        // The finger's side has ribs; above its pin stands the edge that holds the sear.
        Solid trigger = Trigger.Body - Shapes.Box(steel, 0, 2.78, -1, 3, 4, 1) + Shapes.Plate(bright, Outline.Corners((0.94, 2.7), (1.24, 2.7), (1.18, 3), (1, 3)), -0.2, 0.2) - Across(inner, At(TriggerPin), 0.13, -1, 1);
        for (int i = -2; i <= 2; i++) trigger = trigger.Drawn(Shapes.Box(Finish.Groove, 0.9, 0, i * 0.1 - 0.02, 3, 1.9, i * 0.1 + 0.02), steel, Finish.Groove);
        group.Add("trigger", TriggerPin, trigger, Bevel);
        group.Add("trigger_pin", TriggerPin, Across(bright, At(TriggerPin), 0.125, -0.64, 0.64), FineBevel);
        // Its rear end rests at the front of the low middle block, which ends at x -0.6. The
        // sear's spring stands on top of the same block.
        group.AddSpring("trigger_spring", new(-0.58f, 2.4f, 0), new(0.53f, 2.4f, 0), 0.1f, 0.02f, 5, plain: true);

        // From x 0.82 to 1.07 the sear's underside lies at 3.02; the trigger's edge ends at 3,
        // from x 1 to 1.18. So they overlap by 0.07, and past 1.07 the step up to 3.17 gives the
        // sear room to drop.
        group.Add("sear", searPin, Shapes.Plate(bright, Outline.Corners(
                (-2, 3), (-0.6, 3), (-0.5, 3.05), (0.74, 3.1), (0.82, 3.02), (1.07, 3.02), (1.07, 3.17), (1.46, 3.17), (1.46, 2.98), (2.3, 2.95), (2.5, 2.62), (3.03, 2.68), (3.03, 3.1), (2.5, 3.38),
                (-0.64, 3.4), (-0.74, 3.62), (-1.01, 3.62), (-1.12, 3.22), (-2, 3.18)), -0.22, 0.22)
            - Across(inner, At(searPin), 0.1, -1, 1), FineBevel);
        group.Add("sear_pin", searPin, Across(bright, At(searPin), 0.095, -0.64, 0.64), FineBevel);
        group.AddSpring("sear_spring", new(-0.87f, 2.53f, 0), new(-0.87f, 2.99f, 0), 0.11f, 0.02f, 4, plain: true);

        // A shaft with a flat lies below the sear's tail. Turned, its round side lifts the sear off the trigger.
        Solid safety = Across(steel, At(safetyPin), 0.34, -1.25, 0.3, 16) - Shapes.Box(steel, -3, safetyPin.Y + 0.24, -0.34, 0, 4, 1)
            + Shapes.Plate(black, Outline.Rounded((-2.1, 2.6, 0.15), (-1.4, 2.6, 0.15), (-1.62, 4.55, 0.12), (-2.14, 4.55, 0.12)), -1.25, -1.07)
            + Shapes.Plate(black, Outline.Rounded((-1.62, 4.05, 0.1), (-1.58, 4.6, 0.15), (-2.2, 4.6, 0.15), (-2.14, 4.05, 0.1)), -1.52, -1.1);
        for (int i = 0; i < 4; i++) safety = safety.Drawn(Shapes.Box(Finish.Groove, -3, 4.14 + i * 0.11, -2, 0, 4.18 + i * 0.11, -1.3), black, Finish.SatinSteel);
        // The shaft's round side reaches 2.74 + 0.34 = 3.08, its flat only 2.98, just under the
        // sear's tail at 3. The flat begins at z -0.34, so the shaft stays round in the left
        // plate's hole.
        group.Add("safety", safetyPin, safety, FineBevel);
    }

    private static Vector2 At(Vector3 place) => new(place.X, place.Y);

    /// <summary>The guard reaches forward around the magazine. Two long screws go through it and the stock.</summary>
    private void AddTriggerGuard()
    {
        const Finish black = Finish.BlackSteel, inner = Finish.Inside;
        Solid guard = Shapes.Plate(black, Outline.Rounded(
                (-4.72, 2.16, 0.1), (-4.72, 1.8, 0.1), (-3.5, 1.7, 0.3), (-2.7, -1.04, 0.5), (3.3, -1.04, 1.2), (4.7, 1.4, 0.5), (14.3, 1.5, 0.15), (14.3, 2.16, 0.1)), -0.62, 0.62)
            + Shapes.Plate(black, Outline.Rounded((4.4, 1.42, 0.1), (17.35, 1.5, 0.2), (17.35, 2.14, 0.1), (4.4, 2.14, 0.1)), -1.75, 1.75)
            - Shapes.Plate(black, Outline.Rounded((-0.7, 1.75, 0.2), (-1.75, -0.1, 0.6), (-0.9, -0.66, 0.4), (2.9, -0.66, 1), (4.2, 1.2, 0.5), (4.25, 1.75, 0.1)), -3, 3)
            - Shapes.Box(inner, 5.15, 0, -1.32, 13.05, 4, 1.32) - Shapes.Box(inner, -0.1, 1.5, -0.32, 2.2, 3, 0.32);
        foreach (var (name, x, head) in ((string, float, double)[])[("guard_screw_front", GuardScrewFront, 1.55), ("guard_screw_rear", GuardScrewRear, 1.78)])
        {
            // The wide bore ends 0.01 above the screw's head: for the front one at 1.75 over 1.74.
            // The guard above it, up to 2.14, is what the head holds.
            guard -= Upright(inner, x, 0.21, 1, 3) + Upright(inner, x, 0.39, 0, head + 0.2, sides: 16);
            receiver.Add(name, new(x, 2.2f, 0), Upright(Finish.SatinSteel, x, 0.37, head - 0.08, head + 0.19, sides: 16) + Upright(Finish.SatinSteel, x, 0.19, head + 0.1, 3.22, sides: 10)
                - Shapes.Box(Finish.Groove, x - 1, 0, -0.05, x + 1, head + 0.02, 0.05), FineBevel);
        }
        // Added after the loop, so that the guard has both bores.
        receiver.Add("trigger_guard", new(2, 1, 0), guard, FineBevel);
    }
}
