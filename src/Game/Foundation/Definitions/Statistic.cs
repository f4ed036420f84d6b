namespace Lockwork.Game.Foundation;

/// <summary>What can be reached with an item, by the numbers of <see cref="GameDefs.Statistics"/>. Each is a bit of the item's progress.</summary>
public static class Statistic
{
    public const int Disassembled = 0, Assembled = 1, Operated = 2, TimedStrip = 3, NoHints = 4;

    /// <summary>The best run of all players, and the best of a day.</summary>
    public const int Record = 5, DayRecord = 11;

    /// <summary>Three times to beat, the longest first.</summary>
    public const int FirstTime = 6, LastTime = 8;
    public const int Timing = 9, NoMistakes = 10;

    /// <summary>The whole item: all others that it has are reached.</summary>
    public const int Complete = 12;
    public const int Stripped = 13;

    /// <summary>Every view is open, whatever else was reached.</summary>
    public const int Unlocked = 14;

    /// <summary>Four of the range.</summary>
    public const int FirstExercise = 15, LastExercise = 18;
    public const int Speed = 19, PartsInFlight = 20, QuickHands = 21;

    /// <summary>Four of the special item.</summary>
    public const int FirstSpecial = 22;
}
