namespace Lockwork.Game.Foundation;

/// <inheritdoc cref="ProtectedInt"/>
public sealed class ProtectedDouble
{
    private long stored;
    private long mask;

    public ProtectedDouble(double value) => Set(value);

    public double Get()
    {
        double value = BitConverter.Int64BitsToDouble(stored ^ mask);
        Store(value);
        return value;
    }

    public float GetFloat() => (float)Get();

    /// <summary>Gives the value back. What isn't a number is kept all the same, but named in the console.</summary>
    public double Set(double value)
    {
        if (double.IsNaN(value)) DevConsole.PrintForced("A protected value isn't a number");
        Store(value);
        return value;
    }

    public double Add(double amount) => Set(Get() + amount);

    public double Subtract(double amount) => Set(Get() - amount);

    public bool Equals(double value) => Get() == value;

    private void Store(double value)
    {
        mask = Util.RandomLong();
        stored = BitConverter.DoubleToInt64Bits(value) ^ mask;
    }
}
