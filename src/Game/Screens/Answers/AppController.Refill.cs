using Lockwork.Engine.Platform;

namespace Lockwork.Game.App;

// What the player has used up comes back after a while, and a reminder says so.
public partial class AppController
{
    /// <summary>Unix seconds.</summary>
    public double RefillDueTime { get; private set; }

    public bool RefillAsked { get; set; }

    /// <summary>Unix seconds.</summary>
    public int RefillRequestTime { get; set; }

    /// <summary>0 unknown, 1 counting, 2 run out.</summary>
    public int RefillTextState { get; set; }

    public string RefillTextPrefix { get; set; } = "";
    public string RefillTextFormat { get; set; } = "";
    public string RefillReadyText { get; set; } = "";

    /// <summary>Negative: no countdown runs.</summary>
    public double SecondsUntilRefill() => RefillDueTime - Util.UnixTimeNow();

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

    public void StartRefillRequest() { }
    public void UpdateRefillTimerText() { }

    /// <summary>The quiz has ended.</summary>
    public void ShowRefillResult(string text) { }
}
