using System.Numerics;

namespace Lockwork.Game.Online;

// Levels, achievements and rewards, and the notices that tell of them.
public sealed partial class Players
{
    /// <summary>Shown in another way.</summary>
    private const int FirstSilentAchievement = 30, LastSilentAchievement = 34;

    /// <summary>One bit an achievement that the player has earned but not yet seen.</summary>
    public ulong PendingAchievements { get; set; }

    /// <summary>For the next player.</summary>
    internal void Forget() => (PendingAchievements, VisitedSecondId) = (0, 0);

    internal void ApplyLevel(KeyValueArg answer)
    {
        int level = answer.GetInt(Keys.Level), target = answer.GetInt(Keys.LevelTarget);
        if (level <= 0) return;
        int before = app.Profile.TakeLevel(level);
        if (Gui.IsControlVisible(ElementId.Records)) app.Bars.RefreshHeaderLayers();
        if (before != 0 && target > 0 && level < target) ShowLevelToast(target, level);
    }

    internal void ApplyAchievements(KeyValueArg answer)
    {
        ulong earned = answer.GetULong(Keys.Earned);
        if (earned == 0) return;
        app.Profile.Earn(earned);
        for (ulong left = earned; left != 0 && !app.Tutorial.IsTutorialRunning; left &= left - 1)
        {
            int bit = BitOperations.TrailingZeroCount(left);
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

    /// <summary>The others follow, one at a time.</summary>
    private void AchievementSeen()
    {
        if (PendingAchievements == 0) DevConsole.Log("There was no achievement to announce");
        PendingAchievements &= PendingAchievements - 1;
    }

    private void RewardClaimed(KeyValueArg answer)
    {
        int points = app.Profile.Points, tokens = app.Profile.SecondCounter;
        Gui.RemoveControlTree(ElementId.RewardTasks);
        TakeNames(answer);
        TakeCounters(answer);
        app.Bars.BuildHeaderBar();
        NoticeText = Util.FormatText(Gui.Translate("reward_claimed_values"), points, app.Profile.Points, app.Profile.Points - points,
            tokens, app.Profile.SecondCounter, app.Profile.SecondCounter - tokens);
        app.PushScreen(ScreenId.RewardClaimed);
    }

    private void ValuesChanged(KeyValueArg answer)
    {
        int currency = app.Profile.ThirdCounter, tokens = app.Profile.SecondCounter;
        TakeCounters(answer);
        SpriteDialogText = Util.FormatText(Gui.Translate("values_changed_text"), currency, app.Profile.ThirdCounter, app.Profile.ThirdCounter - currency,
            tokens, app.Profile.SecondCounter, app.Profile.SecondCounter - tokens);
        app.PushScreen(ScreenId.ValuesChanged);
    }

    private void RewardChecked(KeyValueArg answer)
    {
        if (answer.GetInt(Keys.Result) != AnswerCode.Done) return;
        int before = app.Profile.ThirdCounter;
        TakeCounters(answer);
        int gain = app.Profile.ThirdCounter - before;
        if (gain > 0) AppController.ShowNotice(LayerId.PointsToast, Util.FormatText(Gui.Translate("reward_toast"), gain, before, app.Profile.ThirdCounter));
        app.Server.PostServerRequest(ServerRequestKind.Refresh);
    }

    /// <summary>Three texts of a dialog whose reward only a server can give.</summary>
    public void SendDialogValues(string first, string second, string value)
    {
        app.PushScreen(ScreenId.SendingValues);
        app.Server.PostServerRequest(ServerRequestKind.DialogValues, [Keys.First, Keys.Second, Keys.Value], [first, second, value]);
    }

    /// <summary>What the next notice says, in the server's words.</summary>
    private string NoticeText { get; set; } = "";

    /// <summary>How coins and tokens have changed.</summary>
    private string SpriteDialogText { get; set; } = "";

    private void ShowNoticeText(KeyValueArg answer, ScreenId screen)
    {
        NoticeText = answer.GetString(Keys.Text, app.LastAnswerText);
        app.PushScreen(screen);
    }

    private void ShowNoticeDialog(ScreenRow row) =>
        Gui.ShowSpriteDialog(row.Return, row.Escape, row.TitleKey, UiManager.Finished(UiManager.EscapeRichText(NoticeText)),
            app.IconGridAtlas, (int)row.Icon!, row.Buttons, row.Green, row.Red);

    private void ShowValuesChanged(ScreenRow row) =>
        Gui.ShowSpriteDialog(row.Return, row.Escape, row.TitleKey, UiManager.Finished(SpriteDialogText),
            app.IconGridAtlas, (int)row.Icon!, row.Buttons, row.Green, row.Red);
}
