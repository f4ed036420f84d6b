using System.Numerics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.ShootingRange;

/// <summary>A figure that must not be hit: the next shot is the last one then.</summary>
public sealed class DestroyPlayer : Component, IHitReceiver
{
    /// <summary>Units a second.</summary>
    private const float SinkSpeed = 0.03f;

    [SceneData] public SceneObject? blood { get; set; }

    private int actionCounter { get; set; }

    public void ApplyHit(int damage)
    {
        // While the exercise closes, a hit would set it running again.
        if (damage <= 0 || LevelManager.actionCounter != RangeState.Running) return;
        blood?.Active = true;
        actionCounter = 1;
        LevelManager.ShotsLeft = 1;
    }

    protected override void OnStart()
    {
        blood?.Active = false;
        actionCounter = 0;
    }

    protected override void OnFrame()
    {
        if (actionCounter > 0 && blood != null) blood.Transform.LocalPosition -= Vector3.UnitY * (SinkSpeed * Host.Clock.FrameTime);
    }
}
