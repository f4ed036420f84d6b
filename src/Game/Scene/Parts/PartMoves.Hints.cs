namespace Lockwork.Game.Scene;

// Help while parts move: the last move taken back, the next part pointed out, and fast motion.
public partial class PartMoves
{
    /// <summary>Seconds in which one sees what will be taken back.</summary>
    private const float UndoDelay = 0.5f;

    /// <summary>What a hint costs where time counts.</summary>
    private const double HintSeconds = 30;

    // Speeds of a part whose player can't wait.
    private const float LeastHurry = 7, MostHurry = 9;

    /// <summary>Marks the part that was moved last; a moment later it goes back.</summary>
    public void Undo()
    {
        if (MovingParts.Count > 0 || MoveHistory.Count == 0 || ModelScene.IsMessageQueued(MessageSubId.Undo)
            || ModelScene.IsMessageQueued(MessageSubId.TakenApart) || ModelScene.IsMessageQueued(MessageSubId.Assembled)) return;
        ModelPart part = MoveHistory[^1];
        MoveHistory.RemoveAt(MoveHistory.Count - 1);
        ModelScene.PostMessage(UndoDelay, MessageSubId.Undo);
        ClearSelection();
        UndoInProgress = true;
        SelectPart(part.Object);
        UndoInProgress = false;
    }

    /// <summary>Takes the camera to the next part that can move, and marks it.</summary>
    /// <param name="ask">The player wanted it, and is told first what it costs.</param>
    public void GiveHint(bool ask = false, bool focus = false)
    {
        if (MovingParts.Count > 0) return;
        if (CurrentPartObject != null && ModelPart.CanDetach(CurrentPartObject))
        {
            LookAtCurrentPart();
            return;
        }
        if (CollectAvailablePart() is not { } next) return;
        bool costsTime = scene.Activity is SceneActivity.SpeedDrill or SceneActivity.TimedStripAndAssemble;
        if (ask && costsTime && scene.Run.HintsUsed.Get() == 0)
        {
            scene.PushScreen();
            scene.Windows.ShowScreen(SceneScreen.ConfirmHint);
            return;
        }
        if (IsCleanRun()) FlashBadge(ElementId.CleanRunBadge);
        if (IsBelowTapWarning()) FlashBadge(ElementId.CalmRunBadge);
        scene.Run.HintsUsed.Add(1);
        if (costsTime)
        {
            (IsDisassemblyDirection() ? scene.Run.DisassemblyTime : scene.Run.AssemblyTime).Add(HintSeconds);
            scene.Run.LogActivityEvent("hint");
        }
        ClearSelection();
        SelectPart(next, focus: focus);
    }

    /// <summary>Whoever takes this firearm apart for the first time sees the next part pointed out, or all that can come off.</summary>
    internal void LeadFirstTime()
    {
        if (!SceneWindows.IsNoRangeLoaded() || AppController.Instance is not { } controller || controller.Items.GetItem(scene.ItemId) is not { } item) return;
        if (scene.Activity == SceneActivity.StripAndAssemble)
            scene.SetViewFlag(ViewFlags.GuidesOn, !item.HasProgressBit(Statistic.Stripped) || controller.Tutorial.Step == 0);
        else if (scene.Activity == SceneActivity.Disassemble)
            scene.SetViewFlag(ViewFlags.ShowsRemovable, !item.HasInfoFlag20 && (!item.HasProgressBit(Statistic.Disassembled) || controller.Tutorial.Step == 1));
    }

    /// <summary>Goes on to a part that holds the current one.</summary>
    public void SelectLinkedPart()
    {
        if (GetCurrentPart() is not { } part || LinksOf(part) is not { Count: > 0 } links) return;
        SelectPart((links.Find(StillHolds) ?? links[0]).Object);
        LookAtCurrentPart();
    }

    /// <summary>The names of all that hold a part now.</summary>
    public string[] NamesOfHolders(ModelPart part) => [.. LinksOf(part).FindAll(StillHolds).Select(holder => holder.DisplayName).Distinct()];

    private List<ModelPart> LinksOf(ModelPart part) => IsDisassemblyDirection() ? part.BlockingParts : part.BlockedParts;

    private bool StillHolds(ModelPart link) => link.IsMoved != IsDisassemblyDirection();

    /// <summary>Parts that are on their way fly from now on. False when they do already.</summary>
    private bool HurryParts()
    {
        if (TimeScale.Get() != 1) return false;
        TimeScale.Set(Util.RandomRange(LeastHurry, MostHurry));
        UiManager.Instance.SetControlVisible(ElementId.StopPart, false);
        return true;
    }

    internal void FinishUndo()
    {
        // The selection stands as it was when the player asked for it.
        if (IsDisassemblyDirection()) AttachCurrentPart();
        else DetachCurrentPart(instant: false);
        if (MoveHistory.Count > 0) MoveHistory.RemoveAt(MoveHistory.Count - 1);
    }

    internal bool IsCleanRun() => scene.Run.HintsUsed.Get() == 0 && scene.Run.BlockedPartTaps.Get() == 0;

    /// <summary>Few taps were made while parts moved, and no hint was used.</summary>
    public bool IsBelowTapWarning() => scene.Run.TapsWhileMoving.Get() < GameDefs.TapWarningLimit && scene.Run.HintsUsed.Get() == 0;

    internal void NoteTapWhileMoving()
    {
        bool wasCalm = IsBelowTapWarning();
        scene.Run.TapsWhileMoving.Add(1);
        if (wasCalm && !IsBelowTapWarning()) FlashBadge(ElementId.CalmRunBadge);
    }
}
