/*
 * Writes reports on the machine, the cameras, the download cache and the file system as console
 * lines. They go out through LogPlain, which does nothing while no console is running.
 * SystemReport sets its lines between two rules and takes in CacheReport, while ReportCameras
 * picks the cameras that CameraReport describes. CheckFileWrite differs from the rest: it hands
 * its result to the caller and logs its steps only on request, as TestFiles does for the four
 * folders it tries.
 */
using System.Globalization;
using System.Text;
using Lockwork.Engine.Assets;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Foundation;

// What the console can say of the machine, the cameras and the files.
public sealed partial class DevConsole
{
    /// <summary>Stands above and below a report.</summary>
    internal const string Rule = "----------------";

    /// <summary>Whether a line can be written to a file and read back.</summary>
    /// <param name="verbose">Reports each step.</param>
    public static bool CheckFileWrite(string path, bool verbose)
    {
        // Held without its line break, because ReadLines strips that and the comparison below
        // would otherwise fail.
        const string line = "Lockwork can write here.";
        AppLog.RecordCheckpoint(7816);
        LogIf(verbose, "Testing " + path);
        try
        {
            SafeFile.Write(path, Encoding.UTF8.GetBytes(line + "\n"));
            // An empty file yields an empty text here, which then fails the comparison like any
            // other wrong content.
            string read = File.ReadLines(path).FirstOrDefault("");
            LogIf(verbose, "Read back: " + read);
            // Thrown inside the try on purpose: a wrong content takes the same way out as a failed
            // write, through the report to a result of false. Exceptions of other kinds pass on to
            // the caller.
            if (read != line) throw new IOException("It isn't what was written.");
            LogIf(verbose, "It works");
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            LogIf(verbose, "It failed: " + e.Message);
            // Reported whether verbose or not, as long as there is a controller.
            AppController.Instance?.ReportError(7841, e.Message);
            return false;
        }
    }

    private static void TestFiles()
    {
        Device device = Host.Device;
        // A folder that can't be written gives false, not an exception, so the ones after it are
        // still tested.
        foreach (string folder in (ReadOnlySpan<string>)[device.ProgramFolder, device.ResourcesFolder, device.DataFolder, device.CacheFolder])
            CheckFileWrite(folder + "/write_test.txt", verbose: true);
    }

    private static void SystemReport()
    {
        Device device = Host.Device;
        Display display = Host.Display;
        LogPlain(Rule);
        Show("Lockwork", AppControllerBase.AppVersion);
        Show("Program", device.ProgramFolder);
        Show("Player's files", device.DataFolder);
        Show("Cache", device.CacheFolder);
        // The version of the assembly that holds Host, which is the engine's and not the game's.
        Show("Engine", typeof(Host).Assembly.GetName().Version!);
        Show("Language", device.Language);
        ShowFrameRate();
        Show("System", device.OperatingSystem);
        LogPlain($"Processor: {device.ProcessorName}, {device.ProcessorCount} cores, {Util.FormatPositive(device.ProcessorMegahertz)} MHz");
        LogPlain($"Memory: {Util.FormatPositive(device.MemoryMegabytes)} MB, graphics {Util.FormatPositive(device.GraphicsMegabytes)} MB");
        LogPlain($"Graphics: {device.GraphicsName}, {device.GraphicsVendor}, {device.GraphicsVersion}");
        // Pixels are the display's; units are what the console's own drawing measures in, so the
        // two pairs may differ.
        LogPlain($"Screen: {display.Width} x {display.Height} pixels, {ScreenRenderer.ScreenWidth} x {ScreenRenderer.ScreenHeight} units");
        Show("Dots an inch", ScreenRenderer.DpiY);
        LogPlain($"Size: {ScreenRenderer.WidthMm} x {ScreenRenderer.HeightMm} mm");
        Show("Size class", GameDefs.ScreenSizeClassName(ScreenRenderer.SizeClass));
        Show("Fonts", GameDefs.FontSetName(Gui.FontSet));
        // Not the identifier itself: it hides the stored settings.
        Show("Device", Util.Md5Hex(device.Id)[..8]);
        LogPlain($"Computer: {device.Name} {device.Model}");
        Show("Largest texture", device.LargestTexture);
        // Called directly, so that its lines stand inside the two rules.
        CacheReport();
        Show("Resolutions", string.Join(Util.FieldSeparator, display.Modes.Select(mode => $"{mode.Width}x{mode.Height}")));
        LogPlain(Rule);
    }

    private static void ReportCameras(string[] arguments)
    {
        // Constants, because the list patterns below accept nothing else. Without arguments both
        // cameras are reported; otherwise only the first word counts, and a word that is neither
        // prints nothing.
        const string main = "main", current = "current";
        if (arguments is [] or [main, ..]) CameraReport(main, Host.Scene.MainCamera);
        if (arguments is [] or [current, ..]) CameraReport(current, Host.Scene.CurrentCamera);
    }

    private static void CameraReport(string caption, Camera? camera)
    {
        LogPlain($"The {caption} camera");
        // The caption is already out by now, so the reader sees which camera is missing.
        if (camera == null)
        {
            LogPlain("There is none");
            return;
        }
        Show("Object", $"{camera.Object.Name}, number {camera.Object.Id}");
        Show("Depth", camera.Depth);
        // Eight hexadecimal digits, padded with zeros: a mask of 5 reads 00000005.
        LogPlain(string.Create(CultureInfo.InvariantCulture, $"Layers: {camera.Layers:X8}"));
        Show("Clears", camera.Clear);
        Show("Background", Util.ColorToText(camera.Background));
        // No target means that the camera draws to the window.
        Show("Draws to", camera.Target == null ? "the window" : $"a texture of {camera.Target.Width} x {camera.Target.Height}");
        Show("Pixels", Util.RectToText(camera.Viewport));
        Show("Aspect", camera.Aspect);
        Show("Orthographic", camera.Orthographic);
        Show("Orthographic size", camera.OrthographicSize);
        Show("Field of view", camera.FieldOfView);
        Show("Near", camera.Near);
        Show("Far", camera.Far);
    }

    private void ClearCache()
    {
        // The clearing happens while this line's arguments are worked out, so it is done before
        // the cache command is submitted.
        Show("Download cache cleared", Host.Downloads.Clear());
        SubmitLines(CacheCommand);
    }

    private static void CacheReport()
    {
        IReadOnlyList<DownloadCache.Folder> folders = Host.Downloads.Folders;
        // Counted by index because the number is part of the caption; with no folders nothing is
        // printed.
        for (int i = 0; i < folders.Count; i++)
        {
            LogPlain($"Download cache {i}: {folders[i].Path}");
            Show("Free", Megabytes(folders[i].FreeBytes));
            Show("Used", Megabytes(folders[i].UsedBytes));
            Show("Largest", Megabytes(folders[i].LargestBytes));
        }

        // Whole megabytes of 1024 x 1024 bytes, with the rest cut off: 1572864 bytes show as 1 MB,
        // and anything under one megabyte as 0 MB.
        static string Megabytes(long bytes) => Util.FormatInt(bytes / 1048576) + " MB";
    }
}
