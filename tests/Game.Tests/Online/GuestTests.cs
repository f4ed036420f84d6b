using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Server;

namespace Lockwork.Game.Tests.Online;

/// <summary>A guest plays against the real server, and goes on without it.</summary>
public sealed class GuestTests
{
    private const int ServicePistol = 6;

    private static AppController App => AppController.Instance!;

    [Fact]
    public void A_new_guest_is_on_the_map_and_the_same_the_next_time()
    {
        var settings = new SettingsStore();
        using var server = new TestServer();
        int player;
        using (TestGame game = server.Play(settings))
        {
            Player.SignIn(game);
            _ = game.Errors;
            player = App.Profile.PlayerId;
            Assert.NotEqual(0, player);
            game.TakePicture("online_map");
        }
        using (TestGame game = server.Play(settings))
        {
            Player.AwaitMap(game);
            _ = game.Errors;
            Assert.Equal(player, App.Profile.PlayerId);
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
            _ = game.Errors;
            Finish(game, SceneActivity.Disassemble);
            Assert.Equal(20, App.Profile.Points);
        }

        server.Stop();
        using (TestGame game = new(settings: settings, server: () => throw new IOException("No server"), clock: server.Clock, folder: server.Folder))
        {
            Player.AwaitMap(game);
            _ = game.Errors;
            Assert.True(App.OfflineMode);
            Assert.Equal(20, App.Profile.Points);
            Finish(game, SceneActivity.Assemble);
            Finish(game, SceneActivity.Assemble);
            Assert.Equal(42, App.Profile.Points);
            game.TakePicture("online_offline");
        }
        using (TestGame game = new(settings: settings, server: () => throw new IOException("No server"), clock: server.Clock, folder: server.Folder))
        {
            Player.AwaitMap(game);
            _ = game.Errors;
            Assert.Equal((42, 2), (App.Profile.Points, AppController.RequestLog!.Count));
        }

        using (TestGame game = server.Play(settings))
        {
            Player.AwaitMap(game);
            _ = game.Errors;
            game.Await(() => AppController.RequestLog!.Count == 0);
            game.Await(() => App.Profile.Points == 42);
        }
        using (TestGame game = server.Play(settings))
        {
            Player.AwaitMap(game);
            _ = game.Errors;
            Assert.Equal(42, App.Profile.Points);
        }
    }

    private static void Finish(TestGame game, SceneActivity activity)
    {
        int points = App.Profile.Points;
        App.SelectedItemId = ServicePistol;
        App.SendResult(ServerRequestKind.ActivityResult, [Keys.Item, Keys.Activity, Keys.Seconds],
            [Pairs.Text(ServicePistol), GameDefs.SceneActivityName(activity), "30"]);
        game.Await(() => App.Profile.Points > points && App.CurrentScreen == ScreenId.ActivityRewards);
        game.Wait(0.5f);
        game.TakePicture("online_result_" + activity);
        App.Back();
        game.Wait(0.5f);
    }
}
