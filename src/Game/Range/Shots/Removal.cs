using Lockwork.Engine.Physics;

namespace Lockwork.Game.ShootingRange;

/// <summary>How things of the range end.</summary>
internal static class Removal
{
    /// <summary>What still smokes stays behind, and the object goes.</summary>
    public static void LeaveChildren(SceneObject thing)
    {
        while (thing.Children.Count > 0) thing.Children[^1].MoveUnder(null);
        thing.Destroy();
    }
}

/// <summary>Goes at the first touch.</summary>
public sealed class DestroyCollider : Component
{
    protected override void OnContact(Contact contact)
    {
        Object.Get<Collider>()?.Enabled = false;
        Object.Destroy();
    }
}

/// <summary>Goes after a time; what it held stays.</summary>
public sealed class DestroyExplosion : Component
{
    /// <summary>Seconds.</summary>
    [SceneData] public float expTime { get; set; } = 1;

    protected override void OnStart() => CallLater(KillRocket, expTime);

    private void KillRocket() => Removal.LeaveChildren(Object);
}

/// <summary>Goes after a time, with all it holds: holes, discs.</summary>
public sealed class DestroyTarget : Component
{
    /// <inheritdoc cref="DestroyExplosion.expTime"/>
    [SceneData] public float expTime { get; set; } = 1;

    protected override void OnStart() => CallLater(KillRocket, expTime);

    private void KillRocket() => Object.Destroy();
}

/// <summary>Goes when the range returns to its menu.</summary>
public sealed class DestroyPrefab : Component
{
    protected override void OnFrame()
    {
        if (LevelManager.actionCounter == RangeState.Menu) Object.Destroy();
    }
}

/// <summary>A runner: bursts when it is hit or touched, and goes after a time.</summary>
public sealed class DestroySPY : Component, IHitReceiver
{
    /// <inheritdoc cref="DestroyExplosion.expTime"/>
    [SceneData] public float expTime { get; set; } = 1;

    /// <summary>What takes its place.</summary>
    [SceneData] public Template? RocketRG { get; set; }

    private SceneObject? copy_RocketRG { get; set; }

    public void ApplyHit(int damage)
    {
        if (damage > 0) Burst();
    }

    protected override void OnStart() => CallLater(KillRocket, expTime);

    protected override void OnContact(Contact contact) => Burst();

    private void KillRocket() => Object.Destroy();

    private void Burst()
    {
        if (copy_RocketRG != null) return;
        copy_RocketRG = RocketRG?.Place(Transform.Position, Transform.Rotation);
        Object.Destroy();
    }
}

/// <summary>A clay disc: breaks when it is hit.</summary>
public sealed class DestroyUFO : Component, IHitReceiver
{
    [SceneData] public Template? expl { get; set; }

    private SceneObject? copyExpl { get; set; }

    public void ApplyHit(int damage)
    {
        if (damage <= 0 || copyExpl != null) return;
        copyExpl = expl?.Place(Transform.Position, Transform.Rotation);
        Removal.LeaveChildren(Object);
    }
}
