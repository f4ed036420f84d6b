namespace Lockwork.Game.Scene;

// Working the firearm with a finger on the thing itself: pieces that answer a tap have a tag.
public partial class FirearmOperation
{
    private static readonly Dictionary<string, ElementId> tagElements = new()
    {
        [PartTags.Trigger] = ElementId.Trigger, [PartTags.Unload] = ElementId.UnloadRound, [PartTags.Reload] = ElementId.Reload,
        [PartTags.Barrel] = ElementId.Barrel, [PartTags.Optic] = ElementId.Optic, [PartTags.Cock] = ElementId.CockHammer,
        [PartTags.Spin] = ElementId.SpinCylinder, [PartTags.Mode] = ElementId.FireMode, [PartTags.Selector] = ElementId.FireMode,
        [PartTags.Cycle] = ElementId.CycleAction, [PartTags.Hold] = ElementId.HoldStart, [PartTags.Release] = ElementId.HoldEnd,
    };

    /// <summary>Only the trigger, and what a tap anywhere does, begin with the press.</summary>
    internal void PressOnFirearm()
    {
        if (IsBackdropFiring()) PressAnywhere();
        else if (PickTaggedNode() is { Tag: var tag, Node: var node } && (tag == PartTags.Trigger || !node.IsBorrowingMesh))
            OperateTaggedPart(node, tag, ActivationKind.Pressed);
    }

    internal void TapOnFirearm()
    {
        if (TriggerHeld)
        {
            OperateTaggedPart(null, PartTags.Trigger, ActivationKind.Clicked);
            return;
        }
        if (FindWaitingReload() is { } waiting)
        {
            if (PickTaggedNode()?.Tag == PartTags.Reload) waiting.TriggerFired = false;
            return;
        }
        if (scene.Runs.Count > 0 && !scene.HasViewFlag(ViewFlags.Inspect)) return;
        if (scene.Taps.PickPartAtPointer(resolve: true, direct: false, SceneTaps.AllLayers)?.Get<ModelNode>() is not { } node) return;
        if (scene.HasViewFlag(ViewFlags.Inspect) && !scene.HasViewFlag(ViewFlags.GroupView)) scene.Looks.PushInspectedPart(node);
        else if (node.GetInheritedTag() is { } tag) OperateTaggedPart(node, tag, ActivationKind.Clicked);
    }

    /// <summary>Over the sights there is nothing to aim a finger at: a press does what comes next.</summary>
    private void PressAnywhere()
    {
        bool empty = Rounds == 0 && !scene.Description.CyclesChambers;
        ElementId next = MustCycleAction() ? ElementId.CycleAction
            : empty ? ElementId.Reload
            : CanCycleChamber() && (scene.Description.FeatureFlags2 & ModelFeatures2.FiresOnlyCocked) != 0 ? ElementId.CockHammer
            : ElementId.Trigger;
        scene.Hud.PressFromModel(next, next == ElementId.Trigger ? ActivationKind.Pressed : ActivationKind.Clicked);
    }

    /// <param name="node">Null when the trigger is let go somewhere else.</param>
    private void OperateTaggedPart(ModelNode? node, string tag, ActivationKind kind)
    {
        if (kind == ActivationKind.Pressed && tag != PartTags.Trigger) return;
        if (!tagElements.TryGetValue(tag, out ElementId element))
        {
            if (GameDefs.FeatureIndex(tag) is not (>= 0 and var feature))
            {
                DevConsole.LogPlain($"Nothing answers the tag {tag} of {node?.NodeName}");
                return;
            }
            if (!GameDefs.Features[feature].Available) return;
            element = GameDefs.Features[feature].CaptionId;
        }
        scene.Hud.PressFromModel(element, kind);
    }

    /// <summary>A reload can stop half-way until the player goes on with a tap.</summary>
    private MessageTimer? FindWaitingReload() => scene.Runs.Find(run => run.TriggerFired && run.Name.StartsWith(ActionKeys.Reload, StringComparison.Ordinal));

    private (ModelNode Node, string Tag)? PickTaggedNode() =>
        scene.Taps.PickPartAtPointer(resolve: true, direct: false, SceneTaps.AllLayers)?.Get<ModelNode>() is { } node && node.GetInheritedTag() is { } tag ? (node, tag) : null;
}
