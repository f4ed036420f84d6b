using Lockwork.Engine.Platform;

namespace Lockwork.Game.Scene;

/// <summary>Does what a firearm's description says as its parts move: everything that shows, sounds or changes then is written there as rules.</summary>
public partial class RuleRunner(ModelScene scene)
{
    private ConsoleVariable? ruleLog;

    /// <summary>What the last rule for rounds or variants has changed.</summary>
    private int ruleResult;

    /// <summary>How deep one sees into the firearm now by its rules; 0 is solid.</summary>
    private int insideDepth;

    /// <summary>The rule that is being done; null outside.</summary>
    public PartRule? CurrentRule { get; private set; }

    /// <summary>Rules that switch nodes hide them, unless the console sets this.</summary>
    public bool RuleShowSwitch { get; set; }

    /// <summary>Takes back what rules have done to the model. Call it before those of its first frame.</summary>
    internal void Reset()
    {
        ResetLooks();
        scene.Description.ClearActionLinks();
        scene.Features.ForgetRules();
        PendingSpinRule = null;
        insideDepth = 0;
    }

    /// <summary>Does all rules of a frame.</summary>
    /// <param name="key">Of the action that is played; empty while parts move.</param>
    /// <param name="forced">Without sounds.</param>
    /// <param name="amount">Below 0 the frames run backwards.</param>
    internal int Run(int value, string key, bool forced, float amount, bool log)
    {
        ruleResult = 0;
        int soundShift = SoundShift();
        PartRule? outer = CurrentRule;
        try
        {
            // The console may change the list while a rule runs one of its commands.
            for (int i = 0; i < scene.Description.Rules.Count; i++)
            {
                PartRule rule = scene.Description.Rules[i];
                if (!IsMeant(rule, value, key, soundShift) || !TakesTurn(rule)) continue;
                CurrentRule = rule;
                if (log) LogRule(rule, value, key);
                Apply(rule, amount, forced);
            }
        }
        finally
        {
            CurrentRule = outer;
        }
        return ruleResult;
    }

    /// <summary>How many frames earlier the rules for sounds are that the current part borrows from another one; 0 when it has its own.</summary>
    private int SoundShift()
    {
        if (scene.Selection.CurrentPartObject?.Get<ModelPart>() is not { SoundSourceId: >= 0 } part) return 0;
        return scene.FindRendererByPartId(part.SoundSourceId) is { } source ? part.StartFrame - (source.Object.Get<ModelPart>()?.StartFrame ?? 0) : 0;
    }

    private bool IsMeant(PartRule rule, int value, string key, int soundShift)
    {
        bool borrowed = soundShift != 0 && GameDefs.IsSpecialRuleAction(rule.Action)
            && value == rule.Value + soundShift && value >= scene.Selection.CurrentPartObject!.Get<ModelPart>()!.StartFrame;
        if (rule.Value != value && !borrowed) return false;
        return rule.Key == key || rule.Key.Length == 0 && (scene.Description.FeatureFlags2 & ModelFeatures2.StrictRuleKeys) == 0;
    }

    /// <summary>Once in a frame of the engine, and only under the rule's own conditions.</summary>
    private bool TakesTurn(PartRule rule)
    {
        if (rule.LastFrame == Host.Clock.Frame) return false;
        rule.LastFrame = Host.Clock.Frame;
        if ((rule.Mask & 1u << Math.Clamp(scene.Features.SelectorPosition, 0, 4)) != 0) return false;
        return (rule.Mask2 & GameDefs.RuleFlagTest) == 0 || scene.IsSlowMotionFiring();
    }

    private void LogRule(PartRule rule, int value, string key)
    {
        ruleLog ??= DevConsole.RegisterVariable("rule_log", ConsoleVariableType.Int, "0", ConsoleVariableFlags.SetByContent);
        if (ruleLog.GetInt() > 0) DevConsole.PrintForced($"Rule of {key} at {value}: {rule}");
    }

    private void Apply(PartRule rule, float amount, bool forced)
    {
        bool known = ApplyVisibility(rule, amount) || ApplySound(rule, amount, forced) || ApplyEffect(rule)
            || ApplyLook(rule, amount) || ApplyMechanism(rule, amount);
        if (!known) DevConsole.LogPlain($"Nothing does what this rule says: {rule}");
    }
}
