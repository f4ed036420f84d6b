namespace Lockwork.Game.Scene;

// Barrels and sights of which one shows at a time: rules go on to the next.
public partial class FirearmFeatures
{
    internal static readonly (string Name, SceneFeatures Feature)
        BarrelSet = (ModelNames.BarrelSet, SceneFeatures.Barrel), OpticSet = (ModelNames.OpticSet, SceneFeatures.Optic);

    /// <summary>The member that shows.</summary>
    private int NumberedSetIndex { get; set; }

    /// <inheritdoc cref="NumberedSetIndex"/>
    private int SecondSetIndex { get; set; }

    internal void StepNumberedSet((string Name, SceneFeatures Feature) set)
    {
        ModelAction? action = scene.Description.Slots[GameDefs.FeatureIndex(set.Name)];
        int before = set == BarrelSet ? NumberedSetIndex : SecondSetIndex, count = action?.CountVariants() ?? 0;
        int next = count > 0 ? (before + 1) % count : before + 1;
        scene.Slider.AddPartState(() => ShowMember(set, before));
        scene.SetNodesVisible(MemberName(set.Name, before), false);
        ShowMember(set, next);
        if (action != null) MarkTried(action, next);
        scene.Hud.RefreshHud();
    }

    private void ShowMember((string Name, SceneFeatures Feature) set, int index)
    {
        if (set == BarrelSet) NumberedSetIndex = index;
        else SecondSetIndex = index;
        FeatureMask = index > 0 ? FeatureMask | set.Feature : FeatureMask & ~set.Feature;
        scene.SetNodesVisible(MemberName(set.Name, index), true);
    }

    /// <summary>The first has the bare name.</summary>
    private static string MemberName(string set, int index) => index == 0 ? set : $"{set}_{Util.FormatInt(index)}";

    /// <summary>The flash of the barrel that is on, or that of a muzzle with something on it; where there is none, the usual one.</summary>
    internal string GetRuleTargetName(string name)
    {
        string other = (FeatureMask & SceneFeatures.Compensator) != 0 ? name + ModelNames.CompensatedSuffix
            : NumberedSetIndex > 0 ? name + Util.FormatInt(NumberedSetIndex)
            : name;
        return other != name && scene.FindNodeRenderer(other) != null ? other : name;
    }
}
