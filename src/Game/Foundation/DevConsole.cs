/*
 * Gives callers the console's set of calls, though only text output has an effect: LogPlain,
 * PrintForced and LogStack go through Log, which passes the text to Host.Log.Info and drops flags
 * and colour.
 */
using Lockwork.Engine.Platform;
using Lockwork.Game.Gui;

namespace Lockwork.Game.Foundation;

/// <summary>The developer console: until it is built, its lines go to the engine's log alone.</summary>
public sealed partial class DevConsole : CommandModule
{
    public static DevConsole Instance { get; } = new();

    public static bool IsActive => false;
    public static bool DebugKeysEnabled => false;

    public int FpsBox { get; set; }
    /// <summary>
    /// KeyValueArg.Dump shows this many rows of a group: with 20, the 21st is only counted.
    /// </summary>
    public ConsoleVariable LineLimit { get; } = new("line_limit", ConsoleVariableType.Int, "20");

    public static void Log(string text, ulong flags = 0, uint color = 0) => Host.Log.Info(text);
    public static void LogPlain(string text) => Log(text);
    public static void LogAtLevel(ConsoleVariable variable, string text, int level) { }
    public static void LogStack(string text, ulong flags = 0, uint color = 0) => Log(text + "\n" + Engine.Platform.Log.Stack);
    public static void PrintForced(string text) => Log(text);

    public void SubmitLines(string text) { }
    public static void Activate() { }
    public static void Deactivate() { }
    public static void Watch(string name, string text) { }
    /// <summary>
    /// Hands the given id straight back; name and owner are not kept.
    /// </summary>
    public static CommandId AddCommand(string name, CommandModule owner, CommandId id) => id;
    public void DrawPass() { }
    public void FrameStep() { }

    /// <summary>
    /// Makes a new variable at each call, even for a key used before, so the caller must keep the
    /// result.
    /// </summary>
    public static ConsoleVariable RegisterVariable(string key, ConsoleVariableType type, string text) => new(key, type, text);
}
