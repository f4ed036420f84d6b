/*
 * Ties the console's own command names to the code behind them. RegisterBuiltIns enters a name in
 * the command table with this console as owner, and keeps its action in builtIns under the same
 * id. A typed command comes back through ExecuteCommand, which finds the action by id and hands it
 * the words after the name, so registration has to come first. Most actions change state that
 * lives elsewhere, such as Gui, Host.Display and ScreenRenderer, and answer through Show or
 * LogPlain.
 */
using System.Globalization;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Foundation;

// The console's own commands. Most of them switch something: they take 0 or 1, and say how it stands now.
public sealed partial class DevConsole
{
    /// <summary>
    /// Names with a second use besides registration: completion recognises VariableCommand, and
    /// FrameRateBoxCommand is also the key under which the box's number is kept.
    /// </summary>
    private const string VariableCommand = "set", RefreshCommand = "refresh", FrameRateBoxCommand = "fps", CacheCommand = "cache";

    private const string NoGuide = "0";

    /// <summary>
    /// An id can stand here once: Dictionary.Add throws on a second one.
    /// </summary>
    private readonly Dictionary<CommandId, Action<string[]>> builtIns = [];

    /// <summary>The first word is the command's own.</summary>
    public override void ExecuteCommand(ConsoleCommand command, string[] words) => builtIns[command.Id](words[1..]);

    /// <summary>
    /// To be called once. A second run would find the names taken and then throw at the first id
    /// that builtIns already holds.
    /// </summary>
    private void RegisterBuiltIns()
    {
        // The console itself
        Add("clear", CommandId.ClearLines, _ => ClearLines());
        Add("close", CommandId.CloseConsole, _ => Deactivate());
        // Takes the first argument alone, so a text with blanks needs quotes; without an argument
        // it searches for the empty string.
        Add("find", CommandId.FindText, a => Find(a.FirstOrDefault("")));
        Add("echo", CommandId.Echo, a => LogPlain(Util.JoinLines(a)));
        Add("print", CommandId.Print, a => PrintForced(Util.JoinLines(a)));
        Add("groups", CommandId.ListGroups, ListGroups);
        Add("alias", CommandId.Alias, ChangeAlias);
        Add("guides", CommandId.Guides, SetGuides);
        Add(FrameRateBoxCommand, CommandId.FrameRateBox, SetFrameRateBox);
        Add("quit", CommandId.Quit, _ => Util.QuitApp());

        // Variables and what is stored
        Add("new", CommandId.NewVariable, NewVariable);
        // The one command here that a model's description may run; Execute refuses it the others.
        Add(VariableCommand, CommandId.Variable, ShowOrSetVariable, forContent: true);
        Add("variables", CommandId.ListVariables, ListVariables);
        Add(RefreshCommand, CommandId.Refresh, _ => SceneLooks.FollowSettings());
        Add("delete_preferences", CommandId.DeletePreferences, _ => DeletePreferences());
        Add("language", CommandId.Language, SetLanguage);

        // What is drawn
        Add("draw_gui", CommandId.DrawGui, a => Switch(a, "GUI drawn", () => Gui.DrawGui, on => Gui.DrawGui = on));
        Add("draw_shapes", CommandId.DrawPrimitives, a => Switch(a, "Shapes drawn", () => Gui.DrawPrimitives, on => Gui.DrawPrimitives = on));
        Add("draw_texts", CommandId.DrawTexts, a => Switch(a, "Texts drawn", () => Gui.DrawTexts, on => Gui.DrawTexts = on));
        Add("draw_rectangles", CommandId.DrawQuads, a => Switch(a, "Rectangles drawn", () => Gui.DrawQuads, on => Gui.DrawQuads = on));
        Add("draw_meshes", CommandId.DrawMeshes, a => Switch(a, "Meshes of the GUI drawn", () => Gui.DrawMeshes, on => Gui.DrawMeshes = on));
        Add("draw_kind", CommandId.DrawKind, SwitchKind);
        Add("clip", CommandId.SoftwareClip, a => Switch(a, "Clipping", () => Gui.SoftwareClip, on => Gui.SoftwareClip = on));
        Add("model_view", CommandId.SceneObject, SwitchModelView);

        // Window and frames
        Add("frame_rate", CommandId.FrameRate, SetFrameRate);
        Add("screen_size", CommandId.ScreenSize, SetScreenSize);
        Add("overlay_size", CommandId.OverlaySize, SetOverlaySize);
        Add("world_offset", CommandId.WorldOffset, a =>
            Number(a, "Offset of the GUI", () => ScreenRenderer.WorldOffset, offset => ScreenRenderer.WorldOffset = offset));
        Add("spare_value", CommandId.SpareValue, a =>
            Number(a, "Spare value", () => ScreenRenderer.SpareValue, value => ScreenRenderer.SpareValue = value));
        Add("run_in_background", CommandId.RunInBackground, SetRunInBackground);

        // Input, pictures and sounds
        Add("input", CommandId.Input, a => Switch(a, "Input of the GUI", () => Gui.Input.InputEnabled, on => Gui.Input.InputEnabled = on));
        Add("touch_pad", CommandId.TouchPad, TuneTouchPad);
        Add("open", CommandId.OpenAddress, OpenAddress);
        Add("web_images", CommandId.WebImages, SwitchWebImages);
        // False without an argument as well: the pattern needs a first word, and one other than
        // Off.
        Add("list_web_images", CommandId.ListWebImages, a => ImageStore.DumpEntries(a is [not ConsoleVariable.Off, ..]));
        Add("music", CommandId.MusicArchive, ChooseMusic);

        // Reports
        Add("system", CommandId.SystemReport, _ => SystemReport());
        Add("camera", CommandId.CameraReport, ReportCameras);
        Add(CacheCommand, CommandId.CacheReport, _ => CacheReport());
        Add("clear_cache", CommandId.ClearCache, _ => ClearCache());
        Add("controls", CommandId.ListControls, _ => ListControls());
        Add("test_files", CommandId.TestFiles, _ => TestFiles());

        // Reserved: known, and without effect.
        foreach (int id in (ReadOnlySpan<int>)[88, 89, 93, 119, 166]) Add($"reserved_{id}", (CommandId)id, _ => { });

        // Needs an id of its own. For CommandId.Automatic the table would hand out a new id, while
        // the action would be kept under the old one and not be found.
        void Add(string name, CommandId id, Action<string[]> run, bool forContent = false)
        {
            AddCommand(name, this, id, forContent);
            builtIns.Add(id, run);
        }
    }

    /// <summary>
    /// Without an argument it only reports. The state is read back through isOn after setting, so
    /// the answer is what the property really holds.
    /// </summary>
    private static void Switch(string[] arguments, string caption, Func<bool> isOn, Action<bool> set)
    {
        // Any number but 0 means on, so 2 does the same as 1.
        if (arguments is [var on, ..]) set(Util.ParseInt(on) != 0);
        Show(caption, isOn());
    }

    /// <summary>
    /// Answers only when no number is given; setting one is silent, unlike Switch.
    /// </summary>
    private static void Number(string[] arguments, string caption, Func<float> get, Action<float> set)
    {
        if (arguments is [var number, ..]) set(Util.ParseFloat(number));
        else Show(caption, get());
    }

    /// <summary>
    /// The invariant culture keeps the decimal point, so one half reads 0.5 whatever the system's
    /// language.
    /// </summary>
    private static void Show(string caption, object value) =>
        LogPlain(string.Create(CultureInfo.InvariantCulture, $"{caption}: {value}"));

    /// <summary>
    /// Takes exactly two numbers. With none, one or three, both guides go back to NoGuide, so
    /// "guides 100" clears them.
    /// </summary>
    private void SetGuides(string[] arguments)
    {
        (string x, string y) = arguments is [var left, var top] ? (left, top) : (NoGuide, NoGuide);
        guideX.SetFromText(x, store: true);
        guideY.SetFromText(y, store: true);
        RunBuiltInScript();
    }

    private void SetFrameRateBox(string[] arguments)
    {
        // A number rather than a switch: DrawFrameRate shows the box for anything above 0.
        if (arguments is [var on, ..]) FpsBox = Util.ParseInt(on);
        // Runs without an argument too, and then writes the present value again. Renaming the
        // command would change the key, and a number kept under the old one would no longer be
        // read.
        Util.SetInt(FrameRateBoxCommand, FpsBox);
    }

    private static void DeletePreferences()
    {
        Util.DeleteAllPrefs();
        LogPlain("All preferences are deleted");
    }

    private static void SetLanguage(string[] arguments)
    {
        if (arguments is not [var code, ..])
        {
            LogPlain("Give the code of a language, such as en");
            return;
        }
        Gui.SetLanguage(code);
        // Sent after the language is set, so that a module which fetches its texts in answer gets
        // the new ones. Without a current module nobody is told.
        UiManager.CurrentModule?.HandleMessage(MessageId.TextsChanged, MessageSubId.None, null, 0, null);
    }

    private static void SwitchKind(string[] arguments)
    {
        if (arguments is not [var number, ..])
        {
            LogPlain("Give the number of a kind of control, and 0 or 1");
            return;
        }
        var kind = (ControlKind)Util.ParseInt(number);
        // One bit for each kind: kind 3 has 1 << 3 = 8. The number should lie within 0 to 31, as
        // C# uses only the lowest five bits of the shift count.
        uint bit = 1u << (int)kind;
        // Changes that one bit and leaves the other kinds alone: for kind 3, a mask of 15 becomes
        // 7 with 0, and 15 again with 1. Without a second argument the mask is only shown.
        if (arguments.Length > 1) Gui.KindMask = Util.ParseInt(arguments[1]) != 0 ? Gui.KindMask | bit : Gui.KindMask & ~bit;
        LogPlain($"Controls of kind {kind} drawn: {OnOrOff((Gui.KindMask & bit) != 0)}");
    }

    private static void SwitchModelView(string[] arguments)
    {
        // Looked up anew at each call, since the scene may have no such object.
        if (Host.Scene.Find(BootScene.ModelView) is { } view)
            Switch(arguments, "Model view", () => view.Active, on => view.Active = on);
        else LogPlain("There is no model view");
    }

    private static void SetFrameRate(string[] arguments)
    {
        // The arguments go by place, so v-sync can't be given without a rate: "frame_rate 60 1"
        // sets 60 and 1, "frame_rate 60" leaves v-sync as it is.
        if (arguments is [var rate, ..]) Host.Display.TargetFrameRate = Util.ParseInt(rate);
        if (arguments is [_, var count, ..]) Host.Display.VSync = Util.ParseInt(count);
        ShowFrameRate();
    }

    private static void ShowFrameRate()
    {
        Show("Target frame rate", Host.Display.TargetFrameRate);
        Show("V-sync", Host.Display.VSync);
    }

    private static void SetScreenSize(string[] arguments)
    {
        if (!ReadSize(arguments, out int width, out int height)) return;
        // Without a third word the present mode stays; with one, only ConsoleVariable.On means
        // full screen.
        bool fullScreen = arguments is [_, _, var on, ..] ? on == ConsoleVariable.On : Host.Display.FullScreen;
        LogPlain($"Screen: {width} x {height}, full screen: {fullScreen}");
        // The line above tells what was asked for, not what came of it; a refusal follows as a
        // line of its own.
        if (!Host.Display.SetResolution(width, height, fullScreen)) LogPlain("The system refuses that size");
    }

    private static void SetOverlaySize(string[] arguments)
    {
        if (!ReadSize(arguments, out int width, out int height)) return;
        LogPlain($"Overlay: {width} x {height}");
        // Without a GUI camera nothing changes, though the size has been logged.
        if (ScreenRenderer.GuiCamera is not { } camera) return;
        camera.PixelRect = new Rect(0, 0, width, height);
        // Whole-number division: 1080 and 1081 both give 540.
        camera.OrthographicSize = height / 2;
    }

    /// <summary>
    /// True only for two sizes above zero. Otherwise it prints the usage and the present screen
    /// size itself, so callers just return; giving no arguments is thus the way to ask for the
    /// size.
    /// </summary>
    private static bool ReadSize(string[] arguments, out int width, out int height)
    {
        // Zeros let missing arguments fail the same test as sizes that are zero or negative.
        width = height = 0;
        if (arguments is [var first, var second, ..]) (width, height) = (Util.ParseInt(first), Util.ParseInt(second));
        if (width > 0 && height > 0) return true;
        LogPlain("Give a width and a height in pixels");
        LogPlain($"Screen: {Host.Display.Width} x {Host.Display.Height}");
        return false;
    }

    private static void SetRunInBackground(string[] arguments)
    {
        // Compares the text: whatever isn't ConsoleVariable.On turns it off, whereas Switch takes
        // any number but 0 as on.
        if (arguments is [var on, ..]) Host.RunInBackground = on == ConsoleVariable.On;
        Show("Runs in the background", Host.RunInBackground);
    }

    private static void TuneTouchPad(string[] arguments)
    {
        if (touch_pad_t.me is not { } pad)
        {
            LogPlain("There is no touch pad outside the range");
            return;
        }
        // All four or none: with fewer the pad stays as it is, and the usage is shown. The present
        // values follow in both cases.
        if (arguments is [var velocity, var horizontal, var factor, var delay, ..])
            pad.set_params(Util.ParseFloat(velocity), Util.ParseFloat(horizontal), Util.ParseFloat(factor), Util.ParseFloat(delay));
        else LogPlain("Give least velocity, acceleration, its factor and the delay: usually 1 50 0.3 0.25");
        Show("Least velocity", pad.min_velocity);
        Show("Horizontal acceleration", pad.accel_horiz);
        Show("Acceleration factor", pad.accel_factor);
        Show("Delay when slow", pad.slow_delay);
    }

    private static void OpenAddress(string[] arguments)
    {
        if (arguments is not [var address, ..])
        {
            LogPlain("Give a web address, and 1 to open it in the browser in any case");
            return;
        }
        LogPlain("Opening " + address);
        // The second word must be exactly ConsoleVariable.On to force the browser. An address with
        // a semicolon needs quotes, or the line would be split there.
        Util.OpenUrl(address, external: arguments is [_, ConsoleVariable.On, ..]);
    }

    private static void SwitchWebImages(string[] arguments)
    {
        // Here anything but ConsoleVariable.Off turns them on, the reverse of SetRunInBackground.
        if (arguments is [var on, ..]) ImageStore.SetEnabled(on != ConsoleVariable.Off);
        else Show("Pictures from the web", OnOrOff(ImageStore.IsEnabled));
    }

    private static void ChooseMusic(string[] arguments)
    {
        // Only the call without a number answers, with what is stored under MusicNumberKey.
        if (arguments is [var number, ..]) Gui.Sounds.UnloadMusicBundle(Util.ParseInt(number));
        else Show("Music archive", Util.GetInt(GuiSounds.MusicNumberKey));
    }

    private static void ListControls()
    {
        // The number printed is the place in Gui.Controls, so hidden controls leave gaps.
        for (int i = 0; i < Gui.Controls.Count; i++)
        {
            UiControl control = Gui.Controls[i];
            if (control.IsVisible()) LogPlain($"{i}: {control.Kind} {control.ElementId} {Util.ColorToText(control.GetColor())}");
        }
        // Counts the hidden ones too: of five controls with two hidden, three are listed and the
        // count is 5.
        Show("Controls", Gui.Controls.Count);
    }

    private static string OnOrOff(bool on) => on ? "on" : "off";
}
