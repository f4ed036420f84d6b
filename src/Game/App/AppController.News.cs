namespace Lockwork.Game.App;

// Announcements, news that nobody has seen yet, and notifications that the game was opened from.
public partial class AppController
{
    public List<AnnouncementEntry> Announcements { get; } = [];
    public List<int> UnreadNewsIds { get; } = [];

    public void LoadAnnouncements(KeyValueArg answer) { }

    /// <summary>The player opened the game from one.</summary>
    public void OnNotificationLaunch(string provider, string registrationId) { }

    public void OnReminderReceived() { }
    public void ReportNotificationLaunch() { }

    /// <summary>Tells the server which news the player has seen.</summary>
    /// <param name="shownIds">Those that are still shown as new.</param>
    public void MarkNewsSeen(List<int> shownIds) { }

    public bool IsNewsPending(int newsId) => UnreadNewsIds.Contains(newsId) || Announcements.Exists(entry => entry.Id == newsId);
    public void ShowUnreadNewsToast() { }
    public void ShowNewsCounter() { }
    public void OpenNotificationScreen() { }

    /// <summary>The entry that is chosen in the list of news.</summary>
    internal void ShowNewsEntry()
    {
        if (CurrentScreen != ScreenId.NewsEntry || MainDialogs.GetSelectedNewsEntry() is not { } entry) return;
        if (entry.Kind == AnnouncementKind.OpenItem) ShowItemPopup(entry.Argument);
        else MainDialogs.ShowNewsItem(entry);
    }

    internal void ShowPicture() =>
        UiManager.Instance.ShowImageDialog(0, 0, "picture_title", MainDialogs.ViewerPicture, ["ok"], green: 0);
}
