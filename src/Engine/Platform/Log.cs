using System.Collections.Concurrent;
using System.Diagnostics;
using System.Runtime.CompilerServices;
using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Platform;

public enum LogLevel { Info, Warning, Error }

/// <summary>Lines for the terminal and for whoever listens. Warnings and errors come with the calls that led there.</summary>
public sealed class Log
{
    private readonly int mainThread = Environment.CurrentManagedThreadId;
    private readonly ConcurrentQueue<(LogLevel Level, string Text, SceneObject? About)> fromElsewhere = [];

    /// <summary>Raised on the thread of the game; lines from others wait for the next frame.</summary>
    public event Action<LogLevel, string, SceneObject?>? Written;

    /// <summary>The calls that lead here, the innermost first: the one that asks.</summary>
    public static string Stack
    {
        [MethodImpl(MethodImplOptions.NoInlining)]
        get => CallsFrom(2);
    }

    public void Info(string text, SceneObject? about = null) => Write(LogLevel.Info, text, about);

    [MethodImpl(MethodImplOptions.NoInlining)]
    public void Warning(string text, SceneObject? about = null) => Write(LogLevel.Warning, $"{text}{Environment.NewLine}{CallsFrom(2)}", about);

    [MethodImpl(MethodImplOptions.NoInlining)]
    public void Error(string text, SceneObject? about = null) => Write(LogLevel.Error, $"{text}{Environment.NewLine}{CallsFrom(2)}", about);

    /// <summary>An error of somebody's text, not of the program: without the calls, which take a millisecond to find.</summary>
    public void TextError(string text) => Write(LogLevel.Error, text, null);

    internal void BeginFrame()
    {
        while (fromElsewhere.TryDequeue(out var line)) Tell(line.Level, line.Text, line.About);
    }

    private void Write(LogLevel level, string text, SceneObject? about)
    {
        try
        {
            (level == LogLevel.Info ? Console.Out : Console.Error).WriteLine(text);
        }
        catch (IOException)
        {
            // The terminal was closed, and the game still has to save.
        }
        if (Environment.CurrentManagedThreadId == mainThread) Tell(level, text, about);
        else fromElsewhere.Enqueue((level, text, about));
    }

    private void Tell(LogLevel level, string text, SceneObject? about)
    {
        try
        {
            Written?.Invoke(level, text, about);
        }
        catch (Exception e)
        {
            // Logging it would only call the same listener again.
            Console.Error.WriteLine($"A listener of the log failed: {e}");
        }
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    private static string CallsFrom(int skipped) => new StackTrace(skipped, fNeedFileInfo: true).ToString().TrimEnd();
}
