using System.Security.Cryptography;
using System.Text;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Foundation;

// Digests, paths (with '/' between folders), files of the player's data folder, and objects by name.
public static partial class Util
{
    private static string platformTag = "";

    /// <summary>32 lower-case digits of the text's UTF-8 bytes. Keys, file names and signatures are made of these.</summary>
    public static string Md5Hex(string text) => Md5HexBytes(Encoding.UTF8.GetBytes(text));

    private static string Md5HexBytes(ReadOnlySpan<byte> bytes) => Convert.ToHexStringLower(MD5.HashData(bytes));

    /// <summary>Part of the scrambling of saved files: they open on this device alone, and with their secret.</summary>
    internal static string FileKey(string secret) => Md5Hex(Host.Device.Id + Reverse(secret));

    /// <summary>The moment of saving; it stands in the file and gives each version a scrambling of its own.</summary>
    internal static string FileStamp() => Now().ToString("yyyy-MM-dd HH:mm:ss.fffffff", Invariant);

    /// <summary>In place, under a repeated key; a second time restores the bytes.</summary>
    public static void XorBytes(Span<byte> bytes, string key)
    {
        int k = 0;
        for (int i = 0; i < bytes.Length; i++)
        {
            bytes[i] ^= (byte)key[k];
            if (++k == key.Length) k = 0;
        }
    }

    public static string FileName(string path) => path[(path.LastIndexOf('/') + 1)..];

    /// <summary>Without a folder it is the path itself.</summary>
    public static string Directory(string path)
    {
        int slash = path.LastIndexOf('/');
        return slash < 0 ? path : path[..slash];
    }

    /// <summary>The file name without its last extension.</summary>
    public static string BaseName(string path)
    {
        string name = FileName(path);
        int dot = name.LastIndexOf('.');
        return dot < 0 ? name : name[..dot];
    }

    /// <summary>A name that begins with its only dot stays.</summary>
    public static void StripExtension(ref string path)
    {
        int dot = path.LastIndexOf('.');
        if (dot > 0) path = path[..dot];
    }

    /// <summary>The second name of a path, or the first where there is no other.</summary>
    public static string PathSegment(string path)
    {
        string[] names = path.Split('/', StringSplitOptions.RemoveEmptyEntries);
        return names.Length > 1 ? names[1] : names.FirstOrDefault("");
    }

    /// <summary>Marks archives that exist once for each platform; empty while one serves all.</summary>
    public static string GetSeparator() => platformTag;

    public static void SetSeparator(string tag) => platformTag = tag;

    /// <summary>Puts the platform's tag into the file name, before its extension, and behind the folder, wherever it is missing.</summary>
    public static string AddVariantSuffix(ref string path)
    {
        if (platformTag.Length == 0) return path;
        int slash = path.LastIndexOf('/');
        string folder = slash < 0 ? "" : path[..slash], name = path[(slash + 1)..];
        if (!name.Contains(platformTag))
        {
            int dot = name.IndexOf('.');
            name = name.Insert(dot < 0 ? name.Length : dot, "_" + platformTag);
        }
        if (!folder.Contains(platformTag)) folder += "_" + platformTag;
        return path = slash < 0 ? name : $"{folder}/{name}";
    }

    /// <summary>Writes a text to the player's data folder and gives its path.</summary>
    public static string WriteTextFile(string name, string text)
    {
        string path = $"{Host.Device.DataFolder}/{name}";
        SafeFile.Write(path, Encoding.UTF8.GetBytes(text));
        return path;
    }

    /// <summary>Null when the file is no picture; throws when it can't be read.</summary>
    public static Texture? LoadImage(string path) => Texture.Decode(File.ReadAllBytes(path));

    public static void SavePng(Texture texture, string path) => SafeFile.Write(path, texture.EncodePng());

    /// <param name="quality">1 to 100.</param>
    public static void SaveJpg(Texture texture, string path, int quality) => SafeFile.Write(path, texture.EncodeJpeg(quality));

    /// <summary>The object itself or the first below it of this name, depth first, switched off or not.</summary>
    public static SceneObject? FindChild(SceneObject node, string name)
    {
        if (node.Name == name) return node;
        foreach (SceneObject child in node.Children)
            if (FindChild(child, name) is { } found) return found;
        return null;
    }

    /// <summary>Adds all objects whose names begin so, parents before children.</summary>
    public static void CollectByPrefix(SceneObject node, string prefix, List<SceneObject> found)
    {
        if (node.Name.StartsWith(prefix, StringComparison.Ordinal)) found.Add(node);
        foreach (SceneObject child in node.Children) CollectByPrefix(child, prefix, found);
    }
}
