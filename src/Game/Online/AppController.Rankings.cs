/*
 * Opens a ranking on the platform's own board where it has the OwnBoards bit, or asks the game's
 * server otherwise; callers read LeaderboardRows by index and count.
 */
namespace Lockwork.Game.App;

// Rankings of an item.
public partial class AppController
{
    private const uint OwnBoards = 0x80;

    public List<LeaderboardRow> LeaderboardRows { get; } = [];

    /// <summary>In the platform's own way, where it has one.</summary>
    public void OpenLeaderboard(int board)
    {
        DevConsole.LogPlain("Opening a ranking");
        if (board == 0) PushScreen(ScreenId.LoadingBoard);
        // By now board 0 has the loading screen up, whichever way is taken.
        if (PlatformServices.HasCapabilities(OwnBoards)) PlatformServices.Instance!.ShowBoard(board);
        else PostServerRequest(ServerRequestKind.FriendList, [Keys.Index], [Pairs.Text(board)]);
    }

    public LeaderboardRow GetLeaderboardRow(int index) => LeaderboardRows[index];

    public int GetLeaderboardCount() => LeaderboardRows.Count;
}
