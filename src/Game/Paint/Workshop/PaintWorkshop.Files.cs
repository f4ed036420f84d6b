using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Paint;

// Painted textures as files, so that a design with much in it needn't be painted again.
public sealed partial class PaintWorkshop
{
    private const string TextureFolder = "paint_textures";

    /// <summary>What was painted before shows on the model; what lies ready as a file is taken from there.</summary>
    public void ReloadZoneTextures()
    {
        if (zones.Count == 0) return;
        AtOnce(zones, static zone => zone.Survey());
        List<Texture> textures = [];
        foreach (ColorZone zone in zones) zone.CollectTextures(textures);
        if (Directory.Exists(FolderPath))
        {
            // Meanwhile bare textures are cleared: what is read from a file would go with them.
            masks?.Wait();
            textures.RemoveAll(LoadTexture);
        }
        RepaintTextures(textures);
    }

    /// <summary>Returns how many there are.</summary>
    public int SaveZoneTextures()
    {
        List<Texture> textures = [];
        foreach (ColorZone zone in zones) zone.CollectTextures(textures);
        foreach (Texture texture in textures) Util.SavePng(texture, PathOf(texture));
        return textures.Count;
    }

    private static string FolderPath => $"{Host.Device.DataFolder}/{TextureFolder}";

    /// <summary>Another design, or another model, has other names.</summary>
    private string PathOf(Texture texture)
    {
        int layer = Enumerable.Range(0, 3).First(one => Scene.Looks.GetTextureSet(one)!.ContainsValue(texture));
        return $"{FolderPath}/{Util.Md5Hex($"{Scene.ModelKey} {texture.Name} {layer} {CurrentSlot} {BuildJobJson().ToJsonString()}")}.png";
    }

    private bool LoadTexture(Texture texture)
    {
        string path = PathOf(texture);
        if (!File.Exists(path)) return false;
        try
        {
            using Texture? saved = Util.LoadImage(path);
            if (saved == null || saved.Width != texture.Width || saved.Height != texture.Height) return false;
            saved.Pixels.CopyTo(texture.Pixels);
        }
        catch (IOException)
        {
            return false;
        }
        SheetOf(texture).Note((0, 0, texture.Width, texture.Height));
        SheetOf(texture).Show();
        return true;
    }
}
