using System.Globalization;

namespace Lockwork.Game.Online;

// What is new: a list month by month, and what other players have done lately.
public sealed partial class News
{
    /// <summary>Of the list, GUI units.</summary>
    private const int NewsWidth = 600, NewsHeight = 300;

    /// <summary>What other players have done lately.</summary>
    private FeedList FeedListBox { get; } = new();

    private readonly List<AnnouncementEntry> newsEntries = [];
    private readonly AnnouncementList newsList = new();
    private NewsButton[] newsButtons = [];

    /// <summary>The newest first, with the months above theirs.</summary>
    public IReadOnlyList<AnnouncementEntry> NewsEntries => newsEntries;

    /// <summary>The piece of news that is open.</summary>
    private AnnouncementEntry? CurrentNewsEntry { get; set; }

    /// <summary>The firearm that the open piece of news is about.</summary>
    private WeaponModel? AnnouncedItem { get; set; }

    /// <summary>The one that was chosen in the list.</summary>
    public AnnouncementEntry? GetSelectedNewsEntry() =>
        newsList.Selected >= 0 && newsList.Selected < newsEntries.Count ? newsEntries[newsList.Selected] : null;

    /// <summary>Takes the rows of an answer.</summary>
    public void BuildNewsList(KeyValueArg answer)
    {
        ForgetNewsList();
        List<int> shown = [];
        (int Year, int Month) above = default;
        for (int i = 0; answer.GetString(Pairs.Key(Keys.NewsRow, i)) is { Length: > 0 } row; i++)
        {
            var entry = new AnnouncementEntry();
            if (!entry.ParseRow(row)) continue;
            if ((entry.DateA, entry.DateB) != above)
            {
                above = (entry.DateA, entry.DateB);
                var heading = new AnnouncementEntry();
                heading.SetText(string.Create(CultureInfo.InvariantCulture, $"{Gui.Translate(Pairs.Key(MainScreenHeader.MonthTexts, above.Month))} {above.Year}"));
                newsEntries.Add(heading);
            }
            newsEntries.Add(entry);
            shown.Add(entry.NewsId);
        }
        newsList.Refresh();
        MarkNewsSeen(shown);
    }

    /// <summary>They are asked for anew when the player next wants to see them.</summary>
    private void ForgetNewsList()
    {
        newsEntries.Clear();
        newsList.Clear();
    }

    public void ShowNewsListWindow()
    {
        newsList.Refresh();
        newsList.EmptyText = "news_empty_text";
        Gui.ShowPanelDialog(0, 0, "news_list_title", "", NewsWidth, NewsHeight, newsList, ["close"], layer: LayerId.NewsList);
    }

    /// <summary>The list as part of a page.</summary>
    public UiControl CreateNewsList(in Engine.Graphics.Rect rect, LayerId layer) =>
        Gui.CreateListControl(ElementId.Automatic, rect, newsList, ControlFlags.NaturalRows, layer);

    public void ShowFeedWindow()
    {
        FeedListBox.Refresh();
        FeedListBox.EmptyText = "feed_empty";
        Gui.ShowPanelDialog(0, 0, "feed_title", FeedText.Length > 0 ? UiManager.Finished(FeedText) : "",
            NewsWidth, NewsHeight, FeedListBox, ["close"]);
    }

    /// <param name="moreWait">A second button leads to the next one.</param>
    public void ShowNewsItem(AnnouncementEntry entry, bool moreWait = false)
    {
        AppLog.RecordCheckpoint(983);
        if (entry != CurrentNewsEntry) ForgetNewsPicture();
        (CurrentNewsEntry, AnnouncedItem) = (entry, entry.FindItem());
        (List<string> captions, List<NewsButton> buttons) = ([], []);
        // Who has a full account needs no way to one.
        bool done = entry.Kind == AnnouncementKind.ShowAccount && app.Profile.HasFullAccount;
        if (entry.Kind != AnnouncementKind.None)
        {
            captions.Add(done ? "news_account_full" : UiManager.Finished(entry.GetActionCaption()));
            buttons.Add(NewsButton.Action);
        }
        captions.Add(moreWait ? "news_next" : "close");
        buttons.Add(moreWait ? NewsButton.Next : NewsButton.Close);
        newsButtons = [.. buttons];
        BuildNewsWindow(entry, [.. captions], green: entry.Kind != AnnouncementKind.None && !done ? 0 : -1);
        AppLog.RecordCheckpoint(1118);
    }

    private NewsButton NewsButtonAt(int button) => button >= 0 && button < newsButtons.Length ? newsButtons[button] : NewsButton.Close;
}
