/*
 * Plays a sound when Hits.Send reaches its object, and sets LevelManager.hitPoint to zero.
 */
using Lockwork.Engine.Audio;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.ShootingRange;

/// <summary>Something that rings when it is hit, and counts nothing.</summary>
public sealed class RigBodyHit : Component, IHitReceiver
{
    [SceneData] public AudioSource? dinamic { get; set; }
    [SceneData] public AudioClip? targetHit { get; set; }

    public void ApplyHit(int damage)
    {
        // Only exactly 1 counts, which is what rockets send; a ShootingEmiter with damage 2 would
        // get no sound.
        if (damage != 1) return;
        LevelManager.hitPoint = 0;
        if (targetHit != null) dinamic?.PlayOnce(targetHit);
    }

    protected override void OnStart() => dinamic?.Volume = LevelManager.SoundVolume;
}
