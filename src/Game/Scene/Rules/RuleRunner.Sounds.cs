/*
 * Decides whether a sound rule is heard now and plays it. True means that the rule was a sound
 * rule, even if it stayed silent, so that Apply looks no further.
 */
namespace Lockwork.Game.Scene;

// Rules that make a firearm heard.
public partial class RuleRunner
{
    /// <summary>False for a rule that does something else.</summary>
    private bool ApplySound(PartRule rule, float amount, bool forced)
    {
        if (!GameDefs.IsSpecialRuleAction(rule.Action)) return false;
        // Leaves before the switch, so a forced run doesn't call TakeChamberShot either.
        if (forced) return true;
        bool heard = rule.Action switch
        {
            RuleAction.SoundForward or RuleAction.ClickForward => amount >= 0,
            RuleAction.SoundBackward or RuleAction.ClickBackward => amount <= 0,
            RuleAction.Shot => scene.Cylinder.TakeChamberShot() && (scene.Features.FeatureMask & SceneFeatures.Suppressor) == 0,
            RuleAction.SuppressedShot => (scene.Features.FeatureMask & SceneFeatures.Suppressor) != 0 && !scene.Cylinder.IsChamberSpent(),
            _ => true,
        };
        if (!heard) return true;
        // Only the random sound ignores the target.
        if (rule.Action == RuleAction.RandomSound) UiManager.Instance.Sounds.PlayPartSound();
        else UiManager.Instance.Sounds.PlayUiSound(rule.Target, varied: true);
        return true;
    }
}
