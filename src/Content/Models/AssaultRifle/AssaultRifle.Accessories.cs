/*
 * Builds what can be mounted on the rifle and hangs each piece on the part that carries it:
 * sights, laser, grip and side rail on the receiver, the bayonet on the barrel, the bipod on the
 * long barrel. Those parts and the forms must exist before AddAccessories runs. Pieces of one body
 * are passed as a solid, pieces of several bodies or finishes as a function that makes the mesh.
 * Positions at the muzzle and the bipod are reckoned from the forms, the others are fixed numbers
 * in the frame of the whole rifle.
 */
using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

public sealed partial class AssaultRifle
{
    /// <summary>They clamp the carry handle to the rail.</summary>
    private static readonly (string Name, float X)[] handleScrews = [("handle_screw_front", 9.9f), ("handle_screw_rear", -4.7f)];

    private void AddAccessories()
    {
        const Finish steel = Finish.DarkSteel, black = Finish.BlackSteel;

        // The carry handle has the rear sight on its top; without it, a small sight stands up on the rail.
        Solid handle = Shapes.Plate(steel, Outline.Rounded((-6.4, 8.4, 0.1), (-5.2, 10.6, 0.6), (-3.6, 11.9, 0.6), (8.6, 11.4, 0.6), (11.4, 8.4, 0.1)), -0.85, 0.85, radius: 0.09, steps: 1)
            - Shapes.Plate(steel, Outline.Rounded((-3.7, 8.9, 0.4), (-2.9, 10.4, 0.5), (8, 10.1, 0.6), (9, 8.9, 0.3)), -2, 2)
            - Shapes.Box(steel, -8, 8, -1.06, 13, 8.52, 1.06);
        // Each clamp is a bridge from y 8.5 up with a cheek on either side that reaches down to
        // 8.28, so it straddles the rail. Cheeks and bridge overlap between z 1.02 and 1.1, which
        // makes them one body.
        Solid clamps = (Shapes.Box(steel, -6.6, 8.28, 1.02, -3.4, 9.1, 1.2) + Shapes.Box(steel, 8.8, 8.28, 1.02, 11.6, 9.1, 1.2)).OnBothSides + Shapes.Box(steel, -6.6, 8.5, -1.1, -3.4, 9.1, 1.1)
            + Shapes.Box(steel, 8.8, 8.5, -1.1, 11.6, 9.1, 1.1);
        // Each screw's x must lie within a clamp: 9.9 between 8.8 and 11.6, -4.7 between -6.6 and
        // -3.4. Move a clamp and its screw together.
        foreach (var (name, x) in handleScrews)
        {
            // Reaches past both sides, so the hole goes right through. Handle and clamps are
            // separate bodies, so each needs its own cut.
            Solid bore = Shapes.Plate(Finish.Inside, Outline.Circle(x, 8.75, 0.17, 12), -2, 2);
            clamps -= bore;
            handle -= bore;
            // Only the head is mirrored, to the left side. The shaft has a radius of 0.16 in a
            // bore of 0.17, and its end stands 0.04 out of the right cheek, which ends at 1.2.
            receiver.Add(name, new(x, 8.75f, -1.2f), ScrewHead(x, 8.75, 1.21, 1.5).Mirrored + Shapes.Plate(Finish.SatinSteel, Outline.Circle(x, 8.75, 0.16, 12), -1.25, 1.24), FineBevel);
        }
        // The notch is 0.28 wide and 0.4 deep, from the top at 12.6 down to 12.2, and open to
        // front and rear.
        Solid sight = Shapes.Plate(black, Outline.Rounded((-5, 11.2, 0), (-3.2, 11.6, 0), (-3.3, 12.6, 0.1), (-4.6, 12.6, 0.1)), -0.6, 0.6) - Shapes.Box(black, -6, 12.2, -0.14, -2, 13, 0.14);
        // Handle and clamps are read when the function runs, so it gets them with the bores
        // already cut.
        receiver.Add("carry_handle", new(2, 9, 0), () => Mesh.From(Bevel, handle, clamps, sight));
        receiver.Add("rear_sight", new(-7, 8.55f, 0), Shapes.Plate(black, Outline.Rounded((-7.6, 8.5, 0), (-5.8, 8.5, 0), (-6, 8.9, 0.1), (-6.6, 10.3, 0.15), (-7.3, 10.3, 0.15)), -0.55, 0.55)
            - Shapes.Turned(black, 12, (-9, 0.12), (0, 0.12)).Move(0, 9.9), FineBevel);

        // The box cuts a tunnel through the whole length and leaves side walls of 1.7 - 1.25 =
        // 0.45.
        Solid optic = Shapes.Plate(black, Outline.Rounded((0.8, 8.95, 0.2), (8, 8.95, 0.2), (8.6, 12, 0.8), (7.2, 12.6, 0.6), (1.8, 12.6, 0.6), (0.4, 11.8, 0.6)), -1.7, 1.7, radius: 0.12)
            - Shapes.Box(Finish.Inside, -2, 9.7, -1.25, 12, 12, 1.25);
        // The panes stay 0.02 short of the tunnel's walls on all four sides, so that no faces
        // coincide.
        receiver.Add("optic", new(4, 10, 0), () => Mesh.From(FineBevel, optic,
            Shapes.Box(Finish.ClearGlass, 7.6, 9.72, -1.23, 7.72, 11.98, 1.23), Shapes.Box(Finish.ClearGlass, 1.2, 9.72, -1.23, 1.32, 11.98, 1.23),
            Shapes.Box(steel, 1.2, 8.28, 1.02, 7.4, 9, 1.22).OnBothSides + Shapes.Box(steel, 1.2, 8.55, -1.1, 7.4, 9, 1.1)));

        // Below and beside the handguard.
        receiver.Add("laser", new(24, 3, 0), () => Mesh.From(FineBevel,
            Shapes.Plate(black, Outline.Box(21, 1.7, 27.4, 3.35, radius: 0.3), -1, 1, radius: 0.1) - Shapes.Turned(Finish.Inside, 14, (27, 0.42), (29, 0.42)).Move(0, 2.6),
            Shapes.Turned(Finish.Glass, 14, (27.1, 0.4), (27.2, 0.4)).Move(0, 2.6)));
        receiver.Add("foregrip", new(18.6f, 3.5f, 0), Shapes.Plate(Finish.Walnut,
            Outline.Rounded((17, 3.42, 0.6), (20.4, 3.42, 0.6), (19.9, -4, 0.9), (16.8, -4, 0.9)), -1.35, 1.35, radius: 0.5, steps: 3), FineBevel);
        // The rail is made facing up at height 2.28. The quarter turn makes that height its
        // distance to the right, and only then is it lifted to 6.8; the other way round, the lift
        // would be turned sideways too.
        receiver.Add("side_rail", new(25, 6.6f, 2.3f), Rail.Top(18, 29, 2.28, half: 0.85).Turn(Vector3.UnitX, 90).Move(0, 6.8), FineBevel);

        // At the muzzle of the rifle.
        float end = forms[0].Muzzle;
        // Each groove starts at z 0.08 in a blade that ends at 0.16, so 0.16 of steel remains
        // between the two.
        Solid blade = Shapes.Plate(Finish.PolishedSteel, Outline.Rounded((end - 0.5, 2.35, 0), (end + 15, 2.35, 3), (end + 18.5, 3.6, 0.05), (end - 0.5, 3.7, 0)), -0.16, 0.16)
            - Shapes.Plate(Finish.SatinSteel, Outline.Box(end + 2, 2.95, end + 13, 3.25, radius: 0.14), 0.08, 1).OnBothSides;
        Part barrel = this["barrel"];
        // The grip ends at end - 0.4 and the blade begins at end - 0.5, so they overlap and show
        // no gap. The rings are bored around the height of Bore, not around the grip.
        barrel.Add("bayonet", new(end, 3, 0), () => Mesh.From(FineBevel, blade,
            Shapes.Plate(black, Outline.Rounded((end - 8.6, 2.2, 0.4), (end - 0.4, 2.2, 0.4), (end - 0.4, 3.9, 0.4), (end - 8.6, 3.9, 0.4)), -0.8, 0.8, radius: 0.3),
            Shapes.Plate(steel, Outline.Rounded((end - 0.9, 1.7, 0.2), (end - 0.42, 1.7, 0.2), (end - 0.42, 6.9, 0.2), (end - 0.9, 6.9, 0.2)), -1.25, 1.25)
                - Shapes.Turned(Finish.Inside, 20, (end - 3, 0.83), (end + 3, 0.83)).Move(0, Bore),
            // A second ring keeps its grip on the barrel.
            Shapes.Plate(steel, Outline.Rounded((end - 8.4, 3.5, 0.1), (end - 7.8, 3.5, 0.1), (end - 7.8, 6.6, 0.2), (end - 8.4, 6.6, 0.2)), -1.15, 1.15)
                - Shapes.Turned(Finish.Inside, 20, (end - 10, 0.86), (end - 5, 0.86)).Move(0, Bore)));

        // Two legs on the long barrel.
        float foot = forms[2].Guard + 4.6f;
        // The result is kept because both legs are added to it, not to the barrel.
        Part bipod = this["barrel_long"].Add("bipod", new(foot, 4.2f, 0),
            Shapes.Plate(black, Outline.Rounded((foot - 0.7, 3.2, 0.2), (foot + 0.7, 3.2, 0.2), (foot + 0.7, 6.5, 0.3), (foot - 0.7, 6.5, 0.3)), -1.15, 1.15, radius: 0.09)
            - Shapes.Turned(Finish.Inside, 20, (foot - 2, 0.86), (foot + 2, 0.86)).Move(0, Bore), FineBevel);
        foreach (int side in (int[])[1, -1])
        {
            // Lies along x from the origin, as pairs of position and radius: a thick tube to 13, a
            // thinner one to 21.5, then the foot.
            Solid leg = Shapes.Turned(black, 12, (0, 0.3), (13, 0.3), (13.05, 0.22), (21.5, 0.22), (21.55, 0.45), (22.3, 0.45));
            // The first turn points the leg down, the second spreads it by 15 degrees, outward on
            // either side. Turns go about the origin, so the move to the hinge comes last. The
            // right foot ends near y 3.9 - 21.5 = -17.6 and z 0.75 + 5.8 = 6.5.
            bipod.Add(side > 0 ? "leg_right" : "leg_left", new(foot, 3.9f, side * 0.75f), leg.Turn(Vector3.UnitZ, -90).Turn(Vector3.UnitX, side * -15).Move(foot, 3.9, side * 0.75), FineBevel);
        }
    }
}
