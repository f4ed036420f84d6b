/*
 * Takes the server's answers about signing in, profiles and accounts. accountAnswers pairs each
 * kind of request with the method that handles its answer; the method reads the answer's keys,
 * updates the profile and then chooses the screen. VisitedPlayerId and VisitedProfile decide whose
 * collection is in view: an id below 0 with a null profile stands for the player's own. State is
 * updated before screens are rebuilt or shown, because they are built from it.
 */
namespace Lockwork.Game.App;

// Signing in, the player's profile and account.
public partial class AppController
{
    /// <summary>How the server says that a profile got its account: linked with one from elsewhere, or kept by a guest.</summary>
    private const string Linked = "linked", Kept = "kept";

    /// <summary>
    /// The rows are built anew at each read. Their lambdas get the app as an argument and capture
    /// nothing, which lets the table be static.
    /// </summary>
    private static AnswerRow[] accountAnswers =>
    [
        On(ServerRequestKind.AccountLogin, (app, answer) => app.LoginAnswered(answer)),
        On(ServerRequestKind.GameServicesLogin, (app, answer) => app.LoginAnswered(answer)),
        On(ServerRequestKind.StoredLogin, (app, answer) => app.LoginAnswered(answer)),
        On(ServerRequestKind.NewGuest, (app, answer) => app.ApplyAccountResponse(answer)),
        On(ServerRequestKind.CreateAccount, (app, answer) => app.ApplyRelocationAnswer(answer)),
        BackThen(On(ServerRequestKind.Profile, (app, answer) => app.ProfileArrived(answer))),
        BackThen(OnSuccess(ServerRequestKind.VisitPlayer, (app, answer) => app.VisitPlayer(answer))),
        BackThen(On(ServerRequestKind.AccountNotice, (app, answer) => app.ShowNoticeText(answer, ScreenId.AccountNotice))),
        BackThen(OnSuccess(ServerRequestKind.GameServicesToken, (app, answer) => app.TakeNames(answer))),
        OnSuccess(ServerRequestKind.Rights, (app, answer) => app.TakeRightsAnswer(answer)),
        BackThen(OnSuccess(ServerRequestKind.ResetProfile, (app, answer) => app.ProfileWasReset(answer))),
        BackThen(OnSuccess(ServerRequestKind.TakeFirstItem, (app, answer) => app.FirstItemTaken(answer))),
        On(ServerRequestKind.CheckAccount, (app, answer) => app.AccountChecked(answer)),
        On(ServerRequestKind.LinkAccount, (app, answer) => app.AccountLinked(answer)),
        BackThen(OnSuccess(ServerRequestKind.LeaveAccount, (app, answer) => app.TakeNames(answer))),
        On(ServerRequestKind.FirstNoticeSeen, (app, _) => app.Profile.AddFlag('0')),
        On(ServerRequestKind.FindOtherProfiles, (app, answer) => app.ProfilesSearched(answer)),
        On(ServerRequestKind.MergeProfiles, (app, answer) => app.ProfilesMerged(answer)),
        On(ServerRequestKind.KeepProfile, (app, answer) => app.ApplyAccountAnswer(answer)),
        On(ServerRequestKind.KeepProfileWithPlatform, (app, answer) => app.ApplyPlatformAccountAnswer(answer)),
        On(ServerRequestKind.KeepProfileWithName, (app, answer) => app.ApplyPlatformAccountAnswer(answer)),
    ];

    /// <summary>Why the login was refused.</summary>
    public ScreenSubMode ScreenSubMode { get; set; }

    /// <summary>Of the visited player, where the platform has a second one.</summary>
    private int visitedSecondId;

    private void LoginAnswered(KeyValueArg answer)
    {
        // Set back before the answer is applied, so that whatever the login response adds to the
        // count is kept.
        refusedRequests = 0;
        ApplyLoginResponse(answer);
    }

    private void ProfileArrived(KeyValueArg answer)
    {
        UserProfile shown = GetProfile();
        bool changed = shown.Load(answer);
        shown.LoadDays(answer);
        // The request, not the answer, tells whether items were asked for; the item flags are
        // applied only then.
        bool withItems = answer.Request!.GetValue(Keys.A) == Keys.Yes || answer.Request.GetValue(Keys.B) == Keys.Yes;
        if (withItems) ApplyItemFlags(answer, verbose: false);
        // Read as withItems || (changed && VisitedProfile == null): a change in a visited player's
        // profile alone rebuilds nothing.
        if (withItems || changed && VisitedProfile == null) RebuildMainScreens();
        PushScreen(ScreenId.Profile);
        if (VisitedPlayerId < 0) RefreshProfile();
    }

    /// <summary>Shows another player's collection, or the own one again.</summary>
    private void VisitPlayer(KeyValueArg answer)
    {
        SelectedItemId = -1;
        // An answer without the id gives -1, which leads back to the own collection. Id and
        // VisitedProfile must both be set before GetProfile() is asked, so that the answer is
        // loaded into the profile now in view.
        VisitedPlayerId = answer.GetInt(Keys.OtherId, -1);
        visitedSecondId = answer.GetInt(Keys.SecondId, -1);
        VisitedProfile = VisitedPlayerId < 0 ? null : new UserProfile();
        GetProfile().Load(answer);
        ApplyItemFlags(answer, verbose: false);
        BeginMapAnew();
        Gui.CloseLayer(LayerId.VisitedPlayer);
        BuildHeaderBar();
        ShowScreen(ScreenId.Catalogue, force: true);
        AfterLoginAction? action = PendingProfileAction;
        // Cleared before it runs, so that it runs once and a new action that it may set isn't
        // wiped.
        PendingProfileAction = null;
        action?.Run();
    }

    private void ShowNoticeText(KeyValueArg answer, ScreenId screen)
    {
        // Without a text of its own, the answer's notice falls back to LastAnswerText.
        NoticeText = answer.GetString(Keys.Text, LastAnswerText);
        PushScreen(screen);
    }

    /// <summary>An answer that lacks one of them leaves what is there.</summary>
    private void TakeNames(KeyValueArg answer)
    {
        Profile.DisplayName = answer.GetString(Keys.Name, Profile.DisplayName);
        Profile.AccountName = answer.GetString(Keys.Account, Profile.AccountName);
        RefreshProfileCaption();
    }

    private void TakeRightsAnswer(KeyValueArg answer)
    {
        if (answer.GetInt(Keys.Right) == 0) return;
        // If the letters are missing, the current flags are passed in again. The result only
        // decides about the screens: owned items are taken either way.
        bool changed = Profile.SetRights(answer.GetString(Keys.Letters, Profile.Flags.Get()));
        TakeOwnedItems(answer);
        LogUsableItems();
        if (!changed) return;
        // With a model open, the main screens are left as they are; the catalogue is refreshed
        // only if it is the current screen.
        if (CurrentScreen == ScreenId.Catalogue) RefreshCatalogueStates(refreshWidgets: true);
        else if (ModelScene.Instance == null) RebuildMainScreens();
    }

    private void ProfileWasReset(KeyValueArg answer)
    {
        TakeNewCollection(answer);
        // The step stays as it is if the answer has none. It is set before the rebuild, so that
        // the main screens already see it.
        TutorialStep = answer.GetInt(Keys.Tutorial, TutorialStep);
        RebuildMainScreens();
        PushScreen(ScreenId.ChooseFirstItem);
    }

    private void FirstItemTaken(KeyValueArg answer)
    {
        TakeNewCollection(answer);
        RebuildMainScreens();
        ShowProfileItem();
    }

    /// <summary>
    /// Shared by a reset and by the choice of the first item. Prices are replaced only if the
    /// answer brings some, and the profile is refreshed last, when all of it is in place.
    /// </summary>
    private void TakeNewCollection(KeyValueArg answer)
    {
        Profile.Load(answer);
        ApplyItemFlags(answer, verbose: false);
        if (answer.Contains(Keys.Prices)) ApplyItemSpecList(answer.GetString(Keys.Prices));
        RefreshProfile();
    }

    private void AccountChecked(KeyValueArg answer)
    {
        // The current screen goes whatever the result, so a failed check just leads back to the
        // one below.
        PopScreen();
        if (answer.GetInt(Keys.Result) != AnswerCode.Done) return;
        TakeNames(answer);
        bool full = Profile.HasFullAccount;
        // The mode and the account's state choose together: "kept" without a full account shows
        // ProfileKeptUnconfirmed. A missing or unknown mode shows AccountLinked with a full
        // account, else AccountChoice. The state is read after TakeNames, so that what the answer
        // changed counts.
        PushScreen(answer.GetString(Keys.AccountMode) switch
        {
            Linked => full ? ScreenId.AccountLinked : ScreenId.AccountUnconfirmed,
            Kept => full ? ScreenId.ProfileKept : ScreenId.ProfileKeptUnconfirmed,
            _ => full ? ScreenId.AccountLinked : ScreenId.AccountChoice,
        });
    }

    private void AccountLinked(KeyValueArg answer)
    {
        // As with the check, a failure only closes the screen; names, tokens and main screens stay
        // untouched.
        PopScreen();
        if (answer.GetInt(Keys.Result) != AnswerCode.Done) return;
        TakeNames(answer);
        Profile.SecondCounter = answer.GetInt(Keys.Tokens, Profile.SecondCounter);
        RebuildMainScreens();
        // Pushed after the rebuild, so that it lies on top of the new main screens.
        if (!Profile.HasFullAccount) PushScreen(ScreenId.AccountUnconfirmed);
    }

    private void ProfilesSearched(KeyValueArg answer)
    {
        // Three ways out: a failed search, a search with a text about what was found, and one with
        // an empty text, which means no other profiles. The failure and the empty result are
        // counted here; a find isn't.
        if (answer.GetInt(Keys.Result) != AnswerCode.Done)
        {
            Util.QueueStat(UsageStatId.ProfilesNotSearched);
            ShowScreen(ScreenId.ProfilesNotSearched);
            return;
        }
        RewardText = answer.GetString(Keys.Text);
        if (RewardText.Length == 0) Util.QueueStat(UsageStatId.NoOtherProfiles);
        ShowScreen(RewardText.Length > 0 ? ScreenId.ProfilesFound : ScreenId.NoOtherProfiles);
    }

    /// <summary>
    /// Only the result code is read: it picks both the count and the screen, and the profile held
    /// here isn't changed.
    /// </summary>
    private void ProfilesMerged(KeyValueArg answer)
    {
        bool done = answer.GetInt(Keys.Result) == AnswerCode.Done;
        Util.QueueStat(done ? UsageStatId.ProfilesMerged : UsageStatId.ProfilesNotMerged);
        ShowScreen(done ? ScreenId.ProfilesMerged : ScreenId.ProfilesNotMerged);
    }
}
