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
        const Finish steel = Finish.DarkSteel, inner = Finish.Inside;

        // Around the tang, down the back of the grip, up its front, and along the dust cover to the muzzle.
        Solid frame = Shapes.Plate(steel,
        [
            new(8.7f, Rail - 0.02f), new(-8.75f, Rail - 0.02f),
            .. Outline.Curve(3, new(-8.85f, 2.95f), new(-9.35f, 2.62f), new(-9.7f, 2.54f)), new(-10.15f, 2.48f),
            new(-10.2f, 1.84f), .. Outline.Curve(4, new(-9.6f, 1.68f), new(-8.65f, 1.2f), new(-8.0f, 0.35f), new(-7.95f, -0.7f)),
            .. Outline.Curve(2, new(-8.35f, -2.2f), new(-8.85f, -4.1f), new(-9.4f, -6.15f)),
            new(-4.5f, -7.55f), .. Outline.Curve(2, new(-3.75f, -5.2f), new(-2.95f, -2.9f), new(-2.3f, -0.9f)),
            .. Outline.Curve(3, new(-1.9f, 0.5f), new(-1.55f, 1.4f), new(-0.8f, 1.93f)),
            new(4.9f, 1.95f), new(5.3f, 1.7f), new(8.4f, 1.7f),
        ], -Side, Side, 0.17f, 2);

        // The trigger guard flows into the front of the grip.
        frame += Shapes.Plate(steel,
            [
                new(-3, 2.4f), .. Outline.Curve(3, new(-3, -0.9f), new(0.2f, -1.04f), new(2.3f, -1.04f), new(3.9f, -0.74f), new(4.75f, 0.1f), new(5.05f, 1.2f), new(5.15f, 2.4f)),
            ], -0.56f, 0.56f, 0.13f, 2)
            - Shapes.Plate(steel,
            [
                .. Outline.Curve(3, new(-0.6f, 1.97f), new(-1.4f, 1.3f), new(-1.75f, 0.5f), new(-1.45f, -0.25f), new(-0.3f, -0.62f),
                    new(2.1f, -0.66f), new(3.45f, -0.42f), new(4.25f, 0.25f), new(4.55f, 1.2f), new(4.55f, 1.97f)),
            ], -2, 2);

        // The tang gets narrower towards its tip.
        foreach (int side in (int[])[-1, 1])
            frame -= Shapes.Plate(steel, [new(-8.9f, side * Side), .. Outline.Curve(3, new(-9.3f, side * 1.1f), new(-9.8f, side * 0.9f), new(-10.1f, side * 0.55f)), new(-10.4f, 0), new(-11, 0), new(-11, side * 2), new(-8.9f, side * 2)], 0, 4)
                .Turn(Vector3.UnitX, -90);

        // Two rails that the slide runs on.
        frame += Shapes.Box(steel, -7.9f, Rail - 0.3f, 0.84f, 1.9f, Rail + 0.26f, 1.0f);
        frame += Shapes.Box(steel, -7.9f, Rail - 0.3f, -1.0f, 1.9f, Rail + 0.26f, -0.84f);

        // The well for the magazine, the slot for the hammer, the opening for the trigger and the trough under the spring.
        frame -= Shapes.Box(inner, -1.68f, -12, -0.72f, 1.68f, 2, 0.72f).Transform(InGrip);
        frame -= Shapes.Plate(inner, Outline.Rounded((-6.2f, 4, 0), (-12f, 4, 0), (-12f, 2.32f, 0), (-8.6f, 1.9f, 0), (-6.2f, 1.9f, 0)), -0.37f, 0.37f);
        frame -= Shapes.Box(inner, -0.1f, 1.2f, -0.34f, 2.3f, 4, 0.34f);
        frame -= Shapes.Box(inner, -0.9f, 2.7f, -0.6f, 8.2f, 4, 0.6f);

        // Windows in the grip show the magazine when the panels are off; the bridge between them holds their screws.
        frame -= Shapes.Plate(inner, Outline.Rounded((-1.1f, -4.6f, 0.3f), (1.1f, -4.6f, 0.3f), (1.1f, -2.9f, 0.3f), (-1.1f, -2.9f, 0.3f)), -2, 2).Transform(InGrip);
        frame -= Shapes.Plate(inner, Outline.Rounded((-1.1f, -9.6f, 0.3f), (1.1f, -9.6f, 0.3f), (1.1f, -6.9f, 0.3f), (-1.1f, -6.9f, 0.3f)), -2, 2).Transform(InGrip);

        // The accessory rail under the muzzle.
        for (int i = 0; i < 3; i++) frame -= Shapes.Box(steel, 5.75f + i * 0.9f, 1.5f, -2, 6.15f + i * 0.9f, 1.93f, 2);
        foreach (int side in (int[])[-1, 1])
            frame -= Shapes.Bar(steel, Outline.Rounded((side * 1.0f, 2.15f, 0), (side * 1.4f, 2.15f, 0), (side * 1.4f, 2.62f, 0), (side * 1.0f, 2.5f, 0)), 5.4f, 9);

        // Fine checkering where the fingers lie.
        Solid front = Shapes.Box(steel, 0.8f, -9.8f, -0.72f, 4, -5.2f, 0.72f).Transform(InGrip);
        Solid back = Shapes.Box(steel, -4.5f, -8.6f, -0.72f, -2.2f, -3.6f, 0.72f).Transform(InGrip);
        return frame.Painted(front + back, Finish.Knurled) + FrameFittings();
    }

    /// <summary>Pins and levers that never move: the slide stop, the magazine catch, the heads of three pins.</summary>
    private static Solid FrameFittings()
    {
        const Finish steel = Finish.BlackSteel, pin = Finish.SatinSteel;
        Solid fittings = Shapes.Plate(steel, Outline.Rounded(
            (2.3f, 2.4f, 0.26f), (2.3f, 3.0f, 0.26f), (-1.6f, 3.1f, 0), (-3.4f, 3.1f, 0.1f), (-3.4f, 2.7f, 0.1f), (-1.8f, 2.72f, 0.2f), (0.8f, 2.55f, 0.3f)),
            -Levers - 0.17f, -1);
        for (int i = 0; i < 3; i++)
            fittings += Shapes.Box(steel, -3.3f + i * 0.42f, 2.82f, -Levers - 0.4f, -3.04f + i * 0.42f, 3.06f, -Levers);
        fittings += Shapes.Plate(steel, Outline.Circle(-0.75f, 2.25f, 0.24f, 16), -Side - 0.16f, Side + 0.06f);
        foreach (var (x, y) in ((float, float)[])[(1.75f, 2.7f), (-6.3f, 1.75f), (hammerPin.X, hammerPin.Y)])
            fittings += Shapes.Plate(pin, Outline.Circle(x, y, 0.13f, 10), -Side - 0.03f - (x > 0 ? 0.2f + Levers - Side : 0), Side + 0.03f);
        return fittings;
    }

    private void AddControls()
    {
        const Finish steel = Finish.SatinSteel, black = Finish.BlackSteel;

        Solid trigger = Shapes.Plate(steel,
        [
            .. Outline.Curve(4, new(0.55f, 2.9f), new(0.55f, 1.9f), new(0.5f, 1.05f), new(0.78f, 0.25f), new(1.15f, -0.22f)),
            .. Outline.Curve(4, new(1.5f, -0.2f), new(1.17f, 0.55f), new(1.1f, 1.3f), new(1.35f, 2.1f), new(1.65f, 2.9f)),
        ], -0.3f, 0.3f, 0.09f, 2);
        frame.Add("trigger", new(1.15f, 2.55f, 0), Mesh.From(trigger, Bevel));

        // Drawn upright over its pin, then laid back.
        Solid hammer = Shapes.Plate(steel, Outline.Rounded(
            (-0.5f, -0.45f, 0.42f), (0.5f, -0.45f, 0.42f), (0.36f, 0.8f, 0.5f), (0.36f, 2.62f, 0.12f), (-0.25f, 2.75f, 0.3f),
            (-1.2f, 2.5f, 0.1f), (-1.3f, 2.2f, 0.1f), (-0.6f, 2.15f, 0.25f), (-0.36f, 1.2f, 0.6f)), -0.32f, 0.32f, 0.06f, 1);
        hammer -= Shapes.Plate(steel, Outline.Circle(-0.02f, 1.9f, 0.22f, 14), -1, 1);
        frame.Add("hammer", hammerPin, Mesh.From(hammer.Turn(Vector3.UnitZ, Cocked).Move(hammerPin.X, hammerPin.Y), Bevel));

        Solid lever = Shapes.Plate(black, Outline.Rounded(
            (-7.35f, 2.2f, 0.3f), (-6.3f, 2.5f, 0.4f), (-4.75f, 2.45f, 0.1f), (-4.7f, 2.75f, 0.1f), (-6.3f, 3.0f, 0.5f), (-7.35f, 3.15f, 0.3f)), Levers, Levers + 0.17f);
        lever += Shapes.Plate(black, Outline.Rounded((-5.9f, 2.55f, 0), (-4.85f, 2.52f, 0), (-4.85f, 2.72f, 0), (-5.9f, 2.8f, 0)), Levers + 0.1f, Levers + 0.42f);
        Solid both = lever + lever.Transform(Matrix4x4.CreateScale(1, 1, -1))
            + Shapes.Plate(black, Outline.Circle(safetyPin.X, safetyPin.Y, 0.16f, 12), -Levers - 0.05f, Levers + 0.05f);
        frame.Add("safety", safetyPin, Mesh.From(both, Bevel));
    }

    private static readonly Vector3 safetyPin = new(-7.0f, 2.68f, 0);

    private static readonly Vector3 gripScrew = new(-5.75f, -2.7f, Side + 0.5f);

    /// <summary>A grip panel's outline, as it lies on the right side of the frame; a margin draws it in.</summary>
    private static Vector2[] PanelOutline(float margin)
    {
        Vector2[] p = Outline.Inset(
        [
            new(-2.35f, 0.55f), new(-4.5f, 0.95f), new(-7.6f, 0.85f), new(-7.68f, -0.7f), new(-8.05f, -2.2f), new(-8.55f, -4.1f), new(-9.02f, -5.85f),
            new(-4.75f, -7.07f), new(-4.1f, -5.2f), new(-3.3f, -2.9f), new(-2.65f, -0.9f),
        ], margin);
        return [.. Outline.Curve(4, p[..3])[..^1], .. Outline.Curve(4, p[2..7]), .. Outline.Curve(4, [.. p[7..], p[0]])[..^1]];
    }

    private static Solid GripBody()
    {
        // Checkering, inside a smooth border and around the screw.
        Solid field = Shapes.Plate(Finish.Checkered, PanelOutline(0.38f), Side + 0.16f, 3)
            - Shapes.Plate(Finish.Checkered, Outline.Circle(gripScrew.X, gripScrew.Y, 0.62f, 20), 0, 4);
        return GripPanel().Painted(field, Finish.Checkered)
            - Shapes.Plate(Finish.Walnut, Outline.Circle(gripScrew.X, gripScrew.Y, 0.36f, 16), 0, 3);
    }

    private void AddGrips()
    {
        Solid panel = GripBody();
        Solid screw = Shapes.Plate(Finish.SatinSteel, Outline.Circle(gripScrew.X, gripScrew.Y, 0.33f, 16), Side + 0.1f, gripScrew.Z - 0.03f, 0.05f, 2)
            - Shapes.Box(Finish.BlackSteel, gripScrew.X - 0.5f, gripScrew.Y - 0.045f, gripScrew.Z - 0.1f, gripScrew.X + 0.5f, gripScrew.Y + 0.045f, 2);

        Matrix4x4 mirror = Matrix4x4.CreateScale(1, 1, -1);
        Mesh right = Mesh.From(panel, 0.02f);
        right.Add(Mesh.From(screw, 0.02f));
        Vector3 middle = new(-5.7f, -3.1f, Side + 0.2f);
        frame.Add("grip_right", middle, right);
        frame.Add("grip_left", middle with { Z = -middle.Z }, Mesh.From(panel.Transform(mirror), 0.02f))
            .Add("grip_screw", gripScrew with { Z = -gripScrew.Z }, Mesh.From(screw.Transform(mirror), 0.02f));
    }

    /// <summary>A panel that fills the hand: arcs from the back edge to the front edge, row by row down the leaning grip.</summary>
    private static Solid GripPanel()
    {
        const int rows = 11, steps = 10;
        const float edge = 0.16f, thickness = 0.52f;
        Matrix4x4.Invert(InGrip, out Matrix4x4 upright);
        Vector2[] outline = [.. PanelOutline(0).Select(p => Vector2.Transform(p, upright))];
        float top = outline.Max(p => p.Y), bottom = outline.Min(p => p.Y);
        var rings = new List<Vector3[]>();
        for (int r = 0; r <= rows; r++)
        {
            float t = (1 - MathF.Cos(MathF.PI * r / rows)) / 2, y = float.Lerp(top - 0.02f, bottom + 0.02f, t);
            var (back, front) = Span(outline, y);
            float swell = edge + (thickness - edge) * MathF.Pow(MathF.Sin(MathF.PI * (0.06f + 0.88f * t)), 0.5f);
            List<Vector3> ring = [new(back, y, Side), new(front, y, Side)];
            for (int i = 0; i <= steps; i++)
            {
                float angle = MathF.PI * i / steps;
                float bulge = MathF.Pow(Math.Max(0, MathF.Sin(angle)), 0.6f);
                ring.Add(new Vector3(float.Lerp(back, front, (1 + MathF.Cos(angle)) / 2), y, Side + edge + (swell - edge) * bulge));
            }
            rings.Add([.. ring]);
        }
        return Shapes.Loft(Finish.Walnut, rings).Transform(InGrip);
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
