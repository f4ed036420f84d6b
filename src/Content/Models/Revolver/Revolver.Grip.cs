using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>Two walnut halves that fill the hand, held by one long screw.</summary>
public sealed partial class Revolver
{
    private static readonly Vector2 gripScrew = new(-5.98f, -3.02f);

    /// <summary>Down the middle of the grip, where it is thickest.</summary>
    private static readonly Vector2 gripTop = new(-5, 1.5f), gripFoot = new(-6.4f, -4.3f);

    private void AddGrip()
    {
        Solid right = GripHalf();
        float outside = Thickness(gripScrew.Y);
        Solid hole = Pin(Finish.Inside, new(gripScrew, 0), 0.13, 0, 3);
        // The screw's end turns in a nut that is let into the right half.
        Solid nut = Pin(Finish.SatinSteel, new(gripScrew, 0), 0.28, outside - 0.5, outside - 0.02, 18) - Pin(Finish.Inside, new(gripScrew, 0), 0.13, 0, 3);
        Solid bed = Pin(Finish.Walnut, new(gripScrew, 0), 0.3, outside - 0.52, 3, 18);
        Vector3 middle = new(-5.9f, -1.6f, 0.8f);
        frame.Add("grip_right", middle, () => Mesh.From(FineBevel, right - hole - bed, nut, Medallion()));
        frame.Add("grip_left", middle with { Z = -middle.Z }, () => Mesh.From(FineBevel, (right - hole - bed).Mirrored, Medallion().Mirrored));
        frame.Add("grip_screw", new(gripScrew, -outside), Screw(new(gripScrew, 0), 0.27, outside - 0.3, outside - 0.03, 0.11, 0.06 - outside).Mirrored, FineBevel);
    }

    private static float Thickness(float height) => 1.08f - 0.04f * height;

    /// <summary>Above, it lies on the frame's sides; below, it closes around the two straps.</summary>
    private static Vector2[] GripOutline() =>
    [
        .. Outline.Curve(3, (-3.14, 0.35), (-3.35, 1), (-3.95, 1.75), (-4.8, 2.25), (-5.6, 2.3), (-6.1, 1.9), (-6.5, 1.2), (-6.74, 0.6), (-7, -0.3), (-7.4, -1.6), (-7.95, -3.1), (-8.42, -4.35)),
        .. Outline.Curve(2, (-8.42, -4.72), (-8.1, -4.95), (-6.5, -5.35), (-4.9, -5.62), (-4.5, -5.5)),
        .. Outline.Curve(3, (-4.28, -5.15), (-4.22, -4.2), (-3.98, -3.1), (-3.62, -2), (-3.42, -1), (-3.2, -0.2))[..^1],
    ];

    /// <summary>Rings that draw in from the outline towards the middle line while they rise: round where the hand closes, flat on the side.</summary>
    private static Solid GripHalf()
    {
        Vector2[] outline = GripOutline();
        double[] rings = [1, 0.975, 0.91, 0.78, 0.58, 0.3];
        Vector2 way = gripFoot - gripTop;
        Solid half = Shapes.Loft(Finish.Walnut, [[.. outline.Select(p => new Vector3(p, 0.01f))], .. rings.Select(u => outline.Select(p => Place(p, (float)u)).ToArray())], roundCosine: 0.5f);

        Vector3 Place(Vector2 p, float u)
        {
            Vector2 spine = gripTop + way * Math.Clamp(Vector2.Dot(p - gripTop, way) / way.LengthSquared(), 0, 1), place = Vector2.Lerp(spine, p, u);
            float edge = float.Lerp(0.2f, Side + 0.12f, Math.Clamp((p.Y - 0.1f) / 0.9f, 0, 1)), rise = (float)Math.Pow(1 - Math.Pow(u, 2.6), 1 / 2.2);
            return new Vector3(place, u == rings[^1] ? Thickness(place.Y) : float.Lerp(edge, Thickness(place.Y), rise));
        }

        // Checkered inside a smooth border, but for a diamond around the screw.
        Solid checkered = Shapes.Plate(Finish.Checkered, Outline.Rounded((-4.3, 0.7, 0.2), (-6.35, 0.95, 0.2), (-7.75, -4.1, 0.3), (-4.85, -4.85, 0.3), (-4.2, -2.2, 1)), 0.52, 3)
            - Shapes.Plate(Finish.Checkered, Outline.Corners((gripScrew.X - 0.62, gripScrew.Y), (gripScrew.X, gripScrew.Y - 1), (gripScrew.X + 0.62, gripScrew.Y), (gripScrew.X, gripScrew.Y + 1)), 0, 4);
        return half.Drawn(checkered, Finish.Walnut, Finish.Checkered) - GripCore(Finish.Walnut, 0.03f)
            // Room for the frame's lower end.
            - Shapes.Plate(Finish.Walnut, Outline.Corners((-2, 4), (-7, 4), (-7, 0.96), (-6.66, 0.9), (-3.3, 0.29), (-2, 0)), -1, Side + 0.03);
    }

    /// <summary>Our mark, let into the wood: a keyhole in a disc.</summary>
    private static Solid Medallion()
    {
        Vector2 place = new(-5.22f, 1.5f);
        float top = Thickness(place.Y) + 0.02f;
        return Shapes.Plate(Finish.SatinSteel, Outline.Circle(place.X, place.Y, 0.3, 20), top - 0.2, top)
            - Shapes.Plate(Finish.Groove, Outline.Circle(place.X, place.Y + 0.06, 0.09, 10), top - 0.04, 2)
            - Shapes.Plate(Finish.Groove, Outline.Corners((place.X - 0.08, place.Y - 0.17), (place.X + 0.08, place.Y - 0.17), (place.X + 0.03, place.Y + 0.06), (place.X - 0.03, place.Y + 0.06)), top - 0.04, 2);
    }
}
