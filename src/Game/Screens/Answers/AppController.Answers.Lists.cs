/*
 * Lists that arrive as text are read into rows, and the profile's friends are kept in step with
 * the server. Rankings come as one string with a row per line; a row that can't be read is logged
 * and left out, and the rest still shows. ShowArrivedList then swaps the waiting screen for the
 * list. Best runs use numbered keys instead and land in the item itself. Friend answers change the
 * profile first and then rebuild the catalogue's bottom bar through ShowFriends.
 */
namespace Lockwork.Game.App;

// Rankings, statistics and friends.
public partial class AppController
{
    /// <summary>Begins a first line that tells which place the list begins with.</summary>
    private const string PlaceMark = "|place:|";

    /// <summary>The best players.</summary>
    public List<DatedRecord> DatedRecords { get; } = [];

    /// <summary>The newest run of the player's own among the best; -1 when there is none.</summary>
    public int OwnRowIndex { get; set; } = -1;

    /// <summary>
    /// FriendList and FriendsUpdate share a handler, which tells them apart by the request's kind.
    /// </summary>
    private static AnswerRow[] listAnswers =>
    [
        On(ServerRequestKind.ItemLeaderboard, (app, answer) => app.LeaderboardArrived(answer)),
        On(ServerRequestKind.DatedRecords, (app, answer) => app.RecordsArrived(answer)),
        On(ServerRequestKind.ItemStatistics, (app, answer) => app.StatisticsArrived(answer)),
        On(ServerRequestKind.ItemRecords, (app, answer) => app.BestRunsArrived(answer)),
        BackThen(On(ServerRequestKind.AddFriend, (app, answer) => app.FriendAdded(answer))),
        BackThen(On(ServerRequestKind.RemoveFriend, (app, answer) => app.FriendRemoved(answer))),
        On(ServerRequestKind.FriendList, (app, answer) => app.FriendsArrived(answer)),
        On(ServerRequestKind.FriendsUpdate, (app, answer) => app.FriendsArrived(answer)),
    ];

    private void LeaderboardArrived(KeyValueArg answer)
    {
        // Empty lines are dropped, so a line break at the end doesn't make a faulty row.
        string[] lines = answer.GetString(Keys.Rows).Split('\n', StringSplitOptions.RemoveEmptyEntries);
        LeaderboardRows.Clear();
        OwnRowIndex = -1;
        for (int i = 0; i < lines.Length; i++)
        {
            var row = new LeaderboardRow();
            // Parse returns 0 for a good row and a fault number otherwise. It gets the line's
            // position in the answer, and the number of lines serves as the total when the answer
            // has none.
            if (row.Parse(lines[i], i, answer.GetInt(Keys.Total, lines.Length)) is not 0 and var error)
            {
                DevConsole.LogPlain($"Row {i} of the best runs has fault {error}: {lines[i]}");
                continue;
            }
            LeaderboardRows.Add(row);
            if (row.Marked && (OwnRowIndex < 0 || row.Stamp > LeaderboardRows[OwnRowIndex].Stamp)) OwnRowIndex = LeaderboardRows.Count - 1;
        }
        // Done after the loop, as only then is the newest own run known; just that one is
        // highlighted.
        if (OwnRowIndex >= 0) LeaderboardRows[OwnRowIndex].Highlighted = true;
        if (answer.Contains(Keys.ItemTotal)) GetSelectedItem()?.Counter.Set(answer.GetInt(Keys.ItemTotal));
        ShowArrivedList(ScreenId.Leaderboard);
    }

    private void RecordsArrived(KeyValueArg answer)
    {
        int place = 1;
        // Rows ranked by country carry no date, which Parse has to know.
        bool ranked = RecordScope is ListRequestScope.Countries or ListRequestScope.OwnCountry;
        DatedRecords.Clear();
        foreach (string line in answer.GetString(Keys.Rows).Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            // With "|place:|51" the first record gets place 51 and the next 52, because the count
            // of records read so far is added. Without such a line the places begin with 1. A
            // faulty row isn't counted, so the next one takes its place.
            if (line.StartsWith(PlaceMark, StringComparison.Ordinal))
            {
                place = Util.ParseInt(line.AsSpan(PlaceMark.Length));
                continue;
            }
            var record = new DatedRecord();
            if (record.Parse(line, place + DatedRecords.Count, withDate: !ranked) is not 0 and var error)
                DevConsole.LogPlain($"A row of the best players has fault {error}: {line}");
            else DatedRecords.Add(record);
        }
        ShowArrivedList(ScreenId.Records);
    }

    /// <summary>
    /// Expects a waiting screen on top, which Back leaves. If the list itself lay beneath, it is
    /// not pushed a second time.
    /// </summary>
    private void ShowArrivedList(ScreenId list)
    {
        Gui.CloseBanner();
        Back();
        if (CurrentScreen != list) PushScreenWithTransition(list);
    }

    private void StatisticsArrived(KeyValueArg answer)
    {
        // The statistics are taken in any case, but a player who has left the waiting screen isn't
        // led to them.
        ApplyItemStats(answer);
        if (CurrentScreen != ScreenId.LoadingStatistics) return;
        Back();
        if (GetSelectedItem() != null) PushScreen(ItemStatGridWidget.IsSmall ? ScreenId.Statistics : ScreenId.Statistic);
    }

    /// <summary>The three best runs of an item, for its page.</summary>
    private void BestRunsArrived(KeyValueArg answer)
    {
        if (FindAnsweredItem(answer) is not { } item)
        {
            DevConsole.LogPlain("Best runs of an unknown item: " + answer.GetString(Keys.Item));
            return;
        }
        // Slots count from 0 and the keys from 1: Entries[0] is read from the keys that end in
        // "1". Every slot is written, so no run from an earlier answer stays.
        for (int i = 0; i < item.Entries.Length; i++) item.Entries[i] = ReadBestRun(answer, Pairs.Text(i + 1));
        // The runs are kept either way; only a page in the history with its statistics picker
        // chosen has something to redraw.
        if (!IsScreenInHistory(ScreenId.ItemPage)) return;
        if (PagePicker == ElementId.StatisticsPicker) RefreshPickerLayer();
    }

    private ConfigEntry ReadBestRun(KeyValueArg answer, string number)
    {
        const int titleWidth = 64;
        string title = answer.GetString(Keys.Title + number), picture = answer.GetString(Keys.Picture + number);
        // The picture is registered before the entry that names it is handed out.
        if (picture.Length > 0) OpenInImageStore(picture);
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

    private void FriendAdded(KeyValueArg answer)
    {
        // The server's spelling of the name goes first, and what the player typed is the fallback.
        string name = answer.GetString(Keys.Name, answer.Request!.GetValue(Keys.Name));
        switch (answer.GetInt(Keys.Result))
        {
            case AnswerCode.Done:
                Profile.Players.Add(new(answer.GetInt(Keys.Id), name, answer.GetString(Keys.Picture), 0, answer.GetString(Keys.Number),
                    0, "", -1, answer.GetString(Keys.Line)));
                if (answer.GetString(Keys.Picture) is { Length: > 0 } picture) OpenInImageStore(picture);
                // Runs before the message is pushed, because ShowFriends rebuilds the bar only
                // while the catalogue is the current screen.
                ShowFriends();
                PushScreen(ScreenId.FriendAdded, name);
                break;
            case 1: PushScreen(ScreenId.FriendUnknown, name); break;
            case 2: PushScreen(ScreenId.FriendAlreadyThere, name); break;
        }
    }

    private void FriendRemoved(KeyValueArg answer)
    {
        if (!Util.TryParseInt(answer.Request!.GetValue(Keys.Id), out int id)) id = -1;
        // The answer's id goes before the one that was asked for; -1 means that neither could be
        // read.
        id = answer.GetInt(Keys.Id, id);
        // Looked up before the removal, after which the profile could no longer give the name.
        string name = answer.GetString(Keys.Name, Profile.FindPlayerById(id)?.Name ?? "");
        switch (answer.GetInt(Keys.Result))
        {
            case AnswerCode.Done:
                Profile.RemoveFriend(id);
                ShowFriends();
                PushScreen(ScreenId.FriendRemoved, name);
                break;
            case 1: PushScreen(ScreenId.FriendNotRemoved, name); break;
        }
    }

    private void FriendsArrived(KeyValueArg answer)
    {
        // An answer without the key leaves the known friends as they are; it doesn't empty the
        // list.
        if (answer.Contains(Keys.Friends)) Profile.LoadFriendList(answer);
        ShowFriends();
        // Only a list that was asked for leaves its screen, and not when the answer sets Stay to
        // 1. An update leaves the player where they are.
        if (answer.Request!.Kind == ServerRequestKind.FriendList && answer.GetInt(Keys.Stay) != 1) Back();
    }

    private void ShowFriends()
    {
        if (CurrentScreen == ScreenId.Catalogue) BuildBottomBar();
    }
}
