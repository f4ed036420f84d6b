using System.Runtime.CompilerServices;
using System.Security.Cryptography;

namespace Lockwork.Content;

/// <summary>Tells by a few digits whether the code and the texts behind something have changed.</summary>
public static class Sources
{
    private static readonly string folder = Folder();

    /// <param name="places">Folders and files of this program's source; the last name may be a pattern.</param>
    public static string Digest(params ReadOnlySpan<string> places)
    {
        using var digest = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (string place in places)
        {
            string path = PathOf(place);
            string[] files = Directory.Exists(path) ? Directory.GetFiles(path, "*", SearchOption.AllDirectories) : Directory.GetFiles(Path.GetDirectoryName(path)!, Path.GetFileName(path));
            foreach (string file in files.Order(StringComparer.Ordinal)) digest.AppendData(File.ReadAllBytes(file));
        }
        return Convert.ToHexStringLower(digest.GetHashAndReset());
    }

    public static string PathOf(string place) => Path.Combine(folder, place);

    private static string Folder([CallerFilePath] string thisFile = "") => Path.GetDirectoryName(thisFile)!;
}
