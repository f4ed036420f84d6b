/*
 * Builds the gallery's windows and acts on the button that closes one. BuildGalleryWindow turns
 * the scene's screen into a dialog or a banner; HandleGalleryResult gets the pressed button's
 * place in that dialog and chooses the next step by the screen and that number. The two must
 * therefore agree on the order of the captions. ShowGallery leaves its list control in a field, so
 * that the chosen entry can be read once a button is pressed.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Paint;

// The gallery's windows: the list, a design's details, and what is said on the way.
public sealed partial class PaintWorkshopScreen
{
    private static readonly WorkshopButtonSkin voteSkin = new();

    /// <summary>
    /// The places in both arrays match the captions that ShowGallery hands to AddChoices, so a new
    /// choice needs its caption at the same place.
    /// </summary>
    private static readonly ElementId[] sorts = [ElementId.GalleryNewest, ElementId.GalleryBest, ElementId.GalleryMostUsed], filters = [ElementId.GalleryAll, ElementId.GalleryOwn];

    /// <summary>
    /// Null until the gallery has been shown once. Its CurrentIndex counts entries, not rows, and
    /// is -1 for an empty page.
    /// </summary>
    private IconBarList? designs;

    /// <summary>Draws the buttons to vote with.</summary>
    public ControlSkin? Skin => voteSkin;

    private void BuildGalleryWindow(SceneScreen screen)
    {
        switch (screen)
        {
            case SceneScreen.ConfirmOpenGallery:
                Gui.ShowTextDialog(0, 1, "gallery_title", "gallery_ask", ["gallery_open", "cancel"], green: 0);
                break;
            case SceneScreen.PublishPreview:
                ShowPublishPreview();
                break;
            case SceneScreen.NotPublishedYet or SceneScreen.Publishing:
                Gui.ShowBanner("gallery_publishing");
                break;
            case SceneScreen.GalleryRequest or SceneScreen.LoadingDesignPicture:
                Gui.ShowBanner("gallery_asking");
                break;
            case SceneScreen.LoadingDesign:
                Gui.ShowBanner("gallery_loading");
                break;
            case SceneScreen.GalleryError:
                // The text is escaped, so that marks in it are shown and not read as rich text.
                Gui.ShowTextDialog(0, 0, "gallery_error_title", UiManager.Finished(UiManager.EscapeRichText(errorText)), ["ok"]);
                break;
            case SceneScreen.Published:
                Gui.ShowTextDialog(0, 0, "gallery_published_title", "gallery_published_text", ["ok"], green: 0);
                break;
            case SceneScreen.Gallery:
                ShowGallery();
                break;
            case SceneScreen.DesignDetails:
                ShowDesignDetails();
                break;
        }
    }

    /// <summary>
    /// The button counts from 0 in the order of the captions. A case whose guard fails falls to the
    /// default, which closes the screen: this is how "cancel" and "close" work.
    /// </summary>
    private void HandleGalleryResult(int button)
    {
        switch (Scene.CurrentScreen)
        {
            case SceneScreen.ConfirmOpenGallery when button == 0:
                RequestGalleryList();
                break;
            case SceneScreen.PublishPreview when button == 0:
                Scene.Windows.ShowScreen(SceneScreen.Publishing);
                PublishDesign();
                break;
            // With entries the buttons are load 0, details 1, close 2. On an empty page "close" is
            // 0, but the index is -1 then, so it doesn't count as loading and reaches the default.
            case SceneScreen.Gallery when button < 2 && designs is { CurrentIndex: >= 0 } && designs.CurrentIndex < entries.Count:
                selectedId = entries[designs.CurrentIndex].Id;
                if (button == 0) FetchDesign();
                else RequestThumbnail(selectedId, list: true);
                break;
            // A vote didn't arrive; the details are still open below.
            case SceneScreen.GalleryError when Gui.CountControlsOfLayer(LayerId.DesignDetails) > 0:
                // Only the scene's state is set back; showing the details again isn't needed.
                Scene.CurrentScreen = SceneScreen.DesignDetails;
                break;
            // Details reached from the list lead back to it; otherwise the default closes them.
            case SceneScreen.DesignDetails when fromList:
                Scene.Windows.ShowScreen(SceneScreen.Gallery);
                break;
            default:
                Scene.PopScreens(1);
                break;
        }
    }

    private void ShowGallery()
    {
        // At least one cell fits in each direction, however small the screen is; at most 5 columns
        // and 3 rows show at once.
        int columns = Math.Clamp((ScreenRenderer.ScreenWidth - 50) / GalleryStrip.Cell, 1, 5), rows = Math.Clamp((ScreenRenderer.ScreenHeight - 130) / GalleryStrip.Cell, 1, 3);
        float width = columns * GalleryStrip.Cell + 12, top = 24;
        string[] buttons = entries.Count == 0 ? ["close"] : ["gallery_load", "gallery_details", "close"];
        if (!Gui.OpenDialogFrame(0, buttons.Length - 1, "gallery_title", buttons, ControlFlags.FinishesDialog, LayerId.Gallery)) return;
        // On a rebuild the list's own index is kept, or the player's choice would jump. Otherwise
        // the entry is found by its id: the one selected last, or with none (0) the design that is
        // in the workshop.
        int chosen = CommandModule.IsRebuilding && designs != null ? designs.CurrentIndex
            : entries.FindIndex(entry => entry.Id == (selectedId != 0 ? selectedId : Workshop.GalleryId));
        AddChoices(sorts, 0, ["gallery_newest", "gallery_best", "gallery_most_used"], sort);
        AddChoices(filters, width / 2, ["gallery_all", "gallery_own"], filter);
        Gui.CreateButton(ElementId.GalleryPreviousPage, (width - 104, 0, 20, 18), UiManager.Finished("<"), layer: LayerId.Gallery).SetDisabled(page == 1);
        Gui.CreateLabel(ElementId.GalleryPage, (width - 82, 0, 60, 18), Util.FormatText(Gui.Translate("gallery_page"), page), Palette.White80,
            ControlFlags.Centred | ControlFlags.Untranslated, LayerId.Gallery);
        // A page that isn't full counts as the last one.
        Gui.CreateButton(ElementId.GalleryNextPage, (width - 20, 0, 20, 18), UiManager.Finished(">"), layer: LayerId.Gallery).SetDisabled(entries.Count < GalleryWords.PageSize);
        Gui.CreateIconBarList(ElementId.DecalVariants, (0, top, width, rows * GalleryStrip.Cell + 4), out designs, ControlFlags.NaturalRows, LayerId.Gallery);
        // Each item of the list is a strip of entries: 7 entries in 3 columns give strips that
        // begin at 0, 3 and 6.
        for (int first = 0; first < entries.Count; first += columns) designs.AddItem(new GalleryStrip(entries, first, columns));
        // FindIndex gives -1 for an id that isn't on this page; the first entry is chosen then.
        designs.CurrentIndex = entries.Count == 0 ? -1 : Math.Max(0, chosen);
        if (entries.Count == 0)
            Gui.CreateLabel(ElementId.Automatic, (0, top, width, 60), "gallery_empty", Palette.White60, ControlFlags.Centred, LayerId.Gallery);
        Gui.CloseDialogFrame(green: entries.Count == 0 ? -1 : 0);
    }

    /// <summary>
    /// Sets captions side by side, 14 apart, each after the measured width of the one before, so
    /// that translations of any length fit. The current one is amber.
    /// </summary>
    private static void AddChoices(ElementId[] elements, float x, string[] captions, ElementId current)
    {
        for (int i = 0; i < elements.Length; i++)
        {
            UiControl label = Gui.CreateHighlightLabel(elements[i], x, 0, 18, HorizontalAnchor.Left, captions[i], elements[i] == current ? Palette.Amber : Palette.White70, Palette.White,
                ControlFlags.Bold, LayerId.Gallery);
            x += label.Rect.Width + 14;
        }
    }

    private void ShowDesignDetails()
    {
        // Nothing opens until both the entry and its picture are there.
        if (SelectedEntry is not { } entry || detailPicture == null) return;
        float scale = ScreenRenderer.ScreenWidth > 550 && ScreenRenderer.ScreenHeight > 400 ? 1 : 0.6f, width = detailPicture.Width * scale, height = detailPicture.Height * scale;
        if (!Gui.OpenDialogFrame(0, 0, UiManager.Finished(Util.FormatText(Gui.Translate("gallery_details_title"), Scene.ItemName)), ["close"], ControlFlags.FinishesDialog, LayerId.DesignDetails)) return;
        Gui.CreateTextureSized(ElementId.Automatic, (0, 0, width, height), detailPicture, layer: LayerId.DesignDetails);
        // Nobody votes on a design of their own. The ids are compared as text, as Number writes
        // them.
        bool own = entry.AuthorId == Number(AppController.Instance!.Profile.PlayerId);
        if (!own)
            for (int i = 0; i < 3; i++)
            {
                // Relies on the three vote elements following one another from VoteUp on. They
                // start 210, 140 and 70 from the picture's right edge, each 66 wide with a gap of
                // 4.
                ElementId element = ElementId.VoteUp + i;
                Gui.CreateButton(element, (width - 70 * (3 - i), height - 44, 66, 40), "", layer: LayerId.DesignDetails).Skin = voteSkin;
            }
        string votes = Util.FormatText(Gui.Translate("gallery_votes"), entry.UpVotes, entry.DownVotes), made = Util.FormatText(Gui.Translate("gallery_made"), entry.Author, entry.Date);
        string used = Util.FormatText(Gui.Translate("gallery_used"), entry.ZoneCount, entry.Loads);
        // The first line is the name, in bold white. All are marked untranslated, since they hold
        // finished text.
        string[] lines = [entry.Name, made, votes, used];
        for (int i = 0; i < lines.Length; i++)
            Gui.CreateLabel(ElementId.Automatic, (0, height + 8 + i * 18, width, 18), lines[i], i == 0 ? Palette.White : Palette.White70,
                ControlFlags.Untranslated | (i == 0 ? ControlFlags.Bold : ControlFlags.None), LayerId.DesignDetails);
        Gui.CloseDialogFrame();
    }
}
