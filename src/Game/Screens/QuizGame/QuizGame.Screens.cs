/*
 * Lists how the quiz's screens are made: dialogs and a notice with fixed looks, banners shown
 * while the server is asked, and the window and two dialogs that a method fills from the quiz's
 * current state.
 */
using static Lockwork.Game.Screens.ScreenRow;

namespace Lockwork.Game.Screens;

public sealed partial class QuizGame
{
    internal ScreenRow[] Screens =>
    [
        Dialog(ScreenId.QuizOffer, DialogIcon.Quiz) with { Buttons = ["quiz_start_always", "start"], Return = 1, Escape = -1, Green = 1, Values = QuizRules },
        Banner(ScreenId.StartingQuiz),
        Window(ScreenId.Quiz, BuildQuizScreen),
        Banner(ScreenId.SendingQuizResult),
        Dialog(ScreenId.QuizResult, ShowQuizResult),
        Dialog(ScreenId.QuizWait, ShowQuizWait),
        Banner(ScreenId.SkippingQuizWait),
        Notice(ScreenId.QuizLapsed, DialogIcon.Quiz),
        Dialog(ScreenId.QuizRefused, DialogIcon.Quiz) with { Red = 0 },
    ];
}
