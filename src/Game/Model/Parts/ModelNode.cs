using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Model;

/// <summary>
/// A visible piece of a model: the scene shows and hides it, marks it, lets the player see through it, and turns it by
/// itself. Every object of a model with a mesh has one.
/// </summary>
public partial class ModelNode : Component
{
    /// <summary>How many reasons to hide a node have come or gone. Who changes a group sets it to 0 before, and sees afterwards whether anything changed.</summary>
    public static int VisibilityChanges { get; set; }

    /// <summary>Of its last change, used again for the next.</summary>
    private NodeMessageArg? message;

    /// <summary>The first word of the object's name, by which the node is looked up.</summary>
    public string NodeName { get; protected set; } = "";

    private NodeFlags StateFlags { get; set; }

    private HideReasons HideReasons { get; set; }

    /// <summary>How many parts had been selected when this one was marked; 0 while it isn't.</summary>
    public uint SelectionStamp { get; set; }

    /// <summary>What a tap on the node stands for in the hand: trigger, magazine and the like. Null for none.</summary>
    public string? Tag { get; set; }

    public MeshRenderer Renderer => field ??= Object.Get<MeshRenderer>()
        ?? throw new InvalidOperationException($"{Object.Name} has no mesh.");

    /// <summary>The scene of the model that the node is a piece of.</summary>
    public ModelScene Scene => field ??= Object.FindUp<ModelScene>()
        ?? throw new InvalidOperationException($"{Object.Name} lies in no model.");

    public static NodeFlags GetNodeStateFlags(SceneObject thing) => thing.Get<ModelNode>()?.StateFlags ?? NodeFlags.None;

    /// <summary>Picking passes over hidden things. One that is hit all the same is named in the log.</summary>
    public static bool WarnIfHidden(SceneObject thing)
    {
        MeshRenderer? renderer = thing.Get<MeshRenderer>();
        if (thing.ActiveInScene && renderer is null or { Enabled: true }) return false;
        AppLog.LogWarning($"Hit the hidden {thing.Name}: active {thing.ActiveInScene}, drawn {renderer?.Enabled}", thing);
        return true;
    }

    /// <summary>Once, when the model is set up.</summary>
    public void InitNode()
    {
        NodeName = Util.FirstWord(Object.Name);
        if (UsesTexture(ModelNames.FlashTexture, ModelNames.SmokeTexture)) SetStateFlag(NodeFlags.Untouchable, true);
    }

    /// <summary>Letter case doesn't count.</summary>
    public bool IsNamed(string name) => NodeName.Equals(name, StringComparison.OrdinalIgnoreCase);

    /// <summary>Any of the flags.</summary>
    public bool HasStateFlag(NodeFlags mask) => (StateFlags & mask) != 0;

    /// <summary>Gives the number of nodes that were asked.</summary>
    /// <param name="recursive">Also the nodes below.</param>
    public int SetStateFlag(NodeFlags flag, bool on, bool recursive = false)
    {
        bool changes = on != HasStateFlag(flag);
        StateFlags = on ? StateFlags | flag : StateFlags & ~flag;
        if (flag == NodeFlags.Highlighted)
        {
            if (changes) ShowHighlight(on);
        }
        else if ((flag & (NodeFlags.OwnBranch | NodeFlags.Unmixed)) != 0)
        {
            Scene.Animations.ResetTracksContaining(Transform);
        }

        int count = 1;
        if (!recursive) return count;
        IReadOnlyList<SceneObject> children = Object.Children;
        for (int i = 0; i < children.Count; i++)
            if (children[i].Get<ModelNode>() is { } child) count += child.SetStateFlag(flag, on, recursive);
        return count;
    }

    /// <summary>Takes one reason to hide the node away, or adds it.</summary>
    public void SetVisible(bool visible, HideReasons reason = HideReasons.Scene)
    {
        if (visible == ((HideReasons & reason) != 0)) VisibilityChanges++;
        HideReasons = visible ? HideReasons & ~reason : HideReasons | reason;
        bool shown = HideReasons == HideReasons.None;
        if (shown == Object.Active) return;
        Object.Active = shown;
        message ??= new NodeMessageArg(this);
        message.ReasonBit = reason;
        Scene.HandleMessage(MessageId.NodeVisibilityChanged, MessageSubId.None, null, shown ? 1 : 0, message);
    }

    /// <param name="inHierarchy">What the node lies under must show too.</param>
    public bool IsVisible(bool inHierarchy = true) => this.Exists() && (inHierarchy ? Object.ActiveInScene : Object.Active);

    /// <summary>The node that this one is a variant of.</summary>
    public ModelNode? FindBaseNode() => HasStateFlag(NodeFlags.Variant)
        ? Scene.FindNodeRenderer(Object.Name[..^ModelNames.VariantSuffix.Length])?.Object.Get<ModelNode>()
        : null;

    public bool IsDescendantOf(SceneObject thing)
    {
        for (SceneObject? above = Object.Parent; above?.Get<ModelNode>() != null; above = above.Parent)
            if (above == thing) return true;
        return false;
    }

    public bool HasRenderedParent() => Object.Parent?.Get<MeshRenderer>() != null;

    public ModelNode? GetParentNode() => HasRenderedParent() ? Object.Parent!.Get<ModelNode>() : null;

    /// <summary>The node's own tag, or that of the nearest node above it that has one.</summary>
    public string? GetInheritedTag()
    {
        for (ModelNode? node = this; node != null; node = node.GetParentNode())
            if (node.Tag != null) return node.Tag;
        return null;
    }

    public bool HasPartFlag(PartFlags mask) => Object.Get<ModelPart>() is { } part && (part.Flags & mask) != 0;

    /// <summary>The model is closed: what others may share is let go of.</summary>
    public virtual void Release()
    {
        OwnMesh = null;
        MeshSource = null;
        materialSets.Clear();
    }

    private bool UsesTexture(params ReadOnlySpan<string> names)
    {
        foreach (Material material in Renderer.SharedMaterials)
            if (material.MainTexture is { } texture && names.Contains(texture.Name)) return true;
        return false;
    }
}
