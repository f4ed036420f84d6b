namespace Lockwork.Game.Screens;

/// <summary>What a player must be to use a console command.</summary>
internal enum CommandRight
{
    None,
    Tester,
    Administrator,
}

/// <summary>What a console command of the main screens does. The first argument is the command's own word.</summary>
internal sealed record CommandRow(CommandId Id, CommandRight Right, Action<AppController, string[]> Run);
