/*
 * Gathers named files in memory and packs them into a zip. Add checks each one and stores it under
 * the archive's folder, and Pack writes them in the order in which they came, so that order is
 * part of the result. Packing leaves the list as it was.
 */
using System.IO.Compression;
using System.Text;

namespace Lockwork.Content.Archives;

/// <summary>An archive that is being filled. The same files give the same bytes, and so the same version.</summary>
internal sealed class ArchiveFile(string folder = "")
{
    private static readonly DateTimeOffset age = new(2026, 1, 1, 0, 0, 0, TimeSpan.Zero);

    private readonly string prefix = folder.Length > 0 ? $"assets/{folder}/" : "";
    private readonly List<(string Name, byte[] Bytes)> files = [];

    public IReadOnlyList<(string Name, byte[] Bytes)> Files => files;

    /// <param name="name">With its ending, below the archive's folder.</param>
    public void Add(string name, byte[] bytes)
    {
        name = prefix + name;
        if (name != name.ToLowerInvariant()) throw new InvalidDataException($"{name} has capitals: the game would never find it.");
        if (files.Exists(file => file.Name == name)) throw new InvalidDataException($"{name} comes twice.");
        files.Add((name, bytes));
    }

    public void Add(string name, string text) => Add(name, Encoding.UTF8.GetBytes(text));

    public byte[] Pack()
    {
        var bytes = new MemoryStream();
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create))
            foreach ((string name, byte[] file) in files)
            {
                ZipArchiveEntry entry = zip.CreateEntry(name, IsPacked(name) ? CompressionLevel.NoCompression : CompressionLevel.Optimal);
                // Has to be set before the entry is opened, and to a fixed day: the present time
                // would make the bytes differ from run to run.
                entry.LastWriteTime = age;
                using Stream stream = entry.Open();
                stream.Write(file);
            }
        // Disposing the zip has written its list of entries and closed the stream; ToArray still
        // works on a closed one.
        return bytes.ToArray();
    }

    private static bool IsPacked(string name) => Path.GetExtension(name) is ".png" or ".ogg" or ".jpg";
}
