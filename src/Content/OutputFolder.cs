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

    /// <summary>
    /// What takes long to make. It is kept beside this folder from one run to the next, until something changes that it
    /// is made from.
    /// </summary>
    /// <param name="sources">Another text for other sources: see <see cref="Sources"/>.</param>
    /// <returns>Where the files lie.</returns>
    public OutputFolder Keep(string name, string sources, Action<OutputFolder> make)
    {
        const string made = ".made_from";
        string path = Path.Combine(root.TrimEnd('/', '\\') + ".kept", name);
        var kept = new OutputFolder(path);
        if (kept.Has(made) && File.ReadAllText(Path.Combine(path, made)) == sources) return kept;
        if (Directory.Exists(path)) Directory.Delete(path, recursive: true);
        make(kept);
        // Last, so that what was cut off in the middle is made anew.
        kept.Write(made, sources);
        return kept;
    }

    /// <summary>Paths of what was made, always in one order.</summary>
    public IEnumerable<string> Files => Directory.EnumerateFiles(root, "*", SearchOption.AllDirectories).Where(file => !Path.GetFileName(file).StartsWith('.'))
        .Select(file => Path.GetRelativePath(root, file).Replace('\\', '/')).Order(StringComparer.Ordinal);

    public void CopyTo(OutputFolder other)
    {
        foreach (string file in Files) File.Copy(Path.Combine(root, file), other.Prepare(file), overwrite: true);
    }

    public void Write(string path, byte[] bytes) => File.WriteAllBytes(Prepare(path), bytes);

    public void Write(string path, string text) => File.WriteAllText(Prepare(path), text);

    private bool Has(string path) => File.Exists(Path.Combine(root, path));

    /// <summary>What was written before.</summary>
    public byte[] Read(string path) => File.ReadAllBytes(Path.Combine(root, path));

    private string Prepare(string path)
    {
        string full = Path.Combine(root, path);
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        return full;
    }
}
