namespace Lockwork.Game.Scene;

/// <summary>The open firearm in the player's hand: its shots, its rounds, and what works it.</summary>
public partial class FirearmOperation(ModelScene scene)
{
    public OptionFlags OptionFlags { get; private set; }

    public bool IsActionBlocked() =>
        HoldActive || IsBlockedBy(SceneFeatures.Safety, "safety") || IsBlockedBy(SceneFeatures.DustCover, "dustcover")
        || (scene.Features.FeatureMask & SceneFeatures.TopCover) != 0 || (OptionFlags & OptionFlags.CylinderSpins) != 0;

    public bool CanFire()
    {
        if (IsActionBlocked() || MustCycleAction()) return false;
        if (!scene.Description.CyclesChambers) return Rounds > 0;
        return (scene.Description.FeatureFlags2 & ModelFeatures2.FiresOnlyCocked) == 0 || (OptionFlags & OptionFlags.Cocked) != 0;
    }

    public bool CanReload() => !IsActionBlocked() && !scene.HasViewFlag(ViewFlags.MustCycle) && (OptionFlags & OptionFlags.Cocked) == 0
        && (Rounds == 0 || (scene.Description.FeatureFlags & ModelFeatures.TopsUp) != 0);

    public bool CanUnloadRound()
    {
        if (IsActionBlocked() || MustCycleAction() || scene.Description.ExtraActionThree is not { Disabled: false }) return false;
        bool manual = (scene.Features.FeatureMask & SceneFeatures.ManualCycling) != 0;
        return Rounds > 0 && (manual || (scene.Description.FeatureFlags2 & ModelFeatures2.UnloadsOnlyManually) == 0);
    }

    public bool CanCycleChamber() => scene.Description.CyclesChambers && !IsActionBlocked() && (OptionFlags & OptionFlags.Cocked) == 0;

    /// <summary>After a shot, the action has to be cycled by hand.</summary>
    public bool MustCycleAction() =>
        (scene.Features.FeatureMask & (SceneFeatures.ManualCycling | SceneFeatures.TopCover)) == SceneFeatures.ManualCycling && scene.HasViewFlag(ViewFlags.MustCycle);

    /// <summary>Shows how many rounds it fires, and fires on while the trigger is held.</summary>
    public bool UsesRoundCounting() => (scene.Description.FeatureFlags2 & ModelFeatures2.AlwaysAutomatic) != 0 || (scene.Features.FeatureMask & SceneFeatures.FiresOn) != 0;

    /// <summary>The player looks over the firearm into the live picture: a tap anywhere fires.</summary>
    public bool IsBackdropFiring() => scene.Activity == SceneActivity.Operate && (scene.Backdrop.BackdropFlags & BackdropFlags.AimsBare) == BackdropFlags.AimsBare;

    /// <summary>The node that can move along with the others, or rest, moves along now.</summary>
    internal bool AreHintsSuppressed()
    {
        if (scene.FindRunByTag(MessageSubId.ReadyAction) != null) return true;
        if (scene.HasViewFlag(ViewFlags.SlowMotion10 | ViewFlags.SlowMotion50) || scene.Features.IsFeatureActiveOrRunning(ActionFlags.HintRests, orRunning: true)) return false;
        return !scene.Description.CyclesChambers || !scene.Cylinder.FirearmState.IsBitClear && (scene.Features.FeatureMask & SceneFeatures.Stock) == 0;
    }

    private bool IsBlockedBy(SceneFeatures feature, string name) =>
        (scene.Features.FeatureMask & feature) != 0 && scene.Description.Slots[GameDefs.FeatureIndex(name)] is { } action && (action.Flags & ActionFlags.BlocksFiring) != 0;
}
