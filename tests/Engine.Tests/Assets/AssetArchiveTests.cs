/*
 * Tests AssetArchive on zip files built in memory: how assets are listed and found, how textures
 * are kept, and what becomes of damaged data. The Zip helpers make the bytes and Load waits for
 * the result on the test's own thread. For the damaged cases, Changed alters a single byte of a
 * sound archive, and Directory finds the place in it that describes the first file.
 */
using System.IO.Compression;
using System.Text;
using Lockwork.Engine.Assets;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Engine.Tests.Assets;

public sealed class AssetArchiveTests : IDisposable
{
    private readonly Host host = TestHost.WithoutWindow();
    private readonly List<string> log = TestHost.ReadLog();

    public void Dispose() => host.Dispose();

    [Fact]
    public void Assets_are_listed_in_order_and_found_by_full_or_by_bare_name_and_kind()
    {
        AssetArchive archive = Load(
            ("assets/Parts/b.txt", "rows"), ("assets/a.bytes", "\0\u0001"), ("assets/b.bytes", "edges"), ("range.scene", "level"))!;
        Assert.Equal(["assets/Parts/b.txt", "assets/a.bytes", "assets/b.bytes"], archive.AssetNames);
        Assert.Equal(["range.scene"], archive.ScenePaths);

        Assert.Equal("rows", archive.Text("ASSETS/parts/B.TXT"));
        // Two assets share the bare name b; the kind asked for decides between them, so Text gives
        // rows and Bytes gives edges.
        Assert.Equal("rows", archive.Text("B"));
        Assert.Equal("edges", Encoding.UTF8.GetString(archive.Bytes("b")!));
        Assert.Equal([0, 1], archive.Bytes("assets/a.bytes")!);
        // The name exists, but only as bytes, and another kind is no match.
        Assert.Null(archive.Text("a"));
        Assert.Null(archive.Text("assets/a"));
        Assert.Null(archive.Texture("b"));

        // After unloading, lookups give null instead of throwing.
        archive.Unload();
        Assert.Empty(archive.AssetNames);
        Assert.Null(archive.Text("b"));
    }

    [Fact]
    public void A_picture_is_read_once_and_again_only_when_it_was_disposed_of()
    {
        AssetArchive archive = Load(Zip(("assets/a.png", new Texture(2, 2).EncodePng())))!;
        Texture first = archive.Texture("a")!;
        // Full and bare name lead to the same object, so a texture is not read twice under two
        // names.
        Assert.Same(first, archive.Texture("assets/A.png"));
        first.Dispose();
        // A disposed texture is of no use to the next caller, so the archive has to read a new
        // one.
        Assert.False(archive.Texture("a")!.Disposed);
    }

    [Fact]
    public void A_damaged_archive_gives_null_and_a_line_in_the_log()
    {
        byte[] sound = Zip(("assets/a.txt", new string('x', 500)), ("assets/b.txt", "plain"));
        // In a zip file the first entry begins with a header of 30 bytes and its name, 12 letters
        // here, so the packed data starts at byte 42.
        int data = 30 + "assets/a.txt".Length;
        var damaged = new Dictionary<string, byte[]>
        {
            ["nothing"] = [],
            ["noise"] = [.. Enumerable.Range(0, 400).Select(i => (byte)(i * 37))],
            ["half of it"] = sound[..(sound.Length / 2)],
            ["another letter"] = Changed(sound, data, b => (byte)(b ^ 4)),
            // The length after unpacking, in the directory at the end.
            ["an absurd length"] = Changed(sound, Directory(sound) + 27, _ => 0x7F),
        };
        foreach ((string name, byte[] bytes) in damaged)
        {
            // Emptied for each case, so that an earlier case's line cannot pass for this one's.
            log.Clear();
            Assert.True(Load(bytes) == null, name);
            // The log is looked at only after a frame has run.
            host.Step(TestHost.Frame);
            Assert.Contains(log, line => line.StartsWith("Error") && line.Contains("archive"));
        }
        // The same bytes load when nothing is changed, so the failures above come from the damage.
        Assert.NotNull(Load(sound));
    }

    private static AssetArchive? Load(params (string, string)[] files) => Load(Zip(files));

    /// <summary>Waits on the spot: a test that awaits goes on in another thread, away from its host.</summary>
    internal static AssetArchive? Load(byte[] zip) => AssetArchive.Load(zip).Result;

    private static byte[] Zip(params (string Name, string Text)[] files) =>
        Zip([.. files.Select(f => (f.Name, Encoding.UTF8.GetBytes(f.Text)))]);

    private static byte[] Zip(params (string Name, byte[] Bytes)[] files)
    {
        var stream = new MemoryStream();
        // The archive writes its directory only when it is disposed of, so this block has to end
        // before the bytes are taken. ToArray still works on the stream closed by then.
        using (var zip = new ZipArchive(stream, ZipArchiveMode.Create))
            foreach ((string name, byte[] bytes) in files)
                using (Stream entry = zip.CreateEntry(name).Open()) entry.Write(bytes);
        return stream.ToArray();
    }

    /// <summary>
    /// Works on a copy, because the sound archive is needed for the other cases.
    /// </summary>
    private static byte[] Changed(byte[] bytes, int at, Func<byte, byte> change)
    {
        byte[] copy = [.. bytes];
        copy[at] = change(copy[at]);
        return copy;
    }

    /// <summary>
    /// Finds the first directory entry by its signature. From there the unpacked length takes bytes
    /// 24 to 27, lowest first, so 0x7F in byte 27 claims more than two billion bytes.
    /// </summary>
    private static int Directory(byte[] zip) => zip.AsSpan().IndexOf("PK\u0001\u0002"u8);
}
