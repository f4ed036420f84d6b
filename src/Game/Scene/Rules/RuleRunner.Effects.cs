using System.Globalization;
using System.Numerics;

namespace Lockwork.Game.Scene;

// Rules for what a shot throws out: fire, cases and what follows them.
public partial class RuleRunner
{
    /// <summary>Seconds for which a flash is seen.</summary>
    internal const float FlashSeconds = 0.05f;

    /// <summary>Thousandths of a second. What flies longer would still be there after many shots.</summary>
    private const float LongestFling = 60_000;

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
                scene.SetNodesVisible(scene.Features.GetRuleTargetName(rule.Target), false);
                SetPendingFlash(null);
                return true;
            case RuleAction.Eject or RuleAction.EjectSteady:
                scene.Operation.EjectCasing(rule.Value, rule.Target, side: 0, steady: rule.Action == RuleAction.EjectSteady);
                return true;
            case RuleAction.EjectSecond or RuleAction.EjectSecondSteady:
                scene.Operation.EjectCasing(rule.Value, rule.Target, side: 1, steady: rule.Action == RuleAction.EjectSecondSteady);
                return true;
            case RuleAction.Fling:
                FlingCopy(rule);
                return true;
            case RuleAction.ScrollStrip:
                RunStrip(rule);
                return true;
            default:
                return false;
        }
    }

    /// <summary>
    /// The target is a node, how far a copy of it flies ahead, in how many thousandths of a second, and how fast it turns: a bullet. Only slow motion
    /// lets one see it.
    /// </summary>
    private void FlingCopy(PartRule rule)
    {
        if (scene.Cylinder.IsChamberSpent()) return;
        string[] pieces = rule.Pieces();
        float turn = 0;
        if (pieces.Length < 3 || !Util.TryParseFloat(pieces[1], out float way) || !Util.TryParseFloat(pieces[2], out float time) || time is not (> 0 and <= LongestFling)
            || pieces.Length > 3 && !Util.TryParseFloat(pieces[3], out turn) || scene.FindNodeRenderer(pieces[0]) is not { Mesh: not null } node)
        {
            DevConsole.LogPlain($"Nothing can fly like this: {rule}");
            return;
        }
        string name = string.Create(CultureInfo.InvariantCulture, $"{ModelNames.FlungPrefix}{scene.Operation.ShotCount} {rule.Value}");
        if (MeshGhostRegistry.Instance.Find(name) is { } known)
        {
            known.StartPoint = node.Transform.Position;
            return;
        }
        float seconds = time / 1000;
        MeshGhostRegistry.Instance.Add(new MeshGhost(name, node.Object)
        {
            StartTime = scene.SceneTime, StartPoint = node.Transform.Position, Velocity = new(-way / seconds, 0, 0), Axis = Vector3.UnitX,
            Duration = seconds, SpinRate = turn, Visible = scene.IsSlowMotionFiring(),
        });
    }

    /// <summary>The target is how many pictures of the strip run by, and in how many thousandths of a second.</summary>
    private void RunStrip(PartRule rule)
    {
        if (scene.Cylinder.IsChamberSpent()) return;
        if (rule.Pieces() is not [var way, var time, ..] || !Util.TryParseFloat(way, out float distance) || !Util.TryParseFloat(time, out float duration))
        {
            DevConsole.LogPlain($"A strip needs a way and a time: {rule}");
            return;
        }
        if (NamedFlagList.Instance.Find(TextureScroller.TaskName) is { } running) NamedFlagList.Instance.Remove(running);
        if (scene.ScrollRenderer != null) NamedFlagList.Instance.Add(new TextureScroller(scene, distance, duration / 1000));
    }

    /// <summary>Turned differently each time. Shown slowly it lasts until a rule of its own hides it.</summary>
    private void ShowFlash(PartRule rule)
    {
        if ((scene.Features.FeatureMask & SceneFeatures.Suppressor) != 0 || scene.HasViewFlag(ViewFlags.Xray) || scene.Cylinder.IsChamberSpent()) return;
        if (scene.FindNodeRenderer(scene.Features.GetRuleTargetName(rule.Target))?.Object.Get<ModelNode>() is not { } flash)
        {
            DevConsole.LogPlain($"The model has no {scene.Features.GetRuleTargetName(rule.Target)} to flash");
            return;
        }
        SceneLooks.ShowPartTree(flash.Object, hide: false, HideReasons.Scene, recursive: false);
        flash.SetSpinSpeed(Util.RandomRange(0, 360));
        flash.ApplySpin();
        if (!scene.IsSlowMotionFiring()) ModelScene.PostMessage(FlashSeconds, MessageSubId.HideRuleNodes, rule.Id);
        SetPendingFlash(rule);
    }

    /// <summary>The slider may come back to a moment in which it shone: whoever then ends slow motion must still see it go out.</summary>
    private void SetPendingFlash(PartRule? flash)
    {
        PartRule? before = PendingSpinRule;
        scene.Slider.AddPartState(() => PendingSpinRule = before);
        PendingSpinRule = flash;
    }

    /// <param name="ruleId">Of the rule that has lit it.</param>
    internal void EndFlash(int ruleId)
    {
        if (scene.Description.Rules.Find(rule => rule.Id == ruleId) is not { } flash) return;
        scene.SetNodesVisible(scene.Features.GetRuleTargetName(flash.Target), false);
        PendingSpinRule = null;
    }
}
