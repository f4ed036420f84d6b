/*
 * Fills the picker layer with the best runs of the selected item, or with a waiting text while it
 * has no entries. Entries that are already there show at once, even when they are old enough to be
 * asked for again. Offline, or with no item selected, nothing is asked and the layer stays empty.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Catalogue;

// Who was best with this firearm today. The server is asked once in a quarter of an hour.
public sealed partial class PickerBar
{
    private const double RunsKeptSeconds = 900;

    private static readonly (ElementId Element, string Caption, Color Color)[] bestRuns =
    [
        (ElementId.BestRun, "best_run", Palette.Amber50), (ElementId.BestCleanRun, "best_clean_run", Palette.White25),
        (ElementId.BestCalmRun, "best_calm_run", Palette.White15),
    ];

    private void ShowItemStatistics()
    {
        if (app.Items.GetSelectedItem() is not { } item || app.OfflineMode) return;
        bool known = item.Entries[0] != null;
        if (!known || Util.SecondsSinceClockStart() - item.RequestTime > RunsKeptSeconds) app.Results.RequestItemStatistics(item);
        if (known) ShowBestRuns(item);
        else
            Gui.CreateLabel(ElementId.Automatic, (PickerColumnWidth + 20, PickerBarTop, 0, PickerBarHeight), "best_runs_wait", Palette.White50,
                ControlFlags.Middle, LayerId.Picker);
    }

    /// <summary>No server has answered: the bar stays empty, as without one.</summary>
    internal void StopWaitingForBestRuns()
    {
        // Only the waiting text may go: with another picker chosen, or with entries there, the
        // layer holds something worth keeping.
        if (PagePicker == ElementId.StatisticsPicker && app.Items.GetSelectedItem()?.Entries[0] == null) Gui.CloseLayer(LayerId.Picker);
    }

    private void ShowBestRuns(WeaponModel item)
    {
        const int highest = 74, widest = 300;
        int height = Math.Min(PickerBarHeight, highest), width = Math.Min(SectionAreaWidth / 3, widest), spare = SectionAreaWidth - 3 * width;
        int y = PickerBarTop + (PickerBarHeight - height) / 2;
        // These items show just the first kind of run, at the x that the middle card of three
        // would have.
        if (item.IsFree || item.IsSpecialItem)
        {
            Show(0, PickerColumnWidth + spare / 2 + width);
            return;
        }
        // A third of the spare width goes to each side and a sixth into each gap. An area of 1200
        // has cards of 300 and 300 to spare, so they start at 100, 450 and 800, and 100 remains at
        // the right.
        for (int i = 0; i < bestRuns.Length; i++) Show(i, PickerColumnWidth + spare / 3 + i * (spare / 6 + width));
        StatsAnchor = new(PickerColumnWidth + spare / 3 + width / 2, y);

        void Show(int run, int x)
        {
            if (item.Entries[run] is not { } entry) return;
            (ElementId element, string caption, Color color) = bestRuns[run];
            Gui.CreateWidgetControl(element, (x, y, width, height), new ConfigEntryWidget(entry, caption, color), ControlFlags.Highlightable, LayerId.Picker);
        }
    }
}
