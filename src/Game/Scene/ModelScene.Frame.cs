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

    /// <summary>Paused until the player does something. A watched drill goes on by itself after its first half.</summary>
    internal bool Rests => IsPaused() && !(Activity == SceneActivity.Challenge && IsInActivityView() && IsMessageQueued(MessageSubId.TakenApart));

    private void StepFrame()
    {
        float seconds = GetScaledDeltaTime();
        // What flies stands in the air as long as the action stands.
        if (Operation.ActionRun is not { } run || run.Hold <= 0 && !IsPaused()) SceneTime += seconds;
        AppLog.RecordCheckpoint(1566);
        if (Renderers.Length > 0) Camera.StepClipPlanes();
        if (!IsSetUp) return;
        Run.StepTapRate();
        AppLog.RecordCheckpoint(1599);
        UpdateFrame();
        if (EnterPending && ComparisonPartner is null or { IsSetUp: true }) EnterStartActivity();
        Taps.StepPointer();
        AppLog.RecordCheckpoint(1637);
        HandleShortcutKeys();
        Backdrop.StepPermissionWait();
        Camera.HoldCamera();
        AppLog.RecordCheckpoint(1705);
        StepClocks(seconds);
        Moves.StepMovingParts();
        AppLog.RecordCheckpoint(1719);
        if (IsInActivityView()) StepActivity(seconds);
        AppLog.RecordCheckpoint(1779);
        Looks.Step();
        Checklist.Announce();
        AppLog.RecordCheckpoint(1815);
        MeshGhostRegistry.Instance.DrawAll(removeFinished: Operation.ActionRun == null, SceneTime);
        if (Activity == SceneActivity.Compare) Comparison?.UpdateComparison();
    }

    /// <summary>The time of the timing drill is the player's: stops don't change it.</summary>
    private void StepClocks(float seconds)
    {
        if (IsPaused() || PaintScreen?.IsBusy == true) return;
        double passed = IsTimingDrill() ? seconds : seconds * Moves.TimeScale.Get();
        if (CurrentScreen == SceneScreen.TakeApartView) Run.DisassemblyTime.Add(passed);
        else if (CurrentScreen == SceneScreen.AssembleView) Run.AssemblyTime.Add(passed);
    }

    private void StepActivity(float seconds)
    {
        if (IsTimed()) DrillHud.UpdateDrillHud();
        if (Activity == SceneActivity.Challenge) Challenge.StepChallenge();
        else if (Activity == SceneActivity.Operate) Operation.StepFiring(seconds);
    }
}
