/*
 * Turns the server's answers about the quiz into state and screens. A table pairs request kinds
 * with handlers: a granted start opens the quiz window, a result is kept and then shown, and a
 * skipped wait leads straight to the next start request. The handlers that may receive a refill
 * age share TakeRefill, which moves the end of the wait and the reminder.
 */
using static Lockwork.Game.Screens.AnswerRow;

namespace Lockwork.Game.Screens;

// The quiz, rewards, and what counts down to them.
public sealed partial class QuizGame
{

    internal AnswerRow[] Answers =>
    [
        On(ServerRequestKind.SecondsUntilRefill, RefillTimeArrived),
        OnSuccess(ServerRequestKind.RefillRate, RefillRateArrived),
        BackThen(On(ServerRequestKind.StartQuiz, QuizStarts)),
        On(ServerRequestKind.QuizResult, QuizEnded),
        BackThen(OnSuccess(ServerRequestKind.SkipQuizWait, QuizWaitSkipped)),
    ];

    private void RefillTimeArrived(KeyValueArg answer)
    {
        // An answer that comes after the player has left the catalogue is dropped whole, its
        // refill time too.
        if (app.CurrentScreen != ScreenId.Catalogue || !answer.Contains(Keys.Refill)) return;
        TakeRefill(answer);
        app.Bars.BuildHeaderBar();
    }

    private void RefillRateArrived(KeyValueArg answer)
    {
        app.Profile.LoadRefillRate(answer);
        RefillTextState = 0;
        UpdateRefillTimerText();
    }

    private void TakeRefill(KeyValueArg answer)
    {
        // The server sends an age, not a clock time. With 600 sent at 10000, the questions were
        // taken at 9400, and a wait of 60 minutes has 3000 seconds left.
        if (answer.Contains(Keys.Refill)) ScheduleRefillNotification(Util.UnixTimeNow() - answer.GetDouble(Keys.Refill));
    }

    private void QuizStarts(KeyValueArg answer)
    {
        // Set before the result is looked at, so a refused start counts as well.
        RefillAsked = true;
        if (answer.GetInt(Keys.Result) != AnswerCode.Done)
        {
            app.PushScreen(ScreenId.RangeRefused, app.LastAnswerText);
            return;
        }
        app.Models.OpenItemStamp.Set(answer.GetString(Keys.Stamp));
        // Must be null before the window is pushed, or BuildQuizScreen would show the old quiz
        // again instead of calling StartQuiz.
        Questions = null;
        app.PushScreen(ScreenId.Quiz);
        app.Server.PostServerRequest(ServerRequestKind.QuizStarted);
    }

    private void QuizEnded(KeyValueArg answer)
    {
        app.PopScreen();
        // From 0 up, OnCountdownFinished sends nothing more and GoOn shows the result;
        // StartRefillRequest puts it back to -1.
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
            app.Quiz.RevealCorrectChoice();
        }
        else ShowRefillResult();
        app.Server.PostServerRequest(ServerRequestKind.Refresh);
    }

    private void QuizWaitSkipped(KeyValueArg answer)
    {
        app.Players.TakeCounters(answer);
        TakeRefill(answer);
        app.Bars.BuildHeaderBar();
        StartRefillRequest();
    }
}
