using Lockwork.Engine.Assets;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

public enum AssetKind
{
    Texture = 0,
    Text = 1,
    Other = 2,
}

/// <summary>Finds the assets of an archive by short names in which letter case doesn't count.</summary>
public sealed class ArchiveIndex
{
    /// <param name="folder">Stands in front of every name that the two loaders are given.</param>
    public ArchiveIndex(string folder, AssetArchive archive) => throw new NotImplementedException();

    public string Folder => throw new NotImplementedException();
    public AssetArchive Archive => throw new NotImplementedException();

    /// <summary>The full name of an asset; null when there is none.</summary>
    public string? ResolveAssetName(string name, AssetKind kind) => throw new NotImplementedException();
    public Texture? LoadTexture(string name) => throw new NotImplementedException();
    public string? LoadTextAsset(string name) => throw new NotImplementedException();

    /// <summary>Writes the names to the console.</summary>
    public void ListAssets(AssetKind kind) => throw new NotImplementedException();
}
