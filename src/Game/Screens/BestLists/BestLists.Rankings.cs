namespace Lockwork.Game.Screens;

// Rankings of an item.
public sealed partial class BestLists
{
    private const uint OwnBoards = 0x80;

    public List<LeaderboardRow> LeaderboardRows { get; } = [];

    /// <summary>In the platform's own way, where it has one; else the list of the best players.</summary>
    public void OpenLeaderboard(int board)
    {
        DevConsole.LogPlain("Opening a ranking");
        if (!PlatformServices.HasCapabilities(OwnBoards))
        {
            ShowBestPlayers(ListRequestScope.AllTime, ListRequestFilter.Everybody);
            return;
        }
        if (board == 0) app.PushScreen(ScreenId.LoadingBoard);
        PlatformServices.Instance!.ShowBoard(board);
    }

    public LeaderboardRow GetLeaderboardRow(int index) => LeaderboardRows[index];

    public int GetLeaderboardCount() => LeaderboardRows.Count;
}
