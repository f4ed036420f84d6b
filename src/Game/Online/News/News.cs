using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Online;

/// <summary>News, notices and reminders, one after the other.</summary>
public sealed partial class News(AppController app)
{
    private static UiManager Gui => UiManager.Instance;

    private const char NewsSeparator = '|';

    /// <summary>Of the notification that opened the game: its service, and what it gave the game to tell the server.</summary>
    private static (string Service, string Payload) launch = ("", "");

    /// <summary>Shown one after the other when the player comes to the map.</summary>
    public List<AnnouncementEntry> Announcements { get; } = [];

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

    internal static void ForgetLaunch() => launch = ("", "");

    public static void OnNotificationLaunch(string service, string payload)
    {
        launch = (service, payload);
        if (AppController.Instance is not { SignIn.SessionState: SessionState.SignedIn } app) return;
        app.News.ReportNotificationLaunch();
    }

    /// <summary>Tells the server that a notification has brought the player.</summary>
    public void ReportNotificationLaunch()
    {
        if (launch is not ({ Length: > 0 }, { Length: > 0 })) return;
        DevConsole.LogPlain($"Opened from a notification of {launch.Service}, {launch.Payload.Length} characters");
        app.Server.PostServerRequest(ServerRequestKind.OpenedFromNotification, [Keys.Name, Keys.Text], [launch.Service, launch.Payload]);
    }

    /// <summary>What the list has no longer can't be read, so it counts as seen.</summary>
    public void MarkNewsSeen(List<int> listed)
    {
        List<int> gone = UnreadNewsIds.FindAll(id => !listed.Contains(id));
        if (gone.Count == 0) return;
        UnreadNewsIds.RemoveAll(gone.Contains);
        app.Server.PostServerRequest(ServerRequestKind.NewsSeen, [Keys.News], [string.Join(NewsSeparator, gone)]);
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
        app.Quiz.ScheduleRefillNotification(app.Quiz.RefillRequestTime);
        UiManager.Instance.PopLayer();
        app.Back();
        app.PushScreen(ScreenId.QuizLapsed);
        app.Quiz.Questions = null;
    }

    /// <summary>The entry that is chosen in the list of news.</summary>
    private void ShowNewsEntry()
    {
        if (app.CurrentScreen != ScreenId.NewsEntry || MainDialogs.GetSelectedNewsEntry() is not { } entry) return;
        if (entry.Kind == AnnouncementKind.OpenItem) ShowItemPopup(entry.Argument);
        else MainDialogs.ShowNewsItem(entry);
    }

    internal void ShowPicture() =>
        UiManager.Instance.ShowImageDialog(0, 0, MainDialogs.ViewerTitle.Length > 0 ? UiManager.Finished(MainDialogs.ViewerTitle) : "picture_title", MainDialogs.ViewerPicture, ["ok"], green: 0);

    /// <summary>What the player should hear of when there is time. During the tutorial only what belongs to it is kept, and that the server has yet to hear of runs.</summary>
    public List<TextEntryRef> Notices { get; } = [];

    public bool HasQueuedMessage(TextEntryKind kind) => Notices.Exists(notice => notice.Kind == kind);

    public void QueueNotice(TextEntryRef notice)
    {
        if (!app.Tutorial.IsTutorialRunning || notice.Kind is TextEntryKind.StoredResults or TextEntryKind.TutorialHint or >= TextEntryKind.DensityHint) Notices.Add(notice);
    }

    /// <summary>For the next player.</summary>
    internal void Forget()
    {
        Notices.Clear();
        Announcements.Clear();
        UnreadNewsIds.Clear();
    }

    private void OpenFeed()
    {
        if (FeedEntries.Count > 0 && FeedCounter == 0)
        {
            app.PushScreen(ScreenId.Feed);
            return;
        }
        app.Server.RequestNews();
        app.PushScreen(ScreenId.LoadingFeed);
    }

    /// <summary>The item that a piece of news tells of.</summary>
    internal void OpenAnnouncedItem()
    {
        WeaponModel? item = Gui.FindControl(ElementId.OpenAnnouncedItem)?.Tag as WeaponModel ?? MainDialogs.AnnouncedItem;
        if (app.CurrentScreen == ScreenId.NewsEntry) app.PopScreen();
        else if (app.CurrentScreen == ScreenId.PendingNews && Announcements.Count > 0) Announcements.RemoveAt(0);
        app.Back();
        Gui.PopLayer();
        if (item != null) app.Items.SelectItemFromMap(item.Id);
    }

    internal void Remind(string timeKey, ScreenId screen)
    {
        if (app.CurrentScreen is not (ScreenId.ItemPage or ScreenId.Catalogue) || ScreenRenderer.IsTransitionActive) return;
        Util.SetInt(timeKey, (int)Util.UnixTimeNow());
        app.PushScreen(screen);
        DevConsole.LogPlain($"{screen} is shown");
    }

    internal void DownloadArrived(WebRequest request)
    {
        DevConsole.LogPlain($"{request.Url} for {request.Tag}");
        switch (request.Tag)
        {
            case MessageSubId.NewsPicture:
                Gui.CloseBanner();
                MainDialogs.TakeNewsPicture(request.Texture);
                app.Back();
                break;
            case MessageSubId.ViewerPicture:
                Gui.CloseBanner();
                if (request.Texture is not { } picture)
                {
                    DevConsole.LogPlain("There is no picture at " + request.Url);
                    app.Back();
                    break;
                }
                MainDialogs.ViewerPicture = picture;
                app.PopScreen();
                app.PushScreen(ScreenId.Picture);
                break;
            case MessageSubId.MilestonesText or MessageSubId.SuggestionsText:
                Gui.CloseBanner();
                bool milestones = request.Tag == MessageSubId.MilestonesText;
                if (request.Error == null) MainDialogs.LoadNewsItems(request.Text, milestones);
                else
                {
                    DevConsole.LogPlain($"{request.Url}: {request.Error}");
                    (milestones ? MainDialogs.RecordListB : MainDialogs.RecordListA).EmptyText = "needs_server";
                }
                app.Back();
                break;
        }
    }

    /// <summary>A sprite at the right edge of a control, in place of the one before.</summary>
    /// <param name="vertical">Above 0 on the control's upper edge, below 0 beside its first line, 0 in its middle.</param>
    public UiControl? AttachBadge(UiControl control, ElementId element, string sprite, int vertical, int offsetX, float scale)
    {
        UiManager gui = UiManager.Instance;
        gui.RemoveControlTree(element);
        SpriteAtlas? atlas = Array.Find([app.SharedAtlas, app.InterfaceAtlas, app.Pictures.SignInAtlas], page => page?.FindSprite(sprite) >= 0);
        if (atlas == null) return null;
        atlas.GetSpriteSizeByName(sprite, out int width, out int height);
        Vector2 size = new(width * scale, height * scale);
        float middle = vertical > 0 ? 0 : (vertical < 0 && control.TextBlock is { } line ? line.Height : control.Rect.Height) / 2;
        float y = control.Rect.Y + middle - size.Y / 2;
        UiControl? badge = gui.CreateSizedSpriteByName(element, (control.Rect.Right + offsetX, y, size.X, size.Y), atlas, sprite, layer: control.LayerId);
        if (badge == null) return null;
        badge.ParentElement = control.ElementId;
        // It goes where the control is, and hides with it: another page may be open.
        badge.CopyVisibility(control);
        if (gui.Controls[gui.Controls.IndexOf(control) + 1] is var next && next != badge) gui.MoveControlBefore(badge, next);
        return badge;
    }

    private void ShowNextTip()
    {
        if (NextTip() is { } tip) Gui.SetPopupMessage(tip);
    }

    private void ClaimMilestone(ElementId button)
    {
        if (!MainDialogs.ClaimMilestone(button)) app.PushScreen(ScreenId.TooLittleCurrency, "too_little_for_vote");
    }

    private static void MarkRating(int mark)
    {
        FiveMarkIndicator.SetValue(mark);
        Gui.ControlOfCurrentLayer(2)?.SetDisabled(false);
    }
}
