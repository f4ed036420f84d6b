/*
 * Takes in the server's answers on results, purchases and comparisons, and brings profile, items
 * and screens up to date. Answers maps each kind of request to its handler. Several handlers look
 * at the Logged value of the request that the answer belongs to: when it is filled, they update
 * data but leave out steps such as going back or opening an item. Gains of a comparison that can't
 * be told at once wait in pendingGains for ShowPendingGains.
 */
using static Lockwork.Game.Screens.AnswerRow;

namespace Lockwork.Game.Catalogue;

// Opening models, their results, and what items cost.
public sealed partial class ItemBuying
{
    /// <summary>Why a model doesn't open.</summary>
    internal const int ItemIsLocked = 2, GameIsTooOld = 3;

    /// <summary>
    /// The three kinds of result share one handler. Answers about skipped parts go on to the scene,
    /// and are dropped when there is none.
    /// </summary>
    internal AnswerRow[] Answers =>
    [
        BackThen(Nothing(ServerRequestKind.ItemGuide)),
        On(ServerRequestKind.ActivityResult, ResultAnswered),
        On(ServerRequestKind.RangeResult, ResultAnswered),
        On(ServerRequestKind.ChecklistResult, ResultAnswered),
        On(ServerRequestKind.BuyVariant, VariantBought),
        On(ServerRequestKind.BuyUnlock, UnlockBought),
        OnSuccess(ServerRequestKind.PaintJobs, answer => PaintStore.NoteSent(answer)),
        OnSuccess(ServerRequestKind.Favourites, answer => WeaponModel.NoteFlaggedIdsSent(answer)),
        On(ServerRequestKind.SkipPart, (_, answer) => ModelScene.Instance?.HandleMessage(MessageId.AnswerAccepted, MessageSubId.None, null, 0, answer)),
        On(ServerRequestKind.ClearSkippedParts, (_, answer) => ModelScene.Instance?.HandleMessage(MessageId.AnswerAccepted, MessageSubId.None, null, 0, answer)),
        On(ServerRequestKind.ComparisonResult, ComparisonEnded),
    ];

    private void ResultAnswered(KeyValueArg answer)
    {
        // Only the two sending screens are closed; if the player is elsewhere by now, that screen
        // stays.
        if (app.CurrentScreen is ScreenId.SendingActivityResult or ScreenId.SendingRangeResult)
        {
            Gui.CloseBanner();
            app.PopScreen();
        }
        app.Results.ApplyLevelResult(answer);
        // A request with a Logged value causes no refresh of its own.
        if (answer.Request!.GetValue(Keys.Logged).Length == 0) app.Server.PostServerRequest(ServerRequestKind.Refresh);
    }

    /// <summary>
    /// Even a refused purchase leaves the waiting screen, since going back comes before the result
    /// is checked. Owned items are taken before the item is opened.
    /// </summary>
    private void VariantBought(KeyValueArg answer)
    {
        bool stored = answer.Request!.GetValue(Keys.Logged).Length > 0;
        if (!stored) app.Back();
        if (answer.GetInt(Keys.Result) != AnswerCode.Done) return;
        TakeOwnedItems(answer);
        app.Players.TakeCounters(answer);
        // An answer that names no known item still updates what is owned and the counters, but
        // opens nothing.
        if (!stored && app.Items.FindAnsweredItem(answer) is { } item) app.Items.QueueOpenItem(item.Id, PlatformServices.Instance != null, "");
    }

    private void UnlockBought(KeyValueArg answer)
    {
        bool stored = answer.Request!.GetValue(Keys.Logged).Length > 0;
        if (!stored) app.Back();
        // Unlike with variants, the counters too are left alone when the item isn't known.
        if (answer.GetInt(Keys.Result) != AnswerCode.Done || app.Items.FindAnsweredItem(answer) is not { } item) return;
        // The present bits are the fallback, so an answer without them keeps the progress.
        item.ProgressBits = answer.GetUInt(Keys.Bits, item.ProgressBits);
        app.Players.TakeCounters(answer);
        if (!stored) ShowUnlocked(item);
    }

    /// <summary>The item's page anew, where the view that the player wanted opens now.</summary>
    private void ShowUnlocked(WeaponModel item)
    {
        // Cleared before the item is selected, so that its page is built from nothing.
        Gui.ClearAllControls();
        app.Items.SelectItem(item.Id, immediate: false, centreOnMap: true, record: true, leadsToList: false);
        ShowScreenAction.RunPendingControl = true;
    }

    private void ComparisonEnded(KeyValueArg answer)
    {
        // Gains 1, 2 and 3 go to ThirdCounter, SecondCounter and Points, in that order.
        int currency = answer.GetInt(Keys.Gain + "1"), tokens = answer.GetInt(Keys.Gain + "2"), points = answer.GetInt(Keys.Gain + "3");
        app.Profile.LoadPairs(answer);
        app.Profile.ThirdCounter += currency;
        app.Profile.SecondCounter += tokens;
        app.Profile.Points += points;
        // Tokens alone are booked but not announced.
        if (currency > 0 || points > 0)
        {
            app.Bars.RefreshProfileCaption();
            // Away from the week's window the gains are kept, replacing those that still wait.
            if (app.CurrentScreen == ScreenId.DailyPairs) app.Players.ShowCounterToast(currency, points);
            else pendingGains = (currency, points);
        }
        Gui.CloseBanner();
        ModelScene.Instance?.Windows.ShowScreen(answer.GetInt(Keys.Final) == 1 ? SceneScreen.RunEnded : SceneScreen.RunEndedRepeat, "");
        app.Server.PostServerRequest(ServerRequestKind.Refresh);
    }

    /// <summary>What the last comparison has brought, to be told once the week's window shows again.</summary>
    private (int Currency, int Points) pendingGains;

    internal void ShowPendingGains()
    {
        // The default (0, 0) stands for nothing to tell; resetting it below makes each gain show
        // once.
        if (pendingGains != default) app.Players.ShowCounterToast(pendingGains.Currency, pendingGains.Points);
        pendingGains = default;
    }

    internal void TakeOwnedItems(KeyValueArg answer)
    {
        // The list is replaced as a whole, not merged; an answer without it leaves the present
        // one.
        if (answer.Contains(Keys.Owned)) app.Profile.UnlockedItems = answer.GetHexBytes(Keys.Owned);
    }
}
