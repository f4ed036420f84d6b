/*
 * Launches a rocket for each shot and lets a timer count it. Fire in RangeWeapon takes the round
 * and calls AfterShot, which hides the loaded Rocket, places a copy of RocketRG and leaves
 * ShotsLeft to Event4. ReloadEmpty shows Rocket again at once, though the round is in the weapon
 * only after s_delley_6.
 */
using System.Numerics;
using Lockwork.Engine.Physics;

namespace Lockwork.Game.ShootingRange;

/// <summary>A launcher: the rocket flies by itself, and counts once it has arrived.</summary>
public sealed class weapon_m_RPG : CycledWeapon
{
    /// <summary>Units a second.</summary>
    private const float RocketSpeed = 500;

    /// <summary>Seconds until the shot is counted.</summary>
    private const float CountedFromHip = 1.7f, CountedAimed = 1.5f;

    /// <summary>The one that shows while it is loaded.</summary>
    [SceneData] public SceneObject? Rocket { get; set; }

    /// <summary>The one that flies.</summary>
    [SceneData] public Template? RocketRG { get; set; }

    /// <summary>Where it starts.</summary>
    [SceneData] public SceneObject? Launcher { get; set; }

    protected override bool LowersWhenEmpty => false;

    protected override void OnStart()
    {
        base.OnStart();
        Rocket?.Active = true;
        LevelManager.hitPoint = 0;
    }

    protected override void StepMechanism()
    {
        base.StepMechanism();
        // Runs before Fire in the frame, so a flash lasts until the next frame and does not wait
        // for FlashTime.
        muzle?.Active = false;
    }

    protected override void FireEmpty(bool isAimed)
    {
        // An empty launcher stays aimed because LowersWhenEmpty is false, so FIRE can come here
        // aimed; it then plays nothing.
        if (!isAimed) base.FireEmpty(isAimed);
    }

    protected override void AfterShot(bool isAimed, bool isLast)
    {
        Rocket?.Active = false;
        if (Launcher != null && RocketRG?.Place(Launcher.Transform.Position, Launcher.Transform.Rotation).Get<RigidBody>() is { } rocket)
        {
            // The rocket starts at Launcher but flies along the z axis of the weapon itself.
            rocket.Velocity = Transform.DirectionToWorld(new Vector3(0, 0, RocketSpeed));
            if (isAimed) rocket.Ignore(Root());
        }
        if (!isAimed) Cycle(s_delley_3);
        else if (!isLast) p2fireFlag = 1;
        // Counted even if no rocket could be placed; ShotsLeft keeps the old number until then.
        CallLater(Event4, isAimed ? CountedAimed : CountedFromHip);
    }

    protected override void ReloadEmpty()
    {
        Rocket?.Active = true;
        CallLater(EventSound, s_delley_1);
        CallLater(EventSound2, s_delley_2);
        CallLater(EventSound3, s_delley_3);
        CallLater(EventSound2, s_delley_4);
        CallLater(EventSound, s_delley_5);
        CallLater(EventSound4, s_delley_6);
        CallLater(Event1, s_delley_9);
    }

    private static void Event4() => LevelManager.ShotsLeft--;

    private SceneObject Root()
    {
        SceneObject top = Object;
        while (top.Parent != null) top = top.Parent;
        return top;
    }
}
