using System.Text;
using System.Text.RegularExpressions;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Foundation;

// Preferences bound to this device: neither names nor values stand in the settings file in the clear,
// and a file copied to another machine reads back as defaults. This hides, it does not protect:
// nothing secret belongs here.
public static partial class Util
{
    private const string FillerAlphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

    private const string SaltKey = "salt";
    private const int ShortestValue = 16;
    private const char PadSeparator = '\0';

    // In front of a value with characters that don't fit a byte each; no other value begins so.
    private const string WideMarker = "\0\u0001";

    /// <summary>Part of every stored key and value. Each installation draws its own and keeps it beside them, legible to this device alone.</summary>
    private static string PrefsSalt
    {
        get
        {
            string salt = XorFromBase64(Host.Settings.GetText(SaltKey), Host.Device.Id);
            if (salt.Length > 0) return salt;
            // With another salt than the file's, all that this game keeps would be lost.
            Host.Settings.Agree((SaltKey, XorToBase64(RandomChars(32), Host.Device.Id)));
            return XorFromBase64(Host.Settings.GetText(SaltKey), Host.Device.Id);
        }
    }

    public static void SetString(string key, string value) => Host.Settings.Set(HashKey(key), Scramble(value));

    /// <summary>Keeps texts that belong together at once, unless another game has kept others since this one began: then those hold here too.</summary>
    public static void Agree(params (string Key, string Text)[] texts) =>
        Host.Settings.Agree([.. texts.Select(static one => (HashKey(one.Key), Scramble(one.Text)))]);

    public static string GetString(string key, string missing = "") => Stored(key) ?? missing;

    public static void SetInt(string key, int value) => SetString(key, value.ToString(Invariant));

    /// <summary>A stored text that isn't a number gives 0, not the default.</summary>
    public static int GetInt(string key, int missing = 0) => Stored(key) is { } text ? ParseInt(text) : missing;

    public static void SetFloat(string key, float value) => SetString(key, value.ToString(Invariant));

    /// <inheritdoc cref="GetInt"/>
    public static float GetFloat(string key, float missing = 0) => Stored(key) is { } text ? ParseFloat(text) : missing;

    private static string? Stored(string key)
    {
        string hashed = HashKey(key);
        return Host.Settings.Has(hashed) ? Unscramble(Host.Settings.GetText(hashed)) : null;
    }

    public static bool HasKey(string key) => Host.Settings.Has(HashKey(key));

    public static void DeleteKey(string key) => Host.Settings.Delete(HashKey(key));

    /// <summary>Empties the whole settings store, what others keep there in the clear too.</summary>
    public static void DeleteAllPrefs() => Host.Settings.DeleteAll();

    /// <summary>The name under which the store keeps a preference.</summary>
    public static string HashKey(string key) => Md5Hex(PrefsSalt + key + Host.Device.Id);

    /// <summary>A value as the store keeps it: filled up to a least length, another way each time.</summary>
    public static string Scramble(string value)
    {
        if (value.AsSpan().ContainsAnyExceptInRange('\0', '\u00FF'))
            value = WideMarker + Encoding.Latin1.GetString(Encoding.UTF8.GetBytes(value));
        if (value.Length < ShortestValue) value += PadSeparator + RandomChars(ShortestValue - value.Length);
        return XorToBase64(value, ScramblingKey);
    }

    /// <summary>Empty when the stored text is damaged.</summary>
    public static string Unscramble(string stored)
    {
        string text = XorFromBase64(stored, ScramblingKey);
        bool wide = text.StartsWith(WideMarker, StringComparison.Ordinal);
        if (wide) text = text[WideMarker.Length..];
        int end = text.IndexOf(PadSeparator);
        if (end >= 0) text = text[..end];
        return wide ? Encoding.UTF8.GetString(Encoding.Latin1.GetBytes(text)) : text;
    }

    private static string ScramblingKey => PrefsSalt + Host.Device.Id;

    /// <summary>One byte for each character, under a repeated key.</summary>
    private static string XorToBase64(string text, string key)
    {
        byte[] bytes = Encoding.Latin1.GetBytes(text);
        XorBytes(bytes, key);
        return Convert.ToBase64String(bytes);
    }

    private static string XorFromBase64(string text, string key)
    {
        byte[] bytes = new byte[text.Length];
        if (!IsBase64(text) || !Convert.TryFromBase64String(text, bytes, out int length)) return "";
        XorBytes(bytes.AsSpan(0, length), key);
        return Encoding.Latin1.GetString(bytes, 0, length);
    }

    /// <summary>By length and alphabet; whether it decodes is another matter.</summary>
    private static bool IsBase64(string text)
    {
        text = text.Trim();
        return text.Length % 4 == 0 && Base64Alphabet().IsMatch(text);
    }

    [GeneratedRegex(@"^[a-zA-Z0-9\+/]*={0,3}$")]
    private static partial Regex Base64Alphabet();

    private static string RandomChars(int count) => new(Random.Shared.GetItems<char>(FillerAlphabet, count));
}
