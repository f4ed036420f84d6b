namespace Lockwork.Game.Tests.Gui;

/// <summary>Tests that play on an empty screen and hear what its controls tell.</summary>
public abstract class PlayedTests : IDisposable
{
    private protected readonly TestGame game = new();
    private protected readonly Listener listener;

    protected PlayedTests() => listener = Listener.On(game);

    private protected UiManager Gui => game.Gui;

    public void Dispose() => game.Dispose();
}
