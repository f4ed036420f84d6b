/*
 * Starts the activity named by StartActivity and puts the scene back to its beginning.
 * EnterStartActivity clears the controls, then either sets up a comparison or picks activity and
 * screen, calls ResetActivity and builds the windows. ResetActivity undoes moves, run data and
 * view modes, then lets PrepareActivity set up what the activity needs, so Activity and
 * CurrentScreen have to be set before it.
 */
using System.Numerics;

namespace Lockwork.Game.Scene;

// Beginning an activity, and beginning it again.
public partial class ModelScene
{
    /// <summary>Seconds until parts can be moved.</summary>
    private const float StartDelay = 0.75f;

    private const float GridCell = 5;

    /// <summary>Seconds between the steps of a challenge, so that the camera can follow; else 0.</summary>
    internal float GetFollowDelay() => Camera.IsCameraFollowOn() ? 0.5f : 0;

    private void EnterStartActivity()
    {
        EnterPending = false;
        UiManager gui = UiManager.Instance;
        gui.ClearAllControls();
        UiManager.CurrentModule = GetViewModule();
        ViewerCamera.SetShadowShader(StartActivity == SceneActivity.Compare ? ModelShaders.Outline : ModelShaders.TestedOutline);
        if (StartActivity == SceneActivity.Compare) StartComparison();
        else
        {
            bool chooses = StartActivity == SceneActivity.FreeView;
            // The chooser leaves Activity as it was.
            if (!chooses) Activity = StartActivity;
            CurrentScreen = chooses ? SceneScreen.ActivityChooser : Activity == SceneActivity.Assemble ? SceneScreen.AssembleView : SceneScreen.TakeApartView;
            // Has to precede BuildScreen, since PrepareActivity may still change CurrentScreen.
            ResetActivity();
            // Other cores do that while this one makes the screen.
            Workshop?.BeginMasks();
            Windows.BuildScreen(CurrentScreen, "");
            if (!chooses) Windows.Introduce();
            SettingsModule.ApplyBackground();
            PlaceFloor();
        }
        PaintScreen?.ApplyStoredJob();
        ScreenRenderer.ReleaseTransition();
    }

    private void StartComparison()
    {
        // Without a partner Activity stays as it was and no screen is built here, but the caller
        // still releases the transition.
        if (ComparisonPartner is not { } partner)
        {
            AppLog.LogError("There is nothing to compare with");
            return;
        }
        Activity = SceneActivity.Compare;
        Comparison = new ModelComparison(this, partner);
        CurrentScreen = SceneScreen.TakeApartView;
        SettingsModule.ApplyBackground();
        Looks.PlaceMirrorFloor();
        Windows.BuildScreen(CurrentScreen);
        Comparison.SetupComparison();
        Camera.FitCameraClipPlanes();
    }

    public void ResetActivity()
    {
        // Kept because ViewFlags is cleared below, while the modes that were on still have to be
        // undone.
        ViewFlags before = ViewFlags;
        Moves.ResetModel();
        ComparisonPartner?.Moves.ResetModel();
        if (Activity != SceneActivity.Compare)
        {
            // Measures the model as ResetModel left it, before PrepareActivity may take it apart.
            Camera.MeasureModel();
            Camera.MeasureWays();
        }
        Run.Reset();
        ResetMoves();
        Operation.ResetFiring();
        Features.Reset();
        if ((before & ViewFlags.PaintPreview) != 0) Looks.SetPaintPreview(false);
        if ((before & ViewFlags.Xray) != 0) Looks.SetXray(false);
        Backdrop.ResetBackdropView();
        ViewFlags = ViewFlags.None;
        // Follows the clearing of the flags, unlike the two calls above, so it meets Cutaway
        // already off.
        if ((before & ViewFlags.Cutaway) != 0) Looks.ApplyVariantMeshes();
        Checklist.Reopen();
        Camera.StopSpin();
        Run.BeginLog();

        PrepareActivity();
        ApplyActivityTextAsset(ActivityTextAsset);
        ApplyActivityTextAsset(GetActivityScript());
        if (Activity == SceneActivity.Compare) Comparison?.PreparePartList();
        else Camera.FrameAtStart();
        Looks.PlaceMirrorFloor();
        Hud.RefreshHud(checklist: true);
        // Comes last, so the line follows BeginLog and holds the camera as it stands after the
        // reset.
        Run.AppendActivityLogLine("start", withCamera: true);
    }

    private void ResetMoves()
    {
        Moves.Reset();
        Looks.ClearOutlines();
        // Old messages go before PrepareActivity posts ActivityStart; cleared any later, that one
        // would be lost too.
        MessageQueue.Instance.Clear();
        NamedFlagList.Instance.Clear();
        // Its task would have hidden it.
        ScrollRenderer?.Object.Active = false;
    }

    private void PrepareActivity()
    {
        if (Activity != SceneActivity.Operate) Rules.SetMarkerNodes(show: false);
        switch (Activity)
        {
            case SceneActivity.TimedStripAndAssemble or SceneActivity.Challenge or SceneActivity.TimingDrill or SceneActivity.SpeedDrill
                or SceneActivity.StripAndAssemble or SceneActivity.Disassemble:
                PostMessage(StartDelay, MessageSubId.ActivityStart);
                // These activities begin with taking apart, so a restart during assembly changes
                // the screen back.
                if (CurrentScreen == SceneScreen.AssembleView) CurrentScreen = SceneScreen.TakeApartView;
                if (Activity != SceneActivity.Challenge) break;
                Challenge.BeginChallenge();
                // ResetActivity has set ViewFlags to None by now; set any earlier, this flag would
                // be lost.
                SetViewFlag(ViewFlags.Spins, SpinningChallenge);
                break;
            case SceneActivity.Assemble:
                Moves.DisassembleAll();
                break;
            case SceneActivity.Operate or SceneActivity.Paint:
                Operation.Prepare();
                break;
        }
        Selection.LeadFirstTime();
        if (Activity == SceneActivity.Disassemble && Hud.HasProposableParts()) Moves.SetAutoNext(true);
        // Follows the switch, as DisassembleAll changes which parts are off.
        Hud.UpdatePartCounter();
    }

    private void PlaceFloor()
    {
        if (ViewerCamera.Instance is not { } view) return;
        Camera.GetFloorPlacement(out float size, out Vector3 centre);
        view.Orbit.BuildGrid(GridCell, SceneCamera.GridSize, SceneCamera.GridSize, Palette.White50);
        // The grid is built GridSize wide and then scaled to the floor: a size of half GridSize
        // gives a factor of 0.5.
        view.Orbit.SetGridPlacement(size / SceneCamera.GridSize, centre);
        view.SetShadowState(on: true);
    }
}
