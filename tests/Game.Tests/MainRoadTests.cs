using System.Numerics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Server;

namespace Lockwork.Game.Tests;

/// <summary>The game from its start to its end, as somebody plays it for the first time: with nothing but the mouse.</summary>
public sealed class MainRoadTests
{
    [Fact]
    public void A_new_player_finds_the_way_from_the_logo_to_the_firearm_and_back()
    {
        using var server = new TestServer();
        var settings = new SettingsStore();
        using (TestGame game = server.Play(settings)) PlayForTheFirstTime(game);
        server.Stop();
        using (TestGame game = server.Play(settings)) PlayAgain(game);
    }

    private static void PlayForTheFirstTime(TestGame game)
    {
        var road = new Road(game);

        // The start
        road.Look("logo");
        game.Await(() => road.Screen == ScreenId.FirstRun);
        road.Look("languages");

        // Signing in
        road.Press("continue");
        Assert.Equal(ScreenId.ChooseSignIn, road.Screen);
        road.Look("ways_to_sign_in");
        road.Press("sign_in_guest");
        game.Await(() => road.Screen == ScreenId.Catalogue);
        Assert.Equal(SessionState.SignedIn, road.App.SessionState);
        Assert.Equal((LayerId.Screen, ScreenId.None), (game.Gui.CurrentLayer, road.App.PeekScreen()));

        // The map
        road.Look("map");
        road.MapIsClear();
        UiControl tile = road.Tile("service_pistol");
        game.Drag(tile.Rect.Centre, tile.Rect.Centre + new Vector2(60, 40));
        game.Wait(1);
        Assert.Equal(ScreenId.Catalogue, road.Screen);
        road.Look("map_dragged");

        // The page of a firearm
        game.Click(tile);
        game.Await(() => road.Screen == ScreenId.ItemPage);
        road.Look("item_page");
        for (ElementId view = ElementId.ViewStripAndAssemble; view <= ElementId.ViewPaint; view++)
            Assert.Same(game.Find(view), road.UnderPointer(game.Find(view)));

        // Its model
        int objects = Host.Scene.Objects.Count;
        game.Click(ElementId.ViewStripAndAssemble);
        road.Look("loading");
        game.Await(() => road.Screen == ScreenId.Scene && ModelScene.Instance is { IsStarted: true });
        ModelScene scene = ModelScene.Instance!;
        road.Look("help");
        road.Press("begin");
        road.Look("model");
        Assert.Equal((scene.PartTotal.Get(), 4), (scene.PartsAttached.Get(), scene.PartTotal.Get()));
        Assert.True(road.ModelWidth() > ScreenRenderer.ScreenWidth / 3f);

        // A part comes off
        ModelPart magazine = scene.Parts.First(part => part.Object.Name.EndsWith("magazine"));
        Vector2 place = road.PlaceOf(magazine);
        game.Click(place);
        Assert.Same(magazine, scene.GetCurrentPart());
        game.Wait(1);
        road.Look("part_chosen");
        game.Click(road.PlaceOf(magazine));
        game.WaitUntil(() => scene.PartsAttached.Get() == 3 && scene.MovingParts.Count == 0);
        road.Look("part_off");

        // And goes back
        game.Click(ElementId.Undo);
        game.WaitUntil(() => scene.PartsAttached.Get() == 4 && scene.MovingParts.Count == 0);
        road.Look("part_back");

        // Leaving
        game.Click(ElementId.MenuButton);
        road.Look("menu");
        road.Press("leave");
        road.Look("leave");
        road.Press("leave");
        game.Await(() => road.Screen == ScreenId.ItemPage);
        road.Look("item_page_again");
        Assert.Null(ModelScene.Instance);
        Assert.Equal(objects, Host.Scene.Objects.Count);

        // The end
        road.Press("page_to_map");
        Assert.Equal(ScreenId.Catalogue, road.Screen);
        game.Strike(Key.Escape);
        road.Look("quit");
        road.Press("quit");
        Assert.False(game.IsRunning);
    }

    /// <summary>Nothing is asked, nothing is fetched: there is the map.</summary>
    private static void PlayAgain(TestGame game)
    {
        var road = new Road(game);
        game.Await(() => road.Screen == ScreenId.Catalogue);
        road.Look("second_start");
        Assert.Equal(SessionState.SignedIn, road.App.SessionState);
        Assert.DoesNotContain(game.Lines, line => line.Text.StartsWith("Downloading"));
    }
}
