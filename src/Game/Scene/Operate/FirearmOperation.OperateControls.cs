/*
 * Turns a pressed control into something the firearm does. Handlers such as TakeRoundOut and
 * CockHammer refuse while a run is going on or the state forbids it, then play an action under a
 * message tag. That tag comes back to FinishAction when the action ends, and what depends on the
 * end, such as a cocked hammer or a full magazine, is set there and not here.
 */
namespace Lockwork.Game.Scene;

// The buttons that work the firearm.
public partial class FirearmOperation
{
    /// <summary>False for a control that has nothing to do with it.</summary>
    /// <param name="openSlot">The slot whose forms were offered when it was pressed; -1 for none.</param>
    internal bool HandleControl(ElementId element, ActivationKind kind, int openSlot)
    {
        // True means that the control belongs to the mechanism, not that anything happened: a
        // reload that is refused gives true as well.
        switch (element)
        {
            case ElementId.Trigger:
                MoveTrigger(kind);
                return true;
            case ElementId.ActionPause:
                scene.Slider.TogglePause();
                return true;
            case ElementId.Reload:
                Reload();
                return true;
            case ElementId.UnloadRound:
                TakeRoundOut();
                return true;
            case ElementId.HoldStart:
                HoldFirearm();
                return true;
            case ElementId.HoldEnd:
                // Nothing stops at once. GoOnHolding sees the change when the current piece ends,
                // and plays the closing action then.
                HoldActive = false;
                return true;
            case ElementId.SpinCylinder:
                SpinCylinder();
                return true;
            case ElementId.CockHammer:
                CockHammer();
                return true;
            case ElementId.CycleAction:
                CycleByHand();
                return true;
            default:
                return scene.Features.HandleControl(element, openSlot);
        }
    }

    private void MoveTrigger(ActivationKind kind)
    {
        // Letting go comes before the checks below, so that it works during a run or with an empty
        // magazine too.
        if (kind == ActivationKind.Clicked) ReleaseTrigger();
        if (kind != ActivationKind.Pressed || scene.Runs.Count > 0 || !CanFire()) return;
        bool firesOn = UsesRoundCounting(), repeats = (scene.Description.FeatureFlags & ModelFeatures.RepeatsShots) != 0;
        if ((firesOn || repeats) && TriggerHeld) return;
        // If there is a cocking action to play, the shot waits for its Cocked message; otherwise
        // it is fired at once.
        if (firesOn && PlayAction(scene.Description.ActionThree, MessageSubId.Cocked) != null) scene.SetViewFlag(ViewFlags.Cocking, true);
        else FireShot();
        if (firesOn)
        {
            if ((scene.Features.FeatureMask & SceneFeatures.Burst) != 0)
                PlayAction(scene.Description.Slots[GameDefs.FeatureIndex("repeat")], MessageSubId.AutomaticCycle, sender: GameDefs.FiringSender);
            AutoFireTimer = 0;
            BurstCount = 1;
        }
        // A firearm that fires once for each press leaves this false, so its next press isn't
        // taken for a held one.
        TriggerHeld = firesOn || repeats;
    }

    private void Reload()
    {
        if (scene.Runs.Count > 0)
        {
            // During a run the button only lets a half-way reload go on; any other run is left
            // alone.
            FindWaitingReload()?.TriggerFired = false;
            return;
        }
        if (!CanReload()) return;
        PlayReadyAction();
        if (scene.Description.ActionOne is { } reload) scene.Features.MarkTried(reload, 0);
        scene.Checklist.CompleteTask(SceneTask.Reload);
    }

    private void TakeRoundOut()
    {
        if (scene.Runs.Count > 0 || !CanUnloadRound()) return;
        // Counted down first, because GetUnloadAction chooses by what is left. From Unlimited on
        // the number stays.
        if (Rounds < Unlimited) Rounds--;
        FireRun = PlayAction(GetUnloadAction(), MessageSubId.None);
        OptionFlags |= OptionFlags.RoundTakenOut;
        scene.Checklist.CompleteTask(SceneTask.TakeRoundOut);
    }

    /// <summary>Some firearms have another movement for the last round, or for every other one.</summary>
    private ModelAction? GetUnloadAction()
    {
        ModelActionGroup group = scene.Features.RuleMode == 0 ? scene.Description.GroupThree : scene.Description.GroupFive;
        // With a capacity of 8, 7 left gives slot 1, 6 left gives 4, and 0 left gives 2, though
        // the difference of 8 is even too.
        int slot = Rounds == 0 ? 2 : (scene.Description.GetCapacity() - Rounds) % 2 == 0 ? 4 : 1;
        return group[slot] is { IsCopy: false, HasFrameRange: true } own ? own : scene.Description.ExtraActionThree;
    }

    private void SpinCylinder()
    {
        const OptionFlags busy = OptionFlags.CylinderSpins | OptionFlags.Cocked;
        if (scene.Runs.Count > 0 || !scene.Description.CyclesChambers || IsActionBlocked() || (OptionFlags & busy) != 0) return;
        OptionFlags |= OptionFlags.CylinderSpins;
        // With an action to play, the random turn waits for its CylinderSpin message. The flag
        // stays until FinishCylinderSpin clears it.
        if (PlayAction(scene.Description.ChamberActions[0], MessageSubId.CylinderSpin) == null) scene.Cylinder.SpinCylinderRandom();
        scene.Checklist.CompleteTask(SceneTask.SpinCylinder);
    }

    private void CockHammer()
    {
        if (scene.Runs.Count > 0 || !CanCycleChamber()) return;
        scene.Cylinder.ResetTurn();
        ModelAction?[] actions = scene.Description.ChamberActions;
        bool full = Rounds == scene.Description.GetCapacity() && actions[3] is { HasFrameRange: true };
        FireRun = PlayAction(actions[full ? 3 : 2], MessageSubId.ChamberStep);
        scene.Checklist.CompleteTask(SceneTask.CockHammer);
    }

    private void CycleByHand()
    {
        if (scene.Runs.Count > 0 || !MustCycleAction()) return;
        scene.SetViewFlag(ViewFlags.MustCycle, false);
        PlayAction(Rounds == 0 && scene.Description.ActionFour is { HasFrameRange: true } empty ? empty : scene.Description.ExtraActionFour, MessageSubId.None);
        scene.Checklist.CompleteTask(SceneTask.CycleByHand);
    }
}
