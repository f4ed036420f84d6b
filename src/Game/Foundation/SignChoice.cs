namespace Lockwork.Game.Foundation;

/// <summary>A minus, a plus or neither.</summary>
public enum SignChoice
{
    Minus = -1,
    None = 0,
    Plus = 1,
}
