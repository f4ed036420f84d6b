using System.Text.Json;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Paint;

/// <summary>A decal or pattern that there is to paint with. Its picture comes with the archive of its group.</summary>
public sealed class DecalTexture
{
    private Texture? texture;

    /// <param name="section">The list that it stands in.</param>
    /// <param name="bundle">Its group in there.</param>
    public DecalTexture(string section, string bundle, JsonElement entry)
    {
        (Section, Bundle) = (section, bundle);
        string file = TextOf(entry, PaintNames.ItemName) ?? "";
        Util.StripExtension(ref file);
        Asset = file;
        if (TextOf(entry, PaintNames.ItemColour) is { } colour && Util.TryParseColor255(colour, out Color own)) Color = own;
    }

    public string Section { get; }
    public string Bundle { get; }

    /// <summary>Its name within the group.</summary>
    public string Asset { get; }

    /// <summary>Null when the player's colour is to show.</summary>
    public Color? Color { get; }

    /// <summary>As designs name it.</summary>
    public string FullName => $"{Bundle}/{Asset}";

    /// <summary>Of the archive that holds its picture.</summary>
    public string ArchivePath => $"{Section}/{Bundle}";

    /// <summary>Something else until the archive is there.</summary>
    public Texture GetTexture()
    {
        if (texture != null) return texture;
        ImageStore? store = ImageStore.Instance;
        if (store == null || !store.IsBundleLoaded(ArchivePath)) return store?.GetDefaultTexture() ?? Texture.White;
        return texture = store.LoadFromBundle(ArchivePath, Asset) ?? store.GetDefaultTexture() ?? Texture.White;
    }

    private static string? TextOf(JsonElement entry, string member) =>
        entry.ValueKind == JsonValueKind.Object && entry.TryGetProperty(member, out JsonElement value) && value.ValueKind == JsonValueKind.String ? value.GetString() : null;
}
