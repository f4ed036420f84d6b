/*
 * Tells the player that the game runs offline, and which actions are refused until a server can be
 * reached.
 */
namespace Lockwork.Game.App;

// Playing without the server, and what needs one.
public static partial class ScreenTable
{
    /// <summary>
    /// OfflineExplained repeats the texts of OfflineStarted but adds a red quit at position 1, and
    /// keeps the green ok from Notice. OnlineOnly takes its text from the caller.
    /// </summary>
    private static ScreenRow[] OfflineRows =>
    [
        Notice(ScreenId.OfflineStarted, DialogIcon.NoConnection),
        Notice(ScreenId.OfflineExplained, DialogIcon.NoConnection) with { Buttons = ["ok", "quit"], Red = 1, TextsOf = ScreenId.OfflineStarted },
        Dialog(ScreenId.OfflineWithoutLogin) with { Buttons = ["ok", "quit"], Escape = 0, Green = 0, Red = 1 },
        Dialog(ScreenId.OnlineAgain) with { Green = 0 },
        Notice(ScreenId.OnlineOnly, DialogIcon.NoConnection) with { TextIsArgument = true },
        Notice(ScreenId.DownloadOffline, DialogIcon.NoConnection),
        Notice(ScreenId.ItemNotOffline, DialogIcon.NoConnection),
        Notice(ScreenId.RangeNotOffline, DialogIcon.NoConnection),
        Dialog(ScreenId.FontsFailed, DialogIcon.NoConnection),
    ];
}
