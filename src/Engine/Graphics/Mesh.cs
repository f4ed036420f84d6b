using System.Numerics;

namespace Lockwork.Engine.Graphics;

/// <summary>Triangles that can be drawn, in one or more sub-meshes. Front faces run clockwise.</summary>
public sealed class Mesh : IDisposable
{
    public Mesh(string name = "") => Name = name;

    public string Name { get; set; }

    /// <summary>The box around all vertices, kept up to date by <see cref="SetVertices"/>.</summary>
    public Bounds Bounds => throw new NotImplementedException();

    public int VertexCount => throw new NotImplementedException();
    public int SubMeshCount => throw new NotImplementedException();

    /// <summary>False once the readable copy was given up.</summary>
    public bool Readable => throw new NotImplementedException();

    /// <summary>A cube of size 1 about the origin.</summary>
    public static Mesh Cube => throw new NotImplementedException();

    public ReadOnlySpan<Vector3> Vertices => throw new NotImplementedException();

    /// <summary>Empty, or one for each vertex; so are the two below.</summary>
    public ReadOnlySpan<Vector3> Normals => throw new NotImplementedException();
    public ReadOnlySpan<Vector2> Uv => throw new NotImplementedException();
    public ReadOnlySpan<Color> Colors => throw new NotImplementedException();

    /// <summary>Three indices a triangle, of all sub-meshes one after the other.</summary>
    public ReadOnlySpan<int> Triangles => throw new NotImplementedException();

    public ReadOnlySpan<int> TrianglesOf(int subMesh) => throw new NotImplementedException();

    public void SetVertices(ReadOnlySpan<Vector3> vertices) => throw new NotImplementedException();
    public void SetNormals(ReadOnlySpan<Vector3> normals) => throw new NotImplementedException();
    public void SetUv(ReadOnlySpan<Vector2> uv) => throw new NotImplementedException();
    public void SetColors(ReadOnlySpan<Color> colors) => throw new NotImplementedException();

    /// <summary>Sub-meshes are numbered from 0 without gaps.</summary>
    public void SetTriangles(ReadOnlySpan<int> indices, int subMesh = 0) => throw new NotImplementedException();

    public void ComputeNormals() => throw new NotImplementedException();

    /// <summary>Empties the mesh, which stays usable.</summary>
    public void Clear() => throw new NotImplementedException();

    /// <summary>Hands the mesh to the graphics card now, and gives up the readable copy if asked.</summary>
    public void Upload(bool keepReadable = true) => throw new NotImplementedException();

    public void Dispose() => throw new NotImplementedException();
}
