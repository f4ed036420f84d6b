using Lockwork.Engine.Platform;

namespace Lockwork.Game.Scene;

// What the scene does in each frame.
public partial class ModelScene
{
    /// <summary>Called by the view camera, which has no other scene to step.</summary>
    public void Tick()
    {
        if (Halted || !IsStarted) return;
        try
        {
            StepFrame();
        }
        catch (Exception e)
        {
            UiManager.Report(1848, e);
        }
    }

    /// <summary>The player looks at something else, or an end is being celebrated: nothing moves, and taps do nothing.</summary>
    public override bool IsPaused() => base.IsPaused() || !IsInActivityView()
        || IsMessageQueued(MessageSubId.TakenApart) || IsMessageQueued(MessageSubId.Assembled);

    private void StepFrame()
    {
        float seconds = GetScaledDeltaTime();
        // What flies stands in the air as long as the action stands.
        if (ActionRun is not { } run || run.Hold <= 0 && !IsPaused()) SceneTime += seconds;
        AppLog.RecordCheckpoint(1566);
        if (Renderers.Length > 0 && Util.SecondsSinceClockStart() - lastClipFitTime > ClipFitPause) FitCameraClipPlanes();
        if (!IsSetUp) return;
        StepTapRate();
        AppLog.RecordCheckpoint(1599);
        UpdateFrame();
        if (EnterPending && ComparisonPartner is null or { IsSetUp: true }) EnterStartActivity();
        StepPointer();
        AppLog.RecordCheckpoint(1637);
        HandleShortcutKeys();
        StepPermissionWait();
        HoldCamera();
        AppLog.RecordCheckpoint(1705);
        StepClocks(seconds);
        StepMovingParts();
        AppLog.RecordCheckpoint(1719);
        if (IsInActivityView()) StepActivity(seconds);
        AppLog.RecordCheckpoint(1779);
        StepLooks();
        AnnounceChecklist();
        AppLog.RecordCheckpoint(1815);
        MeshGhostRegistry.Instance.DrawAll(removeFinished: ActionRun == null, SceneTime);
        if (Activity == SceneActivity.Compare) Comparison?.UpdateComparison();
    }

    /// <summary>The time of the timing drill is the player's: stops don't change it.</summary>
    private void StepClocks(float seconds)
    {
        if (IsPaused() || PaintScreen?.IsBusy == true) return;
        double passed = IsTimingDrill() ? seconds : seconds * TimeScale.Get();
        if (CurrentScreen == SceneScreen.TakeApartView) DisassemblyTime.Add(passed);
        else if (CurrentScreen == SceneScreen.AssembleView) AssemblyTime.Add(passed);
    }

    private void StepActivity(float seconds)
    {
        if (IsTimed()) UpdateDrillHud();
        if (Activity == SceneActivity.Challenge) StepChallenge();
        else if (Activity == SceneActivity.Operate) StepFiring(seconds);
    }

    private void StepLooks()
    {
        if (HasViewFlag(ViewFlags.Xray))
        {
            float glow = GetPulse(moving: true) * 0.45f;
            XrayTintMaterial.Color = new(glow + 0.1f, glow + 0.2f, 0);
        }
        if (!lightsApplied) ApplyLightSettings();
        lightsApplied = true;
        ApplySceneLighting();
    }
}
