/*
 * Builds the windows for the best runs with the selected item, for the best players, and for the
 * item's statistics. ShowListWindow builds a list when its layer has no control yet, and colours
 * the option buttons on each call. Both builders go the same way: OpenListWindow clears the screen
 * and returns the list's rectangle, AddList puts the rows there, and AddCaption and AddOptions
 * place buttons relative to that rectangle. shownList carries the selected row from one build to
 * the next. The statistics use a dialog frame instead and share none of this.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Screens;

/// <summary>The lists of best runs and best players, and which firearms are opened most.</summary>
public sealed partial class BestLists(AppController app)
{
    private static UiManager Gui => UiManager.Instance;

    private const int CaptionHeight = 32, OptionHeight = 26, ListWidth = 480;

    private static readonly Color listBand = new(0.05f, 0.05f, 0.05f, 0.5f);

    /// <summary>The rows of the window that was built last; null for those that have just come.</summary>
    private ListBox? shownList;

    /// <summary>The row that is selected again when the window is built anew, as in another size; -1 for none.</summary>
    private int ListRowIndex => shownList?.Selected ?? -1;

    /// <summary>
    /// Safe to call repeatedly in the sense that a layer which already has a control is left
    /// standing, with its scroll place and selection; the layer must be gone before new rows or
    /// other buttons are built.
    /// </summary>
    private void ShowListWindow(LayerId layer)
    {
        if (Gui.FindControlOfLayer(layer) == null)
        {
            if (layer == LayerId.Leaderboard) BuildBestRuns();
            else BuildBestPlayers();
        }
        // Runs even when nothing was built, so that the colours follow the current choices without
        // a new window.
        MarkChosenOptions();
    }

    /// <summary>Lights the buttons of what the open list shows.</summary>
    private void MarkChosenOptions()
    {
        // The ids of a group must follow one another in the same order as the values of the
        // choice, for the button is found as first + i. With a choice of 1, the button at
        // LeaderboardAllRuns + 1 turns green and the two others white. A new choice needs its id
        // at the same position and a higher count here.
        Mark(ElementId.LeaderboardAllRuns, 3, (int)LeaderboardChoice);
        Mark(ElementId.LeaderboardAllTime, 6, (int)LeaderboardTopic);
        Mark(ElementId.RecordsAllTime, 5, (int)RecordScope);
        Mark(ElementId.RecordsEverybody, 2, (int)RecordFilter);

        static void Mark(ElementId first, int count, int chosen)
        {
            // Buttons that are not on the screen are skipped. That is why the groups of both lists
            // can be marked in one go, and why a scope button that was left out does no harm.
            for (int i = 0; i < count; i++)
                if (Gui.FindControl(first + i) is { } button) button.Color = i == chosen ? Palette.Green : GamePictures.SoftWhite;
        }
    }

    private void BuildBestRuns()
    {
        // Without a selected item the comparison with false fails, so the window is built as for a
        // free item: no option buttons, and the title has no name after the colon.
        WeaponModel? item = app.Items.GetSelectedItem();
        bool options = item?.IsFree == false;
        Rect list = OpenListWindow(LayerId.Leaderboard, options);
        // A mark that all runs of a list have says nothing; clean ones are calm, too.
        var rows = new RecordRowList(marksClean: options && LeaderboardChoice != ItemRequestChoice.Clean, marksCalm: options && LeaderboardChoice == ItemRequestChoice.All);
        // Without options the choice counts as all runs here, even if clean or calm is still set
        // from another item.
        string empty = (options ? LeaderboardChoice : ItemRequestChoice.All) switch
        {
            ItemRequestChoice.Clean => "best_runs_empty_clean",
            ItemRequestChoice.Calm => "best_runs_empty_calm",
            _ => "best_runs_empty",
        };
        AddList(ElementId.LeaderboardList, list, rows, empty, LayerId.Leaderboard);
        // AddList has already put the new list into shownList, so this asks whether the earlier
        // selection was taken over. The own row is chosen if there was none; before AddList the
        // test would look at the previous list.
        if (ListRowIndex < 0) rows.Select(OwnRowIndex);
        string title = $"{Gui.Translate("best_runs")}: {item?.DisplayName}";
        AddCaption(list, options, UiManager.Finished(title), [ElementId.RefreshLeaderboard, ElementId.CloseLeaderboard], ["refresh", "close"], LayerId.Leaderboard);
        // The band for the options is 26 high and ends at the list, so 22 above the list is 4
        // below the band's upper edge.
        if (options) AddOptions(list.Y - 22, list, [ElementId.LeaderboardAllRuns, ElementId.LeaderboardCleanRuns, ElementId.LeaderboardCalmRuns],
            ["runs_all", "runs_clean", "runs_calm"], LayerId.Leaderboard);
        AddOptions(list.Bottom + 8, list,
            [ElementId.LeaderboardToday, ElementId.LeaderboardWeek, ElementId.LeaderboardMonth, ElementId.LeaderboardAllTime, ElementId.LeaderboardOwn],
            ["list_today", "list_week", "list_month", "list_all_time", "list_own"], LayerId.Leaderboard);
    }

    private void BuildBestPlayers()
    {
        // The country scopes cannot be narrowed to friends, so they have neither those buttons nor
        // the band for them.
        bool options = RecordScope is not (ListRequestScope.Countries or ListRequestScope.OwnCountry);
        Rect list = OpenListWindow(LayerId.Records, options), rows = list;
        if (RecordFilter == ListRequestFilter.Friends && options)
        {
            // The rows give up the lowest quarter to the notice: of a height of 400 they keep 300,
            // and the notice has 100. The caption and the buttons are still placed by the whole
            // list, not by the shortened rows.
            rows.Height = MathF.Round(list.Height * 3 / 4);
            AddNotice(list with { Y = rows.Bottom, Height = list.Bottom - rows.Bottom }, "friends_notice");
        }
        AddList(ElementId.RecordsList, rows, new DatedRecordList(), options ? "best_players_empty" : "no_countries", LayerId.Records);
        bool fromFirst = RecordScope == ListRequestScope.AllTime;
        AddCaption(list, options, "best_players",
            fromFirst ? [ElementId.RecordsFromFirst, ElementId.RefreshRecords, ElementId.CloseRecords] : [ElementId.RefreshRecords, ElementId.CloseRecords],
            fromFirst ? ["list_from_first", "refresh", "close"] : ["refresh", "close"], LayerId.Records);
        if (options) AddOptions(list.Y - 22, list, [ElementId.RecordsEverybody, ElementId.RecordsFriends], ["list_everybody", "list_friends"], LayerId.Records);
        ElementId[] scopes = [ElementId.RecordsAllTime, ElementId.RecordsMonth, ElementId.RecordsPlatform, ElementId.RecordsCountries, ElementId.RecordsOwnCountry];
        string[] captions = ["list_all_time", "list_month", "list_platform", "list_countries", "list_own_country"];
        // Index 2 is the platform's scope in both arrays. Ids and captions are paired by position,
        // so both must lose the same entry; a scope inserted before it would shift this index.
        if (!PlatformServices.HasCapabilities(1)) (scopes, captions) = ([.. scopes.Where((_, i) => i != 2)], [.. captions.Where((_, i) => i != 2)]);
        AddOptions(list.Bottom + 8, list, scopes, captions, LayerId.Records);
    }

    /// <summary>Clears the screen and lays the bands behind the buttons. Returns where the list belongs.</summary>
    private Rect OpenListWindow(LayerId layer, bool options)
    {
        // This removes the controls of other layers too, so a list that was open before is built
        // anew when it is shown again.
        Gui.ClearAllControls();
        Gui.PushLayer(layer, overlay: false);
        bool small = ScreenRenderer.SizeClass < ScreenSizeClass.Tablet;
        int margin = ScreenRenderer.IsHandheld || small ? 0 : 30, width = small ? ScreenRenderer.ScreenWidth : ListWidth;
        // The list takes what the caption, the options and the lower band leave. On a screen 600
        // high with a margin of 30 and options, top is 30 + 32 + 26 = 88 and bottom is 600 - 30 -
        // 32 = 538, which makes the list 450 high.
        int top = margin + CaptionHeight + (options ? OptionHeight : 0), bottom = ScreenRenderer.ScreenHeight - margin - CaptionHeight;
        // This is a division of whole numbers, so the window starts on a whole pixel: (1025 - 480)
        // / 2 gives 272.
        float x = (ScreenRenderer.ScreenWidth - width) / 2;
        Gui.CreatePanel(ElementId.Automatic, (x, margin, width, top - margin), listBand, layer: layer);
        Gui.CreatePanel(ElementId.Automatic, (x, bottom, width, CaptionHeight), listBand, layer: layer);
        foreach (int line in (ReadOnlySpan<int>)[margin + CaptionHeight - 1, top - 1, bottom])
            Gui.CreatePanel(ElementId.Automatic, (x, line, width, 1), Palette.White15, layer: layer);
        return new(x, top, width, bottom - top);
    }

    /// <param name="empty">What stands there in place of rows.</param>
    private void AddList(ElementId element, Rect rect, ListBox list, string empty, LayerId layer)
    {
        (list.BackgroundAlpha, list.ScrollbarShiftX, list.EmptyText) = (0.5f, 4, empty);
        Gui.CreateListControl(element, rect, list, ControlFlags.NaturalRows, layer);
        // ListRowIndex still reads the previous list here, as shownList changes one line further
        // down. Swapped, the new list would be asked for its own selection and the old one would
        // be lost.
        list.Select(ListRowIndex);
        shownList = list;
    }

    private static void AddNotice(Rect place, string text)
    {
        Gui.CreatePanel(ElementId.Automatic, place, listBand, layer: LayerId.Records);
        Gui.CreateRichText(ElementId.Automatic, (place.X + 12, place.Y + 10, place.Width - 24, place.Height - 20), Gui.Translate(text),
            Palette.White80, layer: LayerId.Records);
        Gui.CreateFrame(ElementId.Automatic, place, 1, Palette.White15, layer: LayerId.Records);
    }

    private static void AddCaption(Rect list, bool options, string title, ElementId[] buttons, string[] captions, LayerId layer)
    {
        // Goes back up from the list to the top of the caption band, then 8 down. With the list at
        // 88 and options, that is 88 - 26 - 32 + 8 = 38, for a band that begins at 30.
        float y = list.Y - (options ? OptionHeight : 0) - CaptionHeight + 8;
        UiControl[] row = Gui.CreateButtonRow(buttons, (list.X + 5, y, list.Width - 10, 0), HorizontalAnchor.Right, 12, captions,
            GamePictures.SoftWhite, GamePictures.AccentColor, ControlFlags.Shadow, layer);
        // The buttons must exist first, since the title ends 12 before the left edge of the first
        // one: it starts 6 inside the list, and 18 are taken off the distance. At least one button
        // is needed.
        Gui.CreateLabel(ElementId.Automatic, (list.X + 6, y, row[0].Rect.X - list.X - 18, 20), title, Palette.White90,
            ControlFlags.Shadow | ControlFlags.Bold | ControlFlags.FitToWidth, layer);
    }

    private static void AddOptions(float y, Rect list, ElementId[] buttons, string[] captions, LayerId layer) =>
        Gui.CreateButtonRow(buttons, (list.X + 5, y, list.Width - 10, 0), HorizontalAnchor.Centre, 12, captions,
            GamePictures.SoftWhite, GamePictures.AccentColor, ControlFlags.Shadow, layer);

    /// <summary>What can be reached with the selected item.</summary>
    private void ShowItemStatsWindow()
    {
        if (app.Items.GetSelectedItem() is not { } item) return;
        string title = $"{Gui.Translate("item_statistics")}: {item.DisplayName}";
        // If the frame does not open, nothing may be added and CloseDialogFrame is not called.
        if (!Gui.OpenDialogFrame(0, 0, UiManager.Finished(title), ["ok"], ControlFlags.FinishesDialog, LayerId.Statistics, 400)) return;
        string text = app.Tutorial.Step == Tutorial.IconsStep ? "item_statistics_tutorial" : "item_statistics_text";
        Gui.CreateLabel(ElementId.Automatic, 3, 0, text, DialogFrame.BodyColor, Players.WindowText, LayerId.Statistics);
        // Narrow or low screens shrink the list: at a width of 320 it is 300 wide instead of 400.
        int width = Math.Min(400, ScreenRenderer.ScreenWidth - 20), height = Math.Min(300, ScreenRenderer.ScreenHeight - 100);
        Gui.CreateListControl(ElementId.Automatic, (0, 20, width, height), new WeaponStatsList { BackgroundAlpha = 0.5f, ScrollbarShiftX = 4 },
            ControlFlags.NaturalRows, LayerId.Statistics);
        Gui.CloseDialogFrame();
    }
}
