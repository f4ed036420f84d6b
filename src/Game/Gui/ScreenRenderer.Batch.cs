using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Game.Widgets;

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
    /// <summary>While set, coordinates are physical pixels instead of GUI units.</summary>
    public static bool CoordinatesPrescaled { get; set; }

    /// <summary>Of four vertices each.</summary>
    public static int QuadCount => throw new NotImplementedException();

    public static void BeginBatch(Material? material) => throw new NotImplementedException();
    public static void BeginColouredBatch(Material? material, Color color) => throw new NotImplementedException();
    public static void BeginTexturedBatch(Material? material, Color color, Texture? texture) => throw new NotImplementedException();
    public static void SetTriangleMode(ScreenRendererMode mode) => throw new NotImplementedException();

    /// <summary>In GUI units, y down.</summary>
    public static void AddVertex2D(float x, float y) => throw new NotImplementedException();
    public static void AddVertex(float x, float y, float z) => throw new NotImplementedException();
    public static void AddUv(float u, float v) => throw new NotImplementedException();
    public static void AddColor(Color color) => throw new NotImplementedException();
    public static void AddTriangle(int a, int b, int c) => throw new NotImplementedException();

    public static void AddQuad(float x, float y, float width, float height, float u0, float v0, float u1, float v1) =>
        throw new NotImplementedException();

    public static void RemoveLastQuads(int count) => throw new NotImplementedException();
    public static void ShiftQuadsX(int first, int count, float dx) => throw new NotImplementedException();

    /// <summary>Ends the batch.</summary>
    /// <param name="into">Reused when given.</param>
    /// <param name="upload">Gives up the readable copy.</param>
    public static QuadMeshDrawer BuildMesh(string name, QuadMeshDrawer? into = null, bool normals = false, bool upload = true) =>
        throw new NotImplementedException();

    /// <summary>Ends the batch in the renderer's own drawer, which the next call fills anew.</summary>
    public static QuadMeshDrawer BuildBatchMesh(string name) => throw new NotImplementedException();

    public static QuadMeshDrawer CreateMesh(string name, ReadOnlySpan<Vector3> vertices, ReadOnlySpan<int> indices,
        ReadOnlySpan<Vector2> uv, ReadOnlySpan<Color> colors, Material? material) => throw new NotImplementedException();

    /// <summary>A band along the points; u runs along it, v across.</summary>
    public static QuadMeshDrawer BuildPolylineMesh(ReadOnlySpan<Vector2> points, float halfWidth, bool closed, float uStart, float uEnd) =>
        throw new NotImplementedException();

    /// <summary>Letter case doesn't count.</summary>
    public static QuadMeshDrawer? GetNamedMesh(string name) => throw new NotImplementedException();
    public static string SetNamedMesh(string name, QuadMeshDrawer drawer) => throw new NotImplementedException();
}
