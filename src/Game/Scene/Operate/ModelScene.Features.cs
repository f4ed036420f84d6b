namespace Lockwork.Game.Scene;

// What can be switched on a firearm: on and off, or to one of several forms.
public partial class ModelScene
{
    public SceneFeatures FeatureMask { get; set; }
    public OptionFlags OptionFlags { get; set; }

    /// <summary>For each slot of the description the chosen forms, a bit for each.</summary>
    public uint[] FeatureVariantChoices { get; } = new uint[19];

    /// <summary>The slot whose forms are offered at the moment; -1 for none.</summary>
    public int VariantPopupSlot { get; private set; } = -1;

    /// <summary>The slot whose old form is being taken back, before the new one comes; -1 for none.</summary>
    public int OpenStepSlot { get; private set; } = -1;

    /// <summary>Where the fire selector stands, for those that have more than two places.</summary>
    public int ModeIndex { get; private set; }

    /// <summary>Which of the model's variants is chosen.</summary>
    public int SelectorPosition { get; set; }

    /// <summary>Set by a rule: some features are off meanwhile.</summary>
    public int RuleMode { get; private set; }

    /// <summary>The member of a numbered set that stands for a node now.</summary>
    private string GetRuleTargetName(string name) => name;

    public void CloseVariantPopup() { }

    /// <summary>After the old form of a feature was taken back.</summary>
    public void PlayFeatureStep() { }

    /// <summary>A slot with any of these flags is switched on.</summary>
    /// <param name="orRunning">Or is being switched.</param>
    public bool IsFeatureActiveOrRunning(ActionFlags mask, bool orRunning) => false;

    /// <summary>Everything that can be switched stands as it does when a firearm is opened.</summary>
    private void ResetFeatures() { }

    /// <summary>Shows the chosen variant of the model, and its slide at rest.</summary>
    private void ResetVariants() { }

    /// <summary>Brings the buttons of what can be switched up to date.</summary>
    private void RefreshFeatureButtons() { }

    /// <summary>Adds a button for each thing that can be switched to the menu that is being made.</summary>
    /// <param name="onlyAvailable">Without those that can't be switched now.</param>
    public void LabelFeatureButtons(bool onlyAvailable) { }
}
