using System.Numerics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;
using Lockwork.Game.ShootingRange;
using Lockwork.Game.Tests.Server;

namespace Lockwork.Game.Tests.Range;

public class RangeRoadTests
{
    /// <summary>Through the real server: from the map to the hall, a few shots, and back to the hall's page.</summary>
    [Theory]
    [InlineData("indoor_hall", 30)]
    [InlineData("rifle_hall", 40)]
    public void The_catalogue_leads_to_the_range_and_back(string item, int shots)
    {
        using var server = new TestServer();
        using TestGame game = server.Play(new SettingsStore());
        var road = new Road(game);
        game.Await(() => road.Screen == ScreenId.FirstRun);
        road.Press("continue");
        road.Press("sign_in_guest");
        game.Await(() => road.Screen == ScreenId.Catalogue);
        game.Wait(1);
        game.TakePicture($"range_road_map_{item}");
        game.Click(road.Tile(item));
        game.Await(() => road.Screen == ScreenId.ItemPage);
        game.Wait(1);
        game.TakePicture($"range_road_page_{item}");

        game.Click(ElementId.PlayRange);
        game.Await(() => road.Screen == ScreenId.Range);
        game.Wait(0.5f);
        game.TakePicture($"range_road_menu_{item}");
        Assert.False(Host.Scene.MainCamera!.Object.Active);

        // One exercise, in which one shot meets the middle board, and then away.
        LevelManager manager = RangeGame.Find("Manager").Get<LevelManager>()!;
        float unit = Host.Display.Height / 600f;
        Point(new Vector2(Host.Display.Width - 340 * unit, 147 * unit));
        game.Press();
        game.Release();
        game.WaitUntil(() => LevelManager.actionCounter == LevelManager.Running, 4);
        Assert.Equal(shots, LevelManager.ShotsLeft);
        // The rifle fires by itself there, and only while the key is held.
        Host.Input.PressKey(Key.Space);
        game.Step(4);
        Host.Input.ReleaseKey(Key.Space);
        game.Step(2);
        Assert.Equal(shots - 1, LevelManager.ShotsLeft);
        game.Strike(Key.M);
        Assert.Equal(LevelManager.Menu, LevelManager.actionCounter);
        manager.Rows[0].Best = 42;

        Point(new Vector2(26, Host.Display.Height / unit - 24) * unit);
        game.Press();
        game.Release();
        // The server has counted the score, and the page says what it brought.
        game.Await(() => road.Screen == ScreenId.RangeRewards);
        game.Wait(1);
        game.TakePicture($"range_road_back_{item}");
        Assert.True(Host.Scene.MainCamera!.Object.Active);
        Assert.Null(Host.Scene.Find("Manager"));
        Assert.Equal(0, Host.Settings.GetInt(RangeKeys.Score));

        void Point(Vector2 pixel)
        {
            Host.Input.MovePointer(pixel with { Y = Host.Display.Height - pixel.Y });
            game.Step();
        }
    }
}
