/*
 * Turns the server's sign-in answer into the state of a session. BeginSession takes over the
 * session, profile, rights, tuning and addresses, then either calls ApplyLoginContent at once or
 * starts the downloads if there is no catalogue yet. LoginAnswer carries the answer across that
 * wait, so it must stay set until ApplyLoginContent has run. Offline, the greeting is skipped and
 * texts and profile come from the store.
 */
using Lockwork.Engine.Platform;

namespace Lockwork.Game.App;

// What the server tells a player who has signed in.
public partial class AppController
{
    /// <summary>
    /// In dots per inch. The hint needs an effective density below this on a display above it, such
    /// as 160 on a native 320.
    /// </summary>
    private const float DenseDisplay = 200;

    /// <summary>
    /// Set when the data folder can't be written to, and cleared by the first toast, so that it
    /// shows once per sign-in.
    /// </summary>
    private bool unkeptIsToTell;

    // Where the archives with the items' pages lie, up to their numbers.
    private string pageArchiveAddress = "";

    /// <summary>The player who is signed in.</summary>
    public UserProfile Profile { get; } = new();

    /// <summary>Signs what goes to the online gallery.</summary>
    public ProtectedString SessionSecret { get; } = new();

    /// <summary>Null until somebody has signed in, and again once the map was shown.</summary>
    public KeyValueArg? LoginAnswer { get; private set; }

    private void BeginSession(KeyValueArg answer)
    {
        AppLog.Checkpoint(8978);
        LoginAnswer = answer;
        storedLoginFailures = 0;
        SetSessionState(SessionState.SignedIn);
        SessionId = answer.GetUInt(Keys.Session);
        SessionSecret.Set(answer.GetString(Keys.Secret));
        ResetHeartbeat();
        // Must be set before Greet, which chooses the tutorial hint by it.
        TutorialStep = OfflineMode ? Beginning.TutorialSkipped : answer.GetInt(Keys.Tutorial);
        DevConsole.LogPlain($"Tutorial step {TutorialStep}");
        NoteVersion(answer.GetString(Keys.Newest));
        Profile.Load(answer);
        foreach (int id in answer.GetIntList(Keys.ListedItems, ',')) Profile.AddListedId(id);
        // Comes after Profile.Load because it looks for a flag in the loaded profile.
        TakeRights(answer);
        TakeTuning(answer);
        ClearHistory();
        if (!OfflineMode) Greet(answer);
        AppLog.Checkpoint(9215);
        // The downloads below come after this, since it stores the archives' addresses.
        TakeAddresses(answer);
        if (Catalogue != null) ApplyLoginContent();
        else StartContentDownloads();
        if (ScreenRenderer.EffectiveDpi < DenseDisplay && ScreenRenderer.NativeDisplay.Dpi > DenseDisplay)
        {
            Util.QueueStat(UsageStatId.ScreenDensityHint);
            QueueNotice(new(TextEntryKind.DensityHint, ""));
        }
        Util.QueueStat(UsageStatId.LoggedIn);
    }

    /// <summary>What needs the catalogue; runs when that is there.</summary>
    public void ApplyLoginContent()
    {
        if (LoginAnswer is not { } answer) return;
        ApplyItemFlags(answer, verbose: false);
        ApplyItemSpecList(answer.GetString(Keys.Prices));
        ApplyFlaggedItems(answer);
        // Ids that the catalogue doesn't know are passed over.
        foreach (int id in answer.GetIntList(Keys.ItemsWithPage, ' ')) GetItem(id)?.SetListedByServer();
        if (OfflineMode)
        {
            RestoreItemTexts();
            RestoreProfileFromStore();
        }
        else RefreshProfile();
        ShowCatalogueAtStart();
        unkeptIsToTell = !DataFolderWritable;
        if (!IsTutorialStart) return;
        // Some notices come first: on the map, not over an open firearm.
        if (HasQueuedMessage(TextEntryKind.TermsOfUse) || HasQueuedMessage(TextEntryKind.StoredResults)) QueueNotice(new(TextEntryKind.OpenCatalogue, ""));
        else OpenCatalogueOrIntro();
    }

    /// <summary>What was reached with each item. Items that the answer doesn't name have reached nothing, unless it says that it is a part.</summary>
    public void ApplyItemFlags(KeyValueArg answer, bool verbose)
    {
        if (Catalogue is not { } catalogue) return;
        // Only a full answer that names a player wipes old progress; a partial one leaves unnamed
        // items as they were.
        if (answer.GetInt(Keys.Partial) != 1 && answer.Contains(Keys.PlayerId))
            foreach (WeaponModel item in catalogue.Values) item.ClearProgress();
        foreach ((string key, string value) in answer.Pairs)
        {
            // The item's id follows the prefix in the key. Keys with anything but a number there,
            // or with an unknown id, are skipped.
            if (!key.StartsWith(Keys.Done, StringComparison.Ordinal) || !Util.TryParseInt(key.AsSpan(Keys.Done.Length), out int id)
                || GetItem(id) is not { } item) continue;
            uint before = item.ProgressBits;
            // Replaces the item's bits as a whole, in a partial answer too; nothing is merged.
            item.ProgressBits = Util.ParseUInt(value);
            if (verbose) DevConsole.LogPlain($"Item {id} ({item.Key}): {before:x} becomes {item.ProgressBits:x}");
        }
    }

    /// <summary>On the map or a page: an opening model takes all notices away.</summary>
    private void SayThatNothingIsKept()
    {
        if (!unkeptIsToTell) return;
        unkeptIsToTell = false;
        const float seconds = 12;
        UiManager gui = UiManager.Instance;
        gui.ShowToast(gui.Translate("files_not_kept"), HorizontalAnchor.Centre, -1, 60, ScreenRenderer.ScreenWidth / 2, ControlFlags.None, seconds,
            LayerId.FilesToast, mode: ToastMode.Replace);
    }

    private void NoteVersion(string newest)
    {
        NewestVersion = newest;
        // Below 0 means that the running version is older than the newest.
        if (newest.Length > 0 && AnnouncementEntry.CompareVersions(AppVersion, newest) < 0)
            DevConsole.Instance.SetStatusText($"{AppVersion}, newest {newest}");
    }

    private void TakeRights(KeyValueArg answer)
    {
        TesterRight.Set(answer.GetInt(Keys.Tester));
        AdministratorRight.Set(answer.GetInt(Keys.Administrator));
        if (Profile.HasFlag('#')) DevConsole.EnableDebug();
        UpdateConsoleFlags();
    }

    private void TakeTuning(KeyValueArg answer)
    {
        GameDefs.Tune(answer);
        PriceFactor = answer.GetFloat(Keys.PriceFactor, 1);
        // Group 0 is left out. The text is split into name;value pairs at each bar: "a;1|b|c;2;3"
        // registers only a, as the other pieces don't have exactly two parts.
        for (int group = 1; group < Words.NameGroups.Length; group++)
            foreach (string pair in answer.GetString(Keys.NameGroup + Words.NameGroups[group]).Split('|'))
                if (pair.Split(';') is [var name, var value]) GameDefs.RegisterGroupEntry(name, value, group);
        // The answer counts pads from 1, the array from 0. A pad that isn't in the answer keeps
        // its stored setting.
        for (int i = 0; i < RangeKeys.TouchPad.Length; i++)
            if (answer.Contains(Pairs.Key(Keys.Pad, i + 1))) Host.Settings.Set(RangeKeys.TouchPad[i], answer.GetFloat(Pairs.Key(Keys.Pad, i + 1)));
        TakeQuizRules(answer);
        ItemCountdownKey = answer.GetString(Keys.NextItem);
        // On the game's clock, not in Unix time: at 50 with 3600 seconds to go it ends at 3650. 0
        // means no countdown.
        ItemCountdownEnd = ItemCountdownKey.Length > 0 ? (float)Host.Clock.Time + answer.GetInt(Keys.NextItemIn) : 0;
        // Hands over the seconds since the refill time, not the time itself.
        if (answer.Contains(Keys.Refill)) ScheduleRefillNotification(Util.UnixTimeNow() - answer.GetDouble(Keys.Refill));
    }

    /// <summary>Notices for the map, and what only a server can tell.</summary>
    private void Greet(KeyValueArg answer)
    {
        if (RequestLog is { Count: > 0 }) QueueNotice(new(TextEntryKind.StoredResults, ""));
        ApplyFeedCounts(answer);
        LoadAnnouncements(answer);
        // The && binds first: a hint is queued in a running tutorial from FirstHint on, or at any
        // negative step.
        if (IsTutorialRunning && TutorialStep >= FirstHint || TutorialStep < 0) QueueNotice(new(TextEntryKind.TutorialHint, ""));
        PlatformServices.Instance?.LoadFriends();
        PostServerRequest(ServerRequestKind.Refresh);
        QueueNotice(new(TextEntryKind.RatingRequest, ""));
        ReportNotificationLaunch();
        // An answer without a request also counts as another method.
        Util.QueueStat(answer.Request?.Kind switch
        {
            ServerRequestKind.StoredLogin => UsageStatId.StoredLogin,
            ServerRequestKind.AccountLogin => UsageStatId.AccountLogin,
            _ => UsageStatId.OtherMethodLogin,
        });
    }

    private void TakeAddresses(KeyValueArg answer)
    {
        LanguageArchiveAddress = answer.GetString(Keys.LanguageArchive);
        CatalogueArchiveAddress = answer.GetString(Keys.CatalogueArchive);
        AtlasArchiveAddress = answer.GetString(Keys.AtlasArchive);
        MusicArchiveAddress = answer.GetString(Keys.MusicArchive);
        ImageArchiveAddress = answer.GetString(Keys.ImageArchive);
        // Only the front part of an address: BuildItemArchiveAddress adds a number for ten items
        // at a time, so item 25 gives 25 / 10 + 1 = 3, written 003.
        pageArchiveAddress = answer.GetString(Keys.PageArchive);
    }
}
