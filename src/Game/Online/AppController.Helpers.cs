using System.Globalization;
using Lockwork.Engine.Assets;

namespace Lockwork.Game.App;

// Small things that answers and screens have in common.
public partial class AppController
{
    /// <summary>Stands in a text for the current item's name.</summary>
    private const string ItemPlace = "{item}";

    private const int ItemsInPageArchive = 10;

    public override string TranslateText(string key)
    {
        string text = UiManager.Instance.Translate(key);
        return CurrentScreen != ScreenId.SignInForm && GetSelectedItem() is { } item ? text.Replace(ItemPlace, item.GetTitle()) : text;
    }

    /// <summary>The archive with pictures and texts of the current item's page; empty while there is none.</summary>
    public string BuildItemArchiveAddress()
    {
        if (pageArchiveAddress.Length == 0 || GetSelectedItem() is not { } item) return "";
        string address = string.Create(CultureInfo.InvariantCulture, $"{pageArchiveAddress}{item.Id / ItemsInPageArchive + 1:000}{ArchiveNames.Extension}");
        RewriteUrl(ref address);
        return address;
    }

    /// <summary>For an archive that is only tried: lists what it holds, and drops it.</summary>
    private static void UnloadArchiveCallback(string address, AssetArchive? archive, object? state, string? error)
    {
        DevConsole.Log(archive == null ? $"{address}: {error}" : $"{address} holds {string.Join(", ", archive.AssetNames)}");
        archive?.Unload();
    }

    /// <summary>The visited player's, or the own.</summary>
    public UserProfile GetProfile() => VisitedProfile ?? Profile;

    /// <summary>Opens an item's page behind a fade.</summary>
    /// <param name="share">Offers to share it then.</param>
    public WeaponModel? QueueOpenItem(int itemId, bool share, string text)
    {
        if (GetItem(itemId) is not { } item) return null;
        SelectedItemId = itemId;
        RefreshCatalogueStates(refreshWidgets: true);
        ScreenRenderer.StartTransition(new ControllerAction(itemId, advance: itemId == TutorialItem && TutorialStep == BuyStep, share, text));
        return item;
    }

    /// <summary>The slide show of items goes on after so many seconds.</summary>
    public void ScheduleCheckTimer(float delay) =>
        MessageQueue.Instance.Post(MainScreen, delay, MessageSubId.Slideshow, group: MessageQueue.ControllerGroup);
}
