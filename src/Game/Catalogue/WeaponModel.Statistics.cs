using System.Numerics;

namespace Lockwork.Game.Catalogue;

// What the player has reached with an item.
public sealed partial class WeaponModel
{
    /// <summary>Numbers of statistics in the order in which they show; -1 leaves a place empty.</summary>
    public int[] GetStatLayout() => IsBrowsable ? GameDefs.AllStatistics
        : IsFree ? GameDefs.RangeStatisticsShown
        : IsSpecialItem ? GameDefs.SpecialStatisticsShown
        : HasInfoFlag20 ? GameDefs.StatisticsWithoutOperating
        : GameDefs.AllStatistics;

    /// <summary>The same without gaps.</summary>
    public int[] GetProgressLayout() => IsBrowsable ? GameDefs.AllStatistics
        : IsFree ? GameDefs.RangeStatistics
        : IsSpecialItem ? GameDefs.SpecialStatistics
        : HasInfoFlag20 ? GameDefs.StatisticsWithoutOperating
        : GameDefs.AllStatistics;

    public bool HasProgressBit(int bit) => (ProgressBits >> bit & 1) != 0;

    public int CountProgressBits() => BitOperations.PopCount(ProgressBits);

    /// <summary>How many of the statistics that count have been reached.</summary>
    public int CountProgress(out int total)
    {
        int[] layout = GetProgressLayout();
        total = layout.Length;
        int done = 0;
        foreach (int statistic in layout)
            if (HasProgressBit(statistic)) done++;
        return done;
    }

    public void ClearProgress() => ProgressBits = 0;

    public void ClearServerStats()
    {
        ProgressBits = 0;
        StatTexts = null;
    }

    /// <summary>A statistic's caption, with the player's own numbers.</summary>
    public void GetStat(int statistic, out string icon, out string caption) => (icon, caption) = ("", "");

    /// <summary>Marks the item with a star, or takes the star away.</summary>
    public void ToggleFlagged() => Flagged = !Flagged;
}
