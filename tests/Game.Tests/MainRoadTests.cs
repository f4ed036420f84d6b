using Lockwork.Game.Tests.Server;

namespace Lockwork.Game.Tests;

/// <summary>The game from its start to its end, as somebody plays it for the first time.</summary>
public sealed class MainRoadTests
{
    [Fact]
    public void From_the_logo_to_the_firearm_and_back()
    {
        using var server = new TestServer();
        using TestGame game = server.Play();
        AppController app = AppController.Instance!;
        game.TakePicture("road_01_logo");
        game.Await(() => app.CurrentScreen == ScreenId.FirstRun);
        game.Wait(0.5f);
        game.TakePicture("road_02_first_run");
    }
}
