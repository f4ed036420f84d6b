using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Physics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.ShootingRange;

/// <summary>Turns the shooter. One turns the body, another one below it the head, which also has the buttons.</summary>
public sealed partial class Mlook : Component
{
    /// <summary>Degrees for each count of a caught mouse, at a sensitivity of 1.</summary>
    private const float DegreesPerCount = 0.02f;

    /// <summary>Frames a second at which a finger turns the view as it always did.</summary>
    private const float UsualRate = 60;

    private const float DegreesPerSpeed = 0.01f;

    public enum RotationAxes { MouseXAndY, MouseX, MouseY }

    [SceneData] public RotationAxes axes { get; set; }
    [SceneData] public float sensitivityX { get; set; } = 500;
    [SceneData] public float sensitivityY { get; set; } = 500;
    [SceneData] public float minimumY { get; set; } = -60;
    [SceneData] public float maximumY { get; set; } = 60;

    /// <summary>Degrees above the horizon.</summary>
    private float rotationY { get; set; }

    /// <summary>-1 turns up and down over.</summary>
    public float invertFlag { get; set; } = 1;

    public override int StepOrder => StepOrders.RangeView;

    protected override void OnCreated()
    {
        if (Object.Get<RigidBody>() is { } body) body.IsTurningFrozen = true;
        MakeControls();
    }

    protected override void OnFrame()
    {
        StepControls();
        if (paus) return;
        Vector2 turn = new(
            (touch_pad_res.X * DegreesPerSpeed - counts.X * DegreesPerCount) * sensitivityX,
            (touch_pad_res.Y * DegreesPerSpeed - counts.Y * DegreesPerCount) * sensitivityY);
        // A pad that was tuned to nonsense must not lose the view for ever.
        if (turn.LengthSquared() is not (>= 1e-14f and < float.PositiveInfinity)) return;
        rotationY = axes == RotationAxes.MouseX ? 0 : Math.Clamp(rotationY + turn.Y * invertFlag, minimumY, maximumY);
        float yaw = axes == RotationAxes.MouseY ? 0 : Transform.LocalEulerAngles.Y - turn.X;
        Transform.LocalEulerAngles = new Vector3(-rotationY, yaw, 0);
    }

    protected override void OnDestroyed() => Host.Input.IsCaught = catchesAgain = wasCaught = false;

    protected override void OnGui(GuiPass gui)
    {
        if (axes == RotationAxes.MouseX) return;
        ShowControls(gui);
    }
}
