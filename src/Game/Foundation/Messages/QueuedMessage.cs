namespace Lockwork.Game.Foundation;

/// <summary>One entry of the <see cref="MessageQueue"/>. It is delivered as its own payload, so that a full queue makes no garbage.</summary>
public sealed class QueuedMessage : MessageArg
{
    internal const uint FinishedBit = 1, PausedBit = 2;

    internal QueuedMessage() { }

    public uint Id { get; internal init; }
    public required CommandModule Target { get; init; }
    public MessageId MessageId { get; internal init; }
    public MessageSubId SubId { get; internal init; }

    /// <summary>Bits; see <see cref="MessageQueue.PauseGroups"/>.</summary>
    public uint Group { get; internal init; }
    public MessageSender? Sender { get; internal init; }
    public int IntValue { get; internal init; }
    public int SecondInt { get; internal init; }

    /// <summary>The payload's value: deliveries still to come. 0 or less never ends.</summary>
    public int RepeatsLeft { get => Value; internal set => Value = value; }

    /// <summary>Seconds between two deliveries.</summary>
    public float Interval { get; internal init; }

    /// <summary>Seconds to the next delivery.</summary>
    public float Countdown { get; internal set; }

    internal uint State { get; set; }

    public bool Finished => (State & FinishedBit) != 0;
}
