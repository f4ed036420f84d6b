/*
 * Plays the game against a TestServer, takes that server away and brings it back, and checks that
 * points, runs and accounts come through. The settings and the server's folder outlive a TestGame,
 * so a second game over the same two is the player's next visit. A game without a server gets a
 * delegate that throws IOException, with the clock and folder of the stopped server.
 * ServerTalk.RequestLog holds what the server hasn't confirmed yet, and tests watch it fill and
 * empty. Games in a test run one after the other, because App, ServerTalk and WebRequestQueue are
 * static.
 */
using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Server;

namespace Lockwork.Game.Tests.Online;

/// <summary>A guest plays against the real server, and goes on without it.</summary>
public sealed class GuestTests
{
    private const int ServicePistol = Player.ServicePistol;

    /// <summary>
    /// Looked up at each use and not kept, since a test may open several games in turn.
    /// </summary>
    private static AppController App => AppController.Instance!;

    [Fact]
    public void A_new_guest_is_on_the_map_and_the_same_the_next_time()
    {
        // Made outside both games. The second game gets to the map without choosing how to sign
        // in, because these settings and this server still know the guest.
        var settings = new SettingsStore();
        using var server = new TestServer();
        int player;
        using (TestGame game = server.Play(settings))
        {
            Player.ChooseHow(game);
            Player.Press(game, "As a guest");
            // On a slow line this takes a while.
            game.Await(() => game.Gui.IsPopupOpen);
            Player.AwaitMap(game);
            player = App.Profile.PlayerId;
            // Zero is what the profile would have without a player, and two zeros would make the
            // comparison below pass for nothing.
            Assert.NotEqual(0, player);
            game.TakePicture("online_map");
        }
        using (TestGame game = server.Play(settings))
        {
            Player.AwaitMap(game);
            Assert.Equal(player, App.Profile.PlayerId);
        }
    }

    [Fact]
    public void The_next_day_brings_coins_and_says_so()
    {
        var settings = new SettingsStore();
        using var server = new TestServer();
        using (TestGame game = server.Play(settings)) Player.SignIn(game);
        // Moves the server's clock on by a day while no game is open, so the next visit falls on
        // the following day.
        server.Clock.Advance(24 * 3600);
        using (TestGame game = server.Play(settings))
        {
            // News may come before the week's progress. The condition therefore also acts:
            // whenever it finds the news open, it strikes Return, and then looks again.
            game.Await(() =>
            {
                if (App.CurrentScreen == ScreenId.PendingNews) game.Strike(Engine.Input.Key.Return);
                return App.CurrentScreen == ScreenId.WeekProgress;
            });
            game.Wait(2);
            game.TakePicture("online_week");
            Assert.Contains(game.Gui.Controls, control => control.Text.Contains("Day 2 of seven in a row. Today brings 5 coins."));
            // No more than the 5 coins just announced, so the first day left nothing here.
            Assert.Equal(5, App.Profile.ThirdCounter);
            game.Strike(Engine.Input.Key.Return);
            Player.AwaitMap(game);
        }
    }

    [Fact]
    public void Runs_without_a_server_count_at_once_and_arrive_there_once_later()
    {
        var settings = new SettingsStore();
        using var server = new TestServer();
        using (TestGame game = server.Play(settings))
        {
            Player.SignIn(game);
            // The firearm is opened while the server is there, and again further down without it.
            Player.OpenModel(game);
            Player.LeaveModel(game);
            Finish(game, SceneActivity.Disassemble);
            Assert.Equal(20, App.Profile.Points);
            App.Items.GetItem(1)!.ToggleFlagged();
            // The flag is sent in the background. The server may only stop when that request is
            // through, or the flag would be among the things done without it.
            game.Await(() => WebRequestQueue.Instance.Requests.Count == 0);
        }

        server.Stop();
        // Time and files come from the TestServer although it's stopped: the game must find the
        // files of the last visit, and its clock must agree with the server's.
        using (TestGame game = new(settings: settings, server: () => throw new IOException("No server"), clock: server.Clock, folder: server.Folder))
        {
            Player.AwaitMap(game);
            Assert.True(App.OfflineMode);
            Assert.Equal(20, App.Profile.Points);
            Player.OpenModel(game);
            Player.LeaveModel(game);
            Finish(game, SceneActivity.Assemble);
            // The same activity a second time. Both runs together bring 22 points, from 20 to 42,
            // so a repeat counts for less than a first run, but for something, as Finish waits
            // until the points rise.
            Finish(game, SceneActivity.Assemble);
            Assert.Equal(42, App.Profile.Points);
            Assert.True(App.Profile.HasAchievement(AchievementKind.Assembled));
            App.Items.GetItem(ServicePistol)!.ToggleFlagged();
            game.TakePicture("online_offline");
        }
        using (TestGame game = new(settings: settings, server: () => throw new IOException("No server"), clock: server.Clock, folder: server.Folder))
        {
            Player.AwaitMap(game);
            // A fresh game reads both numbers from what the last one left. Two runs and a flag
            // were done without the server, and the log holds two requests.
            Assert.Equal((42, 2), (App.Profile.Points, ServerTalk.RequestLog!.Count));
        }

        using (TestGame game = server.Play(settings))
        {
            Player.AwaitMap(game);
            // The log must be empty before the points are looked at, since the game had counted 42
            // by itself before the server heard of the runs.
            game.Await(() => ServerTalk.RequestLog!.Count == 0);
            game.Await(() => App.Profile.Points == 42);
            Assert.True(App.Items.GetItem(ServicePistol)!.Flagged);
        }
        // One more visit, with nothing left to send: if the server had counted the runs twice, or
        // the flags had been lost, it would show now.
        using (TestGame game = server.Play(settings))
        {
            Player.AwaitMap(game);
            Assert.Equal(42, App.Profile.Points);
            // Item 1 was flagged with the server and the pistol, item 6, without it. Both must be
            // there.
            Assert.Equal(["1", "6"], WeaponModel.GetFlaggedIds());
        }
    }

    [Fact]
    public void Who_plays_without_a_server_comes_back_to_it_by_himself()
    {
        var settings = new SettingsStore();
        using var server = new TestServer();
        using (TestGame game = server.Play(settings))
        {
            Player.SignIn(game);
            Player.OpenModel(game);
            Player.LeaveModel(game);
        }
        server.Stop();
        bool isThere = false;
        // The delegate is called again at each attempt, so changing isThere brings the server back
        // under a running game.
        using (TestGame game = new(settings: settings, server: () => isThere ? server.Start() : throw new IOException("No server"), clock: server.Clock, folder: server.Folder))
        {
            Player.AwaitMap(game);
            Finish(game, SceneActivity.Disassemble);
            // Long enough for attempts that fail. The player must notice none of them: he stays on
            // the page, still offline, with his one run in the log.
            game.Wait(70);
            Assert.Equal((true, ScreenId.ItemPage, 1), (App.OfflineMode, App.CurrentScreen, ServerTalk.RequestLog!.Count));
            isThere = true;
            game.Wait(30);
            // Nobody asks for this screen. The game finds the server by itself within the time
            // waited and then says so.
            game.Await(() => App.CurrentScreen == ScreenId.OnlineAgain);
            game.Wait(0.5f);
            game.TakePicture("online_again");
            game.Strike(Engine.Input.Key.Return);
            // The run is sent and the player is back on the page he was on.
            game.Await(() => ServerTalk.RequestLog!.Count == 0 && App.CurrentScreen == ScreenId.ItemPage);
            Assert.Equal((20, false), (App.Profile.Points, App.OfflineMode));
            Assert.Null(game.Gui.FindControl(ElementId.OfflineNote));
            // The player's best scores weren't kept with a firearm's texts: the server is asked for them.
            game.Wait(1);
            // Ten units inside the grid's corner, so that the click falls on the grid and not on
            // its edge.
            game.Click(game.Find(ElementId.StatisticGrid).Rect.Position + new System.Numerics.Vector2(10, 10));
            // Checked without waiting: the click itself must open the loading screen.
            Assert.Equal(ScreenId.LoadingStatistics, App.CurrentScreen);
        }
        // The log was sent once the server was back, and the run may stand there only once.
        Assert.Equal(1, server.Count("SELECT COUNT(*) FROM run"));
    }

    [Fact]
    public void A_result_that_found_no_server_follows_when_one_answers()
    {
        using var server = new TestServer();
        // Kept, because the server must come back with the same access: this game runs on through
        // the outage and doesn't ask for a new one.
        ServerAccess access = server.Start();
        using TestGame game = new(server: () => access, clock: server.Clock, folder: server.Folder);
        Player.SignIn(game);
        Player.OpenModel(game);
        Player.LeaveModel(game);
        server.Stop();
        Finish(game, SceneActivity.Disassemble);
        // Finish has already shown the points, which the game counted by itself, while the request
        // waits in the log.
        Assert.Equal(1, ServerTalk.RequestLog!.Count);
        server.StartAgain(access);
        // Any request that gets an answer shows that the server is back. The logged run must then
        // follow without the player doing anything, and he stays on his page.
        App.Server.PostServerRequest(ServerRequestKind.Refresh);
        game.Await(() => ServerTalk.RequestLog!.Count == 0 && App.CurrentScreen == ScreenId.ItemPage);
        Assert.Equal(1, server.Count("SELECT COUNT(*) FROM run"));
        _ = game.Errors;
    }

    [Fact]
    public void Firearms_that_were_all_fetched_at_once_open_and_bring_points_without_a_server()
    {
        var settings = new SettingsStore();
        using var server = new TestServer();
        using (TestGame game = server.Play(settings))
        {
            Player.SignIn(game);
            FetchAll(game);
            game.TakePicture("online_all_fetched");
            // FetchAll leaves its message open, and it must be closed before the browser can be
            // used again.
            Player.Press(game, "OK");
            game.Wait(0.5f);
            Assert.Equal(ScreenId.Browser, App.CurrentScreen);
            Assert.NotNull(game.Gui.FindControl(ElementId.CountUsableItems));
        }
        server.Stop();
        using (TestGame game = new(settings: settings, server: () => throw new IOException("No server"), clock: server.Clock, folder: server.Folder))
        {
            Player.AwaitMap(game);
            // This firearm wasn't opened while the server ran, so its files can only come from
            // FetchAll.
            Player.OpenModel(game);
            Player.LeaveModel(game);
            Finish(game, SceneActivity.Disassemble);
            Assert.Equal(20, App.Profile.Points);
        }
    }

    [Fact]
    public void A_new_player_takes_along_all_that_could_be_opened()
    {
        var settings = new SettingsStore();
        using var server = new TestServer(hasEverything: false);
        // Ends with the first model open, which leaves the account in the middle of its tutorial.
        BeginTutorial(server, settings);
        // Written straight into the database while no game is open. The next game then goes to the
        // map and not into the tutorial.
        server.Change("UPDATE account SET tutorial = 999");
        using (TestGame game = server.Play(settings))
        {
            Player.AwaitMap(game);
            // The check is inside FetchAll: the number in the message must equal the number of
            // browsable items.
            FetchAll(game);
        }
    }

    [Fact]
    public void A_run_that_finds_its_session_ended_counts_in_the_next_one()
    {
        using var server = new TestServer();
        using TestGame game = server.Play();
        Player.SignIn(game);
        // The server forgets the session while the game still believes in it, so the next request
        // is refused.
        server.Change("DELETE FROM session");
        // Sent by hand and not through Finish, which would wait for the rewards and not for the
        // screen that comes here.
        App.Results.SendResult(ServerRequestKind.ActivityResult, [Keys.Item, Keys.Activity, Keys.Seconds],
            [Pairs.Text(ServicePistol), GameDefs.SceneActivityName(SceneActivity.Assemble), "30"]);
        game.Await(() => App.CurrentScreen == ScreenId.SignedInElsewhere);
        game.Wait(0.5f);
        game.Strike(Engine.Input.Key.Return);
        game.Await(() => App.CurrentScreen == ScreenId.ChooseSignIn);
        game.Wait(0.5f);
        Player.Press(game, "As a guest");
        Player.AwaitMap(game);
        // Nothing is sent again by the test. The 20 points can only come from the refused run,
        // which was kept and went out in the new session.
        game.Await(() => App.Profile.Points == 20);
    }

    [Fact]
    public void What_a_beginner_did_without_a_server_counts_before_the_tutorial_goes_on()
    {
        var settings = new SettingsStore();
        using var server = new TestServer(hasEverything: false);
        BeginTutorial(server, settings);
        server.Stop();
        using (TestGame game = new(settings: settings, server: () => throw new IOException("No server"), clock: server.Clock, folder: server.Folder))
        {
            Player.AwaitMap(game);
            // A run in the middle of the tutorial, which the server can't hear of yet.
            Finish(game, SceneActivity.StripAndAssemble);
        }
        using (TestGame game = server.Play(settings))
        {
            game.Await(() => ModelScene.Instance is { IsStarted: true });
            // Looked at as soon as the model has started, without waiting: the run must have been
            // sent and counted before the tutorial opened it.
            Assert.Equal((20, 0), (App.Profile.Points, ServerTalk.RequestLog!.Count));
        }
    }

    [Fact]
    public void Game_and_server_count_a_run_alike_but_for_what_only_the_server_knows()
    {
        using var server = new TestServer();
        using TestGame game = server.Play();
        Player.SignIn(game);
        Player.OpenModel(game);
        Player.LeaveModel(game);
        // Two lists that belong together by position. Further down values[0] is the item,
        // values[2] the seconds and values[4] the blocked moves, so the order must stay.
        string[] keys = [Keys.Item, Keys.Activity, Keys.Seconds, Keys.Hints, Keys.Blocked, Keys.Hasty],
            values = [Pairs.Text(ServicePistol), GameDefs.SceneActivityName(SceneActivity.TimedStripAndAssemble), "30.5", "0", "1", "0"];
        // What the game reckons by itself from the same keys and values, to be held against the
        // server's count.
        KeyValueArg own = LevelResultProcessor.Process(ServerRequestKind.ActivityResult, keys, values)!;
        App.Results.SendResult(ServerRequestKind.ActivityResult, keys, values);
        game.Await(() => App.CurrentScreen == ScreenId.ActivityRewards);
        game.Wait(5);
        game.TakePicture("online_result_timed");

        // The best run of all, and of the day.
        const uint best = 1 << 5 | 1 << 11;
        // The profile was empty before, so its numbers are those of this one run. The server adds
        // 140 points and 7 tokens to what the game reckoned, which has no knowledge of other runs.
        Assert.Equal((own.GetInt(Keys.Score) + 140, own.GetInt(Keys.Tokens) + 7), (App.Profile.Points, App.Profile.SecondCounter));
        // The two bits for the best runs, 32 and 2048, are the only ones that the server sets
        // beyond the game's own.
        Assert.Equal(own.GetUInt(Pairs.Key(Keys.Done, ServicePistol)) | best, App.Items.GetItem(ServicePistol)!.ProgressBits);
        Assert.Equal(Ranks.Of(App.Profile.Points, 1).Rank, App.Profile.Rank);

        // Whoever beats his own best run sees the new one, and so does who first makes no mistake.
        foreach ((string seconds, string misses, int run) in (ReadOnlySpan<(string, string, int)>)[("25", "1", 0), ("40", "0", 1)])
        {
            (values[2], values[4]) = (seconds, misses);
            // The first run took 30.5 seconds with one blocked move. 25 seconds with one beats its
            // time and shows in entry 0. 40 seconds is slower, but without a blocked move, and
            // shows in entry 1.
            App.Back();
            App.Results.SendResult(ServerRequestKind.ActivityResult, keys, values);
            game.Await(() => App.Items.GetItem(ServicePistol)!.Entries[run]?.Text2 == Util.FormatRunTime(Util.ParseInt(seconds)));
        }
        // His best score stands on the firearm's page.
        WeaponModel pistol = App.Items.GetItem(ServicePistol)!;
        // The score is 100 times the firearm's set seconds divided by those of the run, with the
        // fraction cut off: 60 set seconds would give 240. The run of 25 seconds still counts,
        // since the later one was slower.
        Assert.Equal(Pairs.Text((int)(100 * LevelRules.SecondsOf(pistol.ServerTexts[0]) / 25)), pistol.AnswerTexts[0]);

        // A refused result shows nothing of the last one.
        values[0] = "999";
        // The rewards of the last run must be left first, or the wait below would be over at once
        // on the old screen.
        App.Back();
        App.Results.SendResult(ServerRequestKind.ActivityResult, keys, values);
        game.Await(() => App.CurrentScreen == ScreenId.ActivityRewards);
        Assert.Empty(App.Results.RewardSprites);
    }

    [Fact]
    public void A_server_that_dies_is_missed_only_by_who_asks_it()
    {
        var settings = new SettingsStore();
        using var server = new TestServer();
        // Kept for StartAgain, so that the running game finds the server again under the access it
        // has.
        ServerAccess access = server.Start();
        using (TestGame game = server.Play(settings))
        {
            Player.SignIn(game);
            Player.OpenModel(game);
            server.Stop();

            // The open model, its page and the map don't need it, and nobody waits for what the game asks by itself.
            ModelScene scene = ModelScene.Instance!;
            new Road(game).Press("begin");
            // Ends when the first part is off. That may take several hints and moves, so the loop
            // looks at the count of parts and not at the number of clicks.
            while (scene.Run.PartsAttached.Get() == scene.Run.PartTotal.Get())
            {
                game.Click(ElementId.Hint);
                game.Wait(0.7f);
                game.Click(ElementId.MovePart);
                game.WaitUntil(() => scene.Moves.MovingParts.Count == 0);
            }
            Player.LeaveModel(game);
            // Asked in the game's own name. It must fail without a message, so the queue is left
            // to run empty and the page is checked a second later.
            App.Server.PostServerRequest(ServerRequestKind.Refresh);
            game.Await(() => WebRequestQueue.Instance.Requests.Count == 0);
            game.Wait(1);
            Assert.Equal(ScreenId.ItemPage, App.CurrentScreen);
            game.Strike(Engine.Input.Key.Escape);
            game.WaitUntil(() => App.CurrentScreen == ScreenId.Catalogue);
            game.Wait(1);

            // Now the player himself asks for something, and so he is told that no answer came.
            App.Server.PostServerRequest(ServerRequestKind.Profile, (Keys.Id, "-1"), (Keys.A, "0"));
            game.Await(() => App.CurrentScreen == ScreenId.TransportFailed);
            game.Wait(0.5f);
            game.TakePicture("online_no_answer");
            server.StartAgain(access);
            // Return on this screen asks again. With the server back, the profile opens that
            // failed to open before.
            game.Strike(Engine.Input.Key.Return);
            game.Await(() => App.CurrentScreen == ScreenId.Profile);
            App.Back();

            server.Stop();
            App.Results.SendResult(ServerRequestKind.ActivityResult, [Keys.Item, Keys.Activity, Keys.Seconds],
                [Pairs.Text(ServicePistol), GameDefs.SceneActivityName(SceneActivity.Assemble), "30"]);
            // The result couldn't be sent and waits in the log. The window closes without another
            // attempt, so only what was written down can save it.
            game.Await(() => ServerTalk.RequestLog!.Count == 1);
            game.Wait(0.5f);
            game.TakePicture("online_result_unsent");
            // The player closes the window.
        }
        using (TestGame game = server.Play(settings))
        {
            Player.AwaitMap(game);
            // Nothing is played in this game, so the points come from the run in the log.
            game.Await(() => App.Profile.Points == 20);
            Assert.Equal(0, ServerTalk.RequestLog!.Count);
        }
    }

    /// <summary>
    /// The three moments at which the window may close: right after the last part, with the result
    /// on the screen, and after OK. OK can't be pressed before the result is there, so the fourth
    /// pair is left out.
    /// </summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void A_finished_run_counts_also_when_the_window_closes_over_its_result(bool readsIt, bool pressesOk)
    {
        var settings = new SettingsStore();
        using var server = new TestServer();
        using (TestGame game = server.Play(settings))
        {
            Player.SignIn(game);
            // Comes back once no part is attached, which may be before the result shows.
            ModelScene scene = TakeModelApart(game);
            if (readsIt) game.WaitUntil(() => scene.CurrentScreen == SceneScreen.ActivityFinished);
            if (readsIt) game.Wait(0.5f);
            // On the disk already, for who kills the game.
            Assert.Equal(1, ServerTalk.RequestLog!.Count);
            if (pressesOk) Player.Press(game, "OK");
        }
        using (TestGame game = server.Play(settings))
        {
            Player.AwaitMap(game);
            game.Await(() => App.Profile.Points > 0);
            // One row and an empty log: the run arrived, and arrived once.
            Assert.Equal((0, 1), (ServerTalk.RequestLog!.Count, server.Count("SELECT count(*) FROM run")));
        }
    }

    [Fact]
    public void A_finished_run_counts_also_when_its_session_ends_over_the_result()
    {
        using var server = new TestServer();
        using TestGame game = server.Play();
        Player.SignIn(game);
        ModelScene scene = TakeModelApart(game);
        game.WaitUntil(() => scene.CurrentScreen == SceneScreen.ActivityFinished);
        // Here the game itself ends the session, while the result is still open and not yet
        // confirmed. The run must survive that and count after the next sign-in.
        App.SignIn.ResetSession(ScreenId.ChooseSignIn, forget: false);
        game.Wait(0.5f);
        Player.Press(game, "As a guest");
        Player.AwaitMap(game);
        game.Await(() => App.Profile.Points > 0);
    }

    [Fact]
    public void An_account_opens_with_its_password_alone_also_without_a_server()
    {
        using var server = new TestServer();
        // Kept in a file in the server's folder, so that the search at the end covers the settings
        // too.
        SettingsStore settings = SettingsStore.Open(server.Folder + "/settings.txt");
        using (TestGame game = server.Play(settings))
        {
            Player.ChooseHow(game);
            // The request carries the password as an MD5 sum, while LoginWithAccount below takes
            // it as typed.
            App.Server.PostServerRequest(ServerRequestKind.CreateAccount,
                (Keys.Name, "Anna"), (Keys.Email, "anna@example.org"), (Keys.Password, Util.Md5Hex("right one")), (Keys.Consent, Keys.Yes));
            game.Await(() => App.CurrentScreen == ScreenId.AccountCreated);
            App.SignIn.LoginWithAccount("Anna", "wrong one");
            game.Await(() => App.CurrentScreen == ScreenId.LoginRefused);
            Assert.Equal(ScreenSubMode.WrongNameOrPassword, App.SignIn.ScreenSubMode);
            App.SignIn.LoginWithAccount("Anna", "right one");
            Player.AwaitMap(game);
            Assert.Equal("Anna", App.Profile.DisplayName);
            // Neither the password nor its sum may stand in the game's log.
            Assert.DoesNotContain(game.Lines, line => line.Text.Contains("right one") || line.Text.Contains(Util.Md5Hex("right one")));
            // A slip of the hand costs nothing of what is kept.
            App.SignIn.LoginWithAccount("Anna", "wrong one");
            // The last thing this game does is a refused sign-in. The account must open offline
            // all the same.
            game.Await(() => App.CurrentScreen == ScreenId.LoginRefused);
        }
        server.Stop();
        using (TestGame game = new(settings: settings, server: () => throw new IOException("No server"), clock: server.Clock, folder: server.Folder))
        {
            game.Await(() => App.CurrentScreen == ScreenId.ChooseSignIn);
            game.Wait(0.5f);
            Player.Press(game, "Account");
            game.Await(() => App.CurrentScreen == ScreenId.SignInForm);
            game.Wait(0.5f);
            // Nobody has signed in here by that name, and nobody else can tell whether there is such a player.
            game.Type("Ann");
            game.Strike(Engine.Input.Key.Tab);
            game.Type("right one");
            game.Strike(Engine.Input.Key.Return);
            game.Await(() => App.CurrentScreen == ScreenId.LoginRefused);
            game.Wait(0.5f);
            game.TakePicture("online_unknown_offline");
            game.Strike(Engine.Input.Key.Return);
            game.Await(() => App.CurrentScreen == ScreenId.SignInForm);
            game.Wait(0.5f);
            // The name field still holds "Ann", so one more letter makes it "Anna". The name is
            // now known here, and only the password is wrong.
            game.Click(ElementId.SignInName);
            game.Type("a");
            game.Strike(Engine.Input.Key.Tab);
            game.Type("wrong one");
            game.Strike(Engine.Input.Key.Return);
            game.Await(() => App.CurrentScreen == ScreenId.LoginRefused);
            // A wrong password must not let anybody in just because no server can check it.
            Assert.False(App.OfflineMode);
            game.Wait(0.5f);
            game.Strike(Engine.Input.Key.Return);
            game.Await(() => App.CurrentScreen == ScreenId.SignInForm);
            game.Wait(0.5f);
            // The form keeps the name and waits in the password field, so the right password is
            // typed without a click or Tab.
            Assert.Equal("Anna", game.Gui.GetControlText(ElementId.SignInName));
            game.Type("right one");
            game.Strike(Engine.Input.Key.Return);
            Player.AwaitMap(game);
            Assert.True(App.OfflineMode);
        }
        // Writes the settings out before the whole folder is searched, subfolders included.
        settings.Save();
        string kept = string.Concat(Directory.EnumerateFiles(server.Folder, "*", SearchOption.AllDirectories).Select(File.ReadAllText));
        // The sum is looked for as well, since it's what the server takes for the password.
        Assert.DoesNotContain(Util.Md5Hex("right one"), kept);
        Assert.DoesNotContain("right one", kept);
    }

    [Fact]
    public void A_guest_who_becomes_an_account_keeps_everything()
    {
        var settings = new SettingsStore();
        using var server = new TestServer();
        int player;
        using (TestGame game = server.Play(settings))
        {
            Player.SignIn(game);
            Player.OpenModel(game);
            Player.LeaveModel(game);
            Finish(game, SceneActivity.Disassemble);
            player = App.Profile.PlayerId;
            // A run that the server hasn't heard of yet.
            App.Server.LogOfflineRequest(ServerRequestKind.ActivityResult, [Keys.Item, Keys.Activity, Keys.Seconds, Keys.Once],
                [Pairs.Text(ServicePistol), GameDefs.SceneActivityName(SceneActivity.Assemble), "30", Results.NewOnce()]);
            // Set by hand, because the request is posted directly and carries only the sum.
            App.Account.AccountPassword = "right one";
            App.Server.PostServerRequest(ServerRequestKind.KeepProfile,
                (Keys.Name, "Anna"), (Keys.Email, "anna@example.org"), (Keys.Password, Util.Md5Hex("right one")), (Keys.Consent, Keys.Yes));
            game.Await(() => App.CurrentScreen == ScreenId.ProfileKept);
            // The server may not stop before everything that follows the new account has been sent
            // and answered.
            game.Await(() => WebRequestQueue.Instance.Requests.Count == 0);
        }
        server.Stop();
        using (TestGame game = new(settings: settings, server: () => throw new IOException("No server"), clock: server.Clock, folder: server.Folder))
        {
            // A guest comes straight to the map, but an account has to give its password at each
            // start, also without a server.
            game.Await(() => App.CurrentScreen == ScreenId.SignInForm);
            App.SignIn.LoginWithAccount("Anna", "right one");
            Player.AwaitMap(game);
            Assert.Equal((true, "Anna"), (App.OfflineMode, App.Profile.DisplayName));
        }
        using (TestGame game = server.Play(settings))
        {
            game.Await(() => App.CurrentScreen == ScreenId.SignInForm);
            App.SignIn.LoginWithAccount("Anna", "right one");
            Player.AwaitMap(game);
            // The same number as the guest had, so the account is the old player under a new name
            // and not a second one.
            Assert.Equal((player, "Anna"), (App.Profile.PlayerId, App.Profile.DisplayName));
            // 20 from the run before the change and 20 from the one that was only in the log.
            game.Await(() => App.Profile.Points == 40);
        }
        server.Stop();
        using (TestGame game = new(settings: settings, server: () => throw new IOException("No server"), clock: server.Clock, folder: server.Folder))
        {
            game.Await(() => App.CurrentScreen == ScreenId.SignInForm);
            game.Wait(0.5f);
            // The name is filled in from the last time and only the password is missing.
            game.Type("right one");
            game.Strike(Engine.Input.Key.Return);
            Player.AwaitMap(game);
            Player.OpenModel(game);
        }
    }

    [Fact]
    public void A_player_whose_folder_cannot_be_written_reads_so_and_plays_on()
    {
        using var server = new TestServer();
        // Where the game tries whether it can write.
        Directory.CreateDirectory(server.Folder + "/write_test.txt");
        using TestGame game = server.Play();
        // A folder stands where the game wants to write its trial file, so that write fails,
        // although the folder around it is there.
        Player.SignIn(game);
        // No cache is made when the trial fails, and the player is told once and not at each file.
        Assert.Null(ServerTalk.ResponseCache);
        Assert.Equal(game.Gui.Translate("files_not_kept"), Assert.Single(game.Gui.Toasts).Text);
        game.TakePicture("online_full_disk");
        Finish(game, SceneActivity.Disassemble);
        // The failed trial is the one error. Playing on without files adds no more.
        Assert.Single(game.Errors);
    }

    /// <summary>A new guest's first firearm is open, and the game is closed again.</summary>
    private static void BeginTutorial(TestServer server, SettingsStore settings)
    {
        using TestGame game = server.Play(settings);
        // Needs a new guest on a server made with hasEverything false. He is led from the consent
        // straight into the model, so there is no map to wait for.
        Player.ChooseHow(game);
        Player.Press(game, "As a guest");
        Player.Agree(game);
        game.Await(() => ModelScene.Instance is { IsStarted: true });
    }

    private static void FetchAll(TestGame game)
    {
        // Starts on the map and ends in the browser with the message still open. Callers that go
        // on must press OK.
        game.Click(ElementId.BrowseOrReturn);
        game.WaitUntil(() => App.CurrentScreen == ScreenId.Browser);
        game.Wait(1);
        game.Click(ElementId.CountUsableItems);
        game.Await(() => game.Gui.Controls.Exists(control => control.Text == "OK"));
        game.Wait(0.5f);
        // The message ends in a colon, the count and a full stop, such as ": 12." if twelve items
        // were browsable. Looking at the end leaves the words before it free to change.
        string all = $": {App.Items.Catalogue!.Values.Count(item => item.IsBrowsable)}.";
        Assert.Contains(game.Gui.Controls, control => control.Text.EndsWith(all, StringComparison.Ordinal));
    }

    private static ModelScene TakeModelApart(TestGame game)
    {
        Player.OpenModel(game);
        new Road(game).Press("begin");
        ModelScene scene = ModelScene.Instance!;
        // Each round asks for a hint, gives it time to show and carries it out. The count is only
        // looked at when nothing moves any more, or the next hint would fall into a move.
        while (scene.Run.PartsAttached.Get() > 0)
        {
            game.Click(ElementId.Hint);
            game.Wait(0.7f);
            game.Click(ElementId.MovePart);
            game.WaitUntil(() => scene.Moves.MovingParts.Count == 0);
        }
        return scene;
    }

    /// <summary>
    /// Sends the result of a run of 30 seconds without playing it, and comes back when the rewards
    /// have been seen and left. It works with and without a server.
    /// </summary>
    private static void Finish(TestGame game, SceneActivity activity)
    {
        int points = App.Profile.Points;
        App.Items.SelectedItemId = ServicePistol;
        App.Results.SendResult(ServerRequestKind.ActivityResult, [Keys.Item, Keys.Activity, Keys.Seconds],
            [Pairs.Text(ServicePistol), GameDefs.SceneActivityName(activity), "30"]);
        // The points must rise above those noted at the start, so this can't be used for a run
        // that brings nothing.
        game.Await(() => App.Profile.Points > points && App.CurrentScreen == ScreenId.ActivityRewards);
        game.Wait(0.5f);
        game.TakePicture("online_result_" + activity);
        // Leaves the rewards, so that the next call doesn't take this screen for its own.
        App.Back();
        game.Wait(0.5f);
    }
}
