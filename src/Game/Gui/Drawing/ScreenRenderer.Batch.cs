using System.Numerics;
using System.Runtime.InteropServices;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

/// <summary>How the vertices of a batch become triangles.</summary>
public enum ScreenRendererMode
{
    Explicit = 0,
    /// <summary>Each vertex from the third on closes a triangle with the two before it.</summary>
    Strip = 1,
}

// A mesh in the making, vertex by vertex: texts, gradients and lines are built here. One at a time.
public sealed partial class ScreenRenderer
{
    private static readonly List<Vector3> vertices = [];
    private static readonly List<Vector2> uvs = [];
    private static readonly List<int> indices = [];
    private static readonly List<Color> colors = [];
    private static readonly Dictionary<string, QuadMeshDrawer> namedMeshes = [];

    private static ScreenRendererMode triangleMode;
    private static Material? batchMaterial;
    private static Color batchColor = Color.White;
    private static Texture? batchTexture;
    private static bool hasBatchTexture;
    private static QuadMeshDrawer? batchDrawer;

    /// <summary>While set, coordinates are physical pixels instead of GUI units.</summary>
    public static bool CoordinatesPrescaled { get; set; }

    /// <summary>Of four vertices each.</summary>
    public static int QuadCount => vertices.Count / 4;

    /// <summary>Whatever an unfinished batch held is gone.</summary>
    public static void BeginBatch(Material? material)
    {
        EmptyBatch();
        batchMaterial = material ?? DefaultMaterial;
        triangleMode = ScreenRendererMode.Explicit;
    }

    private static void BeginColouredBatch(Material? material, Color color)
    {
        BeginBatch(material);
        batchColor = color;
    }

    public static void BeginTexturedBatch(Material? material, Color color, Texture? texture)
    {
        BeginColouredBatch(material, color);
        batchTexture = texture;
        hasBatchTexture = true;
    }

    public static void SetTriangleMode(ScreenRendererMode mode) => triangleMode = mode;

    /// <summary>In GUI units, y down.</summary>
    public static void AddVertex2D(float x, float y)
    {
        float scale = CoordinatesPrescaled ? 1 : UiScale;
        AddVertex(x * scale, -y * scale, 0);
    }

    /// <summary>In pixels, y up.</summary>
    private static void AddVertex(float x, float y, float z)
    {
        vertices.Add(new(x, y, z));
        int count = vertices.Count;
        if (triangleMode == ScreenRendererMode.Strip && count > 2) AddTriangle(count - 3, count - 2, count - 1);
    }

    public static void AddUv(float u, float v) => uvs.Add(new(u, v));

    public static void AddColor(Color color) => colors.Add(color);

    public static void AddTriangle(int a, int b, int c)
    {
        indices.Add(a);
        indices.Add(b);
        indices.Add(c);
    }

    public static void AddQuad(float x, float y, float width, float height, float u0, float v0, float u1, float v1)
    {
        int first = vertices.Count;
        AddVertex2D(x, y);
        AddVertex2D(x, y + height);
        AddVertex2D(x + width, y + height);
        AddVertex2D(x + width, y);
        AddTriangle(first, first + 2, first + 1);
        AddTriangle(first, first + 3, first + 2);
        AddUv(u0, v1);
        AddUv(u0, v0);
        AddUv(u1, v0);
        AddUv(u1, v1);
    }

    public static void RemoveLastQuads(int count)
    {
        if (count <= 0) return;
        RemoveLast(vertices, 4 * count);
        RemoveLast(uvs, 4 * count);
        RemoveLast(indices, 6 * count);

        static void RemoveLast<T>(List<T> list, int count) => CollectionsMarshal.SetCount(list, Math.Max(0, list.Count - count));
    }

    public static void ShiftQuadsX(int first, int count, float dx)
    {
        foreach (ref Vector3 vertex in CollectionsMarshal.AsSpan(vertices).Slice(4 * first, 4 * count)) vertex.X += dx;
    }

    /// <summary>Ends the batch.</summary>
    /// <param name="into">Reused when given.</param>
    /// <param name="upload">Gives up the readable copy.</param>
    public static QuadMeshDrawer BuildMesh(string name, QuadMeshDrawer? into = null, bool normals = false, bool upload = true)
    {
        QuadMeshDrawer drawer = into ?? new QuadMeshDrawer();
        drawer.Reset();
        drawer.Fill(name, CollectionsMarshal.AsSpan(vertices), CollectionsMarshal.AsSpan(indices),
            CollectionsMarshal.AsSpan(uvs), CollectionsMarshal.AsSpan(colors), batchMaterial);
        drawer.Color = batchColor;
        if (hasBatchTexture) drawer.SetTexture(batchTexture);
        if (normals) drawer.Mesh!.ComputeNormals();
        if (upload) drawer.Mesh!.Upload(keepReadable: false);
        EmptyBatch();
        return drawer;
    }

    /// <summary>Ends the batch in the renderer's own drawer, which the next call fills anew.</summary>
    public static QuadMeshDrawer BuildBatchMesh(string name) => batchDrawer = BuildMesh(name, batchDrawer, upload: false);

    public static QuadMeshDrawer CreateMesh(string name, ReadOnlySpan<Vector3> vertices, ReadOnlySpan<int> indices,
        ReadOnlySpan<Vector2> uv, ReadOnlySpan<Color> colors, Material? material)
    {
        var drawer = new QuadMeshDrawer();
        drawer.Fill(name, vertices, indices, uv, colors, material ?? DefaultMaterial);
        drawer.Mesh!.Upload(keepReadable: false);
        return drawer;
    }

    /// <summary>A band along two or more points; u runs along it, v across.</summary>
    public static QuadMeshDrawer BuildPolylineMesh(ReadOnlySpan<Vector2> points, float halfWidth, bool closed, float uStart, float uEnd)
    {
        BeginBatch(null);
        SetTriangleMode(ScreenRendererMode.Strip);
        float length = LengthOf(points, closed), walked = 0;
        Vector2 incoming = closed ? Direction(points[^1], points[0]) : Direction(points[0], points[1]), firstSide = default;
        for (int i = 0; i < points.Length; i++)
        {
            Vector2 next = points[(i + 1) % points.Length];
            Vector2 outgoing = closed || i < points.Length - 1 ? Direction(points[i], next) : incoming;
            Vector2 along = Unit(incoming + outgoing);
            // Corners reach out, so that the band stays as wide; sharp ones are cut short.
            Vector2 side = new Vector2(along.Y, -along.X) * halfWidth / MathF.Max(Vector2.Dot(along, outgoing), 0.5f);
            if (i == 0) firstSide = side;
            AddAcross(points[i], side, uStart + (uEnd - uStart) * (length > 0 ? walked / length : 0));
            walked += Vector2.Distance(points[i], next);
            incoming = outgoing;
        }
        if (closed) AddAcross(points[0], firstSide, uEnd);
        return BuildMesh("polyline");

        static void AddAcross(Vector2 point, Vector2 side, float u)
        {
            AddUv(u, 0);
            AddVertex2D(point.X - side.X, point.Y - side.Y);
            AddUv(u, 1);
            AddVertex2D(point.X + side.X, point.Y + side.Y);
        }

        static Vector2 Direction(Vector2 from, Vector2 to) => Unit(to - from);

        static Vector2 Unit(Vector2 v) => v.Length() < 0.00001f ? Vector2.Zero : Vector2.Normalize(v);
    }

    /// <summary>Letter case doesn't count.</summary>
    public static QuadMeshDrawer? GetNamedMesh(string name) => namedMeshes.GetValueOrDefault(name.ToLowerInvariant());

    /// <summary>Replaces an older one of that name, and gives the key.</summary>
    public static string SetNamedMesh(string name, QuadMeshDrawer drawer)
    {
        string key = name.ToLowerInvariant();
        namedMeshes[key] = drawer;
        return key;
    }

    private static float LengthOf(ReadOnlySpan<Vector2> points, bool closed)
    {
        float length = closed ? Vector2.Distance(points[^1], points[0]) : 0;
        for (int i = 1; i < points.Length; i++) length += Vector2.Distance(points[i - 1], points[i]);
        return length;
    }

    /// <summary>The next start may have another density.</summary>
    private static void ForgetMeshes()
    {
        namedMeshes.Clear();
        batchDrawer = null;
    }

    private static void EmptyBatch()
    {
        vertices.Clear();
        uvs.Clear();
        indices.Clear();
        colors.Clear();
        (batchMaterial, batchColor, batchTexture, hasBatchTexture) = (null, Color.White, null, false);
    }
}
