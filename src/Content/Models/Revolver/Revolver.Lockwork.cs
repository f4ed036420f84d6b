using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

public sealed partial class Revolver
{
    /// <summary>The mainspring's foot in the grip, and where it pushes the resting hammer.</summary>
    private static readonly Vector3 springFoot = new(-6.3f, -3.3f, 0), springHead = new(-4.9f, 3.2f, 0);

    private static float SpringLength => Vector3.Distance(springFoot, springHead);

    private const float ReboundWay = 0.12f, ReboundSpring = 0.9f;

    private void AddLockwork()
    {
        frame.Add("hammer", hammerPin, Hammer(), Bevel);
        frame.Add("trigger", TriggerPin, () => Mesh.From(Bevel, Trigger.Body, TriggerArm()))
            .Add("hand", new(-0.9f, 2.92f, 0), Shapes.Plate(Finish.PolishedSteel,
                Outline.Rounded((-1.05, 2.82, 0.1), (-0.78, 2.82, 0.1), (-0.66, 4.36, 0.04), (-0.86, 4.38, 0.04)), 0.31, 0.4), FineBevel);
        frame.Add("cylinder_stop", new(2.7f, 3, 0), CylinderStop(), FineBevel);
        frame.Add("rebound_slide", new(-1.5f, 2.14f, 0), Shapes.Box(Finish.SatinSteel, -3.1, 2, -0.26, 0.5, 2.28, 0.26), FineBevel);
        frame.AddSpring("rebound_spring", new(-4.02f, 2.16f, 0), new(-4.02f + ReboundSpring, 2.16f, 0), 0.14f, 0.025f, 6);
        frame.AddSpring("mainspring", springFoot, springHead, 0.3f, 0.06f, 15);
        frame.Add("firing_pin", new(-1.6f, Bore, 0), Shapes.Turned(Finish.PolishedSteel, 10, (-2.58, 0.09), (-0.95, 0.09), (-0.9, 0.06), (-0.76, 0.05), (-0.72, 0.02)).Move(0, Bore), FineBevel);
        frame.Add("side_plate", new(-1.5f, 3.2f, Side), SidePlate(Finish.DarkSteel, 0.02f)
            + Screws.Slotted(-4.35, 3.4, Side - 0.1, Side + 0.05, 0.2) + Screws.Slotted(2.4, 2.55, Side - 0.1, Side + 0.05, 0.2) + Screws.Slotted(-1.75, 4.5, Side - 0.1, Side + 0.05, 0.2), FineBevel);
    }

    private static Solid Hammer() => Shapes.Plate(Finish.SatinSteel, Outline.Rounded(
            (-3, 3.1, 0.3), (-4.2, 2.75, 0.2), (-4.75, 3.2, 0.2), (-4.35, 4.2, 0.4), (-4, 5.4, 0.8), (-4.15, 6.9, 0.4), (-5.3, 7.35, 0.1), (-5.2, 7.75, 0.12),
            (-3.4, 7.6, 0.4), (-2.62, 6.75, 0.1), (-2.62, 6.1, 0.1), (-2.95, 5.2, 0.8), (-2.7, 4.2, 0.4), (-2.6, 3.4, 0.2)), -0.26, 0.26, radius: 0.05, steps: 1)
        - Shapes.Plate(Finish.SatinSteel, Outline.Circle(-3.45, 6.75, 0.2, 14), -1, 1);

    /// <summary>Reaches back under the hammer, lifts it and lets go of it; below, it pushes the rebound slide.</summary>
    private static Solid TriggerArm() => Shapes.Plate(Finish.SatinSteel, Outline.Rounded(
        (1.6, 2.84, 0.1), (1.5, 2.4, 0.1), (-0.2, 2.38, 0.1), (-1.9, 2.6, 0.1), (-2.35, 3.05, 0.06), (-1.7, 3.08, 0.1), (0.4, 2.78, 0)), -0.22, 0.22);

    /// <summary>Stands in a notch of the cylinder, but for a moment.</summary>
    private static Solid CylinderStop() => Shapes.Plate(Finish.PolishedSteel, Outline.Rounded(
        (1.95, 2.9, 0.05), (2.9, 2.8, 0.1), (2.9, 3.04, 0.05), (2.4, 3.08, 0), (2.4, 3.52, 0.04), (1.97, 3.52, 0.04)), -0.11, 0.11);
}
