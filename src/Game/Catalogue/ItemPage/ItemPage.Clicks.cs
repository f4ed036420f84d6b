/*
 * Ties the buttons of an item's page to what they do. Clicks lists the rows of button and handler,
 * and most handlers act on the item selected at the time of the click, doing nothing if there is
 * none. A trial spans two methods: TryItem sets the item's counter and opens the page anew, and
 * EndTrial clears it through lastItem. The browsing handlers first tell the search page what to
 * list and then go there.
 */
using static Lockwork.Game.Screens.ClickRow;

namespace Lockwork.Game.Catalogue;

// Clicks on the page of an item.
public sealed partial class ItemPage
{
    /// <summary>In the order of the buttons from <see cref="ElementId.ViewStripAndAssemble"/> on.</summary>
    private static readonly SceneActivity[] viewActivities =
    [
        SceneActivity.StripAndAssemble, SceneActivity.Disassemble, SceneActivity.Assemble, SceneActivity.Operate,
        SceneActivity.TimedStripAndAssemble, SceneActivity.TimingDrill, SceneActivity.SpeedDrill, SceneActivity.Paint,
    ];

    /// <summary>
    /// Built anew at each read. The rows made with Each cover a run of ids, and several handlers
    /// subtract the first id to get an index: SecondPanelTab becomes tab 1. The ids of such a run
    /// must therefore stay next to each other and in order.
    /// </summary>
    internal ClickRow[] Clicks =>
    [
        Each(ElementId.ViewStripAndAssemble, ElementId.ViewPaint, OpenView),
        On(ElementId.PlayRange, () => PlayRange(second: false)),
        On(ElementId.PlaySecondCatalogue, () => PlayRange(second: true)),
        On(ElementId.OpenGuide, OpenGuide),
        On(ElementId.OpenGuideFromText, OpenGuide),
        On(ElementId.ItemLink, app => Util.OpenUrl(app.Items.GetSelectedItem()?.GetLinkUrl() ?? "")),
        On(ElementId.ItemWebPage, app => Util.OpenUrl(GameDefs.HomePageOf("items/" + app.Items.GetSelectedItem()?.Key))),
        Push(ElementId.PriceFactor, ScreenId.PriceFactor),
        Each(ElementId.Buy, ElementId.BuyOtherPrice, price => BuySelected(price == ElementId.BuyOtherPrice)),
        On(ElementId.TryItem, TryItem),

        Fade(ElementId.UnlockBack, () => new UnlockBackAction()),
        On(ElementId.CloseTextPanels, ClosePanels),
        Each(ElementId.FirstPanelTab, ElementId.SecondPanelTab, tab => ChoosePanel(tab - ElementId.FirstPanelTab)),
        Each(ElementId.PreviousItem, ElementId.NextItem, way => StepThroughHistory(way == ElementId.NextItem ? 1 : -1)),
        Push(ElementId.ItemHistory, ScreenId.ItemHistory),
        Fade(ElementId.BackToCatalogue, () => new HomeScreenAction()),
        Each(ElementId.RelatedItemsPicker, ElementId.StatisticsPicker, app.PickerBar.ChoosePicker),
        On(ElementId.BlinkItemCards, PickerBar.StartCardBlink),
        On(ElementId.PopupLink, ShowNextTip),

        On(ElementId.OtherItemsSection, () => BrowseMode(ElementId.SecondCatalogue)),
        Each(ElementId.FirstCatalogueSection, ElementId.LastCatalogueSection, id => BrowseSection(id - ElementId.FirstCatalogueSection)),
        On(ElementId.MakerSection, () => BrowseGroup(ElementId.ByMaker, 0)),
        On(ElementId.CountrySection, () => BrowseGroup(ElementId.ByCountry, 0)),
        On(ElementId.RangeSection, () => BrowseGroup(ElementId.ByRange, 0)),
        On(ElementId.PeriodSection, () => BrowseGroup(ElementId.ByPeriod, 0)),
        On(ElementId.ShowFavourites, () => BrowseMode(ElementId.Favourites)),
        On(ElementId.MarkFavourite, MarkFavourite),

        Push(ElementId.WatchSpinningDrill, ScreenId.SpinningDrill),
        On(ElementId.WatchDrills, OfferDrills),
    ];

    /// <summary>
    /// The button's distance from the first one picks the activity: two further on is Assemble. A
    /// button added to the run needs its activity at the same place in viewActivities, or the index
    /// points to the wrong one or past the end.
    /// </summary>
    private void OpenView(ElementId view)
    {
        if (app.Items.GetSelectedItem() is { } item) app.Models.DownloadItem(view, item.Key, viewActivities[view - ElementId.ViewStripAndAssemble]);
    }

    /// <summary>
    /// Each catalogue has its own condition, and a click on an item that doesn't meet it does
    /// nothing. The loading screen is pushed before the request, so that it is already up when an
    /// answer comes.
    /// </summary>
    private void PlayRange(bool second)
    {
        if (app.Items.GetSelectedItem() is not { } item || !(second ? item.IsAltCatalogue : item.IsFree)) return;
        app.PushScreen(ScreenId.OpeningRange);
        app.Server.PostServerRequest(ServerRequestKind.OpenRange, (Keys.Item, item.Key), (Keys.Platform, Util.PlatformName()));
    }

    /// <summary>
    /// Same order as for the range: first the screen that waits, then the request.
    /// </summary>
    private void OpenGuide()
    {
        if (app.Items.GetSelectedItem() is not { } item) return;
        app.PushScreen(ScreenId.LoadingGuide);
        app.Server.PostServerRequest(ServerRequestKind.ItemGuide, (Keys.Item, item.Key));
    }

    private void BuySelected(bool otherPrice)
    {
        if (app.Items.GetSelectedItem() is { } item) app.Buying.BuyItemForCurrency(item, otherPrice);
    }

    /// <summary>The page opens the item's views although the player doesn't own it, until he leaves it.</summary>
    private void TryItem()
    {
        // A counter that isn't zero marks the item as being tried; EndTrial looks for this.
        app.Items.GetSelectedItem()?.Counter.Set(1);
        // The page to open is the one already open, with the same item, so its remembered id is
        // dropped and the transition is forced.
        PageItemId = -1;
        app.ShowScreenWithTransition(ScreenId.ItemPage, force: true);
    }

    /// <summary>Whose page was open last.</summary>
    private WeaponModel? lastItem;

    /// <summary>The player leaves for the map, or another page: what he has tried has its price again.</summary>
    internal void EndTrial()
    {
        // Goes by the item whose page was open, as another may be selected by now. No such item,
        // or one that isn't being tried, ends here.
        if (lastItem?.Counter.IsNonZero() != true) return;
        // Cleared before the map's states are refreshed, so that they are worked out without the
        // trial.
        lastItem.Counter.Set(0);
        app.Map.RefreshCatalogueStates(refreshWidgets: false);
    }

    /// <summary>
    /// The fade comes last because it works on the controls that stand after the texts have been
    /// put away.
    /// </summary>
    private void ClosePanels()
    {
        PanelsShown = false;
        ShowDescriptionOrPanels();
        SetMenuControlsEnabled(true);
    }

    /// <summary>
    /// ItemPagePanels reads the tab when it builds a narrow window's texts, so it is set before
    /// they are shown again.
    /// </summary>
    private void ChoosePanel(int tab)
    {
        PanelsTab = tab;
        ShowDescriptionOrPanels();
    }

    /// <summary>
    /// The way must be 1 or -1, as 0 would not get past a missing item. With the history 5, 9, 12,
    /// the page at 5 and no item 9 here, a step forward opens 12. Running off either end opens
    /// nothing.
    /// </summary>
    private void StepThroughHistory(int way)
    {
        int page = PageHistoryIndex + way;
        // Another catalogue may lack some.
        while (page >= 0 && page < PageHistory.Count && app.Items.GetItem(PageHistory[page]) == null) page += way;
        if (page >= 0 && page < PageHistory.Count) ScreenRenderer.StartTransition(new ControllerAction(PageHistory[page], page: false));
    }

    private void BrowseMode(ElementId mode)
    {
        // The list's mode and the flag for the home screen are set before the transition starts,
        // as both are meant for what it leads to.
        AppController.SearchPage.ShowMode(mode);
        HomeScreenAction.PushAfterHome = true;
        ScreenRenderer.StartTransition(new HomeScreenAction());
    }

    /// <summary>A group that the item belongs to, in the list of all items.</summary>
    private void BrowseSection(int section)
    {
        Util.QueueStat(UsageStatId.CatalogueSectionOpened);
        WeaponModel? item = app.Items.GetSelectedItem();
        // The second catalogue is tested first, so an item that is in it and also free opens
        // there. Just the last case is a real section; without a selected item it is used too.
        BrowseGroup(item?.IsAltCatalogue == true ? ElementId.SecondCatalogue : item?.IsFree == true ? ElementId.RangeItems : ElementId.BySection, section);
    }

    private void BrowseGroup(ElementId mode, int section)
    {
        AppController.SearchPage.ShowMode(mode, section);
        app.Bars.BrowseOrReturn();
    }

    private void MarkFavourite()
    {
        // The sprite is swapped in place, with the same choice as in BuildPageHeader, so the page
        // needn't be built again.
        if (app.Items.GetSelectedItem() is not { } item) return;
        item.ToggleFlagged();
        Gui.SetSpriteByName(ElementId.MarkFavourite, item.Flagged ? SharedSprites.ItemFavourite : SharedSprites.ItemNoFavourite);
    }

    /// <summary>The drills that can be watched, in a small menu.</summary>
    private void OfferDrills()
    {
        if (!app.Buying.CheckControlAllowed(ElementId.WatchDrills)) return;
        // The ids and the captions are matched by position, so an entry added to one list needs
        // its partner in the other.
        ModeMenuPage.CreateModeButtonsNextTo(ElementId.WatchDrills, -1,
            [ElementId.WatchTimedStrip, ElementId.WatchTimingDrill, ElementId.WatchSpeedDrill, ElementId.WatchSpinningDrill],
            ["watch_timed_strip", "watch_timing_drill", "watch_speed_drill", "watch_spinning_drill"], LayerId.WatchDrills, ModeMenuPage.ArrowRoom);
        // Comes after the buttons, since the icon is put on one of them.
        MainDialogs.AddControlIcon(ElementId.WatchSpinningDrill, SpriteNames.PopupArrow, 4, LayerId.WatchDrills);
    }
}
