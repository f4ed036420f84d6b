using System.Globalization;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Gui;

// A resolution or density that the player chose in place of the display's own. It counts from the next start on.
public sealed partial class ScreenRenderer
{
    private const string ResolutionKey = "render_resolution";
    private const string TargetDpiKey = "render_dpi";

    /// <summary>Below this nothing can be read any more.</summary>
    private const int LeastDpi = 50;

    private const int LeastSide = 240;
    private const int MostSide = 16384;

    /// <summary>The largest displays have as many.</summary>
    private const int MostPixels = 7680 * 4320;

    // After the stored choice was applied.
    private static int baseHeight;
    private static float baseDpi;

    private static int pendingWidth;
    private static int pendingHeight;
    private static float pendingDpi;

    /// <summary>What the display was at the start, before the stored choice was applied.</summary>
    public static (int Width, int Height, float Dpi) NativeDisplay { get; private set; }

    /// <summary>Dots per inch with the resolution that the settings are about to store.</summary>
    public static float EffectiveDpi => pendingDpi > 0 ? pendingDpi : baseDpi;

    /// <summary>Shows in <see cref="EffectiveDpi"/>, and waits for <see cref="StorePendingResolution"/>.</summary>
    public static void SetPendingResolution(int width, int height)
    {
        (pendingWidth, pendingHeight) = (width, height);
        pendingDpi = baseDpi * height / baseHeight;
    }

    public static void StorePendingResolution()
    {
        Util.SetInt(TargetDpiKey, 0);
        if (IsUsable(pendingWidth, pendingHeight)) Util.SetString(ResolutionKey, ResolutionText(pendingWidth, pendingHeight));
    }

    /// <param name="dpi">0 is the display's own.</param>
    public static void StoreTargetDpi(int dpi)
    {
        Util.SetInt(TargetDpiKey, dpi);
        Util.DeleteKey(ResolutionKey);
    }

    private static void ApplyStoredResolution()
    {
        (int width, int height, float dpiX, float dpiY) = (PixelWidth, PixelHeight, DpiX, DpiY);
        if (TryParseResolution(Util.GetString(ResolutionKey), out int wantedWidth, out int wantedHeight))
            Util.SetResolutionExact(ref width, ref height, ref dpiX, ref dpiY, wantedWidth, wantedHeight);
        else if (Util.GetInt(TargetDpiKey) is >= LeastDpi and var target)
            Util.ReduceResolution(ref width, ref height, ref dpiX, ref dpiY, target);
        (PixelWidth, PixelHeight, DpiX, DpiY) = (width, height, dpiX, dpiY);
        (baseHeight, baseDpi) = (height, dpiY);
        (pendingWidth, pendingHeight, pendingDpi) = (0, 0, 0);
    }

    /// <summary>Such as <c>1280x720</c>. False for what would leave no usable picture.</summary>
    private static bool TryParseResolution(string text, out int width, out int height)
    {
        width = height = 0;
        string[] sides = text.Split('x');
        return sides.Length == 2
            && int.TryParse(sides[0], NumberStyles.None, CultureInfo.InvariantCulture, out width)
            && int.TryParse(sides[1], NumberStyles.None, CultureInfo.InvariantCulture, out height)
            && IsUsable(width, height);
    }

    private static bool IsUsable(int width, int height) =>
        width is >= LeastSide and <= MostSide && height is >= LeastSide and <= MostSide && width * height <= MostPixels;

    private static string ResolutionText(int width, int height) => string.Create(CultureInfo.InvariantCulture, $"{width}x{height}");
}
