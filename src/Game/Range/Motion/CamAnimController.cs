/*
 * Plays the walking clip and the sound of steps while a key for forward or back is held. OnFrame
 * decides this anew each time: it starts the clip, lets MakeSteps keep the pace, sets the height
 * of the view, and stops the clip when the walk ends or a wall is near. The newest instance is
 * reachable through self until it is destroyed.
 */
using System.Numerics;
using Lockwork.Engine.Animation;
using Lockwork.Engine.Audio;
using Lockwork.Engine.Input;
using Lockwork.Engine.Physics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.ShootingRange;

/// <summary>The view of somebody who walks: it bobs, and the steps are heard.</summary>
public sealed class CamAnimController : Component
{
    private const string WalkingClip = "FP_forward";

    /// <summary>Units before a wall.</summary>
    private const float NearWall = 1;

    private bool jumped;

    /// <summary>The last one made.</summary>
    public static CamAnimController? self { get; private set; }

    /// <summary>How high the view lies.</summary>
    [SceneData] public float k { get; set; }

    [SceneData] public AudioClip? StepSound { get; set; }

    /// <summary>Seconds from one step to the next.</summary>
    [SceneData] public List<float> delays { get; set; } = [1];

    /// <summary>
    /// Clock times after which the next step may be heard; MakeSteps uses the first entry, so no
    /// step comes before the clock has passed 1.
    /// </summary>
    private List<float> nextTimes { get; } = [1];

    /// <summary>Off for somebody who stands.</summary>
    [SceneData] public bool grounded { get; set; }

    public static void Reset() => self = null;

    protected override void OnCreated() => self = this;

    protected override void OnDestroyed()
    {
        // A newer instance may have taken the place already, and must not be cleared by an older
        // one that goes.
        if (self == this) self = null;
    }

    protected override void OnFrame()
    {
        var player = Object.Get<AnimationPlayer>();
        if (IsWalking())
        {
            // Started only when it isn't playing, so the loop isn't begun again on each frame.
            if (grounded && player is { IsPlaying: false }) player.Play(WalkingClip, loop: true);
            MakeSteps();
            Transform.LocalPosition = new Vector3(0, k, 0);
        }
        else player?.Stop();
        // Comes after the walking part and so overrules it: with something less than 1 unit ahead
        // the bobbing stops, though MakeSteps has already run and steps are still heard.
        if (player != null && Host.Physics.Cast(new Ray(Transform.Position, Transform.Forward), out _, ~RangeLayers.Passed, NearWall)) player.Stop();
        if (jumped && grounded || Host.Input.WentDown(Key.J)) StartTask(Jump());
    }

    /// <summary>
    /// Keys for moving sideways don't count as walking.
    /// </summary>
    private static bool IsWalking() => Host.Input.IsHeld(Key.W) || Host.Input.IsHeld(Key.Up) || Host.Input.IsHeld(Key.S) || Host.Input.IsHeld(Key.Down);

    private void MakeSteps()
    {
        if (nextTimes[0] >= Host.Clock.Time) return;
        // Set before the tests below, so the pace runs on even when no sound can be made. At time
        // 12.3 with a delay of 1, the next step comes after 13.3.
        nextTimes[0] = (float)Host.Clock.Time + delays[0];
        if (!grounded || StepSound == null || Object.Find<AudioSource>() is not { } source) return;
        source.Clip = StepSound;
        // A pitch from 0.9 to just under 1.1, so that the same clip doesn't sound alike at each
        // step.
        source.Pitch = 0.9f + 0.2f * Random.Shared.NextSingle();
        source.Play();
    }

    private IEnumerable<Wait> Jump()
    {
        yield return Wait.EndOfFrame;
        jumped = true;
    }
}
