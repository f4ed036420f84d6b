using System.Diagnostics;
using System.Text;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.App;

// Errors end the step that they happen in, and the game goes on, unless they come in a flood. The server's owner hears of them.
public partial class AppController
{
    private const double ErrorWindowSeconds = 3;
    private const int MostErrors = 10;
    private const uint ReportColor = 0xFF0000FF;

    // By a clock that nobody sets back: a window that doesn't end would gather errors until the game quits.
    private double errorWindowStart;
    private int errorWindowCount;

    public override void ReportError(int code, string text)
    {
        AppLog.LogError($"Error {code} on screen {CurrentScreen} after the steps {AppLog.RecentCheckpoints()}: {text}\n{new StackTrace(1)}");
        GuardAgainstFlood();
        if (!OfflineMode && ServerLink.Instance?.Access is { } server) StartTask(UploadErrorReport(server, code, text));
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

    private IEnumerable<Wait> UploadErrorReport(ServerAccess server, int code, string text)
    {
        string steps = AppLog.RecentCheckpoints().Replace(" ", ""), query = Util.FormatText(
            ServerPaths.StartClient + ClientTag + ServerPaths.AndVersion + AppVersion + ServerPaths.AndCode + "{0}" + ServerPaths.AndSteps + "{1}"
            + ServerPaths.AndPlayer + "{2}", code, steps, Profile.PlayerId);
        string signature = SignedQuery.SignatureOf(query[1..], server.SigningText);
        DevConsole.Log($"Reporting error {code}: {text}", 0, ReportColor);
        using WebJob job = Host.Web.Post(Server.GetServerBaseUrl() + ServerPaths.Errors + query + ServerPaths.AndSignature + signature,
            [new FormPart(ServerPaths.ErrorReport, Encoding.UTF8.GetBytes(DescribeSituation() + text))]);
        yield return Wait.Until(() => job.Done);
        // An error here is only logged: to report it would lead to the next one.
        DevConsole.LogPlain(job.Error == null ? "The error was reported" : $"The error couldn't be reported: {job.Error}");
    }

    /// <summary>Language and screen, and what is done with an open model.</summary>
    private string DescribeSituation()
    {
        string situation = $"{UiManager.Instance.LanguageCode} {CurrentScreen}\n";
        return ModelScene.Instance is { } scene ? $"{situation}{scene.CurrentScreen} {scene.StartActivity} {scene.ModelKey}\n" : situation;
    }
}
