using System.Globalization;
using System.Text;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Online;

// What takes the server's place while there is none: answers that it gave earlier, and a list of what it must still hear.
public sealed partial class ServerTalk
{
    /// <summary>Behind an answer's name: the slow hash of the password that it was given for.</summary>
    private const string PasswordEntry = " password";

    /// <summary>How long a game that ends waits for requests on their way.</summary>
    private static readonly TimeSpan lastWait = TimeSpan.FromSeconds(0.3);

    /// <summary>Results and purchases are never lost: what the server doesn't hear now it hears later.</summary>
    private static bool IsKept(ServerRequestKind kind) => kind is ServerRequestKind.ActivityResult or ServerRequestKind.RangeResult
        or ServerRequestKind.ChecklistResult or ServerRequestKind.BuyVariant or ServerRequestKind.BuyUnlock;

    /// <summary>Keeps a request for the time when there is a server again. One that is marked is kept once.</summary>
    public void LogOfflineRequest(ServerRequestKind kind, string[] keys, string[] values)
    {
        string once = Array.IndexOf(keys, Keys.Once) is >= 0 and var mark ? values[mark] : "";
        if (RequestLog is not { } log || log.Items.Exists(kept => IsMarked(kept, once))) return;
        StringBuilder now = SignedQuery.Add(new(), Keys.Logged, Util.Now().ToString(Keys.LoggedFormat, CultureInfo.InvariantCulture));
        log.Add(BuildRequestQuery(kind, keys, values, now.ToString()).ToString());
        log.Write();
    }

    private static bool IsMarked(string kept, string once) => once.Length > 0 && kept.Contains(once);

    /// <summary>For a request that got no answer. Most aren't worth it, and those from the list are there already.</summary>
    public void KeepUnanswered(ServerRequest request)
    {
        if (IsKept(request.Kind) && request.GetValue(Keys.Logged).Length == 0) LogOfflineRequest(request.Kind, request.Keys, request.Values);
    }

    /// <summary>Sends a request that was kept. False when it can't be.</summary>
    private bool SendRequestFromText(CommandModule? handler, string text, MessageSubId tag = MessageSubId.None)
    {
        if (!Util.ParseQueryLists(text, out List<string>? keys, out List<string>? values)) return false;
        int at = keys!.IndexOf(Keys.Kind);
        if (at < 0 || GameDefs.RequestKindByName(values![at]) is var kind && kind == ServerRequestKind.None) return false;
        keys.RemoveAt(at);
        values.RemoveAt(at);
        return SendServerRequest(handler, kind, [.. keys], [.. values.Select(Uri.UnescapeDataString)], tag);
    }

    /// <summary>What the server answered to the same question earlier.</summary>
    /// <param name="answer">Holds the reason when the result isn't <see cref="MessageId.AnswerAccepted"/>.</param>
    private MessageId ReadStoredAnswer(ServerRequest request, out KeyValueArg answer)
    {
        answer = new KeyValueArg { FromCache = true, Request = request };
        if (ResponseCache is not { } cache || request.GetCacheKey() is not { } key || cache.Get(key) is not { } body) return MessageId.TransportFailed;
        // The answer's name holds the account, not its password.
        if (request.Kind == ServerRequestKind.AccountLogin && (cache.Get(key + PasswordEntry) is not { } hash
            || PasswordHash.Parse(Encoding.ASCII.GetString(hash))?.Matches(request.GetValue(Keys.Password)) != true)) return MessageId.AnswerRejected;
        return ServerResponseVerifier.Instance.VerifySignedResponse(answer, strict: false, body);
    }

    /// <summary>For times without a server.</summary>
    internal static void StoreAnswer(ServerRequest request, byte[] body)
    {
        if (ResponseCache is not { } cache || request.GetCacheKey() is not { } key) return;
        cache.Put(key, body);
        if (request.Kind == ServerRequestKind.AccountLogin)
            cache.Put(key + PasswordEntry, Encoding.ASCII.GetBytes(PasswordHash.Of(request.GetValue(Keys.Password)).ToString()));
        cache.Save();
    }

    /// <summary>The last step of a game that ends: gives requests on their way a moment, and keeps what matters of those that don't arrive.</summary>
    internal void FinishRequests()
    {
        app.Range.KeepLevelResult();
        app.Results.KeepFinishedRun();
        IReadOnlyList<WebRequest> running = WebRequestQueue.Instance.Requests;
        WebJob.Await(running.Select(request => request.Job), lastWait);
        foreach (WebRequest request in running)
            if (request.Context is { } asked && (!request.IsDone || request.Error != null)) KeepUnanswered(asked);
        // The player closes the window instead of trying again.
        if (FailedAnswer?.Request is { } failed && TellsOfFailure) KeepUnanswered(failed);
    }

    private void AnswerOffline(ServerRequest request)
    {
        if (IsQuietRequestKind(request.Kind)) return;
        MessageId result = ReadStoredAnswer(request, out KeyValueArg answer);
        if (request.GetCacheKey() is { } key && ResponseCache?.Get(key) == null)
        {
            DeliverOfflineAnswer(answer);
            return;
        }
        if (result != MessageId.AnswerAccepted) DevConsole.LogPlain($"Request {GameDefs.RequestKindText(request.Kind)} needs a server");
        app.HandleMessage(result == MessageId.AnswerAccepted ? result : MessageId.TransportFailed, MessageSubId.None, null, 0, answer);
    }

    /// <summary>Tells who asks that the server never answered this before.</summary>
    private void DeliverOfflineAnswer(KeyValueArg answer)
    {
        DevConsole.LogPlain($"Without a server there is no answer to {GameDefs.RequestKindText(answer.Request!.Kind)}");
        answer.Set(Keys.Result, Pairs.Text(AnswerCode.NotUsable));
        app.HandleMessage(MessageId.AnswerAccepted, MessageSubId.None, null, 0, answer);
    }
}
