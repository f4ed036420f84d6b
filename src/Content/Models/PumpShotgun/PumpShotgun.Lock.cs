using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>The trigger group: a housing that two pins hold in the receiver, with the whole lock and the lifter in it.</summary>
public sealed partial class PumpShotgun
{
    /// <summary>How far the hammer lies back when it is cocked, which is how it rests.</summary>
    private const float Cocked = 75;

    private static readonly Vector3 groupPinFront = new(3.7f, 2.62f, 0), groupPinRear = new(-4.8f, 2.55f, 0), hammerPin = new(2.3f, 3.9f, 0), searPin = new(0.95f, 3.28f, 0),
        lifterPin = new(4.6f, 4.3f, 0), dogPin = new(3.75f, 4.32f, 0.56f), leverPin = new(-1, 3.4f, -1.17f), safetyPlace = new(-0.9f, 2.42f, 0);

    /// <summary>Where the hammer's spring leans on the housing; where its plunger pushes on the upright hammer, from its pin; and how far behind that the spring ends.</summary>
    private static readonly Vector3 springSeat = new(-4.22f, 2.7f, 0), push = new(-0.52f, 1.5f, 0);

    /// <inheritdoc cref="springSeat"/>
    private const float Collar = 1.03f;

    /// <summary>How far to the right of the middle the safety's ball lies.</summary>
    private const float BallSide = 0.64f;

    private void AddTriggerGroup()
    {
        const Finish steel = Finish.SatinSteel, bright = Finish.PolishedSteel;
        Part group = receiver.Add("trigger_group", new(0, 2, 0), HousingBody(), Bevel);
        foreach (var (name, place) in ((string, Vector3)[])[("group_pin_front", groupPinFront), ("group_pin_rear", groupPinRear)])
            receiver.Add(name, place, Across(bright, place, 0.2, -Side - 0.05, Side + 0.05, 14)
                .Drawn(Across(Finish.Groove, place, 0.1, -3, 3), bright, Finish.Groove), FineBevel);

        group.Add("hammer", hammerPin, Hammer().Turn(Vector3.UnitZ, Cocked).Move(hammerPin.X, hammerPin.Y), FineBevel);
        group.Add("hammer_pin", hammerPin, CrossPin(hammerPin, 0.13), FineBevel);
        Vector3 ball = PushedBy(Cocked), way = Vector3.Normalize(ball - springSeat);
        group.Add("hammer_plunger", ball, Shapes.Turned(bright, 10, (-4.6, 0.07), (-4.55, 0.1), (-Collar, 0.1), (-Collar, 0.24), (-Collar + 0.1, 0.24), (-Collar + 0.1, 0.1), (-0.12, 0.1), (-0.1, 0.14), (0.06, 0.13), (0.13, 0.05))
            .Turn(Vector3.UnitZ, LeanOf(way)).Move(ball.X, ball.Y), FineBevel);
        group.AddSpring("hammer_spring", springSeat, ball - way * Collar, 0.25f, 0.035f, 12, plain: true);

        // Its nose stands before a step of the hammer; the trigger's tail lifts its other end.
        group.Add("sear", searPin, Shapes.Plate(bright, Outline.Corners(
                (2.14, 3.08), (2.18, 3.43), (2, 3.43), (1.7, 3.3), (1.15, 3.52), (0.75, 3.5), (0.1, 3.2), (0.06, 3), (0.34, 2.97), (0.75, 3.08)), -0.22, 0.22) - CrossPin(searPin, 0.1), FineBevel);
        group.Add("sear_pin", searPin, CrossPin(searPin, 0.09), FineBevel);
        group.AddSpring("sear_spring", new(2, 2.77f, 0), new(2, 3.09f, 0), 0.12f, 0.02f, 4, plain: true);

        AddReleaseLever(group);

        group.Add("trigger", TriggerPin, Trigger.Body
            + Shapes.Plate(steel, Outline.Corners((0.8, 2.4), (0.3, 2.3), (-0.5, 2.15), (-1.2, 2.15), (-1.2, 1.98), (0.8, 1.85)), -0.15, 0.15)
            + Shapes.Plate(steel, Outline.Corners((0.8, 2.95), (0.05, 2.95), (0.05, 2.78), (0.6, 2.45), (1.3, 2.45), (2.2, 2.6), (2.2, 2.75), (1.3, 2.85)), -0.2, 0.2)
            - CrossPin(TriggerPin, 0.13), Bevel);
        group.Add("trigger_pin", TriggerPin, CrossPin(TriggerPin, 0.12), FineBevel);

        // A bolt across, with a notch for the trigger's tail. Its red ring shows when one can fire.
        group.Add("safety", safetyPlace, Across(steel, safetyPlace, 0.25, -2.05, 1.6, 16).Painted(Shapes.Box(Finish.RedPaper, -3, 0, -1.95, 1, 4, -1.76), Finish.RedPaper)
            - Shapes.Box(steel, -3, 2, -0.21, 1, 2.54, 0.21), FineBevel);
        group.Add("safety_ball", safetyPlace with { Y = 2.95f, Z = BallSide }, () =>
        {
            Mesh mesh = Mesh.From(0, Upright(bright, 0.03, 0.11, 2.66, 2.7) + Upright(bright, 0.11, 0.11, 2.7, 2.8), Upright(Finish.Brass, 0.17, 0.17, 3.24, 3.34));
            mesh.Add(Shapes.Wire(Finish.SpringSteel, [.. Shapes.Helix(2.8f, 3.24f, 0.09f, 0.02f, 5, 7).Select(p => new Vector3(safetyPlace.X + p.Y, p.X, BallSide + p.Z))], 0.02f, 3));
            return mesh;

            static Solid Upright(Finish finish, double low, double high, double from, double to) =>
                Shapes.Turned(finish, 10, (from, low), (to, high)).Turn(Vector3.UnitZ, 90).Move(safetyPlace.X, 0, BallSide);
        });

        AddLifter(group);
    }

    private static Solid HousingBody()
    {
        const Finish steel = Finish.BlackSteel, inner = Finish.Inside;
        Solid body = Shapes.Plate(steel, Outline.Rounded((5, 2.9, 0.1), (-6, 2.9, 0.2), (-6.05, 2.1, 0.1), (-3.3, 1.9, 0.2), (5, 1.9, 0.2)), -1.08, 1.08)
            + Shapes.Plate(steel, Outline.Corners((5, 2.25), (-6.05, 2.25), (-6.05, 2.12), (-3.3, 1.93), (5, 1.93)), -Hollow + 0.05, Hollow - 0.05)
            + Shapes.Plate(steel, Outline.Rounded((-3.2, 2.4, 0), (-2.6, -1.04, 0.5), (3.3, -1.04, 1.2), (5, 1.3, 0.6), (5.1, 2.4, 0)), -0.6, 0.6, radius: 0.13)
            - Shapes.Plate(steel, Outline.Rounded((-0.7, 1.75, 0.3), (-1.75, -0.1, 0.6), (-0.9, -0.66, 0.4), (2.9, -0.66, 1), (4.4, 1.2, 0.5), (4.45, 1.75, 0.1)), -2, 2);
        // Two walls carry the pins of hammer, sear and lifter; an ear on the left the release lever.
        body += Shapes.Plate(steel, Outline.Rounded((0.3, 2.7, 0), (5, 2.7, 0), (5, 4.7, 0.35), (4.1, 4.7, 0.3), (3.5, 4.1, 0.3), (2.9, 4.45, 0.3), (1.8, 4.45, 0.3), (1.2, 3.65, 0.3), (0.3, 3.6, 0.2)), 0.9, 1.08).OnBothSides
            + Shapes.Plate(steel, Outline.Rounded((-1.5, 2.7, 0), (-0.5, 2.7, 0), (-0.6, 3.65, 0.3), (-1.4, 3.65, 0.3)), -1.08, -0.9)
            + Across(Finish.PolishedSteel, leverPin, 0.12, -1.27, -1)
            + Shapes.Deck(steel, Outline.Circle(safetyPlace.X, BallSide, 0.22, 12), 2.7, 3.22);

        // A slot along the middle for the lock, its floor open for the trigger and its tail.
        body -= Shapes.Box(inner, -4.24, 2.2, -0.42, 4.9, 4, 0.42) + Shapes.Box(inner, 0.1, 1.5, -0.34, 2.3, 2.3, 0.34) + Shapes.Box(inner, -1.35, 1.94, -0.2, 0.5, 2.3, 0.2);
        // The hammer's stud reaches over the release lever, whose button hangs below.
        body -= Shapes.Box(steel, 2.58, 3.55, -2, 3.22, 6, -0.5) + Shapes.Box(steel, -3.2, 1, -2, -2.1, 2.6, -1.07);
        body -= CrossPin(hammerPin, 0.14) + CrossPin(searPin, 0.1) + CrossPin(TriggerPin, 0.13) + CrossPin(lifterPin, 0.13) + Across(inner, groupPinFront, 0.21, -2, 2) + Across(inner, groupPinRear, 0.21, -2, 2);
        return (body - Across(inner, safetyPlace, 0.26, -2, 2, 16) - Shapes.Deck(inner, Outline.Circle(safetyPlace.X, BallSide, 0.14, 12), 2.4, 4))
            .Drawn(new Engraving(Number, -3.9, 2.42, 0.32) + new Engraving(Number, -1.5, 2.42, 0.32, isLeft: true), steel, Finish.SatinSteel);
    }

    /// <summary>Through the housing's walls.</summary>
    private static Solid CrossPin(Vector3 place, double radius) => Across(Finish.PolishedSteel, place, radius, -1.11, 1.11);

    /// <summary>Drawn upright over its pin. At its foot is the step for the sear, in its back a pocket for the plunger, on its left the stud that lets the forend go.</summary>
    private static Solid Hammer() => Shapes.Plate(Finish.DarkSteel, Outline.Corners(
            (-0.618, -0.054), (-0.56, -0.26), (-0.44, -0.44), (-0.26, -0.56), (-0.054, -0.618), (0.25, -0.45), (0.6, -0.42), (0.93, -0.36), (0.97, -0.08), (0.42, 0.3), (0.42, 1.6), (0.8, 1.95), (0.8, 3),
            (0.7, 3.08), (-0.1, 3.1), (-0.32, 2.95), (-0.42, 2.6), (-0.42, 0.4), (-0.44, -0.038)), -0.36, 0.36)
        + Across(Finish.PolishedSteel, new(0.773f, -0.207f, 0), 0.1, -1.23, -0.3, 10)
        - Across(Finish.DarkSteel, push, 0.16, -1, 1) - CrossPin(Vector3.Zero, 0.14);

    /// <summary>Where the plunger's end stands when the hammer lies back so far.</summary>
    private static Vector3 PushedBy(double degrees) => hammerPin + Vector3.Transform(push, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, (float)double.DegreesToRadians(degrees)));

    /// <summary>Against the barrel, in degrees.</summary>
    private static float LeanOf(Vector3 way) => float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));

    /// <summary>Its nose stands behind the end of the forend's left bar. Its button hangs out behind the guard.</summary>
    private static void AddReleaseLever(Part group)
    {
        const Finish steel = Finish.BluedSteel;
        Solid lever = Shapes.Plate(steel, Outline.Corners(
                (-3, 1.7), (-2.35, 1.7), (-2.3, 3), (-1.6, 3.12), (0.5, 3.2), (3, 3.42), (5.4, 3.5), (6.8, 4.2), (8.15, 4.8), (8.15, 5.15), (7.85, 5.15), (6.6, 4.55), (5.2, 3.8), (3, 3.71), (-0.5, 3.66), (-1.5, 3.66), (-2.9, 3.4)), -1.24, -1.11)
            + Shapes.Box(steel, 7.85, 4.85, -1.24, 8.15, 5.15, -0.98)
            + Shapes.Plate(steel, Outline.Rounded((-3.05, 1.45, 0.1), (-2.3, 1.45, 0.1), (-2.3, 1.86, 0.05), (-3.05, 1.86, 0.05)), -1.3, -0.65)
            - Across(Finish.Inside, leverPin, 0.13, -2, 0);
        for (int i = 0; i < 3; i++) lever = lever.Drawn(Shapes.Box(Finish.Groove, -2.92 + i * 0.2, 1.3, -2, -2.84 + i * 0.2, 1.85, 0), steel, Finish.Groove);
        group.Add("release_lever", leverPin, lever, FineBevel);
        group.AddSpring("release_spring", new(4.3f, 2.25f, -1.17f), new(4.3f, 3.46f, -1.17f), 0.1f, 0.02f, 7, plain: true);
    }

    private void AddLifter(Part group)
    {
        const Finish steel = Finish.PolishedSteel;
        // A shelf with an arm on each side; the right one also carries the dog.
        Solid arm = Shapes.Plate(steel, Outline.Rounded((4.2, 4, 0.15), (5.12, 3.05, 0.1), (5.15, 2.4, 0), (6, 2.4, 0), (5.8, 2.9, 0.2), (5, 4.65, 0.2), (4.25, 4.65, 0.2)), 0.66, 0.8);
        Solid shelf = Shapes.Deck(steel, Outline.Rounded((5.15, -0.8, 0), (11, -0.8, 0.3), (11.4, -0.4, 0.2), (11.1, 0, 0.3), (11.4, 0.4, 0.2), (11, 0.8, 0.3), (5.15, 0.8, 0)), 2.4, 2.56);
        Part lifter = group.Add("lifter", lifterPin, arm.OnBothSides + shelf
            + Shapes.Plate(steel, Outline.Rounded((3.45, 4.1, 0.2), (4.5, 4.1, 0), (4.5, 4.6, 0), (3.45, 4.6, 0.2)), 0.66, 0.8) + Across(steel, dogPin, 0.09, 0.46, 0.7, 10)
            - CrossPin(lifterPin, 0.13), FineBevel);
        group.Add("lifter_pin", lifterPin, CrossPin(lifterPin, 0.12), FineBevel);
        // The bolt's runner folds it back on its way to the rear, and presses on it on its way home.
        lifter.Add("lifter_dog", dogPin, Shapes.Plate(Finish.DarkSteel, Outline.Corners((3.53, 4.12), (3.97, 4.12), (3.98, 4.55), (3.7, 5.3), (3.5, 5.3), (3.5, 4.6)), 0.47, 0.63) - Across(steel, dogPin, 0.1, 0, 1, 10), FineBevel);
    }
}
