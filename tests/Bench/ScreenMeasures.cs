/*
 * Measures the windows over the map: the settings' pages, a change of language, the feed and news
 * lists in motion, and the garbage of a frame. Each measure goes through OnMap, which starts the
 * game, opens a catalogue of the wanted size and steps for a second before it calls the function
 * it was given. Fill supplies the entries for the lists and has to run before their windows are
 * shown. Where several windows are tried, the worst one counts, and each is popped before the next
 * is shown.
 */
using System.Globalization;
using Lockwork.Engine.Platform;
using Lockwork.Game.Online.Wire;
using Lockwork.Game.Tests.Catalogue;

namespace Lockwork.Bench;

/// <summary>Windows of the main screens over the map: how soon they are there, how they move, and what they leave behind.</summary>
internal static class ScreenMeasures
{
    private const int Rounds = 3, Changes = 60, Many = 1000, Few = 10;
    private const string Russian = "ru";

    private static AppController App => AppController.Instance!;
    private static UiManager Gui => UiManager.Instance;

    public static Measure Settings() => Measure.InTurns("the settings' slowest page", Rounds, () => OnMap(Few, SlowestPage), () => OnMap(Few, TextDialog), 2);

    /// <summary>
    /// Both sides do the same work, on 10,000 items and on 1,000. Ten times the items may take
    /// about twelve times as long, so the cost has to stay nearly in step with their number.
    /// </summary>
    public static Measure Language() => Measure.InTurns("another language, 10,000 items", Rounds, () => OnMap(10 * Many, OtherLanguage), () => OnMap(Many, OtherLanguage), 12);

    /// <summary>
    /// The same lists with 1,000 entries and with 10: their length should hardly show in a frame.
    /// </summary>
    public static Measure Lists() => Measure.InTurns("feed and news in motion", Rounds, () => OnMap(Few, host => SlowerList(host, Many)),
        () => OnMap(Few, host => SlowerList(host, Few)), 1.25);

    public static Measure Garbage() => new("allocated in a frame of any window", OnMap(Few, MostGarbage), null, 0, "bytes");

    private static double OnMap(int items, Func<Host, double> measure) => BrowserMeasures.InGame(host =>
    {
        // The catalogue must be open before the screen is shown, and Fill later takes an item from
        // it.
        BrowserMeasures.Open(ManyItems.Archive(items));
        App.ShowScreen(ScreenId.Catalogue);
        for (int i = 0; i < 60; i++) host.Step(1 / 60f);
        return measure(host);
    });

    private static double SlowestPage(Host host)
    {
        SettingsModule.BuildPages();
        host.Step(1 / 60f);
        double slowest = 0;
        // Counts through the enum's values, so the tabs must keep consecutive ids; anything put
        // between the two ends would be clicked as a tab too.
        for (ElementId tab = ElementId.DisplayTab; tab <= ElementId.LanguageTab; tab++)
            slowest = Math.Max(slowest, Measure.Time(Changes, 1, () =>
            {
                SettingsModule.Instance.ControlActivated(tab, ActivationKind.Clicked);
                host.Step(1 / 60f);
            }));
        return slowest;
    }

    private static double TextDialog(Host host) => Measure.Time(Changes, 1, () =>
    {
        Gui.AnimateDialogs = false;
        // Takes away the dialog of the call before, so they don't pile up; on layer 0 there is
        // nothing to pop.
        if (Gui.CurrentLayer != 0) Gui.PopLayer();
        Gui.ShowNamedSpriteDialog(0, 0, "quit", "help_1", App.InterfaceAtlas, SpriteNames.Mouse, ["cancel", "quit"], green: 0);
        host.Step(1 / 60f);
    });

    private static double OtherLanguage(Host host) => Measure.Time(4, 1, () =>
    {
        // Goes to whichever of the two languages isn't in use, so each call is a real change. The
        // rebuilding is left to the next call, which is timed as well.
        Gui.SetLanguage(Gui.LanguageCode == LanguageInfo.Default ? Russian : LanguageInfo.Default, rebuild: false);
        SettingsModule.ResetAndRebuild(rebuild: true);
        host.Step(1 / 60f);
    });

    private static double SlowerList(Host host, int entries)
    {
        Fill(entries);
        double slower = 0;
        foreach (Action show in new Action[] { App.News.ShowFeedWindow, App.News.ShowNewsListWindow })
        {
            show();
            // Showing the window isn't part of this figure, only its movement.
            slower = Math.Max(slower, BrowserMeasures.Moving(host));
            Gui.PopLayer();
        }
        return slower;
    }

    private static void Fill(int entries)
    {
        var news = new KeyValueArg();
        // Without this a second call would add to the entries of the first.
        App.News.FeedEntries.Clear();
        // Every run refers to an item that exists; an empty catalogue would throw here.
        int item = App.Items.Catalogue!.Values.First().Id;
        for (int i = 0; i < entries; i++)
        {
            // A month lasts 25 rows and a year 300, newest first. Row 60 gets month 12 - 2 = 10;
            // row 310 is back at month 12, one year earlier. The remainder keeps the month between
            // 1 and 12.
            news.Set(Keys.NewsRow + i.ToString(CultureInfo.InvariantCulture), $"{i + 1}||{2026 - i / 300}-{12 - i / 25 % 12:00}-01||A new range with ten lanes is open");
            var run = new KeyValueConfig($"""
                type = run
                order = {i}
                item = {item}
                count = 1
                mode = {(int)SceneActivity.Disassemble}
                seconds = 62.5
                status = 0
                text = Somebody {i}
                key = -
                picture = -
                """);
            ConfigListItem entry = ConfigListItem.Create(run);
            // An entry that can't be read stops the measure, or a shorter list would look fast.
            if (!entry.Load(run)) throw new InvalidOperationException("A run can't be read.");
            App.News.FeedEntries.Add(entry);
        }
        // Feed entries went straight into their list; the news is built from the collected rows in
        // one go.
        App.News.BuildNewsList(news);
    }

    private static double MostGarbage(Host host)
    {
        // Gives the feed and the news something to draw.
        Fill(Few);
        double most = 0;
        foreach (Action show in new Action[]
        {
            () => SettingsModule.BuildPages(), App.News.ShowFeedWindow, App.News.ShowNewsListWindow, App.Tutorial.ShowItemRowWindow, App.DailyPairs.ShowDayColumns,
            () => App.DailyPairs.ShowItemPairWindow(0), App.Results.ShowLevelMessage, App.News.ShowTextEntry, App.Account.ShowLoginForm, App.Account.ShowAccountNotice,
        })
        {
            show();
            // The window is already open here, so what is counted is its frames and not its
            // building.
            most = Math.Max(most, BrowserMeasures.GarbageOf(100, _ => host.Step(1 / 60f)));
            Gui.PopLayer();
        }
        return most;
    }
}
