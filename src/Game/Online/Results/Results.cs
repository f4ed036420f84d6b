using static Lockwork.Game.Screens.DialogRow;
using static Lockwork.Game.Screens.ScreenRow;
using static Lockwork.Game.Screens.Way;

namespace Lockwork.Game.Online;

/// <summary>What a run or a level has brought.</summary>
public sealed partial class Results(AppController app)
{
    private static UiManager Gui => UiManager.Instance;

    internal ScreenRow[] Screens =>
    [
        Banner(ScreenId.SendingActivityResult) with { Still = true },
        Window(ScreenId.ChecklistResult, ShowChecklistResult),
        Dialog(ScreenId.ActivityRewards, ShowRewardSprites) with { Words = ScreenWords.Title | ScreenWords.Buttons, Buttons = ["close"], Green = 0 },
        Dialog(ScreenId.RangeRewards, ShowRewardSprites) with { Words = ScreenWords.Title | ScreenWords.Buttons, Buttons = ["close"], Green = 0 },
        Window(ScreenId.Achievements, ShowAchievementsWindow),
        Window(ScreenId.Achievement, ShowAchievementNotice),
        Window(ScreenId.LevelReached, ShowLevelMessage),
        Notice(ScreenId.WeekProgress, DialogIcon.Calendar) with { Values = WeekProgressValues },
    ];

    internal DialogRow[] Dialogs =>
    [
        new(ScreenId.ChecklistResult, (1, [Way.Back, Do(SubmitActivityResult)])),
        Always(ScreenId.ActivityRewards, Way.Back, Do(RewardsSeen)),
        Always(ScreenId.Achievements, Way.Back, Way.Push(ScreenId.Profile)),
        Always(ScreenId.Achievement, Way.Back, Do(AchievementSeen)),
        new(ScreenId.LevelReached, (DialogRow.Share, [Way.Back, Do(app => PlatformServices.Instance?.ReportScore(app.Profile.HeaderCount))])),
        Always(ScreenId.WeekProgress, Way.Back, Do(app => app.News.ShowQueuedMessages())),
    ];

    internal AnswerRow[] Answers =>
    [
        AnswerRow.On(ServerRequestKind.ActivityResult, ResultAnswered),
        AnswerRow.On(ServerRequestKind.RangeResult, ResultAnswered),
        AnswerRow.On(ServerRequestKind.ChecklistResult, ResultAnswered),
    ];

    /// <summary>What the next window says of a result.</summary>
    public string DialogText { get; set; } = "";

    /// <summary>The last result has changed the rank; a screen says so once.</summary>
    private bool RankChanged { get; set; }

    internal void NotePromotion() => RankChanged = true;

    internal bool TakePromotion()
    {
        bool promoted = RankChanged;
        RankChanged = false;
        return promoted;
    }

    /// <summary>For the next player.</summary>
    internal void Forget() => (RankChanged, PendingAchievements, checklistWaits) = (false, 0, false);

    /// <summary>Activities of the tutorial's first steps.</summary>
    private static readonly SceneActivity[] tutorialActivities =
        [SceneActivity.StripAndAssemble, SceneActivity.Disassemble, SceneActivity.Assemble, SceneActivity.Operate];

    internal static bool IsOfFirstSteps(SceneActivity activity) => Array.IndexOf(tutorialActivities, activity) >= 0;

    /// <summary>Sends a result, or keeps it and works out what it brings. It counts once, however often it is sent.</summary>
    /// <param name="once">Marks a result that was kept or sent already; null is a new one.</param>
    public void SendResult(ServerRequestKind kind, string[] keys, string[] values, string? once = null)
    {
        keys = [.. keys, Keys.Once];
        values = [.. values, once ?? NewOnce()];
        if (!app.OfflineMode)
        {
            app.PushScreen(kind == ServerRequestKind.RangeResult ? ScreenId.SendingRangeResult : ScreenId.SendingActivityResult);
            app.Server.PostServerRequest(kind, keys, values);
            return;
        }
        CountWithoutServer(kind, keys, values);
    }

    /// <summary>Keeps a result for the server, and counts it as if that had answered: then achievements count too.</summary>
    internal void CountWithoutServer(ServerRequestKind kind, string[] keys, string[] values)
    {
        app.Server.LogOfflineRequest(kind, keys, values);
        if (LevelResultProcessor.Process(kind, keys, values) is { } answer) app.HandleMessage(MessageId.AnswerAccepted, MessageSubId.None, null, 0, answer);
    }

    /// <summary>Counts a result of a session that ends, without a word: the server hears of it in the next one.</summary>
    /// <param name="once">Marks a result that was kept already; null is a new one.</param>
    internal void KeepResult(ServerRequestKind kind, string[] keys, string[] values, string? once = null)
    {
        (keys, values) = ([.. keys, Keys.Once], [.. values, once ?? NewOnce()]);
        app.Server.LogOfflineRequest(kind, keys, values);
        if (LevelResultProcessor.Process(kind, keys, values) is { } answer) TakeGains(answer);
    }

    /// <summary>Marks a result or a purchase, so that a second copy of it counts nothing.</summary>
    public static string NewOnce() => string.Concat(Random.Shared.GetItems<char>("0123456789", 16));

    private void ResultAnswered(KeyValueArg answer)
    {
        if (app.CurrentScreen is ScreenId.SendingActivityResult or ScreenId.SendingRangeResult)
        {
            Gui.CloseBanner();
            app.PopScreen();
        }
        ApplyLevelResult(answer);
        if (answer.Request!.GetValue(Keys.Logged).Length == 0) app.Server.PostServerRequest(ServerRequestKind.Refresh);
    }

    /// <summary>The answer to a result, by the server or worked out here.</summary>
    private void ApplyLevelResult(KeyValueArg answer)
    {
        AppLog.RecordCheckpoint(9334);
        bool silent = answer.Request?.GetValue(Keys.Logged).Length > 0;
        bool counted = answer.GetInt(Keys.Result) == AnswerCode.Done;
        bool promoted = counted && TakeGains(answer);
        if (silent)
        {
            if (!counted) DevConsole.LogPlain("A stored result counts nothing: " + answer.GetString(Keys.Message));
            // The open page has shown the best runs before this one was sent.
            else if (app.Items.GetSelectedItem() is { } item && answer.Request!.GetValue(Keys.Item) == Pairs.Text(item.Id)) RequestItemStatistics(item);
            return;
        }
        // The end of a visit whose checklist has counted brings nothing more. In the tutorial that is still what there is to tell:
        // its next window is the first one that tells of points.
        if (counted && Ends(answer, SceneActivity.Operate) && answer.GetInt(Keys.Gained) == 0 && app.Tutorial.IsTutorialRunning)
        {
            ShowResult(answer);
            return;
        }
        RewardAtlases.Clear();
        RewardSprites.Clear();
        if (counted)
        {
            SummariseResult(answer, promoted);
            app.Map.ApplyItemUnlockChanges(answer.GetString(Keys.Changes), answer);
        }
        else DialogText = UiManager.Instance.Translate("result_failed");
        ShowResult(answer);
    }

    /// <summary>Whether there is a new rank. Counters that an answer lacks stay as they are.</summary>
    private bool TakeGains(KeyValueArg answer)
    {
        app.Profile.TakeCounters(answer);
        PlatformServices.Instance?.ReportScore(app.Profile.Points);
        if (answer.Contains(Keys.Completion)) app.Items.ApplyItemFlags(answer, verbose: true);
        app.Items.TakeBestScores(answer);
        bool promoted = app.Profile.LoadRank(answer);
        RankChanged |= promoted;
        app.Server.RefreshProfile();
        return promoted;
    }

    private static bool Ends(KeyValueArg answer, SceneActivity activity) =>
        answer.Request is { Kind: ServerRequestKind.ActivityResult } request && request.GetValue(Keys.Activity) == GameDefs.SceneActivityName(activity);

    private void ShowResult(KeyValueArg answer)
    {
        AppLog.RecordCheckpoint(9469);
        switch (answer.Request?.Kind)
        {
            case ServerRequestKind.RangeResult:
                // The page has stood there since the level was left, with the points from before.
                app.Page.BuildAnew();
                app.ShowScreen(ScreenId.ItemPage, force: true);
                if (answer.GetInt(Keys.Gained) > 0 || answer.GetInt(Keys.GainedTokens) > 0) app.Models.ShowScreenWhenFree(ScreenId.RangeRewards);
                break;
            case ServerRequestKind.ActivityResult:
                UiManager.Instance.CloseBanner();
                UiManager.Instance.ClearAllControls();
                checklistWaits = false;
                app.ShowScreen(ScreenId.ItemPage, force: true);
                if (app.Tutorial.IsTutorialStart)
                {
                    app.Tutorial.NextTutorialStep();
                    if (StartTutorialItem()) break;
                }
                // Watching brings nothing.
                if (Ends(answer, SceneActivity.Challenge)) app.News.ScheduleReminders();
                else app.Models.ShowScreenWhenFree(ScreenId.ActivityRewards);
                break;
            case ServerRequestKind.ChecklistResult:
                checklistWaits = true;
                checklistStep = null;
                if (app.Tutorial.Step == Tutorial.OperateStep)
                {
                    checklistStep = app.Tutorial.GetTutorialStepText();
                    app.Tutorial.NextTutorialStep();
                }
                if (ModelScene.Instance == null || CloseModelViewAction.IsBusy) TellChecklistAfterModel();
                break;
        }
    }

    /// <summary>Opens the tutorial's item with its next task. False when the tutorial is past that.</summary>
    public bool StartTutorialItem()
    {
        if (!app.Tutorial.IsTutorialStart) return false;
        if (app.Items.GetItem(app.Tutorial.GetTutorialItemId()) is { } item) app.Models.DownloadItem(ElementId.None, item.Key, tutorialActivities[app.Tutorial.Step]);
        return true;
    }

    private void RewardsSeen()
    {
        app.Tutorial.ContinueTutorialAfterRun();
        app.News.ScheduleReminders();
    }

    public void RequestItemStatistics(WeaponModel item)
    {
        item.RequestTime = Util.SecondsSinceClockStart();
        app.Server.PostServerRequest(ServerRequestKind.ItemRecords, (Keys.Item, Pairs.Text(item.Id)));
    }
}
