using static Lockwork.Game.Screens.ScreenRow;

namespace Lockwork.Game.Catalogue;

// Prices, the search, and the week's pairs.
public sealed partial class ItemBuying
{
    internal ScreenRow[] Screens =>
    [
        Dialog(ScreenId.ItemLocked) with { Buttons = ["close"] },
        Notice(ScreenId.TooLittleCurrency, DialogIcon.Coins) with { TextIsArgument = true },
        Dialog(ScreenId.ConfirmTryItem, DialogIcon.Question) with { Buttons = ["cancel", "try_item"], Return = 1, Green = 1 },
        Question(ScreenId.FriendsMissing, DialogIcon.Account, "add_friend") with { Red = 1, Values = () => [MissingFriends] },
        Notice(ScreenId.PriceFactor, DialogIcon.Coins) with { Values = () => [app.Page.PriceDifference, MathF.Round((app.Page.PriceFactor - 1) * 100)] },
        Question(ScreenId.ConfirmPaidUnlock, DialogIcon.Coins, "unlock") with { Red = 1, Values = () => [PendingElementText(), PendingCost] },
        Question(ScreenId.ConfirmFreeUnlock, DialogIcon.Unlocked, "unlock") with { Values = () => [PendingElementText()] },
        Banner(ScreenId.BuyingVariant),
        Banner(ScreenId.BuyingUnlock),
        Dialog(ScreenId.ItemCountdown, ShowItemCountdown) with { Icon = DialogIcon.Countdown, Buttons = ["ok", "quit"], Values = CountdownParts },

        Window(ScreenId.Browser, OpenBrowser),
        Window(ScreenId.BrowserModes, ShowModePopup),
        Window(ScreenId.Search, () => CatalogueSearchPage.Instance.OpenSearchWindow()),
        Window(ScreenId.ItemHistory, () => CatalogueSearchPage.Instance.OpenRecentWindow()),

        Window(ScreenId.DailyPairs, MainDialogs.ShowDayColumns),
        Notice(ScreenId.DailyPairsExplained, DialogIcon.Reward) with { Values = () => [GameDefs.PairReward, GameDefs.WeekReward] },
        Window(ScreenId.ItemPair, () => MainDialogs.ShowItemPairWindow(PairIndex)),
    ];
}
