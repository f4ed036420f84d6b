using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>A walnut panel on the right side of a leaning grip: checkered inside a smooth border, and held by a screw.</summary>
/// <param name="outline">As it lies on the frame; a margin draws it in.</param>
/// <param name="side">Where the frame ends, from the middle.</param>
/// <param name="edge">Thickness along the outline.</param>
/// <param name="core">What the panel is hollowed out for.</param>
public sealed class GripPanel(Func<float, Vector2[]> outline, Vector2 screw, float side, float lean, float thickness = 0.52f, float edge = 0.16f, Solid? core = null)
{
    private const float Border = 0.38f, FineBevel = 0.02f;

    private readonly Matrix4x4 leaning = Matrix4x4.CreateRotationZ(float.DegreesToRadians(-lean));

    /// <summary>How far out the head of its screw reaches.</summary>
    private float ScrewTop => side + thickness - 0.05f;

    public Solid Screw => Screws.Slotted(screw.X, screw.Y, core == null ? side + 0.1 : ScrewTop - 0.3, ScrewTop);

    public Solid Body
    {
        get
        {
            Solid checkered = Shapes.Plate(Finish.Checkered, outline(Border), side + edge, side + 3) - Shapes.Plate(Finish.Checkered, Outline.Circle(screw.X, screw.Y, 0.62), 0, side + 4);
            Solid panel = Swelling().Drawn(checkered, Finish.Walnut, Finish.Checkered)
                - Shapes.Plate(Finish.Walnut, Outline.Circle(screw.X, screw.Y, 0.36, 16), core == null ? 0 : ScrewTop - 0.33, side + 3);
            return core == null ? panel : panel - core;
        }
    }

    /// <summary>The panels on both sides, each with its screw.</summary>
    /// <param name="looseScrews">Each screw is a part of its own, with a shank that reaches into the frame.</param>
    public void AddTo(Part frame, bool looseScrews = false)
    {
        Vector2[] all = outline(0);
        Vector3 middle = new((all.Aggregate(Vector2.Min) + all.Aggregate(Vector2.Max)) / 2, side + 0.2f);
        if (looseScrews)
        {
            Solid loose = Screw + Shapes.Plate(Finish.SatinSteel, Outline.Circle(screw.X, screw.Y, 0.15, 12), side - 0.3, side + 0.2);
            Vector3 head = new(screw, side + 0.2f);
            frame.Add("grip_screw_right", head, loose, FineBevel);
            frame.Add("grip_screw_left", head with { Z = -head.Z }, loose.Mirrored, FineBevel);
            frame.Add("grip_right", middle, Body, FineBevel);
            frame.Add("grip_left", middle with { Z = -middle.Z }, Body.Mirrored, FineBevel);
            return;
        }
        frame.Add("grip_right", middle, () => Mesh.From(FineBevel, Body, Screw));
        frame.Add("grip_left", middle with { Z = -middle.Z }, () => Mesh.From(FineBevel, Body.Mirrored, Screw.Mirrored));
    }

    /// <summary>A body that fills the hand: arcs from the back edge to the front edge, row by row down the grip.</summary>
    private Solid Swelling()
    {
        const int rows = 11, steps = 10;
        Matrix4x4.Invert(leaning, out Matrix4x4 upright);
        Vector2[] flat = [.. outline(0).Select(p => Vector2.Transform(p, upright))];
        float top = flat.Max(p => p.Y) - 0.02f, bottom = flat.Min(p => p.Y) + 0.02f;
        var rings = new Vector3[rows + 1][];
        for (int row = 0; row <= rows; row++)
        {
            // Rows lie closer together at both ends, where the shape bends most.
            float t = (1 - MathF.Cos(MathF.PI * row / rows)) / 2, y = float.Lerp(top, bottom, t);
            var (back, front) = Span(flat, y);
            float swell = (thickness - edge) * MathF.Sqrt(MathF.Sin(MathF.PI * (0.06f + 0.88f * t)));
            rings[row] =
            [
                new(back, y, side), new(front, y, side),
                .. Enumerable.Range(0, steps + 1).Select(i => MathF.PI * i / steps).Select(angle => new Vector3(
                    float.Lerp(back, front, (1 + MathF.Cos(angle)) / 2), y, side + edge + swell * MathF.Pow(Math.Max(0, MathF.Sin(angle)), 0.6f))),
            ];
        }
        return Shapes.Loft(Finish.Walnut, rings, roundCosine: 0.5f).Transform(leaning);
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
