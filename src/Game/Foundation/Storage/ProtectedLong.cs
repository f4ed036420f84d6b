namespace Lockwork.Game.Foundation;

/// <inheritdoc cref="ProtectedInt"/>
public sealed class ProtectedLong
{
    private long stored;
    private long mask;

    public ProtectedLong(long value)
    {
        mask = Util.RandomLong();
        stored = value ^ mask;
    }

    /// <summary>Stores the value anew, so that reading changes what lies in memory too.</summary>
    public long Get()
    {
        long value = stored ^ mask;
        Set(value);
        return value;
    }

    /// <summary>About one write in four takes a new mask.</summary>
    public void Set(long value)
    {
        if (Random.Shared.Next(100) > 75) mask = Util.RandomLong();
        stored = value ^ mask;
    }

    public void Add(long amount) => Set(Get() + amount);

    public void Subtract(long amount) => Set(Get() - amount);

    public bool Equals(long value) => (stored ^ mask) == value;
}
