namespace Lockwork.Game.Scene;

/// <summary>The scene around one open firearm.</summary>
public partial class ModelScene : ScreenNavigator
{
    public RuleRunner Rules { get; }

    public FirearmOperation Operation { get; }

    public FirearmFeatures Features { get; }

    public FirearmCylinder Cylinder { get; }

    public ActionSlider Slider { get; }

    public SceneWindows Windows { get; }

    public SceneHud Hud { get; }

    public SceneChecklist Checklist { get; }

    public StudioPanel Studio { get; }

    public PartMoves Moves { get; }

    public PartSelection Selection { get; }

    public SceneTaps Taps { get; }

    public TimingDrill TimingDrill { get; }

    public DrillHud DrillHud { get; }

    public SceneChallenge Challenge { get; }

    public RunRecord Run { get; }

    public SceneCamera Camera { get; }

    public SceneLooks Looks { get; }

    public SceneBackdrop Backdrop { get; }

    public ModelScene()
    {
        Looks = new(this);
        Backdrop = new(this);
        Camera = new(this);
        Run = new(this);
        Moves = new(this);
        Selection = new(this);
        Taps = new(this);
        TimingDrill = new(this);
        DrillHud = new(this);
        Challenge = new(this);
        Hud = new(this);
        Checklist = new(this);
        Studio = new(this);
        Windows = new(this);
        Operation = new(this);
        Features = new(this);
        Cylinder = new(this);
        Slider = new(this);
        Rules = new(this);
        Description = new ModelDescription(this);
    }

    /// <summary>Null while no model is open. Two are open while they are compared: this is the first.</summary>
    public static ModelScene? Instance { get; set; }

    /// <summary>The challenge turns the model while it performs, and doesn't point out what comes next.</summary>
    public static bool SpinningChallenge { get; set; }

    /// <summary>What a challenge performs.</summary>
    public static SceneActivity ChallengeKind { get; set; } = SceneActivity.FreeView;

    public SceneActivity Activity { get; set; } = SceneActivity.Assemble;

    /// <summary>Null unless two firearms are compared.</summary>
    public ModelComparison? Comparison { get; private set; }

    /// <summary>The other one of two firearms that are compared.</summary>
    public ModelScene? ComparisonPartner { get; set; }

    /// <summary>What a picture of the scene is signed with.</summary>
    public string DisplayText => TitleText;

    public ViewFlags ViewFlags { get; set; }

    /// <summary>Seconds since the scene began, in slow motion as well. It stands while the slider holds an action.</summary>
    public double SceneTime { get; set; }

    /// <summary>Any of the flags.</summary>
    public bool HasViewFlag(ViewFlags mask) => (ViewFlags & mask) != 0;

    public void SetViewFlag(ViewFlags flag, bool on) => ViewFlags = on ? ViewFlags | flag : ViewFlags & ~flag;

    /// <summary>Seconds of the scene's own time in this frame.</summary>
    public float GetScaledDeltaTime()
    {
        float seconds = Util.ClockDelta();
        if (HasViewFlag(ViewFlags.SlowMotion4)) seconds *= 0.25f;
        if (HasViewFlag(ViewFlags.SlowMotion10)) seconds *= 0.1f;
        if (HasViewFlag(ViewFlags.SlowMotion50)) seconds *= 0.02f;
        return seconds;
    }

    public bool IsSpeedDrill() => IsDrill(SceneActivity.SpeedDrill);

    public bool IsTimingDrill() => IsDrill(SceneActivity.TimingDrill);

    /// <summary>The activities whose time counts, and the challenge that performs one of them.</summary>
    public bool IsTimed() => Activity is SceneActivity.TimedStripAndAssemble or SceneActivity.Challenge
        or SceneActivity.TimingDrill or SceneActivity.SpeedDrill;

    public bool IsSlowMotionFiring() =>
        Activity == SceneActivity.Operate && CurrentScreen == SceneScreen.TakeApartView && HasViewFlag(ViewFlags.SlowMotion);

    public int GetAnimationFrameOffset() => Description.FrameOffset;

    /// <summary>A new game in the same process starts without a model.</summary>
    internal static void Reset()
    {
        Instance = null;
        SceneLooks.Reset();
        SceneTaps.Forget();
        MessageTarget = null;
        SpinningChallenge = false;
        SceneHud.Reset();
        StudioPanel.Reset();
        ChallengeKind = SceneActivity.FreeView;
        MeshGhostRegistry.Instance.Clear();
        NamedFlagList.Instance.Clear();
    }

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }

    /// <summary>
    /// Only parts with one of these come off in this activity; 0 for all. A full strip is too long for a drill and for a
    /// player's first steps, so a firearm may name the parts that belong to them.
    /// </summary>
    internal PartFlags2 StripLetters
    {
        get
        {
            if (Activity == SceneActivity.StripAndAssemble) return PartFlags2.FieldStrip;
            bool isShort = IsTimed() || Activity is SceneActivity.Disassemble or SceneActivity.Assemble && AppController.Instance is { Tutorial.IsTutorialStart: true };
            return isShort && Array.Exists(Parts, part => (part.Flags2 & PartFlags2.DrillStrip) != 0) ? PartFlags2.FieldStrip | PartFlags2.DrillStrip : 0;
        }
    }

    private bool IsDrill(SceneActivity drill) => Activity == drill || Activity == SceneActivity.Challenge && ChallengeKind == drill;

    public override int RunPartRules(int value, string key, bool forced, float amount, bool log) => Rules.Run(value, key, forced, amount, log);
}
