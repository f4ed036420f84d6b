using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Server;

namespace Lockwork.Game.Tests.Online;

/// <summary>A guest plays against the real server, and goes on without it.</summary>
public sealed class GuestTests
{
    private static AppController App => AppController.Instance!;

    [Fact]
    public void A_new_guest_is_on_the_map_and_the_same_the_next_time()
    {
        var settings = new SettingsStore();
        using var server = new TestServer();
        int player;
        using (TestGame game = server.Play(settings))
        {
            SignIn(game);
            player = App.Profile.PlayerId;
            Assert.NotEqual(0, player);
            game.TakePicture("online_map");
        }
        using (TestGame game = server.Play(settings))
        {
            game.Await(() => App.CurrentScreen == ScreenId.Catalogue);
            Assert.Equal(player, App.Profile.PlayerId);
        }
    }

    private static void SignIn(TestGame game)
    {
        game.Await(() => App.CurrentScreen == ScreenId.FirstRun);
        game.Wait(0.5f);
        game.Strike(Engine.Input.Key.Return);
        game.Await(() => App.CurrentScreen == ScreenId.ChooseSignIn);
        game.Wait(0.5f);
        game.TakePicture("online_choose");
        foreach (UiControl c in game.Gui.Controls) Console.WriteLine($"CTL {c.ElementId} {c.Kind} {c.LayerId} {c.Rect} {c.Text}");
        game.Await(() => App.CurrentScreen == ScreenId.Catalogue);
    }
}
