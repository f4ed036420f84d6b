using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

public sealed partial class ServicePistol
{
    /// <summary>Middle of the right screw's head.</summary>
    private static readonly Vector3 gripScrew = new(-5.75f, -2.7f, Side + 0.5f);

    private void AddGrips()
    {
        Solid panel = GripPanel();
        Solid screw = Shapes.Plate(Finish.SatinSteel, Outline.Circle(gripScrew.X, gripScrew.Y, 0.33, 16), Side + 0.1, gripScrew.Z - 0.03, radius: 0.05)
            - Shapes.Box(Finish.BlackSteel, gripScrew.X - 0.5, gripScrew.Y - 0.045, gripScrew.Z - 0.1, gripScrew.X + 0.5, gripScrew.Y + 0.045, 2);

        Vector3 middle = new(-5.7f, -3.1f, Side + 0.2f);
        Mesh right = Mesh.From(panel, FineBevel);
        right.Add(Mesh.From(screw, FineBevel));
        frame.Add("grip_right", middle, right);
        frame.Add("grip_left", middle with { Z = -middle.Z }, Mesh.From(panel.Mirrored, FineBevel))
            .Add("grip_screw", gripScrew with { Z = -gripScrew.Z }, Mesh.From(screw.Mirrored, FineBevel));
    }

    /// <summary>The right panel, checkered inside a smooth border and around the screw.</summary>
    private static Solid GripPanel()
    {
        Solid field = Shapes.Plate(Finish.Checkered, PanelOutline(margin: 0.38f), Side + 0.16, 3)
            - Shapes.Plate(Finish.Checkered, Outline.Circle(gripScrew.X, gripScrew.Y, 0.62), 0, 4);
        return PanelBody().Painted(field, Finish.Checkered)
            - Shapes.Plate(Finish.Walnut, Outline.Circle(gripScrew.X, gripScrew.Y, 0.36, 16), 0, 3);
    }

    /// <summary>A body that fills the hand: arcs from the back edge to the front edge, row by row down the leaning grip.</summary>
    private static Solid PanelBody()
    {
        const int rows = 11, steps = 10;
        const float edge = 0.16f, thickness = 0.52f;
        Matrix4x4.Invert(InGrip, out Matrix4x4 upright);
        Vector2[] outline = [.. PanelOutline(margin: 0).Select(p => Vector2.Transform(p, upright))];
        float top = outline.Max(p => p.Y) - 0.02f, bottom = outline.Min(p => p.Y) + 0.02f;
        var rings = new Vector3[rows + 1][];
        for (int row = 0; row <= rows; row++)
        {
            // Rows lie closer together at both ends, where the shape bends most.
            float t = (1 - MathF.Cos(MathF.PI * row / rows)) / 2, y = float.Lerp(top, bottom, t);
            var (back, front) = Span(outline, y);
            float swell = (thickness - edge) * MathF.Sqrt(MathF.Sin(MathF.PI * (0.06f + 0.88f * t)));
            rings[row] =
            [
                new(back, y, Side), new(front, y, Side),
                .. Enumerable.Range(0, steps + 1).Select(i => MathF.PI * i / steps).Select(angle => new Vector3(
                    float.Lerp(back, front, (1 + MathF.Cos(angle)) / 2), y, Side + edge + swell * MathF.Pow(Math.Max(0, MathF.Sin(angle)), 0.6f))),
            ];
        }
        return Shapes.Loft(Finish.Walnut, rings, roundCosine: 0.5f).Transform(InGrip);
    }

    /// <summary>A panel's outline as it lies on the right side of the frame; a margin draws it in.</summary>
    private static Vector2[] PanelOutline(float margin)
    {
        Vector2[] p = Outline.Inset(Outline.Corners(
            (-2.35, 0.55), (-4.5, 0.95), (-7.6, 0.85), (-7.68, -0.7), (-8.05, -2.2), (-8.55, -4.1), (-9.02, -5.85),
            (-4.75, -7.07), (-4.1, -5.2), (-3.3, -2.9), (-2.65, -0.9)), margin);
        // Smooth but for three corners.
        return [.. Outline.Curve(4, p[..3])[..^1], .. Outline.Curve(4, p[2..7]), .. Outline.Curve(4, [.. p[7..], p[0]])[..^1]];
    }

    /// <summary>Where a level line enters and leaves an outline.</summary>
    private static (float From, float To) Span(Vector2[] outline, float y)
    {
        float from = float.MaxValue, to = float.MinValue;
        for (int i = 0; i < outline.Length; i++)
        {
            Vector2 a = outline[i], b = outline[(i + 1) % outline.Length];
            if (a.Y > y == b.Y > y) continue;
            float x = a.X + (b.X - a.X) * (y - a.Y) / (b.Y - a.Y);
            (from, to) = (Math.Min(from, x), Math.Max(to, x));
        }
        return (from, to);
    }
}
