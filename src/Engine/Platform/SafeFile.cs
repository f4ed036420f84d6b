namespace Lockwork.Engine.Platform;

/// <summary>Writes files so that whoever reads them finds the old one or the new one, never half.</summary>
public static class SafeFile
{
    /// <summary>Ends the name of a file that isn't whole yet.</summary>
    internal const string Ending = ".new";

    /// <summary>A write takes moments: what is older was left by a game that was killed.</summary>
    private static readonly TimeSpan Longest = TimeSpan.FromHours(1);

    /// <summary>What the system tells of a file that isn't there.</summary>
    private static readonly DateTime noTime = DateTime.FromFileTimeUtc(0);

    /// <summary>While others have a file; in milliseconds. Saving takes a busy machine some time, and several games may wait.</summary>
    private const int MostTries = 50, MostTriesForTurn = 1000, Pause = 5;

    /// <summary>How the systems say that another program has the file: Linux, macOS, Windows.</summary>
    private static readonly int[] taken = [11, 35, unchecked((int)0x80070020)];

    /// <summary>Removes from a folder what killed games left in the middle of a write.</summary>
    internal static void CleanUp(string folder)
    {
        try
        {
            foreach (string file in Directory.EnumerateFiles(folder, "*-*" + Ending, SearchOption.AllDirectories))
            {
                DateTime written = File.GetLastWriteTimeUtc(file);
                // One that is whole by now has gone, and has no time: the next write may use its name already.
                if (written != noTime && DateTime.UtcNow - written > Longest) File.Delete(file);
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The next start tries again.
        }
    }

    /// <summary>For files that do no harm when they stay.</summary>
    internal static void TryDelete(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The next start tidies up.
        }
    }

    /// <summary>
    /// For who reads a file, changes something and writes it again: of two games that do so at once, the second waits
    /// until the first is done. Null when that takes too long, and where no file can be made.
    /// </summary>
    public static IDisposable? TakeTurn(string path)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return null;
        }
        for (int tries = 0; tries < MostTriesForTurn; tries++)
        {
            try
            {
                return new FileStream(path + ".turn", FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
            }
            catch (IOException e) when (taken.Contains(e.HResult))
            {
                Thread.Sleep(Pause);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                return null;
            }
        }
        return null;
    }

    /// <summary>Makes missing folders. Throws what the file system throws.</summary>
    /// <param name="secret">Nobody but the player may read it.</param>
    public static void Write(string path, ReadOnlySpan<byte> bytes, bool secret = false)
    {
        string full = Path.GetFullPath(path);
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        string beside = $"{full}.{Environment.ProcessId}-{Environment.CurrentManagedThreadId}{Ending}";
        try
        {
            var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
            if (secret && !OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
            using (var file = new FileStream(beside, options))
            {
                file.Write(bytes);
                file.Flush(flushToDisk: true);
            }
            Replace(full, beside);
        }
        catch
        {
            File.Delete(beside);
            throw;
        }
    }

    /// <summary>Windows refuses while anybody has the old file open, as virus scanners do for a moment.</summary>
    private static void Replace(string old, string by)
    {
        for (int tries = 1; ; tries++)
        {
            try
            {
                File.Move(by, old, overwrite: true);
                return;
            }
            catch (Exception e) when (OperatingSystem.IsWindows() && tries < MostTries && e is IOException or UnauthorizedAccessException)
            {
                Thread.Sleep(Pause);
            }
        }
    }
}
