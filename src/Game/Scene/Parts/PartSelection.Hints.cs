namespace Lockwork.Game.Scene;

// Help for the player: what can move next, and what holds a part.
public partial class PartSelection
{
    /// <summary>What a hint costs where time counts.</summary>
    private const double HintSeconds = 30;

    /// <summary>Takes the camera to the next part that can move, and marks it.</summary>
    /// <param name="ask">The player wanted it, and is told first what it costs.</param>
    public void GiveHint(bool ask = false, bool focus = false)
    {
        if (scene.Moves.MovingParts.Count > 0) return;
        if (CurrentPartObject != null && ModelPart.CanDetach(CurrentPartObject))
        {
            LookAtCurrentPart();
            return;
        }
        if (scene.Moves.CollectAvailablePart()?.Get<ModelPart>() is not { } next) return;
        bool costsTime = scene.Activity is SceneActivity.SpeedDrill or SceneActivity.TimedStripAndAssemble;
        if (ask && costsTime && scene.Run.HintsUsed.Get() == 0)
        {
            scene.PushScreen();
            scene.Windows.ShowScreen(SceneScreen.ConfirmHint);
            return;
        }
        scene.Run.NoteHint();
        if (costsTime)
        {
            (scene.Moves.IsDisassemblyDirection() ? scene.Run.DisassemblyTime : scene.Run.AssemblyTime).Add(HintSeconds);
            scene.Run.LogActivityEvent("hint");
        }
        ClearSelection();
        SelectPart(next.Object, focus: focus);
        next.TapPoint = next.Transform.PointToLocal(next.GetVisualCenter());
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
        if (GetCurrentPart() is not { } part || HoldersOf(part) is not [var holder, ..]) return;
        SelectPart(holder.Object);
        LookAtCurrentPart();
    }

    /// <summary>All that hold a part now and can come out of its way.</summary>
    public List<ModelPart> HoldersOf(ModelPart part)
    {
        bool takesApart = scene.Moves.IsDisassemblyDirection();
        return (takesApart ? part.BlockingParts : part.BlockedParts).FindAll(link => link.HasFrameRange && link.IsMoved != takesApart);
    }
}
