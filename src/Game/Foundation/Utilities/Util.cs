using System.Globalization;

namespace Lockwork.Game.Foundation;

/// <summary>The small helpers that every part of the game shares, one topic a file.</summary>
public static partial class Util
{
    private static readonly CultureInfo Invariant = CultureInfo.InvariantCulture;

    /// <summary>As before the first frame.</summary>
    internal static void Reset()
    {
        ResetClock();
        ResetClip();
        ResetParsing();
        generator = new();
        openUrlBusy = false;
        platformTag = TypedText = "";
        StatQueue.Clear();
    }
}
