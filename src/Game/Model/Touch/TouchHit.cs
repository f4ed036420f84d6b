using System.Numerics;
using Lockwork.Engine.Physics;

namespace Lockwork.Game.Model;

/// <summary>One thing that a tap may have meant.</summary>
/// <param name="Hit">The first ray that met it.</param>
/// <param name="Object">What the hit stands for.</param>
/// <param name="Offset">From the tap to that ray, in pixels.</param>
/// <param name="Accepted">It may be picked; the others are there in case nothing else is.</param>
public sealed record TouchHit(RayHit Hit, SceneObject Object, Vector2 Offset, bool Accepted)
{
    /// <summary>What the ray itself met.</summary>
    public SceneObject HitObject => Hit.Object;

    /// <summary>From the eye, the least over all rays. A filter may have lowered it, to prefer the thing.</summary>
    public float Distance { get; set; }
}
