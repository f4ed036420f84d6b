/*
 * Opens the page of item 6 from the map and checks what its archive adds, or what happens when the
 * archive doesn't arrive. The link command "panels" opens the long texts and starts the download
 * where it is needed; the tests then wait for the page to be loaded or for the failure screen.
 * Open texts take the place of the description, so finding or missing that control tells which of
 * the two the page shows.
 */
using Lockwork.Engine.Input;
using Lockwork.Game.Tests.Screens;

namespace Lockwork.Game.Tests.Catalogue;

/// <summary>What the archive of an item's page brings: more pictures, and the long texts.</summary>
public class PageTextTests
{
    /// <summary>
    /// Read anew at each use, so it follows the game that the test has just begun; a MapGame must
    /// exist before the first use.
    /// </summary>
    private static AppController App => AppController.Instance!;

    [Fact]
    public void On_a_dense_screen_the_further_pictures_are_as_sharp_as_the_first_ones()
    {
        using var map = new MapGame(2560, 1440, 2);
        map.Game.Click(CatalogueGame.Tile(6));
        map.Game.WaitUntil(() => App.CurrentScreen == ScreenId.ItemPage);
        App.PagePictures.StartItemPageDownload();
        map.Game.Await(() => App.PagePictures.ItemPageLoaded);
        SpriteAtlas pictures = App.PagePictures.ItemPageAtlas!;
        SpriteFrame last = pictures.GetSprite(pictures.SpriteCount - 1)!;
        // Uv.Width is a share of the texture's width, so the product is the number of texels
        // across the frame. With 0.5 of a texture 4096 wide it is 2048, two texels for each of the
        // frame's 1024 units.
        Assert.Equal((1024, 2048), (last.Width, last.Uv.Width * pictures.GetPageTexture(last.Page)!.Width));
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(999, 600)]
    public void The_long_texts_are_fetched_when_somebody_wants_to_read_on(int width, int height)
    {
        using var map = new MapGame(width, height);
        TestGame game = map.Game;
        game.Click(CatalogueGame.Tile(6));
        game.WaitUntil(() => App.CurrentScreen == ScreenId.ItemPage);
        game.Wait(1);
        // Counted before the texts are asked for, because the archive adds its three pictures to
        // this number.
        int pictures = App.PagePictures.ItemPageAtlas!.SpriteCount;

        App.HandleLinkCommand("panels");
        game.Await(() => App.PagePictures.ItemPageLoaded);
        game.Wait(1);
        game.TakePicture($"texts_{width}");
        Assert.Equal(pictures + 3, App.PagePictures.ItemPageAtlas!.SpriteCount);
        // From a width of 1000 both panels stand side by side; at 999 only one is there at a time,
        // and the tab changes between them.
        Assert.Equal(width >= 1000, game.Gui.FindControl(ElementId.SecondPanelText) != null);
        Assert.Null(game.Gui.FindControl(ElementId.Description));
        if (width < 1000)
        {
            game.Click(ElementId.SecondPanelTab);
            Assert.NotNull(game.Gui.FindControl(ElementId.SecondPanelText));
            Assert.Null(game.Gui.FindControl(ElementId.FirstPanelText));
        }

        // Who reads goes on in a window of another size.
        game.Resize(width + 40, height);
        // The narrow case grows from 999 to 1039 and so crosses the limit of 1000 with its texts
        // open; the wide one stays above it.
        game.Wait(1);
        Assert.Null(game.Gui.FindControl(ElementId.Description));
        game.Click(ElementId.CloseTextPanels);
        game.Wait(1);
        game.TakePicture($"texts_{width}_closed");
        Assert.NotNull(game.Gui.FindControl(ElementId.Description));
        Assert.Null(game.Gui.FindControl(ElementId.FirstPanelText));
        // The carousel must be fully opaque again once the texts are closed.
        Assert.Equal(1, game.Gui.FindControl(ElementId.PictureCarousel)!.GetColor().A);
    }

    [Fact]
    public void Escape_closes_what_is_open_on_a_page_before_the_page()
    {
        using var map = new MapGame();
        TestGame game = map.Game;
        game.Click(CatalogueGame.Tile(6));
        game.WaitUntil(() => App.CurrentScreen == ScreenId.ItemPage);
        game.Wait(1);
        game.Click(ElementId.WatchDrills);
        game.Wait(0.5f);
        Assert.Equal(LayerId.WatchDrills, game.Gui.CurrentLayer);
        // The texts open while the list of drills still lies over the page. The first Escape takes
        // the list, the second the texts, and only the third leaves for the catalogue.
        App.HandleLinkCommand("panels");
        game.Wait(0.5f);
        Escape(ScreenId.ItemPage);
        Assert.Equal(LayerId.Screen, game.Gui.CurrentLayer);
        Escape(ScreenId.ItemPage);
        Assert.NotNull(game.Gui.FindControl(ElementId.Description));
        Escape(ScreenId.Catalogue);

        void Escape(ScreenId next)
        {
            game.Strike(Key.Escape);
            game.Wait(1);
            Assert.Equal(next, App.CurrentScreen);
        }
    }

    [Fact]
    public void Texts_that_dont_come_say_so_on_the_page_and_not_over_a_model()
    {
        // Declared before the map, so it is disposed after it and outlives the game that asks it
        // for files.
        using var files = new FileServer();
        using var map = new MapGame();
        TestGame game = map.Game;
        game.Click(CatalogueGame.Tile(6));
        game.WaitUntil(() => App.CurrentScreen == ScreenId.ItemPage);
        game.Wait(1);
        App.Pictures.PageArchiveAddress = files.Address + "archives/";
        // The gate holds the answer back until the player is in the scene, so the failure arrives
        // while a model is shown. Address and gate must be set before "panels" sends the request.
        files.Gate.Reset();
        App.HandleLinkCommand("panels");
        game.Click(ElementId.ViewStripAndAssemble);
        game.Await(() => App.CurrentScreen == ScreenId.Scene);
        files.Gate.Set();
        game.Await(() => !App.IsDownloadActive(App.PagePictures.BuildItemArchiveAddress()));
        game.Wait(1);
        // The failed download may not interrupt the scene; its message waits until the model is
        // left.
        Assert.Equal(ScreenId.Scene, App.CurrentScreen);
        App.Models.LeaveModelView(endTemporaryMode: false);
        game.WaitUntil(() => App.CurrentScreen == ScreenId.ItemPageFailed);
    }

    [Fact]
    public void Texts_that_dont_come_are_promised_no_longer()
    {
        using var map = new MapGame();
        TestGame game = map.Game;
        game.Click(CatalogueGame.Tile(6));
        game.WaitUntil(() => App.CurrentScreen == ScreenId.ItemPage);
        game.Wait(1);
        map.Server.Stop();
        App.HandleLinkCommand("panels");
        game.Await(() => App.CurrentScreen == ScreenId.ItemPageFailed);
        game.Wait(1);
        // Closes the message of the failure. The panels are still open beneath it and need a click
        // of their own before the description returns.
        game.Click(game.Gui.ControlOfCurrentLayer(0)!);
        game.Wait(1);
        game.TakePicture("texts_failed");
        game.Click(ElementId.CloseTextPanels);
        game.Wait(1);
        Assert.Equal((ScreenId.ItemPage, LayerId.Screen), (App.CurrentScreen, game.Gui.CurrentLayer));
        Assert.NotNull(game.Gui.FindControl(ElementId.Description));
    }
}
