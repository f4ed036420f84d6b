using Lockwork.Engine.Platform;

namespace Lockwork.Game.Foundation;

// The application's own frame clock. It follows the wall clock, so that countdowns and activities
// go on by the time that really passed, whatever the engine does with its own.
public static partial class Util
{
    /// <summary>Seconds that stand in for a step whose length can't be known.</summary>
    private const double UnknownStep = 0.25;

    // In memory these stay masked; null until the first tick, the scale while it is 1.
    private static ProtectedLong? clockStart;
    private static ProtectedLong? clockLast;
    private static ProtectedDouble? clockDelta;
    private static ProtectedDouble? timeScale;

    /// <summary>Runs once in each frame, before the GUI is drawn.</summary>
    public static void GameClockTick()
    {
        DateTime now = Host.Clock.UtcNow;
        if (clockDelta is null || clockLast is null)
        {
            clockStart = new(now.Ticks);
            clockLast = new(now.Ticks);
            clockDelta = new(0);
            return;
        }
        double step = new TimeSpan(now.Ticks - clockLast.Get()).TotalSeconds;
        if (step < 0)
        {
            ReportBackwardsClock(step);
            step = UnknownStep;
            // What measures a time from the start mustn't stand still until the clock has caught up.
            clockStart?.Add(now.Ticks - clockLast.Get());
        }
        clockDelta.Set((float)(step * TimeScale()));
        clockLast.Set(now.Ticks);
    }

    /// <summary>Scaled seconds between the last two ticks; 0 before there were two.</summary>
    public static float ClockDelta() => clockDelta?.GetFloat() ?? 0;

    /// <summary>Seconds since the first tick, at this moment; 0 before it. They go on when the clock is set back.</summary>
    public static double SecondsSinceClockStart() =>
        clockStart is null ? 0 : new TimeSpan(Host.Clock.UtcNow.Ticks - clockStart.Get()).TotalSeconds;

    public static float TimeScale() => timeScale?.GetFloat() ?? 1;

    public static void SetTimeScale(float scale)
    {
        if (scale == 1) timeScale = null;
        else (timeScale ??= new(1)).Set(scale);
    }

    /// <summary>The engine's frame time under this clock's scale.</summary>
    public static float ScaledDeltaTime() => Host.Clock.FrameTime * TimeScale();

    /// <summary>Seconds since 1970, with fractions.</summary>
    public static double UnixTimeNow() => (Host.Clock.UtcNow - DateTime.UnixEpoch).TotalSeconds;

    /// <summary>Whole seconds since 1970, rounded down.</summary>
    public static double ToUnixSeconds(DateTime date) =>
        Math.Floor((date.ToUniversalTime() - DateTime.UnixEpoch).TotalSeconds);

    public static DateTime FromUnixTime(double seconds) => DateTime.UnixEpoch.AddSeconds(seconds);

    /// <summary>The player's local time.</summary>
    public static DateTime Now() => Host.Clock.UtcNow.ToLocalTime();

    // Setting the clock back can win a timed task, so the server wants to know.
    private static void ReportBackwardsClock(double step)
    {
        if (AppController.Instance is not { } controller) return;
        string activity = ModelScene.Instance is { } scene ? GameDefs.SceneActivityName(scene.Activity) : "";
        controller.Server.PostServerRequest(ServerRequestKind.ClockWentBack,
            ("step", step.ToString(Invariant)), ("screen", GameDefs.ScreenIdText(controller.CurrentScreen)), ("activity", activity));
    }

    private static void ResetClock() => (clockStart, clockLast, clockDelta, timeScale) = (null, null, null, null);
}
