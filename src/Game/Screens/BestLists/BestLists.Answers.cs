/*
 * Takes in the server's answers about rankings, item statistics and friends, and shows what they
 * bring. The Answers table ties request kinds to handlers. The ranking handlers refill
 * LeaderboardRows or DatedRecords and end in ShowArrivedList, which swaps the loading screen for
 * the list. The friend handlers bring the profile up to date first and then call ShowFriends.
 * RecordsArrived also reads RecordScope, so the scope has to be set before the request goes out.
 */
using static Lockwork.Game.Screens.AnswerRow;

namespace Lockwork.Game.Screens;

// Rankings, statistics and friends.
public sealed partial class BestLists
{
    /// <summary>Begins a first line that tells which place the list begins with.</summary>
    private const string PlaceMark = "|place:|";

    /// <summary>The best players.</summary>
    public List<DatedRecord> DatedRecords { get; } = [];

    /// <summary>The newest run of the player's own among the best; -1 when there is none.</summary>
    public int OwnRowIndex { get; set; } = -1;

    /// <summary>
    /// Friend lists and friend updates share FriendsArrived, which tells them apart by the kind of
    /// the request.
    /// </summary>
    internal AnswerRow[] Answers =>
    [
        On(ServerRequestKind.ItemLeaderboard, LeaderboardArrived),
        On(ServerRequestKind.DatedRecords, RecordsArrived),
        On(ServerRequestKind.ItemStatistics, StatisticsArrived),
        On(ServerRequestKind.ItemRecords, BestRunsArrived),
        BackThen(On(ServerRequestKind.AddFriend, FriendAdded)),
        BackThen(On(ServerRequestKind.RemoveFriend, FriendRemoved)),
        On(ServerRequestKind.FriendList, FriendsArrived),
        On(ServerRequestKind.FriendsUpdate, FriendsArrived),
    ];

    private void LeaderboardArrived(KeyValueArg answer)
    {
        string[] lines = answer.GetString(Keys.Rows).Split('\n', StringSplitOptions.RemoveEmptyEntries);
        LeaderboardRows.Clear();
        OwnRowIndex = -1;
        for (int i = 0; i < lines.Length; i++)
        {
            var row = new LeaderboardRow();
            // Zero means a good row. A faulty one is logged and left out, so a row's index in the
            // list can be lower than its line number i.
            if (row.Parse(lines[i], i, answer.GetInt(Keys.Total, lines.Length)) is not 0 and var error)
            {
                DevConsole.LogPlain($"Row {i} of the best runs has fault {error}: {lines[i]}");
                continue;
            }
            LeaderboardRows.Add(row);
            // Count - 1 is the row just added. With marked rows stamped 50, 80 and 80 at 0, 3 and
            // 5 the result is 3, as an equal stamp doesn't replace the earlier row.
            if (row.Marked && (OwnRowIndex < 0 || row.Stamp > LeaderboardRows[OwnRowIndex].Stamp)) OwnRowIndex = LeaderboardRows.Count - 1;
        }
        // Waits for the end of the loop, since a later marked row may be newer.
        if (OwnRowIndex >= 0) LeaderboardRows[OwnRowIndex].Highlighted = true;
        if (answer.Contains(Keys.ItemTotal)) app.Items.GetSelectedItem()?.Counter.Set(answer.GetInt(Keys.ItemTotal));
        ShowArrivedList(ScreenId.Leaderboard);
    }

    private void RecordsArrived(KeyValueArg answer)
    {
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
            // A first line with place 41 numbers the rows 41, 42 and so on. A faulty row isn't
            // counted, so the next good one takes its number. The mark has to come before the
            // rows, because their count is added to it.
            if (record.Parse(line, place + DatedRecords.Count, withDate: !ranked) is not 0 and var error)
                DevConsole.LogPlain($"A row of the best players has fault {error}: {line}");
            else DatedRecords.Add(record);
        }
        ShowArrivedList(ScreenId.Records);
    }

    /// <summary>
    /// Back leaves the loading screen. After a refresh the list itself lies beneath it, and pushing
    /// it again would put the same screen on top of itself.
    /// </summary>
    private void ShowArrivedList(ScreenId list)
    {
        Gui.CloseBanner();
        app.Back();
        if (app.CurrentScreen != list) app.PushScreenWithTransition(list);
    }

    private void StatisticsArrived(KeyValueArg answer)
    {
        app.Items.ApplyItemStats(answer);
        // The figures are applied in any case, but a player who has left the loading screen isn't
        // pulled to the statistics.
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
        // Slots count from 0, the answer's keys from 1: Entries[0] reads the keys that end in 1.
        for (int i = 0; i < item.Entries.Length; i++) item.Entries[i] = ReadBestRun(answer, Pairs.Text(i + 1));
        if (!app.IsScreenInHistory(ScreenId.ItemPage)) return;
        if (app.PickerBar.PagePicker == ElementId.StatisticsPicker) app.PickerBar.RefreshPickerLayer();
    }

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

    private void FriendAdded(KeyValueArg answer)
    {
        string name = answer.GetString(Keys.Name, answer.Request!.GetValue(Keys.Name));
        switch (answer.GetInt(Keys.Result))
        {
            case AnswerCode.Done:
                app.Profile.Players.Add(new(answer.GetInt(Keys.Id), name, answer.GetString(Keys.Picture), 0, answer.GetString(Keys.Number),
                    0, "", -1, answer.GetString(Keys.Line)));
                if (answer.GetString(Keys.Picture) is { Length: > 0 } picture) app.Pictures.OpenInImageStore(picture);
                // Has to come before the push, as ShowFriends does its work only while the
                // catalogue is the current screen.
                ShowFriends();
                app.PushScreen(ScreenId.FriendAdded, name);
                break;
            case 1: app.PushScreen(ScreenId.FriendUnknown, name); break;
            case 2: app.PushScreen(ScreenId.FriendAlreadyThere, name); break;
        }
    }

    private void FriendRemoved(KeyValueArg answer)
    {
        // The id that was sent is the fallback for the one in the answer; -1 stands for one that
        // can't be read.
        if (!Util.TryParseInt(answer.Request!.GetValue(Keys.Id), out int id)) id = -1;
        id = answer.GetInt(Keys.Id, id);
        // Looked up before RemoveFriend takes the player out of the profile.
        string name = answer.GetString(Keys.Name, app.Profile.FindPlayerById(id)?.Name ?? "");
        switch (answer.GetInt(Keys.Result))
        {
            case AnswerCode.Done:
                app.Profile.RemoveFriend(id);
                ShowFriends();
                app.PushScreen(ScreenId.FriendRemoved, name);
                break;
            case 1: app.PushScreen(ScreenId.FriendNotRemoved, name); break;
        }
    }

    private void FriendsArrived(KeyValueArg answer)
    {
        if (answer.Contains(Keys.Friends)) app.Profile.LoadFriendList(answer);
        ShowFriends();
        // An update leaves the player on the current screen; a requested list goes back unless the
        // answer says to stay.
        if (answer.Request!.Kind == ServerRequestKind.FriendList && answer.GetInt(Keys.Stay) != 1) app.Back();
    }

    private void ShowFriends()
    {
        if (app.CurrentScreen == ScreenId.Catalogue) app.Bars.BuildBottomBar();
    }
}
