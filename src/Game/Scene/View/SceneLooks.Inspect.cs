using Lockwork.Engine.Physics;

namespace Lockwork.Game.Scene;

// Looking inside: tapped parts become see-through, one after the other, and don't stop the next tap.
public partial class SceneLooks
{
    private bool inspectExplained;

    /// <summary>The last one on top.</summary>
    public Stack<ModelNode> InspectStack { get; } = [];

    public void PushInspectedPart(ModelNode node)
    {
        SetInspectSeeThrough(true, node);
        InspectStack.Push(node);
        scene.Operation.UpdateRoundNodes();
        scene.Hud.RefreshHud();
    }

    /// <summary>Everything is solid again.</summary>
    /// <param name="clearStack">And it stays so when the player goes on looking inside.</param>
    private void ClearSeeThrough(bool clearStack)
    {
        foreach (ModelNode node in scene.Nodes)
            if (!scene.HasViewFlag(ViewFlags.Xray) || InspectStack.Contains(node)) SetNodeSeeThrough(false, node);
        if (clearStack) InspectStack.Clear();
    }

    private void ReapplyInspectStack()
    {
        foreach (ModelNode node in InspectStack) SetInspectSeeThrough(true, node);
    }

    private void ExitInspectMode()
    {
        if (!scene.HasViewFlag(ViewFlags.Inspect)) return;
        scene.SetViewFlag(ViewFlags.Inspect, false);
        UiManager.Instance.CloseToast(LayerId.SceneHint);
        ClearSeeThrough(clearStack: true);
    }

    private void ToggleInspect()
    {
        scene.ViewFlags ^= ViewFlags.Inspect;
        if (!scene.HasViewFlag(ViewFlags.Inspect)) UiManager.Instance.CloseToast(LayerId.SceneHint);
        else if (!inspectExplained)
        {
            inspectExplained = true;
            SceneHud.ShowToast("toast_inspect", LayerId.SceneHint);
        }
    }

    private void PopInspectedPart()
    {
        if (InspectStack.TryPop(out ModelNode? node)) SetInspectSeeThrough(false, node);
    }

    /// <summary>With all that is fixed to it.</summary>
    private static void SetInspectSeeThrough(bool on, ModelNode node)
    {
        var group = new List<ModelNode>();
        CollectLinkedNodes(group, node);
        foreach (ModelNode linked in group) SetNodeSeeThrough(on, linked);
    }

    private static void SetNodeSeeThrough(bool on, ModelNode node)
    {
        node.SetSeeThrough(on);
        if (node.Object.Get<Collider>() is { } collider) collider.Enabled = !on;
    }
}
