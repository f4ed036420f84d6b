using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Platform;

public enum LogLevel { Info, Warning, Error }

/// <summary>Lines for the terminal and for whoever listens. Warnings and errors come with the calls that led there.</summary>
public sealed class Log
{
    public event Action<LogLevel, string, SceneObject?>? Written;

    /// <summary>The calls that lead here, the innermost first.</summary>
    public static string Stack => Environment.StackTrace;

    public void Info(string text, SceneObject? about = null) => Write(LogLevel.Info, text, about);
    public void Warning(string text, SceneObject? about = null) => Write(LogLevel.Warning, text, about);
    public void Error(string text, SceneObject? about = null) => Write(LogLevel.Error, text, about);

    private void Write(LogLevel level, string text, SceneObject? about)
    {
        if (level != LogLevel.Info) text += Environment.NewLine + Stack;
        (level == LogLevel.Info ? Console.Out : Console.Error).WriteLine(text);
        Written?.Invoke(level, text, about);
    }
}
