using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;
using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Physics;

/// <summary>Makes an object something that a ray can hit, from outside: what a ray starts in doesn't stop it.</summary>
public abstract class Collider : Component
{
    private protected Collider() { }

    protected internal override void OnCreated() => Host.Physics.Colliders.Add(this);

    protected internal override void OnDisabled() => Host.Physics.Bodies.TakeOut(this);

    protected internal override void OnDestroyed()
    {
        Host.Physics.Colliders.Remove(this);
        Host.Physics.Bodies.TakeOut(this);
    }

    internal abstract Bounds LocalBounds { get; }

    /// <summary>The nearest hit in front of the ray's start and before the distance, for the pose of this moment.</summary>
    public bool Hit(in Ray ray, float maxDistance, out RayHit hit)
    {
        hit = default;
        if (!Transform.TryGetWorldToLocal(out Matrix4x4 toLocal)) return false;

        // The direction is stretched along with the space, so distances along it stay those of the world.
        Vector3 origin = Vector3.Transform(ray.Origin, toLocal);
        Vector3 direction = Vector3.TransformNormal(ray.Direction, toLocal);
        float distance = maxDistance;
        if (!HitLocal(origin, direction, ref distance, out TriangleHit local)) return false;

        Vector3 normal = Vector3.Normalize(Vector3.TransformNormal(local.Normal, Matrix4x4.Transpose(toLocal)));
        var weights = new Vector3(1 - local.Second - local.Third, local.Second, local.Third);
        hit = new RayHit(this, ray.At(distance), normal, distance, local.Triangle, weights);
        return true;
    }

    /// <summary>The same in the object's own space; the distance counts in lengths of the direction.</summary>
    private protected abstract bool HitLocal(Vector3 origin, Vector3 direction, ref float distance, out TriangleHit hit);
}
