/*
 * Builds the trigger group, the bolt, and the forend, stock and grip from solids that are joined
 * and cut, and hangs them on receiver, which must exist before these methods run. Pivots and
 * outlines share one set of coordinates, with x towards the muzzle, y up and z to the right, even
 * for a part inside another part. Parts are modelled at rest, and Animate keys their movement away
 * from that pose. It finds them by name, so a name changed here has to change there too.
 */
using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

public sealed partial class PumpShotgun
{
    /// <summary>How far the hammer lies back when it is cocked, which is how it rests.</summary>
    private const float Cocked = 75;

    /// <summary>
    /// The housing reaches 1.24 to each side, 0.06 less than the receiver's hollow. The inner cut
    /// stops at 0.9, which leaves walls 0.34 thick, and the last box opens a slot through the
    /// floor.
    /// </summary>
    private void AddTriggerGroup()
    {
        const Finish steel = Finish.BlackSteel;
        Solid housing = Shapes.Plate(steel, Outline.Rounded((5, 3.1, 0.1), (-5.4, 3.1, 0.2), (-5.6, 2.1, 0.2), (-3.3, 1.9, 0.2), (5, 1.9, 0.2)), -Hollow + 0.06, Hollow - 0.06)
            + Shapes.Plate(steel, Outline.Rounded((-3.2, 2.4, 0), (-2.6, -1.04, 0.5), (3.3, -1.04, 1.2), (5, 1.3, 0.6), (5.1, 2.4, 0)), -0.6, 0.6, radius: 0.13)
            - Shapes.Plate(steel, Outline.Rounded((-0.7, 1.75, 0.3), (-1.75, -0.1, 0.6), (-0.9, -0.66, 0.4), (2.9, -0.66, 1), (4.4, 1.2, 0.5), (4.45, 1.75, 0.1)), -2, 2)
            - Shapes.Plate(Finish.Inside, Outline.Corners((-4.6, 4), (-4.2, 2.4), (4.3, 2.4), (4.6, 4)), -0.9, 0.9) - Shapes.Box(Finish.Inside, 0, 1, -0.34, 2.2, 3, 0.34);
        Part group = receiver.Add("trigger_group", new(0, 2, 0), housing, Bevel);
        group.Add("trigger", TriggerPin, Trigger.Body, Bevel);
        // At rest it stands out 0.12 on the left of the housing. Animate shifts it by 0.4, so that
        // its right end goes from 1.1 to 1.5, past the housing's 1.24.
        group.Add("safety", new(4.35f, 1.95f, 0), Shapes.Plate(Finish.SatinSteel, Outline.Circle(4.5, 2.15, 0.2, 14), -1.36, 1.1), FineBevel);
        // Drawn as it holds the hammer: MoveForend keys it at 0 while the hammer is held, and at
        // SearDown otherwise.
        group.Add("sear", searPin, Shapes.Plate(Finish.PolishedSteel, Outline.Rounded(
            (-1.2, 2.75, 0.08), (0.6, 2.75, 0.08), (0.62, 2.98, 0.04), (-0.1, 3.02, 0), (-0.2, 3.62, 0.03), (-0.42, 3.6, 0.03), (-0.55, 3.08, 0), (-1.2, 3.02, 0.1)), -0.16, 0.16), FineBevel);
        // The outline shows the fallen hammer. It is moved to the origin, turned by Cocked and
        // moved back, so that it turns around its pin. A key of 0 therefore means cocked, and -75
        // brings back the outline as drawn.
        group.Add("hammer", hammerPin, Shapes.Plate(Finish.SatinSteel, Outline.Rounded(
            (1.3, 3.2, 0.4), (2.5, 3.2, 0.4), (2.45, 4.3, 0.4), (2.35, 5.4, 0.35), (3.08, 5.7, 0.1), (3.08, 6.95, 0.15), (1.95, 7, 0.3), (1.35, 5.3, 1)), -0.38, 0.38, radius: 0.06, steps: 1)
            .Move(-hammerPin.X, -hammerPin.Y).Turn(Vector3.UnitZ, Cocked).Move(hammerPin.X, hammerPin.Y), Bevel);
        // A shelf with an arm on each side.
        group.Add("lifter", lifterPin, Shapes.Plate(Finish.PolishedSteel, Outline.Rounded((5, 2.4, 0.1), (11.4, 2.4, 0.1), (11.4, 2.58, 0.05), (5, 2.58, 0)), -0.75, 0.75)
            + Shapes.Plate(Finish.PolishedSteel, Outline.Rounded((4.35, 4.2, 0.2), (5, 4.2, 0.2), (5.5, 2.6, 0.1), (6.2, 2.4, 0), (5, 2.4, 0.2), (4.45, 3.4, 0.2)), 1.03, 1.18).OnBothSides
            + Shapes.Box(Finish.PolishedSteel, 5.05, 2.4, 0.7, 6, 2.58, 1.15).OnBothSides, FineBevel);
    }

    private void AddBolt()
    {
        const Finish steel = Finish.SatinSteel, inner = Finish.Inside;
        Solid body = Shapes.Bar(steel, Outline.Rounded((-1.1, 5.38, 0.45), (1.1, 5.38, 0.45), (1.1, 7.6, 0.45), (-1.1, 7.6, 0.45)), 3.5, 11.28);
        // The channel runs past both ends of the body. Its radius of 0.17 leaves 0.03 around the
        // thickest part of the firing pin.
        body -= Shapes.Turned(inner, 14, (3, 0.17), (12, 0.17)).Move(0, Bore);
        body -= Shapes.Plate(inner, Outline.Corners((7.25, 5), (9.45, 5), (9.45, 8), (7.75, 8)), -0.64, 0.64);
        // Two runners below it, which pass the hammer on both sides and lie between the forend's bars.
        Solid slide = Shapes.Box(Finish.PolishedSteel, 4.6, 4.98, 0.45, 9.9, 5.4, 0.64).OnBothSides;
        Part bolt = receiver.Add("bolt", new(7.5f, Bore, 0), () => Mesh.From(Bevel, body, slide));
        // The rear end stands 0.38 out of the bolt, within the hammer's reach. The tip rests at
        // 11.1, and the shot's push of 0.2 takes it to 11.3, just past the bolt's face at 11.28.
        bolt.Add("firing_pin", new(7, Bore, 0), Shapes.Turned(Finish.PolishedSteel, 12, (3.12, 0.14), (3.5, 0.14), (3.55, 0.1), (10.6, 0.1), (10.7, 0.05), (11.1, 0.03)).Move(0, Bore), FineBevel);
        // Its top at 7.95 stands 0.35 above the bolt. MoveForend lowers it first, and the bolt
        // stays where it is until the forend is back by Unlock.
        bolt.Add("locking_block", new(8.4f, 7, 0), Shapes.Plate(Finish.PolishedSteel, Outline.Rounded((7.38, 5.9, 0), (9.35, 5.9, 0), (9.35, 7.95, 0.08), (7.88, 7.95, 0.08)), -0.6, 0.6)
            - Shapes.Turned(inner, 14, (3, 0.2), (12, 0.2)).Move(0, Bore) - Shapes.Box(inner, 7, 5, -0.2, 10, Bore, 0.2), FineBevel);
    }

    private void AddWood()
    {
        // The forend around the tube, with a steel bar on each side that reaches back to the bolt.
        Solid wood = Shapes.Plate(Finish.LongWalnut, Outline.Rounded((24.5, 2.1, 1), (39.2, 1.8, 1.1), (40.2, 3.4, 1), (39.6, 5.2, 1), (25.2, 5.2, 1),
            (24.3, 4, 0.9)), -2.1, 2.1, radius: 0.5, steps: 3)
            - Shapes.Turned(Finish.Inside, 28, (20, 1.33), (45, 1.33)).Move(0, Tube);
        Solid field = Shapes.Box(Finish.LongWalnut, 26, 2.75, 1.8, 38.6, 4.55, 2.15) - Grooves.Cut(26.6, 3, 4.3, 14, floor: 1.95, scale: 2.1);
        // The short pieces at the rear reach inwards to 0.7, which leaves 0.06 to the bolt's
        // runners at 0.64.
        Solid bars = Shapes.Box(Finish.SatinSteel, 8.2, 5.05, 1.06, 26, 5.37, 1.24).OnBothSides + Shapes.Box(Finish.SatinSteel, 8.2, 5.05, 0.7, 8.6, 5.33, 1.24).OnBothSides;
        Part forend = receiver.Add("forend", new(32, Tube, 0), () => Mesh.From(Bevel, wood, field, field.Mirrored, bars));
        forend.OwnSkin = forend.Name;

        (Solid stock, Solid pad) = Woodwork.Butt([(-6.85, 6.75, 0), (-10.5, 5.9, 2), (-15, 6.3, 2)], (-6.85, 2.1, 0), down: 0);
        Part butt = receiver.Add("stock", new(-15, 3, 0), stock, Bevel);
        butt.OwnSkin = butt.Name;
        butt.Add("butt_pad", new(-35, 0, 0), pad, FineBevel);

        // In its place, a grip like a pistol's.
        var panel = new GripPanel(margin => Outline.Rounded(margin, (-2.35, 1.4, 0.2), (-2.7, -0.9, 0.8), (-4.6, -7.1, 0.4), (-8.75, -5.95, 0.5), (-7.75, -1.3, 1.5), (-7.7, 1.4, 0.2)),
            new(-5.75f, -2.7f), side: 0.01f, Lean, thickness: 1.6f, edge: 0.5f);
        receiver.Add("pistol_grip", new(-7.5f, 4, 0), () =>
        {
            Mesh grip = Mesh.From(FineBevel, panel.Body.Move(-1.2, 0.9), panel.Body.Mirrored.Move(-1.2, 0.9), panel.Screw.Move(-1.2, 0.9), panel.Screw.Mirrored.Move(-1.2, 0.9));
            // A mesh of its own, because it takes the coarser bevel. It closes the gap between
            // grip and receiver, and its front edge lies at -6.85, like the stock's.
            grip.Add(Mesh.From(Shapes.Plate(Finish.BlackSteel, Outline.Rounded((-9.2, 1.9, 0.3), (-6.85, 1.9, 0), (-6.85, 6.9, 0), (-8.2, 5.8, 0.5)), -1.4, 1.4, radius: 0.2), Bevel));
            return grip;
        });
    }
}
