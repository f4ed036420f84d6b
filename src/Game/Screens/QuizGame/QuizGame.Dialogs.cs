/*
 * Maps the button numbers of the quiz's dialogs to what follows: going back, asking for a quiz, or
 * skipping the wait.
 */
using static Lockwork.Game.Screens.DialogRow;
using static Lockwork.Game.Screens.Way;

namespace Lockwork.Game.Screens;

// The quiz, and what one gives for it.
public sealed partial class QuizGame
{
    /// <summary>
    /// Button 0 of the offer also stores QuizAtOnceKey, so that OpenQuiz passes over the offer from
    /// then on.
    /// </summary>
    internal DialogRow[] Dialogs =>
    [
        new(ScreenId.QuizOffer,
            (0, [Do(_ => Util.SetInt(QuizGame.QuizAtOnceKey, 1)), Way.Back, Do(StartRefillRequest)]),
            (1, [Way.Back, Do(StartRefillRequest)])),
        new(ScreenId.QuizResult, (1, [Way.Back, .. SkipQuizWait])),
        new(ScreenId.QuizWait, (0, [Count(UsageStatId.QuizWait), Way.Back]), (1, [Count(UsageStatId.QuizWait), Way.Back, .. SkipQuizWait])),
    ];

    private Way[] SkipQuizWait => [Way.Push(ScreenId.SkippingQuizWait), Ask(ServerRequestKind.SkipQuizWait)];
}
