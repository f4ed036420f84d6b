using System.Runtime.InteropServices;
using Lockwork.Engine.Assets;
using Lockwork.Engine.Audio;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Physics;
using Lockwork.Engine.Scenes;
using static SDL.SDL3;

namespace Lockwork.Engine.Platform;

/// <summary>
/// Owns the window, the loop and every service of the engine. One lives at a time; its services are reached
/// through the static properties, which the next host starts anew.
/// </summary>
public sealed class Host : IDisposable
{
    private const float FixedStep = 0.02f;

    /// <summary>After a long stop the game goes on from where it was, and doesn't try to catch up with more than this, in seconds.</summary>
    private const float MostCaughtUp = 0.3f;

    private static Host? current;

    private readonly HostOptions options;
    private readonly Log log = new();
    private readonly Clock clock;
    private readonly Display display;
    private readonly InputState input;
    private readonly Device device;
    private readonly SettingsStore settings;
    private readonly WebClient web = new();
    private readonly Phone phone;
    private readonly Scene scene = new();
    private readonly Window? window;
    private readonly Speakers speakers;
    private readonly Renderer graphics;
    private readonly RayCaster physics = new();
    private readonly Resources resources;
    private readonly DownloadCache downloads;
    private Pace pace;
    private float fixedTime;
    private bool runInBackground = true;
    private bool focused = true;
    private volatile bool running = true;

    /// <exception cref="NoDisplayException">There is no screen to open a window on.</exception>
    public Host(HostOptions options)
    {
        if (current != null) throw new InvalidOperationException("Another host is still there.");
        current = this;
        try
        {
            this.options = options;
            clock = new Clock(options.Clock ?? TimeProvider.System);
            window = options.Window ? new Window(options) : null;
            device = new Device(options, window?.Gl);
            settings = options.Settings ?? SettingsStore.Open(device.DataFolder + "/settings.txt");
            display = new Display(options, window);
            input = new InputState(window);
            phone = new Phone(options, device);
            speakers = new Speakers(silent: !options.OnScreen);
            graphics = new Renderer(window?.Gl);
            resources = new Resources();
            if (options.OnScreen && resources.Texture("icon") is { } icon) window!.SetIcon(icon);
            downloads = new DownloadCache();
        }
        catch
        {
            window?.Dispose();
            current = null;
            throw;
        }
    }

    /// <summary>True while there is a host.</summary>
    public static bool Exists => current != null;

    /// <summary>Works without a host too: then its lines only reach the terminal.</summary>
    public static Log Log => current?.log ?? new Log();

    public static Clock Clock => Current.clock;
    public static Scene Scene => Current.scene;
    public static InputState Input => Current.input;
    public static Renderer Graphics => Current.graphics;
    public static Drawing Draw => Current.graphics.Draw;
    public static RayCaster Physics => Current.physics;
    public static Resources Resources => Current.resources;
    public static DownloadCache Downloads => Current.downloads;
    public static SettingsStore Settings => Current.settings;
    public static WebClient Web => Current.web;
    public static Display Display => Current.display;
    public static Device Device => Current.device;
    public static Phone Phone => Current.phone;

    /// <summary>Null where there is none.</summary>
    public static SocialPlatform? Social => Current.options.Social;

    /// <summary>Start-up arguments of the program.</summary>
    public static IReadOnlyList<string> Arguments => Current.options.Arguments;

    /// <summary>Go on with frames while the window isn't in front.</summary>
    public static bool RunInBackground
    {
        get => Current.runInBackground;
        set => Current.runInBackground = value;
    }

    /// <summary>False once the game asked to quit or the window was closed.</summary>
    public bool Running => running;

    internal static Speakers Speakers => Current.speakers;

    private static Host Current => current ?? throw new InvalidOperationException("There is no host.");

    /// <summary>Runs frames until the game quits or the window is closed.</summary>
    public void Run()
    {
        using PosixSignalRegistration interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, QuitInstead);
        using PosixSignalRegistration terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, QuitInstead);
        using PosixSignalRegistration hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, QuitInstead);
        double last = clock.RealTime;
        while (running)
        {
            double now = clock.RealTime;
            RunFrame(MathF.Min((float)(now - last), MostCaughtUp), seen: true);
            last = now;
            pace.Wait(display.FrameLimit);
            if (focused || runInBackground || !running) continue;
            SleepUntilFocused();
            last = clock.RealTime;
        }

        void QuitInstead(PosixSignalContext signal)
        {
            signal.Cancel = true;
            running = false;
        }
    }

    /// <summary>Moves the clock on and runs exactly one frame.</summary>
    /// <param name="seen">False when nobody will look at the picture: all goes its way, but the pixels, which take longest, are left out.</param>
    public void Step(float seconds, bool seen = true)
    {
        (options.Clock as ManualClock)?.Advance(seconds);
        RunFrame(seconds, seen);
    }

    /// <summary>Ends the loop after this frame; the caller goes on.</summary>
    public static void Quit() => Current.running = false;

    /// <summary>Opens a web address in the player's browser. Anything but http and https is refused.</summary>
    public static bool OpenAddress(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out Uri? uri)
        && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps)
        && Open(uri.AbsoluteUri);

    public void Dispose()
    {
        if (current != this) return;
        scene.Tell(static c => c.OnQuit());
        scene.Close();
        settings.Save();
        web.Close();
        downloads.Close();
        speakers.Dispose();
        window?.Dispose();
        current = null;
    }

    /// <summary>Hands an address to the system, which chooses the program for it. No shell reads it.</summary>
    internal static bool Open(string address) =>
        Current.options.Open is { } open ? open(address) : Current.options.OnScreen && SDL_OpenURL(address);

    private void RunFrame(float seconds, bool seen)
    {
        clock.Advance(seconds);
        HandOver();
        ReadInput();
        StepFixed();
        scene.StepFrame();
        // Who waits for the end of the frame may want its picture.
        Show(seen && (window is not { Minimised: true } || scene.Tasks.AnyAtEndOfFrame));
        scene.EndFrame();
    }

    private void Show(bool seen)
    {
        // A minimised window has no pixels that could be read.
        graphics.BeginFrame(display.Width, display.Height, window is { Offscreen: false, Minimised: false } ? window.PixelSize : null, seen);
        graphics.DrawFrame();
        scene.Tasks.Resume(endOfFrame: true);
        if (graphics.EndFrame() is { } picture) window!.Show(picture);
    }

    /// <summary>What happened on other threads since the last frame.</summary>
    private void HandOver()
    {
        log.BeginFrame();
        web.BeginFrame();
        speakers.BeginFrame();
        phone.Notifications.BeginFrame();
    }

    private void ReadInput()
    {
        if (window != null) ReadEvents(window);
        input.BeginFrame();
    }

    private void ReadEvents(Window window)
    {
        window.ReadEvents(input);
        display.Follow();
        if (window.CloseAsked) running = false;
        if (window.Focused == focused) return;
        focused = window.Focused;
        scene.Tell(focused ? static c => c.OnFocus(true) : static c => c.OnFocus(false));
    }

    /// <summary>The game stands still while another window is in front, and keeps its last picture.</summary>
    private void SleepUntilFocused()
    {
        scene.Tell(static c => c.OnPause(true));
        while (running && !focused)
        {
            SDL_Delay(50);
            ReadEvents(window!);
            if (focused || !window!.Uncovered) continue;
            window.Uncovered = false;
            // What was pressed in the last frame isn't pressed once more.
            input.BeginFrame();
            Show(seen: true);
        }
        scene.Tell(static c => c.OnPause(false));
    }

    private void StepFixed()
    {
        fixedTime = MathF.Min(fixedTime + clock.FrameTime, MostCaughtUp);
        for (; fixedTime >= FixedStep; fixedTime -= FixedStep)
        {
            scene.StepFixed();
            physics.Bodies.StepFixed();
        }
    }
}
