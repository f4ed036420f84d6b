using System.Numerics;
using Lockwork.Game.Tests.Server;

namespace Lockwork.Game.Tests;

/// <summary>The game from its start to its end, as somebody plays it for the first time: with nothing but the mouse.</summary>
public sealed class MainRoadTests
{
    [Fact]
    public void A_new_player_finds_the_way_from_the_logo_to_the_firearm_and_back()
    {
        using var server = new TestServer();
        using TestGame game = server.Play();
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
    }
}
