namespace Lockwork.Game.Scene;

/// <summary>The part that is pointed out: it is marked, and a green shape shows where it will go.</summary>
public partial class PartSelection(ModelScene scene)
{
    /// <summary>Seconds without a choice until the view goes back, and how long that takes.</summary>
    private const float OverviewDelay = 2.5f, OverviewTime = 0.8f;

    /// <summary>Where the camera came to rest beside a part: whoever has turned it since looks at something.</summary>
    private readonly ViewPose closeView = new();

    private bool isClose;
    private float restTime;

    /// <summary>The part that is pointed out; null for none.</summary>
    public SceneObject? CurrentPartObject { get; private set; }

    /// <summary>It could move when it was selected. In the timing drill it never says so.</summary>
    public bool CurrentPartDetachable { get; private set; }

    /// <summary>Parts selected since the activity began.</summary>
    public uint SelectionCount { get; private set; }

    /// <summary>Chosen by the scene when the last part had come off.</summary>
    public SceneObject? ProposedPartObject { get; private set; }

    /// <summary>The player has chosen no other one since.</summary>
    internal bool IsProposed => ProposedPartObject != null && ProposedPartObject == CurrentPartObject;

    internal void Reset()
    {
        CurrentPartObject = ProposedPartObject = null;
        CurrentPartDetachable = isClose = false;
        SelectionCount = 0;
    }

    public ModelPart? GetCurrentPart() => CurrentPartObject?.Get<ModelPart>();

    /// <param name="quiet">Only marks it: nothing else shows that it was chosen.</param>
    /// <param name="clearOthers">False leaves what was marked before.</param>
    /// <param name="focus">The camera goes there whatever is set.</param>
    public void SelectPart(SceneObject? thing, bool quiet = false, bool clearOthers = true, bool focus = false)
    {
        if (thing == CurrentPartObject) return;
        if (thing != null) SceneLooks.ShowPartTree(thing, hide: false, HideReasons.Scene, recursive: ModelPart.IsEmptyGroupObject(thing));
        if (clearOthers) ClearSelection(keepCurrent: quiet);
        if (thing?.Get<ModelPart>() is not { } part) return;
        SetCurrentPart(thing);
        SelectionCount++;
        MarkPart(part);
        if (quiet) return;

        if (CurrentPartDetachable && (focus || scene.Camera.IsCameraFollowOn())) LookAtCurrentPart();
        if (CurrentPartDetachable) DestinationOf(part)?.SetShown(true);
        RefreshOutlines();
        scene.Hud.RefreshHud();
        scene.Run.AppendActivityLogLine($"select {part.Id}", withCamera: true);
    }

    /// <param name="keepCurrent">The green shape of the current part stays, and the HUD as it is.</param>
    public void ClearSelection(bool keepCurrent = false)
    {
        foreach (ModelNode node in scene.Nodes)
            if (node.HasStateFlag(NodeFlags.Highlighted) && !MovesWithSelection(node.SelectionStamp)) node.SetStateFlag(NodeFlags.Highlighted, false);
        if (!keepCurrent && GetCurrentPart() is { } part)
        {
            part.SetHighlightState(false);
            part.SetSecondHighlightState(false);
        }
        SetCurrentPart(null);
        if (keepCurrent) return;
        RefreshOutlines();
        scene.Hud.RefreshHud();
    }

    /// <summary>Inks the edges of what is pointed out and, when the player asks for it, of all parts that can move now.</summary>
    internal void RefreshOutlines()
    {
        scene.Looks.ClearOutlines();
        if (scene.HasViewFlag(ViewFlags.ShowsRemovable) && scene.Moves.MovingParts.Count == 0)
        {
            foreach (ModelPart part in scene.Parts)
                if (ModelPart.CanDetach(part.Object)) scene.Looks.MarkPartOutline(part, EdgeBits.Pulsing);
        }
        if (GetCurrentPart() is not { } current) return;
        scene.Looks.MarkPartOutline(current, EdgeBits.Selected);
        current.MarkAttachedOutlines();
        if (CurrentPartDetachable && DestinationOf(current) is { } shape) scene.Looks.MarkPartOutline(shape.Object.Get<ModelNode>()!, EdgeBits.Pulsing);
    }

    /// <summary>A part that can't move counts as a mistake, and ends a clean run.</summary>
    private void SetCurrentPart(SceneObject? thing)
    {
        CurrentPartObject = thing;
        bool free = ModelPart.CanDetach(thing);
        CurrentPartDetachable = free && scene.Activity != SceneActivity.TimingDrill;
        if (thing == null) return;
        scene.TimingDrill.ForgetVerdict();
        scene.TimingDrill.ResetGauge();
        if (!free) scene.Run.NoteBlockedTap();
    }

    private void MarkPart(ModelPart part)
    {
        part.SetStateFlag(NodeFlags.Highlighted, true);
        part.HighlightAttached();
        bool takesApart = scene.Moves.IsDisassemblyDirection();
        bool whole = takesApart
            ? !part.IsMoved
            : part.IsMoved && !ModelPart.HasPlayableChild(part.Object) || part.NodeName.StartsWith('_');
        if (whole && (part.Flags & PartFlags.GroupOwner) != 0) part.HighlightTree();
        if ((part.Flags & PartFlags.MarksGroup) != 0 && !(takesApart && part.IsMoved)) part.HighlightGroup();
    }

    /// <summary>The shape where the part will be.</summary>
    internal PartHighlight? DestinationOf(ModelPart part) => part.GetGuide(scene.Moves.IsDisassemblyDirection());

    /// <summary>What was marked together with a part stays so until that part arrives.</summary>
    private bool MovesWithSelection(uint stamp)
    {
        foreach (ModelPart part in scene.Moves.MovingParts)
            if (part.SelectionStamp == stamp) return true;
        return false;
    }

    /// <summary>When the part is done and no other one follows, the whole firearm shows again.</summary>
    private void LookAtCurrentPart()
    {
        scene.Camera.FocusCurrentPart();
        isClose = true;
    }

    /// <summary>The camera goes elsewhere now, and rests there.</summary>
    internal void StopLooking() => isClose = false;

    /// <summary>Comes next by itself: it goes off as soon as the camera is there.</summary>
    internal void Propose(SceneObject part)
    {
        ProposedPartObject = part;
        SelectPart(part);
    }

    /// <summary>It is done now: the camera's next arrival mustn't do it again.</summary>
    internal void ForgetProposal() => ProposedPartObject = null;

    /// <summary>Once a frame while parts can move.</summary>
    internal void StepOverview()
    {
        if (!isClose || ViewerCamera.Instance is not { Orbit: var orbit }) return;
        if (CurrentPartObject != null || scene.Moves.MovingParts.Count > 0 || orbit.IsMoving || scene.IsPaused())
        {
            restTime = 0;
            return;
        }
        if (restTime == 0) closeView.CopyFrom(orbit);
        isClose = (orbit.Target, orbit.Yaw, orbit.Pitch, orbit.Distance) == (closeView.Target, closeView.Yaw, closeView.Pitch, closeView.Distance);
        if (!isClose || (restTime += Util.ClockDelta()) < OverviewDelay) return;
        isClose = false;
        scene.Camera.FrameModel(OverviewTime);
    }
}
