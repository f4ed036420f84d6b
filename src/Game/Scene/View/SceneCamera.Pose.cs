namespace Lockwork.Game.Scene;

// Behind menus the model turns slowly; coming back, the view is where the player left it.
public partial class SceneCamera
{
    /// <summary>Degrees a second.</summary>
    private const float IdleSpin = -12;

    /// <summary>How fast the speed wears off, a second, once nothing keeps the model turning.</summary>
    private const float SpinDecay = 3;

    private bool poseHeld;
    private float spinSpeed;

    /// <summary>To which the view returns after a menu.</summary>
    private ViewPose SavedCameraPose { get; } = new();

    /// <summary>A new beginning has a view of its own.</summary>
    internal void StopSpin()
    {
        spinSpeed = 0;
        poseHeld = false;
    }

    internal void HoldCamera()
    {
        if (ViewerCamera.Instance is not { Orbit: var orbit }) return;
        bool free = !scene.Rests && UiManager.Instance.CurrentLayer == 0;
        if (!free && !poseHeld) HoldPose(orbit);
        else if (free && poseHeld) ReturnToPose(orbit);

        float seconds = Util.ClockDelta();
        if (scene.HasViewFlag(ViewFlags.Spins) || !free && SpinsBehindMenus())
        {
            spinSpeed = IdleSpin;
            orbit.SetYaw(Util.WrapAngle(orbit.Yaw + spinSpeed * seconds));
        }
        else if (MathF.Abs(spinSpeed) > 0.01f)
        {
            float left = spinSpeed * MathF.Exp(-SpinDecay * seconds);
            orbit.SetYaw(orbit.Yaw + (spinSpeed - left) / SpinDecay);
            spinSpeed = left;
        }
        if (IsShow) KeepShowInPicture(orbit, seconds);
    }

    /// <summary>A view that is on its way somewhere returns to where it would have come.</summary>
    private void HoldPose(OrbitCamera orbit)
    {
        poseHeld = true;
        CopyGoal(orbit, SavedCameraPose);
    }

    /// <summary>Where the camera is, or will be when it has arrived.</summary>
    private static void CopyGoal(OrbitCamera orbit, ViewPose pose)
    {
        pose.CopyFrom(orbit);
        if (!orbit.TargetTween.State.Done) pose.Target = orbit.TargetTween.State.To.Vec3;
        if (orbit.PoseTween.State.Done) return;
        (pose.Yaw, pose.Pitch, pose.Distance) = (orbit.PoseTween.State.To.Vec3.X, orbit.PoseTween.State.To.Vec3.Y, orbit.PoseTween.State.To.Vec3.Z);
    }

    private void ReturnToPose(OrbitCamera orbit)
    {
        poseHeld = false;
        if (ScreenRenderer.IsTransitionActive || scene.Activity == SceneActivity.Challenge && ModelScene.SpinningChallenge) return;
        orbit.SetPose(SavedCameraPose);
        spinSpeed = 0;
    }

    private bool SpinsBehindMenus() => scene.Activity != SceneActivity.Compare && !CameraBackdrop.IsLiveCameraPlaying && scene.PaintScreen?.IsBusy != true
        && scene.CurrentScreen is not (SceneScreen.RenameZone or SceneScreen.ChooseDecal or SceneScreen.ChooseColour);
}
