using System.Globalization;
using System.Numerics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Catalogue;

// What the player has reached with an item.
public sealed partial class WeaponModel
{
    /// <summary>Where the best results of the special item lie in the plain settings.</summary>
    private static readonly string[] specialResults = ["special_1", "special_2", "special_3", "special_4"];

    /// <summary>Numbers of statistics in the order in which they show; -1 leaves a place empty.</summary>
    public int[] GetStatLayout() => LayoutOf(GameDefs.RangeStatisticsShown, GameDefs.SpecialStatisticsShown);

    /// <summary>The same without gaps.</summary>
    public int[] GetProgressLayout() => LayoutOf(GameDefs.RangeStatistics, GameDefs.SpecialStatistics);

    private int[] LayoutOf(int[] range, int[] special) =>
        Id == Beginning.FirstPurchase ? GameDefs.StatisticsWithoutTiming
        : IsBrowsable ? GameDefs.AllStatistics
        : IsFree ? range
        : IsSpecialItem ? special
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

    /// <summary>What a statistic is called here, with its numbers and what it earns.</summary>
    /// <param name="icon">Its name in lists.</param>
    public void GetStat(int statistic, out string icon, out string caption) =>
        (icon, caption) = (StatKey(statistic) + "_icon", GetStatName(statistic) + GetStatReward(statistic));

    /// <summary>Without what it earns.</summary>
    public string GetStatName(int statistic)
    {
        string caption = UiManager.Instance.Translate(CaptionKey(statistic, IsFree || IsSpecialItem));
        return statistic switch
        {
            >= Statistic.FirstTime and <= Statistic.LastTime => Util.FormatText(caption, ServerTexts[statistic - Statistic.FirstTime] is { Length: > 0 } time ? time : "..."),
            Statistic.QuickHands => Util.FormatText(caption, Pairs.Text(LevelRules.QuickHandsLimit(GameDefs.TapRatioLimit)) + "%"),
            >= Statistic.FirstSpecial => Util.FormatText(caption, Host.Settings.GetFloat(specialResults[statistic - Statistic.FirstSpecial], 0)),
            _ => caption,
        };
    }

    /// <summary>Two of them are about the score, not about the time, where one shoots.</summary>
    public static string CaptionKey(int statistic, bool shooting) =>
        StatKey(statistic) + (shooting && statistic is Statistic.Record or Statistic.DayRecord ? "_range" : "");

    private static string StatKey(int statistic) => "stat_" + statistic.ToString(CultureInfo.InvariantCulture);

    /// <summary>What reaching it brings, in brackets behind a blank; empty until the server has told.</summary>
    public string GetStatReward(int statistic)
    {
        if (StatTexts?.ElementAtOrDefault(statistic) is not { Length: > 0 } reward) return "";
        // Points (and as many coins), tokens, or both: "40", ",1" or "40,1".
        string[] parts = reward.Split(',', '-', '/', ':');
        UiManager gui = UiManager.Instance;
        return parts switch
        {
            [{ Length: > 0 } points, var tokens] => " " + Util.FormatText(gui.Translate("stat_reward_both"), "+" + points, tokens),
            ["", var tokens] => " " + Util.FormatText(gui.Translate("stat_reward_tokens"), "+" + tokens),
            [var points] => " " + Util.FormatText(gui.Translate("stat_reward_points"), "+" + points),
            _ => "",
        };
    }
}
