namespace Lockwork.Game.Online;

/// <summary>What the player should hear of: news, what others do, notices that wait, and reminders.</summary>
public sealed partial class News(AppController app)
{
    private static UiManager Gui => UiManager.Instance;

    private const char NewsSeparator = '|';

    /// <summary>Of the notification that opened the game: its service, and what it gave the game to tell the server.</summary>
    private static (string Service, string Payload) launch = ("", "");

    /// <summary>Shown one after the other when the player comes to the map.</summary>
    private List<AnnouncementEntry> Announcements { get; } = [];

    private List<int> UnreadNewsIds { get; } = [];

    /// <summary>Takes the announcements of a login's answer; without any, the old ones stay.</summary>
    public void LoadAnnouncements(KeyValueArg answer)
    {
        string[] ids = answer.GetString(Keys.NewsIds).Split(NewsSeparator, StringSplitOptions.RemoveEmptyEntries);
        if (ids.Length == 0) return;
        Announcements.Clear();
        foreach (string id in ids)
        {
            var entry = new AnnouncementEntry
            {
                NewsId = Util.ParseInt(id), IdText = id, Title = answer.GetString(Keys.NewsTitle + id), DetailText = answer.GetString(Keys.NewsText + id),
            };
            Announcements.Add(entry);
            // One that is of no use to this player goes again.
            entry.Parse(answer.GetString(Keys.NewsAction + id));
        }
        if (Announcements.Count > 0) QueueNotice(new(TextEntryKind.Announcements, ""));
    }

    public bool IsNewsPending(int newsId) => UnreadNewsIds.Contains(newsId) || Announcements.Exists(entry => entry.NewsId == newsId);

    /// <summary>The player has seen an announcement.</summary>
    public void HandleNewsItem(AnnouncementEntry entry)
    {
        UnreadNewsIds.Remove(entry.NewsId);
        app.Server.PostServerRequest(ServerRequestKind.NewsSeen, (Keys.News, entry.IdText));
        Announcements.RemoveAll(other => other.NewsId == entry.NewsId);
        ShowUnreadNewsToast();
    }

    /// <summary>What the list has no longer can't be read, so it counts as seen.</summary>
    private void MarkNewsSeen(List<int> listed)
    {
        List<int> gone = UnreadNewsIds.FindAll(id => !listed.Contains(id));
        if (gone.Count == 0) return;
        UnreadNewsIds.RemoveAll(gone.Contains);
        app.Server.PostServerRequest(ServerRequestKind.NewsSeen, (Keys.News, string.Join(NewsSeparator, gone)));
    }

    /// <summary>Announcements that wait aren't shown any more, and the list is asked for anew.</summary>
    internal void ForgetNews()
    {
        Announcements.Clear();
        ForgetNewsList();
    }

    /// <summary>For the next player.</summary>
    internal void Forget()
    {
        Notices.Clear();
        Announcements.Clear();
        UnreadNewsIds.Clear();
        ForgetTexts();
    }

    /// <summary>The number on the header's button.</summary>
    public void ShowUnreadNewsToast()
    {
        app.Bars.ShowCountToast(ElementId.Information, ElementId.InformationBadge, UnreadNewsIds.Count, vertical: -1, offsetX: -1);
        ShowNewsCounter();
    }

    /// <summary>The same number on the page of information.</summary>
    public void ShowNewsCounter() => app.Bars.ShowCountToast(ElementId.NewsTopic, ElementId.NewsTopicBadge, UnreadNewsIds.Count, vertical: 0, offsetX: -5);

    public static void OnNotificationLaunch(string service, string payload)
    {
        launch = (service, payload);
        if (AppController.Instance is not { SignIn.SessionState: SessionState.SignedIn } app) return;
        app.News.ReportNotificationLaunch();
    }

    internal static void ForgetLaunch() => launch = ("", "");

    /// <summary>Tells the server that a notification has brought the player.</summary>
    public void ReportNotificationLaunch()
    {
        if (launch is not ({ Length: > 0 }, { Length: > 0 })) return;
        DevConsole.LogPlain($"Opened from a notification of {launch.Service}, {launch.Payload.Length} characters");
        app.Server.PostServerRequest(ServerRequestKind.OpenedFromNotification, (Keys.Name, launch.Service), (Keys.Text, launch.Payload));
    }
}
