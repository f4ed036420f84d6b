/*
 * Builds the scope and its mount from solids in the rifle's own coordinates, x along the bore and
 * y up. AddScope hangs the rail, caps, screws and scope on the receiver but the ring seats on the
 * rail, so the rail must be added first. RingAt gives a whole ring, from which AddScope keeps the
 * top as a cap and Seat the bottom. PutOn later lifts these parts by name, while the rail stays.
 */
using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>The scope on its base: two rings, each in two halves that screws draw together.</summary>
public sealed partial class BoltRifle
{
    /// <summary>
    /// A ring's length along the bore, and where the turrets' axis crosses it: at 8.9 they stand
    /// clear between the rings, which cover 3.7 to 5.4 and 12.6 to 14.3.
    /// </summary>
    private const float Ring = 1.7f, Turrets = 8.9f;

    /// <summary>Where the rings begin.</summary>
    private static readonly (string Name, float X)[] rings = [("ring_cap_front", 12.6f), ("ring_cap_rear", 3.7f)];

    /// <summary>Where their screws go through, to both sides.</summary>
    private static readonly float[] flanges = [-1.86f, 1.86f];

    /// <summary>
    /// One name for each pairing of ring and flange, front ring first and negative side first, so
    /// ring_screw_3 is the rear ring's at z -1.86. A third ring would need two more names here, and
    /// its own Seat.
    /// </summary>
    private static readonly string[] ringScrews = ["ring_screw_1", "ring_screw_2", "ring_screw_3", "ring_screw_4"];

    private void AddScope()
    {
        const Finish black = Finish.BlackSteel, inner = Finish.Inside;

        // A slotted rail, with a flat for a screw at each end.
        Solid flats = Shapes.Box(black, 2.05, 6.24, -0.95, 3.35, 6.48, 0.95) + Shapes.Box(black, 15.65, 6.24, -0.95, 17.1, 6.48, 0.95);
        // Radius 0.17 leaves the 0.15 shanks a little room.
        foreach (float x in (float[])[BaseScrewRear, BaseScrewFront]) flats -= Upright(inner, x, 0.17, 5, 8);
        Part rail = receiver.Add("scope_base", new(9, 6.4f, 0), () => Rail.On(Mesh.From(flats, FineBevel), 3.3, 15.7, 6.24));
        foreach (var (name, x) in ((string, float)[])[("base_screw_front", BaseScrewFront), ("base_screw_rear", BaseScrewRear)])
            receiver.Add(name, new(x, 6.4f, 0), Upright(Finish.SatinSteel, x, 0.34, 6.49, 6.7, sides: 14) + Upright(Finish.SatinSteel, x, 0.15, 6, 6.55, sides: 10)
                - Shapes.Box(Finish.Groove, x - 1, 6.62, -0.045, x + 1, 8, 0.045), FineBevel);

        Solid seats = Seat(rings[0].X) + Seat(rings[1].X);
        rail.Add("ring_seats", new(9, 7.5f, 0), seats, FineBevel);
        // Caps begin 0.03 above the scope's axis and seats end 0.03 below it, which leaves a gap
        // of 0.06 between the halves.
        foreach (var (name, x) in rings)
            receiver.Add(name, new(x + Ring / 2, Sight + 1, 0), RingAt(x) & Shapes.Box(black, x - 1, Sight + 0.03, -3, x + 3, Sight + 3, 3), FineBevel);
        // They come off together with their washers, and each turns.
        (float X, float Z)[] places = [.. rings.SelectMany(ring => flanges.Select(z => (ring.X + Ring / 2, z)))];
        Part screws = receiver.Add("ring_screws", new(9, Sight + 0.4f, 0), () => Mesh.From(0, [.. places.Select(at => Washer(at.X, at.Z))]));
        for (int i = 0; i < places.Length; i++) screws.Add(ringScrews[i], new(places[i].X, Sight + 0.4f, places[i].Z), RingScrew(places[i].X, places[i].Z), FineBevel);

        // The straight middle, radius 1.28 from -2.4 to 14.6, fits the rings' bore of 1.29; a ring
        // reaching past either end would cut into the widening tube.
        Solid tube = Shapes.Turned(black, 26, (-8.4, 1.85), (-8.2, 2.05), (-4.8, 2.05), (-4.6, 1.9), (-3.4, 1.9), (-2.4, 1.28), (14.6, 1.28), (17.4, 2.5), (22.3, 2.5), (22.5, 2.35))
            - Shapes.Turned(inner, 24, (21, 2.1), (23, 2.2)) - Shapes.Turned(inner, 22, (-9, 1.75), (-7.2, 1.65));
        // A ring for the power, knurled, and lines that a lathe leaves.
        tube = tube.Drawn(Shapes.Turned(Finish.Knurled, 12, (-4.45, 3), (-3.55, 3)), black, Finish.Knurled).Drawn(Shapes.Turned(Finish.Groove, 12, (21.5, 3), (21.6, 3)), black, Finish.Groove)
            .Drawn(Shapes.Turned(Finish.Groove, 12, (-7.8, 3), (-7.7, 3)), black, Finish.Groove);
        // Each lens stands on the floor of the hollow at its end, slightly narrower than the wall
        // around it.
        Solid glass = Shapes.Turned(Finish.Glass, 24, (21, 2.08), (21.2, 2.08), (21.35, 1.2), (21.4, 0.1)) + Shapes.Turned(Finish.Glass, 20, (-7.4, 0.1), (-7.35, 1.2), (-7.2, 1.62), (-7, 1.62));
        // Turrets for height and side, ribbed for the fingers, with a scale below.
        Solid turrets = Turret(2.5) + Turret(2.3).Turn(Vector3.UnitX, 90);
        receiver.Add("scope", new(7, Sight, 0), () => Mesh.From(FineBevel, tube.Move(0, Sight), glass.Move(0, Sight), turrets.Move(0, Sight)));

        // Thin gaps keep faces from coinciding: the flange ends at 0.36 above the axis, the washer
        // fills 0.365 to 0.4, and the screw's head starts at 0.405.
        static Solid Washer(float x, float z) => Upright(Finish.SatinSteel, x, 0.3, Sight + 0.365, Sight + 0.4, z, 12) - Upright(Finish.SatinSteel, x, 0.12, Sight, Sight + 1, z, 6);

        static Solid RingScrew(float x, float z) => Upright(Finish.SatinSteel, x, 0.24, Sight + 0.405, Sight + 0.57, z, 10) + Upright(Finish.SatinSteel, x, 0.11, Sight - 0.3, Sight + 0.5, z, 6)
            - Shapes.Box(Finish.Groove, x - 1, Sight + 0.5, z - 0.035, x + 1, Sight + 1, z + 0.035);

        // Built along x, then turned upright; top is measured from the tube's axis.
        static Solid Turret(double top)
        {
            Solid skirt = Shapes.Turned(black, 20, (0.8, 1.05), (1.75, 1.05)), marks = Shapes.Box(Finish.White, 1.45, -0.03, 0, 1.75, 0.03, 2);
            // Twenty lines, 18 degrees apart; each fifth is 0.3 long, the others 0.17.
            for (int i = 1; i < 20; i++) marks += Shapes.Box(Finish.White, i % 5 == 0 ? 1.45 : 1.58, -0.025, 0, 1.75, 0.025, 2).Turn(Vector3.UnitX, i * 18);
            return (Shapes.Bar(black, [.. Outline.Circle(0, 0, 1, 24).Select((p, i) => p * (i % 2 == 0 ? 1f : 0.93f))], 1.74, top) + skirt.Drawn(marks, black, Finish.White))
                .Turn(Vector3.UnitZ, 90).Move(Turrets, 0);
        }
    }

    /// <summary>Both halves, with flanges for the screws.</summary>
    private static Solid RingAt(float x)
    {
        const Finish black = Finish.BlackSteel;
        // The bore is cut last, so that it clears the flange slab too.
        Solid ring = Shapes.Turned(black, 22, (x, 1.58), (x + Ring, 1.58)) + Shapes.Box(black, x, -0.36, -2.15, x + Ring, 0.36, 2.15) - Shapes.Turned(Finish.Inside, 22, (x - 1, 1.29), (x + 3, 1.29));
        foreach (float z in flanges) ring -= Upright(Finish.Inside, x + Ring / 2, 0.12, -2, 2, z, 8);
        return ring.Move(0, Sight);
    }

    /// <summary>A ring's lower half, with a foot that grips the rail.</summary>
    private static Solid Seat(float x)
    {
        const Finish black = Finish.BlackSteel;
        // The block reaches 0.09 into the bore's space, so it needs the same cut again; the claws
        // hang below it at both sides, joined by the crosspiece.
        return (RingAt(x) & Shapes.Box(black, x - 1, 5, -3, x + 3, Sight - 0.03, 3)) + (Shapes.Box(black, x, 6.71, -1, x + Ring, Sight - 1.2, 1) - Shapes.Turned(Finish.Inside, 22, (x - 1, 1.29), (x + 3, 1.29)).Move(0, Sight))
            + Shapes.Box(black, x, 6.35, 1.07, x + Ring, 7.2, 1.3).OnBothSides + Shapes.Box(black, x, 6.75, -1.2, x + Ring, 7.2, 1.2);
    }
}
