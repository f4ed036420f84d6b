namespace Lockwork.Game.Foundation;

/// <summary>A number whose plain value never stays in memory: it is kept under a mask that changes now and then.</summary>
public sealed class ProtectedInt(int value)
{
    private readonly ProtectedLong held = new(value);

    public int Get() => (int)held.Get();

    public void Set(int value) => held.Set(value);

    public void Add(int amount) => Set(Get() + amount);

    public void Subtract(int amount) => Set(Get() - amount);

    public bool Equals(int value) => held.Equals(value);

    public bool IsNonZero() => Get() != 0;
}
