namespace Lockwork.Engine.Platform;

public sealed record HostOptions
{
    public string Title { get; init; } = "";
    public int Width { get; init; } = 1280;
    public int Height { get; init; } = 720;

    /// <summary>Physical pixels for one of the desktop's own; 0 takes the window's.</summary>
    public float ContentScale { get; init; }

    /// <summary>False for a host that draws nothing.</summary>
    public bool Window { get; init; } = true;

    /// <summary>Draws without a screen, in any size; for tests.</summary>
    public bool Offscreen { get; init; }

    /// <summary>Null is the system's clock. A <see cref="ManualClock"/> is moved on by <see cref="Host.Step"/>.</summary>
    public TimeProvider? Clock { get; init; }

    /// <summary>Null keeps the settings in a file of the data folder.</summary>
    public SettingsStore? Settings { get; init; }

    public IReadOnlyList<string> Arguments { get; init; } = [];

    /// <summary>Where the game keeps its files; null is the usual place for the player's data.</summary>
    public string? DataFolder { get; init; }

    /// <summary>Where the shipped files lie; null is <c>resources</c> beside the program.</summary>
    public string? ResourcesFolder { get; init; }

    /// <summary>Null is this machine's own.</summary>
    public string? DeviceId { get; init; }

    /// <summary>Opens a web address or a folder beside the game. Null leaves it to the system, and does nothing offscreen.</summary>
    public Func<string, bool>? Open { get; init; }

    /// <summary>Null where there is none.</summary>
    public SocialPlatform? Social { get; init; }

    /// <summary>A player sits in front of it. Otherwise the game keeps to itself: no sounds, no browser, no files of the player.</summary>
    internal bool OnScreen => Window && !Offscreen;
}
