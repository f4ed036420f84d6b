namespace Lockwork.Game.Model;

/// <summary>The node that was shown or hidden, and who did it. It holds until the same node changes again.</summary>
public sealed class NodeMessageArg(ModelNode node) : MessageArg
{
    public ModelNode Node => node;
    public HideReasons ReasonBit { get; internal set; }
}
