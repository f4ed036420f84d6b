namespace Lockwork.Game.Scene;

// Rules for what a shot throws out: fire, cases and what follows them.
public partial class ModelScene
{
    /// <summary>Seconds for which a flash is seen.</summary>
    private const float FlashSeconds = 0.05f;

    /// <summary>The flash that shows at this moment.</summary>
    public PartRule? PendingSpinRule { get; private set; }

    /// <summary>False for a rule that does something else.</summary>
    private bool ApplyEffect(PartRule rule)
    {
        switch (rule.Action)
        {
            case RuleAction.Flash:
                ShowFlash(rule);
                return true;
            case RuleAction.HideFlash:
                SetNodesVisible(GetRuleTargetName(rule.Target), false);
                PendingSpinRule = null;
                return true;
            case RuleAction.Eject or RuleAction.EjectSteady:
                EjectCasing(rule.Value, rule.Target, side: 0, steady: rule.Action == RuleAction.EjectSteady);
                return true;
            case RuleAction.EjectSecond or RuleAction.EjectSecondSteady:
                EjectCasing(rule.Value, rule.Target, side: 1, steady: rule.Action == RuleAction.EjectSecondSteady);
                return true;
            default:
                return false;
        }
    }

    /// <summary>Turned differently each time. Shown slowly it lasts until a rule of its own hides it.</summary>
    private void ShowFlash(PartRule rule)
    {
        if ((FeatureMask & SceneFeatures.Suppressor) != 0 || HasViewFlag(ViewFlags.Xray) || IsChamberSpent()) return;
        if (FindNodeRenderer(GetRuleTargetName(rule.Target))?.Object.Get<ModelNode>() is not { } flash)
        {
            DevConsole.LogPlain($"The model has no {GetRuleTargetName(rule.Target)} to flash");
            return;
        }
        ShowPartTree(flash.Object, hide: false, HideReasons.Scene, recursive: false);
        flash.SetSpinSpeed(Util.RandomRange(0, 360));
        flash.ApplySpin();
        if (!IsSlowMotionFiring()) PostMessage(FlashSeconds, MessageSubId.HideRuleNodes, rule.Id);
        PendingSpinRule = rule;
    }
}
