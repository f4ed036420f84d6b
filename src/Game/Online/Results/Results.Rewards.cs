using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Online;

// What runs, days and other profiles have brought.
public sealed partial class Results
{
    /// <summary>The pictures of what a run has earned, a sprite for each atlas.</summary>
    private List<SpriteAtlas> RewardAtlases { get; } = [];
    public List<int> RewardSprites { get; } = [];

    /// <summary>The first button points out that there is more.</summary>
    private bool RewardHighlight { get; set; }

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

    private void ShowRewardSprites(ScreenRow row)
    {
        if (row.Screen == ScreenId.ActivityRewards && (app.Tutorial.Step == Tutorial.FirstViewStep && app.Items.SelectedItemId == Tutorial.Item || app.Tutorial.Step == Tutorial.OwnRunStep && app.Items.SelectedItemId == app.Profile.CurrentItemId))
            app.Tutorial.ClearHintState();
        RewardHighlight = false;
        UiManager gui = UiManager.Instance;
        // Each picture beside its line.
        int line = (int)gui.MeasureText(ControlFlags.Shadow, " ").Y;
        gui.ShowSpriteRowDialog(row.Return, row.Escape, row.TitleKey, UiManager.Finished(DialogText), [.. RewardAtlases], [.. RewardSprites],
            0, line, 1, Palette.Amber, row.Buttons, row.Green, row.Red);
        if (RewardHighlight) gui.ControlOfCurrentLayer(0)?.Skin = gui.AmberPulseSkin;
    }

    private void ShowChecklistResult()
    {
        bool tutorial = app.Tutorial.Step == Tutorial.OperateStep;
        string title = tutorial ? UiManager.Finished(app.Tutorial.GetTutorialStepText()) : "checklist_result_title";
        if (tutorial) app.Tutorial.NextTutorialStep();
        string text = tutorial ? UiManager.Finished(app.TranslateText("checklist_result_tutorial")) : UiManager.Finished(DialogText);
        UiManager.Instance.ShowSpriteDialog(0, 1, title, text, app.IconGridAtlas, (int)(tutorial ? DialogIcon.Assembled : DialogIcon.Guide),
            ["go_on", tutorial ? "continue" : "finish"], green: 1);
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

    /// <summary>The day, what it gives, and the whole week with the day marked.</summary>
    private object?[] WeekProgressValues()
    {
        int today = Math.Clamp(WeekDay, 1, WeekValues.Length) - 1;
        return [WeekDay, WeekValues[today], string.Join("  ", WeekValues.Select((value, day) => day == today ? $"[{value}]" : Util.FormatPositive(value)))];
    }
}
