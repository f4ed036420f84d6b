namespace Lockwork.Game.Scene;

// One shot, and many.
public partial class FirearmOperation
{
    /// <summary>The shot that is being shown, or what goes on while something is held.</summary>
    public MessageTimer? FireRun { get; private set; }

    public int ShotCount { get; private set; }
    public bool ShotInProgress { get; private set; }
    public bool TriggerHeld { get; private set; }

    /// <summary>The firearm does something as long as it is held.</summary>
    public bool HoldActive { get; private set; }

    /// <summary>Shots of this burst.</summary>
    public int BurstCount { get; private set; }

    /// <summary>Seconds since the last automatic shot.</summary>
    private float AutoFireTimer { get; set; }

    /// <summary>The same, when the action began that is being shown.</summary>
    private float autoFireStart;

    public void FireShot()
    {
        if (Rounds == 0 && !scene.Description.CyclesChambers) return;
        WindUpRuns();
        ShotCount++;
        ShotInProgress = true;
        if (scene.Description.CyclesChambers) scene.Cylinder.AdvanceChamber();
        else UseRound();
        scene.Checklist.CompleteTask((scene.Features.FeatureMask & SceneFeatures.FiresOn) switch
        {
            SceneFeatures.Burst => SceneTask.FireBurst,
            0 => SceneTask.Fire,
            _ => SceneTask.FireAutomatic,
        });
        FireRun = PlayAction(GetFireAction(), MessageSubId.Shot);
        // Between two shots a held trigger would twitch: it is pulled right after the first frame.
        if (TriggerHeld && FireRun is { } shot) scene.ApplyAnimationFrame(shot.CurrentFrame + 0.05f, shot.Objects, null, shot.Name);
        if ((scene.Description.FeatureFlags & ModelFeatures.NoCycle) == 0 && Rounds > 0) StartActionCycle(ActionCycleKind.ByState, RuleWords.ShotCycle);
        ShotInProgress = false;
        OptionFlags &= ~OptionFlags.RoundTakenOut;
        bool byHand = (scene.Features.FeatureMask & (SceneFeatures.ManualCycling | SceneFeatures.FiresOn)) == SceneFeatures.ManualCycling;
        if (byHand && (scene.Description.FeatureFlags2 & ModelFeatures2.FireModeKnown) == 0) scene.SetViewFlag(ViewFlags.MustCycle, true);
        scene.Hud.RefreshHud();
    }

    /// <summary>Once a frame while the firearm is operated: fires on, and turns the cylinder.</summary>
    /// <param name="seconds">Of the scene's own time.</param>
    public void StepFiring(float seconds)
    {
        if (!IsShotDue(seconds))
        {
            scene.Cylinder.StepCylinderSpin();
            return;
        }
        FireShot();
        bool burst = (scene.Features.FeatureMask & SceneFeatures.Burst) != 0;
        if (burst) BurstCount++;
        if (Rounds > 0 && !(burst && BurstCount >= scene.Description.BurstLength)) return;
        TriggerHeld = false;
        if (burst && Rounds == 0) scene.CancelRunsOf(GameDefs.FiringSender);
    }

    /// <summary>Also for a press whose release nobody hears. A burst comes to its end all the same.</summary>
    public void ReleaseTrigger()
    {
        if ((scene.Features.FeatureMask & SceneFeatures.Burst) == 0) TriggerHeld = false;
    }

    /// <summary>The next automatic shot is as far as the action, which the slider has moved.</summary>
    /// <param name="passed">Seconds of the action.</param>
    internal void LeadAutoFire(float passed) => AutoFireTimer = autoFireStart + passed;

    /// <summary>As if nobody had ever fired.</summary>
    internal void ResetFiring()
    {
        EndActionRun();
        scene.Slider.RemoveActionControls();
        FireRun = null;
        OptionFlags = OptionFlags.None;
        TriggerHeld = HoldActive = ShotInProgress = false;
        ShotCount = BurstCount = 0;
        AutoFireTimer = 0;
    }

    /// <summary>The time until the next shot goes on only while the trigger is held, and no moment is.</summary>
    private bool IsShotDue(float seconds)
    {
        if (!TriggerHeld || (scene.Description.FeatureFlags & ModelFeatures.RepeatsShots) != 0) return false;
        if (ActionRun is { Hold: > 0 } || scene.FindRunByTag(MessageSubId.Cocked) != null) return false;
        AutoFireTimer += seconds;
        if (AutoFireTimer < scene.Description.ShotInterval) return false;
        AutoFireTimer %= scene.Description.ShotInterval;
        return true;
    }

    /// <summary>What still moves comes to its end at once and in silence: its last case flies for the shot before.</summary>
    private void WindUpRuns()
    {
        for (int i = 0; i < scene.Runs.Count;)
        {
            MessageTimer run = scene.Runs[i];
            if (run.Sender == GameDefs.FiringSender)
            {
                i++;
                continue;
            }
            int step = run.Speed < 0 ? -1 : 1, end = step > 0 ? run.Last : run.First;
            for (int frame = (int)run.CurrentFrame; !run.Stopped && (end - frame) * step > 0;)
                scene.RunPartRules(frame += step, run.Name, forced: true, run.Speed, log: true);
            scene.ApplyAnimationFrame(end, run.Objects, null, run.Name);
            scene.RemoveRun(run);
        }
    }

    private void UseRound()
    {
        if (Rounds >= Unlimited) return;
        Rounds--;
        UpdateRoundsLabel();
        if (Rounds == 0) scene.Checklist.CompleteTask(SceneTask.FireLastRound);
    }
}
