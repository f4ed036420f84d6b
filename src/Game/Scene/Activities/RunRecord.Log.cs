/*
 * Keeps a text log of a run and reports single events to the server. BeginLog must come first, as
 * it sets the start time that later lines are measured from. Runs that aren't ranked get only the
 * heading line.
 */
using System.Globalization;
using System.Text;

namespace Lockwork.Game.Scene;

// What happened in a run, for its result.
public partial class RunRecord
{
    private readonly StringBuilder activityLog = new();
    private readonly ProtectedInt eventCounter = new(0);
    private string lastCameraText = "";

    /// <summary>Unix seconds.</summary>
    private int activityStartTime;

    public string GetActivityLog() => activityLog.ToString();

    internal void BeginLog()
    {
        activityStartTime = (int)Util.UnixTimeNow();
        lastCameraText = "";
        activityLog.Clear().Append(CultureInfo.InvariantCulture, $"{GameDefs.SceneActivityName(scene.Activity)} {activityStartTime}\n");
    }

    /// <summary>Only of runs that are ranked.</summary>
    internal void AppendActivityLogLine(string text, bool withCamera = false)
    {
        if (!IsRanked()) return;
        ProtectedDouble clock = scene.Moves.IsDisassemblyDirection() ? DisassemblyTime : AssemblyTime;
        activityLog.Append(CultureInfo.InvariantCulture, $"{clock.Get():0.00} {text}");
        // The camera is written only if it differs from the last one logged. BeginLog empties that
        // memory, so a new log states its camera afresh.
        if (withCamera && ViewerCamera.Instance?.Orbit.ToText() is { } camera && camera != lastCameraText)
            activityLog.Append(" from ").Append(lastCameraText = camera);
        // Ends the line with whole seconds of real time since the start, beside the activity's own
        // clock at its beginning.
        activityLog.Append(CultureInfo.InvariantCulture, $" | {(int)Util.UnixTimeNow() - activityStartTime}\n");
    }

    /// <summary>Numbers what the player does, and tells the server of ranked runs.</summary>
    internal void LogActivityEvent(string text)
    {
        if (scene.Activity == SceneActivity.Challenge) return;
        // BeginLog doesn't reset the counter, so numbers keep rising across runs: after five
        // events in run 1, numbered 1000 to 1004, run 2 starts at 2005. Unranked events use up
        // numbers too.
        int number = ActivityRuns.Get() * 1000 + eventCounter.Get();
        eventCounter.Add(1);
        if (IsRanked()) AppController.Instance?.Server.PostServerRequest(ServerRequestKind.ActivityLog, (Keys.Log, $"{text} {Pairs.Text(number)}"));
    }

    internal bool IsRanked() => scene.Activity is SceneActivity.TimedStripAndAssemble or SceneActivity.TimingDrill or SceneActivity.SpeedDrill;
}
