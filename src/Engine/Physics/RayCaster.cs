using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Engine.Physics;

/// <summary>Asks what a ray meets first, with every collider where its object is at this moment.</summary>
public sealed class RayCaster
{
    public RayCaster() => Bodies = new BodyWorld(Colliders);

    internal List<Collider> Colliders { get; } = [];

    internal BodyWorld Bodies { get; }

    /// <summary>The nearest hit among enabled colliders of active objects whose layer has its bit in the mask.</summary>
    public bool Cast(in Ray ray, out RayHit hit, int layers = -1, float maxDistance = float.PositiveInfinity)
    {
        hit = default;
        bool found = false;
        foreach (Collider collider in Colliders)
        {
            if ((layers >> collider.Object.Layer & 1) == 0 || !collider.ActiveInScene) continue;
            if (!collider.Hit(ray, maxDistance, out RayHit next)) continue;
            hit = next;
            maxDistance = next.Distance;
            found = true;
        }
        return found;
    }

    /// <summary>Every collider that is on and comes into the ball, by the box around it.</summary>
    public List<Collider> Within(Vector3 centre, float radius)
    {
        var found = new List<Collider>();
        foreach (Collider collider in Colliders)
        {
            if (!collider.ActiveInScene) continue;
            Bounds box = collider.LocalBounds.Transform(collider.Transform.LocalToWorld);
            Vector3 nearest = Vector3.Clamp(centre, box.Min, box.Max);
            if (Vector3.DistanceSquared(nearest, centre) <= radius * radius) found.Add(collider);
        }
        return found;
    }
}
