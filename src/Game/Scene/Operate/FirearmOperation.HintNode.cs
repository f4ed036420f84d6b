namespace Lockwork.Game.Scene;

// A node of the firearm that can move along with the others, or rest.
public partial class FirearmOperation
{
    /// <summary>It moves along with the others now.</summary>
    internal bool AreHintsSuppressed()
    {
        if (scene.FindRunByTag(MessageSubId.ReadyAction) != null) return true;
        if (scene.HasViewFlag(ViewFlags.SlowMotion10 | ViewFlags.SlowMotion50) || scene.Features.IsFeatureActiveOrRunning(ActionFlags.HintRests, orRunning: true)) return false;
        return !scene.Description.CyclesChambers || !scene.Cylinder.FirearmState.IsBitClear && (scene.Features.FeatureMask & SceneFeatures.Stock) == 0;
    }
}
