using Lockwork.Engine.Platform;

namespace Lockwork.Game.Foundation;

// Web addresses, the display's resolution, and the end of the program.
public static partial class Util
{
    /// <summary>Pages that a view inside the game can't show.</summary>
    private static readonly string[] ExternalMarks = ["/download/", "/store/"];

    private static bool openUrlBusy;

    /// <summary>Opens a web address, inside the game where the platform can do that. Anything else is refused.</summary>
    /// <param name="external">Always in the player's browser.</param>
    public static void OpenUrl(string address, bool external = false)
    {
        external = external || ExternalMarks.Any(address.Contains);
        if (external || openUrlBusy || PlatformServices.Instance is null)
        {
            if (!Host.OpenAddress(address)) DevConsole.LogPlain("Refused to open " + address);
            return;
        }
        openUrlBusy = true;
        try
        {
            PlatformServices.OpenUrl(address);
        }
        finally
        {
            openUrlBusy = false;
        }
    }

    /// <summary>Names the address in the console first.</summary>
    public static void OpenUrlLogged(string address)
    {
        DevConsole.LogPlain("Opening " + address);
        OpenUrl(address, external: true);
    }

    public static UrlSchemeKind UrlSchemeOf(string address) =>
        address.Contains("https://") ? UrlSchemeKind.Secure
        : address.Contains("http://") ? UrlSchemeKind.Plain
        : UrlSchemeKind.None;

    /// <summary>An address that lacks a scheme is put behind the base.</summary>
    public static string WithScheme(string baseAddress, string address) =>
        UrlSchemeOf(address) == UrlSchemeKind.None ? baseAddress + address : address;

    public static string PlatformName() =>
        OperatingSystem.IsWindows() ? "Windows"
        : OperatingSystem.IsMacOS() ? "macOS"
        : OperatingSystem.IsLinux() ? "Linux"
        : "desktop";

    // What a model's name may hold, and what kind of computer that is.
    private static readonly (string Fragment, string Class)[] DeviceClasses =
        [("book", "laptop"), ("pad", "tablet"), ("deck", "handheld"), ("station", "workstation"), ("virtual", "virtual")];

    /// <summary>What kind of computer this is, by its model's name; empty when that doesn't tell.</summary>
    public static string DeviceClass()
    {
        string model = Host.Device.Model.ToLowerInvariant();
        string found = Array.Find(DeviceClasses, c => model.Contains(c.Fragment)).Class ?? "";
        DevConsole.LogPlain($"Device class of {model}: {found}");
        return found;
    }

    /// <summary>Names this device to the server.</summary>
    public static string DeviceKey() => (Host.Device.Id + "lockwork").Replace(EmptyList, "");

    /// <summary>Sends what was counted, then asks the program to end; the caller goes on.</summary>
    public static void QuitApp()
    {
        FlushStats();
        Host.Quit();
    }

    /// <summary>Lowers the resolution until the display's vertical density is the target. False when it is low enough already, or when the system refuses.</summary>
    /// <param name="dryRun">Only works out the numbers.</param>
    public static bool ReduceResolution(ref int width, ref int height, ref float dpiX, ref float dpiY, float target, bool dryRun = false)
    {
        if (target >= dpiY)
        {
            DevConsole.LogPlain(string.Create(Invariant, $"A density of {dpiY} needn't be lowered to {target}"));
            return false;
        }
        int newHeight = (int)Math.Round((double)height * target / dpiY);
        int newWidth = (int)Math.Round((double)width / height * newHeight);
        if (!dryRun) return SetResolutionExact(ref width, ref height, ref dpiX, ref dpiY, newWidth, newHeight);
        dpiX = dpiX * newWidth / width;
        dpiY = target;
        width = newWidth;
        height = newHeight;
        return true;
    }

    /// <summary>False, and nothing changed, when the system refuses. A screen may take another size than the one asked for: that one counts then.</summary>
    public static bool SetResolutionExact(ref int width, ref int height, ref float dpiX, ref float dpiY, int newWidth, int newHeight)
    {
        if (!Host.Display.SetResolution(newWidth, newHeight, fullScreen: true)) return false;
        (newWidth, newHeight) = (Host.Display.Width, Host.Display.Height);
        dpiX = MathF.Round(dpiX * newWidth / width);
        dpiY = MathF.Round(dpiY * newHeight / height);
        width = newWidth;
        height = newHeight;
        return true;
    }
}
