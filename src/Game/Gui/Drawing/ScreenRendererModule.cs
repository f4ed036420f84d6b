namespace Lockwork.Game.Gui;

/// <summary>Hands the renderer its console commands.</summary>
internal sealed class ScreenRendererModule : CommandModule
{
    public override void ExecuteCommand(ConsoleCommand command, string[] arguments) => ScreenRenderer.RunConsoleCommand(command, arguments);
}
