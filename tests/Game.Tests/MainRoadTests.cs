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
        foreach (UiControl c in game.Gui.Controls) Console.WriteLine($"##{c.Kind} {c.ElementId} {c.Text} {c.LayerId}");
        UiControl Button(string caption) => game.Gui.Controls.First(c => c.Kind == ControlKind.Button && c.Text == caption);
        game.Click(Button("Continue"));
        game.Wait(1);
        game.TakePicture("road_03_choice");
        game.Click(Button("As a guest"));
        for (int i = 0; i < 10; i++)
        {
            game.Wait(0.2f);
            Thread.Sleep(200);
            Console.WriteLine($"## {app.CurrentScreen} {app.SessionState}");
        }
        game.TakePicture("road_04_map");
    }
}
