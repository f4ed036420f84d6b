using System.Text.Json;

namespace Lockwork.Game.Paint;

/// <summary>All decals and patterns that there are to paint with, and sheets that show them small.</summary>
public static class DecalCatalogue
{
    /// <summary>In GUI units, as the atlas counts: on a dense display it has twice as many pixels.</summary>
    private const int SheetCell = 64;

    private static readonly Dictionary<string, List<DecalTexture>> lists = [];
    private static readonly Dictionary<string, SpriteAtlas?> sheets = [];

    public static void Reset()
    {
        lists.Clear();
        sheets.Clear();
    }

    /// <summary>In the order of the server's list; empty until that is there.</summary>
    public static IReadOnlyList<DecalTexture> Get(string list)
    {
        if (lists.TryGetValue(list, out List<DecalTexture>? known)) return known;
        if (ImageStore.Instance?.Manifest is not { } manifest) return [];
        var entries = new List<DecalTexture>();
        if (Member(manifest, list) is { } found && Member(found, PaintNames.Groups) is { ValueKind: JsonValueKind.Object } groups)
            foreach (JsonProperty group in groups.EnumerateObject())
                if (Member(group.Value, PaintNames.Items) is { ValueKind: JsonValueKind.Array } items)
                    foreach (JsonElement item in items.EnumerateArray()) entries.Add(new DecalTexture(list, group.Name, item));
        if (entries.Count == 0) DevConsole.LogPlain("The server has no " + list);
        return lists[list] = entries;
    }

    /// <param name="name">With its group before it, or alone.</param>
    public static DecalTexture? FindDecal(string list, string? name)
    {
        if (string.IsNullOrEmpty(name)) return null;
        IReadOnlyList<DecalTexture> all = Get(list);
        return all.FirstOrDefault(decal => decal.FullName == name) ?? all.FirstOrDefault(decal => decal.Asset == name);
    }

    public static IEnumerable<DecalTexture> GetGroup(string list, string group) => Get(list).Where(decal => decal.Bundle == group);

    public static string[] GetGroups(string list) => [.. Get(list).Select(decal => decal.Bundle).Distinct()];

    /// <summary>All pictures of a group, in its order; null when the server sent none.</summary>
    public static SpriteAtlas? GetDecalAtlas(string list, string group)
    {
        string name = $"{list}/{group}";
        if (sheets.TryGetValue(name, out SpriteAtlas? sheet)) return sheet;
        if (ImageStore.Instance?.LoadBundleImage(list, group) is { } page)
        {
            sheet = new SpriteAtlas(page, SheetCell, SheetCell);
            sheet.TruncateSprites(GetGroup(list, group).Count());
        }
        return sheets[name] = sheet;
    }

    private static JsonElement? Member(JsonElement element, string name) =>
        element.ValueKind == JsonValueKind.Object && element.TryGetProperty(name, out JsonElement member) ? member : null;
}
