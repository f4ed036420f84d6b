/*
 * Ties the quiz dialogs to their requests. Button 0 of the offer also stores a setting before the
 * refill starts, while button 1 starts it just this time.
 */
namespace Lockwork.Game.App;

// The quiz, and what one gives for it.
public partial class AppController
{
    private static DialogRow[] quizDialogs =>
    [
        new(ScreenId.QuizOffer,
            (0, [Do(_ => Util.SetInt(QuizAtOnceKey, 1)), Way.Back, Do(app => app.StartRefillRequest())]),
            (1, [Way.Back, Do(app => app.StartRefillRequest())])),
        new(ScreenId.QuizResult, (1, [Way.Back, .. SkipQuizWait])),
        new(ScreenId.QuizWait, (0, [Count(UsageStatId.QuizWait), Way.Back]), (1, [Count(UsageStatId.QuizWait), Way.Back, .. SkipQuizWait])),
        Always(ScreenId.WeekProgress, Way.Back, Do(app => app.ShowQueuedMessages())),
    ];

    /// <summary>
    /// Spread into rows behind Way.Back, so the banner replaces the dialog before the request goes
    /// out.
    /// </summary>
    private static Way[] SkipQuizWait => [Way.Push(ScreenId.SkippingQuizWait), Send(ServerRequestKind.SkipQuizWait)];
}
