namespace Lockwork.Game.Model;

// Runs: each moves some nodes through a range of the clip's frames, and says how far it has come.
public abstract partial class ModelRig
{
    /// <summary>A run with this flag stays after its end, and says at every frame that it has ended, until its owner takes it away.</summary>
    public const uint KeepRun = 1;

    /// <summary>In seconds; a shorter run takes as long.</summary>
    private const float ShortestRun = 0.001f;

    /// <summary>Hears of every step and end of a run.</summary>
    public static CommandModule? MessageTarget { get; set; }

    /// <summary>In the order in which they were started.</summary>
    public List<MessageTimer> Runs { get; } = [];

    /// <summary>The run that is being stepped at this moment.</summary>
    public MessageTimer? CurrentRun { get; private set; }

    /// <summary>Seconds of the step after which the current run has ended. What it starts has only the rest: else an action that repeats itself would never let a slow frame end.</summary>
    private float passed;

    /// <summary>The frame that the whole model was posed at last.</summary>
    public float BaseFrame { get; internal set; }

    /// <summary>Null when a run of this name still goes on.</summary>
    /// <param name="triggerFrame">Passing it sends a message and holds the run; -1 for none.</param>
    /// <param name="speed">Frames a second; negative runs backwards.</param>
    /// <param name="message">Sent at the end, with the tag as its sub-id.</param>
    public MessageTimer? StartRun(
        string name, SceneObject[]? nodes, int first, int last, int triggerFrame, int loops, float speed,
        MessageSubId tag, MessageSender? sender, MessageId message = MessageId.TimerFired)
    {
        if (FindActiveRun(name) != null)
        {
            AppLog.LogError($"The run {name} goes on already");
            return null;
        }
        var run = new MessageTimer(MessageTarget) { Name = name, Objects = nodes, Late = CurrentRun != null ? passed : 0 };
        run.Play(Limit(first), Limit(last), triggerFrame, loops, float.IsFinite(speed) ? speed : 0);
        run.SetMessage(tag, sender, message);
        Runs.Add(run);
        Animations.FindTrack(name)?.ForgetFrame();
        return run;

        static int Limit(int frame) => Math.Clamp(frame, -AnimationSet.MostFrames, AnimationSet.MostFrames);
    }

    public void StepRuns()
    {
        if (ModelScene.Instance is { } scene) Step(scene.GetScaledDeltaTime());
    }

    public void Step(float seconds)
    {
        if (Runs.Count == 0 || IsPaused()) return;
        // Whoever hears of a run may start and cancel others, or close the model.
        for (int i = 0; i < Runs.Count;)
        {
            MessageTimer run = Runs[i];
            CurrentRun = run;
            if (runDebugSwitch?.GetBool() == true) Watch(i, run);
            float from = run.Position, late = run.Late;
            run.Late = 0;
            run.Advance(MathF.Max(0, seconds - late), fireAtEnd: false);
            float taken = run.Speed == 0 ? 0 : MathF.Abs((run.Position - from) / run.Speed);
            passed = run.Stopped ? late + MathF.Max(taken, ShortestRun) : 0;
            ApplyAnimationFrame(run.CurrentFrame, run.Objects, null, run.Name);
            Tell(MessageId.RunStep, run);
            // Without a speed it is over before it begins; after the step it waits for the next one.
            if (run.Stopped && (late == 0 || late < seconds) && Runs.Contains(run)) End(run);
            int place = Runs.IndexOf(run);
            i = place < 0 ? i : place + 1;
        }
        CurrentRun = null;
        if (Runs.Count == 0) MessageTarget?.HandleMessage(MessageId.NoRunsLeft, MessageSubId.Default, null, 0, null);
    }

    /// <summary>The first run of exactly this name that hasn't ended.</summary>
    public MessageTimer? FindActiveRun(string name) => Runs.Find(run => run.Name == name && !run.Stopped);

    public MessageTimer? FindRunByPrefix(string text) => Runs.Find(run => run.Name.StartsWith(text, StringComparison.Ordinal));

    public MessageTimer? FindRunByTag(MessageSubId tag) => Runs.Find(run => run.SubId == tag);

    public void RemoveRun(MessageTimer? run)
    {
        if (run != null) Runs.Remove(run);
    }

    public void CancelRunsOf(MessageSender? sender) => Runs.RemoveAll(run => run.Sender == sender);

    /// <summary>Without a word to anybody.</summary>
    public void ClearRuns() => Runs.Clear();

    /// <summary>Poses nodes and parts, with what lies below them; the whole model when there are neither.</summary>
    public void ApplyAnimationFrame(float frame, SceneObject[]? nodes, List<ModelPart>? parts, string trackName)
    {
        if (nodes == null && parts == null) BaseFrame = frame;
        if (Animations.GetOrCreateTrack(trackName) is not { } track) return;
        if (track.Marker != AnimationTrack.NodesOfRun)
        {
            track.ResetMixing(AnimationTrack.NodesOfRun);
            bool recursive = frame > 0;
            foreach (SceneObject node in nodes ?? [])
                if (node.Exists()) AddMixingSubtree(node.Transform, recursive, track);
            foreach (ModelPart part in parts ?? []) AddMixingSubtree(part.Transform, recursive, track);
            if (recursive && track.Entries.Count == 0 && RootRenderer != null) AddMixingSubtree(RootRenderer.Transform, recursive, track);
        }
        track.SampleFrame(frame);
    }

    /// <param name="recursive">Node by node, without variants, branches that move by themselves and parts that lie where they were put; else the whole subtree as it is.</param>
    public static void AddMixingSubtree(Transform node, bool recursive, AnimationTrack track)
    {
        if (recursive) AddMixingNodes(node.Object, isTop: true, track);
        else track.AddTrackedTransform(node, recursive: true, register: true);
    }

    public void ResetTrack(string trackName) => Animations.GetOrCreateTrack(trackName)?.ResetMixing();

    /// <summary>Runs the rules of each whole frame that a move has entered, in the order of travel.</summary>
    public void RunRulesForSteps(float from, float to, string key)
    {
        int frame = (int)from, last = (int)to, step = frame <= last ? 1 : -1;
        while (frame != last) RunPartRules(frame += step, key, forced: false, amount: step, log: true);
    }

    /// <summary>The same for the last step of a run, which may have led over its end back to the start.</summary>
    public void RunRulesForSteps(MessageTimer run)
    {
        float from = run.PreviousPosition, to = run.CurrentFrame;
        bool wrapped = !run.Stopped && (run.Speed > 0 ? to < from : to > from);
        if (wrapped)
        {
            int step = run.Speed > 0 ? 1 : -1;
            (int start, int end) = step > 0 ? (run.First, run.Last) : (run.Last, run.First);
            RunRulesForSteps(from, end, run.Name);
            from = start - step;
        }
        RunRulesForSteps(from, to, run.Name);
    }

    /// <summary>While it says yes, runs stand still.</summary>
    public virtual bool IsPaused() => false;

    /// <summary>Does what the model's description asks for at a frame.</summary>
    /// <param name="key">Whose frame it is: that of an action, or empty for parts that come off or go on.</param>
    /// <param name="forced">Without sounds: frames are skipped.</param>
    /// <param name="amount">Above 0 forwards, below 0 backwards; 0 for what has no direction.</param>
    public virtual int RunPartRules(int value, string key, bool forced, float amount, bool log) => 0;

    private static void AddMixingNodes(SceneObject thing, bool isTop, AnimationTrack track)
    {
        NodeFlags flags = ModelNode.GetNodeStateFlags(thing);
        if (!isTop && ((flags & NodeFlags.OwnBranch) != 0 || ModelPart.IsObjectMoved(thing))) return;
        if ((flags & NodeFlags.Variant) == 0)
            track.AddTrackedTransform(thing.Transform, recursive: false, register: (flags & NodeFlags.Unmixed) == 0);
        foreach (SceneObject child in thing.Children) AddMixingNodes(child, isTop: false, track);
    }

    /// <summary>A copy tells the end, so that whoever hears it may start the same run again.</summary>
    private void End(MessageTimer run)
    {
        MessageTimer copy = run.Clone();
        if ((run.Flags & KeepRun) == 0) Runs.Remove(run);
        copy.Fire();
        Tell(MessageId.RunFinished, run);
    }

    private static void Tell(MessageId message, MessageTimer run) =>
        MessageTarget?.HandleMessage(message, MessageSubId.None, run.Sender, 0, run);

    private static void Watch(int index, MessageTimer run) => DevConsole.Watch(
        $"Run {index}", FormattableString.Invariant($"{run.GetHashCode()} {run.Name} {run.Percent:0}%: {run.First} {run.Position:0.0} {run.Last}"));
}
