namespace Lockwork.Game.Online;

// The window with everything that can be achieved.
public sealed partial class Results
{
    /// <summary>The platform has a list of achievements of its own.</summary>
    private const uint PlatformAchievements = 0x800;

    private void ShowAchievementsWindow()
    {
        UserProfile profile = app.GetProfile();
        UiManager gui = UiManager.Instance;
        string title = gui.Translate("achievements") + (profile.DisplayName.Length > 0 ? ": " + profile.DisplayName : "");
        if (!gui.OpenDialogFrame(0, 0, UiManager.Finished(title), ["ok"], ControlFlags.FinishesDialog, LayerId.Achievements, 400)) return;
        int earned = AchievementList.CountEarned(profile), percent = (int)MathF.Round(earned * 100f / AchievementList.AchievementCount);
        gui.CreateLabel(ElementId.Automatic, 0, 2, UiManager.Finished(Util.FormatText(gui.Translate("achievements_earned"), earned, AchievementList.AchievementCount, percent)),
            gui.Dialog.TextColor, Players.WindowText | ControlFlags.Bold | ControlFlags.Large, LayerId.Achievements);
        int width = Math.Min(600, ScreenRenderer.ScreenWidth - 20), height = Math.Min(300, ScreenRenderer.ScreenHeight - 100);
        gui.CreateListControl(ElementId.Automatic, (0, 25, width, height), new AchievementList { BackgroundAlpha = 0.5f, ScrollbarShiftX = 4 },
            ControlFlags.NaturalRows, LayerId.Achievements);
        AddItemCornerBadge(0, 25, width, height, LayerId.Achievements, PlatformAchievements);
        gui.CloseDialogFrame();
    }
}
