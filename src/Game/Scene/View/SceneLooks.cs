using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Scene;

/// <summary>How the firearm looks: solid, cut open or seen through, in which colours and light, with which lines.</summary>
public partial class SceneLooks(ModelScene scene)
{
    /// <summary>From the outermost to the innermost.</summary>
    internal static readonly NodeFlags[] XrayLayers = [NodeFlags.XrayLayer1, NodeFlags.XrayLayer2, NodeFlags.XrayLayer3, NodeFlags.XrayLayer4];

    /// <summary>How many layers the x-ray view has.</summary>
    public int XrayLayerCount { get; private set; }

    /// <summary>How many of them are seen through.</summary>
    public int XrayDepth { get; private set; }

    public Material SeeThroughMaterial => field ??= Make(ModelShaders.SeeThrough, Color.White);

    /// <summary>For marks on what one sees through.</summary>
    public Material MarkerSeeThroughMaterial => field ??= Make(ModelShaders.MarkerSeeThrough, Color.White);

    /// <summary>For marked parts among what one sees through.</summary>
    public Material XrayTintMaterial => field ??= Make(ModelShaders.XrayTint, new(0, 0.1f, 0));

    public void RegisterXrayLayer(int layer) => XrayLayerCount = Math.Max(XrayLayerCount, layer);

    /// <summary>While the firearm is operated, only the layers down to the depth turn to glass; else all of it does.</summary>
    public void SetXray(bool on)
    {
        scene.SetViewFlag(ViewFlags.Xray, on);
        foreach (ModelNode node in scene.Nodes)
        {
            if (node.HasStateFlag(NodeFlags.Marker)) node.SetVisible(!on, HideReasons.Xray);
            else node.SetSeeThrough(on && (scene.Activity != SceneActivity.Operate || IsInXrayLayer(node)));
        }
        scene.Operation.UpdateRoundNodes();
        SettingsModule.ApplyBackground();
    }

    /// <param name="depth">How many layers are seen through; 0 is solid, but for what the player looks into.</param>
    internal void SetXrayDepth(int depth)
    {
        if (depth > 0 && InspectStack.Count > 0) ClearSeeThrough(clearStack: false);
        XrayDepth = depth;
        SetXray(depth > 0);
        if (depth == 0) ReapplyInspectStack();
    }

    /// <summary>A new beginning: nobody has looked into anything.</summary>
    internal void MakeSolid()
    {
        ClearSeeThrough(clearStack: true);
        XrayDepth = 0;
    }

    /// <summary>The layers that are seen through now.</summary>
    private NodeFlags GetXrayLayerMask()
    {
        if (!scene.HasViewFlag(ViewFlags.Xray)) return NodeFlags.None;
        NodeFlags mask = NodeFlags.XrayLayer1;
        for (int depth = 2; depth <= Math.Min(XrayDepth, XrayLayers.Length); depth++) mask |= XrayLayers[depth - 1];
        return mask;
    }

    /// <summary>By its own marks, and by those of the part above it where that shares them.</summary>
    private bool IsInXrayLayer(ModelNode node)
    {
        NodeFlags mask = GetXrayLayerMask();
        if (node.HasStateFlag(mask)) return true;
        for (ModelNode? above = node.GetParentNode(); above != null; above = above.GetParentNode())
            if (above is ModelPart part) return (part.Flags2 & PartFlags2.SharesXray) != 0 && part.HasStateFlag(mask);
        return false;
    }

    /// <summary>Sets whether the hint node moves with the others; null decides by what the firearm does.</summary>
    public void ShowHintParts(bool? moves)
    {
        if (scene.Description.HintNodeName.Length > 0)
            scene.SetFlagOnNodes(scene.Description.HintNodeName, NodeFlags.Unmixed, !(moves ?? scene.Operation.AreHintsSuppressed()), recursive: false);
    }

    private static Material Make(string shader, Color color)
    {
        Material material = Material.Create(shader) ?? throw new InvalidOperationException($"There is no shader {shader}.");
        material.Color = color;
        return material;
    }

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
