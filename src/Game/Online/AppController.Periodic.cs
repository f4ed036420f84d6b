namespace Lockwork.Game.App;

// What the game asks now and then.
public partial class AppController
{
    /// <summary>Tells the server every five minutes that somebody plays. Called in each frame.</summary>
    public void Heartbeat() { }

    public void ResetHeartbeat() { }

    public void RequestNews() { }

    public void SendDialogValues(string first, string second, string third) { }

    /// <summary>The player has seen an announcement.</summary>
    public void HandleNewsItem(AnnouncementEntry entry) { }

    public void ShowPendingNews() { }

    public string[] NewsButtonCaptions() => ["ok"];

    /// <summary>Item keys, the most opened first, a line each. Empty while they are on their way.</summary>
    public string GetListingText() => "";

    /// <summary>In an item's name for texts that have a place for it.</summary>
    public override string TranslateText(string key) => UiManager.Instance.Translate(key);

    /// <summary>The archive with pictures and texts of the current item's page.</summary>
    public string BuildItemArchiveAddress() => "";

    public void UnloadArchiveCallback(string address, Engine.Assets.AssetArchive? archive, object? state, string? error) { }

    public void ShowMainMenuScreen() => PushScreen((ScreenId)250);

    /// <summary>The visited player's, or the own.</summary>
    public UserProfile GetProfile() => Profile;

    /// <summary>Opens an item's page behind a fade.</summary>
    public WeaponModel? QueueOpenItem(int itemId, bool share, string text) => null;

    public void ScheduleCheckTimer(float delay) { }

    /// <summary>Whether any of these bits waited; they don't afterwards.</summary>
    public bool TakePendingBits(uint mask) => false;

    public bool IsVariantMode() => false;

    public void StartVariantDownload() { }

    public void ShowShareResultNotice(string text, int mode, string result) { }

    /// <summary>The row that is chosen in the list of friends; empty for none.</summary>
    public string GetSelectedListKey() => "";
}
