/*
 * Checks what the application does when answers of the server fail, come late, come empty or come
 * full of noise. Some tests post real requests to the server of a MapGame and wait until
 * WebRequestQueue is empty; the others build a KeyValueArg by hand and give it straight to
 * AppController.HandleMessage, as if it had just arrived. The long theory walks through the table
 * of answers, compares Belongings before and after, and lets IsHomeAgain play the player who looks
 * for a way out. Its game is used again from round to round as long as it ends on the catalogue.
 */
using Lockwork.Engine.Input;

namespace Lockwork.Game.Tests.Screens;

/// <summary>No answer takes anything away by mistake, and after each the player can go on.</summary>
public sealed class AnswerTableTests
{
    /// <summary>
    /// Bounds the loop in IsHomeAgain, so that a screen without an exit ends as a fault and not as
    /// a test that hangs. The check for home stands at the top of a round, so home has to be
    /// reached within nine presses; the tenth isn't looked at any more.
    /// </summary>
    private const int WaysBack = 10;

    /// <summary>They begin a session; what they lack is told elsewhere.</summary>
    private static readonly ServerRequestKind[] logins =
        [ServerRequestKind.AccountLogin, ServerRequestKind.GameServicesLogin, ServerRequestKind.NewGuest, ServerRequestKind.StoredLogin, ServerRequestKind.SwitchAccount];

    /// <summary>Even without a word more, they tell that somebody is a friend now, or no longer.</summary>
    private static readonly ServerRequestKind[] changing = [ServerRequestKind.AddFriend, ServerRequestKind.RemoveFriend];

    /// <summary>What the player looks at until the answer comes; the others are asked behind his back.</summary>
    private static readonly Dictionary<ServerRequestKind, ScreenId> waiting = new()
    {
        [ServerRequestKind.Profile] = ScreenId.LoadingProfile, [ServerRequestKind.VisitPlayer] = ScreenId.LoadingProfile, [ServerRequestKind.News] = ScreenId.LoadingNews,
        [ServerRequestKind.ItemLeaderboard] = ScreenId.LoadingLeaderboard, [ServerRequestKind.DatedRecords] = ScreenId.LoadingRecords,
        [ServerRequestKind.ItemStatistics] = ScreenId.LoadingStatistics, [ServerRequestKind.Message] = ScreenId.SendingMessage, [ServerRequestKind.CheckAccount] = ScreenId.CheckingAccount,
        [ServerRequestKind.Comparison] = ScreenId.Waiting, [ServerRequestKind.BuyUnlock] = ScreenId.BuyingUnlock, [ServerRequestKind.BuyVariant] = ScreenId.BuyingVariant,
        [ServerRequestKind.TakeFirstItem] = ScreenId.TakingFirstItem, [ServerRequestKind.FindOtherProfiles] = ScreenId.FindingProfiles, [ServerRequestKind.MergeProfiles] = ScreenId.MergingProfiles,
        [ServerRequestKind.SuggestItem] = ScreenId.SendingSuggestion, [ServerRequestKind.NewsQuery] = ScreenId.ClaimingMilestone, [ServerRequestKind.RedeemCode] = ScreenId.RedeemingCode,
        [ServerRequestKind.CreateAccount] = ScreenId.CreatingAccount, [ServerRequestKind.LeaveAccount] = ScreenId.LeavingAccount, [ServerRequestKind.ResetProfile] = ScreenId.ResettingProfile,
        [ServerRequestKind.OpenRange] = ScreenId.OpeningRange, [ServerRequestKind.OpenItem] = ScreenId.OpeningItem, [ServerRequestKind.RestartTutorial] = ScreenId.ReloadingProfile,
        [ServerRequestKind.ActivityResult] = ScreenId.SendingActivityResult, [ServerRequestKind.RangeResult] = ScreenId.SendingRangeResult,
        [ServerRequestKind.StartQuiz] = ScreenId.StartingQuiz, [ServerRequestKind.QuizResult] = ScreenId.SendingQuizResult,
    };

    /// <summary>Every key that an answer may have.</summary>
    private static readonly string[] keys = [.. typeof(Keys).GetFields().Where(field => field is { IsLiteral: true, FieldType.Name: "String" }).Select(field => (string)field.GetValue(null)!).Distinct()];

    /// <summary>
    /// Asked for anew at each use and not kept, because the long theory replaces its MapGame midway
    /// and a kept reference could belong to the game before.
    /// </summary>
    private static AppController App => AppController.Instance!;

    /// <summary>
    /// The banner on show is that of OpenItem, but the failure belongs to a Heartbeat, which has no
    /// entry in the table of waiting screens. The spinner stands for the banner, and half a second
    /// gives it time to vanish if the failure were taken for its own.
    /// </summary>
    [Fact]
    public void What_fails_behind_the_players_back_takes_no_banner_away()
    {
        using var map = new MapGame();
        App.PushScreen(ScreenId.OpeningItem);
        // Only the kind in Request tells whose failure this is. Nothing was sent, so the queue
        // plays no part here.
        var answer = new KeyValueArg { Request = new ServerRequest(App.MainScreen, ServerRequestKind.Heartbeat, 0, MessageSubId.None, "", [], []) };
        App.HandleMessage(MessageId.TransportFailed, MessageSubId.None, null, 0, answer);
        map.Game.Wait(0.5f);
        Assert.NotNull(map.Game.Gui.FindControl(ElementId.Spinner));
    }

    /// <summary>A new player agrees to the terms, and the first firearm opens at once.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_banner_waits_for_its_own_answer(bool isLost)
    {
        using var map = new MapGame();
        // Has to come before the request is posted: then the true case meets a failed transport
        // and the false case a real answer.
        if (isLost) map.Server.Stop();
        App.Server.PostServerRequest(ServerRequestKind.TermsAccepted);
        // Pushed while the answer to TermsAccepted is still awaited, so that this answer finds the
        // banner of another request on the screen.
        App.PushScreen(ScreenId.OpeningItem);
        map.Game.Await(() => WebRequestQueue.Instance.Requests.Count == 0);
        Assert.Equal(ScreenId.OpeningItem, App.CurrentScreen);
        Assert.NotNull(map.Game.Gui.FindControl(ElementId.Spinner));
    }

    /// <summary>
    /// The two toggles follow each other without a wait, so both requests can be under way
    /// together. Then a request with only item 1 is posted, the state after the first toggle, as if
    /// the older one had come in last. The account must hold both all the same.
    /// </summary>
    [Fact]
    public void Stars_that_overtake_each_other_on_the_way_to_the_server_are_right_in_the_end()
    {
        using var map = new MapGame();
        App.Items.GetItem(1)!.ToggleFlagged();
        App.Items.GetItem(6)!.ToggleFlagged();
        map.Game.Await(() => WebRequestQueue.Instance.Requests.Count == 0);
        App.Server.PostServerRequest(ServerRequestKind.Favourites, (Keys.Items, "1"));
        map.Game.Await(() => WebRequestQueue.Instance.Requests.Count == 0);
        Assert.Equal(1, map.Server.Count("SELECT count(*) FROM account WHERE favourites = '1 6'"));
    }

    /// <summary>
    /// Without noise each kind gets nine answers that carry nothing but a code; with noise it gets
    /// one, code 0 with the other keys filled. Faults are gathered and asserted at the end, so one
    /// run names every kind and code that went wrong.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Answers_with_nothing_but_a_code_change_nothing_and_after_noise_the_game_goes_on(bool noise)
    {
        // Not a using variable, since the loop puts a new game in its place; Leave disposes
        // whichever is current.
        var map = new MapGame();
        var faults = new List<string>();
        // The table is taken once, from the first game, and the loop goes on over it even after
        // the map was replaced.
        foreach (ServerRequestKind kind in App.Answers.Keys.Except(logins))
            foreach (int code in noise ? [0] : new[] { 0, 1, 2, 3, 4, 5, 77, AnswerCode.NotUsable, AnswerCode.OtherServer })
            {
                TestGame game = map.Game;
                // Has to be taken before the waiting screen is pushed and the answer handled, or a
                // change would be in both texts and go unnoticed.
                string before = Belongings();
                if (waiting.TryGetValue(kind, out ScreenId screen)) App.PushScreen(screen);
                var answer = new KeyValueArg([Keys.Result], [Pairs.Text(code)]) { Request = new ServerRequest(App.MainScreen, kind, 0, MessageSubId.None, "", [], []) };
                // The noise mixes a digit, separators, a line break and an opened tag, and ends in
                // the key, so a value that turns up somewhere tells where it came from. The
                // archive gets an address on the test's own server instead, so that the download
                // fails there.
                if (noise)
                    foreach (string key in keys.Where(key => key != Keys.Result)) answer.Set(key, key == Keys.Archive ? App.Server.GetServerBaseUrl() + "/archives/none.zip" : "7;|-x,=\n<b" + key);
                App.HandleMessage(MessageId.AnswerAccepted, MessageSubId.None, null, 0, answer);
                // What the answer sets off may need some frames to begin. Without this pause the
                // next condition could hold before a request or a transition has even started.
                game.Wait(0.3f);
                game.Await(() => WebRequestQueue.Instance.Requests.Count == 0 && !ScreenRenderer.IsTransitionActive);
                // Noise may rightly bring other numbers, and the two kinds about friends change
                // the list by their nature, so neither is compared.
                if (Belongings() is var after && after != before && !noise && !changing.Contains(kind)) faults.Add($"{kind} {code}: {after} instead of {before}");
                if (game.Gui.FindControl(ElementId.Spinner) != null) faults.Add($"{kind} {code} leaves the player waiting on {App.CurrentScreen}");
                // Has to be the last of the three checks, since it strikes keys and leaves the
                // screen that the spinner was looked for on.
                if (!IsHomeAgain(game)) faults.Add($"{kind} {code}: no way back from {App.CurrentScreen}");
                // A game back on the catalogue serves the next answer too, which saves building
                // one for each code.
                if (App.CurrentScreen == ScreenId.Catalogue) continue;
                // Some answers end the session, as they should.
                Leave();
                map = new MapGame();
            }
        // Comes before the assertion, which throws when there are faults and would leave the last
        // game undisposed.
        Leave();
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        // Noise is logged, as it should be.
        void Leave()
        {
            // The value is thrown away: the getter is called for its effect, and that has to
            // happen before Dispose.
            if (noise) _ = map.Game.Errors;
            map.Dispose();
        }
    }

    /// <summary>
    /// One text serves both to compare and to report. Missing unlocked items count as an empty
    /// list, and without a catalogue the progress is left blank.
    /// </summary>
    private static string Belongings() =>
        $"{App.Profile.DisplayName}, {App.Profile.Points} points, {App.Profile.ThirdCounter} coins, {App.Profile.SecondCounter} tokens, {App.Profile.Players.Count} friends, "
        + $"items {Convert.ToHexString(App.Profile.UnlockedItems ?? [])}, progress {App.Items.Catalogue?.Values.Sum(item => item.ProgressBits)}";

    /// <summary>
    /// Strikes Escape until the catalogue lies open with no layer above it, or the choice of
    /// sign-in is reached, whatever its layer. A quiz and the choice of a first item are answered
    /// with the first fitting control of the top layer.
    /// </summary>
    private static bool IsHomeAgain(TestGame game)
    {
        for (int i = 0; i < WaysBack; i++)
        {
            // An archive that isn't there is known so after its own time.
            game.Await(() => App.CurrentScreen is not (ScreenId.LoadingModel or ScreenId.LoadingRange));
            if (App.CurrentScreen == ScreenId.Catalogue && game.Gui.CurrentLayer == 0 || App.CurrentScreen == ScreenId.ChooseSignIn) return true;
            // Some questions want an answer.
            if (App.CurrentScreen is ScreenId.Quiz or ScreenId.ChooseFirstItem) game.Click(game.Gui.Controls.First(control => control.LayerId == game.Gui.CurrentLayer
                && control.IsEnabled() && control.Has(ControlFlags.FinishesDialog | ControlFlags.Highlightable) && control.Kind is ControlKind.Button or ControlKind.Widget));
            else game.Strike(Key.Escape);
            // Lets the press take effect before the queue and the transition are asked about, for
            // the same reason as after an answer.
            game.Wait(0.5f);
            game.Await(() => WebRequestQueue.Instance.Requests.Count == 0 && !ScreenRenderer.IsTransitionActive);
        }
        return false;
    }
}
