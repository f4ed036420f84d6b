namespace Lockwork.Game.Scene;

// Playing what the firearm can do.
public partial class FirearmOperation
{
    /// <summary>The action that is being shown, if any.</summary>
    public MessageTimer? ActionRun { get; set; }

    /// <summary>By the scene's clock.</summary>
    public double ActionStartTime { get; private set; }

    /// <summary>Seconds.</summary>
    public float ActionDuration { get; private set; }

    /// <summary>No action is being shown.</summary>
    public bool IsAnimationIdle() => ActionRun == null;

    /// <summary>Gives the run; null when there is nothing to play, or it is being played already.</summary>
    /// <param name="tag">Comes with the message at the end. An automatic cycle runs beside what is played.</param>
    public MessageTimer? PlayAction(ModelAction? action, MessageSubId tag, bool reverse = false, MessageSender? sender = null)
    {
        action = action?.LinkedAction ?? action;
        if (action is not { HasFrameRange: true, Disabled: false }) return null;
        float speed = reverse ? -action.Rate : action.Rate;
        if (scene.StartRun(action.Name, action.Nodes, action.StartFrame, action.EndFrame, action.ExtraFrame, 1, speed, tag, sender) is not { } run) return null;
        if (!reverse) action.PlayCount++;
        if (tag != MessageSubId.AutomaticCycle)
        {
            EndActionRun();
            ActionRun = run;
            // What follows from another run's end is stepped in the same frame still, for the rest of it.
            ActionStartTime = scene.CurrentRun == null ? scene.SceneTime : scene.SceneTime - scene.GetScaledDeltaTime() + run.Late;
            ActionDuration = action.FrameCount / action.Rate;
            cycleSpeed = action.Weight;
            autoFireStart = AutoFireTimer;
            scene.Slider.Begin();
        }
        scene.RunPartRules(reverse ? action.EndFrame : action.StartFrame, action.Name, forced: false, reverse ? -1 : 1, log: true);
        UpdateRoundNodes();
        if ((action.Flags & ActionFlags.FreesSpares) != 0) scene.SetFlagOnNodes(ModelNames.SparePrefix, NodeFlags.OwnBranch, true, recursive: false);
        if (tag != MessageSubId.AutomaticCycle && scene.IsSlowMotionFiring()) scene.Slider.BuildActionProgress();
        return run;
    }

    private void EndActionRun()
    {
        // Another one takes its place, as when the cylinder comes to rest: nothing else would ever let go of it.
        scene.Slider.LetGo();
        ActionRun = null;
        scene.Cylinder.EndShot();
    }

    /// <summary>The model is closed: what it showed isn't there to be ended.</summary>
    internal void Forget()
    {
        ActionRun = FireRun = null;
        scene.Slider.PartStates.Clear();
    }

    /// <summary>Loads the firearm, in the way that its state asks for.</summary>
    public void PlayReadyAction()
    {
        bool loaded = Rounds > 0 || scene.Description.CyclesChambers;
        scene.SetViewFlag(ViewFlags.MustCycle, false);
        PlayAction(loaded ? scene.Description.ActionOne : scene.Description.ActionTwo, MessageSubId.ReadyAction);
        scene.Looks.ShowHintParts(moves: null);
    }

    /// <summary>How the next shot looks: by the mode of fire, and differently when it was the last round.</summary>
    private ModelAction? GetFireAction()
    {
        ModelActionGroup group = (scene.Features.FeatureMask & SceneFeatures.FiresOn) != 0 ? scene.Description.GroupTwo
            : (scene.Features.FeatureMask & SceneFeatures.ManualCycling) != 0 ? scene.Description.GroupFour
            : scene.Description.GroupOne;
        if (!group.IsValid) group = scene.Description.GroupOne;
        if (Rounds == 0 && !scene.Description.CyclesChambers && group[2] is { HasFrameRange: true } last) return last;
        return group == scene.Description.GroupTwo ? AlternateShot() ?? group[1] : group[1];
    }

    /// <summary>Some firearms look a little different from shot to shot while they fire on; null for all others.</summary>
    private ModelAction? AlternateShot()
    {
        const int first = 5, most = 3;
        int count = 0;
        while (count < most && scene.Description.GroupTwo[first + count] is { HasFrameRange: true }) count++;
        return count == 0 ? null : scene.Description.GroupTwo[first + ShotCount % count];
    }
}
