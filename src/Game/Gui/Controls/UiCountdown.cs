namespace Lockwork.Game.Gui;

/// <summary>Counts up to a number.</summary>
public struct UiCountdown(int target)
{
    private int count;

    /// <summary>True in exactly one call: the one that reaches the number.</summary>
    public bool Tick() => ++count == target;
}
