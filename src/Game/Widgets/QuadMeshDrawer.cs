using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

/// <summary>Holds one mesh with the look it is drawn in, and draws it at once in GUI space.</summary>
public sealed class QuadMeshDrawer : IDisposable
{
    /// <summary>For the statistics.</summary>
    public int VertexCount { get; set; }
    public Material? Material { get; set; }
    public Mesh? Mesh { get; set; }

    /// <summary>Drawn with this texture instead of the material's own.</summary>
    public void SetTexture(Texture? texture) => throw new NotImplementedException();
    public void SetColor(Color color) => throw new NotImplementedException();

    /// <summary>Empties the mesh, and forgets texture and colour.</summary>
    public void Reset() => throw new NotImplementedException();

    public void Draw(in Matrix4x4 matrix, Color color) => throw new NotImplementedException();
    public void DrawTransformedTextured(in Matrix4x4 matrix, Color color, Texture? texture) => throw new NotImplementedException();

    /// <summary>With its origin at a point of the GUI.</summary>
    public void DrawAtTinted(float x, float y, Color color) => throw new NotImplementedException();

    public void Dispose() => throw new NotImplementedException();
}
