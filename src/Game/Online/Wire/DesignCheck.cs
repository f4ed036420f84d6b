using System.Text.Json;

namespace Lockwork.Game.Online.Wire;

/// <summary>Whether a design of somebody else can be opened without harm. Game and server both ask.</summary>
public static class DesignCheck
{
    /// <summary>Characters of its JSON.</summary>
    public const int LongestDesign = 1 << 20;
    public const int MostZones = 32;

    /// <summary>A projection keeps a grid of twice its sides.</summary>
    public const float LargestArea = 8_000_000;

    /// <summary>Whoever names a thing twice has something in mind.</summary>
    private static readonly JsonDocumentOptions strict = new() { MaxDepth = 8, AllowDuplicateProperties = false };

    /// <summary>The number of its zones; -1 when it must not be opened.</summary>
    public static int CountZones(string json)
    {
        if (json.Length > LongestDesign) return -1;
        try
        {
            using JsonDocument design = JsonDocument.Parse(json, strict);
            if (design.RootElement.ValueKind != JsonValueKind.Object || !design.RootElement.TryGetProperty(PaintKeys.Zones, out JsonElement zones)) return -1;
            if (zones.ValueKind != JsonValueKind.Array || zones.GetArrayLength() > MostZones) return -1;
            foreach (JsonElement zone in zones.EnumerateArray())
                if (zone.ValueKind != JsonValueKind.Object || !HasSoundRectangle(zone)) return -1;
            return zones.GetArrayLength();
        }
        catch (JsonException)
        {
            return -1;
        }
    }

    private static bool HasSoundRectangle(JsonElement zone)
    {
        if (!zone.TryGetProperty(PaintKeys.Rectangle, out JsonElement text)) return true;
        return text.ValueKind == JsonValueKind.String && Util.TryParseRect(text.GetString(), out Engine.Graphics.Rect rectangle)
            && float.IsFinite(rectangle.X) && float.IsFinite(rectangle.Y) && rectangle.Width > 0 && rectangle.Height > 0
            && rectangle.Width * rectangle.Height <= LargestArea;
    }
}
