namespace Lockwork.Game.Foundation;

/// <summary>A command of the developer console, as the module that registered it gets it.</summary>
public sealed class ConsoleCommand
{
    public required CommandId Id { get; init; }
}
