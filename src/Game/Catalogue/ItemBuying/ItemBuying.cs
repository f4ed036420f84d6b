/*
 * Works out what an item costs, shows it as text and carries out the purchase. The server's price
 * list fills SpecA and SpecB of the items, BuyItemForCurrency checks friends and balances against
 * one of them, and SendPurchase either posts the request or, offline, logs it and applies it
 * locally. Online the purchase ends in VariantBought, which takes over the server's counts.
 * MissingFriends and PriceDifference are set along the way for the dialogs declared in the tables,
 * which must agree with each other on screen ids and button results.
 */
using static Lockwork.Game.Screens.DialogRow;
using static Lockwork.Game.Screens.ScreenRow;
using static Lockwork.Game.Screens.Way;

namespace Lockwork.Game.Catalogue;

/// <summary>What a firearm costs, and buying it.</summary>
public sealed partial class ItemBuying(AppController app)
{
    private static UiManager Gui => UiManager.Instance;

    /// <summary>
    /// The functions in Values run when a text is needed, so they see the latest MissingFriends,
    /// PendingCost and PriceFactor. A PriceFactor of 1.25 is shown as 25 percent.
    /// </summary>
    internal ScreenRow[] Screens =>
    [
        Dialog(ScreenId.ItemLocked) with { Buttons = ["close"] },
        Notice(ScreenId.CantAfford, DialogIcon.Coins) with { TextIsArgument = true },
        Dialog(ScreenId.ConfirmTryItem, DialogIcon.Question) with { Buttons = ["cancel", "try_item"], Return = 1, Green = 1 },
        Question(ScreenId.FriendsMissing, DialogIcon.Account, "add_friend") with { Red = 1, Values = () => [MissingFriends] },
        Notice(ScreenId.PriceFactor, DialogIcon.Coins) with { Values = () => [PriceDifference, MathF.Round((PriceFactor - 1) * 100)] },
        Question(ScreenId.ConfirmPaidUnlock, DialogIcon.Coins, "unlock") with { Red = 1, Values = () => [PendingElementText(), PendingCost] },
        Question(ScreenId.ConfirmFreeUnlock, DialogIcon.Unlocked, "begin") with { Values = () => [PendingElementText()] },
        Banner(ScreenId.BuyingVariant),
        Banner(ScreenId.BuyingUnlock),
    ];

    /// <summary>
    /// In ConfirmTryItem the second button, 1, goes ahead; in the questions it is 0. Way.Back comes
    /// first, so that the action meets the page and not the dialog.
    /// </summary>
    internal DialogRow[] Dialogs =>
    [
        Always(ScreenId.ItemLocked, Way.Show(ScreenId.ItemPage)),
        new(ScreenId.ConfirmTryItem, (1, [Way.Back, Do(app => app.Click(ElementId.TryItem))])),
        new(ScreenId.FriendsMissing, (0, [Way.Back, Way.Push(ScreenId.AddFriend)])),
        new(ScreenId.ConfirmPaidUnlock, (0, [Way.Back, Do(BuyPendingUnlock)])),
        new(ScreenId.ConfirmFreeUnlock, (0, [Way.Back, Do(ActivatePendingControl)])),
    ];

    /// <summary>
    /// Each request kind posted by SendPurchase or BuyPendingUnlock has its handler here.
    /// </summary>
    internal AnswerRow[] Answers =>
    [
        AnswerRow.On(ServerRequestKind.BuyVariant, VariantBought),
        AnswerRow.On(ServerRequestKind.BuyUnlock, UnlockBought),
    ];

    /// <summary>The item lies so far off that its price was raised.</summary>
    private const string FarOff = "far";

    /// <summary>How many friends are missing for what the player wanted to buy.</summary>
    public int MissingFriends { get; private set; }

    /// <summary>What the server makes of the price of items that lie far off.</summary>
    public float PriceFactor { get; internal set; } = 1;

    /// <summary>
    /// An answer without a factor sets it back to 1, which means no change.
    /// </summary>
    internal void TakePriceFactor(KeyValueArg answer) => PriceFactor = answer.GetFloat(Keys.PriceFactor, 1);

    /// <summary>How much the first price shown is above the plain one.</summary>
    private int PriceDifference { get; set; }

    /// <param name="waived">Neither tokens nor friends are asked for.</param>
    public string ItemPriceText(string prefix, WeaponModel item, IntTripleSpec? price, bool variant, bool waived)
    {
        UiManager gui = UiManager.Instance;
        // A second price that is waived or doesn't exist gets no text at all, whereas a missing
        // first price is shown as unknown.
        if (variant && (waived || price == null)) return "";
        if (price == null) return gui.Translate(prefix + "_unknown");
        int coins = (int)MathF.Round(item.PriceFactor * price.First);
        // Only the first price counts for the notice about raised prices: with a factor of 1.5, a
        // price of 200 is shown as 300 and the difference is 100.
        if (!variant) PriceDifference = coins - price.First;
        string shown = Util.FormatPositive(coins);
        int tokens = waived ? 0 : price.Second, friends = waived ? 0 : price.Third;
        // Without a coin part the price is named in tokens alone.
        if (price.First <= 0) return Util.FormatText(gui.Translate(prefix + "_tokens"), price.Second);
        // Tokens go before friends: a price that asks for both names only the tokens here.
        if (tokens > 0) return Util.FormatText(gui.Translate(prefix + "_coins_tokens"), shown, tokens);
        return friends > 0 ? Util.FormatText(gui.Translate(prefix + "_coins_friends"), shown, friends) : Util.FormatText(gui.Translate(prefix + "_coins"), shown, app.Profile.ThirdCounterText);
    }

    /// <summary>Takes the prices of all items: "id-price;other price", with the id 0 for all that aren't named.</summary>
    public void ApplyItemSpecList(string text)
    {
        if (app.Items.Catalogue is not { } catalogue) return;
        // Old prices have to go first, or the last loop would keep them for items that the new
        // list doesn't name.
        foreach (WeaponModel item in catalogue.Values) item.ClearSpecs();
        IntTripleSpec? usual = null;
        foreach (string entry in text.Split('|', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] parts = entry.Split('-', ';');
            // An entry without a price is skipped, and the rest of the list still counts.
            if (parts.Length < 2) continue;
            int id = Util.ParseInt(parts[0]);
            // The usual price is only remembered here and handed out after the loop, so its entry
            // may stand anywhere. In "0-A|7-B;C", item 7 gets B and C, and all others get A as
            // their first price and no second.
            if (id == 0) usual = new(parts[1]);
            else if (app.Items.GetItem(id) is { } item) (item.SpecA, item.SpecB) = (new(parts[1]), parts.Length > 2 ? new(parts[2]) : null);
        }
        foreach (WeaponModel item in catalogue.Values) item.SpecA ??= usual;
    }

    /// <param name="variant">For the second of the two prices.</param>
    public void BuyItemForCurrency(WeaponModel? item, bool variant)
    {
        if (item == null) return;
        DevConsole.LogPlain($"Buying {item.Key}");
        // Nothing is bought on another player's profile. Layers and screens are popped in step
        // down to the bottom layer, then the purchase is handed on as an action for the return to
        // the player's own profile.
        if (app.VisitedPlayerId > 0)
        {
            while (UiManager.Instance.CurrentLayer != 0)
            {
                UiManager.Instance.PopLayer();
                app.PopScreen();
            }
            app.Items.ReturnToOwnProfile(new BuyItemAction(item, variant));
            return;
        }
        if ((variant ? item.SpecB : item.SpecA) is not { } price)
        {
            DevConsole.PrintForced($"{item.Key} has no such price");
            return;
        }
        // A second click, before the page is there anew.
        if (app.Profile.HasBlobBit(item.Id)) return;
        int coins = (int)(item.PriceFactor * price.First), friends = app.Profile.CountActiveFriends;
        // For these items neither friends nor tokens are required, but the coins still are.
        bool waived = item.IsBrowsableOrFree;
        DevConsole.LogPlain($"It costs {coins} of {app.Profile.ThirdCounter}, {price.Second} of {app.Profile.SecondCounter}, {price.Third} friends of {friends}");
        // Friends are checked before the balances, so a player who lacks both hears of the friends
        // first. With 5 required and 3 active, MissingFriends becomes 2.
        if (!waived && friends < price.Third)
        {
            MissingFriends = price.Third - friends;
            app.PushScreen(ScreenId.FriendsMissing);
        }
        else if (app.Profile.ThirdCounter < coins || !waived && app.Profile.SecondCounter < price.Second)
            app.PushScreen(waived ? ScreenId.ConfirmTryItem : ScreenId.CantAfford);
        else SendPurchase(item, variant, coins, waived ? 0 : price.Second);
    }

    /// <summary>
    /// Expects that the caller has checked the balances; coins and points are the amounts to take
    /// off, with points at 0 if waived.
    /// </summary>
    private void SendPurchase(WeaponModel item, bool variant, int coins, int points)
    {
        string[] keys = [Keys.Item, Keys.Platform, Keys.State, Keys.Variant, Keys.Once];
        // In the same order as the keys. The state is empty for an item within reach and FarOff
        // otherwise.
        string[] values =
        [
            Pairs.Text(item.Id), PlatformServices.Instance == null ? "" : PlatformServices.PlatformCode, item.IsAccessible ? "" : FarOff,
            variant ? Keys.SecondPrice : Keys.FirstPrice, Results.NewOnce(),
        ];
        if (!app.OfflineMode)
        {
            // The banner stays until VariantBought goes back, and the profile isn't touched before
            // that.
            app.PushScreen(ScreenId.BuyingVariant);
            app.Server.PostServerRequest(ServerRequestKind.BuyVariant, keys, values);
            return;
        }
        // Offline there is no answer to wait for: the request is logged, and cost and item are
        // booked at once, before the caption and the profile are refreshed.
        app.Server.LogOfflineRequest(ServerRequestKind.BuyVariant, keys, values);
        app.Profile.Gain(-coins, -points);
        app.Profile.GiveItem(item.Id);
        app.Bars.RefreshProfileCaption();
        app.Server.RefreshProfile();
        app.Items.QueueOpenItem(item.Id, share: false);
    }

    private void VariantBought(KeyValueArg answer)
    {
        // A request that carries a Logged value was made offline. No banner was pushed for it, so
        // going back would close some other screen.
        bool stored = answer.Request!.GetValue(Keys.Logged).Length > 0;
        if (!stored) app.Back();
        // A refusal has them, too: the coins may have gone on another device.
        app.Profile.TakeOwnedItems(answer);
        app.Players.TakeCounters(answer);
        // The counts are taken over, but the player is neither told of a refusal nor led to the
        // item, which SendPurchase already opened.
        if (stored) return;
        if (answer.GetInt(Keys.Result) != AnswerCode.Done) app.TellRefusal();
        else if (app.Items.FindAnsweredItem(answer) is { } item) app.Items.QueueOpenItem(item.Id, share: PlatformServices.Instance != null);
    }
}
