/*
 * Ties the SpinningDrill dialog to Way.Back and StartSlideshow, in an array built on each read.
 */
using static Lockwork.Game.Screens.DialogRow;
using static Lockwork.Game.Screens.Way;

namespace Lockwork.Game.Screens;

public sealed partial class Slideshow
{
    internal DialogRow[] Dialogs =>
    [
        Always(ScreenId.SpinningDrill, Way.Back, Do(StartSlideshow)),
    ];
}
