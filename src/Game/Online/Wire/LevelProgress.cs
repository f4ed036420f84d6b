using System.Globalization;
using System.Numerics;

namespace Lockwork.Game.Online.Wire;

/// <summary>What was reached with an item, a bit for each statistic, of those that it has.</summary>
public readonly record struct LevelProgress(int ItemId, bool IsFree, bool NoOperating, uint Bits)
{
    /// <summary>Tiles from here on are no firearms.</summary>
    public const int FirstSpecialItem = 1000;

    // Numbers of Statistic.
    private static readonly uint ofNoOperating = Mask(0, 1, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 19, 20);
    private static readonly uint ofFree = Mask(5, 11, 12, 15, 16, 17, 18);
    private static readonly uint ofOthers = Mask(0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 19, 20, 21);

    /// <summary>Those that the item can reach.</summary>
    public uint Reachable => ReachableBy(ItemId, IsFree, NoOperating);

    public static uint ReachableBy(int itemId, bool isFree, bool noOperating) =>
        (noOperating ? ofNoOperating : isFree ? ofFree : ofOthers) & (itemId == Beginning.FirstPurchase ? ~(1u << Statistic.Timing) : ~0u);

    /// <summary>The share of all that can be reached, as the profile shows it.</summary>
    public static string Completion(IEnumerable<LevelProgress> items)
    {
        int reached = 0, all = 0;
        foreach (LevelProgress item in items)
        {
            if (item.ItemId >= FirstSpecialItem) continue;
            reached += BitOperations.PopCount(item.Bits & item.Reachable);
            all += BitOperations.PopCount(item.Reachable);
        }
        return (all == 0 ? 0 : 100.0 * reached / all).ToString("0.#", CultureInfo.InvariantCulture) + "%";
    }

    internal static uint Mask(params ReadOnlySpan<int> statistics)
    {
        uint mask = 0;
        foreach (int statistic in statistics) mask |= 1u << statistic;
        return mask;
    }
}
