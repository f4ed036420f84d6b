using Lockwork.Engine.Platform;

namespace Lockwork.Game.ShootingRange;

public delegate void ConsoleLog_t(string text);

/// <summary>Where the range writes what it has to say.</summary>
public static class TOVBridge
{
    public static ConsoleLog_t echo { get; private set; } = DebugLog;
    public static ConsoleLog_t urgent { get; set; } = DebugLogError;

    /// <summary>Once the game has a log of its own.</summary>
    public static void Reset()
    {
        echo = DevConsole.LogPlain;
        urgent = DebugLogError;
    }

    private static void DebugLog(string text) => Host.Log.Info(text);

    private static void DebugLogError(string text) => Host.Log.Error(text);
}
