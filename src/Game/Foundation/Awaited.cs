using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Foundation;

// The least that the GUI needs of the foundation services. Each goes when the real one comes.
public class MessageArg(int value = 0)
{
    public int Value { get; set; } = value;
}

public class MessageSender;

public sealed class KeyValueArg : MessageArg;

public sealed class ConsoleCommand;

public sealed class ConsoleVariable
{
    public Color GetColor() => Color.White;
}

public static class DevConsole
{
    public static bool IsActive => false;
    public static bool DebugKeysEnabled => false;
    public static void Log(string text, uint flags = 0, uint color = 0) { }
    public static void LogPlain(string text) { }
    public static void PrintForced(string text) { }
    public static ConsoleVariable RegisterVariable(string key, ConsoleVariableType type, string text) => new();
}

public static class GameDefs
{
    public static Color ThemeColor(int number) => Color.White;
    public static readonly uint[] GradientColors = [0xEE999999, 0xEE444444, 0xEE050505, 0xEE333333];
}

public static class Util
{
    public static string FormatDuration(double seconds, bool hundredths = false) => "";
    public static bool OpenUrl(string address) => false;
    public static float Triangle(float t) => t;
    public static float EaseInOut(float t) => t;
    public static float Lerp(float a, float b, float t) => a;
    public static uint LerpPacked(uint a, uint b, float t) => a;
}
