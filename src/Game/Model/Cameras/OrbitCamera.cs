using System.Globalization;
using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Model;

/// <summary>
/// An eye that circles a target: two angles and a distance say where it is. It jumps to a new place or glides there.
/// </summary>
public class OrbitCamera
{
    /// <summary>A zoom never comes closer to the target, nor goes further from it.</summary>
    protected const float Nearest = 5, Farthest = 2000;

    private const float Steepest = 89;
    private const float SamePlace = 0.000001f;

    public OrbitCamera() => Recompute();

    public Vector3 Target { get; private set; }

    /// <summary>Degrees about the vertical axis.</summary>
    public float Yaw { get; private set; } = 70;

    /// <summary>Degrees; positive looks down on the target.</summary>
    public float Pitch { get; private set; } = 30;

    /// <summary>From eye to target.</summary>
    public float Distance { get; private set; } = 40;

    // These follow from the four above.
    public Vector3 Position { get; private set; }
    public Vector3 Forward { get; private set; }
    public Vector3 Up { get; private set; }

    /// <summary>Level. It points to the left of the picture, not to its right.</summary>
    public Vector3 Right { get; private set; }

    public Tween TargetTween { get; } = new(TweenFlags.EaseInOut);

    /// <summary>Yaw, pitch and distance.</summary>
    public Tween PoseTween { get; } = new(TweenFlags.EaseInOut);

    // What the player has zoomed and turned since the glide began.
    private float glideZoom = 1;
    private Vector2 glideTurn;

    public bool IsMoving => !TargetTween.State.Done || !PoseTween.State.Done;

    /// <summary>The way that a camera of these angles looks.</summary>
    public static Vector3 DirectionFromAngles(float yaw, float pitch)
    {
        (float sinYaw, float cosYaw) = MathF.SinCos(float.DegreesToRadians(yaw));
        (float sinPitch, float cosPitch) = MathF.SinCos(float.DegreesToRadians(pitch));
        return new(cosYaw * cosPitch, -sinPitch, -sinYaw * cosPitch);
    }

    /// <summary>Once a frame, before the scene takes its step.</summary>
    public virtual void OnFrame() { }

    /// <summary>Once a frame, after all that may have moved the eye: goes on with a glide, and takes the camera along.</summary>
    public void ApplyToTransform(Transform camera)
    {
        AppLog.RecordCheckpoint(278);
        bool wasMoving = IsMoving;
        if (!TargetTween.State.Done)
        {
            TargetTween.Advance(Util.ClockDelta());
            Target = TargetTween.GetVector3();
        }
        AppLog.RecordCheckpoint(283);
        if (!PoseTween.State.Done)
        {
            PoseTween.Advance(Util.ClockDelta());
            Vector3 pose = PoseTween.GetVector3();
            (Yaw, Pitch) = (pose.X + glideTurn.X, Math.Clamp(pose.Y + glideTurn.Y, -Steepest, Steepest));
            Distance = glideZoom == 1 ? pose.Z : Math.Clamp(pose.Z * glideZoom, Nearest, Farthest);
        }
        if (wasMoving)
        {
            AppLog.RecordCheckpoint(292);
            Recompute();
            ModelScene.Instance?.Camera.RequestClipPlaneFit();
            if (!IsMoving) ModelScene.Instance?.HandleMessage(MessageId.CameraMoveDone, MessageSubId.None, null, 0, null);
        }
        AppLog.RecordCheckpoint(299);
        camera.Position = Position;
        camera.LookAt(Position + Forward * 100);
        AppLog.RecordCheckpoint(306);
    }

    // Jumps. While a glide runs, it has the last word on what it moves.

    public void SetTarget(Vector3 target)
    {
        Target = target;
        Recompute();
    }

    public void SetYaw(float yaw) => SetAngles(yaw, Pitch, Distance);
    public void SetPitch(float pitch) => SetAngles(Yaw, pitch, Distance);
    public void SetDistance(float distance) => SetAngles(Yaw, Pitch, distance);

    public void SetAngles(float yaw, float pitch, float distance)
    {
        (Yaw, Pitch, Distance) = (yaw, pitch, distance);
        Recompute();
    }

    public void SetPose(ViewPose pose)
    {
        Target = pose.Target;
        SetAngles(pose.Yaw, pose.Pitch, pose.Distance);
    }

    public void AddYaw(float degrees) => SetYaw(Yaw + degrees);
    public void AddPitch(float degrees) => SetPitch(AddToPitch(degrees));
    public void RaiseTarget(float height) => SetTarget(Target + new Vector3(0, height, 0));

    /// <summary>Turns the eye about the target.</summary>
    public void Turn(float yaw, float pitch)
    {
        glideTurn += new Vector2(yaw, pitch);
        SetAngles(Util.WrapAngle360(Math.Clamp(Yaw + yaw, -3600, 3600)), AddToPitch(pitch), Distance);
    }

    /// <summary>Turns the view about the eye.</summary>
    public void LookAround(float yaw, float pitch)
    {
        Yaw += yaw;
        Pitch = AddToPitch(pitch);
        SetTarget(Target + (DirectionFromAngles(Yaw, Pitch) - Forward) * Distance);
    }

    /// <summary>Moves eye and target along the axes of the view.</summary>
    public void Pan(float right, float up, float forward = 0) => SetTarget(Target + Right * right + Up * up + Forward * forward);

    /// <summary>Multiplies the distance. The eye never comes quite up to its target: it pushes the target on, through the model.</summary>
    public void Zoom(float factor)
    {
        float distance = MathF.Min(Distance * factor, Farthest);
        if (distance < Nearest)
        {
            Target += Forward * (Nearest - distance);
            distance = Nearest;
        }
        glideZoom *= factor;
        if (factor > 1) ModelScene.Instance?.Camera.RequestClipPlaneFit();
        SetDistance(distance);
    }

    /// <summary>The eye stays and turns to another point.</summary>
    public void LookAtKeepingEye(Vector3 target)
    {
        Vector3 toEye = Position - target;
        float distance = toEye.Length();
        if (distance <= SamePlace) return;
        Target = target;
        SetAngles(
            float.RadiansToDegrees(MathF.Atan2(toEye.Z, -toEye.X)),
            float.RadiansToDegrees(MathF.Asin(toEye.Y / distance)),
            distance);
    }

    /// <param name="duration">Seconds; 0 jumps there and ends any glide.</param>
    /// <param name="angles">Yaw and pitch; null keeps them.</param>
    public void MoveTo(Vector3 target, float distance, float duration, Vector2? angles = null)
    {
        if (duration <= 0)
        {
            TargetTween.Complete();
            PoseTween.Complete();
            Target = target;
            SetAngles(angles?.X ?? Yaw, angles?.Y ?? Pitch, distance);
            return;
        }
        GlideTarget(target, duration);
        if (angles is { } to)
        {
            float from = Yaw;
            float yaw = Util.NearestAngle(to.X, ref from);
            Glide(new(from, Pitch, Distance), new(yaw, to.Y, distance), duration);
        }
        else if (MathF.Abs(Distance - distance) > SamePlace)
        {
            Glide(new(Yaw, Pitch, Distance), new(Yaw, Pitch, distance), duration);
        }
    }

    /// <summary>Takes the short way round.</summary>
    public void TweenToPose(ViewPose pose, float duration)
    {
        GlideTarget(pose.Target, duration);
        float yaw = Yaw + Util.WrapAngle180(pose.Yaw - Yaw);
        Glide(new(Yaw, Pitch, Distance), new(yaw, pose.Pitch, pose.Distance), duration);
    }

    /// <summary>On the line of sight, so many distances before the eye: 1 is the target.</summary>
    public Vector3 PointAhead(float distances) => Position + Forward * Distance * distances;

    public Vector3 OffsetFromEye(float right, float up) => Position + Right * right + Up * up;

    /// <summary>How far before the eye a box surely ends.</summary>
    public float FarDepth(in Bounds box) => Vector3.Dot(Forward, box.Centre - Position) + box.Size.Length();

    /// <summary>For the log of an activity.</summary>
    public string ToText() => string.Create(CultureInfo.InvariantCulture,
        $"{Yaw:0.##} {Pitch:0.##} {Distance:0.##} {Target.X:0.##} {Target.Y:0.##} {Target.Z:0.##}");

    private void Glide(Vector3 from, Vector3 to, float duration)
    {
        (glideZoom, glideTurn) = (1, Vector2.Zero);
        PoseTween.StartVector3(from, to, duration);
    }

    private void GlideTarget(Vector3 target, float duration)
    {
        if (Vector3.Distance(target, Target) > SamePlace) TargetTween.StartVector3(Target, target, duration);
    }

    private float AddToPitch(float degrees) => Math.Clamp(Pitch + degrees, -Steepest, Steepest);

    private void Recompute()
    {
        Forward = DirectionFromAngles(Yaw, Pitch);
        Vector3 toEye = -Forward * Distance;
        Position = Target + toEye;
        Right = Direction(Vector3.Cross(Vector3.UnitY, toEye));
        Up = Direction(Vector3.Cross(toEye, Right));
    }

    private static Vector3 Direction(Vector3 v) => v.Length() is var length and > 0.00001f ? v / length : Vector3.Zero;
}
