using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

[Flags]
public enum ScreenshotFlags
{
    None = 0,
    Requested = 1,
    Watermark = 2,
    /// <summary>Also goes to the player's pictures.</summary>
    SaveToGallery = 4,
    /// <summary>The current module hears when the file is written.</summary>
    Notify = 8,
}

// Pictures of the screen.
public sealed partial class UiManager
{
    /// <summary>Returns the path of the file to come.</summary>
    public string ScreenshotToFile(string name, ScreenshotFlags flags) => throw new NotImplementedException();

    /// <summary>At the end of this frame.</summary>
    public void CaptureScreenshot(string name, ScreenshotFlags flags) => throw new NotImplementedException();

    /// <summary>What all cameras see, without the GUI; null when it failed.</summary>
    public Texture? RenderCamerasToTexture() => throw new NotImplementedException();

    /// <summary>Takes the picture that waits for the draw pass; true when there was one, so that no control is drawn.</summary>
    private bool TakePendingScreenshot() => throw new NotImplementedException();
}
