namespace Lockwork.Game.App;

// What other players have done lately, and the notices that wait for the map.
public partial class AppController
{
    public int FeedCounter { get; set; }
    public float FeedPollSeconds { get; set; }
    public string FeedText { get; set; } = "";
    public List<int> SeenFeedIds { get; } = [];

    /// <summary>The newest first.</summary>
    public List<ConfigListItem> FeedEntries { get; } = [];

    public List<DatedRecord> DatedRecords { get; } = [];

    /// <summary>The player's row in the best runs; -1 when it isn't there.</summary>
    public int OwnRowIndex { get; set; } = -1;

    public void ApplyFeedCounts(KeyValueArg answer) { }
    public void ShowFeedCountToast() { }

    /// <summary>Shows the first of the notices that wait, until the player has closed it.</summary>
    public void ShowQueuedMessages() { }

    public void ShowCounterToast(int gain, int otherGain) { }
    public void ShowLevelToast(int target, int level) { }
    public void RevealCorrectChoice() { }
    public void ShowProfileItem() { }
    public void RebuildMainScreens() => MainScreen.RebuildScreens(reset: true);
}
