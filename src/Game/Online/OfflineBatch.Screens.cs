/*
 * Ties the UsableItems window to ShowBatch, which shows progress or result.
 */
using static Lockwork.Game.Screens.ScreenRow;

namespace Lockwork.Game.Online;

public sealed partial class OfflineBatch
{
    internal ScreenRow[] Screens =>
    [
        Window(ScreenId.UsableItems, ShowBatch),
    ];
}
