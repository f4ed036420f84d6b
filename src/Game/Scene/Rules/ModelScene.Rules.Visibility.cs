/*
 * Shows or hides a model's nodes according to a rule's action, the sign of the amount and the
 * state of the firearm. ApplyVisibility picks the case; its true means that the action belongs
 * here, not that a node has changed. Cases that test a condition put what SetNodesVisible returns
 * into ruleResult, while plain showing, switching and toggling leave that field alone here.
 */
namespace Lockwork.Game.Scene;

// Rules that show and hide nodes.
public partial class ModelScene
{
    /// <summary>False for a rule that does something else.</summary>
    private bool ApplyVisibility(PartRule rule, float amount)
    {
        string name = rule.Target;
        // An amount of 0 is neither: SwitchOrShow then shows, as it does backward.
        bool forward = amount > 0, backward = amount < 0;
        switch (rule.Action)
        {
            case RuleAction.Show:
            case RuleAction.ShowForward when forward:
            case RuleAction.ShowBackward when backward:
            case RuleAction.SwitchOrShow when !forward:
                ShowPartByName(name);
                return true;
            case RuleAction.Switch:
            case RuleAction.SwitchForward or RuleAction.SwitchOrShow when forward:
            case RuleAction.SwitchBackward when backward:
                SetNodesVisible(name, RuleShowSwitch);
                return true;
            case RuleAction.SwitchOrToggle:
                ToggleNodesByName(name, RuleShowSwitch);
                return true;
            case RuleAction.ShowIfRemovable:
                // When the node is missing or can't be detached, nothing changes and ruleResult
                // keeps its value.
                if (!forward && FindNodeRenderer(name) is { } node && ModelPart.CanDetach(node.Object)) ruleResult = SetNodesVisible(name, true);
                return true;
            case RuleAction.RoundsAtMost or RuleAction.RoundsAtLeast:
                ShowByRounds(rule);
                return true;
            case >= RuleAction.Rounds1 and <= RuleAction.Rounds32:
                // Needs Rounds1 to Rounds32 in unbroken order: Rounds3 gives 2, so its node shows
                // from 3 rounds up.
                ruleResult = SetNodesVisible(name, Rounds > rule.Action - RuleAction.Rounds1);
                return true;
            case RuleAction.NotFull:
                // A shot in progress still counts: with a capacity of 10, 9 rounds and a shot hide
                // the node.
                ruleResult = SetNodesVisible(name, Rounds + (ShotInProgress ? 1 : 0) != Description.GetCapacity());
                return true;
            case RuleAction.FirstVariant:
                ruleResult = SetNodesVisible(name, SelectorPosition == 0);
                return true;
            case RuleAction.ShowMarkers or RuleAction.HideMarkers:
                SetMarkerNodes(rule.Action == RuleAction.ShowMarkers);
                return true;
            // ShowForward with a negative amount fails its guard and ends here, handled without
            // effect. The range relies on the order of the enum.
            default:
                // Those that wait for the other direction.
                return rule.Action is >= RuleAction.Show and <= RuleAction.SwitchOrShow;
        }
    }

    /// <summary>Signs that belong to the presentation before taking apart.</summary>
    private void SetMarkerNodes(bool show) => SetVisibleByNamePrefix(ModelNames.MarkerPrefix, show);

    private void ShowPartByName(string name)
    {
        foreach (ModelNode node in Nodes)
            if (node.IsNamed(name)) ShowPartTree(node.Object, hide: false, HideReasons.Scene, recursive: ModelPart.IsEmptyGroupObject(node.Object));
    }

    /// <summary>The target is a node and a number.</summary>
    private void ShowByRounds(PartRule rule)
    {
        if (rule.Pieces('/') is not [var name, var number, ..]) return;
        if (!Util.TryParseInt(number, out int limit))
        {
            DevConsole.LogPlain($"{number} is no number of rounds: {rule}");
            return;
        }
        // Both limits include the number itself: at 3 rounds, a limit of 3 shows either kind.
        ruleResult = SetNodesVisible(name, rule.Action == RuleAction.RoundsAtMost ? Rounds <= limit : Rounds >= limit);
    }
}
