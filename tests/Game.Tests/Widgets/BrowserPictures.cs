/*
 * Takes pictures of the browser at several window sizes, densities and languages, as rows and as
 * cards. The tests assert nothing themselves; their yield is the pictures, named after the case
 * with an ending for the state shown. Items are altered through the catalogue before the browser
 * screen is pushed, and the layout is switched back after each grid picture, because the later
 * pictures are meant to show rows.
 */
using Lockwork.Game.Tests.Catalogue;

namespace Lockwork.Game.Tests.Widgets;

/// <summary>The page with all firearms as a person sees it.</summary>
public class BrowserPictures
{
    private static CatalogueSearchPage Page => CatalogueSearchPage.Instance;

    /// <summary>
    /// Width and height are pixels, and density is the number of pixels to a unit: 2560 by 1440 at
    /// density 2 has the same 1280 by 720 units as the first case.
    /// </summary>
    [Theory]
    [InlineData(1280, 720, 1, "browser")]
    [InlineData(2560, 1440, 2, "browser_2x")]
    [InlineData(1280, 720, 1, "browser_ru", "ru")]
    [InlineData(2560, 1440, 2, "browser_2x_ru", "ru")]
    [InlineData(1600, 900, 1, "browser_wide")]
    [InlineData(800, 600, 1, "browser_800_ru", "ru")]
    [InlineData(600, 400, 1, "browser_600")]
    public void The_browser(int width, int height, int density, string name, string language = "en")
    {
        using var game = new TestGame(width, height, density);
        game.Gui.SetLanguage(language);
        CatalogueGame.Open(game);
        CatalogueGame.App.Items.GetItem(6)!.Flagged = true;
        CatalogueGame.App.Items.GetItem(6)!.ProgressBits = 0x137;
        CatalogueGame.App.PushScreen(ScreenId.Browser);
        Page.SelectMode(ElementId.ByMaker);
        game.Wait(0.5f);
        // Clicks are given in units, so the middle of a window 2560 pixels wide at density 2 is
        // 2560 / 2 / 2 = 640.
        game.Click(width / density / 2, 100);
        game.TakePicture(name);
        Page.ToggleLayout();
        game.Wait(0.5f);
        game.TakePicture(name + "_grid");
        Page.ToggleLayout();
        CatalogueGame.App.PushScreen(ScreenId.Search);
        game.Wait(0.5f);
        game.Type("p");
        game.Wait(0.2f);
        game.TakePicture(name + "_search");
        // Search has put up both a layer and a screen. Both must go before the browser can change
        // its mode.
        game.Gui.PopLayer();
        CatalogueGame.App.Back();
        Page.SelectMode(ElementId.ByCalibre);
        if (Page.IsCompact) Page.OpenModePopup();
        else Page.CollectGroupingModes();
        game.Wait(0.5f);
        game.TakePicture(name + "_modes");
    }

    /// <summary>As many as there may be one day: rows without pictures, and what some firearms lack.</summary>
    [Theory]
    [InlineData(1280, 720, 1, "browser_many")]
    [InlineData(2560, 1440, 2, "browser_many_2x")]
    [InlineData(600, 400, 1, "browser_many_600")]
    public void An_index(int width, int height, int density, string name)
    {
        using var game = new TestGame(width, height, density);
        CatalogueGame.Open(game);
        AppController app = CatalogueGame.App;
        (app.Items.GetItem(6)!.Flagged, app.Items.GetItem(6)!.ProgressBits, app.Items.GetItem(1)!.ProgressBits) = (true, 0x137, 1 << 12);
        // Three extremes for the drawing: a name far wider than a row, an empty one, and -1 where
        // a sprite's index is expected.
        app.Items.GetItem(2)!.DisplayName = app.Items.GetItem(2)!.Caption = new string('W', 200);
        app.Items.GetItem(3)!.DisplayName = app.Items.GetItem(3)!.Caption = "";
        app.Items.GetItem(4)!.MarkSprite = app.Items.GetItem(4)!.IconSprite = -1;
        app.PushScreen(ScreenId.Browser);
        Page.SelectMode(ElementId.BySection);
        game.Step();
        game.TakePicture(name + "_poor");
        Page.ToggleLayout();
        game.Step();
        game.TakePicture(name + "_poor_grid");
        Page.ToggleLayout();
        ItemGroup all = Page.List!.Groups[0];
        // The bracketed list is built in full before AddRange runs, so the group can safely be
        // added to itself. It ends four times as long: 10 items would become 40.
        all.Items.AddRange([.. all.Items, .. all.Items, .. all.Items]);
        // Closed and opened, the group counts its rows anew.
        Page.List.Select(0);
        Page.List.OpenSelected();
        game.Step();
        game.TakePicture(name + "_closed");
        Page.List.OpenSelected();
        Page.List.Select(3);
        game.Step();
        game.TakePicture(name);
    }
}
