/*
 * Wires the account windows up in four tables: how a screen is built, what a dialog's buttons do,
 * what a click on a control starts, and which method takes a kind of server answer. Control passes
 * between them: a button in Dialogs often puts up a banner and posts a request, and the Answers
 * row for that request's kind takes the reply. For the two forms that send a name, address and
 * password, SendForm does this after checking and storing what was typed. The stored name and
 * address then fill the texts of later dialogs.
 */
using static Lockwork.Game.Screens.AnswerRow;
using static Lockwork.Game.Screens.ClickRow;
using static Lockwork.Game.Screens.DialogRow;
using static Lockwork.Game.Screens.ScreenRow;
using static Lockwork.Game.Screens.Way;

namespace Lockwork.Game.Online;

// The windows about accounts, what their buttons do, and what the server answers.
public sealed partial class Account
{
    /// <summary>How the server says that a profile got its account: linked with one from elsewhere, or kept by a guest.</summary>
    private const string Linked = "linked", Kept = "kept";

    /// <summary>
    /// Values are lambdas, so the name, address or last answer is read when the lambda runs, not
    /// when this array is built. AccountFieldA is the typed name and AccountFieldB the typed
    /// address; Forget empties both. Green and Red are positions in Buttons, counted from 0: in
    /// AccountUnconfirmed 1 is check_again, in KeepProfile 0 is cancel. The same positions choose
    /// the entry in Dialogs, so whoever reorders Buttons must change both tables. TitleOf and
    /// TextsOf borrow wording from another screen, as PasswordsDiffer does with the title of
    /// AccountFormIncomplete.
    /// </summary>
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

        Dialog(ScreenId.KeepProfile, ShowKeepChoice) with { Icon = DialogIcon.Card, Return = -1, Red = 0, Buttons = ["cancel", "sign_in_account", "sign_in_game_service"] },
        Window(ScreenId.KeepProfileForm, BuildKeepForm),
        Banner(ScreenId.KeepingProfile) with { TextsOf = ScreenId.CreatingAccount },
        Dialog(ScreenId.ProfileKept, ShowProfileKept) with { Green = 0, Values = () => [app.Profile.AccountName] },
        Dialog(ScreenId.ProfileKeptByOther, DialogIcon.Warning) with { Values = () => [AccountFieldA] },
        Dialog(ScreenId.ProfileNotKept, DialogIcon.Warning) with { Values = () => [app.LastAnswerText] },
        Dialog(ScreenId.ProfileKeptUnconfirmed, DialogIcon.Account) with { Buttons = ["cancel", "check_again"], Green = 1, Values = () => [AccountFieldB] },
        SignIn.WithoutPlatform(ScreenId.KeepPlatformMissing) with { TitleOf = ScreenId.PlatformMissing },
        SignIn.WithoutPlatform(ScreenId.KeepPlatformUnavailable) with { TextsOf = ScreenId.PlatformUnavailable, TitleOf = ScreenId.PlatformMissing },

        Window(ScreenId.LinkAccount, ShowLoginForm),
        Notice(ScreenId.LinkFormIncomplete, DialogIcon.Warning),
        Banner(ScreenId.LinkingAccount),
        Notice(ScreenId.AccountLinked, DialogIcon.Success),
        Window(ScreenId.AccountChoice, ShowThreeChoiceNotice),
        Window(ScreenId.ConfirmLeaveAccount, ShowAccountNotice),
        Banner(ScreenId.LeavingAccount),

        Window(ScreenId.MergeProfiles, ShowAccountTierDialog),
        Banner(ScreenId.FindingProfiles),
        Notice(ScreenId.ProfilesNotSearched, DialogIcon.Warning) with { Values = () => [app.LastAnswerText] },
        Window(ScreenId.ProfilesFound, ShowRewardGrid),
        Dialog(ScreenId.NoOtherProfiles, DialogIcon.Success) with { Values = () => [app.Profile.DisplayName] },
        Banner(ScreenId.MergingProfiles),
        Notice(ScreenId.ProfilesNotMerged, DialogIcon.Warning) with { Values = () => [app.LastAnswerText] },
        Notice(ScreenId.ProfilesMerged, DialogIcon.Success),
    ];

    /// <summary>
    /// An entry pairs a button's position with the steps it runs, in order. In KeepProfile 0 is
    /// cancel and only goes back, 1 opens KeepProfileForm and 2 calls KeepWithPlatform. In
    /// KeepProfileForm 1 sends, and Any leads back to KeepProfile. AccountRefused has to push
    /// AccountForm anew because SendForm popped it before posting; the builder fills in the stored
    /// name and address, but both password fields start empty. Where a banner and an Ask stand
    /// together the banner goes first, so that it is up before the answer can come.
    /// </summary>
    internal DialogRow[] Dialogs =>
    [
        new(ScreenId.KeepProfile, (0, [Way.Back]), (1, [Way.Back, Way.Push(ScreenId.KeepProfileForm)]), (2, [Way.Back, Do(KeepWithPlatform)])),
        Always(ScreenId.ProfileKeptByOther, Way.Show(ScreenId.KeepProfile)),
        Always(ScreenId.ProfileNotKept, Way.Show(ScreenId.KeepProfile)),
        Always(ScreenId.KeepPlatformMissing, Way.Show(ScreenId.KeepProfile)),
        Always(ScreenId.KeepPlatformUnavailable, Way.Show(ScreenId.KeepProfile)),
        new(ScreenId.ProfileKeptUnconfirmed, (0, [Way.Back, Way.Push(ScreenId.KeepProfile)]), (1, [Way.Back, Do(CheckAccount)])),

        new(ScreenId.AccountChoice, (1, [Way.Back, Way.Push(ScreenId.LinkAccount)]), (2, [Way.Back, Do(CheckAccount)])),
        new(ScreenId.ConfirmLeaveAccount, (0, [Way.Back, Way.Push(ScreenId.LeavingAccount), Ask(ServerRequestKind.LeaveAccount)])),
        new(ScreenId.AccountUnconfirmed, (1, [Way.Pop, Do(CheckAccount)])),
        Always(ScreenId.LinkFormIncomplete, Way.Back, Way.Push(ScreenId.LinkAccount)),
        new(ScreenId.LinkAccount, (1, [Do(LinkAccount)])),

        new(ScreenId.AccountForm, (1, [SendForm(ServerRequestKind.CreateAccount, ScreenId.CreatingAccount)])),
        new(ScreenId.KeepProfileForm,
            (1, [SendForm(ServerRequestKind.KeepProfile, ScreenId.KeepingProfile)]),
            (DialogRow.Any, [Way.Back, Way.Push(ScreenId.KeepProfile)])),
        Always(ScreenId.AccountCreated, Way.Back, app.SignIn.SignOut(ScreenId.SignInForm)),
        Always(ScreenId.AccountRefused, Way.Pop, Way.Push(ScreenId.AccountForm)),

        new(ScreenId.MergeProfiles, (0, [Do(FindOtherProfiles)]), (1, [Way.Back, Way.Push(ScreenId.ProfileMenu)])),
        Always(ScreenId.ProfilesNotSearched, Way.Show(ScreenId.ProfileMenu)),
        Always(ScreenId.NoOtherProfiles, Way.Show(ScreenId.ProfileMenu)),
        Always(ScreenId.ProfilesNotMerged, Way.Show(ScreenId.ProfileMenu)),
        new(ScreenId.ProfilesFound, (0, [Way.Show(ScreenId.MergingProfiles), Ask(ServerRequestKind.MergeProfiles)]), (1, [Way.Show(ScreenId.ProfileMenu)])),
        Always(ScreenId.ProfilesMerged, Way.Pop, Do(app => app.HandleControl(ElementId.PlayerCaption, ActivationKind.Clicked, flags: 3))),
    ];

    /// <summary>
    /// Leaving and resetting only open a question here; the request to leave is posted by button 0
    /// of ConfirmLeaveAccount.
    /// </summary>
    internal ClickRow[] Clicks =>
    [
        On(ElementId.ConnectServices, AskForAccount),
        On(ElementId.CheckAccount, CheckAccount),
        Push(ElementId.LeaveAccount, ScreenId.ConfirmLeaveAccount),
        Push(ElementId.ResetProfile, ScreenId.ConfirmReset),
    ];

    /// <summary>
    /// Plain On rows have no OnSuccess around them, so their methods must tell success from refusal
    /// themselves. Keeping a profile through the form ends in ApplyAccountAnswer, while the
    /// platform's and the named way share ApplyPlatformAccountAnswer. FirstNoticeSeen ignores what
    /// the answer holds and just sets a flag in the local profile.
    /// </summary>
    internal AnswerRow[] Answers =>
    [
        On(ServerRequestKind.CreateAccount, ApplyRelocationAnswer),
        BackThen(OnSuccess(ServerRequestKind.GameServicesToken, app.Players.TakeNames)),
        OnSuccess(ServerRequestKind.Rights, TakeRightsAnswer),
        BackThen(OnSuccess(ServerRequestKind.ResetProfile, ProfileWasReset)),
        BackThen(OnSuccess(ServerRequestKind.TakeFirstItem, FirstItemTaken)),
        On(ServerRequestKind.CheckAccount, AccountChecked),
        On(ServerRequestKind.LinkAccount, AccountLinked),
        BackThen(OnSuccess(ServerRequestKind.LeaveAccount, app.Players.TakeNames)),
        On(ServerRequestKind.FirstNoticeSeen, (app, _) => app.Profile.AddFlag('0')),
        On(ServerRequestKind.FindOtherProfiles, ProfilesSearched),
        On(ServerRequestKind.MergeProfiles, ProfilesMerged),
        On(ServerRequestKind.KeepProfile, ApplyAccountAnswer),
        On(ServerRequestKind.KeepProfileWithPlatform, ApplyPlatformAccountAnswer),
        On(ServerRequestKind.KeepProfileWithName, ApplyPlatformAccountAnswer),
    ];
}
