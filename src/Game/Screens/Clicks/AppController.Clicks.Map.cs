namespace Lockwork.Game.App;

// Clicks at the edges of the map: side buttons, the newest items, news, and the list of all items.
public partial class AppController
{
    private static ClickRow[] mapClicks =>
    [
        PushWithFade(ElementId.Browse, ScreenId.Browser),
        On(ElementId.BrowseOrReturn, app => app.BrowseOrReturn()),
        Push(ElementId.Search, ScreenId.Search),
        Push(ElementId.SearchFromPage, ScreenId.Search),
        Online(On(ElementId.Milestones, app => app.ShowTopic(ElementId.MilestonesTopic))),
        Online(On(ElementId.Feed, app => app.OpenFeed())),
        On(ElementId.SidePanelToggle, app => app.ToggleSidePanel()),
        On(ElementId.ShareNewsPicture, _ => MainDialogs.ShareNewsItem()),
        On(ElementId.OpenAnnouncedItem, app => app.OpenAnnouncedItem()),

        On(ElementId.GroupingModes, _ => SearchPage.CollectGroupingModes()),
        On(ElementId.LayoutToggle, _ => SearchPage.ToggleLayout()),
        On(ElementId.GroupOrderToggle, _ => SearchPage.ToggleGroupOrder()),
        On(ElementId.CountUsableItems, app => app.CountUsableItems()),
        Push(ElementId.ModePrefix, ScreenId.BrowserModes),
        Push(ElementId.ModeCaption, ScreenId.BrowserModes),
        Each(ElementId.ClosePage, ElementId.LastClosePage, (_, _) => ScreenRenderer.StartTransition(new ReturnToScreenAction(ScreenId.None))),
    ];

    /// <summary>From the page of an item to the map and back to the page, from the map to the list of all items.</summary>
    private void BrowseOrReturn()
    {
        if (CurrentScreen == ScreenId.ItemPage)
        {
            ReturnToScreenAction.ShowItemPagePending = true;
            HomeScreenAction.PushAfterHome = true;
            ScreenRenderer.StartTransition(new HomeScreenAction());
        }
        else if (CurrentScreen == ScreenId.Catalogue) PushScreenWithTransition(ScreenId.Browser);
    }

    private void ShowTopic(ElementId topic)
    {
        InfoTopicsPage.ShowTopic(topic);
        PushScreenWithTransition(ScreenId.Information);
    }

    private void OpenFeed()
    {
        if (FeedEntries.Count > 0 && FeedCounter == 0)
        {
            PushScreen(ScreenId.Feed);
            return;
        }
        RequestNews();
        PushScreen(ScreenId.LoadingFeed);
    }

    /// <summary>The item that a piece of news tells of.</summary>
    private void OpenAnnouncedItem()
    {
        WeaponModel? item = Gui.FindControl(ElementId.OpenAnnouncedItem)?.Tag as WeaponModel ?? MainDialogs.AnnouncedItem;
        if (CurrentScreen == ScreenId.NewsEntry) PopScreen();
        else if (CurrentScreen == ScreenId.PendingNews && Announcements.Count > 0) Announcements.RemoveAt(0);
        Back();
        Gui.PopLayer();
        if (item != null) SelectItemFromMap(item.Id);
    }
}
