using static Lockwork.Game.Screens.AnswerRow;

namespace Lockwork.Game.Online;

// Signing in, the player's profile and account.
public sealed partial class Account
{
    /// <summary>How the server says that a profile got its account: linked with one from elsewhere, or kept by a guest.</summary>
    private const string Linked = "linked", Kept = "kept";

    internal AnswerRow[] Answers =>
    [
        On(ServerRequestKind.CreateAccount, ApplyRelocationAnswer),
        BackThen(OnSuccess(ServerRequestKind.GameServicesToken, TakeNames)),
        OnSuccess(ServerRequestKind.Rights, TakeRightsAnswer),
        BackThen(OnSuccess(ServerRequestKind.ResetProfile, ProfileWasReset)),
        BackThen(OnSuccess(ServerRequestKind.TakeFirstItem, FirstItemTaken)),
        On(ServerRequestKind.CheckAccount, AccountChecked),
        On(ServerRequestKind.LinkAccount, AccountLinked),
        BackThen(OnSuccess(ServerRequestKind.LeaveAccount, TakeNames)),
        On(ServerRequestKind.FirstNoticeSeen, (app, _) => app.Profile.AddFlag('0')),
        On(ServerRequestKind.FindOtherProfiles, ProfilesSearched),
        On(ServerRequestKind.MergeProfiles, ProfilesMerged),
        On(ServerRequestKind.KeepProfile, ApplyAccountAnswer),
        On(ServerRequestKind.KeepProfileWithPlatform, ApplyPlatformAccountAnswer),
        On(ServerRequestKind.KeepProfileWithName, ApplyPlatformAccountAnswer),
    ];

    /// <summary>An answer that lacks one of them leaves what is there.</summary>
    internal void TakeNames(KeyValueArg answer)
    {
        app.Profile.DisplayName = answer.GetString(Keys.Name, app.Profile.DisplayName);
        app.Profile.AccountName = answer.GetString(Keys.Account, app.Profile.AccountName);
        app.Bars.RefreshProfileCaption();
    }

    private void TakeRightsAnswer(KeyValueArg answer)
    {
        if (answer.GetInt(Keys.Right) == 0) return;
        bool changed = app.Profile.SetRights(answer.GetString(Keys.Letters, app.Profile.Flags.Get()));
        app.Profile.TakeOwnedItems(answer);
        app.Items.LogUsableItems();
        if (!changed) return;
        if (app.CurrentScreen == ScreenId.Catalogue) app.Map.RefreshCatalogueStates(refreshWidgets: true);
        else if (ModelScene.Instance == null) app.RebuildMainScreens();
    }

    private void ProfileWasReset(KeyValueArg answer)
    {
        TakeNewCollection(answer);
        app.Tutorial.Step = answer.GetInt(Keys.Tutorial, app.Tutorial.Step);
        app.RebuildMainScreens();
        app.PushScreen(ScreenId.ChooseFirstItem);
    }

    private void FirstItemTaken(KeyValueArg answer)
    {
        TakeNewCollection(answer);
        app.RebuildMainScreens();
        app.Items.ShowProfileItem();
    }

    private void TakeNewCollection(KeyValueArg answer)
    {
        app.Profile.Load(answer);
        app.SignIn.ApplyItemFlags(answer, verbose: false);
        if (answer.Contains(Keys.Prices)) app.Buying.ApplyItemSpecList(answer.GetString(Keys.Prices));
        app.Server.RefreshProfile();
    }

    private void AccountChecked(KeyValueArg answer)
    {
        app.PopScreen();
        if (answer.GetInt(Keys.Result) != AnswerCode.Done) return;
        TakeNames(answer);
        bool full = app.Profile.HasFullAccount;
        app.PushScreen(answer.GetString(Keys.AccountMode) switch
        {
            Linked => full ? ScreenId.AccountLinked : ScreenId.AccountUnconfirmed,
            Kept => full ? ScreenId.ProfileKept : ScreenId.ProfileKeptUnconfirmed,
            _ => full ? ScreenId.AccountLinked : ScreenId.AccountChoice,
        });
    }

    private void AccountLinked(KeyValueArg answer)
    {
        app.PopScreen();
        if (answer.GetInt(Keys.Result) != AnswerCode.Done) return;
        TakeNames(answer);
        app.Profile.SecondCounter = answer.GetInt(Keys.Tokens, app.Profile.SecondCounter);
        app.RebuildMainScreens();
        if (!app.Profile.HasFullAccount) app.PushScreen(ScreenId.AccountUnconfirmed);
    }

    private void ProfilesSearched(KeyValueArg answer)
    {
        if (answer.GetInt(Keys.Result) != AnswerCode.Done)
        {
            Util.QueueStat(UsageStatId.ProfilesNotSearched);
            app.ShowScreen(ScreenId.ProfilesNotSearched);
            return;
        }
        RewardText = answer.GetString(Keys.Text);
        if (RewardText.Length == 0) Util.QueueStat(UsageStatId.NoOtherProfiles);
        app.ShowScreen(RewardText.Length > 0 ? ScreenId.ProfilesFound : ScreenId.NoOtherProfiles);
    }

    private void ProfilesMerged(KeyValueArg answer)
    {
        bool done = answer.GetInt(Keys.Result) == AnswerCode.Done;
        Util.QueueStat(done ? UsageStatId.ProfilesMerged : UsageStatId.ProfilesNotMerged);
        app.ShowScreen(done ? ScreenId.ProfilesMerged : ScreenId.ProfilesNotMerged);
    }
}
