/*
 * Talks to the gallery of designs: asks for lists, votes, reports and fetches designs, and shows
 * what comes back. Commands go out through SendWorkshopCommand and designs through FetchDesign;
 * HandleReply sorts the answers by their tag. List answers refill the entries, and the selected
 * design is found among them by its id. A picture for the details is loaded by a task of its own,
 * which opens the details when it is done. Failures end in ShowWorkshopError.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Paint;

// What the game and the gallery of designs say to each other.
public sealed partial class PaintWorkshopScreen
{
    private readonly List<GalleryEntry> entries = [];
    private ElementId sort = ElementId.GalleryNewest, filter = ElementId.GalleryAll;
    /// <summary>
    /// Counted from 1.
    /// </summary>
    private int page = 1;
    /// <summary>
    /// An id and not an index, since replies clear and refill the entries. When the list doesn't
    /// hold it, SelectedEntry is null.
    /// </summary>
    private ulong selectedId;

    /// <summary>The details were opened from the list, and lead back there.</summary>
    private bool fromList;
    /// <summary>
    /// Owned here: it is disposed when the next one arrives.
    /// </summary>
    private Texture? detailPicture;

    /// <summary>Of the last error; its window may be made anew.</summary>
    private string errorText = "";

    /// <summary>The design whose details are open, or that is chosen in the list.</summary>
    public GalleryEntry? SelectedEntry => entries.Find(entry => entry.Id == selectedId);

    private bool HandleGalleryControl(ElementId element)
    {
        switch (element)
        {
            case ElementId.PublishDesign:
                BeginPublishing();
                return true;
            case ElementId.OpenGallery:
                // A design that is loaded takes the place of this one.
                if (Workshop is { IsForeign: false, ZoneCount: > 0 }) return Open(SceneScreen.ConfirmOpenGallery);
                // Reached only with a foreign or an empty design; an own one with zones gets the
                // question first.
                Scene.PushScreen();
                RequestGalleryList();
                return true;
            case >= ElementId.FirstSlotDesign and <= ElementId.LastSlotDesign:
                // 0 means that the slot has no design in the gallery. The click then does nothing
                // more but still counts as handled.
                if (Workshop.SlotGalleryId(element - ElementId.FirstSlotDesign) is not 0 and var id)
                {
                    Scene.PushScreen();
                    SendWorkshopCommand(GalleryWords.One, (GalleryWords.Id, id.ToString(System.Globalization.CultureInfo.InvariantCulture)));
                }
                return true;
            case ElementId.GalleryPreviousPage:
                if (page > 1) Turn(page - 1);
                return true;
            case ElementId.GalleryNextPage:
                // No number of pages is known here: a full page is the only sign that another may
                // follow.
                if (entries.Count >= GalleryWords.PageSize) Turn(page + 1);
                return true;
            case >= ElementId.GalleryNewest and <= ElementId.GalleryMostUsed:
                sort = element;
                // Another order or filter makes the old page number meaningless, so it starts
                // over.
                Turn(1);
                return true;
            case ElementId.GalleryAll or ElementId.GalleryOwn:
                filter = element;
                Turn(1);
                return true;
            // Without a selected entry the guard fails and the click falls through to default,
            // unhandled.
            case ElementId.VoteUp or ElementId.VoteDown or ElementId.ReportDesign when SelectedEntry is { } entry:
                SendWorkshopCommand(element switch { ElementId.VoteUp => GalleryWords.Up, ElementId.VoteDown => GalleryWords.Down, _ => GalleryWords.Report },
                    (GalleryWords.Id, entry.Id.ToString(System.Globalization.CultureInfo.InvariantCulture)));
                return true;
            default:
                return false;
        }
    }

    /// <summary>
    /// The open list is closed and not redrawn; the reply to the request shows it anew with the new
    /// entries. No screen is pushed, so turning pages doesn't lengthen the way back.
    /// </summary>
    private void Turn(int to)
    {
        page = to;
        Gui.CloseModalLayer(LayerId.Gallery);
        RequestGalleryList();
    }

    private void RequestGalleryList()
    {
        // Emptied before the answer is there, so that no entry of the old page can be chosen or
        // voted on meanwhile.
        entries.Clear();
        // Sort and filter are kept as the ids of their buttons and sent by name, so what
        // ElementName gives for them is part of the request.
        SendWorkshopCommand(GalleryWords.List, (GalleryWords.Model, Number(Scene.ItemId)), (GalleryWords.Page, Number(page)),
            (GalleryWords.Sort, GameDefs.ElementName(sort)), (GalleryWords.Filter, GameDefs.ElementName(filter)));
    }

    /// <summary>A command, signed with the session's secret: nobody votes as another.</summary>
    private void SendWorkshopCommand(string command, params (string Key, string Value)[] fields)
    {
        if (AppController.Instance is not { } app) return;
        string player = Number(app.Profile.PlayerId), platform = PlatformServices.PlatformCode;
        string signature = GalleryWords.SignCommand(platform, player, fields.Select(static field => KeyValuePair.Create(field.Key, field.Value)), app.SignIn.SessionSecret.Get());
        Scene.Windows.ShowScreen(SceneScreen.GalleryRequest);
        Post(GalleryWords.Command, MessageSubId.GalleryCommand, 0,
        [
            FormPart.Text(GalleryWords.CommandField, command), FormPart.Text(GalleryWords.Platform, platform), FormPart.Text(GalleryWords.Player, player),
            FormPart.Text(GalleryWords.Client, AppControllerBase.ClientTag), .. fields.Select(static field => FormPart.Text(field.Key, field.Value)),
            FormPart.Text(GalleryWords.Signature, signature),
        ]);
    }

    private void HandleReply(MessageSubId tag, WebRequest request, bool timedOut)
    {
        // Replies to other requests are left alone, and before CloseBanner, which would otherwise
        // close a banner that isn't the gallery's.
        if (tag is not (MessageSubId.PublishDesign or MessageSubId.FetchDesign or MessageSubId.GalleryCommand)) return;
        Gui.CloseBanner();
        if (timedOut || request.Error != null)
        {
            DevConsole.LogPlain($"The gallery doesn't answer: {request.Error}");
            ShowWorkshopError(Gui.Translate("gallery_no_answer"));
        }
        else if (tag == MessageSubId.PublishDesign) HearPublished(request.Text);
        else if (tag == MessageSubId.FetchDesign) HearDesign(request.Text);
        else HandleCommandReply(request.Text);
    }

    /// <summary>
    /// The first line is the status, each further one a row. A reply of "x", "a", an empty line and
    /// "b" has the status x and the rows a and b; one without a line break has no rows.
    /// </summary>
    private void HandleCommandReply(string text)
    {
        if (text.StartsWith(GalleryWords.ErrorMarker, StringComparison.Ordinal))
        {
            // What follows the marker is shown as the gallery wrote it, untranslated.
            ShowWorkshopError(text[GalleryWords.ErrorMarker.Length..]);
            return;
        }
        int end = text.IndexOf('\n');
        (string status, string body) = end < 0 ? (text, "") : (text[..end], text[(end + 1)..]);
        string[] rows = body.Split('\n', StringSplitOptions.RemoveEmptyEntries);
        switch (status)
        {
            case GalleryWords.List:
                ParseGalleryList(rows);
                Scene.Windows.ShowScreen(SceneScreen.Gallery);
                break;
            case GalleryWords.One:
                ParseGalleryList(rows);
                // Empty when no row came or the row couldn't be parsed. Otherwise the entry is the
                // only one now, and the details don't lead back to a list.
                if (entries.Count == 0) ShowWorkshopError(Gui.Translate("gallery_gone"));
                else RequestThumbnail(entries[0].Id, list: false);
                break;
            case GalleryWords.Up or GalleryWords.Down or GalleryWords.Report:
                // The voted entry is read from the second row and replaces the old one at the same
                // index, so the list keeps its order. If it is missing, unreadable or not in the
                // list, the entries stay as they were.
                if (rows.Length > 1 && GalleryEntry.Parse(rows[1]) is { } voted && entries.FindIndex(entry => entry.Id == voted.Id) is >= 0 and var index) entries[index] = voted;
                // Closed and shown again even if nothing was replaced, so that the window is built
                // from the present entry.
                Gui.CloseModalLayer(LayerId.DesignDetails);
                Scene.Windows.ShowScreen(SceneScreen.DesignDetails);
                break;
            default:
                DevConsole.LogPlain("The gallery says " + text);
                Scene.PopScreens(1);
                break;
        }
    }

    private void ParseGalleryList(string[] rows)
    {
        entries.Clear();
        foreach (string row in rows)
            if (GalleryEntry.Parse(row) is { } entry) entries.Add(entry);
    }

    private void FetchDesign()
    {
        if (SelectedEntry is not { } entry) return;
        Scene.Windows.ShowScreen(SceneScreen.LoadingDesign);
        Post(GalleryWords.Design, MessageSubId.FetchDesign, 0,
            [FormPart.Text(GalleryWords.Id, entry.Id.ToString(System.Globalization.CultureInfo.InvariantCulture)), FormPart.Text(GalleryWords.Platform, GalleryWords.Folder)]);
    }

    /// <summary>A design of somebody else may be anything: what isn't sound leaves the own one as it is.</summary>
    private void HearDesign(string text)
    {
        // The error marker counts only at the very start, the page marker anywhere and in any
        // case.
        if (text.StartsWith(GalleryWords.ErrorMarker, StringComparison.Ordinal) || text.Contains(GalleryWords.PageMarker, StringComparison.OrdinalIgnoreCase))
        {
            ShowWorkshopError(Gui.Translate("gallery_gone"));
            return;
        }
        // The whole text is read and checked before the workshop is touched, so a failure here
        // costs the player nothing.
        if (ReadDesign(text) is not { } job)
        {
            ShowWorkshopError(Gui.Translate("gallery_damaged"));
            return;
        }
        Scene.PopScreens(1);
        Workshop.LoadJobJson(job);
        // Compared as text. Without a selected entry the author is null, which differs from the
        // player's number, so the design counts as foreign.
        Workshop.SetForeignFlag(SelectedEntry?.AuthorId != Number(AppController.Instance!.Profile.PlayerId));
        Workshop.RepaintTextures(null);
        // Set after loading, as it belongs to the design that is now in place; 0 means none, as
        // for the slots.
        Workshop.SetGalleryId(SelectedEntry?.Id ?? 0);
        if (Workshop.LostZoneCount > 0) PaintWorkshop.Tell("gallery_partly");
        RedrawWorkshop();
    }

    /// <summary>
    /// Base64, then unpacking up to LongestDesign, then the count of zones, then JSON. Null stands
    /// for failure at any step, save for running out of memory, which is thrown on.
    /// </summary>
    private static JsonObject? ReadDesign(string packed)
    {
        try
        {
            string json = Packing.Unpack(Convert.FromBase64String(packed), DesignCheck.LongestDesign);
            // A count below 0 means refused. Valid JSON that isn't an object, such as [1], becomes
            // null by the cast.
            return DesignCheck.CountZones(json) >= 0 ? JsonNode.Parse(json) as JsonObject : null;
        }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            // Whatever a damaged or hostile text makes the unpacking throw.
            DevConsole.LogPlain("A design can't be read: " + e.Message);
            return null;
        }
    }

    private void RequestThumbnail(ulong id, bool list)
    {
        (selectedId, fromList) = (id, list);
        // The id is selected before the task starts, because the details it opens at the end find
        // their entry by it.
        StartTask(DownloadThumbnailTask(id));
    }

    private IEnumerable<Wait> DownloadThumbnailTask(ulong id)
    {
        Scene.Windows.ShowScreen(SceneScreen.LoadingDesignPicture);
        string address = $"{AppController.Instance!.Server.GetServerBaseUrl()}{GalleryWords.Shots}{GalleryWords.Folder}/{id}{GalleryWords.PictureSuffix}";
        using (WebJob job = Host.Web.Get(address))
        {
            // Hands control back until the download is done, so that frames go on meanwhile.
            yield return Wait.Until(() => job.Done);
            // Done on failure too: the field is then null, and the picture of an earlier design
            // can't appear beside this one.
            detailPicture?.Dispose();
            detailPicture = job.Error == null ? Texture.Decode(job.Body) : null;
        }
        Gui.CloseBanner();
        if (detailPicture == null) ShowWorkshopError(Gui.Translate("gallery_no_answer"));
        else Scene.Windows.ShowScreen(SceneScreen.DesignDetails);
    }

    private void ShowWorkshopError(string text)
    {
        Gui.CloseBanner();
        // Only where no other window is open: those were opened with a push already, and a second
        // one would lengthen the way back.
        if (Scene.IsInActivityView()) Scene.PushScreen();
        errorText = text;
        Scene.Windows.ShowScreen(SceneScreen.GalleryError);
    }
}
