namespace Lockwork.Engine.Physics;

/// <summary>Asks what a ray meets first, with every collider where its object is at this moment.</summary>
public sealed class RayCaster
{
    internal List<Collider> Colliders { get; } = [];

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
}
