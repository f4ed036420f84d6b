/*
 * Links the server's answers about the player to their handlers and takes over what an answer may
 * carry besides: names, a level and earned achievements. The Apply methods change app.Profile
 * first and refresh the bars or the server's view of the profile afterwards. Achievements that the
 * platform doesn't report itself gather as bits in PendingAchievements until they are taken out or
 * Forget clears them.
 */
using static Lockwork.Game.Screens.AnswerRow;
using System.Numerics;

namespace Lockwork.Game.Online;

// What any answer may tell about the player: a new name, a new level, achievements.
public sealed partial class Players
{
    internal AnswerRow[] Answers =>
    [
        BackThen(On(ServerRequestKind.Profile, ProfileArrived)),
        BackThen(OnSuccess(ServerRequestKind.VisitPlayer, VisitPlayer)),
        BackThen(On(ServerRequestKind.AccountNotice, answer => ShowNoticeText(answer, ScreenId.AccountNotice))),
        BackThen(OnSuccess(ServerRequestKind.ClaimReward, RewardClaimed)),
        BackThen(OnSuccess(ServerRequestKind.DialogValues, ValuesChanged)),
        BackThen(On(ServerRequestKind.CheckReward, RewardChecked)),
    ];

    /// <summary>Shown in another way.</summary>
    private const int FirstSilentAchievement = 30, LastSilentAchievement = 34;

    /// <summary>One bit an achievement that the player has earned but not yet seen.</summary>
    public ulong PendingAchievements { get; set; }

    /// <summary>For the next player.</summary>
    internal void Forget() => PendingAchievements = 0;

    internal void ApplyProfileNames(KeyValueArg answer)
    {
        // Without a name the picture is ignored too.
        if (answer.GetString(Keys.PlayerName) is not { Length: > 0 } name) return;
        app.Profile.DisplayName = name;
        if (answer.GetString(Keys.PlayerPicture) is { Length: > 0 } picture)
        {
            app.Profile.PictureUrl = picture;
            app.Pictures.OpenInImageStore(picture);
        }
        // The header is left alone while another player is visited.
        if (app.VisitedProfile == null) app.Bars.RefreshHeaderLayers();
    }

    /// <summary>
    /// A level of 0 or less counts as not sent. The toast needs an earlier level to be known, so
    /// the first one arrives silently; with 11 before, 12 now and a target of 15 it says that 3 are
    /// missing.
    /// </summary>
    internal void ApplyLevel(KeyValueArg answer)
    {
        int level = answer.GetInt(Keys.Level), target = answer.GetInt(Keys.LevelTarget), before = app.Profile.HeaderCount;
        if (level <= 0) return;
        app.Profile.HeaderCount = level;
        if (Gui.IsControlVisible(ElementId.Records)) app.Bars.RefreshHeaderLayers();
        if (before != 0 && target > 0 && level < target) ShowLevelToast(target, level);
    }

    internal void ApplyAchievements(KeyValueArg answer)
    {
        ulong earned = answer.GetULong(Keys.Earned);
        if (earned == 0) return;
        // Added to the earlier ones, so an answer needs to name only new achievements.
        app.Profile.Achievements |= earned;
        // Clearing the lowest set bit each time visits 0b1010 as bits 1 and 3. During the tutorial
        // nothing is reported, though the profile has the bits already.
        for (ulong left = earned; left != 0 && !app.Tutorial.IsTutorialRunning; left &= left - 1)
        {
            int bit = BitOperations.TrailingZeroCount(left);
            // The range is tested first, so the platform isn't asked about a bit beyond the known
            // achievements.
            if (bit >= Words.Achievements.Length || PlatformServices.Instance?.ReportAchievement((AchievementKind)bit) == true) continue;
            DevConsole.LogPlain($"Achievement {(AchievementKind)bit}");
            if (bit is < FirstSilentAchievement or > LastSilentAchievement) PendingAchievements |= 1UL << bit;
        }
        app.Server.RefreshProfile();
    }

    /// <summary>How much is missing to the next level.</summary>
    private void ShowLevelToast(int target, int level)
    {
        if (!app.Tutorial.IsTutorialRunning)
            AppController.ShowNotice(LayerId.PointsToast, Util.FormatText(Gui.Translate("level_toast"), Util.FormatInt(target - level), target, level));
    }

    /// <summary>What a comparison has brought.</summary>
    public void ShowCounterToast(int gain, int otherGain) =>
        AppController.ShowNotice(LayerId.GestureHint, Util.FormatText(Gui.Translate(otherGain > 0 ? "pairs_toast_both" : "pairs_toast"),
            Util.FormatInt(gain), Util.FormatInt(otherGain), app.Profile.HeaderCount));
}
