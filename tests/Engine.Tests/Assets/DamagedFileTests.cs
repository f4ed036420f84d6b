/*
 * Feeds broken files to the readers of pictures, sounds, models, materials, scenes and archives,
 * and checks time and memory. Kinds pairs a sound sample with its reader; Damage makes a different
 * wreck of it for each seed, and Ends runs the reader in a task so that a hang becomes a failed
 * assertion. Two more tests build special cases by hand: a sound whose piece claims an enormous
 * length, and an archive whose small pictures unpack to huge ones. A reader may answer null, but
 * may not throw.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;
using Lockwork.Engine.Assets;
using Lockwork.Engine.Audio;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;
using Lockwork.Engine.Tests.Audio;

namespace Lockwork.Engine.Tests.Assets;

/// <summary>Whatever happened to a file on its way here: reading it ends soon, takes no more memory than it may, and throws nothing.</summary>
public sealed class DamagedFileTests : IDisposable
{
    private const int Rounds = 500;
    /// <summary>
    /// Measured by what is allocated during one read, even if it is freed again at once.
    /// </summary>
    private const long MostBytes = 100_000_000;

    private static readonly byte[] Picture = new Texture(40, 30).EncodePng();
    private static readonly byte[] Material = "shader = model/lit\ncolor = 1 0.6 0.1 1\ntexture = a\n# end\ncolor rim = 0.2 0.2 0.2"u8.ToArray();
    private static readonly byte[] Level = "scene 1\n\ntemplate Board\n  layer 3\n  object Plate\n    at 0 1 0\n\ncopy Board Left\n  at -2 0 0\nobject Lamp\n  tag x\n"u8.ToArray();

    /// <summary>
    /// Has to stand below the samples: static fields are initialised in the order of the text, and
    /// a table placed above them would pick up null.
    /// </summary>
    private static readonly Dictionary<string, (byte[] File, Action<byte[]> Read)> Kinds = new()
    {
        ["picture"] = (Picture, file => Texture.Decode(file)),
        ["sound"] = (AudioTests.Wave(0.1f), file => AudioClip.Decode(file, "sound")),
        ["music"] = (AudioTests.Tone(), file => AudioClip.Decode(file, "music")),
        ["model"] = (TestModel.Write(), file => ModelAsset.Read(file, "model")),
        ["material"] = (Material, file => MaterialFile.Read(Encoding.UTF8.GetString(file), "material", _ => null)),
        ["level"] = (Level, file => ReadAll(Zip(("level.scene", file)))),
        ["archive"] = (Zip(("a.png", Picture), ("b.wav", AudioTests.Wave(0.1f)), ("c.material", Material), ("d.glb", TestModel.Write()), ("e.scene", Level)), ReadAll),
    };

    private readonly Host host = TestHost.WithoutWindow();

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData("picture")]
    [InlineData("sound")]
    [InlineData("music")]
    [InlineData("model")]
    [InlineData("material")]
    [InlineData("level")]
    [InlineData("archive")]
    public void Reading_ends_within_its_limits(string kind)
    {
        (byte[] sound, Action<byte[]> read) = Kinds[kind];
        // Console.Error belongs to the whole process, so it is put back in the finally block even
        // when an assertion fails.
        TextWriter terminal = Console.Error;
        Console.SetError(TextWriter.Null);
        try
        {
            for (int seed = 0; seed < Rounds; seed++)
            {
                // Round 0 reads the undamaged file. After that the seed alone decides the damage,
                // so the number in a failure message is enough to repeat it.
                byte[] file = seed == 0 ? sound : Damage(sound, new Random(seed));
                // The counter covers managed allocations on all threads, which is needed because
                // the read runs in a task.
                long before = GC.GetTotalAllocatedBytes();
                // False means only that the time ran out; an exception in the reader comes out of
                // Wait and fails the test by itself.
                Assert.True(Ends(() => read(file)), $"Damage {seed} hangs.");
                Assert.True(GC.GetTotalAllocatedBytes() - before < MostBytes, $"Damage {seed} takes {GC.GetTotalAllocatedBytes() - before} bytes.");
            }
        }
        finally
        {
            Console.SetError(terminal);
        }
    }

    [Fact]
    public void A_sound_with_a_piece_as_long_as_can_be_has_an_end()
    {
        // The four length bytes are little-endian 0xFFFFFFF8. Taken as a signed number that is -8,
        // which would cancel the 8 bytes of the piece's own head and lead a careless loop back to
        // the same piece for ever.
        byte[] file = [.. "RIFF    WAVEjunk"u8, 0xF8, 0xFF, 0xFF, 0xFF, .. new byte[20]];
        Assert.True(Ends(() => Assert.Null(AudioClip.Decode(file, "junk"))));
    }

    [Fact]
    public void A_small_archive_unpacks_to_no_more_than_there_may_be()
    {
        // 8192 x 8191 is 67,100,672 pixels, or 268,402,688 bytes at four bytes a pixel, from a
        // file of at most 20,000 bytes.
        byte[] huge = BlackPicture(8192, 8191);
        Assert.InRange(huge.Length, 1, 20_000);
        // The header with its huge size is whole here, but the pixels break off.
        Assert.Null(Texture.Decode(huge.AsSpan(0, 1000)));

        AssetArchive archive = AssetArchiveTests.Load(Zip(("a.png", huge), ("b.png", huge)))!;
        Texture first = archive.Texture("a")!;
        // The first picture is still held and leaves no room for the second. Once it is disposed
        // the same request succeeds, so the limit counts what is alive and a refusal is not
        // remembered.
        Assert.Null(archive.Texture("b"));
        first.Dispose();
        Assert.NotNull(archive.Texture("b"));
        archive.Unload();
    }

    /// <summary>One bit a pixel.</summary>
    private static byte[] BlackPicture(int width, int height)
    {
        var pixels = new MemoryStream();
        // A row is one filter byte and one bit a pixel, so width has to be a multiple of 8: 8192
        // gives 1025 bytes. Zeros mean no filter and black. The packer is closed before the bytes
        // are taken, since closing writes the last of them.
        using (var packer = new ZLibStream(pixels, CompressionLevel.SmallestSize)) packer.Write(new byte[(width / 8 + 1) * height]);
        var file = new MemoryStream();
        file.Write([0x89, .. "PNG\r\n\u001a\n"u8]);
        byte[] header = new byte[13];
        BinaryPrimitives.WriteInt32BigEndian(header, width);
        BinaryPrimitives.WriteInt32BigEndian(header.AsSpan(4), height);
        header[8] = 1;
        foreach (byte[] chunk in (byte[][])[[.. "IHDR"u8, .. header], [.. "IDAT"u8, .. pixels.ToArray()], [.. "IEND"u8]])
        {
            byte[] number = new byte[4];
            // The array starts with the four letters of the chunk's type, which the length leaves
            // out but the checksum includes. IHDR has 17 bytes here and states 13; IEND states 0.
            BinaryPrimitives.WriteInt32BigEndian(number, chunk.Length - 4);
            file.Write([.. number, .. chunk]);
            BinaryPrimitives.WriteUInt32BigEndian(number, Crc32.Of(chunk));
            file.Write(number);
        }
        return file.ToArray();
    }

    /// <summary>What throws fails the test.</summary>
    private static bool Ends(Action read) => Task.Run(read).Wait(RealTime.Patience);

    /// <summary>Bytes are wrong, the end is missing, or a piece comes once more elsewhere.</summary>
    private static byte[] Damage(byte[] sound, Random random)
    {
        // The start of the copied piece is drawn first and is the lower bound for its end, so the
        // range is never reversed.
        int at = random.Next(sound.Length), from = random.Next(sound.Length), to = random.Next(from, sound.Length);
        byte[] file = random.Next(4) switch
        {
            0 => sound[..at],
            1 => [.. sound[..at], .. sound[from..to], .. sound[at..]],
            _ => [.. sound],
        };
        // Up to three bytes are overwritten. The length check is needed because a cut at 0 leaves
        // an empty file, where even index 0 is out of range. If nothing was cut or inserted and no
        // hit is drawn, the file stays as it was.
        for (int hits = random.Next(4); hits > 0 && file.Length > 0; hits--) file[random.Next(file.Length)] = (byte)random.Next(256);
        return file;
    }

    private static void ReadAll(byte[] zip)
    {
        // An archive too broken to open gives null, which is a proper end.
        if (AssetArchive.Load(zip).Result is not { } archive) return;
        foreach (string name in archive.AssetNames)
        {
            // Every name is asked for as every kind, so a reader also meets names that belong to
            // another kind.
            archive.Texture(name);
            archive.Clip(name);
            archive.Material(name);
            archive.Model(name);
        }
        foreach (string name in archive.ScenePaths) Host.Scene.Load(archive, name);
        archive.Unload();
    }

    private static byte[] Zip(params (string Name, byte[] Bytes)[] files)
    {
        // The archive writes its directory when it is disposed, so the bytes are taken after that;
        // a MemoryStream still gives them once closed. In Create mode one entry has to be closed
        // before the next is opened.
        var stream = new MemoryStream();
        using (var zip = new ZipArchive(stream, ZipArchiveMode.Create))
            foreach ((string name, byte[] bytes) in files)
                using (Stream entry = zip.CreateEntry(name).Open()) entry.Write(bytes);
        return stream.ToArray();
    }
}
