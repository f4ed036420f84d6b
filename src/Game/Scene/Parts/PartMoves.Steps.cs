namespace Lockwork.Game.Scene;

// Parts on their way: each frame takes them a step further, up to their arrival.
public partial class PartMoves
{
    /// <summary>Seconds after the last part until the player is told.</summary>
    private const float FinishDelay = 2.5f;

    // Speeds of a part whose player can't wait.
    private const float LeastHurry = 7, MostHurry = 9;

    private const float ReframeTime = 0.5f;

    /// <summary>How much further than usual the finished firearm stands: the window with the result lies below it.</summary>
    private const float ResultDistance = 1.12f;

    /// <summary>Of that window and the margin below it, in GUI units.</summary>
    private const float ResultHeight = 185;

    /// <summary>Names of the tracks of parts that move together, by their slots.</summary>
    private readonly List<string> moveTracks = [];

    /// <summary>Once a frame.</summary>
    public void StepMovingParts()
    {
        if (scene.CurrentScreen == SceneScreen.ResumeCountdown) scene.Windows.ResumeFromMenu();
        if (!scene.IsInActivityView() || UiManager.Instance.CurrentLayer != 0) return;
        for (int i = 0; i < MovingParts.Count;)
        {
            ModelPart part = MovingParts[i];
            if (!StepMove(part)) i++;
            else Arrive(part);
        }
        scene.Selection.StepOverview();
    }

    /// <summary>Stops the part that moves, or hurries it on, whichever the activity is about. True when that did something.</summary>
    public bool CheckTimingStop()
    {
        if (MovingParts.Count == 0 || TimeScale.Get() != 1) return false;
        if (scene.IsTimingDrill())
        {
            if (!scene.TimingDrill.StopTimedPart()) return false;
        }
        else if (scene.Activity is SceneActivity.TimedStripAndAssemble or SceneActivity.StripAndAssemble or SceneActivity.Disassemble or SceneActivity.Assemble)
        {
            GoOnAt(Util.RandomRange(LeastHurry, MostHurry));
            UiManager.Instance.SetControlVisible(ElementId.StopPart, false);
        }
        else return false;
        scene.Taps.ConsumeTap();
        return true;
    }

    /// <param name="pause">Seconds for which the parts stand still before.</param>
    internal void GoOnAt(double speed, double pause = 0)
    {
        TimeScale.Set(speed);
        StopTimer.Set(pause);
    }

    /// <summary>True when the part is there.</summary>
    private bool StepMove(ModelPart part)
    {
        float seconds = scene.GetScaledDeltaTime();
        double speed = TimeScale.Get();
        if (speed < 1 && StopTimer.Get() > 0)
        {
            StopTimer.Subtract(seconds);
            speed = 0;
        }
        float step = (float)speed * seconds * part.Speed * ModelPart.FrameRate;
        bool off = MoveDirection > 0;
        part.Frame = off ? MathF.Min(part.Frame + step, part.EndFrame) : MathF.Max(part.Frame - step, part.StartFrame);
        bool arrived = part.Frame == (off ? part.EndFrame : part.StartFrame);
        part.Progress = ProgressOf(part);

        float shown = arrived || (part.Flags2 & PartFlags2.EvenPace) != 0 ? part.Frame : Util.EaseBetween(part.Frame, part.StartFrame, part.EndFrame);
        scene.RunRulesForSteps(part.LastFrame, shown, "");
        part.LastFrame = (int)shown;
        SamplePartTrack(shown, part, TrackOf(part));
        scene.Camera.FollowMovingPart(part);
        return arrived;
    }

    /// <summary>Of the way that the part goes now, 0 to 1.</summary>
    private float ProgressOf(ModelPart part)
    {
        if (!part.HasFrameRange) return 1;
        float way = (part.Frame - part.StartFrame) / (part.EndFrame - part.StartFrame);
        return MoveDirection > 0 ? way : 1 - way;
    }

    private string TrackOf(ModelPart part)
    {
        if (part.TrackName is { } own) return own;
        while (moveTracks.Count <= part.MoveSlot) moveTracks.Add("part" + Util.FormatInt(moveTracks.Count));
        return moveTracks[part.MoveSlot];
    }

    private void Arrive(ModelPart part)
    {
        bool off = MoveDirection > 0;
        TimeScale.Set(1);
        MovingParts.Remove(part);
        scene.Hud.ShowFastForwardButton(false);
        scene.Run.AppendActivityLogLine($"{(off ? "off" : "on")} {part.Id}");
        if (off) CountOff(part);
        else CountOn(part);
        scene.DrillHud.UpdateDrillResultLabel();
        UnmarkArrived(part);
        if (scene.HasViewFlag(ViewFlags.GuidesOn)) scene.Selection.GiveHint();
    }

    private void CountOff(ModelPart part)
    {
        scene.Run.PartsAttached.Subtract(MarkChildrenTaken(part.Object));
        scene.Hud.UpdatePartCounter();
        if (!IsDisassemblyDirection()) return;
        if (scene.Run.PartsAttached.Get() == 0) Finish(MessageSubId.TakenApart, assembled: false);
        else if (AutoNext && ProposeNextPart(part) is { } next) scene.Selection.Propose(next);
    }

    private void CountOn(ModelPart part)
    {
        foreach (ModelPart other in scene.Parts)
            if (other.IsMoved && other.MoveStamp == part.MoveStamp && (!other.HasFrameRange || !other.IsDescendantOf(part.Object)))
                other.Flags &= ~PartFlags.Moved;
        part.Flags &= ~PartFlags.Moved;
        MoveCount++;
        scene.Run.PartsAttached.Add(part.CountWeight);
        scene.Hud.UpdatePartCounter();
        if (scene.Run.PartsAttached.Get() == scene.Run.PartTotal.Get() && !IsDisassemblyDirection()) Finish(MessageSubId.Assembled, assembled: true);
    }

    /// <summary>The view moves back to all parts, and a little later the player hears that it is done.</summary>
    private void Finish(MessageSubId notice, bool assembled)
    {
        scene.TimingDrill.ForgetVerdict();
        scene.Selection.StopLooking();
        scene.Run.AppendActivityLogLine(assembled ? "assembled" : "taken apart");
        if (scene.Activity != SceneActivity.Challenge || !ModelScene.SpinningChallenge)
        {
            if (assembled && scene.IsTimed()) scene.Camera.FrameForActivity(assembled, ReframeTime, ResultDistance, ResultHeight);
            else scene.Camera.FrameForActivity(assembled, ReframeTime);
        }
        ModelScene.PostMessage(FinishDelay, notice);
        AppController.Instance?.Results.KeepEndedRun();
    }

    private SceneObject? ProposeNextPart(ModelPart taken)
    {
        if (taken.NextPartIds is [var id, ..] && scene.FindRendererByPartId(id)?.Object is { } named && ModelPart.CanDetach(named)) return named;
        return CollectAvailablePart(onlyProposable: true);
    }

    private void UnmarkArrived(ModelPart part)
    {
        // Unmarking the part itself forgets its stamp.
        uint stamp = part.SelectionStamp;
        foreach (ModelNode node in scene.Nodes)
            if (node.SelectionStamp == stamp && node.HasStateFlag(NodeFlags.Highlighted)) node.SetStateFlag(NodeFlags.Highlighted, false);
        if (scene.Selection.CurrentPartObject == part.Object) scene.Selection.ClearSelection();
        else if (scene.IsSpeedDrill() && scene.Selection.CurrentPartObject is { } chosen && !IsPartMoving(chosen) && ModelPart.CanDetach(chosen) != scene.Selection.CurrentPartDetachable)
        {
            // What has arrived lets it go, or holds it.
            scene.Selection.ClearSelection();
            scene.Selection.SelectPart(chosen);
        }
        else scene.Hud.RefreshHud();
    }
}
