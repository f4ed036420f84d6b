namespace Lockwork.Game.App;

// Announcements, news that nobody has seen yet, and notifications that the game was opened from.
public partial class AppController
{
    private const char NewsSeparator = '|';

    /// <summary>Of the notification that opened the game: its service, and what it gave the game to tell the server.</summary>
    private static (string Service, string Payload) launch = ("", "");

    /// <summary>Shown one after the other when the player comes to the map.</summary>
    public List<AnnouncementEntry> Announcements { get; } = [];

    public List<int> UnreadNewsIds { get; } = [];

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

    internal static void ForgetLaunch() => launch = ("", "");

    public static void OnNotificationLaunch(string service, string payload)
    {
        launch = (service, payload);
        if (Instance is not { SessionState: SessionState.SignedIn } app) return;
        app.ReportNotificationLaunch();
    }

    /// <summary>Tells the server that a notification has brought the player.</summary>
    public void ReportNotificationLaunch()
    {
        if (launch is not ({ Length: > 0 }, { Length: > 0 })) return;
        DevConsole.LogPlain($"Opened from a notification of {launch.Service}, {launch.Payload.Length} characters");
        PostServerRequest(ServerRequestKind.OpenedFromNotification, [Keys.Name, Keys.Text], [launch.Service, launch.Payload]);
    }

    /// <summary>What the list has no longer can't be read, so it counts as seen.</summary>
    public void MarkNewsSeen(List<int> listed)
    {
        List<int> gone = UnreadNewsIds.FindAll(id => !listed.Contains(id));
        if (gone.Count == 0) return;
        UnreadNewsIds.RemoveAll(gone.Contains);
        PostServerRequest(ServerRequestKind.NewsSeen, [Keys.News], [string.Join(NewsSeparator, gone)]);
    }

    public bool IsNewsPending(int newsId) => UnreadNewsIds.Contains(newsId) || Announcements.Exists(entry => entry.NewsId == newsId);

    /// <summary>The number on the header's button.</summary>
    public void ShowUnreadNewsToast()
    {
        ShowCountToast(ElementId.Information, ElementId.InformationBadge, UnreadNewsIds.Count, vertical: -1, offsetX: -1);
        ShowNewsCounter();
    }

    /// <summary>The same number on the page of information.</summary>
    public void ShowNewsCounter() => ShowCountToast(ElementId.NewsTopic, ElementId.NewsTopicBadge, UnreadNewsIds.Count, vertical: 0, offsetX: -5);

    /// <summary>A quiz has lapsed while nobody could play it.</summary>
    public void OpenNotificationScreen()
    {
        ScheduleRefillNotification(RefillRequestTime);
        UiManager.Instance.PopLayer();
        Back();
        PushScreen(ScreenId.QuizLapsed);
        Quiz = null;
    }

    /// <summary>The entry that is chosen in the list of news.</summary>
    internal void ShowNewsEntry()
    {
        if (CurrentScreen != ScreenId.NewsEntry || MainDialogs.GetSelectedNewsEntry() is not { } entry) return;
        if (entry.Kind == AnnouncementKind.OpenItem) ShowItemPopup(entry.Argument);
        else MainDialogs.ShowNewsItem(entry);
    }

    internal void ShowPicture() =>
        UiManager.Instance.ShowImageDialog(0, 0, MainDialogs.ViewerTitle.Length > 0 ? UiManager.Finished(MainDialogs.ViewerTitle) : "picture_title", MainDialogs.ViewerPicture, ["ok"], green: 0);
}
