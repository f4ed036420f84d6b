namespace Lockwork.Engine.Physics;

/// <summary>Asks what a ray meets first, with every collider where its object is at this moment.</summary>
public sealed class RayCaster
{
    /// <summary>The nearest hit among enabled colliders of active objects whose layer has its bit in the mask.</summary>
    public bool Cast(in Ray ray, out RayHit hit, int layers = -1, float maxDistance = float.PositiveInfinity) =>
        throw new NotImplementedException();
}
