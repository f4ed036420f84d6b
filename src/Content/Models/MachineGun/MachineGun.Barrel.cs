/*
 * Builds the front of the gun: two barrels that can be changed for each other, each with its flash
 * hider, front sight and carrying handle, then the latch, the gas parts and the bipod. Three
 * methods hang these on the receiver, which must exist before they run. Round pieces are mostly
 * shaped about an axis at height zero and then lifted to Bore or Piston, so a height inside a
 * shape counts from that axis until it is moved. Cuts run past the metal they open, and Drawn
 * repaints just the finish it is told to look for.
 */
using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

public sealed partial class MachineGun
{
    /// <summary>The usual barrel, and a short one to change it for: ending of their nodes and muzzle.</summary>
    private static readonly (string Ending, float Muzzle)[] barrels = [("", 73.6f), ("_1", 59.6f)];

    /// <summary>The stud that the latch holds the barrel by, and the hinge of its handle.</summary>
    private static readonly Vector3 stud = new(17.2f, Bore, -1.3f), handlePin = new(20.3f, 7.86f, 0);

    private void AddBarrels()
    {
        const Finish steel = Finish.DarkSteel;
        foreach (var (ending, muzzle) in barrels)
        {
            // The sight is placed from the muzzle, so it keeps its distance on either barrel: its
            // foot begins at 60 on the long one (73.6 - 13.6) and at 46 on the short one.
            Part barrel = receiver.Add("barrel" + ending, new(30, Bore, 0), () => Mesh.From(FineBevel, Barrel(muzzle), FlashHider(muzzle), FrontSight(muzzle - 13.6f)));
            // The underscore is dropped here alone: the flashes are called fx_flash and fx_flash1,
            // while the barrels are barrel and barrel_1.
            barrel.Add("fx_flash" + ending.Replace("_", ""), new(muzzle + 0.1f, Bore, 0), () => MuzzleFlash.At(new(muzzle + 0.1f, Bore, 0), 12));

            // A hot barrel is carried by its handle, which folds to the right.
            Solid arm = Shapes.Plate(steel, Outline.Rounded((19.9, 7.57, 0), (20.7, 7.57, 0), (20.72, 8.3, 0), (21.7, 9.9, 0.8), (23.2, 10.5, 0), (23, 11.3, 0),
                (21.2, 10.7, 0.9), (19.9, 8.4, 0.3)), -0.3, 0.3, radius: 0.1, steps: 1) - HandlePin(0.13);
            Solid wood = Shapes.Turned(Finish.LongWalnut, 16, (22.6, 0.6), (22.9, 0.8), (27, 0.95), (32.6, 0.8), (33, 0.6)).Move(0, 10.9);
            wood = wood.Drawn(Shapes.Box(Finish.LongCheckered, 24.4, 9, -2, 31.4, 12, 2), Finish.LongWalnut, Finish.LongCheckered);
            barrel.Add("handle" + ending, handlePin, () => Mesh.From(FineBevel, arm, wood));
        }
        // Looked up by name, so the loop must have added the barrel first. The short barrel gets
        // no pin of its own.
        this["barrel"].Add("handle_pin", handlePin, HandlePin(0.12), FineBevel);

        // A hook before the barrel's stud; a thumb presses its ribbed end down.
        Solid latch = Shapes.Plate(Finish.SatinSteel, Outline.Rounded((12.9, 5.5, 0.2), (17.8, 5.55, 0.15), (17.8, 6.2, 0.3), (16.8, 6.45, 0.4), (12.9, 6.3, 0.2)), -2.12, -1.93)
            - Shapes.Box(Finish.SatinSteel, stud.X - 0.24, 5, -3, stud.X + 0.24, stud.Y + 0.24, 0)
            + Shapes.Plate(Finish.SatinSteel, Outline.Box(12.95, 5.55, 13.5, 6.25, radius: 0.1), -2.5, -2)
            + Shapes.Plate(Finish.PolishedSteel, Outline.Circle(latchPin.X, latchPin.Y, 0.26, 14), -2.2, -1.95);
        // These grooves end at z -2.4, so they mark the thumb piece, whose face is at -2.5, and
        // miss the latch behind it at -2.12.
        for (int i = 0; i < 3; i++) latch = latch.Drawn(Shapes.Box(Finish.Groove, 13.02 + i * 0.16, 5, -3, 13.1 + i * 0.16, 7, -2.4), Finish.SatinSteel, Finish.Groove);
        receiver.Add("barrel_latch", latchPin, latch.Drawn(Shapes.Box(Finish.Groove, 13.8, 5.92, -3, 14.2, 5.98, -2.15), Finish.PolishedSteel, Finish.Groove), FineBevel);
    }

    /// <summary>
    /// Serves both as the pin, with radius 0.12, and as the drill for its holes, with 0.13, which
    /// leaves 0.01 of play. It stands 0.1 out of the ears at either end.
    /// </summary>
    private static Solid HandlePin(double radius) => Shapes.Turned(Finish.PolishedSteel, 12, (19.35, radius), (21.25, radius)).Move(0, handlePin.Y);

    private static Solid Barrel(float muzzle)
    {
        const Finish steel = Finish.BluedSteel, inner = Finish.Inside;
        // Twelve points, by turns 0.41 and 0.38 from the axis, give a bore with six grooves.
        Vector2[] rifling = [.. Outline.Circle(0, 0, 1, 12).Select((p, i) => p * (i % 2 == 0 ? 0.41f : 0.38f))];
        // The steel stops 5 short of the muzzle; the flash hider covers the rest. The hollows
        // overlap a little along the barrel, as at 13.92 to 13.93, so that no thin wall is left
        // between them.
        Solid barrel = Shapes.Turned(steel, 22, (13.62, 1.5), (17.9, 1.5), (17.95, 1.28), (19.35, 1.28), (19.4, 1.6), (21.2, 1.6), (21.25, 1.32), (36.9, 1.2), (37, 1.06), (muzzle - 5, 0.95))
            + Shapes.Plate(Finish.SatinSteel, Outline.Circle(stud.X, 0, 0.2, 12), -2.2, -1.2)
            - Shapes.Turned(inner, 20, (13, 0.97), (13.93, 0.97)) - Shapes.Turned(inner, 20, (13.92, 1.28), (14.5, 1.28))
            - Shapes.Turned(inner, 16, (14, 0.61), (18.2, 0.6), (18.6, 0.44), (19.4, 0.4)) - Shapes.Bar(inner, rifling, 19, 80);
        // Fins cool it; before the front sight heat has coloured it.
        for (double x = 22.3; x < 36.6; x += 0.62) barrel = barrel.Drawn(Shapes.Box(Finish.Groove, x, -2, -2, x + 0.26, 2, 2), steel, Finish.Groove);
        // Moved to a whole multiple of the heat paint's length, so the band shifts by at most half
        // that length from its place 10.1 behind the muzzle, which is 63.5 on the long barrel.
        double hot = Math.Round((muzzle - 10.1) / Paintwork.HeatLength) * Paintwork.HeatLength;
        barrel = barrel.Drawn(Shapes.Box(steel, hot, -2, -2, hot + Paintwork.HeatLength, 2, 2), steel, Finish.HeatedSteel);
        // Two ears on a dark collar hold the handle.
        barrel = barrel.Drawn(Shapes.Box(Finish.DarkSteel, 19.39, -2, -2, 21.21, 2, 2), steel, Finish.DarkSteel);
        // Already at their final height, unlike the barrel, so they are joined to it only after it
        // has been lifted to Bore. The gap of 0.88 takes the handle's arm, 0.8 wide.
        Solid ears = Shapes.Box(Finish.DarkSteel, 19.45, 7.3, -0.3, 21.15, 8.1, 0.3) - Shapes.Box(Finish.DarkSteel, 19.86, 7.48, -1, 20.74, 9, 1) - HandlePin(0.13);
        // The bolt's lugs come in through two notches.
        return (barrel - Shapes.Box(inner, 13, -0.31, 0.8, 13.95, 0.31, 1.27).OnBothSides).Move(0, Bore) + ears;
    }

    /// <summary>Slots all around break up the fire.</summary>
    private static Solid FlashHider(float muzzle)
    {
        // Its back 1.2 slips over the barrel's end. The hole there is 0.94 against the barrel's
        // 0.95, so the two meet without a gap; then it narrows to 0.5 and widens again to the
        // front.
        Solid hider = Shapes.Bar(Finish.BlackSteel, Outline.Circle(0, 0, 1.45, 12), muzzle - 6.2, muzzle)
            - Shapes.Turned(Finish.Inside, 18, (muzzle - 7, 0.94), (muzzle - 4.9, 0.94), (muzzle - 4.8, 0.5), (muzzle - 4.4, 0.9), (muzzle + 1, 0.95));
        // Two slots in a row on each of six sides, from 4 to 2.6 and from 2.2 to 0.8 behind the
        // muzzle. They start at 0.8 from the axis, inside the hollow, and so go right through the
        // wall. The turning is about the axis at zero, so the lift to Bore has to come last.
        for (int side = 0; side < 6; side++)
            for (int i = 0; i < 2; i++)
                hider -= Shapes.Plate(Finish.Inside, Ended(muzzle - 4 + i * 1.8, -0.24, muzzle - 2.6 + i * 1.8, 0.24), 0.8, 3).Turn(Vector3.UnitX, side * 60);
        return hider.Move(0, Bore);
    }

    /// <summary>
    /// The hole is cut from the sleeve before the blade joins it, so it leaves the blade whole. At
    /// 0.9 it is narrower than the barrel, which therefore fills it.
    /// </summary>
    private static Solid FrontSight(float x) => Shapes.Plate(Finish.BlackSteel, Outline.Rounded((x, 6.4, 0), (x + 3.6, 6.4, 0), (x + 2.6, 10.2, 0.15), (x + 1.6, 10.2, 0.1)), -0.3, 0.3)
        + (Shapes.Turned(Finish.BlackSteel, 18, (x + 0.1, 1.25), (x + 3.5, 1.25)) - Shapes.Turned(Finish.Inside, 16, (x - 1, 0.9), (x + 5, 0.9))).Move(0, Bore);

    /// <summary>In front of the receiver's tube: the cylinder that the gas comes into, and a ring that lets more or less of it in.</summary>
    private void AddGasParts()
    {
        const Finish steel = Finish.SatinSteel, inner = Finish.Inside;
        Solid ring = Shapes.Turned(Finish.BlackSteel, 14, (48.45, 0.8), (49.6, 0.8)) + Shapes.Turned(steel, 12, (47.9, 0.44), (48.6, 0.44)) - Shapes.Turned(inner, 12, (48.8, 0.45), (51, 0.45));
        // Starting at 45 degrees puts the notches to either side of the white mark, which lies on
        // the right.
        for (int i = 0; i < 4; i++) ring -= Shapes.Box(Finish.Groove, 49.2, 0.62, -0.13, 50, 2, 0.13).Turn(Vector3.UnitX, 45 + i * 90);
        receiver.Add("gas_ring", new(49, Piston, 0), ring.Drawn(Shapes.Box(Finish.White, 48.6, -0.04, 0, 49.1, 0.04, 2), Finish.BlackSteel, Finish.White).Move(0, Piston), FineBevel);

        // A block on it meets the barrel's gas port.
        Solid cylinder = (Shapes.Turned(steel, 20, (42.45, 0.72), (48.42, 0.72)) + Shapes.Plate(steel, Outline.Corners((43.4, 0), (45.9, 0), (45.7, 2), (43.8, 2)), -0.66, 0.66)).Move(0, Piston)
            - Shapes.Turned(inner, 16, (42, 0.46), (49, 0.46)).Move(0, Piston) - Shapes.Turned(inner, 20, (42, 1.08), (49, 1.08)).Move(0, Bore);
        // Its hollows are cut at final height because they follow two axes: 0.46 around Piston,
        // for the piston's head of 0.43, and 1.08 around Bore, where the barrel rests in the
        // block.
        receiver.Add("gas_cylinder", new(45.4f, Piston, 0), cylinder, FineBevel);
    }

    /// <summary>It holds the gas cylinder from below.</summary>
    private void AddBipod()
    {
        const Finish steel = Finish.BlackSteel;
        // The box opens the round hole upwards, so that the clamp is a fork about the cylinder,
        // with 0.03 of play around its 0.72.
        Solid clamp = Shapes.Plate(steel, Outline.Rounded((46.1, 1.2, 0.4), (48.3, 1.2, 0.4), (48.3, 4.4, 0.3), (46.1, 4.4, 0.3)), -1.1, 1.1, radius: 0.12, steps: 1)
            - Shapes.Turned(Finish.Inside, 20, (45, 0.75), (49, 0.75)).Move(0, Piston) - Shapes.Box(Finish.Inside, 45, Piston, -0.75, 49, 6, 0.75);
        Part bipod = receiver.Add("bipod", new(47.2f, 3, 0), clamp, FineBevel);
        foreach (int side in (int[])[1, -1])
        {
            Solid leg = Shapes.Turned(Finish.DarkSteel, 12, (-0.4, 0.42), (12.5, 0.42), (12.55, 0.31), (20, 0.31)) + Shapes.Box(steel, 19.8, -0.5, -1, 20.6, 0.5, 1);
            for (int i = 0; i < 5; i++) leg = leg.Drawn(Shapes.Box(Finish.Groove, 13.4 + i * 1.1, -1, -1, 13.6 + i * 1.1, 1, 1), Finish.DarkSteel, Finish.Groove);
            // The leg is made lying along the barrel with its joint at zero. It is turned to point
            // down, then sideways, and only then moved, so that both turns are about the joint;
            // side mirrors the spread and the place.
            bipod.Add(side > 0 ? "leg_right" : "leg_left", new(47.2f, 1.4f, side * 1.5f), leg.Turn(Vector3.UnitZ, -90).Turn(Vector3.UnitX, side * -Spread).Move(47.2, 1.4, side * 1.5), FineBevel);
        }
    }
}
