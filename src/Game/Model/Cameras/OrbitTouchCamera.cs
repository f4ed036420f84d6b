using System.Globalization;
using System.Numerics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Physics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Model;

/// <summary>
/// The camera under the player's hand: one finger turns it, two move it or zoom, and a mouse does the same with its
/// buttons and its wheel. It also finds out what a finger meant to tap.
/// </summary>
public sealed partial class OrbitTouchCamera : InertialOrbitCamera
{
    private const float TurnGain = 1.0125f, PanGain = 1.35f;

    /// <summary>For each GUI unit of the hand: degrees, and a way as seen from a distance of 50.</summary>
    private const float TurnPerUnit = 0.5f, PanPerUnit = 0.1f;

    /// <summary>Seconds after which a hand that doesn't move holds the view still.</summary>
    private const double Rest = 0.15;

    /// <summary>A pinch never changes the distance by more at a stroke: fingers that meet would throw the view away.</summary>
    private const float MostZoom = 2.5f;

    /// <summary>A notch of the wheel changes the distance by a fifth.</summary>
    private const float WheelGain = 2;

    /// <summary>Radii of the laid-out model, from which the wheel takes the eye no further: taps would miss its parts.</summary>
    private const float WheelReach = 4;

    /// <summary>How far before a solid part the wheel stops the eye, which would see the part from inside.</summary>
    private const float Clearance = 3;

    /// <summary>Seconds after a gesture in which another would only be its tail.</summary>
    private const double Pause = 0.5;

    private const double Never = -999;

    private readonly TouchPoint[] previousTouches = new TouchPoint[8];
    private GestureKind lastTwoFingerKind = GestureKind.Unclear;

    // Seconds of the game's clock.
    private double moveTime = Never, releaseTime = Never, twoFingerTime = Never;

    /// <summary>Unix seconds.</summary>
    private double touchDownTime = Never;

    /// <summary>The logarithm of what the wheel is still to multiply the distance by.</summary>
    private float wheelZoom;

    /// <summary>What the player may do.</summary>
    public Gestures GestureMask { get; set; } = Gestures.All;

    private float Speed => SettingsModule.GetOrbitSpeed(touchDownTime);

    private double SinceMove => Util.SecondsSinceClockStart() - moveTime;

    /// <summary>How long the movement took that has just come. A hand that rested before it began a moment ago.</summary>
    private float MoveSeconds => (float)Math.Clamp(SinceMove, 0.001, Rest);

    public override void OnFrame()
    {
        base.OnFrame();
        if (wheelZoom == 0) return;
        float step = MathF.Abs(wheelZoom) < 0.001f ? wheelZoom : wheelZoom * MathF.Min(1, 12 * Util.ClockDelta());
        wheelZoom -= step;
        Zoom(MathF.Exp(step));
    }

    /// <summary>A finger comes down, and none moves: what still coasts is held.</summary>
    public void TouchDown(ReadOnlySpan<TouchPoint> touches)
    {
        Remember(touches);
        StopInertia();
        touchDownTime = Util.UnixTimeNow();
        releaseTime = twoFingerTime = Never;
    }

    /// <summary>A finger goes; the view coasts on, unless the hand held it still.</summary>
    public void TouchUp(ReadOnlySpan<TouchPoint> touches)
    {
        // The last of its way may come with the release.
        if (touches.Length == 1) HandleOneFinger(touches[0]);
        IsHeld = false;
        if (SinceMove > Rest) StopInertia();
        TurnFilter.Reset(clearTotal: true);
        PanFilter.Reset(clearTotal: true);
        // One that stays is the first from now on; it must not seem to have jumped there.
        int staying = 0;
        foreach (TouchPoint touch in touches)
            if (touch.Phase is not (TouchPhase.Ended or TouchPhase.Cancelled)) previousTouches[staying++] = touch;
        releaseTime = Util.SecondsSinceClockStart();
    }

    /// <summary>A finger moves.</summary>
    /// <param name="force">Also while a control holds the pointer.</param>
    public GestureKind HandleGesture(ReadOnlySpan<TouchPoint> touches, bool force = false)
    {
        if (!force && UiManager.Instance.Input.PressedControl != null) return GestureKind.None;
        GestureKind kind = touches.Length switch
        {
            1 => HandleOneFinger(touches[0]),
            2 => HandleTwoFingers(touches),
            _ => GestureKind.None,
        };
        // Small movements add up until they mean something.
        if (kind == GestureKind.Still) return GestureKind.None;
        Remember(touches);
        return kind;
    }

    /// <summary>Takes the eye up to what it looks at and, unlike two fingers, not through it.</summary>
    /// <param name="amount">0.1 a notch; positive comes nearer.</param>
    public void HandleWheel(float amount)
    {
        if ((GestureMask & Gestures.Pinch) == 0) return;
        float near = Nearest, far = ModelScene.Instance?.Camera.TakenApartBounds is { } model ? WheelReach * model.Radius : Farthest;
        if (Host.Physics.Cast(new Ray(Position, Forward), out RayHit hit, 1 << ModelLayers.Solid))
            near = MathF.Max(near, Distance - hit.Distance + Clearance);
        wheelZoom = Math.Clamp(wheelZoom - WheelGain * amount,
            MathF.Min(0, MathF.Log(near / Distance)), MathF.Max(0, MathF.Log(far / Distance)));
        SceneTaps.CancelPendingTap(force: true);
    }

    private void Remember(ReadOnlySpan<TouchPoint> touches)
    {
        touches.CopyTo(previousTouches);
        moveTime = Util.SecondsSinceClockStart();
    }

    private GestureKind HandleOneFinger(in TouchPoint finger)
    {
        // The finger that is left of two would make the view jump.
        if (Util.SecondsSinceClockStart() - releaseTime <= Pause) return GestureKind.None;
        if (!IsHeld && UiManager.Instance.Input.DragDistanceMm < GameDefs.OrbitTravelMin) return GestureKind.Still;
        Vector2 move = finger.Position - previousTouches[0].Position;
        if ((GestureMask & Gestures.Yaw) == 0) move.X = 0;
        if ((GestureMask & Gestures.Pitch) == 0) move.Y = 0;
        if (move == Vector2.Zero) return GestureKind.None;

        Vector2 turn = move * TurnPerUnit * TurnGain * Speed;
        Turn(turn.X, turn.Y);
        SetTurnVelocity(-turn / MoveSeconds);
        IsHeld = true;
        SceneTaps.CancelPendingTap(force: false);
        return GestureKind.Turn;
    }

    private GestureKind HandleTwoFingers(ReadOnlySpan<TouchPoint> touches)
    {
        GestureKind kind = Util.TwoFingerGesture(previousTouches, touches, out Vector2 value);
        switch (kind)
        {
            case GestureKind.Still:
                return kind;
            case GestureKind.Pan when (GestureMask & Gestures.Pan) != 0 && IsPanMeant():
                PanBy(value);
                break;
            case GestureKind.Pinch when (GestureMask & Gestures.Pinch) != 0:
                Zoom(Math.Clamp(value.X, 1 / MostZoom, MostZoom));
                SceneTaps.CancelPendingTap(force: true);
                break;
            default:
                return GestureKind.None;
        }
        lastTwoFingerKind = kind;
        twoFingerTime = Util.SecondsSinceClockStart();
        return kind;
    }

    /// <summary>Fingers that end a pinch seem to pan for a moment.</summary>
    private bool IsPanMeant() =>
        lastTwoFingerKind == GestureKind.Pan || Util.SecondsSinceClockStart() - twoFingerTime >= Pause;

    /// <param name="back">The way back to where the fingers were, in GUI units.</param>
    private void PanBy(Vector2 back)
    {
        Vector2 way = back * PanPerUnit * PanGain * Speed;
        if (way.Length() > 10) DevConsole.Log(string.Create(CultureInfo.InvariantCulture, $"A very fast pan: {way} after {back} in {MoveSeconds} s"));
        PanAsSeen(-way);
        SetPanVelocity(way / MoveSeconds);
        IsHeld = true;
        SceneTaps.CancelPendingTap(force: true);
    }
}
