/*
 * Tracks five reward tasks and shows their state in a dialog and as a short progress text. Two of
 * them happen outside the game: MarkStarted stores a start time, and when the game resumes,
 * OnPause calls CountVisits, which turns a long enough absence into a stored count and removes the
 * mark. The other three are read from the player's profile, so the dialog and the progress text
 * need an AppController instance.
 */
using System.Globalization;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Online;

/// <summary>What all platforms have in common: five tasks that bring a reward, two of which are done outside the game.</summary>
public abstract class PlatformServicesCommon : PlatformServices
{
    /// <summary>
    /// Each is the stem of two stored settings, such as rate_count and rate_mark. Another word here
    /// would lose sight of the counts already stored.
    /// </summary>
    public const string RateKey = "rate", ShareKey = "share";

    private const LayerId DialogLayer = (LayerId)1063;
    private const string CountSuffix = "_count", MarkSuffix = "_mark";

    /// <summary>Whoever comes back sooner hasn't done anything outside.</summary>
    private const int ShortestVisit = 5;

    private const int Tasks = 5, SharesNeeded = 3;

    /// <summary>The rank that the reward asks for.</summary>
    private const int RewardRank = 2;

    /// <summary>The open dialog offers the reward itself.</summary>
    private static bool IsRewardReady => IsTierDone && IsRankDone && IsShareDone && IsRateDone;

    private static UserProfile Profile => AppController.Instance!.Profile;
    private static UiManager Gui => UiManager.Instance;

    private static bool HasReward => Profile.HasAchievement(AchievementKind.Supporter);
    /// <summary>
    /// Ranks count from 0, so this holds from RewardRank on, which the profile page shows as 3.
    /// </summary>
    private static bool IsRankDone => Profile.Rank > 1;
    private static bool IsTierDone => Profile.HasFullAccount;
    private static bool IsRateDone => CountOf(RateKey) == 1;
    private static bool IsShareDone => CountOf(ShareKey) >= SharesNeeded;

    /// <summary>The player leaves the game for one of the two; see <see cref="OnPause"/>.</summary>
    public static void MarkStarted(string action) => Util.SetInt(action + MarkSuffix, (int)Util.SecondsSinceClockStart());

    /// <summary>
    /// Counts the flags that are true: with only rank and tier done the text is "2 / 5". The
    /// parameter makes no difference here.
    /// </summary>
    public override string TaskProgressText(bool full) =>
        string.Create(CultureInfo.InvariantCulture, $"{new[] { HasReward, IsRankDone, IsTierDone, IsRateDone, IsShareDone }.Count(done => done)} / {Tasks}");

    public override void ShowRewardDialog()
    {
        string[] lines =
        [
            Gui.Translate("reward_tasks"),
            Line("reward_supporter", HasReward ? Done : Pending),
            Line("reward_tier", IsTierDone ? Done : Pending),
            Line("reward_rank", IsRankDone ? Done : MissingForRank()),
            Line("reward_rate", IsRateDone ? Done : Pending),
            Line("reward_share", IsShareDone ? Done : string.Create(CultureInfo.InvariantCulture, $"{CountOf(ShareKey)} / {SharesNeeded}")),
        ];
        Gui.CloseLayer(DialogLayer);
        // The four tasks besides the reward itself decide the caption of the button.
        Gui.ShowTextDialog(0, 0, "reward_title", UiManager.Finished(string.Join('\n', lines)), [IsRewardReady ? "reward_claim" : "close"], layer: DialogLayer);

        static string Line(string key, string state) => $"{Gui.Translate(key)}: {state}";
    }

    protected override void OnPause(bool paused)
    {
        if (!paused) CountVisits();
    }

    /// <summary>Back from outside: what was begun there counts, unless it was only a glance.</summary>
    internal void CountVisits()
    {
        bool counted = false;
        foreach (string action in (ReadOnlySpan<string>)[RateKey, ShareKey])
        {
            if (!Util.HasKey(action + MarkSuffix)) continue;
            // The limit itself is too short: left at second 100, a return at 105 doesn't count,
            // one at 106 does.
            if (Util.SecondsSinceClockStart() - Util.GetInt(action + MarkSuffix) > ShortestVisit)
            {
                Util.SetInt(action + CountSuffix, CountOf(action) + 1);
                counted = true;
            }
            // The mark goes even after a glance, so one departure can't count twice and the next
            // attempt needs a new MarkStarted.
            Util.DeleteKey(action + MarkSuffix);
        }
        if (!counted) return;
        Gui.PopLayer();
        AppController.Instance!.MainScreen.RebuildScreens(reset: true);
    }

    private static string Done => Gui.Translate("reward_done");
    private static string Pending => Gui.Translate("reward_pending");

    private static int CountOf(string action) => Util.GetInt(action + CountSuffix);

    private static string MissingForRank()
    {
        // A gap is 0 or negative once its goal is reached, and only positive ones are listed: 300
        // points of 500 give 200.
        int points = Ranks.Points[RewardRank] - Profile.Points, firearms = Ranks.Firearms[RewardRank] - Profile.RankMeasure;
        List<string> missing = [];
        if (points > 0) missing.Add(Util.FormatText(Gui.Translate("reward_points"), points));
        if (firearms > 0) missing.Add(Util.FormatText(Gui.Translate("reward_firearms"), firearms));
        return string.Join(", ", missing);
    }
}
