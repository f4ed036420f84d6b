using Lockwork.Engine.Platform;

namespace Lockwork.Game.App;

// Errors end the step that they happen in, and the game goes on, unless they come in a flood.
public partial class AppController
{
    private const double ErrorWindowSeconds = 3;
    private const int MostErrors = 10;

    // By a clock that nobody sets back: a window that doesn't end would gather errors until the game quits.
    private double errorWindowStart;
    private int errorWindowCount;

    public override void ReportError(int code, string text)
    {
        AppLog.LogError($"Error {code} on screen {CurrentScreen} after the steps {AppLog.RecentCheckpoints()}: {text}");
        GuardAgainstFlood();
    }

    /// <summary>A window is judged by the first error after it.</summary>
    private void GuardAgainstFlood()
    {
        double now = Host.Clock.RealTime;
        if (now - errorWindowStart < ErrorWindowSeconds)
        {
            errorWindowCount++;
            return;
        }
        if (errorWindowCount > MostErrors) Util.QuitApp();
        (errorWindowStart, errorWindowCount) = (now, 1);
    }
}
