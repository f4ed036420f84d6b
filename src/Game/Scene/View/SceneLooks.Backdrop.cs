/*
 * Puts a live camera picture behind the model and keeps the model's stance, its shadow and the
 * buttons in step with it. A press comes in through HandleBackdropControl; switching on begins at
 * once, ends at a screen that says there is no camera, or opens a waiting screen that
 * StepPermissionWait polls until an answer comes or time runs out. BackdropFlags holds the
 * player's choices, and the property refreshes nothing by itself: whatever changes it here calls
 * FollowBackdrop or RebuildHud afterwards.
 */
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Scene;

// The model before the picture of a live camera.
public partial class SceneLooks
{
    /// <summary>Seconds that the player has to allow it.</summary>
    private const float PermissionTime = 3;

    private static readonly Color xrayBackground = new(0, 0, 0.075f);

    /// <summary>
    /// Counts up only while the waiting screen is current. ToggleLiveCamera sets it to 0 before
    /// each wait, or a second request would begin with its time used up.
    /// </summary>
    private float permissionWait;

    /// <summary>
    /// SceneCamera reads it too: with Aims set and the picture playing, gestures don't reach the
    /// camera.
    /// </summary>
    public BackdropFlags BackdropFlags { get; set; }

    /// <summary>
    /// True says that the element belongs here, even when the camera couldn't be started; false
    /// leaves it to the caller.
    /// </summary>
    internal bool HandleBackdropControl(ElementId element)
    {
        switch (element)
        {
            case ElementId.LiveCamera:
                ToggleLiveCamera();
                return true;
            case ElementId.CameraBackdrop:
                BackdropFlags ^= BackdropFlags.Bare;
                RebuildHud();
                ShowBackdropFireHint();
                return true;
            case ElementId.TurnModel:
                // Each press goes one step round: none, left, right, none. From TurnedRight both
                // turn bits are masked out and None is put in, while the other flags keep their
                // values.
                BackdropFlags turned = BackdropFlags & (BackdropFlags.TurnedLeft | BackdropFlags.TurnedRight);
                BackdropFlags = BackdropFlags & ~(BackdropFlags.TurnedLeft | BackdropFlags.TurnedRight) | turned switch
                {
                    BackdropFlags.TurnedLeft => BackdropFlags.TurnedRight, BackdropFlags.TurnedRight => BackdropFlags.None, _ => BackdropFlags.TurnedLeft,
                };
                FollowBackdrop();
                return true;
            case ElementId.BackdropFiring:
                BackdropFlags ^= BackdropFlags.Aims;
                if ((BackdropFlags & BackdropFlags.Aims) != 0) Util.QueueStat(UsageStatId.BackdropFiring);
                FollowBackdrop();
                ShowBackdropFireHint();
                return true;
            default:
                return false;
        }
    }

    private void ToggleLiveCamera()
    {
        if (scene.HasViewFlag(ViewFlags.Xray)) SetXray(false);
        bool on = !CameraBackdrop.IsLiveCameraPlaying;
        // When switching on, true doesn't mean that the picture plays already, so that is asked
        // again below.
        if (!CameraBackdrop.SetBackdropEnabled(on))
        {
            scene.PushScreen();
            scene.Windows.ShowScreen(SceneScreen.CameraUnavailable);
        }
        else if (!on)
        {
            ResetBackdropView();
            RebuildHud();
        }
        else if (CameraBackdrop.IsLiveCameraPlaying) BeginBackdrop();
        else
        {
            permissionWait = 0;
            scene.PushScreen();
            scene.Windows.ShowScreen(SceneScreen.CameraPermissionWait);
        }
    }

    /// <summary>
    /// The screen to return to must be current by now, because RebuildHud builds whichever is: a
    /// waiting screen has to be popped first.
    /// </summary>
    private void BeginBackdrop()
    {
        Util.QueueStat(UsageStatId.LiveCamera);
        FollowBackdrop();
        RebuildHud();
    }

    /// <summary>Before a live picture other buttons are there. The menu of the camera stays open.</summary>
    private void RebuildHud()
    {
        UiManager.Instance.ClearAllControls();
        scene.Windows.BuildScreen(scene.CurrentScreen);
        if (UiManager.Instance.FindControl(ElementId.CameraMenu) != null) scene.Hud.ToggleCameraMenu();
        scene.Hud.RefreshHud();
    }

    /// <summary>The model stands as the player wants it before the picture.</summary>
    private void FollowBackdrop()
    {
        scene.Camera.ApplyModelOrientation();
        scene.Camera.ShowInspectView();
        // Either flag is enough to take the shadow away.
        bool shadow = (BackdropFlags & (BackdropFlags.Aims | BackdropFlags.NoShadow)) == 0;
        // One that is there was made anew with the model's turn, without a banner that would take the next click.
        if (ViewerCamera.Instance is { } view && shadow != (view.ShadowState != ShadowBakeState.Off)) view.SetShadowState(shadow);
    }

    /// <summary>Without buttons nobody would know how to fire.</summary>
    private void ShowBackdropFireHint()
    {
        if (!scene.Operation.IsBackdropFiring() || (SceneCamera.GestureHints & GestureHints.BackdropFire) != 0) return;
        SceneCamera.GestureHints |= GestureHints.BackdropFire;
        SceneHud.ShowToast("toast_aim");
    }

    /// <summary>
    /// Turning and aiming shut each other out: with TurnedLeft set, BackdropFiring rests until two
    /// more presses of TurnModel have brought the model back to none.
    /// </summary>
    internal void RefreshBackdropButtons()
    {
        bool plays = CameraBackdrop.IsLiveCameraPlaying, aims = (BackdropFlags & BackdropFlags.Aims) != 0;
        bool turned = (BackdropFlags & (BackdropFlags.TurnedLeft | BackdropFlags.TurnedRight)) != 0;
        SceneHud.Paint(ElementId.LiveCamera, plays ? SceneHud.onColor : SceneHud.normalColor);
        Show(ElementId.CameraBackdrop, plays, (BackdropFlags & BackdropFlags.Bare) != 0);
        Show(ElementId.TurnModel, plays && !aims, turned);
        Show(ElementId.BackdropFiring, plays && !turned, aims);

        static void Show(ElementId element, bool possible, bool on) =>
            UiManager.Instance.SetControlEnabledColored(element, possible, on ? SceneHud.onColor : SceneHud.normalColor, SceneHud.restingColor);
    }

    internal void ResetBackdropView()
    {
        // Asked before the flags are cleared; with none set, the model stands as it should and
        // needn't be placed again.
        bool changed = BackdropFlags != 0;
        BackdropFlags = BackdropFlags.None;
        // Must come before ApplyBackground, which does nothing while the picture plays.
        CameraBackdrop.SetBackdropEnabled(false);
        if (scene.HasViewFlag(ViewFlags.Xray)) ApplyBackground();
        if (changed) FollowBackdrop();
    }

    /// <summary>The system asks the player whether the game may look through the camera.</summary>
    internal void StepPermissionWait()
    {
        if (scene.CurrentScreen != SceneScreen.CameraPermissionWait) return;
        permissionWait += Util.ClockDelta();
        bool? allowed = CameraBackdrop.IsLiveCameraAllowed;
        // Null is no answer yet: after 2 seconds it waits on, from 3 seconds it counts as a no. A
        // yes is taken however late it is seen.
        if (allowed == null && permissionWait < PermissionTime) return;
        UiManager.Instance.CloseBanner();
        if (allowed == true)
        {
            scene.PopScreens(1);
            BeginBackdrop();
            return;
        }
        // Nothing is popped here, so the screen that ToggleLiveCamera pushed is still there to go
        // back to.
        CameraBackdrop.SetBackdropEnabled(false);
        scene.Windows.ShowScreen(SceneScreen.CameraUnavailable);
    }

    /// <summary>Nothing behind a model that is seen through but its own dark colour. A live picture stays: nobody has ended it.</summary>
    internal static void ApplyBackground()
    {
        if (CameraBackdrop.IsLiveCameraPlaying) return;
        CameraBackdrop.Hide();
        if (Host.Scene.MainCamera is { } camera) (camera.Clear, camera.Background) = (ClearMode.Color, xrayBackground);
    }
}
