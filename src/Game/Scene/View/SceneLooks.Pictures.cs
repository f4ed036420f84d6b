namespace Lockwork.Game.Scene;

// Pictures that the player takes of the model.
public partial class SceneLooks
{
    private const string PictureName = "lockwork_";

    private string savedPicturePath = "";

    /// <summary>Width of the pictures that are taken of a model, in pixels.</summary>
    public static int CaptureWidth { get; set; } = 1024;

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
}
