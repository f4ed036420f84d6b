namespace Lockwork.Game.Online.Wire;

/// <summary>Kinds that nobody waits for: their answers close nothing, their failures show nothing, and no refusal signs anybody out.</summary>
public static class QuietKinds
{
    /// <summary>62 and 19 have no sender and no name.</summary>
    public static readonly HashSet<ServerRequestKind> All =
    [
        ServerRequestKind.Rights, ServerRequestKind.SceneClosed, ServerRequestKind.ModelOpened, (ServerRequestKind)62,
        ServerRequestKind.ItemRecords, ServerRequestKind.ActivityLog, ServerRequestKind.PaintJobs, ServerRequestKind.Heartbeat,
        ServerRequestKind.NewsSeen, ServerRequestKind.Favourites, ServerRequestKind.LockSetting, ServerRequestKind.FirstNoticeSeen,
        ServerRequestKind.ClockWentBack, ServerRequestKind.SkipPart, ServerRequestKind.Refresh, ServerRequestKind.ActionFinished,
        ServerRequestKind.OpenedFromNotification, ServerRequestKind.SettingsReport, ServerRequestKind.ModelPaths, (ServerRequestKind)19,
        ServerRequestKind.ActionStarted,
        // The first question runs already.
        ServerRequestKind.QuizStarted,
    ];
}
