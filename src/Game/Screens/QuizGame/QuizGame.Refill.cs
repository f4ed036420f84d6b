using Lockwork.Engine.Platform;

namespace Lockwork.Game.Screens;

// From one quiz to the next: the server gives questions, counts what was reached, and new ones come after a while.
public sealed partial class QuizGame
{
    /// <summary>When the last quiz took the questions, in Unix seconds.</summary>
    private double RefillDueTime { get; set; }

    /// <summary>How long new ones take from then on.</summary>
    private ProtectedInt RefillMinutes { get; } = new(0);

    /// <summary>When the running quiz was asked for, in Unix seconds.</summary>
    private int RefillRequestTime { get; set; }

    /// <summary>What the server said of the last quiz; -1 while one runs.</summary>
    public int RefillResult { get; private set; } = -1;

    /// <summary>The same in words.</summary>
    private string refillText = "";

    /// <summary>By it the server knows the quiz again when its result comes.</summary>
    private readonly ProtectedString stamp = new();

    /// <summary>Negative: there are new questions.</summary>
    public double SecondsUntilRefill() => RefillDueTime + 60 * RefillMinutes.Get() - Util.UnixTimeNow();

    /// <summary>The player is reminded when there are new questions. Takes the place of an earlier reminder.</summary>
    /// <param name="time">When the last ones were taken, in Unix seconds; long ago only cancels.</param>
    public void ScheduleRefillNotification(double time)
    {
        RefillDueTime = time;
        LocalNotifications notifications = Host.Phone.Notifications;
        int seconds = (int)SecondsUntilRefill();
        if (seconds <= 0) notifications.Cancel(NotificationService.RefillReminder);
        else notifications.Schedule(NotificationService.RefillReminder, Gui.Translate("refill_title"), "Lockwork", seconds);
    }

    private void TakeRefill(KeyValueArg answer)
    {
        if (answer.Contains(Keys.Refill)) ScheduleRefillNotification(Util.UnixTimeNow() - answer.GetDouble(Keys.Refill));
    }

    private void RefillTimeArrived(KeyValueArg answer)
    {
        if (app.CurrentScreen != ScreenId.Catalogue || !answer.Contains(Keys.Refill)) return;
        TakeRefill(answer);
        app.Bars.BuildHeaderBar();
    }

    /// <summary>Asks the server for a quiz.</summary>
    private void StartRefillRequest()
    {
        RefillResult = -1;
        RefillRequestTime = (int)Util.UnixTimeNow();
        app.PushScreen(ScreenId.StartingQuiz);
        app.Server.PostServerRequest(ServerRequestKind.StartQuiz, (Keys.Once, Results.NewOnce()));
    }

    private void QuizStarts(KeyValueArg answer)
    {
        if (answer.GetInt(Keys.Result) != AnswerCode.Done)
        {
            app.PushScreen(ScreenId.RangeRefused, app.LastAnswerText);
            return;
        }
        stamp.Set(answer.GetString(Keys.Stamp));
        Questions = null;
        app.PushScreen(ScreenId.Quiz);
        app.Server.PostServerRequest(ServerRequestKind.QuizStarted);
    }

    /// <summary>Has the server count what was reached; once a quiz.</summary>
    public void OnCountdownFinished(int rightAnswers)
    {
        if (RefillResult >= 0) return;
        app.PushScreen(ScreenId.SendingQuizResult);
        app.Server.PostServerRequest(ServerRequestKind.QuizResult, (Keys.Stamp, stamp.Get()), (Keys.Right, Pairs.Text(rightAnswers)));
    }

    private void QuizEnded(KeyValueArg answer)
    {
        app.PopScreen();
        RefillResult = answer.GetInt(Keys.Result);
        refillText = answer.GetString(Keys.Texts, app.LastAnswerText);
        TakeRefill(answer);
        if (RefillResult == AnswerCode.Done)
        {
            app.Profile.LoadExtraNumbers(answer);
            app.Players.TakeCounters(answer);
            QuizGain = answer.GetInt(Keys.Gained);
            // Its button needs room for the wait that begins.
            app.Bars.RefreshHeaderLayers();
            // The next press leads on to the result.
            RevealCorrectChoice();
            changedAt = Host.Clock.Time;
        }
        else ShowRefillResult();
        app.Server.PostServerRequest(ServerRequestKind.Refresh);
    }

    /// <summary>The quiz has ended, and the player has seen how.</summary>
    private void ShowRefillResult()
    {
        Gui.PopLayer();
        app.Back();
        switch (RefillResult)
        {
            case 0:
                app.Bars.BuildHeaderBar();
                app.PushScreen(ScreenId.QuizResult);
                break;
            case 1:
                app.PushScreen(ScreenId.QuizRefused, refillText);
                break;
            default:
                app.PushScreen(ScreenId.RangeRefused, refillText);
                break;
        }
    }

    private void QuizWaitSkipped(KeyValueArg answer)
    {
        app.Players.TakeCounters(answer);
        TakeRefill(answer);
        app.Bars.BuildHeaderBar();
        StartRefillRequest();
    }

    /// <summary>The quiz has lapsed while nobody could play it.</summary>
    public void OpenNotificationScreen()
    {
        ScheduleRefillNotification(RefillRequestTime);
        Gui.PopLayer();
        app.Back();
        app.PushScreen(ScreenId.QuizLapsed);
        Questions = null;
    }
}
