namespace Lockwork.Game.Scene;

// Looking inside: tapped parts become see-through, one after the other.
public partial class ModelScene
{
    /// <summary>The last one on top.</summary>
    public Stack<ModelNode> InspectStack { get; } = [];

    public void PushInspectedPart(ModelNode node) { }

    /// <summary>Everything is solid again.</summary>
    /// <param name="clearStack">And it stays so when the player goes on looking inside.</param>
    public void ClearSeeThrough(bool clearStack) { }

    public void ReapplyInspectStack() { }

    public void ExitInspectMode() { }
}
