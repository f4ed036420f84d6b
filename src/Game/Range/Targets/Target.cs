/*
 * Runs one target as a small state machine, stepped once a frame. Commands arrive in
 * actionCounter, such as the ComeUp that T_SET_MANAGER writes, and OnFrame hands them to the step
 * method for the target's kind. Up and Fall switch funcKey, which decides whether the kinds with
 * clips answer: a lying target ignores hits, and a standing one ignores ComeUp. Counting kinds
 * report their last hit back to T_SET_MANAGER. The static holeType is shared by all targets and
 * read by ShootingEmiter when it leaves a hole.
 */
using System.Numerics;
using Lockwork.Engine.Animation;
using Lockwork.Engine.Audio;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.ShootingRange;

/// <summary>One target of an exercise: stands up when told, and falls, stays or counts when it is hit.</summary>
public sealed partial class Target : Component
{
    /// <summary>From here on a target has no clips.</summary>
    private const TargetKind FirstWithoutClips = TargetKind.Bottle;

    /// <summary>Seconds since it came up.</summary>
    private float actionDelley;
    /// <summary>
    /// The hitValue that the target started with, for refilling a counting target when it falls.
    /// </summary>
    private int hitValueTemp;
    private AnimationPlayer? player;

    /// <summary>Which holes a bullet leaves; the last target that took its step decides.</summary>
    public static int holeType { get; private set; }

    [SceneData] public TargetKind targetType { get; set; }

    /// <summary>Hits that it still stands.</summary>
    [SceneData] public int hitValue { get; set; } = 5;

    /// <summary>Sideways; 1 is 50 units a second.</summary>
    [SceneData] public float targetSpeed { get; set; } = 0.2f;

    /// <summary>Seconds that it stays up.</summary>
    [SceneData] public float targetWait { get; set; } = 1.5f;

    [SceneData] public float animationSpeed { get; set; } = 1;
    [SceneData] public int hole { get; set; }
    [SceneData] public AnimationClip? animationFall { get; set; }
    [SceneData] public AnimationClip? animationUp { get; set; }
    [SceneData] public AnimationClip? animationWaitDown { get; set; }
    [SceneData] public AudioSource? dinamic { get; set; }
    [SceneData] public AudioClip? targetFall { get; set; }
    [SceneData] public AudioClip? targetUp { get; set; }
    [SceneData] public AudioClip? targetHit { get; set; }
    [SceneData] public SceneObject? renderBody { get; set; }
    [SceneData] public ParticleSystem? hitParticles { get; set; }
    [SceneData] public Template? instUFO { get; set; }
    [SceneData] public Template? instSPY { get; set; }

    public TargetState actionCounter { get; set; }

    /// <summary>1 while it is up.</summary>
    public int funcKey { get; private set; } = 1;

    public SceneObject? copyUFO { get; private set; }
    public SceneObject? copySPY { get; private set; }

    public override int StepOrder => StepOrders.RangeTarget;

    public static void Reset() => holeType = 0;

    protected override void OnCreated()
    {
        player = Object.Get<AnimationPlayer>();
        // Relies on the order of TargetKind: kinds below Falling and from Bottle on keep funcKey
        // at 1 and can be hit from the start. The others begin lying down, as IsRaised needs a
        // funcKey of 0.
        if (targetType is < TargetKind.Falling or >= FirstWithoutClips) return;
        Play(animationWaitDown);
        funcKey = 0;
    }

    protected override void OnStart()
    {
        dinamic?.Volume = Host.Settings.Has(RangeKeys.Sound) ? LevelManager.SoundVolume : 1;
        if (targetType < FirstWithoutClips)
        {
            SetSpeed(animationFall);
            SetSpeed(animationUp);
        }
        hitValueTemp = hitValue;
        actionDelley = 0;
    }

    protected override void OnFrame()
    {
        holeType = hole;
        actionDelley += Host.Clock.FrameTime;
        switch (targetType)
        {
            case TargetKind.Standing:
                if (IsHit) CountDown();
                break;
            case TargetKind.StandingOnce:
                if (IsHit) Fall();
                break;
            case TargetKind.Falling or TargetKind.FallingTogether or TargetKind.FallingInTime:
                StepFalling();
                break;
            case TargetKind.Staying or TargetKind.StayingOnRail or TargetKind.StayingOnWay:
                StepStaying();
                break;
            case TargetKind.Counting or TargetKind.CountingOnWay:
                StepCounting();
                break;
            default:
                StepSpecial();
                break;
        }
    }

    private bool IsRaised => actionCounter == TargetState.ComeUp && funcKey == 0;

    private bool IsHit => actionCounter == TargetState.Hit && funcKey == 1;

    private void CountDown()
    {
        Sound(targetHit);
        actionCounter = TargetState.Idle;
        // With hitValue 5 four hits only sound, and the fifth brings the fall. Nothing refills the
        // count, as this kind does not rise again.
        if (--hitValue <= 0) Fall();
    }

    private void StepFalling()
    {
        if (IsRaised) Up(TargetState.Idle);
        // Time is checked before the hit: Fall clears both the command and funcKey, so a hit in
        // the same frame can't make the target fall twice.
        if (targetType == TargetKind.FallingInTime) FallWhenOver();
        if (!IsHit) return;
        Sound(targetHit);
        Fall();
    }

    private void StepStaying()
    {
        if (IsRaised) Up(TargetState.Idle);
        FallWhenOver();
        if (targetType == TargetKind.StayingOnRail) Move(9, clamp: true);
        if (targetType == TargetKind.StayingOnWay) Move(20, clamp: false);
        if (!IsHit) return;
        Sound(targetHit);
        // The command is cleared but funcKey is not, so the target stays up and only targetWait
        // brings it down.
        actionCounter = TargetState.Idle;
    }

    private void StepCounting()
    {
        if (IsRaised) Up(TargetState.Counting);
        if (targetType == TargetKind.CountingOnWay) Move(20, clamp: false);
        if (!IsHit) return;
        Sound(targetHit);
        actionCounter = TargetState.Counting;
        if (--hitValue > 0) return;
        Fall();
        // T_SET_MANAGER takes this as a sign to go on: with UntilUsedUp its delay is set to 2 and
        // the next target rises past 3, about a second later, if shots and rounds are left.
        T_SET_MANAGER.actionCounter = SetState.Fallen;
        // Full again for the next time it comes up.
        hitValue = hitValueTemp;
    }

    private void FallWhenOver()
    {
        if (funcKey == 1 && actionDelley > targetWait) Fall();
    }

    private void Fall()
    {
        Play(animationFall);
        Sound(targetFall);
        actionCounter = TargetState.Idle;
        funcKey = 0;
    }

    private void Up(TargetState state)
    {
        Play(animationUp);
        Sound(targetUp);
        // The time also runs while the target lies, so without this FallWhenOver could drop it as
        // soon as it is up.
        actionDelley = 0;
        actionCounter = state;
        funcKey = 1;
    }

    private void Move(float bound, bool clamp)
    {
        Vector3 place = Transform.Position;
        // At the default 0.2 that is 10 units a second, or 0.2 in a frame of 0.02 seconds.
        place.X += targetSpeed * Host.Clock.FrameTime * 50;
        // Back, and not to and fro beyond the bound.
        if (place.X > bound) targetSpeed = -MathF.Abs(targetSpeed);
        if (place.X < -bound) targetSpeed = MathF.Abs(targetSpeed);
        // Comes after the turning: with a bound of 9, a place of 9.1 first reverses the speed and
        // is then cut to 9. Clamped earlier, X would never exceed the bound and the target would
        // stick there.
        if (clamp) place.X = Math.Clamp(place.X, -bound, bound);
        Transform.Position = place;
    }

    private void Play(AnimationClip? clip)
    {
        if (clip != null) player?.Play(clip.Name);
    }

    private void SetSpeed(AnimationClip? clip)
    {
        // Does nothing without a clip or a player, or when the player has no state under the
        // clip's name.
        if (clip != null && player?[clip.Name] is { } state) state.Speed = animationSpeed;
    }

    private void Sound(AudioClip? clip)
    {
        if (clip != null) dinamic?.PlayOnce(clip);
    }
}
