namespace Lockwork.Game.Scene;

/// <summary>What can be switched on a firearm: on and off, or to one of several forms.</summary>
public partial class FirearmFeatures(ModelScene scene)
{
    public SceneFeatures FeatureMask { get; private set; }

    /// <summary>Where the fire selector stands, for those that have more than two places.</summary>
    public int ModeIndex { get; private set; }

    /// <summary>Which of the model's variants is chosen.</summary>
    public int SelectorPosition { get; set; }

    /// <summary>Set by a rule: some features are off meanwhile.</summary>
    public int RuleMode { get; private set; }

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
            scene.Operation.PlayAction(action, MessageSubId.None);
            return;
        }
        // Numbered sets only go on to their next member.
        bool steps = feature is SceneFeatures.Optic or SceneFeatures.Barrel || (action.Flags & ActionFlags.AlwaysForwards) != 0;
        scene.Operation.PlayAction(action, MessageSubId.FeatureSwitched, reverse: !steps && (FeatureMask & feature) != 0);
        if ((action.Flags & ActionFlags.OnlyPlays) == 0) FeatureMask ^= feature;
        MarkTried(action, 0);
    }

    internal void MarkTried(ModelAction action, int state)
    {
        if (action.States is not { } states || (uint)state >= states.Length) return;
        if (states[state] == 0) states[state] = 1;
        scene.Checklist.CheckTasks();
    }

    /// <summary>Everything that can be switched stands as it does when a firearm is opened.</summary>
    internal void Reset()
    {
        CloseVariantPopup();
        Array.Clear(FeatureVariantChoices);
        OpenStepSlot = -1;
        FeatureMask = SceneFeatures.None;
        ModeIndex = SelectorPosition = 0;
    }

    /// <summary>What rules have switched is as it was before.</summary>
    internal void ForgetRules() => RuleMode = NumberedSetIndex = SecondSetIndex = 0;

    internal void SetRuleMode(int mode)
    {
        int before = RuleMode;
        scene.Slider.AddPartState(() => SetRuleMode(before));
        RuleMode = mode;
        scene.Hud.RefreshHud();
    }

    /// <summary>Some are cycled by hand until the player lets them do it.</summary>
    internal void StartManual()
    {
        if ((scene.Description.FeatureFlags2 & ModelFeatures2.StartsManual) != 0) FeatureMask |= SceneFeatures.ManualCycling;
    }

    /// <summary>True once after another variant was chosen.</summary>
    internal bool TakeVariantChange()
    {
        if ((FeatureMask & SceneFeatures.VariantChanged) == 0) return false;
        scene.Slider.AddPartState(() => FeatureMask |= SceneFeatures.VariantChanged);
        FeatureMask &= ~SceneFeatures.VariantChanged;
        return true;
    }
}
