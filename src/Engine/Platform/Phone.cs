namespace Lockwork.Engine.Platform;

/// <summary>What a phone has and a desktop answers in its own way.</summary>
public sealed class Phone
{
    private readonly string title;
    private readonly string pictures;

    /// <summary>Null where the desktop's own store keeps them.</summary>
    private readonly Dictionary<string, string>? secrets;

    internal Phone(HostOptions options, Device device)
    {
        title = options.Title;
        // Tests leave the player's own folders and passwords alone.
        secrets = options.OnScreen ? null : [];
        pictures = !options.OnScreen ? device.DataFolder + "/pictures"
            : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.DoNotVerify), title);
    }

    public LocalNotifications Notifications { get; } = new();

    /// <summary>Shows the file in its folder; there the player sends it on by himself. False when the system can't.</summary>
    public bool Share(string file, string subject, string text) =>
        File.Exists(file) && Host.Open(new Uri(Path.GetDirectoryName(Path.GetFullPath(file))!).AbsoluteUri);

    /// <summary>Copies a picture to the player's pictures folder; null when that failed.</summary>
    public string? SavePicture(string file)
    {
        try
        {
            Directory.CreateDirectory(pictures);
            string copy = FreeName(Path.GetFileName(file));
            File.Copy(file, copy);
            return copy;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Host.Log.Warning($"The picture can't be saved: {e.Message}");
            return null;
        }
    }

    /// <summary>The system has a store for passwords.</summary>
    public bool KeepsSecrets => secrets != null || Keyring.Exists();

    /// <summary>
    /// Keeps a password with the system, or forgets it when empty. False where the system has no store: then it isn't kept.
    /// </summary>
    public bool Protect(string name, string secret)
    {
        if (secrets == null) return secret.Length > 0 ? Keyring.Put(title, name, secret) : Keyring.Remove(title, name);
        secrets[name] = secret;
        return true;
    }

    /// <summary>Null or empty when nothing is kept under this name.</summary>
    public string? Recover(string name) => secrets == null ? Keyring.Get(title, name) : secrets.GetValueOrDefault(name);

    private string FreeName(string name)
    {
        string path = Path.Combine(pictures, name);
        for (int i = 2; File.Exists(path); i++)
            path = Path.Combine(pictures, $"{Path.GetFileNameWithoutExtension(name)} {i}{Path.GetExtension(name)}");
        return path;
    }
}
