namespace Lockwork.Game.Scene;

// A node of the firearm that can move along with the others, or rest.
public partial class ModelScene
{
    /// <summary>It moves along with the others now.</summary>
    private bool AreHintsSuppressed()
    {
        if (FindRunByTag(MessageSubId.ReadyAction) != null) return true;
        if (HasViewFlag(ViewFlags.SlowMotion10 | ViewFlags.SlowMotion50) || IsFeatureActiveOrRunning(ActionFlags.HintRests, orRunning: true)) return false;
        return !Description.CyclesChambers || !FirearmState.IsBitClear && (FeatureMask & SceneFeatures.Stock) == 0;
    }
}
