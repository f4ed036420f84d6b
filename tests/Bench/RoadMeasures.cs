using System.Diagnostics;
using System.Runtime.InteropServices;
using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Model;
using Lockwork.Server;

namespace Lockwork.Bench;

/// <summary>How long a player waits on the way from the desktop to a firearm, and what is left behind when the way is gone often.</summary>
internal static class RoadMeasures
{
    private const int Tries = 5, Openings = 20, Compared = 7;

    /// <summary>Seconds; a fade takes no longer steps.</summary>
    private const float LongFrame = 0.1f;

    private static readonly Lazy<Visits> visits = new(static () => InFolder(Visit));

    /// <summary>Somebody who has played before starts the game: until the map takes a click, and until the logo.</summary>
    public static Measure SecondStart() => InFolder(folder =>
    {
        ShowMap(folder);
        return Measure.InTurns("second start to the map, and to the logo", Tries,
            () => StartMeasure.TimeToPicture("show-map", folder), () => StartMeasure.TimeToPicture("show-game-with-server", folder), 3);
    });

    /// <summary>From the press on a page's button until the model is drawn; the peer only reads, sets up and draws it.</summary>
    public static Measure OpenModel() => new("button to the model, and the model alone", visits.Value.Opening, visits.Value.ModelAlone, 1.3, "ms");

    public static Measure LateOpening() => new("last visits to a model of 20, and the first", visits.Value.Late, visits.Value.Early, 1.1, "ms");

    public static Measure Memory() => new("memory after these visits", visits.Value.MemoryLate, visits.Value.MemoryEarly, 1.05, "MB");

    public static Measure MapGarbage() => new("allocated in a frame of the map", visits.Value.Garbage[0], null, 0, "bytes");
    public static Measure PageGarbage() => new("allocated in a frame of a page", visits.Value.Garbage[1], null, 0, "bytes");
    public static Measure ModelGarbage() => new("allocated in a frame of a model", visits.Value.Garbage[2], null, 0, "bytes");

    /// <summary>A program of its own: the game until its map takes a click.</summary>
    public static void ShowMap(string folder)
    {
        using var server = new GameServer { Fresh = new(HasEverything: true) };
        using var host = new Host(new HostOptions { Title = "Second start", DataFolder = folder });
        BootScene.Start(() => server.Start(folder, AppContext.BaseDirectory + "resources"));
        ComeToMap(host);
        Console.WriteLine(StartMeasure.Shown);
    }

    private static Visits Visit(string folder)
    {
        var found = new Visits { ModelAlone = ShowModelAlone(folder) };
        var clock = new ManualClock(DateTimeOffset.UtcNow);
        using var server = new GameServer(clock) { Fresh = new(HasEverything: true) };
        using var host = new Host(new HostOptions { Title = "Visits", Settings = new SettingsStore(), DataFolder = folder, Clock = clock });
        BootScene.Start(() => server.Start(folder, AppContext.BaseDirectory + "resources"));
        ComeToMap(host);
        AppController game = AppController.Instance!;
        found.Garbage[0] = Garbage(host);
        game.Items.SelectItem(game.Items.FindItemByName(ModelNames.ServicePistol)!.Id, immediate: true, centreOnMap: false, record: false, leadsToList: false);
        StepUntil(host, () => game.CurrentScreen == ScreenId.ItemPage);
        found.Garbage[1] = Garbage(host);

        // Memory is measured on as many more: what gives it back to the system makes the next visit slower.
        for (int visit = 1; visit <= 2 * Openings; visit++)
        {
            long start = Stopwatch.GetTimestamp();
            game.MainScreen.ControlActivated(ElementId.ViewDisassemble, ActivationKind.Clicked);
            StepUntil(host, () => game.CurrentScreen == ScreenId.Scene && ModelScene.Instance is { IsStarted: true });
            double opening = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            if (visit == Openings) found.Garbage[2] = Garbage(host);
            long leaving = Stopwatch.GetTimestamp();
            game.Models.LeaveModelView(endTemporaryMode: false);
            StepUntil(host, () => game.CurrentScreen == ScreenId.ItemPage);
            if (visit > Openings) found.NoteMemory(host, visit - Openings);
            // The first one fetches the archive.
            else if (visit > 1) found.NoteTime(visit, opening, opening + Stopwatch.GetElapsedTime(leaving).TotalMilliseconds);
        }
        return found;
    }

    /// <summary>Read, set up and drawn, without a page before it and a server beside it.</summary>
    private static double ShowModelAlone(string folder)
    {
        double best = double.PositiveInfinity;
        for (int i = 0; i < Tries; i++)
        {
            using var host = new Host(new HostOptions { Title = "Model alone", Settings = new SettingsStore(), DataFolder = folder });
            BootScene.Start(null);
            host.Step(0);
            long start = Stopwatch.GetTimestamp();
            var scene = Pistol.Open<ModelScene>();
            while (!scene.IsStarted) host.Step(0);
            host.Step(0);
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return best;
    }

    /// <summary>Bytes a frame on the game's thread; the server beside it has its own. Now and then a tile turns: the quietest stretch counts.</summary>
    private static double Garbage(Host host)
    {
        const int stretches = 10, frames = 20;
        double least = double.PositiveInfinity;
        for (int i = 0; i < stretches; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int frame = 0; frame < frames; frame++) host.Step(1 / 60f);
            least = Math.Min(least, (GC.GetAllocatedBytesForCurrentThread() - before) / (double)frames);
        }
        return least;
    }

    /// <summary>Leaves fades out, which take their time however quick the game is: what is measured is the work behind them.</summary>
    private static void StepUntil(Host host, Func<bool> done)
    {
        long last = Stopwatch.GetTimestamp();
        while (!done() || ScreenRenderer.IsTransitionActive)
        {
            long now = Stopwatch.GetTimestamp();
            bool fades = ScreenRenderer.IsTransitionActive;
            host.Step(fades ? LongFrame : (float)Stopwatch.GetElapsedTime(last, now).TotalSeconds, seen: !fades);
            last = now;
        }
        host.Step(0);
    }

    private static void ComeToMap(Host host)
    {
        long last = Stopwatch.GetTimestamp();
        while (AppController.Instance is not { CurrentScreen: ScreenId.Catalogue, SignIn.SessionState: SessionState.SignedIn } || ScreenRenderer.IsTransitionActive)
        {
            long now = Stopwatch.GetTimestamp();
            host.Step((float)Stopwatch.GetElapsedTime(last, now).TotalSeconds);
            last = now;
            // Both offer what a new player wants with their first button.
            if (AppController.Instance is { CurrentScreen: ScreenId.FirstRun or ScreenId.ChooseSignIn }) UiManager.Instance.FinishDialog(null, animate: false, 0);
        }
        host.Step(0);
    }

    private static T InFolder<T>(Func<string, T> use)
    {
        string folder = Directory.CreateTempSubdirectory("lockwork-bench").FullName;
        try
        {
            return use(folder);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>Milliseconds, megabytes and bytes.</summary>
    private sealed class Visits
    {
        public double Opening { get; private set; } = double.PositiveInfinity;
        public double ModelAlone { get; init; }
        public double Early { get; private set; } = double.PositiveInfinity;
        public double Late { get; private set; } = double.PositiveInfinity;
        public double MemoryEarly { get; private set; } = double.PositiveInfinity;
        public double MemoryLate { get; private set; } = double.PositiveInfinity;

        /// <summary>Map, page, model.</summary>
        public double[] Garbage { get; } = new double[3];

        public void NoteTime(int visit, double opening, double whole)
        {
            Opening = Math.Min(Opening, opening);
            if (visit <= Compared) Early = Math.Min(Early, whole);
            if (visit > Openings - Compared) Late = Math.Min(Late, whole);
        }

        /// <summary>Some visits end at a bad moment, when the driver holds a picture more; the best counts.</summary>
        public void NoteMemory(Host host, int visit)
        {
            if (visit <= Compared) MemoryEarly = Math.Min(MemoryEarly, Memory(host));
            if (visit > Openings - Compared) MemoryLate = Math.Min(MemoryLate, Memory(host));
        }

        [DllImport("libc", EntryPoint = "malloc_trim")]
        private static extern int TrimNative(nuint keep);

        private static double Memory(Host host)
        {
            GC.Collect();
            GC.WaitForPendingFinalizers();
            // The driver lets go of what was dropped while it draws.
            for (int i = 0; i < 3; i++) host.Step(0);
            // Also gives back to the system what is free.
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
            if (OperatingSystem.IsLinux()) TrimNative(0);
            using Process process = Process.GetCurrentProcess();
            return process.WorkingSet64 / 1048576.0;
        }
    }
}
