/*
 * Ties the screens of an item's page and of the range to the way they are shown: as dialog,
 * window, banner, failure or notice, some with a handler that draws them. The waits hand their
 * row's title key on to the progress display.
 */
using static Lockwork.Game.Screens.ScreenRow;

namespace Lockwork.Game.Catalogue;

// The page of a firearm, and of the range.
public sealed partial class ItemPage
{
    /// <summary>
    /// Each read builds a new array. The handlers look up app.Buying when they run, not when the
    /// rows are made.
    /// </summary>
    internal ScreenRow[] Screens =>
    [
        Dialog(ScreenId.LoadingItemPage, row => app.Buying.ShowItemProgress(row.TitleKey)) with { Words = ScreenWords.Title },
        Dialog(ScreenId.DownloadingItemPage, row => Gui.ShowProgressPopup(row.TitleKey, "", "cancel", ElementId.CancelBatch)) with { Words = ScreenWords.Title },
        Failure(ScreenId.ItemPageFailed, "close"),
        Window(ScreenId.ItemPopup, () => app.Buying.ShowBrowsedItem()),
        Window(ScreenId.PendingItemPopup, () => app.Buying.ShowBrowsedItem()),
        Window(ScreenId.ItemNotice, () => app.Buying.ShowItemNotice()),
        Banner(ScreenId.LoadingGuide),
        Window(ScreenId.Statistic, () => app.Buying.ShowStatistic()),

        Window(ScreenId.Range, () => Gui.ClearAllControls()),
        Dialog(ScreenId.LoadingRange, row => app.Buying.ShowTipOrProgress(row.TitleKey)) with { Words = ScreenWords.Title },
        Banner(ScreenId.OpeningRange),
        Failure(ScreenId.RangeFailed, "close"),
        Dialog(ScreenId.RangeRefused) with { Buttons = ["close"] },
        Notice(ScreenId.RangeNotOffline, DialogIcon.NoConnection),
    ];
}
