using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;
using Lockwork.Game.ShootingRange;
using Lockwork.Game.Tests.Online;
using Lockwork.Game.Tests.Server;

namespace Lockwork.Game.Tests.Range;

public class RangeRoadTests
{
    private const string Hall = "indoor_hall";

    /// <summary>Through the real server: from the map to the hall, a few shots, and back to the hall's page.</summary>
    [Fact]
    public void The_catalogue_leads_to_the_range_and_back()
    {
        using var server = new TestServer();
        using TestGame game = server.Play(new SettingsStore());
        Player.SignIn(game);
        var road = new Road(game);
        game.TakePicture("range_road_map");
        Enter(game, road, picture: "range_road_page");
        game.TakePicture("range_road_menu");
        Assert.False(Host.Scene.MainCamera!.Object.Active);
        Score(game);
        game.Strike(Key.M);
        // The page that follows fits the window as it is by then.
        game.Resize(1000, 600);
        game.Wait(1);
        Leave(game);
        // The server has counted the score, and the page says what it brought.
        game.Await(() => road.Screen == ScreenId.RangeRewards);
        game.Wait(1);
        game.TakePicture("range_road_back");
        Assert.True(Host.Scene.MainCamera!.Object.Active);
        Assert.Null(Host.Scene.Find("Manager"));
        Assert.Equal(0, Host.Settings.GetInt(RangeKeys.Score));
        game.Strike(Key.Return);
        game.WaitUntil(() => road.Screen == ScreenId.ItemPage);
        Assert.Equal(road.App.Profile.PointsText, game.Find(ElementId.PlayerCaptionEnd).Text);
        Assert.InRange(game.Find(ElementId.BackToCatalogue).Rect.Right, 900, 1000);

        // A level that arrives damaged: its page is one click away.
        road.App.PushScreen(ScreenId.LoadingRange);
        road.App.Range.OnSceneBundleLoaded("http://localhost/range01_std.zip", null, null, "cut off");
        game.WaitUntil(() => road.Screen == ScreenId.RangeFailed);
        road.Press("close");
        Assert.Equal(ScreenId.ItemPage, road.Screen);
    }

    /// <summary>Whoever closes the window in the middle of an exercise loses that one, and nothing else.</summary>
    [Fact]
    public void A_closed_window_costs_one_exercise()
    {
        var settings = new SettingsStore();
        using var server = new TestServer();
        using (TestGame game = server.Play(settings))
        {
            Player.SignIn(game);
            Enter(game, new Road(game));
            Score(game);
            Score(game, toTheEnd: false);
        }
        AssertCounted(server, settings);
    }

    [Fact]
    public void Without_a_server_the_result_waits()
    {
        var settings = new SettingsStore();
        using var server = new TestServer();
        using (TestGame game = server.Play(settings))
        {
            Player.SignIn(game);
            var road = new Road(game);
            Enter(game, road);
            Score(game);
            server.Stop();
            Leave(game);
            game.Await(() => road.Screen == ScreenId.ItemPage && ServerTalk.RequestLog!.Count == 1);
            // What an exercise brings is known all the same.
            Assert.NotNull(road.App.Items.GetSelectedItem()!.StatTexts);
            game.Wait(1);
            game.TakePicture("range_road_no_server");
        }
        AssertCounted(server, settings);
    }

    private static void AssertCounted(TestServer server, SettingsStore settings)
    {
        using TestGame game = server.Play(settings);
        Player.AwaitMap(game);
        game.Await(() => ServerTalk.RequestLog!.Count == 0);
        Assert.Equal(1, server.Count("SELECT COUNT(*) FROM run WHERE score = 10"));
    }

    private static void Enter(TestGame game, Road road, string picture = "")
    {
        game.Click(road.Tile(Hall));
        game.Await(() => road.Screen == ScreenId.ItemPage);
        game.Wait(1);
        if (picture != "") game.TakePicture(picture);
        game.Click(ElementId.PlayRange);
        game.Await(() => road.Screen == ScreenId.Range);
        game.Wait(0.5f);
    }

    /// <summary>The first exercise with one shot, into a ten.</summary>
    private static void Score(TestGame game, bool toTheEnd = true)
    {
        float unit = Host.Display.Height / 600f;
        game.Click(Host.Display.Width - 340 * unit, 147 * unit);
        game.WaitUntil(() => LevelManager.actionCounter == RangeState.Running, 4);
        if (!toTheEnd) return;
        LevelManager.ShotsLeft = 1;
        Hits.Send(Shooter.Boards[0].Object.FindAll<Target_Zone>().First(zone => zone.zoneValue == 10).Object, 1);
        game.Strike(Key.Space);
        game.WaitUntil(() => LevelManager.actionCounter == RangeState.Menu);
    }

    private static void Leave(TestGame game)
    {
        game.Click(26 * Host.Display.Height / 600f, Host.Display.Height - 26);
    }
}
