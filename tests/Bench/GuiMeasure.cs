/*
 * Times one frame of a full screen in our host against the same screen drawn by hand with Raylib.
 * Ours and Peer take turns, each opening and closing its own window, and share the layout
 * constants, Place and the text methods, so that both show the same. Ours also leaves its driver
 * calls and allocated bytes in two static fields. Calls and Garbage only read these, so before
 * Time has run they would report zero.
 */
using System.Numerics;
using Lockwork.Engine.Platform;
using Raylib_cs;
using Color = Lockwork.Engine.Graphics.Color;

namespace Lockwork.Bench;

/// <summary>
/// A screen of 500 controls: buttons, labels, sprites, and a list that scrolls up and down all the time. The peer draws the
/// same rectangles, pictures and texts in the same order and from the same files.
/// </summary>
internal static class GuiMeasure
{
    /// <summary>
    /// 166 cells of three controls are 498, and the panel and the list make 500. Ten columns take
    /// 960 pixels, which leaves the list's panel free from 968 on.
    /// </summary>
    private const int Columns = 10, Cells = 166, CellWidth = 96, CellHeight = 42;
    private const int ButtonWidth = 90, ButtonHeight = 16;
    private const int Lines = 200, ListX = 970, ListWidth = 300, ListHeight = 700;
    private const int WarmUp = 300, Frames = 200, Rounds = 3;

    /// <summary>
    /// In bytes this is about (140, 158, 184), the colour that the peer uses for its rectangles;
    /// change both together.
    /// </summary>
    private static readonly Color steel = new(0.55f, 0.62f, 0.72f);

    // Both of the last round.
    private static int calls;
    private static double garbage;

    public static Measure Time() => Measure.InTurns("frame of a GUI of 500 controls", Rounds, Ours, Peer, 1);

    /// <summary>Comes after <see cref="Time"/>, as the next one.</summary>
    public static Measure Calls() => new("calls to the driver for it", calls, null, 40, "calls");
    public static Measure Garbage() => new("allocated in it", garbage, null, 0, "bytes");

    private static double Ours()
    {
        // Each run gets an empty data folder, so nothing that an earlier run stored can change the
        // result.
        string folder = Directory.CreateTempSubdirectory("lockwork").FullName;
        try
        {
            using var host = new Host(new HostOptions { Title = "Ours", Settings = new SettingsStore(), DataFolder = folder });
            BootScene.Start();
            host.Step(1 / 60f);
            BuildScreen(UiManager.Instance);
            // Counts on through warming up, counting bytes and timing, so that the wheel keeps its
            // rhythm from one to the next.
            int frame = 0;
            while (frame < WarmUp) Step();
            long before = GC.GetAllocatedBytesForCurrentThread();
            while (frame < WarmUp + Frames) Step();
            // Taken before the timing starts, so that the delegate made for it isn't counted.
            garbage = (GC.GetAllocatedBytesForCurrentThread() - before) / (double)Frames;
            // 200 rounds of a single call: the result is the quickest frame, not the average.
            return Measure.Time(Frames, 1, Step);

            // The wheel turns on every fifth frame: six times down in frames 0 to 29, six times up
            // in 30 to 59, so the list comes back to where it was.
            void Step()
            {
                // The wheel turns half a second one way, then the other.
                if (frame % 5 == 0) Host.Input.TurnWheel(frame / 30 % 2 == 0 ? -1 : 1);
                host.Step(1 / 60f);
                calls = Host.Graphics.DriverCalls;
                frame++;
            }
        }
        finally
        {
            // The host is disposed at the end of the try block, before its folder goes.
            Directory.Delete(folder, recursive: true);
        }
    }

    private static void BuildScreen(UiManager gui)
    {
        gui.ClearAllControls();
        UiManager.CurrentModule = new Owner();
        SpriteAtlas atlas = AppController.Instance!.InterfaceAtlas!;
        for (int i = 0; i < Cells; i++)
        {
            (int x, int y) = Place(i);
            gui.CreateButton(ElementId.Automatic, (x, y, ButtonWidth, ButtonHeight), ButtonText(i)).Color = steel;
            gui.CreateLabel(ElementId.Automatic, x, y + ButtonHeight, LabelText(i), Color.White, ControlFlags.Untranslated);
            gui.CreateSpriteByName(ElementId.Automatic, x + 66, y + ButtonHeight + 2, atlas, SpriteNames.Info);
        }
        gui.CreatePanel(ElementId.Automatic, (ListX - 2, 0, ListWidth + 4, ListHeight + 4), steel);
        gui.CreateTextList(ElementId.Automatic, (ListX, 2, ListWidth, ListHeight), 4, [.. Enumerable.Range(0, Lines).Select(LineText)]);
        // At (1070, 300) the pointer is over the list, which is what the wheel has to scroll.
        Host.Input.MovePointer(new(ListX + 100, 300));
    }

    private static double Peer()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        Raylib.InitWindow(1280, 720, "Peer");
        string resources = Path.Combine(AppContext.BaseDirectory, "resources");
        // Fonts and textures need the graphics context, so they are loaded after the window opens
        // and unloaded before it closes.
        Font font = LoadFont(Path.Combine(resources, "fonts"), "text_l");
        Texture2D sprites = Raylib.LoadTexture(Path.Combine(resources, "pictures", "interface.png"));
        SpritePlace info = SpritePage.Interface.Sprites.First(sprite => sprite.Name == SpriteNames.Info);
        var source = new Rectangle(info.X, info.Y, info.Width, info.Height);
        // All texts are made beforehand, so that the timed frames only draw them.
        string[] buttons = [.. Enumerable.Range(0, Cells).Select(ButtonText)], labels = [.. Enumerable.Range(0, Cells).Select(LabelText)];
        string[] lines = [.. Enumerable.Range(0, Lines).Select(LineText)];
        var panel = new Raylib_cs.Color(140, 158, 184, 255);
        int frame = 0;
        double time = Measure.Time(Frames, 1, () =>
        {
            Raylib.BeginDrawing();
            Raylib.ClearBackground(Raylib_cs.Color.Black);
            for (int i = 0; i < Cells; i++)
            {
                (int x, int y) = Place(i);
                Raylib.DrawRectangle(x, y, ButtonWidth, ButtonHeight, panel);
                Raylib.DrawTextEx(font, buttons[i], new(x, y), font.BaseSize, 0, Raylib_cs.Color.Black);
                Raylib.DrawTextEx(font, labels[i], new(x, y + ButtonHeight), font.BaseSize, 0, Raylib_cs.Color.White);
                Raylib.DrawTexturePro(sprites, source, new(x + 66, y + ButtonHeight + 2, info.Width, info.Height), Vector2.Zero, 0, Raylib_cs.Color.White);
            }
            DrawList(frame++);
            Raylib.EndDrawing();
        });
        Raylib.UnloadTexture(sprites);
        Raylib.UnloadFont(font);
        Raylib.CloseWindow();
        return time;

        // Moves the rows by 0 to 22 pixels and starts again, always with the same lines. That
        // costs as much as real scrolling and never runs past the last line.
        void DrawList(int scrolled)
        {
            const int rowHeight = 23;
            Raylib.DrawRectangle(ListX - 2, 0, ListWidth + 4, ListHeight + 4, panel);
            Raylib.DrawRectangle(ListX, 2, ListWidth, ListHeight, Raylib_cs.Color.Black);
            // Cuts off the rows that slide over the upper and lower edge. It must end before
            // anything outside the list is drawn.
            Raylib.BeginScissorMode(ListX, 2, ListWidth, ListHeight);
            // 700 / 23 is 30, so 31 rows are drawn: 30 fill 690 pixels, and one more covers the
            // rest.
            for (int row = 0; row <= ListHeight / rowHeight; row++)
                Raylib.DrawTextEx(font, lines[row], new(ListX + 7, 5 + row * rowHeight - scrolled % rowHeight), font.BaseSize, 0, Raylib_cs.Color.White);
            Raylib.EndScissorMode();
            Raylib.DrawRectangle(ListX + ListWidth - 5, 2, 4, 100, Raylib_cs.Color.White);
        }
    }

    /// <summary>The peer looks through all letters for each one that it draws, so it gets only those that it needs.</summary>
    private static Font LoadFont(string folder, string name)
    {
        // Written beside the font's own files, since Raylib looks for the page's picture in the
        // folder of the .fnt file.
        string file = Path.Combine(folder, name + ".fnt");
        string[] lines = File.ReadAllLines(Path.Combine(folder, name + ".txt"));
        // The second word of a line such as "char id=65" is "id=65", and from its fourth character
        // on comes the number. Below 127 leaves the printable ASCII letters.
        string[] letters = [.. lines.Where(line => line.StartsWith("char id=") && int.Parse(line.Split(' ')[1][3..]) < 127)];
        // Keeps the three lines of the head and writes a new count, which must match the letters
        // that follow.
        File.WriteAllLines(file, [.. lines[..3], $"chars count={letters.Length}", .. letters]);
        Font font = Raylib.LoadFont(file);
        File.Delete(file);
        return font;
    }

    /// <summary>
    /// Fills row after row: cell 25 is in column 5 of row 2, at (480, 84).
    /// </summary>
    private static (int X, int Y) Place(int cell) => (cell % Columns * CellWidth, cell / Columns * CellHeight);
    private static string ButtonText(int i) => $"Button {i}";
    private static string LabelText(int i) => $"Label {i}";
    private static string LineText(int i) => $"Line {i} of a long list";

    private sealed class Owner : CommandModule;
}
