using System.Numerics;

namespace Lockwork.Game.Scene;

// Features that can be had in several forms: their buttons open beside that of the feature.
public partial class FirearmFeatures
{
    private const int VariantGap = 2;

    /// <summary>The piece of a feature's frames that is being played.</summary>
    private readonly ModelAction featureStep = new();

    /// <summary>For each slot of the description the chosen forms, a bit for each.</summary>
    public uint[] FeatureVariantChoices { get; } = new uint[19];

    /// <summary>The slot whose forms are offered at the moment; -1 for none.</summary>
    public int VariantPopupSlot { get; private set; } = -1;

    /// <summary>The slot whose old form is being taken back, before the new one comes; -1 for none.</summary>
    private int OpenStepSlot { get; set; } = -1;

    public void CloseVariantPopup()
    {
        for (ElementId element = ElementId.FirstFeatureVariant; element <= ElementId.LastFeatureVariant; element++)
            UiManager.Instance.RemoveControlTree(element);
        VariantPopupSlot = -1;
    }

    /// <summary>After the old form of a feature was taken back. The first form is the firearm as it was, so nothing comes for it.</summary>
    internal void PlayFeatureStep()
    {
        int slot = OpenStepSlot;
        OpenStepSlot = -1;
        if (slot < 0 || scene.Description.Slots[slot] is not { } action) return;
        int form = BitOperations.TrailingZeroCount(FeatureVariantChoices[slot]);
        if (form is 0 or >= ModelAction.MostVariants) return;
        PlayForm(action, form, first: true, MessageSubId.FeatureSwitched);
    }

    /// <summary>In a column beside all features, that ends level with the feature's own button.</summary>
    private void OfferVariants(int slot, ModelAction action)
    {
        UiManager gui = UiManager.Instance;
        ElementId element = GameDefs.Features[slot].CaptionId;
        if (slot >= FeatureVariantChoices.Length)
        {
            DevConsole.LogPlain($"{action.Name} can't have several forms: only the first {FeatureVariantChoices.Length} features can");
            return;
        }
        if (gui.FindControl(element) is not { Rect: var place }) return;
        VariantPopupSlot = slot;
        bool independent = (action.Flags & ActionFlags.IndependentVariants) != 0;
        // One id more than there are forms is listed: the base of independent ones, the end of the others.
        int first = independent ? 1 : 0, count = action.CountVariants() - 1;
        uint chosen = FeatureVariantChoices[slot];
        string[] captions = [.. Enumerable.Range(first, Math.Max(0, count)).Select(form => action.GetVariantCaption(form, element))];
        float width = captions.Append("").Max(caption => gui.MeasureText(SceneHud.ButtonLook, caption + "nn").X);
        width = MathF.Max(place.Width, MathF.Ceiling(width));
        float x = ButtonsCorner().X + VariantGap;
        for (int i = 0; i < count; i++)
        {
            int form = first + i;
            float y = place.Y - (count - 1 - i) * (place.Height + VariantGap);
            bool on = independent ? (chosen >> form & 1) != 0 : chosen == 1u << form || form == 0 && chosen == 0;
            gui.CreateButton(ElementId.FirstFeatureVariant + form, (x, y, width, place.Height), UiManager.Finished(captions[i]), SceneHud.ButtonLook, LayerId.SceneHud)
                .Color = on ? SceneHud.OnColor : SceneHud.NormalColor;
        }
    }

    /// <param name="slot">Whose forms were offered.</param>
    private void ChooseFeatureVariant(int form, int slot)
    {
        if (slot < 0 || slot >= FeatureVariantChoices.Length || scene.Description.Slots[slot] is not { } action) return;
        UiManager.Instance.Sounds.PlayClickSound();
        uint before = FeatureVariantChoices[slot], bit = 1u << form;
        bool independent = (action.Flags & ActionFlags.IndependentVariants) != 0;
        if (!independent && (before == bit || before == 0 && form == 0)) return;
        action.PlayCount++;
        MarkTried(action, form);
        FeatureVariantChoices[slot] = independent ? before ^ bit : bit;
        var feature = (SceneFeatures)GameDefs.Features[slot].MaskB;
        bool on = FeatureVariantChoices[slot] > 1;
        FeatureMask = on ? FeatureMask | feature : FeatureMask & ~feature;

        if (independent) PlayForm(action, form, first: (before & bit) != 0, MessageSubId.FeatureSwitched);
        else if (before <= 1) PlayForm(action, form, first: true, MessageSubId.FeatureSwitched);
        else
        {
            OpenStepSlot = slot;
            PlayForm(action, BitOperations.TrailingZeroCount(before), first: false, MessageSubId.VariantTakenBack);
        }
    }

    /// <summary>Exclusive forms come in the first half of their frames and go in the second, independent ones the other way round.</summary>
    private void PlayForm(ModelAction action, int form, bool first, MessageSubId tag)
    {
        int start = action.VariantValues[form], end = action.VariantList[form], middle = start + (end - start) / 2;
        featureStep.CopyFrom(action);
        (featureStep.StartFrame, featureStep.EndFrame) = (action.Flags & ActionFlags.WholeRange) != 0 ? (start, end) : first ? (start, middle) : (middle, end);
        if (scene.Operation.PlayAction(featureStep, tag) == null) scene.Operation.FinishAction(tag);
    }
}
