using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

public sealed partial class ServicePistol
{
    private static Solid FrameBody()
    {
        const Finish steel = Finish.DarkSteel;

        // Upper part with the dust cover, seen from the side.
        Solid body = Shapes.Plate(steel, Outline.Rounded(
            (8.7f, Rail - 0.02f, 0), (-8.35f, Rail - 0.02f, 0.1f), (-8.6f, 2.75f, 0.3f), (-9.75f, 2.35f, 0.12f), (-9.7f, 2.02f, 0.15f),
            (-8.2f, 1.6f, 0.8f), (-7.2f, 0.4f, 0.5f), (-2.0f, 0.4f, 0), (-0.9f, 1.95f, 0.4f), (4.5f, 2.0f, 0.2f), (5.0f, 1.75f, 0.2f), (8.45f, 1.75f, 0.25f)),
            -1.16f, 1.16f, 0.16f);

        Solid grip = Shapes.Plate(steel, GripOutline(0), -1.0f, 1.0f, 0.3f, 4);

        Solid guard = Shapes.Plate(steel, Outline.Band(0.42f, Outline.Curve(5,
            new(4.75f, 2.1f), new(4.55f, 1.1f), new(4.2f, 0.1f), new(3.4f, -0.52f), new(2.0f, -0.72f), new(0.2f, -0.72f), new(-1.2f, -0.62f), new(-2.3f, -0.3f))),
            -0.55f, 0.55f, 0.13f);

        Solid frame = body + grip + guard;

        // Two rails that the slide runs on.
        frame += Shapes.Box(steel, -7.9f, Rail - 0.3f, 0.84f, 1.9f, Rail + 0.26f, 1.0f);
        frame += Shapes.Box(steel, -7.9f, Rail - 0.3f, -1.0f, 1.9f, Rail + 0.26f, -0.84f);

        // The well for the magazine, the slot for the hammer, the opening for the trigger and the trough under the spring.
        frame -= Shapes.Box(Finish.BlackSteel, -1.68f, -12, -0.72f, 1.68f, 2, 0.72f).Transform(InGrip);
        frame -= Shapes.Plate(Finish.BlackSteel, Outline.Rounded((-6.4f, 4, 0), (-11f, 4, 0), (-11f, 2.62f, 0), (-8.2f, 2.0f, 0.2f), (-6.4f, 2.0f, 0.3f)), -0.36f, 0.36f);
        frame -= Shapes.Box(Finish.BlackSteel, 0.1f, 1.2f, -0.34f, 2.2f, 4, 0.34f);
        frame -= Shapes.Box(Finish.BlackSteel, -0.9f, 2.7f, -0.6f, 8.2f, 4, 0.6f);

        // Cross slots of the accessory rail.
        foreach (float x in (float[])[5.7f, 6.6f, 7.5f])
            frame -= Shapes.Box(steel, x, 1.5f, -2, x + 0.4f, 1.98f, 2);
        foreach (int side in (int[])[-1, 1])
            frame -= Shapes.Bar(steel, Outline.Rounded((side * 1.02f, 2.15f, 0), (side * 1.4f, 2.15f, 0), (side * 1.4f, 2.6f, 0), (side * 1.02f, 2.5f, 0)), 5.2f, 9);
        return frame;
    }

    /// <summary>The grip from the side; a margin draws it in.</summary>
    private static Vector2[] GripOutline(float margin)
    {
        Vector2[] outline = Outline.Rounded(
            (-1.25f, 1.3f, 0.2f), (-7.6f, 1.9f, 0.3f), (-7.35f, 0.6f, 1.2f), (-8.35f, -2.6f, 3f), (-9.0f, -5.2f, 2f), (-9.35f, -6.95f, 0.25f),
            (-4.15f, -6.95f, 0.3f), (-3.15f, -3.2f, 2f), (-1.9f, 0.1f, 0.8f));
        return margin == 0 ? outline : Outline.Inset(outline, margin);
    }

    private void AddControls()
    {
        const Finish steel = Finish.BlackSteel;

        Solid trigger = Shapes.Plate(steel, Outline.Band(0.5f, Outline.Curve(4,
            new(1.15f, 2.75f), new(1.2f, 2.2f), new(1.05f, 1.4f), new(1.1f, 0.7f), new(1.45f, 0.1f))), -0.3f, 0.3f, 0.12f);
        trigger -= Shapes.Plate(steel, Outline.Circle(1.1f, 1.6f, 0.09f, 10), -1, 1);
        trigger -= Shapes.Plate(steel, Outline.Circle(1.08f, 1.2f, 0.09f, 10), -1, 1);
        frame.Add("trigger", new(1.15f, 2.6f, 0), Mesh.From(trigger, Bevel));

        // Drawn upright over its pin, then laid back: it rests cocked.
        Solid hammer = Shapes.Plate(steel, Outline.Rounded(
            (-0.42f, -0.35f, 0.3f), (0.42f, -0.35f, 0.3f), (0.38f, 0.9f, 0.2f), (0.42f, 2.6f, 0.1f), (-0.1f, 2.75f, 0.1f),
            (-1.15f, 2.95f, 0.08f), (-1.2f, 2.7f, 0.08f), (-0.45f, 2.1f, 0.25f), (-0.3f, 1f, 0.2f)), -0.3f, 0.3f, 0.06f, 2);
        hammer -= Shapes.Plate(steel, Outline.Circle(0.02f, 1.95f, 0.24f, 14), -1, 1);
        Vector3 pin = new(-7.75f, 2.5f, 0);
        frame.Add("hammer", pin, Mesh.From(hammer.Turn(Vector3.UnitZ, 75).Move(pin.X, pin.Y), Bevel));

        Solid lever = Shapes.Plate(steel, Outline.Rounded(
            (-7.3f, 2.3f, 0.2f), (-6.4f, 2.45f, 0.3f), (-4.9f, 2.35f, 0.12f), (-4.85f, 2.75f, 0.12f), (-6.5f, 2.95f, 0.3f), (-7.3f, 3.1f, 0.25f)), 1.32f, 1.5f);
        lever += Shapes.Plate(steel, Outline.Rounded((-6.0f, 2.5f, 0.05f), (-4.95f, 2.45f, 0.05f), (-4.95f, 2.68f, 0.05f), (-6.0f, 2.75f, 0.05f)), 1.4f, 1.8f);
        Solid both = lever + lever.Transform(Matrix4x4.CreateScale(1, 1, -1))
            + Shapes.Plate(steel, Outline.Circle(-7.0f, 2.7f, 0.16f, 12), -1.4f, 1.4f);
        frame.Add("safety", new(-7.0f, 2.7f, 0), Mesh.From(both, Bevel));
    }

    private void AddGrips()
    {
        // The panel bulges like a hand wants it: arcs from the front edge to the back edge, row by row down the grip.
        Vector2[] outline = GripOutline(0.22f);
        const int rows = 14, steps = 12;
        var rings = new List<Vector3[]>();
        for (int r = 0; r <= rows; r++)
        {
            float t = (float)r / rows, y = float.Lerp(1f, -6.7f, t);
            var (back, front) = Span(outline, y);
            float thickness = 0.66f * MathF.Pow(MathF.Sin(MathF.PI * Math.Clamp(0.04f + 0.92f * t, 0, 1)), 0.35f);
            var ring = new List<Vector3> { new(front, y, 0.95f), new(back, y, 0.95f) };
            for (int i = 0; i <= steps; i++)
            {
                float angle = MathF.PI * i / steps;
                float u = MathF.Cos(angle), bulge = MathF.Pow(Math.Max(0, MathF.Sin(angle)), 0.55f);
                ring.Add(new Vector3(float.Lerp(front, back, (1 + u) / 2), y, 1.0f + thickness * bulge));
            }
            ring.Reverse();
            rings.Add([.. ring]);
        }
        Solid panel = Shapes.Loft(Finish.Walnut, rings);
        Vector3 screw = new(-5.7f, -2.9f, 1.62f);
        panel -= Shapes.Plate(Finish.Walnut, Outline.Circle(screw.X, screw.Y, 0.36f, 16), 1.5f, 3);

        Solid head = Shapes.Plate(Finish.SatinSteel, Outline.Circle(screw.X, screw.Y, 0.33f, 16), 1.3f, 1.6f, 0.05f, 2)
            - Shapes.Box(Finish.BlackSteel, screw.X - 0.5f, screw.Y - 0.045f, 1.53f, screw.X + 0.5f, screw.Y + 0.045f, 2);

        Matrix4x4 mirror = Matrix4x4.CreateScale(1, 1, -1);
        Mesh right = Mesh.From(panel, 0.02f);
        right.Add(Mesh.From(head, 0.02f));
        Vector3 middle = new(-5.4f, -2.6f, 1.3f);
        frame.Add("grip_right", middle, right);
        frame.Add("grip_left", middle with { Z = -middle.Z }, Mesh.From(panel.Transform(mirror), 0.02f))
            .Add("grip_screw", screw with { Z = -screw.Z }, Mesh.From(head.Transform(mirror), 0.02f));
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
            from = Math.Min(from, x);
            to = Math.Max(to, x);
        }
        return (from, to);
    }
}
