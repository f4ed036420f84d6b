namespace Lockwork.Game.App;

// Rankings of an item, and items that resemble it.
public partial class AppController
{
    public List<LeaderboardRow> LeaderboardRows { get; } = [];

    /// <summary>At most 30, the most alike first.</summary>
    public List<ItemSortEntry> RelatedItems { get; } = [];

    public void OpenLeaderboard(int board) { }

    public LeaderboardRow GetLeaderboardRow(int index) => LeaderboardRows[index];

    public int GetLeaderboardCount() => LeaderboardRows.Count;

    /// <summary>Looks for items like the current one.</summary>
    public void RankRelatedItems() => RelatedItems.Clear();

    /// <summary>Fills the strip of pictures on the item's page.</summary>
    public void LayoutRelatedItems(int x, int width, int y, int height) { }
}
