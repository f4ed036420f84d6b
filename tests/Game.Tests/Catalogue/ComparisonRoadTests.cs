using Lockwork.Game.Tests.Screens;

namespace Lockwork.Game.Tests.Catalogue;

/// <summary>From the day's pair to two open models and back.</summary>
public class ComparisonRoadTests
{
    private static AppController App => AppController.Instance!;

    [Fact]
    public void Two_models_open_side_by_side_and_both_go_again()
    {
        using var map = new MapGame();
        TestGame game = map.Game;
        int objects = Lockwork.Engine.Platform.Host.Scene.Objects.Count();
        App.PostServerRequest(ServerRequestKind.Comparison, [Keys.Slot], ["0"]);
        game.Await(() => App.CurrentScreen == ScreenId.Scene);
        game.Wait(1);
        game.TakePicture("comparison");
        Assert.Equal(2, App.LoadedArchives.Count);
        Assert.NotEqual(ModelScene.Instance!.ItemId, ModelScene.Instance.ComparisonPartner!.ItemId);

        App.LeaveModelView(endTemporaryMode: false);
        game.WaitUntil(() => App.CurrentScreen == ScreenId.DailyPairs);
        game.Wait(1);
        game.TakePicture("comparison_left");
        Assert.Null(ModelScene.Instance);
        Assert.Empty(App.LoadedArchives);
        Assert.Equal(objects, Lockwork.Engine.Platform.Host.Scene.Objects.Count());
        game.Strike(Lockwork.Engine.Input.Key.Escape);
        game.Wait(1);
        Assert.Equal((ScreenId.Catalogue, LayerId.Screen), (App.CurrentScreen, game.Gui.CurrentLayer));
    }

    [Fact]
    public void When_one_of_the_two_cannot_be_read_the_other_goes_too()
    {
        using var map = new MapGame();
        TestGame game = map.Game;
        var answer = new KeyValueArg();
        answer.Set(Keys.Item + "1", "service_pistol");
        answer.Set(Keys.Item + "2", "nothing");
        App.StartComparison(answer);
        game.Await(() => App.CurrentScreen == ScreenId.ModelFailed);
        Assert.Empty(App.LoadedArchives);
        Assert.Null(ModelScene.Instance);
    }
}
