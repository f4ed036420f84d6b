/*
 * Checks how a Mesh keeps its triangles, bounds and normals, and what can still be read from it
 * after an upload. The tests work on the mesh alone, without a host.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Engine.Tests.Graphics;

public class MeshTests
{
    [Fact]
    public void Sub_meshes_follow_each_other_and_bounds_and_normals_fit_the_vertices()
    {
        var mesh = new Mesh("roof");
        mesh.SetVertices([Vector3.Zero, new(0, 0, 2), new(2, 0, 2), new(2, 0, 0), new(1, 3, 0)]);
        mesh.SetTriangles([0, 1, 2]);
        mesh.SetTriangles([0, 2, 3], 1);
        Assert.Equal([0, 1, 2, 0, 2, 3], mesh.Triangles);
        Assert.Equal([0, 2, 3], mesh.TrianglesOf(1));
        // Two sub-meshes exist by now, so index 3 would leave a gap.
        Assert.Throws<ArgumentOutOfRangeException>(() => mesh.SetTriangles([], 3));
        // The height of 3 comes from the last vertex, which no triangle uses: bounds follow the
        // vertices.
        Assert.Equal((Vector3.Zero, new Vector3(2, 3, 2)), (mesh.Bounds.Min, mesh.Bounds.Max));

        // Clockwise from above is the upper side.
        mesh.ComputeNormals();
        // Both triangles at vertex 0 lie flat. For the first, (0, 0, 2) x (2, 0, 2) = (0, 4, 0),
        // which is up.
        Assert.Equal(Vector3.UnitY, mesh.Normals[0]);
    }

    [Fact]
    public void An_uploaded_mesh_gives_nothing_away_until_it_is_filled_again()
    {
        var mesh = new Mesh();
        mesh.SetVertices([Vector3.Zero, Vector3.UnitY, Vector3.UnitX]);
        mesh.SetTriangles([0, 1, 2]);
        mesh.Upload(keepReadable: false);
        Assert.False(mesh.Readable);
        Assert.Equal((0, 0, 3), (mesh.Vertices.Length, mesh.Triangles.Length, mesh.VertexCount));
        mesh.Clear();
        mesh.SetVertices([Vector3.One]);
        Assert.True(mesh.Readable);
        Assert.Equal([Vector3.One], mesh.Vertices);
    }
}
