/*
 * Plays the browser from the map in a MapGame, where rows and pages can arrive late. The tests
 * therefore await a condition wherever an answer is needed and use fixed waits for movements on
 * the screen. Both end on the catalogue and check the layer as well as the screen, since a layer
 * left behind would still cover the map.
 */
using Lockwork.Engine.Input;
using Lockwork.Game.Tests.Screens;

namespace Lockwork.Game.Tests.Widgets;

/// <summary>The browser beside a real server.</summary>
public class BrowserRoadTests
{
    [Fact]
    public void What_is_opened_most_is_asked_for_once_and_the_page_closes_with_escape()
    {
        using var map = new MapGame();
        TestGame game = map.Game;
        map.Open(ElementId.BrowseOrReturn, ScreenId.Browser);
        game.Click(ElementId.PopularItems);
        // The screen can be there before its rows, so both are awaited.
        game.Await(() => MapGame.App.CurrentScreen == ScreenId.Browser && CatalogueSearchPage.Instance.List!.Count > 0);
        Assert.Equal((ElementId.PopularItems, LayerId.Search), (CatalogueSearchPage.Instance.CurrentMode, game.Gui.CurrentLayer));
        game.Click(ElementId.NewestItems);
        game.Wait(0.3f);
        game.Click(ElementId.PopularItems);
        // Nothing is awaited after the second choice of this mode: the browser must simply still
        // be the current screen.
        Assert.Equal(ScreenId.Browser, MapGame.App.CurrentScreen);
        game.TakePicture("browser_popular");

        game.Strike(Key.Escape);
        game.Wait(1);
        Assert.Equal((ScreenId.Catalogue, LayerId.Screen), (MapGame.App.CurrentScreen, game.Gui.CurrentLayer));
        // A lock or hiding flag left on a control would outlive the page.
        Assert.DoesNotContain(game.Gui.Controls, control => control.LockCount > 0 || control.Has(ControlFlags.HiddenMask));
    }

    [Fact]
    public void From_a_page_to_the_list_to_another_page_and_to_the_map()
    {
        using var map = new MapGame();
        TestGame game = map.Game;
        game.Click(MapGame.App.Items.FindItemByName("service_pistol")!.MapTile!);
        game.Await(() => MapGame.App.CurrentScreen == ScreenId.ItemPage);
        game.Wait(1);
        map.Open(ElementId.BrowseOrReturn, ScreenId.Browser);
        game.Strike(Key.Down);
        game.Strike(Key.Return);
        game.Await(() => MapGame.App.CurrentScreen == ScreenId.ItemPage);
        game.Wait(1);
        game.Click(ElementId.BackToCatalogue);
        game.Wait(1.5f);
        Assert.Equal((ScreenId.Catalogue, LayerId.Screen), (MapGame.App.CurrentScreen, game.Gui.CurrentLayer));
    }
}
