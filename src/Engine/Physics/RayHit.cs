using System.Numerics;
using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Physics;

/// <summary>Where a ray met a collider. Triangle and weights are those of a mesh; for a box the triangle is -1.</summary>
/// <param name="Weights">How much each corner of the triangle counts at the point; they add up to 1.</param>
public readonly record struct RayHit(
    Collider Collider, Vector3 Point, Vector3 Normal, float Distance, int Triangle, Vector3 Weights)
{
    public SceneObject Object => Collider.Object;
}
