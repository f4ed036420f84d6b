namespace Lockwork.Game.Scene;

// What can be switched on a firearm: on and off, or to one of several forms.
public partial class FirearmOperation
{
    public SceneFeatures FeatureMask { get; set; }
    public OptionFlags OptionFlags { get; set; }

    /// <summary>Where the fire selector stands, for those that have more than two places.</summary>
    public int ModeIndex { get; private set; }

    /// <summary>Which of the model's variants is chosen.</summary>
    public int SelectorPosition { get; set; }

    /// <summary>Set by a rule: some features are off meanwhile.</summary>
    public int RuleMode { get; internal set; }

    /// <summary>A slot with any of these flags is switched on.</summary>
    /// <param name="orRunning">Or is being switched.</param>
    public bool IsFeatureActiveOrRunning(ActionFlags mask, bool orRunning)
    {
        for (int slot = 0; slot < scene.Description.Slots.Length; slot++)
        {
            if (scene.Description.Slots[slot] is not { } action || (action.Flags & mask) == 0) continue;
            if (((uint)FeatureMask & GameDefs.Features[slot].MaskB) != 0 || orRunning && scene.FindActiveRun(action.Name) != null) return true;
        }
        return false;
    }

    /// <summary>Switches it on or off, or offers its forms.</summary>
    /// <param name="openSlot">The slot whose forms were offered until now: a press on its button only closes them.</param>
    private void ToggleFeatureOption(int slot, int openSlot)
    {
        if (scene.Description.Slots[slot] is not { HasFrameRange: true } action) return;
        UiManager.Instance.Sounds.PlayClickSound();
        scene.Camera.BeforeSwitch();
        if ((action.Flags & ActionFlags.HasVariants) != 0)
        {
            if (slot != openSlot) OfferVariants(slot, action);
            return;
        }
        var feature = (SceneFeatures)GameDefs.Features[slot].MaskB;
        // With more than two members, the rules alone know which one is there.
        if (feature is SceneFeatures.Optic or SceneFeatures.Barrel && action.CountVariants() > 2)
        {
            PlayAction(action, MessageSubId.None);
            return;
        }
        // Numbered sets only go on to their next member.
        bool steps = feature is SceneFeatures.Optic or SceneFeatures.Barrel || (action.Flags & ActionFlags.AlwaysForwards) != 0;
        PlayAction(action, MessageSubId.FeatureSwitched, reverse: !steps && (FeatureMask & feature) != 0);
        if ((action.Flags & ActionFlags.OnlyPlays) == 0) FeatureMask ^= feature;
        MarkTried(action, 0);
    }

    private void MarkTried(ModelAction action, int state)
    {
        if (action.States is not { } states || (uint)state >= states.Length) return;
        if (states[state] == 0) states[state] = 1;
        scene.Hud.CheckTasks();
    }

    /// <summary>Everything that can be switched stands as it does when a firearm is opened.</summary>
    internal void ResetFeatures()
    {
        CloseVariantPopup();
        Array.Clear(FeatureVariantChoices);
        OpenStepSlot = -1;
        FeatureMask = SceneFeatures.None;
        OptionFlags = OptionFlags.None;
        ModeIndex = SelectorPosition = 0;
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
        ModelVariant variant = scene.Description.Variants[Math.Clamp(SelectorPosition, 0, scene.Description.Variants.Length - 1)];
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
