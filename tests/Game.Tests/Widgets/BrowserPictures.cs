using Lockwork.Game.Tests.Catalogue;

namespace Lockwork.Game.Tests.Widgets;

/// <summary>The page with all firearms as a person sees it.</summary>
public class BrowserPictures
{
    private static CatalogueSearchPage Page => CatalogueSearchPage.Instance;

    [Theory]
    [InlineData(1280, 720, 1, "browser")]
    [InlineData(2560, 1440, 2, "browser_2x")]
    [InlineData(1600, 900, 1, "browser_wide")]
    [InlineData(800, 600, 1, "browser_800_ru", "ru")]
    [InlineData(600, 400, 1, "browser_600")]
    public void The_browser(int width, int height, int density, string name, string language = "en")
    {
        using var game = new TestGame(width, height, density);
        game.Gui.SetLanguage(language);
        CatalogueGame.Open(game);
        CatalogueGame.App.GetItem(6)!.Flagged = true;
        CatalogueGame.App.GetItem(6)!.ProgressBits = 0x137;
        CatalogueGame.App.PushScreen(ScreenId.Browser);
        Page.SelectMode(ElementId.ByMaker);
        game.Wait(0.5f);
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
        game.Gui.PopLayer();
        CatalogueGame.App.Back();
        Page.SelectMode(ElementId.ByCalibre);
        if (Page.IsCompact) Page.OpenModePopup();
        else Page.CollectGroupingModes();
        game.Wait(0.5f);
        game.TakePicture(name + "_modes");
    }
}
