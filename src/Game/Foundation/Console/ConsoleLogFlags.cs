namespace Lockwork.Game.Foundation;

/// <summary>What the console does with a text that is logged.</summary>
[Flags]
public enum ConsoleLogFlags : ulong
{
    None = 0,
    /// <summary>Shows every line of a long text, for dumps that must be complete.</summary>
    AllLines = 1,
    /// <summary>Keeps it out of the engine's log.</summary>
    ConsoleOnly = 8,
    /// <summary>Only while the debug channel is on.</summary>
    Debug = 0x10,
}
