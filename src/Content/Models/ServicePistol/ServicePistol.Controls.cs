using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

public sealed partial class ServicePistol
{
    private static readonly Vector3 hammerPin = new(-8.1f, 2.45f, 0), safetyPin = new(-7, 2.68f, 0), searPin = new(-6.75f, 2.12f, 0);

    /// <summary>How far the hammer lies back when it is cocked, which is how it rests, and when it touches the firing pin.</summary>
    private const float Cocked = 60, Fallen = 18;

    private void AddControls()
    {
        frame.Add("trigger", TriggerPin, Trigger.Body, Bevel);
        frame.Add("hammer", hammerPin, Hammer().Turn(Vector3.UnitZ, Cocked).Move(hammerPin.X, hammerPin.Y), Bevel);
        frame.Add("sear", searPin, Sear(), FineBevel);
        frame.Add("trigger_bar", TriggerPin, TriggerBar(), FineBevel);

        // On the rail below the barrel.
        Solid lamp = Shapes.Plate(Finish.BlackSteel, Outline.Rounded((5.6, 0.2, 0.4), (8.4, 0.2, 0.3), (8.4, 1.67, 0.15), (5.6, 1.67, 0.15)), -0.95, 0.95, radius: 0.12)
            - Shapes.Box(Finish.Inside, 5, 1.62, -0.8, 9, 2, 0.8);
        Solid head = Shapes.Turned(Finish.BlackSteel, 24, (8.2, 0.72), (8.9, 0.86), (9.7, 0.86), (9.8, 0.78)) - Shapes.Turned(Finish.PolishedSteel, 20, (9.3, 0.45), (10, 0.74));
        frame.Add("light", new(7, 1, 0), () => Mesh.From(FineBevel, lamp, head.Move(0, 0.78), Shapes.Turned(Finish.Glass, 20, (9.5, 0.6), (9.6, 0.6)).Move(0, 0.78)));

        // One lever for each thumb, on a common pin.
        Solid pin = Shapes.Plate(Finish.BlackSteel, Outline.Circle(safetyPin.X, safetyPin.Y, 0.16, 12), -Levers - 0.05, Levers + 0.05);
        frame.Add("safety", safetyPin, SafetyLever().OnBothSides + pin, Bevel);
    }

    /// <summary>Drawn upright over its pin, with the spur to the back.</summary>
    private static Solid Hammer() => Shapes.Plate(Finish.SatinSteel, Outline.Rounded(
            (-0.5, -0.45, 0.42), (0.5, -0.45, 0.42), (0.36, 0.8, 0.5), (0.36, 2.62, 0.12), (-0.25, 2.75, 0.3),
            (-1.2, 2.5, 0.1), (-1.3, 2.2, 0.1), (-0.6, 2.15, 0.25), (-0.36, 1.2, 0.6)), -0.32, 0.32, radius: 0.06, steps: 1)
        - Shapes.Plate(Finish.SatinSteel, Outline.Circle(-0.02, 1.9, 0.22, 14), -1, 1);

    /// <summary>Its nose holds the hammer; the trigger's bar draws its lower arm forward.</summary>
    private static Solid Sear() => Shapes.Plate(Finish.PolishedSteel, Outline.Rounded(
        (-6.5, 2.4, 0.1), (-6.5, 1.75, 0.1), (-6.95, 1.75, 0.1), (-7.5, 1.95, 0.05), (-7.6, 2.32, 0.03), (-7.2, 2.3, 0)), -0.28, 0.28);

    /// <summary>From the trigger's top past the magazine to the sear.</summary>
    private static Solid TriggerBar() => Shapes.Plate(Finish.PolishedSteel, Outline.Rounded(
            (1.35, 2.62, 0.1), (1.35, 2.95, 0.1), (-1.4, 2.95, 0), (-2, 2.5, 0.3), (-6.2, 2.2, 0.1), (-6.2, 1.75, 0.1), (-2, 2.15, 0.3), (-1.2, 2.62, 0)), 0.76, 0.88)
        + Shapes.Plate(Finish.PolishedSteel, Outline.Circle(1.15, 2.79, 0.1, 10), 0.31, 0.8)
        + Shapes.Box(Finish.PolishedSteel, -6.48, 1.78, 0, -6.2, 2.1, 0.8);

    /// <summary>The right one, with a shelf for the thumb.</summary>
    private static Solid SafetyLever() => Shapes.Plate(Finish.BlackSteel, Outline.Rounded(
            (-7.35, 2.2, 0.3), (-6.3, 2.5, 0.4), (-4.75, 2.45, 0.1), (-4.7, 2.75, 0.1), (-6.3, 3, 0.5), (-7.35, 3.15, 0.3)), Levers, Levers + 0.17)
        + Shapes.Plate(Finish.BlackSteel, Outline.Corners((-5.9, 2.55), (-4.85, 2.52), (-4.85, 2.72), (-5.9, 2.8)), Levers + 0.1, Levers + 0.42);
}
