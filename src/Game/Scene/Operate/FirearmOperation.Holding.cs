namespace Lockwork.Game.Scene;

// What goes on as long as the player wants it: something that is held, and firearms that never reload.
public partial class FirearmOperation
{
    private void HoldFirearm()
    {
        if (HoldActive || scene.Runs.Count > 0) return;
        HoldActive = true;
        FireRun = PlayAction(scene.Description.GetActionA(), MessageSubId.HoldStarted);
    }

    private void GoOnHolding() => FireRun = HoldActive
        ? PlayAction(scene.Description.GetActionB(), MessageSubId.HoldLoopEnded)
        : PlayAction(scene.Description.GetActionC(), MessageSubId.HoldEnded);

    /// <summary>The second form of the shot repeats itself while the trigger is held, the third one ends it.</summary>
    /// <param name="ended">The key of what was played.</param>
    private void RepeatShot(string ended)
    {
        const int again = 2, last = 3;
        ModelActionGroup group = (scene.Features.FeatureMask & SceneFeatures.FiresOn) != 0 ? scene.Description.GroupTwo : scene.Description.GroupOne;
        if ((scene.Description.FeatureFlags & ModelFeatures.RepeatsShots) == 0 || ended == group[last]?.Name) return;
        FireRun = PlayAction(group[TriggerHeld ? again : last], MessageSubId.Shot);
    }

    /// <summary>Some firearms bring up a round when the trigger is let go, and so have one fewer to bring up.</summary>
    private void FeedNextRound()
    {
        bool burst = (scene.Features.FeatureMask & SceneFeatures.Burst) != 0;
        if (!UsesRoundCounting() || TriggerHeld || burst || Rounds == 0 || scene.Description.SingleFive is not { HasFrameRange: true } next) return;
        UseRound();
        if (Rounds == 0)
        {
            PlayAction(scene.Description.SingleSix, MessageSubId.None);
            scene.Hud.RefreshHud();
            return;
        }
        bool odd = (scene.Description.GetCapacity() - Rounds) % 2 != 0;
        PlayAction(odd && scene.Description.SingleSeven is { HasFrameRange: true } other ? other : next, MessageSubId.RoundUsed);
    }
}
