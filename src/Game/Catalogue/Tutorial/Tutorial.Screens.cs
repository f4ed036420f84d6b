/*
 * Lists the tutorial's screens, what the closing of its dialogs sets off, and the handler for the
 * server's answer to a restart.
 */
using static Lockwork.Game.Screens.DialogRow;
using static Lockwork.Game.Screens.ScreenRow;
using static Lockwork.Game.Screens.Way;

namespace Lockwork.Game.Catalogue;

public sealed partial class Tutorial
{
    internal ScreenRow[] Screens =>
    [
        Window(ScreenId.TutorialHint, PostTutorialHint),
        Window(ScreenId.ChooseFirstItem, MainDialogs.ShowItemRowWindow),
        Banner(ScreenId.TakingFirstItem) with { TextsOf = ScreenId.Waiting },
    ];

    /// <summary>
    /// StatisticSeen serves two screens because it looks at CurrentScreen itself: on Statistics it
    /// only finishes the dialog, elsewhere it goes on to the next step.
    /// </summary>
    internal DialogRow[] Dialogs =>
    [
        Always(ScreenId.TutorialHint, Way.Back, Do(OnTutorialHintClosed)),
        Always(ScreenId.Statistic, Way.Back, Do(StatisticSeen)),
        Always(ScreenId.Statistics, Way.Back, Do(StatisticSeen)),
        Always(ScreenId.ChooseFirstItem, Do(TakeFirstItem)),
    ];

    internal AnswerRow[] Answers => [AnswerRow.BackThen(AnswerRow.On(ServerRequestKind.RestartTutorial, TutorialRestarted))];
}
