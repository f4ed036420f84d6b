using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Physics;

namespace Lockwork.Game.Scene;

// What a tap on the model meets, and how large the model is.
public partial class ModelScene
{
    /// <summary>In the names of parts that animations stretch, where no list says which they are.</summary>
    private static readonly string[] stretchedNames = ["spring", "belt"];

    /// <summary>Nodes that the animation stretches; only while colliders are built.</summary>
    private List<SceneObject>? scaledNodes;

    /// <summary>Grows a box over everything that shows of an object and below it.</summary>
    /// <param name="each">Gets the box of each.</param>
    public static void AccumulateNodeBounds(SceneObject thing, BoundsBox box, List<Bounds>? each = null)
    {
        if (!thing.ActiveInScene || (ModelNode.GetNodeStateFlags(thing) & NodeFlags.Untouchable) != 0) return;
        if (thing.Get<MeshRenderer>() is { Enabled: true } renderer)
        {
            Bounds bounds = renderer.Bounds;
            box.Grow(bounds.Min);
            box.Grow(bounds.Max);
            each?.Add(bounds);
        }
        // Some views ask in each frame: counting leaves no garbage.
        for (int i = 0; i < thing.Children.Count; i++) AccumulateNodeBounds(thing.Children[i], box, each);
    }

    /// <summary>Whoever only watches a challenge taps nothing.</summary>
    private void BuildColliders()
    {
        bool audits = SettingsModule.AuditsColliders || AppController.Instance is { AuditsColliders: true };
        if (!audits && (StartActivity == SceneActivity.Challenge || Activity == SceneActivity.Challenge)) return;

        scaledNodes = FindScaledNodes();
        if (audits) AuditScaledNodes();
        BuildPartColliders(Object);
        scaledNodes = null;
    }

    /// <summary>Gives an object and all below it colliders, where they have none.</summary>
    public void BuildPartColliders(SceneObject thing)
    {
        if (thing.Get<Collider>() != null) return;
        if (thing.Get<ModelNode>() is { } node)
        {
            if (node.HasStateFlag(NodeFlags.Untouchable)) return;
            if (node.HasStateFlag(NodeFlags.Private)) node.Renderer.Enabled = false;
            else if (TakesTaps(node)) AddCollider(node);
        }
        foreach (SceneObject child in thing.Children) BuildPartColliders(child);
    }

    public override void AddNode(ModelNode node)
    {
        base.AddNode(node);
        BuildPartColliders(node.Object);
    }

    /// <summary>Meshes can't be hit exactly while they are stretched.</summary>
    private bool UsesBoxCollider(SceneObject thing) =>
        scaledNodes?.Contains(thing) ?? stretchedNames.Any(thing.Name.Contains);

    private bool TakesTaps(ModelNode node) =>
        Activity == SceneActivity.Paint || StartActivity == SceneActivity.Paint || node.Tag != null
        || !node.Object.Name.StartsWith(ModelNames.EffectPrefix, StringComparison.Ordinal);

    private void AddCollider(ModelNode node)
    {
        SceneObject thing = node.Object;
        thing.Layer = ModelLayers.Solid;
        if (StartActivity == SceneActivity.Challenge) return;
        if (node.Renderer.Mesh is not { } mesh)
        {
            DevConsole.LogPlain($"{thing.Name} has no shape to tap on");
            return;
        }
        if (thing.Transform.LocalScale == Vector3.One && !UsesBoxCollider(thing)) thing.Add(new MeshCollider { Mesh = mesh });
        else thing.Add(new BoxCollider { Centre = mesh.Bounds.Centre, Size = mesh.Bounds.Size });
    }

    private List<SceneObject> FindScaledNodes()
    {
        var found = new List<SceneObject>();
        if (PartListText == null) DevConsole.PrintForced("No list says which parts are stretched");
        foreach (string path in PartListText?.Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries) ?? [])
        {
            if (FindRendererByPath(path) is { } renderer) found.Add(renderer.Object);
            else DevConsole.LogPlain("A stretched part isn't there: " + path);
        }
        return found;
    }
}
