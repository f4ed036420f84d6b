using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Scene;

// The model before the picture of a live camera.
public partial class ModelScene
{
    /// <summary>Seconds that the player has to allow it.</summary>
    private const float PermissionTime = 3;

    private static readonly Color xrayBackground = new(0, 0, 0.075f);

    private float permissionWait;

    public BackdropFlags BackdropFlags { get; set; }

    private bool HandleBackdropControl(ElementId element)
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
        if (HasViewFlag(ViewFlags.Xray)) SetXray(false);
        bool on = !CameraBackdrop.IsLiveCameraPlaying;
        if (!CameraBackdrop.SetBackdropEnabled(on))
        {
            PushScreen();
            ShowScreen(SceneScreen.CameraUnavailable);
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
            PushScreen();
            ShowScreen(SceneScreen.CameraPermissionWait);
        }
    }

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
        BuildScreen(CurrentScreen);
        if (UiManager.Instance.FindControl(ElementId.CameraMenu) != null) ToggleCameraMenu();
        RefreshHud();
    }

    /// <summary>The model stands as the player wants it before the picture.</summary>
    private void FollowBackdrop()
    {
        ApplyModelOrientation();
        ShowInspectView();
        bool shadow = (BackdropFlags & (BackdropFlags.Aims | BackdropFlags.NoShadow)) == 0;
        // One that is there was made anew with the model's turn, without a banner that would take the next click.
        if (ViewerCamera.Instance is { } view && shadow != (view.ShadowState != ShadowBakeState.Off)) view.SetShadowState(shadow);
    }

    /// <summary>Without buttons nobody would know how to fire.</summary>
    private void ShowBackdropFireHint()
    {
        if (!IsBackdropFiring() || (GestureHints & GestureHints.BackdropFire) != 0) return;
        GestureHints |= GestureHints.BackdropFire;
        ShowToast("toast_aim");
    }

    private void RefreshBackdropButtons()
    {
        bool plays = CameraBackdrop.IsLiveCameraPlaying, aims = (BackdropFlags & BackdropFlags.Aims) != 0;
        bool turned = (BackdropFlags & (BackdropFlags.TurnedLeft | BackdropFlags.TurnedRight)) != 0;
        Paint(ElementId.LiveCamera, plays ? onColor : normalColor);
        Show(ElementId.CameraBackdrop, plays, (BackdropFlags & BackdropFlags.Bare) != 0);
        Show(ElementId.TurnModel, plays && !aims, turned);
        Show(ElementId.BackdropFiring, plays && !turned, aims);

        static void Show(ElementId element, bool possible, bool on) =>
            UiManager.Instance.SetControlEnabledColored(element, possible, on ? onColor : normalColor, restingColor);
    }

    private void ResetBackdropView()
    {
        bool changed = BackdropFlags != 0;
        BackdropFlags = BackdropFlags.None;
        CameraBackdrop.SetBackdropEnabled(false);
        if (changed) FollowBackdrop();
    }

    /// <summary>The system asks the player whether the game may look through the camera.</summary>
    private void StepPermissionWait()
    {
        if (CurrentScreen != SceneScreen.CameraPermissionWait) return;
        permissionWait += Util.ClockDelta();
        bool? allowed = CameraBackdrop.IsLiveCameraAllowed;
        if (allowed == null && permissionWait < PermissionTime) return;
        UiManager.Instance.CloseBanner();
        if (allowed == true)
        {
            PopScreens(1);
            BeginBackdrop();
            return;
        }
        CameraBackdrop.SetBackdropEnabled(false);
        ShowScreen(SceneScreen.CameraUnavailable);
    }

    /// <summary>Nothing behind the model but its own dark colour.</summary>
    private static void ApplyBackground()
    {
        CameraBackdrop.Hide();
        if (Host.Scene.MainCamera is { } camera) (camera.Clear, camera.Background) = (ClearMode.Color, xrayBackground);
    }
}
