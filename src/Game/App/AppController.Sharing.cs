namespace Lockwork.Game.App;

// What goes out to others: texts, items, the player's name.
public partial class AppController
{
    /// <summary>The platform can pass items on, and wants to know which first.</summary>
    private const uint ShareCapability = 32, AsksFirstCapability = 64;

    public string[] ShareTexts { get; private set; } = [];

    /// <param name="text">With commas between; without any, nothing changes.</param>
    public void SetShareTexts(string? text)
    {
        if (!string.IsNullOrEmpty(text)) ShareTexts = text.Split(',', StringSplitOptions.RemoveEmptyEntries);
    }

    /// <summary>One of the texts, and where the game can be had.</summary>
    public string BuildShareText(string link)
    {
        string key = ShareTexts.Length > 0 ? ShareTexts[Util.RandomInt() % ShareTexts.Length] : "share_text";
        return $"{UiManager.Instance.Translate(key)} {link}";
    }

    /// <summary>The platform's name of the player, else how he signs in.</summary>
    public string GetPlayerName() =>
        PlatformServices.Instance?.PlatformPlayerName ?? (Profile.HasFlagG ? SignInMethods.Guest : SignInMethods.Account);

    public void ShareItem(int itemId, string text)
    {
        if (IsTutorialRunning || GetItem(itemId) is not { } item || PlatformServices.Instance is not { } platform) return;
        DevConsole.LogPlain($"Sharing {item.Key}");
        if (!PlatformServices.HasCapabilities(ShareCapability)) return;
        NoticeItem = item;
        if (PlatformServices.HasCapabilities(AsksFirstCapability)) PushScreen(ScreenId.ItemNotice);
        else platform.ShareContent("item", Util.FormatText("{0}", itemId), "");
    }
}
