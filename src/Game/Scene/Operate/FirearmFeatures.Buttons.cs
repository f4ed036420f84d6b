using System.Numerics;

namespace Lockwork.Game.Scene;

// The buttons at the left edge: one for each thing that can be switched.
public partial class FirearmFeatures
{
    /// <summary>Adds a button for each thing that can be switched to the menu that is being made.</summary>
    /// <param name="onlyAvailable">Without those that can't be switched now.</param>
    public void LabelFeatureButtons(bool onlyAvailable)
    {
        for (int slot = 0; slot < scene.Description.Slots.Length; slot++)
        {
            FlagCaption feature = GameDefs.Features[slot];
            if (feature.CaptionId == 0 || scene.Description.Slots[slot] is not { HasFrameRange: true, Disabled: false } action) continue;
            if (onlyAvailable && !feature.Available || !HasButton(slot)) continue;
            string caption = slot == modeSlot ? UiManager.Finished(LongestModeCaption()) : action.Text ?? Words.Features[slot];
            UiManager.Instance.AddMenuEntry(feature.CaptionId, caption, SceneHud.ButtonLook);
        }
    }

    /// <summary>Builds the menu that is being made from the corner up. It fills no more than a third of the height: what is more goes beside it, not over the stock of a long firearm.</summary>
    internal static void BuildColumns(int height, int size)
    {
        UiManager gui = UiManager.Instance;
        MenuEntry[] entries = gui.GetMenuEntries();
        int most = Math.Max(1, height / 3 / (size + 2)), columns = (entries.Length + most - 1) / most, left = 0;
        for (int column = 0; column < columns; column++)
        {
            gui.BeginMenu(left, height - size, size, -(size + 2), HorizontalAnchor.Left, LayerId.SceneHud);
            foreach (MenuEntry entry in entries[(entries.Length * column / columns)..(entries.Length * (column + 1) / columns)])
                gui.AddMenuEntry(entry.Element, entry.Caption, entry.Flags);
            left = (int)gui.BuildMenu(size)[0].Rect.Right + 2;
        }
    }

    /// <summary>The corner up to which their columns reach; that of the screen when there are none.</summary>
    internal static Vector2 ButtonsCorner()
    {
        Vector2 corner = new(0, ScreenRenderer.ScreenHeight);
        foreach (FlagCaption feature in GameDefs.Features)
            if (feature.CaptionId != 0 && UiManager.Instance.FindControl(feature.CaptionId) is { Rect: var place })
                corner = new(MathF.Max(corner.X, place.Right), MathF.Min(corner.Y, place.Y));
        return corner;
    }

    /// <summary>False for a control that switches nothing.</summary>
    /// <param name="openSlot">The slot whose forms were offered when it was pressed; -1 for none.</param>
    internal bool HandleControl(ElementId element, int openSlot)
    {
        if (element == ElementId.VariantSelector) StepVariant();
        else if (element is >= ElementId.FirstFeatureVariant and <= ElementId.LastFeatureVariant) ChooseFeatureVariant(element - ElementId.FirstFeatureVariant, openSlot);
        else return SwitchFeature(element, openSlot);
        return true;
    }

    private bool SwitchFeature(ElementId element, int openSlot)
    {
        for (int slot = 0; slot < scene.Description.Slots.Length; slot++)
        {
            if (GameDefs.Features[slot].CaptionId != element || element == 0) continue;
            if (scene.Runs.Count > 0) return true;
            if (slot == modeSlot) StepFireMode(openSlot);
            else ToggleFeatureOption(slot, openSlot);
            return true;
        }
        return false;
    }

    private bool HasButton(int slot) => (scene.Description.FeatureFlags2 & (GameDefs.Features[slot].CaptionId switch
    {
        ElementId.FireMode => ModelFeatures2.AlwaysAutomatic,
        ElementId.ManualCycling => ModelFeatures2.NoManualButton,
        _ => ModelFeatures2.None,
    })) == 0;

    /// <summary>It sets the width of the button, which says in which mode the firearm is.</summary>
    private static string LongestModeCaption() =>
        new[] { SceneFeatures.None, SceneFeatures.Automatic, SceneFeatures.Burst }.Select(ModeCaption).MaxBy(caption => caption.Length)!;

    /// <summary>Brings the buttons of what can be switched up to date.</summary>
    internal void RefreshButtons()
    {
        for (int slot = 0; slot < scene.Description.Slots.Length; slot++)
        {
            FlagCaption feature = GameDefs.Features[slot];
            if (scene.Description.Slots[slot] is not { HasFrameRange: true } action)
            {
                feature.Available = false;
                continue;
            }
            feature.Available = CanSwitch(slot, action);
            if (feature.CaptionId == 0 || UiManager.Instance.FindControl(feature.CaptionId) is not { } button) continue;
            bool on = IsSwitchedOn(slot, action);
            button.Color = feature.Available ? on ? SceneHud.OnColor : SceneHud.NormalColor : on ? SceneHud.ActiveColor : SceneHud.ImpossibleColor;
            button.SetDisabled(!feature.Available);
            if (slot == modeSlot) button.SetText(ModeCaption(FeatureMask));
        }
    }

    private bool IsSwitchedOn(int slot, ModelAction action)
    {
        if ((action.Flags & ActionFlags.HasVariants) != 0 && slot < FeatureVariantChoices.Length) return FeatureVariantChoices[slot] > 1;
        return slot == modeSlot ? (FeatureMask & SceneFeatures.FiresOn) != 0 : ((uint)FeatureMask & GameDefs.Features[slot].MaskB) != 0;
    }

    /// <summary>The state of the firearm allows it, and no other feature is in its way.</summary>
    private bool CanSwitch(int slot, ModelAction action)
    {
        ActionFlags flags = action.Flags;
        if (action.Disabled || (flags & ActionFlags.NeedsRounds) != 0 && scene.Operation.Rounds == 0 || (flags & ActionFlags.NeedsEmpty) != 0 && scene.Operation.Rounds > 0) return false;
        if ((flags & ActionFlags.OffInRuleMode) != 0 && RuleMode != 0 || (flags & ActionFlags.OnlyInModeOne) != 0 && RuleMode != 1) return false;
        if (scene.Operation.HoldActive ? (flags & ActionFlags.OffWhileHeld) != 0 : (flags & ActionFlags.OnlyWhileHeld) != 0) return false;
        if (((uint)FeatureMask & action.Flags2) != 0 || action.Flags3 != 0 && ((uint)FeatureMask & action.Flags3) == 0) return false;
        // The action is half-way: it can't be worked differently now.
        if (scene.Operation.MustCycleAction() && GameDefs.Features[slot].CaptionId is ElementId.ManualCycling or ElementId.FireMode) return false;
        return !HasFeatureConflict(slot, GameDefs.Features[slot].MaskB);
    }

    /// <summary>Something that is on stands on it: a sight on its rail.</summary>
    private bool HasFeatureConflict(int slot, uint feature)
    {
        for (int other = 0; other < scene.Description.Slots.Length; other++)
        {
            if (other == slot || scene.Description.Slots[other] is not { } action || (action.Flags & ActionFlags.Shareable) != 0) continue;
            if ((action.Flags3 & feature) != 0 && ((uint)FeatureMask & GameDefs.Features[other].MaskB) != 0) return true;
        }
        return false;
    }
}
