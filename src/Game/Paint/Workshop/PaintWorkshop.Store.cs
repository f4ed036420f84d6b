using System.Numerics;
using System.Text.Json;
using System.Text.Json.Nodes;
using Lockwork.Engine.Graphics;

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
        // The model waits out of sight still.
        Vector3 parked = Scene.Transform.Position.Y == SceneCamera.ParkedHeight ? Scene.Transform.Position : Vector3.Zero;
        foreach (MeshRenderer part in Scene.Renderers) restPlaces[part] = part.Transform.LocalToWorld * Matrix4x4.CreateTranslation(-parked);
        string text = PaintStore.Choose(Scene.ItemId, sent, out bool waits, AppController.Instance?.Models.OpenItemAnswer?.Request?.RequestTime ?? int.MaxValue);
        store = ReadOrPutAside(text);
        if (store == null && waits) (store, waits) = (ReadOrPutAside(sent), false);
        CurrentSlot = Util.TryParseInt(Text(store, PaintKeys.CurrentSlot), out int slot) && slot is >= 0 and <= LastSlot ? slot : 1;
        LoadJobJson(JobOf(CurrentSlot));
        if (!waits) return;
        // The last game ended before the server had answered.
        uploaded = false;
        UploadJobs();
    }

    /// <summary>Only while somebody paints: elsewhere zones come and go.</summary>
    private void StoreJob()
    {
        if (Scene.Activity != SceneActivity.Paint) return;
        store ??= new JsonObject { [PaintKeys.CurrentSlot] = Text(CurrentSlot) };
        if (CurrentSlot > 0) store[PaintKeys.Slot + Text(CurrentSlot)] = BuildJobJson();
        uploaded = false;
        PaintStore.Keep(Scene.ItemId, store.ToJsonString());
        if (Util.SecondsSinceClockStart() - lastUpload > UploadPause) UploadJobs();
    }

    /// <summary>Nothing when the server has it all.</summary>
    public void UploadJobs()
    {
        PaintStore.Finish();
        if (store == null || uploaded || AppController.Instance is not { } app) return;
        string text = store.ToJsonString(), packed = PackedText.Pack(text);
        if (packed.Length == 0 || PackedText.Unpack(packed) != text)
        {
            DevConsole.PrintForced("The designs can't be packed: the server doesn't get them.");
            return;
        }
        app.Server.PostServerRequest(ServerRequestKind.PaintJobs, (Keys.Item, Text(Scene.ItemId)), (Keys.Jobs, packed), (Keys.Length, Text(packed.Length)));
        uploaded = true;
        lastUpload = Util.SecondsSinceClockStart();
    }

    /// <summary>A full disk: now only the server can keep it.</summary>
    private void HearOfFailure()
    {
        if (!PaintStore.TakeFailure()) return;
        Tell(AppController.Instance is { OfflineMode: false } ? "paint_not_kept" : "paint_lost_at_end");
        UploadJobs();
    }

    /// <summary>Null for a text that is no store.</summary>
    private JsonObject? ReadOrPutAside(string text)
    {
        JsonObject? read = Read(text);
        if (read != null || text.Length <= 1) return read;
        PaintStore.PutAside(Scene.ItemId, text);
        Tell("paint_unreadable");
        return null;
    }

    private static JsonObject? Read(string text)
    {
        if (text.Length <= 1) return null;
        try
        {
            return JsonNode.Parse(text[0] == '{' ? text : PackedText.Unpack(text), documentOptions: new() { AllowDuplicateProperties = false }) as JsonObject;
        }
        catch (Exception e) when (e is JsonException or FormatException)
        {
            DevConsole.PrintForced("The designs can't be read: " + e.Message);
            return null;
        }
    }
}
