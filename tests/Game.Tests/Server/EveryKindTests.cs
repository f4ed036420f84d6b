/*
 * Signs a real game in to a test server, then posts the request kinds one after another in the
 * same session and looks for harm after each. The kinds are those of the enum without the ones in
 * others; the values sent with them come from asked. All of them act on one account, so what one
 * kind changes is still there when the next is asked. Faults are gathered in a list and asserted
 * once at the end, so a single run names every kind that misbehaves.
 */
namespace Lockwork.Game.Tests.Server;

/// <summary>The real game asks the real server for everything, with the values that it sends, and reads what comes back.</summary>
public sealed class EveryKindTests
{
    /// <summary>
    /// The pairs are sent in the order written here. A kind that is missing both here and in others
    /// is still asked, with no pairs at all. The Keys.Once values differ, 1 to 4, so no two
    /// requests of the run share one.
    /// </summary>
    private static readonly Dictionary<ServerRequestKind, (string Key, string Value)[]> asked = new()
    {
        [ServerRequestKind.OpenItem] = [(Keys.Item, "service_pistol"), (Keys.View, Keys.StoreOnly), (Keys.Texts, Keys.SendTexts)],
        [ServerRequestKind.GrantItem] = [(Keys.Item, "1")],
        [ServerRequestKind.FinishItem] = [(Keys.Item, "1")],
        [ServerRequestKind.RefillRate] = [(Keys.Text, "1")],
        [ServerRequestKind.ShowItem] = [(Keys.Item, "1")],
        [ServerRequestKind.HideItem] = [(Keys.Item, "1")],
        [ServerRequestKind.SceneClosed] = [(Keys.Seconds, "30")],
        [ServerRequestKind.ItemLeaderboard] = [(Keys.Item, "6"), (Keys.Topic, "alltime"), (Keys.Platform, ""), (Keys.Choice, "all")],
        [ServerRequestKind.DatedRecords] = [(Keys.Scope, "alltime"), (Keys.Filter, "everybody"), (Keys.First, "0")],
        [ServerRequestKind.ItemStatistics] = [(Keys.Item, "6")],
        [ServerRequestKind.Profile] = [(Keys.Id, "-1"), (Keys.Second, "-1"), (Keys.A, "0"), (Keys.B, "0")],
        [ServerRequestKind.News] = [(Keys.Language, "en")],
        [ServerRequestKind.ActivityResult] = [(Keys.Item, "6"), (Keys.Activity, "timedstrip"), (Keys.Seconds, "70.5"), (Keys.Hints, "0"), (Keys.Blocked, "1"), (Keys.Once, "1")],
        [ServerRequestKind.RangeResult] = [(Keys.Item, "6"), (Keys.Results, "1,0,0,1"), (Keys.Stamp, "x"), (Keys.Score, "12"), (Keys.Seconds, "40"), (Keys.Once, "2")],
        [ServerRequestKind.ChecklistResult] = [(Keys.Item, "6"), (Keys.Activity, "operate"), (Keys.Once, "3")],
        [ServerRequestKind.BuyVariant] = [(Keys.Item, "1"), (Keys.State, "1"), (Keys.Variant, Keys.FirstPrice), (Keys.Once, "4")],
        [ServerRequestKind.BuyUnlock] = [(Keys.Item, "1"), (Keys.Id, "")],
        [ServerRequestKind.AddFriend] = [(Keys.Name, "Nobody")],
        [ServerRequestKind.RemoveFriend] = [(Keys.Id, "99")],
        [ServerRequestKind.VisitPlayer] = [(Keys.Id, "-1")],
        [ServerRequestKind.ItemGuide] = [(Keys.Item, "service_pistol")],
        [ServerRequestKind.NewsSeen] = [(Keys.News, "1")],
        [ServerRequestKind.CreateAccount] = [(Keys.Name, "Anna"), (Keys.Email, "a@example.org"), (Keys.Password, "5eb65d433a752f20d1da4eb86c784c8a"), (Keys.Consent, "1")],
        [ServerRequestKind.OpenRange] = [(Keys.Item, "service_pistol"), (Keys.Platform, "")],
        [ServerRequestKind.FriendList] = [(Keys.Index, "0")],
        [ServerRequestKind.TutorialStep] = [(Keys.Step, "16"), (Keys.Of, "16")],
        [ServerRequestKind.QuizResult] = [(Keys.Stamp, "x"), (Keys.Right, "3")],
        [ServerRequestKind.ItemRecords] = [(Keys.Item, "6")],
        [ServerRequestKind.ModelOpened] = [(Keys.Item, "service_pistol"), (Keys.View, "strip")],
        [ServerRequestKind.PaintJobs] = [(Keys.Item, "6"), (Keys.Jobs, "x"), (Keys.Length, "1")],
        [ServerRequestKind.Feed] = [(Keys.First, "1"), (Keys.Count, "32")],
        [ServerRequestKind.AnnouncementQuery] = [(Keys.News, "1"), (Keys.Language, "en")],
        [ServerRequestKind.NewsQuery] = [(Keys.Row, "1"), (Keys.Code, "1")],
        [ServerRequestKind.SuggestItem] = [(Keys.Text, "A musket"), (Keys.Flag, "1")],
        [ServerRequestKind.Message] = [(Keys.Title, "Hello"), (Keys.Text, "Well done")],
        [ServerRequestKind.Favourites] = [(Keys.Items, "6 1")],
        [ServerRequestKind.LockSetting] = [(Keys.On, "1")],
        [ServerRequestKind.Comparison] = [(Keys.Slot, "99")],
        [ServerRequestKind.SkipPart] = [(Keys.Model, "service_pistol"), (Keys.Part, "3"), (Keys.Marked, "1")],
        [ServerRequestKind.ComparisonResult] = [(Keys.Quiz, "0"), (Keys.Answers, "x"), (Keys.Finished, "1")],
        [ServerRequestKind.ClearSkippedParts] = [(Keys.Model, "service_pistol")],
        [ServerRequestKind.TakeFirstItem] = [(Keys.Item, "6")],
    };

    /// <summary>They end the session, as they should, or are asked on the way to one.</summary>
    private static readonly ServerRequestKind[] others =
    [
        ServerRequestKind.None, ServerRequestKind.AccountLogin, ServerRequestKind.GameServicesLogin, ServerRequestKind.StoredLogin, ServerRequestKind.NewGuest,
        ServerRequestKind.SwitchAccount,
    ];

    /// <summary>
    /// The kinds are not isolated from each other: they run in the order of their enum values, and
    /// a fault reported for one may have its cause in a change that an earlier one made.
    /// </summary>
    [Fact]
    public void Nothing_is_lost_by_any_answer_and_nobody_is_left_waiting()
    {
        // Both are using declarations, so the game is disposed before the server that it talks to.
        using var server = new TestServer();
        using TestGame game = server.Play();
        AppController app = AppController.Instance!;
        game.Await(() => app.SignIn.SessionState >= SessionState.SignedIn);
        app.SignIn.LoginOrRegister();
        // Signing in has ended only when the catalogue has arrived and its screen is up. The loop
        // goes back to that screen before each kind, and the account must exist before the update
        // below.
        game.Await(() => app.Items.Catalogue != null && app.CurrentScreen == ScreenId.Catalogue);
        // There is no WHERE, so the guest's row is met without knowing its number. The rights keep
        // developers' commands from being refused, the money lets purchases go through, and a
        // score above zero gives a loss of points something to show.
        server.Change("UPDATE account SET tester = 1, administrator = 1, score = 700, currency = 5000, tokens = 70");

        List<string> faults = [];
        // Except yields a set, so enum names that share one value are asked once.
        foreach (ServerRequestKind kind in Enum.GetValues<ServerRequestKind>().Except(others))
        {
            // A kind without an entry gets an empty list, so a new enum member is tested without a
            // change here.
            var pairs = asked.GetValueOrDefault(kind, []);
            // Each kind starts from the catalogue, whatever screen the last answer left open.
            app.ShowScreen(ScreenId.Catalogue, force: true);
            // A model that is only to be kept comes behind a window of its own.
            if (!ServerTalk.IsQuietRequestKind(kind) && kind != ServerRequestKind.OpenItem) app.PushScreen(ScreenId.LoadingProfile);
            // The last failure stays in FailedAnswer after its own request, so it is compared
            // before and after; otherwise one failed kind would be blamed on all that follow.
            KeyValueArg? failed = app.Server.FailedAnswer;
            (string, int, int) before = (app.Profile.DisplayName, app.Profile.Points, app.Profile.PlayerId);
            // Keys and values travel as two parallel lists: the value at an index belongs to the
            // key at the same index. Both are built from the same pairs, which keeps them equal in
            // length and order.
            app.Server.PostServerRequest(kind, [.. pairs.Select(pair => pair.Key)], [.. pairs.Select(pair => pair.Value)]);
            // First the queue has to empty, then the game gets a little more time to act on the
            // answer, since the checks below read its screens and profile.
            game.Await(() => WebRequestQueue.Instance.Requests.Count == 0);
            game.Wait(1);
            if (app.Server.FailedAnswer != failed) faults.Add($"{kind} failed: {app.Server.FailedAnswer!.ErrorText}");
            // A spinner that is still there means that the answer did not take the waiting screen
            // away. OpenItem had no such screen pushed above and is left out here as well.
            if (game.Gui.FindControl(ElementId.Spinner) != null && kind != ServerRequestKind.OpenItem) faults.Add($"{kind} leaves the player waiting on {app.CurrentScreen}");
            if (app.Profile.DisplayName != before.Item1 || app.Profile.PlayerId != before.Item3) faults.Add($"{kind} takes the name away");
            // Points may rise, as some of these kinds bring a reward; only a drop is a fault, and
            // only ResetProfile may cause one.
            if (app.Profile.Points < before.Item2 && kind != ServerRequestKind.ResetProfile) faults.Add($"{kind} takes points away");
            // The pattern also matches null, so a list that has vanished is reported like an empty
            // one.
            if (app.Profile.UnlockedItems is not { Length: > 0 }) faults.Add($"{kind} takes items away");
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }
}
