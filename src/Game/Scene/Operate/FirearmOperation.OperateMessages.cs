/*
 * Takes what runs, the slider and the queue report, and moves the firearm's state on.
 * HandleRunMessage sorts by message: steps go to the slider or the rules, a finished run is
 * cleared away, and a fired timer goes to FinishAction, which picks by tag what follows. That can
 * start another action, whose end comes back here; holding and repeated shots go round in this way
 * until the player lets go. FireRun, OptionFlags and Rounds are shared with the controls.
 */
namespace Lockwork.Game.Scene;

// What runs, the slider and the queue tell the firearm's mechanism.
public partial class FirearmOperation
{
    /// <summary>Steps and ends of runs, nodes that a rule shows or hides, and the slider.</summary>
    internal void HandleRunMessage(MessageId id, MessageSubId subId, int value, MessageArg? arg)
    {
        switch (id)
        {
            case MessageId.NoRunsLeft:
                // Nodes that are hidden at rest depend on there being no runs, so they are settled
                // again when the last one is gone.
                UpdateRoundNodes();
                scene.Hud.RefreshHud();
                break;
            // A run that still has Hold left is passed over. The action being shown goes to the
            // slider; another run has its rules carried out here.
            case MessageId.RunStep when arg is MessageTimer { Hold: <= 0 } run:
                if (run == ActionRun) StepActionRun(run);
                else scene.RunRulesForSteps(run);
                break;
            case MessageId.NodeVisibilityChanged when scene.Slider.RulesFrame != null && arg is NodeMessageArg change:
                // A value of 0 means that the node was shown before the change, so that is what
                // going back restores.
                RecordVisibility(change.Node, change.ReasonBit, wasShown: value == 0);
                break;
            case MessageId.SliderPressed or MessageId.SliderMoved or MessageId.SliderReleased when value == (int)ElementId.ActionSlider:
                scene.Slider.Handle(id, (arg as FloatArg)?.Number ?? 0);
                break;
            case MessageId.RunFinished when arg is MessageTimer run:
                FinishRun(run);
                break;
            case MessageId.TriggerFrameCrossed when (arg as TimerArg)?.Timer is { } waiting:
                WaitForPlayer(waiting);
                break;
            case MessageId.TimerFired:
                FinishAction(subId, (arg as TimerArg)?.Timer.Name ?? "");
                break;
        }
    }

    /// <summary>A reload can stop half-way, until a tap lets it go on.</summary>
    private void WaitForPlayer(MessageTimer run)
    {
        if (!run.Name.StartsWith(ActionKeys.Reload, StringComparison.Ordinal)) return;
        UiManager.Instance.FindControl(ElementId.Reload)?.SetText(UiManager.Instance.Translate("button_go_on"));
        // Over the sights the reload doesn't wait for the player: the press made here stands in
        // for the tap.
        if (IsBackdropFiring()) scene.Hud.PressFromModel(ElementId.Reload, ActivationKind.Clicked);
    }

    private void StepActionRun(MessageTimer run)
    {
        scene.Slider.StepAction(run, run.PreviousPosition, run.CurrentFrame);
        // FireRun is also set for cocking, holding and unloading, so the cylinder gets the frames
        // of those too.
        if (run == FireRun) scene.Cylinder.TurnCylinderForFrame(run.CurrentFrame);
        scene.Slider.ActionProgress?.Value = run.Percent;
    }

    private void RecordVisibility(ModelNode node, HideReasons reason, bool wasShown) => scene.Slider.AddPartState(() => node.SetVisible(wasShown, reason));

    private void FinishRun(MessageTimer run)
    {
        // Its cycle goes on alone, if it has some way to go yet.
        run.Next?.Hold = 0;
        // One run can be both FireRun and ActionRun, so a match here must not end the method.
        if (run == FireRun) FireRun = null;
        if (run != ActionRun) return;
        scene.Slider.RemoveActionControls();
        EndActionRun();
    }

    /// <summary>An action has come to its end: what follows from it.</summary>
    /// <param name="name">Its key in the description.</param>
    internal void FinishAction(MessageSubId tag, string name = "")
    {
        switch (tag)
        {
            case MessageSubId.OpeningAction:
                scene.FinishOpening();
                break;
            case MessageSubId.ReadyAction:
                UiManager.Instance.FindControl(ElementId.Reload)?.SetText(UiManager.Instance.Translate("button_reload"));
                FillMagazine();
                scene.Looks.ShowHintParts(moves: false);
                break;
            case MessageSubId.Shot:
                FinishShot(name);
                break;
            case MessageSubId.ChamberStep:
                FinishChamberStep();
                break;
            case MessageSubId.CylinderSpin:
                // The random turn starts only now. CylinderSpins stays set, and blocks firing,
                // until CylinderSettled comes.
                scene.Cylinder.SpinCylinderRandom();
                scene.Hud.RefreshHud();
                break;
            case MessageSubId.CylinderSettled:
                FinishCylinderSpin();
                break;
            case MessageSubId.Cocked:
                scene.SetViewFlag(ViewFlags.Cocking, false);
                FireShot();
                // The time until the next shot begins with this one, not with the frame.
                AutoFireTimer = -(FireRun?.Late ?? 0);
                break;
            case MessageSubId.HoldStarted or MessageSubId.HoldLoopEnded:
                scene.Checklist.CompleteTask(SceneTask.Hold);
                // Comes round after each loop: HoldActive decides between another loop and the
                // closing action, which ends with HoldEnded.
                GoOnHolding();
                break;
            case MessageSubId.HoldEnded:
                scene.Checklist.CompleteTask(SceneTask.Release);
                scene.Hud.RefreshHud();
                break;
            case MessageSubId.VariantTakenBack:
                scene.Features.PlayFeatureStep();
                ViewerCamera.Instance?.RebakeShadow();
                break;
            case MessageSubId.FeatureSwitched:
                scene.Camera.AfterSwitch();
                ViewerCamera.Instance?.RebakeShadow();
                scene.Looks.ShowHintParts(moves: false);
                break;
        }
    }

    /// <summary>The hammer stands ready, and the next chamber before the barrel.</summary>
    private void FinishChamberStep()
    {
        scene.Cylinder.TurnCylinder();
        // While this is set, CanCycleChamber and CanReload give false; FinishShot clears it.
        OptionFlags |= OptionFlags.Cocked;
        scene.Cylinder.NextChamber();
        FireRun = null;
        scene.Hud.RefreshHud();
    }

    internal void FinishCylinderSpin()
    {
        OptionFlags &= ~OptionFlags.CylinderSpins;
        scene.Hud.RefreshHud();
    }

    private void FinishShot(string name)
    {
        if (scene.IsSlowMotionFiring()) scene.Checklist.CompleteTask(SceneTask.FireSlowly);
        // Cleared before RepeatShot, which may put the run of the next shot here.
        FireRun = null;
        if (scene.Description.CyclesChambers)
        {
            OptionFlags &= ~OptionFlags.Cocked;
            scene.Cylinder.TurnCylinder();
            scene.Hud.RefreshHud();
        }
        RepeatShot(name);
        // Does nothing while the trigger is held. It may use up the last round, so the check for
        // an empty firearm comes after it.
        FeedNextRound();
        // Over the sights nobody wants to look for a button.
        if (IsBackdropFiring() && Rounds == 0) ModelScene.PostMessage(0.01f, MessageSubId.PressReload);
    }

    /// <summary>Queued messages of the mechanism.</summary>
    internal void HandleTimer(MessageSubId subId, int value)
    {
        switch (subId)
        {
            case MessageSubId.HideRuleNodes:
                scene.Rules.EndFlash(value);
                break;
            case MessageSubId.PressReload:
                // FinishShot posts this a moment after the last round over the sights; Reload
                // still checks whether it can.
                scene.Hud.PressFromModel(ElementId.Reload, ActivationKind.Clicked);
                break;
        }
    }
}
