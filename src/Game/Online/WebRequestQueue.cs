using Lockwork.Engine.Platform;

namespace Lockwork.Game.Online;

/// <summary>Everything that the game asks of the network, but for archives: each request runs by itself, and its owner hears of its end.</summary>
public sealed class WebRequestQueue
{
    private readonly List<WebRequest> requests = [];
    private int lastPollFrame;

    public static WebRequestQueue Instance { get; private set; } = new();

    /// <summary>Those that still run, in the order in which they were made.</summary>
    public IReadOnlyList<WebRequest> Requests => requests;

    /// <summary>Also for pictures, whose owners read <see cref="WebRequest.Texture"/>.</summary>
    public int EnqueueGet(CommandModule? owner, string address, MessageSubId tag) =>
        Enqueue(new WebRequest(Host.Web.Get(address), owner, tag));

    public int EnqueuePut(CommandModule? owner, string address, MessageSubId tag, byte[] body, ServerRequest? context = null, float timeout = 0)
    {
        var request = new WebRequest(Host.Web.Put(address, body, most: Packing.MostBytes), owner, tag, context, timeout);
        DevConsole.LogPlain(string.Create(System.Globalization.CultureInfo.InvariantCulture, $"Request {request.Id} goes to {address}"));
        return Enqueue(request);
    }

    public int EnqueuePostForm(CommandModule? owner, string address, MessageSubId tag, IReadOnlyList<FormPart> form,
        ServerRequest? context = null, float timeout = 0) =>
        Enqueue(new WebRequest(Host.Web.Post(address, form), owner, tag, context, timeout));

    /// <summary>Tells the owners of those that have ended. Once in a frame, however often it is called.</summary>
    public void Poll()
    {
        if (lastPollFrame == Host.Clock.Frame) return;
        lastPollFrame = Host.Clock.Frame;
        // Owners may add requests while they hear of others.
        for (int i = 0; i < requests.Count;)
        {
            WebRequest request = requests[i];
            if (!request.IsDone && !request.IsOverdue)
            {
                i++;
                continue;
            }
            // First of all: an owner that fails mustn't get the same message in every frame.
            requests.RemoveAt(i);
            Deliver(request);
        }
    }

    /// <summary>Nobody hears of their ends any more.</summary>
    public void Forget() => requests.Clear();

    internal static void Reset()
    {
        Instance = new();
        WebRequest.Reset();
    }

    private int Enqueue(WebRequest request)
    {
        requests.Add(request);
        return request.Id;
    }

    private static void Deliver(WebRequest request)
    {
        if (request.IsDone) AppLog.Checkpoint(3064, $"Request {request.Id} has ended: {request.Error ?? "well"}");
        else DevConsole.LogPlain("No answer in time from " + request.Url);
        AppLog.RecordCheckpoint(3068);
        request.Owner?.HandleMessage(request.IsDone ? MessageId.WebRequestFinished : MessageId.WebRequestTimedOut, request.Tag, null, 0,
            new WebReplyArg(request));
        AppLog.RecordCheckpoint(3070);
    }
}
