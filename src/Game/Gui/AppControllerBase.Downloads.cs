using Lockwork.Engine.Assets;
using Lockwork.Engine.Platform;
using Lockwork.Engine.Scenes;

namespace Lockwork.Game.Gui;

/// <summary>A text has arrived, or an error instead.</summary>
public delegate void TextDownloadCallback(string address, string? text, object? state, string? error);

/// <summary>An archive has arrived, or an error instead.</summary>
public delegate void BundleDownloadCallback(string address, AssetArchive? archive, object? state, string? error);

/// <summary>Asked once before an archive is downloaded; false cancels.</summary>
public delegate bool BundleCacheQuery(string address, BundleCacheStatus status, object? state);

// Texts and archives from the network. An archive is kept on disk until its version changes.
public abstract partial class AppControllerBase
{
    /// <summary>The archive of newer texts, once it is loaded.</summary>
    public ArchiveIndex? LanguageArchive { get; protected set; }
    public int LanguageVersion { get; protected set; }

    public bool OfflineMode { get; protected set; }

    /// <summary>Loaded archives, in the order of loading.</summary>
    public List<AssetArchive> LoadedArchives { get; } = [];

    /// <summary>Of the first running download, 0 to 1.</summary>
    public float DownloadProgress => throw new NotImplementedException();

    public FrameTask StartTextDownload(string address, string label, TextDownloadCallback callback, object? state = null,
        bool showProgress = false, bool describeErrors = false) => throw new NotImplementedException();

    /// <summary>Null when nothing was started.</summary>
    public FrameTask? StartBundleDownload(string address, string label, BundleDownloadCallback callback, object? state = null,
        BundleCacheQuery? query = null, bool verbose = false) => throw new NotImplementedException();

    /// <summary>The version on disk, empty for none; the address becomes the one it came from.</summary>
    public string GetCachedBundleVersion(ref string address) => throw new NotImplementedException();

    public bool IsDownloadActive(string address) => throw new NotImplementedException();

    public void DescribeRequest(WebJob job, string label) => throw new NotImplementedException();

    /// <summary>The last word on an archive's address.</summary>
    protected virtual void RewriteUrl(ref string address) { }
}
