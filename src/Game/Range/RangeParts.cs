/*
 * Prepares the range for a new game in two steps. Reset first clears what the range's types keep
 * in static members, which outlive a scene and would otherwise carry one visit into the next. It
 * then hands the scene's LevelParts the component types that a level may hold, the engine's own
 * before those of the range.
 */
using Lockwork.Engine.Animation;
using Lockwork.Engine.Audio;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Physics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.ShootingRange;

/// <summary>What levels of the range are made of.</summary>
public static class RangeParts
{
    /// <summary>For a new game: nothing is left of a visit, and its scene knows the range's components.</summary>
    public static void Reset()
    {
        // A value left over would act at once: an actionCounter of 1 in ShootingEmiter, for
        // instance, would fire a shot in the first frame.
        touch_pad_t.Reset();
        TOVBridge.Reset();
        Mlook.Reset();
        Panel.Reset();
        LevelManager.Reset();
        Target.Reset();
        T_SET_MANAGER.Reset();
        ShootingEmiter.Reset();
        HandsWawing.Reset();
        CamAnimController.Reset();
        // The list goes to the scene that Host holds at this moment, so that scene must be in
        // place before Reset is called.
        List(Host.Scene.LevelParts);
    }

    private static void List(LevelParts parts)
    {
        parts.Add<Camera>();
        parts.Add<Light>();
        parts.Add<GuiPass>();
        parts.Add<ParticleSystem>();
        parts.Add<AnimationPlayer>();
        parts.Add<AudioListener>();
        parts.Add<AudioSource>();
        parts.Add<BoxCollider>();
        parts.Add<MeshCollider>();
        parts.Add<RigidBody>();

        parts.Add<LevelManager>();
        parts.Add<TargertInfo>();
        parts.Add<T_SET_MANAGER>();
        parts.Add<Target>();
        parts.Add<Target_Zone>();
        parts.Add<MovingTargetZone>();

        parts.Add<ShootingEmiter>();
        parts.Add<RigBodyHit>();
        parts.Add<RB_Explosive_hit>();
        parts.Add<DestroyCollider>();
        parts.Add<DestroyExplosion>();
        parts.Add<DestroyPlayer>();
        parts.Add<DestroyPrefab>();
        parts.Add<DestroyRockets>();
        parts.Add<DestroySPY>();
        parts.Add<DestroyTarget>();
        parts.Add<DestroyUFO>();

        parts.Add<weapon_manager>();
        parts.Add<weapon_m_ASS>();
        parts.Add<weapon_manager_BAR>();
        parts.Add<weapon_m_PUMP>();
        parts.Add<weapon_m_RPG>();

        parts.Add<Mlook>();
        parts.Add<HandsWawing>();
        parts.Add<CamAnimController>();
        parts.Add<Panel>();
        parts.Add<Animation1>();
        parts.Add<Animation2>();
        parts.Add<NoiseTest>();
    }
}
