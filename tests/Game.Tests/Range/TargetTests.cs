/*
 * Loads two small levels written as text and checks how the range's targets react to shots, to the
 * ground and to a blast. Enter hands a level to a TestGame and steps it; a test then finds objects
 * by name, hits them with Hits.Send or sets their fields, and lets time pass before it asserts.
 * Score, shots left and the exercise's state are static members of LevelManager, so points add up
 * within a test and the order of its blocks matters.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Physics;
using Lockwork.Engine.Platform;
using Lockwork.Game.ShootingRange;

namespace Lockwork.Game.Tests.Range;

/// <summary>Targets that the first level doesn't have: discs, runners, bottles, figures, rockets.</summary>
public class TargetTests
{
    /// <summary>
    /// Templates come into the scene only through what refers to them: Launcher names Disc and
    /// Runner, Store names Rocket, and these in turn name Shards. The disc's zoneValue of 7 is the
    /// score that the test expects for it.
    /// </summary>
    private const string Level = """
        scene 1

        template Shards
          + DestroyExplosion
            expTime = 0.5

        template Disc
          + BoxCollider
          + RigidBody
          + Target_Zone
            targetBody = Launcher
            zoneValue = 7
          + DestroyUFO
            expl = Shards
          + DestroyTarget
            expTime = 4
          object Smoke
            + ParticleSystem

        template Runner
          + BoxCollider
          + RigidBody
            isKinematic = yes
          + DestroySPY
            expTime = 20
            RocketRG = Shards

        template Rocket
          + BoxCollider
          + RigidBody
            isFast = yes
          + DestroyRockets
            explosionRadius = 4
            expl = Shards

        object Launcher
          at 0 50 0
          + Target
            targetType = 52
            instUFO = Disc
            instSPY = Runner

        object Bottle
          at 0 0 30
          + BoxCollider
          + RigidBody
            mass = 50
          + RigBodyHit

        object Figure
          at 0 0 60
          + BoxCollider
          + RigidBody
            isKinematic = yes
          + DestroyPlayer
            blood = Stain
          object Stain

        object Store
          + Shelf
            first = Rocket

        object Manager
          + LevelManager
        """;

    /// <summary>
    /// The door is 3 up and the ground's top at 0.1, so a runner falls onto it without help. His
    /// zone is worth 4 and the bottle's 6, so the score tells which of them has counted. The bottle
    /// is kinematic and stays at its place in the air.
    /// </summary>
    private const string Runners = """
        scene 1

        template Burst
          + DestroyExplosion
            expTime = 0.5

        template Runner
          + BoxCollider
          + RigidBody
          + MovingTargetZone
            zoneValue = 4
          + DestroySPY
            expTime = 20
            RocketRG = Burst

        object Ground
          + BoxCollider
            size = 20 0.2 20

        object Door
          at 0 3 0
          + Target
            targetType = 54
            instSPY = Runner

        object Set
          + T_SET_MANAGER
            targetType = 11
            setElement = Door

        object Bottle
          at 5 5 0
          + BoxCollider
          + RigidBody
            isKinematic = yes
          + Target
            targetType = 50
            hitValue = 2
            renderBody = Glass
            hitParticles = Splinters
          + Target_Zone
            targetBody = Bottle
            zoneValue = 6
          object Glass
          object Splinters
            + ParticleSystem

        object Manager
          + LevelManager
        """;

    /// <summary>
    /// Gives the test a rocket template that it can place itself, wherever and whenever it needs
    /// one.
    /// </summary>
    public sealed class Shelf : Component
    {
        [SceneData] public Template? First { get; set; }
    }

    [Fact]
    public void Special_targets_do_what_they_are_for()
    {
        using TestGame game = Enter(Level);

        // A disc flies off, and breaks; its smoke outlives it.
        Target launcher = RangeGame.Find("Launcher").Get<Target>()!;
        // Set by hand, so that no exercise has to run before the launcher acts. Within three
        // frames copyUFO must hold the disc.
        launcher.actionCounter = TargetState.ComeUp;
        game.Step(3);
        SceneObject disc = launcher.copyUFO!;
        Assert.InRange(disc.Get<RigidBody>()!.Velocity.Length(), 38, 41);
        Hits.Send(disc, 1);
        game.Step();
        Assert.Equal((7, true), (LevelManager.Score, disc.Destroyed));
        // Smoke begins as a child of the disc. Having no parent now, it doesn't go down with it.
        Assert.Null(RangeGame.Find("Smoke").Parent);
        Assert.NotNull(Host.Scene.Find("Shards"));
        game.Wait(1);
        Assert.Null(Host.Scene.Find("Shards"));

        // A rocket pushes what stands near, and is gone.
        SceneObject bottle = RangeGame.Find("Bottle");
        Vector3 place = bottle.Transform.Position;
        // At a speed of 500 the 20 units to the bottle take 0.04 s, well within the 0.3 s of the
        // wait below.
        SceneObject rocket = RangeGame.Find("Store").Get<Shelf>()!.First!.Place(place - new Vector3(0, 0, 20), Quaternion.Identity);
        rocket.Get<RigidBody>()!.Velocity = new Vector3(0, 0, 500);
        game.Wait(0.3f);
        Assert.True(rocket.Destroyed);
        Assert.True(bottle.Get<RigidBody>()!.Velocity.Z > 3, $"{bottle.Get<RigidBody>()!.Velocity}");

        // Whoever hits the figure has one shot left; while an exercise closes it can't be hit.
        SceneObject figure = RangeGame.Find("Figure");
        LevelManager.ShotsLeft = 3;
        Hits.Send(figure, 1);
        // Outside a running exercise the hit changes nothing, so all 3 shots remain. The same hit
        // with the state at Running brings them down to 1 and shows the stain.
        Assert.Equal((3, RangeState.Menu), (LevelManager.ShotsLeft, LevelManager.actionCounter));
        LevelManager.actionCounter = RangeState.Running;
        Hits.Send(figure, 1);
        Assert.Equal(1, LevelManager.ShotsLeft);
        Assert.True(RangeGame.Find("Stain").Active);
    }

    /// <summary>Who comes through the door counts when he touches the ground, and brings the next one at once.</summary>
    [Fact]
    public void Runners_come_one_after_the_other()
    {
        using TestGame game = Enter(Runners);
        Target door = RangeGame.Find("Door").Get<Target>()!;
        game.Wait(4);
        // Nobody comes to an empty weapon.
        Assert.Null(door.copySPY);
        LevelManager.caseCount = 5;
        game.WaitUntil(() => door.copySPY != null, 3);
        SceneObject first = door.copySPY!;
        // Nobody shoots here: the 4 points come from the runner's own zone when he lands.
        game.WaitUntil(() => LevelManager.Score == 4, 2);
        game.Step(3);
        Assert.True(first.Destroyed);
        Assert.NotNull(Host.Scene.Find("Burst"));
        // Not being null isn't enough, as the field could still hold the first runner, who is
        // destroyed.
        Assert.True(door.copySPY is { Destroyed: false }, "The next one doesn't come.");
        // A shot stops him before he counts.
        Hits.Send(door.copySPY, 1);
        game.Step();
        // The score stays at 4, because this runner was stopped on his way; only hitCount goes up.
        Assert.Equal((4, 1, true), (LevelManager.Score, LevelManager.hitCount, door.copySPY.Destroyed));
    }

    [Fact]
    public void A_bottle_breaks_and_its_splinters_fly_on()
    {
        using TestGame game = Enter(Runners);
        SceneObject bottle = RangeGame.Find("Bottle");
        ParticleSystem splinters = RangeGame.Find("Splinters").Get<ParticleSystem>()!;
        Hits.Send(bottle, 1);
        game.Step();
        // Only the glass disappears. The bottle's object stays, which is why it can be hit a
        // second time below.
        Assert.Equal((6, 100, false), (LevelManager.Score, splinters.Count, RangeGame.Find("Glass").Active));
        game.Wait(0.2f);
        Assert.Equal((100, 1), (splinters.Count, bottle.Get<Target>()!.funcKey));
        game.Wait(0.5f);
        Hits.Send(bottle, 1);
        game.Step();
        // Two hits at 6 points make 12, and funcKey, which was 1 after the first hit, is 0 after
        // the second.
        Assert.Equal((12, 0), (LevelManager.Score, bottle.Get<Target>()!.funcKey));
    }

    /// <summary>
    /// Shelf has to be in LevelParts before the level is handed over, since its text names that
    /// component. The three frames let the new objects start before a test looks for them. The
    /// caller owns the game and disposes it.
    /// </summary>
    private static TestGame Enter(string level)
    {
        var game = new TestGame();
        Host.Scene.LevelParts.Add<Shelf>();
        RangeGame.Hand(RangeGame.Pack(level));
        game.Step(3);
        return game;
    }
}
