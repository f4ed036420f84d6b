using System.Globalization;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.App;

// What a finished run has brought.
public partial class AppController
{
    /// <summary>Activities of the tutorial's first steps.</summary>
    private static readonly SceneActivity[] tutorialActivities =
        [SceneActivity.StripAndAssemble, SceneActivity.Disassemble, SceneActivity.Assemble, SceneActivity.Operate];

    /// <summary>The last result has changed the rank; a screen says so once.</summary>
    public bool RankChanged { get; set; }

    private static readonly string[] levelResultKeys = [Keys.Item, Keys.Results, Keys.Stamp, Keys.Score, Keys.Seconds];

    /// <summary>Leaves the range and tells the server what was reached there.</summary>
    public void SubmitLevelResult()
    {
        LeaveLevelScene();
        if (TakeLevelResult() is { } values) SendResult(ServerRequestKind.RangeResult, levelResultKeys, values);
        UiManager.Instance.ClearToasts();
    }

    /// <summary>The session ends while somebody is on the range: the exercises that he has finished count all the same.</summary>
    private void KeepLevelResult()
    {
        if (LevelSceneName.Length > 0 && TakeLevelResult() is { } values)
            LogOfflineRequest(ServerRequestKind.RangeResult, [.. levelResultKeys, Keys.Once], [.. values, NewOnce()]);
    }

    /// <summary>What the range has left in the settings, once; null when nothing was reached.</summary>
    private string[]? TakeLevelResult()
    {
        int score = Host.Settings.GetInt(RangeKeys.Score);
        string results = Host.Settings.GetText(RangeKeys.Results);
        Host.Settings.Set(RangeKeys.Score, 0);
        Host.Settings.Set(RangeKeys.Ended, 0);
        Host.Settings.Set(RangeKeys.Results, "");
        LevelSceneName = "";
        if (score <= 0 && results is "" or Keys.NoResults) return null;
        double seconds = Util.UnixTimeNow() - LevelStartTime;
        return [Pairs.Text(SelectedItemId), results, OpenItemStamp.Get(), Pairs.Text(score), seconds.ToString("0.00", CultureInfo.InvariantCulture)];
    }

    /// <summary>Sends a result, or keeps it and works out what it brings. It counts once, however often it is sent.</summary>
    public void SendResult(ServerRequestKind kind, string[] keys, string[] values)
    {
        keys = [.. keys, Keys.Once];
        values = [.. values, NewOnce()];
        if (!OfflineMode)
        {
            PushScreen(kind == ServerRequestKind.RangeResult ? ScreenId.SendingRangeResult : ScreenId.SendingActivityResult);
            PostServerRequest(kind, keys, values);
            return;
        }
        CountWithoutServer(kind, keys, values);
    }

    /// <summary>Keeps a result for the server, and counts it as if that had answered: then achievements count too.</summary>
    private void CountWithoutServer(ServerRequestKind kind, string[] keys, string[] values)
    {
        LogOfflineRequest(kind, keys, values);
        if (LevelResultProcessor.Process(kind, keys, values) is { } answer) HandleMessage(MessageId.AnswerAccepted, MessageSubId.None, null, 0, answer);
    }

    /// <summary>Marks a result or a purchase, so that a second copy of it counts nothing.</summary>
    public static string NewOnce() => string.Concat(Random.Shared.GetItems<char>("0123456789", 16));

    public void LeaveLevelScene()
    {
        RestoreSceneLights();
        PopScreen();
        ReleaseSceneResources(SceneActivity.None);
        LevelLeftFrame = Host.Clock.Frame;
    }

    /// <summary>The answer to a result, by the server or worked out here.</summary>
    public void ApplyLevelResult(KeyValueArg answer)
    {
        AppLog.RecordCheckpoint(9334);
        bool silent = answer.Request?.GetValue(Keys.Logged).Length > 0;
        bool counted = answer.GetInt(Keys.Result) == AnswerCode.Done;
        bool promoted = counted && TakeGains(answer);
        if (silent)
        {
            if (!counted) DevConsole.LogPlain("A stored result counts nothing: " + answer.GetString(Keys.Message));
            // The open page has shown the best runs before this one was sent.
            else if (GetSelectedItem() is { } item && answer.Request!.GetValue(Keys.Item) == Pairs.Text(item.Id)) RequestItemStatistics(item);
            return;
        }
        RewardAtlases.Clear();
        RewardSprites.Clear();
        if (counted)
        {
            SummariseResult(answer, promoted);
            ApplyItemUnlockChanges(answer.GetString(Keys.Changes), answer);
        }
        else DialogText = UiManager.Instance.Translate("result_failed");
        ShowResult(answer);
    }

    public void RequestItemStatistics(WeaponModel item)
    {
        item.RequestTime = Util.SecondsSinceClockStart();
        PostServerRequest(ServerRequestKind.ItemRecords, [Keys.Item], [Pairs.Text(item.Id)]);
    }

    /// <summary>Opens the tutorial's item with its next task. False when the tutorial is past that.</summary>
    public bool StartTutorialItem()
    {
        if (!IsTutorialStart) return false;
        if (GetItem(GetTutorialItemId()) is { } item) DownloadItem(ElementId.None, item.Key, tutorialActivities[TutorialStep]);
        return true;
    }

    /// <summary>Whether there is a new rank. Counters that an answer lacks stay as they are.</summary>
    private bool TakeGains(KeyValueArg answer)
    {
        Profile.Points = answer.GetInt(Keys.Score, Profile.Points);
        PlatformServices.Instance?.ReportScore(Profile.Points);
        Profile.ThirdCounter = answer.GetInt(Keys.Currency, Profile.ThirdCounter);
        Profile.SecondCounter = answer.GetInt(Keys.Tokens, Profile.SecondCounter);
        Profile.CompletionText = answer.GetString(Keys.Completion, Profile.CompletionText);
        if (answer.Contains(Keys.Completion)) ApplyItemFlags(answer, verbose: true);
        bool promoted = Profile.LoadRank(answer);
        RankChanged |= promoted;
        RefreshProfile();
        return promoted;
    }

    private void ShowResult(KeyValueArg answer)
    {
        AppLog.RecordCheckpoint(9469);
        switch (answer.Request?.Kind)
        {
            case ServerRequestKind.RangeResult:
                ShowScreen(ScreenId.ItemPage, force: true);
                if (answer.GetInt(Keys.Gained) > 0 || answer.GetInt(Keys.GainedTokens) > 0) ShowScreenWhenFree(ScreenId.RangeRewards);
                break;
            case ServerRequestKind.ActivityResult:
                UiManager.Instance.CloseBanner();
                UiManager.Instance.ClearAllControls();
                ShowScreen(ScreenId.ItemPage, force: true);
                if (IsTutorialStart)
                {
                    NextTutorialStep();
                    if (StartTutorialItem()) break;
                }
                // Watching brings nothing.
                if (answer.Request.GetValue(Keys.Activity) == GameDefs.SceneActivityName(SceneActivity.Challenge)) ScheduleReminders();
                else ShowScreenWhenFree(ScreenId.ActivityRewards);
                break;
            case ServerRequestKind.ChecklistResult:
                ShowScreenWhenFree(ScreenId.ChecklistResult);
                break;
        }
    }
}
