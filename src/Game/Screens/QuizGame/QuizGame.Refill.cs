using Lockwork.Engine.Platform;

namespace Lockwork.Game.Screens;

// What the player has used up comes back after a while, and a reminder says so.
public sealed partial class QuizGame
{
    private const int Counting = 1, RunOut = 2;

    /// <summary>When it was filled up last, in Unix seconds.</summary>
    private double RefillDueTime { get; set; }

    /// <summary>How long it takes.</summary>
    private ProtectedInt RefillMinutes { get; } = new(0);

    private bool RefillAsked { get; set; }

    /// <summary>Unix seconds.</summary>
    public int RefillRequestTime { get; private set; }

    /// <summary>What the server said of the last quiz; -1 while one runs.</summary>
    public int RefillResult { get; private set; } = -1;

    /// <summary>0 unknown, 1 counting, 2 run out.</summary>
    private int RefillTextState { get; set; }

    /// <summary>Behind it stands the time, by the format, or that it has run out.</summary>
    private string RefillTextPrefix { get; set; } = "";
    private string RefillTextFormat { get; set; } = "";
    private string RefillReadyText { get; set; } = "";

    private string refillText = "";

    /// <summary>Negative: no countdown runs.</summary>
    public double SecondsUntilRefill() => RefillDueTime + 60 * RefillMinutes.Get() - Util.UnixTimeNow();

    /// <summary>Takes the place of an earlier reminder.</summary>
    /// <param name="time">Unix seconds; one that has passed only cancels.</param>
    public void ScheduleRefillNotification(double time)
    {
        RefillDueTime = time;
        LocalNotifications notifications = Host.Phone.Notifications;
        int seconds = (int)SecondsUntilRefill();
        if (seconds <= 0) notifications.Cancel(NotificationService.RefillReminder);
        else notifications.Schedule(NotificationService.RefillReminder, UiManager.Instance.Translate("refill_title"), "Lockwork", seconds);
    }

    /// <summary>Asks the server for a quiz.</summary>
    private void StartRefillRequest()
    {
        RefillAsked = false;
        RefillResult = -1;
        RefillRequestTime = (int)Util.UnixTimeNow();
        app.PushScreen(ScreenId.StartingQuiz);
        app.Server.PostServerRequest(ServerRequestKind.StartQuiz);
    }

    /// <summary>Called in each frame.</summary>
    public void UpdateRefillTimerText()
    {
        double now = Util.UnixTimeNow();
        if (app.OfflineMode || app.Profile.LoadedAt > now) return;
        double left = app.Profile.Progress - (now - app.Profile.LoadedAt);
        if (left > 0)
        {
            // A new text each second is enough.
            if (RefillTextState == Counting && (int)left == shownRefillSeconds) return;
            (RefillTextState, shownRefillSeconds) = (Counting, (int)left);
            if (Gui.FindControl(ElementId.RefillTimer) is not { } control) return;
            Util.SplitSeconds(left, out int days, out int hours, out int minutes, out int seconds, out _);
            control.SetText(RefillTextPrefix + Util.FormatText(RefillTextFormat, TwoDigits(days), TwoDigits(hours), TwoDigits(minutes), TwoDigits(seconds)));
        }
        else if (RefillTextState != RunOut)
        {
            RefillTextState = RunOut;
            Gui.SetControlText(ElementId.RefillTimer, RefillTextPrefix + RefillReadyText);
        }
    }

    private int shownRefillSeconds = -1;

    /// <summary>The quiz has ended, and the player has seen how.</summary>
    /// <param name="text">Null takes what the server said.</param>
    private void ShowRefillResult(string? text = null)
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
                app.PushScreen(ScreenId.QuizRefused, text ?? refillText);
                break;
            default:
                app.PushScreen(ScreenId.RangeRefused, text ?? refillText);
                break;
        }
    }

    private static string TwoDigits(int number) => number.ToString("00", System.Globalization.CultureInfo.InvariantCulture);
}
