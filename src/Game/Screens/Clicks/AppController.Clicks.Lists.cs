/*
 * Asks the server for the lists of best runs and best players. Four properties hold what is
 * wanted: the filter buttons store a new choice and ask again, the refresh buttons ask with what
 * is stored. Each request puts a loading screen on top and sends the choices as words, looked up
 * by the enum's number.
 */
namespace Lockwork.Game.App;

// Clicks on the lists of best runs and best players.
public partial class AppController
{
    // What the two lists show.
    public ItemRequestTopic LeaderboardTopic { get; set; }
    /// <summary>
    /// Not used for a free item, whose request sends choice 0; the stored value stays for the next
    /// item.
    /// </summary>
    public ItemRequestChoice LeaderboardChoice { get; set; }
    public ListRequestScope RecordScope { get; set; }
    public ListRequestFilter RecordFilter { get; set; }

    /// <summary>
    /// Rows over a range turn the distance from the first id into an enum value: the id after
    /// LeaderboardAllTime gives topic 1. The ids must therefore keep the order of the enum's
    /// members.
    /// </summary>
    private static ClickRow[] listClicks =>
    [
        Fade(ElementId.CloseLeaderboard, () => new PopScreenAction()),
        On(ElementId.RefreshLeaderboard, app => app.RequestItemLeaderboard()),
        On(ElementId.OpenLeaderboard, app => app.RequestItemLeaderboard()),
        On(ElementId.LeaderboardOfItem, app => app.RequestItemLeaderboard()),
        Each(ElementId.LeaderboardAllTime, ElementId.LeaderboardFriends, (app, id) => app.ShowBestRuns((ItemRequestTopic)(id - ElementId.LeaderboardAllTime), app.LeaderboardChoice)),
        Each(ElementId.LeaderboardAllRuns, ElementId.LeaderboardCalmRuns, (app, id) => app.ShowBestRuns(app.LeaderboardTopic, (ItemRequestChoice)(id - ElementId.LeaderboardAllRuns))),
        Each(ElementId.BestRun, ElementId.BestCalmRun, (app, id) => app.ShowBestRuns(ItemRequestTopic.Today, (ItemRequestChoice)(id - ElementId.BestRun))),

        Fade(ElementId.CloseRecords, () => new CloseLayerBackAction()),
        On(ElementId.RecordsFromFirst, app => app.RequestRecordList(first: true)),
        On(ElementId.RefreshRecords, app => app.RequestRecordList(first: false)),
        Each(ElementId.RecordsEverybody, ElementId.RecordsFriends, (app, id) => app.ShowBestPlayers(app.RecordScope, (ListRequestFilter)(id - ElementId.RecordsEverybody))),
        Each(ElementId.RecordsAllTime, ElementId.RecordsOwnCountry, (app, id) => app.ShowBestPlayers((ListRequestScope)(id - ElementId.RecordsAllTime), app.RecordFilter)),
        On(ElementId.PlatformBoards, _ => PlatformServices.Instance?.ShowLeaderboardUI()),
    ];

    /// <summary>Asks for the best runs with the selected item.</summary>
    public void RequestItemLeaderboard()
    {
        // The connection is tested first, so offline no item is looked up. Without a selected item
        // nothing is pushed or sent.
        if (!RequireOnline("needs_server") || GetSelectedItem() is not { } item) return;
        // A list already open is closed first, so that a refresh doesn't leave the old one under
        // the loading screen.
        if (Gui.CurrentLayer == LayerId.Leaderboard) Gui.PopLayer();
        PushScreen(ScreenId.LoadingLeaderboard);
        PostServerRequest(ServerRequestKind.ItemLeaderboard, [Keys.Item, Keys.Topic, Keys.Platform, Keys.Choice],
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
        PushScreen(ScreenId.LoadingRecords);
        PostServerRequest(ServerRequestKind.DatedRecords, [Keys.Scope, Keys.Filter, Keys.First],
            [Words.ListScopes[(int)RecordScope], Words.ListFilters[(int)RecordFilter], first ? "true" : "false"]);
    }

    /// <summary>
    /// Both values are stored, so a button that changes one hands in the other as it stands.
    /// </summary>
    private void ShowBestRuns(ItemRequestTopic topic, ItemRequestChoice choice)
    {
        (LeaderboardTopic, LeaderboardChoice) = (topic, choice);
        RequestItemLeaderboard();
    }

    private void ShowBestPlayers(ListRequestScope scope, ListRequestFilter filter)
    {
        (RecordScope, RecordFilter) = (scope, filter);
        // A new scope or filter starts at the player's own place; RecordsFromFirst leads to the
        // top.
        RequestRecordList(first: false);
    }
}
