using Lockwork.Engine.Audio;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Engine.Assets;

/// <summary>
/// The files shipped beside the program, by path without extension; letter case doesn't count. A missing or damaged one
/// gives null. Any thread may ask.
/// </summary>
public sealed class Resources
{
    /// <summary>Real paths by the path below the resources folder. Only what is listed here is ever opened.</summary>
    private readonly Lazy<Dictionary<string, string>> files = new(FindFiles);

    public bool Has(string path) => Enum.GetValues<AssetKind>().Any(kind => Find(path, kind) != null);

    /// <summary>A new texture at each call, named like the file.</summary>
    /// <param name="mipmaps">For pictures that are drawn much smaller than they are.</param>
    public Texture? Texture(string path, bool mipmaps = false)
    {
        if (Read(path, AssetKind.Texture) is not { } bytes) return null;
        if (Graphics.Texture.Decode(bytes, mipmaps) is not { } texture) return Damaged<Texture>(path);
        texture.Name = Path.GetFileName(path);
        return texture;
    }

    public string? Text(string path) =>
        Read(path, AssetKind.Text) is { } bytes ? TextFile.Decode(bytes) : null;

    public byte[]? Bytes(string path) => Read(path, AssetKind.Bytes);

    public AudioClip? Clip(string path) =>
        Read(path, AssetKind.Clip) is { } bytes ? AudioClip.Decode(bytes, Path.GetFileName(path)) ?? Damaged<AudioClip>(path) : null;

    /// <summary>From a small text file: shader, colours, textures. See <see cref="MaterialFile"/>.</summary>
    public Material? Material(string path) =>
        Read(path, AssetKind.Material) is { } bytes ? MaterialFile.Read(TextFile.Decode(bytes), path, name => Texture(name)) : null;

    /// <summary>From a <c>.glb</c> file.</summary>
    public ModelAsset? Model(string path) =>
        Read(path, AssetKind.Model) is { } bytes ? ModelAsset.Read(bytes, Path.GetFileName(path)) : null;

    private static Dictionary<string, string> FindFiles()
    {
        var found = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        string folder = Host.Device.ResourcesFolder;
        if (!Directory.Exists(folder)) return found;
        foreach (string file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
            found.TryAdd(Path.GetRelativePath(folder, file).Replace('\\', '/'), file);
        return found;
    }

    private static T? Damaged<T>(string path) where T : class
    {
        Host.Log.Error($"The shipped file {path} is damaged.");
        return null;
    }

    private string? Find(string path, AssetKind kind)
    {
        foreach (string extension in kind.Extensions())
            if (files.Value.TryGetValue(path + extension, out string? file)) return file;
        return null;
    }

    private byte[]? Read(string path, AssetKind kind)
    {
        if (Find(path, kind) is not { } file) return null;
        try
        {
            return File.ReadAllBytes(file);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Host.Log.Error($"The shipped file {path} can't be read: {e.Message}");
            return null;
        }
    }
}
