using System.Numerics;

namespace Lockwork.Content.Modelling;

/// <summary>Bodies made by drawing out, turning and sweeping outlines.</summary>
public static class Shapes
{
    /// <summary>Faces that meet at a smaller angle than this (as a cosine) are one round surface; on a wire all are.</summary>
    private const float RoundCosine = 0.8f, WireCosine = -0.1f;

    /// <summary>An outline in x and y, drawn out along z. A radius rounds the edges of both sides.</summary>
    public static Solid Plate(Finish finish, Vector2[] outline, double from, double to, double radius = 0, int steps = 2) =>
        Plate(finish, outline, (float)from, (float)to, (float)radius, steps);

    /// <summary>An outline in x and z, drawn out along y.</summary>
    public static Solid Deck(Finish finish, Vector2[] outline, double from, double to) =>
        Plate(finish, [.. outline.Select(p => p with { Y = -p.Y })], from, to).Turn(Vector3.UnitX, -90);

    private static Solid Plate(Finish finish, Vector2[] outline, float z0, float z1, float radius, int steps)
    {
        var rings = new List<Vector3[]>();
        if (radius > 0)
            for (int i = 0; i < steps; i++) AddRing(i, z0, 1);
        else
            rings.Add(Ring(outline, z0));
        if (radius > 0)
            for (int i = steps; i >= 0; i--) AddRing(i, z1, -1);
        else
            rings.Add(Ring(outline, z1));
        return Loft(finish, rings);

        void AddRing(int i, float z, int inwards)
        {
            float angle = MathF.PI / 2 * i / steps;
            rings.Add(Ring(Outline.Inset(outline, radius * (1 - MathF.Sin(angle))), z + inwards * radius * (1 - MathF.Cos(angle))));
        }

        static Vector3[] Ring(Vector2[] outline, float z) => [.. outline.Select(p => new Vector3(p, z))];
    }

    /// <summary>An outline given in z and y, drawn out along x: a bar with that cross-section.</summary>
    public static Solid Bar(Finish finish, Vector2[] section, double from, double to) =>
        Loft(finish, [Section(section, from), Section(section, to)]);

    private static Vector3[] Section(Vector2[] section, double x) => [.. section.Reverse().Select(p => new Vector3((float)x, p.Y, p.X))];

    public static Solid Box(Finish finish, double x0, double y0, double z0, double x1, double y1, double z1) =>
        Plate(finish, Outline.Box(x0, y0, x1, y1), z0, z1);

    /// <summary>A profile of (x, radius) turned about the x axis.</summary>
    public static Solid Turned(Finish finish, int sides, params (double X, double Radius)[] profile) =>
        Loft(finish, [.. profile.Select(p => Section(Outline.Circle(0, 0, Math.Max(p.Radius, 0.002), sides), p.X))]);

    /// <summary>A round wire along a line; of the wire, only the line is inked.</summary>
    public static Mesh Wire(Finish finish, Vector3[] line, float radius, int sides = 4)
    {
        var rings = new List<Vector3[]>();
        Vector3 side = Vector3.Zero;
        for (int i = 0; i < line.Length; i++)
        {
            Vector3 along = Vector3.Normalize(line[Math.Min(i + 1, line.Length - 1)] - line[Math.Max(i - 1, 0)]);
            if (side == Vector3.Zero) side = Vector3.Cross(along, MathF.Abs(along.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX);
            side = Vector3.Normalize(side - along * Vector3.Dot(side, along));
            Vector3 up = Vector3.Cross(along, side);
            rings.Add([.. Outline.Circle(0, 0, radius, sides).Select(p => line[i] + side * p.X + up * p.Y)]);
        }
        Mesh mesh = Mesh.From(Loft(finish, rings, WireCosine), bevel: 0);
        mesh.Lines.Clear();
        mesh.Ink(line);
        return mesh;
    }

    /// <summary>The centre line of a coil spring about the x axis, with closed turns at both ends.</summary>
    public static Vector3[] Helix(float x0, float x1, float radius, float wire, int turns, int steps)
    {
        int count = turns * steps;
        var line = new Vector3[count + 1];
        float pitch = (x1 - x0 - wire * 2 - wire * 4) / (turns - 2);
        float x = x0 + wire;
        for (int i = 0; i <= count; i++)
        {
            float angle = MathF.Tau * i / steps;
            line[i] = new Vector3(x, radius * MathF.Cos(angle), radius * MathF.Sin(angle));
            x += (i < steps || i >= count - steps ? wire * 2 : pitch) / steps;
        }
        return line;
    }

    /// <summary>
    /// A skin over rings of equal length, closed at both ends.
    /// Each ring runs counter-clockwise as seen from the end of the last one.
    /// </summary>
    public static Solid Loft(Finish finish, IReadOnlyList<Vector3[]> rings, float roundCosine = RoundCosine)
    {
        var faces = new List<Vector3[]>();
        for (int r = 0; r + 1 < rings.Count; r++)
        {
            Vector3[] a = rings[r], b = rings[r + 1];
            for (int i = 0; i < a.Length; i++)
            {
                int j = (i + 1) % a.Length;
                AddQuad(faces, a[i], a[j], b[j], b[i]);
            }
        }
        AddCap(faces, rings[0], reversed: true);
        AddCap(faces, rings[^1], reversed: false);
        return new Block(Smoothing.Apply(faces, finish, roundCosine));
    }

    private static void AddQuad(List<Vector3[]> faces, Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        Vector3 normal = Vector3.Cross(c - a, d - b);
        if (normal.Length() < 1e-7f) return;
        if (MathF.Abs(Vector3.Dot(Vector3.Normalize(normal), b - a)) < 1e-5f)
        {
            faces.Add([a, b, c, d]);
            return;
        }
        faces.Add([a, b, c]);
        faces.Add([a, c, d]);
    }

    private static void AddCap(List<Vector3[]> faces, Vector3[] ring, bool reversed)
    {
        Vector3[] loop = reversed ? [.. ring.Reverse()] : ring;
        var plane = new Plane2D(loop);
        Vector2[] flat = [.. loop.Select(plane.Flatten)];
        foreach (var (a, b, c) in Triangulation.Fill([flat]))
            faces.Add([loop[a], loop[b], loop[c]]);
    }
}
