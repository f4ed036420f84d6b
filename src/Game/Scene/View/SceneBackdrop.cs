namespace Lockwork.Game.Scene;

/// <summary>The firearm in the player's own room: before the picture of a live camera, turned and aimed as he likes.</summary>
public partial class SceneBackdrop(ModelScene scene)
{
    /// <summary>Seconds that the player has to allow it.</summary>
    private const float PermissionTime = 3;

    private float permissionWait;

    public BackdropFlags BackdropFlags { get; private set; }

    /// <summary>Hardly any buttons are there.</summary>
    internal bool IsBare => Has(BackdropFlags.Bare);

    internal bool HandleControl(ElementId element)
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
                Follow();
                return true;
            case ElementId.BackdropFiring:
                BackdropFlags ^= BackdropFlags.Aims;
                if (Has(BackdropFlags.Aims)) Util.QueueStat(UsageStatId.BackdropFiring);
                Follow();
                ShowBackdropFireHint();
                return true;
            default:
                return false;
        }
    }

    private void ToggleLiveCamera()
    {
        if (scene.HasViewFlag(ViewFlags.Xray)) scene.Looks.SetXray(false);
        bool on = !CameraBackdrop.IsLiveCameraPlaying;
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
        else if (CameraBackdrop.IsLiveCameraPlaying) Begin();
        else
        {
            permissionWait = 0;
            scene.PushScreen();
            scene.Windows.ShowScreen(SceneScreen.CameraPermissionWait);
        }
    }

    private void Begin()
    {
        Util.QueueStat(UsageStatId.LiveCamera);
        Follow();
        RebuildHud();
    }

    /// <summary>Before a live picture other buttons are there. The menu of the camera stays open.</summary>
    private void RebuildHud()
    {
        scene.Hud.Rebuild();
        if (UiManager.Instance.FindControl(ElementId.CameraMenu) != null) scene.Hud.ToggleCameraMenu();
        scene.Hud.RefreshHud();
    }

    /// <summary>The model stands as the player wants it before the picture.</summary>
    private void Follow()
    {
        ApplyModelOrientation();
        ShowInspectView();
        bool shadow = !Has(BackdropFlags.Aims | BackdropFlags.NoShadow);
        // One that is there was made anew with the model's turn, without a banner that would take the next click.
        if (ViewerCamera.Instance is { } view && shadow != (view.ShadowState != ShadowBakeState.Off)) view.SetShadowState(shadow);
    }

    /// <summary>Without buttons nobody would know how to fire.</summary>
    private void ShowBackdropFireHint()
    {
        if (scene.Operation.IsBackdropFiring() && SceneHud.IsNewHint(GestureHints.BackdropFire)) SceneHud.ShowToast("toast_aim");
    }

    internal void RefreshButtons()
    {
        bool plays = CameraBackdrop.IsLiveCameraPlaying, aims = Has(BackdropFlags.Aims);
        bool turned = Has(BackdropFlags.TurnedLeft | BackdropFlags.TurnedRight);
        SceneHud.Paint(ElementId.LiveCamera, plays ? SceneHud.OnColor : SceneHud.NormalColor);
        Show(ElementId.CameraBackdrop, plays, Has(BackdropFlags.Bare));
        Show(ElementId.TurnModel, plays && !aims, turned);
        Show(ElementId.BackdropFiring, plays && !turned, aims);

        static void Show(ElementId element, bool possible, bool on) =>
            UiManager.Instance.SetControlEnabledColored(element, possible, on ? SceneHud.OnColor : SceneHud.NormalColor, SceneHud.RestingColor);
    }

    internal void ResetBackdropView()
    {
        bool changed = BackdropFlags != 0;
        BackdropFlags = BackdropFlags.None;
        CameraBackdrop.SetBackdropEnabled(false);
        if (changed) Follow();
    }

    /// <summary>The system asks the player whether the game may look through the camera.</summary>
    internal void StepPermissionWait()
    {
        if (scene.CurrentScreen != SceneScreen.CameraPermissionWait) return;
        permissionWait += Util.ClockDelta();
        bool? allowed = CameraBackdrop.IsLiveCameraAllowed;
        if (allowed == null && permissionWait < PermissionTime) return;
        UiManager.Instance.CloseBanner();
        if (allowed == true)
        {
            scene.PopScreens(1);
            Begin();
            return;
        }
        CameraBackdrop.SetBackdropEnabled(false);
        scene.Windows.ShowScreen(SceneScreen.CameraUnavailable);
    }

    /// <summary>The model closes. The camera stays: whoever leaves while aiming hands its lens on to the next one.</summary>
    internal void Forget()
    {
        BackdropFlags = BackdropFlags.None;
        ShowInspectView();
    }

    private bool Has(BackdropFlags mask) => (BackdropFlags & mask) != 0;
}
