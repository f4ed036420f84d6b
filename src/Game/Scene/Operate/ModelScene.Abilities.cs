namespace Lockwork.Game.Scene;

// What the firearm can do at this moment.
public partial class ModelScene
{
    public bool IsActionBlocked() =>
        IsBlockedBy(SceneFeatures.Safety, "safety") || IsBlockedBy(SceneFeatures.DustCover, "dustcover")
        || (FeatureMask & SceneFeatures.TopCover) != 0 || (OptionFlags & OptionFlags.CylinderSpins) != 0;

    public bool CanFire()
    {
        if (IsActionBlocked() || MustCycleAction()) return false;
        if (!Description.CyclesChambers) return Rounds > 0;
        return (Description.FeatureFlags2 & ModelFeatures2.FiresOnlyCocked) == 0 || (OptionFlags & OptionFlags.Cocked) != 0;
    }

    public bool CanReload() => !IsActionBlocked() && !HasViewFlag(ViewFlags.MustCycle) && (OptionFlags & OptionFlags.Cocked) == 0
        && (Rounds == 0 || (Description.FeatureFlags & ModelFeatures.TopsUp) != 0);

    public bool CanUnloadRound()
    {
        if (IsActionBlocked() || MustCycleAction() || Description.ExtraActionThree is not { Disabled: false }) return false;
        bool manual = (FeatureMask & SceneFeatures.ManualCycling) != 0;
        return Rounds > 0 && (manual || (Description.FeatureFlags2 & ModelFeatures2.UnloadsOnlyManually) == 0);
    }

    public bool CanCycleChamber() => Description.CyclesChambers && !IsActionBlocked() && (OptionFlags & OptionFlags.Cocked) == 0;

    /// <summary>After a shot, the action has to be cycled by hand.</summary>
    public bool MustCycleAction() =>
        (FeatureMask & (SceneFeatures.ManualCycling | SceneFeatures.TopCover)) == SceneFeatures.ManualCycling && HasViewFlag(ViewFlags.MustCycle);

    /// <summary>Shows how many rounds it fires, and fires on while the trigger is held.</summary>
    public bool UsesRoundCounting() => (Description.FeatureFlags2 & ModelFeatures2.AlwaysAutomatic) != 0 || (FeatureMask & SceneFeatures.FiresOn) != 0;

    /// <summary>The player looks over the firearm into the live picture: a tap anywhere fires.</summary>
    public bool IsBackdropFiring() => Activity == SceneActivity.Operate && (BackdropFlags & BackdropFlags.AimsBare) == BackdropFlags.AimsBare;

    private bool IsBlockedBy(SceneFeatures feature, string name) =>
        (FeatureMask & feature) != 0 && Description.Slots[GameDefs.FeatureIndex(name)] is { } action && (action.Flags & ActionFlags.BlocksFiring) != 0;
}
