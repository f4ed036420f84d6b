namespace Lockwork.Game.Scene;

/// <summary>Taking the model apart and putting it together: which parts are off, and which ones are on their way.</summary>
public partial class PartMoves(ModelScene scene)
{
    /// <summary>Seconds in which one sees what will be taken back.</summary>
    private const float UndoDelay = 0.5f;

    /// <summary>Those whose move is under way, in the order in which they started.</summary>
    public List<ModelPart> MovingParts { get; } = [];

    /// <summary>1 while they come off, -1 while they go on.</summary>
    public int MoveDirection { get; private set; } = 1;

    /// <summary>How fast they move, as against their usual speed.</summary>
    public ProtectedDouble TimeScale { get; } = new(1);

    /// <summary>Seconds for which they stand still, after a stop beside the mark.</summary>
    private ProtectedDouble StopTimer { get; } = new(0);

    /// <summary>Moves since the activity began.</summary>
    public uint MoveCount { get; set; }

    /// <summary>What was moved, either way; undo begins at the end.</summary>
    public List<ModelPart> MoveHistory { get; } = [];

    /// <summary>What was off from the start.</summary>
    private List<ModelPart> InstantTakenParts { get; } = [];

    /// <summary>The scene selects the next part by itself.</summary>
    public bool AutoNext { get; internal set; }

    /// <summary>All parts are being taken off at once.</summary>
    private bool DisassemblingAll { get; set; }

    /// <summary>A move is being taken back.</summary>
    private bool UndoInProgress { get; set; }

    /// <summary>From the console: above 0 a drill doesn't hold parts that still move, above 1 they can also be put on.</summary>
    public int DetachCheckLevel { get; internal set; }

    /// <summary>The highest frame in which a part's move ends: there everything is off.</summary>
    public int MaxPartOrder
    {
        get
        {
            int last = 0;
            foreach (ModelPart part in scene.Parts) last = Math.Max(last, part.EndFrame);
            return last;
        }
    }

    /// <summary>Nothing moves, is chosen or was moved.</summary>
    internal void Reset()
    {
        MovingParts.Clear();
        MoveHistory.Clear();
        InstantTakenParts.Clear();
        AutoNext = false;
        MoveCount = 0;
        MoveDirection = 0;
        TimeScale.Set(1);
        StopTimer.Set(0);
        scene.Selection.Reset();
        scene.TimingDrill.ForgetVerdict();
        scene.TimingDrill.ResetGauge();
    }

    internal void SetAutoNext(bool on)
    {
        AutoNext = on;
        if (on) SceneHud.ShowToast("toast_auto_next");
    }

    internal void ChangeDetachCheckLevel(string[] words)
    {
        if (words.Length > 0) DetachCheckLevel = Util.ParseInt(words[0]);
        DevConsole.Log($"{DetachCheckLevel}: 1 doesn't hold parts that still move, 2 also lets them be put on");
    }

    /// <summary>Takes the current part off or puts it on, whichever is done now.</summary>
    public void ActOnCurrentPart()
    {
        if (IsDisassemblyDirection()) DetachCurrentPart(instant: false);
        else AttachCurrentPart();
    }

    /// <summary>Gives the frame at which an instant move ends.</summary>
    /// <param name="instant">It is off at once, and the caller poses it.</param>
    public int DetachCurrentPart(bool instant)
    {
        if (scene.Selection.GetCurrentPart() is not { } part || !CanMoveNow(part)) return 0;
        PrepareMove(part);
        part.MarkMoved(++MoveCount);
        MoveHistory.Add(part);
        if (instant)
        {
            InstantTakenParts.Add(part);
            return part.EndFrame;
        }
        scene.Run.AppendActivityLogLine($"take off {part.Id}");
        StartPartMove(part, direction: 1);
        return 0;
    }

    private void AttachCurrentPart()
    {
        if (scene.Selection.GetCurrentPart() is not { } part || !CanMoveNow(part)) return;
        PrepareMove(part);
        part.Flags &= ~PartFlags.Moved;
        MoveHistory.Add(part);
        scene.Run.AppendActivityLogLine($"put on {part.Id}");
        StartPartMove(part, direction: -1);
    }

    /// <summary>Marks the part that was moved last; a moment later it goes back.</summary>
    public void Undo()
    {
        if (MovingParts.Count > 0 || MoveHistory.Count == 0 || ModelScene.IsMessageQueued(MessageSubId.Undo)
            || ModelScene.IsMessageQueued(MessageSubId.TakenApart) || ModelScene.IsMessageQueued(MessageSubId.Assembled)) return;
        ModelPart part = MoveHistory[^1];
        MoveHistory.RemoveAt(MoveHistory.Count - 1);
        ModelScene.PostMessage(UndoDelay, MessageSubId.Undo);
        scene.Selection.ClearSelection();
        UndoInProgress = true;
        scene.Selection.SelectPart(part.Object);
        UndoInProgress = false;
    }

    internal void FinishUndo()
    {
        // The selection stands as it was when the player asked for it.
        if (IsDisassemblyDirection()) AttachCurrentPart();
        else DetachCurrentPart(instant: false);
        if (MoveHistory.Count > 0) MoveHistory.RemoveAt(MoveHistory.Count - 1);
    }

    /// <summary>Do parts come off now, or go on?</summary>
    public bool IsDisassemblyDirection()
    {
        if (DisassemblingAll) return true;
        bool takesApart = scene.Activity != SceneActivity.Assemble && FindPartsView() == SceneScreen.TakeApartView;
        return takesApart != UndoInProgress;
    }

    /// <summary>Takes off all that can come off, as if it had been done one by one.</summary>
    public void DisassembleAll()
    {
        DisassemblingAll = true;
        InstantTakenParts.Clear();
        int last = 0;
        while (CollectAvailablePart() is { } next)
        {
            scene.Selection.SelectPart(next, quiet: true);
            last = Math.Max(last, DetachCurrentPart(instant: true));
            scene.Run.PartsAttached.Subtract(MarkChildrenTaken(next));
            scene.Selection.ClearSelection(keepCurrent: true);
        }
        if (scene.StripLetters == 0) SamplePartTrack(last, null);
        // What stays on has its place in the same frames.
        else foreach (ModelPart part in InstantTakenParts) SamplePartTrack(part.EndFrame, part);
        foreach (ModelPart part in InstantTakenParts)
            for (int frame = part.StartFrame; frame <= part.EndFrame; frame++) scene.RunPartRules(frame, "", forced: true, amount: 1, log: false);
        DisassemblingAll = false;
        scene.RunPartRules(last, "", forced: false, amount: -1, log: true);
        MoveHistory.Clear();
        scene.Hud.UpdatePartCounter();
    }

    /// <summary>The first part in the order of the rows that can move now.</summary>
    /// <param name="onlyProposable">Only those that may come next by themselves.</param>
    public SceneObject? CollectAvailablePart(bool onlyProposable = false)
    {
        var order = new PartOrderComparer(IsDisassemblyDirection());
        ModelPart? first = null;
        foreach (ModelPart part in scene.Parts)
        {
            if (onlyProposable && (part.Flags2 & PartFlags2.Proposable) == 0 || !ModelPart.CanDetach(part.Object)) continue;
            if (first == null || order.Compare(part, first) < 0) first = part;
        }
        return first?.Object;
    }

    /// <summary>It moves itself, or lies under something that does.</summary>
    public bool IsPartMoving(SceneObject thing)
    {
        foreach (ModelPart part in MovingParts)
            if (part.Object == thing || thing.Get<ModelNode>()?.IsDescendantOf(part.Object) == true) return true;
        return false;
    }

    /// <summary>Counts the parts that come off with one that was taken off, itself included, and notes the number with it.</summary>
    public int MarkChildrenTaken(SceneObject? thing)
    {
        if (thing?.Get<ModelPart>() is not { } taken)
        {
            Util.Assert(thing != null);
            return 0;
        }
        int count = 0;
        foreach (ModelPart part in scene.Parts)
        {
            if ((part.Flags & PartFlags.Attached) != 0 || part.HasStateFlag(NodeFlags.Private)) continue;
            bool goesAlong = IsFramelessChildOf(part, thing) || !part.IsMoved && part.BlockerIds == null && part.Object.Parent == thing;
            bool isOff = part.IsMoved && part.MoveStamp == taken.MoveStamp;
            if (!goesAlong && !isOff) continue;
            part.MoveStamp = taken.MoveStamp;
            count++;
        }
        if (count != 0) taken.CountWeight = count;
        return count;
    }

    /// <summary>Is the part carried by the object, with nothing between them that could move by itself?</summary>
    private static bool IsFramelessChildOf(ModelPart part, SceneObject thing)
    {
        for (ModelPart? climber = part; climber is { HasFrameRange: false } && climber.HasRenderedParent(); climber = climber.GetParentPart())
        {
            SceneObject parent = climber.Object.Parent!;
            if (parent == thing) return true;
            if (parent.Get<ModelPart>() == null) DevConsole.LogPlain($"{parent.Name} carries {climber.Object.Name} and is no part");
        }
        return false;
    }

    /// <summary>One after the other, but for the speed drill; there too each moves only once, however often it is clicked.</summary>
    private bool CanMoveNow(ModelPart part) => MovingParts.Count == 0 || scene.IsSpeedDrill() && !MovingParts.Contains(part);

    private void PrepareMove(ModelPart part)
    {
        part.ResetProgress();
        part.SetHighlightState(false);
        part.SetSecondHighlightState(false);
        SceneLooks.ShowPartTree(part.Object, hide: false, HideReasons.Scene, recursive: part.IsEmptyGroup());
    }

    private void StartPartMove(ModelPart part, int direction)
    {
        if (part.TrackName == null) part.MoveSlot = FreeMoveSlot();
        MovingParts.Add(part);
        MoveDirection = direction;
        scene.Selection.ForgetProposal();
        TimeScale.Set(Hurries() ? 3 : 1);
        StopTimer.Set(0);
        scene.TimingDrill.ResetGauge();
        part.Frame = direction > 0 ? part.StartFrame : part.EndFrame;
        part.Progress = 0;
        // Its group may have changed since its last move.
        scene.Animations.FindTrack(TrackOf(part))?.ResetMixing();
        scene.Camera.MakeRoom(part);
        PosePartAt(part.Frame, part, direction);
        scene.Selection.RefreshOutlines();
        scene.Hud.ShowFastForwardButton(true);
    }

    /// <summary>The player has switched fast motion on, and can see that.</summary>
    private static bool Hurries() => SettingsModule.SceneToggleB.GetBool() && UiManager.Instance.FindControl(ElementId.FastMotion) != null;

    private int FreeMoveSlot()
    {
        for (int slot = 0; ; slot++)
            if (!MovingParts.Exists(part => part.MoveSlot == slot)) return slot;
    }

    private void PosePartAt(float frame, ModelPart part, int direction)
    {
        part.LastFrame = (int)frame;
        scene.RunPartRules((int)frame, "", forced: false, amount: direction, log: true);
        SamplePartTrack(frame, part, TrackOf(part));
    }

    /// <summary>The nearest screen in which parts move; none when there isn't any.</summary>
    private SceneScreen FindPartsView()
    {
        if (IsPartsView(scene.CurrentScreen)) return scene.CurrentScreen;
        for (int i = scene.StackDepth - 1; i >= 0; i--)
            if (IsPartsView(scene.ScreenStack[i])) return scene.ScreenStack[i];
        AppLog.LogInfo($"No view of parts: {scene.CurrentScreen} over {string.Join(", ", scene.ScreenStack.Take(scene.StackDepth))}");
        return SceneScreen.None;

        static bool IsPartsView(SceneScreen screen) => screen is SceneScreen.TakeApartView or SceneScreen.AssembleView;
    }
}
