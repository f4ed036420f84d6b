namespace Lockwork.Game.Catalogue;

// What goes out to others: texts and items.
public sealed partial class ItemBuying
{
    /// <summary>The platform can pass items on, and wants to know which first.</summary>
    private const uint ShareCapability = 32, AsksFirstCapability = 64;

    /// <summary>One of the server's texts, and where the game can be had.</summary>
    public string BuildShareText(string link)
    {
        string[] texts = StartConfiguration.ShareTexts.Split(',', StringSplitOptions.RemoveEmptyEntries);
        string key = texts.Length > 0 ? texts[Util.RandomInt() % texts.Length] : "share_text";
        return $"{UiManager.Instance.Translate(key)} {link}".TrimEnd();
    }

    public void ShareItem(int itemId, string text)
    {
        if (app.Tutorial.IsTutorialRunning || app.Items.GetItem(itemId) is not { } item || PlatformServices.Instance is not { } platform) return;
        DevConsole.LogPlain($"Sharing {item.Key}");
        if (!PlatformServices.HasCapabilities(ShareCapability)) return;
        app.NoticeItem = item;
        if (PlatformServices.HasCapabilities(AsksFirstCapability)) app.PushScreen(ScreenId.ItemNotice);
        else platform.ShareContent("item", Util.FormatText("{0}", itemId), "");
    }
}
