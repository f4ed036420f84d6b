using System.Collections.Concurrent;
using System.Text.Json;
using Lockwork.Engine.Assets;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Catalogue;

public enum ManifestState { Unknown = 0, Missing = 2, Ready = 3 }

// Pictures that designs are painted with: sheets in one archive, the pictures themselves in one for each group.
public sealed partial class ImageStore
{
    private const string GroupSeparator = "_";

    /// <summary>By path, such as "signs/arrows"; null for those that are known to be missing.</summary>
    private readonly ConcurrentDictionary<string, AssetArchive?> archives = [];

    public ManifestState ManifestState { get; private set; }

    /// <summary>The lists of pictures, their groups, and what these hold.</summary>
    public JsonElement? Manifest { get; private set; }

    /// <summary>The folder that the groups' archives lie in, with its slash.</summary>
    public string ManifestBase { get; set; } = "";
    private AssetArchive? ManifestArchive { get; set; }

    /// <summary>Paths of archives that somebody needs, in the order in which they were asked for.</summary>
    public List<string> RequestedArchives { get; } = [];

    public bool HasManifestBundle => ManifestArchive != null;

    /// <summary>False when the archive says nothing of its pictures.</summary>
    public bool SetManifestBundle(AssetArchive archive)
    {
        ManifestArchive = archive;
        Manifest = archive.Text(PaintNames.Manifest) is { } text ? Parse(text) : null;
        ManifestState = Manifest == null ? ManifestState.Missing : ManifestState.Ready;
        return Manifest != null;
    }

    /// <summary>On a dense display the twin, when there is one.</summary>
    private Texture? LoadManifestImage(string name)
    {
        if (ManifestState != ManifestState.Ready) return null;
        Texture? twin = ScreenRenderer.IsDoubleDensity ? ManifestArchive!.Texture(name + AssetNames.DoubleSuffix) : null;
        return twin ?? ManifestArchive!.Texture(name);
    }

    public Texture? LoadBundleImage(string archive, string asset) => LoadManifestImage(archive + GroupSeparator + asset);

    public void RequestBundle(string? path)
    {
        if (path != null && ManifestState == ManifestState.Ready && !archives.ContainsKey(path) && !RequestedArchives.Contains(path)) RequestedArchives.Add(path);
    }

    /// <summary>Also true for one that is known to be missing; any other is asked for.</summary>
    public bool IsBundleLoaded(string path)
    {
        if (archives.ContainsKey(path)) return true;
        if (!RequestedArchives.Contains(path)) RequestedArchives.Add(path);
        return false;
    }

    public Texture? LoadFromBundle(string path, string asset) => archives.GetValueOrDefault(path)?.Texture(asset);

    /// <param name="archive">Null when it can't be had.</param>
    public void AddBundle(string path, AssetArchive? archive) => archives.TryAdd(path, archive);

    /// <summary>False, and never asked for again, when the manifest doesn't know the path.</summary>
    public bool ResolveBundleAsset(string path, out string address, out int version)
    {
        (address, version) = ("", 0);
        if (path.Split('/') is [var list, var group, ..] && Manifest is { } manifest && MemberOf(manifest, list) is { } found
            && MemberOf(found, PaintNames.Groups) is { } assets && MemberOf(assets, group) is { } asset)
        {
            if (MemberOf(asset, PaintNames.Version) is { ValueKind: JsonValueKind.Number } number) number.TryGetInt32(out version);
            address = ManifestBase + list + GroupSeparator + group + ArchiveNames.Extension;
            return true;
        }
        AddBundle(path, null);
        return false;
    }

    private static JsonElement? Parse(string text)
    {
        try
        {
            using JsonDocument document = JsonDocument.Parse(text);
            return document.RootElement.Clone();
        }
        catch (JsonException e)
        {
            DevConsole.PrintForced("The list of pictures for painting is damaged: " + e.Message);
            return null;
        }
    }
}
