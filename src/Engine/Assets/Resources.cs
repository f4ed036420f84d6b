using Lockwork.Engine.Audio;
using Lockwork.Engine.Graphics;

namespace Lockwork.Engine.Assets;

/// <summary>The files shipped beside the program, by path without extension. A missing or damaged one gives null.</summary>
public sealed class Resources
{
    public bool Has(string path) => throw new NotImplementedException();

    /// <summary>A new texture at each call, named like the file.</summary>
    public Texture? Texture(string path) => throw new NotImplementedException();

    public string? Text(string path) => throw new NotImplementedException();
    public byte[]? Bytes(string path) => throw new NotImplementedException();
    public AudioClip? Clip(string path) => throw new NotImplementedException();

    /// <summary>From a small text file: shader, colours, textures.</summary>
    public Material? Material(string path) => throw new NotImplementedException();

    /// <summary>From a <c>.glb</c> file.</summary>
    public ModelAsset? Model(string path) => throw new NotImplementedException();
}
