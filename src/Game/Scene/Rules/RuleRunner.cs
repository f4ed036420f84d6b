using Lockwork.Engine.Platform;

namespace Lockwork.Game.Scene;

// Everything that shows, sounds or changes on a firearm as its parts move is written in its description as rules.
public partial class RuleRunner(ModelScene scene)
{
    private ConsoleVariable? ruleLog;

    /// <summary>What the last rule for rounds or variants has changed.</summary>
    internal int ruleResult;

    /// <summary>The rule that is being done; null outside.</summary>
    public PartRule? CurrentRule { get; internal set; }

    /// <summary>Rules that switch nodes hide them, unless the console sets this.</summary>
    public bool RuleShowSwitch { get; set; }

    /// <summary>Takes back what rules have done to the model. Call it before those of its first frame.</summary>
    internal void ResetRules()
    {
        ResetLooks();
        scene.Description.ClearActionLinks();
        scene.Features.RuleMode = scene.Features.NumberedSetIndex = scene.Features.SecondSetIndex = 0;
    }

    /// <summary>How many frames earlier the rules for sounds are that the current part borrows from another one; 0 when it has its own.</summary>
    internal int SoundShift()
    {
        if (scene.Moves.CurrentPartObject?.Get<ModelPart>() is not { SoundSourceId: >= 0 } part) return 0;
        return scene.FindRendererByPartId(part.SoundSourceId) is { } source ? part.StartFrame - (source.Object.Get<ModelPart>()?.StartFrame ?? 0) : 0;
    }

    internal bool IsMeant(PartRule rule, int value, string key, int soundShift)
    {
        bool borrowed = soundShift != 0 && GameDefs.IsSpecialRuleAction(rule.Action)
            && value == rule.Value + soundShift && value >= scene.Moves.CurrentPartObject!.Get<ModelPart>()!.StartFrame;
        if (rule.Value != value && !borrowed) return false;
        return rule.Key == key || rule.Key.Length == 0 && (scene.Description.FeatureFlags2 & ModelFeatures2.StrictRuleKeys) == 0;
    }

    /// <summary>Once in a frame of the engine, and only under the rule's own conditions.</summary>
    internal bool TakesTurn(PartRule rule)
    {
        if (rule.LastFrame == Host.Clock.Frame) return false;
        rule.LastFrame = Host.Clock.Frame;
        if ((rule.Mask & 1u << Math.Clamp(scene.Features.SelectorPosition, 0, 4)) != 0) return false;
        return (rule.Mask2 & GameDefs.RuleFlagTest) == 0 || scene.IsSlowMotionFiring();
    }

    internal void LogRule(PartRule rule, int value, string key)
    {
        ruleLog ??= DevConsole.RegisterVariable("rule_log", ConsoleVariableType.Int, "0", ConsoleVariableFlags.SetByContent);
        if (ruleLog.GetInt() > 0) DevConsole.PrintForced($"Rule of {key} at {value}: {rule}");
    }

    internal void Apply(PartRule rule, float amount, bool forced)
    {
        bool known = ApplyVisibility(rule, amount) || ApplySound(rule, amount, forced) || ApplyEffect(rule)
            || ApplyLook(rule, amount) || ApplyMechanism(rule, amount);
        if (!known) DevConsole.LogPlain($"Nothing does what this rule says: {rule}");
    }
}
