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
        Mesh[] meshes = [.. root.Tree.Select(part => part.Mesh).OfType<Mesh>()];
        Skin[] skins =
        [
            new("metal", "model/lit", "metal", Picture("metal", 2048), 1, 0.38f),
            new("grip", "model/lit", "grip", Picture("grip", 1024), 0, 0.5f),
            new("brass", "model/lit", "brass", Picture("brass", 512), 1, 0.3f),
            new("flash", "model/glow", ModelNames.FlashTexture, MuzzleFlash.Draw()),
            new("highlight", "model/highlight", "highlight", Plain(0xFFFFFFFF)),
        ];
        byte[] Picture(string skin, int size)
        {
            var sw = System.Diagnostics.Stopwatch.StartNew();
            var layout = new Unwrapping(meshes, skin, size);
            long t = sw.ElapsedMilliseconds;
            var b = Painting.Paint(layout, 92);
            Console.WriteLine($"{skin}: {layout.Patches.Count} patches, {layout.Scale} px/cm unwrap {t} paint {sw.ElapsedMilliseconds - t} ms {b.Length / 1024} kB");
            File.WriteAllBytes($"/tmp/{skin}.jpg", b);
            return b;
        }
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
