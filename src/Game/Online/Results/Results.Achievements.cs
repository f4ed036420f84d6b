/*
 * Takes levels and achievements out of server answers and shows them to the player.
 * ApplyAchievements gathers bits in PendingAchievements; ShowAchievementNotice announces the
 * lowest of them and AchievementSeen clears the lowest, so a notice has to come before each
 * clearing. ShowAchievementsWindow lists all achievements and puts the platform's badge on the
 * list's corner.
 */
using System.Numerics;

namespace Lockwork.Game.Online;

// Levels and achievements, and the notices that tell of them.
public sealed partial class Results
{
    /// <summary>The platform has a list of achievements of its own.</summary>
    private const uint PlatformAchievements = 0x800;

    /// <summary>Shown in another way.</summary>
    private const int FirstSilentAchievement = 30, LastSilentAchievement = 34;

    /// <summary>One bit an achievement that the player has earned but not yet seen.</summary>
    public ulong PendingAchievements { get; set; }

    /// <summary>
    /// A level of 0 or less changes nothing. The toast needs an earlier value other than 0 and a
    /// target still ahead: level 420 with target 500 reports 80 missing.
    /// </summary>
    internal void ApplyLevel(KeyValueArg answer)
    {
        int level = answer.GetInt(Keys.Level), target = answer.GetInt(Keys.LevelTarget);
        if (level <= 0) return;
        int before = app.Profile.TakeLevel(level);
        if (Gui.IsControlVisible(ElementId.Records)) app.Bars.RefreshHeaderLayers();
        if (before != 0 && target > 0 && level < target) ShowLevelToast(target, level);
    }

    /// <summary>How much is missing to the next level.</summary>
    private void ShowLevelToast(int target, int level)
    {
        // During the tutorial the toast is dropped, not kept for later.
        if (!app.Tutorial.IsTutorialRunning)
            AppController.ShowNotice(LayerId.PointsToast, Util.FormatText(Gui.Translate("level_toast"), Util.FormatInt(target - level), target, level));
    }

    internal void ApplyAchievements(KeyValueArg answer)
    {
        ulong earned = answer.GetULong(Keys.Earned);
        if (earned == 0) return;
        app.Profile.Earn(earned);
        // Clearing the lowest set bit each time, 0b10100 visits 2, then 4. While the tutorial runs
        // nothing is reported or made pending, though the profile has been given the bits already.
        for (ulong left = earned; left != 0 && !app.Tutorial.IsTutorialRunning; left &= left - 1)
        {
            int bit = BitOperations.TrailingZeroCount(left);
            // Bits without an entry in Words.Achievements are skipped before the platform is
            // asked. If the platform returns true, the game gives no notice of its own; without
            // platform services the comparison is false and the bit goes on.
            if (bit >= Words.Achievements.Length || PlatformServices.Instance?.ReportAchievement((AchievementKind)bit) == true) continue;
            DevConsole.LogPlain($"Achievement {(AchievementKind)bit}");
            // Bits 30 to 34 are logged but not made pending. Or-ing keeps those still waiting from
            // earlier answers.
            if (bit is < FirstSilentAchievement or > LastSilentAchievement) PendingAchievements |= 1UL << bit;
        }
        app.Server.RefreshProfile();
    }

    private void ShowAchievementNotice()
    {
        // For 0, TrailingZeroCount would give 64, which is no achievement.
        if (PendingAchievements == 0) return;
        int number = BitOperations.TrailingZeroCount(PendingAchievements);
        UiManager gui = UiManager.Instance;
        string name = "achievement_" + GameDefs.AchievementName((AchievementKind)number);
        string text = Util.FormatText(gui.Translate("new_achievement_text"), gui.Translate(name), gui.Translate(name + "_text"));
        if (GameDefs.AchievementReward > 0) text += Util.FormatText("\n+{0}", GameDefs.AchievementReward);
        gui.ShowSpriteDialog(0, 0, "new_achievement_title", UiManager.Finished(text), app.Pictures.ButtonAtlas, number, ["ok"], green: 0);
    }

    /// <summary>The others follow, one at a time.</summary>
    private void AchievementSeen()
    {
        if (PendingAchievements == 0) DevConsole.Log("There was no achievement to announce");
        // Clears by the same rule by which the notice picks: 0b0110 becomes 0b0100, and 0 stays 0.
        PendingAchievements &= PendingAchievements - 1;
    }

    private void ShowAchievementsWindow()
    {
        UserProfile profile = app.GetProfile();
        UiManager gui = UiManager.Instance;
        string title = gui.Translate("achievements") + (profile.DisplayName.Length > 0 ? ": " + profile.DisplayName : "");
        if (!gui.OpenDialogFrame(0, 0, UiManager.Finished(title), ["ok"], ControlFlags.FinishesDialog, LayerId.Achievements, 400)) return;
        // 11 of 44 give 25 percent; 43 give 98, so 100 appears only when all are earned.
        int earned = AchievementList.CountEarned(profile), percent = (int)MathF.Round(earned * 100f / AchievementList.AchievementCount);
        gui.CreateLabel(ElementId.Automatic, 0, 2, UiManager.Finished(Util.FormatText(gui.Translate("achievements_earned"), earned, AchievementList.AchievementCount, percent)),
            gui.Dialog.TextColor, Players.WindowText | ControlFlags.Bold | ControlFlags.Large, LayerId.Achievements);
        int width = Math.Min(600, ScreenRenderer.ScreenWidth - 20), height = Math.Min(300, ScreenRenderer.ScreenHeight - 100);
        gui.CreateListControl(ElementId.Automatic, (0, 25, width, height), new AchievementList { BackgroundAlpha = 0.5f, ScrollbarShiftX = 4 },
            ControlFlags.NaturalRows, LayerId.Achievements);
        // Needs the same rectangle as the list, or the badge would miss its corner.
        AddItemCornerBadge(0, 25, width, height);
        gui.CloseDialogFrame();
    }

    /// <summary>At the lower right corner of the list, where the platform has one of its own.</summary>
    private void AddItemCornerBadge(int x, int y, int width, int height)
    {
        if (PlatformServices.Instance is not { } services || (services.Capabilities & PlatformAchievements) == 0) return;
        string sprite = services.Code + "_badge";
        app.Pictures.SignInAtlas!.GetSpriteSizeByName(sprite, out int badgeWidth, out int badgeHeight);
        Gui.CreateSpriteByName(ElementId.PlatformBoards, x + width - badgeWidth, y + height - badgeHeight, app.Pictures.SignInAtlas, sprite, layer: LayerId.Achievements);
    }
}
