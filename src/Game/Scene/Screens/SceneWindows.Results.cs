using System.Globalization;
using System.Text;

namespace Lockwork.Game.Scene;

// What the player reads when the last part is off, and when the firearm is whole again.
public partial class SceneWindows
{
    private const int ResultWidth = 400;

    /// <summary>Where the numbers of a result begin.</summary>
    private const int NumberColumn = 230;

    /// <summary>The run is over, and the server hasn't heard of it: the player reads how it went, or is about to.</summary>
    public bool HasResult => IsNoRangeLoaded() && scene.Activity switch
    {
        SceneActivity.Disassemble => scene.CurrentScreen == SceneScreen.ActivityFinished || ModelScene.IsMessageQueued(MessageSubId.TakenApart),
        SceneActivity.Challenge or SceneActivity.Compare => false,
        _ => scene.CurrentScreen == SceneScreen.Results || ModelScene.IsMessageQueued(MessageSubId.Assembled),
    };

    private void BuildFinished()
    {
        UiManager gui = UiManager.Instance;
        switch (scene.Activity)
        {
            case SceneActivity.TimedStripAndAssemble or SceneActivity.Challenge or SceneActivity.TimingDrill or SceneActivity.SpeedDrill:
                string time = Util.FormatRunTime(scene.Run.DisassemblyTime.Get());
                gui.ShowTextDialog(0, 0, GetActivityTitleKey(), UiManager.Finished(Util.FormatText(gui.Translate("taken_apart_in"), time)), ["put_together"], green: 0);
                break;
            case SceneActivity.StripAndAssemble:
                scene.SetViewFlag(ViewFlags.GuidesOn, false);
                Ask(DialogIcon.Apart, "stripped_title", "stripped_text", ["put_together"], green: 0);
                break;
            case SceneActivity.Disassemble:
                Ask(DialogIcon.Apart, "taken_apart_title", "taken_apart_text", IsNoRangeLoaded() ? ["ok"] : ["put_together", "start_over", "leave"], green: 0);
                break;
            default:
                DevConsole.LogPlain($"Nothing ends when {GameDefs.SceneActivityName(scene.Activity)} is taken apart");
                break;
        }
    }

    private void BuildResults()
    {
        switch (scene.Activity)
        {
            case SceneActivity.TimedStripAndAssemble or SceneActivity.Challenge or SceneActivity.TimingDrill or SceneActivity.SpeedDrill:
                ShowRunResult();
                break;
            case SceneActivity.StripAndAssemble:
                Ask(DialogIcon.Assembled, "assembled_title", "strip_done_text", ["ok"], green: 0);
                break;
            case SceneActivity.Assemble:
                Ask(DialogIcon.Assembled, "assembled_title", "assembled_text", IsNoRangeLoaded() ? ["ok"] : ["take_apart", "start_over", "leave"], green: 0);
                break;
            default:
                DevConsole.LogPlain($"Nothing ends when {GameDefs.SceneActivityName(scene.Activity)} is put together");
                break;
        }
    }

    /// <summary>The finished firearm stands in full light, and the window lies below it: it is the player's work.</summary>
    private void ShowRunResult()
    {
        UiManager gui = UiManager.Instance;
        scene.Run.TotalTime.Set(scene.Run.Seconds);
        string[] captions = scene.Activity == SceneActivity.Challenge ? ["close", "repeat"] : ["done"];
        if (!gui.OpenDialogFrame(0, 0, GetActivityTitleKey(), captions, ControlFlags.FinishesDialog, minimumWidth: ResultWidth)) return;
        gui.Dialog.LayoutBody(UiManager.Finished(ResultText()));
        int room = ScreenRenderer.ScreenHeight / 2, height = gui.Dialog.BodyHeight + 3 * gui.Dialog.ButtonRowHeight;
        gui.Dialog.OffsetY = Math.Max(0, room - height / 2 - 10);
        gui.CloseDialogFrame(green: 0);
        ModalOverlay.LayerOverlay = false;
    }

    private string ResultText()
    {
        UiManager gui = UiManager.Instance;
        var text = new StringBuilder();
        Add("result_taking_apart", Util.FormatRunTime(scene.Run.DisassemblyTime.Get()));
        Add("result_putting_together", Util.FormatRunTime(scene.Run.AssemblyTime.Get()));
        Add("result_both", Util.FormatRunTime(scene.Run.TotalTime.Get()));
        if (scene.IsTimingDrill()) Add("result_hits", Util.FormatInt(scene.Run.DrillHits.Get()));
        if (scene.IsSpeedDrill()) Add("result_at_once", Util.FormatInt(scene.Run.MostMovingAtOnce.Get()));
        if (scene.Activity != SceneActivity.Challenge && !IsNoRangeLoaded()) Add("result_score", Util.FormatInt(ScoreOfRun()));
        return text.ToString();

        void Add(string key, string value)
        {
            if (text.Length > 0) text.Append('\n');
            text.Append(CultureInfo.InvariantCulture, $"{gui.Translate(key)}<x {NumberColumn}><b>{value}</b>");
        }
    }

    /// <summary>A firearm of many parts gives its player more time.</summary>
    private int ScoreOfRun()
    {
        int minutes = scene.Run.PartTotal.Get() switch { > 300 => 60, > 200 => 45, > 100 => 30, _ => 15 };
        double factor = Math.Max(0.1, 1 - scene.Run.TotalTime.Get() / (60 * minutes));
        if (scene.Activity != SceneActivity.TimingDrill && scene.Run.IsCleanRun()) factor *= 2;
        return (int)(factor * 150_000);
    }

    /// <summary>Taken apart: on to putting it together, or away.</summary>
    private void CloseFinished(int button)
    {
        scene.PopScreens(1);
        if (scene.Activity != SceneActivity.Disassemble) TurnToAssembly();
        else if (IsNoRangeLoaded()) FinishRun();
        else
        {
            StoreProgress();
            ChooseNext(button, SceneActivity.Assemble);
        }
    }

    internal void TurnToAssembly()
    {
        scene.Run.AppendActivityLogLine("putting together");
        scene.Run.LogActivityEvent("putting together");
        scene.Moves.MoveHistory.Clear();
        scene.Challenge.BeginChallenge();
        ShowView(SceneScreen.AssembleView);
        scene.Selection.RefreshOutlines();
    }

    private void CloseResults(int button)
    {
        scene.PopScreens(1);
        if (scene.Activity == SceneActivity.Challenge && button == 1) BeginActivity(scene.Activity);
        else if (IsNoRangeLoaded()) FinishRun();
        else
        {
            StoreProgress();
            if (scene.Activity == SceneActivity.Assemble) ChooseNext(button, SceneActivity.Disassemble);
            else ReturnToChooser();
        }
    }

    private void ChooseNext(int button, SceneActivity next)
    {
        if (button == 2) ReturnToChooser();
        else BeginActivity(button == 0 ? next : scene.Activity);
    }

    /// <summary>The other view, with controls of its own.</summary>
    private void ShowView(SceneScreen view)
    {
        UiManager.Instance.CloseLayer(LayerId.SceneHud);
        ShowScreen(view);
    }

    internal void FinishRun() => AppController.Instance?.Results.SubmitActivityResult();
}
