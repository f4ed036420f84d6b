using Lockwork.Engine.Platform;

namespace Lockwork.Game.Gui;

/// <summary>Reminds the player from outside the game, and hears what becomes of the reminders.</summary>
public sealed class NotificationService : Component
{
    /// <summary>The one reminder that the game itself schedules.</summary>
    public const int RefillReminder = 1;

    private const int TestReminder = 2, RepeatingTest = 3;
    private const string Title = "Lockwork";

    /// <summary>The title of the notification that the player clicked last.</summary>
    public string? LastClicked { get; private set; }

    /// <summary>Whether the player lets the game send any. The component itself is never switched off.</summary>
    public new bool Enabled { get; private set; }

    private static LocalNotifications Notifications => Host.Phone.Notifications;

    public static void PostNow() => Notifications.Post(RefillReminder, Title, "A notification at once");

    public void SetEnabled(bool on)
    {
        Notifications.Enabled = on;
        Enabled = Notifications.Enabled;
    }

    public void CancelAll()
    {
        Notifications.CancelAll();
        Notifications.Badge = 0;
    }

    public void CancelRepeating() => Notifications.Cancel(RepeatingTest);

    public void IncrementBadge() => Notifications.Badge++;

    /// <summary>One in 15 seconds, and another every 25 seconds.</summary>
    public void ScheduleTest()
    {
        const string text = "A notification for a test";
        Notifications.Schedule(TestReminder, Title, text, 15);
        Notifications.Schedule(RepeatingTest, Title + " again", text, 5, interval: 25);
    }

    protected override void OnStart()
    {
        Notifications.Registered += OnRegistered;
        Notifications.Clicked += OnClicked;
        Notifications.Received += OnReceived;
        Enabled = Notifications.Enabled;
        Notifications.Badge = 0;
        DevConsole.LogPlain($"Notifications are {(Enabled ? "on" : "off")}");
    }

    protected override void OnDestroyed()
    {
        Notifications.Registered -= OnRegistered;
        Notifications.Clicked -= OnClicked;
        Notifications.Received -= OnReceived;
    }

    private static void OnRegistered(string service, string id)
    {
        DevConsole.LogPlain($"Registered for notifications with {service} as {id}, {id.Length} characters");
        News.OnNotificationLaunch(service, id);
    }

    /// <summary>Nothing outside the game shows them.</summary>
    private static void OnReceived(int id, string title, string text) => AppController.ShowNotice(LayerId.PointsToast, title, 5);

    private void OnClicked(string title)
    {
        DevConsole.PrintForced($"The notification \"{title}\" was clicked");
        LastClicked = title;
    }
}
