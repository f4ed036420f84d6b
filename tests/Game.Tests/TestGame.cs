using System.Diagnostics;
using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;
using SDL;
using static SDL.SDL3;

namespace Lockwork.Game.Tests;

/// <summary>
/// The real game, booted in this process, with a clock that only the test turns, settings in memory and a window that
/// nobody sees. The test plays it: it points, clicks, drags and types, lets time pass, and looks at the picture.
/// All places are GUI units from the upper left. Only one game can live at a time.
/// </summary>
internal sealed class TestGame : IDisposable
{
    private const float FrameTime = 1 / 60f;

    private readonly Host host;
    private readonly bool keepsFolder;
    private bool errorsRead;

    /// <summary>There is a picture of this moment.</summary>
    private bool isDrawn;

    /// <summary>The graphics driver stays loaded from one game to the next: that takes longer than the rest of a start.</summary>
    static TestGame()
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
        SDL_GL_LoadLibrary((string?)null);
    }

    /// <param name="contentScale">1.5 and more doubles the GUI's density on a large screen.</param>
    /// <param name="settings">Those of an earlier game, to go on with.</param>
    /// <param name="server">Starts the game's server; without one the game stays at its logo. See <see cref="Server.TestServer"/>.</param>
    /// <param name="clock">One that others look at as well.</param>
    /// <param name="folder">The player's, from an earlier game. Null is an empty one that goes with the game.</param>
    public TestGame(int width = 1280, int height = 720, float contentScale = 1, SettingsStore? settings = null,
        Func<ServerAccess>? server = null, ManualClock? clock = null, string? folder = null)
    {
        keepsFolder = folder != null;
        Folder = folder ?? Directory.CreateTempSubdirectory("lockwork").FullName;
        host = new Host(new HostOptions
        {
            Title = "Lockwork",
            Width = width,
            Height = height,
            ContentScale = contentScale,
            Offscreen = true,
            Clock = clock ?? new ManualClock(new DateTimeOffset(2026, 1, 1, 0, 0, 0, TimeSpan.Zero)),
            Settings = settings ?? new SettingsStore(),
            DataFolder = Folder,
        });
        Host.Log.Written += (level, text, _) => Lines.Add((level, text));
        // Else a quick machine would show other pictures than a slow one.
        foreach (string setting in (ReadOnlySpan<string>)["background_mode", "reflection"])
            if (!Util.HasKey(setting)) Util.SetString(setting, "0");
        FailByErrorsAttribute.Watch(() => errorsRead ? [] : Errors);
        BootScene.Start(server);
        Step();
    }

    /// <summary>Where this game keeps its files; it goes with the game.</summary>
    public string Folder { get; }

    /// <summary>Everything that was logged.</summary>
    public List<(LogLevel Level, string Text)> Lines { get; } = [];

    /// <summary>A test that expects some reads them; any other fails by them.</summary>
    public string[] Errors
    {
        get
        {
            errorsRead = true;
            return [.. Lines.Where(line => line.Level == LogLevel.Error).Select(line => line.Text)];
        }
    }

    public UiManager Gui => UiManager.Instance;

    /// <summary>False once the player has quit.</summary>
    public bool IsRunning => host.Running;

    public void Step(int frames = 1)
    {
        for (int i = 0; i < frames; i++) StepBy(FrameTime);
    }

    /// <summary>One frame that took as long.</summary>
    public void StepBy(float seconds)
    {
        host.Step(seconds, seen: false);
        isDrawn = false;
    }

    /// <summary>One frame with a picture, for a game that looks at it itself.</summary>
    public void StepDrawn(float seconds = FrameTime)
    {
        host.Step(seconds);
        isDrawn = true;
    }

    public void Wait(float seconds) => Step((int)MathF.Ceiling(seconds / FrameTime));

    /// <summary>Lets time pass until something has happened; fails when it doesn't.</summary>
    public void WaitUntil(Func<bool> happened, float seconds = 10)
    {
        for (float passed = 0; !happened(); passed += FrameTime)
        {
            Assert.True(passed < seconds, $"It hasn't happened within {seconds} seconds.");
            Step();
        }
    }

    /// <summary>The same for what takes its own time: servers, archives, sounds.</summary>
    public void Await(Func<bool> happened)
    {
        long last = Stopwatch.GetTimestamp();
        Assert.True(RealTime.Until(happened, () =>
        {
            // While a question is on its way, the game's clock runs no faster than ours: else a slow answer would find another screen, or nobody who waits for it.
            float passed = WebRequestQueue.Instance.Requests.Count > 0 ? (float)Stopwatch.GetElapsedTime(last).TotalSeconds : FrameTime;
            last = Stopwatch.GetTimestamp();
            StepBy(MathF.Min(passed, FrameTime));
        }), "It hasn't happened.");
    }

    public void PointAt(float x, float y)
    {
        Host.Input.MovePointer(ToPixels(x, y));
        Step();
    }

    public void PointAt(Vector2 place) => PointAt(place.X, place.Y);

    public void PointAt(UiControl control) => PointAt(control.Rect.Centre);

    public void Press(int button = 0)
    {
        Host.Input.PressButton(button);
        Step();
    }

    public void Release(int button = 0)
    {
        Host.Input.ReleaseButton(button);
        Step();
    }

    public void Click(float x, float y)
    {
        PointAt(x, y);
        Press();
        Release();
    }

    public void Click(Vector2 place) => Click(place.X, place.Y);

    public void Click(UiControl control) => Click(control.Rect.Centre);

    public void Click(ElementId element)
    {
        Vector2 place = Find(element).Rect.Centre;
        Assert.True(new Rect(0, 0, ScreenRenderer.ScreenWidth, ScreenRenderer.ScreenHeight).Contains(place), $"{element} lies beyond the screen.");
        Click(place);
    }

    /// <summary>Presses at one place and lets go at the other, a frame for each part of the way.</summary>
    public void Drag(Vector2 from, Vector2 to, int frames = 10)
    {
        PointAt(from);
        Press();
        for (int i = 1; i <= frames; i++) PointAt(Vector2.Lerp(from, to, (float)i / frames));
        Release();
    }

    /// <summary>Away from the player is positive.</summary>
    public void Scroll(float notches)
    {
        Host.Input.TurnWheel(notches);
        Step();
    }

    public void Type(string text)
    {
        Host.Input.Type(text);
        Step();
    }

    /// <summary>Strikes a key, while others may be held.</summary>
    public void Strike(Key key, params ReadOnlySpan<Key> held)
    {
        foreach (Key other in held) Host.Input.PressKey(other);
        Step();
        Host.Input.PressKey(key);
        Step();
        Host.Input.ReleaseKey(key);
        foreach (Key other in held) Host.Input.ReleaseKey(other);
        Step();
    }

    /// <summary>As the player does it with the window's border. The screen is laid out anew a moment later.</summary>
    public void Resize(int width, int height)
    {
        Host.Display.SetResolution(width, height, fullScreen: false);
        Wait(0.5f);
    }

    /// <summary>Empties the screen and has the test paint it, in every frame from now on.</summary>
    public void Paint(Action draw)
    {
        Gui.ClearAllControls();
        UiManager.CurrentModule = new Painter(draw);
        Step();
    }

    public UiControl Find(ElementId element)
    {
        UiControl? control = Gui.FindControl(element);
        Assert.True(control != null, $"There is no {element} on the screen.");
        return control;
    }

    /// <summary>What the player sees at this moment.</summary>
    public Texture Look() => Look(new Rect(0, 0, Host.Display.Width, Host.Display.Height));

    public Color ColorAt(float x, float y)
    {
        Vector2 pixel = ToPixels(x, y);
        using Texture picture = Look(new Rect((int)pixel.X, (int)pixel.Y, 1, 1));
        return Color.FromPacked(picture.GetPixel(0, 0));
    }

    /// <summary>For a person to look at, in <c>artifacts/game</c>.</summary>
    public void TakePicture(string name)
    {
        using Texture picture = Look();
        Pictures.Save(picture, name);
    }

    public void Dispose()
    {
        host.Dispose();
        if (!keepsFolder) TestFolder.Delete(Folder);
    }

    /// <summary>Frames are only drawn for those who look: one more then, in which no time passes, and more until all pictures are there.</summary>
    public Texture Look(Rect pixels)
    {
        if (!isDrawn) StepDrawn(0);
        Assert.True(RealTime.Until(() => !PictureLoader.IsBusy, () => StepDrawn(0)), "Pictures don't come.");
        return Host.Graphics.Capture(pixels);
    }

    /// <summary>The middle of the pixel, or of the four, that a GUI unit covers.</summary>
    internal static Vector2 ToPixels(float x, float y) =>
        new(x * ScreenRenderer.UiScale, ScreenRenderer.EvenHeight - y * ScreenRenderer.UiScale);

    private sealed class Painter(Action draw) : CommandModule
    {
        public override void DrawOverlay() => draw();
    }
}
