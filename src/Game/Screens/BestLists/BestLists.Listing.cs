using System.Text;

namespace Lockwork.Game.Screens;

// Which firearms are opened most: a text that is fetched when a list first asks for it.
public sealed partial class BestLists
{
    /// <summary>Its name among the stored answers.</summary>
    private const string ListingEntry = "listing";

    private string listingText = "";

    /// <summary>Item keys, the most opened first, a line each. Empty while they are on their way; then the asking screen is built again.</summary>
    public string GetListingText()
    {
        if (listingText.Length > 0) return listingText;
        if (app.OfflineMode) return listingText = StoredListing();
        app.PushScreen(ScreenId.LoadingList);
        app.StartTextDownload(app.Server.GetServerBaseUrl() + ServerPaths.List, "list", (_, text, _, _) => TakeListing(text));
        return "";
    }

    private void TakeListing(string? text)
    {
        if (text is { Length: > 0 })
        {
            listingText = text;
            ServerTalk.ResponseCache?.Put(ListingEntry, Encoding.UTF8.GetBytes(text));
            ServerTalk.ResponseCache?.Save();
        }
        else
        {
            // An old list is better than none; a blank isn't asked for again.
            listingText = StoredListing() is { Length: > 0 } stored ? stored : " ";
        }
        UiManager.Instance.CloseBanner();
        if (app.CurrentScreen == ScreenId.LoadingList) app.Back();
    }

    private static string StoredListing() => ServerTalk.ResponseCache?.Get(ListingEntry) is { } bytes ? Encoding.UTF8.GetString(bytes) : "";
}
