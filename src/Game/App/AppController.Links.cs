/*
 * Takes the player from texts and list rows to a place in the game, or out to the web. Commands in
 * the game's own texts are split into words and end in a click, a transition or opened panels,
 * while web links are counted and then opened. A row picked from the item titles first closes its
 * window and goes back, because the screen below decides how the item is shown.
 */
namespace Lockwork.Game.App;

// Links in texts, and rows of lists that lead to an item.
public partial class AppController
{
    /// <summary>Sites whose visitors are counted, by a piece of their address.</summary>
    private static readonly (string Site, UsageStatId Stat)[] countedSites =
    [
        ("//lockwork.example/news", UsageStatId.LinkToSite1),
        ("//lockwork.example/help", UsageStatId.LinkToSite2),
        ("//lockwork.example/items", UsageStatId.LinkToSite3),
        ("//lockwork.example/play", UsageStatId.LinkToSite4),
        ("//lockwork.example", UsageStatId.LinkToSite5),
    ];

    /// <summary>The first item that lists call exactly this.</summary>
    private WeaponModel? FindItemByTitle(string title) => Items.Catalogue?.Values.FirstOrDefault(item => item.Caption == title);

    /// <summary>Follows a link of the game's own texts to somewhere in the game.</summary>
    public void HandleLinkCommand(string text)
    {
        string[] words = text.Split(LinkWords.Separator);
        switch (words)
        {
            case [LinkWords.Panels, ..]:
                Page.ReadOn();
                break;
            // Without an item of that name the guard fails, and the link does nothing.
            case [LinkWords.Open, var key, ..] when Items.FindItemByName(key) is { } item:
                ScreenRenderer.StartTransition(new ControllerAction(item.Id));
                break;
            case [LinkWords.Leaderboard, ..]: Click(ElementId.OpenLeaderboard); break;
            case [LinkWords.Best, LinkWords.BestOfAll, ..]: Click(ElementId.BestRun); break;
            case [LinkWords.Best, LinkWords.BestClean, ..]: Click(ElementId.BestCleanRun); break;
            case [LinkWords.Best, LinkWords.BestCalm, ..]: Click(ElementId.BestCalmRun); break;
        }
    }

    private static void LinkClicked(ElementId element, string address)
    {
        // Only for the comparison: the address is opened as it came, since paths can depend on
        // case.
        string lower = address.ToLowerInvariant();
        // A title's link counts only as that, wherever it leads. Otherwise the first match wins: a
        // news address also contains the table's last, shortest piece, which therefore has to stay
        // last.
        if (element == ElementId.ItemTitle) Util.QueueStat(UsageStatId.ItemTitleLink);
        else if (Array.Find(countedSites, site => lower.Contains(site.Site)) is { Site: not null } counted) Util.QueueStat(counted.Stat);
        Util.OpenUrl(address);
    }

    private void RowPicked(ElementId list, MessageArg? arg)
    {
        if (list == ElementId.SearchResults)
        {
            Gui.PopLayer();
            // Counts as button 0 of the current screen's dialog, so its row in Dialogs says what
            // follows.
            HandleDialogResult(0);
        }
        // Two flicks only scroll.
        if (list != ElementId.ItemTitles || arg is not TextList { DoubleTapped: true } titles) return;
        ModalOverlay.Active = false;
        Gui.PopLayer();
        Back();
        // The window is already closed here, so an unknown title just leaves the player on the
        // screen below.
        if (FindItemByTitle(titles.SelectedText()) is not { } item) return;
        if (CurrentScreen == ScreenId.ItemPage) ScreenRenderer.StartTransition(new ControllerAction(item.Id));
        else Items.SelectItem(item.Id, immediate: false, centreOnMap: true, record: true, leadsToList: false);
    }
}
