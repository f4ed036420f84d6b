/*
 * Checks what a host tells about its machine, and that it runs on without a place for its files.
 * Hosts here follow each other, each disposed before the next one starts, since their parts are
 * reached through static members of Host.
 */
using Lockwork.Engine.Platform;

namespace Lockwork.Engine.Tests.Platform;

public sealed class DeviceTests
{
    [Fact]
    public void The_machine_is_known_by_a_digest_that_stays()
    {
        string first = IdOfNewHost();
        Assert.Equal(32, first.Length);
        Assert.Equal(first, IdOfNewHost());
        // The id is made so that the machine's own id can't be read in it.
        Assert.DoesNotContain(Machine.Id, first);

        static string IdOfNewHost()
        {
            using Host host = TestHost.WithoutWindow();
            // The value is read before using disposes the host, so the second call starts a fresh
            // one.
            return Host.Device.Id;
        }
    }

    [Fact]
    public void A_game_that_may_keep_no_files_starts_all_the_same()
    {
        // A file lies where its folder should be.
        string file = Path.GetTempFileName();
        // A folder can't be made below a file, so whatever the host tries to write there fails.
        using (var host = new Host(TestHost.Options with { Window = false, DataFolder = file + "/data", Settings = null }))
        {
            var errors = 0;
            Host.Log.Written += (_, _, _) => errors++;
            Host.Settings.Set("lang", "de");
            Host.Settings.Save();
            Host.Downloads.Keep("http://localhost/a", 1, Host.Downloads.NewFile("http://localhost/a"));
            // The failures reach the log as two errors and aren't thrown, and the setting can
            // still be read back while the host lives.
            Assert.Equal((2, "de"), (errors, Host.Settings.GetText("lang")));
            Assert.Empty(Host.Downloads.Folders);
            Assert.Null(Host.Downloads.Open("http://localhost/a", 1));
        }
        File.Delete(file);
    }

    [Fact]
    public void Facts_are_there_with_a_window()
    {
        using var host = new Host(TestHost.Options with { ContentScale = 1.5f });
        Device device = Host.Device;
        // 96 dots per inch at scale 1, so 1.5 gives 144.
        Assert.Equal(144, Host.Display.Dpi);
        Assert.Equal(2, device.Language.Length);
        Assert.All([device.GraphicsName, device.GraphicsVersion, device.OperatingSystem, device.ProcessorName], Assert.NotEmpty);
        Assert.All([device.MemoryMegabytes, device.GraphicsMegabytes, device.LargestTexture], fact => Assert.InRange(fact, 256, int.MaxValue));
        // Without a slash at the end, callers can append "/name" themselves.
        Assert.All([device.DataFolder, device.CacheFolder, device.ResourcesFolder], folder => Assert.False(folder.EndsWith('/')));
    }
}
