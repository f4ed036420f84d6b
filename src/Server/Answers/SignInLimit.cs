namespace Lockwork.Server;

/// <summary>Whoever guesses passwords has to wait.</summary>
internal sealed class SignInLimit(TimeProvider clock)
{
    /// <summary>Made-up names shall neither fill the memory nor keep others waiting.</summary>
    private const int MostRemembered = 100_000;

    private const int FreeTries = 5;
    private static readonly TimeSpan between = TimeSpan.FromMinutes(1), forgotten = TimeSpan.FromHours(1);

    /// <summary>By login, or by login and device; times are the clock's own, which nobody sets back.</summary>
    private readonly Dictionary<string, (int Wrong, long Last)> tries = [];

    /// <summary>Each try counts as a wrong one until it turns out right: many may run at once.</summary>
    public bool MayTry(string who)
    {
        lock (tries)
        {
            if (tries.Count == MostRemembered) tries.Clear();
            (int wrong, long last) = tries.GetValueOrDefault(who);
            TimeSpan passed = clock.GetElapsedTime(last);
            if (wrong >= FreeTries && passed < between) return false;
            tries[who] = (passed > forgotten ? 1 : wrong + 1, clock.GetTimestamp());
            return true;
        }
    }

    public void NoteRight(string who)
    {
        lock (tries) tries.Remove(who);
    }
}
