/*
 * Sharing a screenshot starts a task on the live renderer that polls once a frame until the
 * picture's file exists or the time is up, then offers it to the system. The console commands
 * arrive through the command module, and RunConsoleCommand picks the handler by id. The resolution
 * and density handlers only write settings, which ApplyStoredResolution reads when a renderer is
 * created, so the running picture stays as it is.
 */
using System.Globalization;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Gui;

// Handing pictures and texts to other programs, and the renderer's console commands.
public sealed partial class ScreenRenderer
{
    private const string NextStart = "It counts from the next start on";

    /// <summary>How long to wait for a picture to be written, in seconds.</summary>
    private const double PictureTimeout = 5;

    /// <summary>
    /// Read by OnBeforeRender in each frame; it belongs to the instance, so a new renderer starts
    /// with it off.
    /// </summary>
    private bool showDisplayStats;

    public static void ShareScreenshotWithText(string text)
    {
        string subject = "Lockwork: " + text;
        DevConsole.LogPlain("Sharing " + subject);
        // Marks the control while the picture is pending; WaitAndShare sets the colour again once
        // the wait is over.
        UiManager.Instance.SetControlColor(ElementId.ShareScreenshot, new(1, 0.92156863f, 0.015686275f));
        AppLog.Checkpoint(1319);
        string name = "lockwork" + (SettingsModule.SavesJpeg ? UiManager.JpegExtension : UiManager.PngExtension);
        string path = UiManager.Instance.ScreenshotToFile(name, ScreenshotFlags.Watermark);
        AppLog.Checkpoint(1323);
        ShareScreenshot(subject, path);
        AppLog.Checkpoint(1327);
    }

    /// <summary>Waits for the file to be written, then shares it.</summary>
    public static void ShareScreenshot(string subject, string path) => Instance?.StartTask(WaitAndShare(subject, path));

    /// <summary>Copies the text, for the player to paste where he likes, and says so.</summary>
    public static void ShareText(string text)
    {
        AppLog.Checkpoint(1300);
        Host.Input.Clipboard = text;
        DevConsole.PrintForced("Copied to the clipboard");
        AppLog.Checkpoint(1310);
    }

    /// <summary>Puts a copy among the player's pictures, and says where; null when that failed.</summary>
    public static string? SaveToGallery(string path)
    {
        string? copy = Host.Phone.SavePicture(path);
        if (copy != null) AppLog.Checkpoint(620, copy);
        else
        {
            AppLog.Checkpoint(615, path);
            DevConsole.PrintForced("The picture couldn't be saved: " + path);
        }
        return copy;
    }

    /// <summary>
    /// Reached through ScreenRendererModule. A command needs both a case here and an entry in
    /// RegisterCommands.
    /// </summary>
    public static void RunConsoleCommand(ConsoleCommand command, string[] arguments)
    {
        string? argument = arguments.Length > 1 ? arguments[1] : null;
        switch (command.Id)
        {
            case CommandId.Resolution:
                SetResolution(argument);
                break;
            case CommandId.Density:
                SetDensity(argument);
                break;
            // Without a renderer no case matches and nothing is printed; the other two commands
            // work without one.
            case CommandId.DisplayStatistics when Instance is { } renderer:
                // Any argument but the off word switches it on, and none only reports the state.
                if (argument != null) renderer.showDisplayStats = argument != ConsoleVariable.Off;
                DevConsole.LogPlain($"Display statistics: {renderer.showDisplayStats}");
                break;
        }
    }

    private static void RegisterCommands()
    {
        DevConsole.AddCommand("resolution", Module, CommandId.Resolution);
        DevConsole.AddCommand("density", Module, CommandId.Density);
        DevConsole.AddCommand("display_stats", Module, CommandId.DisplayStatistics);
    }

    private static void SetResolution(string? text)
    {
        // Stored from the parsed numbers, not as typed: 01280x0720 becomes 1280x720. 1280x200 is
        // refused, since 200 is below LeastSide.
        if (text != null && TryParseResolution(text, out int width, out int height)) Util.SetString(ResolutionKey, ResolutionText(width, height));
        else if (text != null) DevConsole.LogPlain("That is no resolution, such as 1280x720: " + text);
        // Read back from the settings, so after a refused or absent argument it shows the earlier
        // choice.
        DevConsole.LogPlain($"Resolution: {Util.GetString(ResolutionKey, "that of the window")}");
        DevConsole.LogPlain(NextStart);
    }

    private static void SetDensity(string? text)
    {
        if (text != null)
        {
            int dpi = Util.ParseInt(text);
            // The same limit that ApplyStoredResolution checks: 49 is refused, 50 is stored. It is
            // used at the start only if no valid resolution is stored.
            if (dpi >= LeastDpi) Util.SetInt(TargetDpiKey, dpi);
            else DevConsole.LogPlain(string.Create(CultureInfo.InvariantCulture, $"{dpi} dots an inch are too few"));
        }
        int stored = Util.GetInt(TargetDpiKey);
        DevConsole.LogPlain(stored > 0
            ? string.Create(CultureInfo.InvariantCulture, $"At most {stored} dots an inch")
            : "As many dots an inch as the display has");
        DevConsole.LogPlain(NextStart);
    }

    private static IEnumerable<Wait> WaitAndShare(string subject, string path)
    {
        // Counted from the task's first step, as an iterator runs nothing before that.
        double giveUp = Host.Clock.Time + PictureTimeout;
        while (!File.Exists(path) && Host.Clock.Time < giveUp) yield return Wait.NextFrame;
        UiManager gui = UiManager.Instance;
        // Done before the outcome is known, so that the mark also goes after a timeout or a
        // refusal.
        gui.SetControlColorPacked(ElementId.ShareScreenshot, 0x80FFFFFF);
        string text = gui.Translate("share_text") + (GameDefs.HomePage.Length > 0 ? "\n" + GameDefs.PlatformLine(5) : "");
        // Asked again because the loop ends on either condition; a file that appeared just at the
        // deadline is still shared.
        if (!File.Exists(path)) DevConsole.LogPlain("There is no picture to share: " + path);
        else if (!Host.Phone.Share(path, subject, text))
        {
            DevConsole.LogPlain("The system can't share " + path);
            // The picture exists here, so the player learns where it lies. The path is escaped
            // lest its characters be read as markup.
            gui.ShowToast($"{gui.Translate("picture_saved_title")}: {UiManager.EscapeRichText(path)}", HorizontalAnchor.Centre, -1, 60,
                ScreenWidth / 2, ControlFlags.Shadow, seconds: 8, LayerId.GestureHint, marginX: 20, marginY: 10, ToastMode.Replace);
        }
    }
}
