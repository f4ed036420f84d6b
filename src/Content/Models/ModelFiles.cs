using Lockwork.Content.Modelling;
using Lockwork.Game.Foundation;
using SkiaSharp;

namespace Lockwork.Content.Models;

/// <summary>Writes the shipped firearm models, each with its part rows, description and ink lines beside it.</summary>
public static class ModelFiles
{
    public static void Write(OutputFolder folder)
    {
        Part root = new ServicePistol().Root;
        const string path = ModelNames.Folder + ModelNames.ServicePistol;
        foreach (Mesh mesh in root.Tree.Select(part => part.Mesh).OfType<Mesh>())
            while (mesh.Texture.Count < mesh.Corners.Count) mesh.Texture.Add(default);
        Skin[] skins =
        [
            new("metal", "metal", Plain(0xFF9099A0), 0.9f, 0.35f), new("grip", "grip", Plain(0xFF6A4228), 0, 0.6f),
            new("brass", "brass", Plain(0xFFD0A850), 1, 0.3f), new("flash", ModelNames.FlashTexture, Plain(0x80FFE0A0), 0, 1) { Translucent = true },
            new("highlight", "highlight", Plain(0x8000FF00), 0, 1) { Translucent = true },
        ];
        folder.Write(path + ".glb", new GlbWriter(ModelNames.Clip, ServicePistol.FrameRate, ServicePistol.Frames).Write(root, skins));
        folder.Write(path + ModelNames.EdgesSuffix + ".bytes", EdgePack.Write([.. root.Tree.Where(part => part.Mesh is { Lines.Count: > 0 })]));
        foreach (string suffix in (string[])[ModelNames.RowsSuffix, ModelNames.DescriptionSuffix])
            folder.Write(path + suffix + ".txt", ReadText(ModelNames.ServicePistol + suffix));
    }

    private static string ReadText(string name)
    {
        using var reader = new StreamReader(typeof(ModelFiles).Assembly.GetManifestResourceStream(name)!);
        return reader.ReadToEnd();
    }

    private static byte[] Plain(uint colour)
    {
        using var bitmap = new SKBitmap(4, 4);
        bitmap.Erase(colour);
        using SKData data = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }
}
