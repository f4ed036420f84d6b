/*
 * Plays two games at once on one folder, as real processes, and checks that they share one profile
 * and that no run is lost. The first test prepares the folder, starts Plays_beside_another twice
 * as a child and then counts rows in the database. The children learn folder and number from
 * environment variables and wait for each other through small files in that folder. The remaining
 * test starts twice in a row from settings that were opened before either start.
 */
using System.Diagnostics;
using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Server;

namespace Lockwork.Game.Tests.Online;

/// <summary>Somebody starts the game while it runs already.</summary>
public sealed class TwoGamesTests
{
    private const string FolderOfChild = "LOCKWORK_GAME_FOLDER", NumberOfChild = "LOCKWORK_GAME_NUMBER";

    /// <summary>What each run brings, the first time.</summary>
    private const int Reward = 20;

    private static AppController App => AppController.Instance!;

    private static SettingsStore SettingsIn(string folder) => SettingsStore.Open(folder + "/settings.txt");

    [Fact]
    public void Both_play_for_one_profile_and_the_runs_of_both_count()
    {
        using var server = new TestServer();
        SettingsStore settings = SettingsIn(server.Folder);
        using (TestGame game = server.Play(settings)) Player.SignIn(game);
        // The children read the settings from the file, so the sign-in has to be in it before they
        // start.
        settings.Save();
        server.Stop();

        // The list is filled at once, so both children run before anything is waited for. Started
        // one after the other, the first would wait in vain for the second.
        Process[] games = [.. new[] { "0", "1" }.Select(number =>
            ChildTest.Start(typeof(TwoGamesTests), nameof(Plays_beside_another), (FolderOfChild, server.Folder), (NumberOfChild, number)))];
        // Read before WaitForExit, because a child whose output pipe is full would stand still and
        // never end.
        string[] told = [.. games.Select(game => game.StandardOutput.ReadToEnd())];
        foreach (Process game in games) game.WaitForExit();
        Assert.True(games.All(game => game.ExitCode == 0), string.Join('\n', told));
        // One account, two runs, and 2 * 20 = 40 points: neither game wrote over the score of the
        // other.
        Assert.Equal((1, 2, 2 * Reward), (server.Count("SELECT count(*) FROM account"), server.Count("SELECT count(*) FROM run"), server.Count("SELECT score FROM account")));

        using (TestGame game = server.Play(SettingsIn(server.Folder)))
        {
            Player.AwaitMap(game);
            Assert.Equal((2 * Reward, 0), (App.Profile.Points, ServerTalk.RequestLog!.Count));
        }
    }

    /// <summary>As when the very first start is a double click too many.</summary>
    [Fact]
    public void Two_first_starts_make_one_guest()
    {
        using var server = new TestServer();
        // Both are opened before the first sign-in, so the second store can't know of the guest
        // that the first game makes.
        SettingsStore first = SettingsIn(server.Folder), second = SettingsIn(server.Folder);
        foreach (SettingsStore settings in (SettingsStore[])[first, second])
        {
            using TestGame game = server.Play(settings);
            Player.SignIn(game);
            Assert.Equal(1, App.Profile.PlayerId);
        }
        using TestGame next = server.Play(SettingsIn(server.Folder));
        Player.AwaitMap(next);
        Assert.Equal(1, App.Profile.PlayerId);
    }

    /// <summary>
    /// Explicit keeps it out of a normal run. It needs the two variables and a partner, which only
    /// the test above provides.
    /// </summary>
    [Fact(Explicit = true)]
    public void Plays_beside_another()
    {
        string folder = Environment.GetEnvironmentVariable(FolderOfChild)!, number = Environment.GetEnvironmentVariable(NumberOfChild)!;
        (ElementId view, bool comesApart) = number == "0" ? (ElementId.ViewDisassemble, true) : (ElementId.ViewAssemble, false);
        using var server = new TestServer(folder: folder);
        using TestGame game = server.Play(SettingsIn(folder));
        var road = new Road(game, "two_games_" + number);
        Player.AwaitMap(game);
        road.Tap(road.Tile("service_pistol"));
        game.Await(() => road.Screen == ScreenId.ItemPage);
        game.Wait(1);
        road.Tap(view);
        game.Await(() => road.Screen == ScreenId.Scene && ModelScene.Instance is { IsStarted: true });
        road.Press("begin");
        MeetTheOther("playing");

        ModelScene scene = ModelScene.Instance!;
        // Number 0 takes the pistol apart until no part is attached, number 1 puts it together
        // until all are.
        while (scene.Run.PartsAttached.Get() != (comesApart ? 0 : scene.Run.PartTotal.Get()))
        {
            road.Tap(ElementId.Hint);
            game.Wait(0.7f);
            road.Tap(ElementId.MovePart);
            // The next count and hint have to wait until the part has arrived.
            game.WaitUntil(() => scene.Moves.MovingParts.Count == 0);
        }
        game.Wait(4);
        road.Press("ok");
        game.Await(() => road.Screen == ScreenId.ActivityRewards);
        // Both have to be finished before either asks for the profile, or the faster one would see
        // only 20 points.
        MeetTheOther("done");

        App.Server.PostServerRequest(ServerRequestKind.Profile, (Keys.Id, "-1"), (Keys.A, "0"));
        game.Await(() => road.Screen == ScreenId.Profile);
        road.Look("profile");
        Assert.Equal(2 * Reward, App.Profile.Points);

        void MeetTheOther(string what)
        {
            // First its own file, then the wait for both; the other way round each would wait for
            // the other. The names differ between the two meetings, so files of the first can't
            // open the second.
            File.WriteAllText($"{folder}/{what}{number}", "");
            Assert.True(RealTime.Until(() => File.Exists($"{folder}/{what}0") && File.Exists($"{folder}/{what}1")), "The other game doesn't come.");
        }
    }
}
