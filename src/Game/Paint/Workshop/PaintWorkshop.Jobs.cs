using System.Globalization;
using System.Text.Json.Nodes;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Paint;

// Designs: the one that is painted on, and those that are kept beside it. Slot 0 is a trial that nobody keeps.
public sealed partial class PaintWorkshop
{
    private const int LastSlot = 15;

    private const string JobVersion = "1";

    private readonly Stack<JsonObject> undo = [];

    /// <summary>Zones whose part or picture isn't there now, with their places; they go back into the design as they came.</summary>
    private readonly List<(int Index, JsonNode Zone)> lostZones = [];

    private int option;

    public int CurrentSlot { get; private set; } = 1;

    /// <summary>In the gallery; 0 when it isn't there.</summary>
    public ulong GalleryId { get; private set; }

    /// <summary>What the gallery calls it; empty when its author hasn't named it.</summary>
    public string Title { get; set; } = "";

    /// <summary>Somebody else's design can be looked at, not changed.</summary>
    public bool IsForeign { get; private set; }

    public int ZoneCount => zones.Count;

    /// <summary>Zones that this model or this server can't show.</summary>
    public int LostZoneCount => lostZones.Count;

    public bool IsFull => zones.Count + lostZones.Count >= MostZones;

    public JsonObject BuildJobJson()
    {
        var job = new JsonObject { [PaintKeys.Version] = JobVersion };
        if (GalleryId != 0) job[PaintKeys.Id] = GalleryId.ToString(CultureInfo.InvariantCulture);
        if (Title.Length > 0) job[PaintKeys.Title] = Title;
        if (option > 0) job[PaintKeys.Option] = Text(option);
        if (IsForeign) job[PaintKeys.Foreign] = Marker;
        job[PaintKeys.Counter] = Text(zoneCounter);
        List<JsonNode> list = [.. zones.Where(static zone => !zone.IsEmpty).Select(static zone => (JsonNode)zone.SaveJson())];
        foreach ((int index, JsonNode zone) in lostZones) list.Insert(Math.Min(index, list.Count), zone.DeepClone());
        job[PaintKeys.Zones] = new JsonArray([.. list]);
        return job;
    }

    /// <summary>Takes the place of all that is painted; call <see cref="RepaintTextures"/> behind it.</summary>
    public void LoadJobJson(JsonObject? job)
    {
        ResetJob();
        if (job == null || job.Count == 0) return;
        GalleryId = Util.TryParseULong(Text(job, PaintKeys.Id), out ulong id) ? id : 0;
        Title = Text(job, PaintKeys.Title) ?? "";
        option = Number(job, PaintKeys.Option);
        IsForeign = Number(job, PaintKeys.Foreign) > 0;
        zoneCounter = Number(job, PaintKeys.Counter);
        if (job[PaintKeys.Zones] is not JsonArray list)
        {
            DevConsole.LogPlain("A design has no zones");
            return;
        }
        for (int i = 0; i < Math.Min(list.Count, MostZones); i++)
        {
            if (list[i] is not JsonObject json) continue;
            if (ColorZone.CreateFromJson(this, json) is { } zone) zones.Add(zone);
            else lostZones.Add((i, json.DeepClone()));
        }
        foreach (ColorZone zone in zones) zone.Picture?.Prepare();
    }

    /// <summary>Somebody begins to paint on a model that was opened for something else.</summary>
    public void TakeUpJob()
    {
        if (!released) return;
        released = false;
        LoadJobJson(JobOf(CurrentSlot));
    }

    /// <summary>Begins with a bare model.</summary>
    public void NewJob()
    {
        ResetJob();
        RepaintTextures(null);
        StoreJob();
    }

    public void SelectSlot(int slot)
    {
        StoreJob();
        CurrentSlot = slot;
        store ??= [];
        store[PaintKeys.CurrentSlot] = Text(slot);
        LoadJobJson(JobOf(slot));
        RepaintTextures(null);
        StoreJob();
    }

    /// <summary>As <see cref="SlotCaptions"/> lists them.</summary>
    public void SelectSlotByListIndex(int index) => SelectSlot(index <= 0 ? 0 : UsedSlots().ElementAtOrDefault(index - 1));

    /// <summary>The trial, and each design that there is.</summary>
    public string[] SlotCaptions(out int current)
    {
        int[] used = [.. UsedSlots()];
        current = Array.IndexOf(used, CurrentSlot) + 1;
        return [UiManager.Instance.Translate("paint_no_design"), .. used.Select(static slot => SlotName(slot))];
    }

    public static string SlotName(int slot) => Util.FormatText(UiManager.Instance.Translate("paint_design"), Text(slot));

    public bool HasJobs => UsedSlots().Any();

    public int SlotZoneCount(int slot) => (JobOf(slot)?[PaintKeys.Zones] as JsonArray)?.Count ?? 0;

    /// <summary>0 for one that isn't in the gallery.</summary>
    public ulong SlotGalleryId(int slot) => Util.TryParseULong(Text(JobOf(slot), PaintKeys.Id), out ulong id) ? id : 0;

    public void SetGalleryId(ulong id)
    {
        GalleryId = id;
        lastUpload = double.MinValue;
        StoreJob();
    }

    public void SetForeignFlag(bool foreign) => IsForeign = foreign;

    public bool CanUndo => undo.Count > 0;

    /// <summary>Brings back what was rubbed out last.</summary>
    public void Undo()
    {
        if (!undo.TryPop(out JsonObject? before)) return;
        LoadJobJson(before);
        RepaintTextures(null);
        StoreJob();
    }

    public void ClearUndo() => undo.Clear();

    internal static string? Text(JsonObject? json, string key) => json?[key] is JsonValue value && value.TryGetValue(out string? text) ? text : null;

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    private static int Number(JsonObject json, string key) => Util.TryParseInt(Text(json, key), out int number) ? number : 0;

    private JsonObject? JobOf(int slot) => slot == 0 ? null : store?[PaintKeys.Slot + Text(slot)] as JsonObject;

    private IEnumerable<int> UsedSlots() => Enumerable.Range(1, LastSlot).Where(slot => SlotZoneCount(slot) > 0);

    private void ResetJob()
    {
        (GalleryId, Title, option, IsForeign, zoneCounter, Selected) = (0, "", 0, false, 0, null);
        zones.Clear();
        lostZones.Clear();
    }
}
