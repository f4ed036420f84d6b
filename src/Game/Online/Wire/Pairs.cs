using System.Globalization;

namespace Lockwork.Game.Online.Wire;

/// <summary>Numbers in the pairs of questions and answers.</summary>
public static class Pairs
{
    public static string Text(long number) => number.ToString(CultureInfo.InvariantCulture);

    public static void Put(this IDictionary<string, string> pairs, string key, long number) => pairs[key] = Text(number);

    public static void Put(this IDictionary<string, string> pairs, string key, ulong number) =>
        pairs[key] = number.ToString(CultureInfo.InvariantCulture);

    public static void Put(this IDictionary<string, string> pairs, string key, double number) =>
        pairs[key] = number.ToString("0.######", CultureInfo.InvariantCulture);

    /// <summary>For keys that end with a number.</summary>
    public static string Key(string prefix, int number) => prefix + Text(number);

    public static string Text(this IReadOnlyDictionary<string, string> pairs, string key) => pairs.GetValueOrDefault(key, "");

    /// <summary>What isn't a whole number counts as missing.</summary>
    public static int Int(this IReadOnlyDictionary<string, string> pairs, string key, int missing = 0) =>
        Util.TryParseInt(pairs.Text(key), out int number) ? number : missing;

    /// <summary>Also as the game writes a switch.</summary>
    public static bool IsYes(this IReadOnlyDictionary<string, string> pairs, string key) =>
        pairs.Text(key) is Keys.Yes || bool.TryParse(pairs.Text(key), out bool yes) && yes;

    /// <summary>0 for what isn't a number, or endless.</summary>
    public static double Number(this IReadOnlyDictionary<string, string> pairs, string key) =>
        Util.TryParseDouble(pairs.Text(key), out double number) && double.IsFinite(number) ? number : 0;
}
