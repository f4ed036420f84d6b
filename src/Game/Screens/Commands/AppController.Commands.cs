namespace Lockwork.Game.App;

// Console commands of the main screens.
public partial class AppController
{
    /// <summary>Non-zero for players who test the game. Set by the login answer.</summary>
    public ProtectedInt TesterRight { get; } = new(0);

    /// <summary>Non-zero for those who run it.</summary>
    public ProtectedInt AdministratorRight { get; } = new(0);

    /// <param name="arguments">The first is the command's own word.</param>
    public void HandleConsoleCommand(ConsoleCommand command, string[] arguments) { }

    /// <summary>Opens the groups of commands that the player may use.</summary>
    public void UpdateConsoleFlags() { }
}
