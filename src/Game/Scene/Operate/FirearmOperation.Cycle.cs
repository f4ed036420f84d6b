namespace Lockwork.Game.Scene;

// The cycle that goes along with an action: it brings the next round up.
public partial class FirearmOperation
{
    /// <summary>Frames a second; above 0 the action that is played sets it.</summary>
    private float cycleSpeed;

    /// <summary>The frame of the action at which its cycle began.</summary>
    private float cycleStart;

    /// <summary>The follower of the chosen variant, and its spring.</summary>
    private SceneObject[] feedingNodes = [];

    /// <summary>Once for each action, on top of it.</summary>
    /// <param name="key">That of the action whose rule asks for it.</param>
    public void StartActionCycle(ActionCycleKind kind, string key)
    {
        if (scene.Description.CyclesChambers || feedingNodes.Length == 0 || ActionRun is not { Next: null } action) return;
        bool full = kind == ActionCycleKind.Full || Rounds == 0 && kind != ActionCycleKind.Partial;
        bool other = key.Contains(RuleWords.OtherCycle, StringComparison.Ordinal);
        int length = full ? scene.Description.FullCycleLength
            : other && scene.Description.AltCycleLength > 0 ? scene.Description.AltCycleLength
            : scene.Description.PartialCycleLength;
        int start = full ? scene.Description.FullCycleStart
            : (other && scene.Description.AltCycleStart > 0 ? scene.Description.AltCycleStart : scene.Description.PartialCycleStart)
                + length * (scene.Description.GetCapacity() - Rounds - 1);
        // From wherever it begins, after the last round it goes all the way.
        if (key == ActionKeys.ReloadEmpty) length = scene.Description.FullCycleLength;
        if (length <= 0) return;
        float before = FeedingFrame();
        if (scene.StartRun(AnimationTrack.Cycle, feedingNodes, start, start + length, -1, 1, GetCycleSpeed(length), MessageSubId.None, GameDefs.CycleSender)
            is not { } cycle) return;
        // It has no clock of its own.
        cycle.Hold = 1;
        action.Next = cycle;
        cycleStart = scene.Slider.RulesFrame ?? action.Position;
        scene.Slider.AddPartState(() =>
        {
            scene.RemoveRun(cycle);
            action.Next = null;
            PoseFeeding(before);
        });
    }

    /// <summary>The cycle stands where the action has brought it.</summary>
    internal void LeadCycle(MessageTimer action)
    {
        if (action.Next is not { } cycle) return;
        float from = cycle.Position, passed = (action.Position - cycleStart) / action.Speed;
        cycle.Position = Math.Clamp(cycle.First + passed * cycle.Speed, cycle.First, cycle.Last);
        if (cycle.Position > from) scene.RunRulesForSteps(from, cycle.Position, cycle.Name);
    }

    /// <summary>Six numbers: start and length for rounds left, for none, and of the other form.</summary>
    public void SetCycleFrames(string text)
    {
        if (Util.ParseIntList(text) is not { Length: >= 6 } frames) return;
        ModelDescription d = scene.Description;
        int[] before = [d.PartialCycleStart, d.PartialCycleLength, d.FullCycleStart, d.FullCycleLength, d.AltCycleStart, d.AltCycleLength];
        scene.Slider.AddPartState(() => Set(before));
        Set(frames);

        void Set(int[] numbers) =>
            (d.PartialCycleStart, d.PartialCycleLength, d.FullCycleStart, d.FullCycleLength, d.AltCycleStart, d.AltCycleLength)
            = (numbers[0], numbers[1], numbers[2], numbers[3], numbers[4], numbers[5]);
    }

    /// <summary>As in a fresh magazine, or as in one whose first round isn't in the barrel yet.</summary>
    public void PoseActionParts(bool empty)
    {
        float before = FeedingFrame();
        scene.Slider.AddPartState(() => PoseFeeding(before));
        if (scene.Features.TakeVariantChange())
        {
            SceneObject[] nodes = feedingNodes;
            scene.Slider.AddPartState(() =>
            {
                scene.ResetTrack(AnimationTrack.Cycle);
                feedingNodes = nodes;
            });
            SelectVariantParts();
        }
        PoseFeeding(empty ? scene.Description.FullCycleStart : scene.Description.PartialCycleStart);
    }

    private float FeedingFrame() => scene.Animations.FindTrack(AnimationTrack.Cycle) is { CurrentFrame: >= 0 and var frame } ? frame : scene.Description.PartialCycleStart;

    private void PoseFeeding(float frame)
    {
        if (feedingNodes.Length > 0 && scene.Description.PartialCycleLength > 0) scene.ApplyAnimationFrame(frame, feedingNodes, null, AnimationTrack.Cycle);
    }

    /// <summary>As long as the shot, unless the action has a speed for it.</summary>
    private float GetCycleSpeed(int length)
    {
        if (cycleSpeed > 0) return cycleSpeed;
        if (FireRun is not { } shot) return GetFireAction() is { HasFrameRange: true } action ? action.Rate * length / action.FrameCount : length;
        float speed = MathF.Abs(shot.Speed), left = shot.Last - shot.First;
        // Where it is part of the shot, it must be over with it.
        if ((scene.Description.FeatureFlags & ModelFeatures.NoCycle) != 0) left = shot.Last - shot.CurrentFrame;
        return left < 1e-3f ? 1000 : speed * length / left;
    }

    /// <summary>Shows the chosen variant of the model, and its slide at rest.</summary>
    private void ResetVariants()
    {
        SelectVariantParts();
        PoseActionParts(empty: false);
    }

    /// <summary>Finds what brings the rounds up in the chosen variant. It moves by itself: a magazine that drops takes it along as it stands.</summary>
    private void SelectVariantParts()
    {
        scene.ResetTrack(AnimationTrack.Cycle);
        feedingNodes = [];
        if (scene.Description.CyclesChambers || scene.Description.Variants.Length == 0) return;
        ModelVariant variant = scene.Description.Variants[Math.Clamp(scene.Features.SelectorPosition, 0, scene.Description.Variants.Length - 1)];
        foreach (ModelVariant other in scene.Description.Variants)
        {
            if (other == variant) continue;
            scene.SetNodesVisible(other.Caption, false);
            scene.SetNodesVisible(other.Text, false);
        }
        scene.SetNodesVisible(variant.Caption, true);
        scene.SetNodesVisible(variant.Text, true);
        if (scene.FindNodeRenderer(variant.Caption) is not { } follower) return;
        feedingNodes = scene.FindNodeRenderer(variant.Text) is { } spring ? [follower.Object, spring.Object] : [follower.Object];
        foreach (SceneObject node in feedingNodes) node.Get<ModelNode>()?.SetStateFlag(NodeFlags.OwnBranch, true);
    }
}
