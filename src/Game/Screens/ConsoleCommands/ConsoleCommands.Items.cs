/*
 * Handles console words that open views and drills, compare items, switch maps and rebuild
 * screens. A row's method gets the words after the command's own, since HandleConsoleCommand cuts
 * that off, so words[0] is the first argument. Methods that need an item take the selected one or
 * look it up with NamedItem, then pass its key to the model loader or the server.
 */
using static Lockwork.Game.Screens.CommandRow;

namespace Lockwork.Game.Screens;

// Commands about the catalogue and what it shows.
public sealed partial class ConsoleCommands
{
    /// <summary>
    /// Rows joins this table with the others into one dictionary by id, and keeps it. An id used
    /// twice, in this table or across tables, would make ToDictionary throw.
    /// </summary>
    private CommandRow[] itemCommands =>
    [
        new(CommandId.View, OpenView),
        new(CommandId.TestDrill, TestDrill),
        new(CommandId.CompareItems, CompareItems),
        AskAboutItem(CommandId.ItemReport, ServerRequestKind.ItemReport),
        new(CommandId.ResetItemTexts, _ => ResetItemTexts()),
        new(CommandId.ItemPageText, words => HidePageParts(words.FirstOrDefault(""))),
        WithText(CommandId.MapDebug, word => AppController.CardDetailsVariable.SetFromText(OnOrOff(word), store: false)),
        WithText(CommandId.MapList, word => SwitchMap(word == ConsoleVariable.On)),
        WithText(CommandId.MapGrid, word =>
        {
            // Stored, unlike the MapDebug switch above, which is set with store: false.
            MainScreenMode.MapGrid.SetFromText(OnOrOff(word), store: true);
            DevConsole.Log(MainScreenMode.MapGrid.Describe());
        }),
        new(CommandId.Stars, _ => StarfieldEffect.CreateStars()),
        new(CommandId.RebuildScreens, _ => app.RebuildMainScreens()),
        new(CommandId.ClearDialogCaches, _ =>
        {
            app.News.ForgetNews();
            DevConsole.Log("The news are forgotten");
        }),
    ];

    /// <summary>
    /// A word other than On, a mistyped one included, switches off.
    /// </summary>
    private static string OnOrOff(string word) => word == ConsoleVariable.On ? ConsoleVariable.On : ConsoleVariable.Off;

    /// <summary>The buttons of a firearm's page, by the word of their activity.</summary>
    private static readonly (string Word, ElementId Button)[] views =
    [
        ("strip", ElementId.ViewStripAndAssemble), ("apart", ElementId.ViewDisassemble), ("together", ElementId.ViewAssemble), ("operate", ElementId.ViewOperate),
        ("time", ElementId.ViewTimedStrip), ("timing", ElementId.ViewTimingDrill), ("speed", ElementId.ViewSpeedDrill), ("paint", ElementId.ViewPaint),
    ];

    private void OpenView(string[] words)
    {
        // Array.Find gives a default tuple when no word matches, so button 0 means "not found",
        // and a listed button must not have that value. Case counts: "paint" clicks ViewPaint,
        // "Paint" lists the words.
        if (words is [var word, ..] && Array.Find(views, view => view.Word == word).Button is not 0 and var button) app.Click(button);
        else DevConsole.Log("One of: " + string.Join(", ", views.Select(view => view.Word)));
    }

    private void TestDrill(string[] words)
    {
        if (words is not [var word, ..] || app.Items.GetSelectedItem() is not { } item)
        {
            DevConsole.Log("Choose an item, then: test_drill speed, or test_drill timing");
            return;
        }
        DevConsole.Deactivate();
        // Only "speed" opens the speed drill; another word, even a mistyped one, opens the timing
        // drill.
        app.Models.DownloadItem(ElementId.None, item.Key, word == "speed" ? SceneActivity.SpeedDrill : SceneActivity.TimingDrill);
    }

    private void CompareItems(string[] words)
    {
        if (words is not [var first, var second, ..])
        {
            DevConsole.Log("Give two items, and 1 to ask about no more parts than on other days");
            return;
        }
        // NamedItem reports a missing item itself. If the first is missing, the second isn't
        // looked up.
        if (NamedItem([first]) is not { } one || NamedItem([second]) is not { } other) return;
        DevConsole.Deactivate();
        app.PushScreen(ScreenId.Waiting);
        // Set before the request goes out. Two words alone give true; On as the third word gives
        // false and so keeps the limit.
        app.Models.ComparisonNoLimitOnce = words is not [_, _, ConsoleVariable.On, ..];
        app.Server.PostServerRequest(ServerRequestKind.Comparison, (Keys.First, one.Key), (Keys.Second, other.Key));
    }

    private void ResetItemTexts()
    {
        if (app.Items.GetSelectedItem() is not { } item) return;
        // Empties the entries in place; the array keeps its length.
        Array.Clear(item.Entries);
        item.ClearServerStats();
        // The picker layer needs drawing again only while it shows the statistics that were just
        // cleared.
        if (app.PickerBar.PagePicker == ElementId.StatisticsPicker) app.PickerBar.RefreshPickerLayer();
    }

    /// <param name="letters">None shows all parts again.</param>
    private void HidePageParts(string letters)
    {
        app.Page.HiddenPageParts = letters;
        // On other screens the letters are only kept in HiddenPageParts, and nothing is rebuilt.
        if (app.CurrentScreen == ScreenId.ItemPage) app.RebuildMainScreens();
        AppLog.RecordCheckpoint(4893);
    }

    private void SwitchMap(bool second)
    {
        // The map must be switched before its states are refreshed, or the refresh would work on
        // the map just left.
        app.Map.ShowSecond(second);
        app.Map.RefreshCatalogueStates(refreshWidgets: true);
        DevConsole.Log(second ? "The second map" : "The first map");
    }
}
