// The least that the definitions need of the GUI and of the other foundation services. Goes when the real ones come.
namespace Lockwork.Game.Gui
{
    /// <summary>
    /// Centred is two bits, 2 and 4, so a non-zero test also passes when just one is set.
    /// </summary>
    [Flags]
    public enum ControlFlags : ulong { Centred = 6, Small = 1 << 7, Bold = 1 << 12, Large = 1 << 16, Shadow = 1 << 19, Backing = 1 << 20 }

    public static class ScreenRenderer
    {
        public static Foundation.ScreenSizeClass SizeClass => 0;
        public static int ScreenHeight => 0;
    }

    public sealed class UiManager
    {
        public static UiManager Instance { get; } = new();
        public Foundation.FontSet FontSet => 0;
    }
}

namespace Lockwork.Game.Foundation
{
    public class MessageSender;

    public sealed class KeyValueArg
    {
        public Dictionary<string, string> Pairs { get; } = [];
        /// <summary>
        /// The fallback serves only an absent key; a text that is present must be a number, or
        /// float.Parse throws.
        /// </summary>
        public float GetFloat(string key, float missing = 0) => Pairs.TryGetValue(key, out string? text) ? float.Parse(text) : missing;
        /// <summary>
        /// Cuts fractions toward zero, so "2.9" gives 2; going through float, whole numbers above
        /// 16,777,216 may be rounded.
        /// </summary>
        public int GetInt(string key, int missing = 0) => (int)GetFloat(key, missing);
    }

    public static class DevConsole
    {
        public static void Log(string text) { }
        public static void PrintForced(string text) { }
    }

    public static class Util
    {
        /// <summary>
        /// Fractions and numbers too large for int give 0 as well: "12" gives 12, "1.5" gives 0.
        /// </summary>
        public static int ParseInt(string text) => int.TryParse(text, out int value) ? value : 0;
    }
}
