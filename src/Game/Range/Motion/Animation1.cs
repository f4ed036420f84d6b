/*
 * Moves its object towards target on each frame, and exchanges start and target when it comes
 * near, so it turns back without end.
 */
using System.Numerics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.ShootingRange;

/// <summary>Goes to and fro between where it stands and a target.</summary>
public sealed class Animation1 : Component
{
    private const float Near = 0.5f;

    private Vector3 start;

    [SceneData] public Vector3 target { get; set; }

    /// <summary>Units a second.</summary>
    [SceneData] public float speed { get; set; } = 5;

    protected override void OnStart() => start = Transform.Position;

    protected override void OnFrame()
    {
        Vector3 way = target - Transform.Position;
        float step = speed * Host.Clock.FrameTime;
        // The last step lands on the target instead of passing it, and a way of length 0 never
        // reaches Normalize, which would give NaN.
        Transform.Position = way.Length() <= step ? target : Transform.Position + Vector3.Normalize(way) * step;
        // Turns as soon as less than 0.5 is left, so an end needn't be touched exactly.
        if (Vector3.Distance(Transform.Position, target) < Near) (start, target) = (target, start);
    }
}
