/*
 * Describes the two dialogs that OnCatalogueBundleLoaded chooses between when no archive arrives:
 * one for a full disk, one for other errors.
 */
using static Lockwork.Game.Screens.ScreenRow;

namespace Lockwork.Game.App;

// The catalogue could not be fetched.
public sealed partial class GamePictures
{
    /// <summary>
    /// Numbers index Buttons, and -1 is none: Escape can't dismiss CatalogueFailed, as nothing can
    /// be shown without a catalogue.
    /// </summary>
    internal ScreenRow[] Screens =>
    [
        Dialog(ScreenId.CatalogueFailed, DialogIcon.DownloadFailed) with { Buttons = ["try_again"], Escape = -1, Green = 0 },
        Dialog(ScreenId.NoRoomForCatalogue, DialogIcon.StorageFull) with { Buttons = ["quit"], Red = 0 },
    ];
}
