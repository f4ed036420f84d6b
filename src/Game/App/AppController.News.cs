namespace Lockwork.Game.App;

// Announcements, and news that nobody has seen yet.
public partial class AppController
{
    public List<AnnouncementEntry> Announcements { get; } = [];
    public List<int> UnreadNewsIds { get; } = [];

    public void LoadAnnouncements(KeyValueArg answer) { }
    public void ReportNotificationLaunch() { }

    /// <summary>Tells the server which news the player has seen.</summary>
    /// <param name="shownIds">Those that are still shown as new.</param>
    public void MarkNewsSeen(List<int> shownIds) { }

    public bool IsNewsPending(int newsId) => false;
    public void ShowUnreadNewsToast() { }
    public void ShowNewsCounter() { }
    public void OpenNotificationScreen() { }
}
