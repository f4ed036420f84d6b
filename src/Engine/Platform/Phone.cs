namespace Lockwork.Engine.Platform;

/// <summary>What a phone has and a desktop answers in its own way.</summary>
public sealed class Phone
{
    public LocalNotifications Notifications { get; } = new();

    /// <summary>Shows the file in its folder. False when the system can't.</summary>
    public bool Share(string file, string subject, string text) => throw new NotImplementedException();

    /// <summary>Copies a picture to the player's pictures folder; null when that failed.</summary>
    public string? SavePicture(string file) => throw new NotImplementedException();

    /// <summary>Keeps a password with the system; false where the system has no store: then it isn't kept.</summary>
    public bool Protect(string name, string secret) => throw new NotImplementedException();
    public string? Recover(string name) => throw new NotImplementedException();
}

/// <summary>Reminders, kept as long as the program runs.</summary>
public sealed class LocalNotifications
{
    /// <summary>A notification fell due or was posted.</summary>
    public event Action<int, string, string>? Received;

    public bool Enabled { get; set; } = true;
    public int Badge { get; set; }

    public void Post(int id, string title, string text) => Received?.Invoke(id, title, text);

    /// <param name="interval">Seconds between repeats; 0 comes once.</param>
    public void Schedule(int id, string title, string text, double seconds, double interval = 0) => throw new NotImplementedException();
    public void Cancel(int id) => throw new NotImplementedException();
    public void CancelAll() => throw new NotImplementedException();
}
