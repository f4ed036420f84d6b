/*
 * Works the rules that act on the firearm's operation, cylinder and features, on node tags,
 * animation branches and the view inside, and on the console. Apply asks ApplyMechanism last,
 * after visibility, sounds, effects and looks, and what it doesn't know goes on to ApplySwitch;
 * false from there makes Apply log that nothing does the rule. Changes to branches and to the view
 * hand scene.Slider a way back before they are made. The depth that a rule asks for is kept in
 * insideDepth, apart from the depth that is shown, so that the player's option can hide it and
 * bring it back.
 */
namespace Lockwork.Game.Scene;

// Rules that work the firearm: its cycle, its cylinder, what answers a tap, and what the console does.
public partial class RuleRunner
{
    /// <summary>False for a rule that does something else.</summary>
    private bool ApplyMechanism(PartRule rule, float amount)
    {
        switch (rule.Action)
        {
            case RuleAction.Cycle:
                // The running action's name goes along, or an empty one when none runs.
                scene.Operation.StartActionCycle(CycleByWord(rule.Target), scene.Operation.ActionRun?.Name ?? "");
                return true;
            case RuleAction.TurnCylinder:
                scene.Cylinder.SetCylinderMotion(rule);
                return true;
            case RuleAction.SpinCylinder:
                scene.Cylinder.Place(Util.ParseFloat(rule.Target));
                return true;
            case RuleAction.PoseSlide:
                // Only the word for a full cycle poses the parts as empty; any other target, even
                // none, poses them as loaded.
                scene.Operation.PoseActionParts(empty: rule.Target == RuleWords.FullCycle);
                return true;
            case RuleAction.Keyword:
                HandleKeywordRule(rule);
                return true;
            case RuleAction.NextInSet or RuleAction.NextInSecondSet:
                scene.Features.StepNumberedSet(rule.Action == RuleAction.NextInSet ? FirearmFeatures.BarrelSet : FirearmFeatures.OpticSet);
                return true;
            case RuleAction.LinkActions:
                LinkActions(rule);
                return true;
            case RuleAction.SetVariable:
                AssignVariable(rule);
                return true;
            default:
                return ApplySwitch(rule, amount);
        }
    }

    /// <summary>
    /// Rules with a direction need an amount strictly above or below 0, so at 0 neither of a pair
    /// acts. They still count as known: TagForward at -0.5 misses its case, reaches the default and
    /// gives true, which keeps Apply from logging it.
    /// </summary>
    private bool ApplySwitch(PartRule rule, float amount)
    {
        switch (rule.Action)
        {
            case RuleAction.Tag:
            case RuleAction.TagForward when amount > 0:
            case RuleAction.TagBackward when amount < 0:
                SetNodeTag(rule);
                return true;
            case RuleAction.JoinAnimation or RuleAction.LeaveAnimation:
                SetOwnBranch(rule.Target, rule.Action == RuleAction.LeaveAnimation);
                return true;
            case RuleAction.CycleFramesForward when amount > 0:
            case RuleAction.CycleFramesBackward when amount < 0:
                scene.Operation.SetCycleFrames(rule.Target);
                return true;
            case RuleAction.Mode:
                scene.Features.SetRuleMode(Util.ParseInt(rule.Target));
                return true;
            case RuleAction.Xray:
                // Kept even while the option is off, because FollowPartRuleOption needs it when
                // the player turns the option on again.
                insideDepth = Util.ParseInt(rule.Target);
                if (SettingsModule.PartRuleOption.GetBool()) SetXrayDepth(insideDepth);
                return true;
            case RuleAction.Console:
            case RuleAction.ConsoleForward when amount > 0:
            case RuleAction.ConsoleBackward when amount < 0:
                DevConsole.Instance.SubmitContentLines(rule.Target);
                return true;
            default:
                // Those that wait for the other direction.
                return rule.Action is RuleAction.TagForward or RuleAction.TagBackward or RuleAction.CycleFramesForward or RuleAction.CycleFramesBackward
                    or RuleAction.ConsoleForward or RuleAction.ConsoleBackward;
        }
    }

    /// <summary>
    /// A word that is neither full nor partial, an empty one too, leaves the kind to the firearm's
    /// state.
    /// </summary>
    private static ActionCycleKind CycleByWord(string word) => word switch
    {
        RuleWords.FullCycle => ActionCycleKind.Full,
        RuleWords.PartialCycle => ActionCycleKind.Partial,
        _ => ActionCycleKind.ByState,
    };

    private void HandleKeywordRule(PartRule rule)
    {
        string word = rule.Target;
        if (word == RuleWords.Pose) scene.Operation.PoseActionParts(empty: scene.Operation.Rounds == 0);
        else if (word == RuleWords.Fill) scene.Operation.FillMagazine();
        // The endings come off from the back, steady first and then the second side, so a word
        // with both must have steady last. In the other order steady isn't found, what remains
        // matches neither throwing word, and nothing is ejected.
        bool steady = word.EndsWith(RuleWords.Steady, StringComparison.Ordinal);
        if (steady) word = word[..^RuleWords.Steady.Length];
        bool second = word.EndsWith(RuleWords.SecondSide, StringComparison.Ordinal);
        if (second) word = word[..^RuleWords.SecondSide.Length];
        if (word is RuleWords.ThrowCase or RuleWords.ThrowRound)
            scene.Operation.EjectCasing(rule.Value, word == RuleWords.ThrowCase ? ModelNames.Casing : ModelNames.CasingRound, second ? 1 : 0, steady);
    }

    /// <summary>Nodes that leave the others' animation stay as they are, with all below them.</summary>
    private void SetOwnBranch(string name, bool leaves)
    {
        foreach (ModelNode node in scene.NodesNamed(name))
        {
            // Nodes that are already so are passed over. That is why the way back can simply set
            // the opposite: it is registered only where the flag really changes.
            if (node.HasStateFlag(NodeFlags.OwnBranch) == leaves) continue;
            scene.Slider.AddPartState(() => node.SetStateFlag(NodeFlags.OwnBranch, !leaves));
            node.SetStateFlag(NodeFlags.OwnBranch, leaves);
        }
    }

    /// <summary>The player no longer wants to see what moves inside, or does again, while it shows.</summary>
    internal void FollowPartRuleOption()
    {
        // Passes 0 to hide the inside but leaves insideDepth as it is; with no depth from a rule
        // there is nothing to follow.
        if (insideDepth > 0) SetXrayDepth(SettingsModule.PartRuleOption.GetBool() ? insideDepth : 0);
    }

    /// <summary>0 is solid.</summary>
    private void SetXrayDepth(int depth)
    {
        // Without the view flag the depth counts as 0, whatever Looks still holds.
        int before = scene.HasViewFlag(ViewFlags.Xray) ? scene.Looks.XrayDepth : 0;
        // The upper end is at least 1, so depth 1 is allowed even when no layers are counted. With
        // three layers 5 becomes 3, and -1 becomes 0.
        depth = Math.Clamp(depth, 0, Math.Max(1, scene.Looks.XrayLayerCount));
        if (depth == before) return;
        // Going back runs through this method too, so that the display is refreshed then as well.
        scene.Slider.AddPartState(() => SetXrayDepth(before));
        scene.Looks.SetXrayDepth(depth);
        scene.Hud.RefreshHud();
    }

    /// <summary>The target is a node and its tag. It answers taps from then on.</summary>
    private void SetNodeTag(PartRule rule)
    {
        // Pieces after the second are ignored; with fewer than two nothing is tagged.
        if (rule.Pieces() is not [var name, var tag, ..])
        {
            DevConsole.PrintForced($"A tag needs a node and a word: {rule}");
            return;
        }
        int found = 0;
        foreach (ModelNode node in scene.Nodes)
        {
            if (!node.IsNamed(name)) continue;
            node.Tag = tag;
            scene.BuildPartColliders(node.Object);
            found++;
        }
        if (found == 0) DevConsole.LogPlain($"The model has no {name} to call {tag}");
    }
}
