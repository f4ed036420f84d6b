using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Engine.Physics;

/// <summary>Hit exactly where the front of the mesh is; its triangles are numbered as the mesh has them.</summary>
public sealed class MeshCollider : Collider
{
    public Mesh? Mesh { get; set; }

    internal override Bounds LocalBounds => Mesh?.Bounds ?? default;

    private protected override bool HitLocal(Vector3 origin, Vector3 direction, ref float distance, out TriangleHit hit)
    {
        hit = default;
        return Mesh != null && TriangleTree.Of(Mesh) is { } tree && tree.Hit(origin, direction, ref distance, out hit);
    }
}
