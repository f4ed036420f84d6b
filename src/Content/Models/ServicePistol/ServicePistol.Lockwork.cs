using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>What lies between the finger and the firing pin: each lever, spring and pin is a part of its own.</summary>
public sealed partial class ServicePistol
{
    private static readonly Vector3 hammerPin = new(-8.1f, 2.45f, 0), searPin = new(-6.75f, 2.12f, 0), stopPin = new(-0.25f, 3.03f, 0), catchPin = new(-1.5f, 1.95f, 0);

    /// <summary>Where the strut hangs in the hammer, drawn upright over its pin.</summary>
    private static readonly Vector2 strutEye = new(-0.476f, -0.275f);

    /// <summary>The bore for the mainspring, as it lies in the upright grip: its middle, and where its spring begins and ends.</summary>
    private const float SpringBore = -2.62f, SpringFoot = -9.95f, SpringHead = -5.35f;

    /// <summary>How far the hammer lies back when it is cocked, which is how it rests, and when it touches the firing pin.</summary>
    private const float Cocked = 60, Fallen = 18;

    private static Vector3 InBore(float height) => Vector3.Transform(new Vector3(SpringBore, height, 0), InGrip);

    private void AddLockwork()
    {
        const Finish steel = Finish.PolishedSteel;
        frame.Add("trigger", TriggerPin, Trigger.Body - Pin(TriggerPin, 0.13, 1), Bevel);
        frame.Add("trigger_pin", TriggerPin, Pin(TriggerPin, 0.13, Side + 0.04), FineBevel);
        frame.AddSpring("trigger_spring", new(2.62f, 2.73f, 0), new(1.6f, 2.73f, 0), 0.13f, 0.022f, 7);
        frame.Add("trigger_bar", TriggerPin, TriggerBar(), FineBevel);
        frame.Add("disconnector", new(-5.95f, 2.7f, 0.6f), Shapes.Plate(steel, Outline.Corners(
            (-6.12, 2.14), (-5.78, 2.14), (-5.78, 3.34), (-5.86, 3.5), (-6.04, 3.5), (-6.12, 3.34)), 0.5, 0.74), FineBevel);
        frame.Add("sear", searPin, Sear() - Pin(searPin, 0.12, 1), FineBevel);
        frame.Add("sear_pin", searPin, Pin(searPin, 0.12, Side + 0.04), FineBevel);
        frame.AddSpring("sear_spring", new(-7.15f, 1.12f, 0), new(-7.15f, 1.9f, 0), 0.13f, 0.022f, 6);
        frame.Add("ejector", new(-5.6f, 3.7f, -0.37f), Shapes.Plate(steel, Outline.Corners(
            (-6.25, 2.75), (-5.65, 2.75), (-5.65, 3.35), (-5.35, 3.62), (-4.6, 4.36), (-4.6, 4.74), (-4.82, 4.74), (-6.25, 3.75)), -0.44, -0.3), FineBevel);

        Part hammer = frame.Add("hammer", hammerPin, Hammer().Turn(Vector3.UnitZ, Cocked).Move(hammerPin.X, hammerPin.Y), Bevel);
        frame.Add("hammer_pin", hammerPin, Pin(hammerPin, 0.14, Side + 0.04), FineBevel);
        Vector3 eye = StrutEye(0), foot = InBore(SpringHead);
        hammer.Add("hammer_strut", eye, Strut(eye, foot), FineBevel);
        frame.AddSpring("mainspring", InBore(SpringFoot), foot, 0.27f, 0.045f, 13);
        frame.Add("mainspring_seat", InBore(-10.3f), (Turned(steel, (-10.72, 0.24), (-10.66, 0.29), (-10.02, 0.29), (-9.98, 0.2), (-9.6, 0.17), (-9.55, 0.12)) - Pin(new(0, -10.3f, 0), 0.11, 1).Move(SpringBore, 0)).Transform(InGrip), FineBevel);
        frame.Add("mainspring_pin", InBore(-10.3f), Pin(InBore(-10.3f), 0.11, Side + 0.03), FineBevel);

        Solid Turned(Finish finish, params (double, double)[] profile) => Shapes.Turned(finish, 14, profile).Turn(Vector3.UnitZ, 90).Move(SpringBore, 0);
    }

    /// <summary>Through the frame from side to side.</summary>
    private static Solid Pin(Vector3 place, double radius, double side) =>
        Shapes.Plate(Finish.PolishedSteel, Outline.Circle(place.X, place.Y, radius, 12), -side, side);

    /// <summary>Drawn upright over its pin, with the spur to the back.</summary>
    private static Solid Hammer()
    {
        const Finish steel = Finish.SatinSteel;
        Solid hammer = Shapes.Plate(steel, Outline.Rounded(
                (-0.5, -0.45, 0.42), (0.5, -0.45, 0.42), (0.36, 0.8, 0.5), (0.36, 2.62, 0.12), (-0.25, 2.75, 0.3),
                (-1.2, 2.5, 0.1), (-1.3, 2.2, 0.1), (-0.6, 2.15, 0.25), (-0.36, 1.2, 0.6)), -0.32, 0.32, radius: 0.06, steps: 1)
            + Shapes.Plate(steel, Outline.Rounded((-0.72, -0.42, 0.22), (-0.36, -0.52, 0.2), (0.1, -0.3, 0), (-0.2, 0.2, 0), (-0.64, -0.08, 0.2)), -0.3, 0.3)
            - Shapes.Plate(steel, Outline.Circle(-0.02, 1.9, 0.22, 14), -1, 1)
            - Pin(Vector3.Zero, 0.14, 1)
            // The fork for the strut.
            - Shapes.Plate(Finish.Inside, Outline.Circle(strutEye.X - 0.05, strutEye.Y - 0.06, 0.3, 12), -0.12, 0.12);
        // Cuts for the thumb.
        for (int i = 0; i < 4; i++) hammer -= Shapes.Box(Finish.Groove, -0.035, -0.07, -1, 0.035, 0.3, 1).Turn(Vector3.UnitZ, 15).Move(-0.42 - i * 0.2, 2.705 - i * 0.053);
        return hammer;
    }

    /// <summary>Where the strut's eye is when the hammer has turned so far from where it rests.</summary>
    private static Vector3 StrutEye(double turned) => hammerPin + Vector3.Transform(new Vector3(strutEye, 0), Matrix4x4.CreateRotationZ((float)double.DegreesToRadians(Cocked + turned)));

    private static float StrutLength => Vector3.Distance(StrutEye(0), InBore(SpringHead));

    /// <summary>How far up the bore the strut's foot stands then.</summary>
    private static float StrutFoot(double turned)
    {
        Matrix4x4.Invert(InGrip, out Matrix4x4 upright);
        Vector3 eye = Vector3.Transform(StrutEye(turned), upright);
        return eye.Y - MathF.Sqrt(StrutLength * StrutLength - (eye.X - SpringBore) * (eye.X - SpringBore));
    }

    /// <summary>A rod with an eye for the hammer; its collar stands on the mainspring.</summary>
    private static Solid Strut(Vector3 eye, Vector3 foot)
    {
        const Finish steel = Finish.PolishedSteel;
        float length = Vector3.Distance(eye, foot);
        Solid strut = Shapes.Turned(steel, 12, (0, 0.1), (length - 0.34, 0.1), (length - 0.32, 0.24), (length - 0.12, 0.24), (length - 0.05, 0.12), (length + 0.4, 0.07))
            + Shapes.Plate(steel, Outline.Circle(0, 0, 0.17, 12), -0.1, 0.1)
            + Shapes.Plate(steel, Outline.Circle(0, 0, 0.075, 8), -0.3, 0.3);
        Vector3 way = foot - eye;
        return strut.Turn(Vector3.UnitZ, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X))).Move(eye.X, eye.Y);
    }

    /// <summary>Its nose holds the hammer; the trigger's bar draws its lower arm forward.</summary>
    private static Solid Sear() => Shapes.Plate(Finish.PolishedSteel, Outline.Rounded(
        (-6.5, 2.4, 0.1), (-6.5, 1.75, 0.1), (-6.95, 1.75, 0.1), (-7.5, 1.95, 0.05), (-7.6, 2.32, 0.03), (-7.2, 2.3, 0)), -0.28, 0.28);

    /// <summary>From the trigger's top along the right side of the frame, where one sees it, to the sear.</summary>
    private static Solid TriggerBar() => Shapes.Plate(Finish.PolishedSteel, Outline.Rounded(
            (1.36, 2.7, 0.08), (1.36, 2.88, 0.08), (-1.45, 2.88, 0.1), (-2.1, 2.46, 0.2), (-6.4, 2.2, 0.1), (-6.4, 1.85, 0.1), (-2, 2.14, 0.2), (-1.3, 2.7, 0.1)), 0.94, 1.1)
        + Shapes.Plate(Finish.PolishedSteel, Outline.Circle(TriggerPin.X, 2.79, 0.085, 10), 0.31, 1.13)
        + Shapes.Box(Finish.PolishedSteel, -6.46, 1.78, 0, -6.22, 2.1, 1.05)
        // The disconnector stands on this.
        + Shapes.Box(Finish.PolishedSteel, -6.1, 1.94, 0.52, -5.8, 2.12, 1.05);
}
