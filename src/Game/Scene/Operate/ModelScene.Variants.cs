namespace Lockwork.Game.Scene;

// Features that can be had in several forms.
public partial class ModelScene
{
    /// <summary>For each slot of the description the chosen forms, a bit for each.</summary>
    public uint[] FeatureVariantChoices { get; } = new uint[19];

    /// <summary>The slot whose forms are offered at the moment; -1 for none.</summary>
    public int VariantPopupSlot { get; private set; } = -1;

    /// <summary>The slot whose old form is being taken back, before the new one comes; -1 for none.</summary>
    public int OpenStepSlot { get; private set; } = -1;

    public void CloseVariantPopup()
    {
        for (ElementId element = ElementId.FirstFeatureVariant; element <= ElementId.LastFeatureVariant; element++)
            UiManager.Instance.RemoveControlTree(element);
        VariantPopupSlot = -1;
    }

    /// <summary>After the old form of a feature was taken back.</summary>
    public void PlayFeatureStep() { }

    private void OfferVariants(int slot, ModelAction action) { }
}
