using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

public sealed partial class ServicePistol
{
    private static readonly Vector3 triggerPin = new(1.15f, 2.55f, 0), hammerPin = new(-8.1f, 2.45f, 0), safetyPin = new(-7, 2.68f, 0);

    /// <summary>How far the hammer lies back when it is cocked, which is how it rests, and when it touches the firing pin.</summary>
    private const float Cocked = 60, Fallen = 18;

    private void AddControls()
    {
        frame.Add("trigger", triggerPin, Mesh.From(Trigger(), Bevel));
        frame.Add("hammer", hammerPin, Mesh.From(Hammer().Turn(Vector3.UnitZ, Cocked).Move(hammerPin.X, hammerPin.Y), Bevel));

        // One lever for each thumb, on a common pin.
        Solid pin = Shapes.Plate(Finish.BlackSteel, Outline.Circle(safetyPin.X, safetyPin.Y, 0.16, 12), -Levers - 0.05, Levers + 0.05);
        frame.Add("safety", safetyPin, Mesh.From(SafetyLever().OnBothSides + pin, Bevel));
    }

    private static Solid Trigger() => Shapes.Plate(Finish.SatinSteel,
    [
        .. Outline.Curve(4, (0.55, 2.9), (0.55, 1.9), (0.5, 1.05), (0.78, 0.25), (1.15, -0.22)),
        .. Outline.Curve(4, (1.5, -0.2), (1.17, 0.55), (1.1, 1.3), (1.35, 2.1), (1.65, 2.9)),
    ], -0.3, 0.3, radius: 0.09);

    /// <summary>Drawn upright over its pin, with the spur to the back.</summary>
    private static Solid Hammer() => Shapes.Plate(Finish.SatinSteel, Outline.Rounded(
            (-0.5, -0.45, 0.42), (0.5, -0.45, 0.42), (0.36, 0.8, 0.5), (0.36, 2.62, 0.12), (-0.25, 2.75, 0.3),
            (-1.2, 2.5, 0.1), (-1.3, 2.2, 0.1), (-0.6, 2.15, 0.25), (-0.36, 1.2, 0.6)), -0.32, 0.32, radius: 0.06, steps: 1)
        - Shapes.Plate(Finish.SatinSteel, Outline.Circle(-0.02, 1.9, 0.22, 14), -1, 1);

    /// <summary>The right one, with a shelf for the thumb.</summary>
    private static Solid SafetyLever() => Shapes.Plate(Finish.BlackSteel, Outline.Rounded(
            (-7.35, 2.2, 0.3), (-6.3, 2.5, 0.4), (-4.75, 2.45, 0.1), (-4.7, 2.75, 0.1), (-6.3, 3, 0.5), (-7.35, 3.15, 0.3)), Levers, Levers + 0.17)
        + Shapes.Plate(Finish.BlackSteel, Outline.Corners((-5.9, 2.55), (-4.85, 2.52), (-4.85, 2.72), (-5.9, 2.8)), Levers + 0.1, Levers + 0.42);
}
