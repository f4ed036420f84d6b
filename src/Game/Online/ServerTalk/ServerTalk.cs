using System.Globalization;
using System.Text;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Online;

/// <summary>Asks the server, and knows what to do without one.</summary>
public sealed partial class ServerTalk(AppController app)
{
    private static UiManager Gui => UiManager.Instance;

    private static readonly string engineVersion = typeof(Host).Assembly.GetName().Version?.ToString() ?? "";

    private const float HeartbeatSeconds = 300;
    private const string FeedPageSize = "32";

    /// <summary>Long enough for anybody to sign in first.</summary>
    private const float FirstHeartbeat = 999;

    private float heartbeatTimer = FirstHeartbeat;

    /// <summary>For developers: goes out with every request.</summary>
    private static ConsoleVariable RequestExtraValue => DevConsole.RegisterVariable("request_extra", ConsoleVariableType.Text, "", ConsoleVariableFlags.Hidden);

    /// <summary>0 while nobody is signed in.</summary>
    public uint SessionId { get; private set; }

    /// <summary>Signed in at a server, which also counts who plays.</summary>
    public bool HasSession => app.SignIn.SessionState == SessionState.SignedIn && SessionId != 0 && !app.OfflineMode;

    internal void BeginSession(uint id)
    {
        SessionId = id;
        refusedRequests = 0;
        ResetHeartbeat();
    }

    /// <summary>For the next player.</summary>
    internal void Forget()
    {
        SessionId = 0;
        FailedAnswer = null;
        (unansweredLogin, lateAnswer) = (null, null);
        isResultWaiting = false;
        ClearLocalStores();
    }

    public static bool IsQuietRequestKind(ServerRequestKind kind) => QuietKinds.All.Contains(kind);

    /// <summary>The main screens hear the answer.</summary>
    public void PostServerRequest(ServerRequestKind kind, params (string Key, string Value)[] facts) =>
        PostServerRequest(kind, Array.ConvertAll(facts, fact => fact.Key), Array.ConvertAll(facts, fact => fact.Value));

    /// <summary>The same where names and values come apart.</summary>
    public void PostServerRequest(ServerRequestKind kind, string[] keys, string[] values) => SendServerRequest(app.MainScreen, kind, keys, values);

    /// <summary>False when nothing was sent. Without a server the main screens hear at once what is known, whoever asked.</summary>
    /// <param name="handler">Hears the answer.</param>
    public bool SendServerRequest(CommandModule? handler, ServerRequestKind kind, string[]? keys = null, string[]? values = null,
        MessageSubId tag = MessageSubId.None)
    {
        AppLog.RecordCheckpoint(15475);
        (keys, values) = (keys ?? [], values ?? []);
        if (keys.Length != values.Length)
        {
            DevConsole.PrintForced($"Request {GameDefs.RequestKindText(kind)} has {keys.Length} keys and {values.Length} values");
            return false;
        }
        if (ServerLink.Instance is not { Access: not null } link) return false;
        AppLog.RecordCheckpoint(15489);
        var request = new ServerRequest(handler, kind, (int)Util.UnixTimeNow(), tag, GetServerBaseUrl() + ServerPaths.Game, keys, values)
        {
            InBackground = !Gui.HasBanner && HasSession && !AppController.IsLogin(kind),
        };
        if (app.OfflineMode && kind != ServerRequestKind.GameServicesLogin)
        {
            AnswerOffline(request);
            return false;
        }
        if (!link.HasFailed || IsQuietRequestKind(kind)) return Send(request, link.Access);
        link.TryAgain();
        app.StartTask(SendOnceStarted(request, link));
        return true;
    }

    /// <summary>A server that couldn't be started had another try; whether that has helped, the answer tells.</summary>
    private IEnumerable<Wait> SendOnceStarted(ServerRequest request, ServerLink link)
    {
        yield return Wait.Until(() => !link.IsStarting);
        Send(request with { Address = GetServerBaseUrl() + ServerPaths.Game, RequestTime = (int)Util.UnixTimeNow() }, link.Access!);
    }

    private bool Send(ServerRequest request, ServerAccess access)
    {
        AppLog.RecordCheckpoint(15519);
        try
        {
            CheckKeys(request.Kind, request.Keys);
            string query = SignedQuery.Sign(CompleteQuery(request), access.SigningText);
            AppLog.RecordCheckpoint(15556);
            if (PackedText.Compress(query) is not { } body) return false;
            AppLog.RecordCheckpoint(15561);
            WebRequestQueue.Instance.EnqueuePut(ServerResponseVerifier.Instance, request.Address, MessageSubId.ServerRequest, body, request);
            return true;
        }
        catch (Exception error)
        {
            app.ReportError(15574, error.Message);
            return false;
        }
    }

    /// <summary>A kind and its values as they are sent and stored, without what signs them.</summary>
    /// <param name="extra">Pairs that are escaped already, each with its '&amp;'.</param>
    public static StringBuilder BuildRequestQuery(ServerRequestKind kind, string[] keys, string[] values, string extra = "")
    {
        var query = new StringBuilder();
        SignedQuery.Add(query, Keys.Kind, GameDefs.RequestKindText(kind));
        for (int i = 0; i < keys.Length; i++)
        {
            Util.Assert(!keys[i].Contains('&'));
            if (!string.IsNullOrEmpty(values[i])) SignedQuery.Add(query, keys[i], values[i]);
        }
        return query.Append(extra);
    }

    private StringBuilder CompleteQuery(ServerRequest request)
    {
        AppLog.RecordCheckpoint(15523);
        StringBuilder query = BuildRequestQuery(request.Kind, request.Keys, request.Values);
        SignedQuery.Add(query, Keys.Version, AppController.AppVersion);
        SignedQuery.Add(query, Keys.Engine, engineVersion);
        SignedQuery.Add(query, Keys.Device, Util.DeviceKey());
        SignedQuery.Add(query, Keys.Session, SessionIdText());
        SignedQuery.Add(query, Keys.Player, Pairs.Text(app.Profile.PlayerId));
        SignedQuery.Add(query, Keys.Time, Pairs.Text(request.RequestTime));
        if (RequestExtraValue.GetString() is { Length: > 0 } extra) SignedQuery.Add(query, Keys.Extra, extra);
        if (request.Kind is ServerRequestKind.AccountLogin or ServerRequestKind.GameServicesLogin or ServerRequestKind.StoredLogin)
            SignedQuery.Add(query, Keys.Client, AppController.ClientTag);
        if (ServerResponseVerifier.Instance.FailureCount(request.Kind) is > 0 and var failures)
            SignedQuery.Add(query, Keys.Failed, Pairs.Text(failures));
        return query;
    }

    private string SessionIdText() => app.OfflineMode ? "0" : SessionId.ToString(CultureInfo.InvariantCulture);

    private static void CheckKeys(ServerRequestKind kind, string[] keys)
    {
        if (kind is ServerRequestKind.AccountLogin or ServerRequestKind.CreateAccount) return;
        if (Array.Find(keys, Keys.Reserved.Contains) is { } reserved)
            throw new ArgumentException($"Request {GameDefs.RequestKindText(kind)} may not use the key {reserved}");
    }

    /// <summary>Tells the server every five minutes that somebody plays. An open model isn't disturbed: then it waits.</summary>
    public void Heartbeat()
    {
        heartbeatTimer -= Util.ClockDelta();
        if (heartbeatTimer >= 0 || ModelScene.Instance != null) return;
        ResetHeartbeat();
        if (HasSession) PostServerRequest(ServerRequestKind.Heartbeat);
    }

    public void ResetHeartbeat() => heartbeatTimer = HeartbeatSeconds;

    /// <summary>What other players have done lately.</summary>
    public void RequestNews() =>
        PostServerRequest(ServerRequestKind.Feed, (Keys.First, app.News.FeedEntries.Count == 0 ? Keys.Yes : "0"), (Keys.Count, FeedPageSize));
}
