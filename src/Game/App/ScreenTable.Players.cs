/*
 * Describes the screens about the player and other players: profile, friends, resetting, merging
 * profiles and rating the game. Windows and notices with contents of their own are drawn by
 * app.Players, app.Results, app.Account or MainDialogs, the rest by ShowDialog from the row alone.
 * Rating has a drawing method here, because its dialog holds a widget where others have a sprite.
 */
namespace Lockwork.Game.App;

// The player's profile, friends, and what was achieved.
public static partial class ScreenTable
{
    /// <summary>
    /// ConfirmReset sets Return to 1, the cancel that Warning puts second, so the key does not
    /// reset the profile. RewardTasks shows nothing while PlatformServices.Instance is null.
    /// ThanksForRating swaps the buttons for a single topic_letter, which stays green because
    /// Notice set Green to 0.
    /// </summary>
    private static ScreenRow[] PlayerRows =>
    [
        Window(ScreenId.Profile, app => app.Players.BuildProfileScreen()),
        Window(ScreenId.ProfileMenu, app => app.Players.ShowMenuChoice()),
        Dialog(ScreenId.ProfileMenuHelp),
        Window(ScreenId.Achievements, app => app.Results.ShowAchievementsWindow()),
        Window(ScreenId.Achievement, app => app.Results.ShowAchievementNotice()),
        Window(ScreenId.LevelReached, _ => MainDialogs.ShowLevelMessage()),
        Window(ScreenId.ChooseFirstItem, _ => MainDialogs.ShowItemRowWindow()),

        Window(ScreenId.AddFriend, app => app.Players.ShowFriendForm()),
        Friend(ScreenId.FriendAdded),
        Friend(ScreenId.FriendUnknown),
        Friend(ScreenId.FriendAlreadyThere),
        Friend(ScreenId.FriendRemoved),
        Friend(ScreenId.FriendNotRemoved),
        Dialog(ScreenId.ConfirmRemoveFriend) with { Buttons = ["remove", "cancel"], Escape = 1 },

        Warning(ScreenId.ConfirmReset, DialogIcon.Warning, "profile_reset") with { Return = 1 },
        Warning(ScreenId.ConfirmDeleteAccount, DialogIcon.Warning, "account_delete"),
        Window(ScreenId.MergeProfiles, app => app.Account.ShowAccountTierDialog()),
        Notice(ScreenId.ProfilesNotSearched, DialogIcon.Warning) with { Values = app => [app.LastAnswerText] },
        Window(ScreenId.ProfilesFound, app => app.Results.ShowRewardGrid()),
        Dialog(ScreenId.NoOtherProfiles, DialogIcon.Success) with { Values = app => [app.Profile.DisplayName] },
        Notice(ScreenId.ProfilesNotMerged, DialogIcon.Warning) with { Values = app => [app.LastAnswerText] },
        Notice(ScreenId.ProfilesMerged, DialogIcon.Success),

        new(ScreenId.AccountNotice, (app, row, _) => app.Players.ShowNoticeDialog(row)) { Words = ScreenWords.Title, Icon = DialogIcon.Bulletin },
        new(ScreenId.RewardClaimed, (app, row, _) => app.Players.ShowNoticeDialog(row)) { Words = ScreenWords.Title, Icon = DialogIcon.Bulletin },
        new(ScreenId.ValuesChanged, (app, row, _) => app.Players.ShowValuesChanged(row)) { Words = ScreenWords.Title, Icon = DialogIcon.Info, Green = 0 },
        Window(ScreenId.RewardTasks, _ => PlatformServices.Instance?.ShowRewardDialog()),
        Notice(ScreenId.FirstNotice, DialogIcon.Guide),
        new(ScreenId.Rating, ShowRating) { Icon = DialogIcon.Rating, Buttons = ["rating_never", "rating_later", "rating_send"], Return = 2, Green = 2 },
        Notice(ScreenId.ThanksForRating, DialogIcon.Success) with { Buttons = ["topic_letter"] },
        Notice(ScreenId.RateInStore, DialogIcon.Rating) with { TitleOf = ScreenId.ThanksForRating },
    ];

    /// <summary>
    /// Takes TextKey as it stands instead of calling TextFor as ShowDialog does, so Values added to
    /// the Rating row would not reach the text. The row must keep its Icon, since casting a null
    /// one to int throws.
    /// </summary>
    private static void ShowRating(AppController app, ScreenRow row, ScreenTexts texts) =>
        Gui.ShowWidgetDialog(row.Return, row.Escape, row.TitleKey, row.TextKey, new FiveMarkIndicator(app.IconGridAtlas, (int)row.Icon!, 1, Palette.White),
            row.Buttons, row.Green, row.Red);

    /// <summary>
    /// Without an icon ShowDialog takes the branch to ShowTextDialog, so these answers are plain
    /// text above one close button.
    /// </summary>
    private static ScreenRow Friend(ScreenId screen) => Dialog(screen) with { Buttons = ["close"] };
}
