namespace Lockwork.Content;

/// <summary>The folder that receives the made files. Paths in it are the load names of the game, with their endings.</summary>
public sealed class OutputFolder(string root)
{
    /// <summary>Marks a folder as ours: no other is ever emptied.</summary>
    private const string Mark = ".made";

    /// <summary>
    /// Removes what an earlier run made, so that a dropped file doesn't live on. False, and nothing is touched, for a
    /// folder that holds somebody else's files.
    /// </summary>
    public bool TryEmpty()
    {
        if (Directory.Exists(root))
        {
            if (Directory.EnumerateFileSystemEntries(root).Any() && !File.Exists(Path.Combine(root, Mark))) return false;
            Directory.Delete(root, recursive: true);
        }
        Write(Mark, "");
        return true;
    }

    public void Write(string path, byte[] bytes) => File.WriteAllBytes(Prepare(path), bytes);

    public void Write(string path, string text) => File.WriteAllText(Prepare(path), text);

    public bool Has(string path) => File.Exists(Path.Combine(root, path));

    /// <summary>What was written before.</summary>
    public byte[] Read(string path) => File.ReadAllBytes(Path.Combine(root, path));

    private string Prepare(string path)
    {
        string full = Path.Combine(root, path);
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        return full;
    }
}
