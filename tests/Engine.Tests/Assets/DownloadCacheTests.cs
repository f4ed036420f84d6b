/*
 * Checks that downloads are kept on disk by address and version, across restarts, failures and
 * simultaneous writes. The tests give a windowless host a temporary data folder of their own and
 * delete it after the host is disposed. Write follows the path of a real download: ask the cache
 * for a new file, fill it, then hand it over with Keep. Read opens what was kept.
 */
using Lockwork.Engine.Assets;
using Lockwork.Engine.Platform;

namespace Lockwork.Engine.Tests.Assets;

public class DownloadCacheTests
{
    /// <summary>
    /// The dots and the question mark must not lead out of the cache's folder or spoil a file name.
    /// </summary>
    private const string Address = "https://example.org/models/../pistol.zip?a=b";

    [Fact]
    public void Downloads_survive_a_restart_until_a_new_version_or_a_clearing()
    {
        string folder = Directory.CreateTempSubdirectory("downloads").FullName;
        HostOptions options = TestHost.Options with { Window = false, DataFolder = folder };
        using (new Host(options))
        {
            Assert.False(Host.Downloads.Holds(Address, 1));
            Assert.Null(Host.Downloads.Open(Address, 1));
            Write(Address, 1, [1, 2, 3]);
            Write("https://example.org/other.zip", 1, [4]);
        }
        // The first host is disposed by now, so this one knows only what lies in the folder, as
        // after a restart.
        using (new Host(options))
        {
            Assert.Equal([1, 2, 3], Read(Address, 1));
            // Scheme, server and port do not count: the same path and query find the same
            // download.
            Assert.Equal([1, 2, 3], Read(Address.Replace("https://example.org", "http://127.0.0.1:8080"), 1));
            Assert.False(Host.Downloads.Holds(Address, UInt128.MaxValue));
            DownloadCache.Folder place = Host.Downloads.Folders.Single();
            Assert.StartsWith(folder, place.Path);
            // Three bytes of this address and one of the other.
            Assert.Equal(4, place.UsedBytes);
            Assert.True(place.FreeBytes > 0);

            Write(Address, UInt128.MaxValue, [5, 6]);
            Assert.Equal([5, 6], Read(Address, UInt128.MaxValue));
            // Keeping a version drops the earlier one of the same address, while other addresses
            // stay.
            Assert.False(Host.Downloads.Holds(Address, 1));
            Assert.True(Host.Downloads.Holds("https://example.org/other.zip", 1));

            Assert.True(Host.Downloads.Clear());
            Assert.False(Host.Downloads.Holds(Address, UInt128.MaxValue));
            Assert.Equal(0, Host.Downloads.Folders.Single().UsedBytes);
        }
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_version_that_cannot_be_kept_leaves_the_one_before_whole()
    {
        string folder = Directory.CreateTempSubdirectory("downloads").FullName;
        using (new Host(TestHost.Options with { Window = false, DataFolder = folder }))
        {
            List<string> log = TestHost.ReadLog();
            Write(Address, 1, [1, 2, 3]);
            // A folder is in the way, as a full disk would be.
            string kept = Directory.GetFiles(Host.Downloads.Folders.Single().Path).Single();
            // The kept file's name ends in its version, so putting 2 for the final 1 gives the
            // name that version 2 will need.
            Directory.CreateDirectory(kept[..^1] + "2");
            Write(Address, 2, [4, 5, 6]);
            Assert.Single(log);
            Assert.False(Host.Downloads.Holds(Address, 2));
            Assert.Equal([1, 2, 3], Read(Address, 1));
            // The bytes of the failed version are gone too. GetFiles does not list folders, so the
            // one in the way is not counted.
            Assert.Equal([kept], Directory.GetFiles(Path.GetDirectoryName(kept)!));
        }
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Writes_of_one_address_at_once_leave_each_other_alone_and_nothing_behind()
    {
        string folder = Directory.CreateTempSubdirectory("downloads").FullName;
        // Stands for a write that broke off a day ago. The host clears it away, though not
        // necessarily at once, hence the wait below.
        string left = Path.Combine(folder, "settings.txt.123-4.new");
        File.WriteAllText(left, "half");
        File.SetLastWriteTimeUtc(left, DateTime.UtcNow.AddDays(-1));
        using (new Host(TestHost.Options with { Window = false, DataFolder = folder }))
        {
            List<string> log = TestHost.ReadLog();
            // Versions 0 to 3 are written 50 times each in no fixed order, so any of them may be
            // the last one kept. Version 9 then has to replace it: a single leftover would add
            // 50,000 to the one byte expected.
            Parallel.For(0, 200, i => Write(Address, (UInt128)(i % 4), new byte[50_000]));
            Write(Address, 9, [9]);
            Assert.Equal(1, Host.Downloads.Folders.Single().UsedBytes);
            Assert.True(RealTime.Until(() => !File.Exists(left)));
            Assert.Empty(log);
        }
        Directory.Delete(folder, recursive: true);
    }

    private static void Write(string address, UInt128 version, byte[] bytes)
    {
        string file = Host.Downloads.NewFile(address);
        SafeFile.Write(file, bytes);
        Host.Downloads.Keep(address, version, file);
    }

    /// <summary>
    /// Only for a version that is held, since Open gives null for others.
    /// </summary>
    private static byte[] Read(string address, UInt128 version)
    {
        using Stream file = Host.Downloads.Open(address, version)!;
        byte[] bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return bytes;
    }
}
