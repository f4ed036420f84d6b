using System.Collections.Concurrent;

namespace Lockwork.Server;

/// <summary>Whoever guesses passwords has to wait.</summary>
internal sealed class SignInLimit(TimeProvider clock)
{
    private const int FreeTries = 5;
    private static readonly TimeSpan between = TimeSpan.FromMinutes(1), forgotten = TimeSpan.FromHours(1);

    private readonly ConcurrentDictionary<string, (int Wrong, DateTimeOffset Last)> tries = [];

    public bool MayTry(string login) =>
        !tries.TryGetValue(login, out var before) || before.Wrong < FreeTries || clock.GetUtcNow() - before.Last >= between;

    public void Note(string login, bool right)
    {
        DateTimeOffset now = clock.GetUtcNow();
        if (right) tries.TryRemove(login, out _);
        else tries.AddOrUpdate(login, (1, now), (_, before) => (before.Wrong + 1, now));
        foreach ((string other, var before) in tries)
            if (now - before.Last > forgotten) tries.TryRemove(other, out _);
    }
}
