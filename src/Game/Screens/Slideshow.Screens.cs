/*
 * Describes the SpinningDrill dialog, with ShowSlideshowDialog for its content and its start
 * button, index 0, green.
 */
using static Lockwork.Game.Screens.ScreenRow;

namespace Lockwork.Game.Screens;

public sealed partial class Slideshow
{
    internal ScreenRow[] Screens =>
    [
        Dialog(ScreenId.SpinningDrill, ShowSlideshowDialog) with { Icon = DialogIcon.Apart, Buttons = ["start"], Green = 0 },
    ];
}
