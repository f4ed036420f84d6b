using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Scene;

// What is painted on the model: beside each of its pictures lie up to three others, one for each way of painting.
public partial class SceneLooks
{
    private const int MostPaintPixels = 1024;

    /// <summary>Megabytes, of the device and of its graphics card: with less, paint is coarser.</summary>
    private const int EnoughMemory = 700, EnoughGraphicsMemory = 200;

    /// <summary>Paint, stain and engraving: what the shader reads, and the keyword that lets it.</summary>
    private static readonly (string Texture, string Keyword)[] paintLayers =
        [("paintTexture", "paint"), ("stainTexture", "stain"), ("engravingTexture", "engraving")];

    /// <summary>By which a material keeps the texture of a layer.</summary>
    public static string PaintProperty(int layer) => paintLayers[layer].Texture;

    /// <summary>For each layer, by the name of the picture that it lies on.</summary>
    private readonly Dictionary<string, Texture>[] textureSets = [[], [], []];

    /// <summary>Null for a layer that there isn't.</summary>
    public Dictionary<string, Texture>? GetTextureSet(int layer) => (uint)layer < textureSets.Length ? textureSets[layer] : null;

    /// <summary>Gives the material a texture to paint on. Materials with the same picture share it.</summary>
    public bool MakeDetailTexture(Material material, int layer)
    {
        if (GetTextureSet(layer) is not { } set) return false;
        (string property, string keyword) = paintLayers[layer];
        if (!material.Has(property) || material.MainTexture is not { } picture) return false;
        if (!set.TryGetValue(picture.Name, out Texture? texture))
        {
            bool coarse = Host.Device.MemoryMegabytes is > 0 and < EnoughMemory || Host.Device.GraphicsMegabytes is > 0 and < EnoughGraphicsMemory;
            texture = new Texture(Side(picture.Width), Side(picture.Height), mipmaps: true) { Name = picture.Name };
            texture.Apply();
            set.Add(picture.Name, texture);

            int Side(int pixels) => Math.Max(1, Math.Min(pixels, MostPaintPixels) / (coarse ? 2 : 1));
        }
        material.SetTexture(property, texture);
        material.SetKeyword(keyword, true);
        return true;
    }

    /// <summary>The texture for the same picture in another layer.</summary>
    public Texture? MapTextureBetweenSets(Texture texture, int from, int to)
    {
        if (GetTextureSet(from) is { } source && GetTextureSet(to) is { } target)
            foreach ((string name, Texture known) in source)
                if (known == texture && target.TryGetValue(name, out Texture? counterpart)) return counterpart;
        DevConsole.LogPlain($"{texture.Name} of layer {from} has no counterpart in layer {to}");
        return null;
    }

    /// <param name="textures">Null for all that is painted on.</param>
    /// <param name="apply">Shows it at once.</param>
    public void ClearPaintTextures(IEnumerable<Texture>? textures = null, bool apply = true)
    {
        foreach (Texture texture in textures ?? textureSets.SelectMany(set => set.Values))
        {
            texture.Pixels.Clear();
            if (apply) texture.Apply();
        }
    }

    internal void ReleasePaintTextures()
    {
        foreach (Dictionary<string, Texture> set in textureSets)
        {
            foreach (Texture texture in set.Values) texture.Dispose();
            set.Clear();
        }
    }
}
