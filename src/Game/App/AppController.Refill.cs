using Lockwork.Engine.Platform;

namespace Lockwork.Game.App;

// What the player has used up comes back after a while, and a reminder says so.
public partial class AppController
{
    /// <summary>Unix seconds.</summary>
    private double refillTime;

    /// <summary>Negative: no countdown runs.</summary>
    public double SecondsUntilRefill() => refillTime - Util.UnixTimeNow();

    /// <summary>Takes the place of an earlier reminder.</summary>
    /// <param name="time">Unix seconds; one that has passed only cancels.</param>
    public void ScheduleRefillNotification(double time)
    {
        refillTime = time;
        LocalNotifications notifications = Host.Phone.Notifications;
        int seconds = (int)SecondsUntilRefill();
        if (seconds <= 0) notifications.Cancel(NotificationService.RefillReminder);
        else notifications.Schedule(NotificationService.RefillReminder, UiManager.Instance.Translate("refill_title"), "Lockwork", seconds);
    }
}
