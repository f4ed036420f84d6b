using Lockwork.Game.Tests.Server;

namespace Lockwork.Game.Tests.Screens;

public sealed class StartTests
{
    [Fact]
    public void A_new_player_comes_to_the_map()
    {
        using var server = new TestServer();
        using TestGame game = server.Play();
        AppController app = AppController.Instance!;
        game.Await(() => app.CurrentScreen == ScreenId.FirstRun);
        game.Wait(0.5f);
        game.TakePicture("start_01_language");
        game.Strike(Lockwork.Engine.Input.Key.Return);
        game.Wait(0.5f);
        game.TakePicture("start_02_picker");
        Assert.Equal(ScreenId.ChooseSignIn, app.CurrentScreen);
        game.Click(game.Gui.ControlOfCurrentLayer(0)!);
        game.Wait(0.5f);
        game.TakePicture("start_03_banner");
        game.Await(() => app.CurrentScreen == ScreenId.Catalogue);
        game.Wait(0.5f);
        game.TakePicture("start_04_map");
    }
}
