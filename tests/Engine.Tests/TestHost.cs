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
    };

    /// <summary>For tests that draw nothing.</summary>
    public static Host WithoutWindow() => new(Options with { Window = false });
}
