using System.Text.Json;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Paint;

/// <summary>A decal or pattern that there is to paint with. Its picture comes with the archive of its group.</summary>
public sealed class DecalTexture
{
    private Texture? texture;
    private Task<Texture?>? coming;

    /// <summary>By how often they are halved.</summary>
    private readonly Dictionary<int, uint[]> copies = [];
    private Texture? copied;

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
        return texture = coming?.Result ?? store.LoadFromBundle(ArchivePath, Asset) ?? store.GetDefaultTexture() ?? Texture.White;
    }

    /// <summary>Reads the picture beside the game, so that it lies ready when it is painted.</summary>
    public void Prepare()
    {
        if (texture == null && ImageStore.Instance is { } store && store.IsBundleLoaded(ArchivePath)) coming ??= Task.Run(() => store.LoadFromBundle(ArchivePath, Asset));
    }

    /// <summary>The smallest one that is still large enough for so many pixels across.</summary>
    internal (int Width, int Height, uint[] Pixels) GetCopy(float shownWidth)
    {
        Texture whole = GetTexture();
        (int width, int height, int halved) = (whole.Width, whole.Height, 0);
        for (; width >= shownWidth * 1.5f && width > 8 && height > 8 && ((width | height) & 1) == 0; halved++) (width, height) = (width / 2, height / 2);
        lock (copies)
        {
            // What stood in for it is forgotten.
            if (copied != whole) copies.Clear();
            copied = whole;
            return (width, height, CopyOf(whole, halved));
        }
    }

    private uint[] CopyOf(Texture whole, int halved)
    {
        if (copies.TryGetValue(halved, out uint[]? copy)) return copy;
        copy = halved == 0 ? whole.Pixels.ToArray()
            : Halve(halved == 1 ? whole.Pixels : CopyOf(whole, halved - 1), whole.Width >> halved - 1, whole.Height >> halved - 1);
        copies.Add(halved, copy);
        return copy;
    }

    /// <summary>Four pixels become one, weighted with their alpha so that clear ones don't colour it.</summary>
    private static uint[] Halve(ReadOnlySpan<uint> pixels, int width, int height)
    {
        var half = new uint[width / 2 * (height / 2)];
        for (int y = 0; y < height / 2; y++)
        for (int x = 0; x < width / 2; x++)
        {
            uint red = 0, green = 0, blue = 0, alpha = 0, first = pixels[2 * y * width + 2 * x];
            for (int i = 0; i < 4; i++)
            {
                uint pixel = pixels[(2 * y + (i >> 1)) * width + 2 * x + (i & 1)], a = pixel >> 24;
                (red, green, blue, alpha) = (red + (pixel & 255) * a, green + (pixel >> 8 & 255) * a, blue + (pixel >> 16 & 255) * a, alpha + a);
            }
            half[y * (width / 2) + x] = alpha == 0 ? first & 0x00FFFFFF : red / alpha | green / alpha << 8 | blue / alpha << 16 | (alpha + 2) / 4 << 24;
        }
        return half;
    }

    private static string? TextOf(JsonElement entry, string member) =>
        entry.ValueKind == JsonValueKind.Object && entry.TryGetProperty(member, out JsonElement value) && value.ValueKind == JsonValueKind.String ? value.GetString() : null;
}
