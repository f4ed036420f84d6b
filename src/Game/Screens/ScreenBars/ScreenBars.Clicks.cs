using static Lockwork.Game.Screens.ClickRow;

namespace Lockwork.Game.Screens;

// Clicks at the edges of the map: side buttons, the newest items, news, and the list of all items.
public sealed partial class ScreenBars
{
    internal ClickRow[] MapClicks =>
    [
        PushWithFade(ElementId.Browse, ScreenId.Browser),
        On(ElementId.BrowseOrReturn, BrowseOrReturn),
        Push(ElementId.Search, ScreenId.Search),
        Push(ElementId.SearchFromPage, ScreenId.Search),
        WithServer(On(ElementId.Milestones, () => ShowTopic(ElementId.MilestonesTopic))),
        On(ElementId.SidePanelToggle, ToggleSidePanel),
        On(ElementId.ShareNewsPicture, _ => MainDialogs.ShareNewsItem()),

        On(ElementId.GroupingModes, _ => AppController.SearchPage.CollectGroupingModes()),
        On(ElementId.LayoutToggle, _ => AppController.SearchPage.ToggleLayout()),
        On(ElementId.GroupOrderToggle, _ => AppController.SearchPage.ToggleGroupOrder()),
        Push(ElementId.ModePrefix, ScreenId.BrowserModes),
        Push(ElementId.ModeCaption, ScreenId.BrowserModes),
        Each(ElementId.ClosePage, ElementId.LastClosePage, (_, _) => ScreenRenderer.StartTransition(new ReturnToScreenAction(ScreenId.None))),
    ];

    /// <summary>From the page of an item to the map and back to the page, from the map to the list of all items.</summary>
    internal void BrowseOrReturn()
    {
        if (app.CurrentScreen == ScreenId.ItemPage)
        {
            ReturnToScreenAction.ShowItemPagePending = true;
            HomeScreenAction.PushAfterHome = true;
            ScreenRenderer.StartTransition(new HomeScreenAction());
        }
        else if (app.CurrentScreen == ScreenId.Catalogue) app.PushScreenWithTransition(ScreenId.Browser);
    }

    private void ShowTopic(ElementId topic)
    {
        InfoTopicsPage.ShowTopic(topic);
        app.PushScreenWithTransition(ScreenId.Information);
    }
}
