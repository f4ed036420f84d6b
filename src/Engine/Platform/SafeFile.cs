namespace Lockwork.Engine.Platform;

/// <summary>Writes files so that whoever reads them finds the old one or the new one, never half.</summary>
public static class SafeFile
{
    /// <summary>Makes missing folders. Throws what the file system throws.</summary>
    /// <param name="secret">Nobody but the player may read it.</param>
    public static void Write(string path, ReadOnlySpan<byte> bytes, bool secret = false)
    {
        string full = Path.GetFullPath(path);
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        string beside = $"{full}.{Environment.ProcessId}-{Environment.CurrentManagedThreadId}.new";
        try
        {
            var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
            if (secret && !OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
            using (var file = new FileStream(beside, options))
            {
                file.Write(bytes);
                file.Flush(flushToDisk: true);
            }
            File.Move(beside, full, overwrite: true);
        }
        catch
        {
            File.Delete(beside);
            throw;
        }
    }
}
