namespace Lockwork.Game.Online.Wire;

/// <summary>What the numbers that tune the game are until a server says otherwise, and those of the game's own server.</summary>
public static class Tuning
{
    public const float PartAnimationSpeed = 0.075f, TimedPartFactor = 15;
    public const int AchievementReward = 1000, ShareReward = 1000, LevelBonusStep = 12, TapWarningLimit = 10, TapRatioLimit = 10,
        SuggestionPrice = 5000;

    /// <summary>Coins: opens all views of an item.</summary>
    public const int AllViewsPrice = 200;

    /// <summary>Coins for a day's comparison, and for all seven of a week besides.</summary>
    public const int PairReward = 20, WeekReward = 100;

    /// <summary>Coins for each day's first login, from the first to the seventh day in a row; then it begins anew.</summary>
    public static readonly int[] WeekDays = [5, 5, 10, 10, 15, 15, 30];

    /// <summary>Coins: no quiz brings more.</summary>
    public const int MostQuizReward = 50;

    /// <summary>All but the request to rate the game.</summary>
    public static void Write(IDictionary<string, string> answer)
    {
        answer.Put(TuningKeys.PartAnimationSpeed, PartAnimationSpeed);
        answer.Put(TuningKeys.TimedPartFactor, TimedPartFactor);
        // An achievement is a reward in itself: no run and no answer pays for one.
        answer.Put(TuningKeys.AchievementReward, 0);
        answer.Put(TuningKeys.ShareReward, ShareReward);
        answer.Put(TuningKeys.LevelBonusStep, LevelBonusStep);
        answer.Put(TuningKeys.TapWarningLimit, TapWarningLimit);
        answer.Put(TuningKeys.TapRatioLimit, TapRatioLimit);
        answer.Put(TuningKeys.SuggestionPrice, SuggestionPrice);
        answer.Put(TuningKeys.PairReward, PairReward);
        answer.Put(TuningKeys.WeekReward, WeekReward);
    }
}
