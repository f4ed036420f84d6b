using System.Buffers.Text;
using System.Globalization;
using System.Text;

namespace Lockwork.Game.Foundation;

/// <summary>A table of texts and numbers by key, kept in a file that only this device can read.</summary>
public sealed class KeyValueStore : SecureSaveFile
{
    private const string KeyTag = "KEY", ValueTag = "VAL";
    private static readonly CultureInfo Invariant = CultureInfo.InvariantCulture;

    public Dictionary<string, string> Values { get; } = [];

    public string GetString(string key, string missing = "") => Values.GetValueOrDefault(key, missing);

    /// <summary>An empty value counts as missing; one that isn't a number gives 0. So do the others.</summary>
    public int GetInt(string key, int missing = 0) => Text(key) is { } text ? Util.ParseInt(text) : missing;
    public uint GetUInt(string key, uint missing = 0) => Text(key) is { } text ? Util.ParseUInt(text) : missing;
    public ulong GetULong(string key, ulong missing = 0) => Text(key) is { } text ? Util.ParseULong(text) : missing;
    public float GetFloat(string key, float missing = 0) => Text(key) is { } text ? Util.ParseFloat(text) : missing;

    /// <summary>Null when missing or damaged.</summary>
    public byte[]? GetBytes(string key) =>
        Text(key) is { } text && Base64.IsValid(text) ? Convert.FromBase64String(text) : null;

    public void SetString(string key, string value) => Values[key] = value;
    public void SetInt(string key, int value) => Values[key] = value.ToString(Invariant);
    public void SetUInt(string key, uint value) => Values[key] = value.ToString(Invariant);
    public void SetULong(string key, ulong value) => Values[key] = value.ToString(Invariant);
    public void SetFloat(string key, float value) => Values[key] = value.ToString(Invariant);
    public void SetBytes(string key, byte[] bytes) => Values[key] = Convert.ToBase64String(bytes);

    public void Remove(string key) => Values.Remove(key);

    public override void Clear() => Values.Clear();

    protected override string HeaderText => "LOCKWORK VALUES 1";

    /// <summary>Empty values are left out, and so are gone after a save.</summary>
    protected internal override string WriteText()
    {
        var text = new StringBuilder();
        foreach ((string key, string value) in Values)
        {
            if (value.Length == 0) continue;
            Util.AppendRecord(text, KeyTag, key);
            Util.AppendRecord(text, ValueTag, value);
        }
        return text.ToString();
    }

    /// <summary>Adds to what the table holds; a key that it has already is an error.</summary>
    protected internal override void ReadText(string text)
    {
        for (int position = 0; position < text.Length;)
        {
            string key = Util.ReadRecord(text, ref position, KeyTag);
            Values.Add(key, Util.ReadRecord(text, ref position, ValueTag));
        }
    }

    private string? Text(string key) => Values.TryGetValue(key, out string? text) && text.Length > 0 ? text : null;
}
