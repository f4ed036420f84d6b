using System.Globalization;
using System.Text;
using Lockwork.Engine.Assets;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Gui;

/// <summary>A text has arrived, or an error instead.</summary>
public delegate void TextDownloadCallback(string address, string? text, object? state, string? error);

/// <summary>An archive has arrived. Without one the download has failed, whatever the error says.</summary>
public delegate void BundleDownloadCallback(string address, AssetArchive? archive, object? state, string? error);

/// <summary>Asked once before an archive is downloaded; false cancels.</summary>
public delegate bool BundleCacheQuery(string address, BundleCacheStatus status, object? state);

// Texts and archives from the network. An archive is kept on disk until its version changes.
public abstract partial class AppControllerBase
{
    /// <summary>Between an archive's address and its version in the preferences.</summary>
    private const char RecordSeparator = '#';

    /// <summary>Requests whose progress the player sees.</summary>
    private readonly List<WebJob> shownRequests = [];

    /// <summary>The archives on their way, by lower-case file name: each is fetched once at a time.</summary>
    private readonly HashSet<string> activeDownloads = [];

    /// <summary>The archive of newer texts, once it is loaded.</summary>
    public ArchiveIndex? LanguageArchive { get; internal set; }
    public int LanguageVersion { get; internal set; }

    /// <summary>Only archives that lie on disk are loaded.</summary>
    public bool OfflineMode { get; internal set; }

    /// <summary>Loaded archives, in the order of loading.</summary>
    public List<AssetArchive> LoadedArchives { get; } = [];

    /// <summary>Of the first running download, 0 to 1.</summary>
    public float DownloadProgress => shownRequests.Count > 0 ? shownRequests[0].Progress : 0;

    public Routine StartTextDownload(string address, string label, TextDownloadCallback callback, object? state = null,
        bool showProgress = false, bool describeErrors = false) =>
        StartTask(DownloadText(address, label, callback, state, showProgress, describeErrors));

    /// <summary>Null when nothing was started: the archive is on its way already, or the game is offline and hasn't got it.</summary>
    /// <param name="queued">Waits for one that is on its way and then gets the archive too; else the callback never hears.</param>
    public Routine? StartBundleDownload(string address, string label, BundleDownloadCallback callback, object? state = null,
        BundleCacheQuery? query = null, bool verbose = false, bool queued = false)
    {
        if (!queued && IsDownloadActive(address))
        {
            DevConsole.LogPlain("On its way already: " + address);
            return null;
        }
        if (!address.Contains(ArchiveNames.Folder)) DevConsole.PrintForced("An unusual address for an archive: " + address);
        string known = "";
        if (OfflineMode && (known = GetCachedBundleVersion(ref address)).Length == 0)
        {
            callback(address, null, state, "");
            return null;
        }
        var download = new ArchiveDownload(this, address, known) { Label = label, Query = query, State = state, Verbose = verbose };
        return StartTask(download.Run(callback));
    }

    /// <summary>The version on disk, empty for none; the address becomes the one it came from.</summary>
    public string GetCachedBundleVersion(ref string address)
    {
        string key = VersionKey(address);
        if (Util.GetString(key).Split(RecordSeparator) is not [string source, string version]) return "";
        if (TryParseVersion(version, out UInt128 number) && Host.Downloads.Holds(source, number))
        {
            address = source;
            return version;
        }
        Util.DeleteKey(key);
        return "";
    }

    public bool IsDownloadActive(string address) => activeDownloads.Contains(DownloadName(address));

    /// <summary>Writes to the console how a finished request went.</summary>
    public void DescribeRequest(WebJob job, string label)
    {
        const string line = "--------";
        const int bytesShown = 25;
        DevConsole.LogPlain(line);
        // No notice on the screen: who asked tells the player, if it matters to him.
        DevConsole.LogPlain(job.Error == null ? "The request for " + label : $"The request for {label} failed");
        string start = Encoding.UTF8.GetString(job.Body.AsSpan(0, Math.Min(job.Body.Length, bytesShown)));
        start = string.Concat(start.Where(character => !char.IsControl(character)));
        var text = new StringBuilder();
        text.Append(CultureInfo.InvariantCulture, $"""
            {job.Method} {job.Address}
            Begins with: {start}
            Error: {job.Error ?? "none"}
            Sent: {job.BytesSent} bytes, {job.UploadProgress:P0}
            Received: {job.BytesReceived} bytes, {job.Progress:P0}
            Done: {job.Done}, no answer: {job.NetworkFailed}, refused: {job.Refused}, code {job.Code}

            """);
        if (job.Headers.Count == 0) text.AppendLine("No headers");
        foreach ((string name, string value) in job.Headers) text.AppendLine($"{name}: {value}");
        DevConsole.LogPlain(text.Append(line).ToString());
    }

    /// <summary>The last word on an archive's address.</summary>
    protected internal virtual void RewriteUrl(ref string address) { }

    private IEnumerable<Wait> DownloadText(string address, string label, TextDownloadCallback callback, object? state,
        bool showProgress, bool describeErrors)
    {
        using WebJob job = Host.Web.Get(address);
        if (showProgress) ShowProgress(job);
        try
        {
            yield return Wait.Until(() => job.Done);
        }
        finally
        {
            if (showProgress) HideProgress(job);
        }
        if (job.Error == null)
        {
            callback(address, job.Text, state, null);
            yield break;
        }
        DevConsole.LogPlain($"{label} didn't arrive: {job.Error}");
        if (describeErrors) DescribeRequest(job, label);
        callback(address, null, state, job.Error);
    }

    private void ShowProgress(WebJob job)
    {
        DownloadProgressModule.SetDownloadActive(true, job.Address);
        shownRequests.Add(job);
    }

    private void HideProgress(WebJob job)
    {
        DownloadProgressModule.SetDownloadActive(false, "");
        shownRequests.Remove(job);
    }

    private static string DownloadName(string address) => Util.FileName(address).ToLowerInvariant();

    /// <summary>The preference that remembers which version of an archive was loaded last, and from where.</summary>
    private static string VersionKey(string address)
    {
        string name = Util.BaseName(address), density = "";
        if (name.EndsWith(AssetNames.DoubleSuffix, StringComparison.Ordinal))
        {
            density = AssetNames.DoubleSuffix;
            name = name[..^density.Length];
        }
        return name.EndsWith(ClientTag, StringComparison.Ordinal) ? name + density : $"{name}-{ClientTag}{density}";
    }

    /// <summary>Exactly 32 hexadecimal digits, not all of them 0.</summary>
    private static bool TryParseVersion(string text, out UInt128 version)
    {
        version = default;
        return text.Length == 32 && UInt128.TryParse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out version)
            && version != 0;
    }
}
