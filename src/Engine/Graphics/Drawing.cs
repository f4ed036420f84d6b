using System.Numerics;

namespace Lockwork.Engine.Graphics;

public enum Shape { Lines, LineStrip, Triangles, TriangleStrip, Quads }

/// <summary>
/// Drawing at once: each call shows over what was drawn before it. Consecutive small calls leave together
/// as one call to the driver.
/// </summary>
public sealed class Drawing
{
    /// <summary>The material that the following calls draw with, its values as they are now.</summary>
    public void Use(Material material) => throw new NotImplementedException();

    /// <summary>Draws with the current camera. The colour multiplies that of the material.</summary>
    public void Mesh(Mesh mesh, in Matrix4x4 matrix, int subMesh = 0) => throw new NotImplementedException();

    /// <summary>Keeps the current matrix and projection for <see cref="Pop"/>.</summary>
    public void Push() => throw new NotImplementedException();
    public void Pop() => throw new NotImplementedException();

    /// <summary>What follows is first moved by this matrix, then by those given before.</summary>
    public void Multiply(in Matrix4x4 matrix) => throw new NotImplementedException();

    /// <summary>From 0 to 1 on both axes over the whole target, from its bottom left, in place of the camera's view.</summary>
    public void LoadUnitSquare() => throw new NotImplementedException();

    public void Begin(Shape shape) => throw new NotImplementedException();

    /// <summary>For the vertices that follow, as is <see cref="TexCoord"/>.</summary>
    public void Color(Color color) => throw new NotImplementedException();
    public void TexCoord(float u, float v) => throw new NotImplementedException();
    public void Vertex(Vector3 point) => throw new NotImplementedException();
    public void End() => throw new NotImplementedException();
}
