using System.Text.Json;
using System.Text.Json.Nodes;

namespace Lockwork.Game.Paint;

// Keeping the designs: on this computer at once, with the server from time to time.
public sealed partial class PaintWorkshop
{
    /// <summary>Seconds between two uploads while the player paints.</summary>
    private const double UploadPause = 30;

    /// <summary>All designs of the model, by their slots; null before the first.</summary>
    private JsonObject? store;
    private double lastUpload;
    private bool uploaded = true;

    /// <summary>Reads what was painted on this model before, and opens the design that was on last.</summary>
    /// <param name="sent">What the server has of it.</param>
    public void LoadJobs(string sent)
    {
        string text = PaintStore.Choose(Scene.ItemId, sent);
        store = Read(text);
        if (store == null && text.Length > 1)
        {
            PaintStore.PutAside(Scene.ItemId, text);
            Tell("paint_unreadable");
        }
        CurrentSlot = Util.TryParseInt(Text(store, PaintKeys.CurrentSlot), out int slot) && slot is >= 0 and <= LastSlot ? slot : 1;
        LoadJobJson(JobOf(CurrentSlot));
    }

    /// <summary>Only while somebody paints: elsewhere zones come and go.</summary>
    public void StoreJob()
    {
        if (Scene.Activity != SceneActivity.Paint) return;
        store ??= new JsonObject { [PaintKeys.CurrentSlot] = Text(CurrentSlot) };
        if (CurrentSlot > 0) store[PaintKeys.Slot + Text(CurrentSlot)] = BuildJobJson();
        uploaded = false;
        if (!PaintStore.Keep(Scene.ItemId, store.ToJsonString())) Tell("paint_not_kept");
        if (Util.SecondsSinceClockStart() - lastUpload > UploadPause) UploadJobs();
    }

    /// <summary>Nothing when the server has it all.</summary>
    public void UploadJobs()
    {
        PaintStore.Finish();
        if (store == null || uploaded || AppController.Instance is not { } app) return;
        string packed = PackedText.Pack(store.ToJsonString());
        app.SendServerRequest(app.MainScreen, ServerRequestKind.PaintJobs, [Keys.Item, Keys.Jobs, Keys.Length], [Text(Scene.ItemId), packed, Text(packed.Length)]);
        uploaded = true;
        lastUpload = Util.SecondsSinceClockStart();
    }

    /// <summary>Null for a text that is no store.</summary>
    private static JsonObject? Read(string text)
    {
        if (text.Length <= 1) return null;
        try
        {
            return JsonNode.Parse(text[0] == '{' ? text : PackedText.Unpack(text)) as JsonObject;
        }
        catch (Exception e) when (e is JsonException or FormatException)
        {
            DevConsole.PrintForced("The designs can't be read: " + e.Message);
            return null;
        }
    }
}
