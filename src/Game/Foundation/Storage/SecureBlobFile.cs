using System.Buffers.Binary;
using System.Text;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Foundation;

/// <summary>
/// Named pieces of data in one file that only this device finds, and that read back only with the secret
/// they were written with.
/// </summary>
public class SecureBlobFile
{
    private static readonly byte[] EntryMarker = "ENTRY"u8.ToArray();

    private readonly Dictionary<string, byte[]> entries = [];
    private string fileKey = "";

    private string Name { get; set; } = "";

    /// <summary>Empty until the set was opened.</summary>
    public string Path { get; private set; } = "";

    /// <summary>What the file begins with, in ASCII.</summary>
    protected virtual string FileTag => "LOCKWORK BLOBS 1";

    /// <summary>Binds the set to its file without reading it.</summary>
    private void Open(string name, string secret)
    {
        string folder = Host.Device.DataFolder;
        Name = name;
        fileKey = Util.FileKey(secret);
        Path = $"{folder}/{Util.Md5Hex(folder + name + Host.Device.Id)}.dat";
    }

    /// <summary>Keeps a copy; an entry of the same key is replaced.</summary>
    public void Put(string key, byte[] bytes) => entries[key] = [.. bytes];

    /// <summary>The set's own bytes, not a copy; null when there is no such key.</summary>
    public byte[]? Get(string key) => entries.GetValueOrDefault(key);

    public SecureBlobResult SaveAs(string name, string secret)
    {
        Open(name, secret);
        return Save();
    }

    /// <summary>
    /// Replaces the file as a whole: after a failure the old one is still there. Entries that another game has added to it
    /// since stay, and are in this set from now on.
    /// </summary>
    public SecureBlobResult Save()
    {
        if (Path.Length == 0) return SecureBlobResult.NoPath;
        try
        {
            using IDisposable? turn = SafeFile.TakeTurn(Path);
            Dictionary<string, byte[]> there = [];
            ReadFile(there);
            foreach ((string key, byte[] bytes) in there) entries.TryAdd(key, bytes);
            SafeFile.Write(Path, ToBytes());
            return SecureBlobResult.Ok;
        }
        catch (Exception error) when (error is UnauthorizedAccessException or DirectoryNotFoundException or PathTooLongException)
        {
            DevConsole.LogPlain($"Creating the file of {Name} failed: {error.Message}");
            return SecureBlobResult.CreateFailed;
        }
        catch (Exception error)
        {
            return Report(16077, "Saving", error, SecureBlobResult.SaveFailed);
        }
    }

    private byte[] ToBytes()
    {
        string stamp = Util.FileStamp();
        // A reader refuses empty keys and empty data, and everything behind them.
        var written = entries.Where(e => e.Key.Length > 0 && e.Value.Length > 0).ToList();

        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write(Encoding.ASCII.GetBytes(FileTag));
        writer.Write(stamp.Length);
        writer.Write(Encoding.ASCII.GetBytes(stamp));
        writer.Write(written.Count);
        foreach ((string key, byte[] bytes) in written)
        {
            byte[] keyBytes = Encoding.UTF8.GetBytes(key);
            writer.Write(EntryMarker);
            writer.Write(keyBytes.Length);
            writer.Write(bytes.Length);
            writer.Write(keyBytes);
            writer.Write(Scrambled(bytes, stamp, key));
        }
        return file.ToArray();
    }

    /// <summary>Reads the file and adds its entries to the set. After a failure those read so far stay.</summary>
    public SecureBlobResult Load(string name, string secret)
    {
        Open(name, secret);
        return ReadFile(entries);
    }

    private SecureBlobResult ReadFile(Dictionary<string, byte[]> into)
    {
        if (!File.Exists(Path)) return SecureBlobResult.NoFile;
        byte[] file;
        try
        {
            file = File.ReadAllBytes(Path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return SecureBlobResult.OpenFailed;
        }

        ReadOnlySpan<byte> tag = Encoding.ASCII.GetBytes(FileTag);
        if (file.Length < tag.Length) return SecureBlobResult.TooShort;
        if (!file.AsSpan().StartsWith(tag)) return SecureBlobResult.BadHeader;
        try
        {
            return ReadEntries(file.AsSpan(tag.Length), into);
        }
        catch (EndOfStreamException error)
        {
            return Report(15997, "Reading", error, SecureBlobResult.EntryFailed);
        }
        catch (Exception error)
        {
            return Report(16053, "Reading", error, SecureBlobResult.EntryFailed);
        }
    }

    private SecureBlobResult ReadEntries(ReadOnlySpan<byte> rest, Dictionary<string, byte[]> into)
    {
        string stamp = Encoding.ASCII.GetString(Take(ref rest, TakeInt(ref rest)));
        int count = TakeInt(ref rest);
        if (count < 0) return SecureBlobResult.NegativeCount;
        for (int i = 0; i < count; i++)
        {
            if (!Take(ref rest, EntryMarker.Length).SequenceEqual(EntryMarker)) return SecureBlobResult.BadMarker;
            int keyLength = TakeInt(ref rest), length = TakeInt(ref rest);
            if (keyLength <= 0 || length <= 0) return SecureBlobResult.BadLength;
            string key = Encoding.UTF8.GetString(Take(ref rest, keyLength));
            into.Add(key, Scrambled(Take(ref rest, length), stamp, key));
        }
        return SecureBlobResult.Ok;
    }

    private static int TakeInt(ref ReadOnlySpan<byte> rest) =>
        BinaryPrimitives.ReadInt32LittleEndian(Take(ref rest, sizeof(int)));

    private static ReadOnlySpan<byte> Take(ref ReadOnlySpan<byte> rest, int length)
    {
        if (length < 0) throw new InvalidDataException($"A length of {length}");
        if (length > rest.Length) throw new EndOfStreamException($"{length} bytes wanted, {rest.Length} left");
        ReadOnlySpan<byte> taken = rest[..length];
        rest = rest[length..];
        return taken;
    }

    // The same way there and back. The stamp gives every save another key.
    private byte[] Scrambled(ReadOnlySpan<byte> bytes, string stamp, string key)
    {
        byte[] result = bytes.ToArray();
        Util.XorBytes(result, Util.Md5Hex(stamp + fileKey + key));
        return result;
    }

    private SecureBlobResult Report(int code, string what, Exception error, SecureBlobResult result)
    {
        AppController.Instance?.ReportError(code, error.Message);
        DevConsole.LogPlain($"{what} the file of {Name} failed: {error.Message}");
        return result;
    }
}
