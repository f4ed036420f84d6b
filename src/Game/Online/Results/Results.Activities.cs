using System.Globalization;

namespace Lockwork.Game.Online;

// From a finished activity back to the item's page, with its result.
public sealed partial class Results
{
    private static readonly string[] runKeys =
        [Keys.Item, Keys.Activity, Keys.Stamp, Keys.Seconds, Keys.Hints, Keys.Blocked, Keys.Hasty, Keys.Moving, Keys.DrillHits, Keys.Log];

    /// <summary>What the server is told of a finished run as soon as its model is gone, and the run's mark.</summary>
    private (string[] Values, string Once)? finishedRun;

    /// <summary>The player doesn't know yet what the checklist has brought.</summary>
    private bool checklistWaits;

    /// <summary>The tutorial's name for it; null outside.</summary>
    private string? checklistStep;

    /// <summary>Closes the model and tells the server of the run. What a challenge has shown counts only as watched.</summary>
    /// <param name="seconds">Taking apart and putting together.</param>
    /// <param name="hints">Used.</param>
    /// <param name="blocked">Taps on parts that weren't free.</param>
    public void FinishActivity(SceneActivity activity, double seconds, int hints, int blocked)
    {
        if (ModelScene.Instance is not { } scene) return;
        if (activity == SceneActivity.Compare)
        {
            app.Models.LeaveModelView(endTemporaryMode: false);
            return;
        }
        finishedRun = (DescribeRun(scene, activity, seconds, hints, blocked), scene.Run.Once);
        ScreenRenderer.StartTransition(new ReportRun(app));
    }

    /// <summary>The same for the run that the open model is in.</summary>
    public void SubmitActivityResult()
    {
        if (ModelScene.Instance is { } scene)
            FinishActivity(scene.Activity, scene.Run.Seconds, scene.Run.HintsUsed.Get(), scene.Run.BlockedPartTaps.Get());
    }

    /// <summary>A run has ended, and the player will read how it went. It counts also if the game is killed meanwhile.</summary>
    internal void KeepEndedRun()
    {
        if (ModelScene.Instance is { Windows.HasResult: true } scene)
            app.Server.LogOfflineRequest(ServerRequestKind.ActivityResult, [.. runKeys, Keys.Once], [.. DescribeRun(scene), scene.Run.Once]);
    }

    /// <summary>The game or the session ends before the player has closed a run's result: the run counts all the same.</summary>
    internal void KeepFinishedRun()
    {
        if (ModelScene.Instance is { Windows.HasResult: true } scene) finishedRun = (DescribeRun(scene), scene.Run.Once);
        if (finishedRun is not { } run) return;
        finishedRun = null;
        KeepResult(ServerRequestKind.ActivityResult, runKeys, run.Values, run.Once);
    }

    /// <summary>Everything on the checklist was tried. The model stays open.</summary>
    public void GrantCurrentItem()
    {
        if (ModelScene.Instance is not { } scene) return;
        string[] keys = [Keys.Item, Keys.Activity, Keys.Stamp, Keys.Once];
        // With the run's mark: the end of the same visit doesn't bring it again.
        string[] values = [Pairs.Text(scene.ItemId), GameDefs.SceneActivityName(SceneActivity.Operate), app.Models.OpenItemStamp.Get(), scene.Run.Once];
        if (app.OfflineMode) CountWithoutServer(ServerRequestKind.ChecklistResult, keys, values);
        else app.Server.PostServerRequest(ServerRequestKind.ChecklistResult, keys, values);
    }

    /// <summary>The scene calls it in each frame in which nothing is going on.</summary>
    internal void TellChecklist()
    {
        if (!checklistWaits || app.CurrentScreen != ScreenId.Scene) return;
        checklistWaits = false;
        app.PushScreen(ScreenId.ChecklistResult);
    }

    /// <summary>The player leaves the model, or has left it.</summary>
    internal void TellChecklistAfterModel()
    {
        if (!checklistWaits) return;
        checklistWaits = false;
        app.Models.ShowScreenWhenFree(ScreenId.ActivityRewards);
    }

    /// <summary>A comparison is over: all parts are placed, or no life is left.</summary>
    public void ReportComparison(bool completed, int livesLost)
    {
        string quiz = app.Models.OpenItemAnswer?.GetString(Keys.Quiz) ?? "", answers = app.Models.OpenItemAnswer?.GetString(Keys.Answers) ?? "";
        app.Server.PostServerRequest(ServerRequestKind.ComparisonResult,
            (Keys.Quiz, quiz), (Keys.Answers, answers), (Keys.Finished, completed ? "1" : "0"), (Keys.LivesLost, Pairs.Text(livesLost)),
            (Keys.Once, NewOnce()));
    }

    private string[] DescribeRun(ModelScene scene) =>
        DescribeRun(scene, scene.Activity, scene.Run.Seconds, scene.Run.HintsUsed.Get(), scene.Run.BlockedPartTaps.Get());

    /// <summary>The values of <see cref="runKeys"/>.</summary>
    private string[] DescribeRun(ModelScene scene, SceneActivity activity, double seconds, int hints, int blocked) =>
    [
        Pairs.Text(scene.ItemId), GameDefs.SceneActivityName(activity), app.Models.OpenItemStamp.Get(), seconds.ToString("0.00", CultureInfo.InvariantCulture),
        Pairs.Text(hints), Pairs.Text(blocked), Pairs.Text(scene.Run.GetHastyTaps()), Pairs.Text(scene.Run.MostMovingAtOnce.Get()),
        Pairs.Text(scene.Run.DrillHits.Get()), PackLog(scene.Run.GetActivityLog()),
    ];

    private static string PackLog(string log) => PackedText.Compress(log) is { } packed ? Convert.ToBase64String(packed) : "";

    /// <summary>While the screen is covered the model goes; only then may an answer come.</summary>
    private sealed class ReportRun(AppController controller) : DeferredAction
    {
        public override void RunAction()
        {
            // A quick answer begins the next screen change, which builds this one's screen once more.
            if (controller.Results.finishedRun is not { } run) return;
            controller.Results.finishedRun = null;
            controller.Models.CloseModelView();
            controller.Results.SendResult(ServerRequestKind.ActivityResult, runKeys, run.Values, run.Once);
        }
    }
}
