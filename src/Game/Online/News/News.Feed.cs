using System.Globalization;

namespace Lockwork.Game.Online;

// What other players have done lately.
public sealed partial class News
{
    private const int MostFeedEntries = 32;

    /// <summary>How many entries the player hasn't seen.</summary>
    private int FeedCounter { get; set; }

    /// <summary>How many entries of the list are marked as new; they stay so while the player reads them.</summary>
    public int NewFeedEntries { get; private set; }

    private string FeedText { get; set; } = "";

    /// <summary>The newest first.</summary>
    public List<ConfigListItem> FeedEntries { get; } = [];

    /// <summary>The language has changed: what the server wrote in the old one is asked for anew.</summary>
    internal void ForgetTexts()
    {
        FeedEntries.Clear();
        RecordListA.Empty();
        RecordListB.Empty();
        ForgetNewsList();
    }

    /// <summary>The game may be open since yesterday.</summary>
    private void HeartbeatArrived(KeyValueArg answer)
    {
        ApplyFeedCounts(answer);
        if (!answer.Contains(Keys.Pairs)) return;
        int day = app.Profile.PairE;
        app.Profile.LoadPairs(answer);
        if (app.Profile.PairE == day) return;
        if (Gui.IsControlVisible(ElementId.Records)) app.Bars.RefreshHeaderLayers();
        // Yesterday's best runs aren't today's.
        foreach (WeaponModel item in app.Items.AllItems) Array.Clear(item.Entries);
        if (app.CurrentScreen == ScreenId.ItemPage && app.PickerBar.PagePicker == ElementId.StatisticsPicker) app.PickerBar.RefreshPickerLayer();
    }

    public void ApplyFeedCounts(KeyValueArg answer)
    {
        FeedText = answer.GetString(Keys.FeedText, FeedText);
        FeedCounter = NewFeedEntries = answer.GetInt(Keys.FeedCount, FeedCounter);
        ShowFeedCountToast();
        if (FeedCounter > 0 && app.CurrentScreen == ScreenId.Feed) app.Server.RequestNews();

        bool anyNew = false;
        foreach (int id in answer.GetIntList(Keys.FeedIds, ','))
        {
            if (UnreadNewsIds.Contains(id)) continue;
            UnreadNewsIds.Add(id);
            anyNew = true;
        }
        if (!anyNew) return;
        ForgetNewsList();
        InfoTopicsPage.Instance.HearOfNews();
        ShowUnreadNewsToast();
    }

    /// <summary>The number on the feed's button.</summary>
    internal void ShowFeedCountToast() => app.Bars.ShowCountToast(ElementId.Feed, ElementId.FeedBadge, FeedCounter, vertical: 1, offsetX: -12);

    private void OpenFeed()
    {
        if (FeedEntries.Count > 0 && FeedCounter == 0)
        {
            app.PushScreen(ScreenId.Feed);
            return;
        }
        app.PushScreen(ScreenId.LoadingFeed);
        app.Server.RequestNews();
    }

    private void FeedArrived(KeyValueArg answer)
    {
        FeedEntries.Clear();
        for (int i = 0; answer.GetString(Keys.Record + i.ToString(CultureInfo.InvariantCulture)) is { Length: > 0 } text; i++)
        {
            var config = new KeyValueConfig(text);
            ConfigListItem entry = ConfigListItem.Create(config);
            if (entry.Load(config)) FeedEntries.Add(entry);
        }
        FeedEntries.Sort(IntSettingComparer.Instance);
        if (FeedEntries.Count > MostFeedEntries) FeedEntries.RemoveRange(MostFeedEntries, FeedEntries.Count - MostFeedEntries);
        FeedCounter = 0;
        ShowFeedCountToast();
        if (app.CurrentScreen == ScreenId.Feed)
        {
            FeedListBox.Refresh();
            return;
        }
        // An open feed asks for what is new, and may be closed by now.
        if (app.CurrentScreen != ScreenId.LoadingFeed) return;
        app.Back();
        app.PushScreen(ScreenId.Feed);
    }
}
