using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Scene;

// Pictures of the model: those that the player takes, and those for the catalogue, saved beside the game's own files.
public partial class SceneLooks
{
    private const string PictureName = "lockwork_";

    private const int GrabWidth = 1024, GrabHeight = 512, GrabsOfAtlas = 4;
    private const string AtlasFolder = "model_pages", CentreFolder = "centre", ScreenFolder = "model_screens";

    /// <summary>What was grabbed of this model so far, for a page of four.</summary>
    private readonly List<Texture> grabs = [];

    private string savedPicturePath = "";

    /// <summary>Width of the pictures that are taken of a model, in pixels.</summary>
    public static int CaptureWidth { get; private set; } = GrabWidth;

    /// <summary>Shows what a picture would take in, or stops showing it.</summary>
    internal static void ToggleCaptureFrame() => CaptureWidth = CaptureWidth > 0 ? -1 : GrabWidth;

    /// <summary>A new game in the same process.</summary>
    internal static void Reset() => CaptureWidth = GrabWidth;

    /// <summary>The model's key comes from the server: only what can be part of a file's name is kept.</summary>
    private string FileKey => new([.. scene.ModelKey.Where(letter => char.IsAsciiLetterOrDigit(letter) || letter == '_')]);

    internal void TakePicture()
    {
        string name = $"{PictureName}{FileKey}_{Pairs.Text((long)Util.UnixTimeNow())}{(SettingsModule.SavesJpeg ? UiManager.JpegExtension : UiManager.PngExtension)}";
        UiManager.Instance.ScreenshotToFile(name, ScreenshotFlags.Watermark | ScreenshotFlags.SaveToGallery | ScreenshotFlags.Notify);
    }

    internal void ShowPictureSaved(string path)
    {
        savedPicturePath = path;
        scene.PushScreen();
        scene.Windows.ShowScreen(SceneScreen.PictureSaved);
    }

    /// <summary>The system shows it in its folder.</summary>
    internal void SharePicture() => ScreenRenderer.ShareScreenshot(scene.TitleText, savedPicturePath);

    internal string PictureSavedText() =>
        Util.FormatText(UiManager.Instance.Translate("picture_saved_text"), UiManager.EscapeRichText(Path.GetDirectoryName(savedPicturePath) ?? ""));

    internal void StartCapture(ElementId element) => scene.StartTask(Capture(element));

    private IEnumerable<Wait> Capture(ElementId element)
    {
        yield return Wait.EndOfFrame;
        if (element == ElementId.CaptureScreen)
        {
            using Texture screen = Host.Graphics.Capture(new(0, 0, Host.Display.Width, Host.Display.Height));
            SaveCapture(screen, ScreenFolder, "");
            yield break;
        }
        int x = (Host.Display.Width - GrabWidth) / 2, y = (Host.Display.Height - GrabHeight) / 2;
        if (x < 0 || y < 0)
        {
            DevConsole.PrintForced($"The window is smaller than {GrabWidth} x {GrabHeight}");
            yield break;
        }
        Texture grab = Host.Graphics.Capture(new(x, y, GrabWidth, GrabHeight));
        if (element == ElementId.CaptureAtlas)
        {
            grabs.Add(grab);
            DevConsole.Log($"Picture {grabs.Count} of {GrabsOfAtlas}");
            if (grabs.Count == GrabsOfAtlas) SavePages();
            yield break;
        }
        SaveCapture(grab, Path.Combine(AtlasFolder, CentreFolder), "");
        grab.Dispose();
    }

    /// <summary>Two pages with two pictures each; the first picture also by itself.</summary>
    private void SavePages()
    {
        SaveCapture(grabs[0], Path.Combine(AtlasFolder, CentreFolder), "");
        for (int i = 0; i < GrabsOfAtlas / 2; i++)
        {
            using var page = new Texture(GrabWidth, 2 * GrabHeight);
            grabs[2 * i].Pixels.CopyTo(page.Pixels[(GrabWidth * GrabHeight)..]);
            grabs[2 * i + 1].Pixels.CopyTo(page.Pixels);
            SaveCapture(page, AtlasFolder, "_" + Util.FormatInt(i + 1));
        }
        foreach (Texture grab in grabs) grab.Dispose();
        grabs.Clear();
    }

    private void SaveCapture(Texture picture, string folder, string ending)
    {
        string path = Path.Combine(Host.Device.DataFolder, folder, FileKey + ending + UiManager.PngExtension);
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllBytes(path, picture.EncodePng());
            DevConsole.PrintForced("Saved " + path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            DevConsole.PrintForced($"{path} can't be written: {e.Message}");
        }
    }
}
