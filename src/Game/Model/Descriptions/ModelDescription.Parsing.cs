/*
 * Turns the text of a model's description into actions, slots, rounds, ejection, camera, variants
 * and rules. Parse keeps the text as lines of keys and values in config, and the steps it calls
 * look up their keys there. Their order counts: scale and feature flags come first, because later
 * steps multiply frames by the one and choose lines by the other, and rounds and rules look up
 * actions that must have been read. ReadAction makes an action from a line, and ReadSlot adds the
 * lists of variants to it.
 */
using System.Numerics;

namespace Lockwork.Game.Model;

// Reading the text: a key and its values in each line, then the rules.
public sealed partial class ModelDescription
{
    /// <summary>
    /// Used when a line gives no rate or 0, and multiplied by Scale like a rate that is given.
    /// </summary>
    private const float UsualRate = 30;

    /// <summary>Rates, lengths and angles are no larger than frames.</summary>
    private const float Most = AnimationSet.MostFrames;

    /// <summary>Seconds after which the last empty case is surely forgotten.</summary>
    private const float LongestFlight = 60;

    /// <summary>Endings of the keys of what belongs to an action.</summary>
    private const string VariantsSuffix = "_variants", PairSuffix = "_frames", ValuesSuffix = "_values", ListSuffix = "_list";

    // Places among the features, and so among the slots.
    private static readonly int
        fireMode = GameDefs.FeatureIndex("mode"), barrel = GameDefs.FeatureIndex("barrel"), optic = GameDefs.FeatureIndex("optic"),
        burst = GameDefs.FeatureIndex("burst"), single = GameDefs.FeatureIndex("single"), repeat = GameDefs.FeatureIndex("repeat"),
        manual = GameDefs.FeatureIndex("manual");

    /// <summary>Reads everything that can be read; a bad line costs only itself.</summary>
    public void Parse(string text)
    {
        config = new KeyValueConfig(text);
        ParseValues();
        ParseActions();
        ParseSlots();
        ParseRounds();
        ParseEjection();
        ParseCamera();
        ParseVariants();
        ParseRules();
        // Comes after the rules, because whether an optic or a barrel has states to try can depend
        // on a rule that steps through its set.
        foreach (ModelAction? action in Slots)
            if (action != null) ConfigureVariantStates(action);
        if ((FeatureFlags2 & ModelFeatures2.HasHoldActions) == 0) return;
        ActionNameA = Text("action_a");
        ActionNameB = Text("action_b");
        ActionNameC = Text("action_c");
    }

    /// <summary>For actions and parts: from 0.4 on it is rounded up, unlike in rules.</summary>
    public int ScaleFrame(int frame) => (int)Limit(MathF.Round(Scale * frame + 0.1f));

    private void ParseValues()
    {
        // Zero and negative scales count as 1, so that frames neither collapse to 0 nor run
        // backwards.
        Scale = Float("scale", 1) is > 0 and var scale ? scale : 1;
        FrameOffset = Int("frame_offset");
        FeatureFlags = (ModelFeatures)Hex("features");
        FeatureFlags2 = (ModelFeatures2)Hex("features2");
        MainNodeName = Text("main_node");
        HintNodeName = Text("hint_node");
        Length = Float("length");
        ModelOffset = Vector("model_offset", ModelOffset);
        ReadFloats("offsets", Offsets);
        AxisFactor1 = Float("axis_factor1", 1);
        AxisFactor2 = Float("axis_factor2", 1);
        SettingA = Int("setting_a");
        SettingB = Int("setting_b");
        SettingC = Int("setting_c");
        SettingD = Int("setting_d");
        SettingE = Int("setting_e");
        SettingF = Int("setting_f");
        SettingG = Int("setting_g");
        SettingH = Int("setting_h");
        SettingI = Int("setting_i");
        SettingJ = Int("setting_j");
    }

    private void ParseActions()
    {
        // A fallback may be a copy itself: third2 takes single6, which is taken from single5 when
        // it has no line either. Where the fallback is missing too, the key gets no entry.
        foreach ((string key, string? fallback) in ActionKeys.OfEveryModel.Concat(CyclesChambers ? ActionKeys.WithChambers : ActionKeys.WithoutChambers))
            if (ReadAction(key, fallback == null ? null : ActionOf(fallback)) is { } action) actionsByKey.Add(key, action);

        // One way of reloading stands in for the other.
        if (ActionOne is not { } reload || ActionTwo is not { } reloadEmpty || reload.HasFrameRange == reloadEmpty.HasFrameRange) return;
        // Reached only when exactly one of the two has frames. The copy is made in place, so the
        // action stays the same object in the lists, but it takes over the other's name and with
        // it the key of its rules.
        if (reload.HasFrameRange) reloadEmpty.CopyFrom(reload);
        else reload.CopyFrom(reloadEmpty);
    }

    private void ParseSlots()
    {
        for (int i = 0; i < Slots.Length; i++)
        {
            // The number, counted from 1, goes before the name. The second line is read only if
            // the first gave nothing, because reading also adds to Actions and the feature would
            // otherwise stand there twice.
            ModelAction? action = ReadSlot(ActionKeys.SlotPrefix + Util.FormatInt(i + 1)) ?? ReadSlot(ActionKeys.SlotPrefix + Words.Features[i]);
            if (i == fireMode) action ??= ReadSlot(ActionKeys.Selector);
            Slots[i] = action;
            uint feature = GameDefs.Features[i].MaskA;
            // A feature without a mask is never disabled. One whose bit is missing keeps its
            // action in the slot, marked as disabled, but leaves Actions and so the checklist.
            if (action == null || feature == 0 || ((uint)FeatureFlags & feature) != 0) continue;
            action.Disabled = true;
            Actions.Remove(action);
        }
        // Keys without a line give null, which OfType drops.
        ExtraActions = [.. Text("extra_actions").Split(',', StringSplitOptions.RemoveEmptyEntries).Select(key => ReadAction(key)).OfType<ModelAction>()];
    }

    private void ParseRounds()
    {
        Capacity = Int("capacity", 10);
        long perMinute = 300;
        config.TryGetLong("rate", ref perMinute);
        // Rounds a minute become seconds between shots: the usual 300 give 0.2. The clamp rules
        // out a division by zero and keeps the interval between 0.01 and 60 seconds.
        ShotInterval = 60f / Math.Clamp(perMinute, 1, 6000);
        // At least 1, since the rate of the burst action is divided by it.
        BurstLength = Math.Max(1, Int("burst"));

        // Pairs of start and length: partial, full, alternative. With "5 10" the full cycle equals
        // the partial one, with "5 10 40" it starts at 40 and keeps the length 10, and with "5 10
        // 40 12" it has both of its own. Other missing places are 0.
        int[] cycle = config.GetIntList("cycle") ?? [];
        PartialCycleStart = At(0);
        PartialCycleLength = At(1);
        (FullCycleStart, FullCycleLength) = cycle.Length switch
        {
            < 3 => (At(0), At(1)),
            3 => (At(2), At(1)),
            _ => (At(2), At(3)),
        };
        AltCycleStart = At(4);
        AltCycleLength = At(5);

        // For bursts the rate in the action's line is replaced: 12 frames for 3 shots at 0.2
        // seconds play at 12 / 0.6 = 20 frames a second. This needs the slots, the interval and
        // the burst length from above.
        if ((FeatureFlags & ModelFeatures.FiresBursts) == 0) return;
        // A burst takes as long as its shots.
        if (Slots[repeat] is { } action) action.Rate = action.FrameCount / (ShotInterval * BurstLength);
        else AppLog.LogWarning("The description has bursts, but no action for them");

        int At(int index) => index < cycle.Length ? cycle[index] : 0;
    }

    /// <summary>The second side is like the first where it has no line of its own.</summary>
    private void ParseEjection()
    {
        ReadSides("ejection", EjectionPoints, Vector3.Zero);
        ReadSides("ejection_velocity", EjectionVelocities, new(0, 0.75f, 1));
        ReadSides("ejection_axis", EjectionSpinAxes, new(0, 0.75f, -1));
        // The text's x runs against the game's.
        foreach (ref Vector3 velocity in EjectionVelocities.AsSpan()) velocity.X = -velocity.X;
        CasingSpinRate = Float("casing_spin", 15);
        CasingSpeed = Float("casing_speed", 1);
        CasingDuration = MathF.Min(Float("casing_duration", 1), LongestFlight);

        // The digit behind the key is the side, as in ejection0 and ejection1.
        void ReadSides(string key, Vector3[] sides, Vector3 usual)
        {
            sides[0] = Vector(key + "0", usual);
            sides[1] = Vector(key + "1", sides[0]);
        }
    }

    private void ParseCamera()
    {
        ReadFloats("camera_distance", CameraDistance);
        ReadFloats("camera_range", CameraDistanceRange);
        ReadFloats("view_angles", ViewAngles);
    }

    private void ParseVariants()
    {
        Variants = new ModelVariant[GetVariantCount()];
        // Keys count from 1, so place 0 holds variant1. A missing line gives a variant made from
        // its number alone, which leaves no gap in the array.
        for (int i = 0; i < Variants.Length; i++)
            Variants[i] = config.TryGetString("variant" + Util.FormatInt(i + 1), out string line) ? new(line) : new(i + 1);
    }

    /// <summary>A line of first frame, last frame, frames a second and nodes; without one a copy of the fallback.</summary>
    private ModelAction? ReadAction(string key, ModelAction? fallback = null)
    {
        var action = new ModelAction();
        // A block of rules with the same key is no action.
        if (!config.TryGetString(key, out string line) || line.StartsWith('{'))
        {
            if (fallback == null) return null;
            action.CopyFrom(fallback);
            // Must follow CopyFrom, which overwrites the mark with that of the fallback. Copies
            // return before Actions.Add, so they bring no lines of their own to the checklist.
            action.IsCopy = true;
            return action;
        }
        // Blanks separate the values, so the names of the nodes are joined by commas alone.
        // Missing frames count as 0.
        string[] tokens = line.Split([' ', '\t'], StringSplitOptions.RemoveEmptyEntries);
        float rate = tokens.Length > 2 ? Limit(Util.ParseFloat(tokens[2])) : 0;
        action.Name = key;
        action.Role = RoleOf(key);
        action.StartFrame = tokens.Length > 0 ? ScaleFrame(Util.ParseInt(tokens[0])) : 0;
        action.EndFrame = tokens.Length > 1 ? ScaleFrame(Util.ParseInt(tokens[1])) : 0;
        // Scaled like the frames, so that the duration stays: "10 40 30" at scale 2 runs from 20
        // to 80 at 60 frames a second, still one second.
        action.Rate = (rate == 0 ? UsualRate : rate) * Scale;
        action.Nodes = tokens.Length > 3 ? FindNodes(tokens[3], key) : null;
        if (config.TryGetString(key + "_stop", out string stop)) action.ExtraFrame = ScaleFrame(Util.ParseInt(stop));
        action.Weight = Float(key + "_weight");
        // Empty becomes null, because the checklist falls back to the name only on null.
        action.Text = Text(key + "_text") is { Length: > 0 } text ? text : null;
        // Only keys with the slot prefix have a role, so flags are not looked for elsewhere. They
        // are read before the captions, which count only with HasVariants.
        if (action.Role >= 0)
        {
            action.Flags = (ActionFlags)Hex(key + "_flags");
            action.Flags2 = Hex(key + "_flags2");
            action.Flags3 = Hex(key + "_flags3");
            if ((action.Flags & ActionFlags.HasVariants) != 0 && config.TryGetString(key + "_captions", out string captions))
                action.Captions = captions.Split(',');
        }
        if (key == ActionKeys.Reload)
        {
            // Place 0 is reloading itself, and the variants follow from 1. The first of them
            // counts as known: three variants give 0, 2, 0, 0.
            action.States = new int[(FeatureFlags & ModelFeatures.HasVariants) != 0 ? GetVariantCount() + 1 : 2];
            action.States[1] = ModelAction.Preset;
        }
        // Single shots are what the other modes return to, nothing to do by itself.
        if (action.Role != single) Actions.Add(action);
        return action;
    }

    private ModelAction? ReadSlot(string key)
    {
        if (ReadAction(key) is not { } action) return null;
        // These three take no variants, so their lists are not read.
        if (action.Role == burst || action.Role == single || action.Role == repeat) return action;
        action.HasVariantA = config.TryGetInts(key + VariantsSuffix, action.VariantIds) > 0;
        action.HasVariantB = config.TryGetInts(key + PairSuffix, action.Pair) > 0;
        config.TryGetInts(key + ValuesSuffix, action.VariantValues);
        config.TryGetInts(key + ListSuffix, action.VariantList);
        return action;
    }

    private static int RoleOf(string key)
    {
        // Without the prefix an action switches no feature.
        if (!key.StartsWith(ActionKeys.SlotPrefix, StringComparison.Ordinal)) return -1;
        string name = key[ActionKeys.SlotPrefix.Length..];
        // Numbers in the text count from 1, roles from 0: option_1 has role 0. A number out of
        // range is looked up as a name.
        if (Util.TryParseInt(name, out int number) && number > 0 && number <= GameDefs.Features.Length) return number - 1;
        int role = name == ActionKeys.Selector ? fireMode : GameDefs.FeatureIndex(name);
        if (role >= 0) return role;
        DevConsole.LogPlain($"The description names the unknown feature {name}");
        Util.Assert(role >= 0);
        return role;
    }

    private SceneObject[] FindNodes(string names, string key)
    {
        var found = new List<SceneObject>();
        foreach (string name in names.Split(','))
        {
            if (scene.FindNodeRenderer(name) is { } node) found.Add(node.Object);
            else AppLog.LogWarning($"The model has no node {name} for {key}");
        }
        // Unknown names are left out. If none is found the array is empty and not null, which
        // would stand for the whole model.
        return [.. found];
    }
}
