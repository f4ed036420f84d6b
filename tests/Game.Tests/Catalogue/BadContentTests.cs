/*
 * Gives the game damaged catalogue content and checks that it goes on running and tells the player
 * what failed. The first test builds an archive in memory where broken entries lie beside a good
 * item. The other tests begin with the shipped catalogue and let its download fail, by an error
 * text handed straight to the callback or by a truncated zip from a local file server.
 * CatalogueGame.Open sets each game up, and the static App then reaches the controller of that
 * game.
 */
namespace Lockwork.Game.Tests.Catalogue;

/// <summary>What can be wrong in an archive costs one item, one picture or one message. The rest works.</summary>
public class BadContentTests
{
    private const string Folder = "assets/catalogue/";

    private static AppController App => AppController.Instance!;

    [Fact]
    public void Bad_texts_wild_places_and_broken_pictures_spoil_nothing_else()
    {
        var noise = new byte[5000];
        // The fixed seed yields the same bytes in each run, so a failure can be repeated.
        new Random(7).NextBytes(noise);
        using var game = new TestGame();
        CatalogueGame.Open(game, Archives.Of(
        [
            Info("good", "id = 1\nname = Good\ncaption = Good\npicture = pistol\ngroups = model/firearms\n"),
            Info("other", "id = 2\nname = Other\ncaption = Other\npicture = nowhere\ngroups = model/firearms\nyear = soon\ncalibre = _9x19, moonbeam\n"),
            Info("twin", "id = 1\nname = Twin\ngroups = model/firearms\n"),
            (Folder + "info/noise.txt", noise),
            Info("empty", ""),
            (Folder + "thumb/good.png", noise),
            (Folder + "map.txt", Archives.Text("1 0 0 2,77,1\n2 1e30 NaN 1\n99 1 1\n2 9999 0\nrubbish\n1\n2 x y")),
            .. CatalogueGame.EmptyAtlases(),
        ]));
        game.Wait(1);
        // The entry "twin" claims id 1 too; the name shows that it didn't replace "good".
        Assert.Equal("Good", App.Items.GetItem(1)!.DisplayName);
        Assert.Contains(App.Items.GetItem(2)!.MapTile!, game.Gui.Controls);
        // The layout puts item 2 at 1e30 and NaN, then at 9999; neither may become its place.
        Assert.InRange(App.Items.GetItem(2)!.MapX, -10, 10);
        // Pictures are read beside the game.
        game.Await(() => Array.Exists(game.Errors, error => error.Contains("good.png")));

        game.Click(CatalogueGame.Tile(1));
        game.WaitUntil(() => App.CurrentScreen == ScreenId.ItemPage);
        game.Wait(1);
        Assert.NotNull(game.Gui.FindControl(ElementId.PictureCarousel));
    }

    [Theory]
    [InlineData("No space left on device : '/home/catalogue.zip'")]
    [InlineData("There is not enough space on the disk. : 'C:\\catalogue.zip'")]
    public void A_catalogue_that_a_full_disk_refuses_says_so(string error)
    {
        using var game = new TestGame();
        CatalogueGame.Open(game);
        App.Pictures.OnCatalogueBundleLoaded("", null, null, error);
        Assert.Equal(ScreenId.NoRoomForCatalogue, App.CurrentScreen);
    }

    [Fact]
    public void A_catalogue_cut_in_half_says_so_and_comes_when_it_is_whole()
    {
        byte[] whole = File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "resources/server/archives/catalogue.zip"));
        using var files = new FileServer();
        using var game = new TestGame();
        CatalogueGame.Open(game);
        App.Pictures.CatalogueArchiveAddress = files.Address + "archives/catalogue.zip";
        // The file server is given no file of this name, so only the catalogue can arrive.
        App.Pictures.LanguageArchiveAddress = files.Address + "archives/none.zip";

        // A zip keeps its directory at the end, so the first half alone can't be opened.
        files.Files["archives/catalogue.zip"] = whole[..(whole.Length / 2)];
        App.Pictures.StartContentDownloads();
        game.Await(() => App.CurrentScreen == ScreenId.CatalogueFailed);
        game.Wait(0.5f);
        game.TakePicture("catalogue_failed");

        files.Files["archives/catalogue.zip"] = whole;
        // Open has already given the game a full catalogue, so finding items would prove nothing.
        // Only a changed Catalogue shows that the second download was taken.
        var before = App.Items.Catalogue;
        game.Click(game.Gui.ControlOfCurrentLayer(0)!);
        game.Await(() => App.Items.Catalogue != before);
        Assert.NotNull(App.Items.GetItem(6));
        Assert.NotEmpty(game.Errors);
    }

    private static (string, byte[]) Info(string key, string text) => ($"{Folder}info/{key}.txt", Archives.Text(text));
}
