using System.Globalization;
using System.Text;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Gui;

/// <summary>Writes to the engine's log, and remembers the last steps that long routines reached, for error reports.</summary>
public static class AppLog
{
    private const uint CheckpointColor = 0x80FFFF00;

    private static readonly int[] CheckpointRing = new int[10];
    private static int checkpointPosition;

    /// <summary>Remembers the step without a word.</summary>
    public static void RecordCheckpoint(int id)
    {
        CheckpointRing[checkpointPosition] = id;
        checkpointPosition = (checkpointPosition + 1) % CheckpointRing.Length;
    }

    /// <summary>Remembers the step, and prints it while debugging is on; negative ids are never printed.</summary>
    public static void Checkpoint(int id, string text = "")
    {
        RecordCheckpoint(id);
        if (id < 0 || !DevConsole.DebugKeysEnabled) return;
        string time = Util.FormatDuration(Host.Clock.RealTime, hundredths: true);
        string line = string.Create(CultureInfo.InvariantCulture, $"{time} [{id}] {text}");
        // The console hands it on to the engine's log.
        DevConsole.Log(line, 0, CheckpointColor);
    }

    /// <summary>The last ten steps, the newest first.</summary>
    public static string RecentCheckpoints()
    {
        var text = new StringBuilder();
        for (int back = 1; back <= CheckpointRing.Length; back++)
        {
            int at = (checkpointPosition - back + CheckpointRing.Length) % CheckpointRing.Length;
            if (back > 1) text.Append(", ");
            text.Append(CultureInfo.InvariantCulture, $"{CheckpointRing[at]}");
        }
        return text.ToString();
    }

    public static void LogInfo(object? what, SceneObject? context = null) => Host.Log.Info(TextOf(what), context);

    public static void LogWarning(object? what, SceneObject? context = null) => Host.Log.Warning(TextOf(what), context);

    public static void LogError(object? what, SceneObject? context = null) => Host.Log.Error(TextOf(what), context);

    /// <summary>A new game in the same process starts without steps.</summary>
    internal static void Reset()
    {
        Array.Clear(CheckpointRing);
        checkpointPosition = 0;
    }

    private static string TextOf(object? what) => what?.ToString() ?? "null";
}
