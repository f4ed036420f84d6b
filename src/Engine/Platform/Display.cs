namespace Lockwork.Engine.Platform;

/// <summary>The window as the game sees it. Sizes are physical pixels, always even; an odd line stays black.</summary>
public sealed class Display
{
    public int Width => throw new NotImplementedException();
    public int Height => throw new NotImplementedException();

    /// <summary>96 for each unit of the desktop's content scale.</summary>
    public float Dpi => throw new NotImplementedException();
    public bool FullScreen => throw new NotImplementedException();

    /// <summary>Frames a second that the loop aims at; 0 is as many as there can be.</summary>
    public int TargetFrameRate { get; set; } = 60;

    /// <summary>Screen refreshes to wait for at each picture; 0 is off.</summary>
    public int VSync { get; set; }

    /// <summary>The sizes that the screen offers in full-screen mode.</summary>
    public IReadOnlyList<(int Width, int Height, float Rate)> Modes => throw new NotImplementedException();

    /// <summary>False when the system refuses; then nothing has changed.</summary>
    public bool SetResolution(int width, int height, bool fullScreen) => throw new NotImplementedException();
}
