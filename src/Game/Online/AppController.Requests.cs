using System.Text;

namespace Lockwork.Game.App;

// Questions to the game's server.
public partial class AppController
{
    /// <summary>Kinds that nobody waits for: their answers close nothing, and their failures show nothing.</summary>
    public static readonly HashSet<ServerRequestKind> QuietRequestKinds =
    [
        ServerRequestKind.Rights, ServerRequestKind.SceneClosed, ServerRequestKind.ModelOpened, (ServerRequestKind)62,
        ServerRequestKind.ItemRecords, ServerRequestKind.ActivityLog, ServerRequestKind.PaintJobs, ServerRequestKind.Heartbeat,
        ServerRequestKind.NewsSeen, ServerRequestKind.Favourites, ServerRequestKind.LockSetting, ServerRequestKind.FirstNoticeSeen,
        ServerRequestKind.ClockWentBack, ServerRequestKind.SkipPart, ServerRequestKind.Refresh, ServerRequestKind.ActionFinished,
        ServerRequestKind.OpenedFromNotification, ServerRequestKind.SettingsReport, ServerRequestKind.ModelPaths, (ServerRequestKind)19,
        ServerRequestKind.ActionStarted,
    ];

    /// <summary>0 while nobody is signed in.</summary>
    public uint SessionId { get; private set; }

    public static bool IsQuietRequestKind(ServerRequestKind kind) => QuietRequestKinds.Contains(kind);

    /// <summary>False when nothing was sent, as without a server.</summary>
    /// <param name="handler">Hears the answer.</param>
    public bool SendServerRequest(CommandModule? handler, ServerRequestKind kind, string[]? keys = null, string[]? values = null,
        MessageSubId tag = MessageSubId.None) => false;

    /// <summary>The main screens hear the answer.</summary>
    public void PostServerRequest(ServerRequestKind kind, string[]? keys = null, string[]? values = null) =>
        SendServerRequest(null, kind, keys, values);

    /// <summary>A kind and its values as they are sent and stored, without what signs them.</summary>
    public static StringBuilder BuildRequestQuery(ServerRequestKind kind, string[]? keys, string[]? values, string extra = "") => new();

    /// <summary>Keeps a request for the time when there is a server again.</summary>
    public void LogOfflineRequest(ServerRequestKind kind, string[] keys, string[] values) { }

    /// <summary>Sends a request that was kept. False when it can't be.</summary>
    public bool SendRequestFromText(CommandModule handler, string text, MessageSubId tag = MessageSubId.None) => false;

    /// <summary>With its scheme, without a slash at the end; empty in a game without a server.</summary>
    public string GetServerBaseUrl() => "";

    public void SetServerBaseUrl(string address) { }

    public string SessionIdText() => "0";
}
