namespace Lockwork.Game.Scene;

/// <summary>The slider of slow motion: it takes the moment in hand, forwards and backwards.</summary>
public partial class ActionSlider(ModelScene scene)
{
    /// <summary>The frame of the action whose rules are being done; null outside.</summary>
    public float? RulesFrame { get; private set; }

    /// <summary>Where what runs beside the action stood when the action began.</summary>
    private float sideRunStart;

    /// <summary>What the rules have changed since the action began, in that order: the slider takes it back from the end.</summary>
    public List<PartStateRecord> PartStates { get; } = [];

    /// <summary>Call it for each change that a rule makes, with what undoes it.</summary>
    public void AddPartState(Action takeBack)
    {
        if (RulesFrame is { } frame) PartStates.Add(new(frame, takeBack));
    }

    /// <summary>An action begins.</summary>
    internal void Begin() => sideRunStart = scene.FindRunByTag(MessageSubId.AutomaticCycle)?.Position ?? 0;

    /// <summary>The action is over, or another one takes its place.</summary>
    internal void LetGo()
    {
        if (scene.Operation.ActionRun is { Hold: > 0 } held) HoldAction(held, 0);
        PartStates.Clear();
    }

    /// <param name="percent">Of the action.</param>
    public void ScrubActionRun(float percent)
    {
        if (scene.Operation.ActionRun is not { } run) return;
        try
        {
            float from = run.Position;
            run.Percent = percent;
            if ((run.Position - from) * run.Speed >= 0) StepAction(run, from, run.Position);
            else TakeBackTo(run);
            LeadSideRuns(run);
            scene.SceneTime = scene.Operation.ActionStartTime + SecondsTo(run, run.Position);
            scene.Cylinder.TurnCylinderForFrame(run.Position);
        }
        catch (Exception e)
        {
            UiManager.Report(9962, e);
        }
    }

    /// <summary>What runs beside the action waits with it.</summary>
    public void SyncActionHold()
    {
        if (scene.FindRunByTag(MessageSubId.AutomaticCycle) is { } side) side.Hold = scene.Operation.ActionRun?.Hold ?? 0;
    }

    /// <summary>Does the rules of all frames on the way, each at its own time: what flies out of the firearm begins to fly exactly then.</summary>
    internal void StepAction(MessageTimer run, float from, float to)
    {
        double now = scene.SceneTime;
        int frame = (int)from, last = (int)to, step = run.Speed < 0 ? -1 : 1;
        try
        {
            while ((last - frame) * step > 0)
            {
                frame += step;
                RulesFrame = frame;
                scene.SceneTime = scene.Operation.ActionStartTime + SecondsTo(run, frame);
                scene.RunPartRules(frame, run.Name, forced: false, step, log: true);
            }
            RulesFrame = to;
            scene.Operation.LeadCycle(run);
        }
        finally
        {
            RulesFrame = null;
            scene.SceneTime = now;
        }
    }

    /// <summary>Undoes all that happened after the moment at which the action stands now.</summary>
    private void TakeBackTo(MessageTimer run)
    {
        int step = run.Speed < 0 ? -1 : 1, frame = (int)run.Position;
        while (PartStates is [.., var last] && (last.Frame - frame) * step > 0)
        {
            PartStates.RemoveAt(PartStates.Count - 1);
            last.TakeBack();
        }
        scene.Operation.LeadCycle(run);
    }

    /// <summary>From the action's beginning.</summary>
    private static float SecondsTo(MessageTimer run, float frame) => MathF.Abs((frame - (run.Speed < 0 ? run.Last : run.First)) / run.Speed);

    /// <summary>The next automatic shot, and a burst's own movement, are as far as the action.</summary>
    private void LeadSideRuns(MessageTimer run)
    {
        float passed = SecondsTo(run, run.Position);
        scene.Operation.LeadAutoFire(passed);
        if (scene.FindRunByTag(MessageSubId.AutomaticCycle) is { } side) side.Position = Math.Clamp(sideRunStart + passed * side.Speed, side.First, side.Last);
    }
}
