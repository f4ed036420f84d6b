namespace Lockwork.Game.App;

// What the main screens hear.
public partial class AppController
{
    /// <summary>Owns the main screens, their commands, and the answers to their requests.</summary>
    public MainScreenMode MainScreen { get; } = new();

    /// <summary>What the player typed last as the account's name.</summary>
    public string SignInName { get; set; } = "";

    /// <summary>Of the slide show: pages shown so far.</summary>
    public int SlideshowCount { get; set; }

    /// <summary>Non-zero claims the message, and keeps a dialog open that asks whether it may close.</summary>
    public int HandleMessage(MessageId id, MessageSubId subId, MessageSender? sender, int value, MessageArg? arg) => 0;

    /// <summary>Follows a link of the game's own texts to somewhere in the game.</summary>
    public void HandleLinkCommand(string text) { }

    /// <summary>The next step of the slide show of item pages.</summary>
    public void AdvanceSlideshow() { }

    public WeaponModel? FindItemByTitle(string title) => null;
}
