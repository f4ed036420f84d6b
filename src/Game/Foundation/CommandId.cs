namespace Lockwork.Game.Foundation;

/// <summary>A command of the developer console.</summary>
public enum CommandId
{
    None = 0,
}
