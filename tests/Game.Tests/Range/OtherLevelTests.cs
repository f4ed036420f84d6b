/*
 * Builds a small level from text and plays it with each kind of weapon, to show that weapons,
 * targets and their order come from the level and not from code. Enter puts the weapon's name into
 * the text, packs it, starts the first exercise and returns once it is running; the caller
 * disposes the range. The tests then press keys and read rounds, states and score from static
 * members. The last test plays the second shipped level instead, through a Shooter.
 */
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;
using Lockwork.Game.ShootingRange;

namespace Lockwork.Game.Tests.Range;

/// <summary>A level of plain boxes, with other weapons, other targets and another order: it is a text, and nothing else.</summary>
public class OtherLevelTests
{
    /// <summary>
    /// WEAPON and MORE are replaced in Enter before the text is packed. The checks below rest on
    /// these numbers: 12 rounds, 5 in a magazine, 2 hits for a target and 3 points for a hit.
    /// Indentation is part of the format, so a new line needs the depth of its neighbours.
    /// </summary>
    private const string Level = """
        scene 1

        template Rocket
          + BoxCollider
            size = 0.1 0.1 0.4
          + RigidBody
            isFast = yes
          + DestroyRockets
            explosionRadius = 3

        template Rig
          layer 2
          + DestroyPrefab
          + Mlook
            axes = MouseX
          object Head
            at 0 0.5 0
            + Mlook
              axes = MouseY
            object WorldCam
              + Camera
            object Base
              object Emitter
                + ShootingEmiter
                  rayEmitBase = Base
            object Muzzle
              at 0 0 1
            object Gun
              + WEAPON
                magazine = 5
                s_delley_1 = 0.1
                s_delley_2 = 0.1
                s_delley_3 = 0.4
                s_delley_4 = 0.5
                s_delley_5 = 0.6
                s_delley_6 = 0.7
                s_delley_7 = 0.8
                s_delley_8 = 0.9
                s_delley_9 = 1
                FPC = Rig
                cameraFPC = Head
                shootingCamera = WorldCam
                MORE

        template Box
          + RigidBody
            isKinematic = yes
          + Target
            targetType = 7
            hitValue = 2
          object Middle
            at 0 1.6 0
            + BoxCollider
              size = 6 6 0.2
            + Target_Zone
              targetBody = Box
              zoneValue = 3

        template Row
          + DestroyPrefab
          + T_SET_MANAGER
            targetType = 7
            setElement = A, A
          copy Box A
            at 0 0 -20

        object Manager
          + LevelManager
            target = Row
            tarHitCouter = 12
            FPCweapon = Rig
            weaponK = 1
        """;

    [Theory]
    [InlineData(nameof(weapon_manager))]
    [InlineData(nameof(weapon_m_ASS))]
    [InlineData(nameof(weapon_manager_BAR))]
    [InlineData(nameof(weapon_m_PUMP))]
    [InlineData(nameof(weapon_m_RPG))]
    public void Every_weapon_fires_aims_and_is_loaded(string weapon)
    {
        using RangeGame range = Enter(weapon);
        Assert.Equal((12, 5), (LevelManager.ShotsLeft, LevelManager.caseCount));
        // This kind of exercise begins with automatic fire.
        range.Game.WaitUntil(() => LevelManager.fireTip == 2);
        // Single fire, so that a press costs one round and the counts below are exact.
        LevelManager.fireTip = 1;
        Fire();
        Assert.Equal((11, 4), (LevelManager.ShotsLeft, LevelManager.caseCount));
        range.Strike(Key.Z);
        range.Game.Wait(0.8f);
        Assert.Equal(WeaponState.Aimed, range.Weapon.actionCounter);
        // Aiming narrows the view of the world's camera.
        Assert.InRange(RangeGame.Find("WorldCam").Get<Camera>()!.FieldOfView, 33, 35);
        while (LevelManager.caseCount > 0) Fire();
        // The whole first magazine is gone, 12 - 5 = 7.
        Assert.Equal(7, LevelManager.ShotsLeft);
        range.Strike(Key.Z);
        range.Game.Wait(1);
        Fire();
        // A press on the empty weapon takes no round and leaves it ready, not stuck in firing.
        Assert.Equal((7, 0, WeaponState.Ready), (LevelManager.ShotsLeft, LevelManager.caseCount, range.Weapon.actionCounter));
        range.Strike(Key.R);
        Assert.Equal(WeaponState.Reloading, range.Weapon.actionCounter);
        range.Game.Wait(3);
        Assert.Equal((5, WeaponState.Ready), (LevelManager.caseCount, range.Weapon.actionCounter));

        void Fire()
        {
            range.Strike(Key.Space);
            range.Game.Wait(2);
        }
    }

    /// <summary>Held down: a target stands until it has had its hits, the next one comes a second later, and a quick end is rewarded.</summary>
    [Fact]
    public void Automatic_fire_uses_targets_up()
    {
        using RangeGame range = Enter(nameof(weapon_m_ASS));
        // Both are needed before the key goes down: automatic fire, and a target to hit.
        range.Game.WaitUntil(() => LevelManager.fireTip == 2 && Standing() == 1);
        Host.Input.PressKey(Key.Space);
        range.Game.WaitUntil(() => LevelManager.hitCount >= 2);
        range.Game.Step(2);
        // The box has a hitValue of 2, so the second hit takes it away, and the next one isn't
        // there yet.
        Assert.Equal(0, Standing());
        range.Game.WaitUntil(() => LevelManager.caseCount == 0);
        Host.Input.ReleaseKey(Key.Space);
        range.Game.WaitUntil(() => Standing() == 1 || LevelManager.caseCount == 0);
        // The 12 rounds go as 5 + 5 + 2, so two more magazines are enough; the third round of the
        // loop is only a reserve.
        for (int i = 0; i < 3 && LevelManager.actionCounter == RangeState.Running; i++)
        {
            range.Strike(Key.R);
            range.Game.Wait(2.8f);
            Host.Input.PressKey(Key.Space);
            range.Game.Wait(1);
            Host.Input.ReleaseKey(Key.Space);
            range.Game.Step();
        }
        Assert.Equal(SetState.CountingBonus, T_SET_MANAGER.actionCounter);
        Assert.Equal(75, T_SET_MANAGER.timeItog);
        range.Game.WaitUntil(() => LevelManager.actionCounter == RangeState.Menu);
        // Twelve hits of 3 points and the bonus of 75 make 111, so no round may miss.
        Assert.Equal(12 * 3 + 75, range.Manager.Rows[0].Best);

        // A target with a funcKey of 1 counts as standing; objects without a Target give null and
        // don't match.
        static int Standing() => Host.Scene.Objects.Count(o => o.Get<Target>() is { funcKey: 1 });
    }

    /// <summary>The same hall with a rifle: boards that take five hits and come one by one, held down; then single shots.</summary>
    [Fact]
    public void The_second_level_is_played_to_its_end()
    {
        using var range = new RangeGame(level: RangeGame.SecondLevel);
        var shooter = new Shooter(range, error: 0.5f);
        Assert.True(shooter.PlayToTheEnd(0) > 100);
        // Read after the exercise has ended: the first row was fired automatically, the second one
        // below with single shots.
        Assert.Equal(2, LevelManager.fireTip);
        Assert.True(shooter.PlayToTheEnd(1) > 0);
        Assert.Equal(1, LevelManager.fireTip);
    }

    private static RangeGame Enter(string weapon)
    {
        // Only this weapon fires a rocket, so only it gets the template and the muzzle. The second
        // line brings its own eight spaces, because Replace indents nothing.
        string more = weapon == nameof(weapon_m_RPG) ? "RocketRG = Rocket\n        Launcher = Muzzle" : "";
        var range = new RangeGame(archive: RangeGame.Pack(Level.Replace("WEAPON", weapon).Replace("MORE", more)));
        range.Manager.Begin(0);
        range.Game.WaitUntil(() => LevelManager.actionCounter == RangeState.Running, 3);
        return range;
    }
}
