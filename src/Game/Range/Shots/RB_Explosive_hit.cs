using Lockwork.Engine.Physics;

namespace Lockwork.Game.ShootingRange;

/// <summary>Stands like a rock until something touches it, then flies for two seconds.</summary>
public sealed class RB_Explosive_hit : Component
{
    private const float FlyingTime = 2;

    protected override void OnStart() => KinematicOn();

    protected override void OnContact(Contact contact)
    {
        if (Object.Get<RigidBody>() is not { IsKinematic: true } body) return;
        body.IsKinematic = false;
        CallLater(KinematicOn, FlyingTime);
    }

    private void KinematicOn() => Object.Get<RigidBody>()?.IsKinematic = true;
}
