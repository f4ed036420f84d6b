using Lockwork.Engine.Platform;

namespace Lockwork.Game.Tests.Foundation;

/// <summary>A started game without a window: its clock stands still until a test moves it, its files lie in a folder of its own.</summary>
internal sealed class HeadlessGame : IDisposable
{
    private readonly Host host;
    private bool errorsRead;

    /// <param name="machine">Null is the one on which the tests run.</param>
    /// <param name="social">Null is none, as on every desktop.</param>
    public HeadlessGame(SettingsStore? settings = null, string? machine = null, int width = 1280, int height = 720, float contentScale = 1,
        SocialPlatform? social = null)
    {
        Folder = Directory.CreateTempSubdirectory("lockwork").FullName;
        host = new Host(new HostOptions
        {
            Window = false,
            Width = width,
            Height = height,
            ContentScale = contentScale,
            Clock = Clock,
            Settings = settings ?? new SettingsStore(),
            DataFolder = Folder,
            DeviceId = machine,
            Social = social,
            Open = address =>
            {
                Opened.Add(address);
                return true;
            },
        });
        Host.Log.Written += (level, text, _) => Lines.Add((level, text));
        FailByErrorsAttribute.Watch(() => errorsRead ? [] : Lines.Where(line => line.Level == LogLevel.Error).Select(line => line.Text));
        StaticState.Init();
    }

    /// <summary>One whose GUI has started too.</summary>
    public static HeadlessGame Boot(SocialPlatform? social = null)
    {
        var game = new HeadlessGame(social: social);
        BootScene.Start();
        game.Step(0.1f);
        return game;
    }

    public ManualClock Clock { get; } = new(new DateTimeOffset(2026, 1, 1, 0, 0, 0, TimeSpan.Zero));

    public string Folder { get; }

    public List<(LogLevel Level, string Text)> Lines { get; } = [];

    /// <summary>What the player's browser would show.</summary>
    public List<string> Opened { get; } = [];

    /// <summary>A test that expects some reads them; any other fails by them.</summary>
    public int Errors
    {
        get
        {
            errorsRead = true;
            return Lines.Count(line => line.Level == LogLevel.Error);
        }
    }

    /// <summary>False once the game asked to quit.</summary>
    public bool Running => host.Running;

    public void Step(float seconds) => host.Step(seconds);

    /// <summary>For what takes its own time: servers, archives, sounds.</summary>
    public void WaitUntil(Func<bool> happened) => Assert.True(RealTime.Until(happened, () =>
    {
        Step(0.05f);
        // Otherwise drawing does.
        Util.GameClockTick();
    }), "It hasn't happened.");

    /// <summary>May come twice: a test may end its game to start another.</summary>
    public void Dispose()
    {
        host.Dispose();
        TestFolder.Delete(Folder);
    }
}
