/*
 * Measures lists, the browser and the catalogue in a game that runs without waiting for real
 * frames. InGame starts a Host for each measurement and removes it afterwards; Moving and
 * GarbageOf then step its frames by hand. MeasureMany leaves four results in static fields, which
 * Search, Modes and Garbage read: before Browser has run, they are 0.
 */
using System.Globalization;
using Lockwork.Engine.Assets;
using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Catalogue;

namespace Lockwork.Bench;

/// <summary>Lists and the browser with 10,000 rows, against the same with those that fill the screen, or against sorting as many names.</summary>
internal static class BrowserMeasures
{
    private const int Many = 10_000, Few = 100, WarmUp = 60, Frames = 120, Rounds = 3;

    // Of the catalogue with many items, measured while it is open.
    private static double search, modes, sorting, garbage;

    public static Measure List() => Measure.InTurns("a list in motion", Rounds, () => ListFrame(Many), () => ListFrame(40), 1.25);

    /// <summary>
    /// Both sides return the time of WorseLayout; the one with many items fills the fields on the
    /// way.
    /// </summary>
    public static Measure Browser() => Measure.InTurns("the browser in motion", 2, () => InCatalogue(Many, MeasureMany), () => InCatalogue(Few, WorseLayout), 1.25);

    /// <summary>These come after <see cref="Browser"/>.</summary>
    public static Measure Search() => new("a letter typed in the search", search, sorting, 2, "ms");
    public static Measure Modes() => new("another mode of the browser", modes, sorting, 3, "ms");

    /// <summary>Also of the map while it zooms, and while tiles and the pictures of a page change by themselves.</summary>
    public static Measure Garbage() => new("allocated in a frame of them", Math.Max(garbage, ShippedGarbage()), null, 0, "bytes");

    private static double ListFrame(int rows) => InGame(host =>
    {
        UiManager gui = UiManager.Instance;
        gui.ClearAllControls();
        gui.CreateTextList(ElementId.Automatic, (100, 10, 600, 700), 4, [.. Enumerable.Range(0, rows).Select(row => $"Row {row} of many")]);
        return Moving(host);
    });

    private static double InCatalogue(int items, Func<double> measure) => InGame(host =>
    {
        Open(ManyItems.Archive(items));
        App.PushScreen(ScreenId.Browser);
        host.Step(1 / 60f);
        return measure();
    });

    internal static void Open(AssetArchive catalogue)
    {
        UiManager.Instance.ClearAllControls();
        App.SignIn.SetSessionState(SessionState.SignedIn);
        App.Pictures.LoadSharedPictures();
        UiManager.CurrentModule = App.MainScreen;
        App.Items.TakeCatalogue(catalogue);
    }

    /// <summary>
    /// Takes the catalogue that is delivered, not a generated one, and returns the worst of three
    /// scenes: tiles, map and an item's page.
    /// </summary>
    private static double ShippedGarbage() => InGame(host =>
    {
        Open(AssetArchive.Load(File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "resources/server/archives/catalogue.zip"))).Result!);
        App.ShowScreen(ScreenId.Catalogue);
        // Long steps let much happen in few frames: 80 of them are 24 seconds of the game.
        double tiles = GarbageOf(80, _ => host.Step(0.3f));
        Host.Input.MovePointer(new(500, 300));
        double map = GarbageOf(60, frame => Scroll(host, frame));
        App.Items.SelectItem(1, immediate: true, centreOnMap: true, record: true, leadsToList: false);
        double page = GarbageOf(80, _ => host.Step(0.3f));
        return Math.Max(map, Math.Max(tiles, page));
    });

    /// <summary>Bytes a frame, the second time that the same happens: by then all pictures are there.</summary>
    internal static double GarbageOf(int frames, Action<int> step)
    {
        // The first pass gets the same frame numbers as the second, so it loads what the second
        // will need.
        for (int i = 0; i < frames; i++) step(i);
        // Counts this thread alone; what others allocate in the meantime doesn't show.
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < frames; i++) step(i);
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)frames;
    }

    private static AppController App => AppController.Instance!;
    private static CatalogueSearchPage Page => CatalogueSearchPage.Instance;

    /// <summary>
    /// The values are worked out from left to right. SearchTime has to be last, as it changes the
    /// ids of the items for good. Each call overwrites the fields.
    /// </summary>
    private static double MeasureMany()
    {
        (modes, sorting, garbage, search) = (SlowestMode(), SortTime(), BrowserGarbage(), SearchTime());
        return WorseLayout();
    }

    /// <summary>
    /// Times the scrolling before and after a change of layout and returns the slower. The layout
    /// isn't changed back, so the next call in the same game would start with the other.
    /// </summary>
    private static double WorseLayout()
    {
        Page.SelectMode(ElementId.BySection, clickSound: false);
        double first = Moving(current!);
        Page.ToggleLayout();
        return Math.Max(first, Moving(current!));
    }

    private static double BrowserGarbage()
    {
        double most = 0;
        for (int layout = 0; layout < 2; layout++)
        {
            Page.SelectMode(ElementId.BySection, clickSound: false);
            Host.Input.MovePointer(new(500, 300));
            most = Math.Max(most, GarbageOf(Frames, frame => Scroll(current!, frame)));
            Page.ToggleLayout();
        }
        return most;
    }

    private static double SearchTime()
    {
        // The search passes over higher ones.
        foreach (WeaponModel item in App.Items.Catalogue!.Values) item.Id %= WeaponModel.FirstSpecialId;
        Page.OpenSearchWindow();
        double time = Measure.Time(10, 1, () =>
        {
            UiManager.Instance.SetControlText(ElementId.SearchField, "m");
            Page.RunSearch(ElementId.SearchField);
        });
        // The window must go, as WorseLayout scrolls the list next.
        UiManager.Instance.PopLayer();
        return time;
    }

    private static double SlowestMode()
    {
        double slowest = 0;
        // Walks the enum by number, both ends included: a mode declared outside this range isn't
        // measured.
        for (ElementId mode = ElementId.RangeItems; mode <= ElementId.SecondCatalogue; mode++)
            slowest = Math.Max(slowest, Measure.Time(20, 1, () => Page.List!.Rebuild(mode)));
        return slowest;
    }

    /// <summary>
    /// The yardstick for Search and Modes: it sorts the names of the same items.
    /// </summary>
    private static double SortTime()
    {
        // The names are fetched beforehand, so that only copying and sorting are timed.
        string[] names = [.. App.Items.Catalogue!.Values.Select(item => item.DisplayName)], sorted = new string[names.Length];
        return Measure.Time(10, 1, () =>
        {
            // Without a fresh copy, each round after the first would sort what is in order
            // already.
            names.CopyTo(sorted, 0);
            Array.Sort(sorted, CultureInfo.InvariantCulture.CompareInfo.Compare);
        });
    }

    /// <summary>Milliseconds for a frame in which the list under the pointer moves.</summary>
    internal static double Moving(Host host)
    {
        Host.Input.MovePointer(new(500, 300));
        // The count runs on from the warm-up into the measurement, so the wheel keeps its rhythm.
        int frame = 0;
        while (frame < WarmUp) Scroll(host, frame++);
        return Measure.Time(Frames, 1, () => Scroll(host, frame++));
    }

    /// <summary>The wheel turns half a second one way, then the other.</summary>
    private static void Scroll(Host host, int frame)
    {
        // Turns at frames 0, 5 and so on to 25 one way, at 30 to 55 the other. After 60 frames
        // they add up to nothing, so passes of 60 or 120 frames end with the wheel where it began.
        if (frame % 5 == 0) Host.Input.TurnWheel(frame / 30 % 2 == 0 ? -1 : 1);
        host.Step(1 / 60f);
    }

    /// <summary>
    /// For measurements that take no host as a parameter. It is set only while InGame runs, so they
    /// work only inside it, and one game at a time.
    /// </summary>
    private static Host? current;

    internal static double InGame(Func<Host, double> measure)
    {
        string folder = Directory.CreateTempSubdirectory("lockwork").FullName;
        try
        {
            using var host = current = new Host(new HostOptions { Title = "Ours", Settings = new SettingsStore(), DataFolder = folder, Clock = new ManualClock(DateTimeOffset.UtcNow) });
            BootScene.Start();
            host.Step(1 / 60f);
            return measure(host);
        }
        finally
        {
            current = null;
            // The host is disposed on leaving the try block, before its folder goes.
            Directory.Delete(folder, recursive: true);
        }
    }
}
