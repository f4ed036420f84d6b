/*
 * Drives the two rankings, best runs and best players, and the item statistics from click to
 * window. A click stores the selection, a request method pushes a loading screen and posts the
 * selection, and the matching handler in Answers fills the rows and opens the window. Selection
 * and rows live in this object between those steps, so a refresh can repeat the last request. The
 * Screens, Dialogs, Clicks and Answers tables are the places where screens, buttons and answers
 * are tied to these methods.
 */
using static Lockwork.Game.Screens.AnswerRow;
using static Lockwork.Game.Screens.ClickRow;
using static Lockwork.Game.Screens.ScreenRow;

namespace Lockwork.Game.Screens;

// What the lists show, and how it comes from the server.
public sealed partial class BestLists
{
    // What the two lists were asked for.
    public ItemRequestTopic LeaderboardTopic { get; private set; }
    /// <summary>
    /// Kept as chosen even when a free item is asked for with choice 0, so it counts again for the
    /// next item that isn't free.
    /// </summary>
    private ItemRequestChoice LeaderboardChoice { get; set; }
    /// <summary>
    /// Read twice: when the request is put together, and again by RecordsArrived to decide whether
    /// the rows carry a date.
    /// </summary>
    private ListRequestScope RecordScope { get; set; }
    private ListRequestFilter RecordFilter { get; set; }

    /// <summary>The best runs.</summary>
    public List<LeaderboardRow> LeaderboardRows { get; } = [];

    /// <summary>The best players.</summary>
    public List<DatedRecord> DatedRecords { get; } = [];

    /// <summary>The newest run of the player's own among the best; -1 when there is none.</summary>
    public int OwnRowIndex { get; set; } = -1;

    /// <summary>
    /// Both lists are built by ShowListWindow and told apart by their layer, the same one that the
    /// request methods look for and pop. The banners belong to the waits between a request and its
    /// answer.
    /// </summary>
    internal ScreenRow[] Screens =>
    [
        Window(ScreenId.Statistics, ShowItemStatsWindow),
        Banner(ScreenId.LoadingStatistics) with { TextsOf = ScreenId.Waiting },
        Window(ScreenId.Leaderboard, () => ShowListWindow(LayerId.Leaderboard)),
        Banner(ScreenId.LoadingLeaderboard) with { BrightOver = ScreenId.Leaderboard },
        Window(ScreenId.Records, () => ShowListWindow(LayerId.Records)),
        Banner(ScreenId.LoadingRecords) with { BrightOver = ScreenId.Records },
        Banner(ScreenId.LoadingBoard),
        Banner(ScreenId.LoadingList),
    ];

    /// <summary>
    /// Leaving the statistics also tells the tutorial that they have been seen.
    /// </summary>
    internal DialogRow[] Dialogs => [DialogRow.Always(ScreenId.Statistics, Way.Back, Way.Do(app.Tutorial.StatisticSeen))];

    /// <summary>
    /// The Each rows turn an id into an enum value by its distance from the first id: the first tab
    /// gives 0, the second 1. A new tab needs its id and its enum member at the same position. The
    /// BestRun buttons also set the topic to Today, whatever was chosen before.
    /// </summary>
    internal ClickRow[] Clicks =>
    [
        Fade(ElementId.CloseLeaderboard, () => new PopScreenAction()),
        On(ElementId.RefreshLeaderboard, RequestItemLeaderboard),
        On(ElementId.OpenLeaderboard, RequestItemLeaderboard),
        On(ElementId.LeaderboardOfItem, RequestItemLeaderboard),
        Each(ElementId.LeaderboardAllTime, ElementId.LeaderboardFriends, id => ShowBestRuns((ItemRequestTopic)(id - ElementId.LeaderboardAllTime), LeaderboardChoice)),
        Each(ElementId.LeaderboardAllRuns, ElementId.LeaderboardCalmRuns, id => ShowBestRuns(LeaderboardTopic, (ItemRequestChoice)(id - ElementId.LeaderboardAllRuns))),
        Each(ElementId.BestRun, ElementId.BestCalmRun, id => ShowBestRuns(ItemRequestTopic.Today, (ItemRequestChoice)(id - ElementId.BestRun))),

        Fade(ElementId.CloseRecords, () => new CloseLayerBackAction()),
        On(ElementId.RecordsFromFirst, () => RequestRecordList(first: true)),
        On(ElementId.RefreshRecords, () => RequestRecordList(first: false)),
        Each(ElementId.RecordsEverybody, ElementId.RecordsFriends, id => ShowBestPlayers(RecordScope, (ListRequestFilter)(id - ElementId.RecordsEverybody))),
        Each(ElementId.RecordsAllTime, ElementId.RecordsOwnCountry, id => ShowBestPlayers((ListRequestScope)(id - ElementId.RecordsAllTime), RecordFilter)),
        On(ElementId.PlatformBoards, _ => PlatformServices.Instance?.ShowLeaderboardUI()),
        WithServer(On(ElementId.Records, () => RequestRecordList(first: false))),
        WithServer(On(ElementId.GlobalLeaderboard, () => OpenLeaderboard(0))),
    ];

    /// <summary>
    /// A request kind posted from here needs its row, or its answer never reaches the handler that
    /// takes the loading screen away.
    /// </summary>
    internal AnswerRow[] Answers =>
    [
        On(ServerRequestKind.ItemLeaderboard, LeaderboardArrived),
        On(ServerRequestKind.DatedRecords, RecordsArrived),
        On(ServerRequestKind.ItemStatistics, StatisticsArrived),
        On(ServerRequestKind.ItemRecords, BestRunsArrived),
    ];

    /// <summary>Asks for the best runs with the selected item.</summary>
    public void RequestItemLeaderboard()
    {
        // Both checks come before the push, so a request that can't be made leaves the screens as
        // they are.
        if (!app.RequireOnline("needs_server") || app.Items.GetSelectedItem() is not { } item) return;
        // A refresh comes from the open list, whose layer goes before the loading screen is put
        // up.
        if (Gui.CurrentLayer == LayerId.Leaderboard) Gui.PopLayer();
        app.PushScreen(ScreenId.LoadingLeaderboard);
        // Topic and choice are indexes into the word tables, so those tables must follow the order
        // of the enums. A free item takes the first word of ItemChoices.
        app.Server.PostServerRequest(ServerRequestKind.ItemLeaderboard,
            (Keys.Item, Pairs.Text(item.Id)), (Keys.Topic, Words.ItemTopics[(int)LeaderboardTopic]), (Keys.Platform, Util.PlatformName()),
            (Keys.Choice, Words.ItemChoices[item.IsFree ? 0 : (int)LeaderboardChoice]));
    }

    /// <summary>Asks for the best players.</summary>
    /// <param name="first">From the first place on, not from the player's own.</param>
    public void RequestRecordList(bool first)
    {
        if (Gui.CurrentLayer == LayerId.Records) Gui.PopLayer();
        app.PushScreen(ScreenId.LoadingRecords);
        // Sends the stored scope and filter; only the starting place comes from the caller, and it
        // isn't kept for a later refresh.
        app.Server.PostServerRequest(ServerRequestKind.DatedRecords,
            (Keys.Scope, Words.ListScopes[(int)RecordScope]), (Keys.Filter, Words.ListFilters[(int)RecordFilter]),
            (Keys.First, first ? "true" : "false"));
    }

    private void ShowBestRuns(ItemRequestTopic topic, ItemRequestChoice choice)
    {
        (LeaderboardTopic, LeaderboardChoice) = (topic, choice);
        // Comes after the assignment, because the request takes topic and choice from the
        // properties.
        RequestItemLeaderboard();
    }

    private void ShowBestPlayers(ListRequestScope scope, ListRequestFilter filter)
    {
        (RecordScope, RecordFilter) = (scope, filter);
        // A new scope or filter starts around the player's own place again, not at the first.
        RequestRecordList(first: false);
    }

    /// <summary>
    /// The capability that decides in OpenLeaderboard between the platform's boards and the list
    /// from the server.
    /// </summary>
    private const uint OwnBoards = 0x80;

    /// <summary>In the platform's own way, where it has one; else the list of the best players.</summary>
    public void OpenLeaderboard(int board)
    {
        DevConsole.LogPlain("Opening a ranking");
        if (!PlatformServices.HasCapabilities(OwnBoards))
        {
            // Replaces the stored selection too, so a later refresh of the list stays with all
            // time and everybody.
            ShowBestPlayers(ListRequestScope.AllTime, ListRequestFilter.Everybody);
            return;
        }
        // Only board 0 gets a loading screen; another board is opened straight away.
        if (board == 0) app.PushScreen(ScreenId.LoadingBoard);
        PlatformServices.Instance!.ShowBoard(board);
    }

    /// <summary>Begins a first line that tells which place the list begins with.</summary>
    private const string PlaceMark = "|place:|";

    /// <summary>
    /// Rebuilds the best runs from one line of text per row, and finds the player's newest run on
    /// the way.
    /// </summary>
    private void LeaderboardArrived(KeyValueArg answer)
    {
        string[] lines = answer.GetString(Keys.Rows).Split('\n', StringSplitOptions.RemoveEmptyEntries);
        LeaderboardRows.Clear();
        // The old index pointed into the rows that were just cleared, and it must be negative for
        // the first marked row to be taken.
        OwnRowIndex = -1;
        for (int i = 0; i < lines.Length; i++)
        {
            var row = new LeaderboardRow();
            // The total falls back to the number of lines. A result other than 0 is a fault: that
            // row is logged and skipped, and the rest still show.
            if (row.Parse(lines[i], i, answer.GetInt(Keys.Total, lines.Length)) is not 0 and var error)
            {
                DevConsole.LogPlain($"Row {i} of the best runs has fault {error}: {lines[i]}");
                continue;
            }
            LeaderboardRows.Add(row);
            if (row.Marked && (OwnRowIndex < 0 || row.Stamp > LeaderboardRows[OwnRowIndex].Stamp)) OwnRowIndex = LeaderboardRows.Count - 1;
        }
        if (OwnRowIndex >= 0) LeaderboardRows[OwnRowIndex].Highlighted = true;
        // Goes to the item selected at this moment; with none selected the total is dropped.
        if (answer.Contains(Keys.ItemTotal)) app.Items.GetSelectedItem()?.Counter.Set(answer.GetInt(Keys.ItemTotal));
        ShowArrivedList(ScreenId.Leaderboard);
    }

    /// <summary>
    /// Rebuilds the best players, whose places may begin anywhere in the ranking.
    /// </summary>
    private void RecordsArrived(KeyValueArg answer)
    {
        // Without a place line the list begins with the first place.
        int place = 1;
        bool ranked = RecordScope is ListRequestScope.Countries or ListRequestScope.OwnCountry;
        DatedRecords.Clear();
        foreach (string line in answer.GetString(Keys.Rows).Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            if (line.StartsWith(PlaceMark, StringComparison.Ordinal))
            {
                place = Util.ParseInt(line.AsSpan(PlaceMark.Length));
                continue;
            }
            var record = new DatedRecord();
            // Place 41 with two rows already kept gives 43. Faulty rows aren't kept and so use up
            // no number.
            if (record.Parse(line, place + DatedRecords.Count, withDate: !ranked) is not 0 and var error)
                DevConsole.LogPlain($"A row of the best players has fault {error}: {line}");
            else DatedRecords.Add(record);
        }
        ShowArrivedList(ScreenId.Records);
    }

    private void ShowArrivedList(ScreenId list)
    {
        // Cleared before Back and the push, either of which may bring up the window, so nothing
        // from the earlier list is left in it by then.
        shownList = null;
        Gui.CloseBanner();
        app.Back();
        // After a refresh Back has already returned to the list, so it is pushed only when the
        // request came from elsewhere.
        if (app.CurrentScreen != list) app.PushScreenWithTransition(list);
    }

    private void StatisticsArrived(KeyValueArg answer)
    {
        app.Items.ApplyItemStats(answer);
        // The answer may come after the player has gone on; then the figures are applied without a
        // change of screen.
        if (app.CurrentScreen != ScreenId.LoadingStatistics) return;
        app.Back();
        if (app.Items.GetSelectedItem() != null) app.PushScreen(ItemStatGridWidget.IsSmall ? ScreenId.Statistics : ScreenId.Statistic);
    }

    /// <summary>The three best runs of an item, for its page.</summary>
    private void BestRunsArrived(KeyValueArg answer)
    {
        if (app.Items.FindAnsweredItem(answer) is not { } item)
        {
            DevConsole.LogPlain("Best runs of an unknown item: " + answer.GetString(Keys.Item));
            return;
        }
        // Every slot is replaced, with key numbers that begin at 1. A run that the answer lacks
        // gets Number -1 and doesn't keep the old entry.
        for (int i = 0; i < item.Entries.Length; i++) item.Entries[i] = ReadBestRun(answer, Pairs.Text(i + 1));
        // The entries are stored by now; what follows only redraws the picker, and only while it
        // shows the statistics.
        if (!app.IsScreenInHistory(ScreenId.ItemPage)) return;
        if (app.PickerBar.PagePicker == ElementId.StatisticsPicker) app.PickerBar.RefreshPickerLayer();
    }

    /// <summary>
    /// The number is the ending of all keys of one run, so title, picture and texts stay together.
    /// </summary>
    private ConfigEntry ReadBestRun(KeyValueArg answer, string number)
    {
        const int titleWidth = 64;
        string title = answer.GetString(Keys.Title + number), picture = answer.GetString(Keys.Picture + number);
        if (picture.Length > 0) app.Pictures.OpenInImageStore(picture);
        return new()
        {
            Title = title,
            ShortTitle = Gui.FitTextToWidth(ControlFlags.None, title, titleWidth),
            PictureKey = picture,
            Number = answer.GetInt(Keys.Number + number, -1),
            Kind = answer.GetString(Keys.RunKind + number).ToLowerInvariant(),
            Text1 = answer.GetString(Keys.Date + number),
            Text2 = answer.GetString(Keys.Detail + number),
            Text3 = answer.GetString(Keys.Note + number),
        };
    }
}
