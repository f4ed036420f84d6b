namespace Lockwork.Content;

/// <summary>The folder that receives the made files. Paths in it are the load names of the game, with their endings.</summary>
public sealed class OutputFolder(string root)
{
    /// <summary>Removes what an earlier run made, so that a dropped file doesn't live on.</summary>
    public void Empty()
    {
        if (Directory.Exists(root)) Directory.Delete(root, recursive: true);
        Directory.CreateDirectory(root);
    }

    public void Write(string path, byte[] bytes) => File.WriteAllBytes(Prepare(path), bytes);

    public void Write(string path, string text) => File.WriteAllText(Prepare(path), text);

    private string Prepare(string path)
    {
        string full = Path.Combine(root, path);
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        return full;
    }
}
