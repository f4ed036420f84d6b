namespace Lockwork.Game.Model;

/// <summary>The node that was shown or hidden, and who did it.</summary>
public sealed class NodeMessageArg(ModelNode node, HideReasons reason) : MessageArg
{
    public ModelNode Node => node;
    public HideReasons ReasonBit => reason;
}
