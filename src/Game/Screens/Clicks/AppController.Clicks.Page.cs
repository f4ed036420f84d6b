/*
 * Answers clicks on an item's page: opening its views, playing on the range, buying, trying,
 * stepping through visited pages, and jumping to the list of all items. Actions on the item ask
 * GetSelectedItem at the moment of the click and must cope with null. Those that need an answer
 * from the server push a waiting screen before they post. The jumps to the list set the mode on
 * the search page first and start the transition after it.
 */
namespace Lockwork.Game.App;

// Clicks on the page of an item.
public partial class AppController
{
    /// <summary>In the order of the buttons from <see cref="ElementId.ViewStripAndAssemble"/> on.</summary>
    private static readonly SceneActivity[] viewActivities =
    [
        SceneActivity.StripAndAssemble, SceneActivity.Disassemble, SceneActivity.Assemble, SceneActivity.Operate,
        SceneActivity.TimedStripAndAssemble, SceneActivity.TimingDrill, SceneActivity.SpeedDrill, SceneActivity.Paint,
    ];

    /// <summary>
    /// Rows over a range tell their buttons apart by id: PreviousItem steps by -1 and NextItem by
    /// 1, while the panel tabs and catalogue sections count from 0 at their first id. ItemLink
    /// opens the home page when there is no item or it has no link.
    /// </summary>
    private static ClickRow[] pageClicks =>
    [
        Each(ElementId.ViewStripAndAssemble, ElementId.ViewPaint, (app, view) => app.OpenView(view)),
        On(ElementId.PlayRange, app => app.PlayRange(second: false)),
        On(ElementId.PlaySecondCatalogue, app => app.PlayRange(second: true)),
        On(ElementId.OpenGuide, app => app.OpenGuide()),
        On(ElementId.OpenGuideFromText, app => app.OpenGuide()),
        On(ElementId.ItemLink, app => Util.OpenUrl(app.GetSelectedItem()?.GetLinkUrl() ?? GameDefs.HomePage)),
        On(ElementId.ItemWebPage, app => Util.OpenUrl($"{GameDefs.HomePage}items/{app.GetSelectedItem()?.Key}")),
        Push(ElementId.PriceFactor, ScreenId.PriceFactor),
        Each(ElementId.Buy, ElementId.BuyOtherPrice, (app, price) => app.BuySelected(price == ElementId.BuyOtherPrice)),
        On(ElementId.TryItem, app => app.TryItem()),

        Fade(ElementId.UnlockBack, () => new UnlockBackAction()),
        On(ElementId.CloseTextPanels, app => app.ClosePanels()),
        Each(ElementId.FirstPanelTab, ElementId.SecondPanelTab, (app, tab) => app.ChoosePanel(tab - ElementId.FirstPanelTab)),
        Each(ElementId.PreviousItem, ElementId.NextItem, (app, way) => app.StepThroughHistory(way == ElementId.NextItem ? 1 : -1)),
        Push(ElementId.ItemHistory, ScreenId.ItemHistory),
        Fade(ElementId.BackToCatalogue, () => new HomeScreenAction()),
        On(ElementId.BlinkItemCards, app => app.StartCardBlink()),
        Each(ElementId.RelatedItemsPicker, ElementId.StatisticsPicker, (app, picker) => app.ChoosePicker(picker)),

        On(ElementId.OtherItemsSection, app => app.BrowseMode(ElementId.SecondCatalogue)),
        Each(ElementId.FirstCatalogueSection, ElementId.LastCatalogueSection, (app, id) => app.BrowseSection(id - ElementId.FirstCatalogueSection)),
        On(ElementId.MakerSection, app => app.BrowseGroup(ElementId.ByMaker, 0)),
        On(ElementId.CountrySection, app => app.BrowseGroup(ElementId.ByCountry, 0)),
        On(ElementId.RangeSection, app => app.BrowseGroup(ElementId.ByRange, 0)),
        On(ElementId.PeriodSection, app => app.BrowseGroup(ElementId.ByPeriod, 0)),
        On(ElementId.ShowFavourites, app => app.BrowseMode(ElementId.Favourites)),
        On(ElementId.MarkFavourite, app => app.MarkFavourite()),

        Each(ElementId.WatchTimedStrip, ElementId.WatchSpeedDrill, (app, id) => app.DownloadItemVariant(id)),
        Push(ElementId.WatchSpinningDrill, ScreenId.SpinningDrill),
        On(ElementId.WatchDrills, app => app.OfferDrills()),
    ];

    private void OpenView(ElementId view)
    {
        // The distance from the first view button is the index: the third button gives 2, which is
        // Assemble. The range of buttons and the array of eight must grow together, or the index
        // runs past the end.
        if (GetSelectedItem() is { } item) DownloadItem(view, item.Key, viewActivities[view - ElementId.ViewStripAndAssemble]);
    }

    private void PlayRange(bool second)
    {
        // Each range takes its own kind of item: the second needs IsAltCatalogue, the first
        // IsFree. With another item, or none, the click does nothing.
        if (GetSelectedItem() is not { } item || !(second ? item.IsAltCatalogue : item.IsFree)) return;
        PushScreen(ScreenId.OpeningRange);
        PostServerRequest(ServerRequestKind.OpenRange, [Keys.Item, Keys.Platform], [item.Key, Util.PlatformName()]);
    }

    private void OpenGuide()
    {
        if (GetSelectedItem() is not { } item) return;
        PushScreen(ScreenId.LoadingGuide);
        PostServerRequest(ServerRequestKind.ItemGuide, [Keys.Item], [item.Key]);
    }

    private void BuySelected(bool otherPrice)
    {
        if (GetSelectedItem() is { } item) BuyItemForCurrency(item, otherPrice);
    }

    /// <summary>The page opens the item's views although the player doesn't own it.</summary>
    private void TryItem()
    {
        // Set before the page is shown again, so that the page is built with the new count.
        // Without an item the page is still shown anew.
        GetSelectedItem()?.Counter.Set(1);
        PageItemId = -1;
        ShowScreenWithTransition(ScreenId.ItemPage, force: true);
    }

    private void ClosePanels()
    {
        // The flag comes first, because ShowDescriptionOrPanels gets no argument and goes by the
        // controller's state.
        PanelsShown = false;
        ShowDescriptionOrPanels();
        SetMenuControlsEnabled(true);
    }

    private void ChoosePanel(int tab)
    {
        PanelsTab = tab;
        ShowDescriptionOrPanels();
    }

    private void StepThroughHistory(int way)
    {
        // With no history the upper bound below would be -1, under the lower bound 0, and
        // Math.Clamp would throw.
        if (PageHistory.Count == 0) return;
        // The ends hold: with 3 pages and index 2, a step forward gives 3, which is cut back to 2,
        // and the same page opens again.
        PageHistoryIndex = Math.Clamp(PageHistoryIndex + way, 0, PageHistory.Count - 1);
        ScreenRenderer.StartTransition(new ControllerAction(PageHistory[PageHistoryIndex], page: false));
    }

    private void ChoosePicker(ElementId picker)
    {
        Gui.PlayClickSound();
        // Stored before the refresh, which takes no argument.
        PagePicker = picker;
        RefreshPickerLayer();
    }

    private void BrowseMode(ElementId mode)
    {
        // Unlike BrowseGroup, this goes home from whatever screen is open and doesn't ask for the
        // item's page to come back.
        SearchPage.ShowMode(mode);
        // A static flag that outlives this call, so it has to be set before the action that goes
        // home is started.
        HomeScreenAction.PushAfterHome = true;
        ScreenRenderer.StartTransition(new HomeScreenAction());
    }

    /// <summary>A group that the item belongs to, in the list of all items.</summary>
    private void BrowseSection(int section)
    {
        Util.QueueStat(UsageStatId.CatalogueSectionOpened);
        WeaponModel? item = GetSelectedItem();
        // IsAltCatalogue is asked first, so an item that is also free goes to SecondCatalogue.
        // Other free items go to RangeItems; the rest, and a missing item, go to BySection. The
        // section number is handed on unchanged in each case.
        BrowseGroup(item?.IsAltCatalogue == true ? ElementId.SecondCatalogue : item?.IsFree == true ? ElementId.RangeItems : ElementId.BySection, section);
    }

    private void BrowseGroup(ElementId mode, int section)
    {
        SearchPage.ShowMode(mode, section);
        // From the item's page this leads home and on to the list, with the page marked to return;
        // from the map it opens the list. On another screen only the mode has changed.
        BrowseOrReturn();
    }

    private void MarkFavourite()
    {
        if (GetSelectedItem() is not { } item) return;
        item.ToggleFlagged();
        // The sprite is chosen after the toggle, so it shows the new state.
        Gui.SetSpriteByName(ElementId.MarkFavourite, item.Flagged ? SharedSprites.ItemFavourite : SharedSprites.ItemNoFavourite);
    }

    /// <summary>The drills that can be watched, in a small menu.</summary>
    private void OfferDrills()
    {
        if (!CheckControlAllowed(ElementId.WatchDrills)) return;
        // Ids and texts belong together by position, so a new drill needs an entry at the same
        // place in both lists.
        ModeMenuPage.CreateModeButtonsNextTo(ElementId.WatchDrills, -1,
            [ElementId.WatchTimedStrip, ElementId.WatchTimingDrill, ElementId.WatchSpeedDrill, ElementId.WatchSpinningDrill],
            ["watch_timed_strip", "watch_timing_drill", "watch_speed_drill", "watch_spinning_drill"], LayerId.WatchDrills, ModeMenuPage.ArrowRoom);
        // The button has to exist before it can get an icon, so this follows the menu. The arrow
        // marks a choice that pushes a further screen, where the timed strip and the speed drill
        // download a variant.
        MainDialogs.AddControlIcon(ElementId.WatchSpinningDrill, SpriteNames.PopupArrow, 4, LayerId.WatchDrills);
    }
}
