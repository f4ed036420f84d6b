/*
 * Offers a guest the choice and the form for an account, then reports how the attempt ended, with
 * rows that borrow titles and texts from the sign-in screens where the message is the same.
 */
namespace Lockwork.Game.App;

// A guest keeps the profile by giving it an account.
public static partial class ScreenTable
{
    /// <summary>
    /// KeepPlatformMissing borrows only a title, while KeepPlatformUnavailable takes its texts from
    /// PlatformUnavailable and its title from PlatformMissing. In KeepProfileReminder position 2,
    /// keep_profile, is both green and the answer to Return.
    /// </summary>
    private static ScreenRow[] KeepingRows =>
    [
        Window(ScreenId.KeepProfile, app => app.Account.ShowKeepChoice()),
        Window(ScreenId.KeepProfileForm, app => app.Account.BuildKeepForm()),
        new(ScreenId.ProfileKept, (app, row, _) => app.Account.ShowProfileKept(row)) { Green = 0, Values = app => [app.Profile.AccountName] },
        Dialog(ScreenId.ProfileKeptByOther, DialogIcon.Warning) with { Values = app => [app.Account.AccountFieldA] },
        Dialog(ScreenId.ProfileNotKept, DialogIcon.Warning) with { Values = app => [app.LastAnswerText] },
        Dialog(ScreenId.ProfileKeptUnconfirmed, DialogIcon.Account) with { Buttons = ["cancel", "check_again"], Green = 1, Values = app => [app.Account.AccountFieldB] },
        WithoutPlatform(ScreenId.KeepPlatformMissing) with { TitleOf = ScreenId.PlatformMissing },
        WithoutPlatform(ScreenId.KeepPlatformUnavailable) with { TextsOf = ScreenId.PlatformUnavailable, TitleOf = ScreenId.PlatformMissing },
        Dialog(ScreenId.KeepProfileReminder, DialogIcon.Card) with { Buttons = ["remind_never", "remind_later", "keep_profile"], Return = 2, Green = 2 },
    ];
}
