/*
 * Connects each dialog about items, unlocks and the week's pairs with what happens when it is
 * closed. The table maps a dialog and its button result to steps, mostly Way.Back and then one of
 * the handlers below, so the handlers work on the screen that lay under the dialog. They find out
 * what was chosen from app.pressedButton, SearchPage.FoundItem, or the PendingElement and
 * PendingCost that CheckControlAllowed left behind. OpenPair has to run before PairChosen, because
 * it stores the day in PairIndex.
 */
using static Lockwork.Game.Screens.DialogRow;
using static Lockwork.Game.Screens.Way;

namespace Lockwork.Game.Catalogue;

// Dialogs about items: search, prices, statistics, the week's pairs.
public sealed partial class ItemBuying
{
    /// <summary>
    /// The number in a row is the button result it answers to, and Always rows don't ask for one.
    /// ChooseFirstItem has no Way.Back, because TakeFirstItem goes back itself, and only once it
    /// has found an item.
    /// </summary>
    internal DialogRow[] Dialogs =>
    [
        Always(ScreenId.Search, Way.Back, Do(OpenFoundItem)),
        new(ScreenId.BrowserModes, (0, [Way.Back, Do(SearchFromBrowser)])),
        new(ScreenId.ChecklistResult, (1, [Way.Back, Do(app => app.Results.SubmitActivityResult())])),
        new(ScreenId.ConfirmTryItem, (1, [Way.Back, Do(app => app.Click(ElementId.TryItem))])),
        new(ScreenId.FriendsMissing, (0, [Way.Back, Way.Push(ScreenId.AddFriend)])),
        Always(ScreenId.ActivityRewards, Way.Back, Do(RewardsSeen)),
        Always(ScreenId.Statistic, Way.Back, Do(StatisticSeen)),
        Always(ScreenId.Statistics, Way.Back, Do(StatisticSeen)),
        new(ScreenId.ConfirmPaidUnlock, (0, [Way.Back, Do(BuyPendingUnlock)])),
        new(ScreenId.ConfirmFreeUnlock, (0, [Way.Back, Do(ActivatePendingControl)])),
        new(ScreenId.ItemHistory, (0, [Way.Back, Do(OpenFromHistory)])),
        Always(ScreenId.ChooseFirstItem, Do(TakeFirstItem)),

        new(ScreenId.DailyPairs, (0, [Way.Back, Way.Push(ScreenId.DailyPairsExplained)]), (DialogRow.Any, [Way.Back, Do(OpenPair)])),
        Always(ScreenId.DailyPairsExplained, Way.Back, Way.Push(ScreenId.DailyPairs)),
        new(ScreenId.ItemPair, (0, [Way.Back, Way.Push(ScreenId.DailyPairs)]), (DialogRow.Any, [Way.Back, Do(PairChosen)])),
    ];

    private void OpenFoundItem()
    {
        // The focus is dropped even if the search was cancelled or found nothing.
        Gui.Input.SetFocus(null);
        if (app.pressedButton != 0 || AppController.SearchPage.FoundItem is not { } item) return;
        // The dialog is gone by now, so this is the page below it: the item page and the browser
        // change by a transition, and from anywhere else the item is selected on the map.
        switch (app.CurrentScreen)
        {
            case ScreenId.ItemPage: ScreenRenderer.StartTransition(new ControllerAction(item.Id)); break;
            case ScreenId.Browser: ScreenRenderer.StartTransition(new OpenItemByIdAction(item.Id)); break;
            default: app.Items.SelectItem(item.Id, immediate: false, centreOnMap: true, record: true, leadsToList: false); break;
        }
    }

    private void SearchFromBrowser()
    {
        if (app.CurrentScreen == ScreenId.Browser) app.Click(ElementId.SearchFromPage);
    }

    private void RewardsSeen()
    {
        app.Tutorial.ContinueTutorialAfterRun();
        app.News.ScheduleReminders();
    }

    private void StatisticSeen()
    {
        // Acts only in the icons step, and only after ShowStatistic has set HintSuppressed, which
        // it does from the third statistic viewed.
        if (app.Tutorial.Step != Tutorial.IconsStep || !app.Tutorial.HintSuppressed) return;
        // What comes next is on the page.
        if (app.CurrentScreen == ScreenId.Statistics)
        {
            Gui.FinishDialog(null, animate: false, 0);
            return;
        }
        app.Tutorial.NextTutorialStep();
        app.Tutorial.ShowTutorialHint();
    }

    /// <summary>The view that had to be paid for first.</summary>
    private void BuyPendingUnlock()
    {
        if (app.Items.GetSelectedItem() is not { } item) return;
        // A balance equal to the cost is enough: 30 pays for 30, 29 brings up the notice.
        if (app.Profile.ThirdCounter < PendingCost)
        {
            app.PushScreen(ScreenId.TooLittleCurrency);
            return;
        }
        // Keys and values belong together by position, so both lists must change alike.
        string[] keys = [Keys.Item, Keys.Id, Keys.Once], values = [Pairs.Text(item.Id), PlatformServices.PlayerId, Results.NewOnce()];
        if (!app.OfflineMode)
        {
            // Online nothing is deducted here. The banner goes up before the request, and
            // UnlockBought takes it down and applies the server's counters and bits.
            app.PushScreen(ScreenId.BuyingUnlock);
            app.Server.PostServerRequest(ServerRequestKind.BuyUnlock, keys, values);
            return;
        }
        // Offline the request is logged, and its effect on balance and item is applied at once.
        app.Server.LogOfflineRequest(ServerRequestKind.BuyUnlock, keys, values);
        app.Profile.ThirdCounter -= PendingCost;
        // Sets the one bit and leaves the item's other progress as it is.
        item.ProgressBits |= 1u << Statistic.Unlocked;
        app.Bars.RefreshProfileCaption();
        app.Server.RefreshProfile();
        ShowUnlocked(item);
    }

    private void ActivatePendingControl()
    {
        // Only the Locked mark goes, the others stay. Were it still set, CheckControlAllowed would
        // ask again instead of letting the click through.
        if (Gui.FindControl(PendingElement) is { } control) control.UserFlags &= ~(uint)MenuRowMarks.Locked;
        app.Click(PendingElement);
    }

    private void OpenFromHistory()
    {
        if (AppController.SearchPage.FoundItem is { } item) ScreenRenderer.StartTransition(new ControllerAction(item.Id, page: false));
    }

    private void TakeFirstItem()
    {
        // A result without an item leaves the dialog open, so the player still has to choose.
        if (MainDialogs.FirstItemAt(app.pressedButton) is not { } item) return;
        app.Back();
        app.PushScreen(ScreenId.TakingFirstItem);
        app.Server.PostServerRequest(ServerRequestKind.TakeFirstItem, [Keys.Item], [Pairs.Text(item.Id)]);
    }

    /// <summary>The day whose pair is open.</summary>
    private int PairIndex { get; set; }

    private void OpenPair()
    {
        // Results count up from FirstDayResult: FirstDayResult + 2 is day 2. A lower result gives
        // a negative day and is ignored, as is a day beyond the profile's pairs.
        int day = app.pressedButton - DayColumnWidget.FirstDayResult;
        if (day < 0 || day >= app.Profile.Pairs.Length) return;
        PairIndex = day;
        app.PushScreen(ScreenId.ItemPair);
    }

    /// <summary>One of the two firearms, or the comparison of both.</summary>
    private void PairChosen()
    {
        // Relies on the range check in OpenPair, which set PairIndex.
        ProfilePair pair = app.Profile.Pairs[PairIndex];
        switch (app.pressedButton)
        {
            case (int)ElementId.FirstOfPair: app.Items.SelectItem(pair.First, immediate: false, centreOnMap: true, record: true, leadsToList: false); break;
            case (int)ElementId.SecondOfPair: app.Items.SelectItem(pair.Second, immediate: false, centreOnMap: true, record: true, leadsToList: false); break;
            default:
                // Every other result asks for the comparison, which only the server can make.
                // Offline it ends here, before the waiting screen is pushed.
                if (!app.RequireOnline("needs_server")) return;
                app.PushScreen(ScreenId.Waiting);
                app.Server.PostServerRequest(ServerRequestKind.Comparison, [Keys.Slot], [Pairs.Text(PairIndex)]);
                break;
        }
    }
}
