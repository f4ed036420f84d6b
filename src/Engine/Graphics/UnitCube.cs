using System.Numerics;

namespace Lockwork.Engine.Graphics;

/// <summary>A cube of size 1 about the origin, each side with the whole of its picture.</summary>
internal static class UnitCube
{
    public static Mesh Make()
    {
        var vertices = new List<Vector3>();
        var normals = new List<Vector3>();
        var uv = new List<Vector2>();
        var triangles = new List<int>();
        foreach (Vector3 normal in (ReadOnlySpan<Vector3>)[Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitZ])
        {
            // Seen from outside: right and up along the face.
            Vector3 up = normal.Y == 0 ? Vector3.UnitY : Vector3.UnitZ * normal.Y;
            Vector3 right = Vector3.Cross(up, -normal);
            int first = vertices.Count;
            foreach (Vector2 corner in (ReadOnlySpan<Vector2>)[new(0, 0), new(0, 1), new(1, 1), new(1, 0)])
            {
                vertices.Add((normal + right * (corner.X * 2 - 1) + up * (corner.Y * 2 - 1)) / 2);
                normals.Add(normal);
                uv.Add(corner);
            }
            triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
        }
        var cube = new Mesh("cube");
        cube.SetVertices([.. vertices]);
        cube.SetNormals([.. normals]);
        cube.SetUv([.. uv]);
        cube.SetTriangles([.. triangles]);
        return cube;
    }
}
