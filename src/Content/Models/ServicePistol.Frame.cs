using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

public sealed partial class ServicePistol
{
    /// <summary>Half the frame's width, and where its side levers lie.</summary>
    private const float Side = 1.16f, Levers = 1.3f;

    private static readonly Vector3 hammerPin = new(-8.1f, 2.45f, 0);

    /// <summary>How far the hammer lies back when cocked, which is how it rests, and when it touches the firing pin.</summary>
    private const float Cocked = 60, Fallen = 18;

    private static Solid FrameBody()
    {
        const Finish steel = Finish.DarkSteel, inner = Finish.BlackSteel;

        // From the muzzle over the rails, around the tang, down the back of the grip and up its front.
        Solid frame = Shapes.Plate(steel, Outline.Rounded(
            (8.7f, Rail - 0.02f, 0), (-8.75f, Rail - 0.02f, 0), (-9.0f, 2.75f, 0.4f), (-10.2f, 2.35f, 0), (-10.1f, 1.75f, 0),
            (-8.15f, 1.35f, 1.3f), (-7.95f, -0.6f, 2f), (-8.95f, -4.0f, 4f), (-9.45f, -6.95f, 0), (-4.25f, -6.95f, 0), (-3.2f, -3.4f, 3f),
            (-1.75f, 0.2f, 1.5f), (-1.35f, 1.9f, 0.6f), (4.8f, 1.95f, 0), (5.3f, 1.7f, 0), (8.4f, 1.7f, 0)),
            -Side, Side, 0.2f, 2);

        frame += Shapes.Plate(steel, Outline.Band(0.42f, Outline.Curve(5,
            new(5.0f, 2.3f), new(4.85f, 1.2f), new(4.5f, 0.15f), new(3.6f, -0.55f), new(2.0f, -0.8f), new(0.2f, -0.78f), new(-1.4f, -0.5f), new(-3f, 0.1f))),
            -0.56f, 0.56f, 0.13f, 2);

        // Two rails that the slide runs on.
        frame += Shapes.Box(steel, -7.9f, Rail - 0.3f, 0.84f, 1.9f, Rail + 0.26f, 1.0f);
        frame += Shapes.Box(steel, -7.9f, Rail - 0.3f, -1.0f, 1.9f, Rail + 0.26f, -0.84f);

        // The well for the magazine, the slot for the hammer, the opening for the trigger and the trough under the spring.
        frame -= Shapes.Box(inner, -1.68f, -12, -0.72f, 1.68f, 2, 0.72f).Transform(InGrip);
        frame -= Shapes.Plate(inner, Outline.Rounded((-6.2f, 4, 0), (-12f, 4, 0), (-12f, 2.35f, 0), (-8.6f, 1.95f, 0), (-6.2f, 1.95f, 0)), -0.37f, 0.37f);
        frame -= Shapes.Box(inner, 0.2f, 1.2f, -0.34f, 2.1f, 4, 0.34f);
        frame -= Shapes.Box(inner, -0.9f, 2.7f, -0.6f, 8.2f, 4, 0.6f);

        // The accessory rail under the muzzle.
        for (int i = 0; i < 3; i++) frame -= Shapes.Box(steel, 5.75f + i * 0.9f, 1.5f, -2, 6.15f + i * 0.9f, 1.93f, 2);
        foreach (int side in (int[])[-1, 1])
            frame -= Shapes.Bar(steel, Outline.Rounded((side * 1.0f, 2.15f, 0), (side * 1.4f, 2.15f, 0), (side * 1.4f, 2.62f, 0), (side * 1.0f, 2.5f, 0)), 5.4f, 9);

        return frame + FrameFittings();
    }

    /// <summary>Pins and levers that never move: the slide stop, the magazine catch, the heads of three pins.</summary>
    private static Solid FrameFittings()
    {
        const Finish steel = Finish.BlackSteel;
        Solid fittings = Shapes.Plate(steel, Outline.Rounded(
            (2.3f, 2.4f, 0.26f), (2.3f, 3.0f, 0.26f), (-1.6f, 3.1f, 0), (-3.4f, 3.1f, 0.1f), (-3.4f, 2.7f, 0.1f), (-1.8f, 2.72f, 0.2f), (0.8f, 2.55f, 0.3f)),
            -Levers - 0.17f, -1);
        fittings += Shapes.Plate(steel, Outline.Rounded((-1.9f, 3.06f, 0), (-3.3f, 3.06f, 0), (-3.3f, 2.84f, 0), (-1.9f, 2.84f, 0)), -Levers - 0.4f, -1);
        fittings += Shapes.Plate(steel, Outline.Circle(-0.75f, 1.15f + 1.1f, 0.24f, 16), -Side - 0.16f, Side + 0.06f);
        foreach (var (x, y) in ((float, float)[])[(1.15f, 2.55f), (-6.3f, 2.2f), (hammerPin.X, hammerPin.Y)])
            fittings += Shapes.Plate(steel, Outline.Circle(x, y, 0.13f, 12), -Side - 0.03f, Side + 0.03f);
        return fittings;
    }

    /// <summary>A grip panel's outline.</summary>
    private static readonly Vector2[] panelOutline = Outline.Rounded(
        (-1.95f, 0.95f, 0), (-7.6f, 1.15f, 0), (-7.75f, -0.6f, 2f), (-8.7f, -4.0f, 4f), (-9.15f, -6.7f, 0),
        (-4.5f, -6.7f, 0), (-3.5f, -3.4f, 3f), (-2.1f, 0.1f, 1.5f));

    private void AddControls()
    {
        const Finish steel = Finish.BlackSteel;

        Solid trigger = Shapes.Plate(steel, Outline.Rounded(
            (0.75f, 2.9f, 0), (0.7f, 1.9f, 0.5f), (0.62f, 1.0f, 1f), (0.95f, 0.05f, 0.1f), (1.4f, -0.1f, 0.1f), (1.18f, 0.9f, 1.2f), (1.3f, 1.8f, 1f), (1.6f, 2.9f, 0)),
            -0.3f, 0.3f, 0.09f, 2);
        frame.Add("trigger", new(1.15f, 2.55f, 0), Mesh.From(trigger, Bevel));

        // Drawn upright over its pin, then laid back.
        Solid hammer = Shapes.Plate(steel, Outline.Rounded(
            (-0.5f, -0.45f, 0.42f), (0.5f, -0.45f, 0.42f), (0.36f, 0.8f, 0.5f), (0.36f, 2.62f, 0.12f), (-0.25f, 2.75f, 0.3f),
            (-1.2f, 2.5f, 0.1f), (-1.3f, 2.2f, 0.1f), (-0.6f, 2.15f, 0.25f), (-0.36f, 1.2f, 0.6f)), -0.32f, 0.32f, 0.06f, 1);
        hammer -= Shapes.Plate(steel, Outline.Circle(-0.02f, 1.9f, 0.22f, 14), -1, 1);
        frame.Add("hammer", hammerPin, Mesh.From(hammer.Turn(Vector3.UnitZ, Cocked).Move(hammerPin.X, hammerPin.Y), Bevel));

        Solid lever = Shapes.Plate(steel, Outline.Rounded(
            (-7.35f, 2.2f, 0.3f), (-6.3f, 2.5f, 0.4f), (-4.75f, 2.45f, 0.1f), (-4.7f, 2.75f, 0.1f), (-6.3f, 3.0f, 0.5f), (-7.35f, 3.15f, 0.3f)), Levers, Levers + 0.17f);
        lever += Shapes.Plate(steel, Outline.Rounded((-5.9f, 2.55f, 0), (-4.85f, 2.52f, 0), (-4.85f, 2.72f, 0), (-5.9f, 2.8f, 0)), Levers + 0.1f, Levers + 0.42f);
        Solid both = lever + lever.Transform(Matrix4x4.CreateScale(1, 1, -1))
            + Shapes.Plate(steel, Outline.Circle(safetyPin.X, safetyPin.Y, 0.16f, 12), -Levers - 0.05f, Levers + 0.05f);
        frame.Add("safety", safetyPin, Mesh.From(both, Bevel));
    }

    private static readonly Vector3 safetyPin = new(-7.0f, 2.68f, 0);

    private void AddGrips()
    {
        // The panel bulges like a hand wants it: arcs from the front edge to the back edge, row by row down the grip.
        const int rows = 14, steps = 12;
        var rings = new List<Vector3[]>();
        for (int r = 0; r <= rows; r++)
        {
            float t = (float)r / rows, y = float.Lerp(0.94f, -6.69f, t);
            var (back, front) = Span(panelOutline, y);
            float thickness = 0.5f * MathF.Pow(MathF.Sin(MathF.PI * Math.Clamp(0.04f + 0.92f * t, 0, 1)), 0.35f);
            var ring = new List<Vector3> { new(front, y, Side), new(back, y, Side) };
            for (int i = 0; i <= steps; i++)
            {
                float angle = MathF.PI * i / steps;
                float u = MathF.Cos(angle), bulge = MathF.Pow(Math.Max(0, MathF.Sin(angle)), 0.55f);
                ring.Add(new Vector3(float.Lerp(front, back, (1 + u) / 2), y, Side + 0.05f + thickness * bulge));
            }
            ring.Reverse();
            rings.Add([.. ring]);
        }
        Solid panel = Shapes.Loft(Finish.Walnut, rings);
        Vector3 screw = new(-5.7f, -2.9f, 1.66f);
        panel -= Shapes.Plate(Finish.Walnut, Outline.Circle(screw.X, screw.Y, 0.36f, 16), 1.55f, 3);

        Solid head = Shapes.Plate(Finish.SatinSteel, Outline.Circle(screw.X, screw.Y, 0.33f, 16), 1.3f, 1.64f, 0.05f, 2)
            - Shapes.Box(Finish.BlackSteel, screw.X - 0.5f, screw.Y - 0.045f, 1.57f, screw.X + 0.5f, screw.Y + 0.045f, 2);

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
