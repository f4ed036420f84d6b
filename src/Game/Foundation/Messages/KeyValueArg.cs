using System.Globalization;

namespace Lockwork.Game.Foundation;

/// <summary>Texts by name, read as what they mean: a server's answer, a report, a row of settings.</summary>
public sealed class KeyValueArg : MessageArg
{
    private const string HexPrefix = "0x";
    private const uint DumpColor = 0x80FFFFFF;

    // Answers hold some kinds of rows by the hundred; a log shows the first few and their number.
    private static readonly (string Prefix, string Caption)[] Groups =
        [(Keys.Done, "Items: "), (Keys.NewsRow, "News: "), (Keys.Record, "Records: ")];

    public KeyValueArg() { }

    /// <summary>Pairs up two lists; if they don't match the result is empty. Throws when a key comes twice.</summary>
    public KeyValueArg(string[]? keys, string[]? values)
    {
        if (keys is null || values is null || keys.Length != values.Length) return;
        for (int i = 0; i < keys.Length; i++) Pairs.Add(keys[i], values[i]);
    }

    /// <summary>The answer comes from an earlier session, not from the server.</summary>
    public bool FromCache { get; set; }

    /// <summary>What this answers, if it is an answer.</summary>
    public ServerRequest? Request { get; set; }

    public string ErrorText { get; set; } = "";

    /// <summary>The part of the answered address that says which service it was.</summary>
    public string ServerPath { get; set; } = "";

    public Dictionary<string, string> Pairs { get; } = [];

    public bool Contains(string key) => Pairs.ContainsKey(key);

    public void Set(string key, string value) => Pairs[key] = value;

    public string GetString(string key, string missing = "") => Pairs.GetValueOrDefault(key, missing);

    /// <summary>A text that isn't a number gives 0, here and below.</summary>
    public double GetDouble(string key, double missing = 0) =>
        Pairs.TryGetValue(key, out string? text) ? Util.ParseDouble(text) : missing;

    public float GetFloat(string key, float missing = 0) => (float)GetDouble(key, missing);

    /// <summary>Fractions are cut off; what is too large gives the nearest there is, but infinity the lowest.</summary>
    public int GetInt(string key, int missing = 0)
    {
        double number = GetDouble(key, missing);
        return double.IsPositiveInfinity(number) ? int.MinValue : (int)number;
    }

    /// <summary>Of a negative number the bits count.</summary>
    public uint GetUInt(string key, uint missing = 0)
    {
        double number = GetDouble(key, missing);
        return number < 0 ? unchecked((uint)(int)number) : (uint)number;
    }

    /// <inheritdoc cref="GetUInt"/>
    public ulong GetULong(string key, ulong missing = 0)
    {
        if (!Pairs.TryGetValue(key, out string? text)) return missing;
        if (Util.TryParseULong(text, out ulong exact)) return exact;
        double number = Util.ParseDouble(text);
        return number < 0 ? unchecked((ulong)(long)number) : (ulong)number;
    }

    /// <summary>Pairs of digits, with or without 0x in front; null when there are none. Throws when one is no digit.</summary>
    public byte[]? GetHexBytes(string key)
    {
        ReadOnlySpan<char> digits = GetString(key);
        if (digits.IsEmpty) return null;
        if (digits.StartsWith(HexPrefix)) digits = digits[HexPrefix.Length..];
        return Convert.FromHexString(digits[..(digits.Length & ~1)]);
    }

    public int[] GetIntList(string key, char separator) =>
        [.. GetString(key).Split(separator, StringSplitOptions.RemoveEmptyEntries).Select(part => Util.ParseInt(part))];

    /// <summary>Writes the pairs to the console, except for what must stay secret.</summary>
    public void Dump()
    {
        int limit = DevConsole.Instance.LineLimit.GetInt();
        int[] counts = new int[Groups.Length];
        foreach ((string key, string value) in Pairs)
        {
            if (Keys.Secrets.Contains(key)) continue;
            bool shown = true;
            for (int i = 0; i < Groups.Length; i++)
            {
                if (key.StartsWith(Groups[i].Prefix, StringComparison.Ordinal) && ++counts[i] > limit) shown = false;
            }
            if (shown) DevConsole.Log($"  {key} = {value}", 0, DumpColor);
        }
        for (int i = 0; i < Groups.Length; i++)
        {
            if (counts[i] > 0) DevConsole.Log(Groups[i].Caption + counts[i].ToString(CultureInfo.InvariantCulture), 0, DumpColor);
        }
    }
}
