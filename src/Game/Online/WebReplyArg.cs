namespace Lockwork.Game.Online;

/// <summary>Comes with the messages that tell how a web request ended.</summary>
public sealed class WebReplyArg(WebRequest request) : MessageArg
{
    public WebRequest Request { get; } = request;
    public ServerRequest? Context => Request.Context;
}
