/*
 * Takes a design to the gallery in three steps. BeginPublishing keeps the design as JSON and
 * starts TakePictures, which moves the camera, captures the screen, cuts two pictures from it and
 * opens the preview. If the player agrees, PublishDesign completes the JSON and posts it with the
 * pictures. HearPublished then reads the server's answer. The JSON, the pictures and the title's
 * text field are kept in fields between the steps, and each step gives up if what it needs is
 * missing.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Paint;

// Showing a design to others: two pictures are taken, the player agrees, and all goes to the gallery.
public sealed partial class PaintWorkshopScreen
{
    // Words of the console's command: how the pictures are taken.
    private const string ByFile = "file", ByFrame = "frame", ByRender = "render";

    private const int JpegQuality = 95;
    private const float PublishTimeout = 10, PictureTimeout = 5;

    /// <summary>The model is seen from further away, so that all of it is on the small picture. Long ones fill the screen's width else.</summary>
    private const float PictureDistance = 1.2f, LongPictureDistance = 1.8f, LongHeightPercent = 50;

    private static readonly PaintWorkshopModule module = new();

    /// <summary>
    /// Changed only by the console's command; an unknown word leaves it as it was.
    /// </summary>
    private string captureMethod = ByFile;

    // What is to be published, while the player still thinks about it.
    private JsonObject? design;
    /// <summary>
    /// Owned here: ForgetPictures disposes both and sets them to null, which the other methods take
    /// to mean that there is nothing to publish.
    /// </summary>
    private Texture? shot, thumb;
    /// <summary>
    /// The preview's text field, from which PublishDesign reads the name.
    /// </summary>
    private UiControl? title;
    private Routine? picturing;

    public void ExecuteCommand(string[] arguments)
    {
        if (arguments.Length > 0 && arguments[0] is ByFile or ByFrame or ByRender) captureMethod = arguments[0];
        DevConsole.LogPlain("Pictures of designs are taken by " + captureMethod);
    }

    private void BeginPublishing()
    {
        // Taken before the camera moves, so what is sent is the design as it was when the player
        // asked.
        design = Workshop.BuildJobJson();
        // A second click would take the pictures away from the window that shows them.
        picturing?.Stop();
        picturing = StartTask(TakePictures());
    }

    /// <summary>
    /// Runs over several frames, so the player can act between its steps; what was true at the
    /// start is tested again before the preview opens.
    /// </summary>
    private IEnumerable<Wait> TakePictures()
    {
        int slot = Workshop.CurrentSlot;
        // A model that fills less than 50 percent of the height counts as long and is seen from
        // 1.8 times the distance instead of 1.2.
        Scene.Camera.FrameModel(FocusSeconds, scale: Scene.Camera.GetHeightPercent() < LongHeightPercent ? LongPictureDistance : PictureDistance);
        // The camera needs FocusSeconds to arrive; the 0.1 more lets it come to rest.
        double arrived = Host.Clock.Time + FocusSeconds + 0.1;
        yield return Wait.Until(() => Host.Clock.Time > arrived);
        Texture? picture = null;
        if (captureMethod == ByFile)
        {
            string path = Gui.ScreenshotToFile("design.png", ScreenshotFlags.None);
            double patience = Host.Clock.Time + PictureTimeout;
            // Ends when the file is there, an error is reported or the time is up. Only the file's
            // existence then decides whether there is a picture.
            yield return Wait.Until(() => File.Exists(path) || Gui.LastScreenshotError.Length > 0 || Host.Clock.Time > patience);
            if (File.Exists(path)) picture = Util.LoadImage(path);
        }
        else
        {
            // The panel and its buttons aren't part of the design.
            Gui.DrawGui = false;
            try
            {
                // The interface has just been switched off, so a new frame has to be drawn without
                // it before the capture at that frame's end.
                yield return Wait.NextFrame;
                yield return Wait.EndOfFrame;
                picture = captureMethod == ByRender ? Gui.RenderCamerasToTexture() : Host.Graphics.Capture(new(0, 0, Host.Display.Width, Host.Display.Height));
            }
            finally
            {
                // In a finally block, so the interface comes back even if the capture throws.
                Gui.DrawGui = true;
            }
        }
        // Back to the usual distance, whether or not there is a picture.
        Scene.Camera.FrameModel(FocusSeconds);
        if (picture == null)
        {
            ShowWorkshopError(Gui.Translate("gallery_no_picture"));
            yield break;
        }
        // The pair from an earlier try goes first, so that leaving early below can't bring it up
        // with this design.
        ForgetPictures();
        // The full picture is disposed on each way out; only the two cuts are kept.
        using (picture)
        {
            // The player has gone on to another design, which would get this one's place in the gallery, or has opened another window.
            if (Workshop.CurrentSlot != slot || !Scene.IsInActivityView()) yield break;
            thumb = Util.CropScale(picture, GalleryWords.ThumbSize, GalleryWords.ThumbSize, 0.9f);
            shot = Util.CropScale(picture, GalleryWords.ShotWidth, GalleryWords.ShotHeight, 1);
        }
        Open(SceneScreen.PublishPreview);
    }

    private void ShowPublishPreview()
    {
        if (shot == null || thumb == null) return;
        // On a low screen they are smaller.
        float scale = ScreenRenderer.ScreenHeight > 500 && ScreenRenderer.ScreenWidth > 700 ? 1 : 0.6f;
        float width = shot.Width * scale, height = shot.Height * scale, small = thumb.Width * scale;
        if (!Gui.OpenDialogFrame(0, 1, "gallery_publish_title", ["paint_publish", "cancel"], ControlFlags.FinishesDialog, LayerId.PublishPreview)) return;
        Gui.CreateTextureSized(ElementId.Automatic, (0, 0, width, height), shot, layer: LayerId.PublishPreview);
        Gui.CreateFrame(ElementId.Automatic, (0, 0, width, height), 1, Palette.White30, layer: LayerId.PublishPreview);
        Gui.CreateTextureSized(ElementId.Automatic, (width + 9, 0, small, small), thumb, layer: LayerId.PublishPreview);
        Gui.CreateFrame(ElementId.Automatic, (width + 9, 0, small, small), 1, Palette.White30, layer: LayerId.PublishPreview);
        float top = height + 12;
        UiControl caption = Gui.CreateLabel(ElementId.Automatic, 0, top, "paint_rename_title", Palette.White75, layer: LayerId.PublishPreview);
        float left = caption.Rect.Width + 10;
        // Suggests the design's title, or the slot's name if it has none. It is focused and
        // marked, so that typing replaces it. The caption is made first, because its measured
        // width decides where the field starts.
        title = Gui.CreateTextField(ElementId.Automatic, (left, top, width - left, 18), Workshop.Title.Length > 0 ? Workshop.Title : PaintWorkshop.SlotName(Workshop.CurrentSlot),
            Palette.White90, layer: LayerId.PublishPreview);
        Gui.Input.SetFocus(title);
        Gui.Input.MarkText();
        Gui.CreateRichText(ElementId.Automatic, (0, top + 28, width + 9 + small, 40), Gui.Translate("gallery_publish_text"), Palette.White80, layer: LayerId.PublishPreview);
        Gui.CloseDialogFrame(green: 0);
    }

    /// <summary>
    /// Does nothing unless the design, both pictures and the app are there.
    /// </summary>
    private void PublishDesign()
    {
        if (design == null || shot == null || thumb == null || AppController.Instance is not { } app) return;
        string player = Number(app.Profile.PlayerId), id = PaintWorkshop.Text(design, PaintKeys.Id) ?? GalleryWords.NoId;
        string name = title?.Text.Trim() ?? "";
        // An empty name, or one of blanks only, becomes the slot's name. A longer one is cut to
        // LongestName; Min keeps the range from running past the end of a short one.
        name = name.Length == 0 ? PaintWorkshop.SlotName(Workshop.CurrentSlot) : name[..Math.Min(name.Length, GalleryWords.LongestName)];
        Workshop.Title = name;
        // The fields are set before the form is built, because the packed design in it carries
        // them too. A design without an id is sent with NoId.
        design[PaintKeys.Id] = id;
        design[PaintKeys.Title] = name;
        design[PaintKeys.Model] = Scene.ModelKey;
        design[PaintKeys.Author] = app.Profile.DisplayName;
        design[PaintKeys.PlayerId] = player;
        design[PaintKeys.Date] = Util.Now().ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture);
        Post(GalleryWords.Publish, MessageSubId.PublishDesign, PublishTimeout,
        [
            FormPart.Text(GalleryWords.Platform, PlatformServices.PlatformCode), FormPart.Text(GalleryWords.Client, AppControllerBase.ClientTag),
            FormPart.Text(GalleryWords.Player, player), FormPart.Text(GalleryWords.Id, id), FormPart.Text(GalleryWords.Model, Number(Scene.ItemId)),
            FormPart.Text(GalleryWords.Name, name),
            FormPart.Text(GalleryWords.Signature, GalleryWords.SignDesign(player, id, app.SignIn.SessionSecret.Get())),
            new(GalleryWords.Thumb, thumb.EncodeJpeg(JpegQuality), "thumb.jpg", "image/jpeg"), new(GalleryWords.Shot, shot.EncodeJpeg(JpegQuality), "shot.jpg", "image/jpeg"),
            new(GalleryWords.Job, Packing.Pack(design.ToJsonString()), "design", "application/octet-stream"),
        ]);
        // Only after the form is made, as encoding needs the pictures.
        ForgetPictures();
    }

    /// <summary>
    /// The first line must be exactly the word for success; any other answer, even an empty one, is
    /// shown as the error. The other lines are read as name=value: the id's word with "=12" stores
    /// 12, and lines of another form are passed over.
    /// </summary>
    private void HearPublished(string text)
    {
        string[] lines = text.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        if (lines.FirstOrDefault() != GalleryWords.Published)
        {
            ShowWorkshopError(text);
            return;
        }
        foreach (string line in lines)
            if (line.Split('=') is [GalleryWords.Id, var number] && Util.TryParseULong(number, out ulong id)) Workshop.SetGalleryId(id);
        Scene.Windows.ShowScreen(SceneScreen.Published);
        // The slot may have its gallery id now, which turns its count on the designs tab amber and
        // lets it be pressed.
        RedrawWorkshop();
        // It may have earned an achievement.
        AppController.Instance!.Server.PostServerRequest(ServerRequestKind.Refresh);
    }

    private void ForgetPictures()
    {
        shot?.Dispose();
        thumb?.Dispose();
        shot = thumb = null;
    }

    /// <summary>
    /// Written the same in every culture, because ids are sent to the server and compared as text.
    /// </summary>
    private static string Number(long number) => number.ToString(CultureInfo.InvariantCulture);

    private static void Post(string path, MessageSubId tag, float timeout, FormPart[] form) =>
        WebRequestQueue.Instance.EnqueuePostForm(module, AppController.Instance!.Server.GetServerBaseUrl() + path, tag, form, timeout: timeout);
}
