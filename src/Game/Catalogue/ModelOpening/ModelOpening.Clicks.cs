/*
 * Ties clicks on the watch elements to a single handler, DownloadItemVariant.
 */
using static Lockwork.Game.Screens.ClickRow;

namespace Lockwork.Game.Catalogue;

public sealed partial class ModelOpening
{
    internal ClickRow[] Clicks =>
    [
        Each(ElementId.WatchTimedStrip, ElementId.WatchSpeedDrill, DownloadItemVariant),
    ];
}
