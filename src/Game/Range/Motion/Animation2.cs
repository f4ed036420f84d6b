using System.Numerics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.ShootingRange;

/// <summary>Turns about the upright axis.</summary>
public sealed class Animation2 : Component
{
    /// <summary>Degrees a second.</summary>
    [SceneData] public float speed { get; set; } = 45;

    protected override void OnFrame() => Transform.Rotate(Vector3.UnitY, speed * Host.Clock.FrameTime);
}
