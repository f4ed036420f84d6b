/*
 * Brings in one archive as a routine that waits frame by frame. Run claims the archive's file name
 * in the controller's activeDownloads, settles address and version, then tries the disk and, if
 * that gives nothing, the network. The steps pass results on through the fields and through the
 * captured address and version, which they may overwrite, so their order matters. Loading and
 * unpacking run in tasks that the routine polls until they complete. The callback comes last,
 * after the name is released, and is left out when the query declines.
 */
using Lockwork.Engine.Assets;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Gui;

public abstract partial class AppControllerBase
{
    /// <summary>One archive on its way: from the disk when its newest version lies there, else from the network.</summary>
    /// <param name="version">Empty when the server has yet to tell it.</param>
    private sealed class ArchiveDownload(AppControllerBase controller, string address, string version)
    {
        /// <summary>
        /// Zero stands for no usable version. TryParseVersion refuses 32 zeros, so no real version
        /// collides with it.
        /// </summary>
        private UInt128 versionNumber;
        /// <summary>
        /// Set only in AskForVersion, so it stays false when a version was handed in, as
        /// StartBundleDownload does in offline mode.
        /// </summary>
        private bool hasOlder;
        private AssetArchive? archive;
        private string? error;

        public required string Label { get; init; }
        public object? State { get; init; }
        public BundleCacheQuery? Query { get; init; }

        /// <summary>Tells the player when the version can't be had.</summary>
        public bool Verbose { get; init; }

        private bool OnDisk => versionNumber != 0 && Host.Downloads.Holds(address, versionNumber);

        public IEnumerable<Wait> Run(BundleDownloadCallback callback)
        {
            // Taken before the address can be rewritten, so that the finally block removes the
            // same entry that was added here. Add returns false while another download holds the
            // name, and this one then tries again in the next frame.
            string name = DownloadName(address);
            while (!controller.activeDownloads.Add(name)) yield return Wait.NextFrame;
            try
            {
                controller.RewriteUrl(ref address);
                if (version.Length == 0)
                    foreach (Wait wait in AskForVersion()) yield return wait;
                // Text that isn't a version, such as one of 31 digits, leaves versionNumber at 0:
                // the disk is skipped and the archive is fetched all the same.
                if (!TryParseVersion(version, out versionNumber)) DevConsole.LogPlain($"No version of {address}: it won't be kept");
                // Only an explicit false cancels; without a query the comparison is with null and
                // the download goes on. Leaving here still runs the finally block, but the
                // callback isn't called.
                if (Query?.Invoke(address, Status(), State) == false) yield break;
                if (OnDisk)
                    foreach (Wait wait in ReadFromDisk()) yield return wait;
                // Reached with null both when the version isn't on disk and when the file there
                // gave no archive.
                if (archive == null)
                    foreach (Wait wait in Fetch()) yield return wait;
            }
            finally
            {
                // Done before the callback, which can therefore start the same archive again
                // without meeting this entry.
                controller.activeDownloads.Remove(name);
            }
            if (archive != null)
            {
                archive.Name = Util.FileName(address);
                // GetCachedBundleVersion splits this at the separator. It also checks the disk and
                // deletes the entry if the file isn't there, so writing it after a download that
                // found no room does no harm.
                if (versionNumber != 0) Util.SetString(VersionKey(address), $"{address}{RecordSeparator}{version}");
            }
            callback(address, archive, State, archive == null ? error : null);
        }

        /// <summary>
        /// The order of the cases matters: when the server names the version already on disk,
        /// hasOlder is true as well, and Cached must win over Outdated.
        /// </summary>
        private BundleCacheStatus Status() =>
            versionNumber == 0 ? BundleCacheStatus.Unversioned
            : OnDisk ? BundleCacheStatus.Cached
            : hasOlder ? BundleCacheStatus.Outdated
            : BundleCacheStatus.Missing;

        /// <summary>Without an answer the version that was loaded last has to do.</summary>
        private IEnumerable<Wait> AskForVersion()
        {
            // The lookup may replace the address it is given, so it works on a copy. The
            // download's own address changes only if the server doesn't answer.
            string lastAddress = address, last = controller.GetCachedBundleVersion(ref lastAddress);
            hasOlder = last.Length > 0;
            using WebJob job = Host.Web.Get(address + ArchiveNames.VersionSuffix);
            DevConsole.LogPlain("Asking for " + job.Address);
            yield return Wait.Until(() => job.Done);
            if (job.Error == null)
            {
                version = job.Text;
                yield break;
            }
            if (Verbose) DevConsole.PrintForced($"No answer from {job.Address}");
            // With nothing to fall back on, version stays empty and Run fetches the archive
            // unversioned. Otherwise address and version are replaced together, because the disk
            // is searched by both.
            if (!hasOlder) yield break;
            (address, version) = (lastAddress, last);
            DevConsole.LogPlain("Going on with version " + version);
        }

        /// <summary>A file that was damaged since is fetched anew.</summary>
        private IEnumerable<Wait> ReadFromDisk()
        {
            DownloadCache cache = Host.Downloads;
            DownloadProgressModule.SetDownloadActive(true, address);
            try
            {
                Task<AssetArchive?> reading = Task.Run(async () =>
                    cache.Open(address, versionNumber) is { } file ? await AssetArchive.Load(file) : null);
                yield return Wait.Until(() => reading.IsCompleted);
                archive = reading.Result;
            }
            finally
            {
                DownloadProgressModule.SetDownloadActive(false, "");
            }
        }

        private IEnumerable<Wait> Fetch()
        {
            DevConsole.LogPlain("Downloading " + address);
            var timer = new ActionTimer(address);
            string file = Host.Downloads.NewFile(address);
            using WebJob job = Host.Web.Get(address, most: WebClient.MostOfArchive, file: file);
            controller.ShowProgress(job);
            try
            {
                yield return Wait.Until(() => job.Done);
                error = job.Error;
                if (error == null)
                {
                    Task<AssetArchive?> unpacking = UnpackAndKeep(job, file);
                    yield return Wait.Until(() => unpacking.IsCompleted);
                    // Whatever took the file away meanwhile: who asked must hear of the end.
                    archive = unpacking.IsCompletedSuccessfully ? unpacking.Result : null;
                }
            }
            finally
            {
                controller.HideProgress(job);
            }
            if (archive != null)
            {
                timer.Finish();
                yield break;
            }
            // Still null when the request itself succeeded but unpacking gave no archive. The
            // callback thus gets a text with each failed fetch.
            error ??= "The archive is damaged.";
            DevConsole.LogPlain($"{Label} didn't arrive: {error}");
            controller.DescribeRequest(job, Label);
        }

        /// <summary>Only what could be unpacked stays on the disk.</summary>
        private Task<AssetArchive?> UnpackAndKeep(WebJob job, string file)
        {
            DownloadCache cache = Host.Downloads;
            // The task reads from the job, so Fetch must not dispose of the job before the task
            // has completed.
            return Task.Run(async () =>
            {
                // Unpacked before Keep is called, because the result decides whether the file is
                // filed under its version or under 0.
                AssetArchive? unpacked = await AssetArchive.Load(job.Open());
                if (job.IsInFile) cache.Keep(address, unpacked == null ? 0 : versionNumber, file);
                else Host.Log.Info($"There is no room to keep {address}");
                return unpacked;
            });
        }
    }
}
