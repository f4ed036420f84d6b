namespace Lockwork.Server;

/// <summary>Whoever guesses passwords has to wait.</summary>
internal sealed class SignInLimit(TimeProvider clock)
{
    private const int FreeTries = 5;
    private static readonly TimeSpan between = TimeSpan.FromMinutes(1), forgotten = TimeSpan.FromHours(1);

    /// <summary>By login, or by login and device; times are the clock's own, which nobody sets back.</summary>
    private readonly Dictionary<string, (int Wrong, long Last)> tries = [];

    /// <summary>Each try counts as a wrong one until it turns out right: many may run at once.</summary>
    public bool MayTry(string who)
    {
        lock (tries)
        {
            foreach ((string other, var before) in tries)
                if (clock.GetElapsedTime(before.Last) > forgotten) tries.Remove(other);
            (int wrong, long last) = tries.GetValueOrDefault(who);
            if (wrong >= FreeTries && clock.GetElapsedTime(last) < between) return false;
            tries[who] = (wrong + 1, clock.GetTimestamp());
            return true;
        }
    }

    public void NoteRight(string who)
    {
        lock (tries) tries.Remove(who);
    }
}
