using System.Numerics;

namespace Lockwork.Game.Model;

/// <summary>
/// What a model's author tells about it: how it is operated, how it fires and throws out its cases, from where it is
/// looked at, and what happens as its parts move.
/// </summary>
public sealed partial class ModelDescription
{
    private readonly ModelScene scene;
    private readonly Dictionary<string, ModelAction> actionsByKey = [];
    private KeyValueConfig config = new("");

    public ModelDescription(ModelScene scene)
    {
        this.scene = scene;
        GroupOne = Group(ActionKeys.GroupOne);
        GroupTwo = Group(ActionKeys.GroupTwo);
        GroupThree = Group(ActionKeys.GroupThree);
        GroupFour = Group(ActionKeys.GroupFour);
        GroupFive = Group(ActionKeys.GroupFive);

        ModelActionGroup Group(string[] keys) => new(ActionOf, keys);
    }

    public ModelFeatures FeatureFlags { get; private set; }
    public ModelFeatures2 FeatureFlags2 { get; private set; }

    /// <summary>Stretches all frames that the description and the part rows name.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>Taken off the frames of the parts' moves.</summary>
    public int FrameOffset { get; private set; }

    /// <summary>The piece that carries the others.</summary>
    public string MainNodeName { get; private set; } = "";

    /// <summary>From end to end, in millimetres.</summary>
    public float Length { get; private set; }

    // Rounds

    /// <summary>Of a model without variants; see <see cref="GetCapacity"/>.</summary>
    private int Capacity { get; set; } = 10;

    /// <summary>Seconds from shot to shot.</summary>
    public float ShotInterval { get; private set; } = 0.2f;

    /// <summary>Shots in a burst, at least 1.</summary>
    public int BurstLength { get; private set; } = 1;

    // Frames in which the slide or bolt runs after a shot: while rounds are left, with the last one, and in its other form.
    public int PartialCycleStart { get; set; }
    public int PartialCycleLength { get; set; }
    public int FullCycleStart { get; set; }
    public int FullCycleLength { get; set; }
    public int AltCycleStart { get; set; }
    public int AltCycleLength { get; set; }

    // Empty cases, for each of the two sides to which they can fly.
    public Vector3[] EjectionPoints { get; } = new Vector3[2];
    public Vector3[] EjectionVelocities { get; } = new Vector3[2];
    public Vector3[] EjectionSpinAxes { get; } = new Vector3[2];
    public float CasingSpinRate { get; private set; } = 15;
    public float CasingSpeed { get; private set; } = 1;
    public float CasingDuration { get; private set; } = 1;

    // The camera

    /// <summary>A factor for the distance to a part, and a fixed distance for operating where it is above 0.</summary>
    public float[] CameraDistance { get; } = [1, -1];

    /// <summary>The least and the most.</summary>
    public float[] CameraDistanceRange { get; } = [20, 75];

    public float[] ViewAngles { get; } = [-71, 31];

    // Read by the scene

    public Vector3 ModelOffset { get; set; } = new(6, 9.5f, -5);
    public float[] Offsets { get; } = new float[3];
    public float AxisFactor1 { get; private set; } = 1;
    public float AxisFactor2 { get; private set; } = 1;
    public string HintNodeName { get; private set; } = "";

    // Whole numbers of the description. Those without a comment steer nothing so far.
    public int SettingA { get; private set; }
    public int SettingB { get; private set; }

    /// <summary>Degrees by which the model is turned about its up axis.</summary>
    public int SettingC { get; set; }

    /// <summary>Which of the known selectors switches between single shots, bursts and full automatic fire.</summary>
    public int SettingD { get; private set; }
    public int SettingE { get; private set; }
    public int SettingF { get; private set; }
    public int SettingG { get; private set; }
    public int SettingH { get; private set; }
    public int SettingI { get; private set; }
    public int SettingJ { get; private set; }

    public ModelVariant[] Variants { get; private set; } = [];

    // Actions

    /// <summary>Those that the description names itself.</summary>
    public List<ModelAction> Actions { get; } = [];

    /// <summary>Firing; the second slot is the last round.</summary>
    public ModelActionGroup GroupOne { get; }

    /// <summary>The same while it fires on.</summary>
    public ModelActionGroup GroupTwo { get; }

    /// <summary>Taking rounds out by hand, where the last one or every other one moves in its own way.</summary>
    public ModelActionGroup GroupThree { get; }

    /// <summary>Firing while it is cycled by hand.</summary>
    public ModelActionGroup GroupFour { get; }

    /// <summary>As the third, once the rules of the model have changed its mode.</summary>
    public ModelActionGroup GroupFive { get; }

    /// <summary>Reloading.</summary>
    public ModelAction? ActionOne => ActionOf(ActionKeys.Reload);

    /// <summary>Reloading when all rounds were fired.</summary>
    public ModelAction? ActionTwo => ActionOf(ActionKeys.ReloadEmpty);

    /// <summary>Draws an open bolt before it fires on.</summary>
    public ModelAction? ActionThree => ActionOf(ActionKeys.Actions[2]);

    /// <summary>Cycles the firearm by hand after the last round.</summary>
    public ModelAction? ActionFour => ActionOf(ActionKeys.Actions[3]);

    /// <summary>Brings up the next round when the trigger is let go.</summary>
    public ModelAction? SingleFive => ActionOf(ActionKeys.Singles[0]);

    /// <summary>The same when that was the last one.</summary>
    public ModelAction? SingleSix => ActionOf(ActionKeys.Singles[1]);

    /// <summary>The same for every other round.</summary>
    public ModelAction? SingleSeven => ActionOf(ActionKeys.Singles[2]);

    // Nothing plays these so far, but a description may have them.
    public ModelAction? SingleEight => ActionOf(ActionKeys.Singles[3]);
    public ModelAction? SingleNine => ActionOf(ActionKeys.Singles[4]);
    public ModelAction? SingleTen => ActionOf(ActionKeys.Singles[5]);
    public ModelAction? ExtraActionOne => ActionOf(ActionKeys.Extras[0]);
    public ModelAction? ExtraActionTwo => ActionOf(ActionKeys.Extras[1]);

    /// <summary>Takes a round out by hand.</summary>
    public ModelAction? ExtraActionThree => ActionOf(ActionKeys.TakeRoundOut);

    /// <summary>Cycles the firearm by hand.</summary>
    public ModelAction? ExtraActionFour => ActionOf(ActionKeys.CycleByHand);

    /// <summary>How the model presents itself when it is operated.</summary>
    public ModelAction? NamedAction => ActionOf(ActionKeys.Opening);

    /// <summary>Only of models whose cylinder turns.</summary>
    public ModelAction?[] ChamberActions => [.. ActionKeys.Chambers.Select(ActionOf)];

    /// <summary>What can be switched, in the order of <see cref="GameDefs.Features"/>.</summary>
    public ModelAction?[] Slots { get; } = new ModelAction?[GameDefs.Features.Length];

    /// <summary>Actions of this model alone.</summary>
    private ModelAction[] ExtraActions { get; set; } = [];

    /// <summary>The action that begins fire while the trigger is held; empty takes the usual one.</summary>
    private string ActionNameA { get; set; } = "";

    /// <summary>The one that keeps it up.</summary>
    private string ActionNameB { get; set; } = "";

    /// <summary>The one that ends it.</summary>
    private string ActionNameC { get; set; } = "";

    /// <summary>What happens as parts move, in the order of the text.</summary>
    public List<PartRule> Rules { get; } = [];

    public bool CyclesChambers => (FeatureFlags & ModelFeatures.CyclesChambers) != 0;

    /// <summary>By the name of a feature, or by the key of the action's line, also with '_' in front.</summary>
    public ModelAction? FindAction(string? name)
    {
        if (name == null) return null;
        if (GameDefs.FeatureIndex(name) is var slot and >= 0) return Slots[slot];
        return Array.Find(ExtraActions, action => action.Name == name) ?? ActionOf(name.StartsWith('_') ? name[1..] : name);
    }

    /// <summary>Begins fire while the trigger is held.</summary>
    public ModelAction? GetActionA()
    {
        if (ActionNameA.Length > 0)
        {
            AppLog.LogInfo("Begins with " + ActionNameA);
            if (FindAction(ActionNameA) is { } action) return action;
            AppLog.LogInfo("There is no such action");
        }
        return GroupOne[1];
    }

    /// <summary>Keeps it up.</summary>
    public ModelAction? GetActionB() => FindAction(ActionNameB) ?? GroupOne[2];

    /// <summary>Ends it.</summary>
    public ModelAction? GetActionC() => FindAction(ActionNameC) ?? GroupOne[4];

    /// <summary>Rounds that the chosen variant holds.</summary>
    public int GetCapacity() => (FeatureFlags & ModelFeatures.HasVariants) == 0 || Variants.Length == 0
        ? Capacity
        : Variants[Math.Clamp(scene.Features.SelectorPosition, 0, Variants.Length - 1)].Capacity;

    public int GetVariantCount()
    {
        if ((FeatureFlags & ModelFeatures.HasVariants) == 0) return 1;
        ReadOnlySpan<ModelFeatures> counts = [ModelFeatures.TwoVariants, ModelFeatures.ThreeVariants, ModelFeatures.FourVariants, ModelFeatures.FiveVariants];
        for (int i = 0; i < counts.Length; i++)
            if ((FeatureFlags & counts[i]) != 0) return i + 2;
        return 1;
    }

    private bool HasRuleAction(RuleAction kind) => Rules.Exists(rule => rule.Action == kind);

    /// <summary>The scene ties actions to each other while it plays them.</summary>
    public void ClearActionLinks()
    {
        foreach (ModelAction action in actionsByKey.Values.Concat(Slots.OfType<ModelAction>()).Concat(ExtraActions)) action.ClearLinks();
    }

    private ModelAction? ActionOf(string key) => actionsByKey.GetValueOrDefault(key);
}
