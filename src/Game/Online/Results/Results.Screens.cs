/*
 * Ties screens, dialog buttons and server answers to the methods that handle them, in three
 * tables. The answers to runs, ranges and checklists all arrive at ResultAnswered, both reward
 * screens draw through ShowRewardSprites, and closing ActivityRewards leads to RewardsSeen. Each
 * table is built anew whenever its property is read.
 */
using static Lockwork.Game.Screens.DialogRow;
using static Lockwork.Game.Screens.ScreenRow;
using static Lockwork.Game.Screens.Way;

namespace Lockwork.Game.Online;

// What a run has brought, and the achievements.
public sealed partial class Results
{
    internal ScreenRow[] Screens =>
    [
        Banner(ScreenId.SendingActivityResult) with { Still = true },
        Window(ScreenId.ChecklistResult, ShowChecklistResult),
        Dialog(ScreenId.ActivityRewards, ShowRewardSprites) with { Words = ScreenWords.Title | ScreenWords.Buttons, Buttons = ["close"], Green = 0 },
        Dialog(ScreenId.RangeRewards, ShowRewardSprites) with { Words = ScreenWords.Title | ScreenWords.Buttons, Buttons = ["close"], Green = 0 },
        Window(ScreenId.Achievements, ShowAchievementsWindow),
        Window(ScreenId.Achievement, ShowAchievementNotice),
        Window(ScreenId.LevelReached, MainDialogs.ShowLevelMessage),
        Notice(ScreenId.WeekProgress, DialogIcon.Calendar) with { Values = WeekProgressValues },
    ];

    /// <summary>
    /// For the checklist's result only button 1, the second in ShowChecklistResult, has a row here:
    /// it goes back, then submits the run.
    /// </summary>
    internal DialogRow[] Dialogs =>
    [
        new(ScreenId.ChecklistResult, (1, [Way.Back, Do(SubmitActivityResult)])),
        Always(ScreenId.ActivityRewards, Way.Back, Do(RewardsSeen)),
    ];

    internal AnswerRow[] Answers =>
    [
        AnswerRow.On(ServerRequestKind.ActivityResult, ResultAnswered),
        AnswerRow.On(ServerRequestKind.RangeResult, ResultAnswered),
        AnswerRow.On(ServerRequestKind.ChecklistResult, ResultAnswered),
    ];
}
