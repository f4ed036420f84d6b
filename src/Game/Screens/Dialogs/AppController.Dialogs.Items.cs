/*
 * Decides what happens once a dialog about items closes: a found item is opened, an unlock is
 * bought, a tutorial step goes on, or one of the week's pairs is looked at. HandleDialogResult
 * stores the code in pressedButton and runs the row's steps in order, and the methods here read
 * that field to tell buttons apart. OpenPair stores the chosen day in PairIndex, which PairChosen
 * needs afterwards.
 */
namespace Lockwork.Game.App;

// Dialogs about items: search, prices, statistics, the week's pairs.
public partial class AppController
{
    /// <summary>
    /// In most rows Way.Back stands first, so the step after it sees the screen beneath the dialog
    /// as CurrentScreen. A button that a row doesn't name only leads back: in ConfirmTryItem, 1
    /// goes back and clicks, while 0 just goes back.
    /// </summary>
    private static DialogRow[] itemDialogs =>
    [
        Always(ScreenId.Search, Way.Back, Do(app => app.OpenFoundItem())),
        new(ScreenId.BrowserModes, (0, [Way.Back, Do(app => app.SearchFromBrowser())])),
        new(ScreenId.ChecklistResult, (1, [Way.Back, Do(app => app.SubmitActivityResult())])),
        new(ScreenId.ConfirmTryItem, (1, [Way.Back, Do(app => app.Click(ElementId.TryItem))])),
        new(ScreenId.FriendsMissing, (0, [Way.Back, Way.Push(ScreenId.AddFriend)])),
        Always(ScreenId.ActivityRewards, Way.Back, Do(app => app.RewardsSeen())),
        Always(ScreenId.Statistic, Way.Back, Do(app => app.StatisticSeen())),
        Always(ScreenId.Statistics, Way.Back, Do(app => app.StatisticSeen())),
        Always(ScreenId.TutorialHint, Way.Back, Do(app => app.OnTutorialHintClosed())),
        new(ScreenId.ConfirmPaidUnlock, (0, [Way.Back, Do(app => app.BuyPendingUnlock())])),
        new(ScreenId.ConfirmFreeUnlock, (0, [Way.Back, Do(app => app.ActivatePendingControl())])),
        new(ScreenId.ItemHistory, (0, [Way.Back, Do(app => app.OpenFromHistory())])),
        Always(ScreenId.SpinningDrill, Way.Back, Do(app => app.StartSlideshow())),
        Always(ScreenId.ChooseFirstItem, Do(app => app.TakeFirstItem())),

        new(ScreenId.DailyPairs, (0, [Way.Back, Way.Push(ScreenId.DailyPairsExplained)]), (DialogRow.Any, [Way.Back, Do(app => app.OpenPair())])),
        Always(ScreenId.DailyPairsExplained, Way.Back, Way.Push(ScreenId.DailyPairs)),
        new(ScreenId.ItemPair, (0, [Way.Back, Way.Push(ScreenId.DailyPairs)]), (DialogRow.Any, [Way.Back, Do(app => app.PairChosen())])),
    ];

    private void OpenFoundItem()
    {
        Gui.SetFocus(null);
        // The row serves every button, but only 0 opens something; any other has merely closed the
        // search.
        if (pressedButton != 0 || SearchPage.FoundItem is not { } item) return;
        switch (CurrentScreen)
        {
            case ScreenId.ItemPage: ScreenRenderer.StartTransition(new ControllerAction(item.Id)); break;
            case ScreenId.Browser: ScreenRenderer.StartTransition(new OpenItemByIdAction(item.Id)); break;
            default: SelectItem(item.Id, immediate: false, centreOnMap: true, record: true, mode: false); break;
        }
    }

    private void SearchFromBrowser()
    {
        if (CurrentScreen == ScreenId.Browser) Click(ElementId.SearchFromPage);
    }

    private void RewardsSeen()
    {
        ContinueTutorialAfterRun();
        ScheduleReminders();
    }

    private void StatisticSeen()
    {
        // Outside this one tutorial step, or while its hint isn't held back, closing statistics
        // has no further effect.
        if (TutorialStep != IconsStep || !HintSuppressed) return;
        // What comes next is on the page.
        if (CurrentScreen == ScreenId.Statistics)
        {
            // A single statistic can close with the Statistics dialog still beneath it. That one
            // is finished too, and the step isn't advanced in this pass.
            Gui.FinishDialog(null, animate: false, 0);
            return;
        }
        NextTutorialStep();
        ShowTutorialHint();
    }

    /// <summary>The view that had to be paid for first.</summary>
    private void BuyPendingUnlock()
    {
        if (GetSelectedItem() is not { } item) return;
        // A balance equal to the price is enough: with 5 held and a cost of 5 the purchase goes
        // on, with 4 it ends at the notice.
        if (Profile.ThirdCounter < PendingCost)
        {
            PushScreen(ScreenId.TooLittleCurrency);
            return;
        }
        // Both branches below use the same keys and values, so the logged request has the same
        // content as one sent at once.
        string[] keys = [Keys.Item, Keys.Id, Keys.Once], values = [Pairs.Text(item.Id), PlatformServices.PlayerId, NewOnce()];
        if (!OfflineMode)
        {
            PushScreen(ScreenId.BuyingUnlock);
            PostServerRequest(ServerRequestKind.BuyUnlock, keys, values);
            return;
        }
        // Without the server the effects are applied here: the price is taken off, the item's bit
        // set and the profile display refreshed. The online branch changes none of these itself.
        LogOfflineRequest(ServerRequestKind.BuyUnlock, keys, values);
        Profile.ThirdCounter -= PendingCost;
        item.ProgressBits |= 1u << Statistic.Unlocked;
        RefreshProfileCaption();
        RefreshProfile();
        ShowUnlocked(item);
    }

    private void ActivatePendingControl()
    {
        // The mark has to go before the click that follows, which is meant to act on the control
        // as unlocked. If the control no longer exists, only the click is made.
        if (Gui.FindControl(PendingElement) is { } control) control.UserFlags &= ~(uint)MenuRowMarks.Locked;
        Click(PendingElement);
    }

    private void OpenFromHistory()
    {
        if (SearchPage.FoundItem is { } item) ScreenRenderer.StartTransition(new ControllerAction(item.Id, page: false));
    }

    private void TakeFirstItem()
    {
        // This row has no Way.Back, so the dialog is left only once the button has yielded an
        // item.
        if (MainDialogs.FirstItemAt(pressedButton) is not { } item) return;
        Back();
        PushScreen(ScreenId.TakingFirstItem);
        PostServerRequest(ServerRequestKind.TakeFirstItem, [Keys.Item], [Pairs.Text(item.Id)]);
    }

    /// <summary>The day whose pair is open.</summary>
    public int PairIndex { get; private set; }

    private void OpenPair()
    {
        // Day buttons count up from FirstDayResult, so that code itself gives day 0 and the next
        // one day 1. Codes outside the array open nothing, and PairIndex keeps its former value.
        int day = pressedButton - DayColumnWidget.FirstDayResult;
        if (day < 0 || day >= Profile.Pairs.Length) return;
        PairIndex = day;
        PushScreen(ScreenId.ItemPair);
    }

    /// <summary>One of the two firearms, or the comparison of both.</summary>
    private void PairChosen()
    {
        // Relies on OpenPair having set PairIndex within the bounds of Profile.Pairs.
        ProfilePair pair = Profile.Pairs[PairIndex];
        switch (pressedButton)
        {
            case (int)ElementId.FirstOfPair: SelectItem(pair.First, immediate: false, centreOnMap: true, record: true, mode: false); break;
            case (int)ElementId.SecondOfPair: SelectItem(pair.Second, immediate: false, centreOnMap: true, record: true, mode: false); break;
            // Button 0 has its own row and doesn't get here, so this takes the remaining codes.
            // The comparison comes from the server, hence the check before the banner is pushed.
            default:
                if (!RequireOnline("needs_server")) return;
                PushScreen(ScreenId.Waiting);
                PostServerRequest(ServerRequestKind.Comparison, [Keys.Slot], [Pairs.Text(PairIndex)]);
                break;
        }
    }
}
