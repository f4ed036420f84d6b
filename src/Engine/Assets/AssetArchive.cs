using System.IO.Compression;
using Lockwork.Engine.Audio;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Engine.Assets;

/// <summary>A zip of ordinary files, held in memory. Names are paths with their extension.</summary>
public sealed class AssetArchive
{
    /// <summary>Deflate packs nothing tighter: an entry that claims more is a lie, and no memory is set aside for it.</summary>
    private const long TightestPacking = 1032;

    /// <summary>What all files of one archive may come to, unpacked, together with the pictures made from them. Ours need a tenth.</summary>
    private const long MostBytes = 500_000_000;

    private readonly List<string> names = [];
    private readonly List<string> scenes = [];
    private readonly Dictionary<string, byte[]> files = new(StringComparer.OrdinalIgnoreCase);
    private readonly Dictionary<string, ModelAsset> models = new(StringComparer.OrdinalIgnoreCase);
    private readonly Dictionary<string, Texture> textures = new(StringComparer.OrdinalIgnoreCase);
    private readonly Dictionary<string, AudioClip> clips = new(StringComparer.OrdinalIgnoreCase);

    private readonly Lock gate = new();
    private bool closed;

    /// <summary>Bytes of the unpacked files, and of pictures that are being decoded right now.</summary>
    private long unpacked, decoding;

    private AssetArchive() { }

    public string Name { get; set; } = "";

    /// <summary>In the order of the archive.</summary>
    public IReadOnlyList<string> AssetNames
    {
        get { lock (gate) return [.. names]; }
    }

    /// <summary>The levels in it, which aren't among the assets.</summary>
    public IReadOnlyList<string> ScenePaths => scenes;

    /// <summary>Unpacks on another thread, and reads the models there too; the result is null when the archive is damaged.</summary>
    public static Task<AssetArchive?> Load(byte[] bytes) => Load(new MemoryStream(bytes, writable: false));

    /// <summary>The same of a file, which is never in memory as a whole.</summary>
    /// <param name="packed">Closed at the end.</param>
    public static Task<AssetArchive?> Load(Stream packed) => Task.Run(() =>
    {
        var archive = new AssetArchive();
        using Stream _ = packed;
        try
        {
            archive.Unpack(packed);
            if (archive.scenes.Count > 0) archive.ReadAhead();
            return archive;
        }
        catch (Exception e)
        {
            Host.Log.Error($"An asset archive of {packed.Length} bytes is damaged: {e.GetBaseException().Message}");
            archive.Unload();
            return null;
        }
    });

    /// <summary>By full name, or by the bare file name of an asset of the wanted kind; letter case doesn't count. Null when missing.</summary>
    public Texture? Texture(string name)
    {
        string? full;
        byte[] file;
        lock (gate)
        {
            full = Find(name, AssetKind.Texture);
            if (full == null) return null;
            // Screens ask anew each time they open.
            if (textures.TryGetValue(full, out Texture? known) && !known.Disposed) return known;
            file = files[full];
        }
        if (Decode(full, file) is not { } texture) return null;
        lock (gate)
        {
            bool late = textures.TryGetValue(full, out Texture? known) && !known.Disposed;
            if (!closed && !late) return textures[full] = texture;
            texture.Dispose();
            return closed ? null : known;
        }
    }

    /// <summary>As <see cref="Texture"/>, but a copy for the caller alone, who frees it.</summary>
    public Texture? OwnTexture(string name) => FileOf(name, AssetKind.Texture) is ({ } full, { } file) ? Decode(full, file) : null;

    /// <inheritdoc cref="Texture"/>
    public string? Text(string name) => FileOf(name, AssetKind.Text) is var (_, file) && file != null ? TextFile.Decode(file) : null;

    /// <inheritdoc cref="Texture"/>
    public byte[]? Bytes(string name) => FileOf(name, AssetKind.Bytes).File;

    /// <inheritdoc cref="Texture"/>
    public AudioClip? Clip(string name)
    {
        if (FileOf(name, AssetKind.Clip) is not ({ } full, { } file)) return null;
        lock (gate)
            if (clips.TryGetValue(full, out AudioClip? known)) return known;
        return AudioClip.Decode(file, Path.GetFileNameWithoutExtension(full)) ?? Damaged<AudioClip>(full);
    }

    /// <summary>A new one at each call, with the archive's textures.</summary>
    public Material? Material(string name) => FileOf(name, AssetKind.Material) is ({ } full, { } file) ? MaterialFile.Read(TextFile.Decode(file), full, Texture) : null;

    /// <inheritdoc cref="Texture"/>
    public ModelAsset? Model(string name)
    {
        lock (gate) return Find(name, AssetKind.Model) is { } full ? models.GetValueOrDefault(full) : null;
    }

    /// <summary>The first one in the order of the archive.</summary>
    public ModelAsset? FirstModel()
    {
        lock (gate) return names.Find(models.ContainsKey) is { } first ? models[first] : null;
    }

    internal IEnumerable<Material> ModelMaterials()
    {
        lock (gate) return [.. models.Values.SelectMany(static model => model.Materials)];
    }

    /// <summary>Closes the archive, and frees everything that was made from it.</summary>
    public void Unload()
    {
        using Lock.Scope _ = gate.EnterScope();
        closed = true;
        foreach (Texture texture in textures.Values) texture.Dispose();
        foreach (ModelAsset model in models.Values) model.Free();
        textures.Clear();
        models.Clear();
        clips.Clear();
        files.Clear();
        names.Clear();
        scenes.Clear();
    }

    private void Unpack(Stream packed)
    {
        using var zip = new ZipArchive(packed, ZipArchiveMode.Read, leaveOpen: true);
        foreach (ZipArchiveEntry entry in zip.Entries)
        {
            if (entry.FullName.EndsWith('/')) continue;
            if (entry.Length > (entry.CompressedLength + 1) * TightestPacking || (unpacked += entry.Length) > MostBytes)
                throw new InvalidDataException($"{entry.FullName} claims to be {entry.Length} bytes long.");
            var file = new byte[entry.Length];
            using (Stream stream = entry.Open()) stream.ReadExactly(file);
            if (Crc32.Of(file) != entry.Crc32) throw new InvalidDataException($"{entry.FullName} isn't what was packed.");
            if (!files.TryAdd(entry.FullName, file)) continue;
            (Is(entry.FullName, AssetKind.Scene) ? scenes : names).Add(entry.FullName);
        }
        // The largest takes as long as all others together.
        Parallel.ForEach(names.FindAll(static name => Is(name, AssetKind.Model)), name =>
        {
            if (ModelAsset.Read(files[name], Path.GetFileNameWithoutExtension(name)) is not { } model) return;
            lock (gate)
            {
                models.Add(name, model);
                if ((unpacked += model.Textures.Sum(t => t.Size)) > MostBytes) throw new InvalidDataException("Its models are too large.");
            }
        });
    }

    /// <summary>The text of a level.</summary>
    public string? SceneText(string name) => FileOf(name, AssetKind.Scene) is var (_, file) && file != null ? TextFile.Decode(file) : null;

    /// <summary>A level needs its pictures and sounds all at once, and the game mustn't stand still meanwhile.</summary>
    private void ReadAhead() => Parallel.ForEach([.. names], name =>
    {
        if (Is(name, AssetKind.Texture)) Texture(name);
        else if (Is(name, AssetKind.Clip) && Clip(name) is { } clip)
            lock (gate) clips[name] = clip;
    });

    /// <summary>With mipmaps: cards, maps and models show their pictures at any size.</summary>
    private Texture? Decode(string name, byte[] file)
    {
        long size = Graphics.Texture.SizeOf(file);
        if (!SetAside(size))
        {
            Host.Log.Error($"{name} doesn't fit any more: all that the archive {Name} holds is too large.");
            return null;
        }
        try
        {
            if (Graphics.Texture.Decode(file, mipmaps: true) is not { } texture) return Damaged<Texture>(name);
            texture.Name = Path.GetFileNameWithoutExtension(name);
            return texture;
        }
        finally
        {
            lock (gate) decoding -= size;
        }
    }

    /// <summary>A small file may promise a huge picture: no memory is taken for it before this has agreed.</summary>
    private bool SetAside(long size)
    {
        lock (gate)
        {
            long total = unpacked + decoding + size;
            foreach (Texture texture in textures.Values)
                if (!texture.Disposed) total += texture.Size;
            if (total > MostBytes) return false;
            decoding += size;
            return true;
        }
    }

    private T? Damaged<T>(string file) where T : class
    {
        Host.Log.Error($"{file} in the archive {Name} is damaged.");
        return null;
    }

    private (string? Name, byte[]? File) FileOf(string name, AssetKind kind)
    {
        lock (gate) return Find(name, kind) is { } full ? (full, files[full]) : default;
    }

    private string? Find(string name, AssetKind kind)
    {
        if (files.ContainsKey(name) && (Is(name, kind) || kind == AssetKind.Bytes)) return name;
        foreach (string extension in kind.Extensions())
        {
            string file = name + extension;
            foreach (string full in kind == AssetKind.Scene ? scenes : names)
                if (Path.GetFileName(full.AsSpan()).Equals(file, StringComparison.OrdinalIgnoreCase)) return full;
        }
        return null;
    }

    private static bool Is(string name, AssetKind kind)
    {
        foreach (string extension in kind.Extensions())
            if (name.EndsWith(extension, StringComparison.OrdinalIgnoreCase)) return true;
        return false;
    }
}
