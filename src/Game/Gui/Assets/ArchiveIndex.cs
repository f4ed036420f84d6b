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
    /// <summary>Archives may keep everything in this folder; short names leave it out.</summary>
    private const string RootFolder = "assets/";

    private static readonly Dictionary<string, AssetKind> kinds = new()
    {
        [".txt"] = AssetKind.Text,
        [".png"] = AssetKind.Texture, [".jpg"] = AssetKind.Texture, [".jpeg"] = AssetKind.Texture, [".bmp"] = AssetKind.Texture,
        [".bytes"] = AssetKind.Other, [".glb"] = AssetKind.Other, [".ogg"] = AssetKind.Other, [".wav"] = AssetKind.Other,
    };

    /// <summary>Full names by short ones, a table for each kind.</summary>
    private readonly Dictionary<string, string>[] names = [[], [], []];

    /// <param name="folder">Stands in front of every name that the two loaders are given.</param>
    public ArchiveIndex(string folder, AssetArchive archive)
    {
        Folder = folder;
        Archive = archive;
        foreach (string name in archive.AssetNames) Add(name);
    }

    private string Folder { get; }
    public AssetArchive Archive { get; }

    /// <summary>Short names of all texts, their folders included, in the order of the archive.</summary>
    public IReadOnlyCollection<string> TextNames => names[(int)AssetKind.Text].Keys;

    /// <summary>Those that were asked for by name.</summary>
    internal Dictionary<string, LazyTexture> Pictures { get; } = [];

    /// <summary>The full name of an asset; null when there is none.</summary>
    public string? ResolveAssetName(string name, AssetKind kind) => names[(int)kind].GetValueOrDefault(name.ToLowerInvariant());

    /// <summary>Whether the loaders would find it.</summary>
    public bool Has(string name, AssetKind kind) => ResolveAssetName(InFolder(name), kind) != null;

    public Texture? LoadTexture(string name) =>
        ResolveAssetName(InFolder(name), AssetKind.Texture) is { } full ? Archive.Texture(full) : null;

    /// <summary>A copy for the caller alone, who frees it. Any thread may ask.</summary>
    internal Texture? LoadOwnTexture(string name) =>
        ResolveAssetName(InFolder(name), AssetKind.Texture) is { } full ? Archive.OwnTexture(full) : null;

    public string? LoadTextAsset(string name) =>
        ResolveAssetName(InFolder(name), AssetKind.Text) is { } full ? Archive.Text(full) : null;

    /// <summary>Writes the names to the console.</summary>
    public void ListAssets(AssetKind kind)
    {
        foreach ((string name, string full) in names[(int)kind]) DevConsole.LogPlain($"{name}: {full}");
    }

    private void Add(string full)
    {
        string name = full.ToLowerInvariant();
        if (name.StartsWith(RootFolder, StringComparison.Ordinal)) name = name[RootFolder.Length..];
        string extension = Path.GetExtension(name);
        if (!kinds.TryGetValue(extension, out AssetKind kind))
        {
            DevConsole.PrintForced($"{Archive.Name} holds a file of unknown kind: {full}");
            return;
        }
        name = name[..^extension.Length];
        if (!names[(int)kind].TryAdd(name, full))
            DevConsole.PrintForced($"{Archive.Name} holds two files for {name}: {names[(int)kind][name]} and {full}");
    }

    private string InFolder(string name) => Folder.Length > 0 ? $"{Folder}/{name}" : name;
}
