/*
 * Leads a click on the quiz element to OpenQuiz, which chooses between wait, offer and immediate
 * start.
 */
using static Lockwork.Game.Screens.ClickRow;

namespace Lockwork.Game.Screens;

public sealed partial class QuizGame
{
    internal ClickRow[] Clicks =>
    [
        WithServer(On(ElementId.Quiz, OpenQuiz)),
    ];
}
