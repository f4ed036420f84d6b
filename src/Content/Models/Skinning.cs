using Lockwork.Content.Modelling;
using Lockwork.Game.Foundation;

namespace Lockwork.Content.Models;

/// <summary>Finds the materials that a model needs, and paints the picture of each.</summary>
public static class Skinning
{
    /// <summary>Pixels for one centimetre from which on a picture is sharp enough.</summary>
    private const float Sharp = 55;

    private const int LargestPicture = 2048, SmallestPicture = 512;

    public static Skin[] Paint(Part model)
    {
        Part[] parts = [.. model.Tree.AsParallel().AsOrdered().Where(part => part.Mesh != null)];
        // How each surface looks in the light is a matter of what it is made of; the picture may be the part's own.
        var surfaces = parts
            .SelectMany(part => Enumerable.Range(0, part.Mesh!.Triangles)
                .Select(t => (Name: part.SkinOf(t), Material: Paintwork.SkinOf(part.Mesh.Surfaces[t].Finish), Area: part.Mesh.AreaOf(t))))
            .GroupBy(surface => (surface.Name, surface.Material))
            .Select(skin => (skin.Key.Name, skin.Key.Material, Area: skin.Sum(surface => surface.Area)));
        return [.. surfaces.AsParallel().AsOrdered().Select(skin => Make(parts, skin.Name, skin.Material, skin.Area))];
    }

    private static Skin Make(Part[] parts, string name, string material, float area)
    {
        switch (material)
        {
            case Paintwork.Flash: return new(name, "model/glow", ModelNames.FlashTexture, MuzzleFlash.Draw());
            // The game gives it its colour.
            case Paintwork.Highlight: return new(name, "model/highlight", name, Painting.Encode([0xFFFFFFFF], 1, 1));
            case Paintwork.ClearGlass: return new(name, "model/clear", name, Painting.Encode([0xFFFFFFFF], 1, 1));
        }
        int size = LargestPicture;
        // Some of a picture stays free.
        while (size > SmallestPicture && size / 2 * MathF.Sqrt(0.7f / area) > Sharp) size /= 2;
        (byte[] colours, byte[] relief) = Painting.Paint(new Unwrapping(parts, name, size));
        (float metallic, float roughness) = material switch
        {
            Paintwork.Metal => (1, 0.38f),
            Paintwork.Brass => (1, 0.3f),
            _ => (0, 0.5f),
        };
        return new(name, "model/lit", name, colours, relief, metallic, roughness);
    }
}
