using Lockwork.Content.Modelling;
using Lockwork.Game.Foundation;

namespace Lockwork.Content.Models;

/// <summary>Writes the shipped firearm models, each with its ink lines beside it.</summary>
public static class ModelFiles
{
    public static void Write(OutputFolder folder)
    {
        Part pistol = new ServicePistol().Root;
        const string path = ModelNames.Folder + ModelNames.ServicePistol;
        folder.Write(path + ".glb", new GlbWriter(ModelNames.Clip, ServicePistol.FrameRate, ServicePistol.Frames).Write(pistol, Skins(pistol)));
        folder.Write(path + ModelNames.EdgesSuffix + ".bytes", EdgePack.Write([.. pistol.Tree.Where(part => part.Mesh is { Lines.Count: > 0 })]));
    }

    private static Skin[] Skins(Part model)
    {
        Mesh[] meshes = [.. model.Tree.Select(part => part.Mesh).OfType<Mesh>().Distinct()];
        return
        [
            new(Paintwork.Metal, "model/lit", Paintwork.Metal, Paint(Paintwork.Metal, 2048), Metallic: 1, Roughness: 0.38f),
            new(Paintwork.Grip, "model/lit", Paintwork.Grip, Paint(Paintwork.Grip, 1024), Metallic: 0, Roughness: 0.5f),
            new(Paintwork.Brass, "model/lit", Paintwork.Brass, Paint(Paintwork.Brass, 512), Metallic: 1, Roughness: 0.3f),
            new(Paintwork.Flash, "model/glow", ModelNames.FlashTexture, MuzzleFlash.Draw()),
            // The game gives it its colour.
            new(Paintwork.Highlight, "model/highlight", Paintwork.Highlight, Painting.Encode([0xFFFFFFFF], 1, 1)),
        ];

        byte[] Paint(string skin, int size) => Painting.Paint(new Unwrapping(meshes, skin, size));
    }
}
