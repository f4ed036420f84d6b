/*
 * Ties the screens, clicks, dialog buttons and server answers that concern players to the methods
 * that handle them. A typical path starts with a click that pushes a waiting banner and posts a
 * request; the answer's row goes back from the banner and calls a handler, which pushes the next
 * screen, whose buttons have their own row. The profile's menu is the exception: its lines and
 * where they lead stand in one table, which ShowMenuChoice draws and ProfileMenuChosen follows.
 */
using static Lockwork.Game.Screens.AnswerRow;
using static Lockwork.Game.Screens.ClickRow;
using static Lockwork.Game.Screens.DialogRow;
using static Lockwork.Game.Screens.ScreenRow;
using static Lockwork.Game.Screens.Way;

namespace Lockwork.Game.Online;

// The windows about players, what their buttons do, and what the server answers.
public sealed partial class Players
{
    /// <summary>
    /// Each read makes the rows anew, bound to this object's methods. Return = 1 makes the return
    /// key answer the two account warnings with the button that leads back to the menu, not with 0,
    /// which goes ahead. Rows drawn by ShowNoticeDialog or ShowValuesChanged must set an Icon,
    /// because both unwrap it and a missing one would throw.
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
    /// For the outcomes of adding and removing. They have a single button and no row in Dialogs,
    /// since nothing follows them.
    /// </summary>
    private static ScreenRow Friend(ScreenId screen) => Dialog(screen) with { Buttons = ["close"] };

    /// <summary>
    /// RequestProfile posts at once and is wrapped in WithServer. Asking to remove a friend only
    /// opens a question, and its request follows after the confirmation.
    /// </summary>
    internal ClickRow[] Clicks =>
    [
        WithServer(On(ElementId.PlayerCaption, RequestProfile)),
        WithServer(On(ElementId.PlayerPicture, RequestProfile)),
        WithServer(On(ElementId.Profile, RequestProfile)),
        On(ElementId.RemoveFriend, AskToRemoveFriend),
    ];

    /// <summary>
    /// Each number is a button's place in its dialog, with the steps it takes in order. Way.Back
    /// comes first, because after a push it would take away the new screen instead of the dialog.
    /// Where a request follows, its waiting banner is pushed before it. The deletion row calls
    /// app.News while the table is made, so News must exist by the time this is read.
    /// </summary>
    internal DialogRow[] Dialogs =>
    [
        new(ScreenId.Profile,
            (0, [Way.Back, Count(UsageStatId.ProfileMenu), Way.Push(ScreenId.ProfileMenu)]),
            (1, [Way.Back, Count(UsageStatId.AchievementsFromProfile), Way.Push(ScreenId.Achievements)])),
        Always(ScreenId.ProfileMenu, Do(ProfileMenuChosen)),
        Always(ScreenId.ProfileMenuHelp, Way.Back, Way.Push(ScreenId.ProfileMenu)),
        Always(ScreenId.AccountNotice, Way.Back, Way.Push(ScreenId.ProfileMenu)),
        new(ScreenId.ConfirmReset,
            (0, [Way.Back, Count(UsageStatId.ProfileReset), Way.Push(ScreenId.ResettingProfile), Ask(ServerRequestKind.ResetProfile)]),
            (1, [Way.Back, Way.Push(ScreenId.ProfileMenu)])),
        new(ScreenId.ConfirmDeleteAccount,
            (0, [Way.Back, Count(UsageStatId.AccountDeletionAsked), app.News.WriteToUs(MessageForm.DeleteAccount)]),
            (1, [Way.Back, Way.Push(ScreenId.ProfileMenu)])),

        new(ScreenId.ConfirmRemoveFriend, (0, [Way.Back, Do(RemoveVisitedFriend)])),
    ];

    /// <summary>
    /// BackThen leaves the waiting screen before the handler runs, so what the handler pushes isn't
    /// taken away again. The two friend lists go without it, as FriendsArrived decides for itself
    /// whether to go back. FriendAdded, FriendRemoved and RewardChecked stand under On rather than
    /// OnSuccess because they read the result themselves, and the first two have notices for
    /// refusals.
    /// </summary>
    internal AnswerRow[] Answers =>
    [
        BackThen(On(ServerRequestKind.Profile, ProfileArrived)),
        BackThen(OnSuccess(ServerRequestKind.VisitPlayer, VisitPlayer)),
        BackThen(On(ServerRequestKind.AccountNotice, answer => ShowNoticeText(answer, ScreenId.AccountNotice))),
        BackThen(OnSuccess(ServerRequestKind.ClaimReward, RewardClaimed)),
        BackThen(OnSuccess(ServerRequestKind.DialogValues, ValuesChanged)),
        BackThen(On(ServerRequestKind.CheckReward, RewardChecked)),

        BackThen(On(ServerRequestKind.AddFriend, FriendAdded)),
        BackThen(On(ServerRequestKind.RemoveFriend, FriendRemoved)),
        On(ServerRequestKind.FriendList, FriendsArrived),
        On(ServerRequestKind.FriendsUpdate, FriendsArrived),
    ];

    /// <summary>The lines of the profile's menu that the player has a use for now, by their text keys, and where they lead.</summary>
    private static readonly (string Caption, bool Red, Way[] Ways)[] profileMenu =
    [
        ("profile_menu_keep", false, [Way.Push(ScreenId.KeepProfile)]),
        ("profile_menu_merge", false, [Count(UsageStatId.MergeProfiles), Way.Push(ScreenId.MergeProfiles)]),
        ("profile_menu_help", false, [Way.Push(ScreenId.ProfileMenuHelp)]),
        ("profile_menu_reset", true, [Way.Push(ScreenId.ConfirmReset)]),
        ("profile_menu_delete", true, [Way.Push(ScreenId.ConfirmDeleteAccount)]),
        ("profile_menu_back", false, [Way.Push(ScreenId.Profile)]),
    ];

    /// <summary>Where a visited player's profile is shown, only the last line has a meaning; only a guest's can be kept.</summary>
    private (string Caption, bool Red, Way[] Ways)[] ProfileMenuLines() =>
        app.VisitedProfile != null ? profileMenu[^1..] : app.Profile.HasFlagG ? profileMenu : profileMenu[1..];

    /// <summary>What can be done with the profile.</summary>
    private void ShowMenuChoice()
    {
        (string Caption, bool Red, Way[])[] lines = ProfileMenuLines();
        // The way back is the last line in every form of the menu: index 5 for a guest, 4 for
        // another own profile, 0 for a visited one. Only a guest gets the table uncut, which is
        // how the mark below knows him by the length.
        int last = lines.Length - 1;
        // With finish: false the frame stays open, so that buttons can still be coloured and the
        // mark added. It must then be closed at the end, but not if the dialog was refused here.
        if (!Gui.ShowChoiceDialog(last, last, "profile_menu_title", [.. lines.Select(line => line.Caption)], LayerId.ProfileMenu, finish: false)) return;
        // Buttons are found by the index of their line, so nothing may come before them in the
        // layer.
        for (int i = 0; i < lines.Length; i++)
            if (lines[i].Red) Gui.ControlOfCurrentLayer(i)?.Skin = Gui.RedButtonSkin;
        // The mark that a guest's profile has: this takes it away.
        if (lines.Length == profileMenu.Length && Gui.ControlOfCurrentLayer(0) is { Rect: var keep })
            Gui.CreateSpriteByName(ElementId.Automatic, keep.Right - 26, keep.Centre.Y - 10, app.Pictures.SignInAtlas, SignInSprites.GuestMark, layer: LayerId.ProfileMenu);
        Gui.CloseDialogFrame();
    }

    /// <summary>
    /// The lines are worked out again, not remembered, so a button means the same as when it was
    /// drawn only while the visited profile and the guest's flag stay unchanged. Button 0 is
    /// keeping the profile for a guest, merging for another own profile, and the way back for a
    /// visited one.
    /// </summary>
    private void ProfileMenuChosen()
    {
        (string, bool, Way[] Ways)[] lines = ProfileMenuLines();
        // The menu goes first, so that the screen pushed by the chosen line stays on top.
        app.Back();
        // A number outside the menu is moved to its nearest end: with five lines, 7 becomes 4, the
        // way back, and a negative one becomes 0.
        foreach (Way way in lines[Math.Clamp(app.PressedButton, 0, lines.Length - 1)].Ways) way.Go(app);
    }
}
