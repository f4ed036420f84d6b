namespace Lockwork.Game.Widgets;

/// <summary>A row of five marks for a rating.</summary>
public static class FiveMarkIndicator
{
    /// <summary>0 to 4; -1 for none yet.</summary>
    public static int Value { get; private set; } = -1;

    public static void SetValue(int mark) => Value = mark;

    internal static void Reset() => Value = -1;
}
