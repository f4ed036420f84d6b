namespace Lockwork.Engine.Platform;

/// <summary>Reminders, kept as long as the program runs.</summary>
public sealed class LocalNotifications
{
    private readonly List<Reminder> reminders = [];

    /// <summary>A notification fell due or was posted.</summary>
    public event Action<int, string, string>? Received;

    /// <summary>The player clicked one with this title.</summary>
    public event Action<string>? Clicked;

    /// <summary>A push service knows this device now: the service's name, and the device's id there.</summary>
    public event Action<string, string>? Registered;

    /// <summary>While off, nothing is received; what falls due meanwhile is lost.</summary>
    public bool Enabled { get; set; } = true;

    /// <summary>The number that a phone shows on the game's icon.</summary>
    public int Badge { get; set; }

    public void Post(int id, string title, string text)
    {
        if (Enabled) Received?.Invoke(id, title, text);
    }

    /// <summary>Takes the place of an earlier one with this number.</summary>
    /// <param name="interval">Seconds between repeats; 0 comes once.</param>
    public void Schedule(int id, string title, string text, double seconds, double interval = 0)
    {
        Cancel(id);
        reminders.Add(new Reminder(id, title, text, Host.Clock.RealTime + seconds, interval));
    }

    // A desktop shows no notifications and has no push service; whoever brings them in tells it here.
    public void Click(string title) => Clicked?.Invoke(title);
    public void Register(string service, string id) => Registered?.Invoke(service, id);

    public void Cancel(int id) => reminders.RemoveAll(r => r.Id == id);
    public void CancelAll() => reminders.Clear();

    internal void BeginFrame()
    {
        double now = Host.Clock.RealTime;
        for (int i = reminders.Count - 1; i >= 0; i--)
        {
            Reminder reminder = reminders[i];
            if (now < reminder.Due) continue;
            if (reminder.Interval > 0) reminders[i] = reminder with { Due = now + reminder.Interval };
            else reminders.RemoveAt(i);
            try
            {
                Post(reminder.Id, reminder.Title, reminder.Text);
            }
            catch (Exception e)
            {
                Host.Log.Error($"A listener failed at notification {reminder.Id}: {e}");
            }
            // It may have scheduled or cancelled others.
            i = Math.Min(i, reminders.Count);
        }
    }

    /// <param name="Due">Real time since the start.</param>
    private readonly record struct Reminder(int Id, string Title, string Text, double Due, double Interval);
}
