/*
 * Connects the list of items, the search and the history to the app through three tables: what
 * opens a screen, what follows when its dialog closes, and what a click starts. The search page
 * holds the item that was found, and the handlers here read it from there and open it in a way
 * that suits the screen below.
 */
using static Lockwork.Game.Screens.DialogRow;
using static Lockwork.Game.Screens.ScreenRow;
using static Lockwork.Game.Screens.Way;

namespace Lockwork.Game.Catalogue;

// The list of all items, the search, and the pages seen before.
public sealed partial class ItemStore
{
    private static UiManager Gui => UiManager.Instance;

    internal ScreenRow[] Screens =>
    [
        Window(ScreenId.Browser, OpenBrowser),
        Window(ScreenId.BrowserModes, ShowModePopup),
        Window(ScreenId.Search, () => CatalogueSearchPage.Instance.OpenSearchWindow()),
        Window(ScreenId.ItemHistory, () => CatalogueSearchPage.Instance.OpenRecentWindow()),
    ];

    /// <summary>
    /// Search has a row for every button, so OpenFoundItem checks the button itself; the other two
    /// run their step for button 0 only.
    /// </summary>
    internal DialogRow[] Dialogs =>
    [
        Always(ScreenId.Search, Way.Back, Do(OpenFoundItem)),
        new(ScreenId.BrowserModes, (0, [Way.Back, Do(SearchFromBrowser)])),
        new(ScreenId.ItemHistory, (0, [Way.Back, Do(OpenFromHistory)])),
    ];

    internal ClickRow[] Clicks => [ClickRow.On(ElementId.CountUsableItems, CountUsableItems)];

    /// <summary>Begins to fetch every usable item for play without a server.</summary>
    private void CountUsableItems() => app.Batch.StartBatch(AllItems.Count(app.Batch.IsForBatch));

    private void OpenFoundItem()
    {
        // Focus is dropped before the check, so it goes also when the search is left without a
        // choice.
        Gui.Input.SetFocus(null);
        if (app.PressedButton != 0 || AppController.SearchPage.FoundItem is not { } item) return;
        switch (app.CurrentScreen)
        {
            case ScreenId.ItemPage: ScreenRenderer.StartTransition(new ControllerAction(item.Id)); break;
            case ScreenId.Browser: ScreenRenderer.StartTransition(new OpenItemByIdAction(item.Id)); break;
            // Elsewhere the map is centred on the item too, and the next start remembers it.
            default: SelectItem(item.Id, immediate: false, centreOnMap: true, record: true, leadsToList: false); break;
        }
    }

    private void SearchFromBrowser()
    {
        // The click is passed on only if going back has led to the browser; on another screen
        // nothing happens.
        if (app.CurrentScreen == ScreenId.Browser) app.Click(ElementId.SearchFromPage);
    }

    private void OpenFromHistory()
    {
        if (AppController.SearchPage.FoundItem is { } item) ScreenRenderer.StartTransition(new ControllerAction(item.Id, page: false));
    }

    private void OpenBrowser()
    {
        Util.QueueStat(UsageStatId.Browse);
        CatalogueSearchPage.Instance.Build();
    }

    /// <summary>Of the page that lies below.</summary>
    private void ShowModePopup()
    {
        // Both pages share the popup, so the screen on top tells whose modes are meant.
        ModeMenuPage page = app.PeekScreen() == ScreenId.Information ? InfoTopicsPage.Instance : CatalogueSearchPage.Instance;
        if (page.IsCompact) page.OpenModePopup();
        // The window has grown, and the page has a column instead.
        else app.PopScreen();
    }
}
