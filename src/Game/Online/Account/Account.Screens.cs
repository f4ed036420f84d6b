using static Lockwork.Game.Screens.ScreenRow;

namespace Lockwork.Game.Online;

// Making, keeping, linking and leaving an account.
public sealed partial class Account
{
    internal ScreenRow[] Screens =>
    [
        Window(ScreenId.AccountForm, BuildAccountForm),
        Dialog(ScreenId.AccountFormIncomplete, DialogIcon.Warning),
        Dialog(ScreenId.PasswordsDiffer, DialogIcon.Warning) with { TitleOf = ScreenId.AccountFormIncomplete },
        Banner(ScreenId.CreatingAccount),
        Dialog(ScreenId.AccountCreated, DialogIcon.Account) with { Values = () => [AccountFieldB] },
        Dialog(ScreenId.AccountRefused, DialogIcon.Warning) with { Values = () => [app.LastAnswerText] },
        Dialog(ScreenId.AccountUnconfirmed, DialogIcon.Account) with { Buttons = ["ok", "check_again"], Return = 1, Green = 1, Values = () => [app.Profile.AccountName] },
        Banner(ScreenId.CheckingAccount),

        Window(ScreenId.KeepProfile, ShowKeepChoice),
        Window(ScreenId.KeepProfileForm, BuildKeepForm),
        Banner(ScreenId.KeepingProfile) with { TextsOf = ScreenId.CreatingAccount },
        Dialog(ScreenId.ProfileKept, ShowProfileKept) with { Green = 0, Values = () => [app.Profile.AccountName] },
        Dialog(ScreenId.ProfileKeptByOther, DialogIcon.Warning) with { Values = () => [AccountFieldA] },
        Dialog(ScreenId.ProfileNotKept, DialogIcon.Warning) with { Values = () => [app.LastAnswerText] },
        Dialog(ScreenId.ProfileKeptUnconfirmed, DialogIcon.Account) with { Buttons = ["cancel", "check_again"], Green = 1, Values = () => [AccountFieldB] },
        SignIn.WithoutPlatform(ScreenId.KeepPlatformMissing) with { TitleOf = ScreenId.PlatformMissing },
        SignIn.WithoutPlatform(ScreenId.KeepPlatformUnavailable) with { TextsOf = ScreenId.PlatformUnavailable, TitleOf = ScreenId.PlatformMissing },

        Window(ScreenId.LinkAccount, MainDialogs.ShowLoginForm),
        Notice(ScreenId.LinkFormIncomplete, DialogIcon.Warning),
        Banner(ScreenId.LinkingAccount),
        Notice(ScreenId.AccountLinked, DialogIcon.Success),
        Window(ScreenId.AccountChoice, MainDialogs.ShowThreeChoiceNotice),
        Window(ScreenId.ConfirmLeaveAccount, MainDialogs.ShowAccountNotice),
        Banner(ScreenId.LeavingAccount),

        Window(ScreenId.MergeProfiles, ShowAccountTierDialog),
        Banner(ScreenId.FindingProfiles),
        Notice(ScreenId.ProfilesNotSearched, DialogIcon.Warning) with { Values = () => [app.LastAnswerText] },
        Dialog(ScreenId.NoOtherProfiles, DialogIcon.Success) with { Values = () => [app.Profile.DisplayName] },
        Banner(ScreenId.MergingProfiles),
        Notice(ScreenId.ProfilesNotMerged, DialogIcon.Warning) with { Values = () => [app.LastAnswerText] },
        Notice(ScreenId.ProfilesMerged, DialogIcon.Success),
    ];
}
