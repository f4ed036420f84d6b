/*
 * Rates the machine and describes it in one line of text for servers. DeviceScore counts how many
 * thresholds each hardware figure reaches and multiplies the sum by 100; GetDeviceInfoText puts
 * that score beside the raw figures. Versions that come as text are first turned into numbers by
 * the two regular expressions.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Screens;

// How strong this machine is, and what servers are told about it.
public sealed partial class SettingsModule
{
    private const int Points = 100;

    /// <summary>0 to 2700. What the system doesn't tell counts 0.</summary>
    private static int DeviceScore()
    {
        Device device = Host.Device;
        // The thresholds number 3 + 4 + 5 + 4 + 4 + 4 + 3 = 27, hence at most 2700. Adding or
        // removing one shifts the range of the score.
        return Points * (Steps(FirstNumber(device.OperatingSystem), 21, 26, 31) + Steps(device.ProcessorCount, 5, 7, 9, 11)
            + Steps(device.ProcessorMegahertz, 1201, 1501, 2001, 2501, 3001) + Steps(device.MemoryMegabytes, 1001, 2001, 3001, 4001)
            + Steps(device.GraphicsMegabytes, 512, 1024, 1536, 2048) + Steps(ShaderLevel, 40, 50, 60, 70) + Steps((int)Host.Display.Dpi, 301, 351, 401));
    }

    /// <summary>What servers are told about this machine.</summary>
    public static string GetDeviceInfoText()
    {
        Device device = Host.Device;
        // The invariant culture keeps the numbers the same whatever language the system uses.
        return string.Create(CultureInfo.InvariantCulture,
            $"platform {Util.PlatformName()}, system {device.OperatingSystem}, processor {device.ProcessorName}, cores {device.ProcessorCount}, "
            + $"MHz {device.ProcessorMegahertz}, memory {device.MemoryMegabytes}, graphics memory {device.GraphicsMegabytes}, vendor {device.GraphicsVendor}, "
            + $"graphics {device.GraphicsName}, shaders {ShaderLevel}, score {DeviceScore()}, pixels {ScreenRenderer.PixelWidth} x {ScreenRenderer.PixelHeight}, "
            + $"dpi {Host.Display.Dpi:0}, units {ScreenRenderer.ScreenWidth} x {ScreenRenderer.ScreenHeight}, model {device.Model}");
    }

    /// <summary>Ten times the version of OpenGL.</summary>
    private static int ShaderLevel =>
        VersionNumber().Match(Host.Device.GraphicsVersion) is { Success: true } version ? Util.ParseInt(version.Groups[1].Value) * 10 + Util.ParseInt(version.Groups[2].Value) : 0;

    /// <summary>
    /// Takes the first run of digits: "System 12.1" gives 12. Text without digits, or a number that
    /// can't be parsed, gives 0 and so reaches no step.
    /// </summary>
    private static int FirstNumber(string text) => WholeNumber().Match(text) is { Success: true } number && Util.TryParseInt(number.Value, out int value) ? value : 0;

    /// <summary>How many of the steps the value has reached.</summary>
    private static int Steps(int value, params ReadOnlySpan<int> steps)
    {
        // A step counts once the value equals it: 2001 MHz reaches 1201, 1501 and 2001, which
        // makes 3.
        int reached = 0;
        foreach (int step in steps)
            if (value >= step) reached++;
        return reached;
    }

    /// <summary>
    /// Takes one digit after the point, so that ShaderLevel stays a two-digit scale for one-digit
    /// major versions: "4.60" gives 4 and 6, thus 46.
    /// </summary>
    [GeneratedRegex(@"(\d+)\.(\d)")]
    private static partial Regex VersionNumber();

    [GeneratedRegex(@"\d+")]
    private static partial Regex WholeNumber();
}
