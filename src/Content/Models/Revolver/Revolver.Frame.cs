using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

public sealed partial class Revolver
{
    private const float ShortBarrel = 14.1f, LongBarrel = 19.1f;

    private static Solid FrameBody()
    {
        const Finish steel = Finish.DarkSteel, inner = Finish.Inside;

        // Around the window for the cylinder, and down to where the guard begins.
        Solid frame = Shapes.Plate(steel, Outline.Rounded(
            (-1.7, 7.9, 0.3), (5.4, 7.9, 0), (5.4, 2.3, 0.2), (4.9, 1.6, 0.3), (-3, 1.6, 0.3), (-5, 1.2, 0.3), (-6.5, 1.4, 0.3), (-5.7, 3.5, 0.9), (-4.9, 4.6, 0.5), (-4.2, 4.95, 0.2),
            (-2.3, 5.2, 0.25), (-2.3, 7.3, 0.4)), -Side, Side, radius: 0.1);
        frame += GripCore(0);
        frame += Shapes.Plate(steel, Outline.Rounded(
                (-3.4, 2, 0), (-2.9, 0, 0), (-2.2, -0.2, 0.2), (-1.2, -1.04, 0.6), (3.5, -1.04, 1), (4.7, 0.8, 0.6), (5.1, 2, 0)), -0.45, 0.45, radius: 0.12)
            - Shapes.Plate(steel, Outline.Rounded((-0.7, 1.9, 0.3), (-1.75, -0.1, 0.5), (-1, -0.66, 0.4), (2.9, -0.66, 1), (4.25, 1.1, 0.7), (4.2, 1.9, 0.2)), -2, 2);

        // Shields behind the cylinder keep the rounds in.
        frame += Shapes.Turned(steel, 28, (-1.75, 1), (-1.25, 1.6), (-0.95, 1.74), (-0.66, 1.74)).Move(0, Axis) - Shapes.Box(steel, -3, Axis + 1.1, -2, 0, 9, 2)
            - Shapes.Box(steel, -3, 2, -2, 0, 3.7, 2) - Shapes.Box(steel, -3, 2, -3, 0, 9, -0.9);

        // A collar that the barrel is screwed into.
        frame += Shapes.Turned(steel, 28, (3.72, 1), (5.34, 1), (5.38, 0.94)).Move(0, Bore);

        // The window, the room for the crane, and the way for the extractor's rod, which swing out to the left.
        frame -= Shapes.Box(inner, -0.66, 3.3, -3, 3.72, 7.2, 3);
        frame -= Shapes.Plate(inner, Outline.Rounded((3.6, 2.6, 0), (4.56, 2.6, 0), (4.56, 5.85, 0.2), (3.6, 5.85, 0)), -2, 0.27);
        frame -= Shapes.Box(inner, 4.4, Axis - 0.36, -2, 6, Axis + 0.36, 0) + Shapes.Turned(inner, 18, (4.4, 0.36), (6, 0.36)).Move(0, Axis);
        frame -= Shapes.Turned(inner, 14, (3.6, 0.19), (6, 0.19)).Move(0, hinge.Y, hinge.Z);
        frame -= Shapes.Turned(inner, 20, (3.6, 0.76), (6, 0.76)).Move(0, Bore);

        // The lockwork lies under a plate on the right; the mainspring runs down the grip.
        frame -= SidePlate(inner, 0, Left, 3);
        frame -= Shapes.Plate(inner, Outline.Corners((-3.2, 1.7), (-3.2, 3), (-5, 3.4), (-5.9, 1.4), (-7.25, -3.5), (-5.5, -4), (-4.2, -0.2)), Left, 3);
        // Room for the hammer, the trigger, the cylinder's stop, the hand, and the pin.
        frame -= Shapes.Plate(inner, Outline.Corners((-2.35, 3), (-2.35, 9), (-9, 9), (-9, 4.4), (-6, 3)), -0.32, 0.32);
        frame -= Shapes.Box(inner, -0.3, 1, Left, 2.2, 2.2, 2);
        frame -= Shapes.Box(inner, 1.85, 2.8, -0.14, 2.5, 3.6, 0.14) + Shapes.Box(inner, -1.3, 2.8, 0.28, -0.5, 4.8, 0.42);
        frame -= Shapes.Turned(inner, 12, (-3, 0.12), (0, 0.12)).Move(0, Bore);

        // The thumb piece that lets the cylinder go, with its grooves.
        Solid latch = Shapes.Plate(Finish.SatinSteel, Outline.Rounded((-3.5, 4.1, 0.2), (-2, 4.1, 0.2), (-2, 4.72, 0.2), (-3.5, 4.72, 0.2)), -Side - 0.3, -Side + 0.02)
            - Grooves.Cut(-3.3, 4.18, 4.66, 5, floor: Side + 0.24, scale: 0.7).Mirrored;

        Solid rearSight = Shapes.Plate(Finish.BlackSteel, Outline.Rounded((-1.6, 7.85, 0), (0.8, 7.85, 0), (0.5, 8.2, 0.1), (-0.9, 8.5, 0.1), (-1.6, 8.5, 0.05)), -0.42, 0.42)
            - Shapes.Box(Finish.BlackSteel, -3, 8.2, -0.14, 2, 9, 0.14);
        return frame + latch + rearSight + Screws.Pin(hammerPin.X, hammerPin.Y, Side).Mirrored + Screws.Pin(2.5, 2.5, Side).Mirrored;
    }

    /// <summary>The frame's part inside the grip; a margin makes it wider.</summary>
    private static Solid GripCore(float margin) => Shapes.Plate(Finish.DarkSteel, Outline.Rounded(-margin,
        (-3, 2.2, 0), (-3.6, 0.2, 0.4), (-5, -4.9, 0.25), (-7.95, -4.1, 0.25), (-6.95, -1.4, 1.5), (-6.3, 1.2, 0.4), (-6, 2.2, 0)), -0.5 - margin, 0.5 + margin);

    private static Solid SidePlate(Finish finish, float margin, float from = Right, float to = Side) => Shapes.Plate(finish, Outline.Rounded(margin,
        (3, 1.95, 0.15), (3, 3.08, 0.15), (-0.4, 3.08, 0.2), (-0.95, 4.7, 0.25), (-2.5, 5, 0.2), (-4.1, 4.72, 0.2), (-4.75, 4.35, 0.3), (-5.3, 3.35, 0.3), (-5.2, 2.45, 0.2),
        (-3.2, 1.95, 0.3)), from, to);

    /// <summary>Two barrels of different length; one is on.</summary>
    private void AddBarrels()
    {
        frame.Add("barrel", new(5.4f, Bore, 0), Barrel(ShortBarrel), Bevel);
        frame.Add("barrel_1", new(5.4f, Bore, 0), Barrel(LongBarrel), Bevel);
    }

    /// <summary>With a rib on top, and below it a sleeve that the extractor's rod swings into.</summary>
    private static Solid Barrel(float end)
    {
        const Finish steel = Finish.BluedSteel, inner = Finish.Inside;
        Solid tube = (Shapes.Turned(steel, 28, (3.76, 0.7), (5.6, 0.7)) + Shapes.Turned(steel, 28, (5.44, 0.92), (end - 0.08, 0.92), (end, 0.84))).Move(0, Bore);
        Solid lug = Shapes.Plate(steel, Outline.Rounded((5.44, 4.5, 0), (end - 2.5, 4.5, 0.4), (end - 0.15, 5.75, 0.15), (end - 0.15, 6.6, 0), (5.44, 6.6, 0)), -0.58, 0.58, radius: 0.12);
        Solid rib = Shapes.Plate(steel, Outline.Rounded((5.44, 6.8, 0), (end - 0.15, 6.8, 0), (end - 0.15, 7.72, 0.1), (5.44, 7.72, 0)), -0.3, 0.3);
        Vector2[] rifling = [.. Outline.Circle(0, 0, 1, 24).Select((p, i) => p * (i / 2 % 2 == 0 ? 0.43f : 0.4f))];
        Solid hollow = (Shapes.Bar(inner, rifling, 3, 30) + Shapes.Turned(inner, 20, (3, 0.52), (4.2, 0.44)) + Shapes.Turned(steel, 24, (end - 0.08, 0.4), (end + 0.1, 0.54))).Move(0, Bore)
            + Shapes.Turned(inner, 18, (5, 0.26), (10.3, 0.26), (10.4, 0.2)).Move(0, Axis) + Shapes.Box(inner, 5, Axis - 0.33, -2, 10.35, Axis + 0.27, 0.03);
        Solid sight = Shapes.Plate(Finish.BlackSteel, Outline.Rounded((end - 2.1, 7.7, 0), (end - 0.35, 7.7, 0), (end - 0.85, 8.6, 0.15), (end - 1.2, 8.6, 0.08)), -0.14, 0.14);
        return tube + lug + rib - hollow + sight;
    }
}
