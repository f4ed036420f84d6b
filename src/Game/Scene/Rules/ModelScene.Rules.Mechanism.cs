namespace Lockwork.Game.Scene;

// Rules that work the firearm: its cycle, its cylinder, what answers a tap, and what the console does.
public partial class ModelScene
{
    /// <summary>False for a rule that does something else.</summary>
    private bool ApplyMechanism(PartRule rule, float amount)
    {
        switch (rule.Action)
        {
            case RuleAction.Tag:
            case RuleAction.TagForward when amount > 0:
            case RuleAction.TagBackward when amount < 0:
                SetNodeTag(rule);
                return true;
            case RuleAction.Cycle:
                StartActionCycle(CycleByWord(rule.Target), ActionRun?.Name ?? "");
                return true;
            case RuleAction.TurnCylinder:
                SetCylinderMotion(rule);
                return true;
            case RuleAction.PoseSlide:
                PoseActionParts(empty: rule.Target == RuleWords.FullCycle);
                return true;
            default:
                return rule.Action is RuleAction.TagForward or RuleAction.TagBackward;
        }
    }

    private static ActionCycleKind CycleByWord(string word) => word switch
    {
        RuleWords.FullCycle => ActionCycleKind.Full,
        RuleWords.PartialCycle => ActionCycleKind.Partial,
        _ => ActionCycleKind.ByState,
    };

    /// <summary>The target is a node and its tag. It answers taps from then on.</summary>
    private void SetNodeTag(PartRule rule)
    {
        if (rule.Pieces() is not [var name, var tag, ..])
        {
            DevConsole.PrintForced($"A tag needs a node and a word: {rule}");
            return;
        }
        int found = 0;
        foreach (ModelNode node in Nodes)
        {
            if (!node.IsNamed(name)) continue;
            node.Tag = tag;
            BuildPartColliders(node.Object);
            found++;
        }
        if (found == 0) DevConsole.LogPlain($"The model has no {name} to call {tag}");
    }
}
