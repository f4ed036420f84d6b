namespace Lockwork.Game.Scene;

// The fire selector, and the forms in which the whole firearm can be had.
public partial class FirearmFeatures
{
    /// <summary>By the description's kind of selector its places, in the order in which presses come to them: what moves it there, and what is on then.</summary>
    private static readonly (string Slot, SceneFeatures Mode)[][] selectorPlaces =
    [
        [("single", SceneFeatures.None), ("burst", SceneFeatures.Burst), ("mode", SceneFeatures.Automatic)],
        [("single", SceneFeatures.None), ("burst", SceneFeatures.Automatic), ("mode", SceneFeatures.Burst), ("auto", SceneFeatures.Automatic)],
        [("single", SceneFeatures.None), ("burst", SceneFeatures.Burst)],
    ];

    private static readonly int modeSlot = GameDefs.FeatureIndex("mode");

    /// <summary>Of the chosen variant.</summary>
    public string GetSelectorCaption() => VariantCaption(SelectorPosition);

    /// <summary>Single shots, bursts or as long as the trigger is held.</summary>
    private void StepFireMode(int openSlot)
    {
        if ((scene.Description.FeatureFlags & ModelFeatures.FiresBursts) == 0)
        {
            ToggleFeatureOption(modeSlot, openSlot);
            return;
        }
        if ((uint)scene.Description.SettingD >= selectorPlaces.Length) return;
        (string Slot, SceneFeatures Mode)[] places = selectorPlaces[scene.Description.SettingD];
        int next = (ModeIndex + 1) % places.Length;
        if (scene.Description.Slots[GameDefs.FeatureIndex(places[next].Slot)] is not { HasFrameRange: true } action)
        {
            DevConsole.LogPlain($"The selector has no way to {places[next].Slot}");
            return;
        }
        UiManager.Instance.Sounds.PlayClickSound();
        ModeIndex = next;
        FeatureMask = FeatureMask & ~SceneFeatures.FiresOn | places[next].Mode;
        scene.Operation.PlayAction(action, MessageSubId.None);
        if (scene.Description.Slots[modeSlot] is { } mode) MarkTried(mode, 0);
    }

    private static string ModeCaption(SceneFeatures mode) => UiManager.Instance.Translate(
        (mode & SceneFeatures.Burst) != 0 ? "burst" : (mode & SceneFeatures.Automatic) != 0 ? "auto" : "single");

    /// <summary>The next form comes with a fresh magazine.</summary>
    private void StepVariant()
    {
        if (scene.Runs.Count > 0) return;
        UiManager.Instance.Sounds.PlayClickSound();
        FeatureMask |= SceneFeatures.VariantChanged;
        SelectorPosition = (SelectorPosition + 1) % Math.Max(1, scene.Description.GetVariantCount());
        scene.Operation.PlayReadyAction();
        if (scene.Description.ActionOne is { } reload) MarkTried(reload, SelectorPosition + 1);
        UiManager.Instance.FindControl(ElementId.VariantSelector)?.SetText(GetSelectorCaption());
    }

    private string VariantCaption(int variant)
    {
        if (variant >= scene.Description.Variants.Length) return "";
        string key = "form_" + scene.Description.Variants[variant].Name;
        string name = UiManager.Instance.LookupString(key, forceCaption: false, out bool found);
        int capacity = scene.Description.Variants[variant].Capacity;
        return found ? name : scene.Operation.GetRoundsText(capacity, capacity).Trim('\u00A0');
    }
}
