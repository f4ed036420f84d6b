namespace Lockwork.Game.Scene;

// Pointing a part out.
public partial class ModelScene
{
    /// <summary>Shows or hides an object, and with it what lies below it if asked to. Other forms of nodes are left alone.</summary>
    public static void ShowPartTree(SceneObject thing, bool hide, HideReasons reason, bool recursive)
    {
        if (thing.Get<ModelNode>() is { } node && !node.HasStateFlag(NodeFlags.Variant)) node.SetVisible(!hide, reason);
        if (!recursive) return;
        IReadOnlyList<SceneObject> children = thing.Children;
        for (int i = 0; i < children.Count; i++)
            if (children[i].Get<MeshRenderer>() != null) ShowPartTree(children[i], hide, reason, recursive);
    }
}
