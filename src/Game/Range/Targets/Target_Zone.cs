using Lockwork.Engine.Physics;

namespace Lockwork.Game.ShootingRange;

/// <summary>A part of a target that counts points, whether the target stands or lies.</summary>
public sealed class Target_Zone : Component, IHitReceiver
{
    [SceneData] public Target? targetBody { get; set; }

    /// <summary>Points.</summary>
    [SceneData] public int zoneValue { get; set; }

    public void ApplyHit(int damage)
    {
        if (damage <= 0) return;
        targetBody?.actionCounter = TargetState.Hit;
        LevelManager.AddHit(zoneValue);
    }
}

/// <summary>Counts its points when something touches it.</summary>
public sealed class MovingTargetZone : Component
{
    /// <inheritdoc cref="Target_Zone.zoneValue"/>
    [SceneData] public int zoneValue { get; set; }

    protected override void OnContact(Contact contact)
    {
        T_SET_MANAGER.actionCounter = SetState.GoesOn;
        LevelManager.AddHit(zoneValue);
    }
}
