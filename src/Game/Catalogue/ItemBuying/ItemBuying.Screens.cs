/*
 * Declares the dialogs for prices and unlocks as three tables: how each screen looks, what its
 * buttons lead to, and which method takes the server's answer. A screen needs its row in the first
 * table and, if a button does more than close it, one in the second.
 */
using static Lockwork.Game.Screens.DialogRow;
using static Lockwork.Game.Screens.ScreenRow;
using static Lockwork.Game.Screens.Way;

namespace Lockwork.Game.Catalogue;

public sealed partial class ItemBuying
{
    /// <summary>
    /// Values are functions, so the numbers are read when a text is needed, not when the table is
    /// built.
    /// </summary>
    internal ScreenRow[] Screens =>
    [
        Dialog(ScreenId.ItemLocked) with { Buttons = ["close"] },
        Notice(ScreenId.TooLittleCurrency, DialogIcon.Coins) with { TextIsArgument = true },
        Dialog(ScreenId.ConfirmTryItem, DialogIcon.Question) with { Buttons = ["cancel", "try_item"], Return = 1, Green = 1 },
        Question(ScreenId.FriendsMissing, DialogIcon.Account, "add_friend") with { Red = 1, Values = () => [MissingFriends] },
        Notice(ScreenId.PriceFactor, DialogIcon.Coins) with { Values = () => [PriceDifference, MathF.Round((PriceFactor - 1) * 100)] },
        Question(ScreenId.ConfirmPaidUnlock, DialogIcon.Coins, "unlock") with { Red = 1, Values = () => [PendingElementText(), PendingCost] },
        Question(ScreenId.ConfirmFreeUnlock, DialogIcon.Unlocked, "unlock") with { Values = () => [PendingElementText()] },
        Banner(ScreenId.BuyingVariant),
        Banner(ScreenId.BuyingUnlock),
    ];

    /// <summary>
    /// The results are button positions: "try_item" is the second button of ConfirmTryItem, hence
    /// 1.
    /// </summary>
    internal DialogRow[] Dialogs =>
    [
        new(ScreenId.ConfirmTryItem, (1, [Way.Back, Do(app => app.Click(ElementId.TryItem))])),
        new(ScreenId.FriendsMissing, (0, [Way.Back, Way.Push(ScreenId.AddFriend)])),
        new(ScreenId.ConfirmPaidUnlock, (0, [Way.Back, Do(BuyPendingUnlock)])),
        new(ScreenId.ConfirmFreeUnlock, (0, [Way.Back, Do(ActivatePendingControl)])),
    ];

    /// <summary>
    /// VariantBought and UnlockBought take down the banners that were pushed before sending.
    /// </summary>
    internal AnswerRow[] Answers =>
    [
        AnswerRow.On(ServerRequestKind.BuyVariant, VariantBought),
        AnswerRow.On(ServerRequestKind.BuyUnlock, UnlockBought),
    ];
}
