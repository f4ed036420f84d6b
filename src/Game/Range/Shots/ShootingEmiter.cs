using System.Numerics;
using Lockwork.Engine.Audio;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Physics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.ShootingRange;

/// <summary>Where a bullet goes: along the weapon, a little beside it, to the first thing in its way.</summary>
public sealed class ShootingEmiter : Component
{
    /// <summary>Degrees for each step of <see cref="acuracy"/>.</summary>
    private const float SpreadStep = 0.1f;

    /// <summary>Objects with this tag keep no hole.</summary>
    private const string NoHoleTag = "Bottle_Collider";

    /// <summary>The spread of the weapon in hand.</summary>
    public static int acuracy { get; set; }

    /// <summary>1 asks for a shot in this frame.</summary>
    public static int actionCounter { get; set; }

    /// <summary>Rolled at random, so that the lean goes to all sides.</summary>
    [SceneData] public SceneObject? rayEmitBase { get; set; }

    /// <summary>Holes of the kinds 0 and 1.</summary>
    [SceneData] public Template? buletsHole { get; set; }

    /// <inheritdoc cref="buletsHole"/>
    [SceneData] public Template? buletsHole2 { get; set; }

    [SceneData] public int shotForce { get; set; } = 10000;
    [SceneData] public int damage { get; set; } = 1;

    /// <summary>Taken along to each hit.</summary>
    [SceneData] public ParticleSystem? hitParticles { get; set; }

    /// <summary>What is heard of a bullet that meets a wall.</summary>
    [SceneData] public AudioClip? wallHit { get; set; }

    [SceneData] public AudioSource? dinamic { get; set; }

    /// <summary>What is seen of it, beside the hole.</summary>
    [SceneData] public Template? wallDust { get; set; }

    private float delta { get; set; }

    public override int StepOrder => StepOrders.RangeShot;

    public static void Reset() => acuracy = actionCounter = 0;

    protected override void OnFrame()
    {
        delta = acuracy * SpreadStep;
        Transform.LocalEulerAngles = new Vector3(0, delta, 0);
        rayEmitBase?.Transform.Rotate(Vector3.UnitZ, Random.Shared.Next(100));
        if (actionCounter != 1) return;
        actionCounter = 0;
        LevelManager.hitPoint = 0;
        Shoot();
    }

    private void Shoot()
    {
        Vector3 direction = Transform.Forward;
        bool isHit = Host.Physics.Cast(new Ray(Transform.Position, direction), out RayHit hit, ~RangeLayers.Passed);
        Quaternion turn = isHit ? Hits.TurnOn(hit.Normal) : Quaternion.Identity;
        if (hitParticles != null)
        {
            hitParticles.Transform.Position = hit.Point;
            hitParticles.Transform.Rotation = turn;
        }
        if (!isHit) return;
        // Before anything can destroy what was hit.
        if (hit.Object.Tag != NoHoleTag) LeaveHole(hit, turn);
        if (hit.Object.FindUp<RigidBody>() is not { } body)
        {
            if (wallHit != null) dinamic?.PlayOnce(wallHit);
            wallDust?.Place(hit.Point, turn);
            return;
        }
        body.Push(direction * shotForce, hit.Point);
        Hits.Send(hit.Object, damage);
    }

    private void LeaveHole(in RayHit hit, Quaternion turn)
    {
        Template? hole = Target.holeType switch { 0 => buletsHole, 1 => buletsHole2, _ => null };
        hole?.Place(hit.Point, turn).MoveUnder(hit.Object);
    }
}
