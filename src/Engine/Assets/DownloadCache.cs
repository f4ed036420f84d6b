using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Lockwork.Engine.Platform;

namespace Lockwork.Engine.Assets;

/// <summary>
/// What was downloaded, by address and version, kept from one start of the game to the next. Where the address leads doesn't
/// matter, only what stands behind the host: the game's own server has another port at each start.
/// </summary>
public sealed class DownloadCache
{
    /// <summary>Archives hold many small files.</summary>
    private const int BufferSize = 1 << 16;

    private volatile bool closed;

    public readonly record struct Folder(string Path, long FreeBytes, long UsedBytes, long LargestBytes);

    public IReadOnlyList<Folder> Folders
    {
        get
        {
            if (!Directory.Exists(Host.Device.CacheFolder)) return [];
            string folder = Home;
            long free = new DriveInfo(Host.Device.CacheFolder).AvailableFreeSpace;
            long used = Directory.Exists(folder) ? new DirectoryInfo(folder).EnumerateFiles().Sum(f => f.Length) : 0;
            return [new Folder(folder, free, used, free + used)];
        }
    }

    private static string Home => Host.Device.CacheFolder + "/downloads";

    /// <param name="version">128 bits.</param>
    public bool Holds(string address, UInt128 version) => File.Exists(PathOf(address, version));

    /// <summary>Null when this version isn't there or can't be read.</summary>
    public Stream? Open(string address, UInt128 version)
    {
        if (!Holds(address, version)) return null;
        try
        {
            return new FileStream(PathOf(address, version), FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete, BufferSize);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Host.Log.Error($"The download of {address} can't be read again: {e.Message}");
            return null;
        }
    }

    /// <summary>Where the next download from this address can lie until it is whole; another place at each call.</summary>
    public string NewFile(string address) => $"{Home}/{StartOf(address)}{Guid.NewGuid():N}{SafeFile.Ending}";

    /// <summary>Takes the place of older versions from this address. A full disk costs only the next download.</summary>
    /// <param name="version">0 for a download that isn't worth keeping.</param>
    /// <param name="file">Of <see cref="NewFile"/>. It isn't there any more then.</param>
    public void Keep(string address, UInt128 version, string file)
    {
        if (closed || version == 0)
        {
            SafeFile.TryDelete(file);
            return;
        }
        string path = PathOf(address, version);
        try
        {
            File.Move(file, path, overwrite: true);
            foreach (string old in Directory.GetFiles(Home, StartOf(address) + "*"))
                if (Path.GetFileName(old) != Path.GetFileName(path) && !old.EndsWith(SafeFile.Ending, StringComparison.Ordinal)) File.Delete(old);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            SafeFile.TryDelete(file);
            if (!closed) Host.Log.Error($"The download of {address} can't be kept: {e.Message}");
        }
    }

    /// <summary>The game has ended. What still arrives on other threads is dropped.</summary>
    internal void Close() => closed = true;

    /// <summary>False when something could not be removed.</summary>
    public bool Clear()
    {
        try
        {
            if (Directory.Exists(Home)) Directory.Delete(Home, recursive: true);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Host.Log.Error($"The downloads can't be removed: {e.Message}");
            return false;
        }
    }

    private static string PathOf(string address, UInt128 version) =>
        $"{Home}/{StartOf(address)}{version.ToString("x32", CultureInfo.InvariantCulture)}";

    /// <summary>A digest, since an address may hold what a file name can't.</summary>
    private static string StartOf(string address)
    {
        string path = Uri.TryCreate(address, UriKind.Absolute, out Uri? uri) ? uri.PathAndQuery : address;
        return Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(path)).AsSpan(0, 16)) + "-";
    }
}
