using Lockwork.Engine.Audio;
using Lockwork.Engine.Graphics;

namespace Lockwork.Engine.Assets;

/// <summary>A zip of ordinary files, held in memory. Names are paths with their extension.</summary>
public sealed class AssetArchive
{
    private AssetArchive() { }

    public string Name { get; set; } = "";

    /// <summary>In the order of the archive.</summary>
    public IReadOnlyList<string> AssetNames => throw new NotImplementedException();

    public IReadOnlyList<string> ScenePaths => throw new NotImplementedException();

    /// <summary>Reads on another thread; the result is null when the archive is damaged.</summary>
    public static Task<AssetArchive?> Load(byte[] bytes) => throw new NotImplementedException();

    /// <summary>By full name, or by the bare file name of an asset of the wanted kind; letter case doesn't count. Null when missing.</summary>
    public Texture? Texture(string name) => throw new NotImplementedException();
    public string? Text(string name) => throw new NotImplementedException();
    public byte[]? Bytes(string name) => throw new NotImplementedException();
    public AudioClip? Clip(string name) => throw new NotImplementedException();
    public ModelAsset? Model(string name) => throw new NotImplementedException();

    /// <summary>Closes the archive, and frees everything that was made from it.</summary>
    public void Unload() => throw new NotImplementedException();
}
