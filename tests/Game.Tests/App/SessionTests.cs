/*
 * Plays the ways into and out of a session against a test server: a dead server, broken
 * configuration, repeated sign-outs, a profile begun anew, and errors to report. Most tests start
 * a MapGame, act as a player or call the app's modules directly, then wait for a screen and
 * compare state. The helpers SignOut, SignInAsAnna and Fill go through the real forms by clicks
 * and keys. Waits between steps matter, because answers and screen changes arrive over several
 * frames.
 */
using System.Text;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Online;
using Lockwork.Game.Tests.Screens;
using Lockwork.Game.Tests.Server;

namespace Lockwork.Game.Tests.App;

/// <summary>The way to a signed-in player, and back, when things don't go as they should.</summary>
public sealed class SessionTests
{
    private static AppController App => AppController.Instance!;

    [Fact]
    public void A_server_that_is_dead_at_the_start_is_missed_at_the_sign_in_and_can_be_tried_again()
    {
        // Starting and stopping at once gives a valid access to a server that no longer answers.
        // The access is kept so that the server can come back under it.
        using var server = new TestServer();
        ServerAccess access = null!;
        using var game = new TestGame(server: () =>
        {
            access = server.Start();
            server.Stop();
            return access;
        }, clock: server.Clock);
        Player.ChooseHow(game);
        game.Click(game.Gui.ControlOfCurrentLayer(0)!);
        game.Await(() => App.CurrentScreen == ScreenId.TransportFailed);
        game.Wait(0.5f);

        // The game isn't restarted: the failure screen's first button alone must lead to a
        // signed-in session.
        server.StartAgain(access);
        game.Click(game.Gui.ControlOfCurrentLayer(0)!);
        game.Await(() => App.CurrentScreen == ScreenId.Catalogue);
        Assert.Equal(SessionState.SignedIn, App.SignIn.SessionState);
    }

    /// <summary>
    /// The cases go from no "start" file at all (null) through empty and too short ones to a full
    /// answer that names an archive which can't be read.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("one line")]
    [InlineData("{0}configuration.zip\nok\n2026-01\nok\nok\n\n\n")]
    public void A_broken_configuration_costs_nothing(string? text)
    {
        using var server = new FileServer();
        if (text != null) server.Put("start", text.Replace("{0}", server.Address));
        // These 17 bytes begin like a zip file but aren't one. The expected error below names that
        // length, so text and number must change together.
        server.Files["configuration.zip"] = Encoding.UTF8.GetBytes("PK but no archive");
        server.Put("configuration.zip.version", "1");
        using var game = new TestGame(server: () => new ServerAccess(server.Address.TrimEnd('/'), "", ""));
        game.Await(() => App.CurrentScreen == ScreenId.FirstRun);
        Assert.Null(App.SignIn.ConfigArchive);
        // The query is cut off, so only the path has to match. This proves that the game did ask
        // and didn't merely skip the configuration.
        Assert.Contains("start", server.Asked().Select(path => path.Split('?')[0]));
        // Passes without any error too, as cases that never get to an archive may log none.
        // Whatever is logged must be about the archive.
        Assert.All(game.Errors, error => Assert.Contains("archive of 17 bytes is damaged", error));
    }

    /// <summary>
    /// Even rounds sign in as the guest and odd ones as Anna, whose account is made in round 1.
    /// Objects, controls and layers are counted after each round, so anything left behind by a
    /// sign-out shows as a growing number.
    /// </summary>
    [Fact]
    public void Signing_out_and_in_ten_times_leaves_one_of_everything()
    {
        using var map = new MapGame();
        TestGame game = map.Game;
        int guest = App.Profile.PlayerId, zoom = App.Map.MapZoomLevel;
        (int, int, int) before = default;
        for (int i = 0; i < 10; i++)
        {
            SignOut(game);
            if (i % 2 == 0) Player.Press(game, "As a guest");
            else SignInAsAnna(game, isNew: i == 1);
            Player.AwaitMap(game);
            Assert.Equal((i % 2 == 0, zoom), (App.Profile.PlayerId == guest, App.Map.MapZoomLevel));
            (int, int, int) now = (Host.Scene.Objects.Count, game.Gui.Controls.Count, game.Gui.LayerStack.Count);
            // Comparing begins with round 2 against round 1, once both players have been in. From
            // then on guest and Anna must give equal counts.
            if (i > 1) Assert.Equal(before, now);
            before = now;
        }
        // One account for the guest and one for Anna: five more sign-ins as guest must find the
        // old account and not make new ones.
        Assert.Equal(2, map.Server.Count("SELECT count(*) FROM account"));
    }

    [Fact]
    public void What_the_last_player_asked_is_answered_to_nobody()
    {
        using var map = new MapGame();
        // Nothing is awaited between this request and the reset, so its answer is still due when
        // the session ends.
        App.Server.PostServerRequest(ServerRequestKind.Profile, (Keys.Id, "-1"), (Keys.A, "0"));
        App.Items.GetItem(6)!.AnswerTexts[0] = "1,000";
        App.SignIn.ResetSession(ScreenId.ChooseSignIn, forget: false);
        map.Game.Wait(0.5f);
        Player.Press(map.Game, "As a guest");
        map.Game.Await(() => App.CurrentScreen == ScreenId.Catalogue);
        // An empty queue means that no answer is outstanding. The second after it gives a late one
        // time to open something, which the screen and layer below would betray.
        map.Game.Await(() => WebRequestQueue.Instance.Requests.Count == 0);
        map.Game.Wait(1);
        Assert.Equal((ScreenId.Catalogue, LayerId.Screen), (App.CurrentScreen, map.Game.Gui.CurrentLayer));
        Assert.Equal("", App.Items.GetItem(6)!.AnswerTexts[0]);
    }

    [Fact]
    public void The_next_player_hears_nothing_of_what_the_last_one_did()
    {
        using var map = new MapGame();
        // Leaves a selected page, a promotion and developer mode behind, each of which the reset
        // has to clear.
        App.Items.SelectItem(6, immediate: true, centreOnMap: true, record: true, leadsToList: false);
        // As when a run still counts while its player is signed out.
        App.Results.NotePromotion();
        App.DeveloperSwitch.Set(1);
        App.SignIn.ResetSession(ScreenId.ChooseSignIn, forget: false);
        // Asked before another frame runs, so the reset itself must end developer mode.
        Assert.False(App.IsDeveloperMode());
        map.Game.Wait(0.5f);
        Player.Press(map.Game, "As a guest");
        map.Game.Await(() => App.CurrentScreen == ScreenId.Catalogue);
        // Long enough for a leftover promotion to come up over the catalogue.
        map.Game.Wait(4);
        Assert.Equal(ScreenId.Catalogue, App.CurrentScreen);
        Assert.Empty(App.Page.PageHistory);
    }

    [Fact]
    public void The_next_player_hears_as_much_as_the_settings_say()
    {
        using var map = new MapGame();
        // The muted volume belongs to the player who leaves. After the sign-out both the setting
        // and the playing source must be at 0.75, so resetting the setting without passing it on
        // to the sound would fail.
        SettingsModule.SetMusicVolume(0);
        SignOut(map.Game);
        map.Game.Await(() => map.Game.Gui.Sounds.IsMusicPlaying());
        Assert.Equal((0.75f, 0.75f), (SettingsModule.GetMusicVolume(), map.Game.Gui.Sounds.MusicSource!.Volume));
    }

    [Fact]
    public void Who_is_signed_out_while_a_model_closes_reads_so()
    {
        using var map = new MapGame();
        Player.OpenModel(map.Game);
        App.Models.LeaveModelView(endTemporaryMode: false);
        // Only a tenth of a second, so that the model is still closing when the session ends. The
        // end of the closing must not cover the message, or there would be no "Continue" to press.
        map.Game.Wait(0.1f);
        App.SignIn.ResetSession(ScreenId.SignedInElsewhere, forget: false);
        map.Game.Wait(1);
        Player.Press(map.Game, "Continue");
        map.Game.WaitUntil(() => App.CurrentScreen == ScreenId.ChooseSignIn);
    }

    [Fact]
    public void Who_begins_anew_and_leaves_before_the_choice_is_asked_again()
    {
        using var map = new MapGame();
        App.PushScreen(ScreenId.ResettingProfile);
        App.Server.PostServerRequest(ServerRequestKind.ResetProfile);
        map.Game.Await(() => App.CurrentScreen == ScreenId.ChooseFirstItem);
        // Restarting before a tile is clicked shows that the open choice outlives the program.
        // After the choice, the second restart must go straight to the catalogue.
        map.Restart();
        Assert.Equal(ScreenId.ChooseFirstItem, App.CurrentScreen);
        map.Game.Click(ElementId.FirstItemTile);
        // The catalogue alone isn't enough: the current item must have left its starting value,
        // which shows that the choice has arrived.
        map.Game.Await(() => App.CurrentScreen == ScreenId.Catalogue && App.Profile.CurrentItemId != Beginning.HomeItem);
        map.Restart();
        Assert.Equal(ScreenId.Catalogue, App.CurrentScreen);
    }

    [Fact]
    public void Who_begins_anew_on_a_firearms_page_finds_the_chosen_one_on_the_map()
    {
        using var map = new MapGame();
        TestGame game = map.Game;
        game.Click(App.Items.GetItem(Player.ServicePistol)!.MapTile!);
        game.Await(() => App.CurrentScreen == ScreenId.ItemPage);
        game.Wait(1);
        WeaponModel pistol = App.Items.GetSelectedItem()!;
        // Puts a run of account 1 straight into the database, so that its name heads the pistol's
        // entries. The wait below makes sure the app has loaded it before the profile is reset,
        // otherwise there would be nothing stale to clear.
        map.Server.Change($"INSERT INTO run VALUES (1, {pistol.Id}, {(int)SceneActivity.TimedStripAndAssemble}, 100, 60, 0, 0, 0, 0, {map.Server.Clock.GetUtcNow().ToUnixTimeSeconds()})");
        App.Results.RequestItemStatistics(pistol);
        game.Await(() => pistol.Entries[0]?.Title == "Guest 1");
        App.PushScreen(ScreenId.ResettingProfile);
        App.Server.PostServerRequest(ServerRequestKind.ResetProfile);
        game.Await(() => App.CurrentScreen == ScreenId.ChooseFirstItem);
        game.Wait(0.5f);
        // The second tile, counted from the first one's id.
        game.Click(ElementId.FirstItemTile + 1);
        game.Await(() => App.Profile.CurrentItemId != Beginning.HomeItem && WebRequestQueue.Instance.Requests.Count == 0);
        game.Wait(1);
        game.TakePicture("session_begun_anew");
        // The page of the old firearm must be closed, and the selection must have moved to the
        // newly chosen one.
        Assert.Equal((ScreenId.Catalogue, LayerId.Screen, App.Profile.CurrentItemId), (App.CurrentScreen, game.Gui.CurrentLayer, App.Items.SelectedItemId));
        // His runs are gone, also from the page that named him the day's best.
        App.Items.SelectItemFromMap(pistol.Id);
        game.Await(() => pistol.Entries[0]?.Title == "");
    }

    /// <summary>
    /// The first report must reach the database once. The second meets a stopped server, and its
    /// failure may only be written as a line: if it were reported as an error in turn, there would
    /// be more than two errors and no end to them.
    /// </summary>
    [Fact]
    public void Errors_reach_the_owner_of_the_server_and_make_no_further_ones()
    {
        using var map = new MapGame();
        App.ReportError(4711, "Something has happened");
        map.Game.Await(() => map.Server.Count("SELECT count(*) FROM error WHERE code = 4711 AND text LIKE '%Something has happened%'") == 1);
        map.Server.Stop();
        App.ReportError(4712, "Something else has happened");
        map.Game.Await(() => map.Game.Lines.Exists(line => line.Text.StartsWith("The error couldn't be reported")));
        Assert.Equal(2, map.Game.Errors.Length);
        Assert.True(map.Game.IsRunning);
    }

    /// <summary>
    /// Expects the sign-in choice to be open. A new account is made first, which leads back to the
    /// same form that a known player gets.
    /// </summary>
    private static void SignInAsAnna(TestGame game, bool isNew)
    {
        Player.Press(game, "Account");
        game.Wait(0.5f);
        if (isNew)
        {
            Player.Press(game, "New account");
            game.Await(() => App.CurrentScreen == ScreenId.AccountForm);
            game.Wait(0.5f);
            Fill(game, "Anna", "anna@example.org", "right one", "right one");
            game.Await(() => App.CurrentScreen == ScreenId.AccountCreated);
            game.Wait(0.5f);
            game.Strike(Key.Return);
            game.Await(() => App.CurrentScreen == ScreenId.SignInForm);
            game.Wait(0.5f);
        }
        // The form knows the name from the last time.
        if (game.Gui.GetControlText(ElementId.SignInName) == "Anna") Fill(game, "right one");
        else Fill(game, "Anna", "right one");
    }

    /// <summary>
    /// Types into whatever field has the cursor, so the form must be open with its first field
    /// active. Tab goes between fields, never before the first, and Return sends the form: two
    /// fields give text, Tab, text, Return.
    /// </summary>
    private static void Fill(TestGame game, params ReadOnlySpan<string> fields)
    {
        for (int i = 0; i < fields.Length; i++)
        {
            if (i > 0) game.Strike(Key.Tab);
            game.Type(fields[i]);
        }
        game.Strike(Key.Return);
    }

    /// <summary>As a player does it.</summary>
    private static void SignOut(TestGame game)
    {
        // Needs the settings button in sight. "Sign out" is pressed twice, once in the settings
        // and once in the question that follows, and the half seconds let each screen settle
        // before the next press.
        game.Click(ElementId.Settings);
        game.Await(() => App.CurrentScreen == ScreenId.Settings);
        game.Wait(0.5f);
        Player.Press(game, "Sign out");
        game.Await(() => App.CurrentScreen == ScreenId.ConfirmSignOut);
        game.Wait(0.5f);
        Player.Press(game, "Sign out");
        game.Await(() => App.CurrentScreen == ScreenId.ChooseSignIn);
        game.Wait(0.5f);
    }
}
