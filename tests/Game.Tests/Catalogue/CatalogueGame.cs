using Lockwork.Engine.Assets;
using Lockwork.Game.Tests.Online;

namespace Lockwork.Game.Tests.Catalogue;

/// <summary>A game that has its catalogue, as after signing in, without a server.</summary>
internal static class CatalogueGame
{
    public static AppController App => AppController.Instance!;

    /// <summary>The archive that ships with the server.</summary>
    public static AssetArchive Shipped => AssetArchive.Load(File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "resources/server/archives/catalogue.zip"))).Result!;

    public static void Open(TestGame game, AssetArchive? archive = null)
    {
        game.Gui.ClearAllControls();
        App.SignIn.SetSessionState(SessionState.SignedIn);
        // Or the notice for new players lies over the map.
        App.Profile.AddFlag('0');
        App.Pictures.LoadSharedPictures();
        UiManager.CurrentModule = App.MainScreen;
        App.Items.TakeCatalogue(archive ?? Shipped);
        App.ShowScreen(ScreenId.Catalogue);
        game.Step(30);
    }

    /// <summary>As a guest, up to the map.</summary>
    /// <param name="mapShows">Else the tutorial opens a firearm at once.</param>
    public static void SignIn(TestGame game, bool mapShows = true)
    {
        Player.ChooseHow(game);
        Player.Press(game, "As a guest");
        if (!mapShows)
        {
            Player.Agree(game);
            return;
        }
        game.Await(() => App.CurrentScreen == ScreenId.Catalogue);
        game.Wait(1);
    }

    /// <summary>What a catalogue's archive has to hold besides its items.</summary>
    public static IEnumerable<(string, byte[])> EmptyAtlases()
    {
        foreach (string atlas in (string[])["newest", "icons", "small", "header", "items", "cards"])
        {
            yield return ($"assets/catalogue/{atlas}0.png", Archives.Picture(8, 8, Engine.Graphics.Color.White));
            yield return ($"assets/catalogue/{atlas}.txt", Archives.Text(""));
        }
    }

    /// <summary>The tile of an item on the map.</summary>
    public static UiControl Tile(int id) => App.Items.GetItem(id)!.MapTile!;
}
