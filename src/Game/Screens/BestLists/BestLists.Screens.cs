/*
 * Ties each screen id of the best lists to a window-building method or to a loading banner; the
 * leaderboard and the records go through the same ShowListWindow and differ there by the layer
 * they pass.
 */
using static Lockwork.Game.Screens.ScreenRow;

namespace Lockwork.Game.Screens;

// The best runs and players.
public sealed partial class BestLists
{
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
}
