namespace Lockwork.Game.Scene;

/// <summary>The scene around one open firearm.</summary>
public partial class ModelScene : ScreenNavigator
{
    public ModelScene() => Description = new ModelDescription(this);

    /// <summary>Null while no model is open. Two are open while they are compared: this is the first.</summary>
    public static ModelScene? Instance { get; set; }

    /// <summary>The challenge turns the model while it performs, and doesn't point out what comes next.</summary>
    public static bool SpinningChallenge { get; set; }

    /// <summary>What a challenge performs.</summary>
    public static SceneActivity ChallengeKind { get; set; } = SceneActivity.FreeView;

    public SceneActivity Activity { get; set; } = SceneActivity.Assemble;

    /// <summary>What the model was opened for.</summary>
    public SceneActivity StartActivity { get; set; } = SceneActivity.FreeView;

    /// <summary>Null unless two firearms are compared.</summary>
    public ModelComparison? Comparison => null;

    /// <summary>What a picture of the scene is signed with.</summary>
    public string DisplayText => "";

    public ViewFlags ViewFlags { get; set; }

    /// <summary>A strip whose picture can run along; null when the model has none.</summary>
    public MeshRenderer? ScrollRenderer { get; internal set; }

    /// <summary>Seconds since the scene began, in slow motion as well.</summary>
    public float SceneTime { get; set; }

    // Parts and their moves

    /// <summary>Those whose move is under way, in the order in which they started.</summary>
    public List<ModelPart> MovingParts { get; } = [];

    /// <summary>Parts selected since the activity began.</summary>
    public uint SelectionCount { get; set; }

    /// <summary>Moves since the activity began.</summary>
    public uint MoveCount { get; set; }

    /// <summary>The scene selects the next part by itself.</summary>
    public bool AutoNext { get; set; }

    /// <summary>All parts are being taken off at once.</summary>
    public bool DisassemblingAll { get; set; }

    /// <summary>A move is being taken back.</summary>
    public bool UndoInProgress { get; set; }

    /// <summary>From the console: above 0 a drill doesn't hold parts that still move, above 1 they can also be put on.</summary>
    public int DetachCheckLevel { get; set; }

    /// <summary>The highest frame in which a part's move ends: there everything is off.</summary>
    public int MaxPartOrder => Parts.Length == 0 ? 0 : Parts.Max(part => part.EndFrame);

    /// <summary>How many layers the x-ray view has.</summary>
    public int XrayLayerCount { get; private set; }

    /// <summary>The action that is being shown, if any.</summary>
    public MessageTimer? ActionRun { get; set; }

    /// <summary>Which of the model's variants is chosen.</summary>
    public int SelectorPosition { get; set; }

    /// <summary>Any of the flags.</summary>
    public bool HasViewFlag(ViewFlags mask) => (ViewFlags & mask) != 0;

    /// <summary>Seconds of the scene's own time in this frame.</summary>
    public float GetScaledDeltaTime()
    {
        float seconds = Util.ClockDelta();
        if (HasViewFlag(ViewFlags.SlowMotion4)) seconds *= 0.25f;
        if (HasViewFlag(ViewFlags.SlowMotion10)) seconds *= 0.1f;
        if (HasViewFlag(ViewFlags.SlowMotion50)) seconds *= 0.02f;
        return seconds;
    }

    public bool IsSpeedDrill() =>
        Activity == SceneActivity.SpeedDrill || Activity == SceneActivity.Challenge && ChallengeKind == SceneActivity.SpeedDrill;

    /// <summary>No action is being shown.</summary>
    public bool IsAnimationIdle() => ActionRun == null;

    public void RegisterXrayLayer(int layer) => XrayLayerCount = Math.Max(XrayLayerCount, layer);

    public int GetAnimationFrameOffset() => Description.FrameOffset;

    public virtual int HandleMessage(MessageId id, MessageSubId subId, MessageSender? sender, int value, MessageArg? arg) => 0;

    /// <summary>The gauge of the timing drill.</summary>
    public void DrawViewport(int x, int y, int width, int height) { }

    /// <summary>A new game in the same process starts without a model.</summary>
    internal static void Reset()
    {
        Instance = null;
        CaptureWidth = 1024;
        PointerDownTime = -1;
        MessageTarget = null;
        SpinningChallenge = false;
        GestureHints = GestureHints.None;
        TapPending = false;
        ChallengeKind = SceneActivity.FreeView;
        MeshGhostRegistry.Instance.Clear();
        NamedFlagList.Instance.Clear();
    }

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }
}
