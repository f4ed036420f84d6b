using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Gui;

[Flags]
public enum ScreenshotFlags
{
    None = 0,
    Requested = 1,
    /// <summary>Only on pictures of the model, which wait for the next draw pass.</summary>
    Watermark = 2,
    /// <summary>Also goes to the player's pictures.</summary>
    SaveToGallery = 4,
    /// <summary>The current module hears when the file is written.</summary>
    Notify = 8,
}

// Pictures of the screen.
public sealed partial class UiManager
{
    // The ending of its name says how a picture is written.
    public const string PngExtension = ".png";
    public const string JpegExtension = ".jpg";

    /// <summary>Screen height at which the logo on a picture has its own size.</summary>
    private const float WatermarkHeight = 1000;

    // Theme colours by their numbers.
    private const int WatermarkColor = 39;
    private const int CaptionBacking = 89;

    /// <summary>Pictures of the model that wait for a draw pass, one for each.</summary>
    private readonly Queue<(string Name, ScreenshotFlags Flags)> pendingPictures = [];

    /// <summary>Why the last picture of a model wasn't taken; empty when it was.</summary>
    public string LastScreenshotError { get; private set; } = "";

    /// <summary>Returns the path of the file to come. Over a model it comes from the next draw pass, which leaves out the controls.</summary>
    public string ScreenshotToFile(string name, ScreenshotFlags flags)
    {
        flags |= ScreenshotFlags.Requested;
        string path = PicturePath(name);
        AppLog.Checkpoint(5243);
        if (File.Exists(path)) File.Delete(path);
        AppLog.Checkpoint(5245);
        LastScreenshotError = "";
        if (IsOverModel)
        {
            pendingPictures.Enqueue((name, flags));
            StartTask(AskForFrames());
        }
        else CaptureScreenshot(name, flags);
        AppLog.Checkpoint(5259);
        return path;
    }

    /// <summary>At the end of this frame.</summary>
    public void CaptureScreenshot(string name, ScreenshotFlags flags) => StartTask(CaptureAtEnd(PicturePath(name), flags));

    /// <summary>What all cameras see, without the GUI, as large as the screen in GUI units; null when it failed.</summary>
    public Texture? RenderCamerasToTexture()
    {
        using var target = new RenderTexture(ScreenRenderer.ScreenWidth, ScreenRenderer.ScreenHeight);
        Camera[] cameras = [.. Host.Scene.Cameras.Where(c => c.Enabled && c.Object.ActiveInScene && c.Target == null).OrderBy(c => c.Depth)];
        try
        {
            foreach (Camera camera in cameras)
            {
                camera.Target = target;
                camera.Render();
            }
            return target.Read();
        }
        catch (Exception e)
        {
            Report(5287, e);
            return null;
        }
        finally
        {
            foreach (Camera camera in cameras) camera.Target = null;
        }
    }

    private static bool IsOverModel => AppController.Instance?.CurrentScreen == ScreenId.Scene;

    /// <summary>A minimised window draws only for those who wait for the end of a frame.</summary>
    private IEnumerable<Wait> AskForFrames()
    {
        while (pendingPictures.Count > 0) yield return Wait.EndOfFrame;
    }

    /// <summary>Takes the next picture that waits for the draw pass; true when there was one, so that no control is drawn.</summary>
    private bool TakePendingScreenshot()
    {
        if (!pendingPictures.TryDequeue(out (string Name, ScreenshotFlags Flags) picture)) return false;
        try
        {
            if ((picture.Flags & ScreenshotFlags.Watermark) != 0) DrawScreenshotWatermark();
            AppLog.Checkpoint(5415, picture.Name);
            CaptureScreenshot(picture.Name, picture.Flags);
            AppLog.Checkpoint(5417);
        }
        catch (Exception e)
        {
            LastScreenshotError = e.Message;
            Report(5421, e);
        }
        return true;
    }

    /// <summary>The logo above, and over a model what its scene says of itself below.</summary>
    private void DrawScreenshotWatermark()
    {
        int width = ScreenRenderer.ScreenWidth, height = ScreenRenderer.ScreenHeight;
        TOV.BootAtlas.DrawSpriteAtByName(0, 0, SpriteNames.Logo, GameDefs.ThemeColor(WatermarkColor), height / WatermarkHeight);
        if (!IsOverModel || ModelScene.Instance?.DisplayText is not { Length: > 0 } caption) return;
        ControlFlags flags = GameDefs.OverlayTextFlags();
        Vector2 size = MeasureText(flags, caption);
        float x = (width - size.X) / 2, y = height - size.Y - 2;
        FillRectXYWH(x - 10, y - 2, size.X + 20, size.Y + 4, GameDefs.ThemeColor(CaptionBacking));
        DrawTextAt(x, y, caption, Color.White, flags);
    }

    private IEnumerable<Wait> CaptureAtEnd(string path, ScreenshotFlags flags)
    {
        yield return Wait.EndOfFrame;
        try
        {
            WritePicture(path, flags);
        }
        catch (Exception e)
        {
            Report(5230, e);
        }
    }

    private static void WritePicture(string path, ScreenshotFlags flags)
    {
        using Texture picture = Host.Graphics.Capture(new(0, 0, Host.Display.Width, Host.Display.Height));
        byte[] bytes = IsJpeg(path) ? picture.EncodeJpeg(SettingsModule.JpegQuality) : picture.EncodePng();
        SafeFile.Write(path, bytes);
        DevConsole.LogPlain($"A picture of {picture.Width} x {picture.Height}, {bytes.Length} bytes: {path}");
        // What the player hears of is the one that he finds among his own.
        string? copy = (flags & ScreenshotFlags.SaveToGallery) != 0 ? SaveToGallery(picture, path) : null;
        if ((flags & ScreenshotFlags.Notify) != 0)
            CurrentModule?.HandleMessage(MessageId.PictureSaved, MessageSubId.None, null, 0, new TextArg(copy ?? path));
    }

    /// <summary>There it is always a JPEG file.</summary>
    private static string? SaveToGallery(Texture picture, string path)
    {
        if (IsJpeg(path)) return ScreenRenderer.SaveToGallery(path);
        string copy = $"{Host.Device.CacheFolder}/{Util.BaseName(path)}{JpegExtension}";
        Util.SaveJpg(picture, copy, SettingsModule.JpegQuality);
        string? saved = ScreenRenderer.SaveToGallery(copy);
        File.Delete(copy);
        return saved;
    }

    /// <summary>A bare name lies in the player's data folder.</summary>
    private static string PicturePath(string name) => name.Contains('/') ? name : $"{Host.Device.DataFolder}/{name}";

    private static bool IsJpeg(string path) => Util.FileName(path).IndexOf(JpegExtension, StringComparison.Ordinal) > 0;
}
