using System.Runtime.CompilerServices;
using Lockwork.Engine.Assets;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Foundation;

// Short reports to the console.
public static partial class Util
{
    /// <summary>Says in the console that something is wrong, and from where it was called; the program goes on.</summary>
    public static void Assert(bool condition, [CallerArgumentExpression(nameof(condition))] string expression = "")
    {
        if (condition) return;
        DevConsole.PrintForced("Failed: " + expression);
        DevConsole.LogStack("");
    }

    /// <summary>Never true: an exception filter that only tells the player when the disk is full.</summary>
    public static bool IsIgnorable(Exception error)
    {
        if (IsDiskFull(error.Message)) DevConsole.PrintForced("The disk is full");
        return false;
    }

    /// <summary>By what an error says: Unix and Windows have words of their own.</summary>
    public static bool IsDiskFull(string error) => error.Contains("No space left") || error.Contains("not enough space");

    /// <summary>Milliseconds since a stamp of <see cref="UnixTimeNow"/>; gives the next stamp.</summary>
    public static double LogElapsed(string label, double stamp)
    {
        double now = UnixTimeNow();
        DevConsole.LogPlain(label + FormatInt((long)((now - stamp) * 1000)));
        return now;
    }

    /// <summary>Only while the switch is on; else 0.</summary>
    public static double LogElapsedIf(ConsoleVariable on, string label, double stamp) => on.GetBool() ? LogElapsed(label, stamp) : 0;

    public static void LogDictionary(Dictionary<string, string> pairs)
    {
        foreach ((string key, string value) in pairs) DevConsole.LogPlain($"{key} = {value}");
    }

    /// <summary>Memory in use before and after everything unused was collected.</summary>
    public static void LogMemory()
    {
        const int mebi = 1048576;
        string before = FormatPositive(GC.GetTotalMemory(false) / mebi);
        string after = FormatPositive(GC.GetTotalMemory(true) / mebi);
        DevConsole.LogPlain($"Memory: {before} MB in use, {after} MB after collection, {FormatPositive(Host.Device.MemoryMegabytes)} MB in the system");
    }

    public static void LogBundleContents(AssetArchive? archive)
    {
        if (archive is null)
        {
            DevConsole.LogPlain("No archive");
            return;
        }
        DevConsole.LogPlain($"Archive {archive.Name}");
        LogNames("Assets", archive.AssetNames);
        LogNames("Scenes", archive.ScenePaths);

        static void LogNames(string heading, IReadOnlyList<string> names)
        {
            DevConsole.LogPlain(heading);
            for (int i = 0; i < names.Count; i++) DevConsole.LogPlain($"{i}: {names[i]}");
        }
    }
}
