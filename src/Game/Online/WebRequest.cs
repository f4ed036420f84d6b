using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Online;

/// <summary>Something asked of the network, and the module that waits for it.</summary>
/// <param name="Owner">Hears how it ended; null when nobody cares.</param>
/// <param name="Tag">Comes with the message.</param>
/// <param name="Timeout">Seconds; 0 waits as long as the connection lives.</param>
public sealed record WebRequest(WebJob Job, CommandModule? Owner, MessageSubId Tag, ServerRequest? Context = null, float Timeout = 0)
{
    private static int nextId;

    public int Id { get; } = nextId++;

    public double StartTime { get; } = Host.Clock.Time;

    public bool IsDone => Job.Done;

    /// <summary>Its answer wouldn't be heard any more.</summary>
    public bool IsOverdue => Timeout > 0 && Host.Clock.Time - StartTime > Timeout;

    public string Url => Job.Address;

    /// <summary>Null when all went well.</summary>
    public string? Error => Job.Error;
    public string Text => Job.Text;
    public byte[] Bytes => Job.Body;

    /// <summary>What has arrived as a picture; null when it is none.</summary>
    public Texture? Texture => Job.Error == null ? Texture.Decode(Job.Body) : null;

    internal static void Reset() => nextId = 0;
}
