/*
 * Carries out the changes to how the model is looked at: spinning, x-ray, cutaway, inspection,
 * group marks, slow motion and plain part colours. HandleLookControl turns a pressed button into
 * one change and reports whether the button was one of its own. The changes share scene.ViewFlags,
 * XrayDepth and the inspect stack, so a method clears or puts back the see-through state around
 * its own step. Part colours are stored on the nodes and reused whenever the paint preview comes
 * on again.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Scene;

// Buttons that change how the model is looked at.
public partial class SceneLooks
{
    /// <summary>
    /// True means that the button is used up, even where the current view kept it from doing
    /// anything; false means that it isn't one of these.
    /// </summary>
    internal bool HandleLookControl(ElementId element)
    {
        switch (element)
        {
            case ElementId.FocusView:
                scene.Camera.FocusView();
                break;
            case ElementId.AutoSpin:
                scene.ViewFlags ^= ViewFlags.Spins;
                break;
            case ElementId.Xray:
                SetXray(!scene.HasViewFlag(ViewFlags.Xray));
                break;
            case ElementId.XrayDepth:
                StepXrayDepth();
                break;
            case ElementId.PaintPreview:
                SetPaintPreview(!scene.HasViewFlag(ViewFlags.PaintPreview));
                break;
            case ElementId.GroupView:
                ToggleGroupView();
                break;
            case ElementId.Cutaway:
                ToggleCutaway();
                break;
            case ElementId.Inspect when !scene.HasViewFlag(ViewFlags.Xray | ViewFlags.GroupView):
                ToggleInspect();
                break;
            case ElementId.InspectNothing when !scene.HasViewFlag(ViewFlags.Xray | ViewFlags.GroupView):
                ClearSeeThrough(clearStack: true);
                break;
            case ElementId.InspectOneLess when !scene.HasViewFlag(ViewFlags.Xray | ViewFlags.GroupView):
                PopInspectedPart();
                break;
            // Reached only when a guard above has failed: the button counts as handled, but
            // nothing changes and no click sounds.
            case ElementId.Inspect or ElementId.InspectNothing or ElementId.InspectOneLess:
                return true;
            default:
                return false;
        }
        // Whoever looks inside sees what rounds hide otherwise.
        scene.Operation.UpdateRoundNodes();
        UiManager.Instance.Sounds.PlayClickSound();
        return true;
    }

    /// <summary>One layer deeper; after the last one the model is solid again.</summary>
    private void StepXrayDepth()
    {
        // The stack itself is kept, because it is applied again once the last layer has been
        // passed.
        ClearSeeThrough(clearStack: false);
        // With three layers, presses give depths 1, 2 and 3; the fourth gives 4, which is past the
        // end, so the depth returns to 0 and the model is solid. If x-ray is off, it starts at 1
        // whatever depth was left over. A model without layers still gets one step. The depth has
        // to be set before SetXray, which picks the layers by it.
        XrayDepth = scene.HasViewFlag(ViewFlags.Xray) ? XrayDepth + 1 : 1;
        if (XrayDepth <= Math.Max(1, XrayLayerCount))
        {
            SetXray(true);
            return;
        }
        XrayDepth = 0;
        SetXray(false);
        scene.Checklist.CompleteTask(SceneTask.StepXray);
        if (scene.HasViewFlag(ViewFlags.Inspect)) ReapplyInspectStack();
    }

    /// <summary>Marks all that answers a tap.</summary>
    private void ToggleGroupView()
    {
        scene.ViewFlags ^= ViewFlags.GroupView;
        // In the x-ray view what was looked through is glass with the rest.
        bool on = scene.HasViewFlag(ViewFlags.GroupView), isXray = scene.HasViewFlag(ViewFlags.Xray);
        if (on && !isXray) ClearSeeThrough(clearStack: false);
        foreach (ModelNode node in scene.Nodes)
            if (node.Tag != null) node.SetStateFlag(NodeFlags.Highlighted, on, recursive: true);
        // Puts back what was looked through, which line by line mirrors the clearing above:
        // neither happens in the x-ray view.
        if (!on && !isXray && scene.HasViewFlag(ViewFlags.Inspect)) ReapplyInspectStack();
    }

    /// <summary>Nodes that have one show their other form, cut open.</summary>
    private void ToggleCutaway()
    {
        ExitInspectMode();
        // Behind glass nobody would see the cut.
        if (!scene.HasViewFlag(ViewFlags.Cutaway) && scene.HasViewFlag(ViewFlags.Xray)) SetXrayDepth(0);
        scene.ViewFlags ^= ViewFlags.Cutaway;
        ApplyVariantMeshes();
        if (scene.HasViewFlag(ViewFlags.Cutaway)) scene.Checklist.CompleteTask(SceneTask.Cutaway);
        // Turning the cutaway on has ended x-ray above, so this matters when it is turned off
        // while x-ray is on.
        if (scene.HasViewFlag(ViewFlags.Xray)) SetXray(true);
    }

    /// <summary>
    /// Each node that is another form of a base node lends its mesh to that base, or the base is
    /// given null when the cutaway is off. The paint preview is taken off first and put on last, so
    /// that it is applied to the meshes now shown.
    /// </summary>
    internal void ApplyVariantMeshes()
    {
        bool preview = scene.HasViewFlag(ViewFlags.PaintPreview);
        if (preview) SetPaintPreview(false);
        foreach (ModelNode node in scene.Nodes)
            if (node.FindBaseNode() is { } whole) whole.BorrowMesh(scene.HasViewFlag(ViewFlags.Cutaway) ? node : null);
        if (preview) SetPaintPreview(true);
    }

    /// <param name="speed">None for the usual one.</param>
    public void SetSlowMotion(ViewFlags speed)
    {
        // Read before the flags change and again after, so that the two together tell whether slow
        // motion has just begun, just ended or only changed its speed.
        bool wasSlow = scene.IsSlowMotionFiring();
        // All speeds are removed before the new one is set: going from SlowMotion10 to
        // SlowMotion50 clears 0x4, then sets 0x8, so two never add up.
        scene.ViewFlags = scene.ViewFlags & ~ViewFlags.SlowMotion | speed;
        ShowHintParts(moves: null);
        bool isSlow = scene.IsSlowMotionFiring();
        MeshGhostRegistry.Instance.SetStateByPrefix(ModelNames.FlungPrefix, isSlow);
        if (isSlow && !wasSlow && scene.Operation.ActionRun != null) scene.Slider.BuildActionProgress();
        // Only the end of slow motion goes on from here.
        if (isSlow || !wasSlow) return;
        // Nothing holds the moment any more.
        if (scene.Operation.ActionRun is { } run) run.Hold = 0;
        scene.Slider.SyncActionHold();
        scene.Slider.RemoveActionControls();
        if (scene.Rules.PendingSpinRule is { } flash) ModelScene.PostMessage(RuleRunner.FlashSeconds, MessageSubId.HideRuleNodes, flash.Id);
    }

    /// <summary>Gives each part a plain colour by which one tells it from the others.</summary>
    public void SetPaintPreview(bool on)
    {
        scene.SetViewFlag(ViewFlags.PaintPreview, on);
        // Colours must be on the nodes before the loop shows them.
        if (on) AssignRandomPartColours();
        foreach (ModelNode node in scene.Nodes)
            if (node.MaterialMode is not (MaterialMode.SeeThrough or MaterialMode.HighlightedSeeThrough) && !node.HasStateFlag(NodeFlags.Marker))
                node.SetPaintPreview(on);
    }

    /// <summary>The same each time for the same model.</summary>
    public void AssignRandomPartColours()
    {
        // The fixed seed repeats the same numbers. Each group draws three, so its colour also
        // depends on the order of scene.Nodes.
        var random = new Random(999);
        var group = new List<ModelNode>();
        foreach (ModelNode node in scene.Nodes)
        {
            // A colour with alpha above 0 marks a node as done, by an earlier call or as a member
            // of an earlier group.
            if (node.PaintPreviewColor.A > 0 || node.HasStateFlag(NodeFlags.Variant)) continue;
            Color color = Util.ColorFromHue(random.NextSingle(), 0.6f + 0.25f * random.NextSingle(), 0.7f + 0.3f * random.NextSingle());
            group.Clear();
            CollectLinkedNodes(group, node);
            foreach (ModelNode linked in group) linked.PaintPreviewColor = color;
        }
        // Other forms were skipped above and take the colour of their base node, which has one
        // only after the first loop.
        foreach (ModelNode node in scene.Nodes)
            if (node.FindBaseNode() is { } whole) node.PaintPreviewColor = whole.PaintPreviewColor;
    }

    /// <summary>A node with all that is fixed to it, and what it is fixed to itself.</summary>
    private static void CollectLinkedNodes(List<ModelNode> group, ModelNode node)
    {
        while (node.HasPartFlag(PartFlags.Attached) && node.GetParentNode() is { } above) node = above;
        // The climb has ended at the top of the chain, so every member finds the same group: with
        // C attached to B and B to A, starting at C collects A, B and C.
        AddAttached(group, node);
    }

    /// <summary>
    /// A child that isn't attached ends its branch, and what is fixed to it further down forms a
    /// group of its own.
    /// </summary>
    private static void AddAttached(List<ModelNode> group, ModelNode node)
    {
        group.Add(node);
        foreach (SceneObject child in node.Object.Children)
            if (child.Get<ModelNode>() is { } piece && piece.HasPartFlag(PartFlags.Attached)) AddAttached(group, piece);
    }
}
