/*
 * Keeps which best runs and best players the player wants to see, and asks the server for them. A
 * click on a tab goes through ShowBestRuns or ShowBestPlayers, which store the new selection and
 * then send the request; a refresh sends the stored selection again. Each request puts a loading
 * screen up first, which stays until the answer is handled.
 */
using static Lockwork.Game.Screens.ClickRow;

namespace Lockwork.Game.Screens;

// Clicks on the lists of best runs and best players.
public sealed partial class BestLists
{
    // What the two lists show.
    public ItemRequestTopic LeaderboardTopic { get; set; }
    private ItemRequestChoice LeaderboardChoice { get; set; }
    private ListRequestScope RecordScope { get; set; }
    private ListRequestFilter RecordFilter { get; set; }

    /// <summary>
    /// In the Each rows the distance from the first id becomes the enum value, so the third tab
    /// gives 2. The element ids and the enum members must therefore keep the same order. A tab
    /// changes one half of the selection and hands on the other as it was.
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

    /// <summary>Asks for the best runs with the selected item.</summary>
    public void RequestItemLeaderboard()
    {
        // Offline or without a selected item nothing is sent, and no loading screen is left
        // waiting for an answer.
        if (!app.RequireOnline("needs_server") || app.Items.GetSelectedItem() is not { } item) return;
        if (Gui.CurrentLayer == LayerId.Leaderboard) Gui.PopLayer();
        app.PushScreen(ScreenId.LoadingLeaderboard);
        // Keys and values are matched by position, so both lists must keep the same order. A free
        // item sends choice 0, while LeaderboardChoice keeps the player's own for the next item.
        app.Server.PostServerRequest(ServerRequestKind.ItemLeaderboard, [Keys.Item, Keys.Topic, Keys.Platform, Keys.Choice],
        [
            Pairs.Text(item.Id), Words.ItemTopics[(int)LeaderboardTopic], Util.PlatformName(),
            Words.ItemChoices[item.IsFree ? 0 : (int)LeaderboardChoice],
        ]);
    }

    /// <summary>Asks for the best players.</summary>
    /// <param name="first">From the first place on, not from the player's own.</param>
    public void RequestRecordList(bool first)
    {
        if (Gui.CurrentLayer == LayerId.Records) Gui.PopLayer();
        app.PushScreen(ScreenId.LoadingRecords);
        app.Server.PostServerRequest(ServerRequestKind.DatedRecords, [Keys.Scope, Keys.Filter, Keys.First],
            [Words.ListScopes[(int)RecordScope], Words.ListFilters[(int)RecordFilter], first ? "true" : "false"]);
    }

    private void ShowBestRuns(ItemRequestTopic topic, ItemRequestChoice choice)
    {
        (LeaderboardTopic, LeaderboardChoice) = (topic, choice);
        // Reads the two properties, so they have to be set by now.
        RequestItemLeaderboard();
    }

    private void ShowBestPlayers(ListRequestScope scope, ListRequestFilter filter)
    {
        (RecordScope, RecordFilter) = (scope, filter);
        RequestRecordList(first: false);
    }
}
