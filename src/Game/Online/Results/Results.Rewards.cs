using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Online;

// What days bring, and achievements.
public sealed partial class Results
{
    /// <summary>The platform has a list of achievements of its own.</summary>
    private const uint PlatformAchievements = 0x800;

    /// <summary>From 1 on: how many days in a row the player has come.</summary>
    private int WeekDay { get; set; }

    /// <summary>What each of the days gives.</summary>
    private int[] WeekValues { get; set; } = new int[7];

    /// <summary>With a day's first login, a server pays for coming back.</summary>
    internal void TakeWeek(KeyValueArg answer)
    {
        if (answer.GetInt(Keys.WeekPaid) <= 0 || answer.GetIntList(Keys.WeekValues, ',') is not { Length: > 0 } values) return;
        (WeekDay, WeekValues) = (answer.GetInt(Keys.WeekDay), values);
        app.News.QueueNotice(new(TextEntryKind.WeekProgress, ""));
    }

    /// <summary>The day, what it gives, and the whole week with the day marked.</summary>
    private object?[] WeekProgressValues()
    {
        int today = Math.Clamp(WeekDay, 1, WeekValues.Length) - 1;
        return [WeekDay, WeekValues[today], string.Join("  ", WeekValues.Select((value, day) => day == today ? $"[{value}]" : Util.FormatPositive(value)))];
    }

    private void ShowAchievementNotice()
    {
        if (app.Players.PendingAchievements == 0) return;
        int number = BitOperations.TrailingZeroCount(app.Players.PendingAchievements);
        UiManager gui = UiManager.Instance;
        string name = "achievement_" + GameDefs.AchievementName((AchievementKind)number);
        string text = Util.FormatText(gui.Translate("new_achievement_text"), gui.Translate(name), gui.Translate(name + "_text"));
        if (GameDefs.AchievementReward > 0) text += Util.FormatText("\n+{0}", GameDefs.AchievementReward);
        gui.ShowSpriteDialog(0, 0, "new_achievement_title", UiManager.Finished(text), app.Pictures.ButtonAtlas, number, ["ok"], green: 0);
    }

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

    /// <summary>The platform's mark at the lower right corner of a picture, where the platform can do one of these things.</summary>
    private void AddItemCornerBadge(int x, int y, int width, int height, LayerId layer, uint mask)
    {
        if (PlatformServices.Instance is not { } services || (services.Capabilities & mask) == 0) return;
        string sprite = services.Code + "_badge";
        app.Pictures.SignInAtlas!.GetSpriteSizeByName(sprite, out int badgeWidth, out int badgeHeight);
        UiManager.Instance.CreateSpriteByName(ElementId.PlatformBoards, x + width - badgeWidth, y + height - badgeHeight, app.Pictures.SignInAtlas, sprite, layer: layer);
    }
}
