namespace Lockwork.Engine.Platform;

/// <summary>The window as the game sees it. Sizes are physical pixels, always even; an odd line stays black.</summary>
public sealed class Display
{
    private const float DotsPerInch = 96;

    /// <summary>Where is kept what the player has made of the window.</summary>
    private const string WidthKey = "window_width", HeightKey = "window_height", FullScreenKey = "window_full_screen";

    private readonly Window? window;
    private readonly float contentScale;
    private bool fullScreen;
    private (int Width, int Height, bool FullScreen) followed;

    internal Display(HostOptions options, Window? window)
    {
        this.window = window;
        contentScale = options.ContentScale;
        SetSize(options.Width, options.Height);
        if (Host.Settings.GetInt(WidthKey) is > 0 and var width && Host.Settings.GetInt(HeightKey) is > 0 and var height) OnScreen?.Restore(width, height);
        if (Host.Settings.GetInt(FullScreenKey) == 1) OnScreen?.SwitchFullScreen(true);
        Follow();
    }

    public int Width { get; private set; }
    public int Height { get; private set; }

    /// <summary>96 for each unit of the desktop's content scale.</summary>
    public float Dpi => DotsPerInch * (contentScale > 0 ? contentScale : window?.ContentScale ?? 1);

    public bool FullScreen => OnScreen?.FullScreen ?? fullScreen;

    /// <summary>Frames a second that the loop aims at; 0 is as many as there can be.</summary>
    public int TargetFrameRate { get; set; } = 60;

    /// <summary>Screen refreshes to wait for at each picture, in place of the frame rate; 0 is off. Some drivers don't wait.</summary>
    public int VSync
    {
        get;
        set
        {
            field = value;
            window?.SetVSync(value);
        }
    }

    /// <summary>The sizes that the screen offers in full-screen mode.</summary>
    public IReadOnlyList<(int Width, int Height, float Rate)> Modes => window?.Modes ?? [];

    /// <summary>Frames a second that the loop itself keeps to: with v-sync a little above what the screen shows, so as not to disturb it.</summary>
    internal int FrameLimit => VSync == 0 ? TargetFrameRate : (int)(1.1f * Math.Max(TargetFrameRate, OnScreen?.RefreshRate ?? 0));

    /// <summary>The window, if there is a screen that limits it.</summary>
    private Window? OnScreen => window is { Offscreen: false } ? window : null;

    /// <summary>False when the system refuses; then nothing has changed.</summary>
    public bool SetResolution(int width, int height, bool fullScreen)
    {
        if (width <= 0 || height <= 0) return false;
        if (OnScreen != null)
        {
            bool done = OnScreen.Resize(width, height, fullScreen);
            Follow(byPlayer: false);
            return done;
        }
        this.fullScreen = fullScreen;
        SetSize(width, height);
        return true;
    }

    /// <summary>Takes over the size that the player gave the window.</summary>
    /// <param name="byPlayer">False when the game itself has changed it: then the screen needn't be filled the next time.</param>
    internal void Follow(bool byPlayer = true)
    {
        if (OnScreen == null) return;
        (int width, int height) = OnScreen.PixelSize;
        if ((width, height, FullScreen) == followed) return;
        bool changed = followed != default, switched = FullScreen != followed.FullScreen;
        followed = (width, height, FullScreen);
        SetSize(width, height);
        if (!changed) return;
        if (byPlayer && switched) Host.Settings.Set(FullScreenKey, FullScreen ? 1 : 0);
        if (OnScreen.OwnSize is not { } own) return;
        Host.Settings.Set(WidthKey, own.Width);
        Host.Settings.Set(HeightKey, own.Height);
    }

    private void SetSize(int width, int height)
    {
        Width = Math.Max(2, width & ~1);
        Height = Math.Max(2, height & ~1);
    }
}
