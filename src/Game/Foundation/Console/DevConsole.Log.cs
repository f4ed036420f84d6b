using Lockwork.Engine.Platform;

namespace Lockwork.Game.Foundation;

// What the program says of itself: lines for the console, and notices on the screen while it is closed.
// A text that begins with a dollar gets the running time in its place. Colours are packed; 0 is the console's own.
public sealed partial class DevConsole
{
    /// <summary>Texts that begin so are errors for the engine's log too.</summary>
    private const string ErrorMark = "ERROR ";

    private const uint DebugColor = 0x80FFFFFF, StackColor = 0xA0FF00FF;
    private const int MostLines = 999;

    private readonly List<TextBlock> lines = [];
    private readonly List<ConsoleLine> notices = [];
    private bool inLog;

    /// <summary>The oldest first. They are laid out when they are first drawn.</summary>
    public IReadOnlyList<TextBlock> Lines => lines;

    public static void Log(string text, ConsoleLogFlags flags = 0, uint color = 0) => running?.Write(text, flags, color);

    public static void LogPlain(string text) => Log(text);

    public static void LogDebug(string text) => Log(text, ConsoleLogFlags.Debug);

    /// <summary>Only while the channel's variable is on.</summary>
    public static void LogChannel(ConsoleVariable? channel, string text, ConsoleLogFlags flags = 0, uint color = 0)
    {
        if (channel?.GetBool() == true) Log(text, flags, color);
    }

    private static void LogIf(bool condition, string text, ConsoleLogFlags flags = 0)
    {
        if (condition) Log(text, flags);
    }

    /// <summary>When the variable is at the level or above it; on the screen too.</summary>
    public static void LogAtLevel(ConsoleVariable variable, string text, int level)
    {
        if (variable.GetInt() >= level) PrintForced(text);
    }

    /// <summary>Together with the calls that led here.</summary>
    public static void LogStack(string text, ConsoleLogFlags flags = 0, uint color = 0)
    {
        if (color == 0) color = StackColor;
        if (text.Length > 0) Log(text, flags, color);
        string stack = Engine.Platform.Log.Stack;
        // The first line names this routine.
        int firstEnd = stack.IndexOf('\n');
        Log(firstEnd > 0 ? stack[firstEnd..].Trim() : stack, flags, color);
    }

    /// <summary>For the player's eyes: while the console is closed, a notice for ten seconds.</summary>
    /// <param name="forced">Puts it into the log all the same.</param>
    public static void Print(string text, bool forced = false, ConsoleLogFlags flags = 0, uint color = 0)
    {
        text = WithTime(text);
        if (forced || IsActive) Log(text, flags, color);
        if (!IsActive) running?.notices.Add(new(text));
    }

    public static void PrintForced(string text) => Print(text, forced: true);

    /// <summary>An error for the engine's log, and a notice.</summary>
    public static void Warn(string text)
    {
        AppLog.LogError(text);
        PrintForced(text);
    }

    public static void ClearLines()
    {
        foreach (TextBlock line in Instance.lines) line.Dispose();
        Instance.lines.Clear();
        // Nothing is left to stay on.
        Instance.Find("");
    }

    public static void ClearAll()
    {
        ClearLines();
        Instance.notices.Clear();
    }

    /// <summary>Removes the newest line when it begins so: progress replaces its last report.</summary>
    public void DropLastLineIf(string start)
    {
        if (lines.Count == 0 || !lines[^1].Text.StartsWith(start, StringComparison.Ordinal)) return;
        lines[^1].Dispose();
        lines.RemoveAt(lines.Count - 1);
    }

    private void Write(string text, ConsoleLogFlags flags, uint color)
    {
        if (inLog) return;
        if ((flags & ConsoleLogFlags.Debug) != 0)
        {
            if (!debugChannel.GetBool()) return;
            if (color == 0) color = DebugColor;
        }
        inLog = true;
        try
        {
            text = WithTime(text);
            if (text.StartsWith(ErrorMark, StringComparison.Ordinal)) AppLog.LogError(text);
            if ((flags & ConsoleLogFlags.ConsoleOnly) == 0) AppLog.LogInfo(text);
            AddLines(text, (flags & ConsoleLogFlags.AllLines) != 0, color);
        }
        finally
        {
            inLog = false;
        }
    }

    private void AddLines(string text, bool all, uint color)
    {
        if (!text.Contains('\n'))
        {
            AddLine(text, color);
            return;
        }
        string[] pieces = text.Split(['\n', '\r'], StringSplitOptions.RemoveEmptyEntries);
        int shown = Math.Min(pieces.Length, all ? MostLines : Math.Max(0, LineLimit.GetInt()));
        foreach (string piece in pieces.AsSpan(0, shown)) AddLine(piece, color);
        if (shown < pieces.Length) AddLine($"... and {Util.FormatInt(pieces.Length - shown)} more lines", color);
    }

    private void AddLine(string text, uint color) => lines.Add(new TextBlock { Text = text, ColorCode = color });

    private static string WithTime(string text) =>
        text.StartsWith('$') ? Util.FormatDuration(Host.Clock.RealTime, hundredths: true) + Util.FieldSeparator + text[1..] : text;
}
