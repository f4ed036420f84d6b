namespace Lockwork.Game.App;

// What the server's answers do.
public partial class AppController
{
    /// <summary>What the server said in words, in its last answer.</summary>
    public string LastAnswerText { get; private set; } = "";

    /// <summary>Set by login answers: the player's answers may be logged.</summary>
    public ProtectedInt DiagnosticsFlag { get; } = new(0);

    /// <summary>The answer that failed last; another try sends its request again.</summary>
    public KeyValueArg? FailedAnswer { get; private set; }

    /// <summary>The screen that was shown then.</summary>
    public ScreenId FailedAnswerScreen { get; private set; }

    /// <summary>One bit an achievement that the player has earned but not yet seen.</summary>
    public ulong PendingAchievements { get; set; }

    public ScreenSubMode ScreenSubMode { get; set; }
    public string NoticeText { get; set; } = "";
    public string RewardText { get; set; } = "";
    public int PendingRewardCheck { get; set; }
    public string AccountPassword { get; set; } = "";

    /// <summary>Sends the oldest stored request again; true while one is under way.</summary>
    public bool ResendStoredRequests() => false;

    public void ApplyAccountAnswer(KeyValueArg answer) { }
    public void ApplyPlatformAccountAnswer(KeyValueArg answer) { }
    public void ApplyRelocationAnswer(KeyValueArg answer) { }

    /// <summary>Takes an item's statistics and texts, and keeps them for offline use.</summary>
    public void ApplyItemStats(KeyValueArg answer) { }

    /// <summary>Takes the prices of all items.</summary>
    public void ApplyItemSpecList(string text) { }

    /// <summary>The model may be opened: fetches its archive.</summary>
    public void ApplyItemBundleAnswer(KeyValueArg answer) { }

    /// <summary>Registers a picture; one without a scheme lies on the game's server.</summary>
    public void OpenInImageStore(string address) { }

    public void LogUsableItems() { }
}
