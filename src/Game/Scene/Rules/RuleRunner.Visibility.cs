/*
 * Shows and hides nodes by the direction of movement, the rounds left, the selector or whether a
 * part can come off, and plays the sounds of rules. Apply asks ApplyVisibility first and
 * ApplySound next; each gives true for a rule of its own kind even when nothing is to be done now.
 * Rules for rounds, variants and removable parts put what SetNodesVisible gives into ruleResult.
 * Run sets that to 0 at its start and returns it at its end, so the last such rule decides.
 */
namespace Lockwork.Game.Scene;

// Rules that show and hide nodes, and those that make a firearm heard.
public partial class RuleRunner
{
    /// <summary>False for a rule that does something else.</summary>
    private bool ApplyVisibility(PartRule rule, float amount)
    {
        string name = rule.Target;
        // At 0 neither is true, so rules that need a direction rest.
        bool forward = amount > 0, backward = amount < 0;
        switch (rule.Action)
        {
            case RuleAction.Show:
            case RuleAction.ShowForward when forward:
            case RuleAction.ShowBackward when backward:
            // SwitchOrShow has two sides: at 0.5 it misses this case and switches below, at 0 or
            // -0.5 it shows.
            case RuleAction.SwitchOrShow when !forward:
                ShowPartByName(name);
                return true;
            case RuleAction.Switch:
            case RuleAction.SwitchForward or RuleAction.SwitchOrShow when forward:
            case RuleAction.SwitchBackward when backward:
                scene.SetNodesVisible(name, RuleShowSwitch);
                return true;
            case RuleAction.SwitchOrToggle:
                scene.ToggleNodesByName(name, RuleShowSwitch);
                return true;
            case RuleAction.ShowIfRemovable:
                // When the parts run forwards, or the node is missing or can't be detached,
                // ruleResult keeps what an earlier rule left.
                if (!forward && scene.FindNodeRenderer(name) is { } node && ModelPart.CanDetach(node.Object)) ruleResult = scene.SetNodesVisible(name, true);
                return true;
            case RuleAction.RoundsAtMost or RuleAction.RoundsAtLeast:
                ShowByRounds(rule);
                return true;
            case >= RuleAction.Rounds1 and <= RuleAction.Rounds32:
                // The distance from Rounds1 is the number that must be exceeded: the action two
                // places after it shows its node with 3 rounds and hides it with 2.
                ruleResult = scene.SetNodesVisible(name, scene.Operation.Rounds > rule.Action - RuleAction.Rounds1);
                return true;
            case RuleAction.NotFull:
                // A round that is just being fired still counts. With room for 10, 9 left and a
                // shot in progress, the sum is 10 and the node is hidden.
                ruleResult = scene.SetNodesVisible(name, scene.Operation.Rounds + (scene.Operation.ShotInProgress ? 1 : 0) != scene.Description.GetCapacity());
                return true;
            case RuleAction.FirstVariant:
                ruleResult = scene.SetNodesVisible(name, scene.Features.SelectorPosition == 0);
                return true;
            case RuleAction.ShowMarkers or RuleAction.HideMarkers:
                SetMarkerNodes(rule.Action == RuleAction.ShowMarkers);
                return true;
            default:
                // Those that wait for the other direction.
                return rule.Action is >= RuleAction.Show and <= RuleAction.SwitchOrShow;
        }
    }

    /// <summary>Signs that belong to the presentation before taking apart.</summary>
    internal void SetMarkerNodes(bool show) => scene.SetVisibleByNamePrefix(ModelNames.MarkerPrefix, show);

    private void ShowPartByName(string name)
    {
        // An empty group brings what is below it along; any other node is shown without that.
        foreach (ModelNode node in scene.Nodes)
            if (node.IsNamed(name)) SceneLooks.ShowPartTree(node.Object, hide: false, HideReasons.Scene, recursive: ModelPart.IsEmptyGroupObject(node.Object));
    }

    /// <summary>The target is a node and a number.</summary>
    private void ShowByRounds(PartRule rule)
    {
        // A target without '/' is passed over silently, while a limit that is no number is logged.
        if (rule.Pieces('/') is not [var name, var number, ..]) return;
        if (!Util.TryParseInt(number, out int limit))
        {
            DevConsole.LogPlain($"{number} is no number of rounds: {rule}");
            return;
        }
        // The limit itself belongs to both: at a limit of 5, 5 rounds show the node either way.
        ruleResult = scene.SetNodesVisible(name, rule.Action == RuleAction.RoundsAtMost ? scene.Operation.Rounds <= limit : scene.Operation.Rounds >= limit);
    }

    /// <summary>False for a rule that does something else.</summary>
    private bool ApplySound(PartRule rule, float amount, bool forced)
    {
        if (!GameDefs.IsSpecialRuleAction(rule.Action)) return false;
        if (forced) return true;
        // Unlike the visibility rules, sounds with a direction are heard at 0 too, both ways. For
        // Shot the chamber is asked before the suppressor, so TakeChamberShot is called even when
        // a suppressor then keeps the rule silent.
        bool heard = rule.Action switch
        {
            RuleAction.SoundForward or RuleAction.ClickForward => amount >= 0,
            RuleAction.SoundBackward or RuleAction.ClickBackward => amount <= 0,
            RuleAction.Shot => scene.Cylinder.TakeChamberShot() && (scene.Features.FeatureMask & SceneFeatures.Suppressor) == 0,
            RuleAction.SuppressedShot => (scene.Features.FeatureMask & SceneFeatures.Suppressor) != 0 && !scene.Cylinder.IsChamberSpent(),
            _ => true,
        };
        // Silent but dealt with; false would send the rule on to effects, looks and mechanism.
        if (!heard) return true;
        if (rule.Action == RuleAction.RandomSound) UiManager.Instance.Sounds.PlayPartSound();
        else UiManager.Instance.Sounds.PlayUiSound(rule.Target, varied: true);
        return true;
    }
}
