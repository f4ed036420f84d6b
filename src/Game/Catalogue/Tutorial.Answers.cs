/*
 * Ties the answer to a tutorial restart request to TutorialRestarted.
 */
using static Lockwork.Game.Screens.AnswerRow;

namespace Lockwork.Game.Catalogue;

public sealed partial class Tutorial
{
    internal AnswerRow[] Answers =>
    [
        BackThen(On(ServerRequestKind.RestartTutorial, TutorialRestarted)),
    ];
}
