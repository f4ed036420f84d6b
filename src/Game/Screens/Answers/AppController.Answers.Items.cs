/*
 * Answers about opening, finishing and buying items are turned into profile changes and screens.
 * itemAnswers leads each request kind to its handler, which checks the result and either shows why
 * it was refused or goes on to a download, a scene or a purchase. Requests with a Logged value are
 * stored ones sent again, so their answers change the profile but don't move the player to another
 * screen. FindAnsweredItem, TakeOwnedItems and TakeCounters are shared with the handlers of other
 * answers.
 */
namespace Lockwork.Game.App;

// Opening models, their results, and what items cost.
public partial class AppController
{
    /// <summary>Why a model doesn't open.</summary>
    private const int ItemIsLocked = 2, GameIsTooOld = 3;

    /// <summary>
    /// The activity, range and checklist results share one handler. Answers about skipped parts go
    /// straight to the model scene, and are dropped when none is open.
    /// </summary>
    private static AnswerRow[] itemAnswers =>
    [
        On(ServerRequestKind.OpenItem, (app, answer) => app.ModelAnswered(answer)),
        BackThen(Nothing(ServerRequestKind.ItemGuide)),
        BackThen(On(ServerRequestKind.OpenRange, (app, answer) => app.RangeAnswered(answer))),
        On(ServerRequestKind.ActivityResult, (app, answer) => app.ResultAnswered(answer)),
        On(ServerRequestKind.RangeResult, (app, answer) => app.ResultAnswered(answer)),
        On(ServerRequestKind.ChecklistResult, (app, answer) => app.ResultAnswered(answer)),
        On(ServerRequestKind.BuyVariant, (app, answer) => app.VariantBought(answer)),
        On(ServerRequestKind.BuyUnlock, (app, answer) => app.UnlockBought(answer)),
        OnSuccess(ServerRequestKind.PaintJobs, (_, answer) => PaintStore.NoteSent(answer)),
        On(ServerRequestKind.Comparison, (app, answer) => app.ComparisonAnswered(answer)),
        On(ServerRequestKind.SkipPart, (_, answer) => ModelScene.Instance?.HandleMessage(MessageId.AnswerAccepted, MessageSubId.None, null, 0, answer)),
        On(ServerRequestKind.ClearSkippedParts, (_, answer) => ModelScene.Instance?.HandleMessage(MessageId.AnswerAccepted, MessageSubId.None, null, 0, answer)),
        On(ServerRequestKind.ComparisonResult, (app, answer) => app.ComparisonEnded(answer)),
    ];

    private void ModelAnswered(KeyValueArg answer)
    {
        int code = answer.GetInt(Keys.Result);
        // A model that is fetched only to be stored opens no screen, whatever the result.
        if (answer.Request!.GetValue(Keys.View) == Keys.StoreOnly)
        {
            if (code == AnswerCode.Done) ApplyItemBundleAnswer(answer);
            else
            {
                DevConsole.LogPlain($"A model can't be stored: {LastAnswerText}");
                // The batch goes on after a refusal, so that one model doesn't hold up the rest.
                ContinueBatch();
            }
            return;
        }
        switch (code)
        {
            // Done alone isn't enough: without an archive, or with no item selected any more, the
            // answer falls through to the default case and ModelFailed is shown.
            case AnswerCode.Done when answer.Contains(Keys.Archive) && GetSelectedItem() is { } item:
                ModelItem = item;
                ScreenRenderer.StartTransition(new OpenItemReplyAction(answer));
                break;
            case ItemIsLocked:
                ShowScreen(ScreenId.ItemLocked);
                break;
            case GameIsTooOld:
                // The sub-mode and the version are set before LoginRefused is shown, as that
                // screen also serves other refusals.
                ScreenSubMode = ScreenSubMode.VersionTooOld;
                NewestVersion = answer.GetString(Keys.Newest, NewestVersion);
                ShowScreen(ScreenId.LoginRefused);
                break;
            case AnswerCode.NotUsable:
                // The item's page is shown first, so that it lies beneath the message when that
                // closes.
                ShowScreen(ScreenId.ItemPage);
                PushScreen(ScreenId.ItemNotOffline, GetSelectedItem()?.DisplayName ?? "");
                break;
            default:
                PushScreen(ScreenId.ModelFailed, LastAnswerText);
                break;
        }
    }

    private void RangeAnswered(KeyValueArg answer)
    {
        int code = answer.GetInt(Keys.Result);
        // NotUsable is tested first, because the next test would catch it as well and show the
        // general refusal.
        if (code == AnswerCode.NotUsable) PushScreen(ScreenId.RangeNotOffline, GetSelectedItem()?.DisplayName ?? "");
        else if (code != AnswerCode.Done || !answer.Contains(Keys.Archive)) PushScreen(ScreenId.RangeRefused, LastAnswerText);
        else
        {
            // The loading screen and the key are in place before the download starts, so
            // OnSceneBundleLoaded finds both whenever it is called.
            PushScreen(ScreenId.LoadingRange);
            OpenItemStamp.Set(answer.GetString(Keys.Key));
            StartBundleDownload(answer.GetString(Keys.Archive), "range", OnSceneBundleLoaded);
        }
    }

    private void ResultAnswered(KeyValueArg answer)
    {
        // Only a result that the player is waiting for has a screen to close; any other leaves the
        // current screen alone.
        if (CurrentScreen is ScreenId.SendingActivityResult or ScreenId.SendingRangeResult)
        {
            Gui.CloseBanner();
            PopScreen();
        }
        ApplyLevelResult(answer);
        // An empty Logged value marks a request sent live, and only that one asks for a refresh
        // here.
        if (answer.Request!.GetValue(Keys.Logged).Length == 0) PostServerRequest(ServerRequestKind.Refresh);
    }

    /// <summary>
    /// A live purchase leaves its screen even when it is refused, since Back comes before the
    /// check. A stored one only updates items and counters, and doesn't open the item.
    /// </summary>
    private void VariantBought(KeyValueArg answer)
    {
        bool stored = answer.Request!.GetValue(Keys.Logged).Length > 0;
        if (!stored) Back();
        if (answer.GetInt(Keys.Result) != AnswerCode.Done) return;
        TakeOwnedItems(answer);
        TakeCounters(answer);
        if (!stored && FindAnsweredItem(answer) is { } item) QueueOpenItem(item.Id, PlatformServices.Instance != null, "");
    }

    private void UnlockBought(KeyValueArg answer)
    {
        bool stored = answer.Request!.GetValue(Keys.Logged).Length > 0;
        if (!stored) Back();
        if (answer.GetInt(Keys.Result) != AnswerCode.Done || FindAnsweredItem(answer) is not { } item) return;
        // The old bits stay when the answer brings none.
        item.ProgressBits = answer.GetUInt(Keys.Bits, item.ProgressBits);
        TakeCounters(answer);
        if (!stored) ShowUnlocked(item);
    }

    /// <summary>The item's page anew, where the view that the player wanted opens now.</summary>
    private void ShowUnlocked(WeaponModel item)
    {
        // Everything is cleared first, so that the page is built anew with the unlocked state.
        Gui.ClearAllControls();
        SelectItem(item.Id, immediate: false, centreOnMap: true, record: true, mode: false);
        ShowScreenAction.RunPendingControl = true;
    }

    private void ComparisonAnswered(KeyValueArg answer)
    {
        // A Done without a quiz counts as a failure too, as there would be nothing to compare.
        if (answer.GetInt(Keys.Result) != AnswerCode.Done || !answer.Contains(Keys.Quiz))
        {
            Gui.CloseBanner();
            ShowScreen(ScreenId.ModelFailed, LastAnswerText);
            return;
        }
        Gui.ClearAllControls();
        // Counted only here, past the check, so refused comparisons don't enter the statistics.
        Util.QueueStat(UsageStatId.ComparisonStarted);
        StartComparison(answer);
    }

    private void ComparisonEnded(KeyValueArg answer)
    {
        // The three gains are amounts to add, not new totals: with 40 coins and a first gain of 5,
        // ThirdCounter becomes 45. TakeCounters, in contrast, sets totals.
        int currency = answer.GetInt(Keys.Gain + "1"), tokens = answer.GetInt(Keys.Gain + "2"), points = answer.GetInt(Keys.Gain + "3");
        Profile.LoadPairs(answer);
        Profile.ThirdCounter += currency;
        Profile.SecondCounter += tokens;
        Profile.Points += points;
        // Tokens alone bring no toast, as it shows only currency and points.
        if (currency > 0 || points > 0)
        {
            RefreshProfileCaption();
            // Away from the week's window the gains wait in pendingGains until ShowPendingGains
            // tells them.
            if (CurrentScreen == ScreenId.DailyPairs) ShowCounterToast(currency, points);
            else pendingGains = (currency, points);
        }
        Gui.CloseBanner();
        ModelScene.Instance?.ShowScreen(answer.GetInt(Keys.Final) == 1 ? SceneScreen.RunEnded : SceneScreen.RunEndedRepeat, "");
        PostServerRequest(ServerRequestKind.Refresh);
    }

    /// <summary>What the last comparison has brought, to be told once the week's window shows again.</summary>
    private (int Currency, int Points) pendingGains;

    internal void ShowPendingGains()
    {
        // Gains are stored only when one of them is above zero, so the default (0, 0) can stand
        // for none. Clearing them afterwards keeps the toast from showing twice.
        if (pendingGains != default) ShowCounterToast(pendingGains.Currency, pendingGains.Points);
        pendingGains = default;
    }

    /// <summary>By its id, or by its key.</summary>
    private WeaponModel? FindAnsweredItem(KeyValueArg answer)
    {
        // Text that reads as a number is taken as an id and isn't tried as a key: "17" goes to
        // GetItem, other text to FindItemByName. The result is null when nothing matches, so
        // callers must check it.
        string name = answer.GetString(Keys.Item);
        return Util.TryParseInt(name, out int id) ? GetItem(id) : FindItemByName(name);
    }

    private void TakeOwnedItems(KeyValueArg answer)
    {
        // The answer's set replaces the old one as a whole; nothing is merged.
        if (answer.Contains(Keys.Owned)) Profile.UnlockedItems = answer.GetHexBytes(Keys.Owned);
    }

    /// <summary>Those that an answer lacks stay.</summary>
    internal void TakeCounters(KeyValueArg answer)
    {
        // Callers that tell a difference must read the old counters before this call, because they
        // are overwritten here.
        Profile.ThirdCounter = answer.GetInt(Keys.Currency, Profile.ThirdCounter);
        Profile.SecondCounter = answer.GetInt(Keys.Tokens, Profile.SecondCounter);
        RefreshProfileCaption();
        RefreshProfile();
    }
}
