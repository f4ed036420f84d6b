/*
 * Names the login answer's tuning entries, holding only the keys and no values or defaults. Each
 * text must match the server's spelling exactly; being constants, they are compiled into the
 * assemblies that use them, which need rebuilding after a change.
 */
namespace Lockwork.Game.Foundation;

/// <summary>Keys of the login answer under which the server tunes the game.</summary>
public static class TuningKeys
{
    public const string PartAnimationSpeed = "part_speed";
    public const string TimedPartFactor = "timed_part_factor";
    public const string AchievementReward = "achievement_reward";
    public const string ShareReward = "share_reward";
    public const string LevelBonusStep = "level_bonus_step";
    public const string TapWarningLimit = "tap_warning_limit";
    public const string TapRatioLimit = "tap_ratio_limit";
    public const string SuggestionPrice = "suggestion_price";
    public const string RatingRequest = "rating_request";
    public const string PairReward = "pair_reward";
    public const string WeekReward = "week_reward";
}
