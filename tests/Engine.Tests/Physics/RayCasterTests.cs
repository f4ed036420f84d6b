/*
 * Checks which collider a ray hits, and where. Each test places objects and casts through
 * Host.Physics without stepping the host, so moves, switches and mesh changes have to count at the
 * very next cast. Box and mesh colliders are held to the same answers. The host is made anew for
 * each test, so no colliders are left from another.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Physics;
using Lockwork.Engine.Platform;
using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Tests.Physics;

public sealed class RayCasterTests : IDisposable
{
    private readonly Host host = TestHost.WithoutWindow();

    public void Dispose() => host.Dispose();

    [Fact]
    public void The_nearest_collider_counts_that_is_switched_on_and_in_the_mask()
    {
        SceneObject near = Box("near", 5), middle = Box("middle", 10), far = Box("far", 15);
        Assert.Equal("near", NameHit());
        // ~1 is every layer but layer 0, which is the one that holds "near".
        Assert.Equal("middle", NameHit(layers: ~1));
        near.Active = false;
        Assert.Equal("middle", NameHit());
        middle.Get<BoxCollider>()!.Enabled = false;
        Assert.Equal("far", NameHit());
        // The front of "far" is at 15 - 0.5 = 14.5, just out of reach.
        Assert.Equal("", NameHit(maxDistance: 14));
        far.Transform.Position = new Vector3(0, 5, 15);
        Assert.Equal("", NameHit());
        // Switched on again first, so that being destroyed is what makes it miss.
        near.Active = true;
        near.DestroyNow();
        Assert.Equal("", NameHit());

        SceneObject Box(string name, float z)
        {
            var box = new SceneObject(name) { Layer = name == "near" ? 0 : 3 };
            box.Transform.Position = new Vector3(0, 0, z);
            box.Add<BoxCollider>();
            return box;
        }

        string NameHit(int layers = -1, float maxDistance = float.PositiveInfinity) =>
            Host.Physics.Cast(new Ray(Vector3.Zero, Vector3.UnitZ), out RayHit hit, layers, maxDistance) ? hit.Object.Name : "";
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_turned_and_stretched_cube_is_hit_where_it_is_seen(bool mesh)
    {
        var cube = new SceneObject("cube");
        // The quarter turn swaps the sides: the 2 along z now lies along x and the 4 along z. The
        // cube covers x from -1 to 1 and z from 8 to 12.
        cube.Transform.SetLocal(new Vector3(0, 0, 10), Transform.FromEuler(new Vector3(0, 90, 0)), new Vector3(4, 1, 2));
        if (mesh) cube.Add<MeshCollider>().Mesh = Mesh.Cube;
        else cube.Add<BoxCollider>();

        Assert.True(Host.Physics.Cast(new Ray(new Vector3(0.9f, 0.4f, 0), Vector3.UnitZ), out RayHit hit));
        Assert.Equal(8, hit.Distance, 1e-4f);
        Assert.Equal(-Vector3.UnitZ, hit.Normal, Near);
        Assert.Equal(new Vector3(0.9f, 0.4f, 8), hit.Point, Near);
        // Without the turn, x would reach to 2 and this ray would hit.
        Assert.False(Host.Physics.Cast(new Ray(new Vector3(1.1f, 0, 0), Vector3.UnitZ), out _));
        // From inside there is nothing to hit.
        Assert.False(Host.Physics.Cast(new Ray(new Vector3(0, 0, 10), Vector3.UnitZ), out _));

        if (!mesh) return;
        // Triangle counts whole triangles, so its corners start at three times that. The weights
        // mix the corners in the mesh's own space, and PointToWorld then has to lead to the hit
        // point.
        ReadOnlySpan<int> corners = Mesh.Cube.Triangles.Slice(hit.Triangle * 3, 3);
        Vector3 point = Mesh.Cube.Vertices[corners[0]] * hit.Weights.X
            + Mesh.Cube.Vertices[corners[1]] * hit.Weights.Y + Mesh.Cube.Vertices[corners[2]] * hit.Weights.Z;
        Assert.Equal(hit.Point, cube.Transform.PointToWorld(point), Near);
    }

    [Fact]
    public void A_mesh_that_changes_is_hit_where_it_is_now()
    {
        var mesh = new Mesh();
        // Clockwise as seen from the origin, so the triangle faces the ray. The other way round it
        // would be missed.
        mesh.SetVertices([new(-1, -1, 5), new(0, 1, 5), new(1, -1, 5)]);
        mesh.SetTriangles([0, 1, 2]);
        new SceneObject("sail").Add<MeshCollider>().Mesh = mesh;
        Assert.True(Host.Physics.Cast(new Ray(Vector3.Zero, Vector3.UnitZ), out RayHit hit));
        Assert.Equal(5, hit.Distance, 1e-4f);

        // The collider isn't told and gets no new mesh. It has to notice by itself that the
        // vertices changed.
        mesh.SetVertices([new(-1, -1, 7), new(0, 1, 7), new(1, -1, 7)]);
        Assert.True(Host.Physics.Cast(new Ray(Vector3.Zero, Vector3.UnitZ), out hit));
        Assert.Equal(7, hit.Distance, 1e-4f);
    }

    /// <summary>
    /// Rounding in the turn rules out exact equality, so this goes to Assert.Equal as the comparer.
    /// </summary>
    private static bool Near(Vector3 a, Vector3 b) => Vector3.Distance(a, b) < 1e-4f;
}
