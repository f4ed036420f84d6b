using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Physics;

/// <summary>Makes an object something that a ray can hit.</summary>
public abstract class Collider : Component
{
    private protected Collider() { }

    /// <summary>The nearest hit in front of the ray's start.</summary>
    internal abstract bool Hit(in Ray ray, float maxDistance, out RayHit hit);
}

public sealed class BoxCollider : Collider
{
    public Vector3 Centre { get; set; }
    public Vector3 Size { get; set; } = Vector3.One;

    internal override bool Hit(in Ray ray, float maxDistance, out RayHit hit) => throw new NotImplementedException();
}

/// <summary>Hit exactly where the mesh is; its triangles are numbered as the mesh has them.</summary>
public sealed class MeshCollider : Collider
{
    public Mesh? Mesh { get; set; }

    internal override bool Hit(in Ray ray, float maxDistance, out RayHit hit) => throw new NotImplementedException();
}
