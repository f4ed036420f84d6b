namespace Lockwork.Game.Scene;

// What runs, the slider and the queue tell the firearm's mechanism.
public partial class ModelScene
{
    /// <summary>Messages 10, 11, 24, 27, 69, 97 and those of the slider.</summary>
    private void HandleRunMessage(MessageId id, MessageSubId subId, int value, MessageArg? arg) { }

    /// <summary>Queued messages of the mechanism.</summary>
    private void HandleOperateTimer(MessageSubId subId, int value) { }
}
