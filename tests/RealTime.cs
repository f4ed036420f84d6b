using System.Diagnostics;

namespace Lockwork.Tests;

/// <summary>For what takes its own time: servers, files, sounds, other programs. On a busy machine that is long, so only a fault lasts until the end.</summary>
internal static class RealTime
{
    public static readonly TimeSpan Patience = TimeSpan.FromMinutes(2);

    /// <summary>False when it doesn't happen.</summary>
    /// <param name="step">Comes again and again until then.</param>
    public static bool Until(Func<bool> happened, Action? step = null)
    {
        long start = Stopwatch.GetTimestamp();
        while (!happened())
        {
            if (Stopwatch.GetElapsedTime(start) > Patience) return false;
            Thread.Sleep(1);
            step?.Invoke();
        }
        return true;
    }
}
