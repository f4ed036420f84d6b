/*
 * Checks how ServerLink gets its access from the start function that a TestGame is given, both
 * when it works and when it throws at first.
 */
namespace Lockwork.Game.Tests.Server;

public sealed class StartTests
{
    [Fact]
    public void A_game_finds_its_server_after_the_first_picture()
    {
        using var server = new TestServer();
        using TestGame game = server.Play();
        Assert.Null(ServerLink.Instance!.Access);
        game.Await(() => ServerLink.Instance.Access != null);
        Assert.StartsWith("http://127.0.0.1:", ServerLink.Instance.Access!.Address);
    }

    [Fact]
    public void A_server_that_cannot_start_is_tried_again()
    {
        using var server = new TestServer();
        bool broken = true;
        // The function reads the variable at each call, so one game meets a failing start and
        // later a working one.
        using var game = new TestGame(server: () => broken ? throw new IOException("No room") : server.Start());
        game.Await(() => ServerLink.Instance!.HasFailed);
        // Access is set even after the failure, so HasFailed is what tells the two apart.
        Assert.NotNull(ServerLink.Instance!.Access);
        broken = false;
        ServerLink.Instance.TryAgain();
        game.Await(() => !ServerLink.Instance.HasFailed);
        // Starting a server that already runs gives an equal access.
        Assert.Equal(server.Start(), ServerLink.Instance.Access);
    }
}
