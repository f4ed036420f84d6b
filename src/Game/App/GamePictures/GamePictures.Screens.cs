using static Lockwork.Game.Screens.ScreenRow;

namespace Lockwork.Game.App;

// The catalogue could not be fetched.
public sealed partial class GamePictures
{
    internal ScreenRow[] Screens =>
    [
        Dialog(ScreenId.CatalogueFailed, DialogIcon.DownloadFailed) with { Buttons = ["open_page", "try_again"], Return = 1, Escape = -1, Green = 1 },
        Dialog(ScreenId.NoRoomForCatalogue, DialogIcon.StorageFull) with { Buttons = ["quit"], Red = 0 },
    ];
}
