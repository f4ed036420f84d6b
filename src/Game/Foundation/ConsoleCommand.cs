namespace Lockwork.Game.Foundation;

/// <summary>A command of the developer console.</summary>
public sealed class ConsoleCommand;
