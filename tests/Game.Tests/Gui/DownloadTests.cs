using Lockwork.Engine.Assets;
using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Foundation;

namespace Lockwork.Game.Tests.Gui;

public sealed class DownloadTests : IDisposable
{
    private const string Archive = "archives/pictures.zip", Version = Archive + ".version";
    private static readonly string first = new('1', 32), second = new('a', 32);

    private readonly FileServer server = new();
    private readonly HeadlessGame game = new();
    private readonly Controller controller = new SceneObject("controller").Add<Controller>();

    /// <summary>What the callbacks got: the archive's text, or null and the error.</summary>
    private readonly List<(string Address, string? Text, string? Error)> arrived = [];

    public DownloadTests()
    {
        server.Files[Archive] = Archives.Zip(("hello.txt", Archives.Text("one")));
        server.Put(Version, first);
    }

    private string Address => server.Address + Archive;

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    [Fact]
    public void An_archive_is_fetched_once_for_each_version()
    {
        Assert.Equal("one", Load(BundleCacheStatus.Missing));
        Assert.Equal([Version, Archive], server.Asked());
        string address = Address;
        Assert.Equal(first, controller.GetCachedBundleVersion(ref address));

        Assert.Equal("one", Load(BundleCacheStatus.Cached));
        Assert.Equal([Version], server.Asked());

        server.Files[Archive] = Archives.Zip(("hello.txt", Archives.Text("two")));
        server.Put(Version, second);
        Assert.Equal("two", Load(BundleCacheStatus.Outdated));
    }

    [Theory]
    [InlineData("1111111111111111111111111111111")]
    [InlineData("111111111111111111111111111111111")]
    [InlineData("1111111111111111111111111111111g")]
    [InlineData("00000000000000000000000000000000")]
    public void An_archive_without_a_proper_version_is_not_kept(string version)
    {
        Load();
        server.Put(Version, version);
        Assert.Equal("one", Load(BundleCacheStatus.Unversioned));
        server.Asked();
        Assert.Equal("one", Load(BundleCacheStatus.Unversioned));
        Assert.Equal([Version, Archive], server.Asked());

        // The one that was loaded before still serves a game without a network.
        string address = Address;
        Assert.Equal(first, controller.GetCachedBundleVersion(ref address));
    }

    [Fact]
    public void Without_a_server_the_last_version_does()
    {
        Load();
        server.Dispose();
        Assert.Equal("one", Load(BundleCacheStatus.Cached));

        controller.GoOffline();
        Assert.Equal("one", Load(BundleCacheStatus.Cached));

        // Another host may serve the same archive: the one that it came from counts.
        Assert.NotNull(controller.StartBundleDownload("http://127.0.0.1:9/archives/pictures.zip", "", Note));
        WaitFor(1);
        Assert.Equal((Address, "one", null), arrived[0]);
    }

    [Fact]
    public void Offline_what_is_not_on_disk_fails_at_once()
    {
        controller.GoOffline();
        Assert.Null(controller.StartBundleDownload(Address, "", Note));
        Assert.Equal([(Address, null, "")], arrived);
        Assert.False(controller.IsDownloadActive(Address));
    }

    [Fact]
    public void The_same_file_is_not_fetched_twice_at_a_time()
    {
        Assert.NotNull(controller.StartBundleDownload(Address, "", Note));
        Assert.True(controller.IsDownloadActive("elsewhere/Pictures.ZIP"));
        Assert.Null(controller.StartBundleDownload(server.Address + "archives/other/PICTURES.zip", "", Note));
        WaitFor(1);
        Assert.Single(arrived);
        Assert.False(controller.IsDownloadActive(Address));
    }

    [Fact]
    public void Who_queues_for_a_file_gets_it_after_the_first()
    {
        Assert.NotNull(controller.StartBundleDownload(Address, "", Note));
        Assert.NotNull(controller.StartBundleDownload(Address, "", Note, queued: true));
        Assert.NotNull(controller.StartBundleDownload(Address, "", Note, queued: true));
        WaitFor(3);
        Assert.All(arrived, one => Assert.Equal("one", one.Text));
        Assert.Single(server.Asked(), Archive);
    }

    [Fact]
    public void Whatever_ends_a_download_frees_its_name()
    {
        _ = game.Errors;
        // A refusal, without a word to the caller.
        End(controller.StartBundleDownload(Address, "", Note, query: (_, _, _) => false));
        // An exception of the caller's.
        End(controller.StartBundleDownload(Address, "", Note, query: (_, _, _) => throw new InvalidOperationException("a test's own failure")));
        // Stopping it.
        Routine? download = controller.StartBundleDownload(Address, "", Note);
        download!.Stop();
        End(download);
        Assert.Empty(arrived);
        Assert.DoesNotContain(Archive, server.Asked());

        void End(Routine? download)
        {
            Assert.NotNull(download);
            game.WaitUntil(() => !download.Running);
            Assert.False(controller.IsDownloadActive(Address));
        }
    }

    [Fact]
    public void What_breaks_off_on_the_way_can_be_asked_for_again()
    {
        server.CutOff = Archive;
        Assert.Null(Load(BundleCacheStatus.Missing));
        Assert.False(string.IsNullOrEmpty(arrived[0].Error));
        server.CutOff = Version;
        Assert.Equal("one", Load(BundleCacheStatus.Unversioned));
        server.CutOff = null;
        Assert.Equal("one", Load(BundleCacheStatus.Missing));
    }

    [Fact]
    public void A_damaged_archive_is_an_error_and_never_kept()
    {
        _ = game.Errors;
        byte[] whole = server.Files[Archive];
        server.Files[Archive] = whole[..^30];
        Assert.Null(Load());
        Assert.False(string.IsNullOrEmpty(arrived[0].Error));
        server.Files[Archive] = whole;
        Assert.Equal("one", Load(BundleCacheStatus.Missing));

        // Damaged on the disk, it is fetched anew.
        string file = Directory.GetFiles(Host.Downloads.Folders[0].Path).Single();
        File.WriteAllBytes(file, whole[..^30]);
        server.Asked();
        Assert.Equal("one", Load(BundleCacheStatus.Cached));
        Assert.Equal([Version, Archive], server.Asked());
        Assert.Equal(whole, File.ReadAllBytes(file));
    }

    [Fact]
    public void The_controller_has_the_last_word_on_an_address()
    {
        controller.Rewrite = address => address.Replace("wrong", "archives");
        Assert.NotNull(controller.StartBundleDownload(server.Address + "wrong/pictures.zip", "", Note));
        WaitFor(1);
        Assert.Equal((Address, "one", null), arrived[0]);
        Assert.False(controller.IsDownloadActive(Address));
    }

    [Fact]
    public void Texts_arrive_as_they_are_or_with_an_error()
    {
        server.Put("news.txt", "Новости\n2");
        var heard = new List<(string? Text, object? State, bool Failed)>();
        TextDownloadCallback note = (_, text, state, error) => heard.Add((text, state, error != null));
        controller.StartTextDownload(server.Address + "news.txt", "news", note, 7, showProgress: true);
        Assert.Equal(0, controller.DownloadProgress);
        game.WaitUntil(() => heard.Count == 1);
        controller.StartTextDownload(server.Address + "no.txt", "news", note, 8, describeErrors: true);
        game.WaitUntil(() => heard.Count == 2);
        Assert.Equal([("Новости\n2", 7, false), (null, 8, true)], heard);
        Assert.Contains(game.Lines, line => line.Text.Contains("code 404"));
    }

    /// <summary>The text in the archive that arrives; null when none does.</summary>
    private string? Load(BundleCacheStatus? expected = null)
    {
        arrived.Clear();
        BundleCacheStatus? told = null;
        Assert.NotNull(controller.StartBundleDownload(Address, "pictures", Note, query: (_, status, _) => (told = status) != null));
        WaitFor(1);
        if (expected != null) Assert.Equal(expected, told);
        return arrived[0].Text;
    }

    private void Note(string address, AssetArchive? archive, object? state, string? error) =>
        arrived.Add((address, archive?.Text("hello"), error));

    private void WaitFor(int count) => game.WaitUntil(() => arrived.Count >= count);

    private sealed class Controller : AppControllerBase
    {
        public Func<string, string> Rewrite { get; set; } = address => address;

        public void GoOffline() => OfflineMode = true;

        protected internal override void RewriteUrl(ref string address) => address = Rewrite(address);
    }
}
