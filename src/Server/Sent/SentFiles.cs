using System.Collections.Concurrent;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace Lockwork.Server;

/// <summary>The files that the server sends: archives as they lie there, and models that only the game can read.</summary>
internal sealed class SentFiles(string folder, ServerKeys keys)
{
    private const string ModelFolder = "models/", ArchiveFolder = "archives/", PictureFolder = "pictures/";

    /// <summary>The same at each start, or the archive would count as another.</summary>
    private static readonly DateTimeOffset entryDate = new(2026, 1, 1, 0, 0, 0, TimeSpan.Zero);

    private readonly ConcurrentDictionary<string, (DateTime Written, string Version)> versions = [];

    /// <summary>Archives on their way. All who fetch one at the same time get the same bytes.</summary>
    private readonly Dictionary<string, (DateTime Written, WeakReference<byte[]> Bytes)> underway = [];

    /// <summary>The items, read when they are first asked for, and once more when that failed.</summary>
    public Catalogue Catalogue => catalogue.Value;

    private readonly Lazy<Catalogue> catalogue = new(() =>
    {
        string path = folder + ArchiveFolder + ArchiveNames.Catalogue + ArchiveNames.Extension;
        using FileStream? archive = File.Exists(path) ? File.OpenRead(path) : null;
        return Catalogue.Read(archive, ReadText(folder, "items"));
    }, LazyThreadSafetyMode.PublicationOnly);

    /// <summary>In the player's language where there is such a file; empty when there is none at all.</summary>
    public string Text(string name, string language = "")
    {
        string text = language.Length > 0 && IsName(language) ? ReadText(folder, $"{name}.{language}") : "";
        return text.Length > 0 ? text : ReadText(folder, name);
    }

    public bool HasArchive(string name) => File.Exists(folder + ArchiveFolder + name + ArchiveNames.Extension);

    /// <summary>Null when there is no such archive, here and below.</summary>
    /// <param name="name">With its ending.</param>
    public byte[]? Archive(string name)
    {
        if (FileOf(name) is not { } path) return null;
        lock (underway)
        {
            DateTime written = File.GetLastWriteTimeUtc(path);
            if (underway.TryGetValue(path, out var known) && known.Written == written && known.Bytes.TryGetTarget(out byte[]? bytes)) return bytes;
            bytes = File.ReadAllBytes(path);
            if (IsModel(path)) bytes = Wrap(Path.GetFileNameWithoutExtension(name), bytes);
            underway[path] = (written, new(bytes));
            return bytes;
        }
    }

    /// <summary>A digest of the archive: 32 digits.</summary>
    public string? ArchiveVersion(string name)
    {
        if (FileOf(name) is not { } path) return null;
        DateTime written = File.GetLastWriteTimeUtc(path);
        if (versions.TryGetValue(path, out var known) && known.Written == written) return known.Version;
        string version = Convert.ToHexStringLower(MD5.HashData(Archive(name)!));
        versions[path] = (written, version);
        return version;
    }

    public byte[]? Picture(string name)
    {
        string path = folder + PictureFolder + name;
        return IsFileName(name) && File.Exists(path) ? File.ReadAllBytes(path) : null;
    }

    /// <summary>What a model's archive is scrambled with, beside the signing text.</summary>
    public string SeedOf(string key) =>
        Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.UTF8.GetBytes(keys.SigningText), Encoding.UTF8.GetBytes(key)))[..32];

    /// <summary>What the answer to opening a model tells of it.</summary>
    public string ModelText(string key, string suffix) => ReadText(folder, ModelFolder + key + suffix);

    private static string ReadText(string folder, string name)
    {
        string path = $"{folder}{name}.txt";
        return File.Exists(path) ? File.ReadAllText(path) : "";
    }

    private string? FileOf(string name)
    {
        if (!IsFileName(name) || !name.EndsWith(ArchiveNames.Extension, StringComparison.Ordinal)) return null;
        string archive = folder + ArchiveFolder + name, model = folder + ModelFolder + name;
        return File.Exists(archive) ? archive : File.Exists(model) ? model : null;
    }

    private bool IsModel(string path) => path.StartsWith(folder + ModelFolder, StringComparison.Ordinal);

    private byte[] Wrap(string key, byte[] inner)
    {
        Util.XorBytes(inner, Util.Md5Hex(SeedOf(key) + keys.SigningText));
        var bytes = new MemoryStream(inner.Length + 1024);
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create, leaveOpen: true))
        {
            // Scrambled bytes can't be packed.
            ZipArchiveEntry entry = zip.CreateEntry(key + ".bytes", CompressionLevel.NoCompression);
            entry.LastWriteTime = entryDate;
            using Stream stream = entry.Open();
            stream.Write(inner);
        }
        return bytes.ToArray();
    }

    /// <summary>Nothing that leads to another folder.</summary>
    private static bool IsFileName(string name) => name.Split('.') is [var start, var ending] && IsName(start) && IsName(ending);

    private static bool IsName(string text) => text.Length > 0 && text.All(static c => char.IsAsciiLetterOrDigit(c) || c is '_' or '-');
}
