using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Foundation;

// The least that the rest needs of the developer console, until it stands.
public sealed class ConsoleCommand
{
    public required CommandId Id { get; init; }
}

public sealed class ConsoleVariable(string text = "20")
{
    public int GetInt() => Util.ParseInt(text);
    public Color GetColor() => Color.White;
    public bool GetBool() => false;
}

public sealed class DevConsole
{
    public static DevConsole Instance { get; } = new();
    public static bool IsActive => false;
    public static bool DebugKeysEnabled => false;
    public int FpsBox { get; set; }
    public ConsoleVariable LineLimit { get; } = new();

    public static void Activate() { }
    public static void Deactivate() { }
    public static void DrawOverlay() { }
    public static void Watch(string name, string text) { }
    public static void LogAtLevel(ConsoleVariable variable, string text, int level) { }
    public static void Log(string text, ulong flags = 0, uint color = 0) => Host.Log.Info(text);
    public static void LogPlain(string text) => Log(text);
    public static void PrintForced(string text) => Log(text);
    public static void LogStack(string text, ulong flags = 0, uint color = 0) => Log(text);
    public static ConsoleVariable RegisterVariable(string key, ConsoleVariableType type, string text) => new(text);
    public static CommandId AddCommand(string name, Gui.CommandModule owner, CommandId id) => id;
    public void FrameStep() { }
}
