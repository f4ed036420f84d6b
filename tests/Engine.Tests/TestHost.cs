using Lockwork.Engine.Platform;

namespace Lockwork.Engine.Tests;

/// <summary>A host for tests: offscreen, with a clock that only <see cref="Host.Step"/> moves.</summary>
internal static class TestHost
{
    public const float Frame = 1 / 60f;

    public static HostOptions Options => new()
    {
        Title = "Test",
        Width = 320,
        Height = 200,
        Offscreen = true,
        Clock = new ManualClock(new DateTimeOffset(2026, 1, 1, 0, 0, 0, TimeSpan.Zero)),
        Settings = new SettingsStore(),
        DataFolder = Folder,
    };

    /// <summary>For files of tests, beside the tests themselves.</summary>
    public static string Folder => Path.Combine(AppContext.BaseDirectory, "data");

    /// <summary>For tests that draw nothing.</summary>
    public static Host WithoutWindow() => new(Options with { Window = false });

    /// <summary>What the host logs from now on, each line behind its level.</summary>
    public static List<string> ReadLog()
    {
        List<string> lines = [];
        Host.Log.Written += (level, text, _) => lines.Add($"{level} {text}");
        return lines;
    }

    /// <summary>False when it doesn't happen.</summary>
    public static bool StepUntil(this Host host, Func<bool> happened) => RealTime.Until(happened, () => host.Step(0.01f));
}
