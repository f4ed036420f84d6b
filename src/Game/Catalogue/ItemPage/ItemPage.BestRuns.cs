/*
 * Rebuilds the picker bar's layer for whichever picker is chosen: the best runs, the section tabs
 * or the related items. RefreshPickerLayer empties the layer and hands over to one builder, which
 * draws from the selected item. For the best runs, entries the item already holds are drawn at
 * once, and a request goes out beside them if they are missing or too old. LayoutRelatedItems
 * works out how many pictures fit and leaves the counts and the atlas in public properties.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Catalogue;

// The picker bar's third page: who was best with this firearm today. The server is asked once in a quarter of an hour.
public sealed partial class ItemPage
{
    private const double RunsKeptSeconds = 900;

    /// <summary>
    /// The position in this list is also the index into the item's Entries, so both must keep the
    /// same order.
    /// </summary>
    private static readonly (ElementId Element, string Caption, Color Color)[] bestRuns =
    [
        (ElementId.BestRun, "best_run", Palette.Amber50), (ElementId.BestCleanRun, "best_clean_run", Palette.White25),
        (ElementId.BestCalmRun, "best_calm_run", Palette.White15),
    ];

    /// <summary>Fills the bar with what its chosen picker stands for.</summary>
    public void RefreshPickerLayer()
    {
        // Emptied first, or the new controls would pile up on those of the picker shown before.
        UiManager.Instance.CloseLayer(LayerId.Picker);
        switch (PagePicker)
        {
            case ElementId.StatisticsPicker: ShowItemStatistics(); break;
            case ElementId.SectionsPicker: BuildSectionTabs(); break;
            case ElementId.RelatedItemsPicker: LayoutRelatedItems(PickerColumnWidth, SectionAreaWidth, PickerBarTop, PickerBarHeight); break;
        }
        UiManager.Instance.MoveLayerBehindDialog(LayerId.Picker);
    }

    public void ShowItemStatistics()
    {
        // The first entry tells whether an answer has come at all. Entries 901 seconds old are
        // still shown while newer ones are asked for; with no entry the waiting text stands in.
        if (app.Items.GetSelectedItem() is not { } item || app.OfflineMode) return;
        bool known = item.Entries[0] != null;
        if (!known || Util.SecondsSinceClockStart() - item.RequestTime > RunsKeptSeconds) app.Results.RequestItemStatistics(item);
        if (known) ShowBestRuns(item);
        else
            UiManager.Instance.CreateLabel(ElementId.Automatic, (PickerColumnWidth + 20, PickerBarTop, 0, PickerBarHeight), "best_runs_wait", Palette.White50,
                ControlFlags.Middle, LayerId.Picker);
    }

    /// <summary>No server has answered: the bar stays empty, as without one.</summary>
    internal void StopWaitingForBestRuns()
    {
        if (PagePicker == ElementId.StatisticsPicker && app.Items.GetSelectedItem()?.Entries[0] == null) UiManager.Instance.CloseLayer(LayerId.Picker);
    }

    private void ShowBestRuns(WeaponModel item)
    {
        const int highest = 74, widest = 300;
        // In an area 1200 wide each box is 300 and 300 are spare. The three then begin at 100, 450
        // and 800, which leaves 100 free at both ends and 50 between them.
        int height = Math.Min(PickerBarHeight, highest), width = Math.Min(SectionAreaWidth / 3, widest), spare = SectionAreaWidth - 3 * width;
        int y = PickerBarTop + (PickerBarHeight - height) / 2;
        // These items show just the first run, in the place of the middle box: 150 + 300 = 450 in
        // the same area. StatsAnchor is left as it was.
        if (item.IsFree || item.IsSpecialItem)
        {
            Show(0, PickerColumnWidth + spare / 2 + width);
            return;
        }
        for (int i = 0; i < bestRuns.Length; i++) Show(i, PickerColumnWidth + spare / 3 + i * (spare / 6 + width));
        StatsAnchor = new(PickerColumnWidth + spare / 3 + width / 2, y);

        void Show(int run, int x)
        {
            // A run without an entry leaves its place empty; the others don't move up.
            if (item.Entries[run] is not { } entry) return;
            (ElementId element, string caption, Color color) = bestRuns[run];
            UiManager.Instance.CreateWidgetControl(element, (x, y, width, height), new ConfigEntryWidget(entry, caption, color), ControlFlags.Highlightable, LayerId.Picker);
        }
    }

    /// <summary>Pictures of similar firearms, which take turns when there are more than fit.</summary>
    public void LayoutRelatedItems(int left, int width, int top, int height)
    {
        const int scrollRoom = 24, mostColumns = 10, mostRowsOnSmallScreens = 5, scrollWidth = 20;
        RankRelatedItems();
        // A picture is twice as wide as the bar is high, so the height must be above zero. A width
        // of 900 and a height of 80 give 876 / 160 = 5 columns, or fewer if there are fewer items.
        int columns = Math.Min(Math.Min((width - scrollRoom) / (2 * height), mostColumns), RelatedItems.Count);
        // With no related items the division below would fail. The counts and the atlas keep their
        // earlier values then.
        if (columns <= 0) return;
        int rows = RelatedItems.Count / columns;
        if (app.IsSmallScreen) rows = Math.Min(rows, mostRowsOnSmallScreens);
        (RelatedColumns, RelatedCount) = (columns, rows * columns);
        RelatedAtlas = RelatedItems.TrueForAll(related => CatalogueSprites?.FindSprite(related.Item.Key) >= 0) ? CatalogueSprites : app.CatalogueAtlas;
        UiManager gui = UiManager.Instance;
        // The room left over is shared by the gaps between the pictures and at both ends: (876 - 5
        // * 160) / 6 = 12.
        int picture = 2 * height, gap = (width - scrollRoom - columns * picture) / (columns + 1);
        for (int i = 0; i < columns; i++)
            gui.CreateWidgetControl(ElementId.FirstItemCard + i, (left + gap + i * (picture + gap), top + 1, picture, height - 1), new MainItemListWidget(i),
                ControlFlags.Highlightable, LayerId.Picker);
        if (rows > 1)
            gui.CreateWidgetControl(ElementId.Automatic, (left + width - 22, top + 2, scrollWidth, height - 4), new RowPickerWidget(), ControlFlags.TakesPress, LayerId.Picker);
    }

    /// <summary>Has their pictures: the large ones, unless some of them have none there.</summary>
    public SpriteAtlas? RelatedAtlas { get; private set; }

    /// <summary>Of the similar firearms: how many show at once, and how many there are in all.</summary>
    public int RelatedColumns { get; private set; }
    /// <summary>
    /// Counts whole rows alone: 23 items in 5 columns make 4 rows and 20 here, and the last three
    /// are left out.
    /// </summary>
    public int RelatedCount { get; private set; }
}
