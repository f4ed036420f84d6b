/*
 * Describes how the screens for profile, rewards and friends are shown. Windows are filled by a
 * method of Players or by the platform, banners stand while a request is under way, and dialogs
 * with a builder hand it their own row, from which it takes buttons, icon and return values.
 */
using static Lockwork.Game.Screens.ScreenRow;

namespace Lockwork.Game.Online;

// The profile and friends.
public sealed partial class Players
{
    /// <summary>
    /// A row built by ShowNoticeDialog or ShowValuesChanged must set Icon, as both turn it into a
    /// number without testing for null. Their text must be stored before the screen is pushed.
    /// </summary>
    internal ScreenRow[] Screens =>
    [
        Window(ScreenId.Profile, BuildProfileScreen),
        Banner(ScreenId.LoadingProfile),
        Banner(ScreenId.ReloadingProfile),
        Window(ScreenId.ProfileMenu, ShowMenuChoice),
        Dialog(ScreenId.ProfileMenuHelp),
        Warning(ScreenId.ConfirmReset, DialogIcon.Warning, "profile_reset") with { Return = 1 },
        Banner(ScreenId.ResettingProfile),
        Warning(ScreenId.ConfirmDeleteAccount, DialogIcon.Warning, "account_delete") with { Return = 1 },
        Dialog(ScreenId.AccountNotice, ShowNoticeDialog) with { Words = ScreenWords.Title, Icon = DialogIcon.Bulletin },
        Banner(ScreenId.LoadingAccountNotice),
        Banner(ScreenId.ClaimingReward),
        Dialog(ScreenId.RewardClaimed, ShowNoticeDialog) with { Words = ScreenWords.Title, Icon = DialogIcon.Bulletin },
        Dialog(ScreenId.ValuesChanged, ShowValuesChanged) with { Words = ScreenWords.Title, Icon = DialogIcon.Info, Green = 0 },
        Window(ScreenId.RewardTasks, () => PlatformServices.Instance?.ShowRewardDialog()),
        Banner(ScreenId.RedeemingCode),

        Window(ScreenId.AddFriend, ShowFriendForm),
        Banner(ScreenId.AddingFriend),
        Friend(ScreenId.FriendAdded),
        Friend(ScreenId.FriendUnknown),
        Friend(ScreenId.FriendAlreadyThere),
        Dialog(ScreenId.ConfirmRemoveFriend) with { Buttons = ["remove", "cancel"], Escape = 1 },
        Banner(ScreenId.RemovingFriend),
        Friend(ScreenId.FriendRemoved),
        Friend(ScreenId.FriendNotRemoved),
        Banner(ScreenId.VisitingPlayer),
        Banner(ScreenId.ReturningToOwnProfile),
    ];

    /// <summary>
    /// These only report how a request about a friend ended, so one button is enough.
    /// </summary>
    private static ScreenRow Friend(ScreenId screen) => Dialog(screen) with { Buttons = ["close"] };
}
