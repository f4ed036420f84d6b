using System.Globalization;
using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Foundation;

// Numbers, lists and tuples out of texts of any origin. TryParse... says whether it worked;
// Parse... never fails: what isn't a number is 0, with an error line in the log.
public static partial class Util
{
    /// <summary>Stands for a list without elements, in texts that are read and written.</summary>
    public const string EmptyList = "-";

    // Single numbers. All of them allow white space around.

    public static bool TryParseInt(ReadOnlySpan<char> text, out int value) =>
        int.TryParse(text, NumberStyles.Integer, Invariant, out value);

    private static bool TryParseUInt(ReadOnlySpan<char> text, out uint value) =>
        uint.TryParse(text, NumberStyles.Integer, Invariant, out value);

    public static bool TryParseLong(ReadOnlySpan<char> text, out long value) =>
        long.TryParse(text, NumberStyles.Integer, Invariant, out value);

    public static bool TryParseULong(ReadOnlySpan<char> text, out ulong value) =>
        ulong.TryParse(text, NumberStyles.Integer, Invariant, out value);

    public static bool TryParseFloat(ReadOnlySpan<char> text, out float value)
    {
        if (float.TryParse(text, NumberStyles.Float, Invariant, out value) && !IsWord(text, value)) return true;
        value = 0;
        return false;
    }

    public static bool TryParseDouble(ReadOnlySpan<char> text, out double value)
    {
        if (double.TryParse(text, NumberStyles.Float, Invariant, out value) && !IsWord(text, value)) return true;
        value = 0;
        return false;
    }

    // "NaN" and "Infinity" are no numbers here, while 1e999 is one that happens to be infinite.
    private static bool IsWord(ReadOnlySpan<char> text, double value) =>
        !double.IsFinite(value) && text.ContainsAny('n', 'N');

    /// <summary>Hexadecimal digits of either case, without a prefix.</summary>
    public static bool TryParseHex(ReadOnlySpan<char> text, out uint value) =>
        uint.TryParse(text, NumberStyles.HexNumber, Invariant, out value);

    /// <summary>The same, as the bits of a signed number.</summary>
    public static bool TryParseHexInt(ReadOnlySpan<char> text, out int value) =>
        int.TryParse(text, NumberStyles.HexNumber, Invariant, out value);

    public static bool IsInt(ReadOnlySpan<char> text) => TryParseInt(text, out _);

    public static bool IsDouble(ReadOnlySpan<char> text) => TryParseDouble(text, out _);

    public static int ParseInt(ReadOnlySpan<char> text) =>
        TryParseInt(text, out int value) ? value : Refuse<int>("Not a whole number: ", text);

    public static uint ParseUInt(ReadOnlySpan<char> text) =>
        TryParseUInt(text, out uint value) ? value : Refuse<uint>(NotUnsigned, text);

    public static uint ParseHex(ReadOnlySpan<char> text) =>
        TryParseHex(text, out uint value) ? value : Refuse<uint>(NotUnsigned, text);

    public static long ParseLong(ReadOnlySpan<char> text) =>
        TryParseLong(text, out long value) ? value : Refuse<long>(NotLong, text);

    public static ulong ParseULong(ReadOnlySpan<char> text) =>
        TryParseULong(text, out ulong value) ? value : Refuse<ulong>(NotLong, text);

    public static float ParseFloat(ReadOnlySpan<char> text) =>
        TryParseFloat(text, out float value) ? value : Refuse<float>("Not a number: ", text);

    public static double ParseDouble(ReadOnlySpan<char> text) =>
        TryParseDouble(text, out double value) ? value : Refuse<double>("Not a number (double): ", text);

    private const string NotUnsigned = "Not an unsigned number: ";
    private const string NotLong = "Not a whole number (long): ";

    /// <summary>In a row; after so many only their count is told, at each power of ten.</summary>
    private const int FewRefusals = 10;

    /// <summary>Milliseconds without one, and the next text has begun.</summary>
    private const int RefusalPause = 1000;

    private static int refusals;
    private static long lastRefusal;

    private static T Refuse<T>(string problem, ReadOnlySpan<char> text) where T : struct
    {
        long now = Environment.TickCount64;
        if (now - lastRefusal > RefusalPause) refusals = 0;
        lastRefusal = now;
        refusals++;
        if (refusals <= FewRefusals) Host.Log.TextError(string.Concat(problem, text));
        else if (Math.Log10(refusals) % 1 == 0) Host.Log.TextError($"{refusals} texts in a row were no numbers");
        return default;
    }

    private static void ResetParsing() => (refusals, lastRefusal) = (0, 0);

    // Lists: pieces between quotes, commas, semicolons, tabs and spaces. No piece at all gives null.

    public static int[]? ParseIntList(string? text) => ParseList(text, ParseInt);

    public static uint[]? ParseUIntList(string? text) => ParseList(text, ParseUInt);

    public static long[]? ParseLongList(string? text) => ParseList(text, ParseLong);

    public static float[]? ParseFloatList(string? text) => ParseList(text, ParseFloat);

    private static T[]? ParseList<T>(string? text, Func<ReadOnlySpan<char>, T> parse)
    {
        if (string.IsNullOrEmpty(text) || text == EmptyList) return null;
        List<T> values = [];
        foreach (Range piece in text.AsSpan().SplitAny("\",;\t "))
        {
            ReadOnlySpan<char> part = text.AsSpan(piece);
            if (!part.IsEmpty) values.Add(parse(part));
        }
        return values.Count == 0 ? null : [.. values];
    }

    // Tuples: numbers with exactly one space between two. What comes after the last one is ignored.

    public static bool TryParseVector3(string? text, out Vector3 value)
    {
        Span<float> numbers = stackalloc float[3];
        bool whole = ReadFloats(text, numbers) == 3;
        value = whole ? new(numbers) : default;
        return whole;
    }

    /// <summary>"x y width height".</summary>
    public static bool TryParseRect(string? text, out Rect value)
    {
        Span<float> numbers = stackalloc float[4];
        bool whole = ReadFloats(text, numbers) == 4;
        value = whole ? new(numbers[0], numbers[1], numbers[2], numbers[3]) : default;
        return whole;
    }

    /// <summary>Sixteen numbers, row by row. From a bad one on the matrix stays 0, and the result is false.</summary>
    public static bool TryParseMatrix(string? text, out Matrix4x4 value)
    {
        Span<float> numbers = stackalloc float[16];
        int read = ReadFloats(text, numbers);
        value = default;
        for (int i = 0; i < read; i++) value[i / 4, i % 4] = numbers[i];
        return read == 16;
    }

    /// <summary>"r g b a" of 0 to 1. Channels from a bad one on stay white; a missing text gives no colour at all.</summary>
    public static bool TryParseColorFloats(string? text, out Color value)
    {
        Span<float> channels = [1, 1, 1, 1];
        int read = ReadFloats(text, channels);
        value = text is null ? Color.Clear : new(channels[0], channels[1], channels[2], channels[3]);
        if (text is not null && text.AsSpan().Count(' ') < 3) DevConsole.PrintForced("Not a colour of four numbers: " + text);
        return read == 4;
    }

    /// <summary>"r g b a" of 0 to 255; white when one is bad, no colour at all when the text is missing.</summary>
    public static bool TryParseColor255(string? text, out Color value)
    {
        Span<float> channels = stackalloc float[4];
        bool whole = ReadFloats(text, channels) == 4;
        value = whole ? new(channels[0] / 255, channels[1] / 255, channels[2] / 255, channels[3] / 255)
            : text is null ? Color.Clear : Color.White;
        return whole;
    }

    // Fills the values in order up to the first bad number and gives their count; too short a text gives none.
    private static int ReadFloats(string? text, Span<float> values)
    {
        if (text is null || text.AsSpan().Count(' ') < values.Length - 1) return 0;
        int read = 0;
        foreach (Range piece in text.AsSpan().Split(' '))
        {
            if (read == values.Length || !TryParseFloat(text.AsSpan(piece), out float number)) break;
            values[read++] = number;
        }
        return read;
    }

    // The same as other programs print them, in brackets.

    /// <summary>"(r, g, b, a)" or fewer channels, with or without "RGBA" in front; what is missing is 0, alpha too.</summary>
    public static Color ParseColorText(string? text)
    {
        string[] pieces = (text ?? "").Replace("RGBA", "").Trim('(', ')').Split([',', ' '], StringSplitOptions.RemoveEmptyEntries);
        return new(Channel(0), Channel(1), Channel(2), Channel(3));

        float Channel(int i) => i < pieces.Length ? ParseFloat(pieces[i]) : 0;
    }

    /// <summary>"(x, y, z)".</summary>
    public static bool TryParseVector3Text(string? text, out Vector3 value)
    {
        string[] pieces = (text ?? "").Trim('(', ')').Split(',');
        bool whole = pieces.Length >= 3;
        value = whole ? new(ParseFloat(pieces[0]), ParseFloat(pieces[1]), ParseFloat(pieces[2])) : default;
        return whole;
    }

    /// <summary>"(x, y, z, w)".</summary>
    public static bool TryParseQuaternion(string? text, out Quaternion value)
    {
        string[] pieces = (text ?? "").Trim('(', ')').Split(',');
        bool whole = pieces.Length >= 4;
        value = whole
            ? new(ParseFloat(pieces[0]), ParseFloat(pieces[1]), ParseFloat(pieces[2]), ParseFloat(pieces[3]))
            : Quaternion.Identity;
        return whole;
    }

    // Query texts: key=value&key=value.

    /// <summary>A key that comes twice keeps its first value, with a line in the console.</summary>
    public static Dictionary<string, string> ParseQuery(string? text)
    {
        Dictionary<string, string> pairs = [];
        foreach (string part in (text ?? "").Split('&', StringSplitOptions.RemoveEmptyEntries))
        {
            int equals = part.IndexOf('=');
            string key = equals < 0 ? part : part[..equals].Trim();
            string value = equals < 0 ? "" : part[(equals + 1)..].Trim();
            if (!pairs.TryAdd(key, value)) DevConsole.LogPlain($"Key {key} comes twice");
        }
        return pairs;
    }

    /// <summary>Every part with a value, in order, repeated keys too. Without any both lists are null.</summary>
    public static bool ParseQueryLists(string? text, out List<string>? keys, out List<string>? values)
    {
        keys = null;
        values = null;
        foreach (string part in (text ?? "").Split('&'))
        {
            string[] pieces = part.Split('=');
            if (pieces.Length < 2) continue;
            (keys ??= []).Add(pieces[0]);
            (values ??= []).Add(pieces[1]);
        }
        return keys is not null;
    }
}
