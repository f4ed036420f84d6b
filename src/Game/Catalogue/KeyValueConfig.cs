using System.Globalization;
using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Catalogue;

/// <summary>
/// Reads the game's own texts of "key = value" lines. Letter case doesn't count in keys, and of a key that comes
/// twice the first line holds. A look-up that finds nothing leaves the caller's value as it is; a value that
/// should be a number and isn't reads as 0.
/// </summary>
public sealed class KeyValueConfig
{
    /// <summary>Joins a section to its keys, and a key to a language code.</summary>
    private const string KeySeparator = KeyValueText.Separator;

    /// <summary>A value of just this counts as missing.</summary>
    private const string AbsentMarker = "-";

    private readonly List<ConfigLine> lines = [];

    /// <param name="sections">Keys between "name {" and "}" are called name.key.</param>
    public KeyValueConfig(string text, bool sections = false)
    {
        var reader = new KeyValueText(text, sections);
        while (reader.Next()) lines.Add(ConfigLine.Of(reader));
    }

    /// <summary>In the order of the text.</summary>
    public IReadOnlyList<ConfigLine> Lines => lines;

    public bool GetLine(int index, out string key, out string value)
    {
        bool found = index >= 0 && index < lines.Count;
        (key, value) = found ? (lines[index].Key, lines[index].Value) : ("", "");
        return found;
    }

    /// <summary>The index of the first line of a key, by the key's number in the shared table; -1 when there is none.</summary>
    private int FindValueById(int keyId, out string value)
    {
        for (int i = 0; keyId >= 0 && i < lines.Count; i++)
        {
            if (!StringIndexTree.Keys.AreSame(lines[i].KeyId, keyId)) continue;
            value = lines[i].Value;
            return i;
        }
        value = "";
        return -1;
    }

    public bool HasLine(int keyId, out string value) => FindValueById(keyId, out value) >= 0;

    // Texts

    /// <summary>The index of the line, -1 when there is none. Here the absent marker is a value like any other.</summary>
    public int TryGetRawString(string key, out string value) => FindValueById(StringIndexTree.Keys.Find(key), out value);

    /// <summary>Empty for a key without value.</summary>
    public bool TryGetString(string key, out string value) => TryGetRawString(key, out value) >= 0 && value != AbsentMarker;

    /// <summary>The value in the player's language, else the plain one.</summary>
    public bool TryGetLocalized(string key, out string value) =>
        TryGetString(key + KeySeparator + UiManager.Instance.LanguageCode, out value) || TryGetString(key, out value);

    // Numbers

    public bool TryGetInt(string key, ref int value) => TryGet(key, Util.ParseInt, ref value);
    public bool TryGetUInt(string key, ref uint value) => TryGet(key, Util.ParseUInt, ref value);
    public bool TryGetLong(string key, ref long value) => TryGet(key, Util.ParseLong, ref value);
    public bool TryGetFloat(string key, ref float value) => TryGet(key, Util.ParseFloat, ref value);
    public bool TryGetByte(string key, ref byte value) => TryGetNarrow(key, ref value);
    public bool TryGetShort(string key, ref short value) => TryGetNarrow(key, ref value);
    public bool TryGetUShort(string key, ref ushort value) => TryGetNarrow(key, ref value);

    /// <summary>Decimal, or hexadecimal after 0x.</summary>
    public bool TryGetULong(string key, ref ulong value)
    {
        if (!TryGetString(key, out string text)) return false;
        if (text.StartsWith("0x", StringComparison.Ordinal))
            return ulong.TryParse(text.AsSpan(2), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out value);
        value = Util.ParseULong(text);
        return true;
    }

    /// <summary>Hexadecimal without a prefix; false, and 0, when it isn't.</summary>
    public bool TryGetHex(string key, ref uint value) => TryGetString(key, out string text) && Util.TryParseHex(text, out value);

    private bool TryGet<T>(string key, Func<ReadOnlySpan<char>, T> parse, ref T value)
    {
        if (!TryGetString(key, out string text)) return false;
        value = parse(text);
        return true;
    }

    // Keeps the low bits of a number that is too large, and says so.
    private bool TryGetNarrow<T>(string key, ref T value) where T : IBinaryInteger<T>
    {
        int whole = 0;
        if (!TryGetInt(key, ref whole)) return false;
        value = T.CreateTruncating(whole);
        Util.Assert(int.CreateTruncating(value) == whole);
        return true;
    }

    // Lists

    public int[]? GetIntList(string key) => TryGetString(key, out string text) ? Util.ParseIntList(text) : null;

    /// <summary>Fills as much of the array as there are numbers, and gives how many there are.</summary>
    public int TryGetInts(string key, Span<int> values) => Fill(GetIntList(key), values);

    /// <inheritdoc cref="TryGetInts"/>
    public int TryGetFloats(string key, Span<float> values) =>
        Fill(TryGetString(key, out string text) ? Util.ParseFloatList(text) : null, values);

    public bool TryGetLongPair(string key, ref long first, ref long second)
    {
        if (!TryGetString(key, out string text) || Util.ParseLongList(text) is not { Length: >= 2 } numbers) return false;
        (first, second) = (numbers[0], numbers[1]);
        return true;
    }

    /// <summary>Numbers that the text lacks stay as they are, here and below.</summary>
    public bool TryGetVector2(string key, ref Vector2 value)
    {
        Span<float> numbers = [value.X, value.Y];
        bool found = TryGetFloats(key, numbers) > 0;
        value = new(numbers);
        return found;
    }

    public bool TryGetVector3(string key, ref Vector3 value)
    {
        Span<float> numbers = [value.X, value.Y, value.Z];
        bool found = TryGetFloats(key, numbers) > 0;
        value = new(numbers);
        return found;
    }

    public bool TryGetVector4(string key, ref Vector4 value)
    {
        Span<float> numbers = [value.X, value.Y, value.Z, value.W];
        bool found = TryGetFloats(key, numbers) > 0;
        value = new(numbers);
        return found;
    }

    /// <summary>Seconds, or minutes and seconds, or hours, minutes and seconds.</summary>
    public bool TryGetDuration(string key, ref float seconds)
    {
        if (GetIntList(key) is not { Length: <= 3 } numbers) return false;
        seconds = 0;
        foreach (int number in numbers) seconds = seconds * 60 + number;
        return true;
    }

    // Colours: red, green, blue and alpha, 0 to 255.

    /// <summary>Packed, red in the low byte. Missing channels are 0, a missing alpha is full.</summary>
    private bool TryGetColorBits(string key, ref uint value)
    {
        if (!TryGetString(key, out string text) || Util.ParseUIntList(text) is not { } numbers) return false;
        Span<uint> channels = [0, 0, 0, 255];
        Fill(numbers, channels);
        value = channels[0] | channels[1] << 8 | channels[2] << 16 | channels[3] << 24;
        return true;
    }

    public bool TryGetColor(string key, ref Color value)
    {
        uint packed = 0;
        if (!TryGetColorBits(key, ref packed)) return false;
        value = Color.FromPacked(packed);
        return true;
    }

    /// <summary>As four numbers of 0 to 1; missing channels are 1.</summary>
    public bool TryGetColorFloats(string key, Span<float> channels)
    {
        if (!TryGetString(key, out string text) || Util.ParseUIntList(text) is not { } numbers) return false;
        channels[..4].Fill(1);
        for (int i = 0; i < Math.Min(numbers.Length, 4); i++) channels[i] = numbers[i] / 255f;
        return true;
    }

    private static int Fill<T>(T[]? from, Span<T> values)
    {
        if (from is null) return 0;
        from.AsSpan(0, Math.Min(from.Length, values.Length)).CopyTo(values);
        return from.Length;
    }
}
