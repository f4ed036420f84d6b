namespace Lockwork.Server;

/// <summary>Whoever guesses passwords has to wait, and whoever makes many guests.</summary>
/// <param name="freeTries">Then there is one a minute, until an hour has passed without any.</param>
internal sealed class SignInLimit(TimeProvider clock, int freeTries)
{
    /// <summary>Made-up names shall neither fill the memory nor keep others waiting.</summary>
    private const int MostRemembered = 100_000;

    private static readonly TimeSpan between = TimeSpan.FromMinutes(1), forgotten = TimeSpan.FromHours(1);

    /// <summary>By login, by login and device, or by address; times are the clock's own, which nobody sets back.</summary>
    private readonly Dictionary<string, (int Wrong, long Last)> tries = [];

    /// <summary>Each try counts as a wrong one until it turns out right: many may run at once.</summary>
    public bool MayTry(string who)
    {
        lock (tries)
        {
            if (tries.Count == MostRemembered) tries.Clear();
            (int wrong, long last) = tries.GetValueOrDefault(who);
            TimeSpan passed = clock.GetElapsedTime(last);
            if (wrong >= freeTries && passed < between) return false;
            tries[who] = (passed > forgotten ? 1 : wrong + 1, clock.GetTimestamp());
            return true;
        }
    }

    public void NoteRight(string who)
    {
        lock (tries) tries.Remove(who);
    }
}
