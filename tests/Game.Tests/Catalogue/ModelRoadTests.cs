using Lockwork.Game.Tests.Server;

namespace Lockwork.Game.Tests.Catalogue;

/// <summary>From a tile on the map to the open model and back, against the real server.</summary>
public class ModelRoadTests
{
    private static AppController App => AppController.Instance!;

    [Fact]
    public void A_view_opens_the_model_and_leaving_it_gives_everything_back()
    {
        using var server = new TestServer();
        using TestGame game = server.Play();
        CatalogueGame.SignIn(game);
        game.Click(CatalogueGame.Tile(6));
        game.WaitUntil(() => App.CurrentScreen == ScreenId.ItemPage);
        game.Await(() => App.GetSelectedItem()!.Entries[0] != null);
        game.Wait(1);
        game.TakePicture("road_page");
        int objects = Lockwork.Engine.Platform.Host.Scene.Objects.Count();

        game.Click(ElementId.ViewStripAndAssemble);
        Assert.Equal(ScreenId.OpeningItem, App.CurrentScreen);
        game.Await(() => App.CurrentScreen == ScreenId.LoadingModel);
        game.Wait(0.3f);
        game.TakePicture("road_loading");
        game.Await(() => App.CurrentScreen == ScreenId.Scene);
        game.Wait(1);
        game.TakePicture("road_model");
        Assert.Single(App.LoadedArchives);

        App.LeaveModelView(endTemporaryMode: false);
        game.WaitUntil(() => App.CurrentScreen == ScreenId.ItemPage);
        game.Wait(1);
        Assert.Null(ModelScene.Instance);
        Assert.Empty(App.LoadedArchives);
        Assert.Equal(objects, Lockwork.Engine.Platform.Host.Scene.Objects.Count());
        game.TakePicture("road_page_again");
    }
}
