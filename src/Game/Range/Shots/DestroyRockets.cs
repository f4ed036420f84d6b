using Lockwork.Engine.Physics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.ShootingRange;

/// <summary>A rocket: bursts where it arrives, and pushes and hits everything around.</summary>
public sealed class DestroyRockets : Component
{
    private bool isGone;

    /// <summary>Seconds that it flies at most.</summary>
    [SceneData] public float lifeTime { get; set; } = 1.2f;

    [SceneData] public float explosionRadius { get; set; } = 10;
    [SceneData] public float explosionPower { get; set; } = 200000;
    [SceneData] public Template? expl { get; set; }

    protected override void OnStart() => CallLater(KillRocket, lifeTime);

    protected override void OnContact(Contact contact)
    {
        if (isGone) return;
        expl?.Place(contact.Point, Hits.TurnOn(contact.Normal));
        // Each collider counts: a body with two of them is pushed and hit twice.
        foreach (Collider collider in Host.Physics.Within(Transform.Position, explosionRadius))
        {
            if (!collider.Exists() || collider.Object.FindUp<RigidBody>() is not { } body || body.Object == Object) continue;
            body.Explode(explosionPower, Transform.Position, explosionRadius);
            Hits.Send(body.Object, 1);
        }
        KillRocket();
    }

    private void KillRocket()
    {
        if (isGone) return;
        isGone = true;
        Removal.LeaveChildren(Object);
    }
}
