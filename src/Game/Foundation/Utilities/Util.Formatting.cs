using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Foundation;

// Numbers, tuples and durations as texts.
public static partial class Util
{
    private const string NumberPattern = "N0";

    /// <summary>With a comma between thousands.</summary>
    public static string FormatInt(long number) => number.ToString(NumberPattern, Invariant);

    /// <summary>For counts and prices: nothing below 0.</summary>
    public static string FormatPositive(long number) => number <= 0 ? "0" : FormatInt(number);

    /// <summary>A text that is a whole number gets its commas; any other stays.</summary>
    public static string FormatIfInt(string text) => TryParseInt(text, out int number) ? FormatInt(number) : text;

    public static string IntsToText(int[]? numbers) =>
        numbers is null ? EmptyList : string.Join(' ', numbers.Select(n => n.ToString(Invariant)));

    /// <summary>Each text followed by one blank.</summary>
    public static string JoinLines(IEnumerable<string> texts) => string.Concat(texts.Select(text => text + FieldSeparator));

    public static string ColorToText(Color color) => Join(color.R, color.G, color.B, color.A);

    public static string Vector3ToText(Vector3 vector) => Join(vector.X, vector.Y, vector.Z);

    public static string RectToText(Rect rect) => Join(rect.X, rect.Y, rect.Width, rect.Height);

    /// <summary>The sixteen numbers, row by row.</summary>
    public static string MatrixToText(Matrix4x4 m) => Join(
        m.M11, m.M12, m.M13, m.M14, m.M21, m.M22, m.M23, m.M24,
        m.M31, m.M32, m.M33, m.M34, m.M41, m.M42, m.M43, m.M44);

    private static string Join(params float[] numbers) =>
        string.Join(FieldSeparator, numbers.Select(n => n.ToString(Invariant)));

    /// <summary>mm:ss, from an hour on hh:mm:ss, from a day on with the days in front. Hundredths follow after another colon.</summary>
    public static string FormatDuration(double duration, bool hundredths = false)
    {
        SplitSeconds(duration, out int days, out int hours, out int minutes, out int seconds, out int rest);
        string text = days > 0 ? string.Create(Invariant, $"{days}d {hours:00}:{minutes:00}:{seconds:00}")
            : hours > 0 ? string.Create(Invariant, $"{hours:00}:{minutes:00}:{seconds:00}")
            : string.Create(Invariant, $"{minutes:00}:{seconds:00}");
        return hundredths ? string.Create(Invariant, $"{text}:{rest:00}") : text;
    }

    /// <summary>How long a run took: 00:25.00, as a stopwatch shows it.</summary>
    public static string FormatRunTime(double duration)
    {
        SplitSeconds(duration, out _, out _, out _, out _, out int hundredths);
        return string.Create(Invariant, $"{FormatDuration(duration)}.{hundredths:00}");
    }

    public static void SplitSeconds(double duration, out int days, out int hours, out int minutes, out int seconds, out int hundredths)
    {
        long all = CountHundredths(duration), whole = all / 100;
        days = (int)(whole / 86_400);
        hours = (int)(whole / 3600 % 24);
        minutes = (int)(whole / 60 % 60);
        seconds = (int)(whole % 60);
        hundredths = (int)(all % 100);
    }

    /// <summary>Whole ones. A sum of frames, or 0.29 read from a text, lies a trace below its last one.</summary>
    public static long CountHundredths(double seconds) => (long)(100 * seconds + 1e-6);

    /// <summary>Puts the arguments in the places {0}, {1}... of a text. One that is null leaves its place as it stands.</summary>
    public static string FormatText(string text, params object?[] arguments)
    {
        try
        {
            for (int i = 0; i < arguments.Length; i++)
            {
                if (arguments[i] is { } argument && Convert.ToString(argument, Invariant) is { } value)
                    text = text.Replace(string.Create(Invariant, $"{{{i}}}"), value);
            }
        }
        catch (Exception error)
        {
            AppController.Instance?.ReportError(1135, error.Message);
        }
        return text;
    }
}
