/*
 * Answers questions about the machine from the system at hand: the registry on Windows, libc calls
 * on macOS, and text files under /etc, /var, /sys and /proc elsewhere. The properties choose the
 * source and the private readers fetch it as text. A missing source gives an empty text, which
 * Whole turns into 0. Nothing is cached, so reading a property asks the system again.
 */
using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;
using Microsoft.Win32;

namespace Lockwork.Engine.Platform;

/// <summary>What each system tells about its machine in a way of its own. Unknown is an empty text or 0.</summary>
internal static unsafe partial class Machine
{
    private const string WindowsProcessor = @"HKEY_LOCAL_MACHINE\HARDWARE\DESCRIPTION\System\CentralProcessor\0";

    public static string Id
    {
        get
        {
            // The second file is only read when the first is missing or empty.
            string id = OperatingSystem.IsWindows() ? FromRegistry(@"HKEY_LOCAL_MACHINE\SOFTWARE\Microsoft\Cryptography", "MachineGuid")
                : OperatingSystem.IsMacOS() ? MacHostId()
                : FirstLine("/etc/machine-id") is { Length: > 0 } own ? own : FirstLine("/var/lib/dbus/machine-id");
            // Small containers have none: the name must do.
            return id.Length > 0 ? id : Environment.MachineName;
        }
    }

    public static string Model =>
        OperatingSystem.IsWindows() ? FromRegistry(@"HKEY_LOCAL_MACHINE\HARDWARE\DESCRIPTION\System\BIOS", "SystemProductName")
        : OperatingSystem.IsMacOS() ? FromMac("hw.model")
        : FirstLine("/sys/devices/virtual/dmi/id/product_name");

    public static string Processor =>
        OperatingSystem.IsWindows() ? FromRegistry(WindowsProcessor, "ProcessorNameString").Trim()
        : OperatingSystem.IsMacOS() ? FromMac("machdep.cpu.brand_string")
        : FromProcessorList("model name");

    public static int Megahertz =>
        OperatingSystem.IsWindows() ? Whole(FromRegistry(WindowsProcessor, "~MHz"))
        : OperatingSystem.IsMacOS() ? 0
        : Whole(FromProcessorList("cpu MHz"));

    /// <summary>
    /// Linux gives the clock rate with a fraction, so the text is parsed as a double and cut:
    /// "2893.202" becomes 2893. Text that isn't a number gives 0.
    /// </summary>
    private static int Whole(string number) =>
        double.TryParse(number, NumberStyles.Float, CultureInfo.InvariantCulture, out double value) ? (int)value : 0;

    private static string FirstLine(string file)
    {
        try
        {
            return File.ReadLines(file).FirstOrDefault("").Trim();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return "";
        }
    }

    /// <summary>From Linux's description of its processors: the first line with this caption.</summary>
    private static string FromProcessorList(string caption)
    {
        try
        {
            string? line = File.ReadLines("/proc/cpuinfo").FirstOrDefault(l => l.StartsWith(caption, StringComparison.Ordinal));
            // Keeps what follows the first colon: "cpu MHz : 2893.202" gives "2893.202".
            return line?[(line.IndexOf(':') + 1)..].Trim() ?? "";
        }
        catch (IOException)
        {
            return "";
        }
    }

    /// <summary>
    /// A number in the registry becomes decimal text, which Whole reads back. A missing key gives
    /// null and a missing value the default; both end as empty text.
    /// </summary>
    private static string FromRegistry(string key, string name) =>
        OperatingSystem.IsWindows() ? Convert.ToString(Registry.GetValue(key, name, ""), CultureInfo.InvariantCulture) ?? "" : "";

    private static string MacHostId()
    {
        byte* id = stackalloc byte[16];
        // Zero seconds and zero nanoseconds, so the call doesn't wait for the id.
        long* noWait = stackalloc long[2] { 0, 0 };
        return gethostuuid(id, noWait) == 0 ? Convert.ToHexString(new ReadOnlySpan<byte>(id, 16)) : "";
    }

    private static string FromMac(string name)
    {
        Span<byte> value = stackalloc byte[256];
        // Goes in as the room in the buffer and comes back as the bytes written, with the closing
        // zero that is trimmed below. A value that doesn't fit makes the call fail.
        nint length = value.Length;
        fixed (byte* to = value)
            if (sysctlbyname(name, to, &length, null, 0) != 0) return "";
        return Encoding.UTF8.GetString(value[..(int)length]).TrimEnd('\0');
    }

    [LibraryImport("libc")]
    private static partial int gethostuuid(byte* id, long* wait);

    [LibraryImport("libc", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int sysctlbyname(string name, void* value, nint* length, void* newValue, nint newLength);
}
