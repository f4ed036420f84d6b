using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

/// <summary>Holds one mesh with the look it is drawn in, and draws it at once in GUI space.</summary>
public sealed class QuadMeshDrawer : IDisposable
{
    private Texture? texture;
    private bool hasTexture;

    /// <summary>What each drawing adds to the statistics.</summary>
    public int VertexCount { get; private set; }

    /// <summary>Without one nothing is drawn.</summary>
    private Material? Material { get; set; }

    public Mesh? Mesh { get; private set; }

    /// <summary>Kept for whoever draws the mesh: the calls below are told their colour.</summary>
    public Color Color { get; set; } = Color.White;

    private static bool IsOn => UiManager.Running is not { DrawMeshes: false, ConsoleDrawing: false };

    /// <summary>Drawn with this texture instead of the material's own.</summary>
    public void SetTexture(Texture? texture)
    {
        this.texture = texture;
        hasTexture = true;
    }

    /// <summary>Takes over a mesh. Any of the last two lists may be empty.</summary>
    public void Fill(string name, ReadOnlySpan<Vector3> vertices, ReadOnlySpan<int> indices,
        ReadOnlySpan<Vector2> uv, ReadOnlySpan<Color> colors, Material? material)
    {
        Mesh ??= new Mesh();
        Mesh.Name = name;
        Mesh.SetVertices(vertices);
        Mesh.SetTriangles(indices);
        Mesh.SetUv(uv);
        Mesh.SetColors(colors);
        Material = material;
        VertexCount = indices.Length / 3;
    }

    /// <summary>Empties the mesh, and forgets texture and colour.</summary>
    public void Reset()
    {
        Mesh?.Clear();
        texture = null;
        hasTexture = false;
        Color = Color.White;
    }

    public void Draw(in Matrix4x4 matrix, Color color) => DrawTransformedTextured(matrix, color, hasTexture ? texture : Material?.MainTexture);

    public void DrawTransformedTextured(in Matrix4x4 matrix, Color color, Texture? texture)
    {
        if (IsOn && Mesh != null && Material != null) ScreenRenderer.DrawMesh(Mesh, matrix, Material, texture, color, VertexCount);
    }

    /// <summary>With its origin at a point of the GUI.</summary>
    public void DrawAtTinted(float x, float y, Color color) => Draw(Matrix4x4.CreateTranslation(ScreenRenderer.GuiToWorld(x, y)), color);

    public void Dispose() => Mesh?.Dispose();
}
