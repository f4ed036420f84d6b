/*
 * Gives GUI code message arguments, a console, theme colours and small helpers that answer with
 * constants or hand an argument back. Console calls have empty bodies, so logged text goes
 * nowhere. Only the message arguments carry data from their creator to a reader; no call order
 * matters.
 */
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
    public bool GetBool() => false;
}

/// <summary>
/// The base constructor runs with its default, so Value starts at 0 beside the text.
/// </summary>
public sealed class TextArg(string text) : MessageArg
{
    public string Text { get; } = text;
}

public sealed class DevConsole
{
    public static DevConsole Instance { get; } = new();
    public static void Activate() { }
    public static void Deactivate() { }
    public static void DrawOverlay() { }
    public static void Watch(string name, string text) { }
    public static void LogAtLevel(ConsoleVariable variable, string text, int level) { }
    public void FrameStep() { }

    public static bool IsActive => false;
    public static bool DebugKeysEnabled => false;
    public static void Log(string text, uint flags = 0, uint color = 0) { }
    public static void LogPlain(string text) { }
    public static void PrintForced(string text) { }
    /// <summary>
    /// Each call makes a new variable and ignores key, type and text, so two calls with one key
    /// share nothing.
    /// </summary>
    public static ConsoleVariable RegisterVariable(string key, ConsoleVariableType type, string text) => new();
}

public static class GameDefs
{
    public static Color ThemeColor(int number) => Color.White;
    /// <summary>
    /// Readonly guards the reference, not the elements. The three low bytes of each entry are
    /// equal, which makes greys.
    /// </summary>
    public static readonly uint[] GradientColors = [0xEE999999, 0xEE444444, 0xEE050505, 0xEE333333];
}

public static class Util
{
    public static string FormatDuration(double seconds, bool hundredths = false) => "";
    public static bool OpenUrl(string address) => false;
    public static float Triangle(float t) => t;
    public static float EaseInOut(float t) => t;
    /// <summary>
    /// Yields the start value whatever t is: Lerp(2, 10, 0.5f) is 2.
    /// </summary>
    public static float Lerp(float a, float b, float t) => a;
    public static uint LerpPacked(uint a, uint b, float t) => a;
    /// <summary>
    /// Two readings differ by 0, so no time passes between them.
    /// </summary>
    public static double SecondsSinceClockStart() => 0;
    /// <summary>
    /// At 0, each point counts as touching the rectangle.
    /// </summary>
    public static float DistanceToRect(in Rect rect, System.Numerics.Vector2 point) => 0;
    public static Rect Inflate(this Rect rect, float width, float height) => rect;
    public static Rect InflateBy(this Rect rect, float size) => rect;
    public static Rect ScaleRectCentered(this Rect rect, float scale) => rect;
    public static Color WithAlphaScale(this Color color, float factor) => color;
}

public static class SpriteNames
{
    public const string SpinnerPrefix = "spinner";
}
