/*
 * Quiz rounds, the wait between them and the rewards are handled here. QuizStarts opens a round,
 * QuizEnded takes its gains, and TakeRefill schedules the notification for the next one. Handlers
 * that tell the player what changed read the old values first, let TakeCounters overwrite them,
 * and then format old value, new value and difference.
 */
namespace Lockwork.Game.App;

// The quiz, rewards, and what counts down to them.
public partial class AppController
{
    /// <summary>The reward that the platform's tasks are checked for; 0 for none.</summary>
    public int PendingRewardCheck { get; set; }

    private static AnswerRow[] quizAnswers =>
    [
        On(ServerRequestKind.SecondsUntilRefill, (app, answer) => app.RefillTimeArrived(answer)),
        OnSuccess(ServerRequestKind.RefillRate, (app, answer) => app.RefillRateArrived(answer)),
        BackThen(On(ServerRequestKind.StartQuiz, (app, answer) => app.QuizStarts(answer))),
        On(ServerRequestKind.QuizResult, (app, answer) => app.QuizEnded(answer)),
        BackThen(OnSuccess(ServerRequestKind.SkipQuizWait, (app, answer) => app.QuizWaitSkipped(answer))),
        BackThen(On(ServerRequestKind.RestartTutorial, (app, answer) => app.TutorialRestarted(answer))),
        BackThen(OnSuccess(ServerRequestKind.ClaimReward, (app, answer) => app.RewardClaimed(answer))),
        BackThen(OnSuccess(ServerRequestKind.DialogValues, (app, answer) => app.ValuesChanged(answer))),
        BackThen(On(ServerRequestKind.CheckReward, (app, answer) => app.RewardChecked(answer))),
    ];

    private void RefillTimeArrived(KeyValueArg answer)
    {
        // The time is of use only to the catalogue's header bar, so it is dropped on other
        // screens.
        if (CurrentScreen != ScreenId.Catalogue || !answer.Contains(Keys.Refill)) return;
        TakeRefill(answer);
        BuildHeaderBar();
    }

    private void RefillRateArrived(KeyValueArg answer)
    {
        Profile.LoadRefillRate(answer);
        RefillTextState = 0;
        UpdateRefillTimerText();
    }

    private void TakeRefill(KeyValueArg answer)
    {
        // The answer's span is subtracted from the present Unix time: at 1000, a span of 40 passes
        // on 960. Without the key nothing is scheduled, so callers needn't check for it.
        if (answer.Contains(Keys.Refill)) ScheduleRefillNotification(Util.UnixTimeNow() - answer.GetDouble(Keys.Refill));
    }

    private void QuizStarts(KeyValueArg answer)
    {
        // Set for a refusal as well, ahead of the check.
        RefillAsked = true;
        if (answer.GetInt(Keys.Result) != AnswerCode.Done)
        {
            PushScreen(ScreenId.RangeRefused, LastAnswerText);
            return;
        }
        OpenItemStamp.Set(answer.GetString(Keys.Stamp));
        // Cleared before the screen is pushed, so that it doesn't begin with the last round's
        // quiz.
        Quiz = null;
        PushScreen(ScreenId.Quiz);
        PostServerRequest(ServerRequestKind.QuizStarted);
    }

    private void QuizEnded(KeyValueArg answer)
    {
        PopScreen();
        RefillResult = answer.GetInt(Keys.Result);
        // The answer's own texts go first, and the general server text stands in for them.
        refillText = answer.GetString(Keys.Texts, LastAnswerText);
        // Taken whatever the result, since a refused round can also bring a new wait.
        TakeRefill(answer);
        if (RefillResult == AnswerCode.Done)
        {
            Profile.LoadExtraNumbers(answer);
            TakeCounters(answer);
            QuizGain = answer.GetInt(Keys.Gained);
            // Its button needs room for the wait that begins.
            RefreshHeaderLayers();
            // The next press leads on to the result.
            RevealCorrectChoice();
        }
        else ShowRefillResult();
        // Posted for both outcomes.
        PostServerRequest(ServerRequestKind.Refresh);
    }

    private void QuizWaitSkipped(KeyValueArg answer)
    {
        // Counters and wait are taken before the header bar is built, as it shows them.
        TakeCounters(answer);
        TakeRefill(answer);
        BuildHeaderBar();
        StartRefillRequest();
    }

    private void TutorialRestarted(KeyValueArg answer)
    {
        TutorialStep = 0;
        HintKind = -1;
        // The progress changes only for an item that is found, and only when the answer brings
        // bits.
        if (FindAnsweredItem(answer) is { } item) item.ProgressBits = answer.GetUInt(Keys.Bits, item.ProgressBits);
        ShowProfileItem();
    }

    private void RewardClaimed(KeyValueArg answer)
    {
        // Read before anything is taken, as the notice needs them: from 100 to 150 points it gets
        // 100, 150 and 50, and then the same three values for the tokens.
        int points = Profile.Points, tokens = Profile.SecondCounter;
        Gui.RemoveControlTree(ElementId.RewardTasks);
        Profile.Points = answer.GetInt(Keys.Score, points);
        TakeNames(answer);
        TakeCounters(answer);
        BuildHeaderBar();
        NoticeText = Util.FormatText(Gui.Translate("reward_claimed_values"), points, Profile.Points, Profile.Points - points,
            tokens, Profile.SecondCounter, Profile.SecondCounter - tokens);
        PushScreen(ScreenId.RewardClaimed);
    }

    private void ValuesChanged(KeyValueArg answer)
    {
        // The old values are kept for the text; after TakeCounters the profile has only the new
        // ones.
        int currency = Profile.ThirdCounter, tokens = Profile.SecondCounter;
        TakeCounters(answer);
        SpriteDialogText = Util.FormatText(Gui.Translate("values_changed_text"), currency, Profile.ThirdCounter, Profile.ThirdCounter - currency,
            tokens, Profile.SecondCounter, Profile.SecondCounter - tokens);
        PushScreen(ScreenId.ValuesChanged);
    }

    private void RewardChecked(KeyValueArg answer)
    {
        // Reset before the result is checked, so a refusal ends the check too.
        PendingRewardCheck = 0;
        if (answer.GetInt(Keys.Result) != AnswerCode.Done) return;
        int before = Profile.ThirdCounter;
        TakeCounters(answer);
        int gain = Profile.ThirdCounter - before;
        // The gain is worked out from the counter's change: 20 before and 25 after gives a toast
        // of 5. An unchanged counter shows none.
        if (gain > 0) ShowNotice(LayerId.PointsToast, Util.FormatText(Gui.Translate("reward_toast"), gain, before, Profile.ThirdCounter));
        PostServerRequest(ServerRequestKind.Refresh);
    }
}
