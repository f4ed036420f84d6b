namespace Lockwork.Game.Foundation;

// What can be reached with a catalogue item, and in which order its page shows it.
public static partial class GameDefs
{
    /// <summary>In the order of <see cref="Words.Statistics"/>.</summary>
    public static readonly StatDefinition[] Statistics =
    [
        Stat(0, 0), Stat(1, 1), Stat(2, 2, 18), Stat(3, 3), Stat(4, 4), Stat(5, 5), Stat(6, 9), Stat(7, 8), Stat(8, 7),
        Stat(9, 10), Stat(10, 11), Stat(11, 12), Stat(12, -1), Stat(13, 6), Stat(14, -1), Stat(15, 14), Stat(16, 15),
        Stat(17, 16), Stat(18, 17), Stat(19, 19), Stat(20, 13), Stat(21, 20),
        Stat(22, 0, flag: 1), Stat(23, 1, flag: 1), Stat(24, 2, flag: 1), Stat(25, 3, flag: 1),
    ];

    // Rows of an item's page; -1 leaves a place empty. Range and special items also have a list without gaps, to count by.
    public static readonly int[] AllStatistics = [13, 0, 1, 2, 3, 6, 7, 8, 4, 10, 5, 11, 9, 20, 21, 19];
    public static readonly int[] StatisticsWithoutTiming = [13, 0, 1, 2, 3, 6, 7, 8, 4, 10, 5, 11, 20, 21, 19];
    public static readonly int[] StatisticsWithoutOperating = [0, 1, 4, 3, 6, 7, 8, 10, 9, 5, 11, 19, 20];
    public static readonly int[] RangeStatistics = [15, 16, 17, 18, 5, 11];
    public static readonly int[] RangeStatisticsShown = [15, 16, 17, 18, 5, -1, -1, 11];
    public static readonly int[] SpecialStatistics = [22, 23, 24, 25, 5, 11];
    public static readonly int[] SpecialStatisticsShown = [22, 23, 24, 25, 5, -1, -1, 11];

    private static StatDefinition Stat(int index, int column, int altColumn = -1, int flag = 0) =>
        new(index, Words.Statistics[index], column, altColumn == -1 ? column : altColumn, flag);
}
