namespace Lockwork.Game.Tests.Server;

/// <summary>The real game asks the real server, through the network and back.</summary>
public sealed class GuestTests
{
    [Fact]
    public void A_guest_signs_in()
    {
        using var server = new TestServer();
        using TestGame game = server.Play();
        AppController controller = AppController.Instance!;
        game.Await(() => controller.SessionState >= SessionState.SignedIn);
        controller.LoginOrRegister();
        game.Await(() => controller.SessionState == SessionState.SignedIn);
        Assert.Equal("Guest 1", controller.Profile.DisplayName);
    }
}
