namespace Lockwork.Game.Online;

// What the game tells and asks the server now and then.
public sealed partial class ServerTalk
{
    private const float HeartbeatSeconds = 300;
    private const string FeedPageSize = "32";

    /// <summary>Long enough for anybody to sign in first.</summary>
    private const float FirstHeartbeat = 999;

    private float heartbeatTimer = FirstHeartbeat;

    /// <summary>Signed in at a server, which also counts who plays.</summary>
    public bool HasSession => app.SignIn.SessionState == SessionState.SignedIn && SessionId != 0 && !app.OfflineMode;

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
        PostServerRequest(ServerRequestKind.Feed, [Keys.First, Keys.Count], [app.News.FeedEntries.Count == 0 ? Keys.Yes : "0", FeedPageSize]);
}
