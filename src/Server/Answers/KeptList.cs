namespace Lockwork.Server;

/// <summary>A list about all players. Everybody waits while it is made, so that takes at most a hundredth of the time.</summary>
internal sealed class KeptList<T>(TimeProvider clock)
{
    private const int Part = 100;

    private List<T> list = [];
    private TimeSpan took;
    private long? made;

    /// <summary>Only for who holds the database.</summary>
    public List<T> Get(Func<List<T>> make)
    {
        if (made is { } last && clock.GetElapsedTime(last) < took * Part) return list;
        long start = clock.GetTimestamp();
        list = make();
        took = clock.GetElapsedTime(start);
        made = clock.GetTimestamp();
        return list;
    }
}
