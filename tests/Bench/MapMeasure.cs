/*
 * Opens the catalogue's map in a host of its own for each sample and measures either frames while
 * it is dragged or the building of its controls. InMap sets up the session, catalogue and map, and
 * hands the host to Frame or Build. Frame also leaves the driver calls, the allocated bytes and
 * the places of the visible tiles in static fields. Peer draws those tiles again, so a Frame from
 * afar must run just before it; InTurns sees to that by calling ours first.
 */
using System.Numerics;
using Lockwork.Engine.Assets;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Catalogue;
using Raylib_cs;
using Color = Lockwork.Engine.Graphics.Color;

namespace Lockwork.Bench;

/// <summary>The catalogue's map with 10,000 firearms, moved all the time: from near, from afar, and how long it takes to build.</summary>
internal static class MapMeasure
{
    private const int Many = 10_000, WarmUp = 240, Frames = 100, Rounds = 5;
    private const int Nearest = 1, Farthest = 4;

    // Of the last picture from afar.
    private static int calls;
    private static double garbage;
    /// <summary>
    /// Each call of Frame overwrites all three fields, those for Dragging too, so their values
    /// belong to whatever ran last.
    /// </summary>
    private static Rect[] tiles = [];

    /// <summary>
    /// Both sides are our own map, once with 10,000 items and once with 10: what is out of sight
    /// may add a quarter at most.
    /// </summary>
    public static Measure Dragging() => Measure.InTurns("dragging a map of 10,000 items", Rounds,
        () => Frame(Many, Nearest, 640, 480), () => Frame(10, Nearest, 640, 480), 1.25);

    public static Measure FromAfar() => Measure.InTurns("the same from afar", Rounds, () => Frame(Many, Farthest, 1280, 720), Peer, 1);

    /// <summary>These come after <see cref="FromAfar"/>.</summary>
    public static Measure Calls() => new("calls to the driver for it", calls, null, 40, "calls");
    public static Measure Garbage() => new("allocated in a frame", garbage, null, 0, "bytes");

    /// <summary>
    /// Ten times the items may take twelve times as long. Cost that grew with the square would come
    /// to a hundred times.
    /// </summary>
    public static Measure Building() => Measure.InTurns("building that map", Rounds, () => Build(Many), () => Build(Many / 10), 12);

    private static double Build(int count) => InMap(count, 640, 480, _ =>
    {
        // Games that were measured before leave gaps, over which thousands of items would be scattered.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: true, compacting: true);
        return Measure.Time(60, 1, () =>
        {
            // Clearing is timed as well. Without it each of the 60 builds would add its controls
            // to those of the one before.
            UiManager.Instance.ClearAllControls();
            AppController.Instance!.Map.BuildItemMap();
        });
    });

    private static double Frame(int count, int level, int width, int height) => InMap(count, width, height, host =>
    {
        AppController app = AppController.Instance!;
        app.Map.MapZoomLevel = level;
        app.Map.RefreshCatalogueStates(refreshWidgets: true);
        int frame = 0;
        Vector2 middle = new(width / 2, height / 2);
        // The pointer is in the middle before the button goes down, so the drag starts from there.
        Host.Input.MovePointer(middle);
        while (frame < WarmUp) Step();
        var window = new Rect(0, 0, width, height);
        // Keeps only tiles that are shown and touch the window. The list is made before the byte
        // count starts, so it doesn't add to it.
        tiles = [.. app.Items.Catalogue!.Values.Where(item => item.MapTile is { Visible: true } tile && Util.RectsOverlap(tile.Rect, window)).Select(static item => item.MapTile!.Rect)];
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Frames; i++) Step();
        garbage = (GC.GetAllocatedBytesForCurrentThread() - before) / (double)Frames;
        return Measure.Time(Frames, 1, Step);

        void Step()
        {
            // To and fro, so that the same cards stay in sight.
            if (frame == 0) Host.Input.PressButton(0);
            // The button is pressed in frame 0 and not let go, so each move drags the map. The
            // offset climbs from 0 to 20 and falls back within 40 frames: frame 19 gives 19, frame
            // 21 gives 19 again, frame 39 gives 1.
            Host.Input.MovePointer(middle + new Vector2(frame % 40 < 20 ? frame % 20 : 20 - frame % 20, 0));
            host.Step(1 / 60f);
            calls = Host.Graphics.DriverCalls;
            frame++;
        }
    });

    /// <summary>
    /// The measure runs inside, while the host still lives; afterwards the host is closed first and
    /// its folder deleted second.
    /// </summary>
    private static double InMap(int count, int width, int height, Func<Host, double> measure)
    {
        string folder = Directory.CreateTempSubdirectory("lockwork").FullName;
        try
        {
            using var host = new Host(new HostOptions { Title = "Map", Width = width, Height = height, Settings = new SettingsStore(), DataFolder = folder });
            BootScene.Start();
            host.Step(1 / 60f);
            AppController app = AppController.Instance!;
            UiManager.Instance.ClearAllControls();
            app.SignIn.SetSessionState(SessionState.SignedIn);
            app.Profile.AddFlag('0');
            app.Pictures.LoadSharedPictures();
            UiManager.CurrentModule = app.MainScreen;
            AssetArchive archive = ManyItems.Archive(count, pictures: true);
            // The catalogue has to be there before its screen is shown and the map is built from
            // it.
            app.Items.TakeCatalogue(archive);
            app.ShowScreen(ScreenId.Catalogue);
            // Without bars and panels.
            UiManager.Instance.ClearAllControls();
            // The clearing above spares no control, so the map is built anew, and one step follows
            // before anything is measured.
            app.Map.BuildItemMap();
            host.Step(1 / 60f);
            return measure(host);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>
    /// The same pictures at the same places, from the same pages: the workbench, lines, grounds and firearms. It draws
    /// the clear rims of these too, as one does who doesn't know of them.
    /// </summary>
    private static double Peer()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        Raylib.InitWindow(1280, 720, "Peer");
        string pictures = Path.Combine(AppContext.BaseDirectory, "resources", "pictures");
        Texture2D ground = Raylib.LoadTexture(Path.Combine(pictures, "groups.png"));
        Image page = Raylib.GenImageColor(2048, 2048, Raylib_cs.Color.Blank);
        (int left, int top, int width, int height) = ManyItems.Seen;
        // 32 by 32 cells of 64 pixels fill the page of 2048. Only the seen part of each is
        // painted, and the rest stays clear.
        for (int i = 0; i < 1024; i++) Raylib.ImageDrawRectangle(ref page, i % 32 * 64 + left, i / 32 * 64 + top, width, height, Raylib_cs.Color.LightGray);
        Texture2D firearms = Raylib.LoadTextureFromImage(page);
        Raylib.UnloadImage(page);
        var line = new Raylib_cs.Color(0, 0, 0, 30);
        int frame = 0;
        double time = Measure.Time(Frames, 1, () =>
        {
            Raylib.BeginDrawing();
            Raylib.DrawRectangleGradientV(0, 0, 1280, 720, Raylib_cs.Color.DarkBlue, Raylib_cs.Color.Black);
            // A line every 32 pixels: 40 upright ones and 23 across.
            for (int x = 0; x < 1280; x += 32) Raylib.DrawRectangle(x, 0, 1, 720, line);
            for (int y = 0; y < 720; y += 32) Raylib.DrawRectangle(0, y, 1280, 1, line);
            // The same to and fro as in Frame, added to the stored places; frame 25 gives 15.
            float moved = frame % 40 < 20 ? frame % 20 : 20 - frame % 20;
            frame++;
            // The lines between the cards start at a tile's right edge, halfway down, and are a
            // quarter of a tile long. They come before the cards, which therefore lie on top.
            foreach (Rect tile in tiles) Raylib.DrawRectangle((int)(tile.X + tile.Width + moved), (int)(tile.Y + tile.Height / 2), (int)tile.Width / 4, 1, Raylib_cs.Color.Orange);
            foreach (Rect tile in tiles)
            {
                Raylib.DrawTexturePro(ground, new(0, 0, 216, 159), new(tile.X + moved, tile.Y, tile.Width, tile.Height), Vector2.Zero, 0, Raylib_cs.Color.White);
                // A firearm's picture is square, so the tile's width serves as its height too. All
                // tiles take the first cell.
                Raylib.DrawTexturePro(firearms, new(0, 0, 64, 64), new(tile.X + moved, tile.Y, tile.Width, tile.Width), Vector2.Zero, 0, Raylib_cs.Color.White);
            }
            Raylib.EndDrawing();
        });
        Raylib.UnloadTexture(ground);
        Raylib.UnloadTexture(firearms);
        Raylib.CloseWindow();
        return time;
    }
}
