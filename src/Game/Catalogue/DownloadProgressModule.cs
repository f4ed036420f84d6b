using System.Globalization;

namespace Lockwork.Game.Catalogue;

/// <summary>Writes to the console how far a download has come, while the main screens show.</summary>
public abstract class DownloadProgressModule : CommandModule
{
    private const string Prefix = "Download of ";
    private const float NothingYet = -100;
    private const int PercentPerMark = 5;

    private static float lastPercent;
    private static bool active;
    private static string fileName = "";

    /// <param name="address">Empty when a download has ended.</param>
    public static void SetDownloadActive(bool active, string address)
    {
        if (active) DevConsole.LogPlain("A download begins");
        else LogProgress(100);
        DownloadProgressModule.active = active;
        fileName = Util.BaseName(address);
        lastPercent = NothingYet;
    }

    public override void DrawOverlay()
    {
        if (!active || AppController.Instance is not { } controller) return;
        float percent = controller.DownloadProgress * 100;
        if (percent - lastPercent < 1) return;
        lastPercent = percent;
        LogProgress(percent);
    }

    /// <summary>Takes the place of the line before, when that was one of these.</summary>
    private static void LogProgress(float percent)
    {
        DevConsole.Instance.DropLastLineIf(Prefix);
        string marks = new('#', (int)MathF.Round(percent / PercentPerMark));
        DevConsole.Log(string.Create(CultureInfo.InvariantCulture, $"{Prefix}{fileName} {marks} {percent:0}%"), ConsoleLogFlags.ConsoleOnly);
    }

    /// <summary>A new game in the same process downloads nothing yet.</summary>
    internal static void ResetProgress() => (active, lastPercent, fileName) = (false, 0, "");
}
