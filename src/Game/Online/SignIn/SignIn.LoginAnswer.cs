/*
 * Takes a good login answer apart and hands its pieces to the profile, the news, the quiz and
 * other modules. BeginSession keeps the answer in LoginAnswer and applies what can be used at
 * once. What needs the catalogue is left to ApplyLoginContent, which runs straight away if the
 * catalogue is there and otherwise after the downloads that BeginSession starts. Offline the
 * greeting is left out, and the profile comes from the local store.
 */
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Online;

// What the server tells a player who has signed in.
public sealed partial class SignIn
{
    private const float DenseDisplay = 200;

    /// <summary>
    /// Set by ApplyLoginContent when the data folder can't be written, and cleared by
    /// SayThatNothingIsKept, so that the toast comes once for each time it is set.
    /// </summary>
    private bool unkeptIsToTell;

    /// <summary>Signs what goes to the online gallery.</summary>
    public ProtectedString SessionSecret { get; } = new();

    /// <summary>Null until somebody has signed in, and again once the map was shown.</summary>
    private KeyValueArg? LoginAnswer { get; set; }

    private void BeginSession(KeyValueArg answer)
    {
        AppLog.Checkpoint(8978);
        // Kept before anything else, because ApplyLoginContent does nothing while this is null.
        LoginAnswer = answer;
        // Refusals count only since the last good login: the third one without a success in
        // between shows StoredLoginFailed.
        storedLoginFailures = 0;
        SetSessionState(SessionState.SignedIn);
        app.Server.BeginSession(answer.GetUInt(Keys.Session));
        SessionSecret.Set(answer.GetString(Keys.Secret));
        app.Tutorial.TakeStep(answer);
        NoteVersion(answer.GetString(Keys.Newest));
        app.Profile.Load(answer);
        // These ids are separated by commas, those of ItemsWithPage by spaces.
        foreach (int id in answer.GetIntList(Keys.ListedItems, ',')) app.Profile.AddListedId(id);
        TakeRights(answer);
        TakeTuning(answer);
        app.ClearHistory();
        // Has to run before ApplyLoginContent, which looks in the queue for the notices about
        // terms and stored results that are put there here.
        if (!app.OfflineMode) Greet(answer);
        AppLog.Checkpoint(9215);
        app.Pictures.TakeAddresses(answer);
        if (app.Items.Catalogue != null) ApplyLoginContent();
        else app.Pictures.StartContentDownloads();
        // Only for a dense display that is drawn coarsely: 300 shown at 150 gets the hint, while a
        // display of 150 never does.
        if (ScreenRenderer.EffectiveDpi < DenseDisplay && ScreenRenderer.NativeDisplay.Dpi > DenseDisplay)
        {
            Util.QueueStat(UsageStatId.ScreenDensityHint);
            app.News.QueueNotice(new(TextEntryKind.DensityHint, ""));
        }
        Util.QueueStat(UsageStatId.LoggedIn);
    }

    /// <summary>What needs the catalogue; runs when that is there.</summary>
    public void ApplyLoginContent()
    {
        // The catalogue may be ready before anybody has signed in. Then this ends here, and
        // BeginSession calls it again with the answer.
        if (LoginAnswer is not { } answer) return;
        app.Items.ApplyItemFlags(answer, verbose: false);
        app.Buying.ApplyItemSpecList(answer.GetString(Keys.Prices));
        app.Items.ApplyFlaggedItems(answer);
        // An id for which there is no item is passed over.
        foreach (int id in answer.GetIntList(Keys.ItemsWithPage, ' ')) app.Items.GetItem(id)?.SetListedByServer();
        if (app.OfflineMode)
        {
            app.Items.RestoreItemTexts();
            app.Server.RestoreProfileFromStore();
        }
        else app.Server.RefreshProfile();
        ShowCatalogueAtStart();
        // Stands before the return below, so that players who are past the tutorial's start are
        // told as well.
        unkeptIsToTell = !app.Server.DataFolderWritable;
        if (!app.Tutorial.IsTutorialStart && !app.Account.HasFirstItemToChoose) return;
        // Some notices come first: on the map, not over an open firearm.
        if (app.News.HasQueuedMessage(TextEntryKind.TermsOfUse) || app.News.HasQueuedMessage(TextEntryKind.StoredResults)) app.News.QueueNotice(new(TextEntryKind.OpenCatalogue, ""));
        else app.Items.OpenCatalogueOrIntro();
    }

    /// <summary>On the map or a page: an opening model takes all notices away.</summary>
    internal void SayThatNothingIsKept()
    {
        if (!unkeptIsToTell) return;
        unkeptIsToTell = false;
        const float seconds = 12;
        UiManager gui = UiManager.Instance;
        gui.ShowToast(gui.Translate("files_not_kept"), HorizontalAnchor.Centre, -1, 60, ScreenRenderer.ScreenWidth / 2, ControlFlags.None, seconds,
            LayerId.FilesToast, mode: ToastMode.Replace);
    }

    /// <summary>
    /// NewestVersion is also the text that the dialogs about updates and old versions show. An
    /// empty one leaves the status text alone; a result below 0 means that this game is the older.
    /// </summary>
    private void NoteVersion(string newest)
    {
        NewestVersion = newest;
        if (newest.Length > 0 && AnnouncementEntry.CompareVersions(AppController.AppVersion, newest) < 0)
            DevConsole.Instance.SetStatusText($"{AppController.AppVersion}, newest {newest}");
    }

    /// <summary>
    /// Needs a loaded profile, for its flags. The console's flags are updated last, when the
    /// switch, the right and the debug mode are settled.
    /// </summary>
    private void TakeRights(KeyValueArg answer)
    {
        app.DeveloperSwitch.Set(answer.GetInt(Keys.Tester));
        app.AdministratorRight.Set(answer.GetInt(Keys.Administrator));
        if (app.Profile.HasFlag('#')) DevConsole.EnableDebug();
        app.Commands.UpdateConsoleFlags();
    }

    private void TakeTuning(KeyValueArg answer)
    {
        GameDefs.Tune(answer);
        app.Buying.TakePriceFactor(answer);
        // Entry 0 of NameGroups isn't read. The text of a group is "name;value" pairs joined by
        // "|", and a piece without exactly two parts is skipped: "a;1|b|c;2;3" registers only a.
        // An empty text registers nothing.
        for (int group = 1; group < Words.NameGroups.Length; group++)
            foreach (string pair in answer.GetString(Keys.NameGroup + Words.NameGroups[group]).Split('|'))
                if (pair.Split(';') is [var name, var value]) GameDefs.RegisterGroupEntry(name, value, group);
        // The answer counts from 1 and the array from 0, so key 1 sets TouchPad[0]. A key that is
        // missing leaves the player's own setting.
        for (int i = 0; i < RangeKeys.TouchPad.Length; i++)
            if (answer.Contains(Pairs.Key(Keys.Pad, i + 1))) Host.Settings.Set(RangeKeys.TouchPad[i], answer.GetFloat(Pairs.Key(Keys.Pad, i + 1)));
        app.Quiz.TakeQuizRules(answer);
        app.Bars.TakeNextItem(answer);
        // Passes on the seconds since the time in the answer: with 940 there and a clock at 1000,
        // that is 60.
        if (answer.Contains(Keys.Refill)) app.Quiz.ScheduleRefillNotification(Util.UnixTimeNow() - answer.GetDouble(Keys.Refill));
    }

    /// <summary>Notices for the map, and what only a server can tell.</summary>
    private void Greet(KeyValueArg answer)
    {
        if (answer.GetInt(Keys.Terms) != 0) app.News.QueueNotice(new(TextEntryKind.TermsOfUse, ""));
        if (ServerTalk.RequestLog is { Count: > 0 }) app.News.QueueNotice(new(TextEntryKind.StoredResults, ""));
        app.News.ApplyFeedCounts(answer);
        app.News.LoadAnnouncements(answer);
        app.Results.TakeWeek(answer);
        // The && binds first: the hint is queued when the tutorial runs and has reached FirstHint,
        // or when the step is negative, running or not.
        if (app.Tutorial.IsTutorialRunning && app.Tutorial.Step >= Tutorial.FirstHint || app.Tutorial.Step < 0) app.News.QueueNotice(new(TextEntryKind.TutorialHint, ""));
        PlatformServices.Instance?.LoadFriends();
        app.Server.PostServerRequest(ServerRequestKind.Refresh);
        app.News.QueueNotice(new(TextEntryKind.RatingRequest, ""));
        app.News.ReportNotificationLaunch();
        // A login through the platform, and an answer without a request, count as
        // OtherMethodLogin.
        Util.QueueStat(answer.Request?.Kind switch
        {
            ServerRequestKind.StoredLogin => UsageStatId.StoredLogin,
            ServerRequestKind.AccountLogin => UsageStatId.AccountLogin,
            _ => UsageStatId.OtherMethodLogin,
        });
    }
}
