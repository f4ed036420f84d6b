/*
 * Pairs the closing of the hint dialog with Way.Back and a call of OnTutorialHintClosed.
 */
using static Lockwork.Game.Screens.DialogRow;
using static Lockwork.Game.Screens.Way;

namespace Lockwork.Game.Catalogue;

public sealed partial class Tutorial
{
    internal DialogRow[] Dialogs =>
    [
        Always(ScreenId.TutorialHint, Way.Back, Do(OnTutorialHintClosed)),
    ];
}
