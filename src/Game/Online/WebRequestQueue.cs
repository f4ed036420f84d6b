using Lockwork.Engine.Platform;

namespace Lockwork.Game.Online;

/// <summary>Everything that the game asks of the network, but for archives: each request runs by itself, and its owner hears of its end.</summary>
public sealed class WebRequestQueue
{
    public static WebRequestQueue Instance { get; private set; } = new();

    public int EnqueueGet(CommandModule? owner, string address, MessageSubId tag) => 0;

    /// <summary>A GET whose owner reads <see cref="WebRequest.Texture"/>.</summary>
    public int EnqueueTextureGet(CommandModule? owner, string address, MessageSubId tag) => EnqueueGet(owner, address, tag);

    public int EnqueuePut(CommandModule? owner, string address, MessageSubId tag, byte[] body, ServerRequest? context = null, float timeout = 0) => 0;

    public int EnqueuePostForm(CommandModule? owner, string address, MessageSubId tag, IReadOnlyList<FormPart> form,
        ServerRequest? context = null, float timeout = 0) => 0;

    /// <summary>Tells the owners of those that have ended. Once in a frame, however often it is called.</summary>
    public void Poll() { }

    internal static void Reset()
    {
        Instance = new();
        WebRequest.Reset();
    }
}
